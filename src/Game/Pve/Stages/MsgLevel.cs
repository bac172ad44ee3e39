namespace Bannerhall.Game;

/// <summary>Stages of all kinds: entering, finishing, sweeping. What the server says of them goes into the campaign's mirror.</summary>
public sealed partial class MsgLevel : Handler<MsgLevel>
{
    public static readonly GameEvent ArenaFought = new(PanelEventID.PVP_ARENA_RESULT);
    public static readonly GameEvent DailyStagesTold = new(PanelEventID.EV_DAILY_PUSH_INFO);
    public static readonly GameEvent<uint> Entered = new(PanelEventID.EV_CHAPTER_ENTER);

    /// <summary>A battle's report was refused, was never answered, or has brought nothing: no result will follow.</summary>
    public static readonly GameEvent NothingWon = new("STAGE_NOTHING_WON");

    const uint Outdated = 1040;
    const int OutdatedText = 59004;
    const float ReadsFor = 2;
    const int WorldBoss = 120000;
    const double HurtUnit = 1e8;

    /// <summary>The stage of the last report.</summary>
    public uint mapId;

    /// <summary>The stage that was asked for. By the time of the answer the player may have looked at another one.</summary>
    uint entered;

    /// <summary>How the last fight in the arena ended.</summary>
    public bool isWin;

    static GameDataMgr Data => ZORUR.GameDataMgr;
    static LevelMgr Flow => ZORUR.LevelMgr;

    public void Init()
    {
        On<Push10014>(PushChapterInfo);
        On<Response10021>(ResChapterEnter);
        On<Response10023>(ResChapterExit);
        On<Response10027>(ResChapterSweep);
        On<Push10016>(PushLevelBoxState);
        On<Response10025>(ResRewardBox);
        On<Response15890>(ResReceiveAllRewardBox);
        On<Response10805>(ResArenaFightResult);
        On<Response12013>(Res12013);
        On<Push10020>(PushDialyActive);
        On<Response10031>(ResVorudEnterCount);
        On<Response10049>(ResMingjiangceEnterCount);
        On<Response12063>(ResBuyEnterCount);
        On<Response12065>(ResGetRestCount);
        On<Response10057>(ResRewardSpecialBox);
        On<Push13702>(PushRewardCheckAimBox);
        On<Response13701>(ResRewardCheckAimBox);
    }

    public void ReqChapterEnter(uint id, Request10021.Opt? opponent = null)
    {
        entered = id;
        Send(new Request10021
        {
            customID = id, optParams = opponent!,
            heros = [.. Data.heroData.GetHeroListFighting()
                .Select(static hero => new Request10021.HeroAttInfo { heroId = hero.id, attack = hero.attack, hp = hero.hp })],
        });
        EDebug.Log($"请求进入关卡ID{id}");
    }

    void ResChapterEnter(ServerMessage message)
    {
        if (!Flow.IsLoading) return;      // the battle was there already: a server that may have forgotten it was told again
        Flow.IsLoading = false;
        if (message.code != 0)
        {
            Entered.Raise(message.code);
            return;
        }
        if (message.Body<Response10021>() is { } answer && Data.shiliFubenData._curBoss is { } boss)
        {
            boss.bossHp = answer.bossHp;
            Levels.EnterCheckPoint((int)entered);      // the battle has to learn what earlier fights have left of him
        }
        else Levels.OnEnterCheckPoint((int)entered);
    }

    /// <param name="isPressPower">Won without a fight.</param>
    public void ReqChapterExit(ReqChapterFinishData data, bool isPressPower)
    {
        mapId = data.id;
        Data.pressPower = isPressPower;
        var hurt = HurtOfFighters();
        Send(new Request10023
        {
            customID = data.id, dropCopper = data.copper, starNum = data.stars, starStatus = data.starStatus, battleState = data.state,
            optParams = new()
            {
                bossID = data.friendBoss?.bossId!, lostHp = data.friendBoss?.lostHp ?? 0, isKilled = data.friendBoss?.isKilled ?? 0,
                friendID = data.friendBoss?.friendID ?? 0, damage = data.bossHpPer,
            },
            pressPower = isPressPower ? 1u : 0,
            maxHurtHero = isPressPower ? 0 : Levels.maxHurtHero, maxHurt = isPressPower ? 0 : Levels.maxHurt,
            sumHurt = Levels.curMapID == UnionBossRules.ScoreStage ? Data.playerData.currentOtherPlayer?.roleId ?? 0 : (uint)(hurt % HurtUnit),
            hurtBillion = (uint)(hurt / HurtUnit),
        });
        (Levels.maxHurtHero, Levels.maxHurt, Levels.bossHp) = (0, 0, 0);
    }

