namespace Bannerhall.Game;

/// <summary>The ids under which the publishing partner knows this build, out of its version tag.</summary>
public static class PlenxGameIdConfig
{
    sealed record Ids(string Game, string Channel, string Extra);

    static readonly PerGame<Ids> ids =
        new(static () => VersionTag.Load() is { } tag ? new(tag.gameId, tag.channel, tag.extra) : new("velqo", "quastel", "google"));

    public static string GetGameId() => ids.Value.Game;
    public static string GetChannelId() => ids.Value.Channel;
    public static string GetExtra() => ids.Value.Extra;

    /// <summary>Where builds find their assets while a store reviews them.</summary>
    public static string GetReviewServerUrl() => $"{BuildSettings.Get("reviewHost")}/online/allAssets/iOS/{GetGameId()}/";

    /// <summary>Where event points go: the version record says it, or else the build's setting. Empty where nobody collects them.</summary>
    public static string GetSendPointUrl() =>
        VersionMgr.Instance.currentVS?.sendpointUrl is { Length: > 0 } known ? known : BuildSettings.Get("eventPointAddress");
}
