namespace Bannerhall.Game;

/// <summary>The boards, each as its last answer told it.</summary>
public sealed class TopData
{
    /// <summary>A board, whatever it ranks by.</summary>
    public sealed class FightingPower
    {
        /// <summary>The player's own place; 0 for none.</summary>
        public uint rank;
        public uint power, level, star;
        public RankInfo[]? rankList;

        public sealed class RankInfo
        {
            /// <summary>The alliance's on boards of alliances.</summary>
            public uint roleID;
            public uint rank, star, lv, power, vipLv, unionExp;
            public string name = "", icon = "", masterName = "";
            public PlacedHeroRecord?[]? fightingList;

            /// <summary>The place of the player's own alliance.</summary>
            public uint myRank;

            /// <summary>1 for a robot of the arena, whose id is that of its row.</summary>
            public uint type;
            public uint serverId, score, titleID;
        }
    }

    /// <summary>An alliance, as its leader presents it.</summary>
    public sealed class UnionInfo
    {
        public string unionName = "", banner = "", announcement = "", masterName = "";
        public uint unionLv, unionNum, masterID;
    }

    public FightingPower? fightingPowerData, arenaPVPData, LevelData, CheckPointData, unionData, provingGroundData;

    /// <summary>Filled by the contests.</summary>
    public FightingPower? grabUnionData, zhengbaAllianceData, zhengbaPlayerData;
}

partial class GameDataMgr
{
    public TopData topData;
}
