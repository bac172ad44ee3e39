namespace Bannerhall.Game;

/// <summary>The stars that heroes train under.</summary>
public sealed class Request10451 : Message;

public sealed class Response10451 : Message
{
    public IntelligenceList[] intelligenceList;
    public HeroStarTrainList[] heroStarTrainList;

    public sealed class IntelligenceList { public uint intelligence, starNum; }

    public sealed class HeroStarTrainList { public uint artificeLv, artificeStep, starLv, type, chipNum; }
}

/// <summary>Lights a star's next level.</summary>
public sealed class Request10453 : Message { public uint type; }
public sealed class Response10453 : Message { public uint artificeLv, artificeStep, activeArtifcie, starLv; }

/// <summary>Feeds chips to a star's artifice.</summary>
public sealed class Request10455 : Message
{
    public ItemRecord[] itemList;
    public uint type;
}

public sealed class Response10455 : Message { public uint artificeLv, artificeStep, starLv, chipNum; }

/// <summary>Feeds chips to the last node of an artifice's step, which raises the step.</summary>
public sealed class Request10457 : Message
{
    public ItemRecord[] itemList;
    public uint type;
}

public sealed class Response10457 : Message { public uint artificeLv, artificeStep, starLv, chipNum; }
