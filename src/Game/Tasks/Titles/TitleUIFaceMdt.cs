namespace Bannerhall.Game;

/// <summary>The titles that the player has and those still to come, one of them in full.</summary>
[Screen(PanelID.TitleUIFace)]
public sealed partial class TitleUIFaceMdt : MediatorBase<TitleUIFaceView>
{
    public static readonly GameEvent<int, TitleUnit?> Chosen = new(PanelEventID.EV_REFRESH_SELECT_TITLE);
    public static readonly GameEvent Left = new(PanelEventID.EV_CHANGE_ROLE_TITLE);

    public enum TitleQuality { RED = 1, GOLD, PUPLE }

    const int Wear = 70267, Gain = 70270, IsWorn = 70281, IsOff = 70282;
    const int LineWidth = 1030;
    const int One = 0, FirstOwned = 1, FirstMissing = 2;      // what a selection names

    static readonly Color unfolded = Color.FromBytes(248, 175, 57), folded = Color.FromBytes(152, 108, 84);

    bool getBtnState, noGetBtnState;
    TitleUnit? curTitle;
    ListRows<titleItem> owned, missing;

    public override int needPanelNum => 3;

    static TitleUIData Data => ZORUR.GameDataMgr.titleUIData;
    static List<TitleUnit> Owned => Data.GetTitleList(TitleHaveEnum.Get, TitleHaveEnum.Overdue);
    static List<TitleUnit> Missing => Data.GetTitleList(TitleHaveEnum.NoGet);

    public override void OnInit()
    {
        view.Exit_sp.OnTap(static () =>
        {
            Left.Raise();
            Screens.CloseTitleUIFace();
        });
        view.get_sp.OnTap(() =>
        {
            FoldOwned(!getBtnState);
            if (getBtnState) Raise(FirstOwned);
            else FoldMissing(false);
        });
        view.noGet_sp.OnTap(() =>
        {
            FoldMissing(!noGetBtnState);
            if (noGetBtnState) Raise(FirstMissing);
        });
        view.wearState_sp.OnTap(() =>
        {
            if (curTitle != null) MsgTitleUI.Instance.ReqOpenTitleUI(curTitle.id == Data.curTitleID ? TitleReqEnum.off : TitleReqEnum.wear, curTitle.id);
        });
        owned = new(view.Getwrap, view.titleItem_go, (row, i) => row.Show(Owned[i], curTitle?.id));
        missing = new(view.noGetwrap, view.titleItem_go, (row, i) => row.Show(Missing[i], curTitle?.id));
    }

    public override void OnOpen()
    {
        (view.Get_pn.Depth, view.noGet_pn.Depth) = (view.depth + 1, view.depth + 2);
        While(open: MsgTitleUI.Told, Begin);
        While(open: Chosen, Select);
        While(open: MsgTitleUI.WornChanged, UpdateWearState);
        MsgTitleUI.Instance.ReqOpenTitleUI(TitleReqEnum.normal, 0);
        EachSecond(ShowTime);
    }

    public override void OnClose()
    {
        getBtnState = noGetBtnState = false;
        curTitle = null;
    }

    public override void OnDestroy() => curTitle = null;

    /// <summary>Begins with the first title that the player has, and stays with the one that he has chosen.</summary>
    void Begin()
    {
        var hasAny = Owned.Count > 0;
        curTitle = Owned.Find(title => title.id == curTitle?.id) ?? (hasAny ? Owned : Missing).FirstOrDefault();
        if (hasAny) FoldOwned(true);
        else
        {
            FoldOwned(false);
            FoldMissing(true);
        }
        UpdatePanel();
    }

    void Select(int what, TitleUnit? title)
    {
        var chosen = what switch { One => title, FirstOwned => Owned.FirstOrDefault(), _ => Missing.FirstOrDefault() };
        if (chosen == null) return;
        curTitle = chosen;
        UpdatePanel();
    }

    static void Raise(int what, TitleUnit? title = null) => Chosen.Raise(what, title);

    void FoldOwned(bool isOpen)
    {
        getBtnState = isOpen;
        Fold(isOpen, view.Get_pn, view.getState_txt, view.getTip_txt);
        if (Owned.Count > 0) view.noGetTitle.Active = !isOpen;
        if (isOpen) owned.Show(Owned.Count);
    }

    void FoldMissing(bool isOpen)
    {
        noGetBtnState = isOpen;
        Fold(isOpen, view.noGet_pn, view.noGetState_txt, view.noGetTip_txt);
        if (isOpen) missing.Show(Missing.Count);
    }

