using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>The battle's copy of the tutorial: which units' health sets off a step.</summary>
public sealed class CSGuideData
{
    readonly List<guideCfg> finishList = [];

    /// <summary>The steps of the last load, by their ids.</summary>
    public int[] guideList = [];

    public bool IsEmpty => finishList.Count == 0;

    public void LoadData(string text)
    {
        using var json = JsonDocument.Parse(text);
        guideList = json.RootElement.Array("guideList", static step => step.Int("guideId"));
        finishList.AddRange(guideList.Select(ZAD.CfgDataMgr.GetguideCfg).OfType<guideCfg>().Where(static row => row.npcId != 0));
    }

    /// <summary>Uses up one waiting step of this unit, if its health has come down that far.</summary>
    public bool CanTriggerNpcHpGuide(int npcId, int percent)
    {
        var at = npcId == 0 ? -1 : finishList.FindIndex(row => row.npcId == npcId && row.npcHp >= percent);
        if (at >= 0) finishList.RemoveAt(at);
        return at >= 0;
    }
}

partial class TruvelJsApi
{
    partial void CopyGuideData() => ZAD.CSGameDataMgr.guideData.LoadData(JSON.stringify(ZORUR.GameDataMgr.guideData.ToCSObj()));
}
