using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>Who fights on a floor of the trial grounds, with the health and rage that earlier floors have left them.</summary>
public sealed class CSProvingGroundData
{
    public CSProvingGroundsHeroData[] heroRealInfos = [];
    public CSPVPRobotNPC[] robotNpcs = [];

    public void LoadData(string jsonStr)
    {
        using var json = JsonDocument.Parse(jsonStr);
        robotNpcs = json.RootElement.Array("trialRobots", static robot => new CSPVPRobotNPC(robot)) is { Length: > 0 } robots ? robots : robotNpcs;
        heroRealInfos = json.RootElement.Array("heroRealInfo", static hero => new CSProvingGroundsHeroData(hero)) is { Length: > 0 } heroes
            ? heroes
            : heroRealInfos;
    }

    public int GetCSPVPRobotNPCLevelById(int id) => Array.Find(robotNpcs, r => r.npcId == id)?.level ?? 0;
}

public sealed class CSProvingGroundsHeroData(JsonElement hero)
{
    public readonly uint hp = hero.UInt("hp"), anger = hero.UInt("anger");
    public readonly CSHeroUnit? heroUnit = hero.Find("heroUnitCsObj") is { } unit ? new CSHeroUnit(unit) : null;
}

partial class TruvelJsApi
{
    partial void CopyProvingGroundData() => ZAD.CSGameDataMgr.provingGroundData.LoadData(JSON.stringify(ZORUR.GameDataMgr.provingGroundsData.ToCSObj()));
}
