namespace Bannerhall.Game;

// Signing the account in: what the account service answers, and the form for accounts of the game's own.
partial class Login
{
    const int FillInBoth = 60453;

    void HttpLoginSuccess(ZEvent ev)
    {
        islogin = true;
        isLogout = false;
        if (AccountReply.Read<HTTPData>(ev.arg) is not { } reply) return;
        switch (reply.code)
        {
            case 0: ShowAccount(reply); break;
            // A name that nobody has becomes the player's.
            case (int)NoSuchAccount when !Sdk.IsLoginClick: ZORUR.JSSDKMgr.ReqHttpRegister(locationID, password); break;
            default:
                ZORUR.MsgCodeMgr.AddCode((uint)reply.code, "login");
                if (!Sdk.IsLoginClick) ShowAccountForm();
                break;
        }
        if (Data.isAgain) OnCLickLogin();
        ZORUR.JSSDKMgr.ReqHttpQueueLogin(locationID);
        Sdk.IsLoginSuccess(true);
    }

    void ShowAccount(HTTPData reply)
    {
        const int Bulletin = 118;
        Data.SDKLoginSuccess(reply);
        ShowName();
        view.AccountObj.Active = false;
        view.LoginObj.Active = true;
        ShowServer();
        if (Data.CurrentServerUnit.server_id == 0) ZORUR.FaceCenter.OpenLoginSeleAreaNewFace();
        if (isFrist && ZORUR.GameDataMgr.functionData.IsOpenFunction(Bulletin)) ZORUR.FaceCenter.OpenBulletinFace();
        isFrist = false;
        if (!isAutoLogin) return;
        isAutoLogin = false;
        EnterGame();
    }

    void HttpLoginError(ZEvent ev)
    {
        isLogout = false;
        AskToRetry(Sdk.IsLoginClick ? Sdk.ReqSDKHttpLogin : SignInAgain);
    }

    static void AskToRetry(Action retry) => ZORUR.FaceCenter.OpenDialogFace(JSUtil.FormatUIString(50116), DialogType.Middle_Sure, [retry]);

    void HttpQueueLogin(ZEvent ev)
    {
        if (AccountReply.Read<HTTPQUEUEData>(ev.arg) is { code: 0, data: { } place }) Data.QueueNum = (uint)place.queue;
    }

    void InitAccountForm()
    {
        view.password_ip.IsPassword = true;
        view.name_ip.MaxLength = view.password_ip.MaxLength = 32;
        view.name_ip.Submitted.Set(_ => UiCamera.Current.Alive()?.Focus(view.password_ip));
        view.password_ip.Submitted.Set(_ => SendForm(ZORUR.JSSDKMgr.ReqHttpLogin));
        view.enter_sp.OnTap(() => SendForm(ZORUR.JSSDKMgr.ReqHttpLogin));
        view.register_sp.OnTap(() => SendForm(ZORUR.JSSDKMgr.ReqHttpRegister));
        view.guest_sp.OnTap(static () => ZORUR.JSSDKMgr.ReqHttpFastLogin());
        view.close_sp.OnTap(HideAccountForm);
        view.AccountObj.Active = false;
    }

    void ShowAccountForm()
    {
        view.AccountObj.Active = true;
        view.LoginObj.Active = false;
        view.name_ip.Value = locationID;
        view.password_ip.Value = "";
    }

    void HideAccountForm()
    {
        view.AccountObj.Active = false;
        view.LoginObj.Active = true;
    }

    void SendForm(Action<string, string> send)
    {
        if (view.name_ip.Value.Trim() == "" || view.password_ip.Value == "")
        {
            FloatTextMgr.Show(JSUtil.FormatUIString(FillInBoth));
            return;
        }
        (locationID, password) = (view.name_ip.Value.Trim(), view.password_ip.Value);
        send(locationID, password);
    }

    /// <summary>An account has been made for a guest: signs it in.</summary>
    void GuestLogin(ZEvent ev)
    {
        if (AccountReply.Read<HTTPFastLoginData>(ev.arg) is not { } reply) AskToRetry(ZORUR.JSSDKMgr.ReqHttpFastLogin);
        else if (reply.code != 0 || reply.data == null) ZORUR.MsgCodeMgr.AddCode(reply.code, "login");
        else
        {
            (locationID, password) = (reply.data.username, ZORUR.JSSDKMgr.PasswordDecrypt(reply.data.password));
            SignInAgain();
        }
    }
}
