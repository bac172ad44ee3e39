using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Sweeps a texture over its widget, again and again with a rest between.</summary>
public sealed class UIUVAni : Component
{
    public enum Axial { X, Y }

    public Axial axial = Axial.Y;
    public float max = 1, min = -1;

    /// <summary>Seconds for a sweep, and between two.</summary>
    public float time = 0.5f, gapTime = 1;

    Picture? ui;
    float curTime;
    bool isGap;

    protected override void Update()
    {
        if (ui.Alive() is null && (ui = Get<Picture>()) is null)
        {
            Enabled = false;
            return;
        }
        curTime += Object.Game.Clock.Delta;
        if (isGap)
        {
            if (curTime >= gapTime) (curTime, isGap) = (0, false);
            return;
        }
        var place = min + (max - min) * Maths.Clamp01(curTime / time);
        ui!.UvRect = ui.UvRect with { X = axial == Axial.X ? place : 0, Y = axial == Axial.Y ? place : 0 };
        if (curTime >= time) (curTime, isGap) = (0, gapTime > 0);
    }

    protected override void OnCloned(CloneMap map) => ui = null;
}

/// <summary>Flips a sprite through the pictures of its group, and rests after each round.</summary>
public sealed class UIFrameAni : Component
{
    public float spacetime = 0.1f, lastTime = 0.1f;

    /// <summary>Takes pictures by name and number instead of in the order of the group.</summary>
    public bool sortByName;
    public string starName = "";

    /// <summary>Not 0: names count from 1.</summary>
    public int startIndex;

    Sprite? ui;
    IReadOnlyList<SpriteInfo> list = [];
    float time;
    int index;

    protected override void OnStart()
    {
        ui = Get<Sprite>();
        if (ui?.Info is { } present) list = Sprites.Current.InAtlas(present.Atlas);
    }

    protected override void Update()
    {
        if (ui.Alive() is not { } sprite || list.Count == 0) return;
        time += Object.Game.Clock.Delta;
        if (time <= spacetime) return;
        time = 0;
        sprite.SpriteName = sortByName ? starName + (startIndex != 0 ? index + 1 : index).ToString(CultureInfo.InvariantCulture) : list[index].Name;
        if (++index < list.Count) return;
        (index, time) = (0, -lastTime);
    }
}
