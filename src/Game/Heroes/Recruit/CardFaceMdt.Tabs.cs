namespace Bannerhall.Game;

// The tabs.
partial class CardFaceMdt
{
    PetGainWindow? petGainView;
    bool isLockingView;

    /// <summary>Hatching has a window of its own.</summary>
    (CardToggle Tab, Toggle Toggle, SceneObject? Page)[] pages = [];

    void InitTabs()
    {
        pages =
        [
            (CardToggle.Card, view.Toggle_Card_tog, view.Obj_CardUp_go), (CardToggle.Pray, view.Toggle_Pray_tog, view.Obj_Pray_go),
            (CardToggle.SoulBox, view.Toggle_SoulBox_tog, view.Obj_SoulBox_go), (CardToggle.PetGain, view.Toggle_bulie_tog, null),
        ];
        foreach (var (tab, toggle, _) in pages)
            toggle.Changed.Add(chosen =>
            {
                if (chosen.Value) Choose(tab);
            });
    }

    /// <summary>Locked tabs are grey, and say why when they are tapped.</summary>
    void OpenTabs()
    {
        isLockingView = false;      // a change of scene drops what was loading
        foreach (var (tab, toggle, _) in pages) toggle.Get<Sprite>()!.Color = JSUtil.Grey(IsUnlocked(tab, isTip: false));
        ShowBoxTab();
    }

    void Choose(CardToggle tab)
    {
        if (isLockingView || !isCanClose || HasJustDrawn || !IsUnlocked(tab, isTip: true))
        {
            ShowChoice();
            return;
        }
        FaceToggle = tab;
        ShowTab();
    }

    /// <summary>The soul box can be looked at before it is unlocked.</summary>
    static bool IsUnlocked(CardToggle tab, bool isTip) => tab switch
    {
        CardToggle.Pray => IsOpen(Function.FateStones, isTip),
        CardToggle.PetGain => IsOpen(Function.Hatching, isTip),
        _ => true,
    };

    /// <summary>Not closed for everybody.</summary>
    static bool IsOffered(CardToggle tab) => tab switch
    {
        CardToggle.SoulBox => IsBoxThere && CfgMgr.Instance.GetFunctionCfg(Function.SoulBoxes) is not { isClose: 1 },
        CardToggle.PetGain => CfgMgr.Instance.GetFunctionCfg(Function.Hatching) is not { isClose: 1 },
        _ => tab is CardToggle.Card or CardToggle.Pray,
    };

    void ShowChoice()
    {
        foreach (var (tab, toggle, _) in pages)
        {
            toggle.SetQuietly(tab == FaceToggle);
            var step = toggle.Get<TweenPosition>()!;      // the chosen one stands out
            if (tab == FaceToggle) step.PlayForward();
            else step.PlayReverse();
        }
    }

    void ShowPage()
    {
        ShowChoice();
        foreach (var (tab, _, page) in pages)
            if (page != null) page.Active = tab == FaceToggle;
        view.Obj_PrayUp_go.Active = view.PrayOneCost_txt.Object.Active = true;
        view.PrayBG.Object.Active = IsPraying;
        ShowFurnace(IsPraying);
        Refresh();
        RefreshPray();
        if (IsBoxThere) RefreshSoulBox();
        if (FaceToggle == CardToggle.SoulBox) ShowFavoured();
        if (FaceToggle != CardToggle.PetGain) petGainView?.CloseWindow();
        else if (petGainView != null) petGainView.OpenWindow(view.depth + 1);
        else LoadHatching();
    }

    void LoadHatching()
    {
        isLockingView = true;
        AssetMgr.LoadAssetAsync(PetGainWindow.PATH + PathUtil.TemplateExtension, loaded =>
        {
            isLockingView = false;
            if (loaded.GetAsset() is not SceneObject template || go == null || petGainView != null) return;
            petGainView = AddRow<PetGainWindow>(template, go);
            if ((isOpen || isOpening) && FaceToggle == CardToggle.PetGain) petGainView.OpenWindow(view.depth + 1);
            else petGainView.mTransform!.Object.Active = false;
        });
    }
}
