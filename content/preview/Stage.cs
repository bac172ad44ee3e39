/*
 * Turns the words of a command into an action that puts figures, effects or a game scene before a
 * camera. Of only chooses; nothing is built until its caller runs the action. Apart from Scene, a
 * stage calls Studio for surroundings and ground, then Look for a camera, and then places
 * instances of its templates. Scene loads a scene of the game and uses the camera that is there.
 * Folder finds the project's content for whatever reads files.
 */
using System.Numerics;
using Bannerhall.ContentBuilder;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.Preview;

/// <summary>Sets up what is to be looked at.</summary>
static class Stage
{
    public static readonly HumanLook[] Looks =
    [
        new() { Weapon = WeaponKind.Sword, HasShield = true },
        new() { Weapon = WeaponKind.Halberd, Hat = Hat.General, HasCape = true, Beard = Beard.Goatee, Armour = Armour.Plates, Cloth = Color.Parse("2f6b3c"),
        Cape = Color.Parse("2f7a48"), Metal = Color.Parse("b8a060") },
        new() { Weapon = WeaponKind.TwinSwords, IsWoman = true, Hat = Hat.None, Haircut = Haircut.Tail, Armour = Armour.Leather,
        Cloth = Color.Parse("b03a5a") },
        new() { Weapon = WeaponKind.Fan, Hat = Hat.None, Haircut = Haircut.Bun, Armour = Armour.Robe, Cloth = Color.Parse("dfe4ea"), Beard = Beard.Goatee,
        Trim = Color.Parse("4f7aa8") },
        new() { Weapon = WeaponKind.Spear, Hat = Hat.Crown, Haircut = Haircut.Long, HasCape = true, Cloth = Color.Parse("3a5a9a"),
        Cape = Color.Parse("d8dde8") },
        new() { Weapon = WeaponKind.Bow, IsWoman = true, Hat = Hat.Band, Haircut = Haircut.Tail, Armour = Armour.Leather, Cloth = Color.Parse("4a7a4a") },
        new() { Weapon = WeaponKind.Hammer, Hat = Hat.Horns, Bulk = 1.3f, Height = 2.1f, Armour = Armour.Plates, Metal = Color.Parse("5a5560"),
        Cloth = Color.Parse("4a2a5a") },
    ];

    /// <summary>Sets up what the first word names, and shows it.</summary>
    /// <returns>Null when that isn't anything that stands on a stage.</returns>
    public static Action? Of(string[] words)
    {
        var (name, second, third) = (words.ElementAtOrDefault(1), words.ElementAtOrDefault(2), words.ElementAtOrDefault(3));
        // The lambdas put off the parsing too: an unknown weapon or a count that is no number
        // throws when the action runs, not here. No words at all give null, like an unknown first
        // word.
        return words.FirstOrDefault() switch
        {
            "cast" => () => People(name ?? "", second ?? "idle"),
            "face" => () => Faces(name ?? "", second ?? "showidle"),
            "figures" => () => Figures(name ?? "idle"),
            "beasts" => () => Beasts(name ?? "idle"),
            "moves" => () => Moves(Enum.Parse<WeaponKind>(name ?? "Sword", ignoreCase: true), second ?? "attack"),
            "effects" => () => Effects(name ?? "shouji"),
            "scene" => () => Scene(name ?? "temple_meadow", second, int.Parse(third ?? "16", System.Globalization.CultureInfo.InvariantCulture)),
            _ => null,
        };
    }

