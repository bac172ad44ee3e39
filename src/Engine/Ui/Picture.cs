using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Shows a texture: a large picture, or what an off-screen camera sees.</summary>
public class Picture : Widget
{
    Texture? mainTexture;
    Rect uvRect = new(0, 0, 1, 1);
    Shape shape = new();

    public virtual Texture? MainTexture { get => mainTexture; set => mainTexture = value; }

    /// <summary>Name of a shader that needs another way of drawing; "" for the usual one.</summary>
    public string ShaderName { get; set; } = "";

    /// <summary>Which part is shown, as shares of the texture from its lower left corner. Outside 0 to 1 it repeats.</summary>
    public Rect UvRect
    {
        get => uvRect;
        set
        {
            if (uvRect == value) return;
            uvRect = value;
            Changed();
        }
    }

    internal override void Draw(DrawList list, in Place place)
    {
        if (MainTexture is not { } texture) return;
        if (IsStale)
        {
            IsStale = false;
            shape.Clear();
            shape.Add(LocalRect, new Vector2(uvRect.X, 1 - uvRect.Y - uvRect.Height), new Vector2(uvRect.X + uvRect.Width, 1 - uvRect.Y),
                Color.WithAlpha(1).ToRgba32());
        }
        list.Add(place, shape, texture, isGrey: Color.R == 0 && Color.G > 0);
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        shape = new Shape();
    }
}

/// <summary>A plain rectangle of the widget's colour.</summary>
public sealed class Plain : Widget
{
    Shape shape = new();

    internal override void Draw(DrawList list, in Place place)
    {
        if (IsStale)
        {
            IsStale = false;
            shape.Clear();
            shape.Add(LocalRect, Vector2.Zero, Vector2.One, Color.WithAlpha(1).ToRgba32());
        }
        list.Add(place, shape, texture: null);
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        shape = new Shape();
    }
}
