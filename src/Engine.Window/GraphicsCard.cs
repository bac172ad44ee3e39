namespace Bannerhall.Engine.Window;

/// <summary>Whether pictures are drawn by a graphics card or, as on build machines, by the processor.</summary>
public static class GraphicsCard
{
    /// <summary>Known before any window is open, as smooth edges must be asked for first.</summary>
    public static bool IsThere => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");

    /// <summary>Smooth edges and true shadows. A processor needs four times as long for them, so there they are for single pictures.</summary>
    public static bool IsFine => IsThere || AppContext.TryGetSwitch(FineSwitch, out var isOn) && isOn;

    /// <summary>Set it with <see cref="AppContext.SetSwitch"/> before a window is opened.</summary>
    public const string FineSwitch = "Bannerhall.FinePictures";
}
