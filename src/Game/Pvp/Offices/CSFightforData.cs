using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>What a battle for an office is told: the opponent, and what both offices give.</summary>
public sealed class CSFightforData
{
    public bool isRealMan;
    public string playerName = "", addAttributeKey = "", ownAddAttributeKey = "";
    public int[] monsterIdArr = [];
    public int power, level, country, addAttributeValue, ownCountry, ownAddAttributeValue;

    public void LoadData(string jsonStr)
    {
        EDebug.Log(jsonStr);
        using var json = JsonDocument.Parse(jsonStr);
        var from = json.RootElement;
        isRealMan = from.Bool("isRealMan");
        if (!isRealMan) (monsterIdArr, level) = (from.Array("monsterIdArr", static id => id.GetInt32()), from.Int("level"));
        (playerName, power) = (from.Text("playerName"), from.Int("power"));
        (country, addAttributeKey, addAttributeValue) = (from.Int("country"), from.Text("addAttributeKey"), from.Int("addAttributeValue"));
        (ownCountry, ownAddAttributeKey, ownAddAttributeValue) = (from.Int("ownCountry"), from.Text("ownAddAttributeKey"), from.Int("ownAddAttributeValue"));
    }

    public List<CSPlusAtt> GetFightForPlusAtt() => [new(ownAddAttributeKey, 0, (uint)ownAddAttributeValue)];
    public List<CSPlusAtt> GetFightForOtherPlusAtt() => [new(addAttributeKey, 0, (uint)addAttributeValue)];
    public string GetCountryName() => FightForData.GetCountryName((COUNTRY)ownCountry);
    public void Clear() => monsterIdArr = [];
}

/// <summary>The copy that a battle gets; the fields' names are the keys it reads.</summary>
public sealed class FightforCsObj
{
    public bool isRealMan;
    public string? playerName;
    public int power;
    public int[]? monsterIdArr;
    public int level, country;
    public string? addAttributeKey;
    public int addAttributeValue, ownCountry;
    public string? ownAddAttributeKey;
    public int ownAddAttributeValue;
}

partial class TruvelJsApi
{
    partial void CopyFightforData() => ZAD.CSGameDataMgr.fightforData.LoadData(JSON.stringify(ZORUR.GameDataMgr.fightforData.ToCsObj()));
}
