namespace Bannerhall.Game;

// From the login button to the game server.
partial class Login
{
    const int AcceptTerms = 60452, OtherServerVersion = 30030, SwitchVersion = 30031, UpdateClient = 30032;

    void OnCLickLogin()
    {
        if (!view.Toggle.Value)
        {
            Say(AcceptTerms);
            return;
        }
        Sdk.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_CLICK_LOGINBUTTON");
        if (isProofRefused && !isLoging && !IsWaiting)
        {
            isProofRefused = false;
            Sdk.ChangeAccount();
            return;
        }
        if (isLoging || IsWaiting || Sdk.IsLoginClick && !Sdk.IsLoginSuccess(true)) return;
        if (!Sdk.IsLoginClick && locationID == "")
        {
            ShowAccountForm();
            return;
        }
        if (!Sdk.IsLoginClick && !islogin)
        {
            SignInAgain();
            return;
        }
        var isFresh = RunningGame.Current.Clock.RealTime - Data.beforHpptTime < FreshFor;
        if (Data.CurrentServerUnit.state != ServerUnit.Closed && isFresh)
        {
            if (Data.QueueNum == 0)
            {
                EnterGame();
                return;
            }
            Data.isAgain = false;
            Screens.OpenQueueLoginFace(locationID);
            return;
        }
        // Once more with a new sign-in, whose answer comes back here.
        Data.isAgain = !Data.isAgain;
        if (!Data.isAgain) Say(Texts.SignInExpired);
        else SignInAnyway();
    }

    void SignInAnyway()
    {
        if (Sdk.IsLoginClick) Sdk.ReqSDKHttpLogin();
        else SignInAgain();
    }

    void EnterGame()
    {
        if (gmInputIP != "") curSerhost = gmInputIP;
        isLoging = islogin;
        // Done with, or the sign-in after a later logout would walk into the game by itself.
        var isAgain = Data.isAgain;
        Data.isAgain = false;
        if (VersionMgr.IsBackDownload)
        {
            Connect();
            return;
        }
        var wasPaused = ZAD.SubAssetMgr.isPause;
        ZAD.SubAssetMgr.isPause = UnzipABAsset.Instance.isPause = true;
        VersionMgr.Instance.LoadAllVSCfg(1, () =>
        {
            UnzipABAsset.Instance.isPause = false;
            ZAD.SubAssetMgr.isPause = wasPaused;
            if (!VersionMgr.enabled || CheckVersion(isAgain)) Connect();
        });
    }

    void Connect()
    {
        WriteLocationData();
        JsClient.instance.Logout();      // a refused sign-in leaves its connection open, perhaps to another server
        StartServerConnection();
    }

    /// <summary>Whether this client fits the server; if not, the player is told and offered what helps.</summary>
    /// <param name="isListNew">The list of servers has just been asked for.</param>
    bool CheckVersion(bool isListNew)
    {
        var versions = VersionMgr.Instance;
        var (ours, wanted) = (versions.currentVS?.servervs, Data.CurrentServerUnit.clientVersion);
        EDebug.Log($"{ours} || {wanted}");
        if (ours == wanted)
        {
            if (versions.isSame) return true;
            Offer(UpdateClient, versions.currentVS);
        }
        else if (versions.currentVS is not { isFirst: true } && versions.GetvsInfoByName("first") is { } first && first.servervs == wanted)
            Offer(SwitchVersion, first);
        else if (!isListNew)
        {
            // The list of servers may be older than an update of theirs: a new sign-in brings a new one, and comes back here.
            Data.isAgain = true;
            SignInAnyway();
        }
        else Screens.OpenDialogFace(Text(OtherServerVersion), DialogType.Middle_Sure);
        isLoging = false;
        return false;
    }

    static void Offer(int text, VersionInfo? version) => Screens.OpenDialogFace(Text(text), DialogType.Yes_No,
    [
        () =>
        {
            ZAD.SubAssetMgr.Stop();
            ABCheckUpdate.Instance.UpdateVersion(version!);
        },
    ]);

    /// <summary>One try to reach the chosen server. Without any left the player is logged out.</summary>
    public void StartServerConnection()
    {
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, EndServerConnection);
        if (IsServerClose)
        {
            // From a game in play this leads back to the login scene; there the screen starts anew.
            ZAD.Logout(() =>
            {
                ZORUR.Logout();
                ZORUR.UIMgr.Open(uiData);
            });
            return;
        }
        ConnectCount--;
        var server = Data.CurrentServerUnit;
        (curSerhost, port) = (server.host, (int)server.ports.FirstOrDefault());
        EDebug.Log($"开始连接服务器:{curSerhost}    {port}      {ConnectCount}");
        JsClient.instance.Run(curSerhost, port);
    }

    void EndServerConnection()
    {
        EDebug.Log($"成功连接服务器:{curSerhost}     {port}      {ConnectCount}");
        ConnectCount = Tries;
        ZEventCenter.RemoveEventListener(Client.LOGIN_SERVER, EndServerConnection);
        MsgLogin.Instance.ReqLogin();
    }
}