    /// <summary>
    /// Stands two sides of units around (50, 0, 50) in a loaded scene. With "own" the scene stays
    /// as loaded, without units; a word other than "far" and "low", or none, gives the usual view.
    /// </summary>
    static void Scene(string name, string? from, int units)
    {
        var file = Path.Combine(Folder("levels"), name + ".scene");
        LevelScenes.Register(name, File.ReadAllText(file));
        RunningGame.Current.Scenes.Load(name);
        if (from == "own") return;
        var middle = new Vector3(50, 0, 50);
        if (from == "far") PlaceCamera(middle + new Vector3(0, 7, 26), middle + new Vector3(0, 2, -10), 51);
        else if (from == "low") PlaceCamera(middle + new Vector3(1.5f, 2.3f, 8), middle + new Vector3(0, 1.5f, -3), 46);
        else PlaceCamera(middle + new Vector3(0.7f, 8.2f, 10.5f), middle + new Vector3(0, 0.6f, 0), 46);
        // The fixed seed repeats the picture on each run. All draws share one sequence, so one
        // more in the loop shifts those after it.
        var chance = new Random(3);
        // The commas make CastLines match whole names; they come in the order of the cast, not of
        // this list.
        var templates = PathUtil.richDataPath != "" ? CastLines("yanwujiu,helianchuan,wenrenji,weichangxi,alanzhu,haimingyao,wuqi_jiang,wuqi_dao,heijia,yunhu")
            .ConvertAll(FigureOf).ToArray()
            : Array.ConvertAll(Looks, static look => FigureTemplates.Make(FigureMaker.Human("unit", look)));
        var effects = AllEffects();
        for (var i = 0; i < units; i++)
        {
            var isFoe = i >= units / 2;
            var figure = templates[i % templates.Length].Instantiate();
            // The division by 8 is of whole numbers and gives the row: of 32 units, i = 9 has 9 %
            // 16 / 8 = 1, so z is 1.4 + 1.6 for the row + 1.6 for the odd number, 4.6 before
            // chance adds up to 1. Foes mirror this to negative z.
            figure.Transform.Position = middle + new Vector3((i % 8 - 3.5f) * 1.3f + chance.NextSingle() * 0.6f, 0,
                (isFoe ? -1 : 1) * (1.4f + i % (units / 2) / 8 * 1.6f + i % 2 * 1.6f + chance.NextSingle()));
            if (units > 16)
            {
                var effect = EffectTemplates.Read("effect", EffectFile.ToText(effects.ElementAt(i * 5 % effects.Count).Value)).Instantiate(figure);
                effect.Transform.LocalPosition = Vector3.Zero;
                effect.Add<Again>();
            }
            // Yaw 0 looks towards positive z, where the friends stand, so foes need no turn and
            // friends need 180 degrees.
            figure.Transform.Euler = new Vector3(0, isFoe ? chance.Next(-25, 25) : 180 + chance.Next(-25, 25), 0);
            var player = figure.GetBelow<ClipPlayer>()!;
            player.Play((i % 5) switch { 0 or 3 => "attack", 1 => "run", 2 => "skill2", _ => "idle" });
            // Current is the clip that Play has just started, so this has to follow. Different
            // beginnings keep units with the same clip out of step.
            player.Current!.NormalizedTime = chance.NextSingle() * 0.7f;
        }
    }

