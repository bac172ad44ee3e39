namespace Bannerhall.Game;

/// <summary>What the player has done in one stage.</summary>
public sealed class CheckPointUnit(uint id)
{
    /// <summary>Such a stage can be passed only once, and its stars don't count.</summary>
    public const int Large = 6;

    /// <summary>Null for a stage that the table doesn't have.</summary>
    public JSCCheckpointCfg? cfg = CfgMgr.Instance.GetCheckpointCfg((int)id);

    public uint id = id;
    public uint stars;

    /// <summary>Bit i is set when goal i was met.</summary>
    public uint starStatus;

    /// <summary>Entries left today.</summary>
    public uint surpEnterCount;

    public CHECK_POINT_STATE state;

    /// <summary>How often today's entries were bought back.</summary>
    public uint restCount;

    public FunctionType bigType => (FunctionType)(cfg?.bigType ?? 0);
    /// <summary>The first who fights there.</summary>
    public JSCMonstersCfg? leader => CfgMgr.Instance.GetMonstersCfg(Util.GetArticle_Int(cfg?.npcArr ?? "").FirstOrDefault());

    public bool isLarge => cfg is { type: Large };

    /// <summary>Entries left today; all of them while the server hasn't spoken of the stage.</summary>
    public uint entriesLeft => state == CHECK_POINT_STATE.CPS_UNLOCK ? (uint)(cfg?.maxSweepCount ?? 0) : surpEnterCount;
}

/// <summary>The battle's copy of the stage that is entered.</summary>
public sealed class LevelDataCSObj
{
    public uint id, stars, surpEnterCount;
    public CHECK_POINT_STATE state;
}

/// <summary>Entries of one kind of daily challenge.</summary>
public sealed class DailyActiveUnit
{
    public FunctionType type;
    public uint surpCount;

    /// <summary>When the next entry is open, in server seconds.</summary>
    public uint timeCd;

    /// <summary>Seconds until then.</summary>
    public uint TimeCD => (uint)Math.Max(0, timeCd - (long)ZAD.TimeMgr.serverTime);
}
