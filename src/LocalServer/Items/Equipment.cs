using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Wearing equipment and treasures, and improving them.</summary>
sealed class Equipment : Feature
{
    const int LuckOfStrengthening = 10;      // one in so many steps brings a second level

    public override void Greet(Player player) =>
        player.Push(new Push10008 { equips = [.. player.Equipment.Owned.Values.Select(static piece => piece.Tell(new EquipRecord()))] });

    [Route]
    void Wear(Request10015 ask, Player player)
    {
        var (hero, piece) = (player.Hero(ask.heroID), player.Piece(ask.equipID));
        var place = Row(piece).item_type;
        Refuse.If(place is < (int)EQUIP_TYPE.ET_WEAPON or > (int)EQUIP_TYPE.ET_RIGHT, Code.BadRequest);
        player.PutOn(piece, hero, player.WornBy(hero.Id).FirstOrDefault(other => Row(other).item_type == place), World);
    }

    [Route]
    void TakeOff(Request10017 ask, Player player) => player.TakeOff(player.Piece(ask.equipID), ask.heroID, World);

    /// <summary>Up to twice the player's level, as far as the copper goes.</summary>
    [Route]
    Response10007 Strengthen(Request10007 ask, Player player)
    {
        const uint AsFarAsPossible = 1;
        var (piece, lucky) = (Of(PROP_TYPE.PT_EQUIP, player, ask.equipID), 0u);
        Refuse.If(piece.Level >= HighestFor(player), Code.AtItsEnd);
        Refuse.Unless(Step(player, piece, ref lucky), Code.TooLittle);
        var steps = 1u;
        while (ask.type == AsFarAsPossible && Step(player, piece, ref lucky)) steps++;
        player.Did(Deed.EquipmentStrengthened, World, steps);
        player.Improved(piece, World);
        return piece.Tell(new Response10007 { addCrit = lucky });
    }

    /// <summary>All equipment of a hero: a level for each piece in turn, up to twice the player's level, as far as the copper goes.</summary>
    [Route]
    Response10037 StrengthenAll(Request10037 ask, Player player)
    {
        var pieces = player.WornBy(player.Hero(ask.heroID).Id).Where(piece => Row(piece).type == (int)PROP_TYPE.PT_EQUIP)
            .OrderBy(piece => Row(piece).item_type).ToList();
        Refuse.If(pieces.Count == 0, Code.BadRequest);
        var (lucky, before) = (0u, player.Copper);
        var steps = 0;
        while (pieces.Count(piece => Step(player, piece, ref lucky)) is > 0 and var done) steps += done;
        Refuse.If(player.Copper == before, Code.TooLittle);
        player.Did(Deed.EquipmentStrengthened, World, (uint)steps);
        pieces.ForEach(piece => piece.TellChange(player));
        player.HeroChanged(ask.heroID, World);
        return new() { costCopper = before - player.Copper, addCrit = lucky };
    }

    static uint HighestFor(Player player) => 2 * player.Level;

    /// <summary>One level for a piece, and sometimes another for nothing.</summary>
    /// <returns>False at its end, and when it can't be paid.</returns>
    bool Step(Player player, OwnedPiece piece, ref uint lucky)
    {
        var price = (uint)(World.Tables.Find<JSCEquipUpgrade2Cfg>(Row(piece).level * 1000 + (int)piece.Level)?.costgold ?? 0);
        if (piece.Level >= HighestFor(player) || player.Copper < price) return false;
        player.Spend(ItemData.COPPERID, price);
        piece.CopperSpent += price;
        piece.Level++;
        if (piece.Level >= HighestFor(player) || Random.Next(LuckOfStrengthening) != 0) return true;
        piece.Level++;
        lucky++;
        return true;
    }

    /// <summary>Uses the smallest stones first. A large one may be worth more levels than were asked for.</summary>
    [Route]
    Response10009 Refine(Request10009 ask, Player player)
    {
        var piece = Of(PROP_TYPE.PT_EQUIP, player, ask.equipID);
        var highest = World.Tables.Find<JSCEquipRefineMaxCfg>((int)piece.Stars)?.refine_max ?? 0;
        Refuse.If(piece.Refined >= highest, Code.AtItsEnd);
        var (paidTo, before) = (piece.Refined + Math.Clamp(ask.upLevel, 1, 5), (piece.Refined, piece.RefineExp));
        while (piece.Refined < highest
            && World.Tables.Find<JSCEquipRefine3Cfg>((int)(piece.Item - GearRules.FirstEquipment) * 1000 + (int)piece.Refined) is { cost: > 0 } row)
        {
            if (piece.Refined < paidTo) UseStones(player, piece, row);
            if (piece.RefineExp < row.cost) break;
            piece.RefineExp -= (uint)row.cost;
            piece.Refined++;
        }
        Refuse.If(before == (piece.Refined, piece.RefineExp), Code.TooLittle);
        player.Did(Deed.EquipmentStrengthened, World, Math.Max(1, piece.Refined - before.Refined));
        player.Improved(piece, World);
        return piece.Tell(new Response10009());
    }

