namespace Bannerhall.Game;

/// <summary>A purchase as the partner takes it.</summary>
public sealed record PartnerOrder
{
    public string channel = "", gameId = "", plenxAccount = "", uid = "", cpOrder = "", currencyType = "", price = "", productId = "", productName = "",
        productDes = "", productUnit = "", roleId = "", roleName = "", roleLv = "", logicId = "", logicName = "";
    public int diamond_left, diamond_obtain;
    public string extra = "";
    public int rmb;
    public string inPurchaseID = "";

    /// <summary>What the reports of a payment carry, in this order.</summary>
    public object?[] Items() =>
    [
        channel, gameId, plenxAccount, uid, cpOrder, currencyType, price, productId, productName, productDes, productUnit, roleId, roleName,
        roleLv, logicId, logicName,
        diamond_left, diamond_obtain, extra,
    ];
}

/// <summary>Who has signed in with the partner. A failed try leaves it as it was.</summary>
public sealed record PartnerAccount(string Id, string Token, string Uid)
{
    public static readonly PartnerAccount None = new("", "", "");
}

/// <summary>The publishing partner's accounts and payments: the channel of builds that no distribution channel has.</summary>
public sealed class PluginPlenx : IPluginSDK, IChannelLogin
{
    const float SecondsBeforeLogin = 1;
    const int FewestRoleItems = 10;

    AndroidSDK? sdk;
    uint opening;

    public PartnerAccount Account { get; private set; } = PartnerAccount.None;
    public bool IsLogin { get; private set; }

    /// <summary>The last order; it stays after the payment, for those who report it.</summary>
    public PartnerOrder tempPayData { get; private set; } = new();

    static PluginsSdkMgr Manager => PluginsSdkMgr.Instance;

    public override void Init()
    {
        Hear(PluginsSdkMgr.ROLEENTERGAME, RoleEnterGame);
        Hear(PluginsSdkMgr.CREATEROLE, CreateRole);
        Hear(PluginsSdkMgr.ROLEUPGRADE, RoleUpgrade);
        Hear(PluginsSdkMgr.USERPAY, UserPay);
        Hear(PluginsSdkMgr.SDKLOGINSUCCESS, SdkLoginSucess);
        Hear(PluginsSdkMgr.PAY_UPGRADE_ROLE_DATA, RoleUpgrade);
        if (sdk != null) return;
        sdk = AndroidSDK.Create(this);
        BehaviourUtil.BackKeyPressed += Exit;
        Report("_EVENT_SDKINIT");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        BehaviourUtil.BackKeyPressed -= Exit;
    }

    public OrderedDictionary<string, string> ReqSDKHttpLogin() => !VersionMgr.Instance.isSdkLogin ? [] : new()
    {
        ["cmdID"] = "6007",
        ["token"] = Account.Token,
        ["checkID"] = Manager.DeviceID,
        ["userType"] = PluginsSdkMgr.UserType(otherwise: 3),
        ["gameID"] = PlenxGameIdConfig.GetGameId(),
    };

    /// <summary>Opens the sign-in whenever there is none, whatever the caller asks for.</summary>
    public bool IsLoginSuccess(bool isOpenUseLogin)
    {
        if (!VersionMgr.Instance.isSdkLogin || Account.Token != "") return true;
        Login();
        return false;
    }

    public void OpenUserLogin() => Login();

    /// <summary>Opens the sign-in in a moment: once, however often it is asked for until then.</summary>
    public void Login()
    {
        BehaviourUtil.StopRoutine(opening);
        opening = BehaviourUtil.DelayCall(SecondsBeforeLogin, () =>
        {
            Report("_EVENT_SDKLOGIN");
            sdk?.Login(PlenxGameIdConfig.GetChannelId(), PlenxGameIdConfig.GetGameId());
        });
    }

    public void Logout() => sdk?.Logout();

    /// <summary>The player wants to leave; the service says when he has.</summary>
    public void OnLogoutSuccess(string message) => Logout();
    public void Exit() => sdk?.Exit();
    public void StartWebView(string url) => sdk?.StartWebView(url);

