namespace Bannerhall.App;

/// <summary>
/// Keeps a second game off a folder of data: each would write over what the other has saved. The second one has the first
/// come to the front.
/// </summary>
sealed class OnlyGame : IDisposable
{
    readonly string path, call;
    FileStream? held;      // the system lets go of it however the program ends

    OnlyGame(string folder) => (path, call) = (Path.Combine(folder, "running"), Path.Combine(folder, "running.call"));

    /// <returns>Null when another game has the folder.</returns>
    public static OnlyGame? Take(string folder)
    {
        var game = new OnlyGame(folder);
        return game.Hold() ? game : null;
    }

    /// <summary>Also for a folder that couldn't be written at first: whoever starts to write there asks again.</summary>
    /// <returns>False when another game has the folder.</returns>
    public bool Hold()
    {
        if (held != null) return true;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            held = Open();
            return true;
        }
        catch (Exception error) when (error is UnauthorizedAccessException || error is IOException && !File.Exists(path))
        {
            return true;      // nothing can be written there by this game
        }
        catch (IOException)
        {
            Call();
            return false;
        }
    }

    void Call()
    {
        try
        {
            File.WriteAllText(call, "");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another user's folder: his window stays where it is.
        }
    }

    /// <summary>For writing, where that may be: network folders lock nothing else.</summary>
    FileStream Open()
    {
        const int readOnly = 30;      // EROFS
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (File.Exists(path) && (error is UnauthorizedAccessException || error.HResult == readOnly))
        {
            return new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
        }
    }

    /// <summary>Whether another game was started since the last time.</summary>
    public bool IsCalled()
    {
        if (!File.Exists(call)) return false;
        try
        {
            File.Delete(call);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;      // Windows deletes it once the other game has let go of it
        }
    }

    public void Dispose() => held?.Dispose();
}
