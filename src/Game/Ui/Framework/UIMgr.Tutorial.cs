namespace Bannerhall.Game;

// What the tutorial hears of opening screens, and how it finds the buttons it points at.
partial class UIMgr
{
    /// <param name="isLate">The screen's template had to be loaded first, so the request itself is long over.</param>
    internal void TellTutorial(IMediator mdt, bool isLate)
    {
        var id = mdt.uiData.id;
        var guide = ZORUR.GameDataMgr.guideData;
        if (id == PanelID.MainFace) guide.isReconnect = false;
        if (id == PanelID.LoadingWhirlFace || isLate && isCanOpenGuide) return;
        if (id == PanelID.MainFace && (guide.isExitLevel || ZORUR.SubAssetJSMgr.isMainFaceLock))
        {
            guide.isExitLevel = false;
            return;
        }
        ScreenShown.Raise(id);
    }

    /// <summary>The button that a tutorial step forces the player to press; null, with an error in the log, when there is none.</summary>
    public Transform? GetBtnTrByGuideVO(GuideVO? vo)
    {
        if (vo == null)
        {
            EDebug.LogError("GuideVO is null");
            return null;
        }
        var mdt = GetMediator((PanelID)vo.forceClickPanelID);
        Transform? found;
        switch (vo.forceClickBtnType)
        {
            case >= 0 and <= 17 when mdt == null:
                return Fail(vo, $"请强制点击界面ID{vo.forceClickPanelID}是否正确");
            case 0:
                mdt.OnGuideReset();
                if (mdt.go == null) EDebug.LogError("mdt.go is null");
                found = mdt.go?.Transform.Find(vo.forceClickBtnPath);
                break;
            case >= 1 and <= 17:
                mdt.OnGuideReset();
                found = mdt.GetGuideBtnTr(vo.forceClickBtnType, vo.forceClickItemsID, vo.forceClickBtnPath);
                break;
            case 101:
                found = GetMediator(PanelID.TileFace)?.go?.Transform.Find("Obj_left_top_go/Button_back_go");
                break;
            default:
                return Fail(vo, $"请确认强制点击按钮类型{vo.forceClickBtnType}是否正确");
        }
        return found.Alive() ?? Fail(vo, $"请确认强制点击按钮路径{vo.forceClickBtnPath}是否正确");
    }

    static Transform? Fail(GuideVO vo, string what)
    {
        EDebug.LogError($"新手引导id{vo.guideId},{what},已完成组id{ZORUR.GameDataMgr.guideData.GetGuideGroupStr()}");
        return null;
    }
}
