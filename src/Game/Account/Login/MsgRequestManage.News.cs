namespace Bannerhall.Game;

// Whoever stays signed in is told what he would hear if he signed in anew: when a day begins, when something opens, and when a
// higher VIP level grants him more.
partial class MsgRequestManage : IZUpdate
{
    /// <summary>Everything has been fetched and is stored, after a sign-in or while the player stays. Open screens show what is new.</summary>
    public static readonly GameEvent Renewed = new("MSG_REQUEST_RENEWED");

    const double Gathering = 3;      // seconds: what opens together is asked for once
    const double LongSleep = 60;     // seconds of the machine after which there may be news
    const double Patience = 4;       // seconds without a further answer, after which the rest isn't waited for
    const int FramesToStore = 2;     // the last answer reaches its listener a frame after it has come

    double newsAt = double.PositiveInfinity;
    double lastAnswer = double.PositiveInfinity;
    int framesToNews;
    bool isHere;      // signed in, and told everything at least once
    uint alliance;
    double sleptFor;

    void ListenForNews()
    {
        AllUpdate.AddUpdate(this);
        foreach (var news in (GameEvent[])[TimeNotifyMgr.REFRESH_TIME_5, MsgLogin.LevelRaised, MsgLogin.VipLevelTold])
            ZEventCenter.AddEventListener(news, AskSoon);
        ZEventCenter.AddEventListener(MsgTaskManagement.Added, AskSoon);
        ZEventCenter.AddEventListener(MsgLogin.PlayerChanged, () =>
        {
            if (alliance == Player.UnionID) return;
            alliance = Player.UnionID;
            AskSoon();
        });
    }

    void AskSoon() => newsAt = Math.Min(newsAt, RunningGame.Current.Clock.RealTime + Gathering);

    public void ZUpdate()
    {
        if (framesToNews > 0 && --framesToNews == 0) Renewed.Raise();
        var clock = RunningGame.Current.Clock;
        if (Math.Abs(clock.SleptFor - sleptFor) > LongSleep) AskSoon();
        sleptFor = clock.SleptFor;
        if (clock.RealTime - lastAnswer > Patience) End();
        // A sign-in that is under way asks for everything anyway.
        if (clock.RealTime < newsAt || !isHere || JsClient.instance.eventMgr.IsAway) return;
        newsAt = double.PositiveInfinity;
        ForgetAnswers();
        ZORUR.LoadingWhirlMgr.AskQuietly(() => Ask(isAgain: true));
    }
}
