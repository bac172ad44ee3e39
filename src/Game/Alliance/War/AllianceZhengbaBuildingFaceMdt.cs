using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Who holds a building, what it yields, and the way to attack or leave it.</summary>
[Screen(PanelID.AllianceZhengbaBuildingFace, "AllianceZhengbaBuilding")]
public sealed partial class AllianceZhengbaBuildingFaceMdt : MediatorBase<AllianceZhengbaBuildingUIPanel>
{
    const int Title = 1538, Health = 1533, Waits = 1573, PriceRow = 10;

    public override int needPanelNum => 2;

    /// <summary>Without it the attack that is on its way would be lost.</summary>
    public override bool CanClosePanle => !MsgAllianceZhengba.Instance.IsAttackAwaited;

    static ZhengbaManager War => ZhengbaManager.instance;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseAllianceZhengbaBuilding);
        view.zhanling_btn_go.OnTap(Attack);
        view.celi_btn_go.OnTap(static () => MsgAllianceZhengba.Instance.ReqCheli(War.Cur_buildingIndex));
    }

    public override void OnOpen()
    {
        War.Cur_buildingIndex = War.Cur_buildingIndex;      // looks the building up again: the map may have changed since it was chosen
        view.neiRong_pn.Depth = view.depth + 1;
        While(open: MsgAllianceZhengba.OpponentTold, static () => MsgAllianceZhengba.Fight(AttackType.build_player));
        While(open: MsgAllianceZhengba.MapTold, () =>
        {
            if (War.cur_building_info is { state: AllianceZhengbaCityFaceMdt.Free }) Screens.CloseAllianceZhengbaBuilding();      // its city offers it
            else Refresh();
        });
        While(open: MsgAllianceZhengba.Retreated, Screens.CloseAllianceZhengbaBuilding);
        Refresh();
    }

    void Refresh()
    {
        if (War.cur_building_info is not { } building) return;
        var isGuarded = building.playerIndex == "";
        var holder = War.GetPlayerInfoByPlayerIndex(building.playerIndex);
        if (isGuarded)
        {
            var guardian = CfgMgr.Instance.GetMonstersCfg(War.cur_boss_cfg?.monsterID ?? 0);
            (view.Label_name_txt.Text, view.icon_sp.SpriteName) = (guardian?.name ?? "", guardian?.largeIcon.ToLowerInvariant() ?? "");
        }
        else
        {
            (view.Label_name_txt.Text, view.icon_sp.SpriteName) = (holder.playerName, holder.icon);
            view.Label_level_txt.Text = holder.playerLv.ToString(CultureInfo.InvariantCulture);
            view.Label_fight_txt.Text = JSUtil.NumToString(holder.power, 1);
            view.Label_alliance_txt.Text = War.GetAllianceInfoByAllianceIndex(holder.allianceIndex).allianceName;
            view.Label_vip_txt.Text = Text(Texts.RivalVip, holder.vip);
        }
        foreach (var part in new[] { view.Label_vip_txt.Object, view.Label_alliance_txt.Object, view.Label_fight_go, view.Label_level_go })
            part.Active = !isGuarded;
        view.blood_txt.Object.Active = isGuarded;
        view.blood_txt.Text = Text(Health, (building.curblood / 100f).ToString(CultureInfo.InvariantCulture));
        view.Label_tile_txt.Text = Text(Title, $"{War.cur_alliance_info?.lv}", War.GetNameByBuildingType(War.cur_building_type));
        view.chanliang_count_txt.Text = Text(Texts.AnHour, War.OutputFor(building));
        view.zhanling_btn_go.Active = !War.IsOwnAlliance(holder.allianceIndex);
        view.celi_btn_go.Active = War.IsCanCheli(War.Cur_buildingIndex);
    }

    /// <summary>Between two attacks on buildings there is a wait that gold ends.</summary>
    static void Attack()
    {
        if (War.Build_cd_time < 1) Go();
        else MsgAllianceZhengba.Ask(Text(Waits, JSUtil.FormatStrTime(War.Build_cd_time), CfgMgr.Instance.GetCitybattleConfigCfg(PriceRow)?.int_value), Go);

        static void Go() =>
            MsgAllianceZhengba.Instance.ReqAttack((int)(War.cur_building_info?.playerIndex is { Length: > 0 }
                ? AttackType.build_player
                : AttackType.build_boos), War.Cur_buildingIndex);
    }
}

[Template("UI/UnionWar/AllianceZhengbaBuildingFace")]
public partial class AllianceZhengbaBuildingUIPanel : PanelBase;

partial class FaceCenter
{
    public void OpenAllianceZhengbaBuilding(string building)
    {
        var war = ZhengbaManager.instance;
        (war.Cur_buildingIndex, war.Cur_playerIndex) = (building, war.GetBuildingInfoByBuildingIndex(building)?.playerIndex ?? "");
        Open(ref allianceZhengbaBuildingFaceMdt);
    }
}
