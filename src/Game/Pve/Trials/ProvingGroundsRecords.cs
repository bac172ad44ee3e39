namespace Bannerhall.Game;

/// <summary>How the player's trial stands.</summary>
public sealed class ProvingGroundsInfo
{
    /// <summary>Runs left, and how many were bought.</summary>
    public uint battleTimes, shopTimes;

    /// <summary>How often health or rage can still be restored.</summary>
    public uint recoverTimes;
    public uint maxLayer;

    /// <summary>1 while a run goes on.</summary>
    public uint battleState;

    /// <summary>Where the run stands.</summary>
    public uint chapterID, customID;

    /// <summary>1: the chapter's box waits; 2: the last one was opened.</summary>
    public uint boxState;

    /// <summary>This run was swept already.</summary>
    public uint isSweep;
}

/// <summary>One hero of a run. Health and rage are percentages.</summary>
public sealed class ProvingGroundsHeroRealInfo
{
    public HeroUnit? heroUnit;
    public uint heroID;

    /// <summary>The place in the line-up, from 1 on.</summary>
    public uint loc;

    /// <summary>1 when he has fallen.</summary>
    public uint state;
    public uint hpPre, angerPre;

    /// <summary>Chosen for the next fight.</summary>
    public bool IsFightState;

    public bool IsStanding => state == 0;
}

/// <summary>One robot of the floor.</summary>
public sealed class ProvingGroundsMonsterInfo
{
    public uint monsterID, hpPer, angerPer;

    /// <summary>1 when it has fallen.</summary>
    public uint state;
}

/// <summary>What a sweep brought on one floor; of another type, what it brought besides.</summary>
public sealed class ProvingGroundsSweepInfo
{
    public ItemRecord[] itemList = [];
    public uint layer, type;
}

// The floor as a battle gets it.

public sealed class ProvingGroundsDataCSObj
{
    public ProvingGroundsHeroDataCSObj[] heroRealInfo;
    public TrialRobotNPCCSObj[] trialRobots;
}

public sealed class ProvingGroundsHeroDataCSObj
{
    public HeroUnitCsObj heroUnitCsObj;
    public uint hp, anger;
}

public sealed class TrialRobotNPCCSObj { public int npcId, level, nuqi, intelligence, star, evolve, residualHp, residualMp; }

/// <summary>One of the four robots that a row of the trial grounds names.</summary>
[Shared("it is part of a row")]
public readonly record struct TrialRobot(int Id, int Level, int Rage, int Intelligence, int Grade, int Star, int Evolve);

partial class JSCTrialrobotCfg
{
    /// <summary>The robots of the floor; empty places are left out.</summary>
    public IEnumerable<TrialRobot> Robots => new TrialRobot[]
    {
        new(robot1_id, robot1_lv, robot1_nuqi, robot1_intelligence, robot1_intelligence_show, robot1_star, robot1_evolve),
        new(robot2_id, robot2_lv, robot2_nuqi, robot2_intelligence, robot2_intelligence_show, robot2_star, robot2_evolve),
        new(robot3_id, robot3_lv, robot3_nuqi, robot3_intelligence, robot3_intelligence_show, robot3_star, robot3_evolve),
        new(robot4_id, robot4_lv, robot4_nuqi, robot4_intelligence, robot4_intelligence_show, robot4_star, robot4_evolve),
    }.Where(static robot => robot.Id > 0);
}
