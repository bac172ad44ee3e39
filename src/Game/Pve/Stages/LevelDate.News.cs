namespace Bannerhall.Game;

// What a battle has brought besides its rewards: a new level, a found boss, the end of a chapter. The result screen tells it after a while. Who has left by
// then, or comes from a result that doesn't tell, hears it in the city, before anything else there. So he does of a prize that he has left untold.
partial class LevelDate
{
    const uint ChaptersEndFrom = 10;      // the player's level

    int endedChapter;

    /// <summary>The first win of a chapter's last stage ends its story. Whoever fights again at once hears it later.</summary>
    public void NoteEndOfChapter(JSCCheckpointCfg? stage)
    {
        if (Player.Level < ChaptersEndFrom || stage is not { type: 1 } || beforeEnterCheckState == CHECK_POINT_STATE.CPS_FINISH) return;
        if (CfgMgr.Instance.GetChapterCfg(stage.chapter_id) is not { des: not "" } chapter) return;
        if (Util.GetArticle_Int(chapter.checkPoints) is [.., var last] && last == stage.id) endedChapter = chapter.id;
    }

    public void TellEndOfChapter()
    {
        if (endedChapter == 0) return;
        Screens.OpenCheckStartAndEndAniFace(endedChapter, 1);
        endedChapter = 0;
    }

    /// <summary>One thing after the other: a new level, a found boss, the chapter's last words. Each would lie over the one before.</summary>
    /// <param name="after">Does something so many seconds later.</param>
    public void TellTheRest(Action<float, Action> after)
    {
        const float LookAgain = 0.25f;
        if (!ZORUR.UIMgr.IsExpected(PanelID.ZhanDuiShengJiFace)) ZORUR.GameDataMgr.bossData.OpenBossTipPanel();
        if (ZORUR.UIMgr.IsExpected(PanelID.ZhanDuiShengJiFace) || ZORUR.UIMgr.IsExpected(PanelID.BossTriggerTipFace))
            after(LookAgain, () => TellTheRest(after));
        else TellEndOfChapter();
    }

    public static void TellNewLevel()
    {
        if (Player is { IsUpLv: true, IsUpLvFaceOpening: false }) Screens.OpenZhanDuiShengJi();
    }

    /// <summary>Opens the next thing that is still untold. What follows waits until it has closed.</summary>
    /// <returns>False when all is told.</returns>
    bool TellNews()
    {
        TellNewLevel();
        if (WaitFor(PanelID.ZhanDuiShengJiFace)) return true;
        Prizes.ShowLate();
        if (WaitFor(PanelID.RewardsBaoXiangFace)) return true;
        ZORUR.GameDataMgr.bossData.OpenBossTipPanel();
        if (WaitFor(PanelID.BossTriggerTipFace)) return true;
        TellEndOfChapter();
        return WaitFor(PanelID.SceStartAndEndAniFace);
    }

    bool WaitFor(PanelID news)
    {
        if (!ZORUR.UIMgr.IsExpected(news)) return false;
        ZEventCenter.AddEventListener(UIMgr.CLOSE_PANEL, GoOnAfterNews);
        return true;
    }

    void GoOnAfterNews(PanelVO closed)
    {
        if (closed.id is not (PanelID.ZhanDuiShengJiFace or PanelID.RewardsBaoXiangFace or PanelID.BossTriggerTipFace or PanelID.SceStartAndEndAniFace)) return;
        ZEventCenter.RemoveEventListener(UIMgr.CLOSE_PANEL, GoOnAfterNews);
        BehaviourUtil.DelayCall(0, ComeToCity);      // it may have closed because the player leaves the city
    }
}
