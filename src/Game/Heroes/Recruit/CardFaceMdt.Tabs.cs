namespace Bannerhall.Game;

// The tabs.
partial class CardFaceMdt
{
    const int Hatching = 66;

    PetGainWindow? petGainView;
    bool isLockingView;

    /// <summary>Hatching has a window of its own.</summary>
    (CardToggle Tab, Toggle Toggle, SceneObject? Page)[] pages = [];

    void InitTabs()
    {
        pages =
        [
            (CardToggle.Card, view.Toggle_Card_tog, view.Obj_CardUp_go), (CardToggle.Pray, view.Toggle_Pray_tog, view.Obj_PrayUp_go),
            (CardToggle.SoulBox, view.Toggle_SoulBox_tog, view.Obj_SoulBox_go), (CardToggle.PetGain, view.Toggle_bulie_tog, null),
        ];
        foreach (var (tab, toggle, _) in pages)
            toggle.Changed.Add(chosen =>
            {
                if (chosen.Value) Choose(tab);
            });
    }

    void Choose(CardToggle tab)
    {
        if (tab == FaceToggle) return;
        if (!isLockingView && CanEnter(tab, isTip: true)) FaceToggle = tab;
        ShowTab();
    }

    static bool CanEnter(CardToggle tab, bool isTip) => tab switch
    {
        CardToggle.Pray => HeroInfoFaceMdt.IsOpen(MingGeData.Function, isTip),
        CardToggle.SoulBox => IsBoxThere && HeroInfoFaceMdt.IsOpen(SoulBoxFunction, isTip),
        CardToggle.PetGain => HeroInfoFaceMdt.IsOpen(Hatching, isTip),
        _ => true,
    };

    void ShowPage()
    {
        foreach (var (tab, toggle, page) in pages)
        {
            toggle.SetQuietly(tab == FaceToggle);
            if (page != null) page.Active = tab == FaceToggle;
        }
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
            if (isOpen || isOpening) petGainView.OpenWindow(view.depth + 1);
        });
    }
}
