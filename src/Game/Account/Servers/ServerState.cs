namespace Bannerhall.Game;

/// <summary>How busy a server is, as every list shows it.</summary>
sealed record ServerState(Color Color, int Text, string Picture)
{
    static readonly ServerState closed = new(new Color(0.5f, 0.5f, 0.5f), 47, "zhuangtaihui"), free = new(new Color(0, 1, 0), 44, "zhuangtailv"),
        busy = new(new Color(1, 235 / 255f, 4 / 255f), 46, "zhuangtaihuang"), full = new(new Color(1, 0, 0), 52, "zhuangtaihong");

    /// <summary>Null for a state that nothing shows.</summary>
    /// <param name="otherwise">The state that such a one counts as.</param>
    public static ServerState? Of(int state, int? otherwise = null) => state switch
    {
        ServerUnit.Closed => closed,
        ServerUnit.Free => free,
        ServerUnit.Busy => busy,
        ServerUnit.Full => full,
        _ => otherwise is { } other ? Of(other) : null,
    };

    public void Show(Label label, Sprite? sign = null)
    {
        label.Color = Color;
        label.Text = JSUtil.FormatUIString(Text);
        if (sign != null) sign.SpriteName = Picture;
    }
}
