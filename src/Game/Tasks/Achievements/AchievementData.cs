namespace Bannerhall.Game;

public enum ACHIEVEMENT_KIND { AK_All, AK_GuanQia_star, AK_WuHun_Lv, AK_MingRenTang, AK_ZhanHun_lv, AK_MingGe_lv, AK_ShiLian, AK_SB_Lv, AK_SB_JueXing }

/// <summary>The level of all achievements, and how far each kind has come.</summary>
public sealed class AchievementData
{
    /// <summary>The highest level, and the last step of a kind.</summary>
    public const int BOUNS_MAX_LV = AchievementRecord.HighestLevel;

    public int NowLv, NowExp;

    /// <summary>What the achievements are worth in battle.</summary>
    public int Power;

    /// <summary>One of each kind, in their order.</summary>
    public readonly List<AchievementUnit> taskList = [];

    /// <summary>Experience that the next level takes.</summary>
    public int NowMax => Row(NowLv)?.exp ?? int.MaxValue;

    public bool isUpLv => NowLv < BOUNS_MAX_LV && NowExp >= NowMax;
    public bool isReward => taskList.Exists(static unit => unit.state == AchievementRecord.Waiting);
    public bool isRedPoint => isUpLv || isReward;

    public static JSCAchievementCfg? Row(int level) => CfgMgr.Instance.GetAchievementCfg(level + 1);
}

/// <summary>One kind of achievement: what the player has come to, and what the next step asks for.</summary>
public sealed class AchievementUnit(int type)
{
    static readonly string[] icons =
        ["icon/stage", "icon/soul", "icon/devil", "icon/training", "icon/fate", "icon/trial", "icon/relic", "icon/forge"];

    public int Type { get; } = type;
    public ACHIEVEMENT_KIND kind => (ACHIEVEMENT_KIND)Type;

    /// <summary>The player has what it is about; the other kinds stand last.</summary>
    public bool IsMet => IsOpen((Function)(CfgMgr.Instance.GetAchievementAllCfg(Type)?.fucntion_ID ?? -1));

    public string name { get; } = CfgMgr.Instance.GetAchievementAllCfg(type)?.name ?? "";
    public string Icon => icons.ElementAtOrDefault(Type - 1) ?? "";

    /// <summary>The player's measure, and the steps behind him.</summary>
    public int ScoreNow, ScoreLv;
    public int state;

    /// <summary>What the next step brings, and the measure that it takes.</summary>
    public int addExp, ScoreMax;

    public void Take(AchievementRecord record)
    {
        (ScoreNow, ScoreLv, state) = ((int)record.ScoreNow, (int)record.ScoreLv, (int)record.state);
        UpdateData();
    }

    public void UpdateData() => (addExp, ScoreMax) = (GetAddExp(), GetMax());
    public int GetAddExp() => Next?.Exp ?? 0;
    public int GetMax() => Next?.Target ?? 0;

    IAchievementStep? Next
    {
        get
        {
            var (tables, step) = (CfgMgr.Instance, Math.Min(ScoreLv + 1, AchievementData.BOUNS_MAX_LV));
            return kind switch
            {
                ACHIEVEMENT_KIND.AK_GuanQia_star => tables.GetAchievementFubenxingCfg(step),
                ACHIEVEMENT_KIND.AK_WuHun_Lv => tables.GetAchievementWuhunCfg(step),
                ACHIEVEMENT_KIND.AK_MingRenTang => tables.GetAchievementMingrentangCfg(step),
                ACHIEVEMENT_KIND.AK_ZhanHun_lv => tables.GetAchievementZhanhunCfg(step),
                ACHIEVEMENT_KIND.AK_MingGe_lv => tables.GetAchievementMinggeCfg(step),
                ACHIEVEMENT_KIND.AK_ShiLian => tables.GetAchievementShilianzhidiCfg(step),
                ACHIEVEMENT_KIND.AK_SB_Lv => tables.GetAchievementShenbinglvCfg(step),
                ACHIEVEMENT_KIND.AK_SB_JueXing => tables.GetAchievementShenbingjxCfg(step),
                _ => null,
            };
        }
    }
}

partial class GameDataMgr
{
    public AchievementData achievementData;
}
