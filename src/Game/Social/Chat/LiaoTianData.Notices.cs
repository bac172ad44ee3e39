using System.Globalization;

namespace Bannerhall.Game;

// What the server announces: kept for the chat, and queued for the strip that runs over the screen.
partial class LiaoTianData
{
    const uint NamesAnItem = 31;
    const int Worship = 15, Turntable = 28, WordsOfWorship = 3;

    public readonly List<SystemNoticeUnit> systemNoticeList = [], systemShowList = [];

    public List<SystemNoticeUnit> GetSystemList() => systemNoticeList;

    public void AddSystemNoticeUnit(SystemNoticeUnit notice)
    {
        AddNotice(systemNoticeList, notice);
        AddSystemNoticeShowUnit(notice);
    }

    public void AddSystemNoticeShowUnit(SystemNoticeUnit notice) => AddNotice(systemShowList, notice);

    /// <summary>Makes a notice of a row of "broadcast" and the words that the server sends for its marks.</summary>
    public void TakeBroadcast(Push11154.Notice notice)
    {
        if (CfgMgr.Instance.GetBroadcastCfg((int)notice.NoticeID) is not { } row)
        {
            EDebug.LogError($" Broadcast ID :{notice.NoticeID}  不存在");
            return;
        }
        var words = notice.ParamsArray ?? [];
        var isWorship = row.broadcast_type == Worship;
        var text = row.content;
        for (var i = 0; i < words.Length && (!isWorship || i < WordsOfWorship); i++)
            if (text.IndexOf('*') is var mark and >= 0) text = text[..mark] + Word(notice, i) + text[(mark + 1)..];

        if (isWorship)
        {
            if (words.Length > WordsOfWorship && uint.TryParse(words[WordsOfWorship], CultureInfo.InvariantCulture, out var activity) && activity != 0)
                ZORUR.GameDataMgr.caiShenData.AddWorshipMessage(activity, text);
            WorshipTold.Raise();
            return;
        }
        if (row.broadcast_type == Turntable && !text.Contains($"[FF8923]{Player.Name}[-]"))
            ZORUR.GameDataMgr.raidersTurntableData.AddNotice(text);
        Announce(text, (int)notice.NoticeTime);
    }

    public void Announce(string text, int time)
    {
        AddSystemNoticeUnit(new SystemNoticeUnit { content = text, timer = time });
        NoticeTold.Raise();
    }

    /// <summary>All news wait until he has seen his cards: they would name the hero before his card does.</summary>
    public static bool IsRecruiting => ZORUR.UIMgr.isOpenFace(PanelID.CardFace);

    /// <summary>
    /// Notices that come while the player signs in or a scene loads wait for the next one. None runs over a lesson; they are kept in the chat.
    /// </summary>
    public void SystemShow()
    {
        if (ZORUR.GuideMgr.IsGuide)
        {
            systemShowList.Clear();
            return;
        }
        if (!Screens.IsSigningInOrLoading && !IsRecruiting && ZAD.SceneMgr.checkPoint is not { bigType: (int)FunctionType.CBT_plot })
            Screens.OpenPaoMaDeng();
    }

    /// <summary>A lesson begins to speak.</summary>
    void StopShow()
    {
        systemShowList.Clear();
        if (ZORUR.UIMgr.isOpenFace(PanelID.PaoMaDengFace)) Screens.ClosePaoMaDeng();
    }

    static string Word(Push11154.Notice notice, int index)
    {
        var word = notice.ParamsArray[index] ?? "";
        return notice.NoticeType == NamesAnItem && index == 2 && int.TryParse(word, CultureInfo.InvariantCulture, out var id)
            && CfgMgr.Instance.GetItemCfg(id) is { } item
            ? JSUtil.GetColorTxt(item.name, item.level) : word;
    }

    static void AddNotice(List<SystemNoticeUnit> list, SystemNoticeUnit notice)
    {
        list.Add(notice);
        if (list.Count > Kept) list.RemoveAt(0);
    }
}

partial class FaceCenter
{
    /// <summary>Nothing may pop up over these two screens.</summary>
    public bool IsSigningInOrLoading => loginMdt is { isOpen: true } || loadingFaceMdt is { isOpen: true };
}
