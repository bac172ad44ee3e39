using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A city: its three buildings, and what the player's alliance holds elsewhere or the members of another.</summary>
[Screen(PanelID.AllianceZhengbaCityFace, "AllianceZhengbaCity")]
public sealed partial class AllianceZhengbaCityFaceMdt : MediatorBase<AllianceZhengbaCityUIPanel>, IZUpdate
{
    const int RefreshRow = 4, MostRow = 5, ItemRow = 7, CountRow = 8;      // rows of "citybattle_config"
    const int Title = 1520, Level = 1519, Wait = 1570, AddPlunder = 1572, TakeFree = 1560, FreeText = 1561;
    internal const uint Free = 2;

    readonly float TIME = WarSetting(RefreshRow);
    ListRows<ZhengBaAlliancePlayerItem>? members;
    ListRows<ZhengBaAllianceBuildInfoItem>? held;
    List<Response15850.AlliancePlayerInfo> shownMembers = [];
    List<Response15850.BuildingInfo> shownBuildings = [];
    string alliance_index = "", cur_build_index = "";
    bool isOwnAlliance;
    float timer;

    public override int needPanelNum => 2;

    static ZhengbaManager War => ZhengbaManager.instance;
    static int WarSetting(int row) => CfgMgr.Instance.GetCitybattleConfigCfg(row)?.int_value ?? 0;

    public override void OnInit()
    {
        view.close_go.OnTap(Screens.CloseAllianceZhengbaCity);
        view.nongtian_1_go.OnTap(() => Enter(BuildingType.nongtian));
        view.jumin_2_go.OnTap(() => Enter(BuildingType.jumin));
        view.shangye_3_go.OnTap(() => Enter(BuildingType.shangye));
        view.Button_addlueduocishu_btn.OnTap(Add);
        members = new(view.playerList_warp, view.player_go, (row, i) => row.SetData(shownMembers[i].index));
        held = new(view.zhanling_building_warp, view.zhanlingItem_item_go, (row, i) => row.SetData(shownBuildings[i]));
    }

    public override void OnOpen()
    {
        alliance_index = War.Cur_allianceIndex;
        War.Cur_allianceIndex = alliance_index;      // looks the city up again: the map may have changed since it was chosen
        isOwnAlliance = War.IsOwnAlliance(alliance_index);
        timer = TIME;
        UpdateWhileOpen(this);
        While(open: MsgAllianceZhengba.MapTold, () =>
        {
            if (War.cur_alliance_info is { lv: 0 }) Screens.CloseAllianceZhengbaCity();      // it was given up
            else Refresh(isKept: true);
        });
        While(open: MsgAllianceZhengba.Retreated, () => ShowLists(isKept: true));
        While(open: MsgAllianceZhengba.SuppliesTold, ShowPlunders);
        While(open: MsgProp.BagOpened, MsgAllianceZhengba.Instance.ReqWwziCount);
        view.right1_panel_pn.Depth = view.right2_panel_pn.Depth = view.depth + 1;
        Refresh(isKept: false);
    }

    public void ZUpdate()
    {
        timer -= RunningGame.Current.Clock.Delta;
        if (timer <= 0)
        {
            MsgAllianceZhengba.Instance.ReqAllianceZhengbaAllInfo();
            timer = TIME;
        }
        var wait = War.Lueduo_Left_Time;
        view.luoduocishu_cd_txt.Object.Active = wait > 0;
        if (wait > 0) view.luoduocishu_cd_txt.Text = Text(Wait, JSUtil.FormatStrTime(wait));
        view.Button_addlueduocishu_btn.Object.Active = WarSetting(MostRow) >= 0 && War.MyselfInfo.lueduoNum < WarSetting(MostRow);
    }

    void Refresh(bool isKept)
    {
        if (War.cur_alliance_info is not { } city) return;
        view.title_txt.Text = Text(Title, city.allianceName);
        view.city_lv_txt.Text = Text(Level, city.lv);
        var need = CfgMgr.Instance.GetCitybattleCityCfg((int)city.lv)?.need_exp ?? 0;
        view.citylv_slider_sdr.Value = need == 0 ? 1 : Math.Min(1, city.curExp / (float)need);
        view.cur_jingyan_txt.Text = $"{city.curExp}/{need}";
        ShowBuilding(BuildingType.nongtian, view.nongtian_zhanling_txt, view.nongtian_zhanling_alliance_txt, view.nongtian_slider_sdr);
        ShowBuilding(BuildingType.jumin, view.jumin_zhanling_txt, view.jumin_zhanling_alliance_txt, view.jumin_slider_sdr);
        ShowBuilding(BuildingType.shangye, view.shangye_zhanling_txt, view.shangye_zhanling_alliance_txt, view.shangye_slider_sdr);
        (view.right_go.Active, view.right2_go.Active) = (isOwnAlliance, !isOwnAlliance);
        ShowLists(isKept);
        ShowPlunders();
    }

    static void ShowBuilding(BuildingType type, Label holder, Label alliance, Slider health)
    {
        if (War.GetBuildingByAllianceIndexAndType((int)type) is not { } building) return;
        var isGuarded = building.state == 0;
        (alliance.Object.Active, health.Object.Active) = (!isGuarded, isGuarded);
        if (isGuarded)
        {
            holder.Text = War.GetCurBossCfgByBuilkdingType((int)type)?.name ?? "";
            health.Value = building.curblood / 10000f;
            return;
        }
        var player = War.GetPlayerInfoByPlayerIndex(building.playerIndex);
        alliance.Text = War.GetAllianceInfoByAllianceIndex(player.allianceIndex).allianceName;
        holder.Text = building.state == Free ? Text(FreeText) : player.playerName;
    }

