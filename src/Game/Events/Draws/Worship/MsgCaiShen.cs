namespace Bannerhall.Game;

/// <summary>Worships the god of wealth.</summary>
public sealed class MsgCaiShen : Handler<MsgCaiShen>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_BCS_13302);
    public static readonly GameEvent<bool> Worshipped = new(PanelEventID.EV_BCS_13301);

    static Dictionary<uint, WorshipData> Known => ZORUR.GameDataMgr.caiShenData.worshipDataDic;

    public void Init()
    {
        On<Response13301>(Res13301);
        On<Push13302>(Push13302);
    }

    public void Req13301(uint activityId) => Pay(new Request13301 { activityID = activityId });

    static void Res13301(ServerMessage message)
    {
        const float afterEffect = 2;      // seconds
        Worshipped.Raise(message.code == 0);
        if (message is not { code: 0, self: Request13301 ask }) return;
        BehaviourUtil.DelayCall(afterEffect, () =>
        {
            if (!Known.TryGetValue(ask.activityID, out var data)) return;
            Prizes.Show([(ItemData.GOLD, data.unseenGold)]);      // told after the answer; of two quick worships the first shows both
            data.unseenGold = 0;
        });
    }

    static void Push13302(ServerMessage message)
    {
        if (message.Body<Push13302>() is not { } push) return;
        if (!Known.TryGetValue(push.activityID, out var data)) Known[push.activityID] = data = new() { activityId = push.activityID };
        else if (push.totalGold > data.totalGold) data.unseenGold += push.totalGold - data.totalGold;
        (data.times, data.mNumGold, data.totalGold) = (push.times, unchecked(push.totalGold - data.mNumGold), push.totalGold);
        Told.Raise();
    }
}
