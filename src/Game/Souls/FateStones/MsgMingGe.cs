namespace Bannerhall.Game;

/// <summary>Fate stones: what the player has, wearing them, raising and resolving them, and praying for new ones.</summary>
public sealed class MsgMingGe : Handler<MsgMingGe>
{
    public static readonly GameEvent AllResolved = new(PanelEventID.EV_MINGGE_YIJIEFENGJIE);
    public static readonly GameEvent LevelRaised = new(PanelEventID.EV_MINGGE_SHENGJI);
    public static readonly GameEvent PrayedOnce = new(PanelEventID.EV_PRAY_ONECARD);
    public static readonly GameEvent PrayedTen = new(PanelEventID.EV_PRAY_TENCARD);
    public static readonly GameEvent PrayersTold = new(PanelEventID.EV_PRAY_FACEINFO);
    public static readonly GameEvent StoneResolved = new(PanelEventID.EV_MINGGE_FENGJIECHENGGONG);
    public static readonly GameEvent StoneWorn = new(PanelEventID.EV_MINGGE_ZHUANGBEICHENGGONG);
    public static readonly GameEvent WornChanged = new(PanelEventID.EV_MINGGE_ZHUANGBEIMINGGE);

    const int Worn = 60016, NothingBetter = 60015, AllWorn = 60008, Resolved = 60007, SoulsGained = 60226;
    const float BetweenLines = 0.15f;
    const int LineHeight = 56;
    const int LinesRiseFrom = -200, BesideWindows = -660;      // a stone's window is open then, or one that tells of a bond

    /// <summary>What the stones gave before the change that was asked for last.</summary>
    OrderedDictionary<string, int> before = [];

    /// <summary>What the last resolving was to bring.</summary>
    int expectedSouls;

    static MingGeData Data => ZORUR.GameDataMgr.mingGeData;
    static CardData Prayers => ZORUR.GameDataMgr.cardData;

    /// <summary>Stones that were prayed for are on their way.</summary>
    public bool IsPraying => IsAwaited<Request10961>() || IsAwaited<Request10963>();

    public void Init()
    {
        On<Push10952>(PushList);
        On<Push10954>(PushDeleted);
        On<Push10956>(PushOne);
        On<Push10958>(PushHero);
        On<Response10951>(ResWear);
        On<Response10953>(ResTakeOff);
        On<Response10955>(ResRaise);
        On<Response10957>(ResResolve);
        On<Response10965>(ResResolveAll);
        On<Response10967>(ResWearAll);
        On<Response10959>(ResPrayers);
        On<Response10961>(ResPrayOnce);
        On<Response10963>(ResPrayTen);
    }

    /// <param name="locationID">From 1 to 15.</param>
    public void ReqZhuangBeiMingGe(uint heroID, uint locationID, string runeID) =>
        SendChange(heroID, new Request10951 { heroID = heroID, locationID = locationID, runeID = runeID });
    public void ReqXieXiaMingGe(uint heroID, uint locationID) => SendChange(heroID, new Request10953 { heroID = heroID, locationID = locationID });
    public void ReqShengJiMingGe(RuneUnit stone) => SendChange(stone.heroID, new Request10955 { runeID = stone.runeID });

    /// <summary>Fills the page that is shown.</summary>
    public void ReqYiJieZhuangBei(IEnumerable<string> runeIDList) =>
        SendChange(Roster.CurSeleteHeroId, new Request10967 { heroID = Roster.CurSeleteHeroId, tabsID = (uint)Data.dangQianYe, runeIDList = [.. runeIDList] });

    public void ReqFengJieMingGe(RuneUnit stone)
    {
        expectedSouls = stone.Souls;
        Send(new Request10957 { runeID = stone.runeID });
    }

    /// <summary>The server would take every free stone; where some are to stay, the others are named one by one.</summary>
    /// <param name="quality">The highest that is resolved.</param>
    public void ReqYiJieFengJie(int quality)
    {
        expectedSouls = Data.GetResolveRuneNum(quality).Souls;
        var (spare, isAll) = Data.ToResolve(quality);
        if (isAll) Send(new Request10965 { level = (uint)quality });
        else foreach (var stone in spare) Send(new Request10957 { runeID = stone.runeID });
    }

    public void ReqqiFu() => Send(new Request10959());

    /// <param name="type">0 the free prayer, 1 for gold.</param>
    public void ReqqiFuYiCi(uint type) => Pay(new Request10961 { type = type });
    public void ReqqiFuShiCi() => Pay(new Request10963());

    void SendChange<T>(uint hero, T request) where T : Message
    {
        before = Roster.GetHeroUnit(hero) is { } wearer ? Data.Totals(wearer) : [];
        Send(request);
    }

    static void PushList(ServerMessage message)
    {
        if (message.Body<Push10952>() is not { } push) return;
        if (MsgLogin.Instance.IsTellingAll) Data.KeepOnly((push.runeList ?? []).Select(static record => record.runeID));
        foreach (var record in push.runeList ?? []) Data.Take(record);
        Changed();
    }

