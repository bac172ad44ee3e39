namespace Bannerhall.Game;

/// <summary>
/// The first screen: who plays, on which server, and the door to the game. It outlives its view: whoever loses the
/// connection comes back here for another try.
/// </summary>
[Screen(PanelID.LoginFace, Field = "loginMdt")]
public sealed partial class Login : MediatorBase<LoginUIPanel>, IZUpdate
{
    public static readonly GameEvent SELETE_AREA = new(nameof(SELETE_AREA));
    public static readonly GameEvent LOGIN_SELETE_NEW = new(nameof(LOGIN_SELETE_NEW));
    public static readonly GameEvent<string> GM_INPUT_IP = new(nameof(GM_INPUT_IP));

    const string NameKey = "_username", PasswordKey = "_password", HostKey = "_lastServerIP";
    const int Tries = 5;
    const int FreshFor = 1800;      // seconds that the account's sign-in is good for
    const uint NoSuchAccount = 10007, WrongPassword = 10008;

    /// <summary>What other features know of a sign-in under way.</summary>
    sealed class Flags { public bool IsLoging, IsAutoLogin, IsLogout; }

    static readonly PerGame<Flags> flags = new(static () => new Flags());

    string curSerhost = BuildSettings.Get("accountHost");
    int port = 20001;
    string locationID = "";
    string password = DefaultPassword;
    int ConnectCount = Tries;
    string gmInputIP = "";
    readonly EventListeners listeners = new();

    /// <summary>The account service has answered since the screen opened.</summary>
    bool islogin;

    /// <summary>The account service didn't take the channel's proof: the player has to sign in there again.</summary>
    bool isProofRefused;

    /// <summary>Nobody has signed in yet in this run.</summary>
    bool isFrist = true;

    /// <summary>The game server is being entered: the buttons do nothing.</summary>
    public static bool isLoging { get => flags.Value.IsLoging; set => flags.Value.IsLoging = value; }

    /// <summary>The next sign-in of the account goes on into the game by itself.</summary>
    public static bool isAutoLogin { get => flags.Value.IsAutoLogin; set => flags.Value.IsAutoLogin = value; }

    /// <summary>The player has left the game and the account service hasn't answered since.</summary>
    public static bool isLogout { get => flags.Value.IsLogout; set => flags.Value.IsLogout = value; }

    /// <summary>In force while the player has chosen none.</summary>
    public static string DefaultPassword => BuildSettings.Get("defaultPassword");

    /// <summary>No try is left: the next one logs out.</summary>
    public bool IsServerClose => ConnectCount < 1;

    static LoginData Data => ZORUR.GameDataMgr.loginData;
    static PluginsSdkMgr Sdk => ZAD.PluginsSdkMgr;

    public override void OnInit()
    {
        var root = UiRoot.Current!.Object;
        JSUtil.AddUIAnchorByPixel(view.ClientVer_txt.Object, ScreenSide.BottomLeft, new Vector2(30, 30), root);
        // Without a picture the scene behind the screen shows.
        view.bg_tex.MainTexture = BuiltInResources.Load("login_bg") as Texture;
        view.bg_tex.Object.Active = view.bg_tex.MainTexture is { Width: > 10 };
        JSUtil.SetAnchor(view.bg_tex, 540, -540, 0, 0, root, 2);

        isLoging = false;
        ReadLocationData();
        Listen();
        view.LoginObj.Active = true;
        view.Button_login_btn.OnTap(OnCLickLogin);
        view.Button_selete_area_btn.OnTap(OnClickServer);
        view.Input_change_sp.OnTap(OnClickAccount);
        view.terms.OnTap(static () => ShowPage(VersionMgr.Instance.currentVS?.tiaokuan));
        view.agreement.OnTap(static () => ShowPage(VersionMgr.Instance.currentVS?.xieyi));
        InitAccountForm();
        InitPasswordForm();
    }

