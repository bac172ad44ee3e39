namespace Bannerhall.Game;

/// <summary>Who of the own country goes to a city, and whether the player goes along.</summary>
[Screen(PanelID.CampFightJoinCityFace, Field = "campFightJoinCityMdt")]
public sealed partial class CampFightJoinCityFaceMdt : MediatorBase<CampFightJoinCityUIPanel>
{
    const int Places = 4115, Join = 4113, Leave = 4114, Full = 4225, BonusesStay = 4116;

    ListRows<CFSeleteTeamPlayerItem> rows;
    List<CFPlayerUnit> dataList = [];
    CITY_ID city;
    bool? leaves;      // what the button does, as he has read it

    public override int needPanelNum => 2;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    bool IsIn => dataList.Exists(static player => player.id == Player.ID);

    public void SetData(CITY_ID chosen) => city = chosen;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCampFightJoinCityFace);
        view.Button_ok_go.OnTapOnce(() =>      // it leaves what he has just joined
        {
            if (AreButtonsResting) return;
            var to = city;
            Action move = IsIn ? MsgCampFight.Instance.ReqSignOutCity : () => MsgCampFight.Instance.ReqJoinCity(to);
            if (War.GetPlayerUnit(false)?.HasTeamBonuses == true)
                Screens.OpenDialogFace(Text(BonusesStay), DialogType.Cancel_Sure, [move]);
            else move();
        });
        rows = new(view.Wrap_player_warp, (row, i) => row.UpdateView(dataList[i], showsOffice: true, isChosen: false));
    }

    public override void OnOpen()
    {
        While(open: MsgCampFight.CitiesTold, Refresh);
        While(open: MsgCampFight.OwnStateTold, Refresh);
        view.Panel_playerList_pn.Depth = view.depth + 1;
        leaves = null;
        Refresh();
    }

    /// <summary>Two cities were tapped, one right after the other.</summary>
    public override void OnAskedAgain() => Refresh();

    void Refresh()
    {
        dataList = War.GetPlayerList(Player.Country, city);
        if (leaves == !IsIn) RestButtons();
        leaves = IsIn;
        rows.Show(dataList.Count, isKept: true);      // he may be reading when the cities are told anew
        var most = War.GetCityUnit(city)?.cfg?.maxPersonNum ?? 0;
        view.Label_cityName_txt.Text = CampFightData.GetCityName(city);
        view.Label_playerNum_txt.Text = Text(Places, dataList.Count, most);
        view.Label_power_txt.Text = $"{War.GetPlayerSumPower(Player.Country, city)}";
        var isFree = dataList.Count < most || IsIn;      // who is in a full city can still leave it
        view.Button_ok_go.SetTouchable(isFree);
        JSUtil.SetHui(view.Button_ok_go, isFree);
        view.Label_ok_txt.Text = Text(!isFree ? Full : IsIn ? Leave : Join);
    }
}

[Template("UI/CampFight/CampFightJoinCityFace")]
public sealed partial class CampFightJoinCityUIPanel : PanelBase
{
    [At] public Sprite Button_ok_go;
}

/// <summary>Somebody who can be sent to a city.</summary>
[Template(PATH)]
public sealed partial class CFSeleteTeamPlayerItem : ItemBase
{
    public const string PATH = "UI/CampFightUI/FightReady/CFSeleteTeamPlayerItem";
    const int NotAssigned = 4046;

    [At] SceneObject select_sp;
    InstanceIconItem insIcon = null!;

    public uint ID { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        insIcon = new(InsPlayerIcon, IconType.Icon_player);
    }

    /// <param name="showsOffice">Not where he is sent now.</param>
    public void UpdateView(CFPlayerUnit player, bool showsOffice, bool isChosen)
    {
        ID = player.id;
        select_sp.Active = isChosen;
        WarIcons.Show(insIcon, player, hasOffice: !showsOffice);
        (Label_name.Text, Label_power.Text) = (player.name, $"{player.power}");
        Label_office.Text = showsOffice ? FightForData.GetOfficeName(player.country, player.office)
            : player.byCityId == CITY_ID.NONE ? Text(NotAssigned) : CampFightData.GetCityName(player.byCityId);
    }
}

static class WarIcons
{
    /// <summary>A head with its office.</summary>
    /// <param name="hasOffice">Where it is written beside the head, it isn't below it.</param>
    public static void Show(InstanceIconItem slot, CFPlayerUnit player, bool hasOffice = true) => slot.SetIconType(() =>
    {
        slot.PlayerIcon!.Init(player.headIcon, 0);
        if (hasOffice) slot.PlayerIcon.ShowPlayerOffice((int)player.country, (int)player.office);
    });
}
