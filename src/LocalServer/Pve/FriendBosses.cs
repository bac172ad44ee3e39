using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Bosses that players find on the road and hunt with their friends. Robots find, share and fight them too.</summary>
sealed class FriendBosses : Feature
{
    const int Kind = 1;
    const int Stays = 2 * 3600, LongestFight = 900, MostAtOnce = 3;
    const double ChanceOfBoss = 0.12, ChanceOfInvitation = 0.25, ChanceOfHelp = 0.5;
    const int Round = 60, FirstLevel = 20, LevelsOfBoss = 5;
    const uint Won = 1, BrokenOff = 3, DamageOfPower = 30;
    const int LastBlow = 1, Found = 2, Helped = 3;      // kinds of rewards
    const int SpoilsLetter = 7;

    WildBosses Wild => World.Shared<WildBosses>();

    public override void BeginDay(Player player)
    {
        Forget();      // what has run out meanwhile counts for its own day
        if (player.Hunt.Day != GameDay.Of(Now)) (player.Hunt.Day, player.Hunt.Rewards) = (GameDay.Of(Now), 0);
    }

    /// <summary>"boss 2": so many were found.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "boss") return false;
        for (var i = 0; i < numbers[0]; i++) Appear(player.Id, player.Level);
        return true;
    }

    public override void Greet(Player player)
    {
        TellKills(player);
        if (IsOpen(player))
            player.Push(new Push12502 { rewardTimes = player.Hunt.Rewards, bossList = [.. KnownTo(player).Select(boss => Record(boss, player))] });
        WhileHere(player, Round, () =>
        {
            Forget();
            if (IsOpen(player)) Live(player);
        });
    }

    bool IsOpen(Player player) => player.HasOpened(Function.FriendBosses, World);

    /// <summary>Stages were won: their noise may have drawn a boss.</summary>
    public void Meet(Player player, uint stages)
    {
        if (!IsOpen(player) || KnownTo(player).Count(static boss => boss.IsAlive) >= MostAtOnce || Random.NextDouble() > 1 - Math.Pow(1 - ChanceOfBoss, stages))
            return;
        var boss = Appear(player.Id, player.Level);
        player.Push(new Push12504 { bossID = boss.Id });
        Tell(boss);
    }

    WildBoss Appear(uint finder, uint level)
    {
        var rows = World.Tables.All<JSCBossCfg>().Values.Where(static row => row.bigtype == Kind).OrderBy(static row => row.id).ToArray();
        var row = rows[Random.Next(Math.Clamp(((int)level - FirstLevel) / LevelsOfBoss + 1, 1, rows.Length))];
        var boss = new WildBoss { Id = $"{++Wild.LastId}", Row = row.id, Level = level, Finder = finder, Hunters = [finder], Until = Now + Stays };
        boss.Health = MostHealth(boss);
        Wild.All.Add(boss);
        return boss;
    }

    JSCBossCfg Row(WildBoss boss) => World.Tables.Find<JSCBossCfg>(boss.Row)!;
    uint MostHealth(WildBoss boss) => (uint)(Row(boss).initHp + boss.Level * Row(boss).GrowthHp);

    /// <summary>
    /// Bosses whose time is over, or whose row is gone. The client sees by itself when a living one leaves, but not when the reward for a killed one
    /// runs out: that comes by letter then.
    /// </summary>
    void Forget()
    {
        var gone = Wild.All.FindAll(boss => boss.Until <= Now || !World.Tables.All<JSCBossCfg>().ContainsKey(boss.Row));
        if (gone.Count == 0) return;
        Wild.All.RemoveAll(gone.Contains);
        gone.RemoveAll(static boss => boss.IsAlive);
        foreach (var boss in gone)
            foreach (var hunter in World.Players.Online.Where(player => boss.Hunters.Contains(player.Id))) hunter.Push(new Push12506 { bossID = boss.Id });
        foreach (var hunter in gone.SelectMany(Players).Distinct().ToList()) SendSpoils(hunter, gone);
    }

    /// <summary>What he could have fetched until now, and no more than on those days.</summary>
    void SendSpoils(Player hunter, List<WildBoss> gone)
    {
        var (hunt, sent) = (hunter.Hunt, new List<WildBoss>());
        foreach (var boss in gone.Where(boss => boss.Damage.ContainsKey(hunter.Id) && !boss.Rewarded.Contains(hunter.Id)).OrderBy(static boss => boss.Until))
        {
            if (GameDay.Of(boss.Until) is var day && hunt.Day < day) (hunt.Day, hunt.Rewards) = (day, 0);
            if (hunt.Rewards >= Setting(Config.boss_rewards)) continue;
            hunt.Rewards++;
            sent.Add(boss);
        }
        if (sent.Count == 0) return;
        var names = string.Join('、', sent.Select(boss => World.Tables.Find<JSCBossCfg>(boss.Row)?.name ?? "旧敌").Distinct());
        hunter.Send(World, SpoilsLetter, $"{names}的战利品等了你一天，给你送来了。",
            [.. sent.SelectMany(boss => Spoils(boss, hunter)).Select(static item => (item.itemID, item.itemNum))]);
    }

    /// <summary>Those that live, and those whose reward still waits.</summary>
    IEnumerable<WildBoss> KnownTo(Player player)
    {
        Forget();
        return Wild.All.Where(boss => boss.Hunters.Contains(player.Id)
            && (boss.IsAlive || boss.Damage.ContainsKey(player.Id) && !boss.Rewarded.Contains(player.Id)));
    }

    WildBoss Find(string? id, Player player) => KnownTo(player).FirstOrDefault(boss => boss.Id == id) ?? throw new Refusal(Code.BossIsGone);

    [Route]
    Response12505 List(Request12505 ask, Player player) =>
        new() { rewardTimes = player.Hunt.Rewards, bossList = [.. KnownTo(player).Select(boss => Record(boss, player))] };

    BossRecord Record(WildBoss boss, Player player) => new()
    {
        bossID = boss.Id, type = Kind, progress = boss.IsAlive ? BossRecord.Alive : BossRecord.Killed, isOwner = boss.Finder == player.Id ? 1u : 0,
        invited = boss.Finder != player.Id ? 0 : boss.IsShared ? BossRecord.HasInvited : BossRecord.MayInvite,
        lv = boss.Level, hp = boss.Health, monsterID = (uint)Row(boss).monsterID, survivalTime = (uint)Math.Max(0, boss.Until - Now),
        templateID = (uint)boss.Row,
    };

    /// <summary>Tells everybody whom it concerns how the boss is.</summary>
    void Tell(WildBoss boss)
    {
        foreach (var hunter in Players(boss))
        {
            if (KnownTo(hunter).Contains(boss)) hunter.Push(new Push12502 { rewardTimes = hunter.Hunt.Rewards, bossList = [Record(boss, hunter)] });
            else hunter.Push(new Push12506 { bossID = boss.Id });
        }
    }

    IEnumerable<Player> Players(WildBoss boss) => boss.Hunters.Select(id => Person.Played(id, World)).OfType<Player>();

    [Route]
    Response12501 Share(Request12501 ask, Player player)
    {
        var boss = Find(ask.bossID, player);
        Refuse.If(boss.Finder != player.Id || boss.IsShared || !boss.IsAlive, Code.BadRequest);
        var friends = player.Social.Friends.Where(id => Person.Played(id, World) is not { } friend || IsOpen(friend)).ToList();
        Refuse.If(friends.Count == 0, Code.NobodyToInvite);      // he can still invite those whom he makes friends with now
        boss.IsShared = true;
        boss.Hunters.UnionWith(friends);
        Tell(boss);
        return new();
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Friend_boss) return null;
        var boss = Find(ask.optParams?.bossID, player);
        Refuse.Unless(boss.IsAlive && Row(boss).CheckpointId == stage.id, Code.BossIsGone);
        Refuse.If(player.Stamina < stage.action, Code.TooLittle);
        boss.Until = Math.Max(boss.Until, Now + LongestFight);      // it doesn't leave in the middle of a fight
        player.Hunt.Boss = boss.Id;
        return null;
    }

    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Friend_boss) return null;
        Forget();
        var price = Math.Min(player.Stamina, (uint)stage.action);
        if (result.battleState != Won)
        {
            // A client breaks the fight off when somebody else has killed the boss, and reports no damage.
            if (result.battleState != BrokenOff || Wild.All.Find(boss => boss.Id == player.Hunt.Boss) is not { IsAlive: false } fought
                || !HasHelped(fought, player, 1)) return null;
            player.Spend(ItemData.POWER, price);
            return null;
        }
        // The client no longer knows a boss that was killed while the battle loaded
        var boss = Wild.All.Find(boss => boss.Id == player.Hunt.Boss && boss.Hunters.Contains(player.Id));
        Refuse.If(boss != null && Row(boss).CheckpointId != stage.id, Code.OutdatedBattle);
        player.Spend(ItemData.POWER, price);
        if (boss is { IsAlive: true }) player.Hunt.LastDamage = Hit(boss, player.Id, result.optParams.lostHp);
        else if (boss != null) HasHelped(boss, player, result.optParams.lostHp);
        player.Gain((uint)stage.exp, World);
        return new() { roleExp = (uint)stage.exp, itemList = [] };
    }

    /// <summary>Somebody was faster: who was fighting, too, has his part all the same.</summary>
    /// <returns>False when he had it before.</returns>
    bool HasHelped(WildBoss boss, Player player, uint damage)
    {
        if (!boss.Damage.TryAdd(player.Id, damage)) return false;
        CountKill(player);
        Tell(boss);
        return true;
    }

    /// <summary>A fight that nobody watches goes about as the last one did.</summary>
    [Route]
    Response12507 Sweep(Request12507 ask, Player player)
    {
        player.Recover(World);
        var boss = Find(ask.bossID, player);
        var stage = World.Tables.Find<JSCCheckpointCfg>(Row(boss).CheckpointId)!;
        Refuse.Unless(boss.IsAlive, Code.BossIsGone);
        Refuse.Unless(player.HasOpened(Function.SweepingBosses, World), Code.StageIsLocked);
        player.Spend(ItemData.POWER, (uint)stage.action);
        var usual = Math.Max(player.Hunt.LastDamage, player.Power * DamageOfPower);
        var damage = Hit(boss, player.Id, (uint)(usual * (0.9 + 0.2 * Random.NextDouble())));
        player.Gain((uint)stage.exp, World);
        return new() { exp = (uint)stage.exp, damage = damage, lastHp = boss.Health };
    }

    /// <returns>What the boss has really lost.</returns>
    uint Hit(WildBoss boss, uint attacker, uint damage)
    {
        damage = Math.Min(damage, boss.Health);
        boss.Health -= damage;
        boss.Damage[attacker] = boss.Damage.GetValueOrDefault(attacker) + damage;
        if (boss.IsAlive && boss.Health == 0) Die(boss, attacker);
        Tell(boss);
        return damage;
    }

    void Die(WildBoss boss, uint killer)
    {
        // Until the next day ends: what the letter brings then takes none of the prizes that the player could still fetch.
        (boss.Killer, boss.Until) = (killer, GameDay.Of(Now) + 2 * GameDay.Length - 1);
        foreach (var hunter in Players(boss))
        {
            if (hunter.Id != killer) hunter.Push(new Push12508 { bossID = boss.Id });
            if (boss.Damage.ContainsKey(hunter.Id)) CountKill(hunter);
        }
    }

    void CountKill(Player hunter)
    {
        hunter.Hunt.Kills++;
        TellKills(hunter);
    }

    void TellKills(Player player) =>
        player.Push(new Push12510
        {
            killedNum = player.Hunt.Kills,
            progressBoxes = [.. Boxes().Where(box => player.OpenedBoxes.Contains((uint)box.boxId)).Select(static box => (uint)box.boxId)]
        });

    [Route]
    Response12503 Claim(Request12503 ask, Player player)
    {
        var boss = Find(ask.bossID, player);
        Refuse.If(boss.IsAlive, Code.NothingToClaim);
        Refuse.If(player.Hunt.Rewards >= Setting(Config.boss_rewards), Code.NoEntriesLeft);
        boss.Rewarded.Add(player.Id);
        player.Hunt.Rewards++;
        var won = Spoils(boss, player);
        foreach (var item in won) player.Give(item.itemID, item.itemNum, World);
        player.Push(new Push12506 { bossID = boss.Id });
        return new() { rewardTimes = player.Hunt.Rewards, itemList = won };
    }

    ItemRecord[] Spoils(WildBoss boss, Player player)
    {
        var part = boss.Killer == player.Id ? LastBlow : boss.Finder == player.Id ? Found : Helped;
        var row = World.Tables.All<JSCBossRewardCfg>().Values.First(row => row.killtype == part);
        return [.. new[] { (row.ItemId_1, row.ItemNum_1), (row.ItemId_2, row.ItemNum_2), (row.reward_stone, row.stonenum) }
            .Where(static item => item is { Item1: > 0, Item2: > 0 })
            .Select(static item => new ItemRecord { itemID = (uint)item.Item1, itemNum = (uint)item.Item2 })];
    }

    [Route]
    Response12509 OpenBox(Request12509 ask, Player player)
    {
        var box = (uint)(Boxes().Find(box => box.skillBossNum == ask.index)?.boxId ?? 0);
        Refuse.If(box == 0 || player.Hunt.Kills < ask.index || player.OpenedBoxes.Contains(box), Code.NothingToClaim);
        player.OpenBoxes([box], World);
        return new();
    }

    List<BossBoxUnit> Boxes() => BossBoxUnit.Read(World.SettingText(Config.boss_boxes));

    /// <summary>
    /// Friends whom nobody plays find bosses of their own, and help with those that were shared. They don't take the one that the player is fighting from him.
    /// </summary>
    internal void Live(Player player)
    {
        var friends = player.Social.Friends.Select(World.Robots.Find).OfType<Robot>().Where(robot => robot.Away(Now) == 0).ToArray();
        if (friends.Length == 0) return;
        if (Random.NextDouble() < ChanceOfInvitation && KnownTo(player).Count(static boss => boss.IsAlive) < MostAtOnce)
        {
            var finder = friends[Random.Next(friends.Length)];
            var found = Appear(finder.Id, finder.Level);
            found.IsShared = true;
            found.Hunters.Add(player.Id);
            Tell(found);
        }
        foreach (var boss in KnownTo(player).Where(boss => boss is { IsAlive: true, IsShared: true } && Row(boss).CheckpointId != player.Fighting).ToList())
            if (Random.NextDouble() < ChanceOfHelp && friends[Random.Next(friends.Length)] is var helper && boss.Hunters.Contains(helper.Id))
                Hit(boss, helper.Id, helper.Power * DamageOfPower);
    }
}

static partial class Code
{
    public const uint BossIsGone = 12501, NobodyToInvite = 12502;
}
