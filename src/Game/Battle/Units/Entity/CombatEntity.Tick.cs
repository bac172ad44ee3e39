namespace Bannerhall.Game;

/// <summary>What happens to a unit once a second: regeneration, decay, rage, auras.</summary>
public partial class CombatEntity
{
    const float Period = 1;

    // The first tick comes when the state begins, the next a little more than a second later.
    const float AfterFirstTick = 1.1f;

    protected const float PerTenThousand = 0.0001f;

    // Each runs down every frame and fires in the first frame that has something to do.
    float oneSecAddHPTickTime, oneSecReduceHPTickTime, oneSecAddAngerTickTime, oneSecAuraAddHPTime, oneSecAuraReduceHPTime;

    float Regeneration => HPRstNum + maxHp * HPRstPer;
    float Decay => HPSecDecNum + maxHp * HPSecDecPer;

    void OneSecTick(float delta)
    {
        oneSecAddHPTickTime -= delta;
        oneSecReduceHPTickTime -= delta;
        oneSecAddAngerTickTime -= delta;
        oneSecAuraAddHPTime -= delta;
        oneSecAuraReduceHPTime -= delta;

        if (oneSecAddHPTickTime <= 0 && Regeneration is > 0 and var gain)
        {
            oneSecAddHPTickTime = Period;
            AddHP(gain);
        }
        if (oneSecReduceHPTickTime <= 0 && Decay is > 0 and var loss)
        {
            oneSecReduceHPTickTime = Period;
            ReduceHP(loss, null, EDamageType.NORMAL);
            if (curTeamSkill != null) gameMgr?.UIskillHurtShow?.AddSkillHurt(MathF.Floor(loss), curTeamSkill.mTplID);
            if (isDeath) return;
        }
        if (oneSecAddAngerTickTime <= 0 && (unitType != UnitType.Monster || elite))
        {
            AddRage(angerSecDecNum);
            oneSecAddAngerTickTime = Period;
        }
        if (oneSecAuraAddHPTime <= 0 && AuraAddHP) HealAround(Period);
        if (oneSecAuraReduceHPTime <= 0 && AuraReduceHP) HurtAround(Period, counts: true);
    }

    public void OneSecAddHP()
    {
        if (Regeneration is not (> 0 and var gain)) return;
        oneSecAddHPTickTime = AfterFirstTick;
        AddHP(MathF.Truncate(gain));
    }

    public void OneSecReduceHP()
    {
        if (Decay is not (> 0 and var loss)) return;
        oneSecReduceHPTickTime = AfterFirstTick;
        ReduceHP(MathF.Truncate(loss), null, EDamageType.NORMAL);
    }

    public void OneSecAuraAddHP() => HealAround(AfterFirstTick);
    public void OneSecAuraReduceHP() => HurtAround(AfterFirstTick, counts: false);

    void HealAround(float next)
    {
        oneSecAuraAddHPTime = next;
        var gain = AuraAddHPNum + AuraAddHPPer;
        if (gain <= 0) return;
        hitList.Clear();
        RangeHit.CircleHit(position, AuraAddHPRadius * PerTenThousand, this, hitList, 1);
        foreach (var ally in hitList) ally.AddHP(gain);
    }

    void HurtAround(float next, bool counts)
    {
        oneSecAuraReduceHPTime = next;
        var loss = AuraReduceHPNum + AuraReduceHPPer;
        if (loss <= 0) return;
        hitList.Clear();
        RangeHit.CircleHit(position, AuraReduceHPRadius * PerTenThousand, this, hitList, 0);
        for (var i = 0; i < hitList.Count; i++)      // a death may clear the list
        {
            var enemy = hitList[i];
            enemy.ReduceHP(loss, this, EDamageType.NORMAL);
            if (counts) gameMgr?.UIskillHurtShow?.AddSkillHurt(this, enemy, loss);
        }
    }
}
