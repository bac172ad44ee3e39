using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Year;

// Everything that is fought, and what is swept afterwards.
sealed partial class YearPlayer
{
    const uint AscensionPill = 4000029, StaminaPill = 1010002, SmallStaminaPill = 1010001, SmallEnergyPill = 1020001;
    const uint Won = 1, AllStars = 3, AllGoals = 7;
    const double Beaten = 1.1;      // so much stronger than a rival he has to be

    IEnumerable<JSCCheckpointCfg> OpenStages(FunctionType kind) =>
        StageRules.OfTheRoad(world).Where(row => StageRules.KindOf(row) == kind && StageRules.IsOpen(row, player)).OrderBy(static row => row.id);

    bool Fight(JSCCheckpointCfg row, double needed)
    {
        if (Strength < needed || player.Stamina < row.action) return false;
        if (!Do(new Request10021 { customID = (uint)row.id })) return false;
        return Do(new Request10023 { customID = (uint)row.id, battleState = Won, starNum = AllStars, starStatus = AllGoals, dropCopper = (uint)row.maxCopper });
    }

    /// <summary>Stage after stage, until one is too strong, locked, or the stamina is gone.</summary>
    void WalkRoad()
    {
        while (OpenStages(FunctionType.CBT_normal).FirstOrDefault(row => !player.HasPassed(row.id)) is { } next)
        {
            if (!Fight(next, next.power))
            {
                var before = Strength;
                if (player.Stamina < next.action) break;
                Walls.Add($"day {Day} {next.id} ({Strength} of {next.power})");
                ClaimStars();
                Grow();
                if (Strength <= before || !Fight(next, next.power)) break;
            }
            Tell($"stage {next.id} {next.name} (level {player.Level}, {Ledger.Short(Strength)})");
            Do(new Request10057 { customID = (uint)next.id });
        }
        ClaimStars();
    }

    void ClaimStars()
    {
        foreach (var chapter in world.Tables.All<JSCChapterCfg>().Values.Where(static chapter => chapter.id < 100))
        {
            foreach (var (box, stars) in new[] { (chapter.boxRewards1, chapter.starNum1), (chapter.boxRewards2, chapter.starNum2),
                (chapter.boxRewards3, chapter.starNum3) })
                if (box > 0 && !player.OpenedBoxes.Contains((uint)box) && player.HasPassed(Util.GetArticle_Int(chapter.checkPoints)[0]))
                    Do(new Request10025 { chapterID = (uint)chapter.id, boxID = (uint)box });
            if (!player.ReachedGoals.Contains((uint)chapter.id) && player.HasPassed(Util.GetArticle_Int(chapter.checkPoints)[^1]))
                Do(new Request13701 { index = (uint)chapter.id });
        }
    }

    /// <summary>New places first, then those that bring ascension pills or chips of his best heroes; they take half of the day's stamina at most.</summary>
    void FightElites()
    {
        foreach (var row in OpenStages(FunctionType.CBT_elite).Where(row => !player.HasPassed(row.id)).ToList())
            if (Fight(row, row.power)) Tell($"elite place {row.id}");
        foreach (var row in OpenStages(FunctionType.CBT_elite).Where(row => player.StageOf(row.id) is { Stars: AllStars })
            .OrderByDescending(row => Util.GetArticle_Uint(row.rewardArr).Max(WorthOfPlace)).Take(8).ToList())
            if (row.maxSweepCount - player.StageOf(row.id)!.Used is > 0 and var left) Do(new Request10027 { customID = (uint)row.id, times = (uint)left });
    }

    double WorthOfPlace(uint item) =>
        item == AscensionPill && IsOpen(Function.HeroAdvance) && Team.Take(Fighters).Any(static hero => hero.Advanced < 5) ? 100 : WorthOfChip(item);

