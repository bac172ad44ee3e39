namespace Bannerhall.Game;

/// <summary>The ranking of alliances: the champion, what the other places bring, and the player's own alliance.</summary>
[Screen(PanelID.AllianceRankFace, "AllianceRankFace", Field = "allianceRankMdt")]
public sealed partial class AllianceeRankFaceMdt : MediatorBase<AllianceRankUIPanel>, IZUpdate
{
    const int Motto = 1204, TitleHolder = 1203, EventRow = 1007;

    static readonly uint[] bands = [2, 3, 4, 7];

    readonly List<AllianceRankItem> rankItems = [];
    RewardIcons rwItemList = null!;
    InstanceIconItem inicon01 = null!;
    bool isCanUpdateTime;

    static AllianceRankData Data => ZORUR.GameDataMgr.allianceRankData;

    public static JSC7daysrankCfg Words => CfgMgr.Instance.Get7daysrankCfg(EventRow) ?? new() { name = "", name_sub = "", Des = "", enable_Des = "" };

    public override void OnInit()
    {
        view.Exit_sp.OnTap(Screens.CloseAllianceRankFace);
        view.ruleTip_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Words.Des));
        view.completeRank_sp.OnTap(Screens.OpenAllianceRankDetialFace);
        foreach (var _ in bands) rankItems.Add(ItemBase.AddRow<AllianceRankItem>(view.AllianceRankItem_go, view.Grid_grd.Object));
        view.Grid_grd.Reposition();
        rwItemList = new(view.first_Grid_reward_grd, view.left_item_instance_go);
        inicon01 = new(view.left_item_champion_go, IconType.Icon_goods);
    }

    public override void OnOpen()
    {
        (view.left_new_go.Depth, view.rightPart_go.Depth) = (view.depth + 1, view.depth + 1);
        While(open: MsgAllianceRank.Told, UpdatePanel);
        MsgAllianceRank.Instance.ReqAllianceRankList();
        UpdateWhileOpen(this);
    }

    public void ZUpdate()
    {
        if (isCanUpdateTime) view.lastTime_txt.Text = Data.countdown_double != 0 ? Data.countdown : Text(Texts.NotNow);
    }

    void UpdatePanel()
    {
        var champion = Data.GetAlliaceRankItemInfo(1);
        var isKnown = Data.IsHaveAllianceInfo(1);
        view.first_alliance_name_txt.Text = isKnown ? champion.AlliancenName : Text(Texts.VacantPlace);
        view.first_allinace_icon_sp.SpriteName = isKnown ? champion.Champion_Alliance_icon : "";
        view.first_alliance_lv_txt.Text = isKnown
            ? AllianceRankData.LevelText(champion.Champion_Alliance_Lv, champion.Champion_Alliance_cur_jingyan, champion.Champion_Alliance_target_jingyan)
            : "";
        view.first_alliance_des_txt.Text = isKnown ? Text(Motto, champion.Champion_Alliance_des) : "";
        view.first_chenghao_guishu_txt.Text = isKnown ? Text(TitleHolder, champion.Champion_Alliance_monster) : "";
        rwItemList.Show(champion.GetReward());
        inicon01.Show(champion.GetMonsterReward().FirstOrDefault(), static icon => icon.SetAllianceMonsterActive(true));
        for (var i = 0; i < bands.Length; i++) rankItems[i].Init(bands[i]);
        ShowOwn(view.myRank_txt, view.myPower_txt);
        view.condition_txt.Text = Words.enable_Des + Words.enable;
        if (champion.GetChenghao() is [var title, ..]) view.first_chenghao_sp.ShowTitle(title.id % OpenServiceRankUnit.Titles);
        isCanUpdateTime = true;
    }

    /// <summary>Who has no alliance reads that, and of no level.</summary>
    public static void ShowOwn(Label rank, Label level)
    {
        (rank.Text, level.Text) = (Data.MyAllianceRank, Data.MyAllianceLv);
        level.Transform.Parent!.Object.Active = Data.IsHaveChampion;
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(rankItems);
}

