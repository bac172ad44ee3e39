using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Wearing defense souls, improving them, and making one out of others.</summary>
sealed class DefenseSouls : Feature
{
    const int MostSteps = 5, Composed = 3;

    public override void Greet(Player player) => player.Push(new Push16050
    {
        defSouls = [.. player.DefenseSouls.Owned.Values.Select(static soul => soul.Tell(new OwnDefSoulRecord()))],
        recast = player.DefenseSouls.Recast, recastPosIDs = [.. player.DefenseSouls.Offer.Keys], recastIDs = [.. player.DefenseSouls.Offer.Values],
    });

    /// <summary>"soul 7002001 5 40 1001": a soul with so many stars and levels, on a hero.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "soul" || numbers is not [var item, ..] || World.Tables.Find<JSCItemCfg>((int)item) is not { type: (int)PROP_TYPE.PT_DEFSOUL })
            return false;
        var soul = new OwnedSoul
        {
            Item = item, Stars = numbers.ElementAtOrDefault(1), Level = numbers.ElementAtOrDefault(2), Hero = numbers.ElementAtOrDefault(3)
        };
        for (var i = 0; i < soul.Stars; i++) soul.Drawn.Add(DrawAttribute());
        player.DefenseSouls.Add(soul, player);
        if (soul.Hero != 0) player.HeroChanged(soul.Hero, World);
        return true;
    }

    [Route]
    void Wear(Request16051 ask, Player player)
    {
        var (hero, soul) = (player.Hero(ask.heroID), player.Soul(ask.defSoulID));
        Refuse.If(IsUniversal(soul), Code.BadRequest);
        player.PutOn(soul, hero, player.SoulsOf(hero.Id).FirstOrDefault(other => PlaceOf(other) == PlaceOf(soul)), World);
    }

    [Route]
    void TakeOff(Request16053 ask, Player player) => player.TakeOff(player.Soul(ask.defSoulID), ask.heroID, World);

    /// <summary>Uses up dust. A bright one may bring more levels than were asked for; what is no whole level stays in the soul.</summary>
    [Route]
    void Strengthen(Request16055 ask, Player player)
    {
        var soul = player.Soul(ask.defSoulID);
        var highest = player.Level * (uint)Rule(SoulRules.LevelsPerPlayerLevel);
        Refuse.If(IsUniversal(soul), Code.BadRequest);
        Refuse.If(soul.Level >= highest || Next(soul) == null, Code.AtItsEnd);
        var before = (soul.Level, soul.Exp);
        var end = Math.Min(highest, soul.Level + Math.Clamp(ask.times, 1, MostSteps));
        while (soul.Level < highest && Next(soul) is { } step)
        {
            if (soul.Exp < step.exp_ && soul.Level < end) soul.Exp += player.UseUp(SoulRules.Dust, (uint)step.exp_ - soul.Exp, World);
            if (soul.Exp < step.exp_) break;
            soul.Exp -= (uint)step.exp_;
            soul.Level++;
        }
        Refuse.If(before == (soul.Level, soul.Exp), Code.TooLittle);
        player.Improved(soul, World);

        JSCMitamaUpgradeCfg? Next(OwnedSoul of) => World.Tables.Find<JSCMitamaUpgradeCfg>(PlaceOf(of) * 1000 + (int)of.Level + 1);
    }

    /// <summary>Takes other souls with as many stars. Each star of a common soul brings an attribute.</summary>
    [Route]
    void RaiseStars(Request16057 ask, Player player)
    {
        var soul = player.Soul(ask.defSoulID);
        var highest = Rule(SoulRules.Stars) - (IsUniversal(soul) ? 1 : 0);
        var row = World.Tables.Find<JSCMitamaStarCfg>(PlaceOf(soul) * 10 + (int)soul.Stars + 1);
        Refuse.If(soul.Stars >= highest || row == null, Code.AtItsEnd);
        var food = Spare(player, ask.costDefSoulIDs, soul.Stars);
        Refuse.If(food.Contains(soul) || food.Count != row?.need_num, Code.TooLittle);
        player.Pay((row!.coin, row.coin_cost), (row.need_item, row.need_item_num));
        food.ForEach(player.Remove);
        soul.Stars++;
        if (!IsUniversal(soul)) soul.Drawn.Add(DrawAttribute());
        player.Improved(soul, World);
    }

    /// <summary>Offers other attributes; which of them stay, the player says afterwards.</summary>
    [Route]
    Response16059 Recast(Request16059 ask, Player player)
    {
        var soul = player.Soul(ask.defSoulID);
        uint[] places = [.. (ask.recastPosIDs ?? []).Distinct()];
        Refuse.If(places.Length == 0 || Array.Exists(places, place => place >= soul.Drawn.Count), Code.BadRequest);
        player.Pay((SoulRules.Sand, places.Length * Rule(SoulRules.SandPerPlace)), ((int)ItemData.COPPERID, places.Length * Rule(SoulRules.CopperPerPlace)));
        player.DefenseSouls.Recast = soul.Id;
        player.DefenseSouls.Offer = places.ToDictionary(static place => place, _ => DrawAttribute());
        return new() { defSoulID = soul.Id, recastIDs = [.. player.DefenseSouls.Offer.Values] };
    }

    [Route]
    void Keep(Request16063 ask, Player player)
    {
        var (soul, state) = (player.Soul(ask.defSoulID), player.DefenseSouls);
        var kept = (ask.recastPosIDs ?? []).Zip(ask.recastIDs ?? []).ToList();
        Refuse.If(state.Recast != soul.Id || kept.Exists(it => !state.Offer.Contains(new(it.First, it.Second))), Code.BadRequest);
        foreach (var (place, attribute) in kept) soul.Drawn[(int)place] = attribute;
        (state.Recast, state.Offer) = ("", []);
        player.Improved(soul, World);
    }

    [Route]
    void Awaken(Request16061 ask, Player player)
    {
        var soul = player.Soul(ask.defSoulID);
        Refuse.If(IsUniversal(soul) || soul.Awakened != 0, Code.AtItsEnd);
        Refuse.If(soul.Stars < Rule(SoulRules.AwakenStars), Code.NeedsMore);
        player.Pay((Rule(SoulRules.AwakenItem), Rule(SoulRules.AwakenItems)), ((int)ItemData.COPPERID, Rule(SoulRules.AwakenCopper)));
        soul.Awakened = 1;
        player.Improved(soul, World);
    }

    /// <summary>Three souls become one that the player chooses, with as many stars.</summary>
    [Route]
    Response16065 Compose(Request16065 ask, Player player)
    {
        var row = World.Tables.Find<JSCMitamaComposeCfg>((int)ask.targetStarLv + 1);
        Refuse.If(row == null || ask.targetStarLv > Rule(SoulRules.Stars)
            || World.Tables.Find<JSCItemCfg>((int)ask.targetId) is not { type: (int)PROP_TYPE.PT_DEFSOUL }, Code.BadRequest);
        var food = Spare(player, ask.costDefSoulIDs, ask.targetStarLv);
        Refuse.If(food.Count != Composed, Code.TooLittle);
        player.Pay((row!.coin, row.coin_cost));
        food.ForEach(player.Remove);
        var soul = new OwnedSoul { Item = ask.targetId, Stars = ask.targetStarLv };
        for (var i = 0; i < soul.Stars; i++) soul.Drawn.Add(DrawAttribute());
        player.DefenseSouls.Add(soul, player);
        return new() { defSoulID = soul.Id };
    }

    [Route]
    Response16067 Resolve(Request16067 ask, Player player)
    {
        var souls = (ask.defSoulIDList ?? []).Distinct().Select(player.Soul).ToList();
        Refuse.If(souls.Count == 0 || souls.Exists(soul => soul.Hero != 0 || IsUniversal(soul)), Code.BadRequest);
        var jades = Items.GetItemList(Row(SoulRules.JadesByStars).string_value).ToDictionary(static it => it.id, static it => it.num);
        var returned = Spent(souls);
        returned.Insert(0, new Items((uint)Rule(SoulRules.Jade), (uint)souls.Sum(soul => jades.GetValueOrDefault(soul.Stars))));
        souls.ForEach(player.Remove);
        return new() { itemList = Return(player, returned) };
    }

    /// <summary>The soul keeps its stars and what they have brought.</summary>
    [Route]
    Response16069 Rebirth(Request16069 ask, Player player)
    {
        var soul = player.Soul(ask.defSoulID);
        Refuse.If(soul.Hero != 0 || IsUniversal(soul) || soul.IsSpare, Code.BadRequest);
        player.Pay(((int)ItemData.GOLD, Rule(SoulRules.RebirthGold)));
        var returned = Spent([soul]);
        (soul.Level, soul.Exp, soul.Awakened) = (0, 0, 0);
        soul.TellChange(player);
        return new() { itemList = Return(player, returned) };
    }

    /// <summary>What comes back of dust, copper and dew.</summary>
    List<Items> Spent(List<OwnedSoul> souls)
    {
        var (share, copperPart, dewPart) = SoulRules.Returned(Row(SoulRules.ReturnedShare).string_value);
        var exp = souls.Sum(soul => soul.Exp + Enumerable.Range(1, (int)soul.Level)
            .Sum(level => (long)(World.Tables.Find<JSCMitamaUpgradeCfg>(PlaceOf(soul) * 1000 + level)?.exp_ ?? 0)));
        var awakened = souls.Count(static soul => soul.Awakened != 0);
        return
        [
            .. SoulRules.AsDust(exp, share, item => Row(item).add_value),
            new(ItemData.COPPERID, SoulRules.Part(awakened * Rule(SoulRules.AwakenCopper), copperPart)),
            new((uint)Rule(SoulRules.AwakenItem), SoulRules.Part(awakened * Rule(SoulRules.AwakenItems), dewPart)),
        ];
    }

    ItemRecord[] Return(Player player, List<Items> returned)
    {
        returned.RemoveAll(static it => it.num == 0);
        foreach (var it in returned) player.Give(it.id, it.num, World);
        return [.. returned.Select(static it => new ItemRecord { itemID = it.id, itemNum = it.num })];
    }

    /// <summary>Souls that are to be used up. Nothing worn or improved is taken.</summary>
    static List<OwnedSoul> Spare(Player player, string[]? ids, uint stars) => player.DefenseSouls.Take(ids, soul => soul.IsSpare && soul.Stars == stars);

    /// <summary>One of all that souls can have; the better it is, the rarer.</summary>
    uint DrawAttribute() => (uint)Random.Draw(World.Tables.All<JSCMitamaAttPoolCfg>().Values, static row => row.PR).id;

    int PlaceOf(OwnedSoul soul) => Row(soul.Item).item_type;
    bool IsUniversal(OwnedSoul soul) => Row(soul.Item).type == (int)PROP_TYPE.PT_WANNENG_DEFSOUL;
    JSCItemCfg Row(uint item) => World.Tables.Find<JSCItemCfg>((int)item)!;
    JSCMitamaConfigCfg Row(int setting) => World.Tables.Find<JSCMitamaConfigCfg>(setting)!;
    int Rule(int id) => Row(id).int_value;
}
