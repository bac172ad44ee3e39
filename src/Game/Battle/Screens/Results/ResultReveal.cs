using System.Globalization;

namespace Bannerhall.Game;

/// <summary>How the results of contests come in.</summary>
static class ResultReveal
{
    const float Overshoot = 1.2f, Grows = 0.2f;
    const float Nothing = 0.001f;      // places within it can still be told apart
    const float Fades = 0.5f;

    /// <summary>Grows from nothing, a little too large, and settles.</summary>
    public static void Pop(SceneObject part, float after, Action<float, Action> later, Action? done = null, float to = 1)
    {
        Grow(part, after, Grows, Overshoot);
        later(after + Grows, () => JSUtil.MoveScale(part, new(Overshoot), new(to), Grows, 0.01f, done));
    }

    public static void Grow(SceneObject part, float after, float seconds, float to = 1) => JSUtil.MoveScale(part, new(Nothing), new(to), seconds, after);

    /// <summary>
    /// Keeps the buttons of a result away until they are shown: who left before the server has answered would never read what he has won.
    /// <see cref="ResultMdt{T}"/> does so by itself.
    /// </summary>
    public static void HoldButtons(IEnumerable<SceneObject> buttons) => ShowButtons(buttons, float.PositiveInfinity);

    public static void ShowButtons(IEnumerable<SceneObject> buttons, float after)
    {
        foreach (var button in buttons) JSUtil.GetAlpha(button, 0, 1, Fades, after);
    }

    /// <summary>Scrolls to the latest row, once there are more than fit.</summary>
    public static void ShowLatest(Panel list)
    {
        if (list.Get<ScrollView>() is not { } scroll) return;
        if (scroll.Overflows) scroll.ResetToEnd();
        else scroll.ResetPosition();
    }

    /// <summary>The player's level and how far the next one is.</summary>
    public static void ShowLevel(Label level, Sprite bar, Label share)
    {
        level.Text = Text(Texts.Level, Player.Level);
        var part = Player.UpExp == 0 ? 0 : (float)Player.Exp / Player.UpExp;
        bar.FillAmount = part;
        share.Text = Player.Level < Player.MaxLevel ? string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(part * 100)}%") : "";
    }
}
