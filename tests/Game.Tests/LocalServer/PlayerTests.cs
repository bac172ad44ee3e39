using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The player that the local server keeps.</summary>
public sealed class PlayerTests
{
    static uint Enter(SignedIn game)
    {
        MsgLogin.Instance.Init();
        Assert.Equal(0u, game.Ask(new Request10003 { uid = 337 }).code);
        game.Until(() => ZORUR.GameDataMgr.playerData.ID != 0);
        return ZORUR.GameDataMgr.playerData.Tili;
    }

    [Fact]
    public void Stamina_comes_back_with_time_up_to_what_the_level_holds()
    {
        using var game = SignedIn.At();
        Assert.Equal(100u, Enter(game));
        game.Prepare(static player => player.Spend(ItemData.POWER, 60));
        game.Until(static () => ZORUR.GameDataMgr.playerData.Tili == 40);

        game.Server.World.Clock.Advance(TimeSpan.FromSeconds(3 * 360 + 10));
        game.Prepare(player => player.Recover(game.Server.World));
        game.Until(static () => ZORUR.GameDataMgr.playerData.Tili == 43);
        game.Server.World.Clock.Advance(TimeSpan.FromDays(2));
        game.Prepare(player => player.Recover(game.Server.World));
        var most = (uint)game.Server.World.Tables.Find<JSCLeadUpgradeCfg>(1)!.energy;
        game.Until(() => ZORUR.GameDataMgr.playerData.Tili == most);
    }

    [Fact]
    public void Power_that_changes_outside_the_city_is_known_there()
    {
        using var game = SignedIn.At();
        Enter(game);
        game.Prepare(static player => player.Tell("power", 4321));
        game.Until(static () => ZORUR.GameDataMgr.playerData.Power == 4321);
    }

    [Fact]
    public void Whoever_takes_a_place_takes_over_what_was_worn_there()
    {
        const uint old = 1010, successor = 1008, sword = 3061011;
        using var game = SignedIn.At();
        Enter(game);
        game.Prepare(player =>
        {
            player.Join(successor, 1, game.Server.World);
            player.Give(sword, 1, game.Server.World);
            player.PutOn(player.Equipment.Owned.Values.First(), player.Hero(old), null, game.Server.World);
        });
        Assert.Equal(0u, game.Ask(new Request10305 { fightingList = [new() { location = 1, heroID = (int)successor }] }).code);
        Assert.Equal(successor, game.Player.Equipment.Owned.Values.Single().Hero);
    }

    [Fact]
    public void A_name_belongs_to_one_player_and_the_third_costs_gold()
    {
        using var game = SignedIn.At();
        Enter(game);
        game.Server.World.Players.Rename(game.Server.World.Players.Get(9), "沈青");
        Assert.Equal(Code.RoleNameTaken, Name("沈青"));
        Assert.Equal(Code.BadRoleName, Name("云"));
        Assert.Equal(0u, Name("云岚"));
        Assert.Equal(0u, Name("云岚岚"));
        Assert.Equal(300u, game.Player.Gold);
        Assert.Equal(0u, Name("云岚"));
        Assert.Equal(0u, Name("云岚"));      // the name he has
        Assert.Equal((200u, "云岚"), (game.Player.Gold, game.Player.Name));
        game.Prepare(static player => player.Spend(ItemData.GOLD, 150));
        Assert.Equal(Code.TooLittleGold, Name("江秋"));
        game.RestartServer();
        Assert.Equal("云岚", game.Player.Name);

        uint Name(string name) => game.Ask(new Request10051 { newRoleName = name }).code;
    }

    [Fact]
    public void Experience_raises_the_level_and_the_client_hears_of_it()
    {
        using var game = SignedIn.At();
        Enter(game);
        List<int> levels = [];
        ZEventCenter.AddEventListener(MsgLogin.LevelReached, levels.Add);
        game.Prepare(player => player.Gain(70, game.Server.World));
        game.Until(() => levels.Count > 0);
        game.Until(() => (ZORUR.GameDataMgr.playerData.Level, ZORUR.GameDataMgr.playerData.Exp) == (game.Player.Level, game.Player.Exp));
        game.Until(() => ZORUR.GameDataMgr.playerData.Tili == 100 + 30 * (game.Player.Level - 1));      // told a moment later
    }

    [Fact]
    public void A_price_that_names_an_item_twice_needs_both()
    {
        const uint Book = 1140001;
        var player = new Player { Bag = { [Book] = 5 } };
        Assert.Throws<Refusal>(() => player.Pay(((int)Book, 3), ((int)Book, 3)));
        player.Bag[Book] = 6;
        player.Pay(((int)Book, 3), ((int)Book, 3));
        Assert.Equal(0u, player.Holds(Book));
    }

    [Fact]
    public void Only_heroes_who_have_joined_lend_their_portrait()
    {
        using var game = SignedIn.At();
        Enter(game);
        string Portrait(uint hero) => game.Server.World.Tables.Find<JSCHerosCfg>((int)hero)!.largeIcon;
        Assert.Equal(Code.BadRequest, game.Ask(new Request10053 { newRoleIcon = Portrait(2001) }).code);
        Assert.Equal(0u, game.Ask(new Request10053 { newRoleIcon = Portrait(game.Player.Heroes.Keys.First()) }).code);
    }
}
