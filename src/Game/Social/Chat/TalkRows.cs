namespace Bannerhall.Game;

/// <summary>
/// The lines of a talk, the newest below. Who reads older ones stays with them while others go on talking; else the newest is shown:
/// <code>
/// if (rows.Show(lines, isKept: true)) rows.ToEnd();
/// </code>
/// </summary>
sealed class TalkRows<TRow, TLine> where TRow : ItemBase, new() where TLine : class
{
    readonly Panel frame;
    readonly MUIWrapContent list;
    readonly ListRows<TRow> rows;
    TLine[] lines = [];

    public TalkRows(Panel frame, MUIWrapContent list, Action<TRow, TLine> fill) =>
        (this.frame, this.list, rows) = (frame, list, new(list, (row, i) => fill(row, lines[i])));

    /// <param name="now">Copied, as it goes on growing while rows of it are shown.</param>
    /// <param name="isKept">False when the player has just come to this talk.</param>
    /// <returns>Whether the newest line is to be shown.</returns>
    public bool Show(IEnumerable<TLine> now, bool isKept)
    {
        var before = lines;
        lines = [.. now];
        // The oldest are dropped in time; who comes from another talk finds none of its lines here.
        var dropped = isKept && lines is [var oldest, ..] ? Array.IndexOf(before, oldest) : -1;
        if (dropped < 0 || frame.Get<ScrollView>() is not { } scroll)
        {
            rows.Show(lines.Length);
            return true;
        }
        var news = lines.AsSpan(Math.Min(lines.Length, before.Length - dropped));
        var (above, below) = scroll.Beyond;
        var goesToEnd = !news.IsEmpty && (below < list.cellHeight / 2f || HasOwn(news));
        // What is read stays under the eye when lines above it go.
        if (!goesToEnd)
            for (var way = Math.Min(above, dropped * list.cellHeight); way > 0; way -= list.cellHeight)
                scroll.MoveBy(new Vector2(0, -Math.Min(way, list.cellHeight)));
        rows.Show(lines.Length, isKept: true);
        return goesToEnd;
    }

    /// <summary>Fills the rows from the newest line upwards and shows them. A talk that fits its frame begins at the top.</summary>
    public void ToEnd()
    {
        if (frame.ViewSize.Y >= lines.Length * list.cellHeight) return;
        list.ResetAllItemDown();
        frame.Get<ScrollView>()?.ResetToEnd();
    }

    public void Clear()
    {
        rows.Clear();
        lines = [];
    }

    static bool HasOwn(ReadOnlySpan<TLine> news)
    {
        foreach (var line in news)
            if (line is ChatUnit { IsOwn: true }) return true;
        return false;
    }
}
