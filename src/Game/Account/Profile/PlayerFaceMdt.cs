namespace Bannerhall.Game;

/// <summary>Who the player is, and the way to everything about the account.</summary>
[Screen(PanelID.PlayerFace)]
public sealed partial class PlayerFaceMdt : MediatorBase<PlayerFaceView>
{
    const int OfficeColor = 2;

    public override int needPanelNum => 1;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.ClosePlayerFace);
        view.Button_change_head_go.OnTap(Screens.OpenPlayerChangeHeadIconFace);
        view.Button_setName_go.OnTap(Screens.OpenPlayerChangeNameFace);
        view.Button_lookVip_go.OnTap(static () => Screens.OpenVipFace(VipFaceMdt.Privileges, false, 0));
        view.Button_gameHelper_go.OnTap(Screens.OpenGameHelperFace);
        view.Button_sysNotice_go.OnTap(Screens.OpenBulletinFace);
        view.Button_sysSet_go.OnTap(Screens.OpenPlayerSystemSetFace);
        view.Button_titleName_go.OnTap(static () => Screens.OpenTitleUIFace());
        view.Button_logout_go.OnTap(static () => ZAD.PluginsSdkMgr.Logout());
        view.Button_bind_go.OnTap(static () => PluginsSdkMgr.BIND.Raise(Player.RoleReport()));
    }

    public override void OnOpen()
    {
        view.Button_bind_go.Active = ZEventCenter.IsHeard(PluginsSdkMgr.BIND);      // few channels bind accounts
        While(open: MsgGuide.Named, Refresh);
        While(open: MsgLogin.PortraitChanged, Refresh);
        While(open: MsgLogin.PlayerChanged, ShowFigures);
        While(open: TitleUIFaceMdt.Left, ShowTitle);
        Refresh();
    }

    void Refresh()
    {
        view.head.SetIconType(ShowHead);
        view.Label_name_txt.Text = OfficeTag() + Player.Name;
        view.Label_id_txt.Text = $"{Player.ID}";
        view.Label_area_txt.Text = ZORUR.GameDataMgr.loginData.CurrentServerUnit.showname;
        ShowFigures();
    }

    /// <summary>What may change while he looks at it.</summary>
    void ShowFigures()
    {
        view.Label_fight_txt.Text = JSUtil.NumToString(Player.Power, 1);
        view.Label_level_txt.Text = $"{Player.Level}";
        ShowExperience();
        view.Label_vip_txt.Text = VipName();
        view.Label_maxlv_txt.Text = $"{Player.MaxLevel}";
        view.Label_gonghui_txt.Text = Player.UnionNameOrNone;
        ShowTitle();
    }

    void ShowHead()
    {
        if (view.head.PlayerIcon is not { } icon) return;
        icon.Initialize(Player.ID);
        icon.ShowPlayerOffice((int)Player.Country, (int)Player.Office);
        icon.setOffice(false);      // it stands before the name
        icon.mTransform!.LocalScale = Vector3.One;
    }

    string OfficeTag() => view.head.PlayerIcon?.returnOffice() is { Length: > 0 } office ? JSUtil.GetColorTxt($"[{office}]", OfficeColor) : "";

    void ShowExperience()
    {
        var isGrowing = Player.Level < Player.MaxLevel;
        view.Sprite_exp_sp.FillAmount = isGrowing ? (float)Player.Exp / Math.Max(1, Player.UpExp) : 1;
        view.Label_exp_txt.Text = isGrowing ? $"{Player.Exp}/{Player.UpExp}" : "Max";
    }

    static string VipName() =>
        CfgMgr.Instance.GetVipCfgDic().Values.FirstOrDefault(static row => row.vip_level == Player.VipLevel)?.vip_name ?? $"VIP{Player.VipLevel}";

    void ShowTitle() => view.titleName_sp.ShowTitle(Player.TitleID);
}

[Template("UI/Account/PlayerFace")]
public partial class PlayerUIPanel : PanelBase;

public sealed class PlayerFaceView : PlayerUIPanel
{
    public InstanceIconItem head = new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        head = new InstanceIconItem(Inicon_head_go, IconType.Icon_player);
    }
}
