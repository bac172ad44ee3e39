using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Bannerhall.Engine.Window.VertexNumbers;

namespace Bannerhall.Engine.Window;

/// <summary>Gathers everything flat and soft (particles, lines, trails, shadow spots) into as few calls as it fills buffers.</summary>
sealed unsafe class EffectBatch : IDisposable
{
    const int MostQuads = 16000;

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    struct Corner
    {
        public Vector3 Position;
        public Vector2 Uv;
        public uint Color;

        /// <summary>How many metres nearer than it is the corner counts as when it is hidden by things: soft pictures reach into the ground.</summary>
        public float Lift;
    }

    readonly CardTextures textures;
    readonly ShaderProgram program = new("effect.vert", "effect.frag");
    readonly Corner[] corners = new Corner[MostQuads * 4];
    readonly Dictionary<string, Rect> sprites = new(StringComparer.Ordinal);
    readonly Random jitter = new(1);
    readonly uint array, points, indices;
    int count, calls;
    float opacity = 1;
    ViewInfo view = null!;
    Vector3 right, up;

    public EffectBatch(CardTextures textures)
    {
        this.textures = textures;
        var order = new ushort[MostQuads * 6];
        for (var quad = 0; quad < MostQuads; quad++)
            for (var i = 0; i < 6; i++) order[quad * 6 + i] = (ushort)(quad * 4 + (i < 3 ? i : i == 3 ? 0 : i - 2));
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        points = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(Corner), true);
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 2, Float, false, 12);
        Attribute(3, 4, UnsignedByte, true, 20);
        Attribute(4, 1, Float, false, 24);
        fixed (ushort* data = order) indices = Rlgl.LoadVertexBufferElement(data, order.Length * 2, false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws shadow spots first, then the rest from far to near; returns the calls it took.</summary>
    /// <param name="opacity">Fades all of it.</param>
    public int Draw(List<Renderer> renderers, ViewInfo view, float opacity = 1)
    {
        this.view = view;
        this.opacity = opacity;
        calls = 0;
        if (renderers.Count == 0) return 0;
        right = view.Camera.Transform.Right;
        up = view.Camera.Transform.Up;
        renderers.Sort(FarthestFirst);
        foreach (var renderer in renderers)
            if (renderer is BlobShadow shadow) Add(shadow);
        foreach (var renderer in renderers)
        {
            switch (renderer)
            {
                case ParticleSystem system: Add(system); break;
                case LineRenderer line: Add(line); break;
                case TrailRenderer trail: Add(trail); break;
            }
        }
        Flush();
        return calls;
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(points);
        Rlgl.UnloadVertexBuffer(indices);
    }

    int FarthestFirst(Renderer a, Renderer b) => Distance(b).CompareTo(Distance(a));

    float Distance(Renderer renderer) => Vector3.Dot(renderer.Transform.Position - view.Eye, view.Forward);

    void Add(BlobShadow shadow)
    {
        // Where shadows fall true, only the dark touch of the feet is left to do.
        var (size, strength) = view.Shadows == null ? (shadow.Radius * 1.25f, shadow.Strength) : (shadow.Radius * 0.8f, shadow.Strength * 0.75f);
        var scale = shadow.Transform.Scale.X * size;
        var place = shadow.Transform.Position;
        if (Physics.Raycast(place + new Vector3(0, 0.5f, 0), -Vector3.UnitY, out var ground, 30, NavGraph.GroundMask))
        {
            // Who is in the air casts a larger, fainter spot.
            var height = MathF.Max(0, place.Y - ground.Point.Y);
            strength *= MathF.Max(0, 1 - height / 6);
            place = ground.Point + ground.Normal * 0.03f;
        }
        Quad(place, Vector3.UnitX * scale, Vector3.UnitZ * scale, Sprite("shadow"), new Color(0, 0, 0, strength), ParticleBlend.Alpha, 0.02f);
    }

    void Add(ParticleSystem system)
    {
        system.Simulate();
        var particles = system.Particles;
        if (particles.Length == 0) return;
        var settings = system.Settings;
        var sprite = Sprite(settings.Sprite);
        var turn = system.Transform.Rotation;
        var origin = system.Transform.Position;
        var isFlat = settings.Facing is ParticleFacing.Ground or ParticleFacing.Emitter;
        var tint = system.SharedMaterial?.GetColor("_TintColor", Color.White) ?? Color.White;
        foreach (ref readonly var particle in particles)
        {
            var age = particle.Age / particle.Lifetime;
            var color = settings.ColorAt(age) * particle.Color * tint;
            var size = particle.Size * settings.SizeAt(age) / 2;
            if (color.A <= 0.003f || size <= 0) continue;
            var place = settings.IsLocal ? origin + turn.Rotate(particle.Position) : particle.Position;
            var flight = settings.IsLocal ? turn.Rotate(particle.Velocity) : particle.Velocity;
            var (x, y) = Axes(settings, turn, place, flight, particle.Rotation * Maths.DegToRad);
            Quad(place, x * (size * settings.Aspect), y * size, sprite, color, settings.Blend, isFlat ? 0.04f : MathF.Min(size * 1.1f, 2.5f));
        }
    }

    (Vector3 X, Vector3 Y) Axes(ParticleSettings settings, Quaternion turn, Vector3 place, Vector3 flight, float angle)
    {
        switch (settings.Facing)
        {
            case ParticleFacing.Flight:
                var way = flight.Normalized();
                if (way == Vector3.Zero) break;
                return (Vector3.Cross(way, place - view.Eye).Normalized(), way * settings.Stretch);
            case ParticleFacing.Ground:
                return Turned(Vector3.UnitX, Vector3.UnitZ, angle + MathF.Atan2(turn.Rotate(Vector3.UnitX).Z, turn.Rotate(Vector3.UnitX).X));
            case ParticleFacing.Upright:
                return Turned(Vector3.Cross(Vector3.UnitY, view.Forward).Normalized(), Vector3.UnitY, angle);
            case ParticleFacing.Emitter:
                return Turned(turn.Rotate(Vector3.UnitX), turn.Rotate(Vector3.UnitY), angle);
        }
        return Turned(right, up, angle);
    }

    static (Vector3, Vector3) Turned(Vector3 x, Vector3 y, float angle)
    {
        if (angle == 0) return (x, y);
        var (sin, cos) = MathF.SinCos(angle);
        return (x * cos + y * sin, y * cos - x * sin);
    }

    void Add(LineRenderer line)
    {
        var positions = line.Positions;
        if (positions.Length < 2) return;
        var sprite = Sprite(line.Sprite);
        var pieces = line.Jitter > 0 ? 10 : 1;
        var total = (positions.Length - 1) * pieces;
        var from = At(0, 0);
        var fromSide = Vector3.Zero;
        for (var i = 1; i <= total; i++)
        {
            var place = At((i - 1) / pieces, ((i - 1) % pieces + 1) / (float)pieces);
            if (line.Jitter > 0 && i < total) place += new Vector3(Jump(), Jump(), Jump()) * line.Jitter;
            float a = (i - 1) / (float)total, b = i / (float)total;
            var side = Side(from, place);
            Ribbon(from, place, i == 1 ? side : fromSide, side, Maths.Lerp(line.StartWidth, line.EndWidth, a), Maths.Lerp(line.StartWidth, line.EndWidth, b),
                sprite, a, b, Color.Lerp(line.StartColor, line.EndColor, a), Color.Lerp(line.StartColor, line.EndColor, b), line.Blend);
            (from, fromSide) = (place, side);
        }

        Vector3 At(int index, float by)
        {
            var place = Vector3.Lerp(line.Positions[index], line.Positions[index + 1], by);
            return line.IsLocal ? line.Transform.ToWorld(place) : place;
        }

        float Jump() => jitter.NextSingle() * 2 - 1;
    }

    void Add(TrailRenderer trail)
    {
        if (trail.Time <= 0 || trail.Count == 0) return;
        var sprite = Sprite(trail.Sprite);
        var (from, fromAge, fromSide) = (trail.Transform.Position, 0f, trail.Transform.Up);
        for (var i = 0; i < trail.Count; i++)
        {
            var (point, age) = trail[i];
            age = Maths.Clamp01(age);
            var side = trail.IsBlade ? point.Side : Side(from, point.Position);
            Ribbon(from, point.Position, trail.IsBlade ? fromSide : side, side, Maths.Lerp(trail.StartWidth, trail.EndWidth, fromAge),
                Maths.Lerp(trail.StartWidth, trail.EndWidth, age),
                sprite, fromAge, age, Color.Lerp(trail.StartColor, trail.EndColor, fromAge), Color.Lerp(trail.StartColor, trail.EndColor, age), trail.Blend);
            (from, fromAge, fromSide) = (point.Position, age, side);
        }
    }

    Vector3 Side(Vector3 from, Vector3 to) => Vector3.Cross(to - from, from - view.Eye).Normalized();

    void Ribbon(Vector3 from, Vector3 to, Vector3 fromSide, Vector3 toSide, float fromWidth, float toWidth, Rect sprite, float a, float b, Color fromColor,
        Color toColor, ParticleBlend blend)
    {
        if (count == MostQuads) Flush();
        var at = count++ * 4;
        float left = sprite.X + sprite.Width * a, right = sprite.X + sprite.Width * b;
        uint first = Pack(fromColor, blend), second = Pack(toColor, blend);
        corners[at] = new Corner { Position = from - fromSide * (fromWidth / 2), Uv = new Vector2(left, sprite.Bottom), Color = first };
        corners[at + 1] = new Corner { Position = to - toSide * (toWidth / 2), Uv = new Vector2(right, sprite.Bottom), Color = second };
        corners[at + 2] = new Corner { Position = to + toSide * (toWidth / 2), Uv = new Vector2(right, sprite.Y), Color = second };
        corners[at + 3] = new Corner { Position = from + fromSide * (fromWidth / 2), Uv = new Vector2(left, sprite.Y), Color = first };
    }

    void Quad(Vector3 place, Vector3 x, Vector3 y, Rect sprite, Color color, ParticleBlend blend, float lift)
    {
        if (count == MostQuads) Flush();
        var at = count++ * 4;
        var packed = Pack(color, blend);
        corners[at] = new Corner { Lift = lift, Position = place - x - y, Uv = new Vector2(sprite.X, sprite.Bottom), Color = packed };
        corners[at + 1] = new Corner { Lift = lift, Position = place + x - y, Uv = new Vector2(sprite.Right, sprite.Bottom), Color = packed };
        corners[at + 2] = new Corner { Lift = lift, Position = place + x + y, Uv = new Vector2(sprite.Right, sprite.Y), Color = packed };
        corners[at + 3] = new Corner { Lift = lift, Position = place - x + y, Uv = new Vector2(sprite.X, sprite.Y), Color = packed };
    }

    // Opacity is multiplied in; what only adds light leaves the picture behind it whole.
    uint Pack(Color color, ParticleBlend blend)
    {
        // Many lights on one spot add up: each alone stays a little below its full strength.
        var strength = color.A * opacity * (blend == ParticleBlend.Add ? 0.8f : 1);
        return new Color(color.R * strength, color.G * strength, color.B * strength, blend == ParticleBlend.Add ? 0 : strength).ToRgba32();
    }

    Rect Sprite(string name)
    {
        if (!sprites.TryGetValue(name, out var place)) sprites[name] = place = EffectSprites.Find(name);
        return place;
    }

    void Flush()
    {
        if (count == 0) return;
        fixed (Corner* data = corners) Rlgl.UpdateVertexBuffer(points, data, count * 4 * sizeof(Corner), 0);
        program.Use();
        program.Set("toClip", view.ToClip);
        program.Set("eye", view.Eye);
        Air.Set(program, view.Air, view.Forward);
        program.SetTexture("mainTexture", 0, textures.Of(EffectSprites.Atlas));
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, count * 6, null);
        Rlgl.DisableVertexArray();
        count = 0;
        calls++;
    }

    static void Attribute(uint index, int size, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalized, sizeof(Corner), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
