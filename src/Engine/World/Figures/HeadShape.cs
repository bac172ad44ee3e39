using System.Numerics;
using static Bannerhall.Engine.HumanBones;

namespace Bannerhall.Engine;

/// <summary>Builds the head of a drawn person with hair and hat. It is larger than life, so that one knows people from afar.</summary>
sealed class HeadShape(HumanLook look, MeshMaker maker)
{
    public void Make()
    {
        maker.Paint = FigureSkin.Plain;
        maker.BindJoint(Head, Neck, 1.58f, 0.03f);
        maker.Tube([new Ring(1.48f, 0.062f, 0.062f, HumanShape.Shade(look.Skin, 0.75f)), new Ring(1.62f, 0.056f, 0.06f, HumanShape.Shade(look.Skin, 0.8f))], 10,
            false, false);
        maker.Bind(Head);
        var neck = At(Head);
        maker.Place = Matrix4x4.CreateTranslation(-neck) * Matrix4x4.CreateScale(look.HeadSize) * Matrix4x4.CreateTranslation(neck);
        var face = new FaceShape(look, maker);
        face.Make();
        new HairShape(look, maker, face).Make();
        new HatShape(look, maker).Make();
        maker.Place = Matrix4x4.Identity;
    }
}
