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
        camera.Add<CameraSmoothFollow>();
        camera.Add<CameraHelper>();
        new SceneObject("GameMgr").Add<GameMgr>();
    }
}
