namespace Bannerhall.Game;

// Holidays: a gift a day, challenges, offers and exchanges; and the challenges that join other activities.
partial class MsgActivity
{
    public bool ReqNationalWelfareInfo(uint activityID) => Sent(new Request15501 { activityID = activityID });
    public void ReqNationalWelfareReward(uint activityID) => Claim(new Request15503 { activityID = activityID });
    public bool ReqChallengeInfo(uint activityID) => Sent(new Request15505 { activityID = activityID });
    public void ReqHolidayGiftsReward(uint activityID, uint sellID, uint eventID) =>
        Pay(new Request15507 { activityID = activityID, sellID = sellID, eventID = eventID });
    public void ReqHolidayRechangeInfo(uint activityID) => Send(new Request15509 { activityID = activityID });
    public void ReqHolidayRechangeReward(uint activityID, uint exchangeID, uint times) =>
        Pay(new Request15511 { activityID = activityID, exchangeID = exchangeID, times = times });
    public void ResQingQiuTiaoZhan(uint eventID, uint aID) => Send(new Request13901 { eventID = eventID, aID = aID });
    public void ResTiaoZhanGouMai(uint eventID, uint id, uint aID) => Pay(new Request13903 { eventID = eventID, id = id, aID = aID });

    void ListenToHolidays()
    {
        On<Response15501>(static message =>
        {
            if (message.Body<Response15501>() is not { } answer || Of((message.self as Request15501)?.activityID) is not { } unit) return;
            unit.isFrist = false;
            TakeWelfare(answer.getState, answer.gotNum);
        });
        On<Push15502>(static message =>
        {
            if (message.Body<Push15502>() is { } news) TakeWelfare(news.getState, news.gotNum);
        });
        On<Response15503>(static message =>
        {
            if (message.Body<Response15503>() is not { } answer) return;
            Prizes.Show(answer.itemList);
            TakeWelfare(0, answer.gotNum);
        });
        On<Response15505>(ResChallengeInfo);
        On<Response15507>(static message =>
        {
            if (message.code == 0) Prizes.Show(message.Body<Response15507>()?.itemList);
        });
        On<Response15509>(ResHolidayRechangeInfo);
        On<Push15508>(static message =>
        {
            if (message.Body<Push15508>() is not { } news || Of(news.aID) is not { } unit) return;
            TakeExchanges(unit, news.gotList);
            if (unit.activityType == ActitityType.ChallengeGifts) ActivityPoints.Show(ActitityType.ChallengeGifts);
            HolidayTold.Raise();
        });
        On<Response15511>(ResHolidayRechangeReward);
        On<Response13901>(static message =>
        {
            if (message.code == 0) Analyse(message.Body<Response13901>()?.eventList);
        });
        On<Push13902>(static message =>
        {
            if (message.code != 0) return;
            Analyse(message.Body<Push13902>()?.eventList);
            Told.Raise();
        });
        On<Response13903>(static message =>
        {
            if (message.code != 0) return;
            Prizes.Show(message.Body<Response13903>()?.rewardList);
            Told.Raise();
        });
    }

    /// <summary>A challenge adds its task to the activity that its row names.</summary>
    public static void AnalysisEvent(uint eventID, uint missionID, uint state)
    {
        if (CfgMgr.Instance.GetActivityChallengeCfg((int)eventID) is not { } row || Activities.GetActivityUnit(row.aid) is not { } unit
            || unit.taskIDList.Contains(missionID)) return;
        unit.taskIDList.Add(missionID);
        unit.taskList.Add(new ActivityTaskUnit(unit.activityID, (int)missionID));
    }

    static void Analyse(EventRecord[]? events)
    {
        foreach (var it in events ?? []) AnalysisEvent(it.eventID, it.missionID, it.state);
    }

    static void TakeWelfare(uint state, uint taken)
    {
        (Activities.nationalWelfareGetState, Activities.nationalWelfareGetNum) = (state, taken);
        ActivityPoints.Show(ActitityType.NationalWelfare);
        HolidayTold.Raise();
    }

    static void ResChallengeInfo(ServerMessage message)
    {
        if (message.Body<Response15505>() is not { } answer || Of((message.self as Request15505)?.activityID) is not { } unit) return;
        var events = answer.eventList ?? [];
        if (events.Length != unit.taskList.Count)
        {
            unit.taskList.Clear();
            unit.taskIDList.Clear();
            unit.taskList.AddRange(events.Select(it => new ActivityTaskUnit(unit.activityID, (int)it.missionID)));
            unit.taskIDList.AddRange(unit.taskList.Select(static task => (uint)task.taskID));
        }
        unit.isFrist = false;
        if (unit.activityType == ActitityType.ChallengeGifts) ActivityPoints.Show(ActitityType.ChallengeGifts);
        HolidayTold.Raise();
    }

    static void ResHolidayRechangeInfo(ServerMessage message)
    {
        if (message.Body<Response15509>() is not { } answer || Of((message.self as Request15509)?.activityID) is not { } unit) return;
        if ((answer.gotList ?? []).Length != unit.taskList.Count) TakeExchanges(unit, answer.gotList);
        unit.isFrist = false;
        HolidayTold.Raise();
    }

    static void ResHolidayRechangeReward(ServerMessage message)
    {
        if (message.Body<Response15511>() is not { } answer || message.self is not Request15511 ask || Of(ask.activityID) is not { } unit)
            return;
        TakeExchanges(unit, answer.gotList);
        if (unit.taskList.Find(task => task.id == ask.exchangeID) is { } made)
            Prizes.Show([((uint)made.propIDArr[0], (uint)made.propNumArr[0] * ask.times)]);
        HolidayTold.Raise();
    }

    static void TakeExchanges(ActivityUnit unit, ExchangedRecord[]? list)
    {
        list ??= [];
        if (list.Length != unit.taskList.Count)
        {
            unit.taskList.Clear();
            unit.taskList.AddRange(list.Select(it => new ActivityTaskUnit(unit.activityID, (int)it.id)));
        }
        foreach (var (task, it) in unit.taskList.Zip(list)) task.progress = (int)it.exchangeTimes;
    }
}