    static void PushDeleted(ServerMessage message)
    {
        if (message.Body<Push10954>() is not { } push) return;
        Data.DeleteRune(push.runeID);
        Changed();
    }

    static void PushOne(ServerMessage message)
    {
        if (message.Body<Push10956>() is not { runeInfo: { } record }) return;
        Data.Take(record);
        Changed();
    }

    static void PushHero(ServerMessage message)
    {
        if (message.Body<Push10958>() is not { } push || Roster.GetHeroUnit(push.heroID) is not { } hero) return;
        MsgHero.TakeStones(hero, push.runeInfo);
        Changed();
    }

    void ResWear(ServerMessage message)
    {
        if (message is not { code: 0, self: Request10951 ask }) return;
        Put(ask.heroID, ask.locationID, ask.runeID);
        Say(Worn);
        FloatChange(ask.heroID);
        Changed();
        StoneWorn.Raise();
    }

    void ResTakeOff(ServerMessage message)
    {
        if (message is not { code: 0, self: Request10953 ask }) return;
        Put(ask.heroID, ask.locationID, "");
        FloatChange(ask.heroID);
        Changed();
    }

    /// <summary>What a push has told already is left as it is.</summary>
    /// <param name="place">From 1.</param>
    static void Put(uint hero, uint place, string stone)
    {
        if (Roster.GetHeroUnit(hero) is { runeList: var worn } && place - 1 < worn.Length && (stone == "" || !worn.Contains(stone))) worn[place - 1] = stone;
    }

    void ResRaise(ServerMessage message)
    {
        if (message.Body<Response10955>() is not { } body) return;
        if (Data.GetRuneUnit(body.runeID) is { heroID: not 0 } stone) FloatChange(stone.heroID);
        LevelRaised.Raise();
    }

    void ResResolve(ServerMessage message)
    {
        if (message.code != 0 || IsAwaited<Request10957>()) return;      // the last of several tells
        Float([Text(SoulsGained, expectedSouls)]);
        Changed();
        StoneResolved.Raise();
    }

    void ResResolveAll(ServerMessage message)
    {
        if (message.Body<Response10965>() is not { } body) return;
        Data.RuneListClear();
        foreach (var record in body.runeList ?? []) Data.Take(record);
        Float([Text(SoulsGained, expectedSouls)]);
        Say(Resolved);
        Changed();
        AllResolved.Raise();
    }

    void ResWearAll(ServerMessage message)
    {
        if (message is not { code: 0, self: Request10967 ask }) return;
        var isBetter = FloatChange(ask.heroID);
        Say(isBetter ? AllWorn : NothingBetter);
        if (isBetter) StoneWorn.Raise();
    }

    static void ResPrayers(ServerMessage message)
    {
        if (message.Body<Response10959>() is not { } body) return;
        (Prayers.prayTimeLeft, Prayers.prayGetTimes, Prayers.prayInvevit) = (body.timeLeft, body.getTimes, body.runeGetOneTimes);
        TellPrayers();
    }

    /// <summary>Whether a prayer is free may have changed.</summary>
    public static void TellPrayers()
    {
        ZORUR.NotifyMgr.Notify(NotifyType.NT_mingGe_qiYuan, Prayers.PrayFreeRedHint() && IsOpen(Function.FateStones));
        PrayersTold.Raise();
    }

    void ResPrayOnce(ServerMessage message)
    {
        if (message.Body<Response10961>() is { } body) TakeAnswer(Prayers.OneList, body.itemList, body.runeGetOneTimes, PrayedOnce);
    }

    void ResPrayTen(ServerMessage message)
    {
        if (message.Body<Response10963>() is { } body) TakeAnswer(Prayers.TenList, body.itemList, body.runeGetOneTimes, PrayedTen);
    }

    void TakeAnswer(List<PropUnit> list, ItemRecord[]? items, uint prayers, GameEvent news)
    {
        Prayers.prayInvevit = prayers;
        list.Clear();
        list.AddRange((items ?? []).Select(static item => new PropUnit { id = item.itemID, num = item.itemNum }));
        ReqqiFu();
        news.Raise();
    }

    static void Changed()
    {
        WornChanged.Raise();
        Data.RuneRedHint();
    }

    /// <returns>False when the change has changed nothing.</returns>
    bool FloatChange(uint hero)
    {
        var lines = Roster.GetHeroUnit(hero) is { } wearer ? MingGeData.GetAttStrList(before, Data.Totals(wearer)) : [];
        Float(lines);
        return lines.Count > 0;
    }

    /// <summary>The lines rise one after another, each below the last: a slow frame may bring several at once.</summary>
    static void Float(List<string> lines)
    {
        foreach (var (at, line) in lines.Index())
            BehaviourUtil.DelayCall((at + 1) * BetweenLines,
                () => ZAD.FloatTextMgr.FloatText_XY(FLOAT_TEXT_ID.Float_hero_attribute, BesideWindows, LinesRiseFrom - at * LineHeight, [line]));
    }
}
