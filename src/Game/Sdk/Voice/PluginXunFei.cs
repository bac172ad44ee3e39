/*
 * Passes the game's voice chat on to the device's service and takes in its answers. Init
 * subscribes to the game's events; entering the game signs the player in, and group requests are
 * dropped until the device has reported success. Ids of sent and received messages gather in one
 * list, which decides whether a sound can still be fetched. Playing uses the local file if there
 * is one; otherwise a download is asked for, and the device's later call stores the file and plays
 * it.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Voice chat: keeps the player in his groups, and sends, fetches and plays what is spoken.</summary>
public sealed class PluginXunFei : IPluginSDK
{
    const int NoSoundText = 58014, WelcomeText = 58015;

    readonly List<string> msgSeqIdList = [];
    /// <summary>
    /// Taken from the enter-game event and used only for the welcome text of a new group, so that
    /// event has to come first.
    /// </summary>
    string serverName = "";

    public bool IsLoginSuccess { get; private set; }
    public bool isHasPermission { get; private set; }

    static AndroidJavaObject Host => PluginsSdkMgr.Instance.androidJavaObject;

    public override void Init()
    {
        Hear(PluginsSdkMgr.ROLEENTERGAME, RoleEnterGame);
        Hear(PluginsSdkMgr.XunFei_QuitChat, QuitChat);
        Hear(PluginsSdkMgr.XunFei_CreateGroup, CreateGroup);
        Hear(PluginsSdkMgr.XunFei_JoinChat, JoinChat);
        // Group requests wait again until the device answers the next sign-in.
        IsLoginSuccess = false;
    }

    /// <summary>Whether the sound of a message is here or can be fetched.</summary>
    public bool IsExistSound(string path, string id) => File.Exists(path) || msgSeqIdList.Contains(id);

    /// <summary>Plays a message's sound; the service fetches it first when it isn't here.</summary>
    public void PlayMsg(string path, string name, string message, bool isGroup, string extend)
    {
        if (!PlayLocalMsg(path)) DownloadMsg(name, message, isGroup, extend, "0");
    }

    /// <summary>
    /// The device's method takes state before extend, the reverse of the order here. Both are
    /// strings, so a swap would compile unnoticed.
    /// </summary>
    public void SendUpAudioMsg(string name, string path, bool isGroup, string extend, string state) =>
        Host.Call("SendUpAudioMsg", name, path, isGroup ? "1" : "0", state, extend);
    public void StartRecordingIMClientMgr(string folder, string file) => Host.Call("StartRecordingIMClientMgr", folder, file);
    public void StopRecordingIMClientMgr() => Host.Call("StopRecordingIMClientMgr");
    public void StopPlayIMClientMgr() => Host.Call("StopPlayIMClientMgr");
    public void PausePlayIMClientMgr() => Host.Call("PausePlayIMClientMgr");

    /// <param name="groups">Ids with their kinds: "a_1;b_2".</param>
    public void CheckGroups(string groups) => Host.Call("CheckGroups", groups);

    /// <returns>False when the service doesn't know the message, which the player is told.</returns>
    public bool DownloadMsg(string name, string message, bool isGroup, string extend, string state)
    {
        // The id is the second part: "a_17_b" gives "17". Text without "_" asks for nothing, yet
        // counts as success, so the player sees no message.
        if (message.Split('_') is not [_, var id, ..]) return true;
        // Removing is test and claim in one: a second request for the same id fails until the id
        // is added again.
        if (!msgSeqIdList.Remove(id))
        {
            Say(NoSoundText);
            return false;
        }
        Host.Call("DownloadMsg", name, id, isGroup ? "1" : "0", state, extend);
        return true;
    }

    // The device calls these by name.
    public void OnLoginSuccessIMClient(string message)
    {
        // Set before the event is raised, so that listeners who create or join groups at once get
        // past the check.
        IsLoginSuccess = true;
        Host.Call("CheckHasPermissionIMClientMgr");
        PluginsSdkMgr.XunFei_CheckGroup.Raise("");
    }

    public void OnCheckHasPermissionIMClient(string message) => isHasPermission = message == "1";
    public void OnCreateGroupSuccessIMClient(string message) => RaiseGroup(PluginsSdkMgr.XunFei_CreateWorldGroupInfo, message);
    public void OnAddUserByGroupSuccessIMClient(string message) => RaiseGroup(PluginsSdkMgr.XunFei_JoinGroupInfo, message);
    public void OnBuildAudioMsgErrorIMClient(string message) => PluginsSdkMgr.BuildAudioMsg.Raise(false, message);

    public void OnSendMessageSuccessIMClient(string message)
    {
        if (message.Split('_') is [_, var id, ..]) msgSeqIdList.Add(id);
        PluginsSdkMgr.BuildAudioMsg.Raise(true, message);
    }

    public void OnReceiveMessageIMClient(string message)
    {
        // Here the whole text is the id. Remove takes out one entry at a time, so a repeated
        // notice must not add a second.
        if (!msgSeqIdList.Contains(message)) msgSeqIdList.Add(message);
        PluginsSdkMgr.XunFei_OnReceiveMessage.Raise(message);
    }

    public void OnDownloadMsgIMClient(string message)
    {
        // The id becomes a file's name: nothing in it may lead out of the folder.
        if (message.Split(';') is not [var path, var id, ..] || Path.GetFileName(id) != id || !File.Exists(path)) return;
        Directory.CreateDirectory(PathUtil.SaySoundDataPath);
        // Folder and id are joined without a separator, so the folder's path must end in one. Id
        // "17" becomes "17.rec".
        var target = PathUtil.SaySoundDataPath + id + ".rec";
        // Without overwrite, the move would throw when this id's file is already there.
        File.Move(path, target, overwrite: true);
        PlayLocalMsg(target);
    }

    void RoleEnterGame(ZEvent ev)
    {
        if (ev.args is not { Length: > 0 }) return;
        serverName = ev.Text(4);
        Host.Call("LoginIMClientMgr", ev.Text(0), ev.Text(1), "", "", BuildSettings.Get("voiceToken"));
    }

    void CreateGroup(ZEvent ev)
    {
        // This event carries the whole number first and the text second; JoinChat's has them the
        // other way round.
        if (IsLoginSuccess) Host.Call("CreateGroupInfo", ev.Whole(0), ev.Text(1), "0", Text(WelcomeText, serverName));
    }

    void JoinChat(ZEvent ev)
    {
        if (IsLoginSuccess) Host.Call("AddUserByGroup", ev.Text(0), ev.Whole(1));
    }

    void QuitChat(ZEvent ev)
    {
        if (IsLoginSuccess) Host.Call("RemoveUserByGroup", ev.Text(0));
    }

    static bool PlayLocalMsg(string path)
    {
        // False tells PlayMsg to fetch the sound instead.
        if (!File.Exists(path)) return false;
        Host.Call("InitPlayerIMClientMgr", path);
        Host.Call("StartPlayIMClientMgr");
        return true;
    }

    /// <param name="message">The group's id and kind, joined by ";".</param>
    static void RaiseGroup(GameEvent<string, int> happening, string message)
    {
        // "g7;2" raises ("g7", 2); without a ";" or with a kind that is no number, nothing is
        // raised.
        if (message.Split(';') is [var id, var kind, ..] && int.TryParse(kind, CultureInfo.InvariantCulture, out var number)) happening.Raise(id, number);
    }
}
