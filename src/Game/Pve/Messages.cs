namespace Bannerhall.Game;

/// <summary>What the player has done in stages.</summary>
public sealed class Push10014 : Message
{
    public Custom[] customList;

    public sealed class Custom
    {
        public uint customID;
        public uint num;      // entries used today
        public uint state, star, starStatus;
    }
}

/// <summary>Boxes that were opened.</summary>
public sealed class Push10016 : Message
{
    public SpecialBox[] boxList;

    public sealed class SpecialBox { public uint boxID, times; }
}

/// <summary>Entries used in kinds of battles.</summary>
public sealed class Push10020 : Message
{
    public Custom[] customList;

    public sealed class Custom
    {
        public uint bigType;      // a FunctionType
        public uint times;
        public uint timeSec;      // when the next entry is open
    }
}

/// <summary>Enters a stage.</summary>
public sealed class Request10021 : Message
{
    public uint customID;
    public Opt optParams;
    public HeroAttInfo[] heros;

    public sealed class Opt
    {
        public string bossID;
        public uint nation, officeType;
        public string office;
        public uint enemyID, difficulty, friendID;
        public string cartID;
        public uint masterGrade, param1;
    }

    public sealed class HeroAttInfo { public uint heroId, attack, hp; }
}

public sealed class Response10021 : Message { public uint bossHp; }

/// <summary>Never sent.</summary>
public sealed class Push10022 : Message
{
    public uint now, customID;
    public Request10021.Opt optParams;
}

/// <summary>Reports how a stage ended.</summary>
public sealed class Request10023 : Message
{
    public uint customID, dropCopper, starNum, battleState;
    public Opt optParams;
    public uint starStatus, pressPower, maxHurtHero, maxHurt, sumHurt, hurtBillion;

    public sealed class Opt
    {
        public string bossID;
        public uint lostHp, isKilled, damage, friendID;
    }
}

public sealed class Response10023 : Message
{
    public uint roleExp, heroExp, addCopper, addCream;
    public ItemRecord[] itemList;
}

/// <summary>Opens a box of a chapter.</summary>
public sealed class Request10025 : Message { public uint chapterID, boxID; }
public sealed class Response10025 : Message { public ItemRecord[] itemList; }

/// <summary>Opens boxes of several chapters.</summary>
public sealed class Request15890 : Message
{
    public BoxInfo[] boxInfoList;

    public sealed class BoxInfo { public uint chapterID, boxID; }
}

public sealed class Response15890 : Message { public ItemRecord[] itemList; }

/// <summary>Sweeps a stage.</summary>
public sealed class Request10027 : Message
{
    /// <summary>The most sweeps at once, of a usual stage and of an elite one.</summary>
    public const int MostNormal = 10, MostElite = 3;

    public uint customID, times, sweepType;
}

public sealed class Response10027 : Message
{
    public uint isOccurMystery;
    public FinalInfo[] finalList;

    public sealed class FinalInfo
    {
        public uint roleExp, addCopper, addCream;
        public ItemRecord[] itemList;
    }
}

/// <summary>Entries of the Vorud trial used today.</summary>
public sealed class Request10031 : Message;
public sealed class Response10031 : Message { public uint times; }

/// <summary>Entries against the famous generals used today.</summary>
public sealed class Request10049 : Message;
public sealed class Response10049 : Message { public uint times; }

/// <summary>Never sent.</summary>
public sealed class Request10047 : Message;

public sealed class Response10047 : Message
{
    public uint times;
    public int timeSec;
}

/// <summary>Opens the box of a stage.</summary>
public sealed class Request10057 : Message { public uint customID; }
public sealed class Response10057 : Message { public ItemRecord[] itemList; }

/// <summary>How often a stage's entries were reset.</summary>
public sealed class Request12063 : Message { public uint customID; }

public sealed class Response12063 : Message
{
    public uint customID, lastResetTime, resetNum;
    public int num;
}

/// <summary>Resets a stage's entries.</summary>
public sealed class Request12065 : Message { public uint customID; }
public sealed class Response12065 : Message { public uint resetNum; }

/// <summary>Claims the goal of a chapter.</summary>
public sealed class Request13701 : Message { public uint index; }
public sealed class Response13701 : Message;

/// <summary>Chapters whose goal was claimed.</summary>
public sealed class Push13702 : Message { public uint[] index; }
