using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>How far a star has come. Its artifice begins with step 1 when the star is bright enough.</summary>
public sealed class TrainedStar
{
    public uint Level { get; set; }
    public uint Step { get; set; }
    public uint Node { get; set; }
    public uint Chips { get; set; }
}

// The stars that heroes train under.
partial class Player
{
    public Dictionary<int, TrainedStar> Stars { get; set; } = [];

    public TrainedStar Star(int id) => Stars.TryGetValue(id, out var star) ? star : Stars[id] = new();
}

/// <summary>Stars grow brighter with the stars of all heroes of a grade; fed with their chips they light node after node.</summary>
sealed class StarTraining : Feature
{
    const int StepsOfStar = 10000;

    [Route]
    Response10451 Tell(Request10451 ask, Player player) => new()
    {
        heroStarTrainList = [.. World.Tables.All<JSCHeroStarTrainCfg>().Keys.Order().Select(id => (Id: id, Star: player.Star(id)))
            .Select(static it => new Response10451.HeroStarTrainList
            {
                type = (uint)it.Id, starLv = it.Star.Level, artificeStep = it.Star.Step, artificeLv = it.Star.Node, chipNum = it.Star.Chips
            })],
    };

    [Route]
    Response10453 Light(Request10453 ask, Player player)
    {
        var (row, star) = Find(ask.type, player);
        Refuse.If(row.lvStartId + star.Level >= row.lvEndId, Code.AtItsEnd);
        var stars = player.Heroes.Values.Where(hero => World.Tables.Find<JSCHerosCfg>((int)hero.Id)?.quatilyforshow == row.chipQuatily)
            .Sum(static hero => hero.Stars);
        Refuse.If(stars < LevelOf(row, star, World)!.needStarLv, Code.NeedsMore);
        star.Level++;
        if (star.Step == 0 && star.Level >= row.activeArtificeLv) (star.Step, star.Node) = (1, 1);
        return new() { starLv = star.Level, artificeStep = star.Step, artificeLv = star.Node, activeArtifcie = star.Step > 0 ? 1u : 0u };
    }

    [Route]
    Response10455 Feed(Request10455 ask, Player player)
    {
        var star = Feed(ask.type, ask.itemList, player, isLast: false);
        return new() { starLv = star.Level, artificeStep = star.Step, artificeLv = star.Node, chipNum = star.Chips };
    }

    [Route]
    Response10457 FeedLast(Request10457 ask, Player player)
    {
        var star = Feed(ask.type, ask.itemList, player, isLast: true);
        return new() { starLv = star.Level, artificeStep = star.Step, artificeLv = star.Node, chipNum = star.Chips };
    }

    /// <summary>"star 1 3" brings the first star to level 3.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "star" || numbers is not [var id, var level, ..]) return false;
        var star = player.Star((int)id);
        star.Level = level;
        if (star.Step == 0) (star.Step, star.Node) = (1, 1);
        return true;
    }

    /// <summary>What all stars give to every hero.</summary>
    public static IEnumerable<(string Attribute, int Amount)> Gains(Player player, World world)
    {
        const float Whole = 10000;
        foreach (var (id, star) in player.Stars)
        {
            if (world.Tables.Find<JSCHeroStarTrainCfg>(id) is not { } row || LevelOf(row, star, world) is not { } level) continue;
            var node = InForce(row, star, world);
            foreach (var (key, value) in level.Bonuses) yield return (key, value + (int)MathF.Floor(value * (node?.starTrainRate ?? 0) / Whole));
            foreach (var bonus in node?.Bonuses ?? []) yield return bonus;
        }
    }

    /// <summary>What they add to everything a hero has, in ten-thousandths.</summary>
    public static int ShareForAll(Player player, World world) =>
        player.Stars.Sum(entry => world.Tables.Find<JSCHeroStarTrainCfg>(entry.Key) is { } row ? InForce(row, entry.Value, world)?.heroRate ?? 0 : 0);

    TrainedStar Feed(uint id, ItemRecord[]? chips, Player player, bool isLast)
    {
        var (row, star) = Find(id, player);
        Refuse.If(NodeOf(row, star, World) is not { } node || star.Level < node.starTrainLv, Code.NeedsMore);
        node = NodeOf(row, star, World)!;
        var step = StepOf(row, star, World)!;
        Refuse.If(isLast != (node.id == step.endId), Code.BadRequest);
        Refuse.If(isLast && star.Step >= row.maxJinjieLevel, Code.AtItsEnd);
        var fed = (chips ?? []).Where(static chip => chip.itemNum > 0).GroupBy(static chip => chip.itemID)
            .Select(static same => (Item: (int)same.Key, Count: same.Sum(static chip => (long)chip.itemNum))).ToArray();
        var count = fed.Sum(static chip => chip.Count);
        Refuse.If(count == 0 || star.Chips + count > node.upChipNum || !Array.TrueForAll(fed, chip => IsChipOf(chip.Item, row.chipQuatily)), Code.BadRequest);
        player.Pay([.. fed.Select(static chip => (chip.Item, (int)chip.Count))]);
        star.Chips += (uint)count;
        if (star.Chips < node.upChipNum) return star;
        (star.Node, star.Chips) = (star.Node + 1, 0);
        if (isLast) star.Step++;
        return star;
    }

    bool IsChipOf(int item, int grade) =>
        World.Tables.Find<JSCItemCfg>(item) is { type: (int)PROP_TYPE.PT_HERO_CHIP } chip && World.Tables.Find<JSCHerosCfg>(chip.hero_id) is { } hero
            && hero.quatilyforshow == grade && hero.next_ship == item;

    (JSCHeroStarTrainCfg, TrainedStar) Find(uint id, Player player)
    {
        var row = World.Tables.Find<JSCHeroStarTrainCfg>((int)id);
        Refuse.If(row == null, Code.BadRequest);
        return (row!, player.Star(row!.id));
    }

    static JSCHeroStarTrainLevelCfg? LevelOf(JSCHeroStarTrainCfg row, TrainedStar star, World world) =>
        world.Tables.Find<JSCHeroStarTrainLevelCfg>(row.lvStartId + (int)star.Level);
    static JSCHeroStarTrainArtificeCtrCfg? StepOf(JSCHeroStarTrainCfg row, TrainedStar star, World world) =>
        world.Tables.Find<JSCHeroStarTrainArtificeCtrCfg>(row.id * StepsOfStar + (int)star.Step);

    static JSCHeroStarTrainArtificeCfg? NodeOf(JSCHeroStarTrainCfg row, TrainedStar star, World world) => StepOf(row, star, world) is not { } step ? null
        : Enumerable.Range(step.startId, step.endId - step.startId + 1).Select(id => world.Tables.Find<JSCHeroStarTrainArtificeCfg>(id))
        .FirstOrDefault(node => node?.level == star.Node);

    /// <summary>The last node that is complete.</summary>
    static JSCHeroStarTrainArtificeCfg? InForce(JSCHeroStarTrainCfg row, TrainedStar star, World world) =>
        NodeOf(row, star, world) is not { } node ? null
        : star.Step >= row.maxJinjieLevel && node.id == StepOf(row, star, world)!.endId ? node : world.Tables.Find<JSCHeroStarTrainArtificeCfg>(node.realAttID);
}
