using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Makes templates of effects written as text; worker threads may do it too.</summary>
public static class EffectTemplates
{
    /// <exception cref="TemplateException"/>
    public static SceneObject Read(string name, string text) => Make(name, UiLine.Read(name, text)[0]);

    /// <param name="effect">A line "effect NAME" with its parts below.</param>
    public static SceneObject Make(string name, UiLine effect)
    {
        var root = SceneObject.NewTemplate(name);
        root.Layer = "SkillEffect";
        var parent = root;
        // Effects that are hung on a unit's feet may say how high above them they play.
        if (new Settings(effect).Number("up") is var up and not 0)
        {
            parent = new SceneObject("up", root) { Layer = root.Layer };
            parent.Transform.LocalPosition = new Vector3(0, up, 0);
        }
        foreach (var line in effect.Below) Add(parent, line);
        return root;
    }

    /// <summary>Adds one part of an effect, written as a line, to an object.</summary>
    public static void Add(SceneObject parent, UiLine line)
    {
        var settings = new Settings(line);
        var kind = settings.Word(0);
        if (kind == "body")
        {
            var body = (BoxCollider)parent.Add(new BoxCollider());
            (body.Size, body.Center) = (settings.Place("size", Vector3.One), settings.Place("at"));
            settings.Finish();
            return;
        }
        var child = new SceneObject(settings.Word(1) is "" ? kind : settings.Word(1), parent) { Layer = parent.Layer };
        child.Transform.LocalPosition = settings.Place("at");
        child.Transform.LocalEuler = settings.Place("turn");
        AddMotion(child, settings);
        switch (kind)
        {
            case "node": break;
            case "particles": child.Add(new ParticleSystem { Settings = ParticleText.Read(settings) }); break;
            case "trail": child.Add(Trail(settings)); break;
            case "line": child.Add(Line(settings)); break;
            case "light":
                child.Add(new PointLight
                {
                    Color = settings.Color("color", Color.White), Range = settings.Number("range", 5), Strength = settings.Number("strength", 1)
                });
                break;
            default: throw settings.Wrong($"\"{kind}\" is not a part of an effect; it may be particles, trail, line, light, node or body.");
        }
        settings.Finish();
        foreach (var below in line.Below) Add(child, below);
    }

    static void AddMotion(SceneObject child, Settings settings)
    {
        var (spin, bob, pulse) = (settings.Place("spinning"), settings.Number("bob"), settings.Number("pulse"));
        if (spin != Vector3.Zero || bob != 0 || pulse != 0) child.Add(new Animator { Spin = spin, Bob = bob, Pulse = pulse });
    }

    static TrailRenderer Trail(Settings settings)
    {
        var colors = settings.Colors("color", Color.White, Color.White.WithAlpha(0));
        var widths = settings.Curve("width", 0.3f, 0);
        return new TrailRenderer
        {
            Time = settings.Number("time", 0.4f), StartColor = colors[0], EndColor = colors[^1], StartWidth = widths[0], EndWidth = widths[^1],
            Sprite = ParticleText.Sprite(settings, "beam"), Blend = settings.Choice("blend", ParticleBlend.Add), IsBlade = settings.Has("blade"),
        };
    }

    static LineRenderer Line(Settings settings)
    {
        var colors = settings.Colors("color", Color.White);
        var widths = settings.Curve("width", 0.2f);
        return new LineRenderer
        {
            StartColor = colors[0], EndColor = colors[^1], StartWidth = widths[0], EndWidth = widths[^1], Jitter = settings.Number("jitter"),
            Sprite = ParticleText.Sprite(settings, "beam"), Blend = settings.Choice("blend", ParticleBlend.Add),
        };
    }
}