    void ShowLists(bool isKept)
    {
        if (isOwnAlliance)
        {
            shownBuildings = War.GetAllMyAllianceZhanlingBuildList();
            view.none_txt.Object.Active = shownBuildings.Count == 0;
            held!.Show(shownBuildings.Count, isKept);
        }
        else
        {
            shownMembers = War.GetAllPlayerByAllianceId(alliance_index);
            members!.Show(shownMembers.Count, isKept);
        }
    }

    void ShowPlunders() => view.luoduocishu_txt.Text = Text(Texts.Plunders, War.MyselfInfo.lueduoNum, WarSetting(MostRow));

    static void Add()
    {
        var (item, count) = ((uint)WarSetting(ItemRow), (uint)WarSetting(CountRow));
        MsgAllianceZhengba.Ask(Text(AddPlunder, count, CfgMgr.Instance.GetItemCfg((int)item)?.name ?? ""), () => MsgProp.Instance.ReqUsingProp(item, count));
    }

    void Enter(BuildingType type)
    {
        cur_build_index = $"{War.Cur_allianceIndex}#{(int)type}";
        if (War.GetBuildingInfoByBuildingIndex(cur_build_index) is not { } building) return;
        if (building.state != Free)
        {
            Screens.OpenAllianceZhengbaBuilding(cur_build_index);
            return;
        }
        MsgAllianceZhengba.Ask(Text(TakeFree, War.OutputFor(building)), () => MsgAllianceZhengba.AskToLeave(() =>
        {
            War.SetAttackData((int)AttackType.build_zhanling, cur_build_index, "", 0);
            MsgAllianceZhengba.Instance.ReqAttackResult(true);
        }));
    }
}

/// <summary>A building that the player's alliance holds in another city.</summary>
[Template("UI/UnionWar/AllianceZhengbaCityFace", "center/right_go/zhanlingItem_item_go")]
public sealed partial class ZhengBaAllianceBuildInfoItem : ItemBase
{
    string buildIndex = "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        cheli_go.OnTap(() => MsgAllianceZhengba.Instance.ReqCheli(buildIndex));
    }

    public void SetData(Response15850.BuildingInfo building)
    {
        const int fromOtherCity = 2;
        var war = ZhengbaManager.instance;
        buildIndex = building.index;
        buildname_txt.Text = war.GetNameByBuildingType((int)building.buildingType);
        shouyi_count_txt.Text = war.GetOutPut(building, fromOtherCity).ToString(CultureInfo.InvariantCulture);
        hanlinzhe_txt.Text = war.GetPlayerInfoByPlayerIndex(building.playerIndex).playerName;
        alliance_txt.Text = war.GetAllianceInfoByAllianceIndex(ZhengbaManager.CityOf(building)).allianceName;
    }
}

/// <summary>A member of another alliance, who can be challenged or plundered.</summary>
[Template("UI/UnionWar/AllianceZhengbaCityFace", "center/right2_go/player_go")]
public sealed partial class ZhengBaAlliancePlayerItem : ItemBase
{
    const int WithHealth = 1569, Power = 1605;
    const uint CanChallenge = 1, CanPlunder = 2, IsProtected = 3, IsBeaten = 4;

    string player = "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        tiaozhan_go.OnTap(() => Screens.OpenAllianceZhengbaAttack(player, false));
        lueduo_go.OnTap(() => Screens.OpenAllianceZhengbaAttack(player, true));
    }

    public void SetData(string index)
    {
        player = mTransform!.Object.Name = index;
        var info = ZhengbaManager.instance.GetPlayerInfoByPlayerIndex(index);
        var left = info.blood is >= 1 and <= 9999 ? info.blood : info.bloodLd is >= 1 and <= 9999 ? info.bloodLd : 0;
        playername_txt.Text = left == 0
            ? info.playerName
            : Text(WithHealth, info.playerName, (left / 100f).ToString(CultureInfo.InvariantCulture) + "%");
        power_txt.Text = Text(Power, JSUtil.NumToString(info.power, 1));
        guanzhi_txt.Text = int.TryParse(info.belongAllianceTitle, CultureInfo.InvariantCulture, out var office)
            ? CfgMgr.Instance.GetUnionPrivilegeCfg(office)?.name ?? ""
            : "";
        tiaozhan_go.Active = info.state == CanChallenge;
        lueduo_go.Active = info.state == CanPlunder;
        baohu_go.Active = info.state == IsProtected;
        blood_txt.Object.Active = info.state == IsBeaten;
    }
}

[Template("UI/UnionWar/AllianceZhengbaCityFace")]
public partial class AllianceZhengbaCityUIPanel : PanelBase
{
    [At("center/right_go/right1_panel_pn/zhanling_building_grd")] public MUIWrapContent zhanling_building_warp;
}

partial class FaceCenter
{
    public void OpenAllianceZhengbaCity()
    {
        (ZhengbaManager.instance.Cur_buildingIndex, ZhengbaManager.instance.Cur_playerIndex) = ("", "");
        Open(ref allianceZhengbaCityFaceMdt);
    }
}
