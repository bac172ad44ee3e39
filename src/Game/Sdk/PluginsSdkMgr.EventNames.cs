namespace Bannerhall.Game;

// What the game and its services tell each other on the event bus.
partial class PluginsSdkMgr
{
    public const string LOGIN_SERVER_CONNECTION = "LOGIN_SERVER_CONNECTION";
    public const string SDKLOGINSUCCESS = "SDKLOGINSUCCESS", SDKLOGINERROR = "SDKLOGINERROR";
    public const string OPEN_USER_LOGIN = "requestOpenUserLogin";
    public const string REGISTER = "REGISTER", QUEUELOGIN = "QUEUELOGIN", QUEUELOGIN_SUCCESS = "QUEUELOGIN_SUCCESS";

    // These carry the role as PlayerData.RoleReport makes it.
    public const string ROLEENTERGAME = "ROLEENTERGAME", CREATEROLE = "CREATEROLE", ROLEUPGRADE = "ROLEUPGRADE";
    public const string PAY_UPGRADE_ROLE_DATA = "PAY_UPGRADE_ROLE_DATA";
    public const string EV_PLAY_RMB = "EV_PLAY_RMB", USER_GOLD = "USER_GOLD", SHARE = "SHARE", BIND = "BIND";

    /// <summary>A purchase for real money, as MsgVip orders it.</summary>
    public const string USERPAY = "USERPAY";
    public const string PAY_FAIL = "EV_OnPayFail", PAY_SUCCESS = "EV_OnPaySuccess", PAY_SUCCESS_SERVER = "PAY_SUCCESS_SERVER";

    // Voice chat.
    public const string BuildAudioMsg = "BuildAudioMsg";
    public const string XunFei_QuitChat = "XunFei_QuitShiLi", XunFei_CreateGroup = "XunFei_CreateGroup";
    public const string XunFei_CreateWorldGroupInfo = "XunFei_GetWorldGroupInfo", XunFei_JoinGroupInfo = "XunFei_JoinGroupInfo";
    public const string XunFei_JoinChat = "XunFei_JoinWorld", XunFei_CheckGroup = "XunFei_CheckGroup", XunFei_OnReceiveMessage = "XunFei_OnReceiveMessage";
}
