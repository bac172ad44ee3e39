namespace Bannerhall.Game;

/// <summary>The devils of the devil challenge.</summary>
public sealed class Request15804 : Message;

public sealed class Response15804 : Message
{
    public DevilUnit[] devilUnitList;
    public uint challengeNum, challengeNumTime;

    public sealed class DevilUnit
    {
        public uint id;
        public uint type;      // 0 free, 1 in a fight, 2 killed, 3 not open yet
        public string otherPlayerName;
        public uint lastTime;
    }
}

/// <summary>Refills the attempts at devils.</summary>
public sealed class Request15805 : Message;
public sealed class Response15805 : Message { public uint num, time; }

/// <summary>Asks whether a devil is free to fight.</summary>
public sealed class Request15806 : Message { public uint bossID; }

public sealed class Response15806 : Message
{
    public uint type;      // 0 when it is
}
