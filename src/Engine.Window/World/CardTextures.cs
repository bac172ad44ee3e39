using System.Collections.Concurrent;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Textures on the graphics card. Those that are prepared are made beside the game and sent a few at a time; others when they are
/// first drawn. They are let go when they no longer are.
/// </summary>
public sealed unsafe class CardTextures : IDisposable
{
    const int FramesKept = 1800, FillingSlot = 7;

    sealed class Held
    {
        public uint Id, Framebuffer, Depth;
        public int Version, LastFrame;
    }

    readonly CardShelf<Texture, Held> held;
    readonly ConcurrentDictionary<Texture, Task<PictureSizes?>> making = new(ReferenceEqualityComparer.Instance);
    int frame;

    public CardTextures()
    {
        held = new CardShelf<Texture, Held>(Free);
        var white = uint.MaxValue;
        White = Rlgl.LoadTexture(&white, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    /// <summary>Finds the bytes of a picture by its asset name.</summary>
    public Func<string, byte[]?>? Source { get; set; }

    /// <summary>One white pixel.</summary>
    public uint White { get; }

    /// <summary>As many are sent in one frame, or one picture that has more.</summary>
    public int PixelsEachFrame { get; set; } = 1024 * 1024;

    /// <summary>Nothing that was prepared is still on its way.</summary>
    public bool HasAll => making.IsEmpty;

    /// <summary>Has a texture made beside the game. Any thread of the game may call it.</summary>
    public void Prepare(Texture texture)
    {
        if (texture is RenderTexture || held.TryGet(texture, out _) || making.ContainsKey(texture)) return;
        var game = RunningGame.Current;
        making.TryAdd(texture, Task.Run(() =>
        {
            using var entered = game.Enter();
            return PictureSizes.Of(texture, Source);
        }));
    }

    /// <summary>Whether a texture can be drawn at once. If not, it will be soon.</summary>
    public bool IsReady(Texture? texture)
    {
        if (texture is null or RenderTexture || held.TryGet(texture, out _)) return true;
        Prepare(texture);
        return false;
    }

    /// <summary>Sends the card what is made, as much as one frame has time for.</summary>
    public void Send()
    {
        var left = PixelsEachFrame;
        foreach (var (texture, made) in making)
        {
            if (!made.IsCompleted) continue;
            Of(texture);
            if (making.TryRemove(texture, out _)) made.Result?.Dispose();      // drawn before its turn came, it was made twice
            left -= texture.Width * texture.Height;
            if (left <= 0) return;
        }
    }

    /// <summary>The card's number for a texture; a white pixel for what can't be found.</summary>
    public uint Of(Texture? texture)
    {
        if (texture is null) return White;
        if (!held.TryGet(texture, out var known) || known.Version != texture.Version && texture.Pixels != null) known = Fill(texture, known);
        known.LastFrame = frame;
        return known.Id;
    }

    /// <summary>What to draw into for a texture that cameras draw to.</summary>
    public uint FramebufferOf(RenderTexture texture)
    {
        Of(texture);
        return held.TryGet(texture, out var known) ? known.Framebuffer : 0;
    }

    public void EndFrame()
    {
        if (++frame % 60 != 0) return;
        held.Clear((texture, known) => texture is not RenderTexture { IsDisposed: false } && frame - known.LastFrame >= FramesKept);
    }

    public void Dispose()
    {
        held.Clear(static (_, _) => true);
        Rlgl.UnloadTexture(White);
    }

    // Filling a texture empties the slot it is done in, and the others may hold what the next mesh is about to be drawn with.
    Held Fill(Texture texture, Held? known)
    {
        Rlgl.ActiveTextureSlot(FillingSlot);
        if (known is null) known = held.Put(texture, Load(texture));
        else if (texture.Pixels is { } pixels)
            fixed (byte* data = pixels) Rlgl.UpdateTexture(known.Id, 0, 0, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, data);
        known.Version = texture.Version;
        Rlgl.ActiveTextureSlot(0);
        return known;
    }

    Held Load(Texture texture)
    {
        if (texture is RenderTexture target) return MakeTarget(target);
        // A task that has failed tells so here, in the frame that needs its picture.
        using var made = making.TryRemove(texture, out var task) ? task.GetAwaiter().GetResult() : PictureSizes.Of(texture, Source);
        if (made is null) return new Held { Id = White };
        (texture.Width, texture.Height) = (made.Width, made.Height);
        return new Held { Id = Upload(made, texture.Repeats) };
    }

    static uint Upload(PictureSizes made, bool repeats)
    {
        var id = Rlgl.LoadTexture(made.Pixels, made.Width, made.Height, PixelFormat.UncompressedR8G8B8A8, made.Count);
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, MinFilter, GraphicsCard.IsThere ? LinearBetweenLevels : LinearInNearestLevel);
        Rlgl.TextureParameters(id, WrapS, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(id, WrapT, repeats ? Repeat : Clamp);
        return id;
    }

    Held MakeTarget(RenderTexture target)
    {
        var made = new Held
        {
            Id = Rlgl.LoadTexture(null, target.Width, target.Height, PixelFormat.UncompressedR8G8B8A8, 1),
            Depth = target.HasDepth ? Rlgl.LoadTextureDepth(target.Width, target.Height, true) : 0,
            Framebuffer = Rlgl.LoadFramebuffer(),
            LastFrame = frame,
        };
        Rlgl.TextureParameters(made.Id, MagFilter, Linear);
        Rlgl.TextureParameters(made.Id, MinFilter, Linear);
        Rlgl.TextureParameters(made.Id, WrapS, Clamp);
        Rlgl.TextureParameters(made.Id, WrapT, Clamp);
        Rlgl.FramebufferAttach(made.Framebuffer, made.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (target.HasDepth)
            Rlgl.FramebufferAttach(made.Framebuffer, made.Depth, FramebufferAttachType.Depth, (FramebufferAttachTextureType)RenderBuffer, 0);
        return made;
    }

    void Free(Held known)
    {
        if (known.Framebuffer != 0) Rlgl.UnloadFramebuffer(known.Framebuffer);      // takes its depth buffer along
        if (known.Id != White) Rlgl.UnloadTexture(known.Id);
    }

    const int RenderBuffer = 200;      // the window library's number; its bindings leave it out

    internal const int MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803;
    internal const int Linear = 0x2601, LinearInNearestLevel = 0x2701, LinearBetweenLevels = 0x2703, Repeat = 0x2901, Clamp = 0x812F;
}
