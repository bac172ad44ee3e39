namespace Bannerhall.Game;

/// <summary>The rows of stars and of evolution pips on the icons of heroes, monsters and pets.</summary>
static class UnitMarks
{
    const int StarsInRow = 7;

    /// <summary>Shows the first marks of a row and closes it up around its middle.</summary>
    public static void Show(Grid row, int count, Func<int, string>? pictureOf = null)
    {
        row.Object.Active = true;
        for (var i = 0; i < row.Transform.ChildCount; i++)
        {
            var mark = row.Transform.Child(i).Object;
            if (pictureOf != null && mark.Get<Sprite>() is { } sprite) sprite.SpriteName = pictureOf(i);
            mark.Active = i < count;
        }
        row.Reposition();
    }

    /// <summary>From the eighth star on, one after the other turns red.</summary>
    public static void ShowHeroStars(Grid row, int stars) => Show(row, stars, i => HeroStar(i, stars));

    /// <summary>Those of a row that stays as it was laid out.</summary>
    public static void ShowHeroStars(IEnumerable<Sprite> row, int stars)
    {
        foreach (var (i, star) in row.Index())
        {
            star.Object.Active = i < stars;
            star.SpriteName = HeroStar(i, stars);
        }
    }

    static string HeroStar(int index, int stars) => stars > StarsInRow && index < stars % StarsInRow ? "redStar" : "Star03";

    public static void ShowEvolution(Grid row, int evolveLevel)
    {
        var step = CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(evolveLevel);
        var picture = step?.quatily switch { 2 => "wjpz_lv", 3 => "wjpz_lan", 4 => "wjpz_zi", 5 => "wjpz_cheng", _ => "" };
        Show(row, step?.large_quatily ?? 0, _ => picture);
    }
}
