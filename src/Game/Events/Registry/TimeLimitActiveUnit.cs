namespace Bannerhall.Game;

/// <summary>A time of day that gives stamina, and whether today's was taken.</summary>
public sealed class TimeLimitActiveUnit(TimeLimitActivityID id, JSCActivityCfg cfg)
{
    public readonly TimeLimitActivityID id = id;
    public readonly JSCActivityCfg cfg = cfg;
    public uint receiveState;
    string? startTime, endTime;

    /// <summary>"12:00"</summary>
    public string GetStartTime => startTime ??= WithoutSeconds(cfg.startTime);
    public string GetEndTime => endTime ??= WithoutSeconds(cfg.endTime);

    static string WithoutSeconds(string? clock) => clock is { Length: > 3 } ? clock[..^3] : "";
}
