/*
 * Turns the lines of a scene's text into objects, in two stages. Prepare walks the lines through
 * Add, which builds meshes and prop batches at once and puts into placing what has to touch the
 * scene; the action it returns runs that list in order. Lines leave state for later ones: the
 * terrain that Ground sets gives Prop and Scatter their heights, and these pass on the center of
 * that moment, so both lines belong above the props. Footing gathers floors and obstacles for the
 * walking survey, which is made after the last line.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A component that reads values of its own from its object's line: "+Dixian wave=1".</summary>
public interface IReadsSettings
{
    /// <summary>Called before the component is added.</summary>
    void Read(Settings settings);
}

/// <summary>
/// Fills the present scene from text. Places are measured from the scene's own middle, which the line "center" puts
/// somewhere in the world.
/// </summary>
public sealed class SceneBuilder
{
    /// <summary>
    /// Positions are divided by GroundPiece and rounded, so pieces lie around multiples of 24: a
    /// triangle whose first corner has x = 30 gives 1.25 and joins piece 1, from 12 to 36.
    /// </summary>
    const float GroundPiece = 24, WalkingCell = 0.5f;      // metres

    readonly List<Action> placing = [];      // what has to wait for the scene
    readonly PropBatch props;
    readonly Dictionary<Holder, PropBatch> own = [];
    readonly Footing footing = new();
    Terrain terrain = new();
    Vector3 center;
    Rect? field;
    /// <summary>
    /// Set by PlaceBattle while placing runs, and called after the list and the survey are done.
    /// </summary>
    Action? finish;

    /// <summary>An object of the scene that others belong to, once it is there.</summary>
    internal sealed class Holder
    {
        /// <summary>
        /// Null until the holder's own action has run. Actions below it must therefore ask for it
        /// when they run, not when they are queued.
        /// </summary>
        public SceneObject? Object;

        /// <summary>It turns or travels, and what stands below it too.</summary>
        public bool Moves;

        /// <summary>It lies apart from the land: what stands below it is measured from it.</summary>
        public bool IsRoom;
    }

    /// <summary>The ground and what stands on it, before any of it is in the scene.</summary>
    sealed class Footing : IFooting
    {
        public readonly List<StandingBox> InTheWay = [];
        public readonly List<TriangleTree> Floors = [];
        public Vector3 Center;

        /// <summary>
        /// Drops a ray on each floor, with the nearest hit so far as the limit for the next. From a
        /// height of 10, hits 10 and then 7 metres down give ground at 3. With no hit the answer is
        /// false and the ground's Y is minus infinity, not to be used.
        /// </summary>
        public bool FindBelow(Vector3 above, out Vector3 ground)
        {
            var nearest = float.PositiveInfinity;
            foreach (var floor in Floors)
                if (floor.IsHit(new Ray(above - Center, -Vector3.UnitY), nearest, out var distance, out _)) nearest = distance;
            ground = above with { Y = above.Y - nearest };
            return float.IsFinite(nearest);
        }

        public bool IsBlocked(Vector3 ground, float from, float to, float radius)
        {
            foreach (var box in InTheWay)
                if (box.Blocks(ground, from, to, radius)) return true;
            return false;
        }
    }

    public SceneBuilder() => props = new PropBatch(placing, footing.InTheWay, footing.Floors);

    /// <exception cref="TemplateException"/>
    public void Build(List<UiLine> lines) => Prepare(lines)();

    /// <summary>Makes the meshes and pictures, which takes longest. Any thread of the game may do it.</summary>
    /// <returns>What puts the objects into the present scene.</returns>
    /// <exception cref="TemplateException"/>
    public Action Prepare(List<UiLine> lines)
    {
        foreach (var line in lines) Add(line, null);
        foreach (var batch in own.Values.Prepend(props)) batch.Finish(center);
        Graphics.Prepare(EffectSprites.Atlas);
        // Last, when all that stands in the way is known.
        var survey = field is { } area ? new GroundSurvey(area, WalkingCell, footing) : null;
        return () =>
        {
            // A parent's action was queued before those of what stands below it, so the order of
            // the list must be kept.
            foreach (var place in placing) place();
            if (survey != null) NavGraph.Current.Take(survey);
            finish?.Invoke();
        };
    }

    /// <summary>
    /// Most kinds are read to the end here, and Finish then refuses leftover words. Air and objects
    /// return before that, because their settings are read only when they are placed; a misspelt
    /// word in their lines thus comes to light when the returned action runs.
    /// </summary>
    void Add(UiLine line, Holder? parent)
    {
        var settings = new Settings(line);
        var kind = settings.Word(0);
        switch (kind)
        {
            case "center": center = settings.Place("at"); break;
            case "ground": Ground(settings); break;
            // Waits because the values for missing words come from the new Surroundings itself.
            case "air": placing.Add(() => Air(settings, parent?.Object)); return;
            case "battle": Battle(settings.Place("size", new Vector3(28, 0, 84))); break;
            case "prop": Prop(settings, parent); break;
            case "scatter": Scatter(settings); break;
            case "camera" or "object" or "light" or "effect":
                // Moves and IsRoom pass down from the parent. Has stands first in each test so
                // that the word counts as read even where the parent already decides; the other
                // way round, Finish would refuse it.
                var holder = new Holder
                {
                    Moves = settings.Has("moves") || parent is { Moves: true }, IsRoom = settings.Has("room") || parent is { IsRoom: true }
                };
                placing.Add(() => Object(kind, settings, parent?.Object, holder));
                // The lines below an effect are templates that Object reads itself, not things of
                // the scene.
                if (kind == "effect") return;
                foreach (var below in line.Below) Add(below, holder);
                return;
            default: throw settings.Wrong($"\"{kind}\" is nothing a scene can hold.");
        }
        settings.Finish();
    }

    void Ground(Settings settings)
    {
        // One number sets all axes, so a level of 22 reaches 22 metres from the middle along x and
        // z; of 20,0,30 only the 20 and the 30 count.
        terrain = new Terrain
        {
            Reach = settings.Number("reach", 90), Hills = settings.Number("hills", 5),
            Level = new Vector2(settings.Place("level", new Vector3(22)).X, settings.Place("level", new Vector3(22)).Z),
            Slope = settings.Place("slope"), Deck = settings.Number("deck"),
        };
        // Paths have to be known before ToMesh, which paints them into the colours of the points.
        foreach (var line in settings.Line.Below)
        {
            var path = new Settings(line);
            if (path.Word(0) != "path") throw path.Wrong("only paths lie on the ground.");
            Vector3 from = path.Place("from"), to = path.Place("to");
            terrain.Paths.Add((new Vector2(from.X, from.Z), new Vector2(to.X, to.Z), path.Number("width", 1.2f)));
            path.Finish();
        }
        var stuff = settings.Choice("of", GroundStuff.Grass);
        var mesh = terrain.ToMesh(stuff is GroundStuff.Grass or GroundStuff.Dry);
        footing.Floors.Add(TriangleTree.Of(mesh));
        footing.Center = center;
        var material = new Material(Shader.Ground) { MainTexture = GroundStuffs.Texture(stuff), Color = settings.Color("tint", Color.White) };
        material.SetTexture("_PathTex", GroundStuffs.Texture(settings.Choice("paths", GroundStuff.Earth)));
        material.SetFloat("_Tiling", settings.Number("tiling", 0.22f));
        Graphics.Prepare(material);
        // It is walked on as a whole and drawn in pieces: much of it lies behind the camera.
        var pieces = mesh.Parts[0].Chunk(3).GroupBy(triangle => Vector3.Round(mesh.Positions[triangle[0]] with { Y = 0 } / GroundPiece))
            .Select(piece => PropBatch.Only(mesh, [.. piece.SelectMany(static triangle => triangle)])).ToArray();
        placing.Add(() =>
        {
            var ground = new SceneObject("Ground") { Layer = "Ground" };
            ground.Transform.Position = center;
            ground.Add<MeshCollider>().Mesh = mesh;
            foreach (var piece in pieces)
            {
                var renderer = new SceneObject("Piece", ground) { Layer = "Ground" }.Add<MeshRenderer>();
                (renderer.Mesh, renderer.CastsShadow, renderer.SharedMaterial) = (piece, false, material);
                piece.IsOnlyDrawn = true;
            }
        });
    }

    static void Air(Settings settings, SceneObject? parent)
    {
        var air = new SceneObject("Air", parent).Add<Surroundings>();
        // One colour fills the whole sky. Of two, index 2 / 2 = 1 is the last, so middle and low
        // are alike; three give one each.
        var sky = settings.Colors("sky", air.SkyTop, air.SkyMiddle, air.SkyLow);
        var ambient = settings.Colors("ambient", air.AmbientSky, air.AmbientGround);
        (air.SkyTop, air.SkyMiddle, air.SkyLow) = (sky[0], sky[sky.Length / 2], sky[^1]);
        (air.AmbientSky, air.AmbientGround) = (ambient[0], ambient[^1]);
        air.Sun = settings.Color("sun", air.Sun) * settings.Number("bright", 1);
        air.SunDirection = settings.Place("way", air.SunDirection).Normalized();
        air.SunDisc = settings.Place("disc", air.SunDisc);
        air.Fog = settings.Color("fog", air.Fog);
        var distance = settings.Span("from", new Span(air.FogStart, air.FogEnd));
        (air.FogStart, air.FogEnd) = (distance.Low, distance.High);
        settings.Finish();
    }

    // What every battle needs of the engine; the game adds its own when it hears of it.
    void Battle(Vector3 size)
    {
        // From the middle to a corner: the usual 28 by 84 around 0,0 begins at -14,-42. The height
        // in size is not used.
        field = new Rect(center.X - size.X / 2, center.Z - size.Z / 2, size.X, size.Z);
        placing.Add(PlaceBattle);
    }

    void PlaceBattle()
    {
        var camera = new SceneObject("Main Camera") { Tag = "MainCamera" };
        camera.Transform.Position = center + new Vector3(-1.6f, 18.6f, -5.8f);
        camera.Transform.Euler = new Vector3(35, -176, 0);
        var lens = camera.Add<Camera>();
        (lens.FieldOfView, lens.Far, lens.CullingMask) = (51.2f, 320, ~Layers.Mask("UI", "CameraEffect", "BossUI", "heroRt"));
        // Draws a layer that the main camera leaves out, from the same place and with the same
        // view, so that both pictures match when laid over each other.
        var above = new SceneObject("EffectCamera", camera).Add<Camera>();
        (above.FieldOfView, above.Far, above.Depth, above.Clear, above.CullingMask) = (51.2f, 320, 1, ClearMode.DepthOnly, Layers.Mask("CameraEffect"));
        foreach (var name in (string[])["Heros", "Monsters", "Effects"]) _ = new SceneObject(name);
        finish = () => LevelScenes.TellBattleReady(camera);
    }

    // What stands below an object comes, goes and turns with it.
    void Prop(Settings settings, Holder? parent)
    {
        var name = PropName(settings);
        var at = settings.Place("at");
        // The given height counts from the land: 1 where the land is 2 high makes 3. In a room it
        // stays as written.
        if (parent is not { IsRoom: true }) at.Y += terrain.HeightAt(at.X, at.Z);
        var batch = props;
        if (parent != null && !own.TryGetValue(parent, out batch)) own[parent] = batch = new PropBatch(placing, footing.InTheWay, footing.Floors, parent);
        batch.Add(name, settings.Line.Number, Tint(settings), at, settings.Number("turn"), settings.Number("size", 1), center, settings.Has("mirrored"));
    }

    // The same line always gives the same wood.
    void Scatter(Settings settings)
    {
        var name = PropName(settings);
        // The seed is the line's number, so moving the line changes its wood, and so does an
        // added, dropped or reordered draw from chance below.
        var chance = new Random(settings.Line.Number * 7919);
        var color = Tint(settings);
        Vector3 low = settings.Place("from", new Vector3(-40, 0, -40)), high = settings.Place("to", new Vector3(40, 0, 40)), free = settings.Place("free");
        var size = settings.Span("size", new Span(0.8f, 1.25f));
        var wild = settings.Number("wild");
        for (var left = (int)settings.Number("count", 20); left > 0; left--)
        {
            var at = Vector3.Zero;
            // Twenty tries for a place outside the free middle, off the paths and in thick enough
            // growth. On a deck PathAt is 1 all around it, which keeps props out of the sea. If
            // the last try fails too, NaN marks the place and the prop is left out, so fewer than
            // count may stand.
            for (var tries = 0; tries < 20; tries++)
            {
                at = new Vector3(low.X + (high.X - low.X) * chance.NextSingle(), 0, low.Z + (high.Z - low.Z) * chance.NextSingle());
                // Free is half a size: 10,0,15 clears 20 by 30 metres around the middle. Left at
                // zero it clears nothing, as no distance is below 0.
                var isFree = MathF.Abs(at.X) < free.X && MathF.Abs(at.Z) < free.Z;
                // Wild growth comes in patches.
                if (!isFree && terrain.PathAt(at.X, at.Z) < 0.3f && SpriteMaths.Clouds(at.X * 0.2f + 60, at.Z * 0.2f + 60) >= wild) break;
                if (tries == 19) at.X = float.NaN;
            }
            if (float.IsNaN(at.X)) continue;
            at.Y = terrain.HeightAt(at.X, at.Z);
            props.Add(name, chance.Next(4), color, at, chance.NextSingle() * 360, size.Pick(chance), center);
        }
    }

    static string PropName(Settings settings)
    {
        var name = settings.Word(1);
        return PropShapes.Has(name) ? name : throw settings.Wrong($"there is no prop \"{name}\".");
    }

    static Color? Tint(Settings settings) => settings.Text("color") == "" ? null : settings.Color("color", Color.White);

    void Object(string kind, Settings settings, SceneObject? parent, Holder holder)
    {
        var name = settings.Word(1);
        // Kept in the holder at once, for the actions of what stands below. The layer comes from
        // the parent unless the line names one.
        var o = holder.Object = new SceneObject(name, parent) { Tag = settings.Text("tag"), Layer = settings.Text("layer", parent?.Layer ?? Layers.Default) };
        if (parent == null) o.Transform.Position = center + settings.Place("at");
        else o.Transform.LocalPosition = settings.Place("at");
        o.Transform.LocalEuler = settings.Place("turn");
        o.Transform.LocalScale = new Vector3(settings.Number("size", 1));
        switch (kind)
        {
            case "camera": Camera(o.Add<Camera>(), settings); break;
            case "light":
                var light = o.Add<PointLight>();
                (light.Color, light.Range, light.Strength) = (settings.Color("color", light.Color), settings.Number("range", 8),
                    settings.Number("strength", 1));
                break;
            case "effect":
                settings.Finish();
                foreach (var line in settings.Line.Below) EffectTemplates.Add(o, line);
                return;
        }
        // Comes before the components, so that they are added to an object already switched off.
        if (settings.Has("off")) o.Active = false;
        foreach (var part in settings.Parts())
        {
            // A name that makes no component is passed over, yet counts as read.
            if (ComponentsByName.Make(part) is not { } component) continue;
            (component as IReadsSettings)?.Read(settings);
            o.Add(component);
        }
        settings.Finish();
    }

    static void Camera(Camera camera, Settings settings)
    {
        camera.FieldOfView = settings.Number("view", 51.2f);
        camera.Depth = settings.Number("depth");
        camera.Far = settings.Number("far", 300);
        camera.Clear = settings.Has("over") ? ClearMode.DepthOnly : settings.Has("indoors") ? ClearMode.Color : ClearMode.Sky;
        if (camera.Clear == ClearMode.Color) camera.Background = settings.Color("dark", Color.Black);
        var sees = settings.Text("sees");
        if (sees != "") camera.CullingMask = Layers.Mask(sees.Split(','));
        var hides = settings.Text("hides");
        // Taken out after "sees" has set the mask: seeing A,B and hiding B leaves A. Without
        // "sees" it is taken from the camera's present mask.
        if (hides != "") camera.CullingMask &= ~Layers.Mask(hides.Split(','));
    }
}
