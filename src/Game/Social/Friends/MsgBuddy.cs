using System.Globalization;
using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

/// <summary>Asks people to be friends, answers those who ask, and exchanges stamina.</summary>
public sealed class MsgBuddy : Handler<MsgBuddy>
{
    public static readonly GameEvent AllEnergyGiven = new(PanelEventID.EV_BUDDY_ONEKEYAWAY);
    public static readonly GameEvent AllEnergyTaken = new(PanelEventID.EV_BUDDY_ONEKEYGET);
    public static readonly GameEvent ApplicantAccepted = new(PanelEventID.EV_BUDDY_ACCEPTBUDDY);
    public static readonly GameEvent ApplicantRejected = new(PanelEventID.EV_BUDDY_REJECTBUDDY);
    public static readonly GameEvent ApplicantsPushed = new(PanelEventID.EV_BUDDY_ACCEPTLIST_PUSH);
    public static readonly GameEvent ApplicantsTold = new(PanelEventID.EV_BUDDY_WAITINGLIST);
    public static readonly GameEvent Applied = new(PanelEventID.EV_BUDDY_ADDBUDDY);
    public static readonly GameEvent Blocked = new(PanelEventID.EV_BUDDY_ADDBLACK);
    public static readonly GameEvent EnergyGiven = new(PanelEventID.EV_BUDDY_AWAY);
    public static readonly GameEvent EnergyTaken = new(PanelEventID.EV_BUDDY_GET);
    public static readonly GameEvent FriendLost = new(PanelEventID.EV_BUDDY_REMOVEBUDDY);
    public static readonly GameEvent FriendsPushed = new(PanelEventID.EV_BUDDY_BUDDYLIST_PUSH);
    public static readonly GameEvent FriendsTold = new(PanelEventID.EV_BUDDY_BUTTYLIST);
    public static readonly GameEvent SuggestionsTold = new(PanelEventID.EV_BUDDY_RECOMMENDLIST);
    public static readonly GameEvent Unblocked = new(PanelEventID.EV_BUDDY_REMOVEBLACK);

    const int Asked = 40239, BlockedText = 40236, Given = 40250, Taken = 40251, Accepted = 60363, Rejected = 60364;

    /// <summary>The application is no more, or he is a friend already: it is done all the same.</summary>
    static readonly uint[] settled = [0, 3601, 3602, 3603, 3614, 3615];

    static BuddyData Buddies => ZORUR.GameDataMgr.buddyData;

    public void Init()
    {
        On<Response12301>(ResAddBuddy);
        On<Push12302>(PushBuddyList);
        On<Push12306>(PushDeleteBuddy);
        On<Response12303>(ResAddBuddyByName);
        On<Push12304>(PushWaitingList);
        On<Response12305>(ResAcceptBuddy);
        On<Response12307>(ResRemoveBuddy);
        On<Response12309>(ResAddBalck);
        On<Response12311>(ResRemoveBalck);
        On<Response12313>(ResAway);
        On<Response12315>(static message => Tell(message, Given, AllEnergyGiven));
        On<Response12317>(static message => Tell(message, Taken, EnergyTaken));
        On<Response12319>(static message => Tell(message, Taken, AllEnergyTaken));
        On<Response12321>(ResRecommendList);
        On<Response12323>(ResBuddyList);
        On<Response12325>(ResWaitingList);
        On<Response12327>(ResRejectBuddy);
        On<Response12329>(ResOneKeyAddBuddy);
        On<Push16016>(PushCrossAreaBuddyList);
    }

    public void ReqAddBuddy(uint id) => Send(new Request12301 { roleID = id });
    public void ReqAddBuddyByName(string name) => Send(new Request12303 { name = name });
    public void ReqRemoveBuddy(uint id) => Send(new Request12307 { roleID = id });
    public void ReqAddBalck(uint id) => Send(new Request12309 { roleID = id });
    public void ReqRemoveBalck(uint id) => Send(new Request12311 { roleID = id });
    public void ReqAway(uint id) => Send(new Request12313 { roleID = id });
    public void ReqOneKeyAway() => Send(new Request12315());
    public void ReqGet(uint id) => Send(new Request12317 { roleID = id });
    public void ReqOneKeyGet() => Send(new Request12319());
    public void ReqRecommendList() => Send(new Request12321());
    public void ReqBuddyList() => Send(new Request12323());
    public void ReqWaitingList() => Send(new Request12325());
    public void ReqOneKeyAddBuddy(IEnumerable<uint> ids) => Send(new Request12329 { roleList = [.. ids] });

