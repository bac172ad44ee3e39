namespace Bannerhall.Game;

/// <summary>What the player is asked and told about the optional files.</summary>
public sealed partial class SubAssetJSMgr
{
    public enum SubLoadType { needLoad_4g, loading_4g, needLoad_wifi, loading_wifi, noLoad }

    public const int END_GUIDE_ID = 10042;

    /// <summary>Heroes from which a player has to fetch everything before the game begins.</summary>
    const int FewHeroes = 4;

    public SubAssetJSMgr()
    {
        ZEventCenter.AddEventListener(SubAssetMgr.SHOW_DOWNASSET_DIALOG, OnShowDownassetDialog);
        ZEventCenter.AddEventListener(SubAssetMgr.DOWN_COMPLETE, OnDownComplete);
        ZEventCenter.AddEventListener(UIMgr.ON_OPENED_NEW, OnOpened);
        ZEventCenter.AddEventListener(AssetUtil.NETWORK_CHANGE, OnNetwork);
    }

    /// <summary>The tutorial waits until the small download screen has gone.</summary>
    public bool isMainFaceLock { get; set; }

    static SubAssetMgr Queue => ZAD.SubAssetMgr;

    public SubLoadType GetLoadType()
    {
        var isPastFirstSteps = ZORUR.GameDataMgr.guideData.IsActivedGuidePointByGroup(END_GUIDE_ID) && Levels.IsPassChapter(1);
        if (!isPastFirstSteps || !Queue.isNeedDown) return SubLoadType.noLoad;
        return (Queue.isStart, AssetUtil.IsWifiNetwork) switch
        {
            (true, true) => SubLoadType.loading_wifi,
            (true, false) => SubLoadType.loading_4g,
            (false, true) => SubLoadType.needLoad_wifi,
            (false, false) => SubLoadType.needLoad_4g,
        };
    }

    public void ShowDialog(SubLoadType loadType)
    {
        if (loadType is SubLoadType.needLoad_4g or SubLoadType.needLoad_wifi) Ask(30002, OnDownasset);
        else if (loadType != SubLoadType.noLoad) Say(30003);
    }

    /// <summary>Between signing in and the main city: whoever owns much has to have everything.</summary>
    public void CheckDown(Action enterGame)
    {
        var heroes = Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: false).Count;
        if (!Queue.isNeedDown)
        {
            Queue.SetForceDown(false);
            enterGame();
        }
        else if (heroes <= FewHeroes)
        {
            LoadingBoardMgr.Instance.Clear();
            enterGame();
        }
        else
        {
            enterLater = enterGame;
            if (AssetUtil.IsWifiNetwork) OnForceDown();
            else Ask(30004, OnForceDown, OnQuit);
        }
    }

    Action? enterLater;

    static void OnDownasset() => Queue.StartDown();
    static void OnQuit() => RunningGame.Current.Quit();

    static void OnForceDown()
    {
        LoadingBoardMgr.Instance.SetDepth(3000);
        Queue.SetForceDown(true);
    }

    void OnShowDownassetDialog(int dialog)
    {
        switch (dialog)
        {
            case 0: Ask(30004, OnDownasset); break;
            case 1: Say(30003); break;
            case 2: Ask(30002, OnDownasset); break;
            case 3 when ZORUR.UIMgr.isOpenFace(PanelID.SubAssetLoad): Ask(30005, OnDownasset); break;
            case 3: Queue.StartDown(); break;
        }
    }

    void OnDownComplete()
    {
        ZEventCenter.RemoveEventListener(SubAssetMgr.DOWN_COMPLETE, OnDownComplete);
        isMainFaceLock = false;
        Screens.CloseSubAsset();
        if (Queue.isForce) enterLater?.Invoke();
        enterLater = null;
    }

    void OnOpened(PanelVO opened)
    {
        if (opened.id != PanelID.MainFace) return;
        var loadType = GetLoadType();
        if (loadType == SubLoadType.noLoad) return;
        isMainFaceLock = true;
        Screens.OpenSubAsset();
        ShowDialog(loadType);
    }

    /// <summary>Leaving the local network stops what would cost the player money.</summary>
    void OnNetwork()
    {
        if (!Queue.isNeedDown) return;
        if (AssetUtil.IsWifiNetwork) Queue.StartDown();
        else if (Queue.isForce)
        {
            Queue.Stop();
            Ask(30006, OnDownasset, OnQuit);
        }
        else if (Queue.isStart)
        {
            var isAsked = GetLoadType() == SubLoadType.loading_4g;
            Queue.Stop();
            if (isAsked) Ask(30006, OnDownasset);
        }
    }

    static void Ask(int text, params Action[] answers) => Screens.OpenDialogFace(Text(text, Queue.TotalSize), DialogType.Yes_No, answers);
}

partial class ZORUR
{
    SubAssetJSMgr subAssetJSMgr;
    public static SubAssetJSMgr SubAssetJSMgr => zad.subAssetJSMgr;
}
