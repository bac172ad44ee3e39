using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Something that cameras draw. While it is off, or its layer is not in a camera's mask, it is not drawn.</summary>
public abstract class Renderer : Component
{
    static readonly PerGame<List<Renderer>> all = new(static () => []);

    /// <summary>Every renderer that is on, in no particular order.</summary>
    public static IReadOnlyList<Renderer> All => all.Value;

    int place = -1;
    Material[] materials = [];
    bool ownsMaterials;

    /// <summary>The materials shared with whoever uses them too: changing one changes all.</summary>
    public Material[] SharedMaterials
    {
        get => materials;
        set => (materials, ownsMaterials) = (value, false);
    }

    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => SharedMaterials = value is null ? [] : [value];
    }

    /// <summary>This renderer's own copies, made when first asked for.</summary>
    public Material[] Materials
    {
        get
        {
            if (!ownsMaterials) materials = Array.ConvertAll(materials, static m => new Material(m));
            ownsMaterials = true;
            return materials;
        }
        set => (materials, ownsMaterials) = (value, true);
    }

    public Material? Material
    {
        get => materials.Length > 0 ? Materials[0] : null;
        set => Materials = value is null ? [] : [value];
    }

    /// <summary>The box around what is drawn, in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>It hangs in the interface, which is measured in units of its own and draws its effects itself.</summary>
    public bool IsInInterface { get; private set; }

    protected override void OnEnable()
    {
        OnParentChanged();
        place = all.Value.Count;
        all.Value.Add(this);
    }

    protected override void OnDisable()
    {
        var list = all.Value;
        var last = list[^1];
        list[place] = last;
        last.place = place;
        list.RemoveAt(list.Count - 1);
        place = -1;
    }

    protected override void OnParentChanged() => IsInInterface = Object.GetAbove<UiRoot>() is not null;

    protected override void OnCloned(CloneMap map) => ownsMaterials = false;
}

/// <summary>Draws a mesh where its object stands.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Coarser ones for what is seen from afar, each for twice the distance of the one before.</summary>
    public Mesh[] Distant { get; set; } = [];
    public bool CastsShadow { get; set; } = true;

    /// <summary>It is not part of what stands still, even while it does.</summary>
    public bool Moves { get; set; }
    public override Bounds Bounds => (Mesh?.Bounds ?? default).Transformed(Transform.World);

    /// <summary>The mesh to draw.</summary>
    /// <param name="reach">From how far on a coarser one will do, in metres.</param>
    public Mesh? MeshFrom(Vector3 eye, float reach)
    {
        if (Distant.Length == 0) return Mesh;
        var box = Bounds;
        var distance = Vector3.Distance(eye, Vector3.Clamp(eye, box.Min, box.Max));
        var level = 0;
        for (; level < Distant.Length && distance > reach; level++) reach *= 2;
        return level == 0 ? Mesh : Distant[level - 1];
    }
}

/// <summary>Draws a mesh bent by the pose of a clip player.</summary>
public sealed class SkinnedRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
    public ClipPlayer? Player { get; set; }

    // Weapons and raised arms reach out of the resting shape.
    public override Bounds Bounds
    {
        get
        {
            var rest = Mesh?.Bounds ?? default;
            return new Bounds(rest.Min - rest.Size * 0.35f, rest.Max + rest.Size * 0.35f).Transformed(Transform.World);
        }
    }

    /// <summary>Writes the mesh in its present pose into a still one, in this renderer's local space.</summary>
    public void Bake(Mesh into)
    {
        if (Mesh is not { } mesh) return;
        into.Uvs = mesh.Uvs;
        into.Colors = mesh.Colors;
        into.Parts = mesh.Parts;
        into.Bones = [];
        into.Weights = [];
        Array.Resize(ref into.Positions, mesh.Positions.Length);
        Array.Resize(ref into.Normals, mesh.Normals.Length);
        var skin = Player.Alive() is { } player ? player.SkinMatrices : default;
        for (var i = 0; i < mesh.Positions.Length; i++)
        {
            var by = mesh.IsSkinned && skin.Length > 0 ? Blend(skin, mesh.Bones[i], mesh.Weights[i]) : Matrix4x4.Identity;
            into.Positions[i] = Vector3.Transform(mesh.Positions[i], by);
            if (i < mesh.Normals.Length) into.Normals[i] = Vector3.TransformNormal(mesh.Normals[i], by).Normalized();
        }
        into.FindBounds();
        into.Version++;
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        Player = map.Of(Player);
    }

    static Matrix4x4 Blend(ReadOnlySpan<Matrix4x4> skin, uint bones, Vector4 weights) =>
        skin[(int)(bones & 255)] * weights.X + skin[(int)(bones >> 8 & 255)] * weights.Y +
        skin[(int)(bones >> 16 & 255)] * weights.Z + skin[(int)(bones >> 24)] * weights.W;
}

/// <summary>The soft dark spot under a figure.</summary>
public sealed class BlobShadow : Renderer
{
    public float Radius { get; set; } = 0.5f;
    public float Strength { get; set; } = 0.5f;
    public override Bounds Bounds => Bounds.Around(Transform.Position, new Vector3(Radius * 2, 0.1f, Radius * 2));
}