    static void Fold(bool isOpen, Panel list, Label arrow, Label caption)
    {
        list.Object.Active = isOpen;
        arrow.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isOpen ? -MathF.PI / 2 : 0);
        arrow.GradientBottom = caption.GradientBottom = isOpen ? unfolded : folded;
    }

    void UpdatePanel()
    {
        if (curTitle is not { } title) return;
        if (getBtnState) owned.Show(Owned.Count, isKept: true);
        if (noGetBtnState) missing.Show(Missing.Count, isKept: true);
        view.getState_sp.SpriteName = (TitleHaveEnum)title.haveType switch
        {
            TitleHaveEnum.Get => "biaoqian_yihuode",
            TitleHaveEnum.NoGet => "biaoqian_weihuode",
            TitleHaveEnum.Overdue => "biaoqian_yiguoqi",
            _ => "",
        };
        ShowWearButton();
        var unit = Data.GetCurTitleUnit((int)title.id);
        view.curPlus_txt.Text = string.Concat((unit?.GetAttributeList() ?? []).Select(static gain => Text(Gain, gain.key, gain.value) + "   "));
        ShowSum();
        view.comdition_txt.Text = unit?.cfg?.cond_Des ?? "";
        ShowTime();
        ShowWorn(Player.TitleID);
    }

    /// <summary>Breaks a line before it grows too wide.</summary>
    void ShowSum()
    {
        view.allPlus_txt.Text = view.allPlusTemp_txt.Text = "";
        foreach (var gain in Data.GetAllAttributeList())
        {
            var piece = Text(Gain, gain.key, gain.value) + "   ";
            view.allPlusTemp_txt.Text += piece;
            if (view.allPlusTemp_txt.Width > LineWidth)
            {
                view.allPlus_txt.Text += "\n";
                view.allPlusTemp_txt.Text = piece;
            }
            view.allPlus_txt.Text += piece;
        }
    }

    void ShowWearButton()
    {
        if (curTitle is not { } title) return;
        var isWorn = title.id == Data.curTitleID;
        view.wearState_txt.Text = Text(isWorn ? Texts.TakeOff : Wear);
        view.wearState_sp.SpriteName = isWorn ? "btn_gghongse" : "btn_gghuangse";
        JSUtil.SetButtonState(view.wearState_sp.Object, title.Is(TitleHaveEnum.Get));
    }

    void ShowWorn(uint id)
    {
        var row = id == 0 ? null : CfgMgr.Instance.GetTitleCfg((int)id);
        view.curTitleName_sp.SpriteName = row?.title_Icon ?? "";
        view.noTitle_txt.Object.Active = row == null;
        ShowEffects(row?.quality ?? 0, view.effectRed, view.effectGold, view.effectPuple);
    }

    internal static void ShowEffects(int quality, SceneObject red, SceneObject gold, SceneObject purple) =>
        (red.Active, gold.Active, purple.Active) = (quality == (int)TitleQuality.RED, quality == (int)TitleQuality.GOLD, quality == (int)TitleQuality.PUPLE);

    void UpdateWearState(int what)
    {
        Say(what == (int)TitleReqEnum.wear ? IsWorn : IsOff);
        ShowWearButton();
        ShowWorn(Data.curTitleID);
    }

    void ShowTime()
    {
        if (curTitle != null) view.lastTime_txt.Text = curTitle.countdown_double >= 1 ? curTitle.countdown : "";
        if (Owned.Exists(static title => title.Is(TitleHaveEnum.Get) && title.endTime > 0 && title.countdown_double < 1))
            MsgTitleUI.Instance.ReqOpenTitleUI(TitleReqEnum.normal, 0);      // one has run out before his eyes
    }

    /// <summary>One title of a list.</summary>
    [Template("UI/Tasks/TitleUIFace", "titleItem_go")]
    public sealed partial class titleItem : ItemBase
    {
        [At("EffectRed")] SceneObject effectRed;
        [At("EffectGold")] SceneObject effectGold;
        [At("EffectPuple")] SceneObject effectPuple;

        TitleUnit? curTitle;

        public override void OnAwake(SceneObject viewGO)
        {
            base.OnAwake(viewGO);
            normal_sp.OnTap(() => Raise(One, curTitle));
        }

        public void Show(TitleUnit title, uint? selected)
        {
            curTitle = title;
            select_sp.Object.Active = title.id == selected;
            var row = CfgMgr.Instance.GetTitleCfg((int)title.id);
            titleName_sp.SpriteName = row?.title_Icon ?? "";
            ShowEffects(row?.quality ?? 0, effectRed, effectGold, effectPuple);
        }
    }
}

[Template("UI/Tasks/TitleUIFace")]
public partial class TitleUIPanel : PanelBase
{
    [At("leftPart/curTitle/EffectRed")] public SceneObject effectRed;
    [At("leftPart/curTitle/EffectGold")] public SceneObject effectGold;
    [At("leftPart/curTitle/EffectPuple")] public SceneObject effectPuple;
    [At("leftPart/getTitle/Obj_Get/Get_pn/Grid_Get_go")] public MUIWrapContent Getwrap;
    [At("leftPart/noGetTitle/Obj_noGet/noGet_pn/noGrid_Get_go")] public MUIWrapContent noGetwrap;
}

public sealed class TitleUIFaceView : TitleUIPanel;
