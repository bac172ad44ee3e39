namespace Bannerhall.Game;

/// <summary>The signs on a portrait that tell what holds its hero: one at a time, by the code of the newest buff that has one.</summary>
sealed class HeroStateIcons
{
    // In the order of their codes, from 1.
    static readonly string[] names =
    [
        "ui_touxiang_xuanyun", "ui_touxiang_jingu", "ui_touxiang_chenmo", "ui_touxiang_jiaoxie",
        "ui_touxiang_bingdong", "ui_touxiang_shihua", "ui_touxiang_mabi", "ui_touxiang_chaofeng",
    ];

    readonly SceneObject?[] icons;

    public HeroStateIcons(SceneObject parent)
    {
        icons = Array.ConvertAll(names, parent.Find);
        HideAll();
    }

    /// <summary>The code shown now; 0 for none.</summary>
    public int Current { get; private set; }

    public void Show(int code)
    {
        if (code == Current) return;
        HideAll();
        Current = code;
        if (code >= 1 && code <= icons.Length && icons[code - 1].Alive() is { } icon) icon.Active = true;
    }

    public void HideAll()
    {
        Current = 0;
        foreach (var icon in icons)
            if (icon.Alive() is { } shown) shown.Active = false;
    }
}
