using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Heroes as the client hears of them.</summary>
static class HeroRecords
{
    public static Push10302 Changed(Player player, OwnedHero hero, World world) => Fill(new Push10302
    {
        cultivateTimes = hero.TimesTrained, soulTotal = hero.SoulSpent, isCultivateMax = Training.IsFull(player, hero, world) ? 1u : 0u,
        heavenAwakenLv = hero.Weapon.Awakened, heavenStrengthenLv = hero.Weapon.Level, heavenStrengthenExp = hero.Weapon.Exp,
    }, player, hero, world);

    public static Response10303 Whole(Player player, OwnedHero hero, World world) => Fill(new Response10303
    {
        attInfo = hero.Attributes, skillList = Skills(hero, world), runeInfo = player.StoneRecord(hero.Id), cultivateTimes = hero.TimesTrained,
        soulTotal = hero.SoulSpent, zhanhunList = Souls(hero, world),
        heavenAwakenLv = hero.Weapon.Awakened, heavenStrengthenLv = hero.Weapon.Level, heavenStrengthenExp = hero.Weapon.Exp,
    }, player, hero, world);

    public static Response10329.HeroInfo Online(Player player, OwnedHero hero, World world) =>
        Fill(new Response10329.HeroInfo { attInfo = hero.Attributes, skillList = Skills(hero, world), runeInfo = player.StoneRecord(hero.Id) }, player, hero,
            world);

    public static ShownHeroRecord Shown(Player player, OwnedHero hero, World world) => Shown<ShownHeroRecord>(player, hero, world);

    public static T Shown<T>(Player player, OwnedHero hero, World world) where T : ShownHeroRecord, new() =>
        Fill(new T
        {
            attInfo = hero.Attributes, skillList = Skills(hero, world),
            equipList = [.. player.WornBy(hero.Id).Select(static piece => piece.Tell(new EquipRecord()))],
            defSoulList = [.. player.SoulsOf(hero.Id).Select(static soul => soul.Shown())],
            petInfo = player.PetOf(hero.Id).Value is { } pet
                ? new() { petItemID = pet.Kind, upgradeLv = pet.Level, starLv = pet.Stars, trainLv = pet.Training }
                : null!,
        }, player, hero, world);

    public static Response10301.HeroInfo Short(Player player, OwnedHero hero, World world) => new()
    {
        heroID = hero.Id, name = NameOf(hero, world), state = (uint)player.StateOf(hero.Id), lv = hero.Level, power = hero.Power, exp = hero.Exp,
        starLevel = hero.Stars, soulLevel = hero.Soul, soulTotal = hero.SoulSpent, evolveLevel = hero.Evolved, cultivateTimes = hero.TimesTrained,
        isCultivateMax = Training.IsFull(player, hero, world) ? 1u : 0u,
        armyOfficial = hero.Rank, armyLevel = hero.RankLevel, heroAdvanced = hero.Advanced,
        heavenAwakenLv = hero.Weapon.Awakened, heavenStrengthenLv = hero.Weapon.Level, heavenStrengthenExp = hero.Weapon.Exp,
        zhanhunCanUpgrade = BattleSouls.CanRaiseOne(player, hero, world) ? 1u : 0u,
    };

    /// <summary>The skills that are open. Some come only with a star.</summary>
    public static SkillRecord[] Skills(OwnedHero hero, World world)
    {
        var row = world.Tables.Find<JSCHerosCfg>((int)hero.Id);
        return row == null ? [] : [.. NumberList.Uints(row.skills).Where(skill => StarFor(hero.Id, skill, world) <= hero.Stars)
            .Select(skill => new SkillRecord { skillID = skill, level = Math.Max(hero.Skills.GetValueOrDefault(skill, 1u), LevelBefore(hero, skill, world)) })];
    }

    /// <summary>The level that an awakened form begins with: that of the skill which it was. 1 for any other.</summary>
    public static uint LevelBefore(OwnedHero hero, uint skill, World world) =>
        hero.Skills.Where(known => world.Tables.Find<JSCSkillCfg>((int)known.Key)?.new_skill == skill).Select(static known => known.Value).FirstOrDefault(1u);

    /// <summary>The star that a skill comes with; 0 for one that a hero always has.</summary>
    public static int StarFor(uint hero, uint skill, World world)
    {
        if (world.Tables.Find<JSCHeroStarCfg>((int)hero) is not { } row) return 0;
        int[] opened = [row.skillnum_1, row.skillnum_2, row.skillnum_3, row.skillnum_4, row.skillnum_5, row.skillnum_6, row.skillnum_7, row.skillnum_8,
            row.skillnum_9, row.skillnum_10, row.skillnum_11, row.skillnum_12, row.skillnum_13];
        return Array.IndexOf(opened, (int)skill) is >= 0 and var at ? at + 2 : 0;
    }

    /// <summary>The battle souls that the hero's level has opened.</summary>
    public static ZhanhunRecord[] Souls(OwnedHero hero, World world) =>
        [.. BattleSouls.Of(hero, world).Select(soul => new ZhanhunRecord { id = (uint)soul.id, level = hero.BattleSouls.GetValueOrDefault((uint)soul.id) })];

    static T Fill<T>(T record, Player player, OwnedHero hero, World world) where T : HeroRecord
    {
        (record.heroID, record.name, record.state, record.location) = (hero.Id, NameOf(hero, world), (uint)player.StateOf(hero.Id), player.PlaceOf(hero.Id));
        record.lv = hero.Level;
        record.exp = hero.Exp;
        record.starLevel = hero.Stars;
        record.soulLevel = hero.Soul;
        record.evolveLevel = hero.Evolved;
        record.power = hero.Power;
        (record.armyOfficial, record.armyLevel, record.heroAdvanced) = (hero.Rank, hero.RankLevel, hero.Advanced);
        record.petID = player.PetOf(hero.Id).Key;
        foreach (var piece in player.WornBy(hero.Id))
            switch ((EQUIP_TYPE)(world.Tables.Find<JSCItemCfg>((int)piece.Item)?.item_type ?? -1))
            {
                case EQUIP_TYPE.ET_WEAPON: record.weapon = piece.Id; break;
                case EQUIP_TYPE.ET_HEAD: record.cap = piece.Id; break;
                case EQUIP_TYPE.ET_CHEST: record.clothes = piece.Id; break;
                case EQUIP_TYPE.ET_FOOT: record.shoes = piece.Id; break;
                case EQUIP_TYPE.ET_LEFT: record.attackTreasure = piece.Id; break;
                case EQUIP_TYPE.ET_RIGHT: record.defenseTreasure = piece.Id; break;
            }
        if (record is not OwnHeroRecord own) return record;
        foreach (var soul in player.SoulsOf(hero.Id))
            switch ((DEFSOUL_POS)(world.Tables.Find<JSCItemCfg>((int)soul.Item)?.item_type ?? 0))
            {
                case DEFSOUL_POS.ET_ONE: own.defSoulOne = soul.Id; break;
                case DEFSOUL_POS.ET_TWO: own.defSoulTwo = soul.Id; break;
                case DEFSOUL_POS.ET_THREE: own.defSoulThree = soul.Id; break;
                case DEFSOUL_POS.ET_FOUR: own.defSoulFour = soul.Id; break;
            }
        return record;
    }

    static string NameOf(OwnedHero hero, World world) => world.Tables.Find<JSCHerosCfg>((int)hero.Id)?.name ?? "";
}
