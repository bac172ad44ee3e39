using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The trial grounds: a run with the heroes of the line-up, who keep what health and rage a floor has left them.</summary>
sealed class TrialGrounds : Feature
{
    const int MostHeroes = 8, GoodsOfRun = 10009, TypeOfChapters = 20;
    const uint RageAtFirst = 20, Full = 100;
    const uint Health = 0, Won = 1;

    public override void BeginDay(Player player) => (player.Trial.Runs, player.Trial.Bought) = (0, 0);

    /// <summary>"trial 12": so many floors were mastered in an earlier run.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "trial") return false;
        player.Trial.Best = (int)numbers[0];
        foreach (var stage in Floors().Take(player.Trial.Best)) player.Stages[(uint)stage] = new() { IsPassed = true, Stars = 3 };
        return true;
    }

    JSCTrialCfg Rules => World.Tables.Find<JSCTrialCfg>(1)!;

    [Route]
    Response14031 Show(Request14031 ask, Player player)
    {
        var trial = player.Trial;
        if (trial is { IsRunning: true, HasBox: false, IsDone: false } && !Floors().Contains(trial.Stage)) GoOn(trial);
        var stage = trial.IsRunning ? trial.Stage : Floors()[0];
        return new()
        {
            battleTimes = Left(trial), shopTimes = trial.Bought, recoverTimes = trial.Recoveries, maxLayer = (uint)trial.Best,
            battleState = trial.IsRunning ? 1u : 0,
            chapterID = (uint)(World.Tables.Find<JSCCheckpointCfg>(stage)?.chapter_id ?? 0), customID = (uint)stage,
            boxState = trial.IsRunning && trial.IsDone ? 2u : trial.IsRunning && trial.HasBox ? 1u : 0, isSweep = CanSweep(trial) ? 0u : 1,
        };
    }

    uint Left(TrialState trial) => (uint)Math.Max(0, Rules.trialTimes + trial.Bought - trial.Runs);

    /// <summary>The floors below the best one fall by themselves, once a run and before its first fight.</summary>
    bool CanSweep(TrialState trial) => trial is { IsRunning: true, IsSwept: false } && trial.Stage == Floors()[0] && trial.Best > 1;

    [Route]
    Response12071 BuyRun(Request12071 ask, Player player)
    {
        var trial = player.Trial;
        var price = World.Tables.All<JSCGoodsVipPiceCfg>().Values.FirstOrDefault(row => row.goodsID == GoodsOfRun && row.num == trial.Bought + 1);
        Refuse.If(trial.Bought >= player.LimitOf(GoodsOfRun, World) || price == null, Code.NoEntriesLeft);
        player.Pay(((int)ItemData.GOLD, price!.curPrice_1));
        return new() { shopTimes = ++trial.Bought };
    }

    [Route]
    void Begin(Request14033 ask, Player player)
    {
        Refuse.If(player.Trial.IsRunning || Left(player.Trial) == 0, Code.NoEntriesLeft);
        var heroes = player.Lineup.Where(static hero => hero > 0).Take(MostHeroes)
            .Select(static (hero, i) => new TrialHero { Id = (uint)hero, Place = (uint)i + 1, Rage = RageAtFirst });
        player.Trial = new TrialState
        {
            Runs = player.Trial.Runs + 1, Bought = player.Trial.Bought, Best = player.Trial.Best,
            IsRunning = true, Stage = Floors()[0], Recoveries = (uint)Rules.maxRecoverTimes, Heroes = heroes.ToDictionary(static hero => hero.Id),
        };
    }

    [Route]
    Response14035 ShowHeroes(Request14035 ask, Player player)
    {
        var records = player.Trial.InOrder.Where(hero => player.Heroes.ContainsKey(hero.Id)).Select(hero =>
        {
            var record = HeroRecords.Shown(player, player.Heroes[hero.Id], World);
            record.location = hero.Place;
            return record;
        }).ToArray();
        return new() { heroList = records, power = (uint)records.Sum(static hero => hero.power) };
    }

    [Route]
    Response14037 ShowStanding(Request14037 ask, Player player) => new()
    {
        heroRealList = [.. player.Trial.InOrder.Where(hero => player.Heroes.ContainsKey(hero.Id)).Select(static hero => new Response14037.HeroRealInfo
        {
            heroID = hero.Id, loc = hero.Place, state = hero.IsFallen ? 1u : 0, hp = hero.Health, anger = hero.Rage,
        })],
        monsterList =
            [.. player.Trial.Robots.Select(static robot => new TrialRobotRecord { monsterID = robot.Key, hp = robot.Value.Health, anger = robot.Value.Rage })],
    };

    /// <summary>Fills up those who stand. The fallen stay where they are.</summary>
    [Route]
    void Restore(Request14039 ask, Player player)
    {
        var trial = player.Trial;
        Refuse.If(!trial.IsRunning || trial.Recoveries == 0, Code.NoEntriesLeft);
        var tired = trial.Heroes.Values.Where(hero => !hero.IsFallen && (ask.type == Health ? hero.Health : hero.Rage) < Full).ToArray();
        Refuse.If(tired.Length == 0, Code.NobodyIsTired);
        trial.Recoveries--;
        foreach (var hero in tired)
        {
            if (ask.type == Health) hero.Health = Full;
            else hero.Rage = Full;
        }
    }

    [Route]
    void Fall(Request14041 ask, Player player)
    {
        Refuse.Unless(player.Trial.Heroes.TryGetValue(ask.heroID, out var hero), Code.NoSuchHero);
        (hero!.IsFallen, hero.Health, hero.Rage) = (true, 0, 0);
    }

    /// <summary>Only the fight that the player was let into changes anybody.</summary>
    [Route]
    void Keep(Request14043 ask, Player player)
    {
        var trial = player.Trial;
        Refuse.If(!trial.IsRunning || player.Fighting != trial.Stage, Code.OutdatedBattle);
        foreach (var now in ask.heroList ?? [])
        {
            if (!trial.Heroes.TryGetValue(now.heroID, out var hero) || hero.IsFallen) continue;
            hero.IsFallen = now.state != 0 || now.hp == 0;
            (hero.Health, hero.Rage) = hero.IsFallen ? (0, 0) : (Math.Min(now.hp, Full), Math.Min(now.anger, Full));
        }
        foreach (var now in ask.monsterList ?? [])
            if (Robots(trial.Stage).Contains(now.monsterID)) trial.Robots[now.monsterID] = (Math.Min(now.hp, Full), Math.Min(now.anger, Full));
    }

    IEnumerable<uint> Robots(int stage) => World.Tables.Find<JSCTrialrobotCfg>(stage)?.Robots.Select(static robot => (uint)robot.Id) ?? [];

    [Route]
    void Place(Request14045 ask, Player player)
    {
        var places = ask.heroList ?? [];
        Refuse.Unless(player.Trial.IsRunning && places.All(place => player.Trial.Heroes.ContainsKey(place.heroID)), Code.BadRequest);
        foreach (var place in places) player.Trial.Heroes[place.heroID].Place = place.loc;
    }

    /// <summary>The box at a chapter's end; behind it the next chapter begins.</summary>
    [Route]
    Response14047 OpenBox(Request14047 ask, Player player)
    {
        var trial = player.Trial;
        Refuse.Unless(trial is { IsRunning: true, HasBox: true }, Code.NothingToClaim);
        trial.HasBox = false;
        var chapter = Chapters().Count(row => NumberList.Ints(row.checkPoints).Any(FloorsTo(trial.Stage).Contains));
        ItemRecord[] content = [new() { itemID = ItemData.GOLD, itemNum = (uint)(5 * chapter) },
            new() { itemID = ItemData.GODEQUIPBEST, itemNum = (uint)(60 * chapter) }];
        foreach (var item in content) player.Give(item.itemID, item.itemNum, World);
        GoOn(trial);
        return new() { itemList = content };
    }

    /// <summary>Pays for every floor that was beaten, and opens a box that still waits.</summary>
    [Route]
    Response14049 End(Request14049 ask, Player player)
    {
        Refuse.Unless(player.Trial.IsRunning, Code.NothingToClaim);
        var trial = player.Trial;
        var beaten = (uint)FloorsTo(trial.Stage).Count(floor => floor != trial.Stage || trial.HasBox || trial.IsDone);
        var box = trial.HasBox ? OpenBox(new(), player).itemList : [];
        trial.IsRunning = false;
        if (beaten == 0) return new() { itemList = [] };
        player.Give(ItemData.GODEQUIPBEST, 10 * beaten, World);
        var won = box.Append(new() { itemID = ItemData.GODEQUIPBEST, itemNum = 10 * beaten }).GroupBy(static item => item.itemID);
        return new() { itemList = [.. won.Select(static of => new ItemRecord { itemID = of.Key, itemNum = (uint)of.Sum(static item => item.itemNum) })] };
    }

    [Route]
    Response14051 Sweep(Request14051 ask, Player player)
    {
        var trial = player.Trial;
        Refuse.Unless(CanSweep(trial), Code.NothingToClaim);
        trial.IsSwept = true;
        List<Response14051.SweepInfo> floors = [];
        player.BeatTrialFloors((uint)trial.Best - 1, World);
        foreach (var (stage, layer) in Floors().Take(trial.Best - 1).Select(static (stage, i) => (stage, i + 1)))
        {
            floors.Add(new() { itemList = Reward(stage, layer, player), layer = (uint)layer });
            trial.Stage = stage;
            if (IsLastOfChapter(stage)) floors.Add(new() { itemList = OpenBoxOnTheWay(trial, player), layer = (uint)layer, type = 1 });
        }
        GoOn(trial);
        return new() { sweepList = [.. floors] };
    }

    ItemRecord[] OpenBoxOnTheWay(TrialState trial, Player player)
    {
        var stage = trial.Stage;
        trial.HasBox = true;
        var content = OpenBox(new(), player).itemList;
        trial.Stage = stage;
        return content;
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) == FunctionType.CBT_ProvingGrouds) Check(stage, player);
        return null;
    }

    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player) =>
        result.battleState == Won && StageRules.KindOf(stage) == FunctionType.CBT_ProvingGrouds ? Win(stage, result.starNum, result.starStatus, player) : null;

    /// <summary>What a floor of the trial needs before it may be entered.</summary>
    static void Check(JSCCheckpointCfg row, Player player) =>
        Refuse.Unless(player.Trial is { IsRunning: true, HasBox: false, IsDone: false } trial && trial.Stage == row.id, Code.StageIsLocked);

    /// <summary>A floor is beaten: its reward, and the way to the next one or to the chapter's box.</summary>
    Response10023 Win(JSCCheckpointCfg row, uint stars, uint goals, Player player)
    {
        var trial = player.Trial;
        Check(row, player);
        var stage = player.Stages.TryGetValue((uint)row.id, out var known) ? known : player.Stages[(uint)row.id] = new();
        stage.IsPassed = true;
        if (stars > stage.Stars) (stage.Stars, stage.Goals) = (Math.Min(stars, 3), goals);
        player.PushStages([(uint)row.id]);
        var layer = Array.IndexOf(Floors(), row.id) + 1;
        List<ItemRecord> won = [.. Reward(row.id, layer, player)];
        player.BeatTrialFloors(1, World);
        if (layer > trial.Best)
        {
            trial.Best = layer;
            if (World.Tables.Find<JSCSpecialBoxCfg>(row.trialfirstbox_id) is { } box)
                foreach (var item in box.Contents)
                {
                    won.Add(new() { itemID = item.id, itemNum = item.num });
                    player.Give(item.id, item.num, World);
                }
        }
        trial.Robots.Clear();
        trial.HasBox = IsLastOfChapter(row.id);
        if (!trial.HasBox) GoOn(trial);
        return new() { itemList = won.Piled() };
    }

    void GoOn(TrialState trial)
    {
        var (floors, next) = (Floors(), FloorsTo(trial.Stage).Length);
        trial.IsDone = next >= floors.Length;
        if (!trial.IsDone) trial.Stage = floors[next];
    }

    ItemRecord[] Reward(int stage, int layer, Player player)
    {
        ItemRecord[] won =
        [
            new() { itemID = ItemData.GODEQUIPBEST, itemNum = (uint)(10 + layer * 2) },
            new() { itemID = ItemData.COPPERID, itemNum = (uint)(2000 + layer * 500) }, .. Finds(stage),
        ];
        foreach (var item in won) player.Give(item.itemID, item.itemNum, World);
        return won;
    }

    /// <summary>The ore that a floor shows comes always, what stands behind it now and then.</summary>
    IEnumerable<ItemRecord> Finds(int stage)
    {
        const int oneIn = 10;
        return NumberList.Uints(World.Tables.Find<JSCTrialrobotCfg>(stage)?.drop_show ?? "").Where(static item => item != ItemData.GODEQUIPBEST)
            .Where((_, place) => place == 0 || World.Random.Next(oneIn) == 0).Select(static item => new ItemRecord { itemID = item, itemNum = 1 });
    }

    JSCChapterCfg[] Chapters() =>
        [.. World.Tables.All<JSCChapterCfg>().Values.Where(static row => row.type == TypeOfChapters).OrderBy(static row => row.index)];
    int[] Floors() => [.. Chapters().SelectMany(static chapter => NumberList.Ints(chapter.checkPoints))];

    /// <summary>With the one on which he stands, unless that has left the table since: then those that have lower ids.</summary>
    int[] FloorsTo(int stage)
    {
        var floors = Floors();
        var place = Array.IndexOf(floors, stage);
        return place >= 0 ? floors[..(place + 1)] : Array.FindAll(floors, floor => floor < stage);
    }

    bool IsLastOfChapter(int stage) => Chapters().Any(chapter => NumberList.Ints(chapter.checkPoints) is [.., var last] && last == stage);
}

static partial class Code
{
    public const uint NobodyIsTired = 14039;
}
