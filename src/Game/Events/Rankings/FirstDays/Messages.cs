namespace Bannerhall.Game;

/// <summary>A ranking of the first seven days.</summary>
public sealed class Request15801 : Message { public uint rankType; }

public sealed class Response15801 : Message
{
    public Rank[] rankList;
    public uint myRank, endTime, myPower;

    public sealed class Rank
    {
        public uint rank;      // from 0
        public string name, headName;
        public uint power;
    }
}
