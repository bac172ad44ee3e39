using System.Runtime.InteropServices;

namespace Bannerhall.Engine.Window;

/// <summary>Keeps the game from holding memory that it no longer uses.</summary>
static class Memory
{
    /// <summary>Has the system's allocator give pictures and the like back as soon as they are freed. By itself it would get used to them and keep them.</summary>
    public static void ReturnLargeBlocks()
    {
        const int sizeOfLargeBlocks = -3;
        if (HasGlibc) mallopt(sizeOfLargeBlocks, 64 * 1024);
    }

    /// <summary>Making a scene leaves behind as much as the scene itself takes, and it would stay for minutes.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (HasGlibc) malloc_trim(0);
    }

    static bool HasGlibc => OperatingSystem.IsLinux() && !RuntimeInformation.RuntimeIdentifier.Contains("musl", StringComparison.Ordinal);

    [DllImport("libc")] static extern int mallopt(int what, int value);
    [DllImport("libc")] static extern int malloc_trim(nint left);
}
