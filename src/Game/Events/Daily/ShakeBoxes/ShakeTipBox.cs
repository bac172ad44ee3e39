namespace Bannerhall.Game;

/// <summary>A box that drifts about the city, from side to side of what its template leaves it, while one may be opened. A tap brings all six out.</summary>
[Template(PAHT)]
public sealed partial class ShakeTipBox : ItemBase, IZUpdate
{
    public const string PAHT = "UI/MainUI/ShakeTipBox";
    const float MOVE_SUM_TIME = 5;      // seconds from one edge to the next
    const float ScreenWidth = 1920, ScreenHeight = 1080, NearCorners = 0.125f;

    float minX, maxX, minY, maxY;

    /// <summary>How far it keeps from the corners.</summary>
    float left_right_delete_width, up_down_delete_height;

    Vector3 startPos, endPos;
    double curTime;

    public bool IsPlaying { get; private set; }

    /// <summary>The edge it heads for: 1 above, 2 right, 3 below, 4 left.</summary>
    public int CurMoveDirection { get; private set; }

    static double Now => RunningGame.Current.Clock.Time;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (minX, minY) = (Obj_effect.Width * 0.5f - ScreenWidth / 2, Obj_effect.Height * 0.5f - ScreenHeight / 2);
        (maxX, maxY) = (-minX, -minY);
        (left_right_delete_width, up_down_delete_height) = ((maxX - minX) * NearCorners, (maxY - minY) * NearCorners);
        Obj_effect.OnTap(static () => Screens.OpenShakeFace());
        AllUpdate.AddUpdate(this);
    }

    public void UpdateView(bool isShown)
    {
        mTransform!.Object.Active = IsPlaying = isShown;
        if (!isShown) return;
        (curTime, CurMoveDirection) = (Now, 0);
        (startPos, endPos) = (NextPoint(), NextPoint());
        mTransform.LocalPosition = startPos;
    }

    Vector3 NextPoint()
    {
        CurMoveDirection = CurMoveDirection % 4 + 1;
        return CurMoveDirection switch
        {
            1 => new(AnyX(), maxY, 0),
            2 => new(maxX, AnyY(), 0),
            3 => new(AnyX(), minY, 0),
            _ => new(minX, AnyY(), 0),
        };

        float AnyX() => Between(minX + left_right_delete_width, maxX - left_right_delete_width);
        float AnyY() => Between(minY + up_down_delete_height, maxY - up_down_delete_height);
        static float Between(float least, float most) => least + Random.Shared.NextSingle() * (most - least);
    }

    public void ZUpdate()
    {
        if (!IsPlaying) return;
        var way = (float)((Now - curTime) / MOVE_SUM_TIME);
        mTransform!.LocalPosition = Vector3.Lerp(startPos, endPos, Math.Clamp(way, 0, 1));
        if (way > 1) (startPos, endPos, curTime) = (endPos, NextPoint(), Now);
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}
