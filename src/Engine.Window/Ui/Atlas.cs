using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>A place in a texture.</summary>
/// <param name="Texture">0 when there is nothing to draw.</param>
readonly record struct Patch(uint Texture, Vector2 From, Vector2 To)
{
    public bool IsWholeTexture => MathF.Abs(To.X - From.X) == 1;
}

/// <summary>Packs many small pictures into a few large textures, which grow in number as needed.</summary>
sealed unsafe class Atlas
{
    const int Side = 2048;
    const int Seam = 1;      // pixels around each picture, so that neighbours never shine through

    sealed class Page(Texture2D texture)
    {
        public readonly Texture2D Texture = texture;
        public readonly List<(int Top, int Height, int Used)> Shelves = [];
        public int Bottom;
    }

    readonly List<Page> pages = [];

    /// <summary>Larger pictures need a texture of their own.</summary>
    public const int Largest = 1024;

    public int PageCount => pages.Count;

    /// <param name="pixels">RGBA, colours multiplied by alpha.</param>
    public Patch Add(int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (width <= 0 || height <= 0) return default;
        foreach (var page in pages)
            if (Place(page, width + Seam * 2, height + Seam * 2) is { } spot) return Put(page, spot.X, spot.Y, width, height, pixels);
        var fresh = new Page(LooseTexture.Load(Side, Side, []));
        pages.Add(fresh);
        var (x, y) = Place(fresh, width + Seam * 2, height + Seam * 2)!.Value;
        return Put(fresh, x, y, width, height, pixels);
    }

    /// <summary>Lets go of all textures; what is added next begins new ones.</summary>
    public void Forget()
    {
        foreach (var page in pages) Raylib.UnloadTexture(page.Texture);
        pages.Clear();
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
        // The seam repeats the outermost pixels: a stretched picture then keeps its edge.
        var (wide, high) = (width + Seam * 2, height + Seam * 2);
        var rented = System.Buffers.ArrayPool<byte>.Shared.Rent(wide * high * 4);
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        var to = MemoryMarshal.Cast<byte, uint>(rented.AsSpan(0, wide * high * 4));
        for (var row = 0; row < high; row++)
        {
            var source = from.Slice(Math.Clamp(row - Seam, 0, height - 1) * width, width);
            var target = to.Slice(row * wide, wide);
            source.CopyTo(target[Seam..]);
            target[..Seam].Fill(source[0]);
            target[^Seam..].Fill(source[^1]);
        }
        fixed (byte* data = rented) Rlgl.UpdateTexture(page.Texture.Id, x, y, wide, high, PixelFormat.UncompressedR8G8B8A8, data);
        System.Buffers.ArrayPool<byte>.Shared.Return(rented);
        var corner = new Vector2(x + Seam, y + Seam);
        return new Patch(page.Texture.Id, corner / Side, (corner + new Vector2(width, height)) / Side);
    }
}
