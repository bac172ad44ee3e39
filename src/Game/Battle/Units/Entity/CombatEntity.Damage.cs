using LabelType = Bannerhall.Game.HeadUpBloodMgr.LabelType;

namespace Bannerhall.Game;

/// <summary>How a unit takes hits and loses health.</summary>
public partial class CombatEntity
{
    const float RageForKill = 50;

    public int ifattacked;
    int effectid, effectSpeed;

    /// <summary>A skill hits the unit.</summary>
    public virtual void BeAttacked(int hp, CombatEntity? src, EDamageType damageType, int skillID)
    {
        aKill = src;
        if (isDeath) return;
        var skill = ZAD.CfgDataMgr.GetskillCfg(skillID);
        ShowBossBars();
        if (BeAttackedLater && skillID == BeAttackedLaterSkillID) Shoot(BeAttackedLaterEffectID, BeattackedLaterSpeed);

        AIBeAttacked();
        if (damageType != EDamageType.RHURT) src?.ATKDEBUFF();
        RuneAction(src, skill);
        ReduceHP(hp, src, damageType, isActionSkill: skill is { type: 0 }, skillID: skillID);
        if (src is { isWhenCritAddBuff: true, whenCritAddBuffID: not 0 } && damageType == EDamageType.CRIT && skill is { type: 2 })
            src.buffCtrl.AddBuff(src.whenCritAddBuffID);

        if (isDeath)
        {
            if (src is not null) RaiseKilled(src, skillID);
            return;
        }
        atkedEffRefresh();
        if (ifattacked == 1) React(hp, damageType);
        if (skill != null && src is not null && damageType != EDamageType.RHURT)
            hatredCtrl?.AddHatred(src, HatredCtrl.GetConvertHatred(hp, skill.hatryratio));
        if (src is not null) NoteRecords(src, hp);
    }

    /// <summary>The damage intake of every loss of health: hits, buffs, decay, stories, replays.</summary>
    public void ReduceHP(float delta, CombatEntity? src, EDamageType damageType, bool isRepaly = false, bool isActionSkill = false,
        bool neardeathprotect = false, int buffId = 0, int skillID = 0)
    {
        if (isBerserker) CalcuFinalProp();
        if (isHpLineState && hpLineNum != 0) CrossLineDown(delta);
        if (src is { isDeathHarvest: true, deathHarvestLine: >= 1, deathHarvestPer: >= 1 } && hp / maxHp * 10000 < src.deathHarvestLine)
            delta = src.deathHarvestPer * delta / 10000;
        var amount = antiHurt ? 0 : MathF.Truncate(delta);

        var replay = ReplayMgr.Instance;
        if (replay.IsPlayREC && !isRepaly) return;
        if (replay.IsRecording)
            replay.AddData(this, new ReplayBlood
            {
                isReduce = 1, delta = amount, srcId = ReplayBase.IdOf(src), srcIsEnemy = ReplayBase.SideOf(src), damageType = (int)damageType,
                NearDeathProtect = NearDeathProtect ? 1 : 0, buffId = NDPAddBuff,
            });

        var before = hp;
        hp = MathF.Max(hp - amount, HasWon ? 1 : 0);
        TellStoryAndTutorial();
        if (dropRwards is { Count: > 0 } drops && MathF.Min(before, amount) is > 0 and var lost) EnemyDropMgr.Instance.AddDrop(drops[0], this, lost);
        if (src is not null) GameMgr.COMBATHURT.Raise(src.id, src.IsSquadHero, amount, skillID);
        ShowDamage(amount, damageType, isActionSkill && src is { IsSquadHero: true });

        if (damageType != EDamageType.RHURT) GiveRage(amount, before, src);
        if (hp <= 0 && IsAnyBoss && gameMgr.Alive() is { passType: PassType.PT_boss_hp })
        {
            hp = 1;
            GameMgr.COMBAT_WIN.Raise();
        }
        UpdateHpBar();
        if (hp <= 0) RunOut(src, neardeathprotect, buffId);
        if (src is { isPlagueDust: true }) src.buffCtrl.CheckPlagueDust();
    }

    /// <summary>A blow that was under way when the battle ended kills no winner.</summary>
    bool HasWon => gameMgr.Alive() is { isBattleEnd: true } && GameMgr.isWin == (unitCamp == UnitCamp.FRIEND);

    void GiveRage(float amount, float before, CombatEntity? src)
    {
        var isPlayed = ReplayMgr.Instance.IsPlayREC;      // a recording has the rage in steps of its own
        if (!isPlayed && !(IsSquadHero && ZAD.TeamSkillMgr.isUseingSkill))
            AddRage(Math.Clamp(amount / maxHp, 0.005f, 0.2f) * AddAngerRatio * beHurtAnger);
        if (src is null) return;
        src.totalDamage += before - hp;
        if (hp > 0 || before <= 0) return;      // who fights on without health is killed once
        if (!isPlayed) src.AddRage(RageForKill);
        src.PlayHpTextEffect(amount, LabelType.Kills);
    }