    /// <summary>As many as the next level takes.</summary>
    static void UseStones(Player player, OwnedPiece piece, JSCEquipRefine3Cfg row)
    {
        foreach (var (stone, worth) in new[] { (row.costitem_1, row.costitemValue_1), (row.costitem_2, row.costitemValue_2),
            (row.costitem_3, row.costitemValue_3), (row.costitem_4, row.costitemValue_4) })
        {
            if (worth <= 0 || piece.RefineExp >= row.cost) continue;
            var used = (int)Math.Min(player.Holds((uint)stone), (row.cost - piece.RefineExp + worth - 1) / worth);
            player.Pay((stone, used));
            piece.RefineExp += (uint)(used * worth);
        }
    }

    /// <summary>Other treasures are fed to one; their experience costs as much copper.</summary>
    [Route]
    Response10011 Feed(Request10011 ask, Player player)
    {
        var piece = Of(PROP_TYPE.PT_BAOWU, player, ask.equipID);
        var row = Level(piece);
        Refuse.If(row == null || piece.Level >= GearRules.HighestTreasure, Code.AtItsEnd);
        var worth = NumberList.Uints(row!.costitem_1).Zip(NumberList.Uints(row.costitemValue_1))
            .ToDictionary(static it => it.First, static it => it.Second);
        var food = Spare(player, piece, ask.costItemList, other => worth.ContainsKey(other.Item));
        Refuse.If(food.Count == 0, Code.BadRequest);
        var exp = (uint)food.Sum(other => worth[other.Item]);
        player.Spend(ItemData.COPPERID, exp);
        food.ForEach(player.Remove);
        (piece.CopperSpent, piece.LevelExp) = (piece.CopperSpent + exp, piece.LevelExp + exp);
        while (piece.Level < GearRules.HighestTreasure && Level(piece) is { cost: > 0 } step && piece.LevelExp >= step.cost)
        {
            piece.LevelExp -= (uint)step.cost;
            piece.Level++;
        }
        player.Improved(piece, World);
        return piece.Tell(new Response10011());

        JSCTreasuresUpgrade2Cfg? Level(OwnedPiece of) => World.Tables.Find<JSCTreasuresUpgrade2Cfg>((int)(of.Item - GearRules.FirstTreasure) * 1000
            + (int)of.Level);
    }

    [Route]
    Response10013 RefineTreasure(Request10013 ask, Player player)
    {
        var piece = Of(PROP_TYPE.PT_BAOWU, player, ask.equipID);
        var row = World.Tables.Find<JSCTreasuresRefine2Cfg>((int)(piece.Item - GearRules.FirstTreasure) * 1000 + (int)piece.Refined);
        Refuse.If(row == null || piece.Refined >= GearRules.MostRefinedTreasure, Code.AtItsEnd);
        var copies = Spare(player, piece, ask.costItemList, other => other.Item == piece.Item);
        Refuse.If(copies.Count != row!.cost_2, Code.TooLittle);
        player.Pay((row.costitem_1, row.cost_1), ((int)ItemData.COPPERID, row.costgold));
        copies.ForEach(player.Remove);
        piece.Refined++;
        player.Improved(piece, World);
        return piece.Tell(new Response10013());
    }

    [Route]
    Response14551 RaiseStars(Request14551 ask, Player player)
    {
        var piece = Of(PROP_TYPE.PT_EQUIP, player, ask.equipID);
        var row = World.Tables.Find<JSCEquipStarsCfg>((int)(piece.Item - GearRules.FirstEquipment) * 1000 + (int)piece.Stars);
        Refuse.If(row == null || World.Tables.Find<JSCEquipStarsCfg>(row.id + 1) == null, Code.AtItsEnd);
        var copies = Spare(player, piece, ask.costEquipIDList, other => other.Item == piece.Item);
        Refuse.If(copies.Count != row!.costthis, Code.TooLittle);
        player.Pay((row.costitem_1, row.cost_1), (row.costitem_2, row.cost_2));
        copies.ForEach(player.Remove);
        piece.Stars++;
        player.Improved(piece, World);
        return piece.Tell(new Response14551());
    }

    [Route]
    Response14601 SetGem(Request14601 ask, Player player)
    {
        var piece = Of(PROP_TYPE.PT_EQUIP, player, ask.equipID);
        Refuse.Unless(OpenPlaces(piece).Contains(ask.equipGemPos) && Fits(piece, ask.itemID), Code.BadRequest);
        player.Pay(((int)ask.itemID, 1));
        PutGem(player, piece, ask.equipGemPos, ask.itemID);
        player.Improved(piece, World);
        return piece.Tell(new Response14601());
    }

    [Route]
    void TakeGem(Request14603 ask, Player player)
    {
        var piece = player.Piece(ask.equipID);
        Refuse.Unless(piece.Gems.Remove(ask.equipGemPos, out var gem), Code.BadRequest);
        player.Give(gem, 1, World);
        player.Improved(piece, World);
    }

