using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.Preview;

/// <summary>Sets up what is to be looked at.</summary>
static class Stage
{
    public static void Show(string[] words)
    {
        new SceneObject("air").Add<Surroundings>();
        Ground();
        var what = words.ElementAtOrDefault(0) ?? "figures";
        var name = words.ElementAtOrDefault(1);
        switch (what)
        {
            case "moves": Moves(Enum.Parse<WeaponKind>(name ?? "Sword", ignoreCase: true), words.ElementAtOrDefault(2) ?? "attack"); break;
            case "face": Look(new Vector3(0.25f, 1.75f, 1.5f), new Vector3(0, 1.55f, 0), 30); Figures(name ?? "idle"); break;
            default: Look(new Vector3(0, 2.6f, 7.5f), new Vector3(0, 0.95f, 0), 40); Figures(name ?? "idle"); break;
        }
    }

    static void Look(Vector3 from, Vector3 to, float view)
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.Add<Camera>();
        camera.FieldOfView = view;
        camera.Transform.Position = from;
        camera.Transform.LookAt(to);
    }

    /// <summary>One clip at eight moments, from left to right, seen from the side.</summary>
    static void Moves(WeaponKind weapon, string clip)
    {
        Look(new Vector3(0, 2, 9.6f), new Vector3(0, 0.95f, 0), 40);
        var template = FigureTemplates.Make(FigureMaker.Human("figure", new HumanLook { Weapon = weapon, HasCape = true }));
        for (var i = 0; i < 8; i++)
        {
            var figure = template.Instantiate();
            figure.Transform.Position = new Vector3((3.5f - i) * 1.5f, 0, 0);
            figure.Transform.Euler = new Vector3(0, -65, 0);
            var player = figure.GetBelow<ClipPlayer>()!;
            player.Play(clip);
            player.Current!.NormalizedTime = i / 7.99f;
            player.Current.Speed = 0;
            player.Sample();
        }
    }

    static void Figures(string clip)
    {
        HumanLook[] looks =
        [
            new() { Weapon = WeaponKind.Sword, HasShield = true },
            new() { Weapon = WeaponKind.Halberd, Helmet = Helmet.General, HasCape = true, HasBeard = true, Armour = Armour.Plates, Cloth = Color.Parse("2f6b3c"), Cape = Color.Parse("2f7a48"), Metal = Color.Parse("b8a060") },
            new() { Weapon = WeaponKind.TwinSwords, IsWoman = true, Helmet = Helmet.None, Haircut = Haircut.Tail, Armour = Armour.Leather, Cloth = Color.Parse("b03a5a") },
            new() { Weapon = WeaponKind.Fan, Helmet = Helmet.None, Haircut = Haircut.Bun, Armour = Armour.Robe, Cloth = Color.Parse("dfe4ea"), HasBeard = true, Trim = Color.Parse("4f7aa8") },
            new() { Weapon = WeaponKind.Spear, Helmet = Helmet.Crown, Haircut = Haircut.Long, HasCape = true, Cloth = Color.Parse("3a5a9a"), Cape = Color.Parse("d8dde8") },
            new() { Weapon = WeaponKind.Bow, IsWoman = true, Helmet = Helmet.Scarf, Haircut = Haircut.Tail, Armour = Armour.Leather, Cloth = Color.Parse("4a7a4a") },
            new() { Weapon = WeaponKind.Hammer, Helmet = Helmet.Horns, Bulk = 1.3f, Height = 2.1f, Armour = Armour.Plates, Metal = Color.Parse("5a5560"), Cloth = Color.Parse("4a2a5a") },
        ];
        for (var i = 0; i < looks.Length; i++)
        {
            var figure = FigureTemplates.Make(FigureMaker.Human("figure", looks[i])).Instantiate();
            figure.Transform.Position = new Vector3((i - (looks.Length - 1) / 2f) * -1.25f, 0, 0);
            figure.Transform.Euler = new Vector3(0, 12 * (i % 3 - 1), 0);
            figure.GetBelow<ClipPlayer>()!.Play(clip);
        }
    }

    static void Ground()
    {
        var maker = new MeshMaker();
        maker.Sheet(20, 20, static (u, v) => new Vector3((u - 0.5f) * 300, 0, (0.5f - v) * 300), static (_, _) => Color.White);
        var ground = new SceneObject("ground") { Layer = "Ground" };
        var renderer = ground.Add<MeshRenderer>();
        renderer.Mesh = maker.ToMesh();
        renderer.SharedMaterial = new Material(Shader.Ground) { Color = new Color(0.35f, 0.5f, 0.2f) };
        ground.Add<MeshCollider>().Mesh = renderer.Mesh;
    }
}
