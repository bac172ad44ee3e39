namespace Bannerhall.Game;

// Screens that a screen with a return screen has pushed aside, and their way back.
partial class UIMgr
{
    readonly List<PanelID> reList = [];

    /// <summary>Where the player went to a battle, if he had come there through a hub.</summary>
    PanelID contest = PanelID.None;

    /// <summary>
    /// A screen that opens anew has one place on the way back, the last: with an older one, back would go round in circles. One whose
    /// return screen is itself goes back to whoever has opened it.
    /// </summary>
    public void RemoveReListAtPanelID(PanelID panelID) => reList.Remove(panelID);

    /// <summary>Closes screens that mean nothing any more. No way back leads there.</summary>
    public void Forget(ICollection<PanelID> screens)
    {
        reList.RemoveAll(screens.Contains);
        waitOpenList.RemoveAll(screens.Contains);
        foreach (var mdt in registedList.Values.Where(mdt => screens.Contains(mdt.uiData.id) && (mdt.isOpen || mdt.isOpening))
            .OrderByDescending(static mdt => mdt.request).ToArray())
            Close(mdt.uiData);
    }

    void AddReList(IMediator opened)
    {
        for (var i = 0; i < openList.Count;)
        {
            var mdt = registedList[openList[i]];
            var stays = mdt.uiData.uiType is PanelVO.UIType.TYPE_MENU or PanelVO.UIType.TYPE_ERROR or PanelVO.UIType.TYPE_GUIDE || LiesOver(opened, mdt);
            // A closed screen has left the list or is playing its close animation, so the same place is looked at again.
            if (stays || mdt.isPlayCloseTween || !Close(openList[i], IMediator.CloseType.reopen, isDestroy: false, noTween: false)) i++;
        }
    }

    /// <summary>A pop-up that was asked for after the screen, and was faster: it belongs on top of it.</summary>
    static bool LiesOver(IMediator opened, IMediator popUp) =>
        popUp is { uiData.uiType: PanelVO.UIType.TYPE_TIP, openType: IMediator.OpenType.open } && popUp.request > opened.request;

    /// <summary>A battle takes all screens away.</summary>
    void NoteHub()
    {
        if (reList.Count == 0) return;      // on the way back
        contest = reList.Concat(openList).LastOrDefault(id => registedList[id].uiData.reID is (PanelID.PvpFace or PanelID.ChallengeFace) and var hub
            && id != hub && reList.Contains(hub), PanelID.None);
    }

    /// <summary>From where he began it the way leads on through the hub, as before; not from elsewhere, when that has closed meanwhile.</summary>
    void RestoreHub(PanelVO opened)
    {
        if (opened.id == PanelID.MainFace) return;      // the city is only a stop
        if (opened.id == contest) reList.Add(opened.reID);
        ForgetHub();
    }

    /// <summary>The player doesn't go back to where the battle was begun: from wherever he goes next the way leads back to the city.</summary>
    public void ForgetHub() => contest = PanelID.None;

    void RemoveReList(PanelVO closed)
    {
        while (reList.Count > 0)
        {
            var index = reList.LastIndexOf(closed.reID);
            if (index < 0)
            {
                index = reList.Count - 1;
                var last = registedList[reList[index]].uiData;
                if (last.reID == PanelID.None)
                {
                    if (last.isRedisplay)
                    {
                        BackTwoPanel(index);
                        return;
                    }
                    reList.RemoveAt(index);
                    continue;
                }
            }
            var key = reList[index];
            reList.RemoveRange(index, reList.Count - index);
            Open(key, IMediator.OpenType.reopen);
            return;
        }
    }

    /// <summary>Reopens a screen that comes back together with the nearest one of its kind below it.</summary>
    void BackTwoPanel(int index)
    {
        var key = reList[index];
        reList.RemoveAt(index);
        for (var i = Math.Min(index, reList.Count) - 1; i >= 0; i--)
        {
            var below = registedList[reList[i]].uiData;
            if (!below.isRedisplay && below.reID == PanelID.None)      // a full screen is what the others stand on
            {
                reList.RemoveAt(i);
                continue;
            }
            if (below.reID == PanelID.None) BackTwoPanel(i);
            else
            {
                reList.RemoveAt(i);
                Open(below.id, IMediator.OpenType.reopen);
            }
            break;
        }
        Open(key, IMediator.OpenType.reopen);
    }
}
