using System.Text;

namespace Bannerhall.Game;

/// <summary>The points event: on one page who leads it and what places bring, on the other what points bring.</summary>
[Screen(PanelID.JifenRankFace, "JifenRankFaceMdt")]
public sealed partial class JifenRankFaceMdt : MediatorBase<JifenRankUIPanel>, IZUpdate
{
    const int TimeLeft = 1703, Promise = 1709, FarBehind = 1712;
    const int LastShown = 100;
    const float diffTime = 5;

    readonly List<RewardIcons> topRewards = [];
    readonly List<JifenRankQuanfuItem> items = [];
    bool isPointsShown;
    float time;
    int oldNum;

    static JifenRankManager Data => ZORUR.GameDataMgr.jifenRankManager;

    /// <param name="isSingle">Only this server's players compete.</param>
    public void SetData(bool isSingle) => Data.IsSingle = isSingle;

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseJifenRankFaceMdt);
        view.toggle_left_sp.OnTap(ToggleRank);
        view.toggle_right_sp.OnTap(ToggleJifen);
        InitRankView();
        InitJifenView();
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        foreach (var panel in (ReadOnlySpan<Panel>)[view.jifen_pn, view.left_help_pn, view.left_rank_pn, view.rank_pn, view.right_help_pn])
            panel.Depth = view.depth + 1;
        While(open: MsgJifenRank.RankingTold, RefreshRankView);
        While(open: MsgJifenRank.PointsTold, RefreshJifenView);
        While(open: ActivityData.Changed, RefreshRewards);      // once it has ended, nothing can be claimed
        if (isPointsShown) ToggleJifen();
        else ToggleRank();
        time = 0;
    }

    void ToggleRank()
    {
        Turn(toPoints: false);
        MsgJifenRank.Instance.Req_GetRankInfo();
    }

    void ToggleJifen()
    {
        Turn(toPoints: true);
        MsgJifenRank.Instance.Req_GetJifenInfo();
    }

    void Turn(bool toPoints)
    {
        isPointsShown = toPoints;
        (view.toggle_left_sp.SpriteName, view.toggle_right_sp.SpriteName) = toPoints
            ? ("btn_fenxuanka02", "btn_fenxuanka01")
            : ("btn_fenxuanka01", "btn_fenxuanka02");
        (view.rankView_go.Active, view.jifenView_go.Active) = (!toPoints, toPoints);
    }

    /// <summary>The first three places have icons of their rewards, the others a line.</summary>
    void InitRankView()
    {
        var others = new StringBuilder();
        foreach (var row in CfgMgr.Instance.GetJifenRankRankRewardCfgDic().Values.Where(static row => row.activityId == Data.Running)
            .OrderBy(static row => row.id))
        {
            var rewards = Items.GetItemList(row.reward);
            if (row.min == row.max && row.min is >= 1 and <= 3)
            {
                var icons = new RewardIcons(row.min switch { 1 => view.top1_grd, 2 => view.top2_grd, _ => view.top3_grd }, view.item_rank_reward_go);
                icons.Show(rewards, static icon => icon.SetLiuGuangInAll(true));
                topRewards.Add(icons);
                continue;
            }
            others.Append(row.min == row.max ? Text(Texts.EventPlace, row.min) : Text(Texts.Places, row.min, row.max)).Append("\t ")
                .Append(Named(rewards)).Append('\n');
        }
        view.rank_otger_txt.Text = others.ToString();
    }

    static string Named(List<Items> rewards) => string.Join(',', rewards.Select(static it => $"{CfgMgr.Instance.GetItemCfg((int)it.id)?.name}x{it.num}"));

    void InitJifenView()
    {
        var constants = CfgMgr.Instance;
        view.hongbao_txt.Text = Text(Promise, Setting(Config.points_for_gifts), Named(Items.GetItemList(SettingText(Config.points_gifts))));
        foreach (var row in constants.GetJifenRankJifenRewardCfgDic().Values.Where(static row => row.activityId == Data.Running)
            .OrderBy(static row => row.scores))
        {
            var item = ItemBase.AddRow<JifenRankQuanfuItem>(view.jifenItem_go, view.jifen_grid_grd.Object);
            item.mTransform!.Name = $"{row.id}";
            item.Init(row);
            items.Add(item);
        }
        view.jifen_grid_grd.Reposition();
    }

    public void ZUpdate()
    {
        view.left_time_txt.Text = view.right_time_txt.Text = Text(TimeLeft, JSUtil.FormatStrTime_CH_day(EventTime.Left(Data.endTime)));
        if (time > diffTime)
        {
            if (isPointsShown && Data.Running != 0) MsgJifenRank.Instance.Req_GetJifenInfo();
            time = 0;
        }
        time += RunningGame.Current.Clock.Delta;
    }

    void RefreshRankView()
    {
        string Column(Func<Response30200.Player, object> cell) => string.Concat(Data.playerRankList.Select(player => $"{cell(player)}\n"));
        (view.jifen_rank_txt.Text, view.jifen_name_txt.Text, view.jifen_score_txt.Text) = (Column(static it => it.rank), Column(static it => it.name),
            Column(static it => it.jifen));
        var mine = Data.mineRank;
        view.rank_mine_txt.Text = mine.rank switch
        {
            0 => Text(Texts.Unranked),
            > LastShown => Text(FarBehind),
            _ => $"{mine.rank}"
        };
        (view.name_mine_txt.Text, view.jifen_mine_txt.Text) = (mine.name ?? "", $"{mine.jifen}");
    }

    void RefreshJifenView()
    {
        var digits = view.jifengrid_grd.Transform.Children;
        for (var k = 0; k < digits.Count; k++)
        {
            var place = (int)Math.Pow(10, digits.Count - k - 1);
            digits[k].Find("quanfutxt")!.Object.GetOrAdd<RollNumber>().MoveTo(1, oldNum / place % 10, Data.curTotalJifen / place % 10);
        }
        oldNum = Data.curTotalJifen;
        RefreshRewards();
        time = 0;
    }

    void RefreshRewards()
    {
        foreach (var item in items) item.Refresh();
    }

    public override void OnDestroy()
    {
        foreach (var icons in topRewards) icons.Clear();
        topRewards.Clear();
        ItemBase.ClearItemBase(items);
    }
}

