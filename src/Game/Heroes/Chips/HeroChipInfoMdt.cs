using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

public enum HeroType { hero, chip }

/// <summary>
/// All about a hero, whether he is here or not, and where his chips come from. Whoever opens it says first who
/// (<see cref="HeroData.CurSeleteHeroId"/>) and how (<see cref="heroType"/>).
/// </summary>
[Screen(PanelID.HeroChipInfoFace, "HeroChipInfoFace")]
public sealed partial class HeroChipInfoMdt : MediatorBase<HeroChipInfoView>
{
    const int Sources = 13;
    const int LineHeight = 40, AdvanceFrame = 50, ResumeGap = 120, Top = -2300, BelowFirstBond = -3200, ResumeAlone = -30, ResumeTitle = 80;
    const string BondTemplate = "UI/Heroes/HeroInfoFace";

    static readonly PerGame<HeroType> shown = new(static () => HeroType.chip);

    readonly List<HeroFateItem> _fateList = [];
    readonly List<GetwayItem> _itemList = [];
    HeroUnit _curHero = null!;
    Action? colseCall;

    /// <summary>Whether it shows the hero or how many of his chips there are; set before it opens.</summary>
    public static HeroType heroType { get => shown.Value; set => shown.Value = value; }

    public override int needPanelNum => 4;

    static bool IsForChips => heroType == HeroType.chip;

    /// <param name="closed">Happens once when it closes.</param>
    public void SetData(Action? closed = null) => colseCall = closed ?? colseCall;

    public override void OnInit()
    {
        view.Button_close_btn.OnTap(Screens.CloseHeroChipInfoFace);
        view.Toggle_GetWay_tog.Object.OnTap(ToggleGetWay);
        view.Toggle_ChipInfo_tog.Object.OnTap(ToggleChip);
        view.AccessPath_Btn.OnTap(ShowSources);
    }

