using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using System.Web;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>
/// Each channel's whole conversation: on the left what the game or the device does, on the right all that follows.
/// "check" names the fields that the account service gets, in their order; "#" marks a number among the texts. What ends with "\" goes on in the next line.
/// </summary>
public sealed class ChannelTests : ScreenTest
{
    static readonly object?[] role = [12345, "云", 30, 1001, "一区", 1700, "-1", 700, 5, "盟", "句", 3, 888, 9000, 77, "[]", "secret"];
    static readonly object?[] purchase = ["6", "o1", "宝箱", 2, 12345, "云", 30, 1001, "一区", 9, "盟", 5, 888, "open", 60, "元宝", 61, "CNY", "inapp"];

    readonly List<string> log = [];
    bool hasQuit;

    static PluginsSdkMgr Manager => PluginsSdkMgr.Instance;

    public ChannelTests()
    {
        VersionMgr.Instance.isSdkLogin = true;
        PathUtil.LOGIN_URL = "http://127.0.0.1:1/?";
        BuildSettings.Set("ucSignKey", "k");
        BuildSettings.Set("productName", "App");
        SetVersion("order");
        SdkHost.Current.Answer = call =>
        {
            var arguments = call.Arguments.Where(static item => item is not AndroidJavaObject).Select(static item => item is int ? "#" + item : item);
            log.Add($"{call.Method}({string.Join(',', arguments)})");
            return null;
        };
        ZEventCenter.AddEventListener(PluginsSdkMgr.LOGIN_SERVER_CONNECTION, () => log.Add("check " + Fields(Manager.Channel!.ReqSDKHttpLogin())));
        ZEventCenter.AddEventListener(PluginsSdkMgr.PAY_SUCCESS, () => log.Add("paid"));
        ZEventCenter.AddEventListener(PluginsSdkMgr.PAY_FAIL, () => log.Add("not paid"));
        FloatTextMgr.Show("…");
        Until(static () => Shown != null);
        game.StepFor(3);
    }

