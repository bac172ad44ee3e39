/*
 * Carries the carnival's traffic with the server and spreads the answers over two stores: Opening
 * for the opening carnival's screen and Carnival for the carnival data in general. Init registers
 * the handlers and has to run before any answer can be taken in. Task lists and progress go
 * through the two Take overloads, which update the stores first and raise events last, so
 * listeners read finished data.
 */
namespace Bannerhall.Game;

/// <summary>Asks how the carnival stands, buys its offers and claims the gift of all players.</summary>
public sealed class MsgDynamicActivities : Handler<MsgDynamicActivities>
{
    public static readonly GameEvent Bought = new(PanelEventID.EV_KFJNH_SHOPBUY);
    public static readonly GameEvent GoalClaimed = new(PanelEventID.EV_KFJNH_QUANMUBIAOJIANGLI);
    public static readonly GameEvent ProgressTold = new(PanelEventID.EV_KFJNH_XINXI_UPDATA);

    static KaiFuJiaNianHuaData Opening => ZORUR.GameDataMgr.kaiFuJiaNianHuaData;
    static DynamicActivitiesData Carnival => ZORUR.GameDataMgr.dynamicActivitiesData;

    public void Init()
    {
        On<Response12701>(static message =>
        {
            // A failed answer is dropped whole, leaving the stores and the screen as they were.
            if (message.code == 0) Take(message.Body<Response12701>()?.eventList, isWhole: true);
        });
        On<Push12702>(static message =>
        {
            if (message.Body<Push12702>() is { } news) Take(news.eventList, isWhole: false);
        });
        On<Response12703>(static message =>
        {
            // This answer carries no activity id, so it comes from the request it belongs to;
            // without one, Opening stays untouched.
            if (message.Body<Response12703>() is { } progress) Take(progress, (message.self as Request12703)?.aID);
        });
        On<Push12704>(static message =>
        {
            if (message.Body<Push12704>() is { } progress) Take(progress, progress.aID);
        });
        On<Response12705>(static message =>
        {
            if (message.Body<Response12705>() is not { } answer) return;
            Carnival.daHelpData.canReward = 1;
            // Opening belongs to one activity only, so gifts of other carnivals must not mark it
            // as taken.
            if ((message.self as Request12705)?.aID == KaiFuJiaNianHuaData.Activity)
                (Opening.canReward, Opening.itemID, Opening.itemNum) = (1, answer.itemID, answer.itemNum);
            Prizes.Show([(answer.itemID, answer.itemNum)]);
            Carnival.Notify();
            GoalClaimed.Raise();
        });
        On<Response12707>(static message =>
        {
            // Only the prize is shown here; the bought state of an offer reaches Opening through
            // the task lists in Take.
            if (message.Body<Response12707>() is not { } answer) return;
            Prizes.Show([(answer.itemID, answer.itemNum)]);
            Carnival.Notify();
            Bought.Raise();
        });
    }

    /// <param name="row">0 for all.</param>
    public void Req12701(uint row, uint activityID) => Send(new Request12701 { eventID = row, aID = activityID });
    public void Req12703(uint activityID) => Send(new Request12703 { aID = activityID });

    public void Re12705(uint activityID) => Claim(new Request12705 { aID = activityID });

    /// <summary>
    /// All three are uint, so a swapped argument compiles: goods becomes id, and row becomes
    /// eventID.
    /// </summary>
    public void Req12707(uint goods, uint activityID, uint row) => Pay(new Request12707 { id = goods, aID = activityID, eventID = row });

    /// <param name="isWhole">Lists are laid out anew then.</param>
    static void Take(EventRecord[]? events, bool isWhole)
    {
        // A missing list counts as empty, and the events below are raised all the same.
        foreach (var it in events ?? [])
        {
            Carnival.AddOrUpdateEvent(new(it.eventID, it.missionID) { state = it.state });
            // Ignores rows that are not in the opening carnival's table.
            Opening.setYeQianShuJu(it.eventID, it.state);
        }
        Opening.paiXu();
        Carnival.Notify();
        KaiFuJiaNianHuaData.Changed.Raise(isWhole);
    }

    static void Take(CarnivalProgress it, uint? activity)
    {
        if (activity == KaiFuJiaNianHuaData.Activity)
            (Opening.startTime, Opening.days, Opening.goalPoint, Opening.rewardTime, Opening.canReward) = (it.startTime, it.days, it.goalPoint,
                it.rewardTime, it.canReward);
        var now = (int)ZAD.TimeMgr.serverTime;
        // Opening keeps seconds left, but this store keeps moments on the server's clock: at 1000
        // with 600 left it holds 1600. Zero stays 0 instead of becoming the present moment.
        Carnival.daHelpData = new()
        {
            startTime = it.startTime == 0 ? 0 : now + (int)it.startTime, rewardTime = it.rewardTime == 0 ? 0 : now + (int)it.rewardTime,
            days = it.days, goalPoint = it.goalPoint, canReward = it.canReward,
        };
        Carnival.Notify();
        ProgressTold.Raise();
    }
}
