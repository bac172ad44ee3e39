using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Counts the presses of the left button that Windows tells our window, beside the window library, which hears the same messages. So a press counts where the
/// library would count it, and the buttons may be exchanged.
/// </summary>
sealed unsafe class PressMessages : IDisposable
{
    const string Library = "comctl32";
    const uint LeftButtonDown = 0x0201;

    readonly nint window = (nint)Raylib.GetWindowHandle();
    readonly int* count = (int*)NativeMemory.AllocZeroed(sizeof(int));

    public PressMessages() => _ = SetWindowSubclass(window, &Hear, 0, count);

    /// <summary>Those since the last time.</summary>
    public int Take()
    {
        var taken = *count;
        *count = 0;
        return taken;
    }

    public void Dispose()
    {
        _ = RemoveWindowSubclass(window, &Hear, 0);
        NativeMemory.Free(count);
    }

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second, nint id, int* count)
    {
        if (message == LeftButtonDown) ++*count;
        return DefSubclassProc(window, message, first, second);
    }

    // By their numbers: the library's older edition, which a program without a manifest gets, need not know the names.
    [DllImport(Library, EntryPoint = "#410")]
    static extern int SetWindowSubclass(nint window, delegate* unmanaged<nint, uint, nint, nint, nint, int*, nint> hears, nint id, int* count);
    [DllImport(Library, EntryPoint = "#412")]
    static extern int RemoveWindowSubclass(nint window, delegate* unmanaged<nint, uint, nint, nint, nint, int*, nint> hears, nint id);
    [DllImport(Library, EntryPoint = "#413")] static extern nint DefSubclassProc(nint window, uint message, nint first, nint second);
}
