namespace Bannerhall.Game;

/// <summary>Who stands on which side, who is nearest, and who has to hold still. Every list is the caller's own.</summary>
public sealed partial class GameMgr
{
    const int SkillFreezeBuff = 152;

    static bool IsShot => ZAD.CameraShotMgr.isCameraShotRunning;

    public CombatEntity? GetEntityByID(bool isHero, int id) =>
        isHero ? HeroMgr.instance.GetHeroByID(id) : NpcMgr.instance.GetNpc(id);

    public List<CombatEntity> GetAllFriendsEntity()
    {
        List<CombatEntity> units = [];
        CollectFriends(units);
        return units;
    }

    public List<CombatEntity> GetAllHostilEntity() => [.. NpcMgr.instance.GetAllMonsters()];

    public List<CombatEntity> GetAllEnemy(CombatEntity entity) =>
        entity.unitCamp == UnitCamp.FRIEND ? GetAllHostilEntity() : GetAllFriendsEntity();

    /// <param name="isshaix">Leaves out portals, gold boxes and who cannot be chosen.</param>
    public List<CombatEntity> GetAllEnemy(CombatEntity entity, bool isshaix)
    {
        var units = GetAllEnemy(entity);
        if (isshaix) units.RemoveAll(static u => u.isNotSelected || u.unitType is UnitType.Portal or UnitType.GoldBox);
        return units;
    }

    /// <summary>The unit's own side, itself included.</summary>
    public List<CombatEntity> GetAllAlly(CombatEntity entity) =>
        entity.unitCamp == UnitCamp.FRIEND ? GetAllFriendsEntity() : GetAllHostilEntity();

    /// <param name="isshaix">Leaves out portals and who cannot be chosen.</param>
    public List<CombatEntity> GetAllAlly(CombatEntity entity, bool isshaix)
    {
        var units = GetAllAlly(entity);
        if (isshaix) units.RemoveAll(static u => u.isNotSelected || u.unitType == UnitType.Portal);
        return units;
    }

    /// <summary>Fills a list that the caller keeps, for questions asked every frame.</summary>
    public void CollectEnemies(CombatEntity entity, List<CombatEntity> into)
    {
        into.Clear();
        if (entity.unitCamp == UnitCamp.FRIEND) into.AddRange(NpcMgr.instance.GetAllMonsters());
        else CollectFriends(into);
    }

    /// <inheritdoc cref="CollectEnemies"/>
    public void CollectAllies(CombatEntity entity, List<CombatEntity> into)
    {
        into.Clear();
        if (entity.unitCamp == UnitCamp.FRIEND) CollectFriends(into);
        else into.AddRange(NpcMgr.instance.GetAllMonsters());
    }

    static void CollectFriends(List<CombatEntity> into)
    {
        if (!IsShot) into.AddRange(HeroMgr.instance.GetAllHeros());
        into.AddRange(NpcMgr.instance.GetAllFriendNpc());
    }

    /// <summary>Peace while a story or camera shot holds the battle; then everybody fights on.</summary>
    public void SetFightCtrlUpdateState(bool isState)
    {
        IBehaviorCtrl.ChangeGamePatern(isState ? EGamePattern.Peace : EGamePattern.Fighting);
        foreach (var unit in Everybody()) unit.bvrCtrl?.TranBehavior(isState ? EBehaviorID.Normal : EBehaviorID.Fight);
    }

    List<CombatEntity> Everybody() => [.. GetAllFriendsEntity(), .. GetAllHostilEntity()];

    // A camera shot's own units go on while the battle's stand still.
    List<CombatEntity> UnitsToLock() =>
        IsShot ? [.. NpcMgr.instance.GetFriendsList(), .. NpcMgr.instance.GetMonsters()] : Everybody();

    public void LockNpcBehaviour()
    {
        isFrozen = IsPlayPloting = true;
        foreach (var unit in UnitsToLock())
        {
            if (unit.IsSquadHero) unit.characterAnim.Alive()?.Play(AniType.idle, 0, true);
            else unit.isFrozen = true;
            unit.ShowRunning(false);
        }
    }

    public void UnLockNpcBehaviour()
    {
        isFrozen = IsPlayPloting = false;
        foreach (var unit in UnitsToLock()) unit.isFrozen = false;
    }

    public void LockNpcBehaviourIdle()
    {
        isFrozenIdle = true;
        foreach (var unit in Everybody())
        {
            unit.characterAnim.Alive()?.Play(AniType.idle, 0, false);
            unit.ShowRunning(false);
            unit.isFrozen = true;
        }
    }

    public void UnLockNpcBehaviourIdle()
    {
        isFrozenIdle = false;
        foreach (var unit in Everybody()) unit.isFrozen = false;
    }

    /// <summary>Everybody but the caster stands frozen while its close-up runs.</summary>
    public void FreezeSkill(CombatEntity src, bool bFreeze)
    {
        if (isQuited) return;
        var (enemies, friends) = (GetAllHostilEntity(), GetAllFriendsEntity());
        if (!bFreeze && IsShot)      // it has begun before the close-up was over: whom it hides is let go all the same
        {
            enemies.AddRange(NpcMgr.instance.GetMonsters());
            friends.AddRange([.. HeroMgr.instance.GetAllHeros(), .. NpcMgr.instance.GetFriendsList()]);
        }
        foreach (var enemy in enemies) Freeze(enemy);
        foreach (var friend in friends)
        {
            if (ReferenceEquals(friend, src)) continue;
            friend.isSkillFrozen = bFreeze;
            Freeze(friend);
        }

        void Freeze(CombatEntity unit)
        {
            if (bFreeze) unit.buffCtrl?.AddBuff(SkillFreezeBuff);
            else unit.buffCtrl?.RemoveBuffByID(SkillFreezeBuff);
        }
    }
}
