using System.Runtime.InteropServices;

namespace Bannerhall.Game;

/// <summary>Whom a unit hates, and how much. Every two seconds it turns on whom it hates most.</summary>
public sealed class HatredCtrl(CombatEntity entity)
{
    public const float UPDATE_ATTACK_TARGE_CYCAL = 2;

    /// <summary>Enough to outweigh everything: forces a target.</summary>
    public const float AI_TRANSFER = 100000;

    const float CAMPFIGHT_INIT_SLOAT_HATRED = 10000;
    const int Defenders = 6, Others = 2;

    readonly CombatEntity _entity = entity;

    // Equals are told apart by its order: a new enemy takes the place that was given up last.
    readonly Dictionary<CombatEntity, float> hatredDic = [];
    double _curTime = entity.Object.Game.Clock.Time;

    GameMgr? Battle => _entity.gameMgr.Alive() ?? GameMgr.instance;

    public void InitHatred()
    {
        if (Battle is not { } battle) return;
        if (battle.Kind is CityWarBattle) InitHatredByCampfight(battle);
        else InitHatredByNormal(battle);
        ChangeAttackTarge();
    }

    // Both sides stand in rows: each begins with the one opposite.
    void InitHatredByCampfight(GameMgr battle)
    {
        var place = Math.Max(0, battle.GetAllAlly(_entity).IndexOf(_entity));
        var enemies = battle.GetAllEnemy(_entity);
        if (place < enemies.Count) AddHatred(enemies[place], CAMPFIGHT_INIT_SLOAT_HATRED);
    }

    void InitHatredByNormal(GameMgr battle)
    {
        var enemies = ZAD.CameraShotMgr.isCameraShotRunning ? NpcMgr.instance.GetAllAniList(_entity) : battle.GetAllEnemy(_entity);
        foreach (var enemy in enemies)
        {
            float level = GetComputHatredLevel(enemy);
            var weight = enemy.heromajor is HERO_TYPE.HT_MAG_DEFENSE or HERO_TYPE.HT_PHY_DEFENSE ? Defenders : enemy.atkType != 0 ? 0 : Others;
            AddHatred(enemy, level * level * weight);
            if (IsAskedFor(battle, enemy)) AddHatred(enemy, AI_TRANSFER);
        }
    }

    // A squad that fights by itself keeps to the order of the element trials. Whom the player points out comes first all the same.
    bool IsAskedFor(GameMgr battle, CombatEntity enemy) =>
        battle is { passType: PassType.PT_KillTipAttrMonster, isAuto: true } && _entity.IsSquadHero && NpcMgr.instance.IsCurElementNpc((int)enemy.element);

    public void AddHatred(CombatEntity entity, float hatred)
    {
        if (entity.unitCamp == UnitCamp.NEUTRAL || entity.unitCamp == _entity.unitCamp) return;
        CollectionsMarshal.GetValueRefOrAddDefault(hatredDic, entity, out _) += hatred;
    }

    public void ReduceHatred(CombatEntity entity, float hatred)
    {
        if (hatredDic.TryGetValue(entity, out var old)) hatredDic[entity] = MathF.Max(0, old - hatred);
    }

    public void RemoveHatredEnity(CombatEntity entity) => hatredDic.Remove(entity);

    /// <summary>Everybody on the other side hates this unit more.</summary>
    public void AddHatredAllEnemy(float hatred)
    {
        foreach (var enemy in Battle?.GetAllEnemy(_entity) ?? []) enemy.hatredCtrl?.AddHatred(_entity, hatred);
    }

    public void RemoveHatredAllEnemy()
    {
        foreach (var enemy in Battle?.GetAllEnemy(_entity) ?? []) enemy.hatredCtrl?.RemoveHatredEnity(_entity);
    }

    public float GetAimHatred(CombatEntity entity) => hatredDic.GetValueOrDefault(entity);

    public float GetMaxHatredValue()
    {
        var most = 0f;
        foreach (var (enemy, hatred) in hatredDic)
            if (CanBeChosen(enemy)) most = MathF.Max(most, hatred);
        return most;
    }

    /// <summary>The most hated enemy; of equals the nearest. Who is not hated at all is not chosen.</summary>
    public CombatEntity? GetMaxHatredEntity() => GetMaxHatredValue() is > 0 and var most ? NearestWith(most, null) : null;

    /// <summary>The least hated enemy in a skill's reach.</summary>
    public CombatEntity? GetMinHatredEntity(Skill skill)
    {
        var least = float.MaxValue;
        foreach (var (enemy, hatred) in hatredDic)
            if (hatred < least && CanBeChosen(enemy) && IsInReach(skill, enemy)) least = hatred;
        return NearestWith(least, skill);
    }

    CombatEntity? NearestWith(float wanted, Skill? skill)
    {
        CombatEntity? nearest = null;
        var best = float.MaxValue;
        foreach (var (enemy, hatred) in hatredDic)
        {
            if (hatred != wanted || !CanBeChosen(enemy) || skill != null && !IsInReach(skill, enemy)) continue;
            var distance = Vector3.Distance(_entity.position, enemy.position);
            if (distance < best) (nearest, best) = (enemy, distance);
        }
        return nearest;
    }

    static bool CanBeChosen(CombatEntity enemy) => !enemy.isDeath && !enemy.isNotSelected && !enemy.IsDestroyed;

    bool IsInReach(Skill skill, CombatEntity enemy) => skill.CheckUseDistance(_entity.position, enemy.position, _entity.halfwidth + enemy.halfwidth);

    /// <summary>Hatred that puts a unit of the player's choice on top.</summary>
    public float GetSeleteAimHatred()
    {
        var level = (int)ZAD.CSGameDataMgr.playerData.lv;
        return GetMaxHatredValue() + level * level * 10;
    }

    public void ChangeAttackTarge()
    {
        if (GetMaxHatredEntity() is { } target) _entity.atkTarget = target;
    }

    public void UpdateAttackTarge()
    {
        var now = _entity.Object.Game.Clock.Time;
        if (now - _curTime < UPDATE_ATTACK_TARGE_CYCAL) return;
        _curTime = now;
        ChangeAttackTarge();
    }

    public void ClearTarge() => hatredDic.Clear();

    public void Clear()
    {
        RemoveHatredAllEnemy();
        ClearTarge();
    }

    /// <summary>Monsters count with the stage's level, heroes with their own.</summary>
    public static int GetComputHatredLevel(CombatEntity entity) => entity.unitType switch
    {
        UnitType.Monster or UnitType.Boss or UnitType.WorldBoss or UnitType.FriendNpc or UnitType.Biaoche or UnitType.RobotNPC
            => GameMgr.instance?.checkPoint?.cfg?.Hatred ?? 0,
        _ => entity.level,
    };

    /// <summary>Health dealt or healed as hatred; the coefficient is in ten-thousandths.</summary>
    public static float GetConvertHatred(int value, int coeff) => value * (coeff * 0.0001f) / 100;

    public static float GetTauntHatred(float baseValue, CombatEntity entity)
    {
        var level = GetComputHatredLevel(entity);
        return level * level / 10f + baseValue;
    }
}
