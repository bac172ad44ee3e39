using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Line-ups, pets and achievements ask for every hero of the collection, so a player has to be able to win each.</summary>
static class HeroSources
{
    /// <exception cref="ContentException">Nothing ever brings a hero, or fewer of his chips than call him.</exception>
    public static void Check(TableSet set, ItemSources sources)
    {
        var boxes = set.Rows<JSCSpecialBoxCfg>().ToDictionary(static row => row.id);
        var once = sources.OpenedOnce().Distinct().Where(boxes.ContainsKey).ToList();
        foreach (var hero in set.Rows<JSCHerosCfg>().Where(static hero => hero is { unadd: not 0, feishengType: 0 }))
        {
            var item = ItemSources.FirstHeroItem + hero.id;
            if (sources.ComesAgain(item)) continue;
            // A prize for a line-up in which he stands comes too late.
            var late = set.Rows<JSCRecommendheroCfg>().Where(row => new[] { row.hero1, row.hero2, row.hero3, row.hero4 }.Contains(hero.id))
                .Select(static row => row.rewardid).ToList();
            var chips = once.Except(late).SelectMany(box => boxes[box].Contents)
                .Sum(prize => prize.id == item ? hero.piece_call : prize.id == hero.next_ship ? (int)prize.num : 0);
            if (chips < hero.piece_call)
                throw set.Of<JSCHerosCfg>().PlaceOf(hero.id).Error($"nobody can have {hero.name} ({hero.id}): no draw brings him, his chips don't come again, "
                    + $"and chests that open once hold {chips} of the {hero.piece_call} that call him");
        }
    }
}
