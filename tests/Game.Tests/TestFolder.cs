namespace Bannerhall.Game.Tests;

static class TestFolder
{
    /// <summary>Deletes a game's data. Its worker threads may still write a last line of the log, so it tries for a while.</summary>
    public static void Delete(string folder)
    {
        for (var tries = 100; Directory.Exists(folder); tries--)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(10);
            }
        }
    }
}
