namespace Bannerhall.Game;

/// <summary>Asks whether a box may be shaken out, and opens the chosen one.</summary>
public sealed class MsgShake : Handler<MsgShake>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_SHAKE_13801);
    public static readonly GameEvent<Message?, uint> Opened = new(PanelEventID.EV_SHAKE_13803);

    public void Init()
    {
        On<Response13801>(ResShakeData);
        On<Response13803>(ResReceiveRewards);
    }

    /// <returns>Whether the player has come far enough to ask.</returns>
    public bool ReqShakeData()
    {
        if (!IsOpen(Function.ShakeBoxes)) return false;
        return Sent(new Request13801());
    }

    public void ReqReceiveRewards(EShakeBoxCorlor color) => Pay(new Request13803 { color = (uint)color });

    static void ResShakeData(ServerMessage message)
    {
        if (message.Body<Response13801>() is not { } answer) return;
        ZORUR.GameDataMgr.shakeData.UpdateLocalData(answer);
        Told.Raise();
    }

    // The screen hears of refusals too.
    void ResReceiveRewards(ServerMessage message)
    {
        if (message.Body<Response13803>() is { itemList: [var won, ..] }) Prizes.ShowUnheard(Opened, [(won.itemID, won.itemNum)]);
        Opened.Raise(message.Body<Response13803>(), message.code);
        ReqShakeData();
    }
}
