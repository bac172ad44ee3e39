using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Members honour the banner, and what all have done together opens chests.</summary>
sealed class Worship : Feature
{
    const uint Kinds = 3, Noted = 9;      // row of "union_event"
    const int KeptDays = 30;

    public override void BeginDay(Player player)
    {
        if (player.AllianceIn(World) is { } own) player.KeepUnclaimed(EarnedBy(player, own, player.LastDay(World), World), World);
        player.Union.WorshippedToday.Clear();
        player.CloseBoxes(ChestsOf(World).Select(static chest => chest.Box));
    }

    /// <summary>The chests that he could have opened on a day, if he was a member then.</summary>
    static uint[] EarnedBy(Player player, Alliance alliance, long day, World world) =>
        alliance.Members[player.Id].JoinedAt >= GameDay.BeginOf(day + 1) ? []
            : [.. ChestsOf(world).Where(chest => alliance.WorshipOf(day) >= chest.Needed).Select(static chest => chest.Box)];

    /// <summary>He leaves: what he hasn't opened is kept for him. In his next alliance the same chests stand open until tomorrow.</summary>
    public static void KeepChests(Player leaver, Alliance alliance, World world)
    {
        var earned = EarnedBy(leaver, alliance, leaver.CampaignDay, world);
        leaver.KeepUnclaimed(earned, world);
        leaver.MarkOpened(earned);
    }

    /// <summary>Members whom nobody plays worship once in their hours. Whoever has been there since is made up for.</summary>
    public static void Visit(Alliance alliance, World world)
    {
        var today = Player.Today(world);
        if (alliance.Day != today)
        {
            alliance.EarlierWorship[alliance.Day] = alliance.Worship;
            if (alliance.EarlierWorship.Count > KeptDays) alliance.EarlierWorship.Remove(alliance.EarlierWorship.Keys.Min());
            (alliance.Day, alliance.Worship) = (today, 0);
            alliance.Worshippers.Clear();
        }
        foreach (var robot in alliance.RobotsOfToday(world))
            if (alliance.Worshippers.Add(robot.Id)) Honour(1 + robot.Level % Kinds, robot.Id, alliance, world);
    }

    [Route]
    Response12245 Tell(Request12245 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        Visit(own, World);
        uint Done(uint kind) => player.Union.WorshippedToday.Contains(kind) ? 1u : 0;
        return new() { isLowWorship = Done(1), isMiddleWorship = Done(2), isHighWorship = Done(3), activeValue = own.Worship };
    }

    [Route]
    void Honour(Request12247 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        var row = World.Tables.Find<JSCUnionWorshipCfg>((int)ask.worshipID);
        Refuse.If(row == null || player.Union.WorshippedToday.Contains(ask.worshipID), Code.BadRequest);
        player.Pay((row!.costItemID, row.costItemNum));
        player.Union.WorshippedToday.Add(ask.worshipID);
        Visit(own, World);
        player.Add(ItemData.CONTRIBUTE, (uint)row.addAttribute);
        Honour(ask.worshipID, player.Id, own, World);
        player.Did(Deed.Worshipped, World);
    }

    [Route]
    Response12249 OpenChest(Request12249 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        Visit(own, World);
        var (box, needed) = ChestsOf(World).FirstOrDefault(chest => chest.Box == ask.boxID);
        Refuse.If(box == 0 || player.OpenedBoxes.Contains(box) || own.Worship < needed, Code.NothingToClaim);
        return new() { itemList = player.OpenBoxes([box], World) };
    }

    static void Honour(uint kind, uint by, Alliance alliance, World world)
    {
        if (world.Tables.Find<JSCUnionWorshipCfg>((int)kind) is not { } row) return;
        alliance.Worship += (uint)row.addActive;
        alliance.Members[by].Contribution += (uint)row.addAttribute;
        alliance.Gain((uint)row.addExp, by, world);
        alliance.Note(Noted, by, world, world.Robots.Find(by)?.Away(world.Clock.Now) ?? 0);
    }

    static (uint Box, int Needed)[] ChestsOf(World world) => world.Tables.Find<JSCUnionConfigCfg>(1) is not { } row ? [] :
        [.. new[] { (row.boxID_1, row.needActiveValue_1), (row.boxID_2, row.needActiveValue_2), (row.boxID_3, row.needActiveValue_3),
            (row.boxID_4, row.needActiveValue_4) }
            .Select(static chest => ((uint)chest.Item1, chest.Item2))];
}
