namespace Bannerhall.Game;

/// <summary>The tabs at the side of the hero screens: bright on the gold of the one that is on.</summary>
static class HeroTabs
{
    static readonly Color bright = Color.FromBytes(255, 240, 190), pale = Color.FromBytes(232, 200, 150);

    public static MToggleItem Make(SceneObject tab, SceneObject? page, int value)
    {
        var item = new MToggleItem(tab, page, value, null);
        item.SetFontStateColor(Color.White, pale, bright, pale);
        item.SetFontPosition(Vector3.Zero, Vector3.Zero);
        return item;
    }
}
