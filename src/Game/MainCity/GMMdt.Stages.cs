using System.Globalization;

namespace Bannerhall.Game;

// Developer commands that reach into other features.
partial class GMMdt
{
    partial void RunOfFeatures(string command, string[] words, ref bool isKnown)
    {
        isKnown = true;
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
            default: isKnown = false; break;
        }
    }

    /// <summary>Wins the present stage at once.</summary>
    public static void OnYijiantongguan()
    {
        EDebug.Log("操作一键通关");
        var player = ZORUR.GameDataMgr.playerData;
        Features.Find("winData.Assin", player.Level, player.Exp);
        foreach (var position in player.Fighting ?? [])
            if (position.heroID > 0 && ZORUR.GameDataMgr.heroData.GetHeroUnit((uint)position.heroID) is { } hero)
                Features.Find("winData.SetWinHeroData", hero.id, hero.lv, Features.Read(hero, "exp"));
        if (Features.Find("levelMgr.reqFinishData") is not { } finish) return;
        Set(finish, "id", ZORUR.GameDataMgr.levelData.curMapID);
        Set(finish, "stars", 3);
        Set(finish, "copper", 1000);
        Set(finish, "state", 1);
        Features.Request("MsgLevel.ReqChapterExit", finish, false);

        static void Set(object record, string name, object value)
        {
            if (record.GetType().GetField(name) is { } field) field.SetValue(record, Convert.ChangeType(value, field.FieldType, CultureInfo.InvariantCulture));
        }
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
