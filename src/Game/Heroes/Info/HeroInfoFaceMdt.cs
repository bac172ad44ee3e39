using static Bannerhall.Game.HeroInfoFaceMdt.HeroInfoPanelToggle;
using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>
/// One hero whole: his model, the others beside him, and a page for each way to grow. Whoever opens the screen first says
/// which hero (<see cref="HeroData.CurSeleteHeroId"/>) and which page (<see cref="HeroData.CurIndexTogger"/>).
/// </summary>
[Screen(PanelID.HeroInfoFace)]
public sealed partial class HeroInfoFaceMdt : MediatorBase<HeroInfoUIPanel>, IZUpdate
{
    /// <summary>The pages; a number is what tables and the tutorial know a page by.</summary>
    public enum HeroInfoPanelToggle
    {
        hpt_none = -1, hpt_jinhua, hpt_shengxing, hpt_shengji, hpt_jineng, hpt_xiangqing, hpt_peiyang, hpt_wuhun = 10, hpt_zhanhun, hpt_junzhi, hpt_jinjie,
    }

    const string TouchLock = "LS_HERO";

    HeroUnit _curHero = null!;

    /// <summary>The player's heroes, which the arrows step through.</summary>
    List<HeroUnit> _heroList = [];
    int _curIndex;
    float leftToTurn;      // degrees

    public override int needPanelNum => 6;

    /// <summary>The hero who is shown.</summary>
    public HeroUnit Hero => _curHero;

    internal HeroInfoUIPanel View => view;

    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;

