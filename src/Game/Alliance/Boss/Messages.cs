namespace Bannerhall.Game;

/// <summary>The alliance boss: tries, points and rankings.</summary>
public sealed class Request15820 : Message
{
    public uint type;      // 0 on opening, 1 to refresh, 2 from the alliance's home
}

public sealed class Response15820 : UnionBossRecord;

/// <summary>Tries, points and rankings of the alliance boss have changed.</summary>
public sealed class Push15824 : UnionBossRecord;

public class UnionBossRecord : Message
{
    public uint robTimes, challengeTimes, challengeBuyTimes, myScoreRanks, myScore, myUnionScoreRanks, myUnionScore,
        myUnionJoinNums;
    public OtherHelpUnit[] PlayerHelpUnitList;      // players
    public OtherHelpUnit[] UnionHelpUnitList;       // alliances

    public sealed class OtherHelpUnit
    {
        public uint rank;
        public string name;
        public uint score, isSelf, joinNums, titleID, showID;
    }
}

/// <summary>Buys a fight against the alliance boss.</summary>
public sealed class Request15821 : Message;
public sealed class Response15821 : Message { public uint challengeTimes, challengeBuyTimes; }

/// <summary>Players whose points for the alliance boss may be robbed.</summary>
public sealed class Request15822 : Message;

public sealed class Response15822 : Message
{
    public RankInfo[] rankList;

    public sealed class RankInfo
    {
        public uint roleID, rank;
        public string name;
        public uint lv, power;
        public PlacedHeroRecord[] fightingList;
        public uint titleID;
        public string icon;
        public uint unionBossRobScore;
        public string unionName;
    }
}

/// <summary>Never sent.</summary>
public sealed class Request15823 : Message { public uint type; }

public sealed class Response15823 : Message
{
    public RankInfo[] rankList;
    public uint selectIndex;

    public sealed class RankInfo
    {
        public uint roleId;
        public string name;
        public uint titleID, showID;
    }
}