/// <summary>What so many points bring.</summary>
[Template("UI/Rankings/JifenRankFace", "jifenItem_go")]
public sealed partial class JifenRankQuanfuItem : ItemBase
{
    const int Reached = 1713, Needed = 1710;

    RewardIcons icons = null!;
    JSCJifenRankJifenRewardCfg cfg = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = new(reward_grd, item_go);
        lingqu_btn.OnTap(() => MsgJifenRank.Instance.Req_lingqu(cfg.id));
    }

    public void Init(JSCJifenRankJifenRewardCfg row)
    {
        cfg = row;
        icons.Show(Items.GetItemList(row.reward));
        Refresh();
    }

    public void Refresh()
    {
        var data = ZORUR.GameDataMgr.jifenRankManager;
        var (isReached, isClaimed) = (data.curTotalJifen >= cfg.scores, data.lingquList.Contains(cfg.id));
        lingqu_btn.Object.Active = isReached && !isClaimed && data.endTime >= ZAD.TimeMgr.serverTime;
        havelingqu_sp.Object.Active = isClaimed;
        dadao_txt.Text = Text(isReached || isClaimed ? Reached : Needed, cfg.scores);
    }

    public override void OnDestroy()
    {
        icons.Clear();
        base.OnDestroy();
    }
}

[Template("UI/Rankings/JifenRankFace")]
public partial class JifenRankUIPanel : PanelBase
{
    [At] public Label rank_otger_txt, left_time_txt, right_time_txt, jifen_rank_txt, jifen_name_txt, jifen_score_txt, rank_mine_txt, name_mine_txt,
        jifen_mine_txt, hongbao_txt;
}
