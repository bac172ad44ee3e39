namespace Bannerhall.Game;

/// <summary>The name of a player, which follows its model on the stage of a boss.</summary>
sealed class StageName : ItemBase
{
    const float OverHead = 0.35f, Gap = 4, TitleHeight = 30;

    Transform? model;
    Vector2 size;
    Vector3 tip, lastPlace;
    bool runs;

    public static StageName? Over(SceneObject model, string name, bool isSelf, uint title = 0)
    {
        if (ZAD.GlobalGOMgr.uiparent.Alive() is not { } screens) return null;
        var shown = new SceneObject("StageName", screens) { Layer = screens.Layer };
        shown.Add<Panel>();      // below every screen: the city's own is closed by then
        var label = shown.Add<Label>();
        (label.Font, label.FontSize, label.Color, label.OutlineColor, label.OutlineWidth) = (Font.Find("bold"), 20,
            isSelf ? Color.Parse("5AFF00") : Color.White, Color.Black, 2);
        label.Text = name;
        if (title > 0)
        {
            var worn = new SceneObject("title", shown) { Layer = shown.Layer }.Add<Sprite>();
            (worn.Width, worn.Height, worn.Transform.LocalPosition) = (108, 30, new Vector3(0, 26, 0));
            worn.ShowTitle(title);
        }
        var head = model.Find("headpoint")?.Transform.Position ?? model.Transform.Position;
        var item = new StageName
        {
            model = model.Transform, tip = head - model.Transform.Position + new Vector3(0, OverHead, 0),
            size = label.PrintedSize + new Vector2(Gap, Gap + (title > 0 ? TitleHeight : 0)),
        };
        item.OnAwake(shown);
        item.Follow();
        return item;
    }

    /// <returns>Whether it shows.</returns>
    bool Follow()
    {
        if (mTransform.Alive() is not { } label || model.Alive() is not { } body) return false;
        label.Object.Active = body.Object.ActiveInHierarchy;      // goes with the stage
        var place = body.Position;
        (runs, lastPlace) = (place != lastPlace, place);
        label.Position = JSUtil.WorldToNgui(place + tip);
        return label.Object.Active;
    }

    /// <summary>Names follow their models; one that would cover another stands above it. Who runs makes way for those who stand.</summary>
    public sealed class Group
    {
        readonly List<StageName> shown = [];

        /// <summary>Where panels of the screen lie, from its middle, y up: a name that would run under one is hidden.</summary>
        public Rect[] Panels { get; init; } = [];

        public void Add(StageName? name)
        {
            if (name?.Follow() == true) shown.Add(name);
        }

        /// <summary>Call it when all have been added, every frame.</summary>
        public void Spread()
        {
            shown.Sort(static (one, other) => one.runs != other.runs
                ? one.runs.CompareTo(other.runs)
                : one.mTransform!.LocalPosition.Y.CompareTo(other.mTransform!.LocalPosition.Y));
            for (var i = 1; i < shown.Count; i++)
                for (var j = 0; j < i; j++)
                    if (shown[i].StandsAbove(shown[j])) j = -1;      // there it may meet others
            foreach (var name in shown)
                if (Array.Exists(Panels, name.Touches)) name.mTransform!.Object.Active = false;
            shown.Clear();
        }
    }

    bool Touches(Rect panel)
    {
        var at = mTransform!.LocalPosition;
        return at.X + size.X / 2 > panel.X && at.X - size.X / 2 < panel.Right && at.Y + size.Y > panel.Y && at.Y < panel.Bottom;
    }

    /// <returns>Whether it had to move.</returns>
    bool StandsAbove(StageName other)
    {
        var (own, its) = (mTransform!.LocalPosition, other.mTransform!.LocalPosition);
        var isFree = MathF.Abs(own.X - its.X) * 2 >= size.X + other.size.X || own.Y >= its.Y + other.size.Y || own.Y + size.Y <= its.Y;
        if (!isFree) mTransform.LocalPosition = own with { Y = its.Y + other.size.Y };
        return !isFree;
    }
}
