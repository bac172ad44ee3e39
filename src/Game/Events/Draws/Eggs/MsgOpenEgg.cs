namespace Bannerhall.Game;

/// <summary>Smashes golden eggs and opens the boxes for the hammers spent.</summary>
public sealed class MsgOpenEgg : Handler<MsgOpenEgg>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_OPENEGG_INFO);
    public static readonly GameEvent<Response12928> BoxOpened = new(PanelEventID.EV_OPENEGG_OPENBOX);
    public static readonly GameEvent<Response12927> EggOpened = new(PanelEventID.EV_OPENEGG_OPENEGG);
    public static readonly GameEvent Refused = new("EV_OPENEGG_REFUSED");

    static OpenEggData Data => ZORUR.GameDataMgr.openEggData;

    public void Init()
    {
        On<Response12926>(ResInfo);
        On<Response12927>(ResOpenEgg);
        On<Response12928>(ResOpenBox);
    }

    public bool ReqOpenEggInfo(uint activity) => Sent(new Request12926 { activityID = activity });
    public void ReqOpenEgg(uint egg, uint activity) => Claim(new Request12927 { eggID = egg, activityID = activity });

    /// <param name="box">A row of "golden_eggs_hammer".</param>
    public void ReqOpenBox(uint box, uint activity) => Claim(new Request12928 { boxID = box, activityID = activity });

    static void ResInfo(ServerMessage message)
    {
        if (message.Body<Response12926>() is not { } answer) return;
        Data.Assin(answer.freeTimes, answer.hammer);
        Told.Raise();
    }

    static void ResOpenEgg(ServerMessage message)
    {
        if (message.Body<Response12927>() is not { } answer)
        {
            Refused.Raise();
            return;
        }
        Data.Assin(answer.freeTimes, answer.hammer);
        Prizes.Show(answer.itemList);
        EggOpened.Raise(answer);
    }

    static void ResOpenBox(ServerMessage message)
    {
        if (message.Body<Response12928>() is not { } answer) return;
        Prizes.Show(answer.itemList);
        BoxOpened.Raise(answer);
    }
}