    // The bridge's results; state 0 is a success. Their account, token and uid stay out of the log.
    public void OnLoginFinsh(int stateType, string accountId, string token, string uid, string error)
    {
        EDebug.Log($"The partner's sign-in ended with {stateType} {error}");
        IsLogin = stateType == 0;
        if (!IsLogin)
        {
            Report("_EVENT_SDKLOGIN_FAIL");
            return;
        }
        Account = new(accountId, token, uid);
        Report("_EVENT_SDKLOGIN_SUCESS");
        Manager.ReqSDKHttpLogin();
    }

    public void OnPayFinsh(int stateType, string error)
    {
        EDebug.Log($"The partner's payment ended with {stateType} {error}");
        Report(stateType == 0 ? "_EVENT_SDKPAY_SUCESS" : "_EVENT_SDKPAY_FAIL");
        if (stateType == 0) PluginsSdkMgr.PAY_SUCCESS.Raise(tempPayData.Items());
        else PluginsSdkMgr.PAY_FAIL.Raise();
    }

    public void OnLogoutFinsh(int stateType, string error)
    {
        EDebug.Log($"The partner's logout ended with {stateType} {error}");
        if (stateType != 0) return;
        (IsLogin, Account) = (false, PartnerAccount.None);
        ZAD.Logout(Login);
    }

    public void OnExitFinsh(int stateType, string error)
    {
        if (stateType != 0) return;
        MsgLogin.ReportLogout();
        Manager.Reyun_SetExit();
        Object.Game.Quit();
    }

    void RoleEnterGame(ZEvent ev) => ReportRole(SceneType.enterServer, ev);
    void CreateRole(ZEvent ev) => ReportRole(SceneType.createRole, ev);
    void RoleUpgrade(ZEvent ev) => ReportRole(SceneType.levelUp, ev);
    void SdkLoginSucess(ZEvent ev) => sdk?.UpdateRoleData(new(SceneType.sdkLoginSucess, Account.Id, "", "", "", "", "", "", "", "", ""));

    void ReportRole(SceneType kind, ZEvent ev)
    {
        if (ev.args is not { Length: >= FewestRoleItems }) return;
        EDebug.Log($"角色ID:{ev.Text(0)}\n 角色名称:{ev.Text(1)}\n 角色等级:{ev.Text(2)}\n 角色创建时间:{ev.Text(5)}\n"
            + $" 区服ID:{ev.Text(3)}\n区服名称:{ev.Text(4)}\nVIP等级：{ev.Text(8)}\n公会：{ev.Text(9)}");
        sdk?.UpdateRoleData(new(kind, Account.Id, ev.Text(5), ev.Text(0), ev.Text(1), ev.Text(2), ev.Text(8), ev.Text(3), ev.Text(4), ev.Text(9), ""));
    }

    void UserPay(ZEvent ev)
    {
        tempPayData = new()
        {
            channel = PlenxGameIdConfig.GetChannelId(), gameId = PlenxGameIdConfig.GetGameId(), plenxAccount = Account.Id, uid = Account.Uid,
            cpOrder = ev.Text(1), currencyType = ev.Text(17), price = ev.Text(0), productId = ev.Text(9), productName = ev.Text(2), productDes = ev.Text(2),
            productUnit = ev.Text(16), roleId = ev.Text(4), roleName = ev.Text(5), roleLv = ev.Text(6), logicId = ev.Text(7), logicName = ev.Text(8),
            diamond_left = ev.Whole(12), diamond_obtain = ev.Whole(14), extra = $"{ev.Text(7)}:{ev.Text(4)}:{ev.Text(3)}",
            rmb = CfgMgr.Instance.GetVipRechargeCfg(ev.Whole(9))?.rmb ?? tempPayData.rmb, inPurchaseID = ev.Text(18),
        };
        Report("_EVENT_SDKPAY");
        sdk?.Pay(tempPayData);
    }

    static void Report(string what) => Manager.Game_SetEvent(PluginsSdkMgr.GameId + what);
}