    public override void OnOpen()
    {
        isLoging = islogin = false;
        UpdatePanel();
        UpdateWhileOpen(this);
        ConnectCount = Tries;
        EDebug.Log($"======登录============{RunningGame.Current.Clock.RealTime}");
        if (Sdk.IsLoginClick)
        {
            if (!Sdk.IsLoginSuccess(true)) return;
            Sdk.ReqSDKHttpLogin();
        }
        else if (locationID != "") SignInAgain();
        else ShowAccountForm();
        view.Toggle.Value = true;
    }

    /// <summary>The game is on its way: shown from the tap until the loading picture comes.</summary>
    public void ZUpdate() => view.Entering_go.Alive()?.Active = isLoging;

    public override void OnDestroy() => listeners.Clear();

    /// <summary>Asks the account service once more, for whoever signed in last.</summary>
    public void SignInAgain() => ZORUR.JSSDKMgr.ReqHttpLogin(locationID, password);

    void Listen()
    {
        listeners.Add(PluginsSdkMgr.LOGIN_SERVER_CONNECTION, OnAsked);
        listeners.Add(PluginsSdkMgr.SDKLOGINSUCCESS, HttpLoginSuccess);
        listeners.Add(PluginsSdkMgr.SDKLOGINERROR, HttpLoginError);
        listeners.Add(PluginsSdkMgr.QUEUELOGIN, HttpQueueLogin);
        listeners.Add(JSSDKMgr.GuestMade, GuestLogin);
        listeners.Add(JSSDKMgr.PasswordChanged, PasswordAnswered);
        listeners.Add(PluginsSdkMgr.QUEUELOGIN_SUCCESS, EnterGame);
        listeners.Add(SELETE_AREA, SeleteServerEvent);
        listeners.Add(GM_INPUT_IP, address => gmInputIP = address);
    }

    void UpdatePanel()
    {
        view.ClientVer_txt.Text = Text(40140, StoredSettings.GetString("CurrentVersion"));
        view.Label_area_name_txt.Text = view.Label_area_txt.Text = view.LabelAreaState.Text = "";
        if (Sdk.IsLoginClick) view.Label_area_name_txt.Text = "点击进入游戏登录";
        ShowName();
        view.Title.Active = false;
    }

    void ShowName()
    {
        var name = Sdk.IsLoginClick ? Sdk.ChannelAccount : locationID;
        view.Label_cur_accounts_txt.Text = name;
        view.Input_change_sp.Object.Active = name != "";
    }

    void OnClickServer()
    {
        Sdk.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_RES_SERVERLIST");
        if (isLoging || IsWaiting || Sdk.IsLoginClick && !Sdk.IsLoginSuccess(true)) return;
        Screens.OpenLoginSeleAreaNewFace();
    }

    void OnClickAccount()
    {
        if (isLoging || IsWaiting) return;
        if (Sdk.IsLoginClick) Sdk.ChangeAccount();
        else ShowAccountForm();
    }

    static void ShowPage(string? address)
    {
        EDebug.Log(address);
        Sdk.StartWebView(address);
    }

    void SeleteServerEvent()
    {
        ShowServer();
        ZORUR.JSSDKMgr.ReqHttpQueueLogin(locationID);      // each server has its own
    }

    void ShowServer()
    {
        var server = Data.CurrentServerUnit;
        view.Label_area_name_txt.Text = server.showname;
        view.Label_area_txt.Text = server.name;
        ServerState.Of(server.state, otherwise: ServerUnit.Free)?.Show(view.LabelAreaState);
    }

    void ReadLocationData()
    {
        curSerhost = StoredSettings.GetString(HostKey, curSerhost);
        locationID = StoredSettings.GetString(NameKey, locationID);
        if (StoredSettings.Has(PasswordKey)) password = ProtectedText.Read(PasswordKey) ?? password;
    }

    void WriteLocationData()
    {
        if (StoredSettings.Has(NameKey) && StoredSettings.GetString(NameKey) != locationID) Sdk.Shushu_ClearSuperTrackEvent();
        StoredSettings.Set(NameKey, locationID);
        ProtectedText.Store(PasswordKey, password);
        StoredSettings.Set(HostKey, curSerhost);
    }
}
