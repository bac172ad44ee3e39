/*
 * Builds a figure from an animal's mesh, texture and motions, in the size of a drawn figure and
 * with the same clips and points. Make lays out the skeleton first, since the skinning, the clips
 * and the points all use its numbering: bone 0 is the body, and joint n of the animal is bone n +
 * 1. Moving resamples a motion for each drawn clip and falls back to Still where none fits. Hung
 * moves the attachment points over to the new bones.
 */
using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Animals of the art package with their own skeletons and movements. What they were never taught, such as being thrown
/// into the air, is the drawn animal's way through space with the nearest movement they have.
/// </summary>
sealed class Menagerie(ForeignArt art)
{
    const int FramesPerSecond = 24;
    const float LongestIdle = 4;

    /// <summary>
    /// Half a turn about the upright axis, the same turn that Turned makes by changing the signs of
    /// x and z. The two must stay in step, or joints and skin would part.
    /// </summary>
    static readonly Quaternion around = new(0, 1, 0, 0);      // they look to -z

    public FigureData Make(FigureData drawn, string actorName, Color? fur)
    {
        var actor = Actor.Read(art, actorName);
        var mesh = art.Mesh(actor.Mesh);
        // Scales the animal so that its highest corner reaches the drawn height: 2 against 4 gives
        // 0.5, and the corner (1, 4, 2) comes to (-0.5, 2, -1).
        var unit = drawn.BodySize.Y / mesh.Corners.Max(static corner => corner.Position.Y);
        var paint = art.Texture(actor.Texture).AtMost(512);
        if (fur is { } color) paint = Dyeing.Recolour(paint, color);

        // One bone of ours carries the whole body; theirs hang on it side by side.
        List<Bone> bones = [new Bone("Bip001", -1, Vector3.Zero, Quaternion.Identity)];
        // The body is already in the list, so the first joint is called Bone1. All have bone 0 as
        // parent, which rests at the origin unturned, so their places remain those of the whole
        // figure.
        foreach (var joint in mesh.Bones.Select(Ahead)) bones.Add(new Bone($"Bone{bones.Count}", 0, joint.Position, joint.Rotation));
        var atlas = new SkinAtlas(512 + 8);
        var cloth = new Stitching();
        cloth.Add(mesh, atlas.Place("fur", () => Dyeing.Apply(paint, actor, Color.White, null, Color.White, 1.15f)), (in Corner corner) =>
        {
            Span<int> to = [0, 0, 0, 0];
            var weights = Vector4.Zero;
            // Slots that name no bone of the mesh, such as 255, keep bone 0 and weight 0; the
            // others move up by one for the body.
            for (var i = 0; i < 4; i++)
                if (corner.Bone(i) < mesh.Bones.Length) (to[i], weights[i]) = (corner.Bone(i) + 1, corner.Weights[i]);
            var sum = weights.X + weights.Y + weights.Z + weights.W;
            // A corner without any weight hangs wholly on the body; this also avoids dividing by
            // zero.
            if (sum <= 0) (weights, sum) = (Vector4.UnitX, 1);
            // Turned scales as well, so the normal has to be brought back to length 1.
            return (Turned(corner.Position), Turned(corner.Normal).Normalized(), (uint)(to[0] | to[1] << 8 | to[2] << 16 | to[3] << 24), weights / sum);
        });
        return new FigureData
        {
            Name = drawn.Name, Mesh = cloth.ToMesh(), Bones = [.. bones],
            Materials = [new FigureMaterial { Name = "fur", Texture = $"figure/{drawn.Name}", Picture = atlas.ToPicture(), TwoSided = true,
            IsCutOut = actor.IsCutOut }],
            Clips = Array.ConvertAll(drawn.Clips, clip => Moving(clip)),
            Points = Array.ConvertAll(drawn.Points, point => Hung(point)),
            BodyCenter = drawn.BodyCenter, BodySize = drawn.BodySize, HeadHeight = drawn.HeadHeight * 0.85f, ShadowRadius = drawn.ShadowRadius,
        };

        Joint Ahead(Joint joint) => new(Turned(joint.Position), Quaternion.Normalize(around * joint.Rotation));
        Vector3 Turned(Vector3 at) => new Vector3(-at.X, at.Y, -at.Z) * unit;

        Clip Moving(Clip clip)
        {
            // isOwn says that the animal has this movement itself. Otherwise it borrows the
            // nearest one, and the body bone follows the drawn figure's path.
            var (kind, isOwn) = clip.Name switch
            {
                "idle" or "showidle" or "walk" or "run" or "death" => (clip.Name == "showidle" ? "idle" : clip.Name, true),
                "attack" => ("attack_melee", true),
                "skill1" or "skill2" or "skill3" or "skill4" or "rage" or "active" or "show" => ("attack_melee", false),
                _ => ("idle", false),
            };
            // A missing run is replaced by walk, and other missing kinds by idle; without these
            // the clip stands still.
            if (!actor.Motions.TryGetValue(kind, out var files) && !actor.Motions.TryGetValue(kind == "run" ? "walk" : "idle", out files)) return Still(clip);
            // Animals lie down now and then; in a fight they stand.
            var motion = files.Select(art.Motion).MaxBy(motion => kind == "idle" && motion.Bones == bones.Count - 1 ? motion.At(motion.Frames / 2, 0).Position.Y
                : 0)!;
            // Joints are matched by number, so a motion for another skeleton cannot be used. For
            // idle the choice above takes the motion whose first joint is highest halfway through;
            // for other kinds all score 0 and the first file wins.
            if (motion.Bones != bones.Count - 1) return Still(clip);
            var own = motion.FrameLength * (motion.Frames - 1);
            // Borrowed movements and attacks keep the drawn clip's length. The animal's own others
            // take their own time, and those longer than the limit are played faster to fit.
            var length = !isOwn || kind == "attack_melee" ? clip.Length : MathF.Min(own, LongestIdle);
            var loops = clip.Wrap == WrapMode.Loop;
            // Both ends are counted: 1.5 seconds make 37 frames. At least two are needed, as share
            // divides by frames - 1.
            var frames = Math.Max(2, (int)MathF.Round(length * FramesPerSecond) + 1);
            var positions = new Vector3[bones.Count][];
            var turns = new Quaternion[bones.Count][];
            for (var bone = 0; bone < bones.Count; bone++) (positions[bone], turns[bone]) = (new Vector3[frames], new Quaternion[frames]);
            for (var frame = 0; frame < frames; frame++)
            {
                // Runs from 0 to 1 over the clip. A borrowed idle turns it into time and drops
                // whole rounds: halfway through 3 seconds, an idle of 2 seconds stands at 1.5 / 2
                // = 0.75.
                var share = frame / (float)(frames - 1);
                var root = clip.Tracks[0];
                positions[0][frame] = isOwn ? Vector3.Zero : At(root.Positions, share);
                turns[0][frame] = isOwn ? Quaternion.Identity : At(root.Rotations, share);
                // A fight is squeezed into the drawn one's time; what idles goes on at its own pace.
                var place = kind == "idle" && !isOwn ? share * length / own % 1 : share;
                // The last frame of a loop repeats the first, so that there is no jump when it
                // starts again.
                if (loops && frame == frames - 1) place = 0;
                for (var bone = 1; bone < bones.Count; bone++)
                {
                    var joint = Ahead(Between(motion, place, bone - 1));
                    positions[bone][frame] = joint.Position;
                    // A quaternion and its negative are the same turn. Taking the sign nearer to
                    // the frame before keeps blending on the short way round; it needs the frames
                    // to be filled in order.
                    turns[bone][frame] = frame > 0 && Quaternion.Dot(joint.Rotation, turns[bone][frame - 1]) < 0 ? -joint.Rotation : joint.Rotation;
                }
            }
            return new Clip(clip.Name, length, frames, [.. positions.Zip(turns, static (p, t) => new BoneTrack(p, t))]) { Wrap = clip.Wrap,
                Events = clip.Events };
        }

        // The body still follows the drawn clip, while the other bones get one key each, their
        // place at rest.
        Clip Still(Clip clip) => new(clip.Name, clip.Length, clip.Frames,
            [clip.Tracks[0], .. bones.Skip(1).Select(static bone => new BoneTrack([bone.Position], [bone.Rotation]))]) { Wrap = clip.Wrap };

        // Effects hang on the bone that is nearest to where the drawn animal has the point.
        AttachmentPoint Hung(AttachmentPoint point)
        {
            // Only positions are added up, here and in RestOf; turns of the drawn bones are not
            // counted.
            var at = RestOf(drawn.Bones, point.Bone) + point.Position;
            var nearest = point.Bone == 0 ? 0 : Enumerable.Range(1, bones.Count - 1).MinBy(bone => Vector3.DistanceSquared(bones[bone].Position, at));
            // For a turn of length 1 the conjugate is the inverse. It brings the offset into the
            // bone's own space and, as the point's rotation, cancels the bone's turn at rest.
            var back = Quaternion.Conjugate(bones[nearest].Rotation);
            return point with { Bone = nearest, Position = back.Rotate(at - bones[nearest].Position), Rotation = back };
        }
    }

