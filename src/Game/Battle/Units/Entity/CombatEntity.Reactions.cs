namespace Bannerhall.Game;

/// <summary>Buff states that answer to what others do: taunt, tank, cleave and rune marks.</summary>
public partial class CombatEntity
{
    const int RuneMarkSeconds = 3;

    bool holdsTouch;

    string TauntLock => EventNameMgr.LS_NPC_TAUNT + staticEffectUId;

    /// <summary>Every enemy near enough turns on this unit. Enemies without hatred (a gold box) are passed over.</summary>
    public void OpenTaunt()
    {
        if (gameMgr.Alive() is not { } battle) return;
        var enemies = battle.GetAllEnemy(this);
        var most = 0f;
        foreach (var enemy in enemies) most = MathF.Max(most, enemy.hatredCtrl?.GetMaxHatredValue() ?? 0);
        foreach (var enemy in enemies)
        {
            if (enemy.hatredCtrl is not { } hatred || Vector3.Distance(enemy.position, position) > tauntDistance) continue;
            hatred.AddHatred(this, HatredCtrl.GetTauntHatred(most, this));
            hatred.ChangeAttackTarge();
        }
        if (unitCamp == UnitCamp.FRIEND) return;
        holdsTouch = true;      // the player cannot choose targets while an enemy taunts
        ZAD.GlobalGOMgr.Lock3DTouchEvent(TauntLock);
    }

    public void CloseTaunt()
    {
        if (!holdsTouch) return;
        holdsTouch = false;
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(TauntLock);
    }

    public void EnterTankState() => ZEventCenter.AddEventListener(FightCtrl.SkillBegun, OnTankSkill);
    public void ExitTankState() => ZEventCenter.RemoveEventListener(FightCtrl.SkillBegun, OnTankSkill);
    public void EnterCleave() => ZEventCenter.AddEventListener(WasKilled, OnCleaveKill);
    public void ExitCleave() => ZEventCenter.RemoveEventListener(WasKilled, OnCleaveKill);

    void StopReactions()
    {
        ExitTankState();
        ExitCleave();
        CloseTaunt();
    }

    // A comrade's rage skill strengthens the tank as soon as its close-up is over.
    void OnTankSkill(int caster, int skillId)
    {
        var comrade = unitType switch
        {
            UnitType.Hero or UnitType.Captain => HeroMgr.instance.GetHeroByID(caster),
            UnitType.HeroNPC => NpcMgr.instance.GetNpc(caster),
            _ => null,
        };
        if (comrade?.GetActiveSkill() is not { } active || active.mTplID != skillId) return;

        var row = active.mpJson;
        var delay = row.zoomintime * comrade.atkSpeed + row.waittime * comrade.atkSpeed + row.zoomouttime;
        if (tankBuffID != 0 && Chance(tankBuffRand)) BuffLater(tankBuffID, delay);
        if (HTBuffID >= 1 && comrade.country == (int)COUNTRY.QUN) Later(delay, AllyAddBuff);
        if (IsSquadHero && ReferenceEquals(comrade, this) && tankSelfBuffID >= 1 && Chance(tankBuffRand)) BuffLater(tankSelfBuffID, delay);
    }

    bool Chance(int inTenThousand) => Object.Game.Random.Range(0, 10000) < inTenThousand;

    void BuffLater(int buff, float delay) => Later(delay, () => buffCtrl.AddBuff(buff));

    void AllyAddBuff()
    {
        var enemies = gameMgr.Alive()?.GetAllEnemy(this, true) ?? [];
        if (enemies.Count > 0) enemies[Object.Game.Random.Range(0, enemies.Count)].buffCtrl.AddBuff(HTBuffID, this);
    }

    void OnCleaveKill(int victim, int killer, int skill)
    {
        if (cleaveBuffID != 0 && killer == InstanceId && skill == cleaveSkillID)
            buffCtrl.AddBuff(cleaveBuffID);
    }

    public void BeAttackedBuffAction(CombatEntity? src, skillCfg? cfg) => RuneAction(src, cfg);

    /// <summary>An attacker's runes: marks gather on the unit it hits until the last one sets off their buff.</summary>
    void RuneAction(CombatEntity? src, skillCfg? cfg)
    {
        if (hp == 0 || cfg == null || src is null) return;
        var marking = src.runeState && cfg.type is 0 or 2 || src.runeStateAllSkill && cfg.type is 0 or 1 or 2;
        if (!marking) return;
        ref var marks = ref src.runeState ? ref runeNum : ref runeNumAllSkill;
        marks++;
        if (src.runeTakeEffectBuffID01 != 0) buffCtrl.AddBuff(src.runeTakeEffectBuffID01, src);
        if (marks >= 2 && src.runeTakeEffectBuffID02 != 0) buffCtrl.AddBuff(src.runeTakeEffectBuffID02, src);
        runeTime = src.runeDisappearTime;
        if (marks < src.runeTakeEffectNum) return;

        if (src.runeTakeEffectBuffID01 != 0) buffCtrl.RemoveBuffByID(src.runeTakeEffectBuffID01);
        if (src.runeTakeEffectBuffID02 != 0) buffCtrl.RemoveBuffByID(src.runeTakeEffectBuffID02);
        marks = 0;
        buffCtrl.AddBuff(src.runeTakeEffectBuffID, src);
    }
}
