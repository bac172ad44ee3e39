namespace Bannerhall.Game;

/// <summary>The name of a member, which follows its model on the stage of the alliance's boss.</summary>
sealed class StageName : ItemBase
{
    const float OverHead = 0.35f;
    Transform? head;

    public static StageName? Over(SceneObject model, string name, bool isSelf)
    {
        if (ZORUR.ShowAnimMgr.GetMainUI() is not { } screen) return null;
        var shown = new SceneObject("StageName", screen) { Layer = screen.Layer };
        var label = shown.Add<Label>();
        (label.Font, label.FontSize, label.Color, label.OutlineColor, label.OutlineWidth) = (Font.Find("bold"), 22, isSelf ? Color.Parse("5AFF00") : Color.White, Color.Black, 2);
        label.Text = name;
        var item = new StageName { head = model.Find("headpoint")?.Transform ?? model.Transform };
        item.OnAwake(shown);
        item.Follow();
        return item;
    }

    public void Follow()
    {
        if (mTransform.Alive() is { } label && head.Alive() is { } model) label.Position = JSUtil.WorldToNgui(model.Position + new Vector3(0, OverHead, 0));
    }

    public void Hide() => mTransform.Alive()?.Object.Active = false;
}
