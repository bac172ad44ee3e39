namespace Bannerhall.Game;

/// <summary>Another player, or a robot that stands for one, as far as a feature has learned of it.</summary>
public sealed class OtherPlayer
{
    /// <summary>A place of the line-up, with what is known of its hero.</summary>
    public sealed class Fighting
    {
        public uint location;
        public int heroID, star, evolveLevel;
        public uint lv;

        /// <summary>The squad, in contests of several.</summary>
        public uint team;
        public int power;
    }

    /// <summary>A robot's id is that of its row.</summary>
    public uint roleId;
    public string name = "", unionName = "", icon = "";
    public uint rank, lv, exp, power, uPower;

    /// <summary>0 player, 1 robot.</summary>
    public uint type;

    /// <summary>The recorded battle that is being watched.</summary>
    public string videoId = "";
    public uint vipLv, titleID, unionBossRobScore;

    /// <summary>What robbers have taken from it.</summary>
    public Response16027.LogInfo[]? robLogs;

    public PlayerData.FightingPos[]? fightingArr { get; set; }
    public readonly Dictionary<uint, HeroUnit> heroInfoDic = [];
    public readonly Dictionary<int, Fighting> fightingDic = [];
    public Dictionary<int, int>? fightingPosDic;
    public FictitiousHeroData[]? fictitiousHeroData;
    public JSCPVProbotCfg? pvpRobotCfg;
    public DevilSkillData? devilSkillData;

    public HeroUnit? GetHeroUnit(uint heroID) => heroInfoDic.GetValueOrDefault(heroID);
    public List<HeroUnit> GetHeroList() => [.. heroInfoDic.Values.OrderBy(static hero => hero.lineup)];
    public List<int> GetHeroIDList() => [.. fightingDic.Keys];

    /// <summary>The rows of a robot's units.</summary>
    public List<JSCMonstersCfg> GetMonstersList() => [.. Robots().Select(static robot => CfgMgr.Instance.GetMonstersCfg(robot.npcId)).OfType<JSCMonstersCfg>()];

    /// <summary>The copy that a battle gets.</summary>
    public OtherPlayerCsObj ToCSObj() => new()
    {
        roleId = roleId, name = name, icon = icon, rank = rank, lv = lv, exp = exp, power = power, uPower = uPower, type = type, titleID = titleID,
        heroInfoList = heroInfoDic.Count == 0 ? null : [.. heroInfoDic.Values.Select(static hero => hero.ToCSObj())],
        fightingList = fightingDic.Count == 0 ? null : [.. fightingDic.Values],
        robotNpcs = [.. Robots()],
        devilSkillData = devilSkillData,
    };

    IEnumerable<PVPRobotNPC> Robots()
    {
        if (pvpRobotCfg is not { } row) return [];
        return new[]
        {
            Robot(row.robot1_id, row.robot1_lv, row.robot1_star, row.robot1_evolve, row.robot1_intelligence),
            Robot(row.robot2_id, row.robot2_lv, row.robot2_star, row.robot2_evolve, row.robot2_intelligence),
            Robot(row.robot3_id, row.robot3_lv, row.robot3_star, row.robot3_evolve, row.robot3_intelligence),
            Robot(row.robot4_id, row.robot4_lv, row.robot4_star, row.robot4_evolve, row.robot4_intelligence),
        }.Where(static robot => robot.npcId > 0);

        PVPRobotNPC Robot(int id, int level, int star, int evolve, int grade) =>
            new() { npcId = id, level = level, star = star, evolve = evolve, viewGrade = grade, viewLevel = row.team_level };
    }
}

// What a battle is told of the two players. The fields' names are the keys it reads.

public sealed class PVPRobotNPC
{
    public int npcId, level, viewLevel, viewGrade, star, evolve;
}

public sealed class OtherPlayerCsObj
{
    public uint roleId;
    public string name, icon;
    public uint rank, lv, exp, power, uPower, type, titleID;
    public HeroUnitCsObj[]? heroInfoList;
    public OtherPlayer.Fighting[]? fightingList;
    public PVPRobotNPC[] robotNpcs;
    public DevilSkillData? devilSkillData;
}

public sealed class PalyerDataCSObj
{
    public uint ID;
    public string name, icon;
    public uint rank, lv, exp, power, uPower;
    public PlayerData.FightingPos[]? Fighting;
    public OtherPlayerCsObj? currentOtherPlayer;
    public FictitiousHeroData[]? fictitiousHeroData;
    public DevilSkillData? devilSkillData;
}
