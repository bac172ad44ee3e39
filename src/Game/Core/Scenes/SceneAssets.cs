namespace Bannerhall.Game;

/// <summary>A load that goes on over several frames.</summary>
public sealed class LoadStep(Func<float> progress, Func<bool> isDone)
{
    /// <summary>0 to 1.</summary>
    public float Progress => progress();
    public bool IsDone => isDone();
}

/// <summary>
/// What a switch of scenes asks of the asset manager. Until that one is in, a scene needs no assets and is one that
/// somebody has registered by name.
/// </summary>
public class SceneAssets
{
    static readonly PerGame<SceneAssets> current = new(static () => new SceneAssets());

    public static SceneAssets Instance { get => current.Value; set => current.Value = value; }

    /// <summary>The names of all assets that a stage and its screens need.</summary>
    public virtual List<string> Collect(checkpointCfg row) => [];

    /// <summary>Whether everything is on this machine. If not, the player is offered the download.</summary>
    public virtual bool Exist(List<string> names) => true;

    /// <summary>Loads faster, at the cost of the frame rate, while nothing but the loading screen is shown.</summary>
    public virtual void Hurry(bool isHurrying) { }

    /// <summary>Lets go of all assets that the next scene does not need.</summary>
    public virtual void LetGo(bool is3D) { }

    public virtual LoadStep Preload(List<string> names) => new(static () => 1, static () => true);

    public virtual LoadStep LoadLevel(string asset, string name)
    {
        var load = RunningGame.Current.Scenes.LoadInBackground(name);
        return new LoadStep(() => load.Progress, () => load.IsDone);
    }
}
