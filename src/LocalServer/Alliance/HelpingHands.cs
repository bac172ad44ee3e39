using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A request for a hero's chips.</summary>
public sealed class HelpRequest
{
    public uint Hero { get; set; }

    /// <summary>Chips that members have given, and those of them that were collected.</summary>
    public uint Given { get; set; }
    public uint Collected { get; set; }
}

public sealed class HelpState
{
    public List<HelpRequest> Requests { get; set; } = [];
    public uint HelpsToday { get; set; }

    /// <summary>How far robots have come by the player's help; players count in their own requests.</summary>
    public Dictionary<uint, uint> Helped { get; set; } = [];
}

partial class Player
{
    public HelpState Help { get; set; } = new();
}

/// <summary>Members give each other chips of heroes.</summary>
sealed class HelpingHands : Feature
{
    const int Asking = 8, Chance = 2;      // one of so many rounds brings a chip
    const uint Empty = 0, Running = 1, Finished = 2;
    const uint HasAll = 2, TriesUsedUp = 7;      // errors that the client words

    public override void BeginDay(Player player)
    {
        player.KeepUnclaimed(BoxesOf(World).Where((_, i) => player.Help.HelpsToday >= HelpRules.Needed(i)), World);
        player.Help.HelpsToday = 0;
        player.Help.Helped.Clear();
        KeepChips(player, World);      // who comes once a day would find his places taken until the next
        player.Help.Requests.RemoveAll(it => it.Collected >= Needed(it.Hero, World));
        player.CloseBoxes(BoxesOf(World));
    }

    /// <summary>Chips that were given to him and not collected. Outside an alliance he can't come to them.</summary>
    public static void KeepChips(Player player, World world)
    {
        foreach (var request in player.Help.Requests)
        {
            player.KeepUnclaimed([(ChipOf(request.Hero, world), (int)(request.Given - request.Collected))]);
            request.Collected = request.Given;
        }
    }

    /// <summary>Members whom nobody plays give now and then.</summary>
    public static void Visit(Alliance alliance, World world)
    {
        if (!alliance.Robots(world).Any()) return;
        foreach (var player in alliance.Here(world))
            foreach (var request in player.Help.Requests)
                if (request.Given < Needed(request.Hero, world) && world.Random.Next(Chance) == 0)
                {
                    world.Watched(player);
                    request.Given++;
                }
    }

    [Route]
    Response15810 Own(Request15810 ask, Player player)
    {
        player.OwnAlliance(World);
        var help = player.Help;
        if (ask.boxID != 0)
        {
            var box = Array.IndexOf(BoxesOf(World), ask.boxID);
            Refuse.If(box < 0 || player.OpenedBoxes.Contains(ask.boxID) || help.HelpsToday < HelpRules.Needed(box), Code.NothingToClaim);
            player.OpenBoxes([ask.boxID], World);
        }
        else if (ask.receiveNum != 0)
        {
            var request = help.Requests.Find(it => it.Hero == ask.heroID);
            Refuse.If(request == null || ask.receiveNum > request.Given - request.Collected, Code.NothingToClaim);
            request!.Collected += ask.receiveNum;
            player.Give((uint)ChipOf(ask.heroID, World), ask.receiveNum, World);
        }
        else if (ask.heroID != 0)
        {
            Refuse.If(!player.Heroes.ContainsKey(ask.heroID) || Needed(ask.heroID, World) == 0 || help.Requests.Count >= HelpRules.Slots
                || help.Requests.Exists(it => it.Hero == ask.heroID), Code.BadRequest);
            help.Requests.Add(new() { Hero = ask.heroID });
        }
        return new()
        {
            finishHelpTimes = help.HelpsToday,
            HelpBoxRewardUnitList =
                [.. BoxesOf(World).Select(box => new Response15810.HelpBoxRewardUnit { id = box, time = player.OpenedBoxes.Contains(box) ? 1u : 0 })],
            UnionHelpUnitList = [.. help.Requests.Select(it => new Response15810.UnionHelpUnit
            {
                heroID = it.Hero, helpedChip = it.Given, receivedNum = it.Collected, state = it.Collected >= Needed(it.Hero, World) ? Finished : Running,
            }), .. Enumerable.Repeat(new Response15810.UnionHelpUnit { state = Empty }, Math.Max(0, HelpRules.Slots - help.Requests.Count))],
        };
    }

