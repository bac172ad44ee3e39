namespace Bannerhall.Game;

/// <summary>Who has recharged most, on this server or on all, and what the places bring.</summary>
[Screen(PanelID.RechargeRankFace, "RechargeRankFace")]
public sealed partial class RechargeRankMdt : MediatorBase<RechargeRankUIPanel>, IZUpdate
{
    const int FewestRows = 10, RechargePage = 1;

    readonly List<RechargeRankItem> rankItems = [];
    readonly List<RechargeRankRewaradItem> rankRewardItems = [];
    RechargeRankEnum curType = RechargeRankEnum.normal;

    RechargeRankData Data => RechargeRankData.Of(curType);
    JSCRechargeRankCfg? Words => CfgMgr.Instance.GetRechargeRankCfg((int)curType);

    public void SetData(RechargeRankEnum kind) => curType = kind;

    public override void OnInit()
    {
        view.close_btn.OnTap(Screens.CloseRechargeRankFace);
        view.help_btn.OnTap(() => Screens.OpenHelpFace(Text(Texts.HelpTitle), Words?.Des ?? ""));
        view.rechare_btn.OnTap(static () => Screens.OpenVipFace(RechargePage, false, 0));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgRechargeRank.Told, UpdatePanel);
        (view.left_panel_pn.Depth, view.right_panel_pn.Depth) = (view.depth + 1, view.depth + 1);
        view.left_title_normal_go.Active = curType == RechargeRankEnum.normal;
        view.left_title_global_go.Active = curType != RechargeRankEnum.normal;
        MsgRechargeRank.Instance.RequestRechargeList(curType);
        While(open: MsgVip.Recharged, () => MsgRechargeRank.Instance.RequestRechargeList(curType));      // the offers open above it
    }

    public void ZUpdate()
    {
        var left = Data.endTime - (long)ZAD.TimeMgr.serverTime;
        view.leftTime_txt.Text = left >= 0 ? JSUtil.FormatStrTime((int)left) : "";
        // It may be looked at for another day; what is paid then counts for nobody's place.
        (view.rechare_btn.Object.Active, view.over_txt.Object.Active) = (left >= 0, left < 0);
    }

    void UpdatePanel()
    {
        (view.my_rank_txt.Text, view.my_rechage_txt.Text, view.des_txt.Text) = (Data.GetMyRank(), $"{Data.my_gold_num}", Words?.enable_Des ?? "");
        view.title_sp.SpriteName = curType == RechargeRankEnum.normal ? "txt_czphb" : "txt_qfczphb";
        view.title_sp.SizeToPicture();
        if (Data.GetRechargeRankUnit(1).GetChenghao() is [var title, ..]) view.titleName_sp.ShowTitle(title.id % OpenServiceRankUnit.Titles);
        Fill(rankItems, view.grid_grd, view.rechargeRank_item_go, Enumerable.Range(1, Math.Max(FewestRows, Data.RankUtilDic.Count)),
            (row, place) => row.Init((uint)place, curType));
        Fill(rankRewardItems, view.right_grd, view.reward_item_go, RechargeRankData.GetAllRankNum(curType), static (row, band) => row.Init(band));
    }
}

[Template("UI/Rankings/RechargeRankFace", "rechargeRank_item_go")]
public sealed partial class RechargeRankItem : ItemBase
{
    public void Init(uint rank, RechargeRankEnum kind)
    {
        var unit = RechargeRankData.Of(kind).GetRechargeRankUnit(rank);
        (normal_go.Active, global_go.Active) = (kind == RechargeRankEnum.normal, kind != RechargeRankEnum.normal);
        RankMedal.Show(rank_sp, rank_txt, rank);
        normal_name_txt.Text = kuafu_name_txt.Text = unit.GetName();
        normal_yuanbao_txt.Text = kuafu_yuanbao_txt.Text = $"{unit.gold_num}";
        kuafu_server_txt.Text = unit.GetServer();
    }
}

/// <summary>What some places bring.</summary>
[Template("UI/Rankings/RechargeRankFace", "reward_item_go")]
public sealed partial class RechargeRankRewaradItem : ItemBase
{
    const int Places = 1305;

    [At("item_instance_go")] SceneObject itemPre;
    [At("Label")] Label label;
    [At("reward_grd")] Grid _grid;
    RewardIcons icons = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = new(_grid, itemPre);
    }

    public void Init(JSCRechargeRankRuleRewardsCfg band)
    {
        label.Text = Text(Places, band.min == band.max ? $"{band.min}" : $"{band.min}-{band.max}");
        icons.Show(Items.GetItemList(band.item_1));
    }
}

[Template("UI/Rankings/RechargeRankFace")]
public partial class RechargeRankUIPanel : PanelBase
{
    [At("title_sp")] public Sprite title_sp;
}