    public static TheoryData<string, string> Conversations => new()
    {
        { "quvo", """
            open | openUserLogin()
            OnLoginSuccess T | check token=T checkID userType
            OnLoginSuccess T |
            wait |
            OnLoginSuccess T | check token=T checkID userType
            open |
            create | CreatRole(12345,云,30,1001,一区,1700,-1,700,5,盟,句)
            enter | RoleEnterGame(12345,云,30,1001,一区,1700,-1,700,5,盟,句)
            upgrade | RoleUpgrade(12345,云,30,1001,一区,1700,-1,700,5,盟,句)
            pay | UserPay(6,o1,宝箱,2,12345,云,30,1001,一区)
            OnPaySuccess x | paid
            OnPayFail x | not paid
            OnLogoutSuccess x | openUserSwitch()
            OnUserSwitchSuccess N |
            open |
            OnLoginFail x |
            open | openUserLogin()
            """ },
        { "galdor", """
            open | LoginMarloMgr()
            OnLoginMarloSuccess U;T;C | check token=T checkID userType userid=U
            OnLoginMarloSuccess U;T;C |
            OnLoginMarloSuccess U |
            enter | EnterGameMarloMgr(12345,云,30,1001,一区)
            pay | PlayMarloMgr(#6,12345,云,30,1001,一区,9,宝箱,#1,2)
            OnPayMarloSuccess x | paid
            OnPayMarloFail x | not paid
            leave | LogoutMarloMgr()
            OnLogoutMarloSuccess x | LoginMarloMgr()
            """ },
        { "yijie", """
            start | setLoginListener(sdks,LoginResult)
            open | login(sdks)
            LoginResult {"result":"0"} |
            LoginResult {"result":"1"} |
            LoginResult {"result":"1","userinfo":{"id":"seven"}} |
            LoginResult {"result":"1","userinfo":{"id":"7","channelid":"C","channeluserid":"U","token":"T","productcode":"P"}} \
                | check token=T checkID userType appid=P userid=U sdkid=C
            enter | setData(enterServer,{"roleId":"12345","roleName":"云","roleLevel":"30","zoneId":"1001","zoneName":"一区",\
                "balance":"700","vip":"5","partyName":"盟","roleCTime":"1700","roleLevelMTime":"-1"}); setRoleData(12345,云,30,1001,一区)
            pay | pay(sdks,#600,宝箱,#1,1001:12345:2,pay&x,PayResult)
            PayResult {"result":"0","data":""} |
            LoginResult {"result":"0"} | logout(LoginOut); login(sdks)
            onBackPressed_YJ x | exit(sdks,ExitResult)
            ExitResult {"result":"0","data":"false"} |
            ExitResult {"result":"0","data":"true"} | quit
            """ },
        { "dorsa", """
            open | LoginVelkoMgr()
            OnLoginSuccess T*C*U*A |
            OnLoginSuccess T*C*U*A*X | check token=T checkID userType channelId=C userId=U channelAction=A extInfo=X
            create | SumitChannelData(0,12345,云,30,1001,一区,700,盟,5,1700)
            enter | SumitChannelData(1,12345,云,30,1001,一区,700,盟,5,1700)
            upgrade | SumitChannelData(3,12345,云,30,1001,一区,700,盟,5,1700)
            pay | PayVelkoMgr(9,60元宝,open,Ostravin,游戏厂商名称,,,宝箱,1001:12345:2,6,pay&x)
            OnPaySuccess x | paid 支付成功
            OnPayFail x | not paid 支付失败
            OnPayCancel x | not paid 支付取消
            setLogOut x | LoginVelkoMgr()
            OnLoginFail x |
            open | LoginVelkoMgr()
            OnExitGameSuccess x | quit
            """ },
        { "belvik", """
            open |
            OnLoginSuccess U*T | check token=T checkID userType configId= userid=U
            enter |
            pay |
            OnPaySuccess x | paid
            OnPayFail x | not paid
            OnLogoutSuccess x |
            """ },
        { "torsk", """
            open |
            OnLoginSuccess U*T | check token=T checkID userType userid=U
            """ },
        { "ipsar", """
            open |
            OnLoginSuccess U*T | check token=T checkID userType userid=U
            """ },
        { "xiaomi", """
            open | LoginXiaomiMgr()
            OnLoginSuccess U |
            OnLoginSuccess U*T | check token=T checkID userType userid=U
            enter |
            pay | PayXiaomiMgr(o1,1001:12345:2,6,888,5,30,盟,云,12345,一区)
            OnPaySuccess x | paid 支付成功
            OnPayFail x | not paid 支付失败
            OnPayCancel x | not paid 支付取消
            OnLogoutSuccess x | LoginXiaomiMgr()
            OnLoginFail x |
            open | LoginXiaomiMgr()
            """ },
        { "zabrel", """
            open | LoginZabrelMgr()
            OnLoginSuccess U*T | check token=T checkID userType userId=U
            enter | PostData(1,12345,一区,云,30,1700)
            upgrade | PostData(2,12345,一区,云,30,1700)
            create | PostData(3,12345,一区,云,30,1700)
            pay | PayZabrelMgr(600,1001:12345:2,60元宝,宝箱,一区,云,o1)
            OnPaySuccess x | paid 支付成功
            OnPayFail x | not paid 支付失败
            OnLogoutSuccess x | LoginZabrelMgr()
            """ },
        { "coltra", """
            open |
            OnLoginSuccess U*N*T | check token=T checkID userType userid=U
            pay |
            OnPaySuccess x | paid
            OnPayFail x | not paid
            OnLogoutSuccess x |
            """ },
        { "huawei", """
            open | CheckUpdateHuawei(); LoginHuaweiMgr()
            OnLoginSuccess A*P*I |
            OnLoginSuccess A*P*I*T | check checkID userType gameAuthSign=A playerId=P appId=I ts=T
            enter |
            upgrade | UpGameInfoHuawei(30,云,一区,盟)
            pay | PayHuaweiMgr(6.00,宝箱,60元宝,o1,1001:12345:2,pay&x)
            OnPaySuccess x | paid 支付成功
            OnPayFail m | not paid 支付失败m
            OnLogoutSuccess x | LoginHuaweiMgr()
            """ },
        { "vivo", """
            open | LoginVivoMgr()
            onVivoAccountLogin a;b |
            onVivoAccountLogin a;b;T | check token=T checkID userType userid=
            onVivoAccountLogin a;b;T |
            pay | PlayVivoMgr(600,,,,,,9,宝箱,#1,::2,宝箱,pay&x)
            enter | EnterGameVivoMgr(12345,云,30,1001,一区)
            pay | PlayVivoMgr(600,12345,云,30,1001,一区,9,宝箱,#1,1001:12345:2,宝箱,pay&x)
            OnPayVivoSuccess x | paid
            OnPayVivoFail x | not paid
            OnPaySuccess x |
            OnLogoutSuccess x | LoginVivoMgr()
            OnExitGameSuccess x | quit
            """ },
        { "oppo", """
            open | LoginOppoMgr()
            onOppoLoginSuccess T;S | check token=T ssoid=S checkID userType userid=
            enter | EnterGameOppoMgr(12345,云,30,1001,一区)
            pay | PlayOppoMgr(600,12345,云,30,1001,一区,9,宝箱,#1,1001:12345:2,宝箱,pay&x)
            OnPayOppoSuccess x | paid
            OnPayOppoError x | not paid
            OnExitGameSuccess x | LoginOppoMgr(); quit
            """ },
        { "yyb", """
            open | LoginYyb()
            OnLoginSuccess qq*K*O | check token=K checkID userType userid=O extInfo=qq
            enter |
            pay | PayYyb(1,12345,1001,2,6,60,o1,pay&x,yyb,)
            OnPaySuccess x | paid 支付成功
            OnPayFail m | not paid 支付失败m
            OnLogoutSuccess x | LoginYyb()
            """ },
        { "uc", """
            open | LoginUCMgr()
            onLoginSucc S | check checkID userType sid=S
            enter |
            upgrade | UpGameInfoUC(12345,云,30,1700,1001,一区)
            pay | PayUCMgr(1001:12345:2,6,pay&x,o1,open,MD5,SIGN)
            onCreateOrderSucc x | paid
            onPayUserExit x | not paid
            OnLogoutSuccess x | LoginUCMgr()
            onExitCanceled x |
            onExitSucc x | quit
            """ },
        { "vx360", """
            open | Login360Mgr()
            OnLoginSuccess T | check token=T checkID userType
            create | UpGameInfo360(createRole,[],3,888,1001,一区,12345,云,无,30,9000,5,77,盟,无)
            enter | UpGameInfo360(enterServer,[],3,888,1001,一区,12345,云,无,30,9000,5,77,盟,无)
            upgrade | UpGameInfo360(levelUp,[],3,888,1001,一区,12345,云,无,30,9000,5,77,盟,无)
            pay | Pay360Mgr(600,宝箱,9,pay&x,App,云,12345,1001:12345:2,o1,1001,一区,10,元宝,30,888,5,盟,open)
            OnPaySuccess x | paid 支付成功
            OnPayFail -1 | not paid 支付失败-1
            OnUserSwitchSuccess x | Login360Mgr()
            """ },
        { "meizu", """
            open | LoginFlymeMgr()
            onFlymeLoginSuccess A;B;C | check token=A session=C userid=A checkID userType
            onFlymeLoginSuccess A;B;C |
            enter | EnterGameFlymeMgr(12345,云,30,1001,一区)
            pay | PlayFlymeMgr(6,12345,云,30,1001,一区,9,宝箱,#1,1001:12345:2,宝箱,pay&x,order)
            OnPayFlymeSuccess x | paid
            OnPayFlymeError x | not paid
            OnLogoutFlyme x | LoginFlymeMgr()
            OnExitGameSuccess x | LoginFlymeMgr(); quit
            """ },
        { "jinli", """
            open | LoginJinLiMgr()
            onJinLiLoginSuccess P;T;U | check token=T userId=U playerId=P checkID userType userid=U
            enter |
            pay | PlayJinLiMgr(6,12345,云,30,1001,一区,9,宝箱,#1,1001:12345:2,宝箱,pay&x,order)
            OnPayJinLiSuccess x | paid
            OnPayJinLiError x | not paid
            OnLogoutSuccess x | LoginJinLiMgr()
            """ },
        { "quick", """
            open | LoginQuickMgr()
            OnLoginSuccess U*S | check token=S checkID userType userid=U
            create | SetGameRoleInfoQuickMgr(1001,一区,云,12345,700,5,30,盟,1700,77,,,,,,,,1)
            enter | SetGameRoleInfoQuickMgr(1001,一区,云,12345,700,5,30,盟,1700,77,,,,,,,,0)
            pay | PayQuickMgr(1001,一区,云,12345,30,5,888,盟,o1,元宝,61,6,9,1001:12345:2)
            OnPaySuccess x | paid
            OnPayCancel x | not paid
            OnUserSwitchSuccess V*R | check token=R checkID userType userid=V
            OnLogoutSuccess x | LoginQuickMgr()
            Quick_Exit x | Override_onBackPressed()
            OnExitGameSuccess x | quit
            """ },
        { "qelt", """
            open |
            OnLoginSuccess T | check token=T checkID userType configId=
            pay |
            OnPaySuccess x | paid
            OnPayFail x | not paid
            OnLogoutSuccess x |
            """ },
        { "quorly", """
            open |
            OnLoginSuccess C*G*P*T*U*N | check token=T checkID userType userid=U cardid=C guest=G phone=P userNumId=N
            pay |
            OnPaySuccess x | paid
            OnPayFaild x | not paid
            OnPayCancel x | not paid
            OnPayFail x |
            OnLoginout x |
            """ },
        { "mirabon", """
            open | LoginMirabon()
            OnLoginSuccess U*N | check token=token checkID userType userid=U
            create |
            enter | UpGameInfoMirabon(云,30,1001,一区,888,句,5)
            pay | PayMirabon(888,5,9,宝箱,6,1001:12345:2)
            OnPaySuccess x | paid 支付成功
            OnPayFail -1 | not paid 支付失败-1
            OnLogoutSuccess x |
            wait | LoginMirabon()
            open | LoginMirabon()
            """ },
        { "iqiyi", """
            open | UserLoginIqiyi()
            OnLoginSuccess U*T*S |
            OnLoginSuccess U*T*S*77 | check token=token checkID userType userid=U
            create | CreateRoleIqiyi(1001)
            enter | EnterGameIqiyi(1001)
            pay | PayIqiyi(6,12345,1001,1001:12345:2::77)
            OnPaySuccess x | paid
            OnPayFail x | not paid
            OnLogoutSuccess x | UserLogoutIqiyi()
            OnUserSwitchSuccess V*T*S*77 | check token=token checkID userType userid=V
            OnExitGameSuccess x |
            open |
            wait | UserLoginIqiyi()
            """ },
        { "tramol", """
            open | LoginTraMol()
            OnLoginSuccess 0*1*2*3*4*5*U*7 |
            OnLoginSuccess 0*1*2*3*4*5*U*7*T | check token=T checkID userType userid=U
            upgrade | collectDataTraMol(1001,一区,12345,云,30,5,888,77,1700,5)
            pay | PayTraMol(o1,,2,宝箱,6,1001,一区,12345,云,30,5,888,盟,1:10,1001:12345:2)
            OnPaySuccess x | paid
            OnPayFail x | not paid
            OnLogoutSuccess x |
            wait | LoginTraMol()
            open | LoginTraMol()
            """ },
        { "zabrelsuper", """
            open | UserLoginZabrelSuper()
            OnLoginSuccess U*T*S | check token=T checkID userType userid=U sign=S
            enter | collectDataZabrelSuper(1,1001,一区,12345,云,30,)
            create | collectDataZabrelSuper(2,1001,一区,12345,云,30,)
            upgrade | collectDataZabrelSuper(3,1001,一区,12345,云,30,)
            pay |
            OnZFSuccess x | paid
            OnZFFail x | not paid
            OnLogoutSuccess 没有切换账号功能 |
            OnLogoutSuccess x | SwitchAccZabrelSuper()
            OnGameSwitchSuccess x | UserLoginZabrelSuper()
            OnUserSwitchSuccess V*R*Q | check token=R checkID userType userid=V sign=Q
            """ },
        { "galdorNY", """
            open | UserLoginGaldorNY()
            OnLoginSuccess O | check token= checkID userType userid=O sign=
            create |
            enter | collectDataGaldorNY(1,1001,一区,12345,云,30,)
            pay | PayGaldorNY(6,1001,60,宝箱,1001:12345:2:o1,12345*云*1001*一区*o1)
            OnPaySuccess x | paid
            OnPayFail odd |
            OnPayFail | not paid
            OnLogoutSuccess x | SwitchAccGaldorNY()
            OnGameSwitchSuccess x | UserLoginGaldorNY()
            """ },
        { "orlet", """
            open | LoginOrletMgr()
            OnLoginSuccess U*S*L | check token=S checkID userType time=L userid=U configId=77
            OnPaySuccess x | paid
            OnPayFail x | not paid
            OnLogoutSuccess x | LogoutOrletMgr()
            LogoutSuccess x | LoginOrletMgr()
            """ },
        { "vendril", """
            open | LoginVendrilMgr()
            OnLoginSuccess U*S | check token=S checkID userType userid=U; ShowMenuVendrilMgr(#1,#1)
            enter | SetUserInfoVendrilMgr(1001,一区,andriod,云,12345)
            OnPaySuccess x | paid 支付成功
            OnPayFail x | not paid 支付失败
            OnPayCancel x | not paid 支付取消
            OnLogoutSuccess x | LoginVendrilMgr()
            OnSwitchSuccess V*R | check token=R checkID userType userid=V
            """ },
    };

