namespace Bannerhall.ContentBuilder;

/// <summary>Lets only one program at a time write into a folder. The lock ends with the program, however that ends.</summary>
static class FolderLock
{
    const int LookAgain = 50;      // ms

    /// <returns>The lock, or null while another program has it.</returns>
    public static FileStream? Try(string folder)
    {
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, "lock");
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }

    /// <summary>Waits until whoever writes there is done.</summary>
    public static FileStream Wait(string folder)
    {
        for (var tries = 0;; tries++)
        {
            if (Try(folder) is { } alone) return alone;
            if (tries == 0) Console.WriteLine($"content: waits for another build of {folder}");
            Thread.Sleep(LookAgain);
        }
    }
}
