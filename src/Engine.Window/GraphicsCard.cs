using System.Runtime.InteropServices;

namespace Bannerhall.Engine.Window;

/// <summary>Whether pictures are drawn by a graphics card or, as on build machines, by the processor.</summary>
public static unsafe class GraphicsCard
{
    /// <summary>Known before any window is open, as smooth edges must be asked for first.</summary>
    public static bool IsThere { get; } = !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") && Draws();

    /// <summary>Smooth edges and true shadows. A processor needs four times as long for them, so there they are for single pictures.</summary>
    public static bool IsFine => IsThere || AppContext.TryGetSwitch(FineSwitch, out var isOn) && isOn;

    /// <summary>Set it with <see cref="AppContext.SetSwitch"/> before a window is opened.</summary>
    public const string FineSwitch = "Bannerhall.FinePictures";

    /// <summary>The card of a virtual machine, or of a remote desktop, may only show what the processor has drawn.</summary>
    /// <remarks>Mesa's drivers tell. Those that don't know the question are made for true cards.</remarks>
    static bool Draws()
    {
        const int isAccelerated = 0x8186;
        nint display = 0;
        try
        {
            display = X11.XOpenDisplay(null);
            if (display == 0) return true;
            var known = Marshal.PtrToStringUTF8(glXQueryExtensionsString(display, 0)) ?? "";
            if (!known.Contains("GLX_MESA_query_renderer", StringComparison.Ordinal)) return true;
            var ask = (delegate* unmanaged<nint, int, int, int, uint*, int>)glXGetProcAddress(X11.Name("glXQueryRendererIntegerMESA"u8));
            uint answer;
            return ask == null || ask(display, 0, 0, isAccelerated, &answer) == 0 || answer != 0;
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            return true;
        }
        finally
        {
            if (display != 0) _ = X11.XCloseDisplay(display);
        }
    }

    [DllImport("libGL.so.1")] static extern nint glXQueryExtensionsString(nint display, int screen);
    [DllImport("libGL.so.1")] static extern nint glXGetProcAddress(byte* name);
}
