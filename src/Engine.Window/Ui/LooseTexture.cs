using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Textures that hold one picture, or an atlas page.</summary>
static unsafe class LooseTexture
{
    /// <param name="pixels">RGBA, colours multiplied by alpha; empty for a clear texture.</param>
    public static Texture2D Load(int width, int height, ReadOnlySpan<byte> pixels, bool repeats = false)
    {
        var clear = pixels.IsEmpty ? NativeMemory.AllocZeroed((nuint)(width * height), 4) : null;
        fixed (byte* data = pixels)
        {
            var texture = new Texture2D
            {
                Id = Rlgl.LoadTexture(clear == null ? data : clear, width, height, PixelFormat.UncompressedR8G8B8A8, 1),
                Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
            };
            NativeMemory.Free(clear);
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(texture, repeats ? TextureWrap.Repeat : TextureWrap.Clamp);
            return texture;
        }
    }
}
