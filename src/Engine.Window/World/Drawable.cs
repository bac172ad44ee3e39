using System.Numerics;

namespace Bannerhall.Engine.Window;

static class Drawable
{
    /// <summary>Metres from which on details are left out. Where the processor draws, pictures are smaller and each triangle counts.</summary>
    static readonly float fineReach = GraphicsCard.IsThere ? 60 : 22;

    /// <summary>The mesh a renderer shows to an eye, and the pose it is bent by, if any.</summary>
    public static Mesh? Of(Renderer renderer, Vector3 eye, out ReadOnlySpan<Matrix4x4> skin)
    {
        skin = default;
        if (renderer is MeshRenderer still) return still.MeshFrom(eye, fineReach);
        if (renderer is not SkinnedRenderer { Mesh: { } mesh } skinned) return null;
        if (mesh.IsSkinned && skinned.Player.Alive() is { } player) skin = player.SkinMatrices;
        return mesh;
    }
}
