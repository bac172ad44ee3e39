namespace Bannerhall.Game;

/// <summary>
/// Brings a player whose connection stands into the game: sign-in (10001), player (10003), heroes, the data of all
/// features, and the first scene. Each answer leads to the next request.
/// </summary>
public sealed partial class MsgLogin : Handler<MsgLogin>
{
    public static readonly GameEvent<int> LevelReached = new(EventNameMgr.UPGRADE_LV);

    public static readonly GameEvent<bool> CreditRaised = new("PRO_VIP_000001");
    public static readonly GameEvent EntriesTold = new(PanelEventID.EV_PUSH_CHECKPOINT_COUNT);
    public static readonly GameEvent LevelRaised = new("PRO_UPLEVL");
    public static readonly GameEvent<string?, string?> PlayerChanged = new(PanelEventID.EV_PLAYER_INFO);
    public static readonly GameEvent PortraitChanged = new(PanelEventID.EV_PLAYER_CHANGEICON_OK);
    public static readonly GameEvent VipLevelForSignIn = new(PanelEventID.EV_QIANDAO_UPDATAVIP);
    public static readonly GameEvent VipLevelTold = new(PanelEventID.EV_VIP_UPDARA);

    const uint PlayerRequestId = 337;      // always this number, whoever plays
    const uint PushedOffLine = 10016, Maintenance = 10017, NotOpenYet = 10018, TokenExpired = 10019;
    const int PlaysElsewhere = 60459;
    const float BeforeNextTry = 0.2f;
    const int MostRefusals = 5;
    const int FirstStage = 3;

    public void Init()
    {
        On("10001", ResLogin);
        On<Push10002>(ResPushPlayer);
        On<Push10004>(ResPustMessage);
        On("10003", ResInitPlayer);
        On("10053", ResChangeIcon);
        On<Push10018>(PushCheckPointCount);
        On<Push15803>(PushChangeEventMessage);
        IsFristCheckGroup = true;
        ZEventCenter.AddEventListener(UIMgr.LOAD_SCENE_PANEL_OK, AskForName);
    }

    int refusals;      // of the player who has signed in, one after the other

    static LoginData Data => ZORUR.GameDataMgr.loginData;

    public void ReqLogin(string token, uint uid, uint userType, string checkID)
    {
        const string CheckMark = "dorvikAddRyType_";
        var version = VersionMgr.Instance;
        if (version.userType != 0) userType = version.userType;
        if (VersionMgr.enabled
            && version.currentVS?.sdkinfo.Split('|').FirstOrDefault(static piece => piece.Contains(CheckMark, StringComparison.Ordinal)) is { } piece)
            checkID = piece.Replace(CheckMark, "");
        EDebug.Log($"游戏登录:{uid}   {userType}    {checkID}");
        SendNow(new Request10001
        {
            token = token, uid = uid, userType = userType, checkID = checkID, serverID = Data.CurrentServerUnit.server_id,
            deviceInfo = new()
            {
                deviceid = ZAD.PluginsSdkMgr.Game_getDeviceId, idfv = "unknown", idfa = "unknown", cch_id = version.cch_id, md_id = version.md_id
            },
        });
    }

    /// <summary>The account service's token, with the device, as the game server wants it.</summary>
    public void ReqLogin()
    {
        var login = Data.sdkLoginData;
        ReqLogin(login?.token ?? "", (uint)(login?.uid ?? 0), ZAD.PluginsSdkMgr.IsLoginClick ? 3u : 2u, ZAD.PluginsSdkMgr.DeviceID);
    }

    /// <summary>The player is signing in, and the server tells all that he has: lists are whole. Later ones may bring only a part.</summary>
    public bool IsTellingAll { get; private set; }

    public void ReqInitPlayer(uint uid) => IsTellingAll = SendNow(new Request10003 { uid = uid });

    void ResLogin(ServerMessage message)
    {
        EDebug.Log($"登录状态{message.code}");
        if (message.code == 0)
        {
            var (login, server) = (Data.sdkLoginData, Data.CurrentServerUnit);
            PluginTlog.INIT.Raise([login?.cchOpenID, login?.tclient, $"{server.server_id}", server.showname]);
            ReqInitPlayer(PlayerRequestId);
            return;
        }
        Login.isLoging = false;
        switch (message.code)
        {
            case PushedOffLine when ConnectionScreens.Instance.IsInGame(): Refuse(Text(PlaysElsewhere)); break;
            case PushedOffLine:
                ZAD.Logout(static () =>
                {
                    EDebug.Log("被踢下线注销");
                    Login.isLogout = Login.isAutoLogin = true;
                    JsClient.instance.Logout();
                    if (ZAD.PluginsSdkMgr.IsLoginClick) ZAD.PluginsSdkMgr.OpenUserLogin();
                    else Screens.loginMdt?.SignInAgain();      // the old token opens no door any more
                });
                break;
            case Maintenance: Refuse(Text(30010)); break;
            case NotOpenYet: Refuse(OpeningText(Data.CurrentServerUnit.startTime)); break;
            case TokenExpired:
                Refuse(Text(Texts.SignInExpired));
                Data.beforHpptTime = float.NegativeInfinity;      // the next tap on the login button gets a new one
                break;
            default:
                EDebug.LogError($"登录状态{message.code}");
                Refuse("");      // the code's own text says why; the next tap connects anew
                break;
        }
    }

