using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Plays named clips, one at a time, on a skeleton and on the scene objects that hang on its bones. It runs the same
/// with or without a window.
/// </summary>
public sealed class ClipPlayer : Component
{
    public const float UsualFade = 0.2f;

    /// <summary>An object that follows a bone.</summary>
    readonly record struct Rider(SceneObject Object, int Bone, Vector3 Position, Quaternion Rotation);

    Bone[] bones = [];
    List<ClipState> states = [];
    List<Rider> riders = [];
    ClipState? current;
    Pose pose = new(0), fadeFrom = new(0);
    float fadeLength, fadeLeft;
    bool isPoseOld = true;

    /// <summary>Raised with the names of the clips' events as they are passed.</summary>
    public event Action<string>? Reached;

    public IReadOnlyList<ClipState> States => states;
    public IReadOnlyList<Bone> Bones => bones;
    public ClipState? Current => current;

    /// <summary>The clip that starts with the player and that <see cref="Play()"/> plays.</summary>
    public string DefaultClip { get; set; } = "";
    public bool PlayOnStart { get; set; } = true;

    /// <summary>Multiplies the speed of every clip.</summary>
    public float Speed { get; set; } = 1;

    public ClipState? this[string name]
    {
        get
        {
            foreach (var state in states)
                if (state.Name == name) return state;
            return null;
        }
    }

    public void SetSkeleton(Bone[] skeleton)
    {
        bones = skeleton;
        pose = new Pose(skeleton.Length);
        fadeFrom = new Pose(skeleton.Length);
        isPoseOld = true;
    }

    public void Add(Clip clip)
    {
        states.RemoveAll(state => state.Name == clip.Name);
        states.Add(new ClipState(clip));
    }

    /// <summary>Has an object follow a bone, at a place relative to it. The object's parent must be this player's object.</summary>
    public void Attach(SceneObject rider, int bone, Vector3 position = default, Quaternion? rotation = null)
    {
        riders.Add(new Rider(rider, bone, position, rotation ?? Quaternion.Identity));
        isPoseOld = true;
    }

    public bool IsPlaying(string name) => current is { Enabled: true, IsFinished: false } && current.Name == name;

    public void Play() => Play(DefaultClip);

    /// <summary>
    /// Switches to a clip at once, unless it is on its way in already. A clip that has ended starts again. Unknown
    /// names are ignored.
    /// </summary>
    public void Play(string name)
    {
        if (this[name] is not { } next) return;
        if (!ReferenceEquals(next, current)) fadeLeft = 0;
        Start(next);
    }

    /// <summary>Blends from the present pose into a clip.</summary>
    public void CrossFade(string name, float seconds = UsualFade)
    {
        if (this[name] is not { } next) return;
        if (current is not null)
        {
            fadeFrom.CopyFrom(Present());
            fadeLength = fadeLeft = seconds;
        }
        Start(next);
    }

    /// <summary>From the mesh at rest to the present pose, by bone, in the space of this player's object.</summary>
    public ReadOnlySpan<Matrix4x4> SkinMatrices => Present().SkinMatrices(bones);

    /// <summary>Where a bone is now, in the space of this player's object.</summary>
    public (Vector3 Position, Quaternion Rotation) BonePlace(int bone)
    {
        var now = Present();
        return (now.Positions[bone], now.Rotations[bone]);
    }

    /// <summary>Puts everything that hangs on the bones where the current clip has them, without waiting for the frame's end.</summary>
    public void Sample()
    {
        isPoseOld = true;
        Present();
    }

    protected override void OnEnable()
    {
        if (PlayOnStart && current is null) Play();
    }

    protected override void LateUpdate()
    {
        if (current is not { Enabled: true } state) return;
        var delta = Object.Game.Clock.Delta * Speed;
        if (delta == 0 || state.IsFinished && fadeLeft <= 0) return;
        fadeLeft -= delta;
        var before = state.Time;
        state.Advance(delta);
        isPoseOld = true;
        if (riders.Count > 0) Present();
        if (Reached != null && state.Clip.Events.Length > 0) Tell(state, before);
    }

    protected override void OnCloned(CloneMap map)
    {
        Reached = null;
        var now = states.IndexOf(current!);
        states = states.ConvertAll(static state => state.Copy());
        current = now >= 0 ? states[now] : null;
        riders = riders.ConvertAll(r => r with { Object = map.Of(r.Object)! });
        pose = new Pose(bones.Length);
        fadeFrom = new Pose(bones.Length);
        fadeLeft = 0;
        isPoseOld = true;
    }

    void Start(ClipState next)
    {
        if (next.IsFinished) next.Time = next.Speed >= 0 ? 0 : next.Length;
        next.Enabled = true;
        if (ReferenceEquals(next, current)) return;
        if (current is not null) current.Enabled = false;
        next.Time = 0;
        current = next;
        isPoseOld = true;
    }

    Pose Present()
    {
        if (!isPoseOld) return pose;
        isPoseOld = false;
        if (current is null) pose.Rest(bones);
        else pose.Sample(bones, current.Clip, current.Place(), fadeLeft > 0 ? fadeFrom : null, fadeLeft / fadeLength);
        foreach (var rider in riders)
        {
            if (rider.Object.IsDestroyed) continue;
            var turn = pose.Rotations[rider.Bone];
            rider.Object.Transform.LocalPosition = pose.Positions[rider.Bone] + turn.Rotate(rider.Position);
            rider.Object.Transform.LocalRotation = turn * rider.Rotation;
        }
        return pose;
    }

    void Tell(ClipState state, float before)
    {
        var loops = state.Wrap == WrapMode.Loop ? MathF.Floor(before / state.Length) * state.Length : 0;
        foreach (var moment in state.Clip.Events)
        {
            var at = moment.Time + loops;
            if (at < before) at += state.Wrap == WrapMode.Loop ? state.Length : 0;
            if (at >= before && at <= state.Time && (at > before || before == 0)) Reached?.Invoke(moment.Name);
        }
    }
}
