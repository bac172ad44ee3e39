using System.Globalization;

namespace Bannerhall.Game;

public enum ReplayPlayType
{
    /// <summary>Idle.</summary>
    None,

    /// <summary>The next battle is to be recorded.</summary>
    REC,

    RECing,
    PlayREC,
}

/// <summary>Records battles between players as they are seen, and shows them again.</summary>
public sealed partial class ReplayMgr : Singleton<ReplayMgr>, IZUpdate
{
    public static readonly GameEvent REC_COMPRESS = new("REC_zipCOMPRESS");
    public static readonly GameEvent<bool, int?> EnterCheckPoint = new(nameof(EnterCheckPoint));
    public static readonly GameEvent<bool, bool> OpenHurtInfo = new(nameof(OpenHurtInfo));

    /// <summary>The last recording, packed for the server once <see cref="REC_COMPRESS"/> has been raised.</summary>
    public string curJson { get; private set; } = "";

    public ReplayPlayType playType { get; private set; }
    public ReplayData? replayData { get; private set; }

    /// <summary>The fight has begun: steps are timed from here.</summary>
    public bool IsStartREC { get; private set; }

    double time;
    int frameNum, calls;

    public ReplayMgr() => ZEventCenter.AddEventListener(GameMgr.GET_REPLAYDATA, GetReplayData);

    public bool IsPlayREC => playType == ReplayPlayType.PlayREC;

    /// <summary>Ask before making a step.</summary>
    public bool IsRecording => IsStartREC && playType == ReplayPlayType.RECing;

    static double Now => RunningGame.Current.Clock.RealTime;

    /// <summary>The next battle is to be recorded.</summary>
    public void StartRecording() => playType = ReplayPlayType.REC;

    /// <summary>The battle that was to be recorded hasn't come about; the next one is another.</summary>
    public void Disarm()
    {
        if (playType == ReplayPlayType.REC) ClearEnd();
    }

    /// <summary>The squad stands there.</summary>
    public void StartREC()
    {
        EDebug.Log($"回放录像模式:{playType}");
        if (playType != ReplayPlayType.REC) return;
        ZEventCenter.AddEventListener(GameMgr.COMBATHURT, CombatHurt);
        playType = ReplayPlayType.RECing;
        replayData = new ReplayData(Mine(), ZAD.CSGameDataMgr.playerData.currentOtherPlayer?.GetRECOtherPlayer() ?? new());
        IsStartREC = false;
    }

    static ReplayOtherPlayer Mine()
    {
        var player = ZAD.CSGameDataMgr.playerData;
        return new()
        {
            roleId = player.ID, name = player.name, power = player.power,
            heroInfoList = [.. HeroMgr.instance.GetAllHeros().Select(static hero => hero.tpl).Concat(HeroMgr.instance.GetSubHeroList())
                .Select(static hero => new ReplayHeroUnit { id = hero.id, hp = hero.hp, lv = hero.lv, movespeed = hero.movespeed })],
        };
    }

    /// <summary>The fight begins; so does the clock of a recording, and of one that is played.</summary>
    public void ResetREC()
    {
        if (playType == ReplayPlayType.None) return;
        if (playType == ReplayPlayType.RECing) NoteFullHealth();
        IsStartREC = true;
        frameNum = calls = 0;
        time = Now;
        AllUpdate.AddUpdate(this);
    }

    // Who plays it back gives the units no bonuses: what they have from them belongs to their health.
    void NoteFullHealth()
    {
        foreach (var hero in HeroMgr.instance.GetAllHeros()) NoteHealth(hero);
        foreach (var enemy in NpcMgr.instance.GetAllMonsters()) NoteHealth(enemy);
    }

    /// <summary>A reserve has come in, or all begin.</summary>
    public void NoteHealth(CombatEntity unit)
    {
        if (playType == ReplayPlayType.RECing && (unit is Hero ? replayData!.mine : replayData!.enemy).GetHeroUnit(unit.id) is { } hero) hero.hp = unit.maxHp;
    }

    public void ZUpdate()
    {
        frameNum++;
        if (IsPlayREC && replayData != null) PlayDueSteps(replayData);
    }

    /// <summary>Notes a step down.</summary>
    /// <param name="unit">Null for what belongs to no unit, as effects.</param>
    public void AddData(CombatEntity? unit, ReplayBase step)
    {
        if (!IsRecording) return;
        (step.frameNum, step.doTime) = (frameNum, (float)(Now - time));
        (step.heroId, step.IsEnemy) = (ReplayBase.IdOf(unit), ReplayBase.SideOf(unit));
        var key = string.Create(CultureInfo.InvariantCulture, $"{step.heroId}_{step.IsEnemy}");
        step.id = replayData!.GetReplayDatas(key)?.Count ?? 0;
        replayData.AddReplayBase(key, step);
    }

    /// <summary>Notes down who has been called, and by whom.</summary>
    public void AddCalled(Monster called, CombatEntity caller, JSCLevelMonsterConfig entry)
    {
        if (!IsRecording) return;
        called.CalledAs = called.id + ++calls * ReplaySummon.PerCall;
        AddData(called, new ReplaySummon
        {
            srcId = ReplayBase.IdOf(caller), level = entry.lv, hp = called.maxHp, rotation = entry.rot, currentPoint = entry.Position,
        });
    }

    public void CombatHurt(int id, bool isOwn, float damage, int? skill)
    {
        if (replayData is { } battle && (isOwn ? battle.mine : battle.enemy).GetHeroUnit(id) is { } hero) hero.hurt += damage;
    }

    /// <summary>The battle is over. Its recording is packed beside the game; <see cref="REC_COMPRESS"/> follows in any case.</summary>
    public void EndREC(bool isWin)
    {
        var text = "";
        if (playType == ReplayPlayType.RECing && replayData is { } battle)
        {
            battle.isWin = isWin;
            battle.SetJson();
            text = battle.ToJson();
        }
        ClearEnd();
        curJson = text;
        RunningGame.Current.StartThread("zipRec", () =>
        {
            var packed = "";
            try
            {
                if (text != "") packed = Util.ToBase64String(Util.ZipCompress(text));
            }
            catch (Exception error)
            {
                EDebug.LogError(error);      // the battle's end must not wait for a recording that cannot be kept
            }
            WaitMainThread.Wait(() =>
            {
                curJson = packed;
                REC_COMPRESS.Raise();
            });
        });
    }

    public void ClearEnd()
    {
        if (playType == ReplayPlayType.RECing) ZEventCenter.RemoveEventListener(GameMgr.COMBATHURT, CombatHurt);
        (playType, IsStartREC, replayData) = (ReplayPlayType.None, false, null);
        AllUpdate.RemoveUpdate(this);
    }
}
