using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The pairings of the finals, and a bet on each.</summary>
public sealed class TopTenJingcaiFaceMdt : MediatorBase<TopTenJingcaiUIPanel>, IZUpdate
{
    const int Stage = 1623, TimeLeft = 1624, Over = 1634;

    readonly List<TopTenJIngcaiItem> jingcai_grop_item = [];

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.Topten_jingcai_face);
    public override int needPanelNum => 3;

    static TopTenManager Contest => ZORUR.GameDataMgr.toptenManager;

    public override void OnInit()
    {
        view.close_btn.OnTap(static () => Contest.CloseTopTenJingcaiFaceMdt());
        view.help_go.OnTap(static () => Contest.OpenTopTenHelpFaceMdt());
    }

    public override void OnOpen()
    {
        Screens.ShowTileFace(false);
        view.BattleGridScrollView_pn.Depth = view.depth + 1;
        While(open: MsgTopTen.BetsTold, Refresh);
        While(open: TopTenManager.StageChanged, () =>
        {
            Refresh();
            if (Contest.HasBets) MsgTopTen.Instance.Req_JingcaiList();      // the next stage's pairings
        });
        MsgTopTen.Instance.Req_JingcaiList();
        UpdateWhileOpen(this);
    }

    void Refresh()
    {
        ItemBase.ClearItemBase(jingcai_grop_item);
        if (Contest.jingcai_data is not { groupList: { } groups } data) return;
        foreach (var group in groups)
        {
            var row = AddRow<TopTenJIngcaiItem>(view.jingcai_go, view.BattleGrid_go.Object);
            jingcai_grop_item.Add(row);
            row.SetData(jingcai_grop_item.Count, group);
        }
        var grid = view.BattleGrid_go.Get<Grid>()!;
        grid.Reposition();
        JSUtil.SettingScrollView(grid, view.BattleGridScrollView_pn, groups.Length);
        view.jindu_txt.Text = Text(Stage, TopTenRewardJingcaiItem.GetLevel(data.type));
        view.gunbao_count_txt.Text = TopTenJIngcaiItem.RowOf(data.type)?.coast.ToString(CultureInfo.InvariantCulture) ?? "---";
    }

    public void ZUpdate()
    {
        var left = Contest.t_jingcai_leftTime;
        view.time_txt.Text = left < 1 ? Text(Over) : Text(TimeLeft, JSUtil.FormatStrTime_CH_day(left));
    }

    public override void OnClose()
    {
        Screens.ShowTileFace(true);
        ItemBase.ClearItemBase(jingcai_grop_item);
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(jingcai_grop_item);
}

[Template("UI/Contests/Topten_jingcai_face")]
public sealed partial class TopTenJingcaiUIPanel : PanelBase;

/// <summary>Two finalists, one of whom can be backed.</summary>
[Template("UI/Contests/Topten_jingcai_face", "jingcai_go")]
public sealed partial class TopTenJIngcaiItem : ItemBase
{
    const int Number = 1621, Power = 1620, Backers = 1640, AskToBet = 1642;

    [At] SceneObject jingcai_1_btn, have_1_txt, jingcai_2_btn, have_2_txt;

    static TopTenManager Contest => ZORUR.GameDataMgr.toptenManager;

    /// <summary>What bets on a stage cost and bring.</summary>
    public static JSCTopTenJingcaiRewardCfg? RowOf(int stage) => CfgMgr.Instance.GetTopTenJingcaiRewardCfgDic().Values.FirstOrDefault(row => row.type == stage);

    public void SetData(int number, Response30007.Group group)
    {
        title_txt.Text = Text(Number, number);
        Show(group.leftPlayer, icon_1_sp, name_1_txt, power_1_txt, count_1_txt);
        Show(group.rightPlayer, icon_2_sp, name_2_txt, power_2_txt, count_2_txt);
        jingcai_1_btn.Active = jingcai_2_btn.Active = group.state == 0 && Contest.t_jingcai_leftTime > 0;
        (have_1_txt.Active, have_2_txt.Active) = (group.state == 1, group.state == 2);
        jingcai_1_btn.OnTap(() => JingCai(group.leftPlayer));
        jingcai_2_btn.OnTap(() => JingCai(group.rightPlayer));
    }

    static void Show(Response30007.Player player, Sprite icon, Label name, Label power, Label count)
    {
        (icon.SpriteName, name.Text) = (player.icon, player.name);
        power.Text = Text(Power, JSUtil.NumToString((uint)player.power, 1));
        count.Text = Text(Backers, player.count);
    }

    static void JingCai(Response30007.Player player) =>
        Screens.OpenDialogFace(Text(AskToBet, RowOf(Contest.jingcai_data?.type ?? 0)?.coast, player.name), DialogType.None,
        [() => MsgTopTen.Instance.Req_Jingcai(player.index)], [Text(Texts.Sure), Text(Texts.Cancel)]);
}
