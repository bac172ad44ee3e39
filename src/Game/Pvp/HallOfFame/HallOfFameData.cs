namespace Bannerhall.Game;

/// <summary>A master of the hall: a player of great fame whose statue fights for him, level by level.</summary>
public sealed class MasterInfo
{
    public uint rank, grade, roleid, level, roleLv, heroId;
    public string name = "";

    /// <summary>All his levels were beaten.</summary>
    public bool defeat;

    /// <summary>What he has gathered on each attribute.</summary>
    public FameGrowthRecord attrInfo = new();
    public FameItemRecord[] iteminfos = [];

    /// <summary>What the last level has added, and his items before it; null when the player has seen it.</summary>
    public FameGrowthRecord? upLevelAttrInfo;
    public FameItemRecord[] cacheItemInfos = [];

    /// <summary>His last defeat was not celebrated yet.</summary>
    public bool isFinishEffect;

    public JSCHallofFameBaseCfg? baseCfg => CfgMgr.Instance.GetHallofFameBaseCfg((int)grade);
    JSCHallofFameNatureCfg? Nature => HallOfFameData.GetHallOfFameNatureCfgByBaseId((int)grade);
    public JSCHallofFameRewardCfg? Reward => HallOfFameData.GetHallOfFameRewardCfgByBaseIdAndLevel((int)grade, (int)level);

    /// <summary>Levels that were beaten.</summary>
    public uint Beaten => defeat ? level : Math.Max(1, level) - 1;
    public bool IsLastLevel => baseCfg is { } row && (row.max_level < 0 || level >= row.max_level);

    /// <summary>His attributes in ten-thousandths of the player behind the statue.</summary>
    public FameStrength Strength => StrengthAt(level, attrInfo);

    /// <summary>The same before the last level.</summary>
    public FameStrength StrengthBefore => upLevelAttrInfo is { } news ? StrengthAt(level - 1, new()
    {
        attack = attrInfo.attack - news.attack, hp = attrInfo.hp - news.hp, phy_def = attrInfo.phy_def - news.phy_def,
        mag_def = attrInfo.mag_def - news.mag_def,
    }) : Strength;

    FameStrength StrengthAt(uint at, FameGrowthRecord gathered)
    {
        if (Nature is not { } row) return default;
        var always = row.base_nature + row.levelup_addbase * ((int)at - 1);
        return new(always + gathered.attack, always + gathered.hp, always + gathered.phy_def, always + gathered.mag_def);
    }

    /// <summary>The server counts increases; each is worth this.</summary>
    public FameGrowthRecord? Worth(FameGrowthRecord? counts) => counts == null || Nature is not { levelup_Randadd: var each } ? null : new()
    {
        attack = counts.attack * (uint)each, hp = counts.hp * (uint)each, phy_def = counts.phy_def * (uint)each, mag_def = counts.mag_def * (uint)each,
    };
}

/// <summary>Attack, health and the two defences of a statue, in ten-thousandths.</summary>
[Shared("the screen tells how hard a statue is, and the server lets only the stronger pass it by")]
public readonly record struct FameStrength(float Attack, float Hp, float PhyDef, float MagDef)
{
    const float Whole = 10_000;

    /// <summary>What the statue is worth when its player has so much power.</summary>
    public float PowerOf(uint player) => (Attack + Hp + PhyDef + MagDef) / Whole * player * 0.25f;

    public float[] All => [Attack, Hp, PhyDef, MagDef];

    /// <summary>
    /// Somebody's power in ten-thousandths of the statue's, which <see cref="Config.fame_hard"/> and <see cref="Config.fame_normal"/> are measured by.
    /// </summary>
    public float ShareOf(uint power, uint player) => power / PowerOf(player) * Whole;
}

/// <summary>The hall of fame as the player knows it.</summary>
public sealed class HallOfFameData
{
    /// <summary>Challenges used today.</summary>
    public uint times;
    public MasterInfo[] masterInfos = [];

    /// <summary>Whom the player has challenged last.</summary>
    public MasterInfo? currentFightMasterInfo;

    /// <summary>A fight was won, and its rewards were not shown yet.</summary>
    public bool isFightWin;
    public ResChapterFinishData? finishData;

    /// <summary>How a statue is for somebody with this power: 0 hard, 1 normal, 2 easy.</summary>
    /// <param name="player">The power of the player behind it.</param>
    public static int EaseOf(FameStrength statue, uint power, uint player)
    {
        var share = statue.ShareOf(power, player);
        return share <= Setting(Config.fame_hard) ? 0 : share <= Setting(Config.fame_normal) ? 1 : 2;
    }

    // Never taken back: another player may sign in.
    public HallOfFameData() => ZEventCenter.AddEventListener(LevelMgr.ResultTold, result =>
    {
        if (ZORUR.LevelMgr.functionType == FunctionType.CBT_HallOfFame) finishData = result as ResChapterFinishData ?? finishData;
    });

    public bool IsFinish => Array.TrueForAll(masterInfos, static master => master.defeat);

    /// <summary>The higher a master's grade, the higher he ranks.</summary>
    public MasterInfo? GetMasterInfoByRank(uint grade) => Array.Find(masterInfos, master => master.grade == grade);

    public static JSCHallofFameNatureCfg? GetHallOfFameNatureCfgByBaseId(int baseId) =>
        CfgMgr.Instance.GetHallofFameNatureCfgDic().Values.FirstOrDefault(row => row.base_id == baseId);

    public static JSCHallofFameRewardCfg? GetHallOfFameRewardCfgByBaseIdAndLevel(int baseId, int level) =>
        CfgMgr.Instance.GetHallofFameRewardCfgDic().Values.FirstOrDefault(row => row.baseid == baseId && row.level == level);

    /// <summary>The rewards of a won fight show once.</summary>
    public bool TakeVictory()
    {
        if (!isFightWin || finishData == null) return false;
        isFightWin = false;
        return true;
    }
}

partial class GameDataMgr
{
    public HallOfFameData hallOfFameData;
}
