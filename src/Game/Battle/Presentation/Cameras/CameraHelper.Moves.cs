using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Moves that stories, the tutorial and rules of units ask for.</summary>
public sealed partial class CameraHelper
{
    const float AtOnce = -1;

    Vector3 lastPos;
    float lastFov;

    /// <summary>A story shows something: what else lies over the battle is in its way.</summary>
    public bool IsViewHeld { get; private set; }

    /// <summary>Goes to a unit and reports when it is there.</summary>
    /// <param name="isMove">Whether the camera follows the squad again afterwards; otherwise it stays.</param>
    /// <param name="time">-1 jumps there.</param>
    public void MoveCamera(bool isHero, int id, bool isMove, float time, int AIid)
    {
        if (!isHero)
        {
            foreach (var monster in NpcMgr.instance.GetCurRoundMonster()) monster.SetViewModel(true);
            foreach (var other in NpcMgr.instance.GetCurRoundOther()) other.SetViewModel(true);
        }
        if (csf.Alive() is not { } follower) return;
        var unit = Find(isHero, id);
        follower.Enabled = true;
        if (unit is null) return;
        follower.PlayMove(unit.Transform, () =>
        {
            follower.Enabled = isMove;
            MOVE_COMPLETE.Raise(AIid);
        });
        if (time != AtOnce) return;
        Transform.LocalPosition = follower.OffsetPos + unit.position;
        Transform.LookAt(unit.position);
    }

    /// <summary>Looks at a part of a unit for some seconds.</summary>
    public void ChangeCameraTarget(bool isHero, int id, bool isMove, float time, string objName)
    {
        if (csf.Alive() is not { } follower) return;
        follower.Enabled = true;
        if (Find(isHero, id)?.Object.FindDeep(objName) is not { } part) return;
        follower.ChangeTarget(part.Transform, time, () =>
        {
            follower.Enabled = isMove;
            CHANGE_TARGET_COMPLETE.Raise();
        });
    }

    /// <summary>Holds the view on a unit until <see cref="UnLockView"/>.</summary>
    /// <param name="objName">A part of the unit, or a height above its feet.</param>
    public void LockView(bool isHero, int id, float fov, float dis, float rx, float ry, string objName)
    {
        if (csf.Alive() is { } follower) follower.Enabled = false;
        if (lens.Alive() is not { } camera || Find(isHero, id) is not { } unit || PointOf(unit, objName) is not { } point) return;
        IsViewHeld = true;
        (lastPos, lastFov, camera.FieldOfView) = (Transform.LocalPosition, camera.FieldOfView, fov);
        Transform.LocalPosition = point.Position - Maths.Euler(rx, ry, 0).Rotate(Vector3.UnitZ) * dis;
        Transform.LookAt(point.Position);
    }

    static Transform? PointOf(CombatEntity unit, string name)
    {
        if (unit.Object.FindDeep(name) is { } part) return part.Transform;
        if (!float.TryParse(name, NumberStyles.Float, CultureInfo.InvariantCulture, out var height)) return null;
        var made = new SceneObject(name, unit.Object);
        made.Transform.LocalPosition = new Vector3(0, height, 0);
        return made.Transform;
    }

    public void UnLockView()
    {
        IsViewHeld = false;
        Transform.LocalPosition = lastPos;
        if (lens.Alive() is { } camera) camera.FieldOfView = lastFov;
        if (csf.Alive() is { } follower) follower.Enabled = true;
    }

    static CombatEntity? Find(bool isHero, int id) => GameMgr.instance?.GetEntityByID(isHero, id).Alive();
}
