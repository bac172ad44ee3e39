namespace Bannerhall.Game;

/// <summary>Finds where a speaking tip hides the least of what the player should read or press now.</summary>
static class RoomForTip
{
    const float StepX = 40, StepY = 8, Edge = 12, AroundTarget = 90;

    /// <summary>What takes a larger share of the screen is ground, not a thing.</summary>
    const float LargestShare = 0.12f;

    /// <summary>Darkens the ground below a text.</summary>
    const string Shade = "ui/shade";

    /// <summary>Texts and buttons count for more than what is only looked at.</summary>
    const float WorthOfWords = 20, WorthOfButtons = 4;

    /// <summary>The bar says where the player is, and leads back.</summary>
    const float WorthOfBar = 5;

    /// <summary>How much of the screen's things a way of one unit is worth, in their square units.</summary>
    const float WorthOfWay = 20;

    /// <param name="screen">In whose space everything is measured.</param>
    /// <param name="target">What is pointed at, by a hand that needs room as well.</param>
    /// <param name="parts">What the tip consists of, seen from its own place.</param>
    /// <returns>The tip's place.</returns>
    public static Vector2 Find(Transform screen, Transform target, Vector2 wish, params Rect[] parts)
    {
        var whole = parts.Aggregate(Around);
        var pressed = target.Object.GetAllBelow<Widget>().Select(part => Area(screen, part))      // all of it is lifted above the tip
            .Aggregate(Area(screen, (target.Object.Get<UiRect>() ?? target.Object.GetBelow<UiRect>())!), Around);
        var clear = new Rect(pressed.X - AroundTarget, pressed.Y - AroundTarget, pressed.Width + 2 * AroundTarget, pressed.Height + 2 * AroundTarget);
        var things = Things(screen).ToList();
        var root = UiRoot.Current!;
        var (width, height) = (root.ActiveWidth - 2 * Edge, root.ActiveHeight - 2 * Edge);
        var best = (Cost: float.MaxValue, At: wish);
        for (var y = -height / 2; y + whole.Height <= height / 2; y += StepY)
            for (var x = -width / 2; x + whole.Width <= width / 2; x += StepX)
            {
                var at = new Vector2(x - whole.X, y - whole.Y);
                if (Hidden(clear) > 0) continue;
                var cost = WorthOfWay * Vector2.Distance(at + whole.Center, pressed.Center);
                foreach (var (area, worth, isText) in things)
                {
                    if (cost >= best.Cost) break;
                    // Half a word can't be read either.
                    if (Hidden(area) is > 0 and var hidden) cost += worth * (isText ? area.Width * area.Height : hidden);
                }
                if (cost < best.Cost) best = (cost, at);

                float Hidden(Rect area)
                {
                    var hidden = 0f;
                    foreach (var part in parts) hidden += Shared(part with { X = part.X + at.X, Y = part.Y + at.Y }, area);
                    return hidden;
                }
            }
        return best.At;
    }

    /// <summary>What the open screens show, without what fills the whole screen.</summary>
    static IEnumerable<(Rect Area, float Worth, bool IsText)> Things(Transform screen)
    {
        foreach (var id in ZORUR.UIMgr.Opened)
        {
            if (id == PanelID.GuideFace || ZORUR.UIMgr.GetMediator(id)?.go.Alive() is not { } root) continue;
            foreach (var widget in root.GetAllBelow<Widget>())
            {
                if (widget is UIFBXDisplaySprite { type: not UIModelDisplayType.MDT_End })
                {
                    yield return (Figure(Area(screen, widget)), WorthOfWords, false);
                    continue;
                }
                var isTouched = widget.Object.Get<BoxCollider>() is { Enabled: true };
                if (widget is Label { Text: "" } or Sprite { SpriteName: Shade } || widget is not (Label or Sprite) && !isTouched || widget.FinalAlpha == 0)
                    continue;
                var area = widget is Label text ? Words(Area(screen, widget), text) : Area(screen, widget);
                if (area.Width * area.Height > UiRoot.Current!.ActiveWidth * UiRoot.Current.ActiveHeight * LargestShare) continue;
                // What is tapped and has no picture lies over somebody who stands there.
                var worth = widget is Label ? WorthOfWords : isTouched && widget is Sprite ? WorthOfButtons : 1;
                yield return (area, id == PanelID.TileFace ? WorthOfBar * worth : worth, widget is Label);
            }
        }
    }

    /// <summary>Where somebody stands on his stage: a head before his face would be taken for his own.</summary>
    static Rect Figure(Rect stage)
    {
        const float feet = 0.13f, height = 0.53f, width = 0.25f;      // as shares of the stage's height
        var unit = stage.Height;
        return new Rect(stage.Center.X - width * unit / 2, stage.Y + feet * unit, width * unit, height * unit);
    }

    /// <summary>The part of a label's box that is written on.</summary>
    static Rect Words(Rect box, Label text)
    {
        var width = box.Width * Math.Min(1, text.PrintedSize.X / Math.Max(1, text.Width));
        return box with { X = box.X + (box.Width - width) * (int)text.Alignment / (int)TextAlignment.Right, Width = width };
    }

    static Rect Area(Transform screen, UiRect of)
    {
        var corners = of.WorldCorners.ToLocal(screen);
        var (left, right) = (Math.Min(corners.LowerLeft.X, corners.UpperRight.X), Math.Max(corners.LowerLeft.X, corners.UpperRight.X));
        var (low, high) = (Math.Min(corners.LowerLeft.Y, corners.UpperRight.Y), Math.Max(corners.LowerLeft.Y, corners.UpperRight.Y));
        return new Rect(left, low, right - left, high - low);
    }

    static Rect Around(Rect one, Rect other)
    {
        var (x, y) = (Math.Min(one.X, other.X), Math.Min(one.Y, other.Y));
        return new Rect(x, y, Math.Max(one.Right, other.Right) - x, Math.Max(one.Bottom, other.Bottom) - y);
    }

    static float Shared(Rect one, Rect other) =>
        Math.Max(0, Math.Min(one.Right, other.Right) - Math.Max(one.X, other.X)) * Math.Max(0, Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y));
}
