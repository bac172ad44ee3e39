using System.Numerics;

namespace Bannerhall.Engine.Window;

static class Drawable
{
    /// <summary>The mesh a renderer shows, and the pose it is bent by, if any.</summary>
    public static Mesh? Of(Renderer renderer, out ReadOnlySpan<Matrix4x4> skin)
    {
        skin = default;
        if (renderer is MeshRenderer still) return still.Mesh;
        if (renderer is not SkinnedRenderer { Mesh: { } mesh } skinned) return null;
        if (mesh.IsSkinned && skinned.Player.Alive() is { } player) skin = player.SkinMatrices;
        return mesh;
    }
}
