using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Bannerhall.Engine.Window;

/// <summary>Keeps the screen awake for as long as it lives: who watches a battle touches nothing for minutes.</summary>
sealed unsafe class ScreenSleep : IDisposable
{
    const uint UntilToldOtherwise = 0x80000000, ScreenIsNeeded = 2;

    nint display;
    Process? guard;

    public ScreenSleep()
    {
        try
        {
            if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(UntilToldOtherwise | ScreenIsNeeded);
            else if (OperatingSystem.IsMacOS())
                guard = Process.Start("caffeinate", ["-d", "-w", Environment.ProcessId.ToString(CultureInfo.InvariantCulture)]);      // it ends with us
            else if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") != null)      // the X11 that we see has no say there
                guard = Process.Start(new ProcessStartInfo("gnome-session-inhibit", ["tail", "-f", "/dev/null", $"--pid={Environment.ProcessId}"])
                {
                    RedirectStandardError = true,      // on other desktops it complains
                });
            else if (OperatingSystem.IsLinux() && (display = X11.XOpenDisplay(null)) != 0)
            {
                XScreenSaverSuspend(display, 1);
                _ = X11.XFlush(display);
            }
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException or System.ComponentModel.Win32Exception)
        {
            // A desktop without these parts sleeps when it likes.
        }
    }

    public void Dispose()
    {
        if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(UntilToldOtherwise);
        if (display != 0) _ = X11.XCloseDisplay(display);      // what it has asked for ends with it
        display = 0;
        if (guard is { HasExited: false }) guard.Kill();
        guard?.Dispose();
        guard = null;
    }

    [DllImport("kernel32")] static extern uint SetThreadExecutionState(uint wanted);
    [DllImport("libXss.so.1")] static extern void XScreenSaverSuspend(nint display, int isSuspended);
}
