namespace Bannerhall.Engine;

/// <summary>A scene on its way in. Yield it from a routine to wait for it.</summary>
public sealed class SceneLoad : IWaitable
{
    internal SceneLoad(string name, bool isAdded) => (Name, IsAdded) = (name, isAdded);

    /// <summary>Makes what fills the scene, beside the game.</summary>
    internal Task Preparing = Task.CompletedTask;
    internal Action? Fill;

    public string Name { get; }

    /// <summary>The scene comes to what is there instead of replacing it.</summary>
    public bool IsAdded { get; }
    public bool IsDone { get; internal set; }

    /// <summary>0 to 1; stays at 0.9 while the scene is ready but not let in.</summary>
    public float Progress { get; internal set; }

    /// <summary>False keeps a loaded scene waiting.</summary>
    public bool MayEnter { get; set; } = true;
}

/// <summary>Puts one scene in place of another. Who knows a scene's content registers it by name.</summary>
public sealed class SceneLoader
{
    readonly RunningGame game;
    const float ReadyProgress = 0.9f;

    readonly Dictionary<string, (Func<Action> Prepare, bool IsLong)> builders = new(StringComparer.Ordinal);
    readonly List<SceneLoad> loading = [];

    internal SceneLoader(RunningGame game)
    {
        this.game = game;
        game.BeforeDraw += Advance;
    }

    public string CurrentName { get; private set; } = "";

    public event Action<string>? Loaded;

    /// <summary>Raised a frame before a scene that was loading is let in. Whoever looks is still looking at the loading screen.</summary>
    public event Action? Ready;

    /// <summary>Says how a scene is filled. Registering a name again replaces it.</summary>
    public void Register(string name, Action build) => builders[name] = (() => build, false);

    /// <summary>For scenes that take long to make.</summary>
    /// <param name="prepare">Runs on any thread of the game and returns what then fills the scene within a frame.</param>
    public void Register(string name, Func<Action> prepare) => builders[name] = (prepare, true);

    public bool Knows(string name) => builders.ContainsKey(name);

    /// <summary>Replaces the present scene at once, and what was on its way there. Objects marked to be kept stay.</summary>
    public void Load(string name, bool isAdded = false)
    {
        var build = Find(name).Prepare();
        if (!isAdded) loading.Clear();
        Enter(name, isAdded, build);
    }

    (Func<Action> Prepare, bool IsLong) Find(string name) =>
        builders.TryGetValue(name, out var builder) ? builder : throw new ArgumentException($"No scene is called \"{name}\".", nameof(name));

    void Enter(string name, bool isAdded, Action build)
    {
        if (isAdded)
        {
            build();
            Loaded?.Invoke(name);
            return;
        }
        for (var i = game.Objects.Roots.Count - 1; i >= 0; i--)
            if (i < game.Objects.Roots.Count && !game.Objects.Roots[i].KeepAcrossScenes) game.Objects.Roots[i].DestroyNow();
        CurrentName = name;
        game.Clock.SceneLoadedAt = game.Clock.Time;
        build();
        Loaded?.Invoke(name);
    }

    /// <summary>Loads over the coming frames; the present scene stays until then. A scene that was on its way, and may take longer, won't come any more.</summary>
    public SceneLoad LoadInBackground(string name, bool isAdded = false)
    {
        var (prepare, isLong) = Find(name);
        var load = new SceneLoad(name, isAdded);
        if (isLong) load.Preparing = game.Run(() => load.Fill = prepare());
        else load.Fill = prepare();
        if (!isAdded) loading.Clear();
        loading.Add(load);
        return load;
    }

    void Advance()
    {
        for (var i = 0; i < loading.Count; i++)
        {
            var load = loading[i];
            if (!load.Preparing.IsCompleted || !Graphics.IsPrepared)
            {
                load.Progress += (ReadyProgress - load.Progress) * 0.1f;      // nobody knows how long it takes: each frame covers a share of the rest
                continue;
            }
            if (load.Progress < ReadyProgress)
            {
                load.Progress = ReadyProgress;
                Ready?.Invoke();
                continue;
            }
            if (!load.MayEnter) continue;
            loading.RemoveAt(i--);
            load.Preparing.GetAwaiter().GetResult();      // throws what went wrong there
            Enter(load.Name, load.IsAdded, load.Fill!);
            load.Progress = 1;
            load.IsDone = true;
        }
    }
}
