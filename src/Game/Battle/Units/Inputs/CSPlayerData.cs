using System.Text.Json;

namespace Bannerhall.Game;

public sealed record FightingPos(uint location, int heroID);

/// <summary>The player, the line-up, and the opponent of the coming battle.</summary>
public sealed class CSPlayerData
{
    readonly SideBonuses bonuses;

    public CSPlayerData() => bonuses = new SideBonuses(() => GetMonsterUnits().FirstOrDefault(), GetMonsterUnits);

    public uint ID, rank, lv, exp, power, uPower;
    public string name = "", icon = "";
    public FightingPos[] Fighting = [];
    public CSOtherPlayer? currentOtherPlayer;
    public CSDevilSkillData devilSkillData = new();

    public void LoadData(string text)
    {
        using var json = JsonDocument.Parse(text);
        var player = json.RootElement;
        (ID, name, icon) = (player.UInt("ID"), player.Text("name"), player.Text("icon"));
        (rank, lv, exp) = (player.UInt("rank"), player.UInt("lv"), player.UInt("exp"));
        (power, uPower) = (player.UInt("power"), player.UInt("uPower"));
        devilSkillData = Devil(player);
        Fighting = player.Array("Fighting", static place => new FightingPos(place.UInt("location"), place.Int("heroID")));
        // Without a new opponent the last one stays.
        if (player.Find("currentOtherPlayer") is { } other) currentOtherPlayer = new CSOtherPlayer(other);
        bonuses.Reset();
    }

    public void UnLoadData() => Fighting = [];

    /// <summary>The opponent is a robot. Nobody records fights against those, whoever was fought last.</summary>
    public bool IsPVPRobat() => currentOtherPlayer is { type: 1 } && !ReplayMgr.Instance.IsPlayREC;

    /// <summary>The opponent's units in this kind of battle, by their places; empty places last.</summary>
    public List<CSHeroUnit?> GetMonsterUnits() =>
        ReplayMgr.Instance.IsPlayREC ? ReplayMgr.Instance.GetEnemyCSHeroUnits() : BattleKind.Running.Opponents(currentOtherPlayer?.heroInfoList ?? []);

    public List<CSPlusAtt> GetLeaderPlusAtt() => bonuses.Leader();
    public List<CSPlusAtt> GetReinPlusAtts() => bonuses.Reserve();
    public CSPlusAtt GetLearerAttUnit(string key) => bonuses.LeaderOf(key);
    public CSPlusAtt GetReinAttUnit(string key) => bonuses.ReserveOf(key);

    internal static CSDevilSkillData Devil(JsonElement owner) => owner.Find("devilSkillData") is not { } devil ? new() : new()
    {
        skills = devil.Text("skills"), skillLvs = devil.Text("skillLvs"), ais = devil.Text("ais"),
        atkPower = devil.Float("atkPower"), hp = devil.Float("hp"), PD = devil.Float("PD"), MD = devil.Float("MD"),
    };
}

/// <summary>The other side of a fight between players.</summary>
public sealed class CSOtherPlayer
{
    public uint roleId, rank, lv, exp, power, uPower;
    public string name = "", icon = "";

    /// <summary>1 is a robot.</summary>
    public uint type;

    public CSHeroUnit[] heroInfoList = [];
    public CSPVPRobotNPC[] robotNpcs = [];
    public CSDevilSkillData devilSkillData = new();

    public CSOtherPlayer() { }

    public CSOtherPlayer(JsonElement other)
    {
        (roleId, name, icon) = (other.UInt("roleId"), other.Text("name"), other.Text("icon"));
        (rank, lv, exp) = (other.UInt("rank"), other.UInt("lv"), other.UInt("exp"));
        (power, uPower, type) = (other.UInt("power"), other.UInt("uPower"), other.UInt("type"));
        devilSkillData = CSPlayerData.Devil(other);
        heroInfoList = other.Array("heroInfoList", static hero => new CSHeroUnit(hero));
        robotNpcs = other.Array("robotNpcs", static robot => new CSPVPRobotNPC(robot));
    }

    public ReplayOtherPlayer GetRECOtherPlayer() => new()
    {
        roleId = roleId, name = name, power = power,
        heroInfoList = [.. heroInfoList.Select(static h => new ReplayHeroUnit { id = h.id, hp = h.hp, lv = h.lv, movespeed = h.movespeed })],
    };

    public int GetCSPVPRobotNPCLevelById(int id) => Array.Find(robotNpcs, r => r.npcId == id)?.level ?? 0;
    public CSHeroUnit? GetHeroInfo(uint heroID) => Array.Find(heroInfoList, h => h.id == heroID);
    public List<CSHeroUnit> GetHeroInfos() => [.. heroInfoList];
}

/// <summary>One robot unit of a line-up that stands in for a player's.</summary>
public sealed class CSPVPRobotNPC(JsonElement robot)
{
    public readonly int npcId = robot.Int("npcId"), level = robot.Int("level"), star = robot.Int("star"), viewLevel = robot.Int("viewLevel"),
        evolve = robot.Int("evolve"), nuqi = robot.Int("nuqi"), viewGrade = robot.Int("viewGrade"), intelligence = robot.Int("intelligence"),
        residualHp = robot.Int("residualHp"), residualMp = robot.Int("residualMp");

    public monstersCfg? monsterCfg { get; } = ZAD.CfgDataMgr.GetmonstersCfg(robot.Int("npcId"));
}
