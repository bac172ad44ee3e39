using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A red packet with those who have taken from it.</summary>
public sealed class RedPacket
{
    public string Id { get; set; } = "";

    /// <summary>The row of "lucky_money".</summary>
    public uint Row { get; set; }

    /// <summary>0 for one of the alliance.</summary>
    public uint Sender { get; set; }
    public long SentAt { get; set; }
    public List<Share> Shares { get; set; } = [];

    public sealed record Share(uint Who, uint Amount, long At);

    public uint Take(uint who, JSCLuckyMoneyCfg row, World world)
    {
        var amount = Divide(row.itemNum, row.luckyNum, Shares.Select(static share => share.Amount), 1, world);
        Shares.Add(new(who, amount, world.Clock.Now));
        return amount;
    }

    /// <summary>Around an even share of what is left; the last one gets the rest.</summary>
    public static uint Divide(int total, int shares, IEnumerable<uint> taken, int least, World world)
    {
        var given = taken.ToList();
        var (left, people) = (total - given.Sum(static amount => (long)amount), shares - given.Count);
        if (people <= 1) return (uint)left;
        return (uint)Math.Clamp(left / people * (0.4 + 1.2 * world.Random.NextDouble()), least, left - (people - 1) * least);
    }
}

public sealed class PacketState
{
    public uint Sent { get; set; }
    public uint Taken { get; set; }

    /// <summary>Kinds taken of an alliance's own packets: each once a day, whichever alliance the player is in.</summary>
    public HashSet<int> OfAlliance { get; set; } = [];
}

partial class Player
{
    /// <summary>Red packets of members, today.</summary>
    public PacketState Packets { get; set; } = new();
}

/// <summary>Red packets of the alliance and of its members.</summary>
sealed class RedPackets : Feature
{
    const int Kept = 24, SendersChance = 12, AtBeginning = 3, KeptForPlayers = 3, FirstRow = 28, LastRow = 33, Announced = 7;

    public override void BeginDay(Player player) => player.Packets = new();

    /// <summary>Robots take what is there, and now and then one sends a packet.</summary>
    public static void Visit(Alliance alliance, World world)
    {
        Refresh(alliance, world);
        foreach (var packet in alliance.Packets.Concat(alliance.OwnPackets)) LetRobotsTake(packet, 1, alliance, world);
        if (world.Random.Next(SendersChance) == 0 && AllianceLife.Somebody(alliance, world) is { } sender)
            Send(alliance, sender.Id, (uint)world.Random.Next(FirstRow, LastRow + 1), world);
    }

    [Route]
    Response12225 OfAlliance(Request12225 ask, Player player)
    {
        var own = Own(player);
        return new()
        {
            luckyMoneyList = [.. own.OwnPackets.Select(packet =>
            {
                var best = packet.Shares.MaxBy(static share => share.Amount);
                return new Response12225.UnionLuckyMoneyInfo
                {
                    luckyUID = packet.Id, luckyID = packet.Row, getNum = (uint)packet.Shares.Count,
                    state = player.Packets.OfAlliance.Contains(RowOf(packet).moneyType) ? 1 : HasTaken(packet, player),
                    maxRoleID = best?.Who ?? 0, maxRoleName = best == null ? "" : Person.Of(best.Who, World).name,
                };
            })],
        };
    }

    [Route]
    Response12227 TakeOfAlliance(Request12227 ask, Player player)
    {
        var (row, amount) = Take(Own(player).OwnPackets, ask.luckyUID, player);
        Refuse.Unless(player.Packets.OfAlliance.Add(row.moneyType), Code.NothingToClaim);
        return new() { itemID = (uint)row.itemID, itemNum = amount };
    }

    [Route]
    void Send(Request12229 ask, Player player)
    {
        var own = Own(player);
        var row = World.Tables.Find<JSCLuckyMoneyCfg>((int)ask.luckyID);
        Refuse.If(row == null || ask.luckyID is < FirstRow or > LastRow, Code.BadRequest);
        Refuse.If(player.Packets.Sent >= Limits(player).luckySendTimes, Code.NoEntriesLeft);
        player.Pay((row!.consume_id, row.consume_price));
        player.Packets.Sent++;
        foreach (var (item, count) in new[] { (row.giveItemID_1, row.giveItemNum_1), (row.giveItemID_2, row.giveItemNum_2),
            (row.giveItemID_3, row.giveItemNum_3) }.Take(row.giveNum))
            player.GiveForDeed((uint)item, (uint)count, World);
        Send(own, player.Id, ask.luckyID, World);
    }