    /// <summary>Every effect whose name holds a word, in rows; looping ones and single ones start again and again.</summary>
    static void Effects(string word)
    {
        // Comes first because it adds the Surroundings whose light the next statement changes.
        Studio();
        (Surroundings.Current!.Sun, Surroundings.Current.AmbientSky) = (new Color(0.25f, 0.25f, 0.3f), new Color(0.3f, 0.32f, 0.4f));
        var chosen = AllEffects().Where(pair => pair.Key.Contains(word, StringComparison.Ordinal)).ToList();
        // 10 effects give the root of 17, rounded up to 5 columns, and so 2 rows. A single one
        // would get 2 columns without the upper bound; the lower one keeps the divisions below
        // from a zero when nothing matches.
        var columns = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(chosen.Count * 1.7f)), 1, Math.Max(1, chosen.Count));
        var lastRow = (chosen.Count - 1) / columns;
        // Up to 4 columns stand 5 apart, and more share a width of 22. The camera follows: 3
        // columns take 15 of 22, which brings it to 0.68 of the full distance.
        var room = MathF.Min(22f / columns, 5);
        var (away, middle) = (room * columns / 22, new Vector3(0, 0.6f, 0));
        Look(middle + new Vector3(0, 13, 14.5f) * away, middle, 44);
        for (var i = 0; i < chosen.Count; i++)
        {
            var (name, line) = chosen[i];
            Console.WriteLine($"row {i / columns + 1}, place {i % columns + 1}: {name}");
            var effect = EffectTemplates.Read(name, EffectFile.ToText(line)).Instantiate();
            effect.Transform.Position = new Vector3((columns / 2f - 0.5f - i % columns) * room,
                name.StartsWith("zhan", StringComparison.Ordinal) ? 0.9f : 0, (i / columns - lastRow / 2f) * room * 0.9f);
            effect.Add<Again>();
            // A trail shows only behind something that moves. The position is set before this, as
            // Circling takes it for its centre.
            if (effect.GetBelow<TrailRenderer>() != null) effect.Add<Circling>();
            if (effect.GetBelow<LineRenderer>() is not { } chain) continue;
            chain.SetPosition(0, effect.Transform.Position + new Vector3(-0.9f, 0.6f, 0));
            chain.SetPosition(1, effect.Transform.Position + new Vector3(0.9f, 1, 0));
        }
    }

    static SortedDictionary<string, UiLine> AllEffects() =>
        EffectFile.Read(Directory.GetFiles(Folder("effects"), "*.effects").Order().Select(static file => (Path.GetFileName(file), File.ReadAllText(file))));

    /// <summary>
    /// Each system is checked on its own in every frame, so a short one starts again while a longer
    /// one beside it still plays.
    /// </summary>
    sealed class Again : Component
    {
        protected override void Update()
        {
            foreach (var system in Object.GetAllBelow<ParticleSystem>())
                if (!system.IsPlaying && !system.Settings.Loops) system.Play(false);
        }
    }

    sealed class Circling : Component
    {
        /// <summary>
        /// Kept apart because Update overwrites the position, and circling around that would drift
        /// away.
        /// </summary>
        Vector3 center;
        protected override void OnStart() => center = Transform.Position;

        protected override void Update()
        {
            var (sin, cos) = MathF.SinCos((float)Object.Game.Clock.Time * 5);
            Transform.Position = center + new Vector3(sin * 0.7f, 0.8f, cos * 0.5f);
        }
    }

    /// <summary>
    /// Needs a main camera, from Look or from a loaded scene. The position is set before LookAt,
    /// which aims from where the camera stands.
    /// </summary>
    static void PlaceCamera(Vector3 from, Vector3 to, float view)
    {
        var camera = Camera.Main!;
        camera.FieldOfView = view;
        camera.Transform.Position = from;
        camera.Transform.LookAt(to);
    }

    /// <summary>
    /// Climbs from the program's folder to the one that holds Bannerhall.slnx; above the root
    /// GetDirectoryName gives null, which ends the loop. The name "." stands for content itself,
    /// and whether the folder exists isn't checked.
    /// </summary>
    public static string Folder(string name)
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Bannerhall.slnx"))) return Path.Combine(folder, "content", name);
        throw new DirectoryNotFoundException("The project's content is nowhere above this program.");
    }

    static void Studio()
    {
        new SceneObject("air").Add<Surroundings>();
        var ground = new SceneObject("ground") { Layer = "Ground" };
        var renderer = ground.Add<MeshRenderer>();
        renderer.Mesh = new Terrain { Hills = 0 }.ToMesh();
        renderer.SharedMaterial = new Material(Shader.Ground) { MainTexture = GroundStuffs.Texture(GroundStuff.Grass) };
        ground.Add<MeshCollider>().Mesh = renderer.Mesh;
    }

    static void Look(Vector3 from, Vector3 to, float view)
    {
        new SceneObject("camera") { Tag = "MainCamera" }.Add<Camera>();
        PlaceCamera(from, to, view);
    }

    static void Figures(string clip)
    {
        Studio();
        Look(new Vector3(0, 2.6f, 7.5f), new Vector3(0, 0.95f, 0), 40);
        for (var i = 0; i < Looks.Length; i++)
        {
            var figure = FigureTemplates.Make(FigureMaker.Human("figure", Looks[i])).Instantiate();
            figure.Transform.Position = new Vector3((i - (Looks.Length - 1) / 2f) * -1.25f, 0, 0);
            figure.Transform.Euler = new Vector3(0, 12 * (i % 3 - 1), 0);
            figure.GetBelow<ClipPlayer>()!.Play(clip);
        }
    }

    /// <summary>A figure of the cast, out of the rich art when that is shown.</summary>
    static SceneObject FigureOf(UiLine line)
    {
        var (isPet, name) = (line.Words[0].Key == "pet", line.Words[1].Key);
        var file = PathUtil.richDataPath + $"{(isPet ? "petunit" : "combatunit")}/{name}.uab";
        // The figure made from the line's text serves when the bundle is missing or lacks the
        // unit. Either way callers get a template to instantiate.
        return File.Exists(file) && AssetBundle.Open(file).Load<SceneObject>($"{(isPet ? "PetUnit" : "CombatUnit")}/{name}.unit") is { } rich
            ? rich : FigureTemplates.Make(FigureText.Read(line));
    }

    /// <summary>Every figure of the game whose name holds a word.</summary>
    static void People(string word, string clip)
    {
        Studio();
        var lines = CastLines(word);
        var columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(lines.Count * 3f)));
        Look(new Vector3(0, 1.8f + columns * 0.5f, 3.4f + columns * 0.95f), new Vector3(0, 0.9f, -0.5f), 42);
        for (var i = 0; i < lines.Count; i++)
        {
            Console.WriteLine($"row {i / columns + 1}, place {i % columns + 1}: {lines[i].Words[1].Key}");
            var figure = FigureOf(lines[i]).Instantiate();
            // (lines.Count - 1) / columns is the last row's number, in whole numbers: 12 figures
            // in 6 columns give 1, and rows at z = -1.05 and 1.05.
            figure.Transform.Position = new Vector3((i % columns - (columns - 1) / 2f) * 1.35f, 0, (i / columns - (lines.Count - 1) / columns / 2f) * 2.1f);
            figure.GetBelow<ClipPlayer>()!.Play(clip);
        }
    }

    /// <summary>The same in a row, seen from nearby.</summary>
    static void Faces(string word, string clip)
    {
        Studio();
        var lines = CastLines(word);
        Look(new Vector3(0, 1.5f, 4.4f), new Vector3(0, 1.1f, 0), 30);
        for (var i = 0; i < lines.Count; i++)
        {
            var figure = FigureOf(lines[i]).Instantiate();
            figure.Transform.Position = new Vector3(((lines.Count - 1) / 2f - i) * 1.25f, 0, 0);
            figure.GetBelow<ClipPlayer>()!.Play(clip);
        }
    }

    /// <summary>
    /// One word picks the names that contain it, and an empty one picks all. A comma switches to
    /// whole names, so "yunhu," takes only that very name.
    /// </summary>
    static List<UiLine> CastLines(string word) =>
        Cast.Read(Folder(".")).Where(line => word.Split(',') is [var part] ? line.Words[1].Key.Contains(part, StringComparison.Ordinal) : word.Split(',')
        .Contains(line.Words[1].Key)).ToList();

    static void Beasts(string clip)
    {
        Studio();
        Look(new Vector3(0.6f, 2.8f, 8.5f), new Vector3(0, 1.1f, 0), 42);
        List<FigureData> figures = [.. Enum.GetValues<BeastKind>().Select(static kind => FigureMaker.Beast("beast", new BeastLook { Kind = kind })),
            FigureMaker.Boss("boss")];
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = FigureTemplates.Make(figures[i]).Instantiate();
            figure.Transform.Position = new Vector3((i - 2.6f) * 1.9f, 0, i * -0.3f);
            figure.Transform.Euler = new Vector3(0, figures[i].Name == "boss" ? 0 : 50, 0);
            figure.GetBelow<ClipPlayer>()!.Play(clip);
        }
    }

    /// <summary>One clip at eight moments, from left to right, seen from the side.</summary>
    static void Moves(WeaponKind weapon, string clip)
    {
        Studio();
        Look(new Vector3(0, 2, 9.6f), new Vector3(0, 0.95f, 0), 40);
        var template = FigureTemplates.Make(FigureMaker.Human("figure", new HumanLook { Weapon = weapon, HasCape = true }));
        for (var i = 0; i < 8; i++)
        {
            var figure = template.Instantiate();
            figure.Transform.Position = new Vector3((3.5f - i) * 1.5f, 0, 0);
            figure.Transform.Euler = new Vector3(0, -65, 0);
            var player = figure.GetBelow<ClipPlayer>()!;
            player.Play(clip);
            // Gives 0, 0.125 and so on up to 7 / 7.99 = 0.876, so the clip's end is never reached.
            player.Current!.NormalizedTime = i / 7.99f;
            player.Current.Speed = 0;
            // Puts the figure into the pose of the moment set above, at which speed 0 then holds
            // it.
            player.Sample();
        }
    }
}
