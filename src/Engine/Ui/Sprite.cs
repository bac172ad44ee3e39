namespace Bannerhall.Engine;

public enum SpriteMode
{
    /// <summary>Stretched over the whole widget.</summary>
    Simple,
    /// <summary>Corners keep their size, sides stretch one way.</summary>
    Sliced,
    /// <summary>Repeated in its own size.</summary>
    Tiled,
    /// <summary>Shown up to <see cref="Sprite.FillAmount"/>.</summary>
    Filled,
}

public enum FillDirection { Horizontal, Vertical, Radial }

/// <summary>Shows a picture from the game's sprites by name.</summary>
public class Sprite : Widget
{
    string spriteName = "";
    SpriteInfo? info;
    int knownAt = -1;      // state of the sprites when the picture was looked up
    SpriteMode mode;
    FillDirection fillDirection;
    float fillAmount = 1;
    bool flipX, flipY;
    Shape shape = new();

    /// <summary>"" shows nothing.</summary>
    public string SpriteName
    {
        get => spriteName;
        set
        {
            value ??= "";
            if (spriteName == value) return;
            spriteName = value;
            knownAt = -1;
            Changed();
        }
    }

    /// <summary>
    /// The family of screens it belongs to. Where that has drawn a picture in its own light, the picture is shown: "ui/panel.jade" for "ui/panel".
    /// </summary>
    public string House { get; internal set; } = "";

    /// <summary>The picture of the present name, or null.</summary>
    public SpriteInfo? Info
    {
        get
        {
            var sprites = Sprites.Current;
            if (knownAt == sprites.Version) return info;
            // Pictures may come in, or be replaced, while their sprites are shown.
            knownAt = sprites.Version;
            var found = sprites.Find(House != "" && sprites.Has($"{spriteName}.{House}") ? $"{spriteName}.{House}" : spriteName);
            if (found != info) Changed();
            return info = found;
        }
    }

    public SpriteMode Mode { get => mode; set => Set(ref mode, value); }
    public FillDirection FillDirection { get => fillDirection; set => Set(ref fillDirection, value); }

    /// <summary>Fills from the right, the top, or against the clock.</summary>
    public bool FlipX { get => flipX; set => Set(ref flipX, value); }
    public bool FlipY { get => flipY; set => Set(ref flipY, value); }

    /// <summary>0 to 1. Only a filled sprite shows it; setting it on a simple one makes it filled.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set
        {
            value = float.IsNaN(value) ? 0 : Maths.Clamp01(value);
            if (mode == SpriteMode.Simple && value < 1) Mode = SpriteMode.Filled;
            Set(ref fillAmount, value);
        }
    }

    /// <summary>Takes the size of the picture.</summary>
    public void SizeToPicture()
    {
        if (Info is { } picture) Resize(picture.Width, picture.Height);
    }

    internal override void Draw(DrawList list, in Place place)
    {
        if (Info is not { } picture) return;
        if (IsStale)
        {
            IsStale = false;
            shape.Clear();
            var paint = new PictureCutter(shape, LocalRect, picture, Color.WithAlpha(1).ToRgba32(), flipX, flipY);
            switch (mode)
            {
                case SpriteMode.Sliced: paint.Slice(); break;
                case SpriteMode.Tiled: paint.Tile(); break;
                case SpriteMode.Filled: paint.Fill(fillDirection, fillAmount); break;
                default: paint.Stretch(); break;
            }
        }
        list.Add(place, shape, picture.Texture, isGrey: Color.R == 0);
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        shape = new Shape();
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }
}
