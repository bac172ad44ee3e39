namespace Bannerhall.Game;

/// <summary>Circling around something, and going towards it in a straight line.</summary>
public sealed partial class CameraShotHelper
{
    const int BonesOfUnit = 2;      // the child of a unit that holds its bones
    const float GoAllTheWay = -1, Arrived = 0.01f;

    Transform? circle_TargetTr, line_Tr;
    Vector3 circle_TargetPos, lineTargetPos, zero;
    float circle_Speed, circle_Distance, circle_High, circle_angled;
    int isRight;
    float lineTargetDis, lineTime, lineSpeed;
    int isDamp, lineCameraShotId;

    public bool isCircleCameraMoving { get; set; }
    public bool isLineRunning { get; set; }

    public void circleAction(CombatEntity? unit, string boneName, Vector3 targetPoint, float speed, float distance, float high, float startAngle, int isRight)
    {
        var bones = unit?.Transform.Children.ElementAtOrDefault(BonesOfUnit)?.Object;
        circle_TargetTr = (boneName == "" ? null : bones.FindChild(boneName)?.Transform) ?? unit?.Transform;
        Circle(targetPoint, speed, distance, high, startAngle, isRight);
    }

    /// <summary>Circles on from where the camera is.</summary>
    public void circleAction_default(CombatEntity? unit, string boneName, Vector3 targetPoint, int isRight, float speed)
    {
        circle_TargetTr = (boneName == "" ? null : unit?.Object.Find(boneName)?.Transform) ?? unit?.Transform;
        var away = Transform.Position - (circle_TargetTr?.Position ?? targetPoint);
        Circle(targetPoint, speed, away.Length(), away.Y, MathF.Atan2(away.Z, away.X) * Maths.RadToDeg, isRight);
    }

    public void circleAction_Effect(int effectId, float speed, float distance, float high, float startAngle, int isRight)
    {
        if (ZAD.CameraShotMgr.effectDic.GetValueOrDefault(effectId).Alive() is not { } effect) return;
        circle_TargetTr = effect.Transform;
        var (sin, cos) = MathF.SinCos(startAngle * Maths.DegToRad);
        Transform.Position = circle_TargetTr.Position + new Vector3(sin * distance, high, cos * distance);
        Circle(circle_TargetTr.Position, speed, distance, high, startAngle, isRight);
    }

    void Circle(Vector3 point, float speed, float distance, float high, float angle, int right)
    {
        (circle_TargetPos, circle_Speed, circle_Distance, circle_High, circle_angled, isRight) = (point, speed, distance, high, angle, right);
        isCircleCameraMoving = true;
    }

    void CircleOn()
    {
        var step = Object.Game.Clock.FixedDelta;      // once a frame, however long it was
        circle_angled += (isRight == 1 ? circle_Speed : -circle_Speed) * step;
        if (circle_angled >= 360) circle_angled -= 360;
        else if (circle_angled <= -360) circle_angled += 360;

        var center = circle_TargetTr.Alive()?.Position ?? circle_TargetPos;
        var radius = MathF.Sqrt(MathF.Max(0, circle_Distance * circle_Distance - circle_High * circle_High));
        var (sin, cos) = MathF.SinCos(circle_angled * Maths.DegToRad);
        var orbit = center + new Vector3(radius * cos, circle_High, radius * sin);
        Transform.Position = Vector3.Lerp(Transform.Position, orbit, 0.5f);
        if (circle_TargetTr.Alive() is not null) Transform.Position += (orbit - Transform.Position) * (step * 8);
        Transform.LookAt(center);
    }

    /// <param name="unit">Null goes to the point.</param>
    /// <param name="stopDis">How far from it the camera stops; -1 goes all the way.</param>
    public void lineMoveCtrl(CombatEntity? unit, Vector3 targetPoint, float stopDis, float time, int isDamp, int stepId)
    {
        (line_Tr, lineTargetPos, lineTargetDis, lineTime, this.isDamp, lineCameraShotId) = (unit?.Transform, targetPoint, stopDis, time, isDamp, stepId);
        zero = Vector3.Zero;
        lineSpeed = time > 0 ? Vector3.Distance(Transform.Position, Goal()) / time : float.PositiveInfinity;
        isLineRunning = true;
    }

    Vector3 Goal()
    {
        var target = line_Tr.Alive()?.Position ?? lineTargetPos;
        return lineTargetDis == GoAllTheWay ? target : target + (Transform.Position - target).Normalized() * lineTargetDis;
    }

    void GoOn()
    {
        var clock = Object.Game.Clock;
        var seconds = clock.Scale > 0 ? clock.Delta / clock.Scale : 0;
        Transform.Position = isDamp == 1
            ? Maths.SmoothDamp(Transform.Position, Goal(), ref zero, lineTime, clock.Delta)
            : Maths.MoveTowards(Transform.Position, Goal(), lineSpeed * seconds);
        if (Vector3.Distance(Transform.Position, Goal()) >= Arrived) return;
        isLineRunning = false;
        LINE_DONE.Raise(lineCameraShotId);
    }
}
