namespace Bannerhall.Engine;

/// <summary>A picture that cameras draw into. Dispose of lasting ones; give temporary ones back.</summary>
public sealed class RenderTexture(int width, int height, string name = "") : Texture(name, width, height), IDisposable
{
    static readonly PerGame<List<RenderTexture>> spare = new(static () => []);

    /// <summary>Things can hide each other in it. What only whole pictures are drawn into needs no memory for that.</summary>
    public bool HasDepth { get; init; } = true;

    public bool IsDisposed { get; private set; }

    /// <summary>Raised when the texture is no longer needed, so that the window frees its share.</summary>
    public event Action<RenderTexture>? Disposed;

    /// <summary>A texture of this size from the pool. Its content is undefined.</summary>
    public static RenderTexture GetTemporary(int width, int height)
    {
        var pool = spare.Value;
        for (var i = pool.Count - 1; i >= 0; i--)
        {
            if (pool[i].Width != width || pool[i].Height != height) continue;
            var found = pool[i];
            pool.RemoveAt(i);
            return found;
        }
        return new RenderTexture(Math.Max(1, width), Math.Max(1, height), "temporary");
    }

    public static void ReleaseTemporary(RenderTexture texture)
    {
        var pool = spare.Value;
        if (texture.IsDisposed || pool.Contains(texture)) return;
        pool.Add(texture);
        // A resized window leaves old sizes behind: the longest unused go first.
        if (pool.Count <= 12) return;
        pool[0].Dispose();
        pool.RemoveAt(0);
    }

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        Disposed?.Invoke(this);
    }
}
