/*
 * Turns a figure into a list of painted triangles and can make that list rounder. Of poses the
 * figure through its clip player, moves each mesh point with its bones and joins the points into
 * facets. Rounded takes such a list and returns a new one, cutting soft facets and passing hard
 * ones through. Both rely on Dot.Mix or plain sums for in-between values.
 */
using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>A point of a surface that is to be painted.</summary>
readonly record struct Dot(Vector3 At, Vector3 Normal, Vector2 Uv, Vector3 Tint)
{
    /// <summary>
    /// The shares should add up to 1. The mixed normal is not brought back to length 1, so whoever
    /// uses it has to do that.
    /// </summary>
    public static Dot Mix(in Dot a, in Dot b, in Dot c, float x, float y, float z) =>
        new(a.At * x + b.At * y + c.At * z, a.Normal * x + b.Normal * y + c.Normal * z, a.Uv * x + b.Uv * y + c.Uv * z, a.Tint * x + b.Tint * y + c.Tint * z);
}

/// <summary>A triangle and the picture on it.</summary>
/// <param name="IsHard">Weapons keep their straight edges.</param>
readonly record struct Facet(Dot A, Dot B, Dot C, Paint Paint, bool IsHard = false);

static class Facets
{
    /// <summary>A figure at one moment of a movement, turned round itself.</summary>
    public static List<Facet> Of(FigureData figure, string clip, float share, float turn, Paint[] paints)
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var player = FigureTemplates.Make(figure).Instantiate().GetBelow<ClipPlayer>()!;
        player.Play(clip);
        // The time is set on the clip that Play made current, and Sample runs before the matrices
        // are read, so that they show this moment.
        player.Current!.NormalizedTime = share;
        player.Sample();
        var skin = player.SkinMatrices.ToArray();
        var around = Matrix4x4.CreateRotationY(turn * Maths.DegToRad);
        var mesh = figure.Mesh;
        var dots = new Dot[mesh.Positions.Length];
        for (var i = 0; i < dots.Length; i++)
        {
            Vector3 at = default, normal = default;
            for (var k = 0; k < 4; k++)
            {
                // Slots without weight are passed over, so their bone number is never used.
                if (mesh.Weights[i][k] <= 0) continue;
                // Four bone numbers are packed into one value, lowest byte first: 0x0201 means
                // bone 1 for k = 0 and bone 2 for k = 1.
                var bone = skin[mesh.Bones[i] >> k * 8 & 255];
                at += Vector3.Transform(mesh.Positions[i], bone) * mesh.Weights[i][k];
                normal += Vector3.TransformNormal(mesh.Normals[i], bone) * mesh.Weights[i][k];
            }
            var tint = Color.FromRgba32(mesh.Colors[i]);
            dots[i] = new Dot(Vector3.Transform(at, around), Vector3.TransformNormal(normal, around).Normalized(), mesh.Uvs[i], new Vector3(tint.R, tint.G, tint.B));
        }
        var isHeld = Array.ConvertAll(figure.Bones, static bone => bone.Name is "Bip001 Weapon" or "Bip001 OffHand");
        List<Facet> all = [];
        // Part and paint go together by index, so paints needs an entry for each part. The first
        // bone of a triangle's first corner decides whether it is hard.
        for (var part = 0; part < mesh.Parts.Length; part++)
            for (var i = 0; i < mesh.Parts[part].Length; i += 3)
                all.Add(new Facet(dots[mesh.Parts[part][i]], dots[mesh.Parts[part][i + 1]], dots[mesh.Parts[part][i + 2]], paints[part], isHeld[mesh.Bones[mesh.Parts[part][i]] & 255]));
        return all;
    }

    /// <summary>
    /// Cuts triangles into smaller ones that bulge the way their normals say: round heads and sleeves out of few points.
    /// </summary>
    public static List<Facet> Rounded(List<Facet> facets, int cuts, float share = 0.7f)
    {
        // Adds up the normals of all dots at one place. Corners that were split for their texture
        // or normal then bulge alike, and no gap opens between their facets.
        var normals = new Dictionary<(int, int, int), Vector3>();
        foreach (var facet in facets)
            foreach (var dot in (ReadOnlySpan<Dot>)[facet.A, facet.B, facet.C]) normals[Key(dot)] = normals.GetValueOrDefault(Key(dot)) + dot.Normal;

        // Cutting each side into n gives n * n triangles: for 3 cuts, six that stand like the
        // whole and three upside down between them.
        List<Facet> rounded = new(facets.Count * cuts * cuts);
        foreach (var facet in facets)
        {
            if (facet.IsHard)
            {
                rounded.Add(facet);
                continue;
            }
            Vector3 a = normals[Key(facet.A)].Normalized(), b = normals[Key(facet.B)].Normalized(), c = normals[Key(facet.C)].Normalized();
            for (var i = 0; i < cuts; i++)
                for (var j = 0; j < cuts - i; j++)
                {
                    rounded.Add(new Facet(At(i, j), At(i + 1, j), At(i, j + 1), facet.Paint));
                    if (i + j < cuts - 1) rounded.Add(new Facet(At(i + 1, j), At(i + 1, j + 1), At(i, j + 1), facet.Paint));
                }

            Dot At(int i, int j)
            {
                float y = i / (float)cuts, z = j / (float)cuts, x = 1 - y - z;
                var dot = Dot.Mix(facet.A, facet.B, facet.C, x, y, z);
                // Where the planes through the corners would have this point.
                var bulge = OnPlane(facet.A.At, a) * x + OnPlane(facet.B.At, b) * y + OnPlane(facet.C.At, c) * z;
                // Corners stay where they are, and a point on an edge depends only on that edge's
                // two corners, so neighbours still meet. A share of 0 leaves the facet flat.
                return dot with { At = Vector3.Lerp(dot.At, bulge, share) };

                Vector3 OnPlane(Vector3 corner, Vector3 normal) => dot.At - normal * Vector3.Dot(dot.At - corner, normal);
            }
        }
        return rounded;

        // Places are compared in thousandths, so 1.2341 and 1.2344 both become 1234 and count as
        // one.
        static (int, int, int) Key(in Dot dot) => ((int)MathF.Round(dot.At.X * 1000), (int)MathF.Round(dot.At.Y * 1000), (int)MathF.Round(dot.At.Z * 1000));
    }
}
