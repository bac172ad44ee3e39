namespace Bannerhall.Game;

// What battles read of the modes whose features have not moved in yet. Each record leaves this file for its feature's
// folder, where it learns to load its snapshot.

public sealed class CSRobData;

public sealed class CSRidereData
{
    public List<CSPlusAtt> GetPlusAttList() => [];
}

public sealed class CSGuideData
{
    /// <summary>No finished tutorial step waits for anybody's health.</summary>
    public bool IsEmpty => true;

    public bool CanTriggerNpcHpGuide(int npcId, int percent) => false;
}

public sealed record CSBossUnit(uint maxHp, uint hp, uint buffID = 0);

public sealed class CSBossData
{
    public CSBossUnit? CurBossUnit;
}

public sealed class CSShiliBossData
{
    public CSBossUnit? CurShiliBossUnit;
}

public sealed class CSFightforData
{
    public bool isRealMan;
    public int[] monsterIdArr = [];
    public int level, country, ownCountry;

    public List<CSPlusAtt> GetFightForPlusAtt() => [];
    public List<CSPlusAtt> GetFightForOtherPlusAtt() => [];
    public string GetCountryName() => "";
    public void Clear() => monsterIdArr = [];
}

public sealed class CSCampfightData
{
    public bool isRealMan;
    public int country, enemyCountry;

    public int[] GetMonsterIds() => [];
    public int GetMonsterLevel(int id, bool shown) => 1;
    public int GetMonsterViewGrade(int id) => 1;
    public List<CSPlusAtt> GetAttPlus() => [];
    public List<CSPlusAtt> GetAttPlus_fightfor() => [];
    public List<CSPlusAtt> GetEnemyAttPlus() => [];
    public List<CSPlusAtt> GetEnemyAttPlus_fightfor() => [];
}

public sealed class CSProvingGroundsHeroData
{
    public uint hp, anger;
    public CSHeroUnit? heroUnit;
}

public sealed class CSProvingGroundData
{
    public CSProvingGroundsHeroData[] heroRealInfos = [];
    public CSPVPRobotNPC[] robotNpcs = [];

    public int GetCSPVPRobotNPCLevelById(int id) => Array.Find(robotNpcs, r => r.npcId == id)?.level ?? 0;
}

public sealed class CSAISPlayerData
{
    public CSHeroUnit[] heroGroups = [];
}

public sealed class CSArenaInterServiceData
{
    public readonly CSAISPlayerData enemyPlayerData = new(), ourPlayerData = new();
}

/// <summary>What the modes outside a battle know of its units.</summary>
static class OpponentHealth
{
    /// <summary>Health that the opponent's hero has left from earlier fights.</summary>
    public static float Of(uint heroId) => float.MaxValue;
}

/// <summary>The cross-server world boss.</summary>
static class CrossWorldBoss
{
    public static float MaxHp => 0;
    public static float Hp => 0;
    public static List<CSPlusAtt> Bonuses => [];
}

/// <summary>The alliance war: the building being fought for and what held buildings give.</summary>
static class AllianceWar
{
    /// <summary>Health left to the building, in ten-thousandths.</summary>
    public static int BuildingHealth => 10000;

    /// <summary>The monster row of the building's boss; 0 for none.</summary>
    public static int BuildingBoss => 0;

    public static List<CSPlusAtt> OwnBonuses => [];
    public static List<CSPlusAtt> OpponentBonuses => [];
}
