using System.Globalization;

namespace Bannerhall.Game;

// Developer commands that reach into other features.
partial class GMMdt
{
    static bool RunOfFeatures(string command, string[] words)
    {
        switch (command)
        {
            case "huifang": Features.Request("MsgArena.ReqGetReplayData", words[2]); break;
            case "10037": TellStrengtheningCost(); break;
            case "guide" when words.Length == 3: Features.Find("guideData.GM_FinishGuideByID", Number(words[2])); break;
            case "guide": Features.Find("guideData.GM_FinishGuideAll"); break;
            case "guideremove":
                if (words.Length == 3) Features.Find("guideData.GM_RemoveGuideGroup", Number(words[2]));
                break;
            case "pass": OnYijiantongguan(); break;
            case "triggerGuide":
                if (Features.Find("guideData.GetGuideVO", Number(words[2]), true) is { } step) Features.Find("guideMgr.OpenGuide", step);
                break;
            case "campfight":
                Features.Set("campFightData.cfState", Number(words[2]));
                StoredSettings.Set("campfightState", Number(words[2]));
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>Wins the present stage at once.</summary>
    public static void OnYijiantongguan()
    {
        EDebug.Log("操作一键通关");
        ZORUR.GameDataMgr.winData.AssinData(new ZEvent(GameMgr.RECORD_PLAYER_DATA));
        var finish = ZORUR.LevelMgr.reqFinishData;
        (finish.id, finish.stars, finish.copper, finish.state) = (ZORUR.GameDataMgr.levelData.curMapID, 3, 1000, 1);
        MsgLevel.Instance.ReqChapterExit(finish, false);
    }

    /// <summary>What nine levels of one certain piece of equipment cost.</summary>
    static void TellStrengtheningCost()
    {
        const string piece = "5745a01d6edbefe0100f8974";
        double cost = 0;
        for (var level = 1; level <= 9; level++) cost += Features.Number("equipData.GetStrengthenCost", piece, level);
        EDebug.Log($"强化花费{cost}");
    }
}
