using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Tells analytics of new accounts and roles, of entering, rising and paying.</summary>
public sealed class PluginsShushuSDK : IPluginSDK
{
    const int TestTypeText = 60366;

    static VersionInfo? Version => VersionMgr.Instance.currentVS;
    static string Account => PluginsSdkMgr.Instance.Plugin<PluginPlenx>()?.Account.Uid ?? "";
    static string Channel => PlenxGameIdConfig.GetChannelId();
    static string Device => PluginsSdkMgr.Instance.DeviceID;
    static string AccountTime => JSUtil.FormatTimeYYMMDD(Player.AccountTime);
    static bool IsRepeated => Player.IsRepeatRole == 1;

    public override void Init()
    {
        Hear(PluginsSdkMgr.CREATEROLE, CreatRole);
        Hear(PluginsSdkMgr.ROLEENTERGAME, RoleEnterGame);
        Hear(PluginsSdkMgr.ROLEUPGRADE, RoleUpgrade);
        Hear(PluginsSdkMgr.PAY_SUCCESS_SERVER, UserPay);
        Hear(PluginsSdkMgr.REGISTER, Register);
        ShushuSDK.init();
    }

    // What the manager passes on.
    public void Game_SetEvent(string name, string json) => ShushuSDK.trackEvent(name, json);
    public void user_set(string json) => ShushuSDK.user_set(json);
    public void user_Once(string json) => ShushuSDK.user_setOnce(json);
    public void user_Add(string json) => ShushuSDK.user_add(json);
    public void clearSuperTrackEvent() => ShushuSDK.clearSuperPara();

    // In each object the members are written in the order in which they stand here.
    static void Register(ZEvent ev) => Analytics.Send("player_register",
        new { game_account = Account, device_idfa = Device, channel_id = Channel, channel_name = Channel, server_time = Analytics.Time });

    static void CreatRole(ZEvent ev)
    {
        var (name, id, server) = (ev.Text(1), ev.Text(0), ev.Text(3));
        var (version, created, repeated) = (Version?.servervs, Player.CreateRoleTime.ToString(CultureInfo.InvariantCulture), IsRepeated ? "TRUE" : "FALSE");
        Analytics.Note(new { createRoleTime = DateTime.Now.ToString(CultureInfo.CurrentCulture) });
        Analytics.Send("player_register", new
        {
            game_account = Account, device_idfa = Device, channel_id = Channel, channel_name = Channel, role_name = name, role_id = id, server_id = server,
            server_name = ev.Text(4), reg_time = AccountTime, server_version = version, role_create_time = created, if_roll = repeated,
            server_time = Analytics.Time,
        });
        SetLevel(0);
        Analytics.Send("client_beforelogin", new { step_name = "成功创建角色", channel_id = Channel, channel_name = Channel, server_time = Analytics.Time });
        Analytics.Note(new
        {
            game_account = Account, channel_id = Channel, channel_name = Channel, role_name = name, role_id = id, server_id = server,
            reg_time = AccountTime, server_version = version, role_create_time = created, if_roll = repeated,
        });
    }

    static void RoleEnterGame(ZEvent ev)
    {
        var (id, name, vip, power) = (ev.Text(0), ev.Text(1), ev.Whole(8), ev.Text(13));
        ShushuSDK.login(id);
        ShushuSDK.setSuperPara(JSON.stringify(new
        {
            game_account = Account, channel_id = Channel, channel_name = Channel, role_index = id, role_name = name, role_id = id, server_id = ev.Text(3),
            device_idfa = Device, change_level = ev.Whole(2), vipLevel = vip,
        }));
        var server = ZORUR.GameDataMgr.loginData.CurrentServerUnit;
        var days = Player.AccountTime == 0 ? -1 : ((long)ZAD.TimeMgr.serverTime - Player.AccountTime) / GameDay.Length;
        Analytics.Send("player_login", new
        {
            power = ev.Whole(13), family_id = $"{Player.UnionID}", family_name = ev.Text(9), vip_level = vip, reg_sum = days, login_sum = Player.AllLoginDays,
            change_level = Analytics.Level, server_version = Version?.servervs, server_id = $"{server.server_id}", server_name = server.showname,
            if_roll = IsRepeated, server_time = Analytics.Time,
        });
        var test = Version?.serverSign is { Length: > 0 } sign ? sign : Text(TestTypeText);
        Analytics.Note(new { power, vip_level = ev.Text(8), change_level = Analytics.Level, test_type = test });
    }

    static void RoleUpgrade(ZEvent ev) => SetLevel(ev.Whole(2));

    static void UserPay(ZEvent ev)
    {
        var amount = ev.Whole(6);
        Analytics.Send("recharge", new
        {
            diamond_left = ev.Whole(16), diamond_obtain = ev.Whole(17), product = ev.Text(7), order_no = ev.Text(4), is_first = Player.RechargeCount == 1,
            recharge_acc = Player.Recharge_acc, amount, vip_level = Player.VipLevel, change_level = Analytics.Level, server_time = Analytics.Time,
        });
        ShushuSDK.user_add(JSON.stringify(new { amount }));
    }

    static void SetLevel(int level)
    {
        var json = JSON.stringify(new { change_level = level, server_time = Analytics.Time });
        ShushuSDK.user_set(json);
        PluginsSdkMgr.Instance.Shushu_SetEvent("player_levelup", json);
    }
}