    [Theory]
    [MemberData(nameof(Conversations))]
    public void A_channel_and_the_game_understand_each_other(string channel, string conversation)
    {
        Attach(channel);
        var sign = Util.MD5Encrypt("accountId=openamount=6callbackInfo=1001:12345:2cpOrderId=o1notifyUrl=payxk");
        var lines = Regex.Replace(conversation, @"\\\n\s*", "").Split('\n').Select(static line => line.Trim()).ToArray();
        Assert.Equal(lines, lines.Select(line => line[..line.IndexOf('|')].Trim()).Select(act => $"{act} | {Follows(act)}".Replace(sign, "SIGN").Trim()));
    }

    [Fact]
    public void Without_sign_in_through_a_channel_nothing_is_checked_or_opened()
    {
        foreach (var row in Conversations)
        {
            Attach((string)row[0]);
            VersionMgr.Instance.isSdkLogin = false;
            Assert.True(Manager.IsLoginSuccess(true));
            Assert.Empty(Manager.Channel!.ReqSDKHttpLogin());
            Assert.Empty(log);
            VersionMgr.Instance.isSdkLogin = true;
        }
    }

    [Theory]
    [InlineData("dorsa")]
    [InlineData("yijie")]
    [InlineData("orlet")]
    public void A_price_that_is_no_number_orders_nothing(string channel)
    {
        Attach(channel);
        foreach (var price in (string[])["six", "", "6.5", "-6", "99999999999"])
            PluginsSdkMgr.USERPAY.Raise([price, .. purchase[1..]]);
        game.StepFor(0.1);
        Assert.Empty(log);
    }

