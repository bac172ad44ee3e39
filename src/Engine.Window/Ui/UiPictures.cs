using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>
/// The interface's pictures on the graphics card. Each is packed when it is first drawn, in about the size it is
/// drawn in: that keeps thin lines sharp where plain shrinking would make them flicker.
/// </summary>
sealed class UiPictures(Atlas atlas)
{
    sealed class Entry
    {
        public readonly Patch[] Sizes = new Patch[SmallestStep + 1];
        public Texture2D? Loose;
        public int Version, LastFrame;
        public bool IsOpaque;
    }

    readonly record struct Wish(Texture Texture, int Step, bool Repeats);

    /// <summary>Each step is smaller by the square root of two; the last one is a sixteenth of the picture.</summary>
    const int SmallestStep = 8;
    const int FramesKept = 900;

    readonly Dictionary<object, Entry> known = [];      // by name, or by the texture when it brings its own data
    readonly List<Wish> wishes = [];
    readonly HashSet<object> toCome = [];      // shown as nothing, and asked for again every now and then
    Patch? nothing;
    int frame;

    /// <summary>Finds the bytes of a picture that only has a name: none yet when it is still to come.</summary>
    public Func<string, byte[]?>? Source { get; set; }

    /// <summary>Where the picture lies; texture 0 when it must be loaded first.</summary>
    /// <param name="scale">Pixels on the screen for one pixel of the picture.</param>
    /// <param name="repeats">Whether it is drawn beyond its edges.</param>
    public Patch Find(Texture texture, float scale, bool repeats)
    {
        if (!known.TryGetValue(KeyOf(texture), out var entry)) return default;
        entry.LastFrame = frame;
        if (entry.Version != texture.Version) return default;
        texture.IsOpaque = entry.IsOpaque;
        if (entry.Loose is { } loose) return new Patch(loose.Id, Vector2.Zero, Vector2.One);
        return repeats ? default : entry.Sizes[StepOf(scale)];
    }

    /// <summary>Notes a picture for <see cref="Load"/>, unless it is there.</summary>
    public void Want(Texture texture, float scale, bool repeats)
    {
        if (Find(texture, scale, repeats).Texture != 0) return;
        var key = KeyOf(texture);
        foreach (var wish in wishes)
            if (KeyOf(wish.Texture).Equals(key) && wish.Step == StepOf(scale)) return;
        wishes.Add(new Wish(texture, StepOf(scale), repeats));
    }

    /// <summary>Loads all that was noted. Opening a screen needs dozens at once, so all cores help.</summary>
    public void Load(RunningGame game)
    {
        var bitmaps = new SKBitmap?[wishes.Count];
        Parallel.For(0, wishes.Count, i =>
        {
            using var entered = game.Enter();
            bitmaps[i] = PictureReader.Read(wishes[i].Texture, Source, wishes[i].Repeats ? 1 : MathF.Pow(2, -wishes[i].Step / 2f));
        });
        for (var i = 0; i < bitmaps.Length; i++)
        {
            Store(wishes[i], bitmaps[i]);
            bitmaps[i]?.Dispose();
        }
        wishes.Clear();
    }

    /// <summary>Lets go of large pictures that were not drawn for a while.</summary>
    public void EndFrame()
    {
        if (++frame % 30 == 0)
        {
            foreach (var key in toCome) known.Remove(key);
            toCome.Clear();
        }
        if (frame % 300 != 0) return;
        foreach (var (key, entry) in known)
        {
            if (entry.Loose is not { } loose || frame - entry.LastFrame < FramesKept) continue;
            Raylib.UnloadTexture(loose);
            known.Remove(key);
        }
    }

    /// <summary>Lets go of all pictures; what is still shown is packed again.</summary>
    public void Forget()
    {
        foreach (var entry in known.Values)
            if (entry.Loose is { } loose) Raylib.UnloadTexture(loose);
        known.Clear();
        toCome.Clear();
        nothing = null;
    }

    void Store(Wish wish, SKBitmap? bitmap)
    {
        var key = KeyOf(wish.Texture);
        if (!known.TryGetValue(key, out var entry)) known.Add(key, entry = new Entry());
        if (entry.Version != wish.Texture.Version) Array.Clear(entry.Sizes);
        (entry.Version, entry.LastFrame, entry.IsOpaque) = (wish.Texture.Version, frame, bitmap != null && IsOpaque(bitmap));
        if (bitmap == null)
        {
            toCome.Add(key);
            entry.Sizes[wish.Step] = nothing ??= atlas.Add(1, 1, [0, 0, 0, 0]);
            return;
        }
        if (entry.Loose is { } old) Raylib.UnloadTexture(old);
        entry.Loose = null;
        // Changing pictures would fill the atlas; repeating ones need edges of their own.
        if (wish.Repeats || wish.Texture.Pixels != null || bitmap.Width > Atlas.Largest || bitmap.Height > Atlas.Largest)
            entry.Loose = LooseTexture.Load(bitmap.Width, bitmap.Height, bitmap.GetPixelSpan(), wish.Repeats);
        else entry.Sizes[wish.Step] = atlas.Add(bitmap.Width, bitmap.Height, bitmap.GetPixelSpan());
    }

    static bool IsOpaque(SKBitmap bitmap)
    {
        foreach (var pixel in MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()))
            if (pixel >> 24 < 255) return false;
        return true;
    }

    static object KeyOf(Texture texture) => texture.Encoded is null && texture.Pixels is null ? texture.Name : texture;

    static int StepOf(float scale) =>
        scale >= 1 ? 0 : Math.Clamp((int)MathF.Floor(-2 * MathF.Log2(Math.Max(scale, 1e-3f)) + 0.1f), 0, SmallestStep);
}