    public void ReqAcceptBuddy(uint id)
    {
        Buddies.isReqDown = false;
        Send(new Request12305 { roleID = id });
    }

    public void ReqRejectBuddy(uint id)
    {
        Buddies.isReqDown = false;
        Send(new Request12327 { roleID = id });
    }

    /// <summary>Takes over what is told of a player, on the list of its relation.</summary>
    public static void AnalysisBuddy(FriendRecord record, uint relation)
    {
        var key = record.roleIndex ?? "";
        var known = relation switch
        {
            FriendRecord.Applicant => Buddies.IsHaveWaiting(record.roleID) ? Buddies.GetWaitingUnit(record.roleID) : null,
            FriendRecord.Recommended => Buddies.IsHaveRecommend(record.roleID) ? Buddies.GetRecommendUnit(record.roleID) : null,
            FriendRecord.Enemy => Buddies.IsHaveEnemy(key) ? Buddies.GetEnemyUnit(key) : null,
            _ => Buddies.IsHaveBuddy(record.roleID) ? Buddies.GetBuddyUnit(record.roleID) : null,
        };
        var unit = known ?? new BuddyUnit();
        unit.id = record.roleID;
        unit.relationType = relation;
        unit.Name = record.name ?? "";
        unit.icon = record.icon ?? "";
        unit.unionName = record.unionName ?? "";
        (unit.Power, unit.VipLevel, unit.Lv, unit.online, unit.lastLogin) = (record.power, record.vipLv, record.lv, record.online, record.lastLogin);
        (unit.canGiveGift, unit.canReceiveGift, unit.roleIndex) = (record.canGiveGift, record.canReceiveGift, key);
        if (known != null) return;
        switch (relation)
        {
            case FriendRecord.Applicant: Buddies.AddWaitingUnit(unit); break;
            case FriendRecord.Recommended: Buddies.AddRecommendUnit(unit); break;
            case FriendRecord.Enemy: Buddies.AddEnemyUnit(unit); break;
            default: Buddies.AddBuddyUnit(unit); break;
        }
    }

    static void PushBuddyList(ServerMessage message)
    {
        if (!Take(message.hasMsgbody, message.Body<Push12302>()?.friendList, "推送的好友列表为空")) return;
        NotifyGifts();
        NotifyWaiting();
        FriendsPushed.Raise();
    }

    static void PushWaitingList(ServerMessage message)
    {
        if (!Take(message.hasMsgbody, message.Body<Push12304>()?.acceptList, "推送的接受申请列表为空", FriendRecord.Applicant)) return;
        NotifyWaiting();
        ApplicantsPushed.Raise();
    }

    static void PushDeleteBuddy(ServerMessage message)
    {
        if (message.Body<Push12306>() is not { } push)
        {
            EDebug.Log("推送的删除好友为空");
            return;
        }
        Lose(push.roleID);
    }

    /// <summary>His stamina is gone with him, and there is room for somebody else.</summary>
    static void Lose(uint id)
    {
        Buddies.DeleteBuddy(id);
        NotifyGifts();
        NotifyWaiting();
        FriendLost.Raise();
    }

    static void PushCrossAreaBuddyList(ServerMessage message)
    {
        if (message.code == 0 && Take(message.hasMsgbody, message.Body<Push16016>()?.friendList, "返回的好友列表为空")) FriendsTold.Raise();
        MsgCrossAreaDefCar.Instance.Req16021();      // there is a new robbery in the log
    }

