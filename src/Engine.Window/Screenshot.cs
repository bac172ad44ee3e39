using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Saves what the window shows as a PNG file.</summary>
/// <remarks>
/// The library's own functions read past the window where the system enlarges everything, and on Windows write nothing below a folder
/// with a Chinese name.
/// </remarks>
static unsafe class Screenshot
{
    /// <param name="scale">Size of the picture; 1 is that of the window.</param>
    public static void Save(string path, float scale)
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var image = new Image
        {
            Data = Rlgl.ReadScreenPixels(width, height), Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        if (scale < 1) Raylib.ImageResize(ref image, (int)(width * scale), (int)(height * scale));
        int size;
        fixed (byte* type = ".png"u8)
        {
            var png = Raylib.ExportImageToMemory(image, (sbyte*)type, &size);
            Write(path, new ReadOnlySpan<byte>(png, size));
            Raylib.MemFree(png);
        }
        Raylib.UnloadImage(image);
    }

    static void Write(string path, ReadOnlySpan<byte> png)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            File.WriteAllBytes(path, png);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be written: {error.Message}");      // no reason to end the game
        }
    }
}
