namespace Bannerhall.Game;

// Developer commands that reach into other features.
partial class GMMdt
{
    static bool RunOfFeatures(string command, string[] words)
    {
        switch (command)
        {
            case "huifang": MsgArena.Instance.ReqGetReplayData(words[2]); break;
            case "10037": TellStrengtheningCost(); break;
            case "guide" when words.Length == 3: ZORUR.GameDataMgr.guideData.GM_FinishGuideByID((uint)Number(words[2])); break;
            case "guide": ZORUR.GameDataMgr.guideData.GM_FinishGuideAll(); break;
            case "guideremove":
                if (words.Length == 3) ZORUR.GameDataMgr.guideData.GM_RemoveGuideGroup((uint)Number(words[2]));
                break;
            case "pass": OnYijiantongguan(); break;
            case "triggerGuide":
                if (ZORUR.GameDataMgr.guideData.GetGuideVO(Number(words[2]), isGm: true) is { } step) ZORUR.GuideMgr.OpenGuide(step);
                break;
            case "campfight":
                ZORUR.GameDataMgr.campFightData.cfState = Number(words[2]);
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
        ZORUR.GameDataMgr.winData.AssinData();
        var finish = ZORUR.LevelMgr.reqFinishData;
        (finish.id, finish.stars, finish.copper, finish.state) = (Levels.curMapID, 3, 1000, 1);
        MsgLevel.Instance.ReqChapterExit(finish, false);
    }

    /// <summary>What nine levels of one certain piece of equipment cost.</summary>
    static void TellStrengtheningCost()
    {
        const string piece = "5745a01d6edbefe0100f8974";
        var cost = ZORUR.GameDataMgr.equipData.GetEquipUnit(piece) is { } owned ? Enumerable.Range(1, 9).Sum(owned.GetEquipStrengthenCost) : 0;
        EDebug.Log($"强化花费{cost}");
    }
}
