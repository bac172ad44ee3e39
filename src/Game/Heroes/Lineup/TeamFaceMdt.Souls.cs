namespace Bannerhall.Game;

// The second tab at the right: the defense souls of the chosen hero.
partial class TeamFaceMdt
{
    const int SuitSkill = 80257;
    const uint EquipmentTab = 0, SoulsTab = 1;

    readonly List<DefSoulPutItem> soulItemList = [];

    static DefSoulData Souls => ZORUR.GameDataMgr.defSoulData;

    void InitSouls()
    {
        for (var i = 1; i <= HeroUnit.Souls; i++)
        {
            var place = i;
            soulItemList.Add(AddRow<DefSoulPutItem>(view.DefSoulPutItem, view.defenseSoul_grid.Object));
            soulItemList[^1].mTransform!.Object.OnTap(() => OpenSoulBag(place));
        }
        view.defenseSoul_grid.Reposition();
        view.defenseSoul_pack_sp.OnTap(() => OpenSoulBag(0));
        view.defenseSoul_reloading_sp.OnTap(() =>
        {
            if (_curHero is { } hero) Souls.WearBest(hero);
        });
        foreach (var (tab, page) in new[] { (view.equip_tog, EquipmentTab), (view.defenseSoul_tog, SoulsTab) })
            tab.Changed.Add(chosen =>
            {
                if (chosen.Value) ChooseRightTab(page);
            });
    }

    void ChooseRightTab(uint tab)
    {
        if (tab == SoulsTab && IsOwn && !IsOpen(Function.DefenseSouls, isTip: true)) tab = EquipmentTab;
        Context.openRightType = rightTab = tab;
        view.equip_tog.SetQuietly(tab == EquipmentTab);
        view.defenseSoul_tog.SetQuietly(tab == SoulsTab);
        view.Obj_Equipment_go.Object.Active = tab == EquipmentTab;
        view.Button_Intensify_sp.Object.Active = tab == EquipmentTab;
        view.OneKey_go.Active = tab == EquipmentTab && IsOwn;
        view.defenseSoul_go.Active = tab == SoulsTab;
        view.defenseSoul_reloading_sp.Object.Active = view.defenseSoul_pack_sp.Object.Active = IsOwn;
        UpdateEquipHints();
        UpdateSoulHints();
    }

    void UpdateSouls(HeroUnit hero)
    {
        foreach (var (at, place) in soulItemList.Index()) place.UpdateView(hero, at + 1);
        view.suitTip_txt.Text = CfgMgr.Instance.GetSkillCfg(DefSoulData.GetAwakenSkillByHeroID(hero)) is { } skill
            ? Text(SuitSkill, skill.name)
            : Text(Texts.NoSoulSuit);
        UpdateSoulHints();
    }

    /// <summary>The tab shows it while the equipment is seen.</summary>
    void UpdateSoulHints()
    {
        var isShown = IsOwn && IsOpen(Function.DefenseSouls);
        var hasHint = isShown && soulItemList.Count(static place => place.RefreshRedPoint()) > 0;
        view.Notify_defenseSoul_reloading_point.Object.Active = isShown && soulItemList.Exists(static place => place.CanExchangeDefSoul());
        view.equipTogRed_sp.Object.Active = hasHint && Context.openRightType == EquipmentTab;
    }

    void OpenSoulBag(int place)
    {
        if (!IsOwn || _curHero is not { } hero) return;
        Player._curHero = hero;
        Souls.CurSeletePackTog = place;
        if (place != 0) (Souls.curPackSelectSuitID, Souls.isSuitShowInPackUI) = (0, false);      // all that fit there, whatever the bag has shown last
        Screens.OpenDefenseSoulPackUIMdtFace();
    }
}