    // Health is gone: revive, be protected, strike back once more, or die.
    void RunOut(CombatEntity? src, bool protectedInReplay, int buffId)
    {
        if (isRevive)
        {
            StopMove(true);
            bvrCtrl?.TranBehavior(EBehaviorID.Revive);
        }
        else if (NearDeathProtect || protectedInReplay) ProtectFromDeath(src, protectedInReplay ? buffId : NDPAddBuff);
        else if (fightCtrl is { deathSkills.Count: > 0 } && !isDeath) fightCtrl.DeathUsingSkill();
        else
        {
            deadType = DeadType.normal;
            Dead();
        }
    }

    void ProtectFromDeath(CombatEntity? src, int protection)
    {
        NDPAddBuff = protection;
        if (protection < 1) return;
        hp = 1;
        var key = buffCtrl.GetNDPBuffID(protection);
        EDebug.Log($"击杀者：{(src is null ? "" : src.Name)}||被击杀者:{Name}-复活技能：{key}");
        if (key > 0) SpendProtection(key);
        buffCtrl.AddBuff(protection);
        if (NDPAddBuff02 > 0) buffCtrl.AddBuff(NDPAddBuff02);
    }

    // Allies share the uses of one protection; the last use takes it from all of them.
    void SpendProtection(int key)
    {
        var allies = gameMgr.Alive()?.GetAllAlly(this, true) ?? [];
        if (NDPNum.GetValueOrDefault(key) > 1)
        {
            foreach (var ally in allies)
                if (ally.NDPNum.TryGetValue(key, out var left)) ally.NDPNum[key] = left - 1;
            buffCtrl.RemoveNDPBuff(key);
            return;
        }
        foreach (var ally in allies)
        {
            if (ally.NDPNum.TryGetValue(key, out var left) && left != -1)
            {
                ally.NDPNum[key] = left - 1;
                ally.buffCtrl.RemoveNDPBuff(key);
            }
            else if (ReferenceEquals(ally, this)) buffCtrl.RemoveNDPBuff(key);
        }
    }

    void ShowDamage(float amount, EDamageType damageType, bool bySkill)
    {
        LabelType? label = damageType switch
        {
            EDamageType.DODGE => LabelType.Dodge,
            EDamageType.SHIELD => LabelType.shield,
            _ when amount == 0 => null,
            EDamageType.WITHSTAND => LabelType.Withstand,
            EDamageType.CRIT => bySkill ? LabelType.SkillCrit : LabelType.Crit,
            EDamageType.NORMAL => bySkill ? LabelType.SkillNormal : LabelType.Normal,
            EDamageType.RHURT => LabelType.Normal,
            _ => null,
        };
        if (label is { } kind) PlayHpTextEffect(amount, kind);
    }

    // The bar of the last wave's boss comes up with the first hit of that wave.
    void ShowBossBars()
    {
        var enemies = NpcMgr.instance;
        if (gameMgr.Alive() is not { panelType: PanelType.PT_pve } || enemies.boss.Alive() is not { IsShowHp: false } boss) return;
        if (enemies.TotalRound != enemies.curRound + 1) return;
        foreach (var unit in enemies.GetCurRoundMonster())
        {
            if (!unit.IsAnyBoss) continue;
            boss.IsShowHp = true;
            Hero.ATK_BOSS.Raise(unit);
        }
    }

    static void NoteRecords(CombatEntity src, int hurt)
    {
        if (src is { unitTag: UnitTag.Hero, unitType: UnitType.Hero } && hurt >= 0 && hurt > Levels.maxHurt)
        {
            (Levels.maxHurt, Levels.maxHurtHero) = ((uint)hurt, (uint)src.id);
            EDebug.Log($"<color=#ffff00>单次最高伤害为：{hurt}, 英雄id为：{src.id}</color>");
        }
        if (src is { unitTag: UnitTag.Enemy, unitType: UnitType.Boss }) Levels.bossHp = src.hp;
    }

    void RaiseKilled(CombatEntity killer, int skillID) => WasKilled.Raise(id, killer.InstanceId, skillID, evBekilled);

    void Shoot(int effect, int speed)
    {
        (effectid, effectSpeed) = (effect, speed);
        ShootEffect();
    }

    public void ShootEffect()
    {
        if (aKill.Alive() is { } killer)
            ZAD.EffectMgr.PlayShoot(effectid, this, killer, effectSpeed == 0 ? 10 : effectSpeed, false, Vector3.Zero, atkUnitTag, 0);
    }

    /// <summary>Damage that one of this unit's buffs did elsewhere.</summary>
    public virtual void Addhurt(float delta) => GameMgr.COMBATHURT.Raise(id, IsSquadHero, delta, null);
}
