namespace Bannerhall.Game;

/// <summary>One star at a time: its level, what it gives, and what it takes to light the next.</summary>
[Screen(PanelID.HeroStarTrainFace, Field = "heroStarTrainMdt")]
public sealed partial class HeroStarTrainFaceMdt : MediatorBase<HeroStarTrainUIPanel>
{
    const int StarAndLevel = 4802, Step = 4803, NeedsStars = 4806, OpensAt = 4808, HelpTitle = 4809, Help = 4810, Bonus = 4811,
        ArtificeLevel = 60288;
    const string Effects = "Effect/q_ui/";

    static readonly Vector3[] attsPos = [new(118, 106, 0), new(372, 106, 0), new(118, 56, 0), new(372, 56, 0)];
    static readonly Vector3[] effectsAt = [new(300, 0, 0), new(317, -75, 0)];

    readonly Dictionary<SceneObject, HSTTogItem> togDic = [];
    readonly List<HSTAttItem> attItemList = [];
    readonly SceneObject?[] heroStarEffects = new SceneObject?[2];
    Tween[] tweenArr = [];

    /// <summary>The star that is shown.</summary>
    uint openTogId = 1;
    HeroStarTrainUnit? data;

    public override int needPanelNum => 2;

    static HeroStarTrainData Stars => ZORUR.GameDataMgr.heroStarTrainData;

    public void SetData(uint togId) => openTogId = togId;

    public override void OnInit()
    {
        view.Button_sumAtt_go.OnTap(Screens.OpenHeroStarTrainAttFace);
        view.Button_help_go.OnTap(static () => Screens.OpenHelpFace(Text(HelpTitle), Text(Help)));
        view.Button_chronicle_go.OnTap(Screens.OpentorVanZhiFace);
        view.Button_active_go.OnEachTap(Activate);
        view.Button_getHero_go.OnTap(GoRecruiting);
        view.Button_artifice_go.OnTap(() =>
        {
            if (data != null) Screens.OpenHeroStarArtificeFace(data);
        });
        view.Grid_attList_grd.Get<Grid>()?.Enabled = false;      // its rows have places of their own
        togDic.Clear();
        foreach (var star in Stars.GetHeroStarTrainList())
        {
            var tab = AddRow<HSTTogItem>(view.Button_togItem_go, view.Grid_togList_grd.Object);
            tab.Show(star);
            var o = tab.mTransform!.Object;
            togDic[o] = tab;
            o.OnTap(() => Choose(tab.ID));
        }
        tweenArr = [.. view.mTransform!.Object.GetAllBelow<Tween>(includeInactive: true)];
        JSUtil.AddUIAnchorByPixel(view.LeftObj, ScreenSide.Left, new Vector2(960, 0), null);
    }

    public override void OnOpen()
    {
        While(open: MsgHeroStarTrain.Fed, UpdatePanel);
        While(open: MsgProp.StockChanged, ShowDots);
        view.Panel_att_pn.Depth = view.depth + 1;
        UpdatePanel();
        foreach (var tween in tweenArr) tween.PlayForward();
    }

    public override void OnClose()
    {
        foreach (var effect in heroStarEffects) effect.Alive()?.Destroy();
        ItemBase.ClearItemBase(attItemList);
        foreach (var tween in tweenArr) tween.ResetToBeginning();
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(togDic);
        ItemBase.ClearItemBase(attItemList);
    }

    /// <summary>To where heroes come from; while that is locked it says so.</summary>
    internal static void GoRecruiting()
    {
        if (IsOpen(Function.Recruiting, isTip: true)) Screens.OpenCardFace(CardFaceMdt.CardToggle.Card);
    }

    void Choose(uint star)
    {
        openTogId = star;
        UpdatePanel();
    }

    void RefreshTabs()
    {
        foreach (var tab in togDic.Values) tab.Select(tab.ID == openTogId, Stars.CanHeroStarActive(tab.ID) || Stars.CanHeroStarArtific(tab.ID));
    }

