namespace Bannerhall.Engine.Window;

/// <summary>Whether pictures are drawn by a graphics card or, as on build machines, by the processor.</summary>
public static class GraphicsCard
{
    /// <summary>Known before any window is open, as smooth edges must be asked for first.</summary>
    public static bool IsThere { get; } = !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");
}
