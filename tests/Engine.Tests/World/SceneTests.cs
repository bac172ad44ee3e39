/*
 * Loads whole scenes and checks that they can be played on: cameras and holders are there, and the
 * places that matter can be walked to. There is no shared base class here, so each test makes its
 * own `RunningGame` and enters it before touching the scenes. A scene is imported or registered
 * first, then loaded by name, and after that `NavGraph.Current` answers for it. The scene and
 * level files are the real ones of the content folder, apart from one small field written in the
 * test.
 */
using Bannerhall.ContentBuilder;

namespace Bannerhall.Engine.Tests;

public class SceneTests
{
    /// <summary>
    /// A file is taken only if one of its lines is exactly "battle", since whole lines are
    /// compared.
    /// </summary>
    public static TheoryData<string> Scenes => 
    [
        .. Directory.GetFiles(Folders.Find("content/levels"), "*.scene").Where(static file => File.ReadAllLines(file).Contains("battle"))
            .Select(static file => Path.GetFileNameWithoutExtension(file)!),
    ];

    [Theory]
    [MemberData(nameof(Scenes))]
    public void Every_battle_ground_can_be_entered_and_walked_from_end_to_end(string name)
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        // Has to come before Load, which knows the scene only by its bare name.
        Importers.Import($"Assets/Scene/{name}.scene", File.ReadAllBytes(Path.Combine(Folders.Find("content/levels"), name + ".scene")));
        game.Scenes.Load(name);
        game.StepFor(0.1);

        Assert.NotNull(Camera.Main);
        Assert.NotNull(Camera.Main.Object.Find("EffectCamera"));
        foreach (var needed in (string[])["Heros", "Monsters", "Effects"]) Assert.NotNull(game.Objects.Find(needed));
        Vector3 from = new(50, 0, 90), to = new(50, 0, 12);
        var path = NavGraph.Current.FindPath(from, to);
        // A way that can't be finished ends as near as it gets, so a path alone proves nothing;
        // its last point must be the goal.
        Assert.True(Vector3.Distance(to, path[^1]) < 0.01f, $"the way ends at {path[^1]}");
        Assert.True(Physics.Raycast(new Ray(from + new Vector3(0, 100, 0), -Vector3.UnitY), out var ground, NavGraph.GroundMask));
        Assert.Equal(0, ground.Point.Y, 0.01f);
    }

    /// <summary>Ways are looked for while the loading screen moves, before there is anything to touch.</summary>
    [Fact]
    public void Ground_is_surveyed_beside_the_game_as_it_then_stands_in_it()
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        LevelScenes.Register("field", """
            center at=50,0,50
            ground of=grass reach=40
            battle size=28,0,40
            prop house at=3,0,4 turn=30
            prop crag at=-5,0,-6 size=2
            scatter pine count=30 from=-12,0,-18 to=12,0,18
            """);
        game.Scenes.Load("field");

        // Taken straight after loading, before any frame. The survey made during loading must
        // equal the one Rescan makes of the scene as it then stands.
        var surveyed = Walkable();
        // Both answers must occur, or two surveys without any difference inside them would agree
        // as well.
        Assert.Contains(true, surveyed);
        Assert.Contains(false, surveyed);
        NavGraph.Current.Rescan();
        Assert.Equal(Walkable(), surveyed);

        // The field is 28 by 40 around 50,50, so x runs from 36 to 64 and z from 30 to 70. In
        // steps of a half that makes 56 by 80 places, and the added quarter puts each in the
        // middle of its half-unit square.
        static bool[] Walkable() =>
            [.. from x in Enumerable.Range(0, 56) from z in Enumerable.Range(0,
                80) select NavGraph.Current.Nearest(new Vector3(36.25f + x / 2f, 0, 30.25f + z / 2f)).IsWalkable];
    }

    /// <summary>A squad that can't reach a point of its way stands still for the rest of the battle.</summary>
    [Fact]
    public void Every_place_of_every_level_can_be_walked_to()
    {
        // Levels without a scene or a squad are left out, since the first of the squad is the
        // start of every way. Grouping by scene lets each scene load once for all its levels.
        var levels = Directory.EnumerateFiles(Folders.Find("content/levels"), "*.level", SearchOption.AllDirectories)
            .SelectMany(static file => LevelText.ParseAll(File.ReadAllText(file), Path.GetFileName(file)))
            .Where(static level => level.Scene != "" && level.Squad.Count > 0).ToLookup(static level => level.Scene);
        Assert.NotEmpty(levels);
        // Scenes are checked side by side, each in a game of its own, so nothing may be shared
        // between the rounds.
        Parallel.ForEach(levels, static scene =>
        {
            using var game = new RunningGame();
            using var entered = game.Enter();
            LevelScenes.Register(scene.Key, File.ReadAllText(Path.Combine(Folders.Find("content/levels"), scene.Key + ".scene")));
            game.Scenes.Load(scene.Key);
            foreach (var level in scene)
            {
                var start = new Vector3(level.Squad[0].X, 0, level.Squad[0].Z);
                foreach (var place in level.Squad.Concat(level.PathPoints).Concat(level.Waves.SelectMany(static wave => wave.Places)))
                {
                    // Compares the end of the way with the place itself, for the squad, the points
                    // of the path and the places of all waves. The height is checked apart and may
                    // be off by 0.3.
                    var end = NavGraph.Current.FindPath(start, new Vector3(place.X, 0, place.Z))[^1];
                    Assert.True(MathF.Abs(end.X - place.X) + MathF.Abs(end.Z - place.Z) < 0.01f,
                        $"level {level.Id}: {place.X} {place.Z} can't be reached in {scene.Key}");
                    Assert.InRange(end.Y, place.Y - 0.3f, place.Y + 0.3f);
                }
            }
        });
    }
}
