namespace Bannerhall.Game;

// A recorded battle is fought again where it was fought: the units stand there without a will of their own, and the steps move them.
partial class ReplayMgr
{
    /// <summary>Who fought in the battle that is, or was last, played.</summary>
    public JSReplayData? Watched { get; private set; }

    /// <summary>A download has come; an empty one when the server has nothing.</summary>
    public void GetReplayData(string packed)
    {
        try
        {
            if (packed != "") PlayREC(Util.ZipDecompress(Util.FromBase64String(packed)));
            else BattleTexts.Show(Text(Texts.NothingToReplay));
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or OverflowException or IndexOutOfRangeException or ArgumentException)
        {
            EDebug.LogError(error);
            BattleTexts.Show(Text(Texts.NothingToReplay));
        }
    }

    /// <exception cref="FormatException">The text is no recording; nothing has changed.</exception>
    public void PlayREC(string replay)
    {
        if (IsPlayREC) return;
        var battle = new ReplayData(replay);
        Watched = JSReplayData.Of(replay);
        ClearEnd();
        (replayData, playType) = (battle, ReplayPlayType.PlayREC);
        EnterCheckPoint.Raise(true, battle.checkPointId);
    }

    void PlayDueSteps(ReplayData battle)
    {
        var now = Now - time;
        var isOver = true;
        for (var i = 0; i < battle.Keys.Count; i++)
        {
            var steps = battle.GetReplayDatas(battle.Keys[i])!;
            var waiting = 0;
            for (var at = 0; at < steps.Count; at++)
            {
                var step = steps[at];
                if (step.doTime > now) steps[waiting++] = step;
                else step.Execute();
            }
            steps.RemoveRange(waiting, steps.Count - waiting);
            isOver &= waiting == 0;
        }
        if (isOver) PlayEndERC();
    }

    void PlayEndERC()
    {
        var isWin = replayData!.isWin;
        try
        {
            (isWin ? GameMgr.COMBAT_WIN : GameMgr.COMBAT_LOSE).Raise();
            OpenHurtInfo.Raise(isWin, true);
        }
        finally
        {
            ClearEnd();      // or it would end again with every frame
            ZAD.EffectMgr.Clear();
        }
    }

    /// <summary>Who watches has seen enough.</summary>
    public void ExitREC()
    {
        ClearEnd();
        EnterCheckPoint.Raise(false, null);
    }

    public string GetMineName() => replayData?.mine.name ?? "";
    public string GetEnemyName() => replayData?.enemy.name ?? "";
    public float GetMinePower() => replayData?.mine.power ?? 0;
    public float GetEnemyPower() => replayData?.enemy.power ?? 0;
    public List<int> GetMineHeroIDList() => Ids(replayData?.mine);
    public List<int> GetEnemyHeroIDList() => Ids(replayData?.enemy);

    static List<int> Ids(ReplayOtherPlayer? side) => [.. (side?.heroInfoList ?? []).OfType<ReplayHeroUnit>().Select(static hero => (int)hero.id)];

    public List<CSHeroUnit?> GetMineCSHeroUnits() => Lineup(replayData?.mine);

    public List<CSHeroUnit?> GetEnemyCSHeroUnits()
    {
        if (replayData == null) EDebug.LogError("没有回放数据，可能回放消息数据还没过来");
        else if (replayData.enemy.heroInfoList.Length == 0) EDebug.LogError("回放数据错误，没有敌方英雄数据");
        return Lineup(replayData?.enemy);
    }

    static List<CSHeroUnit?> Lineup(ReplayOtherPlayer? side)
    {
        List<CSHeroUnit?> lineup = [];
        var places = side?.heroInfoList ?? [];
        for (var i = 0; i < places.Length; i++)
        {
            if (places[i] is not { } recorded) continue;
            var hero = new CSHeroUnit(recorded) { state = HERO_STATE.HS_FIGHTING, lineup = (HERO_LINEUP)(i + 1), location = (uint)(i + 1) };
            hero.Init();      // the row's rage and attributes; level, health and speed are the recorded ones
            (hero.hp, hero.movespeed) = ((uint)recorded.hp, recorded.movespeed);
            lineup.Add(hero);
        }
        return lineup;
    }

    /// <summary>The player himself, as an opponent would be told of him.</summary>
    public CSOtherPlayer GetMineCSPlayerInfo()
    {
        var player = ZAD.CSGameDataMgr.playerData;
        return new()
        {
            roleId = player.ID, name = player.name, icon = player.icon, lv = player.lv, power = player.power, rank = player.rank, uPower = player.uPower,
            heroInfoList = [.. ZAD.CSGameDataMgr.heroData.GetFightingHeroUntis(FunctionType.CBT_none).OfType<CSHeroUnit>()],
        };
    }
}