    /// <summary>The best gems of the bag take every place where they make the wearer stronger than what is there.</summary>
    [Route]
    Response14605 SetAllGems(Request14605 ask, Player player)
    {
        var piece = Of(PROP_TYPE.PT_EQUIP, player, ask.equipID);
        foreach (var place in OpenPlaces(piece).OrderBy(place => GemLevel(piece.Gems.GetValueOrDefault(place))))
        {
            var best = player.Bag.Where(held => held.Value > 0 && Fits(piece, held.Key)).Select(static held => held.Key).DefaultIfEmpty()
                .MaxBy(gem => WorthOf(player, piece, place, gem));
            if (best == 0 || WorthOf(player, piece, place, best).CompareTo(WorthOf(player, piece, place, piece.Gems.GetValueOrDefault(place))) <= 0) continue;
            player.Pay(((int)best, 1));
            PutGem(player, piece, place, best);
        }
        player.Improved(piece, World);
        return piece.Tell(new Response14605());
    }

    /// <summary>What a gem in a place makes of the piece's wearer; then its level counts, and for a piece that nobody wears that alone.</summary>
    (uint Power, int Level) WorthOf(Player player, OwnedPiece piece, uint place, uint gem)
    {
        if (piece.Hero == 0) return (0, GemLevel(gem));
        var (hero, before) = (player.Hero(piece.Hero), piece.Gems);
        piece.Gems = new(before);
        if (gem == 0) piece.Gems.Remove(place);
        else piece.Gems[place] = gem;
        HeroWorth.Update(player, hero, World);
        piece.Gems = before;
        return (hero.Power, GemLevel(gem));
    }

    [Route]
    void ComposeGems(Request14607 ask, Player player)
    {
        const uint MostAtOnce = 100_000;
        var row = World.Tables.Find<JSCEquipGemCfg>((int)ask.itemID);
        Refuse.If(row is not { next_level_id: > 0 } || ask.num is 0 or > MostAtOnce, Code.BadRequest);
        player.Pay((row!.id, row.levelup_cost * (int)ask.num), (row.extra_items, row.extra_items_count * (int)ask.num));
        player.Give((uint)row.next_level_id, ask.num, World);
    }

    [Route]
    void Upgrade(Request10065 ask, Player player)
    {
        var row = World.Tables.Find<JSCExchangeCfg>((int)ask.ExchageID);
        var piece = player.Piece(ask.EquipId);
        Refuse.Unless(row is { type: JSCExchangeCfg.Equipment or JSCExchangeCfg.Treasure } && piece.Item == row.needItemID_1
            && piece.IsPlain, Code.BadRequest);
        player.Pay((row!.needItemID_2, row.needItemNum_2), (row.needItemID_3, row.needItemNum_3));
        player.Remove(piece);
        player.Give((uint)row.itemID, (uint)row.itemNum, World);
    }

    void PutGem(Player player, OwnedPiece piece, uint place, uint gem)
    {
        if (piece.Gems.TryGetValue(place, out var before)) player.Give(before, 1, World);
        piece.Gems[place] = gem;
    }

    OwnedPiece Of(PROP_TYPE type, Player player, string id)
    {
        var piece = player.Piece(id);
        Refuse.Unless(Row(piece) is { item_type: <= (int)EQUIP_TYPE.ET_RIGHT } row && row.type == (int)type, Code.BadRequest);
        return piece;
    }

    /// <summary>Pieces that are to be used up. Nothing worn or improved is taken.</summary>
    static List<OwnedPiece> Spare(Player player, OwnedPiece target, string[]? ids, Predicate<OwnedPiece> isWanted) =>
        player.Equipment.Take(ids, piece => piece != target && piece.IsPlain && isWanted(piece));

    IEnumerable<uint> OpenPlaces(OwnedPiece piece)
    {
        if (World.Tables.Find<JSCEquipGemBaseCfg>((int)piece.Item) is not { } row) return [];
        int[] limits = [row.Limit_level1, row.Limit_level2, row.Limit_level3, row.Limit_level4, row.Limit_level5, row.Limit_level6];
        return limits.Take(row.number).Index().Where(place => piece.Level >= place.Item).Select(static place => (uint)place.Index + 1);
    }

    bool Fits(OwnedPiece piece, uint gem) => World.Tables.Find<JSCEquipGemCfg>((int)gem) is { } row
        && NumberList.Ints(World.Tables.Find<JSCEquipGemBaseCfg>((int)piece.Item)?.gem_limit ?? "", ';').Contains(row.type);

    int GemLevel(uint gem) => World.Tables.Find<JSCEquipGemCfg>((int)gem)?.level ?? 0;

    JSCItemCfg Row(OwnedPiece piece) => World.Tables.Find<JSCItemCfg>((int)piece.Item)!;
}