    [Theory]
    [InlineData("orlet", "money=600 roleid=12345 serverid=1001 cpExpansion=1001:12345:2::140 orderTitle=宝箱 orderDesc=宝箱 productId=9 cpOrderId=o1 username=U",
        "PayOrletMgr(宝箱,600,12345,1001,N1,1001:12345:2::140)")]
    [InlineData("vendril", "orderid=o1 userid=S amount=6 extra=1001:12345:2", "PayVendrilMgr(,6,60)")]
    public void Money_is_asked_for_once_the_order_server_has_accepted(string channel, string form, string call)
    {
        using var orders = new OrderServer();
        SetVersion(orders.Address);
        Attach(channel);
        Follows("OnLoginSuccess U*S*L");

        orders.Reply = """{"code":0,"orderNumber":"N1"}""";
        Follows("pay");
        Assert.Equal("正在充值，请耐心等待", Follows("pay").Trim());      // one at a time
        Until(() => log.Contains(call));
        Assert.Equal([form], orders.Forms);

        foreach (var refusal in (string[])["""{"code":3}""", "{}", "nonsense"])
        {
            orders.Reply = refusal;
            var wanted = orders.Forms.Count + 2;      // the second is only sent once the first has been dropped
            Until(() =>
            {
                Follows("pay");
                return orders.Forms.Count >= wanted;
            });
        }
        Assert.Single(SdkHost.Current.Calls, static call => call.Method.StartsWith("Pay"));
    }

