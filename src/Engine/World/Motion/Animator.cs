using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Turns, swells and bobs its object for as long as it is on.</summary>
public sealed class Animator : Component
{
    float time;
    Vector3 bobbed;
    float swollen = 1;

    public float Speed { get; set; } = 1;

    /// <summary>Degrees a second about the object's own axes.</summary>
    public Vector3 Spin { get; set; }

    /// <summary>How far it moves up and down, once a second at speed 1.</summary>
    public float Bob { get; set; }

    /// <summary>Share of its size it grows and shrinks by, once a second at speed 1.</summary>
    public float Pulse { get; set; }

    protected override void Update()
    {
        var delta = Object.Game.Clock.Delta * Speed;
        if (delta == 0) return;
        time += delta;
        if (Spin != Vector3.Zero) Transform.Rotate(Spin * delta);
        var wave = MathF.Sin(time * MathF.Tau);
        if (Bob != 0)
        {
            var next = new Vector3(0, wave * Bob, 0);
            Transform.LocalPosition += next - bobbed;
            bobbed = next;
        }
        if (Pulse == 0) return;
        var size = 1 + wave * Pulse;
        Transform.LocalScale *= size / swollen;
        swollen = size;
    }
}
