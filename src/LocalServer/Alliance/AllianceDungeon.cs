using System.Globalization;
using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>How far an alliance has come in its dungeon this week.</summary>
public sealed class DungeonRun
{
    public long Week { get; set; }

    /// <summary>The boss that is being fought.</summary>
    public int Boss { get; set; }

    /// <summary>Damage to each boss, by member.</summary>
    public Dictionary<int, Dictionary<uint, uint>> Hurt { get; set; } = [];

    /// <summary>The day, and which of the robots have fought since.</summary>
    public long Day { get; set; }
    public HashSet<uint> Fought { get; set; } = [];
}

partial class Player
{
    /// <summary>Fights in the alliance's dungeon today.</summary>
    public uint DungeonFights { get; set; }

    /// <summary>The alliance for which he fights there now.</summary>
    [JsonIgnore] internal uint DungeonOf { get; set; }
}

/// <summary>A chain of bosses that the members wear down together, each as often a day as the alliance's level allows. It begins anew every week.</summary>
sealed class AllianceDungeon : Feature
{
    const int OfDungeon = 2, Week = 7, ForRank = 1, ForRace = 2, ForKill = 3, Letter = 12;
    const int FromMondayOn = 3;      // days since 1970 begin on a Thursday
    const int ClosedOn = 6;      // Sunday
    const uint Alive = 1, Dead = 2;

    public override void BeginDay(Player player) => player.DungeonFights = 0;

    /// <summary>The alliance's robots fight, and those of its rival.</summary>
    public static void Visit(Alliance alliance, World world)
    {
        LetRobotsFight(alliance, world);
        if (RivalOf(alliance, world) is { } rival) LetRobotsFight(rival, world);
    }

    /// <summary>Each fights once a day in its hours, also on days on which nobody looked.</summary>
    static void LetRobotsFight(Alliance alliance, World world)
    {
        var run = Run(alliance, world);
        var today = Player.Today(world);
        for (; run.Day < today; run.Day++)
        {
            var left = (today - run.Day - 1) * GameDay.Length + Player.SinceDayBegan(world);      // since that day ended
            Fight(run.Day, alliance.Robots(world).Where(robot => alliance.Members[robot.Id].JoinedAt < world.Clock.Now - left));
            run.Fought.Clear();
        }
        Fight(today, alliance.RobotsOfToday(world));

        void Fight(long day, IEnumerable<Robot> robots)
        {
            if ((day + FromMondayOn) % Week == ClosedOn) return;
            foreach (var robot in robots.ToList())
                if (run.Fought.Add(robot.Id) && world.Tables.Find<JSCBossCfg>(run.Boss) is { } boss)
                    Hit(boss, robot.Id, UsualDamage(boss, robot.Power, world.UsualPlayer.Others), alliance, world);
        }
    }

    /// <summary>What a fight takes of a boss, as content/tables/balance/others.tsv says.</summary>
    internal static uint UsualDamage(JSCBossCfg boss, double power, JSCOthersCfg others)
    {
        const double decline = 1.5;
        var strength = Math.Pow(power / UsualPlayer.Between(UsualPlayer.Curve(others.halvesInDungeon), boss.initLv), decline);
        return (uint)(power * others.dungeonBossLoses * strength / (1 + strength));
    }

