namespace Bannerhall.Game;

/// <summary>Gives a pet to a hero.</summary>
public sealed class Request15601 : Message
{
    public string petID;
    public uint heroID;
}

public sealed class Response15601 : Message;

/// <summary>Takes a pet from its hero.</summary>
public sealed class Request15603 : Message { public string petID; }
public sealed class Response15603 : Message;

/// <summary>A pet has come or changed.</summary>
public sealed class Push15602 : Message
{
    public uint petItemID, type, num;
    public string petID;
    public uint heroID, power, upgradeLv, upgradeExp, starLv, trainLv, trainPow;
    public int trainAttack, trainPhyDef, trainMagDef, trainHp;
    public PetFoodRecord[] totalTrainValue;
}

/// <summary>So much of an item went into a pet, or comes back.</summary>
public sealed class PetFoodRecord { public uint itemID, num; }

/// <summary>A pet's attributes.</summary>
public sealed class Push15604 : Message
{
    public string petID;
    public Att att;

    public sealed class Att { public uint power, attack, phyDef, magDef, hp; }
}

/// <summary>Resolves pets.</summary>
public sealed class Request15605 : Message { public string[] petIDs; }
public sealed class Response15605 : Message;

/// <summary>Takes a pet back to its first state.</summary>
public sealed class Request15607 : Message { public string petID; }
public sealed class Response15607 : Message { public PetFoodRecord[] items; }

/// <summary>Hatches an egg.</summary>
public sealed class Request15609 : Message
{
    public uint gainType;
    public uint costType;      // 1 copper, 2 gold
}

public sealed class Response15609 : Message
{
    public ItemRecord[] items;
    public uint newGainType;
    public HatchedRecord[] gain;
}

/// <summary>Eggs hatched so far, and the kinds that are open.</summary>
public sealed class Push15606 : Message
{
    public HatchedRecord[] gain;
    public uint[] openTypes;
}

public sealed class Push15608 : Message { public uint petItemID, type, num; }

public sealed class HatchedRecord { public uint gainType, gainTimes; }

/// <summary>Opens the box for so many hatched eggs.</summary>
public sealed class Request15611 : Message { public uint progressID; }
public sealed class Response15611 : Message { public ItemRecord[] items; }

/// <summary>Composes a pet from its chips.</summary>
public sealed class Request15613 : Message { public uint petItemID; }
public sealed class Response15613 : Message;

/// <summary>Raises a pet's level.</summary>
public sealed class Request15615 : Message
{
    public string petID;
    public uint upLvTimes, itemId;
}

public sealed class Response15615 : Message { public uint curExp, curLv; }

/// <summary>Raises a pet's stars with others.</summary>
public sealed class Request15617 : Message
{
    public string petID;
    public string[] usePetIDs;
    public uint itemId;
}

public sealed class Response15617 : Message { public uint curStarLv; }

/// <summary>Trains a pet.</summary>
public sealed class Request15619 : Message
{
    public string petID;
    public uint itemId, trainLv;
}

public sealed class Response15619 : Message
{
    public int addValueAttack, addValueHp, addValueDefPhy, addValueDefMag;
    public PetFoodRecord[] totalTrainValue;
}

/// <summary>Breaks a pet through to its next train level.</summary>
public sealed class Request15621 : Message
{
    public string petID;
    public uint itemId;
}

public sealed class Response15621 : Message { public uint curTrainLv; }

/// <summary>Opens a kind of eggs to hatch.</summary>
public sealed class Request15623 : Message { public uint gainType; }
public sealed class Response15623 : Message;
