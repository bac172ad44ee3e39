using System.Runtime.InteropServices;

namespace Bannerhall.Game;

/// <summary>Waves are made one at a time, sleep until the squad comes near, and follow each other.</summary>
public sealed partial class NpcMgr
{
    /// <summary>The wave of that index while it has not been made yet.</summary>
    public JSCWaveNpcConfig? GetWaveNpcCfg(int wave) => cacheNpcDict.GetValueOrDefault(wave);

    public void CreatNextNpcList()
    {
        curNpcList.Clear();
        isWaveBeaten = false;
        curRound++;
        if (!cacheNpcDict.TryGetValue(curRound, out var next)) return;
        if (gameMgr.Kind is CopperBattle)
        {
            if (!cacheNpcDict.TryGetValue(ZAD.CSGameDataMgr.dailyData.NumIndex, out next)) return;
        }
        else cacheNpcDict.Remove(curRound);

        var entries = next.wave;
        if (gameMgr.Kind is VorudBattle) RandomNpcPosition(entries = [.. entries]);
        foreach (var entry in entries) CreatNpc(entry, (int)EditorNpcType.monsters);
    }

    public void CreatNextOtherList()
    {
        curOtherlist.Clear();
        curOtherRound++;
        if (!cacheOtherDict.Remove(curOtherRound, out var next)) return;
        foreach (var entry in next.wave) CreatNpc(entry, (int)EditorNpcType.others);
    }

    /// <summary>Changes the order in which units are made; each keeps its own place.</summary>
    public void RandomNpcPosition(List<JSCLevelMonsterConfig> list) => RunningGame.Current.Random.Shuffle(CollectionsMarshal.AsSpan(list));

    /// <summary>0 when the layout has no such group or says nothing.</summary>
    public float GetTriggerDistanceByRound(int type) => (EditorNpcType)type switch
    {
        EditorNpcType.monsters => levelConfig?.monsters.ElementAtOrDefault(curRound)?.distance ?? 0,
        EditorNpcType.others => levelConfig?.others.ElementAtOrDefault(curOtherRound)?.distance ?? 0,
        _ => 0,
    };

    public void OnTriggerNpcs(CombatEntity? main)
    {
        Wake(curNpcList, main, tellsStory: true);
    }

    public void OnTriggerOthers(CombatEntity? main)
    {
        Wake(curOtherlist, main, tellsStory: false);
        CreatNextOtherList();
    }

    public void OnTriggerUnfinish(CombatEntity? main)
    {
        foreach (var unit in curUnFinishList.ToArray()) Wake(unit, main);
    }

    void Wake(List<CombatEntity> group, CombatEntity? main, bool tellsStory)
    {
        var plot = new PlotFightTalkMgr.PlotTermParam { type = PlotFightTalkMgr.TestingType.TT_npc_active, sceneId = (int)gameMgr.checkPoint!.id };
        foreach (var unit in group.ToArray())
        {
            Wake(unit, main);
            plot.activeNpcs.Add(unit.id);
            if (tellsStory && curStoryMonsterID != 0) StoryWave.Raise();
        }
        foreach (var hero in HeroMgr.instance.GetAllHeros()) plot.teamHeros.Add(hero.id);
        PlotFightTalkMgr.TRIGGER_PLOT.Raise(plot);
    }

    static void Wake(CombatEntity unit, CombatEntity? main) => (unit as Monster)?.OnTriggerFun(main, WakeEffect);

    /// <summary>The next wave is there, and nobody else to fight.</summary>
    public bool IsWaveAsleep =>
        monsterList.Exists(static unit => unit.IsWaiting) && !monsterList.Exists(static unit => unit is { isAttack: true, isNotSelected: false });

    /// <summary>Nobody who counts is left of the last wave.</summary>
    public bool IsKillAllMonster() => GetCurHostilNpcCount() == 0 && TotalRound == curRound + 1;

    public bool IsLastDailyWaveBeaten => curRound >= LastDailyWave && GetCurHostilNpcCount() == 0;

    /// <summary>Enemies that the tutorial brings in.</summary>
    public void CreatGuideNpcs(int round, bool canFight)
    {
        curGuideList.Clear();
        if (!cacheGuideDict.Remove(round, out var group)) return;
        foreach (var entry in group.wave) CreatGuideEnemyNpc(entry, canFight);
    }

    public Monster? CreatGuideEnemyNpc(JSCLevelMonsterConfig entry, bool isFight)
    {
        if (RowOf(entry.id) is not { identity: 0 or 6 } row || CopyModel(row, null) is not { } model) return null;
        var unit = row.identity == 6 ? model.Add<FriendNpc>() : model.Add<Monster>();
        if (unit is not FriendNpc) unit.unitType = UnitType.Monster;      // before its skills are made: heroes have only what they learned
        unit.Create(row, entry);
        if (isFight) AddNpc(unit);
        unit.canFight = isFight;
        unit.OnTriggerFun(null, WakeEffect);
        curGuideList.Add(unit);
        return unit;
    }

    /// <summary>A story waits for a wave to wake, or for a monster to die.</summary>
    public void StoryTrigger(int monsterID) => WaitFor(monsterID, StoryWave);

    /// <inheritdoc cref="StoryTrigger"/>
    public void StoryTriggerDead(int monsterID) => WaitFor(monsterID, HeroMgr.StoryDeath);

    void WaitFor(int monsterID, GameEvent happening)
    {
        curStoryMonsterID = monsterID;
        ZEventCenter.AddEventListener(happening, StoryTriggerCall);
    }

    public void StoryTriggerCall()
    {
        curStoryMonsterID = 0;
        CombatEntity.StoryBirth.Raise();
        ZEventCenter.RemoveEventListener(StoryWave, StoryTriggerCall);
        ZEventCenter.RemoveEventListener(HeroMgr.StoryDeath, StoryTriggerCall);
    }
}
