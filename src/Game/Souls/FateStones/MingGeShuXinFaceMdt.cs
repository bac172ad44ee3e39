namespace Bannerhall.Game;

/// <summary>What a button does with a stone; the numbers are those of its texts.</summary>
public enum RuneAction { None, Wear = 60000, TakeOff = 60001, Raise = 60002, Resolve = 60003, Exchange = 60005 }

/// <summary>One fate stone: what it gives now and with the next level, and up to two things to do with it.</summary>
[Screen(PanelID.MingGeShuXinFace)]
public sealed partial class MingGeShuXinFaceMdt : MediatorBase<MingGeShuXinPanel>
{
    const int NoRoom = 60009, NoSouls = 60014, Max = 60017, Costs = 60019, Brings = 60020;
    const int Valuable = 4;

    InstanceIconItem Icon;
    RuneUnit stone = new();
    (RuneAction First, RuneAction Second) actions;
    int xuanZhong;

    public void SetData(RuneUnit stone, RuneAction first, RuneAction second, int place)
    {
        (this.stone, actions, xuanZhong) = (stone, (first, second), place);
        if (isOpen) UpdatePanel();
    }

    public override void OnInit()
    {
        Icon = new InstanceIconItem(view.Icon_sp, IconType.Icon_goods);
        view.guanBi_sp.OnTap(Screens.CloseMingGeShuXinFace);
        view.button_1_sp.OnTap(() => Do(actions.First));
        view.button_2_sp.OnTap(() => Do(actions.Second));
    }

    public override void OnOpen()
    {
        While(open: MsgMingGe.LevelRaised, () =>
        {
            UpdatePanel();
            view.ui_peiyang_guangchangtiao_hp_ps.Burst();
            view.CardIcon_ps.Burst();
            if (stone.NextCfg == null) view.ui_peiyang_green_manji_go.Burst();
        });
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (stone is not { cfg: { } item, upCfg: { } now }) return;
        var next = stone.NextCfg;
        Icon.SetIconType(stone.itemID);
        JSUtil.SetNameStr(view.mingGeName_txt, item.name, item.level);
        (view.dengJiZhi_txt.Text, view.miaoShu_txt.Text) = (Text(Texts.Lv, stone.level), item.descrip);
        view.yuanFen_sp.Object.Active = stone.Suits(Roster.CurSeleteHeroId);
        view.shuXingName_txt.Text = string.Join('\n', now.Attributes.Select(static it => JSUtil.GetAttributeName(it.Key)));
        view.shuXingZhi_txt.Text = string.Join('\n', now.Attributes.Select(static it => $"{it.Amount}"));
        view.shuXingUpZhi_txt.Text = next == null
            ? Text(Max)
            : string.Join('\n', next.Attributes.Select(static it => $"{it.Amount}"));
        view.Sprite_py_hp_sp.FillAmount = next == null ? 1 : stone.value / (float)now.costItemNum;
        view.Label_pyLifeValue_txt.Text = next == null ? Text(Max) : $"{stone.value}/{now.costItemNum}";
        ShowPrice(now, isHighest: next == null);
        foreach (var (button, caption, action) in new[] { (view.button_1_sp, view.zhuangTai_1_txt, actions.First),
            (view.button_2_sp, view.zhuangTai_2_txt, actions.Second) })
        {
            button.Active = action != RuneAction.None;
            caption.Text = action == RuneAction.None ? "" : Text((int)action);
            JSUtil.SetButtonState(button, action != RuneAction.Raise || next != null);
            Listener.Of(button).Taps = action == RuneAction.Raise ? Taps.Each : Taps.Usual;      // levels are tapped quickly
        }
        view.hongDian_sp.Object.Active = actions.Second == RuneAction.Raise && MingGeData.CanRise(stone);
    }

    /// <summary>The souls that the next level takes, or those that the stone would turn into.</summary>
    void ShowPrice(JSCRuneUpgradeCfg now, bool isHighest)
    {
        var isRaised = actions.Second == RuneAction.Raise;
        view.xiaoHaoHunShiName_txt.Text = Text(isRaised ? Costs : Brings);
        var (held, needed) = (Bag.GetPropUnitCount(MingGeData.runePropID), now.costItemNum - stone.value);
        view.xiaoHaoHunShiZhi_txt.Text = !isRaised ? $"{stone.Souls}" : isHighest ? Text(Max)
            : (held < needed ? JSUtil.GetRedTxt($"{held}") : JSUtil.GetGreenTxt($"{held}")) + $"/{needed}";
    }

    void Do(RuneAction action)
    {
        var hero = Roster.CurSeleteHeroId;
        switch (action)
        {
            case RuneAction.Wear or RuneAction.Exchange when xuanZhong == 0: Say(NoRoom); return;
            case RuneAction.Wear or RuneAction.Exchange: MsgMingGe.Instance.ReqZhuangBeiMingGe(hero, (uint)xuanZhong, stone.runeID); break;
            case RuneAction.TakeOff: MsgMingGe.Instance.ReqXieXiaMingGe(hero, (uint)xuanZhong); break;
            case RuneAction.Raise:
                if (stone.NextCfg == null) return;
                if (Bag.GetPropUnitCount(MingGeData.runePropID) > 0) MsgMingGe.Instance.ReqShengJiMingGe(stone);
                else Say(NoSouls);
                return;
            case RuneAction.Resolve when stone.Quality >= Valuable:
                Screens.OpenDialogFace(Text(Texts.AskToDissolveStones), DialogType.Cancel_Sure, [Resolve]);
                return;
            case RuneAction.Resolve: TeamNeeds.AskFirst(TeamNeeds.Missed([stone]).Select(static missed => missed.cfg?.name ?? ""), Resolve); return;
        }
        Screens.CloseMingGeShuXinFace();
    }

    void Resolve()
    {
        MsgMingGe.Instance.ReqFengJieMingGe(stone);
        Screens.CloseMingGeShuXinFace();
    }
}

[Template("UI/MingGe/MingGeShuXinFace")]
public partial class MingGeShuXinPanel : PanelBase
{
    [At] public SceneObject button_1_sp;
    [At] public SceneObject button_2_sp;
    [At("button_1_sp/zhuangTai")] public Label zhuangTai_1_txt;
    [At("button_2_sp/zhuangTai")] public Label zhuangTai_2_txt;
}