    void UpdatePanel()
    {
        data = Stars.GetHeroStarTrainUnit(openTogId);
        ShowDots();
        if (data?.GetCurLevelUnit() is not { } level) return;
        var (star, next) = (data.cfg, data.GetNextLevelUnit());
        view.Label_heroStarLv_txt.Text = Text(StarAndLevel, star.name, data.heroStarLv);
        view.Label_artificeLv_txt.Text = Text(Step, data.artificeStep);
        view.num_txt.Text = Text(ArtificeLevel, data.artificeLv, star.maxLevel);
        view.animal_sp.SpriteName = star.totemName;
        ShowEffect(0, level.cfg.uiEffectName1);
        ShowEffect(1, level.cfg.uiEffectName2);

        var stars = Roster.GetInterStars(star.chipQuatily);
        var need = level.cfg.needStarLv;
        var isHighest = next == null;
        view.Sprite_exp_sp.FillAmount = isHighest || need <= 0 ? 1 : Math.Min(1, (float)stars / need);
        view.Label_exp_txt.Text = isHighest ? Text(Texts.Max) : $"{stars}/{need}";
        view.Label_nextLvTip_txt.Text = isHighest ? "" : Text(NeedsStars, star.chipQuatilyStr, need);
        var canActivate = stars >= (long)need;
        JSUtil.SetButtonState(view.Button_active_go, canActivate);
        view.Effect_active_go.Active = canActivate;

        var isOpen = data.heroStarLv >= star.activeArtificeLv;
        JSUtil.SetButtonState(view.Button_artifice_go, isOpen);
        view.Label_artificeTip_txt.Text = isOpen ? "" : Text(OpensAt, star.activeArtificeLv);
        view.Effect_artificeBtn_go.Active = isOpen;
        ShowBonuses(level.GetAttributeList(), next?.GetAttributeList() ?? []);
        view.Grid_togList_grd.Reposition();
    }

    void ShowDots()
    {
        RefreshTabs();
        view.Sprite_redPoint_artifice_sp.Object.Active = data is { } star && star.heroStarLv >= star.cfg.activeArtificeLv && Stars.CanHeroStarArtific(star.id);
    }

    /// <summary>Each with what the next level adds.</summary>
    void ShowBonuses(List<HSTAtt> now, List<HSTAtt> next)
    {
        ItemBase.ClearItemBase(attItemList);
        for (var i = 0; i < Math.Min(now.Count, attsPos.Length); i++)
        {
            var row = AddRow<HSTAttItem>(view.Obj_attItem_go, view.Grid_attList_grd.Object);
            row.mTransform!.LocalPosition = attsPos[i];
            row.Text = Text(Bonus, JSUtil.GetAttributeName(now[i].key), now[i].value, i < next.Count ? next[i].value - now[i].value : 0);
            attItemList.Add(row);
        }
    }

    void ShowEffect(int place, string name)
    {
        heroStarEffects[place].Alive()?.Destroy();
        heroStarEffects[place] = null;
        if (name == "") return;
        AssetMgr.LoadAssetAsync(Effects + name + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || !isOpen && !isOpening || go == null) return;
            heroStarEffects[place].Alive()?.Destroy();
            var effect = heroStarEffects[place] = template.Instantiate(view.Obj_heroStar_go);
            (effect.Transform.LocalPosition, effect.Transform.LocalRotation) = (effectsAt[place], Quaternion.Identity);
        });
    }

    void Activate()
    {
        if (data == null) return;
        Once(open: MsgHeroStarTrain.Lit, OnActivated);
        MsgHeroStarTrain.Instance.ReqActiveHeroStar(data.id);
    }

    void OnActivated()
    {
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_heroStar_active, 0, []);
        UpdatePanel();
        view.ui_jiangxing_shuxingtisheng_ps.Burst();
    }
}

[Template("UI/Growth/HeroStarTrainFace")]
public partial class HeroStarTrainUIPanel : PanelBase
{
    [At("Label_artificeLv_txt/num")] public Label num_txt;
}

/// <summary>A star's tab.</summary>
[Template("UI/Growth/HeroStarTrainFace", "Button_togItem_go")]
public sealed partial class HSTTogItem : ItemBase
{
    const string Lit = "xz";

    [At] SceneObject UIEffect;

    public uint ID { get; private set; }

    public void Show(HeroStarTrainUnit star)
    {
        ID = star.id;
        mTransform!.Object.Get<Sprite>()!.SpriteName = star.cfg.uiTogName;
        Sprite_selete.SpriteName = star.cfg.uiTogName + Lit;
        (LabelStarName.Text, LabelHeroStar.Text) = (star.cfg.name, star.cfg.uiTogDes);
    }

    public void Select(bool isSelected, bool hasNews)
    {
        Sprite_selete.Alpha = isSelected ? 1 : 0;
        Sprite_redPoint.Alpha = !isSelected && hasNews ? 1 : 0;
        UIEffect.Active = isSelected;
    }
}

/// <summary>A bonus of the star's level.</summary>
[Template("UI/Growth/HeroStarTrainFace", "Obj_attItem_go")]
public sealed partial class HSTAttItem : ItemBase
{
    public string Text { set => Label_att.Text = value; }
}
