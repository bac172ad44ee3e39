namespace Bannerhall.Game;

/// <summary>A service from outside, as a component of the SDK manager's object.</summary>
public abstract class IPluginSDK : Component
{
    readonly List<(Happening Event, EventFunc<ZEvent> Hears)> listeners = [];

    /// <summary>Called once the plug-in has been attached; again when the manager starts again.</summary>
    public abstract void Init();

    /// <summary>Hears an event of the game's for as long as the plug-in is attached.</summary>
    protected void Hear(Happening happening, EventFunc<ZEvent> hears)
    {
        ZEventCenter.AddEventListener(happening.Name, hears);
        listeners.Add((happening, hears));
    }

    protected override void OnDestroyed()
    {
        foreach (var (happening, hears) in listeners) ZEventCenter.RemoveEventListener(happening.Name, hears);
    }
}

/// <summary>What the manager asks of whoever signs the player in.</summary>
public interface IChannelLogin
{
    /// <summary>What the account service checks the sign-in by, in the order in which it is sent.</summary>
    OrderedDictionary<string, string> ReqSDKHttpLogin();

    /// <param name="isOpenUseLogin">Opens the channel's sign-in when it hasn't been done.</param>
    bool IsLoginSuccess(bool isOpenUseLogin);
    void OpenUserLogin();
}

/// <summary>
/// A distribution channel: players sign in and pay through it. The manager asks it during sign-in; it hears the game's
/// events by itself, and the device calls the methods named On… with the channel's own texts.
/// </summary>
public abstract class IPluginGameSDK : IPluginSDK, IChannelLogin
{
    public override void Init()
    {
        Hear(PluginsSdkMgr.ROLEENTERGAME, RoleEnterGame);
        Hear(PluginsSdkMgr.USERPAY, UserPay);
    }

    public abstract OrderedDictionary<string, string> ReqSDKHttpLogin();

    public abstract bool IsLoginSuccess(bool isOpenUseLogin);
    public abstract void OpenUserLogin();
    public abstract void RoleEnterGame(ZEvent ev);
    public abstract void UserPay(ZEvent ev);

    public abstract void OnInitSuccess(string message);
    public abstract void OnInitFail(string message);
    public abstract void OnLoginSuccess(string message);
    public abstract void OnLoginFail(string message);
    public abstract void OnUserSwitchSuccess(string message);
    public abstract void OnUserSwitchFail(string message);
    public abstract void OnPaySuccess(string message);
    public abstract void OnPayFail(string message);
    public abstract void OnExitGameSuccess(string message);
    public abstract void OnExitGameFail(string message);
    public abstract void OnLogoutSuccess(string message);
    public abstract void OnLogoutFail(string message);
}
