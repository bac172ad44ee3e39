namespace Bannerhall.Game;

// Small parts that effects carry in their templates: +EffectRotate, +Delay and so on.

/// <summary>Spins its object in real time, also while the game stands still.</summary>
public sealed class EffectRotate : Component
{
    public float SpeedX, SpeedY, SpeedZ;

    protected override void Update() => Transform.Rotate(new Vector3(SpeedX, SpeedY, SpeedZ) * Object.Game.Clock.UnscaledDelta);
}

/// <summary>Starts the object's particles anew at an interval.</summary>
public sealed class EffInterval : Component
{
    public float interval = 2;
    float curTime;
    List<ParticleSystem>? syss;

    protected override void OnStart() => syss = Object.GetAllBelow<ParticleSystem>();

    protected override void Update()
    {
        if (syss == null) return;
        curTime += Object.Game.Clock.Delta;
        var isDue = curTime > interval;
        foreach (var system in syss)
        {
            if (system.PlayOnAwake)
            {
                if (isDue) Object.Active = false;
                Object.Active = true;
                continue;
            }
            if (isDue && system.IsPlaying) system.Stop();
            system.Play();
        }
        if (isDue) curTime = 0;
    }
}

/// <summary>Lays its object on the ground, however steep it is.</summary>
public sealed class EffectAdjust : Component
{
    const float Above = 100;

    protected override void OnStart() => LayDown();

    protected override void Update()
    {
        if (Transform.Position != Vector3.Zero) LayDown();
    }

    void LayDown()
    {
        var down = new Ray(Transform.Position + new Vector3(0, Above, 0), -Vector3.UnitY);
        if (!Physics.Raycast(down, out var hit, Layers.Mask("Ground", "T4MObj"), Above * 2)) return;
        Transform.Rotation = Quaternion.Normalize(Turn(Transform.Up, hit.Normal) * Transform.Rotation);
    }

    /// <summary>The shortest rotation from one direction to another.</summary>
    public static Quaternion Turn(Vector3 from, Vector3 to)
    {
        var axis = Vector3.Cross(from, to).Normalized();
        return axis == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis, Maths.Angle(from, to) * Maths.DegToRad);
    }
}

/// <summary>Keeps its object hidden for a while each time it is shown.</summary>
public sealed class Delay : Component
{
    public float delayTime = 1;
    bool isDelayCall;

    protected override void OnEnable()
    {
        if (isDelayCall)
        {
            isDelayCall = false;
            return;
        }
        Object.Active = false;
        BehaviourUtil.DelayCall(delayTime, DelayFunc);
    }

    void DelayFunc()
    {
        if (IsDestroyed) return;
        isDelayCall = true;
        Object.Active = true;
    }
}

/// <summary>Starts the object's clip somewhere in its middle, so that copies do not move in step.</summary>
public sealed class DelayAni : Component
{
    public ClipPlayer? ani;

    protected override void OnStart()
    {
        if ((ani.Alive() ?? Get<ClipPlayer>()) is { } player && player[player.DefaultClip] is { } state) state.Time = SeenChance.Range(0, state.Length);
        Object.Destroy(this);
    }

    protected override void OnCloned(CloneMap map) => ani = map.Of(ani);
}

/// <summary>Sets the pace of the object's clip.</summary>
public sealed class AniSpeed : Component
{
    public float speed = 1;
    public ClipPlayer? ani;

    protected override void OnStart()
    {
        if ((ani.Alive() ?? Get<ClipPlayer>()) is { } player && player[player.DefaultClip] is { } state) state.Speed = speed;
        Object.Destroy(this);
    }

    protected override void OnCloned(CloneMap map) => ani = map.Of(ani);
}

/// <summary>Takes its object out after a time.</summary>
public sealed class DelayDestroy : ScriptComponentEx
{
    public float delay;
    double endTime = double.PositiveInfinity;

    protected override void OnStart()
    {
        if (ignoreTimeScale)
        {
            endTime = Object.Game.Clock.Time + delay;
            return;
        }
        Object.Destroy(delay);
        Object.Destroy(this);
    }

    protected override void Update()
    {
        if (Object.Game.Clock.Time > endTime) Object.Destroy();
    }
}

/// <summary>Leaves its unit after a while and stays where it is then.</summary>
public sealed class ChangeParent : Component
{
    uint delayID;

    public void Init(float delayTime) => delayID = BehaviourUtil.DelayCall(delayTime, OnChange);

    void OnChange()
    {
        delayID = 0;
        if (Object.Game.Objects.Find("Effects") is { } free) Object.ChangeParent(free, false);
    }

    protected override void OnDestroyed()
    {
        if (delayID != 0) BehaviourUtil.StopRoutine(delayID);
    }
}

/// <summary>Waits, lasts, and goes; then it tells whoever asked.</summary>
public sealed class TimedEffect : Component
{
    Action? timeOutCall;
    bool isplay;
    float curtime;

    public float lasttime { get; set; }
    public float delaytime { get; set; }

    public void SetData(Action timeOutCall) => this.timeOutCall = timeOutCall;
    public void DestroyGameObjcet() => Object.Destroy(this);

    protected override void OnStart() => curtime = 0;

    protected override void Update()
    {
        curtime += Object.Game.Clock.Delta;
        if (isplay)
        {
            if (curtime >= lasttime) DestroyGameObjcet();
        }
        else if (curtime >= delaytime) (isplay, curtime) = (true, 0);
    }

    protected override void OnDestroyed() => timeOutCall?.Invoke();
}

/// <summary>A spawned effect with its text, as a screen keeps it.</summary>
public sealed class EffectStatus
{
    public SceneObject? effectObj;
    public Label? hptxt;
    public bool isFree = true;
    public uint delayID01, delayID02;

    public void OnDestroy()
    {
        BehaviourUtil.StopRoutine(delayID01);
        BehaviourUtil.StopRoutine(delayID02);
        (effectObj, hptxt) = (null, null);
    }
}
