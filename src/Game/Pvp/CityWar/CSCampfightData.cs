using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>What a battle of the war is told: a robot's monsters, and what both sides have bought and hold.</summary>
public sealed class CSCampfightData
{
    /// <summary>The opponent is a robot that monsters fight for.</summary>
    public bool isRealMan;
    public int country, enemyCountry;

    (int Id, int Level, int AttLevel, int Grade)[] monsterList = [];
    CSPlusAtt[] attributeList = [], enemyAttributeList = [];
    CSPlusAtt plusAtt = new("", 0, 0), enemyPlusAtt = new("", 0, 0);

    public void LoadData(string jsonStr)
    {
        using var json = JsonDocument.Parse(jsonStr);
        var from = json.RootElement;
        isRealMan = from.Bool("isRealMan");
        monsterList = isRealMan
            ? from.Array("monsterList", static monster => (monster.Int("id"), monster.Int("level"), monster.Int("attLevel"), monster.Int("viewGrade")))
            : [];
        (attributeList, enemyAttributeList) = (Bonuses("attributeList"), Bonuses("enemyAttributeList"));
        (country, plusAtt) = (from.Int("country"), new(from.Text("key"), 0, from.UInt("value")));
        (enemyCountry, enemyPlusAtt) = (from.Int("enemyCountry"), new(from.Text("enemyKey"), 0, from.UInt("enemyValue")));

        CSPlusAtt[] Bonuses(string key) => from.Array(key, static bonus => new CSPlusAtt(bonus.Text("key"), 0, bonus.UInt("value")));
    }

    public int[] GetMonsterIds() => [.. monsterList.Select(static monster => monster.Id)];

    /// <param name="shown">What stands on the monster, not what it fights with.</param>
    public int GetMonsterLevel(int id, bool shown)
    {
        foreach (var monster in monsterList)
            if (monster.Id == id) return shown ? monster.Level : monster.AttLevel;
        EDebug.Log($"阵营战敌方阵容链表中没有ID：{id}的武将。");
        return 1;
    }

    public int GetMonsterViewGrade(int id) => Array.Find(monsterList, monster => monster.Id == id) is { Id: not 0 } known ? known.Grade : 1;
    public List<CSPlusAtt> GetAttPlus() => [.. attributeList];
    public List<CSPlusAtt> GetAttPlus_fightfor() => [plusAtt];
    public List<CSPlusAtt> GetEnemyAttPlus() => [.. enemyAttributeList];
    public List<CSPlusAtt> GetEnemyAttPlus_fightfor() => [enemyPlusAtt];
}

// The copies that a battle gets; the fields' names are the keys it reads.

public sealed class CampfightCsObj
{
    public bool isRealMan;
    public ToCSCampFightMonsterData[]? monsterList;
    public ToCSCampFightAddAttributeData[] attributeList = [], enemyAttributeList = [];
    public int country;
    public string? key;
    public int value, enemyCountry;      // values in ten-thousandths, as an office promises
    public string? enemyKey;
    public int enemyValue;
}

public sealed class ToCSCampFightMonsterData { public int id, level, attLevel, viewGrade; }

public sealed class ToCSCampFightAddAttributeData
{
    public string key = "";
    public int value;      // in ten-thousandths
}

partial class TruvelJsApi
{
    partial void CopyCampfightData() => ZAD.CSGameDataMgr.campfightData.LoadData(JSON.stringify(ZORUR.GameDataMgr.campFightData.ToCsObj()));
}
