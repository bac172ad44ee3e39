namespace Bannerhall.Game;

public static class TitlePicture
{
    static readonly (string Effect, int Quality)[] shines = [("EffectRed", 1), ("EffectGold", 2), ("EffectPuple", 3)];

    /// <summary>Shows the title that a player wears, with the shine of its quality; 0 for none.</summary>
    public static void ShowTitle(this Sprite picture, uint title)
    {
        var row = title == 0 ? null : CfgMgr.Instance.GetTitleCfg((int)title);
        picture.SpriteName = row?.title_Icon ?? "";
        foreach (var (effect, quality) in shines)
            if (picture.Transform.Find("UIEffect/" + effect) is { } shine) shine.Object.Active = row?.quality == quality;
    }
}
