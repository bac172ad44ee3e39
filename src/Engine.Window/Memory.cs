using System.Runtime.InteropServices;

namespace Bannerhall.Engine.Window;

/// <summary>Tells the system's allocator what to keep, and when to give back.</summary>
static class Memory
{
    /// <summary>
    /// Has the system's allocator keep memory between frames. Without a graphics card each draw needs buffers of some megabytes; taken
    /// from the system and given back each time, they cost most of a frame, as all threads stand still for it.
    /// </summary>
    public static void KeepBetweenFrames()
    {
        const int trimThreshold = -1, topPad = -2, sizeOfLargeBlocks = -3, megabyte = 1 << 20;
        if (!HasGlibc) return;
        mallopt(sizeOfLargeBlocks, 32 * megabyte);      // more is refused
        mallopt(trimThreshold, int.MaxValue);
        mallopt(topPad, 64 * megabyte);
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