    /// <summary>Only two bosses are fought for the damage itself.</summary>
    static double HurtOfFighters() =>
        Levels.curMapID is UnionBossRules.Stage or WorldBoss ? Data.playerData.GetHeroUnitList_fighting4().Sum(static hero => hero.hurt) : 0;

    void ResChapterExit(ServerMessage message)
    {
        if (message.Body<Response10023>() is { } won)
        {
            Flow.ShowResult(new ResChapterFinishData
            {
                roleExp = won.roleExp, heroExp = won.heroExp, addCopper = won.addCopper, addCream = won.addCream,
                addStar = Flow.reqFinishData.stars, itemList = ItemsOf(won.itemList),
            });
            Data.loginData.isReconnectionInCheck = false;
            return;
        }
        Data.pressPower = false;
        if (message.code == Outdated) Say(OutdatedText);
        else
        {
            EDebug.LogError($"结算数据为空      错误码：{message.code}");
            Data.loginData.isReconnectionInCheck = false;
        }
        // A victory screen waits for this answer: without it there would be no way out of the battle.
        if (message.code == Outdated || Flow is { IsWin: true, IsVictoryUsual: true } && GameMgr.instance != null)
            LeaveForCity(Flow.reqFinishData);
        NothingWon.Raise();
    }

    /// <summary>After a moment to read why, unless the player has left the battle by himself meanwhile.</summary>
    static void LeaveForCity(ReqChapterFinishData battle) => BehaviourUtil.DelayCall(ReadsFor, () =>
    {
        if (Flow.reqFinishData != battle || BossData.IsInCity || ZAD.SceneMgr.isloading) return;
        Levels.ExitToPanelID = PanelID.MainFace;
        Levels.ExitCheckPoint();
    });

    public void ReqArenaFightResult(bool isWin)
    {
        this.isWin = isWin;
        Send(new Request10805 { winID = isWin ? Data.playerData.ID : Data.playerData.currentOtherPlayer?.roleId ?? 0 });
    }

    void ResArenaFightResult(ServerMessage message)
    {
        var won = message.Body<Response10805>();
        // null: the fight didn't count
        Data.arenaData.arenaWinData = won == null ? null : new() { addCopper = won.addCopper, addExp = won.addExp, addHonor = won.addHonor };
        if (won is { rank: > 0 and var rank }) Data.arenaData.TakeRank(rank);
        ArenaFought.Raise();
    }

    public void Req12013(uint isWin, uint star) => Send(new Request12013 { isWin = isWin, star = star });

    void Res12013(ServerMessage message)
    {
        var won = message.Body<Response12013>();
        LevelMgr.ResultTold.Raise(won == null ? new RidereWinData { IsCounted = false } : new RidereWinData
        {
            addCopper = won.addCopper, addHonor = won.addHonor, crit = won.crit, addStar = won.addStar != 0 ? won.addStar : Flow.reqFinishData.stars,
        });
    }

    public bool IsSweeping => IsAwaited<Request10027>();

    /// <param name="type">1 once, 2 several times.</param>
    public void ReqChapterSweep(uint id, uint count, uint type) => Pay(new Request10027 { customID = id, times = count, sweepType = type });

    void ResChapterSweep(ServerMessage message)
    {
        const uint creamOfSweep = 30;
        if (message.Body<Response10027>() is not { } swept) return;
        if (swept.isOccurMystery == 1) Screens.OpenMysteryShopFace();
        if (swept.finalList == null) return;
        Prizes.ShowUnheard(EV_CHPATER_SWEEP, swept.finalList.SelectMany(static one => one.itemList ?? []).Select(static item => (item.itemID, item.itemNum)));
        EV_CHPATER_SWEEP.Raise(swept.finalList.Select(static one => new ResChapterFinishData
        {
            roleExp = one.roleExp, addCopper = one.addCopper, addCream = creamOfSweep, itemList = ItemsOf(one.itemList),
        }).ToList());
    }

    static List<Items> ItemsOf(ItemRecord[]? records) => [.. (records ?? []).Select(static item => new Items(item.itemID, item.itemNum))];
}
