namespace Bannerhall.Game;

/// <summary>
/// All that a battle knows from outside: snapshots of the player's data, handed over as JSON when a stage is entered.
/// A load overwrites the record's content; nothing clears it between battles.
/// </summary>
public sealed class CSGameDataMgr
{
    public readonly CSLevelDate levelData = new();
    public readonly CSPlayerData playerData = new();
    public readonly CSHeroData heroData = new();
    public readonly CSRobData robData = new();
    public readonly CSStoryData storyData = new();
    public readonly CSRidereData ridereData = new();
    public readonly CSGuideData guideData = new();
    public readonly CSBossData bossData = new();
    public readonly CSShiliBossData shiliBossData = new();
    public readonly CSFightforData fightforData = new();
    public readonly CSDailyTurntableData dailyData = new();
    public readonly CSCampfightData campfightData = new();
    public readonly CSProvingGroundData provingGroundData = new();
    public readonly CSArenaInterServiceData arenaInterServiceData = new();
}

public sealed class CSStoryData;
public sealed class CSRobData;

/// <summary>What the daily wheel stopped at.</summary>
public sealed class CSDailyTurntableData
{
    public const int MAX_ZHUANPAN_COUNT = 5;
    public int npcType, NumIndex, SurpCount;
}