    [Route]
    Response12231 CountSent(Request12231 ask, Player player) => new() { sendTimes = player.Packets.Sent };

    [Route]
    Response12233 OfMembers(Request12233 ask, Player player)
    {
        const int shownShares = 20;
        var own = Own(player);
        return new()
        {
            getTimes = player.Packets.Taken, luckyMoneyList = [.. own.Packets.Select(packet => Tell(packet, player))],
            luckyMoneyGetList = [.. own.Packets.SelectMany(static packet => packet.Shares.Select(share => (packet, share)))
                .OrderByDescending(static it => it.share.At).Take(shownShares)
                .Select(it => Tell(it.packet, it.share))],
        };
    }

    [Route]
    Response12235 TakeOfMember(Request12235 ask, Player player)
    {
        var own = Own(player);
        Refuse.If(player.Packets.Taken >= Limits(player).luckyRobTimes, Code.NoEntriesLeft);
        var (row, amount) = Take(own.Packets, ask.luckyUID, player);
        player.Packets.Taken++;
        var packet = own.Packets.Find(it => it.Id == ask.luckyUID)!;
        return new() { itemID = (uint)row.itemID, itemNum = amount, luckyMoneyGetInfo = Tell(packet, packet.Shares[^1]) };
    }

    [Route]
    Response12237 RankKind(Request12237 ask, Player player)
    {
        var shares = Own(player).OwnPackets.Where(packet => RowOf(packet).moneyType == ask.moneyType).SelectMany(static packet => packet.Shares)
            .OrderByDescending(static share => share.Amount).ToList();
        return new()
        {
            myRank = (uint)shares.FindIndex(share => share.Who == player.Id) + 1, myRobValue = shares.Find(share => share.Who == player.Id)?.Amount ?? 0,
            unionLuckyMoneyRankList =
                [.. shares.Select((share, i) => (Of: Person.Of(share.Who, World), share, i)).Select(static it => new Response12237.LuckyMoneyRankInfo
            {
                getRoleID = it.share.Who, getRoleName = it.Of.name, getRoleIcon = it.Of.icon, robValue = it.share.Amount, rank = (uint)it.i + 1,
            })],
        };
    }

    [Route]
    Response12239 RankSenders(Request12239 ask, Player player) => new()
    {
        sendLuckyMoneyRankList = [.. Own(player).Packets.GroupBy(static packet => packet.Sender).Select(sent => (Of: Person.Of(sent.Key, World), sent))
            .Select(it => new Response12239.LuckyMoneyRankInfo
        {
            roleID = it.sent.Key, roleName = it.Of.name, roleIcon = it.Of.icon, sendTimes = (uint)it.sent.Count(),
            sendValue = (uint)it.sent.Sum(packet => RowOf(packet).consume_price),
        })],
    };

    [Route]
    Response12241 RankTakers(Request12241 ask, Player player) => new()
    {
        robLuckyMoneyRankList = [.. Own(player).Packets.SelectMany(packet =>
            packet.Shares.Select(share => (share.Who, Worth: (double)share.Amount * RowOf(packet).consume_price / RowOf(packet).itemNum)))
            .GroupBy(static it => it.Who).Select(taken => (Of: Person.Of(taken.Key, World), taken)).Select(static it => new Response12241.LuckyMoneyRankInfo
            {
                roleID = it.taken.Key, roleName = it.Of.name, roleIcon = it.Of.icon, robTimes = (uint)it.taken.Count(),
                robValue = (uint)Math.Ceiling(it.taken.Sum(static share => share.Worth)),
            })],
    };

    [Route]
    Response12243 WhoTook(Request12243 ask, Player player) => new()
    {
        luckyMoneyRankList = [.. (Own(player).Packets.Find(packet => packet.Id == ask.luckyUID)?.Shares
            ?? []).Select(share => (Of: Person.Of(share.Who, World), share)).Select(static it =>
            new Response12243.LuckyMoneyRankInfo { roleID = it.share.Who, roleName = it.Of.name, roleIcon = it.Of.icon, robValue = it.share.Amount })],
    };

