using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Makes whole figures in code: always there, whatever art is installed.</summary>
public static class FigureMaker
{
    static readonly FigureMaterial[] drawn = [new FigureMaterial { Name = "drawn", Texture = FigureSkin.Name, TwoSided = true }];

    public static FigureData Human(string name, HumanLook look)
    {
        var scale = look.Height / 1.8f;
        var mesh = new HumanShape(look).Make();
        for (var i = 0; i < mesh.Positions.Length; i++) mesh.Positions[i] *= scale;
        mesh.FindBounds();
        return new FigureData
        {
            Name = name,
            Mesh = mesh,
            Materials = drawn,
            Bones = HumanBones.Skeleton(scale),
            Points = HumanBones.Points(scale),
            Clips = HumanMoves.All(look.Weapon, look.IsWoman, scale),
            BodyCenter = new Vector3(0, look.Height / 2, 0),
            BodySize = new Vector3(0.8f * look.Bulk * scale, look.Height, 0.7f * look.Bulk * scale),
            HeadHeight = look.Height * (look.Helmet is Helmet.General or Helmet.Cap or Helmet.Horns ? 1.22f : 1.14f),
            ShadowRadius = 0.42f * scale * look.Bulk,
        };
    }
}
