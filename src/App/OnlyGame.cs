namespace Bannerhall.App;

/// <summary>
/// Keeps a second game off a folder of data: each would write over what the other has saved. The second one has the first
/// come to the front.
/// </summary>
sealed class OnlyGame : IDisposable
{
    readonly FileStream? held;      // the system lets go of it however the program ends
    readonly string call;

    OnlyGame(FileStream? held, string call) => (this.held, this.call) = (held, call);

    /// <returns>Null when another game has the folder.</returns>
    public static OnlyGame? Take(string folder)
    {
        var (path, call) = (Path.Combine(folder, "running"), Path.Combine(folder, "running.call"));
        try
        {
            Directory.CreateDirectory(folder);
            if (!File.Exists(path)) File.WriteAllText(path, "");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new OnlyGame(null, call);      // nothing can be written there, by no game
        }
        try
        {
            return new OnlyGame(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None), call);
        }
        catch (IOException)
        {
            File.WriteAllText(call, "");
            return null;
        }
    }

    /// <summary>Whether another game was started since the last time.</summary>
    public bool IsCalled()
    {
        if (!File.Exists(call)) return false;
        File.Delete(call);
        return true;
    }

    public void Dispose() => held?.Dispose();
}
