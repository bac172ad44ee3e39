using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>A figure that stands at a place of a screen. The screen shows the stage for models all over.</summary>
public sealed class Statue(UIFBXDisplaySprite screen, SceneObject place)
{
    readonly FigureLight light = new(bright: Color.FromBytes(235, 235, 235), dark: Color.FromBytes(62, 58, 74));

    string figure = "";
    string playing = "";
    SceneObject? model;
    bool isHidden;      // also while the figure still loads
    (float Size, float Yaw, float Depth) stand = (1, 0, 0);

    /// <summary>Where it goes when it stands up next.</summary>
    public SceneObject Place { get; set; } = place;

    public void Show(string name)
    {
        isHidden = false;
        if (name == figure && model.Alive() != null)
        {
            UIModelDisplayMgr.Instance.GetModelDisplay(MDT_Heros)?.HideHeroes();
            model!.Active = true;
            return;
        }
        Remove();
        figure = name;
        if (name == "") return;
        var stage = UIModelDisplayMgr.Instance.GetModelDisplay(MDT_Heros);
        AssetMgr.LoadAssetAsync($"CombatUnit/{name}{PathUtil.TemplateExtension}", loaded => stage?.WhenInFront(screen, () =>
        {
            if (figure != name || loaded.GetAsset() is not SceneObject template || Place.IsDestroyed) return;
            model.Alive()?.Destroy();      // asked for twice
            model = template.Instantiate();
            stage.Add(model);
            model.Active = !isHidden;
            model.HideParticles();
            Stand();
            light.Fall(model);
            if (playing != "") Play(playing);
        }));
    }

    /// <summary>Where the place is now, as the stage's camera sees it.</summary>
    public void Stand(float size, float yaw, float depth = 0)
    {
        stand = (size, yaw, depth);
        Stand();
    }

    void Stand()
    {
        if (model.Alive() is not { } body) return;
        var seen = screen.Transform.ToLocal(Place.Transform.Position);
        var unit = UIModelDisplay.NormalSize * 2 / screen.Height;
        (body.Transform.LocalPosition, body.Transform.LocalEuler, body.Transform.LocalScale) =
            (new Vector3(-seen.X * unit, seen.Y * unit, stand.Depth), new Vector3(0, stand.Yaw, 0), new Vector3(stand.Size));
        if (Tilt != 0) body.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Tilt * Maths.DegToRad) * body.Transform.LocalRotation;
    }

    public void Light(bool isLit, bool isStone) => light.Set(model, isLit, isStone);

    public void Hide()
    {
        isHidden = true;
        model.Alive()?.Active = false;
    }

    /// <summary>How far it bends towards the player, in degrees: things are seen from a little above.</summary>
    public float Tilt { get; init; }

    /// <summary>Plays one of its movements; the last picture of one that ends stays.</summary>
    public void Play(string clip)
    {
        playing = clip;
        if (model.Alive() is not { } body) return;
        body.GetBelow<AnimationRunner>(includeInactive: true).Alive()?.Enabled = false;
        body.GetBelow<ClipPlayer>(includeInactive: true)?.Play(clip);
    }

    public void Remove()
    {
        model.Alive()?.Destroy();
        (model, figure) = (null, "");
    }
}