    public override void OnOpen()
    {
        view.Panel_info_pn.Get<ScrollView>()?.ResetPosition();
        view.Panel_GetWay_pn.Get<ScrollView>()?.ResetPosition();
        view.Texture_hero_go.Bind(MDT_Heros);
        (view.Panel_GetWay_pn.Depth, view.Panel_info_pn.Depth, view.Panel_bjkuang_pn.Depth) = (view.depth + 1, view.depth + 2, view.depth + 3);
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { } hero) return;
        _curHero = hero;
        UpdateHeroInfo();
        for (var i = 0; i < view.Grid_star_list.Count; i++) view.Grid_star_list[i].Object.Active = i < hero.InitStar;
    }

    public override void OnClose()
    {
        view.Texture_hero_go.UnBind();
        var call = colseCall;
        colseCall = null;
        call?.Invoke();
        // The hero's page and the line-up look at him from further away.
        if (!ZORUR.UIMgr.isOpenFace(PanelID.HeroInfoFace) && !ZORUR.UIMgr.isOpenFace(PanelID.TeamFace))
            UIModelDisplayMgr.Instance.ResetCameraParaInNormalFace(MDT_Heros);
    }

    void UpdateHeroInfo()
    {
        var hero = _curHero;
        view.Show(hero, hero.config.quatilyforshow, () => (isOpen || isOpening) && _curHero == hero);
        view.Label_HeroResume_txt.Text = hero.Resume;
        ShowMode(Bag.GetPropUnitCount((uint)hero.NextPiece));
        view.noFate_txt.Object.Active = hero.WithEage is [];
        ShowBonds(hero);
        ShowPlaces(hero);
        ShowAdvances(hero);
        view.drag_sp.Height = (int)(Top - view.Obj_HeroResume_go.Transform.LocalPosition.Y + view.Label_HeroResume_txt.PrintedSize.Y) + ResumeTitle;
    }

    void ShowMode(uint chips)
    {
        view.Obj_ChipBar_go.Active = IsForChips;
        view.AccessPath_Btn.Object.Active = view.ZhanliDetail_txt.Object.Active = !IsForChips;
        if (!IsForChips) view.Toggle_GetWay_tog.Object.Active = true;
        view.Label_GetWay_txt.Text = Text(IsForChips ? Sources : Texts.Train);
        view.Label_ChipNum_txt.Text = $"{chips}/{_curHero.PieceCall}";
        view.Sprite_ChipBar_sp.FillAmount = Math.Min(1, (float)chips / Math.Max(1, _curHero.PieceCall));
    }

    void ShowBonds(HeroUnit hero) => AssetMgr.LoadAssetAsync(BondTemplate + PathUtil.TemplateExtension, loaded =>
    {
        if (go == null || _curHero != hero || loaded.GetAsset() is not SceneObject template || template.Find("HeroFate") is not { } bond) return;
        Fill(_fateList, view.Grid_heroFate_grd, bond, hero.WithEage, static (row, id) => row.Init((int)id));
    });

    void ShowPlaces(HeroUnit hero)
    {
        var chip = (int)FaceCenter.WantedFor(hero.NextPiece);
        ZORUR.GameDataMgr.getwayData.AssinGotoData(EPropGetwayType.PGT_Prop, (uint)chip, (uint)hero.PieceCall);
        Fill(_itemList, view.GetWay_grd, Util.GetArticle_Int(CfgMgr.Instance.GetItemCfg(chip)?.getwayArr ?? ""), static (row, place) => row.UpdateView(place));
    }

    /// <summary>What each advance brings, in green those that the hero has made. The title keeps beside its text however long that is.</summary>
    void ShowAdvances(HeroUnit hero)
    {
        var canAdvance = hero.Intelligence >= HeroRules.AdvancedFrom && IsOpen(Function.HeroAdvance);
        var (advances, resume) = (view.Obj_HeroAdvance_go.Transform, view.Obj_HeroResume_go.Transform);
        advances.LocalPosition = advances.LocalPosition with { Y = BelowFirstBond - view.Grid_heroFate_grd.CellHeight * Math.Max(0, hero.WithEage.Length - 1) };
        view.Obj_HeroAdvance_go.Active = canAdvance;
        if (!canAdvance)
        {
            resume.LocalPosition = resume.LocalPosition with { Y = advances.LocalPosition.Y + ResumeAlone };
            return;
        }
        var (heads, texts) = ("", "");
        var steps = Advance(1)?.advance_max ?? 0;
        for (var step = 1; step <= steps; step++)
        {
            var told = Advance(step)?.inborn_des ?? "";
            var body = GetOutSubStringBySign(told, '】');
            view.advanceTipsTool_txt.Text = body;
            var lines = (int)MathF.Ceiling(view.advanceTipsTool_txt.Height / (float)LineHeight);
            var end = step < steps ? "\n" : "";
            Func<string, string> shade = step <= hero.heroAdvanced ? JSUtil.GetGreenTxt : JSUtil.GetBrownTxt;
            heads += shade(GetInSubStringBySign(told, '【', '】') + new string('\n', Math.Max(0, lines - 1)) + end);
            texts += shade(body + end);
        }
        (view.advanceHead_txt.Text, view.advanceTips_txt.Text, view.advanceTipsTool_txt.Text) = (heads, texts, "");
        view.advanceBg_sp.Height = view.advanceHead_txt.Height + AdvanceFrame;
        resume.LocalPosition = resume.LocalPosition with { Y = advances.LocalPosition.Y - view.advanceBg_sp.Height - ResumeGap };

        JSCHeroAdvanceCfg? Advance(int step) => CfgMgr.Instance.GetHeroAdvanceCfg((int)hero.id * 1000 + step);
    }

    /// <summary>What follows a sign; all when it isn't there.</summary>
    public static string GetOutSubStringBySign(string str, char c2) => str[(str.IndexOf(c2) + 1)..];

    /// <summary>From one sign to another, with both; nothing when one is missing.</summary>
    public static string GetInSubStringBySign(string str, char c1, char c2) =>
        str.IndexOf(c1) is >= 0 and var from && str.IndexOf(c2) is var to && to >= from ? str[from..(to + 1)] : "";

    void ToggleGetWay()
    {
        if (IsForChips) ShowSources();
        else Screens.CloseHeroChipInfoFace();
    }

    void ToggleChip()
    {
        view.Toggle_ChipInfo_tog.SetQuietly(true);
        view.Obj_chipInfo_go.Active = true;
        Lableliang(view.Label_ChipInfo_txt);
        Lablehui(view.Label_GetWay_txt);
    }

    void ShowSources() => Screens.OpenPropGetwayFace(_curHero.NextPiece, _curHero.PieceCall);

    public static void Lableliang(Label label) => (label.GradientTop, label.GradientBottom) = (Color.White, new Color(0.886f, 0.741f, 0.514f));
    public static void Lablehui(Label label) =>
        (label.GradientTop, label.GradientBottom) = (new Color(0.682f, 0.631f, 0.549f), new Color(0.522f, 0.443f, 0.318f));
}

[Template("UI/Growth/HeroChipInfoFace")]
public partial class HeroChipInfoView : HeroShowPanel
{
    [At] public List<Sprite> Grid_star_list;
}
