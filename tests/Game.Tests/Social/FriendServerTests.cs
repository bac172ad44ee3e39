using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Friendship goes both ways, and stamina is given and taken once.</summary>
public sealed class FriendServerTests
{
    static SignedIn Play() => SignedIn.At(level: 30);

    static Robot Somebody(SignedIn game, bool isHere) =>
        game.Server.World.Robots.Near(30).First(robot => robot.Away(game.Server.World.Clock.Now) == 0 == isHere);

    [Fact]
    public void Who_is_there_accepts_and_sends_stamina_back()
    {
        using var game = Play();
        var friend = Somebody(game, isHere: true).Id;
        Assert.Equal(0u, game.Ask(new Request12301 { roleID = friend }).code);
        game.Until(() => game.Player.Social.Friends.Contains(friend));

        Assert.Equal(0u, game.Ask(new Request12313 { roleID = friend }).code);
        Assert.NotEqual(0u, game.Ask(new Request12313 { roleID = friend }).code);
        game.Until(() => game.Player.Social.Gifts.Contains(friend));

        var stamina = game.Player.Stamina;
        Assert.Equal(0u, game.Ask(new Request12317 { roleID = friend }).code);
        Assert.NotEqual(0u, game.Ask(new Request12317 { roleID = friend }).code);
        Assert.True(game.Player.Stamina > stamina);
        Assert.Equal(1u, game.Player.Social.TakenToday);
    }

    [Fact]
    public void Blocking_ends_a_friendship_and_unblocking_does_not_bring_it_back()
    {
        using var game = Play();
        var other = Somebody(game, isHere: false).Id;
        game.Prepare(player => player.Social.Friends.Add(other));
        Assert.Equal(0u, game.Ask(new Request12309 { roleID = other }).code);
        Assert.Empty(game.Player.Social.Friends);
        Assert.Equal(other, Assert.Single(game.Player.Social.Blocked));
        Assert.NotEqual(0u, game.Ask(new Request12301 { roleID = other }).code);
        Assert.Equal(0u, game.Ask(new Request12311 { roleID = other }).code);
        Assert.Empty(game.Player.Social.Blocked);
    }

    [Fact]
    public void Stamina_reaches_a_friend_who_has_not_come_yet_today()
    {
        using var game = Play();
        var friend = AnotherPlayer(game);
        game.Prepare(player =>
        {
            player.Social.Friends.Add(friend.Id);
            friend.Social.Friends.Add(player.Id);
            friend.BeginDay(game.Server.World);
            friend.CampaignDay--;
            friend.Social.GotToday = [player.Id];      // and taken: nothing waits
        });
        Assert.Equal(0u, game.Ask(new Request12313 { roleID = friend.Id }).code);
        Assert.Equal([game.Player.Id], friend.Social.Gifts);
    }

    [Fact]
    public void Who_was_blocked_cannot_accept_an_older_application()
    {
        using var game = Play();
        var other = AnotherPlayer(game);
        Assert.Equal(0u, game.Ask(new Request12301 { roleID = other.Id }).code);
        Assert.Equal([game.Player.Id], other.Social.Applicants);
        Assert.Equal(0u, game.Ask(new Request12309 { roleID = other.Id }).code);
        Assert.Empty(other.Social.Applicants);
    }

    static Player AnotherPlayer(SignedIn game)
    {
        const uint Id = 2000000007;
        Player? other = null;
        game.Prepare(_ => other = game.Server.World.Players.Get(Id));
        return other!;
    }

    [Fact]
    public void Other_players_are_recommended_and_nobody_applies_where_there_is_no_room()
    {
        using var game = Play();
        var other = AnotherPlayer(game);
        game.Prepare(player =>
        {
            other.Level = 60;
            game.Server.World.Players.Rename(other, "远客");
            player.Social.Friends = [.. game.Server.World.Robots.ByPower.Select(static robot => robot.Id).Take(200)];
            player.Social.Applicants = [game.Server.World.Robots.ByPower[200].Id];      // from when there was
            player.CampaignDay--;
        });
        game.Ask(new Request10003());
        Assert.Equal(other.Id, game.Ask(new Request12321()).Body<Response12321>()!.infoList[0].roleID);
        Assert.Empty(game.Player.Social.Applicants);
    }