    static void Send(Alliance alliance, uint sender, uint row, World world)
    {
        var packet = new RedPacket { Id = Guid.NewGuid().ToString("N"), Row = row, Sender = sender, SentAt = world.Clock.Now };
        alliance.Packets.Add(packet);
        if (alliance.Packets.Count > Kept) alliance.Packets.RemoveAt(0);
        foreach (var member in alliance.Here(world)) member.Push(new Push12182 { luckyMoneyInfo = Tell(packet, member, world) });
        if (world.Robots.Find(sender) == null) world.Announce(alliance.Here(world), Announced, Person.Of(sender, world).name);
    }

    Alliance Own(Player player)
    {
        var own = player.OwnAlliance(World);
        Refresh(own, World);
        return own;
    }

    /// <summary>Every day the alliance gives one packet of each kind, and some members have sent theirs before anybody looks.</summary>
    static void Refresh(Alliance alliance, World world)
    {
        var today = Player.Today(world);
        if (alliance.PacketDay == today) return;
        alliance.PacketDay = today;
        alliance.Packets.RemoveAll(packet => packet.SentAt < world.Clock.Now - GameDay.Length);
        var level = world.Tables.Find<JSCUnionUpgradeCfg>((int)alliance.Level)!;
        alliance.OwnPackets = [.. new[] { level.copperLuckyID, level.goldLuckyID, level.soulLuckyID }.Select(row =>
            new RedPacket { Id = $"{alliance.Id}-{today}-{row}", Row = (uint)row, SentAt = world.Clock.Now })];
        foreach (var packet in alliance.OwnPackets) LetRobotsTake(packet, world.Random.Next(2, 6), alliance, world);
        for (var i = 0; i < AtBeginning && AllianceLife.Somebody(alliance, world) is { } sender; i++)
        {
            Send(alliance, sender.Id, (uint)world.Random.Next(FirstRow, LastRow + 1), world);
            LetRobotsTake(alliance.Packets[^1], world.Random.Next(1, 5), alliance, world);
        }
    }

    /// <summary>They leave some for those who come later.</summary>
    static void LetRobotsTake(RedPacket packet, int most, Alliance alliance, World world)
    {
        var row = world.Tables.Find<JSCLuckyMoneyCfg>((int)packet.Row)!;
        for (var i = 0; i < most && packet.Shares.Count < row.luckyNum - KeptForPlayers; i++)
            if (AllianceLife.Somebody(alliance, world) is { } robot && !packet.Shares.Exists(share => share.Who == robot.Id)) packet.Take(robot.Id, row, world);
    }

    (JSCLuckyMoneyCfg Row, uint Amount) Take(List<RedPacket> packets, string? id, Player player)
    {
        var packet = packets.Find(it => it.Id == id);
        Refuse.If(packet == null || HasTaken(packet, player) == 1, Code.BadRequest);
        var row = RowOf(packet!);
        Refuse.If(packet!.Shares.Count >= row.luckyNum, Code.PacketIsEmpty);
        var amount = packet.Take(player.Id, row, World);
        player.Give((uint)row.itemID, amount, World);
        return (row, amount);
    }

    JSCVipCfg Limits(Player player) => World.Tables.Find<JSCVipCfg>((int)player.VipLevel + 1)!;
    JSCLuckyMoneyCfg RowOf(RedPacket packet) => World.Tables.Find<JSCLuckyMoneyCfg>((int)packet.Row)!;

    static uint HasTaken(RedPacket packet, Player player) => packet.Shares.Exists(share => share.Who == player.Id) ? 1u : 0;

    LuckyMoneyRecord Tell(RedPacket packet, Player player) => Tell(packet, player, World);
    static LuckyMoneyRecord Tell(RedPacket packet, Player player, World world) => new()
    {
        luckyUID = packet.Id, luckyID = packet.Row, sendName = Person.Of(packet.Sender, world).name, getNum = (uint)packet.Shares.Count,
        state = HasTaken(packet, player),
    };

    LuckyMoneyGetRecord Tell(RedPacket packet, RedPacket.Share share) => new()
    {
        getRoleID = share.Who, getRoleName = Person.Of(share.Who, World).name, sendRoleID = packet.Sender, sendRoleName = Person.Of(packet.Sender, World).name,
        getValue = share.Amount, luckyID = packet.Row,
    };
}

/// <summary>A packet that the server has given out.</summary>
public sealed class GivenPackets
{
    public Dictionary<string, List<RedPacket.Share>> Taken { get; set; } = [];
}