/// <summary>What some places bring, to the alliance and to its master.</summary>
[Template("UI/Rankings/AllianceRankFace", "AllianceRankItem_go")]
public sealed partial class AllianceRankItem : ItemBase
{
    [At("AllianceRankItem_rank_txt")] Label rankLabel;
    [At("AllianceRankItem_grd")] Grid grid;
    [At("AllianceRankItem_right_grd")] Grid right_grid;
    [At("item_instance_go")] SceneObject item_pre;
    RewardIcons rwItemList = null!, rwItemNobsterList = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (rwItemList, rwItemNobsterList) = (new(grid, item_pre), new(right_grid, item_pre));
    }

    public void Init(uint rank)
    {
        var unit = ZORUR.GameDataMgr.allianceRankData.GetAlliaceRankItemInfo(rank);
        rankLabel.Text = unit.cfg is { } band ? Text(Texts.EventPlace, band.min == band.max ? $"{band.min}" : $"{band.min}~{band.max}") : "";
        rwItemList.Show(unit.GetReward());
        rwItemNobsterList.Show(unit.GetMonsterReward(), static icon => icon.SetAllianceMonsterActive(true));
    }

    public override void OnDestroy()
    {
        rwItemList.Clear();
        rwItemNobsterList.Clear();
        base.OnDestroy();
    }
}

[Template("UI/Rankings/AllianceRankFace")]
public partial class AllianceRankUIPanel : PanelBase;

/// <summary>Every ranked alliance with what its place brings.</summary>
[Screen(PanelID.AllianceRankDetialFace, "AllianceRankDetialFace", Field = "allianceRankDerialMdt")]
public sealed partial class AllianceRankDetialMdt : MediatorBase<AllianceRankDetailUIPanel>
{
    readonly List<OpenServerRankDetialItem> rankItems = [];

    static AllianceRankData Data => ZORUR.GameDataMgr.allianceRankData;

    public override void OnInit() => view.Exit_sp.OnTap(Screens.CloseAllianceRankDetialFace);

    public override void OnOpen()
    {
        view.Panel_go.Depth = view.depth + 1;
        var texts = AllianceeRankFaceMdt.Words;
        (view.titleName_txt.Text, view.rankTip_txt.Text, view.myCondition_txt.Text) = (texts.name, texts.name_sub, texts.enable_Des + texts.enable);
        AllianceeRankFaceMdt.ShowOwn(view.myRank_txt, view.myPower_txt);
        Fill(rankItems, view.Grid_RankWrap_go, view.openServerRankDetialItem_go, Enumerable.Range(1, (int)Data.GetAllianceCount()),
            static (row, rank) => row.Init(Data.GetAlliaceRankItemInfo((uint)rank)));
    }

    [Template("UI/Rankings/AllianceRankDetialFace", "openServerRankDetialItem_go")]
    public sealed partial class OpenServerRankDetialItem : ItemBase
    {
        [At("icon02_inicon")] Widget icon02;
        [At("reard_pfe")] SceneObject reard_pfe;
        [At("reward_Grid")] Grid grid;
        InstanceIconItem inicon02 = null!;
        RewardIcons rwItemList = null!;

        public override void OnAwake(SceneObject viewGO)
        {
            base.OnAwake(viewGO);
            (inicon02, rwItemList) = (new(icon02, IconType.Icon_goods), new(grid, reard_pfe));
        }

        public void Init(AllianceRankUtil unit)
        {
            RankMedal.Show(rank_sp, rank_txt, unit.rank);
            (name_txt.Text, power_txt.Text) = (unit.AlliancenName, unit.AlliancenLv);
            inicon02.Show(unit.GetMonsterReward().FirstOrDefault(), static icon => icon.SetAllianceMonsterActive(true));
            rwItemList.Show(unit.GetReward());
        }
    }
}

[Template("UI/Rankings/AllianceRankDetialFace")]
public partial class AllianceRankDetailUIPanel : PanelBase;
