namespace Bannerhall.Game;

/// <summary>One fetch that gives up when nothing has come for ten seconds. Polled once a frame.</summary>
/// <param name="part">See <see cref="Fetch"/>.</param>
public sealed class UrlLoader(string url, string? part = null) : IDisposable
{
    const double Patience = 10;

    readonly Fetch fetch = new(url, part);
    double lastTime = RunningGame.Current.Clock.RealTime;
    long seen;

    public string url => fetch.Url;
    public bool isDone => fetch.IsDone;
    public byte[] bytes => fetch.Bytes;
    public float progress => fetch.Progress;

    public bool isTimeout
    {
        get
        {
            var now = RunningGame.Current.Clock.RealTime;
            if (fetch.BytesReceived != seen) (seen, lastTime) = (fetch.BytesReceived, now);
            return !fetch.IsDone && now - lastTime > Patience;
        }
    }

    /// <summary>What went wrong, or null.</summary>
    public string? error => isTimeout ? "timeout..." : fetch.IsDone ? fetch.Error : null;

    public void Dispose() => fetch.Dispose();
}
