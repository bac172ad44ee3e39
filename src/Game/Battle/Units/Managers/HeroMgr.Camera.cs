namespace Bannerhall.Game;

/// <summary>What the battle camera follows: the captain, or the middle of the squad while a ranged captain fights.</summary>
public sealed partial class HeroMgr
{
    const int Ranged = 1;

    SceneObject? cameraTargetObj;
    CameraSmoothFollow? cameraSmoothFollow;

    public CameraSmoothFollow? CameraSmoothFollow =>
        cameraSmoothFollow.Alive() ?? (cameraSmoothFollow = Camera.Main?.Object.Get<CameraSmoothFollow>());

    public Transform? GetCameraTarger()
    {
        if (captain.Alive() is not { } leader) return null;
        if (!IsRanged(leader) || cameraTargetObj == null) return leader.Transform;
        SetCameraTargetObjPoint(leader, false);
        return cameraTargetObj!.Transform;
    }

    public void SetCameraTargetObjPoint(CombatEntity unit, bool isFollowHero)
    {
        if (isFollowHero)
        {
            Follow(unit.Transform);
            return;
        }
        cameraTargetObj = cameraTargetObj.Alive() ?? new SceneObject("cameraTargetObj");
        cameraTargetObj.Transform.Position = GetHeroByMaxDaistance(unit) is { } farthest && !ReferenceEquals(farthest, unit)
            ? TargetMgr.instance.FromAndToCenterlinePoint(unit.position, farthest.position, Stage.Camera_MoveMax)
            : unit.position;
        if (!ZAD.TeamSkillMgr.isUseingSkill) Follow(IsRanged(unit) ? cameraTargetObj.Transform : unit.Transform);
    }

    public Hero? GetHeroByMaxDaistance(CombatEntity unit)
    {
        Hero? farthest = null;
        var most = 0f;
        foreach (var hero in herolist)
        {
            if (hero.unitType == UnitType.Captain) continue;
            var distance = Vector3.Distance(unit.position, hero.position);
            if (distance > most) (farthest, most) = (hero, distance);
        }
        return farthest;
    }

    void Follow(Transform target)
    {
        if (CameraSmoothFollow is { } follower && !ReferenceEquals(follower.target, target)) follower.ChangeTarget(target);
    }

    static bool IsRanged(CombatEntity unit) => unit is not Hero hero || hero.tpl.AttackType == Ranged;
}
