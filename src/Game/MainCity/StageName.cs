namespace Bannerhall.Game;

/// <summary>The name of a player, which follows its model on the stage of a boss.</summary>
sealed class StageName : ItemBase
{
    const float OverHead = 0.35f;
    Transform? head;

    public static StageName? Over(SceneObject model, string name, bool isSelf, uint title = 0)
    {
        if (ZAD.GlobalGOMgr.uiparent.Alive() is not { } screens) return null;
        var shown = new SceneObject("StageName", screens) { Layer = screens.Layer };
        shown.Add<Panel>();      // below every screen: the city's own is closed by then
        var label = shown.Add<Label>();
        (label.Font, label.FontSize, label.Color, label.OutlineColor, label.OutlineWidth) = (Font.Find("bold"), 20, isSelf ? Color.Parse("5AFF00") : Color.White, Color.Black, 2);
        label.Text = name;
        if (title > 0)
        {
            var worn = new SceneObject("title", shown) { Layer = shown.Layer }.Add<Sprite>();
            (worn.Width, worn.Height, worn.Transform.LocalPosition) = (108, 30, new Vector3(0, 26, 0));
            worn.ShowTitle(title);
        }
        var item = new StageName { head = model.Find("headpoint")?.Transform ?? model.Transform };
        item.OnAwake(shown);
        item.Follow();
        return item;
    }

    public void Follow()
    {
        if (mTransform.Alive() is not { } label || head.Alive() is not { } model) return;
        label.Object.Active = model.Object.ActiveInHierarchy;      // goes with the stage
        label.Position = JSUtil.WorldToNgui(model.Position + new Vector3(0, OverHead, 0));
    }
}
