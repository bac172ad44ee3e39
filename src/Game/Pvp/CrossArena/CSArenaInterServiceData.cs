using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>Who fights the next round, on both sides.</summary>
public sealed class CSArenaInterServiceData
{
    public CSAISPlayerData enemyPlayerData = new(), ourPlayerData = new();

    public void LoadData(string jsonStr)
    {
        using var json = JsonDocument.Parse(jsonStr);
        (enemyPlayerData, ourPlayerData) = (Side("enemyPlayerData"), Side("ourPlayerData"));

        CSAISPlayerData Side(string key) => json.RootElement.Find(key) is { } side ? new(side) : new();
    }
}

public sealed class CSAISPlayerData
{
    public uint roleId, rank, lv, vipLv, exp, power, serviceId;
    public string name = "", unionName = "", icon = "", serviceName = "";

    /// <summary>The team of this round, with the health and rage that earlier rounds have left.</summary>
    public CSHeroUnit[] heroGroups = [];

    public CSAISPlayerData() { }

    public CSAISPlayerData(JsonElement side)
    {
        roleId = side.UInt("roleId");
        rank = side.UInt("rank");
        lv = side.UInt("lv");
        exp = side.UInt("exp");
        power = side.UInt("power");
        serviceId = side.UInt("serviceId");
        (name, icon, serviceName) = (side.Text("name"), side.Text("icon"), side.Text("serviceName"));
        heroGroups = side.Array("heroGroups", static hero => new CSHeroUnit(hero));
    }
}

// The copies that a battle gets; the fields' names are the keys it reads.

public sealed class ArenaInterServiceDataCsObj
{
    public AISPlayerDataCsObj? enemyPlayerData, ourPlayerData;
}

public sealed class AISPlayerDataCsObj
{
    public uint roleId;
    public string name = "", unionName = "", icon = "";
    public uint rank, lv, vipLv, exp, power, serviceId;
    public string serviceName = "";
    public HeroUnitCsObj[] heroGroups = [];
}

partial class TruvelJsApi
{
    partial void CopyArenaInterServiceData() =>
        ZAD.CSGameDataMgr.arenaInterServiceData.LoadData(JSON.stringify(ZORUR.GameDataMgr.arenaInterServiceData.ToCSObj()));
}
