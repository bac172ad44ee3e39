using System.Globalization;

namespace Bannerhall.Game;

/// <summary>How the squad walks by itself from point to point, obeys a tap, and enters and leaves fights.</summary>
public sealed partial class HeroMgr
{
    const float StandsOnPoint = 0.8f, PointInSight = 100;

    /// <summary>Since its last fight the player has neither stopped the squad nor sent it anywhere.</summary>
    bool goesByItself;

    bool isLeaveBattleOnWin;
    Action? LeaveCallBack;

    static SceneObject[] PathPoints => MapPathPointMgr.Instance?.targetObjs ?? [];

    /// <summary>Starts walking from where the squad stands.</summary>
    public void EnterAutoMode(bool isMarshalMove)
    {
        if (NpcMgr.instance.curRound > LevelConfigManager.instance.GetTotalRounds(gameMgr.level)) return;
        goesByItself = true;
        RefreshPlace(backwards);
        var point = GetMinMarshalPoint(out var marshalIndex);
        if (Stage.workpoint != 0)
        {
            foreach (var hero in herolist) hero.bvrCtrl?.TranBehavior(EBehaviorID.CheckTarget);
            return;
        }
        if (point == null)
        {
            WalkToStartPoints();
            return;
        }
        // A wave is fought beyond the point where the squad has gathered for it: nobody runs back there.
        while (PathPoints.ElementAtOrDefault(marshalIndex + 1) is { } next && herolist.Exists(hero => HasPassed(hero, point, next)))
            (point, marshalIndex) = (next, marshalIndex + 1);
        if (captain.Alive() is { } leader) leader.marshalIndex = marshalIndex;
        Gather(point, isMarshalMove ? EBehaviorID.MarshalMove : EBehaviorID.AIMove);
    }

    static bool HasPassed(Hero hero, SceneObject point, SceneObject next) =>
        Vector3.Distance(hero.position, next.Transform.Position) < Vector3.Distance(point.Transform.Position, next.Transform.Position);

    void WalkToStartPoints()
    {
        EDebug.LogWarning("自动战斗没有寻路点...");
        for (var i = 0; i < herolist.Count; i++)
            if (StartPoint(herosCfg?.pointList ?? [], i, Place(i)) is { } start
                && Vector3.Distance(herolist[i].position, start.Position) > herolist[i].ArrivalDistance)
                herolist[i].bvrCtrl?.TranBehavior(EBehaviorID.AIMove, start.Position);
    }

    /// <summary>Sends the squad on; false when the path is at its end.</summary>
    public bool EnterAutoNext()
    {
        if (GetMarshalPointNext() is not { } point) return false;
        Gather(point, EBehaviorID.AIMove);
        return true;
    }

    /// <summary>Sends a hero who was held up after the others, to where they are walking.</summary>
    public void Rejoin(Hero hero)
    {
        if (captain.Alive() is { } leader && PathPoints.ElementAtOrDefault(leader.marshalIndex) is { } point) Send(hero, point, EBehaviorID.AIMove);
        else EnterAutoMode(false);
    }

    void Gather(SceneObject point, EBehaviorID behaviour)
    {
        foreach (var hero in herolist) Send(hero, point, behaviour);
    }

    void Send(Hero hero, SceneObject point, EBehaviorID behaviour) =>
        hero.bvrCtrl?.TranBehavior(behaviour, MathfMarshalPos(hero, Util.GetPhysicsPos(point.Transform.Position), point.Transform.Euler));

    public void LeaveAutoMode()
    {
        goesByItself = false;
        foreach (var hero in herolist)
        {
            hero.LeaveAuto();
            hero.bvrCtrl?.TranBehavior(EBehaviorID.Normal);
        }
    }

    /// <summary>Of the points nearest to each unit the one that lies farthest along; points somebody stands on don't count.</summary>
    public SceneObject? GetMinMarshalPoint(out int marshalIndex)
    {
        marshalIndex = 0;
        SceneObject? farthest = null;
        foreach (var hero in herolist)
        {
            if (NearestPoint(hero.position) is not { } point) continue;
            var index = int.Parse(point.Name, CultureInfo.InvariantCulture) - 1;
            if (farthest is null || index > marshalIndex) (farthest, marshalIndex) = (point, index);
        }
        return farthest;
    }

    static SceneObject? NearestPoint(Vector3 from)
    {
        SceneObject? nearest = null;
        var best = PointInSight;
        foreach (var point in PathPoints)
        {
            var distance = Vector3.Distance(from, point.Transform.Position);
            if (distance >= StandsOnPoint && distance < best) (nearest, best) = (point, distance);
        }
        return nearest;
    }

    public SceneObject? GetMarshalPointNext()
    {
        if (PathPoints.Length == 0 || captain.Alive() is not { } leader) return null;
        leader.marshalIndex++;
        return PathPoints.ElementAtOrDefault(leader.marshalIndex);
    }

