namespace Bannerhall.Game;

/// <summary>Follows the quiz and sends the player's answers.</summary>
public sealed class MsgClassRoom : Handler<MsgClassRoom>
{
    public static readonly GameEvent RankingTold = new(PanelEventID.CLASSROOM_LIST);
    public static readonly GameEvent StateTold = new(PanelEventID.CLASSROOM_STATE);

    const float BeforeNextTry = 1;

    static ClassRoomData Data => ZORUR.GameDataMgr.classRoomData;

    public void Init()
    {
        On<Response16071>(Res16071);
        On<Push16072>(Push16072);
        On<Response16073>(static _ => { });
        On<Response16075>(static _ => { });
    }

    public bool Req16071() => Sent(new Request16071());
    public void Req16073(uint question, uint choice) => Send(new Request16073 { curQuestionID = question, choose = choice });
    public void Req16075() => Send(new Request16075());

    static void Res16071(ServerMessage message)
    {
        Data.isReq = false;
        if (message.Body<Response16071>() is not { } answer)
        {
            Data.nextTry = ZAD.TimeMgr.serverTime + BeforeNextTry;
            return;
        }
        Data.Assin(answer);
        StateTold.Raise();
    }

    static void Push16072(ServerMessage message)
    {
        if (message.Body<Push16072>() is not { } push) return;
        Data.Assin(push);
        RankingTold.Raise();
    }
}
