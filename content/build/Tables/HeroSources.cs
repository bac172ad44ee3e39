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
        CheckPreview(set);
    }

    /// <summary>The page beside the draws shows whom they bring, each in his tier.</summary>
    static void CheckPreview(TableSet set)
    {
        const int Recruits = 1;
        if (set.Rows<JSCGachaLookCfg>().FirstOrDefault(static row => row.id == Recruits) is not { } page) return;
        var shown = new[] { page.level1, page.level2, page.level3, page.level4, page.level5, page.level6 }.SelectMany(Util.GetArticle_Int).ToHashSet();
        var drawn = set.Rows<JSCSuperZhaomuCfg>().Where(static row => row.activity_id == 0)
            .SelectMany(static row => new[] { row.item1, row.item2, row.item3, row.item4, row.item5 }).SelectMany(Items.GetItemList)
            .Select(static item => (int)item.id - ItemSources.FirstHeroItem)
            .Concat(set.Rows<JSCBottomRecruitCfg>().SelectMany(static row => Util.GetArticle_Int(row.touchHeros))).ToHashSet();
        foreach (var hero in set.Rows<JSCHerosCfg>().Where(hero => drawn.Contains(hero.id) != shown.Contains(hero.id)))
            throw set.Of<JSCGachaLookCfg>().PlaceOf(Recruits).Error(drawn.Contains(hero.id)
                ? $"draws bring {hero.name} ({hero.id}), and their page doesn't show him: he belongs into one of its tiers"
                : $"the page of the draws shows {hero.name} ({hero.id}), whom none of them brings");
    }
}
