using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;
using Bannerhall.ContentBuilder;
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

    /// <summary>One wrong digit is damage: the day's copy takes its place.</summary>
    [Theory]
    [InlineData("""{"Version":44,"Again":4}""")]
    [InlineData("""{"Version":4,"Again":9}""")]
    [InlineData("""{"Version":8}""")]      // as an earlier server wrote it
    public void A_damaged_note_of_who_has_written_last_keeps_nobody_out(string note)
    {
        using var game = SignedIn.At(level: 42);
        game.Server.Dispose();
        File.WriteAllText(Path.Combine(game.ServerFolder, "world", "WrittenBy.json"), note);
        game.RestartServer();
        game.SignIn();
        Assert.Equal(42u, game.Player.Level);
    }

    /// <summary>Whatever is wrong with his document, the friends and opponents of a player go on, and his document stays as it is.</summary>
    [Fact]
    public void A_document_that_cannot_be_read_keeps_out_nobody_but_its_player()
    {
        const uint friend = 2000000007;
        using var game = SignedIn.At(level: 42);
        lock (game.Server.World.Gate)
        {
            game.Server.World.Players.Get(friend).Level = 50;
            game.Server.World.Routes.Answer("10003", "{}"u8, game.Server.World.Players.Get(friend));
            game.Player.Social.Friends.Add(friend);
        }
        game.Server.Dispose();
        var path = Path.Combine(game.ServerFolder, "players", $"{friend}.json");
        var whole = File.ReadAllText(path);
        var later = whole.Replace($"\"Version\": {PlayerUpgrades.OfThisServer.Latest}", "\"Version\": 99", StringComparison.Ordinal);
        Assert.NotEqual(whole, later);
        File.WriteAllText(path, later);
        game.RestartServer();
        game.SignIn();
        var world = game.Server.World;
        Assert.Equal(0u, game.Ask(new Request10033 { roleID = friend }).code);
        lock (world.Gate)
        {
            Assert.Equal(1u, Person.Of(friend, world).lv);
            world.Players.Get(friend).Send(world, "奖励", "", "", (ItemData.GOLD, 100));
            Assert.Equal(Code.PlayerIsNewer, Assert.Throws<Refusal>(() => world.Players.GetHimself(friend)).Code);
        }
        world.Save();
        Assert.Equal(later, File.ReadAllText(path));

        File.WriteAllText(path, whole);
        lock (world.Gate)
        {
            var himself = world.Players.GetHimself(friend);
            Assert.Same(himself, world.Players.Get(friend));
            Assert.Contains(friend, world.Players.Names.Values);      // others find him again, and rankings do
            Assert.Equal(50u, himself.Level);
            Assert.Equal(100u, Assert.Single(himself.Mail.Letters, static letter => letter.Title == "奖励").Items.Single().itemNum);
        }
    }

    [Fact]
    public void An_earlier_game_leaves_a_folder_alone_that_a_later_one_has_written()
    {
        using var game = SignedIn.At(level: 42);
        game.Server.Dispose();
        File.WriteAllText(Path.Combine(game.ServerFolder, "world", "WrittenBy.json"), """{"Version":99,"Again":99}""");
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

    [Fact]
    public void Who_wears_what_the_tables_have_lost_plays_on_without_it()
    {
        const uint hero = 1001, gone = 900111;
        using var game = SignedIn.At(level: 60);
        game.Prepare(player =>
        {
            player.Join(hero, 1, game.Server.World);
            player.Equipment.Owned["1"] = new() { Id = "1", Item = gone, Hero = hero };
            player.DefenseSouls.Owned["1"] = new() { Id = "1", Item = gone, Hero = hero };
            player.FateStones.Owned["1"] = new() { Id = "1", Item = gone, Hero = hero, Place = 1 };
            player.Pets.Owned["1"] = new() { Kind = gone + 1, Hero = hero };
        });
        game.ServerLog.Clear();
        game.RestartServer();
        game.SignIn();
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Equal(0u, game.Ask(new Request10967 { heroID = hero, tabsID = 1 }).code);      // the best fate stones
        var player = game.Player;
        Assert.Equal((gone, 0u, 0u), (player.Piece("1").Item, player.Piece("1").Hero, player.Stone("1").Hero));
        Assert.Equal(2, game.ServerLog.Count);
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

    /// <summary>An update has exchanged the prizes, bosses, floors and goods that his document names.</summary>
    [Fact]
    public void Who_has_saved_rows_that_are_gone_gets_what_he_has_earned()
    {
        const int gone = 900111, floorsBelow = 10, eventOfCards = 38;
        const uint free = 2001;
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        game.Prepare(player =>
        {
            Assert.True(DeveloperCommands.Run(world, player, $"event {eventOfCards}"));
            player.BeginDay(world);
            player.LuckyDraw.In(player.Running(eventOfCards, world)).Grand = [gone];
            player.Help.Requests = [new() { Hero = gone, Given = 1 }];
            (player.Wealth[ItemData.GOLD], player.Heroes[free]) = (RecoveryRules.RebirthPrice, new() { Id = free, Skills = { [gone] = 2 } });
            (player.Trial, player.Tower.Page) = (new() { IsRunning = true, Stage = gone }, gone);
            (player.Shop.Stocks[1], player.Shop.Bought[101]) = (new() { Goods = [gone] }, 1);
            world.Shared<WildBosses>().All.Add(new() { Row = gone, Hunters = [player.Id], Damage = { [player.Id] = 1 }, Killer = 1, Until = long.MaxValue });
        });
        Assert.Equal(0u, game.Ask(new Request10043 { heroID = free }).code);
        game.Ask(new Request12051 { shopType = 1 });
        Assert.Equal(1u, game.Player.Shop.Bought[101]);
        Assert.Equal(1u, game.Ask(new Request12001()).Body<Response12001>()!.mapId);
        Assert.Equal(10u * floorsBelow, Assert.Single(game.Ask(new Request14049()).Body<Response14049>()!.itemList).itemNum);
        world.Clock.Advance(TimeSpan.FromDays(3));
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Empty(game.ServerLog);
        Assert.Contains(game.Player.Mail.Letters, static letter => letter.Title == "首领奖励");
        var prizes = world.Tables.All<JSCLuckyTreasureCfg>().Values.Select(static row => (uint)row.itemId);
        Assert.Contains(game.Player.Mail.Letters, letter => letter.Title == "未领的奖励" && letter.Items.Exists(item => prizes.Contains(item.itemID)));
    }

    [Fact]
    public void What_was_learned_of_a_skill_goes_over_to_the_one_that_takes_its_place()
    {
        const uint hero = 2001, passive = 9002, former = 9013;
        using var game = SignedIn.At(level: 60);
        game.Prepare(player => player.Heroes[hero] = new() { Id = hero, Skills = { [former] = 40 } });
        game.Ask(new Request10003());
        Assert.Equal((40u, false), (game.Player.Heroes[hero].Skills[passive], game.Player.Heroes[hero].Skills.ContainsKey(former)));
    }

    /// <summary>He has others of its type that he never raised: they get nothing of it, and a skill that was out for a week comes back as it was.</summary>
    [Theory]
    [InlineData("9001,9008,9013", 9013)]
    [InlineData("9009,9007,9013", 9013)]
    [InlineData("9011,9001,9008", 9011)]
    public void What_was_learned_goes_to_no_other_skill_than_that_which_takes_its_place(string now, uint heir)
    {
        const uint hero = 1001, learned = 9011;
        using var game = SignedIn.At(level: 60, static player => player.Heroes[hero] = new() { Id = hero, Stars = 6, Skills = { [learned] = 40 } });
        var row = game.Server.World.Tables.Find<JSCHerosCfg>((int)hero)!;
        var before = row.skills;
        foreach (var (skills, raised) in new[] { (before, learned), (now, heir), (now, heir), ("9001,9008", heir), (before, learned) })
        {
            row.skills = skills;
            Assert.Equal(0u, game.Ask(new Request10003()).code);
            Assert.Equal([new(raised, 40)], game.Player.Heroes[hero].Skills.Where(static skill => skill.Value > 1));
        }
    }

    /// <summary>
    /// <c>Saved.json</c> has an entry in each place that the last step in <see cref="PlayerUpgrades"/> knew of. Whatever stands there is still read:
    /// who renames or drops something writes a step that carries it over, and leaves alone what is shared. Whoever saves more hears of it here as well, for
    /// earlier versions of the game have to keep away from that.
    /// </summary>
    [Fact]
    public void What_was_saved_is_still_read_and_what_is_saved_anew_has_its_step()
    {
        const string advice = "See \"When what is saved changes\" in src/LocalServer/README.md.";
        var names = Directory.EnumerateFiles(Folders.Find("src/LocalServer"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(static file => Regex.Matches(File.ReadAllText(file), @"\b[Ss]hared(?:\.Get)?<(\w+)>"))
            .Select(static use => use.Groups[1].Value).ToHashSet();
        SavedJson.Options.MakeReadOnly(populateMissingResolver: true);
        var documents = typeof(Player).Assembly.GetTypes().Where(type => names.Contains(type.Name)).Append(typeof(Player))
            .OrderBy(static type => type.Name, StringComparer.Ordinal).ToDictionary(static type => type.Name);
        var file = Path.Combine(Folders.Find("tests/Game.Tests/LocalServer"), "Saved.json");
        var noted = File.ReadAllText(file);
        var before = JsonNode.Parse(noted)!.AsObject();
        var player = before[nameof(Player)]!.AsObject();
        var version = PlayerUpgrades.VersionOf(player);
        Assert.True(version <= PlayerUpgrades.OfThisServer.Latest, "Saved.json knows of a step that is gone: take it back, too.");
        PlayerUpgrades.OfThisServer.Apply(player);
        JsonSerializerOptions strict = new(SavedJson.Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };
        foreach (var (name, document) in before)
        {
            var lost = Record.Exception(() => document.Deserialize(documents[name], strict))?.Message;
            Assert.True(lost == null, $"Players would lose what is saved in {name}: {lost} {advice}");
        }

        var shape = new JsonObject(documents.Select(static document => KeyValuePair.Create(document.Key, Filled(document.Value))));
        shape[nameof(Player)]![nameof(Player.Version)] = PlayerUpgrades.OfThisServer.Latest;
        var now = shape.ToJsonString(new() { WriteIndented = true, IndentSize = 1, NewLine = "\n" }) + "\n";
        if (now == noted) return;
        var place = now.Split('\n').Zip(noted.Split('\n')).First(static lines => lines.First != lines.Second).First.Trim(' ', ',');
        Assert.True(version < PlayerUpgrades.OfThisServer.Latest, $"What is saved has another shape at {place}. PlayerUpgrades needs one more step. {advice}");
        File.WriteAllText(file, now);
        Assert.Fail("Saved.json has the new shape now, and belongs to the change.");
    }

    /// <summary>
    /// <c>Owned.txt</c> lists what players may have, by its kind and ranges of ids. New rows get there by themselves, with the first run on a developer's
    /// machine, and belong to the change.
    /// </summary>
    [Fact]
    public void What_players_own_keeps_its_row_and_stays_what_it_is()
    {
        var set = TestTables.Set;
        var others = set.Tables.Where(static table => table.Name is "heros" or "hero_starTrain" or "hero_zhanhun" or "EmbattleNode" or "Pets" or "title"
            or "equip_gem" or "mitama_att_pool");
        HashSet<(string Kind, int Id)> rows =
        [
            .. set.Rows<JSCItemCfg>().Select(static row => (KindOf((PROP_TYPE)row.type), row.id)),
            .. others.SelectMany(static table => table.Rows.Select(row => (table.Name, (int)row[0]))),
        ];
        var file = Path.Combine(Folders.Find("tests/Game.Tests/LocalServer"), "Owned.txt");
        var noted = File.ReadAllLines(file);
        foreach (var line in noted)
        {
            var (kind, ids) = (line.Split(' ')[0], NumberList.Ints(line.Split(' ')[1], '-'));
            for (var id = ids[0]; id <= ids[^1]; id++)
                Assert.True(rows.Contains((kind, id)), $"Players may have {kind} {id}, and would lose it: its row is gone, or has become something else. "
                    + "See \"Take an item out\" in content/tables/README.md. If it was never released, take its line out of Owned.txt: "
                    + "the others in it come back.");
        }
        if (Environment.GetEnvironmentVariable("CI") != null) return;
        var ranges = rows.OrderBy(static row => row.Kind, StringComparer.Ordinal).ThenBy(static row => row.Id).Index()
            .GroupBy(static it => (it.Item.Kind, it.Item.Id - it.Index), static it => it.Item.Id)
            .Select(static range => $"{range.Key.Kind} {range.First()}-{range.Last()}").ToList();
        if (!ranges.SequenceEqual(noted)) File.WriteAllText(file, string.Join('\n', ranges) + "\n");

        static string KindOf(PROP_TYPE type) => type is PROP_TYPE.PT_EQUIP or PROP_TYPE.PT_BAOWU or PROP_TYPE.PT_MINGGE or PROP_TYPE.PT_DEFSOUL
            or PROP_TYPE.PT_WANNENG_DEFSOUL ? $"{type}" : "goods";
    }

    /// <summary>Something of a type, with an entry in each of its lists. Each number says what kind of number it is.</summary>
    static JsonNode? Filled(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        var saved = SavedJson.Options.GetTypeInfo(type);
        return saved.Kind switch
        {
            JsonTypeInfoKind.Object => new JsonObject(saved.Properties.Where(static member => member.Set != null)
                .OrderBy(static member => member.Name, StringComparer.Ordinal)
                .Select(static member => KeyValuePair.Create(member.Name, Filled(member.PropertyType)))),
            JsonTypeInfoKind.Enumerable => new JsonArray(Filled(saved.ElementType!)),
            JsonTypeInfoKind.Dictionary => new JsonObject((saved.KeyType!.IsEnum ? Enum.GetNames(saved.KeyType) : ["0"])      // saved by name
                .Select(key => KeyValuePair.Create(key, Filled(saved.ElementType!)))),
            _ when type == typeof(string) => "",
            _ when type.IsPrimitive && type != typeof(bool) => (int)Type.GetTypeCode(type),
            _ => JsonSerializer.SerializeToNode(Activator.CreateInstance(type)),
        };
    }

    /// <summary>It is known by the second in which it began. What to do when days begin at another hour stands in src/LocalServer/README.md.</summary>
    [Fact]
    public void A_week_that_began_before_an_update_goes_on()
    {
        const long monday = 1798405200;      // five in the morning
        var contest = SavedJson.Read<TopTenContest>(Encoding.UTF8.GetBytes($$"""{"Week":{{monday}}}"""));
        Assert.Equal(GameDay.WeekOf(monday + GameDay.Length), contest.Week);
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
