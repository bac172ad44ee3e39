using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Recruiting heroes: free a few times a day, for tokens, or for gold.</summary>
sealed class Recruit : Feature
{
    const uint FreeCommon = 0, FreeElite = 1, CommonToken = 1130005, EliteToken = 1130006, Ten = 10;
    const long BetweenFree = 600;      // seconds
    const int Recruited = 1;
    const double UntilShown = 5, UntilNext = 2;      // seconds; the cards tell their player first

    [Route]
    Response12401 Tell(Request12401 ask, Player player)
    {
        var state = player.RecruitToday(World);
        return new()
        {
            commonTimeLeft = (uint)Math.Max(0, state.NextFree - Now), commonFree = state.FreeCommon, seniorFree = state.FreeElite,
            seniorRecruitNum = state.EliteDraws, dailyRecruitTimes = state.Today,
        };
    }

    [Route]
    Response12403 One(Request12403 ask, Player player)
    {
        var isCommon = ask.type is FreeCommon or CommonToken;
        var state = player.RecruitToday(World);
        var isFirstPaid = false;
        if (!TakeFree(state, isCommon))
        {
            Refuse.If(ask.type is FreeCommon or FreeElite, Code.TooLittle);
            Pay(player, ask.type, 1, Config.recruit_elite_cost);
            isFirstPaid = ask.type == ItemData.GOLD && !state.HasPaid;
            state.HasPaid |= isFirstPaid;
        }
        return new() { itemList = Draw(player, isCommon, 1, isFirstPaid) };
    }

    /// <summary>Nobody pays while a draw is free, whatever his screen still says.</summary>
    bool TakeFree(RecruitState state, bool isCommon)
    {
        if (isCommon ? state.FreeCommon >= Setting(Config.recruit_free) || state.NextFree > Now : state.FreeElite > 0) return false;
        if (isCommon) (state.FreeCommon, state.NextFree) = (state.FreeCommon + 1, Now + BetweenFree);
        else state.FreeElite = 1;
        return true;
    }

    [Route]
    Response12405 Tenfold(Request12405 ask, Player player)
    {
        Refuse.Unless(ask.recNum == Ten, Code.BadRequest);
        Pay(player, ask.type, (int)Ten, Config.recruit_elite_cost_ten);
        return new() { itemList = Draw(player, ask.type == CommonToken, Ten) };
    }

    void Pay(Player player, uint type, int tokens, Config price)
    {
        Refuse.Unless(type is CommonToken or EliteToken or ItemData.GOLD, Code.BadRequest);
        player.Pay(((int)type, type == ItemData.GOLD ? Setting(price) : tokens));
    }

    /// <param name="bringsHero">Leaves out whatever is no hero, and whoever is there already.</param>
    ItemRecord[] Draw(Player player, bool isCommon, uint times, bool bringsHero = false)
    {
        var state = player.RecruitToday(World);
        var drawn = new ItemRecord[times];
        var certain = (int)times - 1;
        for (var i = 0; i < times; i++)
        {
            if (!isCommon && RecruitPool.Certain(++state.EliteDraws, World) is { } promised) (drawn[i], certain) = (promised, i);
            else drawn[i] = DrawOne(isCommon ? RecruitPool.Common : RecruitPool.Elite, player, bringsHero);
            if (NewsOf(drawn[i], player) is { } hero)
                World.Agenda.After(UntilShown + UntilNext * times, () => World.Announce(Recruited, player.Name, hero.name));
            player.Give(drawn[i].itemID, drawn[i].itemNum, World);
        }
        state.Today += times;
        player.Did(Deed.HeroDrawn, World, times);
        if (!isCommon) player.Did(Deed.EliteHeroDrawn, World, times);
        // Who comes for certain is told last, and a hero is never the first of ten: that card is dealt without showing him.
        (drawn[certain], drawn[^1]) = (drawn[^1], drawn[certain]);
        if (times > 1 && IsHero(drawn[0]) && Array.FindIndex(drawn, drawing => !IsHero(drawing)) is > 0 and var goods)
            (drawn[0], drawn[goods]) = (drawn[goods], drawn[0]);
        World.SaveBeforeAnswer();      // the tutorial goes on with the hero who has come
        return drawn;
    }

    ItemRecord DrawOne(int pool, Player player, bool bringsHero)
    {
        const int patience = 200;      // somebody may have them all
        var drawn = RecruitPool.Draw(pool, World);
        for (var i = 0; bringsHero && i < patience && !IsNewHero(drawn, player); i++) drawn = RecruitPool.Draw(pool, World);
        return drawn;
    }

    bool IsNewHero(ItemRecord drawing, Player player) =>
        World.Tables.Find<JSCItemCfg>((int)drawing.itemID) is { type: (int)PROP_TYPE.PT_HERO } row && !player.Heroes.ContainsKey((uint)row.hero_id);

    bool IsHero(ItemRecord drawing) => World.Tables.Find<JSCItemCfg>((int)drawing.itemID) is { type: (int)PROP_TYPE.PT_HERO };

    /// <summary>Everybody hears of the best heroes who join; who is there already turns into chips.</summary>
    JSCHerosCfg? NewsOf(ItemRecord drawing, Player player)
    {
        const int fromGrade = 5;
        return World.Tables.Find<JSCItemCfg>((int)drawing.itemID) is { type: (int)PROP_TYPE.PT_HERO } row
            && World.Tables.Find<JSCHerosCfg>(row.hero_id) is { } hero && hero.quatilyforshow >= fromGrade && !player.Heroes.ContainsKey((uint)hero.id)
            ? hero : null;
    }
}
