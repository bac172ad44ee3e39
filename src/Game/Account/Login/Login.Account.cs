namespace Bannerhall.Game;

// Signing the account in: what the account service answers, and the form for accounts of the game's own.
partial class Login
{
    const int LongestEntry = 32;
    const int FillInBoth = 60453, NobodyHasName = 60454, SignedIn = 40137, NotSignedIn = 40126, GuestIsLocked = 60458;

    /// <summary>Nobody but this device knows a guest's password: whoever plays as somebody else meanwhile must find him again.</summary>
    const string GuestKey = "_guest", GuestPasswordKey = "_guestPassword";

    /// <summary>Whose servers are shown. The form may hold another name, which nobody has let in yet.</summary>
    (string Name, string Password) signedIn = ("", "");

    /// <summary>The account service hasn't answered yet.</summary>
    bool IsWaiting => view.Title.Active;

    void HttpLoginSuccess(string answer)
    {
        if (AccountReply.Read<HTTPData>(answer) is not { } reply)
        {
            HttpLoginError();
            return;
        }
        islogin = true;
        isLogout = view.Title.Active = false;
        isProofRefused = reply.code != 0 && Sdk.IsLoginClick;
        switch (reply.code)
        {
            case 0: ShowAccount(reply); break;
            case (int)WrongPassword when isProofRefused:
                ShowName();
                Say(Texts.SignInExpired);
                break;
            case (int)NoSuchAccount when !Sdk.IsLoginClick: MakeAccount(); break;
            default:
                ZORUR.MsgCodeMgr.AddCode((uint)reply.code, "login");
                if (!Sdk.IsLoginClick) ShowAccountForm();
                break;
        }
        if (Data.isAgain) OnCLickLogin();
        if (isProofRefused) return;
        ZORUR.JSSDKMgr.ReqHttpQueueLogin(locationID);
        var isInChannel = Sdk.IsLoginSuccess(true);
        var isGreeted = ZORUR.UIMgr.isOpeningFace(PanelID.BulletinFace) || ZORUR.UIMgr.isOpenFace(PanelID.BulletinFace)      // by a notice to read
            || isPasswordNew;
        isPasswordNew = false;
        if (reply.code == 0 && !isGreeted) Say(isInChannel ? SignedIn : NotSignedIn);
    }

    /// <summary>A name that nobody has becomes the player's. One that was typed may be a slip: there the player is asked.</summary>
    void MakeAccount()
    {
        var isTyped = view.AccountObj.Active && locationID != StoredSettings.GetString(GuestKey);
        if (isTyped) Screens.OpenDialogFace(Text(NobodyHasName, locationID), DialogType.Cancel_Sure, [Register]);
        else Register();
    }

    void Register() => ZORUR.JSSDKMgr.ReqHttpRegister(locationID, password);

    void OnAsked()
    {
        if (!Sdk.IsLoginClick) ShowWaiting();      // channels have signs of their own
    }

    void ShowWaiting()
    {
        view.Title.Active = true;
        view.Title.Get<TweenAlpha>()?.Restart();
    }

    void ShowAccount(HTTPData reply)
    {
        Data.SDKLoginSuccess(reply);
        signedIn = (locationID, password);
        WriteLocationData();      // whatever ends the program, the next start knows him
        ShowName();
        view.AccountObj.Active = false;
        view.LoginObj.Active = true;
        ShowServer();
        if (Data.CurrentServerUnit.server_id == 0) Screens.OpenLoginSeleAreaNewFace();
        if (isFrist && BulletinFaceMdt.IsNews && IsOpen(Function.Bulletin)) Screens.OpenBulletinFace();
        isFrist = false;
        if (!isAutoLogin) return;
        isAutoLogin = false;
        EnterGame();
    }

    void HttpLoginError()
    {
        isLogout = view.Title.Active = false;
        AskToRetry(Sdk.IsLoginClick ? Sdk.ReqSDKHttpLogin : SignInAgain);
    }

