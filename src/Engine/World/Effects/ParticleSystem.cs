using System.Numerics;

namespace Bannerhall.Engine;

public struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Lifetime, Size, Rotation, Spin;
    public Color Color;
}

/// <summary>
/// Sends out small pictures. Its clock always runs; the particles themselves move only while someone draws them, so
/// a battle without a window pays nothing for them.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    const float LongestCatchUp = 1;

    static readonly PerGame<Random> random = new(static () => new Random(1));

    Particle[] particles = [];
    int count, burstsDone;
    float time, undrawn, owed;
    bool isEmitting;

    public ParticleSettings Settings { get; set; } = new();

    public bool PlayOnAwake { get; set; } = true;

    /// <summary>0 holds everything still.</summary>
    public float PlaybackSpeed { get; set; } = 1;

    // These multiply what the settings say, for particles yet to come.
    public float StartSize { get; set; } = 1;
    public float StartSpeed { get; set; } = 1;
    public float StartLifetime { get; set; } = 1;
    public float StartRotation { get; set; } = 1;
    public Color StartColor { get; set; } = Color.White;

    /// <summary>Whether it still sends particles out or any may be left.</summary>
    public bool IsPlaying => isEmitting || time < LastEnd;

    public ReadOnlySpan<Particle> Particles => particles.AsSpan(0, count);

    public override Bounds Bounds
    {
        get
        {
            var reach = Settings.Radius + Settings.Size.High + Settings.Speed.High * Settings.Lifetime.High + 1;
            return Bounds.Around(Transform.Position, new Vector3(reach * 2));
        }
    }

    float LastEnd => endedAt + Settings.Lifetime.High * StartLifetime;
    float endedAt;

    /// <summary>Starts this and, unless told otherwise, all systems below it.</summary>
    public void Play(bool withChildren = true)
    {
        if (withChildren) ForAllBelow(static s => s.Play(false));
        if (isEmitting) return;
        isEmitting = true;
        time = undrawn = 0;
        owed = 1;      // the first one comes at once, however slow the rate
        burstsDone = 0;
        endedAt = Settings.Delay + Settings.Duration;
    }

    /// <summary>Sends out nothing more; what flies, flies on.</summary>
    public void Stop(bool withChildren = true)
    {
        if (withChildren) ForAllBelow(static s => s.Stop(false));
        if (!isEmitting) return;
        isEmitting = false;
        endedAt = time;
    }

    public void Clear(bool withChildren = true)
    {
        if (withChildren) ForAllBelow(static s => s.Clear(false));
        count = 0;
        undrawn = 0;
        if (!isEmitting) endedAt = float.NegativeInfinity;
    }

    /// <summary>Moves the particles on to the present. Whoever draws them calls it first.</summary>
    public void Simulate()
    {
        if (undrawn <= 0) return;
        var left = undrawn;
        var now = time - undrawn;
        undrawn = 0;
        if (particles.Length < Settings.Most) Array.Resize(ref particles, Settings.Most);
        while (left > 1e-6f)
        {
            var step = MathF.Min(left, 1 / 30f);
            Move(step);
            now += step;
            if (isEmitting || now - step <= endedAt) Emit(now, step);
            left -= step;
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlayOnAwake) Play(false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        isEmitting = false;
        count = 0;
        undrawn = 0;
        endedAt = float.NegativeInfinity;
    }

    protected override void LateUpdate()
    {
        if (!IsPlaying) return;
        var delta = Object.Game.Clock.Delta * PlaybackSpeed;
        time += delta;
        undrawn = MathF.Min(undrawn + delta, LongestCatchUp);
        if (isEmitting && !Settings.Loops && time >= Settings.Delay + Settings.Duration) isEmitting = false;
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        particles = [];
        count = 0;
        undrawn = 0;
        isEmitting = false;
        endedAt = float.NegativeInfinity;
    }

    void ForAllBelow(Action<ParticleSystem> act)
    {
        if (Transform.ChildCount == 0) return;
        foreach (var system in Object.GetAllBelow<ParticleSystem>(includeInactive: true))
            if (!ReferenceEquals(system, this)) act(system);
    }

    void Emit(float now, float step)
    {
        var s = Settings;
        var start = now - s.Delay;
        if (start < 0) return;
        var place = s.Loops && s.Duration > 0 ? start % s.Duration : start;
        if (place < step && s.Loops) burstsDone = 0;
        while (burstsDone < s.Bursts.Length && s.Bursts[burstsDone].Time <= place)
        {
            for (var i = s.Bursts[burstsDone].Count; i > 0; i--) Add();
            burstsDone++;
        }
        if (!s.Loops && start > s.Duration) return;
        if (s.Rate <= 0) return;
        owed += s.Rate * step;
        for (; owed >= 1; owed--) Add();
    }

    void Add()
    {
        if (count >= Settings.Most) return;
        var s = Settings;
        var chance = random.Value;
        var (place, way) = EmitterShapes.Pick(s, chance);
        var scale = Transform.Scale;
        var grown = IsInInterface ? scale.X : 1;      // elsewhere only the shape they come from grows with the object
        place *= scale;
        var turn = Transform.Rotation;
        if (!s.IsLocal)
        {
            place = Transform.Position + turn.Rotate(place);
            way = turn.Rotate(way);
        }
        particles[count++] = new Particle
        {
            Position = place,
            Velocity = way * (s.Speed.Pick(chance) * StartSpeed * grown),
            Lifetime = MathF.Max(0.01f, s.Lifetime.Pick(chance) * StartLifetime),
            Size = s.Size.Pick(chance) * StartSize * grown,
            Rotation = s.Rotation.Pick(chance) * StartRotation,
            Spin = s.Spin.Pick(chance),
            Color = StartColor,
        };
    }

    void Move(float step)
    {
        var s = Settings;
        var slowing = MathF.Max(0, 1 - s.Drag * step);
        var grown = IsInInterface ? Transform.Scale.X : 1;
        var push = (s.Wind + new Vector3(0, -s.Gravity, 0)) * (step * grown);
        var middle = s.IsLocal ? Vector3.Zero : Transform.Position;
        var orbit = s.Orbit != 0 ? Quaternion.CreateFromAxisAngle(Vector3.UnitY, s.Orbit * Maths.DegToRad * step) : Quaternion.Identity;
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            p.Age += step;
            if (p.Age >= p.Lifetime)
            {
                particles[i--] = particles[--count];
                continue;
            }
            p.Velocity = p.Velocity * slowing + push;
            p.Position += p.Velocity * step;
            p.Rotation += p.Spin * step;
            if (s.Pull != 0) p.Position += (p.Position - middle).Normalized() * (s.Pull * step * grown);
            if (s.Orbit == 0) continue;
            p.Position = middle + orbit.Rotate(p.Position - middle);
            p.Velocity = orbit.Rotate(p.Velocity);
        }
    }
}
