namespace Bannerhall.Game;

/// <summary>
/// The board with text and bar that start-up shows its work on. The loading board derives from this and takes its
/// place; until then nothing is shown.
/// </summary>
public class StartUpBoard
{
    static readonly PerGame<StartUpBoard> current = new(static () => new StartUpBoard());

    public static StartUpBoard Instance { get => current.Value.Ready(); set => current.Value = value; }

    /// <summary>Whether nobody has put a board of its own here yet.</summary>
    public static bool IsPlain => current.Value.GetType() == typeof(StartUpBoard);

    /// <summary>The board, made anew if it was taken away.</summary>
    protected virtual StartUpBoard Ready() => this;

    public virtual void Show() { }
    public virtual void Close() { }
    public virtual void SetDescri(string text) { }

    /// <param name="value">0 to 1.</param>
    /// <param name="message">Shown in place of the whole percentage.</param>
    public virtual void SetPercent(float value, string message = "") { }
    public virtual void SetVer(string version) { }

    /// <summary>Shows the health advisory.</summary>
    public virtual void ShowAAS() { }
    public virtual void SetAASAlpha(float alpha) { }
    public virtual void ShowAASEnd() { }
}
