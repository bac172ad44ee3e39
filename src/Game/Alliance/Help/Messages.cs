namespace Bannerhall.Game;

/// <summary>The player's own requests for help: asks, collects chips or claims a box.</summary>
public sealed class Request15810 : Message { public uint heroID, receiveNum, boxID; }

public sealed class Response15810 : Message
{
    public uint finishHelpTimes, errNum;
    public UnionHelpUnit[] UnionHelpUnitList;
    public HelpBoxRewardUnit[] HelpBoxRewardUnitList;

    public sealed class UnionHelpUnit { public uint state, heroID, helpedChip, receivedNum; }

    public sealed class HelpBoxRewardUnit { public uint id, time; }
}

/// <summary>The members' requests for help, or helps with one.</summary>
public sealed class Request15811 : Message { public uint accountID, heroID; }

public sealed class Response15811 : Message
{
    public uint otherFreeHelpTimes, otherVipHelpTimes, errNum;
    public OtherHelpUnit[] OtherHelpUnitList;

    public sealed class OtherHelpUnit
    {
        public uint accountID, heroID;
        public string name;
        public uint receivedNum;
    }
}
