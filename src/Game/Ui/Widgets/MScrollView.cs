namespace Bannerhall.Game;

/// <summary>A strip of equally wide pages: a swipe glides to the next one, unless its owner says no.</summary>
public sealed class MScrollView : Component, IDragTarget, IPressTarget, IClickTarget
{
    public enum MoveWay { center, left, right }

    /// <summary>For left and right: whether the move may happen.</summary>
    public delegate bool OnMoveCallBackFun();

    Dictionary<MoveWay, OnMoveCallBackFun> dicMovefunc = [];

    /// <summary>What moves; the object itself unless another is given.</summary>
    public Transform? DragTarge;

    /// <summary>How far the first movement of a finger must go to count.</summary>
    public float FingerDragDistance = 0.5f;

    /// <summary>Width of a page.</summary>
    public float MoveDistanceUnit;

    /// <summary>Seconds until a glide has surely arrived; most of the way is done much sooner.</summary>
    public float MoveSumTime = 5;

    Vector3 initPosition;
    double curTime;
    bool isTouch, isRight, isLeft, isOnDrag;

    public int Index { get; private set; }
    public int Size { get; set; }

    public void Register(MoveWay way, OnMoveCallBackFun call) => dicMovefunc.TryAdd(way, call);
    public void unRegister(MoveWay way) => dicMovefunc.Remove(way);

    public void MoveLeft()
    {
        if (Index > 0) ToLeft();
    }

    public void MoveRight()
    {
        if (Index < Size - 1) ToRight();
    }

    public void ToLeft() => Move(MoveWay.left, -1);
    public void ToRight() => Move(MoveWay.right, 1);

    public void Reste()
    {
        DragTarge!.LocalPosition = initPosition;
        Index = 0;
    }

    /// <param name="isAim">Glides there, over one page at most, instead of jumping.</param>
    public void SetTargePosition(int page, bool isAim)
    {
        var previous = Index;
        Index = Math.Clamp(page, 0, Size);
        if (!isAim)
        {
            StandAt(Index);
            return;
        }
        if (Math.Abs(previous - Index) >= 2) StandAt(previous > Index ? Index + 1 : Index - 1);
        curTime = Object.Game.Clock.Time;
    }

    // Only the first movement of a touch is judged.
    public void OnDrag(Vector2 delta)
    {
        if (isTouch) return;
        isTouch = true;
        isRight = delta.X > FingerDragDistance;
        isLeft = delta.X < -FingerDragDistance;
        isOnDrag = isRight || isLeft;
    }

    public void OnPress(bool isDown)
    {
        if (isLeft) MoveRight();
        if (isRight) MoveLeft();
        isLeft = isRight = isTouch = false;
    }

    public void OnClick()
    {
        if (isOnDrag) isOnDrag = false;
        else if (dicMovefunc.TryGetValue(MoveWay.center, out var call)) call();
    }

    protected override void OnCreated()
    {
        DragTarge ??= Transform;
        initPosition = DragTarge.LocalPosition;
    }

    protected override void Update()
    {
        var at = DragTarge!.LocalPosition;
        var goal = new Vector3(-Index * MoveDistanceUnit, at.Y, 0);
        if (at == goal) return;
        var share = MoveSumTime > 0 ? (Object.Game.Clock.Time - curTime) / MoveSumTime : 1;
        DragTarge.LocalPosition = Vector3.Lerp(at, goal, (float)Math.Clamp(share, 0, 1));
    }

    protected override void OnCloned(CloneMap map) => (DragTarge, dicMovefunc) = (map.Of(DragTarge?.Object)?.Transform, []);

    void Move(MoveWay way, int by)
    {
        if (dicMovefunc.TryGetValue(way, out var mayMove) && !mayMove()) return;
        Index += by;
        curTime = Object.Game.Clock.Time;
    }

    void StandAt(int page) => DragTarge!.LocalPosition = new Vector3(-page * MoveDistanceUnit, DragTarge.LocalPosition.Y, 0);
}

/// <summary>Hands on what it hears to the pager above it, so that a swipe may begin on a page's buttons.</summary>
public sealed class MDragScrollView : Component, IDragTarget, IPressTarget
{
    public MScrollView? ParScrollView;

    public void OnDrag(Vector2 delta) => ParScrollView.Alive()?.OnDrag(delta);
    public void OnPress(bool isDown) => ParScrollView.Alive()?.OnPress(isDown);

    protected override void OnStart()
    {
        if (ParScrollView == null) ParScrollView = Object.Parent?.Get<MScrollView>();
    }

    protected override void OnCloned(CloneMap map) => ParScrollView = map.Of(ParScrollView);
}
