namespace Bannerhall.Game;

/// <summary>
/// Fills a recycling list with rows of one class, however long it is:
/// <code>
/// rows = new(view.mail_wrap, view.MailItem, (row, i) => row.Show(mails[i]));      // in OnInit
/// rows.Show(mails.Count);                                                         // whenever the data changed
/// </code>
/// </summary>
/// <param name="template">What each row is a copy of.</param>
/// <param name="fill">Shows one entry of the data on a row. Called again while the list scrolls, so the data must not change between two calls of
/// <see cref="Show"/>; where they may, as a mirror's do with each answer, take <see cref="ListRows{TRow, TItem}"/>.</param>
/// <param name="means">For rows that go, or turn into their opposite, once they are answered: what tells one from another, with whatever gives its buttons
/// another meaning. Nobody's tap reaches a row that he can't have seen yet.</param>
public sealed class ListRows<TRow>(MUIWrapContent list, SceneObject template, Action<TRow, int> fill, Func<int, object>? means = null)
    where TRow : ItemBase, new()
{
    /// <summary>Rows whose class has a template of its own: see <see cref="ItemBase.TemplateOf{TRow}"/>.</summary>
    public ListRows(MUIWrapContent list, Action<TRow, int> fill, Func<int, object>? means = null) : this(list, ItemBase.TemplateOf<TRow>(), fill, means) { }

    const int SpareLines = 2;

    readonly Dictionary<SceneObject, TRow> rows = [];
    int count;
    object[] meant = [];

    /// <summary>The rows that exist, shown or not.</summary>
    public IReadOnlyCollection<TRow> Rows => rows.Values;

    /// <param name="isKept">Keeps the list where the player has scrolled it to, for changes of what it shows.</param>
    public void Show(int count, bool isKept = false)
    {
        isKept &= this.count > 0;      // an empty one had no place to stand on
        this.count = count;
        NoteMeanings();
        var columns = Math.Max(1, (int)list.LieShu);
        var lines = (count + columns - 1) / columns;
        (list.minIndex, list.maxIndex) = (1 - lines, 0);
        list.onInitializeItem = Fill;
        var isNew = rows.Count == 0;
        if (isNew) MakeRows(columns);
        var scroll = list.Object.GetAbove<ScrollView>();
        var room = scroll?.Panel.ViewSize;
        list.Object.GetAbove<FitsList>()?.Fit(lines * list.cellHeight);
        isKept &= !isNew && scroll?.Panel.ViewSize == room;
        var isPastEnd = isKept && scroll != null && IsPastEnd(scroll, lines);
        if (isKept && !isPastEnd)
        {
            list.ResetAllItem(isData: true);
            return;
        }
        list.OnStart();
        if (isNew) list.SortBasedOnScrollMovement();      // a list that had started before knows no rows yet
        else list.ResetAllItem(isData: false);
        scroll?.ResetPosition();
        if (!isPastEnd || scroll is not { MovesUp: true, Overflows: true }) return;
        Reveal(count - 1);
        scroll.ResetToEnd();
    }

    /// <summary>The list has become shorter than where the player stands in it, or than its window.</summary>
    bool IsPastEnd(ScrollView scroll, int lines)
    {
        var view = scroll.Panel.WorldCorners.ToLocal(list.Transform);
        var (end, step) = scroll.Movement == ScrollMovement.Horizontal ? (view.UpperRight.X, list.cellWidth) : (-view.LowerLeft.Y, list.cellHeight);
        return end > lines * step;      // by half a line: the first one lies around 0
    }

    /// <summary>Scrolls down, from the top, until an entry is in view.</summary>
    public void Reveal(int index)
    {
        if (list.Object.GetAbove<ScrollView>() is not { } scroll) return;
        var inView = (int)(scroll.Panel.ViewSize.Y / list.cellHeight);
        for (var line = index / Math.Max(1, (int)list.LieShu); line >= inView; line--)
        {
            scroll.MoveBy(new Vector2(0, list.cellHeight));
            list.Wrap(MoveState.other);      // rows move up by one at a time
        }
    }

    /// <summary>Destroys the rows; the next <see cref="Show"/> makes new ones.</summary>
    public void Clear()
    {
        ItemBase.ClearItemBase(rows);
        (count, meant) = (0, []);
    }

    void NoteMeanings()
    {
        if (means == null) return;
        var before = meant;
        meant = [.. Enumerable.Range(0, count).Select(means)];
        if (before.Zip(meant).Any(static row => !row.First.Equals(row.Second))) list.MoveRows();
    }

    void MakeRows(int columns)
    {
        var panel = list.Object.GetAbove<Panel>()!;
        var isAcross = panel.Get<ScrollView>()?.Movement == ScrollMovement.Horizontal;
        var lines = (int)MathF.Ceiling(isAcross ? panel.ViewSize.X / list.cellWidth : panel.ViewSize.Y / list.cellHeight) + SpareLines;
        for (var i = 0; i < lines * columns; i++)
        {
            var row = ItemBase.AddRow<TRow>(template, list.Object);
            rows.Add(row.mTransform!.Object, row);
        }
    }

    void Fill(SceneObject o, int wrapIndex, int line)
    {
        var columns = Math.Max(1, (int)list.LieShu);
        var index = Math.Abs(line) * columns + wrapIndex % columns;
        o.Active = index < count;
        if (o.Active) fill(rows[o], index);
    }
}

/// <summary>
/// The same for a list that may change at any time: it shows what it was given last.
/// <code>
/// rows = new(view.mail_wrap, view.MailItem, static (row, mail) => row.Show(mail));
/// rows.Show(mails);
/// </code>
/// </summary>
public sealed class ListRows<TRow, TItem> where TRow : ItemBase, new()
{
    readonly ListRows<TRow> rows;
    TItem[] shown = [];

    public ListRows(MUIWrapContent list, SceneObject template, Action<TRow, TItem> fill, Func<TItem, object>? means = null) =>
        rows = new(list, template, (row, i) => fill(row, shown[i]), means == null ? null : i => means(shown[i]));

    public ListRows(MUIWrapContent list, Action<TRow, TItem> fill, Func<TItem, object>? means = null) : this(list, ItemBase.TemplateOf<TRow>(), fill, means) { }

    /// <inheritdoc cref="ListRows{TRow}.Show"/>
    public void Show(IEnumerable<TItem> items, bool isKept = false)
    {
        shown = [.. items];
        rows.Show(shown.Length, isKept);
    }

    public void Clear() => rows.Clear();
}
