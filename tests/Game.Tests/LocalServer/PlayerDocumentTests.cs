using System.Text.Json;
using System.Text.Json.Nodes;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class PlayerDocumentTests
{
    [Theory]
    [InlineData("""{"gold":5}""", 50)]
    [InlineData("""{"Version":0,"gold":5}""", 50)]
    [InlineData("""{"Version":1,"gold":5}""", 50)]
    [InlineData("""{"Version":2,"money":5}""", 50)]
    [InlineData("""{"Version":3,"money":50}""", 50)]
    [InlineData("""{"Version":9,"money":50}""", 50)]
    public void A_document_takes_the_steps_that_it_has_not_taken(string text, int money)
    {
        var upgrades = new PlayerUpgrades(
            static player =>
            {
                player["money"] = (int)player["gold"]!;
                player.Remove("gold");
            },
            static player => player["money"] = 10 * (int)player["money"]!);
        var document = JsonNode.Parse(text)!.AsObject();
        upgrades.Apply(document);
        Assert.Equal(3, upgrades.Latest);
        Assert.Equal(money, (int)document["money"]!);
        Assert.False(document.ContainsKey("gold"));
    }

    [Fact]
    public void Progress_survives_and_the_other_versions_document_stays_at_hand()
    {
        using var game = SignedIn.At(level: 42);
        game.RestartServer();
        var path = Directory.GetFiles(Path.Combine(game.ServerFolder, "players"), "*.json").Single();
        var document = JsonNode.Parse(File.ReadAllText(path))!.AsObject();
        Assert.Equal(PlayerUpgrades.OfThisServer.Latest, (int)document["Version"]!);

        document["Version"] = 99;
        document["Later"] = "of a newer server";
        game.Server.Dispose();
        File.WriteAllText(path, document.ToJsonString());
        game.RestartServer();
        game.Connect();
        var account = game.Server.Accounts.Find("player")!;
        Assert.Equal(Code.PlayerIsNewer, game.Ask(new Request10001 { uid = account.Id, token = game.Server.Accounts.SignIn(account) }).code);
        game.Server.Dispose();
        Assert.Equal(document.ToJsonString(), File.ReadAllText(path));
    }

    [Fact]
    public void An_earlier_game_leaves_a_folder_alone_that_a_later_one_has_written()
    {
        using var game = SignedIn.At(level: 42);
        game.Server.Dispose();
        File.WriteAllText(Path.Combine(game.ServerFolder, "world", "WrittenBy.json"), """{"Version":99}""");
        var before = Files();
        game.RestartServer();
        game.Connect();
        var account = game.Server.Accounts.Find("player")!;
        Assert.Equal(Code.PlayerIsNewer, game.Ask(new Request10001 { uid = account.Id, token = game.Server.Accounts.SignIn(account) }).code);
        game.Server.Dispose();
        Assert.Equal(before, Files());

        string[] Files() => [.. Directory.GetFiles(game.ServerFolder, "*.json", SearchOption.AllDirectories).Where(static file => !file.Contains("copies"))
            .Order().Select(static file => file + File.ReadAllText(file))];
    }

    [Fact]
    public void Equipment_of_the_first_servers_is_still_there()
    {
        var document = JsonNode.Parse("""{"Equipment":{"Pieces":{"7":{"Id":"7","Item":3061011}},"Made":7}}""")!.AsObject();
        PlayerUpgrades.OfThisServer.Apply(document);
        var equipment = document["Equipment"].Deserialize<Wearables<OwnedPiece>>()!;
        Assert.Equal((3061011u, 1u, 7u), (equipment.Get("7").Item, equipment.Get("7").Level, equipment.Made));
    }

    [Theory]
    [InlineData("{}", 6)]
    [InlineData("""{"1001":{"Id":1001,"Stars":9}}""", 9)]
    public void Who_ascended_on_an_earlier_server_gets_his_stars_back(string former, int stars)
    {
        var heroes = JsonNode.Parse(former)!.AsObject();
        heroes["1101"] = new JsonObject { ["Id"] = 1101, ["Stars"] = 3 };
        var document = new JsonObject { ["Version"] = 2, ["Heroes"] = heroes };
        PlayerUpgrades.OfThisServer.Apply(document);
        Assert.Equal(stars, (int)heroes["1101"]!["Stars"]!);
    }

    sealed class Request19003 : Message;

    [Fact]
    public void Routes_asked_for_in_vain_are_listed_when_the_server_stops()
    {
        using var game = SignedIn.At(level: 1);
        Assert.Equal(Code.NotServedYet, game.Ask(new Request19003()).code);
        game.ServerLog.Clear();
        game.Server.Dispose();
        Assert.EndsWith(" 19003", Assert.Single(game.ServerLog));
    }
}
