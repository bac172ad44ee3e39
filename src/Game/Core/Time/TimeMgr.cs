namespace Bannerhall.Game;

/// <summary>The server's clock, carried on by real time, and the speed of the game as a product of keyed factors.</summary>
public sealed class TimeMgr
{
    public const string GAMESPEED = "GAMESPEED";
    public const string CAMERAHELPER = "CAMERAHELPER";
    public const string TARGETMOTIONBLUR = "TARGETMOTIONBLUR";
    public const string BOSSDATA = "BOSSDATA";
    public const string SHILIFUBENDATA = "SHILIFUBENDATA";

    readonly Dictionary<string, float> timeEvents = new(StringComparer.Ordinal);
    double _serverTime;
    double _startTime;

    public TimeMgr()
    {
        // Until the server states its time, the device's local time stands in, read as if it were UTC.
        SetServerTime((DateTime.Now.Ticks - DateUtil.inputDate.Ticks) / TimeSpan.TicksPerSecond);
    }

    /// <summary>The product of all factors above zero.</summary>
    public float timeScale { get; private set; } = 1;

    /// <summary>Seconds since 1970 UTC, with fractions.</summary>
    public double serverTime => _serverTime + (Now - _startTime);

    /// <summary>A server goes on while the player's machine sleeps.</summary>
    static double Now => RunningGame.Current.Clock.RealTime + RunningGame.Current.Clock.SleptFor;

    /// <summary>When the server was opened; 0 until known.</summary>
    public double serverStartTime { get; private set; }

    /// <summary>When the server was merged with others; 0 until known.</summary>
    public double mergeServerTime { get; set; }

    /// <summary>A time of zero or less is no time: the clock goes on as it was.</summary>
    public void SetServerTime(double seconds)
    {
        if (seconds <= 0) return;
        _serverTime = seconds;
        _startTime = Now;
    }

    public void SetServerStarTime(double seconds) => serverStartTime = seconds;

    /// <summary>
    /// Registers a factor, in place of the key's former one. Zero stops the game until its key changes, or the speed of the game is set:
    /// a cast that begins or ends in the frame of the player's pause must not end it.
    /// </summary>
    public void AddTimeScale(float multiplier, string key)
    {
        timeEvents[key] = multiplier;
        timeScale = Product();
        if (multiplier <= 0) RunningGame.Current.Clock.Scale = 0;
        else Apply(endsStops: key == GAMESPEED);
    }

    /// <param name="multiplier">Not used: the key says which.</param>
    public void DelTimeScale(float multiplier, string key)
    {
        if (!timeEvents.Remove(key)) return;
        timeScale = Product();
        Apply(endsStops: false);
    }

    void Apply(bool endsStops)
    {
        var clock = RunningGame.Current.Clock;
        if (endsStops || clock.Scale > 0 || !timeEvents.ContainsValue(0)) clock.Scale = timeScale;
    }

    /// <summary>Ends every stop: whoever made it is gone with its scene.</summary>
    public void GoOn()
    {
        foreach (var (key, factor) in timeEvents.ToArray())
            if (factor <= 0) DelTimeScale(0, key);
    }

    // Multiplied anew each time: dividing factors out again would let the speed drift.
    float Product()
    {
        var product = 1f;
        foreach (var factor in timeEvents.Values)
            if (factor > 0) product *= factor;
        return product;
    }
}
