using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Makes templates of figure data; worker threads may do it too.</summary>
public static class FigureTemplates
{
    static readonly PerGame<Action<SceneObject>?> made = new();

    /// <summary>Lets the game add its own components to every template of a figure.</summary>
    public static event Action<SceneObject> Made
    {
        add => made.Value += value;
        remove => made.Value -= value;
    }

    /// <summary>
    /// A template with a box collider and a shadow on the root and these children: "headpoint", "Bipbehit" (where hits
    /// land), "Bip001" (the clip player; below it one object for each attachment point), "body" (the renderer), "waistpoint".
    /// </summary>
    public static SceneObject Make(FigureData figure)
    {
        var root = SceneObject.NewTemplate(figure.Name);
        root.Layer = "Player";
        var collider = root.Add<BoxCollider>();
        (collider.Center, collider.Size) = (figure.BodyCenter, figure.BodySize);
        root.Add<BlobShadow>().Radius = figure.ShadowRadius;

        Child(root, "headpoint", new Vector3(0, figure.HeadHeight, 0));
        Child(root, "Bipbehit", figure.BodyCenter with { Y = figure.BodyCenter.Y * 1.1f });
        var bones = Child(root, "Bip001", Vector3.Zero);
        var player = bones.Add<ClipPlayer>();
        player.SetSkeleton(figure.Bones);
        foreach (var clip in figure.Clips) player.Add(clip);
        player.DefaultClip = "idle";
        foreach (var point in figure.Points) player.Attach(Child(bones, point.Name, point.Position), point.Bone, point.Position, point.Rotation);
        player.Sample();

        var body = Child(root, "body", Vector3.Zero).Add<SkinnedRenderer>();
        body.Mesh = figure.Mesh;
        body.Player = player;
        body.SharedMaterials = Array.ConvertAll(figure.Materials, MaterialOf);
        Child(root, "waistpoint", figure.BodyCenter);
        made.Value?.Invoke(root);
        return root;
    }

    static SceneObject Child(SceneObject parent, string name, Vector3 at)
    {
        var child = new SceneObject(name, parent) { Layer = parent.Layer };
        child.Transform.LocalPosition = at;
        return child;
    }

    static Material MaterialOf(FigureMaterial from)
    {
        var material = new Material(Shader.Find(from.Shader) ?? Shader.Find(Shader.Character)!, from.Name) { Color = from.Color, TwoSided = from.TwoSided };
        if (from.Texture == FigureSkin.Name) material.MainTexture = FigureSkin.Atlas;
        else if (from.Picture != null || from.Texture != "") material.MainTexture = new Texture(from.Texture) { Encoded = from.Picture, Repeats = true };
        material.SetFloat("_CutOut", from.IsCutOut ? 1 : 0);
        material.SetColor("_Camp", from.Camp);
        Graphics.Prepare(material);
        return material;
    }
}
