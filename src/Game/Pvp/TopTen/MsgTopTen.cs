namespace Bannerhall.Game;

/// <summary>Talks about the top-ten contest, and asks for its phase again whenever one ends.</summary>
public sealed class MsgTopTen : Handler<MsgTopTen>
{
    public static readonly GameEvent BetsTold = new(PanelEventID.EV_TOPTEN_JINGCAI);
    public static readonly GameEvent FinalistsTold = new(PanelEventID.EV_TOPTEN_ZS_PLAYER);
    public static readonly GameEvent LogTold = new(PanelEventID.EV_TOPTEN_LOG);
    public static readonly GameEvent OpponentTold = new(PanelEventID.EV_TOPTEN_GET_OTHEE_PLAYER_DATA);
    public static readonly GameEvent<uint> RankingTold = new(PanelEventID.EV_TOPTEN_JIFEN_RANK);

    const float AsksAgain = 10;      // seconds, while the server still tells of a phase that is over

    uint call_id;

    static TopTenManager Contest => ZORUR.GameDataMgr.toptenManager;

    public void Init()
    {
        On("30000", Res_StateTime);
        On("30001", Res_JifenRank);
        On("30002", Res_CheckPlayerInfo);
        On("30003", Res_Log);
        On("30004", message => Res_finelplayer(message, Contest.SetTTZSPlayerList));
        On("30005", Res_AttackResult);
        On("30007", Res_JingcaiList);
        On("30008", Res_Jingcai);
        On("30009", message => Res_finelplayer(message, Contest.PushTTZSPlayerList));
    }

    public void Req_StateTime() => Send(new Request20000());
    public void Req_JifenRank() => Send(new Request20001());

    /// <summary>A second tap before the answer asks nothing: whoever was drawn last is fought, and the first one shown.</summary>
    /// <param name="type">1 for somebody to fight for points, 2 for the opponent of the finals.</param>
    public void Req_PlayerInfo(int type)
    {
        if (!IsAwaited<Request20002>()) Send(new Request20002 { type = type });
    }
    public void Req_Log(bool isOfFinals) => Send(new Request20003 { type = isOfFinals ? 1 : 0 });
    public void Req_finelplayer() => Send(new Request20004());

    /// <inheritdoc cref="Req_PlayerInfo"/>
    public void Req_AttackResult(int type, bool isWin) => Send(new Request20005 { type = type, isWin = isWin ? 1 : 0 });
    public void Req_JingcaiList() => Send(new Request30007());
    public void Req_Jingcai(int index) => Pay(new Request30008 { index = index });

    void Res_StateTime(ServerMessage message)
    {
        if (message.Body<Response20000>() is not { } answer) return;
        Contest.Set_OpenTypeAndLeftTime(answer);
        if (call_id != 0) BehaviourUtil.StopRoutine(call_id);
        call_id = BehaviourUtil.DelayCall(Contest.t_leftTime >= 1 ? Contest.t_leftTime : AsksAgain, Req_StateTime);
        ActivityData.Changed.Raise(null);
        if (Contest.Is_Real_TT()) Req_finelplayer();      // a finalist is called to his fight wherever he is
    }

    // The screen hears of a refusal too: it closes.
    static void Res_JifenRank(ServerMessage message)
    {
        if (message.code == 0) Contest.Set_Jifen_rank(message.Body<Response20001>());
        RankingTold.Raise(message.code);
    }

    static void Res_CheckPlayerInfo(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response10033>() is { } profile) MsgHero.TakeProfile(profile, isOfOtherServer: false);
        OpponentTold.Raise();
    }

    static void Res_Log(ServerMessage message)
    {
        if (message.code != 0) return;
        Contest.SetLog(message.Body<Response20003>());
        LogTold.Raise();
    }

    static void Res_finelplayer(ServerMessage message, Action<Response20004> store)
    {
        if (message.code != 0) return;
        if (message.Body<Response20004>() is { } finalists) store(finalists);
        FinalistsTold.Raise();
    }

    static void Res_AttackResult(ServerMessage message)
    {
        if (message.Body<Response20005>() is { } result) Contest.SetJifenAttackResult(result);
    }

    static void Res_JingcaiList(ServerMessage message)
    {
        if (message.code != 0) return;
        Contest.SetJingcaiList(message.Body<Response30007>());
        BetsTold.Raise();
    }

    void Res_Jingcai(ServerMessage message)
    {
        if (message.code == 0) Req_JingcaiList();
    }
}