    [Fact]
    public void A_channel_on_another_kind_of_phone_signs_in_by_itself()
    {
        var channel = Manager.Object.Add<PluginVendrilIOS>();
        Assert.True(channel.IsLoginSuccess(true));
        Follows("OnLoginSuccess U*N*T");
        Assert.Equal("token=T checkID userType userid=U", Fields(channel.ReqSDKHttpLogin()));
        Follows("OnSwitchSuccess V*N");      // too short to say who it is
        Assert.Equal("token=T checkID userType userid=U", Fields(channel.ReqSDKHttpLogin()));
        Follows("OnSwitchSuccess V*N*R");
        Assert.Equal("token=R checkID userType userid=V", Fields(channel.ReqSDKHttpLogin()));
        Assert.Empty(log);
    }

    [Fact]
    public void Web_orders_count_money_as_their_provider_does()
    {
        using var orders = new OrderServer();
        SetVersion(orders.Address);
        var order = Brelm.SDK.PayInfo.Parse(purchase);
        new NubraPay("P", "A", "back").Pay(order, "wx");
        Until(() => orders.Forms.Count == 1);
        new NubraNewPay("back").Pay(order);
        Until(() => orders.Forms.Count == 2);
        Assert.Equal(
        [
            $"partner_id=P app_id=A wap_type=wx money=600 out_trade_no=o1 subject=宝箱 imei={Manager.DeviceID} qn=A return_url=back extra=1001:12345:2",
            // the "&" of the form's end is a blank here, and so is the address's own
            "notify_url=pay x return_url=back trade_amount=6 goods_name=宝箱 goods_desc=宝箱 extra=1001:12345:2",
        ], orders.Forms);
    }