    /// <summary>
    /// Takes the nearest key without blending: 0.3 among five keys is 1.2, so key 1. No keys give
    /// zero, and a single key serves every share.
    /// </summary>
    static Vector3 At(Vector3[] keys, float share) => keys.Length == 0 ? default : keys[(int)MathF.Round(share * (keys.Length - 1))];
    static Quaternion At(Quaternion[] keys, float share) => keys.Length == 0 ? Quaternion.Identity : keys[(int)MathF.Round(share * (keys.Length - 1))];

    static Joint Between(ForeignMotion motion, float share, int bone)
    {
        // With 11 frames a share of 0.25 is 2.5, halfway between frames 2 and 3. At share 1 both
        // ends are the last frame. The bone is the animal's own number, without the body.
        var frame = share * (motion.Frames - 1);
        var first = Math.Min((int)frame, motion.Frames - 1);
        Joint a = motion.At(first, bone), b = motion.At(Math.Min(first + 1, motion.Frames - 1), bone);
        return new Joint(Vector3.Lerp(a.Position, b.Position, frame - first), Quaternion.Slerp(a.Rotation, b.Rotation, frame - first));
    }

    /// <summary>Where a bone of a drawn figure is at rest, in the space of the whole figure.</summary>
    static Vector3 RestOf(Bone[] bones, int bone) => bones[bone].Position + (bones[bone].Parent < 0 ? Vector3.Zero : RestOf(bones, bones[bone].Parent));
}
