using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class TitleState
{
    public uint Worn { get; set; }

    /// <summary>The titles that the player has had, and when each runs out; 0 for never.</summary>
    [LastsForWeeks] public Dictionary<uint, long> Owned { get; set; } = [];
}

partial class Player
{
    const uint TitleItems = 6000000;
    const uint Champion = 12;

    public TitleState Titles { get; set; } = new();

    public bool HasTitle(uint title, World world) => Titles.Owned.TryGetValue(title, out var end) && (end == 0 || end > world.Clock.Now);

    /// <summary>A title is used like an item: title = item modulo 6000000.</summary>
    public void TakeTitle(uint item, World world)
    {
        var row = world.Tables.Find<JSCTitleCfg>((int)(item % TitleItems));
        Refuse.If(row == null, Code.BadRequest);
        var from = Math.Max(world.Clock.Now, Titles.Owned.GetValueOrDefault((uint)row!.id));      // another one lasts on
        Titles.Owned[(uint)row.id] = row.time_2 == 0 ? 0 : from + row.time_2 * GameDay.Length;
    }

    /// <summary>Takes off a title that has run out.</summary>
    public void EndTitle(World world)
    {
        if (Titles.Worn != 0 && !HasTitle(Titles.Worn, world)) Wear(0);
    }

    public void Wear(uint title)
    {
        Titles.Worn = title;
        Tell("title", title);
    }

    /// <summary>Titles that come by themselves: with the first sign-in, for passed stages, and for the first place in the arena.</summary>
    public void EarnTitles(World world)
    {
        foreach (var row in world.Tables.All<JSCTitleCfg>().Values)
            if (row.use != 0 && !Titles.Owned.ContainsKey((uint)row.id) && HasPassed(row.use)) TakeTitle((uint)row.id, world);
        if (world.Shared<ArenaRanks>().Places is [var first, ..] && first == Id && !HasTitle(Champion, world)) TakeTitle(Champion, world);
    }

    /// <summary>What all heroes gain by titles and by the level of achievement.</summary>
    public IEnumerable<(string Key, int Value)> HonourGains(World world)
    {
        foreach (var row in world.Tables.All<JSCTitleCfg>().Values.Where(row => HasTitle((uint)row.id, world)))
            foreach (var gain in row.Gains) yield return gain;
        if (world.Tables.Find<JSCAchievementCfg>((int)Achievements.Level + 1) is not { } level) yield break;
        yield return ("attack", level.attack);
        yield return ("hp", level.life);
        yield return ("phy_def", level.phy_def);
        yield return ("mag_def", level.magic_def);
    }
}

/// <summary>Shows the titles, and lets the player wear one.</summary>
sealed class TitleDesk : Feature
{
    const double BetweenLooks = 10;

    long lookedAt;

    public override void Greet(Player player)
    {
        player.EndTitle(World);
        player.EarnTitles(World);
        Always(BetweenLooks, () =>
        {
            foreach (var online in World.Players.Online.Where(online => online.Titles.Owned.Values.Any(end => end > lookedAt && end <= Now)))
            {
                World.Watched(online);
                online.EndTitle(World);
                online.UpdateHeroes(World);      // what the title gave goes with it
            }
            lookedAt = Now;
        });
    }

    [Route]
    Response15802 Show(Request15802 ask, Player player)
    {
        player.EndTitle(World);
        player.EarnTitles(World);
        switch ((TitleReqEnum)ask.titleType)
        {
            case TitleReqEnum.wear:
                Refuse.Unless(player.HasTitle(ask.titleId, World), Code.BadRequest);
                player.Wear(ask.titleId);
                break;
            case TitleReqEnum.off: player.Wear(0); break;
        }
        return new()
        {
            myTitleId = player.Titles.Worn,
            titleList =
            [
                .. player.Titles.Owned.Select(title => new Response15802.Title
                {
                    id = title.Key, haveType = (uint)(player.HasTitle(title.Key, World) ? TitleHaveEnum.Get : TitleHaveEnum.Overdue),
                    useType = (uint)(title.Value == 0 ? TitleUseEnum.Forever : TitleUseEnum.LimitInRecive), endTime = (uint)title.Value,
                }),
            ],
        };
    }
}
