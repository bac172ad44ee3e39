using System.Reflection;

namespace Bannerhall.Game;

/// <summary>Holds a screen's widgets: the fields that its [Template] brings and those with [At], filled for each new instance of the template.</summary>
public abstract class PanelBase
{
    /// <summary>The depth the screen manager gave the screen.</summary>
    public int depth { get; set; }

    public Panel? panel;
    public Transform? mTransform;

    public virtual void OnAwake(SceneObject viewGO)
    {
        mTransform = viewGO.Transform;
        panel = viewGO.GetOrAdd<Panel>();
        if (this is IWidgetHolder holder) WidgetBinder.Bind(holder, viewGO);
    }

    /// <summary>Puts the screen, with the panels inside it, in its place among the others.</summary>
    public void SetDepth(int value)
    {
        depth = value;
        panel!.TakeDepth(value);
    }

    public virtual void OnDestroy()
    {
        if (this is IWidgetHolder holder) WidgetBinder.Forget(holder);
        panel = null;
        mTransform = null;
    }
}

/// <summary>A row of a list, or a smaller part of a screen: its widgets and what it shows.</summary>
public abstract class ItemBase
{
    public Transform? mTransform;

    public virtual void OnAwake(SceneObject viewGO)
    {
        mTransform = viewGO.Transform;
        if (this is IWidgetHolder holder) WidgetBinder.Bind(holder, viewGO);
    }

    /// <summary>Takes the row's object out of the screen.</summary>
    public virtual void OnDestroy()
    {
        mTransform.Alive()?.Object.Destroy();
        mTransform = null;
    }

    /// <summary>Makes the row class of an object that exists in the template.</summary>
    public static TRow Row<TRow>(SceneObject o) where TRow : ItemBase, new()
    {
        var row = new TRow();
        row.OnAwake(o);
        return row;
    }

    /// <summary>The rows that stand below an object of the template.</summary>
    public static List<TRow> Rows<TRow>(SceneObject list) where TRow : ItemBase, new() =>
        [.. list.Transform.Children.Select(static child => Row<TRow>(child.Object))];

    /// <summary>The template of a row class. It is there when the class stands in a field of a screen with <see cref="ScreenAttribute"/>.</summary>
    public static SceneObject TemplateOf<TRow>() where TRow : ItemBase =>
        typeof(TRow).GetCustomAttribute<TemplateAttribute>() is { Row: "" } at && AssetMgr.GetLoadedTemplate(at.Path) is { } template ? template
            : throw new InvalidOperationException($"The template of {typeof(TRow).Name} is not loaded.");

    /// <inheritdoc cref="AddRow{TRow}(SceneObject, SceneObject)"/>
    public static TRow AddRow<TRow>(SceneObject list) where TRow : ItemBase, new() => AddRow<TRow>(TemplateOf<TRow>(), list);

    /// <summary>Adds a copy of a row template under a list, shows it and makes its row class.</summary>
    public static TRow AddRow<TRow>(SceneObject template, SceneObject list) where TRow : ItemBase, new()
    {
        var o = template.Instantiate(list);
        o.Active = true;
        return Row<TRow>(o);
    }

    /// <summary>
    /// Shows a short list whole: a row for each entry, in the cells of a grid. Rows left over from a longer list wait, hidden. Long lists recycle their
    /// rows: <see cref="ListRows{TRow}"/>.
    /// </summary>
    /// <param name="rows">Those that exist; missing ones are added. Those of a screen that has been closed since are forgotten.</param>
    /// <param name="template">What each row is a copy of.</param>
    public static void Fill<TRow, T>(List<TRow> rows, Grid grid, SceneObject template, IEnumerable<T> entries, Action<TRow, T> show)
        where TRow : ItemBase, new()
    {
        rows.RemoveAll(static row => row.mTransform.Alive() is null);
        var count = 0;
        foreach (var entry in entries)
        {
            if (count == rows.Count) rows.Add(AddRow<TRow>(template, grid.Object));
            rows[count].mTransform!.Object.Active = true;
            show(rows[count++], entry);
        }
        for (var i = count; i < rows.Count; i++) rows[i].mTransform!.Object.Active = false;
        grid.Reposition();
    }

    /// <summary>The same for places that the template has: entries beyond the last one are not shown.</summary>
    public static void Fill<TRow, T>(IReadOnlyList<TRow> places, IReadOnlyList<T> entries, Action<TRow, T> show) where TRow : ItemBase
    {
        for (var i = 0; i < places.Count; i++)
        {
            places[i].mTransform!.Object.Active = i < entries.Count;
            if (i < entries.Count) show(places[i], entries[i]);
        }
    }

    /// <summary>Destroys every row of a list or map and empties it. What is no row is only let go.</summary>
    public static void ClearItemBase<T>(List<T> itemBases)
    {
        ClearItemBase(itemBases, 0);
        itemBases.Clear();
    }

    /// <summary>Destroys the rows from a place to the end; they stay in the list.</summary>
    public static void ClearItemBase<T>(List<T> itemBases, int startIndex)
    {
        for (var i = startIndex; i < itemBases.Count; i++) (itemBases[i] as ItemBase)?.OnDestroy();
    }

    /// <inheritdoc cref="ClearItemBase{T}(List{T})"/>
    public static void ClearItemBase<TKey, T>(Dictionary<TKey, T> itemBaseDic) where TKey : notnull
    {
        foreach (var item in itemBaseDic.Values) (item as ItemBase)?.OnDestroy();
        itemBaseDic.Clear();
    }
}
