namespace Bannerhall.Game;

/// <summary>Buys one more run through the trial grounds.</summary>
public sealed class Request12071 : Message;
public sealed class Response12071 : Message { public uint shopTimes; }

/// <summary>How the trial grounds stand.</summary>
public sealed class Request14031 : Message;

public sealed class Response14031 : Message
{
    public uint battleTimes, shopTimes, recoverTimes, maxLayer, battleState, chapterID, customID, boxState, isSweep;
}

/// <summary>Starts a run through the trial grounds.</summary>
public sealed class Request14033 : Message;
public sealed class Response14033 : Message;

/// <summary>The heroes of a run through the trial grounds.</summary>
public sealed class Request14035 : Message;

public sealed class Response14035 : Message
{
    public ShownHeroRecord[] heroList;
    public uint power;
}

/// <summary>How heroes and robots stand on a floor of the trial grounds. Health and rage are percentages.</summary>
public sealed class Request14037 : Message;

public sealed class Response14037 : Message
{
    public HeroRealInfo[] heroRealList;
    public TrialRobotRecord[] monsterList;

    public sealed class HeroRealInfo { public uint heroID, loc, state, hp, anger; }
}

public sealed class TrialRobotRecord { public uint monsterID, hp, anger; }

/// <summary>Buys health or rage for the heroes in the trial grounds.</summary>
public sealed class Request14039 : Message
{
    public uint type;      // 0 health, 1 rage
}

public sealed class Response14039 : Message;

/// <summary>Marks a hero as fallen in the trial grounds.</summary>
public sealed class Request14041 : Message { public uint heroID; }
public sealed class Response14041 : Message;

/// <summary>Keeps health and rage after a battle in the trial grounds.</summary>
public sealed class Request14043 : Message
{
    public HeroInfo[] heroList;
    public TrialRobotRecord[] monsterList;

    public sealed class HeroInfo { public uint heroID, hp, anger, state; }
}

public sealed class Response14043 : Message;

/// <summary>Keeps where the heroes stand in the trial grounds.</summary>
public sealed class Request14045 : Message
{
    public HeroInfo[] heroList;

    public sealed class HeroInfo { public uint heroID, loc; }
}

public sealed class Response14045 : Message;

/// <summary>Opens the box of a floor of the trial grounds.</summary>
public sealed class Request14047 : Message;
public sealed class Response14047 : Message { public ItemRecord[] itemList; }

/// <summary>Ends a run through the trial grounds.</summary>
public sealed class Request14049 : Message;
public sealed class Response14049 : Message { public ItemRecord[] itemList; }

/// <summary>Sweeps the trial grounds below the highest floor reached.</summary>
public sealed class Request14051 : Message;

public sealed class Response14051 : Message
{
    public SweepInfo[] sweepList;

    public sealed class SweepInfo
    {
        public ItemRecord[] itemList;
        public uint layer, type;
    }
}
