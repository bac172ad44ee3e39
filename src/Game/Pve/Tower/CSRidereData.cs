using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>The tower's buffs as a battle reads them.</summary>
public sealed class CSRidereData
{
    public CSAttrBuffData[] attrBuffs = [];

    public void LoadData(string jsonStr)
    {
        using var json = JsonDocument.Parse(jsonStr);
        attrBuffs = json.RootElement.Array("attrBuffData", static buff => new CSAttrBuffData(buff.UInt("buffID"), buff.UInt("buffCount")));
    }

    /// <summary>What all of them add, by attribute. Percentages are in hundredths.</summary>
    public List<CSPlusAtt> GetPlusAttList()
    {
        List<CSPlusAtt> sums = [];
        foreach (var buff in attrBuffs)
        {
            if (ZAD.CfgDataMgr.GettowerbuffCfg((int)buff.buffID) is not { } row) continue;
            foreach (var (key, percent, amount) in new[] { (row.buff1, row.value1, row.fixed_value1), (row.buff2, row.value2, row.fixed_value2) })
            {
                if (string.IsNullOrEmpty(key)) continue;
                var place = sums.FindIndex(sum => sum.key == key);
                if (place < 0) (place, sums) = (sums.Count, [.. sums, new CSPlusAtt(key, 0, 0)]);
                sums[place] = percent >= 1
                    ? sums[place] with { valuePer = sums[place].valuePer + (uint)percent * buff.buffCount }
                    : sums[place] with { value = sums[place].value + (uint)Math.Max(0, amount) * buff.buffCount };
            }
        }
        return sums;
    }
}

public sealed record CSAttrBuffData(uint buffID, uint buffCount);

partial class TruvelJsApi
{
    partial void CopyRidereData() => ZAD.CSGameDataMgr.ridereData.LoadData(JSON.stringify(ZORUR.GameDataMgr.ridereData.ridereAttrInfo.ToCSObj()));
}
