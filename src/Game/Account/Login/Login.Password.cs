namespace Bannerhall.Game;

// The form that gives one of the game's own accounts a new password.
partial class Login
{
    const int Differ = 60455, IsChanged = 60456, FillInAll = 60457;

    /// <summary>He reads of his new password, and is signed in with it meanwhile.</summary>
    bool isPasswordNew;

    TextInput[] PasswordFields => [view.owner_ip, view.old_ip, view.fresh_ip, view.again_ip];

    void InitPasswordForm()
    {
        foreach (var field in PasswordFields)
        {
            field.IsPassword = field != view.owner_ip;
            field.MaxLength = LongestEntry;
            field.Changed.Add(_ => view.fault_txt.Text = "");
        }
        view.toPassword_txt.OnTap(ShowPasswordForm);
        view.back_sp.OnTap(ShowAccountForm);
        view.save_sp.OnTap(ChangePassword);
        view.again_ip.Submitted.Set(_ => ChangePassword());
        view.PasswordObj.Active = false;
    }

    void ShowPasswordForm()
    {
        if (IsWaiting) return;
        foreach (var field in PasswordFields) field.Value = "";
        view.owner_ip.Value = view.name_ip.Value;
        view.AccountObj.Active = false;
        view.PasswordObj.Active = true;
    }

    void ChangePassword()
    {
        if (IsWaiting) return;
        var problem = Array.Exists(PasswordFields, static field => field.Value.Trim() == "") ? FillInAll
            : view.fresh_ip.Value != view.again_ip.Value ? Differ : 0;
        if (problem != 0)
        {
            view.fault_txt.Text = Text(problem);
            return;
        }
        ShowWaiting();
        ZORUR.JSSDKMgr.ReqHttpChangePassWord(view.owner_ip.Value.Trim(), view.old_ip.Value, view.fresh_ip.Value);
    }

    /// <summary>Whoever has changed his password is signed in with it.</summary>
    void PasswordAnswered(string answer)
    {
        view.Title.Active = false;
        if (AccountReply.Read<HTTPChangePassWordData>(answer) is not { } reply) AskToRetry(ChangePassword);
        else if (reply.code != 0) ZORUR.MsgCodeMgr.AddCode(reply.code, "login");
        else
        {
            view.PasswordObj.Active = false;
            Say(IsChanged);
            isPasswordNew = true;
            (locationID, password) = (view.owner_ip.Value.Trim(), view.fresh_ip.Value);
            SignInAgain();
        }
    }
}