    [Fact]
    public void An_application_is_answered_once()
    {
        using var game = Play();
        var (first, second) = (Somebody(game, isHere: true).Id, Somebody(game, isHere: false).Id);
        game.Prepare(player =>
        {
            player.BeginDay(game.Server.World);
            player.Social.Applicants = [first, second];
        });
        Assert.Equal(0u, game.Ask(new Request12305 { roleID = first }).code);
        Assert.Equal(0u, game.Ask(new Request12305 { roleID = first }).code);      // as when each has asked the other: no failure
        Assert.Equal(0u, game.Ask(new Request12327 { roleID = second }).code);
        Assert.NotEqual(0u, game.Ask(new Request12305 { roleID = second }).code);
        Assert.Equal(first, Assert.Single(game.Player.Social.Friends));
        Assert.Empty(game.Player.Social.Applicants);
    }

    [Fact]
    public void Boards_are_in_order_and_place_the_player()
    {
        using var game = Play();
        var board = (Response10855)game.Ask(new Request10855()).msgBody!;
        Assert.Equal(board.rankList.OrderByDescending(static row => row.lv).Select(static row => row.lv), board.rankList.Select(static row => row.lv));
        var above = game.Server.World.Robots.ByPower.Count(static robot => robot.Level > 30);
        Assert.InRange(board.rank, (uint)above + 1, (uint)game.Server.World.Robots.Count + 1);
    }

    /// <summary>Elite stages and daily challenges count for everybody, or whoever fights them is ahead of all at once.</summary>
    [Fact]
    public void Who_has_all_stars_of_his_level_stands_below_the_best_of_higher_levels()
    {
        using var game = SignedIn.At(level: 20);
        var world = game.Server.World;
        game.Prepare(player =>
        {
            foreach (var row in StageRules.OfTheRoad(world).Where(static row => row.need_role_level <= 20))
                player.Stages[(uint)row.id] = new StageRecord { IsPassed = true, Stars = 3, Goals = 7 };
        });
        var board = (Response10857)game.Ask(new Request10857()).msgBody!;
        Assert.InRange(board.rankList[0].star, board.star + 1, uint.MaxValue);
    }

    [Fact]
    public void Nobody_has_stars_of_stages_that_no_page_leads_to()
    {
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        world.Clock.Advance(TimeSpan.FromDays(300));
        var stages = StageRules.OfTheRoad(world).Where(static row => StageRules.HasTab(StageRules.KindOf(row))).ToList();
        var board = (Response10857)game.Ask(new Request10857()).msgBody!;
        Assert.All(board.rankList, row => Assert.InRange(row.star, 1u, 3 * (row.maxLayer + (uint)stages.Count(stage => stage.need_role_level <= row.lv))));
    }

    [Fact]
    public void A_newcomer_finds_friends_when_he_first_looks_and_never_again()
    {
        using var game = Play();
        game.Ask(new Request12321());
        var friends = game.Player.Social.Friends;
        Assert.NotEmpty(friends);
        Assert.Equal(friends.Order(), game.Player.Social.Gifts.Order());
        game.Prepare(static player => player.Social.Friends.Clear());
        game.Ask(new Request12321());
        Assert.Empty(friends);
    }

    [Fact]
    public void Who_has_sent_stamina_is_told_first_then_who_is_there()
    {
        using var game = Play();
        var (away, here, giver) = (Somebody(game, isHere: false).Id, Somebody(game, isHere: true).Id,
            game.Server.World.Robots.Near(30).Last(robot => robot.Away(game.Server.World.Clock.Now) > 0).Id);
        game.Prepare(player => (player.Social.Friends, player.Social.Gifts) = ([away, here, giver], [giver]));
        var told = Assert.IsType<Response12323>(game.Ask(new Request12323()).msgBody).friendList!;
        Assert.Equal([giver, here, away], told.Select(static record => record.roleID));
    }
}