    static void Refuse(string why)
    {
        JsClient.instance.Logout();
        if (!ConnectionScreens.Instance.IsInGame())
        {
            if (why != "") FloatTextMgr.Show(why);
            return;
        }
        // The connection was lost in play, where no button leads to another try.
        if (why != "") new OneAnswer().WaitFor(UIMgr.LOAD_SCENE_PANEL_OK, () => Screens.OpenDialogFace(why, DialogType.Middle_Sure));
        ZAD.Logout(null);
    }

    static string OpeningText(string startTime) => startTime == "" ? Text(30012) : Text(30011, [.. startTime.Split('-').Take(5)]);

    void ResInitPlayer(ServerMessage message)
    {
        IsTellingAll = false;
        if (message.code != 0)
        {
            BeginAnew(message.code);
            return;
        }
        if (message.Body<Response10003>() is { } answer) ZAD.TimeMgr.mergeServerTime = answer.mergeServerTime;

        ZEventCenter.AddEventListener(MsgHero.AllTold, ResHeroOnline);
        MsgHero.Instance.ReqHeroOnline(true);

        // The battle goes on, and also one that ended while the connection was gone gets its result.
        if (GameMgr.instance != null && Levels.curMapID is not (0 or SceneMgr.MainCity))
            Data.isReconnectionInCheck = !ZORUR.LevelMgr.IsReported;
    }

    /// <summary>The server has let the player in and doesn't tell what he has: it is asked some more times.</summary>
    public void BeginAnew(uint code)
    {
        ZEventCenter.RemoveEventListener(MsgHero.AllTold, ResHeroOnline);
        if (++refusals == MostRefusals || code == JsClient.NoAnswer)      // it was waited for long enough
        {
            (refusals, Login.isLoging) = (0, false);
            Refuse("");      // it won't change its mind; the player may try again
            return;
        }
        JsClient.instance.Logout();
        BehaviourUtil.JSDelayCall(BeforeNextTry, static () => Screens.loginMdt?.StartServerConnection());
    }

    void ResHeroOnline()
    {
        refusals = 0;
        ZEventCenter.RemoveEventListener(MsgHero.AllTold, ResHeroOnline);
        ZEventCenter.AddEventListener(MsgRequestManage.Ended, OnAllTold);
        ZORUR.MsgRequestMgr.StartRequest();
    }

    /// <summary>All data is here.</summary>
    void OnAllTold()
    {
        ZEventCenter.RemoveEventListener(MsgRequestManage.Ended, OnAllTold);
        if (Player.IsNamed || Player.Level >= 2) Player.ReportEntering();
        ZAD.PluginsSdkMgr.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_ENTER_GAME");
        Player.CurEnterGameTime = (uint)ZAD.TimeMgr.serverTime;
        if (ZORUR.LoadingWhirlMgr.IsReMsgConnection) Screens.CloseLoadingWhirlFace();      // back where the player was
        else CheckLoadScene();
    }

    public void CheckLoadScene()
    {
        ZAD.GlobalGOMgr.ClearLock();
        ZORUR.SubAssetJSMgr.CheckDown(ResloadScene);
    }

    /// <summary>Into the main city, or the first guided stage for who is quite new.</summary>
    public void ResloadScene()
    {
        const uint Opening = 999999;
        Screens.OpenLoadingFace();
        var guide = ZORUR.GameDataMgr.guideData;
        if (Setting(Config.first_battle_off) > 0 || guide.IsActivedGuideGroup(Opening) || Player.Level >= 2)
        {
            ZAD.SceneMgr.LoadScene(SceneMgr.MainCity);
            return;
        }
        guide.isReconnect = false;      // steps of the tutorial are part of the battle, and this player has not seen the city yet
        Levels.EnterCheckPoint(FirstStage);
    }

    /// <summary>Who comes into the city without a name is asked for one, unless the tutorial sees to it.</summary>
    static void AskForName()
    {
        if (ZAD.SceneMgr.checkPoint is not { id: SceneMgr.MainCity } || Player.ID == 0 || Player.IsNamed || ZORUR.GuideMgr.IsGuide) return;
        CreateRoleFaceMdt.Ask();
    }

    /// <summary>The account's token has run out: signs the account in again and goes on with the new one.</summary>
    public void TokenRunOut()
    {
        EDebug.Log("登录token 失效--------------");
        ZEventCenter.AddEventListener(PluginsSdkMgr.SDKLOGINSUCCESS, ReLogin);
        if (VersionMgr.Instance.isSdkLogin) ZAD.PluginsSdkMgr.ReqSDKHttpLogin();
        else Screens.loginMdt?.SignInAgain();
    }

    void ReLogin(string answer)
    {
        ZEventCenter.RemoveEventListener(PluginsSdkMgr.SDKLOGINSUCCESS, ReLogin);
        if (AccountReply.Read<HTTPData>(answer) is not { code: 0 } reply) return;
        Data.SDKLoginSuccess(reply);
        ReqLogin();
    }

    public void ReqChangeIcon(string newRoleIcon) => Send(new Request10053 { newRoleIcon = newRoleIcon });

    static void ResChangeIcon(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request10053 ask) return;
        Player.Icon = ask.newRoleIcon;
        PortraitChanged.Raise();
    }
}
