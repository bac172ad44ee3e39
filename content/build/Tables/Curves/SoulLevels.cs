using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Levels and stars of the four places of defense souls, their awakenings, and the levels of fate stones.</summary>
public sealed class SoulLevels : Curve
{
    const int DefenseSoul = 38, FateStone = 17, FirstFateStone = 3170000;
    const int Places = 4, Levels = 200, Stars = 5, FateLevels = (int)FateStoneRules.HighestLevel;
    const int Copper = 4000002, SoulJade = 7061001, FateSoul = 4000010;

    static readonly (string Key, int Gain, string Other, int OtherGain)[] places =
        [("attack", 9, "hitrate", 3), ("hp", 80, "anticrit", 3), ("phy_def", 4, "block", 3), ("mag_def", 4, "dodge", 3)];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var place = 1; place <= Places; place++)
        {
            var (key, gain, other, otherGain) = places[place - 1];
            for (var level = 0; level <= Levels; level++)
                yield return new JSCMitamaUpgradeCfg
                {
                    id = place * 1000 + level, item_type = place, level = level, exp_ = 15 * level, key_1 = key, value_1 = gain * level, key_2 = other,
                        value_2 = otherGain * level,
                };
            for (var star = 0; star <= Stars; star++)
                yield return new JSCMitamaStarCfg
                {
                    id = place * 10 + star, item_type = place, star = star, coin = Copper, coin_cost = 20000 * star, need_item = SoulJade,
                        need_item_num = star,
                    need_num = 1 + star / Stars, key = key, value = gain * 12 * star,
                };
        }
        foreach (var item in tables.Rows<JSCItemCfg>())
        {
            if (item.type == DefenseSoul)
                yield return new JSCMitamaAwakenCfg { id = item.id, key_1 = places[item.item_type - 1].Key, per_1 = 500, key_2 = "damage_bonus",
                    value_2 = 200 };
            if (item.type != FateStone) continue;
            for (var level = 1; level <= FateLevels; level++)
                yield return new JSCRuneUpgradeCfg
                {
                    id = (item.id - FirstFateStone) * 1000 + level, level = level, runeID = item.id, attNum = item.attribute2 == "" ? 1 : 2,
                    attKey_1 = item.attribute, attValue_1 = item.value_up * level, attKey_2 = item.attribute2, attValue_2 = item.value_up2 * level,
                    costItemID = FateSoul, costItemNum = 10 * level, totalItemNum = 10 * item.level + 5 * level * (level - 1), pinzhi = item.level.ToString(),
                };
        }
    }
}
