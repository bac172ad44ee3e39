using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Military ranks by aptitude. The client asks by the hero's aptitude (13 to 20), and for plain pictures by the grade it
/// shows (1 to 6).
/// </summary>
public sealed class ArmyRanks : Curve
{
    static readonly string[] names = ["执戈", "什长", "百夫长", "千夫长", "裨将", "偏将", "副将", "主将", "上将军", "大将军"];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables) =>
        from aptitude in Enumerable.Range(1, 6).Concat(Enumerable.Range(13, 8))
        from rank in Enumerable.Range(1, names.Length)
        let worth = Math.Max(1, (aptitude - 12) * rank / 3)
        select new JSCArmyOfficialCfg
        {
            id = aptitude * 100 + rank, intelligence = aptitude, rankLevel = rank, rankName = names[rank - 1],
                rankIcon = $"icon/prestige{1 + (rank - 1) * 7 / 10}",
            lvUpAddAtt = 2 * worth, lvUpAddHp = 16 * worth, lvUpAddPhy_def = worth, lvUpAddMag_def = worth, lvUpNeedSoul = 200 * rank,
            higherNeedSoul = 1600 * rank, higherNeedTorVanling = 5 * rank, higherAddAtt = 12 * worth, higherAddHp = 100 * worth,
            higherAddPhy_def = 6 * worth, higherAddMag_def = 6 * worth, higherAddDamage_bonus = 1 + rank / 4, higherAddDamage_reduce = 1 + rank / 4,
        };
}
