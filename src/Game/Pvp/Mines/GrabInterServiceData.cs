namespace Bannerhall.Game;

/// <summary>The mine contest between alliances of several servers: when it runs, who holds which area, and the seats that the player has seen.</summary>
public sealed class GrabInterServiceData
{
    /// <summary>0 while the contest calls the alliances, -1 when it doesn't.</summary>
    public int unionStartTime = -1;

    public readonly List<Area> grabAreaList = [];

    /// <summary>By the areas' locations.</summary>
    public readonly Dictionary<uint, AreaInfo> areaInfoDic = [];

    /// <summary>The player is inside the contest.</summary>
    public bool IsInFighting;
    public uint available, rank;

    /// <summary>Areas held, by their kinds.</summary>
    public uint[]? manors;
    public uint[]? serverIDs;

    int _startTime, _endTime;

    public GrabInterServiceData() => ZEventCenter.AddEventListener(MsgGrabInterService.Ended, ClearData);

    /// <summary>Told in server time, read as seconds left.</summary>
    public int startTime { get => _startTime - Now; set => _startTime = value; }
    public int endTime { get => _endTime - Now; set => _endTime = value; }

    /// <summary>Seconds between two attacks, and those for which a seat is safe.</summary>
    public int Crossdig_CD_attack => Setting(Config.mine_attack_seconds);
    public int Crossdig_CD_protect => Setting(Config.mine_protect_seconds);

    static int Now => (int)ZAD.TimeMgr.serverTime;

    public void ClearData()
    {
        grabAreaList.Clear();
        areaInfoDic.Clear();
        IsInFighting = false;
        (_startTime, _endTime, available, rank, manors, serverIDs) = (0, 0, 0, 0, null, null);
    }

    public void AddOrUpdateAreaData(Area area)
    {
        var at = grabAreaList.FindIndex(known => known.location == area.location);
        if (at < 0) grabAreaList.Add(area);
        else grabAreaList[at] = area;
    }

    public AreaInfo? GetAreaInfoByAreaId(uint location) => areaInfoDic.GetValueOrDefault(location);

    public static AreaInfo.Unit? GetAreaUnitInfoByLocation(int location, AreaInfo? areaInfo) => areaInfo?.units.Find(unit => unit.location == location);

    public sealed class Area
    {
        public uint areaID, location, unionID;
        public string unionName = "";

        /// <summary>0 while nobody holds it.</summary>
        public uint serverID;

        /// <summary>1 when it can be entered.</summary>
        public uint state = 1;
        public JSCCrossdigKuangqudesCfg? ckCfg;
    }

    public sealed class AreaInfo
    {
        public uint areaID, location, buff, buffCost, addBuff;
        public string leadUnionName = "";
        public uint leadUnionPer, unionRank, unionPer, time;
        public List<Unit> units = [];
        int _canFightAt;

        /// <summary>Seconds until the player may attack again.</summary>
        public int canFightAt { get => _canFightAt - Now; set => _canFightAt = value + Now; }

        public void AddOrUpdateUnit(Unit unit)
        {
            if (!units.Exists(known => known.location == unit.location)) units.Add(unit);
            else units = [.. units.Select(known => known.location == unit.location ? unit : known)];
        }

        /// <summary>A seat of an area.</summary>
        public sealed class Unit
        {
            public uint unitID, location, status, remain;

            /// <summary>Of the holder, in percent.</summary>
            public uint hp;
            public uint roleID, serverID, unionId, power, buff;
            public string roleName = "", unionName = "";
            public LeaderRecord leader = new();

            /// <summary>The attack that this news is about.</summary>
            public Push15104.Fight? fight;
            int _fightTime;

            /// <summary>Told in milliseconds from now, read as seconds until the seat can be attacked.</summary>
            public int fightTime
            {
                get => _fightTime - Now;
                set
                {
                    if (value >= 1) _fightTime = (int)(value / 1000f + ZAD.TimeMgr.serverTime);
                }
            }
        }
    }

    public sealed class RoleRank
    {
        public uint roleID, serverID, power, score, rank;
        public string name = "", unionName = "";
    }
}

partial class GameDataMgr
{
    public GrabInterServiceData grabInterServiceData;
}
