/*
 * Carries the role's name and the tutorial's progress between client and server. Init ties each
 * incoming message to its handler, so it has to run before an answer is expected. The Req methods
 * only send; results come later to the static handlers, which store them in Player or the guide
 * data and, where names are concerned, then raise an event.
 */
namespace Bannerhall.Game;

/// <summary>Names the role and keeps the tutorial's progress on the server.</summary>
public sealed class MsgGuide : Handler<MsgGuide>
{
    public static readonly GameEvent NameChanged = new(PanelEventID.EV_CHANGE_ROLE_NAME);
    public static readonly GameEvent Named = new(PanelEventID.EV_CHANGE_ROLE_NAME_OK);
    public static readonly GameEvent RenamingsTold = new(PanelEventID.EV_CHANGE_ROLE_NAME_TIMES);

    const int NewRoleText = 40;

    public void Init()
    {
        On<Push10054>(PushGuideList);
        On("10055", static _ => { });
        On<Response10051>(ResCreatRole);
        On<Response10059>(ResRoleNameTimes);
    }

    public void ReqSaveGuideID(uint guideID) => Send(new Request10055 { guideID = guideID });
    public void ReqCreatRole(string name) => Pay(new Request10051 { newRoleName = name });
    public void ReqRoleNameTimes() => Send(new Request10059());

    static void PushGuideList(ServerMessage message)
    {
        if (message.Body<Push10054>() is not { } push) EDebug.Log("推送的新手指引列表为空");
        else if (push.guideProgress != null) ZORUR.GameDataMgr.guideData.InitGuideGroup(push.guideProgress);
    }

    static void ResRoleNameTimes(ServerMessage message)
    {
        if (message.code != 0) return;
        // An answer without a body counts as 0. The event comes after the assignment, so listeners
        // already read the new number.
        Player.roleNameTimes = message.Body<Response10059>()?.setRoleNameTimes ?? 0;
        RenamingsTold.Raise();
    }

    static void ResCreatRole(ServerMessage message)
    {
        EDebug.Log($"quick.serverMsg.code {message.code}");
        if (message.code != 0) return;
        // The server's name comes first, then the one in the request being answered, then the
        // present one, so an answer without a body doesn't wipe the name.
        Player.Name = message.Body<Response10051>()?.newRoleName ?? (message.self as Request10051)?.newRoleName ?? Player.Name;
        EDebug.Log($"quick.Player.Level {Player.Level}");
        // Above level 1 a new name is stored and announced without these two reports.
        if (Player.Level == 1)
        {
            var created = Player.RisenRoleReport();
            created[10] = Text(NewRoleText, Player.Name);
            PluginsSdkMgr.CREATEROLE.Raise(created);
            Player.ReportEntering();
        }
        Named.Raise();
        ZAD.PluginsSdkMgr.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_CREATE_ROLE");
    }
}

public sealed class Request10051 : Message { public string newRoleName; }
public sealed class Response10051 : Message { public string newRoleName; }

public sealed class Push10054 : Message
{
    /// <summary>The tutorial groups that are done.</summary>
    public uint[]? guideProgress;
}

public sealed class Request10055 : Message { public uint guideID; }
public sealed class Request10059 : Message;
public sealed class Response10059 : Message { public uint setRoleNameTimes; }