    [Route]
    Response13001 Tell(Request13001 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        Visit(own, World);
        var run = Run(own, World);
        var id = ask.bossID == 0 ? run.Boss : (int)ask.bossID;
        var boss = World.Tables.Find<JSCBossCfg>(id);
        Refuse.If(boss is not { bigtype: OfDungeon }, Code.BadRequest);
        var rival = RivalOf(own, World);
        var rules = World.Tables.All<JSCUnionLevelBuffCfg>().Keys.Order().ToList();
        return new()
        {
            bossID = (uint)id, bossHp = Left(boss!, run), state = Left(boss!, run) == 0 ? Dead : Alive, challengeTimes = player.DungeonFights,
            ruleID = rules.Count == 0 ? 0 : (uint)rules[(int)(run.Week % rules.Count)], unionName = own.Name, unionBanner = own.Banner,
            pkUnionID = rival?.Id ?? 0, pkUnionName = rival?.Name ?? "", pkUnionBanner = rival?.Banner ?? "",
            pkUnionHp = rival == null ? 0 : Left(boss!, Run(rival, World)),
            hurtList = [.. run.Hurt.GetValueOrDefault(id, [])
                .Select(hurt => new Response13001.HurtInfo { roleID = hurt.Key, roleName = Person.Of(hurt.Key, World).name, hurtValue = hurt.Value })],
        };
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Shili_boss) return null;
        var own = player.OwnAlliance(World);
        var run = Run(own, World);
        var boss = World.Tables.Find<JSCBossCfg>(run.Boss);
        Refuse.If(boss == null || boss.CheckpointId != stage.id, Code.StageIsLocked);
        Refuse.If(Left(boss!, run) == 0, Code.DungeonIsCleared);
        Refuse.If(player.DungeonFights >= (World.Tables.Find<JSCUnionUpgradeCfg>((int)own.Level)?.bossChallengeTimes ?? 0), Code.NoEntriesLeft);
        Refuse.If(player.Stamina < stage.action, Code.TooLittle);
        player.Spend(ItemData.POWER, (uint)stage.action);
        player.DungeonFights++;
        player.DungeonOf = own.Id;
        return new Response10021 { bossHp = Left(boss!, run) };
    }

    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Shili_boss) return null;
        // Who was sent away meanwhile has fought for them all the same. A server that was started anew has forgotten for whom.
        var own = World.Shared<Alliances>().Find(player.DungeonOf, World) ?? player.AllianceIn(World);
        player.DungeonOf = 0;
        // Who breaks off names no boss, so the stage tells which one it was.
        if (World.Tables.All<JSCBossCfg>().Values.FirstOrDefault(row => row.bigtype == OfDungeon && row.CheckpointId == stage.id) is { } boss)
        {
            if (own == null || Left(boss, Run(own, World)) == 0) GiveBack(stage, player);
            else if (boss.id == Run(own, World).Boss) Hit(boss, player.Id, result.optParams?.lostHp ?? 0, own, World);
        }
        return new() { itemList = [] };
    }

    /// <summary>Others have struck the last blow while the player fought, or dissolved the alliance: that costs him nothing.</summary>
    static void GiveBack(JSCCheckpointCfg stage, Player player)
    {
        if (player.DungeonFights == 0) return;      // a new day has given it back
        player.DungeonFights--;
        player.Add(ItemData.POWER, (uint)stage.action);
    }

    static void Hit(JSCBossCfg boss, uint by, uint damage, Alliance alliance, World world)
    {
        var run = Run(alliance, world);
        var taken = Math.Min(damage, Left(boss, run));
        if (taken == 0) return;      // the last boss lies there until the week ends
        if (!run.Hurt.TryGetValue(boss.id, out var hurt)) run.Hurt[boss.id] = hurt = [];
        hurt[by] = hurt.GetValueOrDefault(by) + taken;
        if (Left(boss, run) > 0) return;
        foreach (var member in alliance.Here(world).Where(member => member.Id != by))
            member.Push(new Push13002 { bossID = boss.id.ToString(CultureInfo.InvariantCulture) });
        Reward(boss, by, hurt, alliance, world);
        if (world.Tables.Find<JSCBossCfg>(boss.nextBossID) != null) run.Boss = boss.nextBossID;
    }

    /// <summary>All who have done something to it, also those who have left since.</summary>
    static void Reward(JSCBossCfg boss, uint killer, Dictionary<uint, uint> hurt, Alliance alliance, World world)
    {
        var loot = world.Tables.All<JSCUnionLevelLootCfg>().Values.Where(row => row.bossID == boss.id).ToList();
        var isFirst = RivalOf(alliance, world) is not { } rival || Left(boss, Run(rival, world)) > 0;
        foreach (var (id, rank) in hurt.OrderByDescending(static it => it.Value).Select(static (it, i) => (it.Key, i + 1)))
        {
            if (world.Robots.Find(id) != null) continue;
            var rows = loot.Where(row => row.type == ForRank && row.rankmin <= rank && rank <= row.rankmax || row.type == ForRace && isFirst
                || row.type == ForKill && id == killer);
            world.Players.Get(id).Send(world, Letter, $"倒下的是{boss.name}，{Standing.Of(rank, who: "你出的力")}", [.. rows.SelectMany(static row => new[]
            {
                ((uint)row.itemID_1, (uint)row.itemNum_1), ((uint)row.itemID_2, (uint)row.itemNum_2), ((uint)row.itemID_3, (uint)row.itemNum_3),
                ((uint)row.itemID_4, (uint)row.itemNum_4),
            }).Where(static item => item.Item1 != 0)]);
        }
    }

    static uint Left(JSCBossCfg boss, DungeonRun run) =>
        (uint)Math.Max(0, boss.initHp - run.Hurt.GetValueOrDefault(boss.id, []).Values.Sum(static hurt => (long)hurt));

    static DungeonRun Run(Alliance alliance, World world)
    {
        var week = (Player.Today(world) + FromMondayOn) / Week;
        if (alliance.Dungeon.Week != week)
            alliance.Dungeon = new()
            {
                Week = week,
                Day = Math.Max(week * Week - FromMondayOn, Player.Today(world) + 1 - world.Today),
                Boss = world.Tables.All<JSCBossCfg>().Values.Where(static row => row.bigtype == OfDungeon).Min(static row => row.id)
            };
        return alliance.Dungeon;
    }

    /// <summary>The next alliance on the board fights the same bosses.</summary>
    static Alliance? RivalOf(Alliance own, World world)
    {
        var ranked = world.Shared<Alliances>().Ranked(world);
        var place = ranked.IndexOf(own);
        return ranked.ElementAtOrDefault(place == 0 ? 1 : place - 1);
    }
}

static partial class Code
{
    public const uint DungeonIsCleared = 3514;
}
