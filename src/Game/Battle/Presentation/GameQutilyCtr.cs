namespace Bannerhall.Game;

public enum GameQuality { P_HD, P_720, P_1080 }

/// <summary>
/// Applies the player's choice of graphics: how finely the 3D world is drawn, and whether the glow and smoke that units
/// carry all the time is shown.
/// </summary>
public sealed class GameQutilyCtr : IDisposable
{
    public static readonly GameEvent<int?> QualityChosen = new(EventNameMgr.SET_GAME_QUATILY);

    /// <summary>The particles that one unit carries.</summary>
    sealed class StaticParticle(IReadOnlyList<ParticleSystem> particles)
    {
        public readonly IReadOnlyList<ParticleSystem> particleList = particles;

        /// <summary>Shown now; wanted by their owner.</summary>
        public bool isCurRander = true, isShowRander = true;
    }

    const int FinestWidth = 1920, FinestHeight = 1080;      // the window may still grow, and is never drawn finer than it is

    readonly Dictionary<int, StaticParticle> staticParticleDic = [];
    int guiId;

    public GameQutilyCtr() => ZEventCenter.AddEventListener(QualityChosen, SetGameQuatily);

    public GameQuality gameQuality { get; set; } = (GameQuality)StoredSettings.GetInt("gameQuatily", (int)GameQuality.P_720);

    bool ShowsParticles => gameQuality != GameQuality.P_HD;

    public void Dispose() => ZEventCenter.RemoveEventListener(QualityChosen, SetGameQuatily);

    /// <summary>Applies a quality, or once more the one in force.</summary>
    public void SetGameQuatily(int? quality)
    {
        if (quality is { } chosen) gameQuality = (GameQuality)chosen;
        SetScreenResolution();
        SetParticleQuality();
    }

    public void SetScreenResolution()
    {
        if (RunningGame.Current.WorldResolution != null) ZAD.GlobalGOMgr.PlayOverEffect();      // it hides the switch; at the start there is none
        var (width, height) = Resolution(gameQuality, FinestWidth, FinestHeight);
        RunningGame.Current.WorldResolution = (width, height);
    }

    /// <summary>The size of the 3D picture on a screen; its height is even.</summary>
    public static (int Width, int Height) Resolution(GameQuality quality, int screenWidth, int screenHeight)
    {
        var width = quality switch
        {
            GameQuality.P_HD => Math.Min(960, screenWidth),
            GameQuality.P_720 => Math.Min(1280, screenWidth),
            GameQuality.P_1080 => Math.Min(1920, screenWidth),
            _ => 1280,
        };
        var height = (int)((float)width / screenWidth * screenHeight);
        return (width, height + height % 2);
    }

    public void SetParticleQuality()
    {
        if (Enum.IsDefined(gameQuality)) SetStaticParticleState(ShowsParticles);
    }

    /// <summary>Takes a unit's particles in its care, by the number it gives back.</summary>
    public int BinStaticParticle(IReadOnlyList<ParticleSystem> particles)
    {
        staticParticleDic.Add(++guiId, new StaticParticle(particles));
        SetStaticParticleState(guiId, ShowsParticles);
        return guiId;
    }

    public void UnBinStaticParticle(int id) => staticParticleDic.Remove(id);

    public void ShowStaticParticle(int id) => Want(id, isWanted: true);
    public void HideStaticParticle(int id) => Want(id, isWanted: false);

    public void SetStaticParticleState(int id, bool active)
    {
        if (!staticParticleDic.TryGetValue(id, out var group) || group.isCurRander == active) return;
        group.isCurRander = active;
        foreach (var system in group.particleList)
            if (system != null) system.Object.Active = active;
    }

    /// <summary>Hides all groups, or shows those that their owners want shown.</summary>
    public void SetStaticParticleState(bool show)
    {
        foreach (var (id, group) in staticParticleDic) SetStaticParticleState(id, show && group.isShowRander);
    }

    public void Clear()
    {
        staticParticleDic.Clear();
        guiId = 0;
    }

    public string GetTrackParticleName(string effectName) => effectName;

    void Want(int id, bool isWanted)
    {
        if (!staticParticleDic.TryGetValue(id, out var group)) return;
        group.isShowRander = isWanted;
        SetStaticParticleState(id, isWanted && ShowsParticles);
    }
}
