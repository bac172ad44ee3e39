using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Fights a weaker rival without a battle, as often as the energy lasts.</summary>
[Screen(PanelID.ArenaFinishFace)]
public sealed partial class ArenaFinishFaceMdt : MediatorBase<ArenaFinishUIPanel>
{
    readonly List<ArenaFinishItem> arenaFinishItems = [];
    OtherPlayer? playerInfo;
    uint energy;

    public override int needPanelNum => 3;

    /// <param name="cost">Energy for each fight.</param>
    public void SetData(OtherPlayer rival, uint cost) => (playerInfo, energy) = (rival, cost);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseArenaFinishFace);
        view.Btn_finish_go.OnTap(Screens.CloseArenaFinishFace);
        view.Btn_last_go.OnTap(Screens.OpenDekaronInfoFace);
        view.Btn_back_go.OnTap(() =>
        {
            if (Player.IsJingLiFulfil(energy)) Fight();
        });
    }

    public override void OnOpen()
    {
        view.Other_list_pn.Depth = view.depth + 1;
        ItemBase.ClearItemBase(arenaFinishItems);
        While(open: MsgArena.Fought, RefreshShow);
        While(open: MsgArena.Told, () =>
        {
            energy = ZORUR.GameDataMgr.arenaData.energy;
            ShowCost();
        });
        While(open: MsgLogin.PlayerChanged, ShowCost);
        ShowCost();
        Fight();
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(arenaFinishItems);

    void Fight()
    {
        IsBtnView(false);
        MsgArena.Instance.Req10819(playerInfo?.roleId ?? 0);
    }

    void RefreshShow(FinishData? result)
    {
        if (result != null)
        {
            var row = AddRow<ArenaFinishItem>(view.Grid_grd.Object);
            arenaFinishItems.Add(row);
            row.InitData(result, arenaFinishItems.Count, ZORUR.GameDataMgr.arenaData.GetOtherPlayer(result.rival) ?? playerInfo!);
            view.Grid_grd.Reposition();
            ResultReveal.ShowLatest(view.Other_list_pn);
        }
        ShowCost();
        IsBtnView(true);
        MsgArena.Instance.ReqArenaInfo(0);
    }

    void ShowCost()
    {
        var cost = energy.ToString(CultureInfo.InvariantCulture);
        view.EnergyNum_txt.Text = Player.Jingli < energy ? JSUtil.GetRedTxt(cost) : JSUtil.GetGreenTxt(cost);
    }

    void IsBtnView(bool isShow) => view.Btn_back_go.Active = view.Btn_finish_go.Active = view.Button_close_go.Active = isShow;
}

[Template("UI/Arena/ArenaFinishFace")]
public sealed partial class ArenaFinishUIPanel : PanelBase;

/// <summary>What one of these fights has brought.</summary>
[Template(NAME)]
public sealed partial class ArenaFinishItem : ItemBase
{
    public const string NAME = "UI/ArenaUI/ArenaFinishItem";
    const int Sound = 248;

    [At("Icons/Icon1")] SceneObject place;
    InstanceIconItem InsIcon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon = new InstanceIconItem(place, IconType.Icon_goods);
    }

    public void InitData(FinishData result, int number, OtherPlayer rival)
    {
        ZAD.SoundMgr.PlaySound(Sound);
        (Label_exp_txt.Text, Label_gold_txt.Text) = ($"{result.addExp}", $"{result.addCopper}");
        (Label_honor_txt.Text, value_txt.Text) = ($"{result.addHonor}", $"+{result.addScores}");
        (time_txt.Text, name_txt.Text) = (Text(Texts.Round, number), rival.name);
        Icons.Active = result.itemList.Count > 0;
        Tex_liuguang_go.Active = false;
        if (result.itemList is not [var first, ..]) return;
        Tex_liuguang_go.Active = CfgMgr.Instance.GetItemCfg((int)first.itemID) is { level: 4 or 5 };
        InsIcon.SetIconType(first.itemID, _ =>
        {
            var icon = InsIcon.GoodsIcon!;
            icon.SetTipsFace(true);
            icon.SetGoodNum(first.itemNum);
            icon.SetSuiPain(true);
        });
    }

    public override void OnDestroy()
    {
        InsIcon.Clear();
        base.OnDestroy();
    }
}
