using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class DeveloperCommandTests
{
    [Fact]
    public void They_bring_a_player_further_than_he_has_played()
    {
        using var game = SignedIn.At();
        game.Prepare(player =>
        {
            foreach (var line in (string[])["name 云雀", "level 40", "hero 1001", "item 1140001 50", "stage 1003"])
                Assert.True(DeveloperCommands.Run(game.Server.World, player, line), line);
            foreach (var line in (string[])["", "level", "level high", "fly 3"])
                Assert.False(DeveloperCommands.Run(game.Server.World, player, line), line);
        });
        var player = game.Player;
        Assert.Equal(("云雀", 40u, true, true, false),
            (player.Name, player.Level, player.Heroes.ContainsKey(1001), player.HasPassed(1003), player.HasPassed(1004)));
        Assert.True(player.Holds(1140001) >= 50);
    }

    [Fact]
    public void Heroes_stop_at_the_highest_level_of_their_type()
    {
        using var game = SignedIn.At();
        uint PowerAt(int level)
        {
            game.Prepare(player => Assert.True(DeveloperCommands.Run(game.Server.World, player, $"lineup {level} 1001")));
            return game.Player.Heroes[1001].Power;
        }
        Assert.Equal(PowerAt(100), PowerAt(180));
        Assert.Equal(100u, game.Player.Heroes[1001].Level);
    }

    [Fact]
    public void Clients_may_not_send_them_unless_the_server_allows_it()
    {
        using var game = SignedIn.At();
        Assert.NotEqual(0u, game.Ask(new Request11101 { commands = "level 40" }).code);
        Assert.Equal(1u, game.Player.Level);
    }
}