    /// <summary>The hardest of a kind that he can win, as often as the day allows.</summary>
    void FightDaily(FunctionType kind)
    {
        var open = OpenStages(kind).Where(row => Strength >= row.power).ToList();
        foreach (var row in open.Where(row => !player.HasPassed(row.id)).Reverse())
            if (Fight(row, row.power)) Tell($"{kind} {row.id}");
        // A kind that refuses two of them has no entries left.
        var refused = 0;
        foreach (var row in Enumerable.Reverse(open).TakeWhile(_ => refused < 2))
            Repeat(() => Do(new Request10027 { customID = (uint)row.id, times = 1 }) || refused++ < 0, 3);
    }

    /// <summary>The rest of the stamina goes where the most experience is.</summary>
    void Sweep()
    {
        if (!IsOpen(Function.Sweeping)) return;
        if (OpenStages(FunctionType.CBT_normal).Where(row => player.StageOf(row.id) is { Stars: AllStars })
            .MaxBy(static row => (row.exp / (double)row.action, row.id)) is not { } best) return;
        Repeat(() => (player.Stamina >= best.action || Do(new Request10005 { itemID = StaminaPill, num = 1 })
            || Do(new Request10005 { itemID = SmallStaminaPill, num = 1 }))
            && Do(new Request10027 { customID = (uint)best.id, times = Math.Min(10, player.Stamina / (uint)best.action) }), 100);
    }

    void ClimbTower()
    {
        if (player.Tower.Resets == 0) Do(new Request12015());
        while (Ask<Response12001>(new Request12001()) is { } page)
        {
            var next = page.groupData.FirstOrDefault(static floor => floor.customID == 0);
            if (next == null)
            {
                if (!Do(new Request12017())) return;
                continue;
            }
            var row = world.Tables.Find<JSCTowerGroupCfg>((int)next.groupID)!;
            var stages = new[] { row.Checkpoint1, row.Checkpoint2, row.Checkpoint3 };
            var hardest = Array.FindLastIndex(stages, stage => Strength >= world.Tables.Find<JSCCheckpointCfg>(stage)!.power);
            if (hardest < 0 || !Do(new Request12003 { difficulty = (uint)hardest + 1, mapID = page.mapId, groupID = next.groupID })) return;
            var isNew = next.groupID > Floor;
            if (!Do(new Request10021 { customID = (uint)stages[hardest] }) || !Do(new Request12013 { isWin = Won, star = AllStars })) return;
            if (isNew) Tell($"tower floor {next.groupID}");
        }
    }

    /// <summary>The hardest stages that his power wins: of the road, the elite places, the trial grounds, the island and the daily challenges.</summary>
    public IEnumerable<int> Hardest()
    {
        var stages = world.Tables.All<JSCCheckpointCfg>();
        var challenges = StageRules.DailyKinds.Append(FunctionType.CBT_normal).Append(FunctionType.CBT_elite).Select(OpenStages)
            .Select(rows => rows.Where(row => player.HasPassed(row.id)).MaxBy(static row => row.power)?.id ?? 0);
        var trial = world.Tables.All<JSCTrialrobotCfg>().Values.Where(row => row.team_power <= FightersStrength).MaxBy(static row => row.team_power)?.id ?? 0;
        var devil = world.Tables.All<JSCChaseBossCfg>().Values.Select(row => stages[row.CheckpointId]).Where(row => row.power <= Strength)
            .MaxBy(static row => row.power)?.id ?? 0;
        return challenges.Append(IsOpen(Function.TrialGrounds) ? trial : 0).Append(IsOpen(Function.DevilsIsland) ? devil : 0).Where(static stage => stage > 0);
    }

    /// <summary>In the trial grounds four stand alone, and are counted alone.</summary>
    long FightersStrength => Team.Take(Fighters).Sum(static hero => hero.Power);

