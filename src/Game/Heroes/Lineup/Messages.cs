namespace Bannerhall.Game;

/// <summary>The formations.</summary>
public sealed class Request10701 : Message { public uint embattleID; }

public sealed class Response10701 : Message
{
    public EmbattlePosition[] embattleList;
    public int curEmbattleIndex;

    public sealed class EmbattlePosition
    {
        public uint embattleID, isActivated;
        public EmbattleNodeRecord[] embattleNodeList;
    }
}

/// <summary>Formations have changed; nobody listens.</summary>
public sealed class Push10702 : Message
{
    public Embattle[] embattleList;

    public sealed class Embattle
    {
        public uint embattleID, isActivated;
        public EmbattleNodeRecord[] embattleNodeList;
    }
}

public sealed class EmbattleNodeRecord
{
    public uint embattleNodeID;
    public int nodeLevel;
}

/// <summary>What a formation gives.</summary>
public sealed class Request10703 : Message { public uint embattleID; }

public sealed class Response10703 : Message
{
    public uint hp, attack, phy_def, crit_per, anticrit_per, block_per, destory_per, dodge_per, hitrate_per, fury, hurt, addHp,
        addTreat, hurtTreat;
}

/// <summary>Resets a formation.</summary>
public sealed class Request10705 : Message { public uint embattleID; }
public sealed class Response10705 : Message;

/// <summary>Raises a node of a formation.</summary>
public sealed class Request10707 : Message { public uint embattleNodeID, embattleID; }
public sealed class Response10707 : Message { public uint embattleID, isActivated; }

/// <summary>The recommended line-ups whose reward was claimed.</summary>
public sealed class Request14201 : Message;
public sealed class Response14201 : Message { public uint[] roleHeroList, recommendHeroGetRecord; }

/// <summary>Claims the reward of a recommended line-up.</summary>
public sealed class Request14203 : Message { public uint giftID; }
public sealed class Response14203 : Message { public ItemRecord[] itemList; }
