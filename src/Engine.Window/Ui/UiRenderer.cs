using System.Numerics;
using System.Runtime.CompilerServices;

namespace Bannerhall.Engine.Window;

/// <summary>Draws the interface's draw list, in one call to the graphics card and one more for each large picture.</summary>
public sealed class UiRenderer : IFrameDrawer
{
    /// <summary>An atlas page takes 16 MB. Sizes change with the window, so old ones would pile up.</summary>
    const int MostPages = 12;

    readonly QuadBatch batch = new();
    readonly Atlas atlas = new();
    readonly UiPictures pictures;
    readonly UiTexts texts;
    Patch white;

    /// <summary>Whether the game, or else the system, has a font with Chinese characters.</summary>
    public static bool CanWriteChinese => Font.Default.Data != null || UiTexts.OfSystem != null;

    public UiRenderer()
    {
        pictures = new UiPictures(atlas);
        texts = new UiTexts(atlas, batch);
        white = AddWhite();
    }

    /// <summary>Finds the bytes of a picture that is known by name only; null when there is none.</summary>
    public Func<string, byte[]?>? PictureSource { get => pictures.Source; set => pictures.Source = value; }

    /// <summary>The graphics card's number for a texture that cameras draw into.</summary>
    public Func<RenderTexture, uint>? CameraTexture { get; set; }

    /// <summary>Draws effects that sit on a widget, between what is below and what is above it.</summary>
    public Action<EffectHost, Place>? DrawEffects { get; set; }

    internal QuadBatch Batch => batch;

    public void Draw(RunningGame game)
    {
        if (UiRoot.Current.Alive() is not { DrawList: var list }) return;
        if (atlas.PageCount > MostPages) StartAnew();
        batch.Begin(game.ScreenWidth, game.ScreenHeight);
        for (var i = 0; i < list.Items.Length; i++)
        {
            ref readonly var item = ref list.Items[i];
            ref readonly var clip = ref list.Clips[item.Place.Clip];
            if (item.Shape is { } shape) Draw(shape, PatchOf(item, list.Items[i..], game), item.Place, clip, item.IsGrey);
            else if (item.Text is { } text) texts.Draw(text, item.Place, clip);
            else if (item.Effects is { } effects && DrawEffects is { } draw)
            {
                batch.Flush();
                draw(effects, item.Place);
            }
        }
        batch.Flush();
        pictures.EndFrame();
    }

    public void Dispose()
    {
        texts.Dispose();
        pictures.Forget();
        atlas.Forget();
        batch.Dispose();
    }

    void StartAnew()
    {
        texts.Forget();
        pictures.Forget();
        atlas.Forget();
        white = AddWhite();
    }

    Patch AddWhite()
    {
        var patch = atlas.Add(4, 4, Enumerable.Repeat((byte)255, 64).ToArray());
        var middle = (patch.From + patch.To) / 2;
        return patch with { From = middle, To = middle };
    }

    Patch PatchOf(in DrawItem item, ReadOnlySpan<DrawItem> rest, RunningGame game)
    {
        if (item.Texture is not { } texture) return white;
        // What a camera drew lies upside down.
        if (texture is RenderTexture target) return new Patch(CameraTexture?.Invoke(target) ?? 0, Vector2.UnitY, Vector2.UnitX);
        var (scale, repeats) = (ScaleOf(item), Repeats(item.Shape!));
        var patch = pictures.Find(texture, scale, repeats);
        if (patch.Texture != 0) return patch;
        // A new screen: load what the rest of the frame needs along with this picture.
        foreach (ref readonly var other in rest)
            if (other is { Shape: { } shape, Texture: { } wanted and not RenderTexture }) pictures.Want(wanted, ScaleOf(other), Repeats(shape));
        pictures.Load(game);
        return pictures.Find(texture, scale, repeats);
    }

    void Draw(Shape shape, in Patch patch, in Place place, in ClipArea clip, bool isGrey)
    {
        if (patch.Texture == 0) return;
        var alpha = (uint)(Maths.Clamp01(place.Alpha) * 256);
        var ink = isGrey ? Ink.Grey : Ink.Tinted;
        batch.MakeRoom(shape.Count);
        var (slot, area) = batch.Choose(patch.Texture, clip, alone: patch.IsWholeTexture);
        batch.HasGrey |= isGrey;
        var (from, size, toPixels) = (patch.From, patch.To - patch.From, place.ToPixels);
        foreach (ref readonly var quad in shape.Quads)
        {
            var corners = batch.Next();
            Put(ref corners[0], quad.A);
            Put(ref corners[1], quad.B);
            Put(ref corners[2], quad.C);
            Put(ref corners[3], quad.D);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        void Put(ref QuadCorner corner, in QuadPoint point)
        {
            corner.Position = Vector2.Transform(point.Position, toPixels);
            corner.Texture = from + point.Texture * size;
            corner.Color = point.Color & 0xFFFFFF | ((point.Color >> 24) * alpha >> 8) << 24;
            (corner.Slot, corner.Ink, corner.Clip) = (slot, (byte)ink, area);
        }
    }

    static bool Repeats(Shape shape)
    {
        foreach (ref readonly var quad in shape.Quads)
            if (quad.A.Texture.X < -0.001f || quad.A.Texture.Y < -0.001f || quad.C.Texture.X > 1.001f || quad.C.Texture.Y > 1.001f) return true;
        return false;
    }

    /// <summary>Screen pixels for one pixel of the picture, by the first quad: of a sliced one that is a corner, which keeps its size.</summary>
    static float ScaleOf(in DrawItem item)
    {
        ref readonly var quad = ref item.Shape!.Quads[0];
        var toPixels = item.Place.ToPixels;
        var shown = MathF.Max(MathF.Abs(quad.C.Position.X - quad.A.Position.X), 0.01f);
        var share = MathF.Max(MathF.Abs(quad.C.Texture.X - quad.A.Texture.X), 0.001f);
        var unit = MathF.Sqrt(toPixels.M11 * toPixels.M11 + toPixels.M12 * toPixels.M12);
        return shown * unit / (share * Math.Max(1, item.Texture!.Width));
    }
}
