using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A member of another alliance, before he is challenged or plundered.</summary>
[Screen(PanelID.AllianceZhengbaAttackFace, "AllianceZhengbaAttack")]
public sealed partial class AllianceZhengbaAttackFaceMdt : MediatorBase<AllianceZhengbaAttackUIPanel>
{
    const int Challenge = 1536, Plunder = 1537, Price = 1534, MostRow = 5;

    bool is_lueduo;

    public override int needPanelNum => 2;

    /// <summary>Without it the attack that is on its way would be lost.</summary>
    public override bool CanClosePanle => !MsgAllianceZhengba.Instance.IsAttackAwaited;

    static ZhengbaManager War => ZhengbaManager.instance;
    AttackType Kind => is_lueduo ? AttackType.player_lueduo : AttackType.player_zhanling;

    public void SetData(bool isPlunder) => is_lueduo = isPlunder;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseAllianceZhengbaAttack);
        foreach (var button in new[] { view.lueduo_btn_go, view.attack_btn_go })
            button.OnTap(() => MsgAllianceZhengba.Instance.ReqAttack((int)Kind, War.Cur_buildingIndex));
    }

    public override void OnOpen()
    {
        view.neiRong_pn.Depth = view.depth + 1;
        While(open: MsgAllianceZhengba.OpponentTold, () => MsgAllianceZhengba.Fight(Kind));
        view.Label_tile_txt.Text = Text(is_lueduo ? Plunder : Challenge);
        view.lueduo_price_txt.Text = Text(Price, Text(Texts.Plunders, War.MyselfInfo.lueduoNum, CfgMgr.Instance.GetCitybattleConfigCfg(MostRow)?.int_value));
        (view.lueduo_btn_go.Active, view.attack_btn_go.Active) = (is_lueduo, !is_lueduo);
        (view.blood_txt.Object.Active, view.loot_txt.Object.Active) = (!is_lueduo, is_lueduo);
        if (War.cur_player_info is not { } player) return;
        (view.Label_name_txt.Text, view.icon_sp.SpriteName) = (player.playerName, player.icon);
        view.Label_fight_txt.Text = JSUtil.NumToString(player.power, 1);
        view.Label_alliance_txt.Text = War.GetAllianceInfoByAllianceIndex(player.allianceIndex).allianceName;
        view.Label_vip_txt.Text = Text(Texts.RivalVip, player.vip);
        view.Label_level_txt.Text = player.playerLv.ToString(CultureInfo.InvariantCulture);
    }
}

[Template("UI/UnionWar/AllianceZhengbaAttackFace")]
public partial class AllianceZhengbaAttackUIPanel : PanelBase
{
    [At] public Label Label_tile_txt, Label_vip_txt, Label_name_txt, Label_fight_txt, Label_level_txt, Label_alliance_txt,
        lueduo_price_txt, blood_txt, loot_txt;
}

partial class FaceCenter
{
    public void OpenAllianceZhengbaAttack(string player, bool isPlunder)
    {
        ZhengbaManager.instance.Cur_playerIndex = player;
        Open(ref allianceZhengbaAttackFaceMdt, mdt => mdt.SetData(isPlunder));
    }
}