    public override void OnInit()
    {
        MakePages();
        view.Button_changeTog_go.OnTap(FlipTabs);
        view.Button_left_go.OnTap(() => Step(-1));
        view.Button_right_go.OnTap(() => Step(1));
        Listener.Of(view.Button_left_go).Taps = Listener.Of(view.Button_right_go).Taps = Taps.Slow;
        view.Button_xiangqingi_tag_sp.OnTap(OnClickDetailBtn);
        view.Button_story_go.OnTap(() =>
        {
            if (!IsBusy && _indexTogger != hpt_xiangqing) AskBeforeLeaving(() => Enter(hpt_xiangqing));
        });
        view.Texture_hero_fbx.OnTap(OnClickModel);
        view.Texture_hero_fbx.Object.GetOrAdd<DragToSpin>();
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.Texture_hero_fbx.Bind(MDT_Heros);
        Listen();
        _heroList = Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false);
        if (_heroList.Count == 0) return;
        _indexTogger = Roster.CurIndexTogger;
        UpdateHeroList();
        // Screens above have looked at heroes of their own. The line-up of somebody else begins with its first hero.
        if (IsBack && _curHero != null && _heroList.Exists(hero => hero.id == _curHero.id)) Roster.CurSeleteHeroId = _curHero.id;
        Show(IsOfOther ? strip.Find(static icon => icon.ID > 0)?.ID ?? _heroList[0].id
            : Roster.IsHaveHero(Roster.CurSeleteHeroId) ? Roster.CurSeleteHeroId : _heroList[0].id);
    }

    public override void OnClose()
    {
        view.Texture_hero_fbx.UnBind();
        foreach (var page in pages) page.Closed();
        UnLockScreen();
        (step, _isSureQity, _isChangeHeroEnd, _isCurTogReqEnd) = (null, false, true, true);
        ZORUR.NotifyMgr.UpdateHeroToggle = (int)hpt_none;
        Stage.ResetCameraParaInNormalFace(MDT_Heros);
    }

    public override void OnDestroy()
    {
        foreach (var page in pages) page.OnDestroy();
        pages.Clear();
        tabs.Clear();
        strip.Clear();
        current = null;
    }

    public void ZUpdate()
    {
        Turn();
        if (_isChangeHeroEnd && _isCurTogReqEnd) current?.Update();
    }

    /// <summary>Shows the hero everywhere, and his page anew.</summary>
    void ChangeHero(HeroUnit hero)
    {
        _curHero = hero;
        _curIndex = Math.Max(0, _heroList.IndexOf(hero));
        Roster.CurSeleteHeroId = hero.id;
        RefreshStars();
        CreateHeroModel();
        RefreshCommonInfoPanel();
        foreach (var page in pages) page.HeroChanged();
        SetToggleOpenState();
        Enter(_indexTogger);
        view.Button_left_go.Active = _curIndex > 0;
        view.Button_right_go.Active = _curIndex < _heroList.Count - 1;
        RefreshRedPointState();
        RefreshHeroListOnCurHero();
    }

    public void RefreshStars()
    {
        UnitMarks.ShowHeroStars(view.Grid_star_list, (int)_curHero.starLevel);
        view.Grid_star_list[0].Object.GetAbove<Grid>()?.Reposition();
    }

    void RefreshCommonInfoPanel()
    {
        view.Label_name_txt.Text = _curHero.NameQty;
        view.Label_zhanli.Text = $"{_curHero.power}";
        view.Sprite_camp_sp.SpriteName = Roster.GetHeroCountry(_curHero.Country);
        view.camp_txt.Text = CountryNames[(int)_curHero.Country];
        view.Sprite_attribut_sp.SpriteName = Roster.GetHeroElement(_curHero.HeroElement);
        view.Sprite_attack_sp.SpriteName = Roster.GetHeroType(_curHero.HeroType);
        Roster.SetGrade(view.Sprite_quality, _curHero.IntelligenceTip);
        var rank = CfgMgr.Instance.GetArmyOfficialCfg((int)_curHero.armyOfficial + _curHero.Intelligence * 100);
        var isRanked = rank != null && _curHero.Intelligence >= HeroRules.RankedFrom && IsOpen(Function.ArmyRanks);
        view.armyOfficial_sp.Object.Active = isRanked;
        if (isRanked) (view.armyOfficial_sp.SpriteName, view.armyOfficial_txt.Text) = (rank!.rankIcon, rank.rankName);
    }

    static readonly string[] CountryNames = ["", "朔原", "岫云", "沧屿", "赤垣"];

    void CreateHeroModel()
    {
        var hero = _curHero;
        Stage.AttachObject(MDT_Heros, (int)hero.id, () => LoadModelFinish(hero), isHero: true);
    }

    void LoadModelFinish(HeroUnit hero)
    {
        if (!isOpen && !isOpening || hero != _curHero) return;
        Stage.Place(hero);
        Stage.RelationSpin(view.Texture_hero_fbx, MDT_Heros, (int)hero.id);
        Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.showidle);
        Stage.ChangeCameraParaInHeroInfo(MDT_Heros);
    }

    /// <summary>The hero turns round once and shows his attack.</summary>
    internal void TurnAndStrike()
    {
        leftToTurn = 360;
        Stage.PlayAniamtion(MDT_Heros, (int)_curHero.id, AniType.attack);
    }

    void Turn()
    {
        const float DegreesASecond = 600;
        if (leftToTurn <= 0 || view.Texture_hero_fbx.Get<DragToSpin>()?.Target is not { } model) return;
        var step = Math.Min(leftToTurn, DegreesASecond * RunningGame.Current.Clock.Delta);
        leftToTurn -= step;
        model.Rotate(new Vector3(0, step, 0));
    }

    void OnClickModel()
    {
        if (IsBusy) return;
        var id = (int)_curHero.id;
        if (Stage.GetCurModelAnimation(MDT_Heros, id) is not { } runner || runner.curAniName != nameof(AniType.showidle)) return;
        Stage.PlayAniamtion(MDT_Heros, id, AniType.Take001);
        if (_curHero.config.line != 0) ZAD.SoundMgr.PlaySound(_curHero.config.line);
        Roster.PlayTake001Effect(id, view.Texture_hero_fbx.Object, 100);
    }

    /// <summary>Tells all about the hero.</summary>
    void OnClickDetailBtn()
    {
        if (IsBusy) return;
        HeroChipInfoMdt.heroType = HeroType.hero;
        Roster.CurSeleteHeroId = _curHero.id;
        Screens.OpenHeroChipInfoFace();
    }
}