/// <summary>Packets that the server gives to everybody at fixed times, each in somebody's name.</summary>
sealed class ServerPackets : Feature
{
    const int Round = 10, Kept = 20;
    const uint Robbers = 12;

    public override void Greet(Player player)
    {
        if (!player.IsOnline) return;
        HashSet<string> told = [];
        TellOfNew();
        WhileHere(player, Round, TellOfNew);

        void TellOfNew()
        {
            foreach (var row in World.Tables.All<JSCLuckyMoneyNormalCfg>().Values)
                if (Find(row) is { } id && told.Add(id) && !TakenFrom(id).Exists(share => share.Who == player.Id))
                    player.Push(new Push14002 { lmInfo = Tell(id, row) });
        }
    }

    [Route]
    Response14001 Take(Request14001 ask, Player player)
    {
        var row = RowOf(ask.lmUID);
        var shares = TakenFrom(ask.lmUID);
        if (shares.Exists(share => share.Who == player.Id) || shares.Count >= row.luckyNum) return new() { rewardList = [] };
        var amount = RedPacket.Divide(row.itemNum, row.luckyNum, shares.Select(static share => share.Amount), row.minimum, World);
        shares.Add(new(player.Id, amount, Now));
        player.Give((uint)row.itemID, amount, World);
        return new() { rewardList = [new() { itemID = (uint)row.itemID, itemNum = amount }] };
    }

    [Route]
    Response14003 WhoTook(Request14003 ask, Player player)
    {
        var row = RowOf(ask.lmUID);
        return new()
        {
            robList = [.. TakenFrom(ask.lmUID).Select(share => new Response14003.RobInfo
            {
                roleID = share.Who, roleName = Person.Of(share.Who, World).name, itemID = (uint)row.itemID, itemNum = share.Amount
            })],
        };
    }

    /// <summary>Today's packet of a row while it lies there.</summary>
    string? Find(JSCLuckyMoneyNormalCfg row) => Find(row, Setting(Config.red_packet_seconds));

    string? Find(JSCLuckyMoneyNormalCfg row, int seconds)
    {
        var midnight = GameDay.Midnight(Now);
        var sent = midnight + (long)TimeSpan.Parse(row.sendTime, CultureInfo.InvariantCulture).TotalSeconds;
        return Now >= sent && Now < sent + seconds ? $"{row.id}-{sent}" : null;
    }

    JSCLuckyMoneyNormalCfg RowOf(string? id)
    {
        var row = int.TryParse(id?.Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? World.Tables.Find<JSCLuckyMoneyNormalCfg>(number)
            : null;
        // Whoever came last sees it as long as the first.
        Refuse.If(row == null || Find(row, 2 * Setting(Config.red_packet_seconds)) != id, Code.PacketIsEmpty);
        return row!;
    }

    /// <summary>Some are always faster.</summary>
    List<RedPacket.Share> TakenFrom(string id)
    {
        var all = World.Shared<GivenPackets>().Taken;
        if (all.TryGetValue(id, out var shares)) return shares;
        if (all.Count >= Kept) all.Clear();
        all[id] = shares = [];
        if (RowById(id) is { } row)
            foreach (var robot in World.Robots.ByPower.Where(robot => robot.Away(Now) == 0).Take((int)Math.Min(Robbers, row.luckyNum / 2)))
                shares.Add(new(robot.Id, RedPacket.Divide(row.itemNum, row.luckyNum, shares.Select(static share => share.Amount), row.minimum, World), Now));
        return shares;
    }

    JSCLuckyMoneyNormalCfg? RowById(string id) => World.Tables.Find<JSCLuckyMoneyNormalCfg>(int.Parse(id.Split('-')[0], CultureInfo.InvariantCulture));

    Push14002.LmInfo Tell(string id, JSCLuckyMoneyNormalCfg row)
    {
        var owner = World.Robots.ByPower[row.id % World.Robots.Count];
        return new()
        {
            lmUID = id, lmID = (uint)row.id, lmType = (uint)row.type, roleID = owner.Id, roleName = owner.Name, roleLv = owner.Level,
            roleVipLv = owner.VipLevel, roleIcon = owner.Icon, rolePower = owner.Power,
        };
    }
}

static partial class Code
{
    public const uint PacketIsEmpty = 3742;
}
