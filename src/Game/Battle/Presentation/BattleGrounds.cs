namespace Bannerhall.Game;

/// <summary>Puts the battle's own parts on a battle ground when its scene has been built.</summary>
public static class BattleGrounds
{
    /// <summary>Called at the start of the client, which may try several times.</summary>
    public static void Prepare()
    {
        LevelScenes.BattleReady -= Furnish;
        LevelScenes.BattleReady += Furnish;
        FigureTemplates.Made -= Animate;
        FigureTemplates.Made += Animate;
    }

    static void Animate(SceneObject figure) => figure.Add<AnimationRunner>();

    static void Furnish(SceneObject camera)
    {
        // The camera stands on a rig that shakes throw about.
        var rig = new SceneObject("CameraRig");
        rig.Add<ShakeCamera>();
        camera.Transform.SetParent(rig.Transform);
        new SceneObject("Gestures").Add<GesturesMgr>();
        camera.Add<CameraSmoothFollow>();
        camera.Add<CameraHelper>();
        new SceneObject("GameMgr").Add<GameMgr>();
    }
}
