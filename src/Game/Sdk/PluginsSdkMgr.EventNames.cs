namespace Bannerhall.Game;

// What the game and its services tell each other on the event bus.
partial class PluginsSdkMgr
{
    public static readonly GameEvent LOGIN_SERVER_CONNECTION = new("LOGIN_SERVER_CONNECTION");
    public static readonly GameEvent<string> SDKLOGINSUCCESS = new("SDKLOGINSUCCESS");
    public static readonly GameEvent SDKLOGINERROR = new("SDKLOGINERROR");
    public const string OPEN_USER_LOGIN = "requestOpenUserLogin";
    public static readonly GameEvent REGISTER = new("REGISTER");
    public static readonly GameEvent<string> QUEUELOGIN = new("QUEUELOGIN");
    public static readonly GameEvent QUEUELOGIN_SUCCESS = new("QUEUELOGIN_SUCCESS");

    // These carry the role as PlayerData.RoleReport makes it.
    public static readonly GameEventOfMany ROLEENTERGAME = new("ROLEENTERGAME");
    public static readonly GameEventOfMany CREATEROLE = new("CREATEROLE");
    public static readonly GameEventOfMany ROLEUPGRADE = new("ROLEUPGRADE");
    public static readonly GameEventOfMany PAY_UPGRADE_ROLE_DATA = new("PAY_UPGRADE_ROLE_DATA");
    public static readonly GameEventOfMany EV_PLAY_RMB = new("EV_PLAY_RMB");
    public static readonly GameEventOfMany USER_GOLD = new("USER_GOLD");
    public static readonly GameEventOfMany SHARE = new("SHARE");
    public static readonly GameEventOfMany BIND = new("BIND");

    /// <summary>A purchase for real money, as MsgVip orders it.</summary>
    public static readonly GameEventOfMany USERPAY = new("USERPAY");
    public static readonly GameEvent PAY_FAIL = new("EV_OnPayFail");
    public static readonly GameEventOfMany PAY_SUCCESS = new("EV_OnPaySuccess");
    public static readonly GameEventOfMany PAY_SUCCESS_SERVER = new("PAY_SUCCESS_SERVER");

    // Voice chat.
    public static readonly GameEvent<bool, string> BuildAudioMsg = new("BuildAudioMsg");
    public static readonly GameEvent<string> XunFei_QuitChat = new("XunFei_QuitShiLi");
    public static readonly GameEvent<int, string> XunFei_CreateGroup = new("XunFei_CreateGroup");
    public static readonly GameEvent<string, int> XunFei_CreateWorldGroupInfo = new("XunFei_GetWorldGroupInfo");
    public static readonly GameEvent<string, int> XunFei_JoinGroupInfo = new("XunFei_JoinGroupInfo");
    public static readonly GameEvent<string?, int> XunFei_JoinChat = new("XunFei_JoinWorld");
    public static readonly GameEvent<string> XunFei_CheckGroup = new("XunFei_CheckGroup");
    public static readonly GameEvent<string> XunFei_OnReceiveMessage = new("XunFei_OnReceiveMessage");
}
