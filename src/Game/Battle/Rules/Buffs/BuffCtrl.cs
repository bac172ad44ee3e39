namespace Bannerhall.Game;

/// <summary>
/// A unit's buffs. Whenever they change, all that they add up to is worked out anew, the unit takes it into its
/// attributes, and it hears which states it has entered and left.
/// </summary>
public sealed partial class BuffCtrl
{
    const float TickPeriod = 0.1f;
    const int IdleBuffs = 120;

    static readonly EBuffFunType[] disguises =
        [EBuffFunType.HIDE, EBuffFunType.DISTORTION_STATE, EBuffFunType.PETRIFIED_STATE, EBuffFunType.SUSANOO_STATE];

    readonly CombatEntity entity;
    readonly List<Buff> buffList = [];
    float lastTime = TickPeriod;

    public BuffCtrl(CombatEntity entity)
    {
        this.entity = entity;
        ObjectPool<Buff>.maxCount = ObjectPool<BuffState>.maxCount = IdleBuffs;
    }

    GameMgr? Battle => entity.gameMgr.Alive() ?? GameMgr.instance;
    GameRandom Random => entity.Object.Game.Random;
    float Now => (float)entity.Object.Game.Clock.Time;

    public void Step()
    {
        var delta = entity.Object.Game.Clock.Delta;
        if (Battle is { isFrozen: true })
            foreach (var buff in buffList) buff.endTime += delta;
        lastTime -= delta;
        if (lastTime > 0) return;
        lastTime = TickPeriod;
        RemoveTickBuff(Now);
    }

    /// <summary>Lets go of what has run out, been used up or broken.</summary>
    public void RemoveTickBuff(float time)
    {
        var isShieldSpent = entity.curShieldNum <= 0 && HasBuffState(EBuffState.SHIELD);
        var isImmunitySpent = entity.inUseAntiNum >= entity.curAntiNum && HasBuffState(EBuffState.ANIT_NUM);
        var isAnyGone = false;
        for (var i = 0; i < buffList.Count; i++)
        {
            var buff = buffList[i];
            var isOver = !buff.buffDB.permanent && time >= buff.endTime
                || isShieldSpent && (buff.HasFun(EBuffFunType.SHIELD) || buff.HasFun(EBuffFunType.SHIELD_MAXHP_PER))
                || isImmunitySpent && buff.HasFun(EBuffFunType.ANIT_NUM);
            if (!isOver) continue;
            CheckTimeBomb(buff.id);
            RecycleBuff(i--, true);
            isAnyGone = true;
        }
        if (!isAnyGone) return;
        TimeBombAction();
        Refresh();
    }

    /// <summary>Works everything out again, after any change.</summary>
    void Refresh()
    {
        CalcuBuffEffect();
        entity.CalcuFinalProp();
        SyncData();
    }

    public void RemoveBuffByID(int id)
    {
        var before = buffList.Count;
        RemoveAll(b => b.id == id);
        if (buffList.Count < before) Refresh();
    }

    /// <summary>Takes a used-up protection away.</summary>
    public void RemoveNDPBuff(int id)
    {
        if (id != 0) RemoveBuffByID(id);
    }

    void RemoveAll(Predicate<Buff> isMeant)
    {
        for (var i = 0; i < buffList.Count; i++)
            if (isMeant(buffList[i])) RecycleBuff(i--, true);
    }

    /// <summary>The battle is won, and no buff runs out any more: whoever has vanished, or stands in ice or beside his giant, cheers like the others.</summary>
    public void LetGo()
    {
        RemoveAll(static b => IsControlBuff(b.buffDB) || Array.Exists(disguises, b.HasFun));
        Refresh();
    }

    public void buffClear()
    {
        for (var i = buffList.Count - 1; i >= 0; i--) RecycleBuff(i, true);
        Refresh();
        buffList.Clear();
        ClearBuffState();
        timeBombBuffState.Clear();
        cacheBuffList.Clear();
    }

    void RecycleBuff(int index, bool isRemoveEffect)
    {
        var buff = buffList[index];
        buffList.RemoveAt(index);
        RemoveBuffStateByID(buff.id);
        if (isRemoveEffect) RemoveEffect(buff.buffDB);
        ObjectPool<Buff>.Recycle(buff);
    }

    public bool IsHaveBuff(int buffID)
    {
        foreach (var buff in buffList)
            if (buff.id == buffID) return true;
        return false;
    }

    public bool IsHaveFunBuff(EBuffFunType fun)
    {
        foreach (var buff in buffList)
            if (buff.HasFun(fun)) return true;
        return false;
    }

    /// <summary>The buff that protects from death with a certain parameter; 0 when there is none.</summary>
    public int GetNDPBuffID(int id)
    {
        foreach (var buff in buffList)
            if (buff.buffDB.fun1 == (int)EBuffFunType.NDP && buff.buffDB.para1 == id) return buff.id;
        return 0;
    }

    /// <summary>What the unit's skill button shows: the newest buff's icon state.</summary>
    public int GetBuffIconState()
    {
        for (var i = buffList.Count - 1; i >= 0; i--)
            if (buffList[i].buffDB.icon_effect != 0) return buffList[i].buffDB.icon_effect;
        return 0;
    }

    /// <summary>The unit is about to turn back from stone.</summary>
    public bool GetPetrifiedLastTime() => EndsWithin(EBuffFunType.PETRIFIED_STATE, entity.petrifiedChangeTime);
    public bool GetGodDownLastTime() => EndsWithin(EBuffFunType.GODDOWN, entity.godDownTweenTime);

    bool EndsWithin(EBuffFunType fun, float seconds)
    {
        var end = 0f;
        foreach (var buff in buffList)
            if (buff.HasFun(fun)) end = MathF.Max(end, buff.endTime);
        return end - Now < seconds;
    }
}
