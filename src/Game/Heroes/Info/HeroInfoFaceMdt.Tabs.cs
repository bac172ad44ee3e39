using static Bannerhall.Game.HeroInfoFaceMdt.HeroInfoPanelToggle;

namespace Bannerhall.Game;

// The pages and their tabs.
partial class HeroInfoFaceMdt
{
    const int MostTabs = 9;
    const int LeaveMartialSoul = 819;

    /// <param name="Function">Unlocks the page; null for one that is always there.</param>
    /// <param name="Aptitude">What a hero needs for it; who has less hears <paramref name="TooLow"/>.</param>
    sealed record Tab(HeroInfoPanelToggle Value, SceneObject Button, NotifyItem? Dot, Func<uint, bool> HasNews, Function? Function = null,
        int Aptitude = 0, int TooLow = 0)
    {
        public required MToggleItem Item { get; init; }
    }

    readonly List<HeroPage> pages = [];
    readonly List<Tab> tabs = [];
    HeroPage? current;
    HeroInfoPanelToggle _indexTogger;

    /// <summary>No page waits for its data.</summary>
    bool _isCurTogReqEnd = true;

    /// <summary>The player leaves although his martial soul will fade.</summary>
    bool _isSureQity;

    public override bool CanClosePanle => !IsSoulPending || _isSureQity;

    bool IsSoulPending => _indexTogger == hpt_wuhun && _curHero is { soulValue: > 0 };