    [Route]
    Response15811 Others(Request15811 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        var error = ask.heroID == 0 ? 0 : Give(ask, own, player);
        var (free, paid) = Left(player);
        return new() { errNum = error, otherFreeHelpTimes = free, otherVipHelpTimes = paid, OtherHelpUnitList = [.. WhoAsks(own, player)] };
    }

    uint Give(Request15811 ask, Alliance own, Player player)
    {
        if (!WhoAsks(own, player).Any(it => it.accountID == ask.accountID && it.heroID == ask.heroID)) return HasAll;      // others were faster
        var (free, paid) = Left(player);
        if (free + paid == 0) return TriesUsedUp;
        if (free == 0) player.Spend(ItemData.GOLD, HelpRules.Price);
        player.Help.HelpsToday++;
        if (World.Robots.Find(ask.accountID) != null) player.Help.Helped[ask.accountID] = player.Help.Helped.GetValueOrDefault(ask.accountID) + 1;
        else if (World.Players.Get(ask.accountID) is var other && other.Help.Requests.Find(it => it.Hero == ask.heroID) is { } request)
            request.Given++;
        var level = World.Tables.Find<JSCUnionUpgradeCfg>((int)own.Level)!;
        player.GiveForDeed((uint)level.donate_reward, (uint)level.donate_reward_num, World);
        return 0;
    }

    (uint Free, uint Paid) Left(Player player)
    {
        var (used, most) = (player.Help.HelpsToday, (uint)(World.Tables.Find<JSCVipCfg>((int)player.VipLevel + 1)?.union_donate ?? 0));
        return used < HelpRules.FreeHelps ? (HelpRules.FreeHelps - used, most) : (0, HelpRules.FreeHelps + most - Math.Min(used, HelpRules.FreeHelps + most));
    }

    /// <summary>Every day some of the robots ask for a hero that they use; players ask as they like.</summary>
    IEnumerable<Response15811.OtherHelpUnit> WhoAsks(Alliance own, Player player)
    {
        var day = (uint)Player.Today(World);
        foreach (var other in own.Members.Keys.Where(id => id != player.Id && World.Robots.Find(id) == null).Select(World.Players.See))
            foreach (var request in other.Help.Requests.Where(it => it.Given < Needed(it.Hero, World)))
                yield return new() { accountID = other.Id, heroID = request.Hero, name = other.Name, receivedNum = request.Given };
        var (asking, wanted) = (0, 0u);
        foreach (var robot in own.Robots(World).OrderBy(robot => (robot.Id * 31 + day * 17) % 101))
        {
            if (asking++ >= Asking && wanted >= HelpRules.Needed(HelpRules.Slots - 1)) yield break;      // enough for the last box
            var hero = robot.Heroes[(int)(day % robot.Heroes.Length)].Row;
            var needed = (uint)Math.Max(1, hero.union_donate_piece);
            wanted += needed - robot.Level % needed;
            var received = robot.Level % needed + player.Help.Helped.GetValueOrDefault(robot.Id);
            if (received < needed) yield return new() { accountID = robot.Id, heroID = (uint)hero.id, name = robot.Name, receivedNum = received };
        }
    }

    static int ChipOf(uint hero, World world) => world.Tables.Find<JSCHerosCfg>((int)hero)?.next_ship ?? 0;
    static uint Needed(uint hero, World world) => (uint)(world.Tables.Find<JSCHerosCfg>((int)hero)?.union_donate_piece ?? 0);

    static uint[] BoxesOf(World world) =>
        world.Tables.Find<JSCUnionConfigCfg>(1) is { } row ? [(uint)row.donateboxID_1, (uint)row.donateboxID_2, (uint)row.donateboxID_3] : [];
}
