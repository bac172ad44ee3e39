namespace Bannerhall.Game;

/// <summary>VIP levels for passing chapters, and how far the player has come.</summary>
[Screen(PanelID.FreeVIP, Field = "freeVipFaceMdt")]
public sealed partial class FreeVIPFaceMdt : MediatorBase<FreeVIPUIPanel>
{
    const int RulesTitle = 5528, Rules = 5529;

    ListRows<FreeVIPItem> rows;
    List<FreeVipData> freeVipDataList = [];

    public override void OnInit()
    {
        view.buttonRules.OnTap(static () => Screens.OpenHelpFace(Text(RulesTitle), Text(Rules)));
        view.buttonPrivilege.OnTap(static () => Screens.OpenVipFace(VipFaceMdt.Privileges, false, 0));
        view.buttonFight.OnTap(static () => Screens.OpenSceneFace(false, 0));
        view.buttonClose.OnTap(Screens.CloseFreeVIPFace);
        rows = new(view.wrap, view.FreeVIPItem, (row, i) => row.UpdateView(freeVipDataList[i], i));
    }

    public override void OnOpen()
    {
        view.wrapPanel.Depth = view.depth + 1;
        freeVipDataList = [.. CfgMgr.Instance.GetFreeVIPCfgDic().Values.Select(static row => new FreeVipData(row))];
        While(open: MsgLogin.PlayerChanged, () => Refresh(isKept: true));      // the recharges open above it
        Refresh(isKept: false);
    }

    void Refresh(bool isKept)
    {
        rows.Show(freeVipDataList.Count, isKept);
        view.labelChapter.Text = CfgMgr.Instance.GetChapterCfg(Levels.GetCurShowChapterId())?.chapter ?? "";
        view.labelVIPLevel.Text = $"{Player.VipLevel}";
        if (ZORUR.GameDataMgr.vipData.GetVipUnit() is not { cfg: { } row } level) return;
        var isHighest = level.vipLv >= ZORUR.GameDataMgr.vipData.VIP_MAX_LV;
        view.labelVIPExp.Text = isHighest ? $"{Player.CreditGoldNum}/MAX" : $"{Player.CreditGoldNum}/{row.vip_exp}";
        view.sliderVip.Value = isHighest ? 1 : Player.CreditGoldNum / (float)Math.Max(1, row.vip_exp);
    }
}

/// <summary>A chapter, and whether it is passed.</summary>
public sealed class FreeVipData(JSCFreeVIPCfg row)
{
    public JSCFreeVIPCfg freeVipCfg { get; } = row;
    public bool IsFinish { get; } = Levels.GetCheckPointUnit((uint)row.need_checkpoint).state == CHECK_POINT_STATE.CPS_FINISH;
}

[Template("UI/Shop/FreeVIP", "FreeVIPItem")]
public sealed partial class FreeVIPItem : ItemBase
{
    static readonly Color gold = new(0.996f, 0.831f, 0);

    [At("LabelChapter")]  Label labelChapter;
    [At("LabelVipExp")]   Label labelVipExp;
    [At("LabelVipLevel")] Label labelVipLevel;
    [At("SpriteFinish")]  Sprite spriteFinish;
    [At("SpriteBg")]      Sprite spriteBg;

    public void UpdateView(FreeVipData data, int index)
    {
        var row = data.freeVipCfg;
        (labelChapter.Text, labelVipExp.Text, labelVipLevel.Text) = (row.chapterName, $"{row.vip_exp}", $"VIP{row.vip_level}");
        labelChapter.Color = labelVipExp.Color = data.IsFinish ? Color.Green : Color.White;
        spriteFinish.Object.Active = data.IsFinish;
        labelVipLevel.Color = Player.VipLevel >= row.vip_level ? gold : Color.White;
        spriteBg.Object.Active = index % 2 == 1;
    }
}

[Template("UI/Shop/FreeVIP")]
public partial class FreeVIPUIPanel : PanelBase
{
    [At("Buttons/ButtonRules")]       public SceneObject buttonRules;
    [At("Buttons/ButtonPrivilege")]   public SceneObject buttonPrivilege;
    [At("Buttons/ButtonFight")]       public SceneObject buttonFight;
    [At("Buttons/ButtonClose")]       public SceneObject buttonClose;
    [At("Info/Values/LabelVIPLevel")] public Label labelVIPLevel;
    [At("Info/Values/LabelVIPExp")]   public Label labelVIPExp;
    [At("Info/Values/LabelChapter")]  public Label labelChapter;
    [At("Info/SliderVip")]            public Slider sliderVip;
    [At("Panel/Grid")]                public MUIWrapContent wrap;
    [At("Panel")]                     public Panel wrapPanel;
}