    public override void SendCloseEvent() => AskBeforeLeaving(() =>
    {
        _isSureQity = true;
        Screens.CloseHeroInfoFace();
    });

    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        const int SkillRow = 12;
        return type == SkillRow ? pages.OfType<HeroSkillPage>().First().RowOf(itemID, btnPath) : null;
    }

    void MakePages()
    {
        pages.Clear();
        tabs.Clear();
        AddTab(hpt_jinhua, view.Button_jinhua_tag_sp.Object, new HeroEvolvePage(), view.Sprite_jinhua_go, view.Notifyp_jinhua_tag_ny,
            id => Roster.CanJinhuaHero(id, true), Function.Evolution);
        AddTab(hpt_shengxing, view.Button_shengxing_tag_sp.Object, new HeroStarPage(), view.Sprite_shengxing_go,
            view.Notifyp_shengxing_tag_ny, Roster.CanWinStar);
        AddTab(hpt_shengji, view.Button_shengji_tag_sp.Object, new HeroLevelPage(), view.Sprite_shengji_go, view.Notifyp_shengji_tag_ny,
            id => Roster.CanShengjiHero(id, true));
        AddTab(hpt_jineng, view.Button_jineng_tag_sp.Object, new HeroSkillPage(), view.Sprite_skill_go, view.Notifyp_jineng_tag_ny, Roster.CanSkillUpgradeHero);
        AddTab(hpt_wuhun, view.Button_wuhun_tag_sp.Object, new HeroMartialSoulPage(), view.Sprite_wuhun_go, null, static _ => false, Function.MartialSouls);
        AddTab(hpt_peiyang, view.Button_peiyang_tag_sp.Object, new HeroTrainingPage(), view.Sprite_peiyang_go, view.Notifyp_peiyang_tag_ny,
            Roster.CanPeiyangHero, Function.HeroTraining);
        AddTab(hpt_zhanhun, view.Button_zhanhun_tag_sp.Object, new HeroZhanhunTog(), view.Sprite_zhanhun_go, view.Notifyp_zhanhun_tag_ny,
            Roster.CanZhanhunUpgrade, Function.BattleSouls);
        AddTab(hpt_junzhi, view.Button_junzhi_tag_sp.Object, new HeroRankPage(), view.Sprite_junzhi_go, view.Notifyp_junzhi_tag_ny, Roster.CanJunzhiUpGrade,
            Function.ArmyRanks, HeroRules.RankedFrom, 80008);
        AddTab(hpt_jinjie, view.Button_jinjie_tag_sp.Object, new HeroAdvancePage(), view.Sprite_jinjie_go, view.Notifyp_jinjie_tag_ny,
            Roster.CanJinjinUpGrade, Function.HeroAdvance, HeroRules.AdvancedFrom, 80072);
        AddPage(hpt_xiangqing, new HeroDetailsPage(), view.Sprite_xiangqing_go);
        tabs.Sort(static (one, other) => one.Value.CompareTo(other.Value));
    }

    void AddTab(HeroInfoPanelToggle value, SceneObject button, HeroPage page, SceneObject pageObject, SceneObject? dot, Func<uint, bool> hasNews,
        Function? function = null, int aptitude = 0, int tooLow = 0)
    {
        AddPage(value, page, pageObject);
        var tab = new Tab(value, button, dot == null ? null : new NotifyItem(dot), hasNews, function, aptitude,
            tooLow) { Item = HeroTabs.Make(button, pageObject, (int)value) };
        tabs.Add(tab);
        button.OnTap(() => OnClickToggleBtn(tab));
    }

    void AddPage(HeroInfoPanelToggle value, HeroPage page, SceneObject pageObject)
    {
        pageObject.Active = true;      // components start
        page.Open(this, value, pageObject);
        pageObject.Active = false;
        pages.Add(page);
    }

    void OnClickToggleBtn(Tab tab)
    {
        if (IsBusy || tab.Value == _indexTogger) return;
        if (tab.Function is { } function && !IsOpen(function, isTip: true)) return;
        if (_curHero.Intelligence < tab.Aptitude) Say(tab.TooLow);
        else AskBeforeLeaving(() => Enter(tab.Value));
    }

    /// <summary>Leaving a martial soul that has gathered something needs a second thought.</summary>
    void AskBeforeLeaving(Action leave)
    {
        if (IsSoulPending)
        {
            current?.Left();      // nothing more is spent while he thinks
            Screens.OpenDialogFace(Text(LeaveMartialSoul), DialogType.Cancel_Sure, [leave]);
        }
        else leave();
    }

    /// <summary>Shows a page, once its data is there. A hero who isn't good enough for it shows his level instead.</summary>
    void Enter(HeroInfoPanelToggle value)
    {
        if (tabs.Find(tab => tab.Value == value) is { } tab && _curHero.Intelligence < tab.Aptitude) value = hpt_shengji;
        if (!pages.Exists(page => page.Tab == value)) value = hpt_shengji;
        _indexTogger = value;
        _isCurTogReqEnd = false;
        switch (value)
        {
            case hpt_peiyang: MsgHero.Instance.ReqHeroPeiyang(_curHero.id); break;
            case hpt_wuhun: MsgHero.Instance.ReqHeroWuhun(_curHero.id); break;
            case hpt_junzhi: MsgHero.Instance.ReqHeroJunzhi(_curHero.id); break;
            default: ChangeToggle(); break;
        }
    }

    void ChangeToggle()
    {
        _isCurTogReqEnd = true;
        view.Texture_hero_fbx.Object.Active = true;
        foreach (var page in pages) page.Left();
        Roster.CurIndexTogger = _indexTogger;
        ZORUR.NotifyMgr.UpdateHeroToggle = (int)_indexTogger;
        foreach (var tab in tabs) tab.Item.UpdateView(tab.Value == _indexTogger);
        current = pages.Find(page => page.Tab == _indexTogger);
        view.Sprite_xiangqing_go.Active = _indexTogger == hpt_xiangqing;
        current!.Refresh();
    }

    void SetToggleOpenState()
    {
        var shown = 0;
        foreach (var tab in tabs)
        {
            var isOpen = (tab.Function is not { } function || IsOpen(function)) && (tab.Value != hpt_jinhua || IsOpen(Function.EvolutionPage));
            tab.Item.IsFunctionActive = isOpen;
            tab.Button.Active = isOpen && shown++ < MostTabs;
            if (tab.Aptitude > 0) JSUtil.SetButtonState(tab.Button, _curHero.Intelligence >= tab.Aptitude, false, isActiveCollider: true);
        }
        view.Button_changeTog_go.Active = shown > MostTabs;
        view.GridTag1_go.Reposition();
    }

    void ShowNewTabs()
    {
        if (_curHero == null) return;
        SetToggleOpenState();
        if (tabs.Find(tab => tab.Value == _indexTogger) is { Button.Active: false }) FlipTabs();      // he may be among the rest
        if (_isCurTogReqEnd) foreach (var tab in tabs) tab.Item.UpdateView(tab.Value == _indexTogger);
    }

    /// <summary>Swaps the tabs that are shown for the rest.</summary>
    void FlipTabs()
    {
        foreach (var tab in tabs)
            if (tab.Item.IsFunctionActive) tab.Button.Active = !tab.Button.Active;
        view.GridTag1_go.Reposition();
    }

    public void RefreshRedPointState()
    {
        foreach (var tab in tabs) tab.Dot?.SetShowState(tab.HasNews(_curHero.id));
        // who comes next
        foreach (var icon in strip) icon.RedPointInRune(!IsOfOther && icon.ID != 0 && icon.ID != _curHero.id && HeroItem.CanGrow(icon.ID));
    }
}