    static void AskToRetry(Action retry) => Screens.OpenDialogFace(Text(50116), DialogType.Middle_Sure, [retry]);

    void HttpQueueLogin(string answer)
    {
        if (AccountReply.Read<HTTPQUEUEData>(answer) is { code: 0, data: { } place }) Data.QueueNum = (uint)place.queue;
    }

    void InitAccountForm()
    {
        view.password_ip.IsPassword = true;
        view.name_ip.MaxLength = view.password_ip.MaxLength = LongestEntry;
        view.name_ip.Submitted.Set(_ => UiCamera.Current.Alive()?.Focus(view.password_ip));
        view.password_ip.Submitted.Set(_ => SendForm(ZORUR.JSSDKMgr.ReqHttpLogin));
        view.enter_sp.OnTap(() => SendForm(ZORUR.JSSDKMgr.ReqHttpLogin));
        view.register_sp.OnTap(() => SendForm(ZORUR.JSSDKMgr.ReqHttpRegister));
        view.guest_sp.OnTap(AskForGuest);
        view.close_sp.OnTap(HideAccountForm);
        foreach (var field in new[] { view.name_ip, view.password_ip }) field.Changed.Add(_ => view.problem_txt.Text = "");
        view.AccountObj.Active = false;
    }

    void ShowAccountForm()
    {
        view.problem_txt.Text = "";
        view.PasswordObj.Active = false;
        view.AccountObj.Active = true;
        view.LoginObj.Active = false;
        view.close_sp.Object.Active = signedIn.Name != "";      // behind the form there is nothing for nobody
        view.name_ip.Value = locationID;
        view.password_ip.Value = "";
    }

    void HideAccountForm()
    {
        if (IsWaiting) return;      // the answer is for the name in the form
        (locationID, password) = signedIn;
        view.AccountObj.Active = false;
        view.LoginObj.Active = true;
    }

    void SendForm(Action<string, string> send)
    {
        if (IsWaiting) return;
        if (view.name_ip.Value.Trim() == "" || view.password_ip.Value == "")
        {
            view.problem_txt.Text = Text(FillInBoth);      // until somebody types
            return;
        }
        (locationID, password) = (view.name_ip.Value.Trim(), view.password_ip.Value);
        send(locationID, password);
    }

    void AskForGuest()
    {
        if (IsWaiting) return;
        if (!StoredSettings.Has(GuestKey)) MakeGuest();
        else if (ProtectedText.Read(GuestPasswordKey) is { } secret)
        {
            (locationID, password) = (StoredSettings.GetString(GuestKey), secret);
            SignInAgain();
        }
        else Screens.OpenDialogFace(Text(GuestIsLocked, StoredSettings.GetString(GuestKey)), DialogType.Cancel_Sure, [MakeGuest]);
    }

    void MakeGuest()
    {
        ShowWaiting();
        ZORUR.JSSDKMgr.ReqHttpFastLogin();
    }

    /// <summary>An account has been made for a guest: signs it in.</summary>
    void GuestLogin(string answer)
    {
        view.Title.Active = false;
        if (AccountReply.Read<HTTPFastLoginData>(answer) is not { } reply) AskToRetry(MakeGuest);
        else if (reply.code != 0 || reply.data == null) ZORUR.MsgCodeMgr.AddCode(reply.code, "login");
        else
        {
            // One that couldn't be opened is kept, for whoever brings its key back.
            if (StoredSettings.Has(GuestKey))
                StoredSettings.Set($"{GuestPasswordKey}.{StoredSettings.GetString(GuestKey)}", StoredSettings.GetString(GuestPasswordKey));
            (locationID, password) = (reply.data.username, ZORUR.JSSDKMgr.PasswordDecrypt(reply.data.password));
            StoredSettings.Set(GuestKey, locationID);
            ProtectedText.Store(GuestPasswordKey, password);
            SignInAgain();
        }
    }
}
