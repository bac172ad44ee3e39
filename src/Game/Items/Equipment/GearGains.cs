namespace Bannerhall.Game;

/// <summary>A piece of equipment or a treasure, as far as its worth goes.</summary>
[Shared("the client foretells the power that the server counts")]
public readonly record struct GearPiece(uint Item, uint Level, uint Refined, uint Stars, IEnumerable<uint> Gems);

/// <summary>What pieces give to their wearer: each by itself, their suits, and being a master of them.
/// The local server counts by it, the client foretells.</summary>
[Shared("the client foretells the power that the server counts")]
public static class GearGains
{
    const int Places = 4;

    /// <param name="Value">The plain amount; when it is 0, <paramref name="Share"/> counts, in hundredths of a percent.</param>
    public readonly record struct Gain(string Key, int Value, int Share);

    public static IEnumerable<Gain> Of(IEnumerable<GearPiece> pieces, ITables tables)
    {
        var worn = pieces.Select(piece => (Piece: piece, Row: tables.Find<JSCItemCfg>((int)piece.Item)!)).ToList();
        if (worn.Count == 0) return [];
        var equipment = worn.FindAll(static it => it.Row.type == (int)PROP_TYPE.PT_EQUIP);
        var treasures = worn.FindAll(static it => it.Row.type == (int)PROP_TYPE.PT_BAOWU).ConvertAll(static it => it.Piece);
        var whole = equipment.ConvertAll(static it => it.Piece);
        return
        [
            .. worn.SelectMany(it => Piece(it.Piece, it.Row, tables)).Concat(Suits(equipment.ConvertAll(static it => it.Row), tables)),
            .. Master(MasterKind.EquipStreng, whole, Places, static piece => piece.Level, tables),
            .. Master(MasterKind.EquipRefine, whole, Places, static piece => piece.Refined, tables),
            .. Master(MasterKind.TreasureStreng, treasures, 2, static piece => piece.Level, tables),
            .. Master(MasterKind.TreasureRefine, treasures, 2, static piece => piece.Refined, tables),
        ];
    }

    static IEnumerable<Gain> Piece(GearPiece piece, JSCItemCfg row, ITables tables)
    {
        var level = (int)piece.Level;
        yield return new(row.att_type_1, row.att_fix_1 + (row.attribute != "" ? row.value_up * level : 0), 0);
        yield return new(row.att_type_2, row.att_fix_2 + (row.attribute2 != "" ? row.value_up2 * level : 0), 0);
        yield return new(row.att_type_3, row.att_fix_3, 0);
        for (var awakening = 1; awakening <= row.awaken_lv; awakening++)
            if (tables.Find<JSCAwakenCfg>((row.id - GearRules.FirstAwakened) * 100 + awakening) is { } bonus && bonus.strengthenLevel <= level)
            {
                yield return new(bonus.addAtt_1, bonus.addValue_1, bonus.addPer_1);
                yield return new(bonus.addAtt_2, bonus.addValue_2, bonus.addPer_2);
                yield return new(bonus.addAtt_3, bonus.addValue_3, bonus.addPer_3);
                yield return new(bonus.addAtt_4, bonus.addValue_4, bonus.addPer_4);
            }
        if (tables.Find<JSCTreasuresUpgrade2Cfg>((row.id - GearRules.FirstTreasure) * 1000 + level) is { } strengthened)
        {
            yield return new(strengthened.attribute_1, strengthened.value_up_1, strengthened.attribute_percent_1);
            yield return new(strengthened.attribute_2, strengthened.value_up_2, strengthened.attribute_percent_2);
        }
        if (tables.Find<JSCTreasuresRefine2Cfg>((row.id - GearRules.FirstTreasure) * 1000 + (int)piece.Refined) is { } treasure)
        {
            yield return new(treasure.attribute_1, treasure.value_1, treasure.per_1);
            yield return new(treasure.attribute_2, treasure.value_2, treasure.per_2);
        }
        if (tables.Find<JSCEquipRefine3Cfg>((row.id - GearRules.FirstEquipment) * 1000 + (int)piece.Refined) is { } refined)
        {
            yield return new(refined.attribute_1, refined.value_1, refined.per_1);
            yield return new(refined.attribute_2, refined.value_2, refined.per_2);
        }
        if (tables.Find<JSCEquipStarsCfg>((row.id - GearRules.FirstEquipment) * 1000 + (int)piece.Stars) is { } stars)
        {
            yield return new(stars.attribute_1, stars.value_1, stars.per_1);
            yield return new(stars.attribute_2, stars.value_2, stars.per_2);
            yield return new(stars.attribute_3, stars.value_3, stars.per_3);
        }
        foreach (var gem in piece.Gems.Select(id => tables.Find<JSCEquipGemCfg>((int)id)).OfType<JSCEquipGemCfg>())
        {
            yield return new(gem.attribute_1, gem.value_up_1, gem.attribute_percent_1);
            yield return new(gem.attribute_2, gem.value_up_2, gem.attribute_percent_2);
        }
        foreach (var gain in GemMaster(piece, row, tables)) yield return gain;
    }

    /// <summary>A piece whose gems come to enough has one bonus of its master's row.</summary>
    static IEnumerable<Gain> GemMaster(GearPiece piece, JSCItemCfg row, ITables tables)
    {
        if (tables.Find<JSCEquipGemBaseCfg>(row.id) is not { suit_type: > 0 } gems) return [];
        var sum = piece.Gems.Sum(gem => tables.Find<JSCEquipGemCfg>((int)gem)?.level ?? 0);
        var master = tables.All<JSCSuitCfg>().Values.Where(grade => grade.type == gems.suit_type && grade.suitlv <= sum).MaxBy(static grade => grade.suitlv);
        return master == null ? [] : Bonuses(master).Skip(gems.suit_add_type - 1).Take(1);
    }

    static IEnumerable<Gain> Suits(List<JSCItemCfg> worn, ITables tables) => worn.GroupBy(static row => row.suit).SelectMany(suit =>
    {
        if (tables.Find<JSCEquipSuitCfg>(suit.Key) is not { } row) return [];
        Gain[] bonuses =
        [
            new(row.suitKey_1, row.suitValue_1, row.suitValuePer_1), new(row.suitKey_2, row.suitValue_2, row.suitValuePer_2),
            new(row.suitKey_3, row.suitValue_3, row.suitValuePer_3), new(row.suitKey_4, row.suitValue_4, row.suitValuePer_4),
        ];
        return bonuses.Take(suit.Count() == Places ? Places : suit.Count() - 1);
    });

    static IEnumerable<Gain> Master(MasterKind kind, List<GearPiece> pieces, int places, Func<GearPiece, uint> level, ITables tables)
    {
        if (pieces.Count < places) return [];
        var lowest = pieces.Min(level);
        var row = tables.All<JSCSuitCfg>().Values.FirstOrDefault(row => row.type == (int)kind && row.activate_star <= lowest
            && (row.activate_end == 0 || lowest <= row.activate_end));
        return row == null ? [] : Bonuses(row);
    }

    static Gain[] Bonuses(JSCSuitCfg row) =>
    [
        new(row.addattitude_1, row.addvalue_1, row.valuePer_1), new(row.addattitude_2, row.addvalue_2, row.valuePer_2),
        new(row.addattitude_3, row.addvalue_3, row.valuePer_3), new(row.addattitude_4, row.addvalue_4, row.valuePer_4),
    ];
}
