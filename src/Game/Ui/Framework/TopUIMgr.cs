namespace Bannerhall.Game;

/// <summary>Shows top pop-ups one at a time, the highest priority first.</summary>
public sealed class TopUIMgr
{
    readonly List<PanelVO> panelList = [];
    bool isShowTop;
    uint delayID;
    PanelID curOpeningID = PanelID.None;

    /// <summary>Whether the screen may open now. A pop-up that may not is opened later, when its turn comes.</summary>
    public bool OpenPanel(PanelVO panelVO)
    {
        if (!panelVO.isTop) return true;
        if (panelVO.coexistID != PanelID.None && panelVO.coexistID == curOpeningID) return true;
        if (!panelList.Contains(panelVO))
        {
            EDebug.Log($"open top panel:{panelVO.name} by {RunningGame.Current.Clock.Frame} frame");
            var place = panelList.FindIndex(waiting => waiting.topLv < panelVO.topLv);
            panelList.Insert(place < 0 ? panelList.Count : place, panelVO);
            if (delayID == 0 && !isShowTop)
            {
                // In the city, pop-ups that are asked for together may still overtake each other.
                if (ZAD.SceneMgr.checkPoint is { bigType: < 0 }) delayID = BehaviourUtil.DelayCall(0.5f, OpenNext);
                else OpenNext();
            }
        }
        return !isShowTop && curOpeningID == panelVO.id;
    }

    /// <summary>The pop-up waits here for its turn.</summary>
    public bool Keeps(PanelID id) => panelList.Exists(waiting => waiting.id == id);

    /// <summary>A screen is being shown.</summary>
    public void OpenedPanel(PanelVO panelVO)
    {
        if (!panelVO.isTop) return;
        isShowTop = true;
        panelList.Remove(panelVO);
    }

    public void ClosePanel(PanelVO panelVO)
    {
        if (!panelVO.isTop) return;
        isShowTop = false;
        curOpeningID = PanelID.None;
        OpenNext();
    }

    public void Reset()
    {
        delayID = 0;
        panelList.Clear();
        isShowTop = false;
        curOpeningID = PanelID.None;
    }

    void OpenNext()
    {
        delayID = 0;
        if (panelList.Count == 0) return;
        curOpeningID = panelList[0].id;
        ZORUR.UIMgr.Open(panelList[0]);
    }
}