    [Fact]
    public void Channels_beside_each_other_hear_only_their_own_answers()
    {
        Manager.Init("""{"vivo":"1","xiaomi":"1"}""");
        log.Clear();
        Assert.Equal("paid 支付成功", Follows("OnPaySuccess x"));
        Assert.Equal("paid", Follows("OnPayVivoSuccess x"));
    }

    [Fact]
    public void A_receipt_carries_what_the_store_knows_of_the_player_now()
    {
        Attach("yyb");
        Follows("OnLoginSuccess qq*K*O");
        SdkHost.Current.Answer = static call => call.Method == "getLoginRecord" ? 0 : "<" + call.Method + ">";
        Assert.Equal(["<open_id>", "<getPayToken>", "<pf>", "<pf_key>"], Manager.Plugin<PluginYyb>()!.GetPayargs());
        Follows("OnLoginSuccess wx*K*O");
        Assert.Equal("<getAccessToken>", Manager.Plugin<PluginYyb>()!.GetPayargs()[1]);
    }

    void Attach(string channel)
    {
        Manager.Init($$"""{"{{channel}}":"1"}""");
        log.Clear();
    }

    /// <summary>Does one thing and tells all that came of it.</summary>
    string Follows(string act)
    {
        log.Clear();
        var (name, text) = act.Split(' ', 2) is [var first, var rest] ? (first, rest) : (act, "");
        switch (name)
        {
            case "start": Manager.Init("""{"yijie":"1"}"""); break;
            case "open": Manager.IsLoginSuccess(true); break;
            case "create": PluginsSdkMgr.CREATEROLE.Raise(role); break;
            case "enter": PluginsSdkMgr.ROLEENTERGAME.Raise(role); break;
            case "upgrade": PluginsSdkMgr.ROLEUPGRADE.Raise(role); break;
            case "leave": Manager.Logout(); break;
            case "pay": PluginsSdkMgr.USERPAY.Raise(purchase); break;
            case "wait": game.StepFor(1.1); break;
            default: SdkHost.Current.Send(PluginsSdkMgr.ObjectName, name, text); break;
        }
        if (game.QuitAsked && !hasQuit) log.Add("quit");
        hasQuit = game.QuitAsked;
        var follows = string.Join("; ", log);
        if (Shown is not { } shown) return follows;
        game.StepFor(3);
        return $"{follows} {shown}";
    }

