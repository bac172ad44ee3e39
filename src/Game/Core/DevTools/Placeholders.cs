namespace Bannerhall.Game;

/// <summary>Called by the battle scene each frame; there are no shortcuts.</summary>
public sealed class ShortcutsHelper
{
    static readonly PerGame<ShortcutsHelper> current = new(static () => new());

    public static ShortcutsHelper instance => current.Value;

    public void UpdateInputMessage() { }
}

public sealed class PerTest
{
    public readonly int[] test = [10, 9, 8, 7, 6, 5, 4];
}