    /// <summary>The hero's place around a gathering point, turned to where the point faces.</summary>
    public Vector3 MathfMarshalPos(Hero hero, Vector3 point, Vector3 facing)
    {
        var start = herosCfg?.pointList.FirstOrDefault()?.rot ?? 0;
        return point - Turn(facing.Y + 180 - start).Rotate(hero.startPos);
    }

    public bool AllHerosIsAIMoveEndReached() => herolist.TrueForAll(static h => h.IsAIMoveEndReached);
    public bool IsTrueHerosEndPoint() => AllHerosIsAIMoveEndReached();
    public bool IsTrueMarshalIndex() => herolist.TrueForAll(h => h.marshalIndex == herolist[0].marshalIndex);

    /// <summary>The player tapped the ground.</summary>
    public void UpdateTargetPos(Vector3 target, bool isDoubleClick, EBehaviorID behaviour)
    {
        if (captain.Alive() is not { } leader) return;
        goesByItself = false;
        RefreshPlace((leader.position - target).Normalized());
        foreach (var hero in herolist)
        {
            var destination = target + hero.startPos;
            hero.isDoubleClick = isDoubleClick;
            hero.SetRunSpeed(isDoubleClick ? hero.runSpeed * 2 : hero.runSpeed);
            if (Vector3.Distance(hero.position, destination) > hero.ArrivalDistance)
            {
                hero.bvrCtrl?.TranBehavior(behaviour, destination);
                continue;
            }
            hero.LookAtTarget(destination);
            hero.StopMove(true);
        }
    }

    public void EnterBattle()
    {
        foreach (var hero in herolist)
        {
            hero.hatredCtrl?.InitHatred();
            EnterHeroBattle(hero);
        }
    }

    public void EnterHeroBattle(Hero hero)
    {
        if (hero.atkTarget is null)
        {
            // They are still far off, as when a friend has woken them. Who walks comes nearer; who stands looks out for them.
            if (!hero.canMove) hero.bvrCtrl?.TranBehavior(EBehaviorID.CheckTarget);
            return;
        }
        hero.IsBattling = true;
        hero.bvrCtrl?.TranBehavior(EBehaviorID.Follow, new(Number: hero.atkRange, Flag: true));
    }

    public bool isCanLeaveBattle => herolist.TrueForAll(static h => h.fightCtrl is not { isUsingSkill: true });
    public bool isUsingActiveSkill => herolist.Exists(static h => h.fightCtrl is { isUsingActiveSkill: true });

    public void LeaveBattle()
    {
        foreach (var hero in herolist)
        {
            hero.IsBattling = false;
            hero.fightCtrl?.BreakSkill(false);
            hero.atkTarget = null;
        }
    }

    /// <summary>Leaves the fight as soon as nobody is casting.</summary>
    public void LeaveBattleReq()
    {
        if (isCanLeaveBattle) LeaveBattle();
        else AllUpdate.AddUpdate(this);
    }

    public void LeaveBattleReqOnWin(Action callBack)
    {
        isLeaveBattleOnWin = true;
        LeaveCallBack = callBack;
        if (isCanLeaveBattle)
        {
            LeaveBattle();
            isLeaveBattleOnWin = false;
            CallBack();
            return;
        }
        gameMgr.isBattleEndBeforWin = true;
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        if (!isCanLeaveBattle) return;
        AllUpdate.RemoveUpdate(this);
        if (isLeaveBattleOnWin)
        {
            isLeaveBattleOnWin = false;
            CallBack();
        }
        else LeaveBattle();
    }

    void CallBack()
    {
        var call = LeaveCallBack;
        LeaveCallBack = null;
        call?.Invoke();
    }

    public CombatEntity? FindTarget_AutoFight() => Nearest(NpcMgr.instance.GetAllMonsters(), float.MaxValue);

    public Vector3 GetAutoTarget(List<CombatEntity> enemies) =>
        Nearest(enemies, 10000)?.position ?? captain.Alive()?.position ?? Vector3.Zero;

    CombatEntity? Nearest(List<CombatEntity> enemies, float best)
    {
        CombatEntity? nearest = null;
        foreach (var enemy in enemies)
            if (captain.Alive() is { } leader && Vector3.Distance(leader.position, enemy.position) is var d && d < best) (nearest, best) = (enemy, d);
        return nearest;
    }

    public bool IsAtkRangeMonster(CombatEntity hero, float range) =>
        NpcMgr.instance.GetAllMonsters().Exists(m => Vector3.Distance(m.position, hero.position) <= range);

    /// <summary>Where the unit stands that is farthest from a point; zero when there is none.</summary>
    public Vector3 GetFlyHeroPos(Vector3 from)
    {
        var (farthest, most) = (Vector3.Zero, 0f);
        foreach (var hero in herolist)
            if (Vector3.Distance(hero.position, from) is var d && d > most) (farthest, most) = (hero.position, d);
        return farthest;
    }
}