    static string? Shown =>
        ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal).FirstOrDefault(static unit => unit.IsLife)?.mTransform!.Object.GetBelow<Label>()!.Text;

    static void SetVersion(string orders)
    {
        VersionMgr.Instance.Init($$"""[{"name":"1.0.0","paycburl":"pay&x","orderurl":"{{orders}}","sdkinfo":"A|B"}]""");
        VersionMgr.Instance.CheckVersion();
    }

    /// <summary>The fields without those that are the same everywhere.</summary>
    static string Fields(OrderedDictionary<string, string> fields)
    {
        Assert.Equal(("6007", Manager.DeviceID, "3"), (fields["cmdID"], fields["checkID"], fields["userType"]));
        return string.Join(' ', fields.Skip(1).Select(static field => field.Key is "checkID" or "userType" ? field.Key : $"{field.Key}={field.Value}"));
    }

    /// <summary>Takes orders and gives each the same reply.</summary>
    sealed class OrderServer : IDisposable
    {
        readonly HttpListener listener;
        readonly ConcurrentQueue<string> forms = new();

        public OrderServer()
        {
            (listener, var address) = FreePort.Listen();
            Address = address + "/";
            new Thread(Serve) { IsBackground = true }.Start();
        }

        public string Address { get; }
        public string Reply { get; set; } = "";
        public IReadOnlyCollection<string> Forms => forms;

        public void Dispose() => listener.Close();

        void Serve()
        {
            try
            {
                while (true)
                {
                    var context = listener.GetContext();
                    using var body = new StreamReader(context.Request.InputStream);
                    forms.Enqueue(HttpUtility.UrlDecode(body.ReadToEnd()).Replace('&', ' '));
                    context.Response.OutputStream.Write(Encoding.UTF8.GetBytes(Reply));
                    context.Response.Close();
                }
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException) { }
        }
    }
}
