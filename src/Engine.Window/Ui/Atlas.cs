using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>A place in a texture.</summary>
/// <param name="Texture">0 when there is nothing to draw.</param>
readonly record struct Patch(uint Texture, Vector2 From, Vector2 To);

/// <summary>Packs many small pictures into a few large textures, which grow in number as needed.</summary>
sealed unsafe class Atlas : IDisposable
{
    const int Side = 2048;
    const int Seam = 1;      // clear pixels around each picture, so that neighbours never shine through

    sealed class Page(Texture2D texture)
    {
        public readonly Texture2D Texture = texture;
        public readonly List<(int Top, int Height, int Used)> Shelves = [];
        public int Bottom;
    }

    readonly List<Page> pages = [];

    /// <summary>Larger pictures get a texture of their own.</summary>
    public const int Largest = 1024;

    public int PageCount => pages.Count;

    /// <param name="pixels">RGBA, colours multiplied by alpha.</param>
    public Patch Add(int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (width <= 0 || height <= 0) return default;
        if (width > Largest || height > Largest) return Alone(width, height, pixels);
        foreach (var page in pages)
            if (Place(page, width + Seam * 2, height + Seam * 2) is { } spot) return Put(page, spot.X, spot.Y, width, height, pixels);
        var fresh = new Page(NewTexture(Side, Side, null));
        pages.Add(fresh);
        var (x, y) = Place(fresh, width + Seam * 2, height + Seam * 2)!.Value;
        return Put(fresh, x, y, width, height, pixels);
    }

    public void Dispose()
    {
        foreach (var page in pages) Raylib.UnloadTexture(page.Texture);
        pages.Clear();
    }

    Patch Alone(int width, int height, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* data = pixels)
        {
            var page = new Page(NewTexture(width, height, data)) { Bottom = Side };
            pages.Add(page);
            return new Patch(page.Texture.Id, Vector2.Zero, Vector2.One);
        }
    }

    /// <summary>The lowest shelf that fits and wastes little, or a new one.</summary>
    static (int X, int Y)? Place(Page page, int width, int height)
    {
        for (var i = 0; i < page.Shelves.Count; i++)
        {
            var (top, shelfHeight, used) = page.Shelves[i];
            if (height > shelfHeight || shelfHeight > height * 1.3f + 4 || used + width > Side) continue;
            page.Shelves[i] = (top, shelfHeight, used + width);
            return (used, top);
        }
        if (page.Bottom + height > Side) return null;
        page.Shelves.Add((page.Bottom, height, width));
        page.Bottom += height;
        return (0, page.Bottom - height);
    }

    static Patch Put(Page page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        x += Seam;
        y += Seam;
        fixed (byte* data = pixels)
            Rlgl.UpdateTexture(page.Texture.Id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, data);
        return new Patch(page.Texture.Id, new Vector2(x, y) / Side, new Vector2(x + width, y + height) / Side);
    }

    static Texture2D NewTexture(int width, int height, byte* pixels)
    {
        var clear = pixels == null ? new byte[width * height * 4] : null;
        fixed (byte* empty = clear)
        {
            var texture = new Texture2D
            {
                Id = Rlgl.LoadTexture(pixels == null ? empty : pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1),
                Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
            };
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
            return texture;
        }
    }
}
