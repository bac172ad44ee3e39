namespace Bannerhall.Game;

/// <summary>Buffs that do something later: bombs, plague, infection, wind.</summary>
public sealed partial class BuffCtrl
{
    const float WindSpeed = 10;

    // One for each buff id, however often the unit has the buff.
    readonly List<BuffState> buffStateList = [];

    readonly List<BuffState> timeBombBuffState = [];

    void AddBuffState(Buff buff, EBuffState state)
    {
        foreach (var known in buffStateList)
            if (known.buffID == buff.id) return;
        var row = buff.buffDB;
        var record = ObjectPool<BuffState>.GetObj();
        record.Setup(buff.id, state, row.para1, Extra(row.fun2, EBuffFunType.STATE_BUFF_PARA2, row.para2),
            Extra(row.fun3, EBuffFunType.STATE_BUFF_PARA3, row.para3), Extra(row.fun4, EBuffFunType.STATE_BUFF_PARA4, row.para4),
            buff.src.Alive()?.id ?? 0);
        buffStateList.Add(record);

        static int Extra(int fun, EBuffFunType marker, int para) => fun == (int)marker ? para : 0;
    }

    void RemoveBuffStateByID(int id)
    {
        for (var i = buffStateList.Count - 1; i >= 0; i--)
        {
            if (buffStateList[i].buffID != id) continue;
            ObjectPool<BuffState>.Recycle(buffStateList[i]);
            buffStateList.RemoveAt(i);
        }
    }

    void ClearBuffState()
    {
        foreach (var record in buffStateList) ObjectPool<BuffState>.Recycle(record);
        buffStateList.Clear();
    }

    /// <summary>The records of one state. What is done with them may change the buffs, so they are copies of the list.</summary>
    public List<BuffState> GetBuffState(EBuffState state) => buffStateList.FindAll(r => r.buffState == state);

    List<CombatEntity> EnemiesOf(CombatEntity unit) => Battle?.GetAllEnemy(unit, true) ?? [];
    CombatEntity? OneOf(List<CombatEntity> units) => units.Count > 0 ? units[Random.Range(0, units.Count)] : null;

    // Who caused a buff stands on the other side.
    CombatEntity? Source(BuffState record) => Battle?.GetEntityByID(!entity.IsSquadHero, record.srcID) is { isDeath: false } src ? src : null;

    void CheckTimeBomb(int id)
    {
        if (!entity.isTimeBomb) return;
        foreach (var record in buffStateList)
            if (record.buffState == EBuffState.TIME_BOMB && record.buffID == id) timeBombBuffState.Add(record.Clone());
    }

    // A bomb goes off only when its time has run out.
    void TimeBombAction()
    {
        if (timeBombBuffState.Count == 0) return;
        var bombs = timeBombBuffState.ToArray();
        timeBombBuffState.Clear();
        foreach (var bomb in bombs)
        {
            if (Source(bomb) is not { } src) continue;
            List<CombatEntity> hit = [];
            RangeHit.CircleHit(entity.position, bomb.para1 * TenThousandth, src, hit, 0);
            if (bomb.para3 > 0) ZAD.EffectMgr.PlayEffect(bomb.para3, entity);
            foreach (var unit in hit)
            {
                unit.buffCtrl?.AddBuff(bomb.para2, src);
                if (bomb.para4 > 0) unit.buffCtrl?.AddBuff(bomb.para4, src);
            }
        }
    }

    /// <summary>The unit has hurt somebody: its dust gathers, and every so often a plague breaks out among its enemies.</summary>
    public void CheckPlagueDust()
    {
        var own = GetBuffState(EBuffState.PLAGUE_DUST_BUFF_ID);
        foreach (var dust in GetBuffState(EBuffState.PLAGUE_DUST))
        {
            if (++dust.count >= dust.para1)
            {
                dust.count = 0;
                PlagueDustAction(dust);
            }
            if (own is not [var marks]) continue;
            var mark = dust.count switch { 0 => marks.para1, 1 => marks.para2, 2 => marks.para3, 3 => marks.para4, _ => 0 };
            if (mark > 0) AddBuff(mark);
        }
    }

    void PlagueDustAction(BuffState dust)
    {
        if (OneOf(EnemiesOf(entity)) is not { } enemy) return;
        var buff = Random.Value switch { <= 0.333f => dust.para2, <= 0.666f => dust.para3, _ => dust.para4 };
        enemy.buffCtrl?.AddBuff(buff, entity);
    }

    /// <summary>The unit has weakened somebody: the weakening may jump to another enemy.</summary>
    public void CheckInfection(Buff buff)
    {
        if (!IsWeakening(buff.buffDB.anti_type)) return;
        var id = buff.id;
        foreach (var record in GetBuffState(EBuffState.INFECTION))
        {
            if (Now - record.timer <= record.para2 * Hundredth || Random.Value >= record.para1 * TenThousandth) continue;
            record.timer = Now;
            OneOf(EnemiesOf(entity))?.buffCtrl?.AddBuff(id, entity);
        }
    }

    /// <summary>The unit strikes: a wind goes out to all enemies that are in a certain state, the farther the later.</summary>
    public void CheckFierceWind(Skill skill)
    {
        if (!entity.isFierceWind || skill.mpJson.type != (int)SKILL_TYPE.ST_PUTONG) return;
        foreach (var wind in GetBuffState(EBuffState.FIERCE_WIND)) FierceWindAction(wind);
    }

    void FierceWindAction(BuffState wind)
    {
        var (state, atOnce, first, second) = ((EBuffState)(1ul << wind.para1), wind.para2, wind.para3, wind.para4);
        foreach (var enemy in EnemiesOf(entity))
        {
            if (enemy.buffCtrl is not { } buffs || !buffs.HasBuffState(state)) continue;
            if (atOnce > 0) buffs.AddBuff(atOnce, entity);
            var delay = Vector3.Distance(entity.position, enemy.position) / WindSpeed;
            if (delay <= 0) continue;
            if (first > 0) BehaviourUtil.DelayCall(delay, DalayAddBuff, enemy, first);
            if (second > 0) BehaviourUtil.DelayCall(delay, DalayAddBuff, enemy, second);
        }
    }

    void DalayAddBuff(CombatEntity target, int buff)
    {
        if (target.Alive() is { isDeath: false } && entity.Alive() is { isDeath: false }) target.buffCtrl.AddBuff(buff, entity);
    }

    /// <summary>Damage a moment after the buff, by its source's attack.</summary>
    void ReduceHpByBuff()
    {
        foreach (var record in GetBuffState(EBuffState.REDUCE_HP))
        {
            if (entity.Alive() is not { isDeath: false }) return;
            if (Source(record) is { } src) entity.ReduceHP(src.atkPower * TenThousandth * record.para1 + record.para2, src, EDamageType.NORMAL);
        }
    }
}
