namespace Bannerhall.Game;

/// <summary>The darkness behind a close-up: a dark sheet far before the camera that draws only the caster and its effects.</summary>
static class CloseUpShade
{
    const float Distance = 250, Reach = 600;

    static readonly Color dark = new(0.02f, 0.02f, 0.06f, 0.78f);

    public static SceneObject Hang(Camera camera)
    {
        var sheet = new SceneObject("shade", camera.Object) { Layer = "CameraEffect", Active = false };
        sheet.Transform.LocalPosition = new Vector3(0, 0, Distance);
        var renderer = sheet.Add<MeshRenderer>();
        renderer.CastsShadow = false;
        renderer.Mesh = new Mesh
        {
            Positions = [new(-Reach, -Reach, 0), new(-Reach, Reach, 0), new(Reach, Reach, 0), new(Reach, -Reach, 0)],
            Uvs = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
            Parts = [[0, 1, 2, 0, 2, 3]],
        };
        renderer.Mesh.FindBounds();
        renderer.SharedMaterial = new Material(Shader.Blended) { Color = dark };
        return sheet;
    }
}
