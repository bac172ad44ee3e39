namespace Bannerhall.Game;

// Voice messages wait for their sounds, and the player's voice groups are the same here and at the voice service. Both
// sides speak through events; without the service nothing here happens.
partial class MsgLiaoTian
{
    const int WorldGroup = 1, AllianceGroup = 2, CountryGroup = 3, NewCountryGroup = 4;
    const uint AskWorld = 0, AskCountry = 1;

    readonly List<ChatUnit> cacheChatUnits = [];

    public void ReqGetGroup11173(uint type) => Send(new Request11173 { type = type });
    public void ReqCreateGroup11161(string id) => Send(new Request11161 { worldGroupId = id });
    public void ReqCreateGroup11163(string id) => Send(new Request11163 { unionGroupId = id });
    public void ReqCreateGroup11165(string id) => Send(new Request11165 { campGroupId = id });
    public void ReqJoinGroup11167(string id) => Send(new Request11167 { groupId = id });
    public void ReqJoinGroup11169(string id) => Send(new Request11169 { groupId = id });
    public void ReqJoinGroup11171(string id) => Send(new Request11171 { groupId = id });

    void ListenForVoices()
    {
        On<Response11161>(ResCreateGroup);
        On<Response11163>(ResCreateGroup);
        On<Response11165>(ResCreateGroup);
        On<Response11167>(message => Joined(message, (message.self as Request11167)?.groupId, static id => Player.worldChatId = id));
        On<Response11169>(message => Joined(message, (message.self as Request11169)?.groupId, static id => Player.unionChatId = id));
        On<Response11171>(message => Joined(message, (message.self as Request11171)?.groupId, static id => Player.campChatId = id));
        On<Response11173>(ResGetGroup11173);
        ZEventCenter.AddEventListener(PluginsSdkMgr.XunFei_CreateWorldGroupInfo, GetWorldGroupInfo);
        ZEventCenter.AddEventListener(PluginsSdkMgr.XunFei_JoinGroupInfo, JoinGroup);
        ZEventCenter.AddEventListener(PluginsSdkMgr.XunFei_OnReceiveMessage, OnReceiveMessage);
    }

    /// <summary>Whether a message can be shown now: a voice message needs its sound.</summary>
    static bool IsReady(ChatUnit chat) => chat.msgType is ChatRecord.Text or ChatRecord.HelpRevenge
        || chat is { msgType: ChatRecord.Voice, VoiceId: { } id } && ZAD.PluginsSdkMgr.xunfeiPlugin?.IsExistSound(chat.localPathSound, id) == true;

    void OnReceiveMessage(string sound)
    {
        var arrived = cacheChatUnits.FindAll(chat => chat.VoiceId == sound);
        if (arrived.Count == 0) return;
        foreach (var chat in arrived)
        {
            cacheChatUnits.Remove(chat);
            HandleChatUnits(chat);
        }
        Heard.Raise();
        TellCity();
    }

    void ResGetGroup11173(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request11173 { type: var asked }) return;
        var id = message.Body<Response11173>()?.groupId ?? "";
        switch (asked)
        {
            case AskWorld:
                if (id != "") PluginsSdkMgr.XunFei_JoinChat.Raise(id, WorldGroup);
                else PluginsSdkMgr.XunFei_CreateGroup.Raise(WorldGroup, NewName("world"));
                if (Player.campChatId == "") ReqGetGroup11173(AskCountry);
                break;
            case AskCountry:
                if (id != "") PluginsSdkMgr.XunFei_JoinChat.Raise(id, CountryGroup);
                else PluginsSdkMgr.XunFei_CreateGroup.Raise(NewCountryGroup, NewName("camp"));
                break;
        }
    }

    static string NewName(string kind) => $"{kind}_{ZORUR.GameDataMgr.loginData.CurrentServerUnit.server_id}_{JSUtil.GetOnlyId()}";

    void GetWorldGroupInfo(string id, int kind)
    {
        switch (kind)
        {
            case 0 or WorldGroup:
                Player.worldChatId = id;
                ReqCreateGroup11161(id);
                break;
            case AllianceGroup:
                Player.unionChatId = id;
                ReqCreateGroup11163(id);
                break;
            case CountryGroup or NewCountryGroup:
                Player.campChatId = id;
                ReqCreateGroup11165(id);
                break;
        }
    }

    void JoinGroup(string id, int kind)
    {
        if (kind == WorldGroup) ReqJoinGroup11167(id);
        else if (kind == AllianceGroup) ReqJoinGroup11169(id);
        else if (kind == CountryGroup) ReqJoinGroup11171(id);
    }

    static void ResCreateGroup(ServerMessage message)
    {
        if (message.code == 0) EDebug.Log("=========后台创建群组成功");
    }

    static void Joined(ServerMessage message, string? id, Action<string> keep)
    {
        if (message.code != 0 || id == null) return;
        EDebug.Log("=========后台加入群组成功");
        keep(id);
    }
}