    void RunTrial()
    {
        if (!Do(new Request14033())) return;
        Do(new Request14051());
        while (!player.Trial.IsDone)
        {
            if (player.Trial.HasBox)
            {
                Do(new Request14047());
                continue;
            }
            var stage = player.Trial.Stage;
            var best = player.Trial.Best;
            if (FightersStrength < (world.Tables.Find<JSCTrialrobotCfg>(stage)?.team_power ?? 0) || !Do(new Request10021 { customID = (uint)stage })) break;
            if (!Do(new Request10023 { customID = (uint)stage, battleState = Won, starNum = AllStars, starStatus = AllGoals })) break;
            if (player.Trial.Best > best) Tell($"trial floor {player.Trial.Best}");
        }
        if (player.Trial.HasBox) Do(new Request14047());
        Do(new Request14049());
    }

    void FightArena()
    {
        for (var i = 0; i < 5 && player.Arena.Fights < 10; i++)
        {
            if (Ask<Response10801>(new Request10801 { type = 1 }) is not { } arena) return;
            var rival = arena.rankList.Where(other => other.roleID != player.Id && player.Power > Beaten * other.power).OrderBy(static other => other.rank)
                .FirstOrDefault(other => other.rank >= (arena.rank <= 18 ? 1 : arena.rank - 7 * ((arena.rank + 19) / 20)));
            if (rival == null || !Do(new Request10803 { rivalID = rival.roleID })) break;
            world.Clock.Advance(TimeSpan.FromSeconds(40));
            Do(new Request10805 { winID = player.Id });
            Do(new Request10807());
        }
        Do(new Request10809());
    }

    /// <summary>Plain treasures until all wear two, and more while there is essence to make the best of them; else what strengthens them.</summary>
    void Snatch()
    {
        const uint essence = 1120001, essenceOfBest = 230;
        const int plain = 3, first = 202000, last = 210000;
        var treasures =
            player.Equipment.Owned.Values.Where(piece => Item(piece) is { type: (int)PROP_TYPE.PT_BAOWU, item_type: <= (int)EQUIP_TYPE.ET_RIGHT }).ToList();
        var place = treasures.Count(piece => Item(piece).item_type == (int)EQUIP_TYPE.ET_RIGHT) < treasures.Count / 2.0
            ? (int)EQUIP_TYPE.ET_RIGHT
            : (int)EQUIP_TYPE.ET_LEFT;
        var wanted =
            world.Tables.All<JSCExchangeCfg>().Values.Where(row => row.id is > first and < last && world.Tables.Find<JSCItemCfg>(row.itemID) is { } item
            && (treasures.Count < 2 * Fighters || player.Holds(essence) >= essenceOfBest
            ? item.level == plain && item.item_type == place
            : item.item_type > (int)EQUIP_TYPE.ET_RIGHT)).MaxBy(static row => row.id);
        if (wanted == null) return;
        int[] chips = [wanted.needItemID_1, wanted.needItemID_2, wanted.needItemID_3, wanted.needItemID_4, wanted.needItemID_5, wanted.needItemID_6];
        Repeat(() =>
        {
            var missing = chips.FirstOrDefault(chip => chip > 0 && player.Holds((uint)chip) == 0);
            return missing == 0
                ? Do(new Request10029 { exchangeID = (uint)wanted.id, exchangeNum = 1 })
                : Do(new Request11053 { itemID = (uint)missing }) || Do(new Request10005 { itemID = SmallEnergyPill, num = 1 });
        }, 200);
    }

    void BeatMasters()
    {
        Do(new Request14401());
        for (var grade = 7u; grade > 0; grade--) Repeat(() => Do(new Request14409 { grade = grade }), 10);
    }

    void HuntDevils()
    {
        Do(new Request15804());
        foreach (var devil in world.Tables.All<JSCChaseBossCfg>().Values.OrderByDescending(static row => row.id))
        {
            if (Strength < world.Tables.Find<JSCCheckpointCfg>(devil.CheckpointId)!.power || !Do(new Request15806 { bossID = (uint)devil.Boss_id })) continue;
            if (Do(new Request10021 { customID = (uint)devil.CheckpointId }))
                Do(new Request10023 { customID = (uint)devil.CheckpointId, battleState = Won, starNum = AllStars });
        }
    }

    void Tell(string news) => News.Add((Day, news));
}
