/*
 * Compares unit tables, level files and stage rows with each other and changes none of them. Check
 * looks at the figures first, then at the enemies placed in levels, then at each stage's level and
 * scene. The first mismatch throws, with the place of the row or line that caused it, so one run
 * reports one error.
 */
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Stages, the levels they are fought in, and those who fight there: what one names has to exist among the others.</summary>
public static class Battlegrounds
{
    /// <param name="figures">Everybody whom the figure maker can draw.</param>
    /// <exception cref="ContentException">Somebody or something is missing.</exception>
    public static void Check(TableSet set, IReadOnlyCollection<LevelText> levels, IReadOnlySet<string> figures)
    {
        CheckFigures(set.Of<JSCMonstersCfg>(), set.Rows<JSCMonstersCfg>().Select(static enemy => (enemy.id, enemy.name, enemy.icon)), "icon", figures);
        // Heroes whose unadd is 0 are passed over and may lack a figure.
        CheckFigures(set.Of<JSCHerosCfg>(),
            set.Rows<JSCHerosCfg>().Where(static hero => hero.unadd != 0).Select(static hero => (hero.id, hero.name, hero.icon)), "icon", figures);
        CheckFigures(set.Of<JSCPetsCfg>(), set.Rows<JSCPetsCfg>().Select(static pet => (pet.id, pet.name, pet.resName)), "resName", figures);

        var (enemies, stages) = (set.Of<JSCMonstersCfg>(), set.Of<JSCCheckpointCfg>());
        foreach (var level in levels)
            foreach (var place in level.Waves.SelectMany(static wave => wave.Places))
                if (!enemies.Has(place.Unit))
                    throw new ContentException(level.File, place.Line, 1, $"monsters.tsv has no enemy {place.Unit} for level {level.Id}");

        // Level ids have to be unique here, as ToDictionary throws on a second one.
        var known = levels.ToDictionary(static level => level.Id);
        // With mapID 0 a stage names no level, and its sceneName isn't compared either.
        foreach (var stage in set.Rows<JSCCheckpointCfg>().Where(static stage => stage.mapID != 0))
        {
            if (!known.TryGetValue(stage.mapID, out var level))
                throw stages.PlaceOf(stage.id).Error($"stage {stage.id} {stage.name} is fought in level {stage.mapID} (mapID), which no .level file has; "
                    + $"next to it there are {string.Join(" and ", Nearest(known.Keys, stage.mapID))}");
            if (stage.sceneName != level.Scene)
                throw stages.PlaceOf(stage.id).Error($"stage {stage.id} {stage.name} names the scene \"{stage.sceneName}\", "
                    + $"and its level {level.Id} lies in \"{level.Scene}\": sceneName has to say the same");
        }
    }

    static void CheckFigures(Table table, IEnumerable<(int Id, string Name, string Figure)> units, string column, IReadOnlySet<string> figures)
    {
        foreach (var (id, name, figure) in units)
            if (!figures.Contains(figure))
                throw table.PlaceOf(id).Error($"{name} ({id}) has no figure: \"{column}\" is \"{figure}\", and no .figures file in content/models has "
                    + $"a line \"unit {(figure == "" ? "NAME" : figure)}\"");
    }

    /// <summary>
    /// Gives the two closest ids in ascending order for the error's hint: of 10, 20 and 30, wanted
    /// 21 lies 11, 1 and 9 away, which gives 20 and 30. The subtraction is done in long because two
    /// distant ints could overflow.
    /// </summary>
    internal static IEnumerable<int> Nearest(IEnumerable<int> levels, int wanted) =>
        levels.OrderBy(level => Math.Abs((long)level - wanted)).Take(2).Order();
}