    static void ResAddBuddy(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12301 { roleID: var id }) return;
        Buddies.DeleteRecommend(id);
        Tell(message, Asked, Applied);
        Report("发送好友申请", "3", id);
    }

    static void ResAddBuddyByName(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12303 { name: var name }) return;
        Buddies.DeleteRecommend(name);
        Tell(message, Asked, Applied);
    }

    static void ResOneKeyAddBuddy(ServerMessage message)
    {
        if (message.code != 0) return;
        Buddies.ClearRecommendList();
        Tell(message, Asked, Applied);
    }

    static void ResAcceptBuddy(ServerMessage message)
    {
        if (!settled.Contains(message.code) || message.self is not Request12305 { roleID: var id }) return;
        Buddies.DeleteWaiting(id);
        NotifyWaiting();
        Buddies.isReqDown = true;
        ApplicantAccepted.Raise();
        if (message.code != 0) return;      // the application is gone, and its reason has been told
        Say(Accepted);
        Report("加好友", "1", id);
    }

    static void ResRejectBuddy(ServerMessage message)
    {
        if (!settled.Contains(message.code) || message.self is not Request12327 { roleID: var id }) return;
        Buddies.DeleteWaiting(id);
        NotifyWaiting();
        Buddies.isReqDown = true;
        Say(Rejected);
        ApplicantRejected.Raise();
    }

    static void ResRemoveBuddy(ServerMessage message)
    {
        if (message.code == 0 && message.self is Request12307 ask) Lose(ask.roleID);
    }

    static void ResAddBalck(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12309 { roleID: var id }) return;
        Tell(message, BlockedText, Blocked);
        Report("拉黑", "2", id);
    }

    static void ResRemoveBalck(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12311 { roleID: var id }) return;
        Buddies.DeleteBuddy(id);
        Unblocked.Raise();
    }

    static void ResAway(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12313 { roleID: var id }) return;
        Tell(message, Given, EnergyGiven);
        Report("送体力", "4", id);
    }

    static void ResRecommendList(ServerMessage message)
    {
        if (message.code != 0) return;
        Buddies.ClearRecommendList();
        if (message.Body<Response12321>() is { } answer && !Take(true, answer.infoList, "", FriendRecord.Recommended)) return;
        SuggestionsTold.Raise();
    }

    static void ResBuddyList(ServerMessage message)
    {
        if (message.code == 0 && Take(message.hasMsgbody, message.Body<Response12323>()?.friendList, "返回的好友列表为空")) FriendsTold.Raise();
    }

    static void ResWaitingList(ServerMessage message)
    {
        if (message.code == 0 && Take(message.hasMsgbody, message.Body<Response12325>()?.acceptList, "返回的好友申请列表为空", FriendRecord.Applicant))
            ApplicantsTold.Raise();
    }

    /// <param name="relation">That of all of them; 0 when each record tells its own.</param>
    /// <returns>False when there was no list.</returns>
    static bool Take(bool hasBody, FriendRecord[]? records, string emptyLog, uint relation = 0)
    {
        if (!hasBody) EDebug.Log(emptyLog);
        if (!hasBody || records == null) return false;
        foreach (var record in records) AnalysisBuddy(record, relation == 0 ? record.relationType : relation);
        return true;
    }

    static void Tell(ServerMessage message, int text, GameEvent name)
    {
        if (message.code != 0) return;
        Say(text);
        name.Raise();
    }

    static void NotifyGifts() => Notify(NT_Buddy_GetGift, Buddies.IsCanGetGift(false));
    static void NotifyWaiting() => Notify(NT_Buddy_Waiting, Buddies.WaitingRedHint());
    static void Notify(NotifyType type, bool isShown) => ZORUR.NotifyMgr.Notify(type, isShown && IsOpen(Function.Friends));

    static void Report(string deed, string kind, uint id)
    {
        Analytics.Send("social", new
        {
            social_type = deed, socila_typeid = kind, friend_send_id = "", friend_send_name = "", role_name = "",
            role_id = id.ToString(CultureInfo.InvariantCulture),
            vip_level = Player.VipLevel, friend_vip_level = 0, change_level = Analytics.Level, server_time = Analytics.Time,
        });
    }
}
