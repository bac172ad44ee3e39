using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class ArchiveTests
{
    public static TheoryData<string, string, bool> Damages()
    {
        var cases = new TheoryData<string, string, bool>();
        foreach (var file in new[] { "accounts.json", "players/100001.json", "world/Alliances.json" })
            foreach (var damage in new[] { "empty", "half", "garbled", "no player", "a name twice", "a gap", "a folder", "gone" })
                cases.Add(file, damage, true);
        cases.Add("players/100001.json", "no folder", true);
        cases.Add("world/Alliances.json", "no folder", true);
        cases.Add("accounts.json", "half", false);
        cases.Add("players/100001.json", "half", false);
        return cases;
    }

    /// <summary>The last good copy takes a damaged file's place; without one the game still starts, and the player is told.</summary>
    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_file_costs_nobody_the_game(string file, string damage, bool hasCopy)
    {
        using var game = SignedIn.At(level: 42);
        lock (game.Server.World.Gate) game.Server.World.Shared<Alliances>().LastFounded = 1234;
        game.Server.Dispose();
        var data = game.ServerFolder;
        var path = Path.Combine(data, file);
        var text = File.ReadAllBytes(path);
        File.Delete(path);
        if (damage == "a folder") Directory.CreateDirectory(path);
        else if (damage == "no folder") Directory.Delete(Path.GetDirectoryName(path)!, recursive: true);
        else if (damage != "gone")
            File.WriteAllBytes(path, damage switch
            {
                "empty" => [],
                "no player" => Hollow(file),
                "a name twice" => Encoding.UTF8.GetBytes(new Regex("""("\w+":)""").Replace(Encoding.UTF8.GetString(text), "$1 0, $1", 1)),
                "a gap" => Gap(file, text),
                "half" => text[..(text.Length / 2)],
                _ => [.. text.Select(static letter => (byte)(letter ^ 0x55))],
            });
        if (!hasCopy) Directory.Delete(Path.Combine(data, "copies"), recursive: true);

        game.RestartServer();
        Assert.Equal(hasCopy || file != "accounts.json", game.Server.Accounts.Find("player") != null);
        if (file == "accounts.json") Assert.Equal(hasCopy, File.Exists(path));
        if (game.Server.Accounts.Find("player") == null) game.Server.Accounts.Register("player", "secret");
        game.SignIn();
        var isPlayer = file.StartsWith("players", StringComparison.Ordinal);
        Assert.Equal(hasCopy || !isPlayer ? 42u : 1u, game.Player.Level);
        Assert.Equal(isPlayer, game.Player.Mail.Letters.Exists(static letter => letter.Title.StartsWith("存档", StringComparison.Ordinal)));
        lock (game.Server.World.Gate) Assert.Equal(1234u, game.Server.World.Shared<Alliances>().LastFounded);
        Assert.Contains(game.ServerLog, line => line.Contains(file));
        Assert.Equal(damage is "gone" or "no folder" ? 0 : 1, Directory.GetFileSystemEntries(Path.GetDirectoryName(path)!, "*.damaged-*").Length);
    }

    /// <summary>Others see him first, in a ranking, and the server stops before he comes.</summary>
    [Fact]
    public void Who_was_away_when_his_file_was_restored_is_told()
    {
        using var game = SignedIn.At(level: 42);
        game.Server.Dispose();
        File.WriteAllText(Path.Combine(game.ServerFolder, "players", "100001.json"), "");
        game.RestartServer();
        lock (game.Server.World.Gate) Assert.Equal(42u, game.Server.World.Players.See(100001).Level);
        game.RestartServer();
        game.SignIn();
        Assert.Contains(game.Player.Mail.Letters, static letter => letter.Title == "存档已恢复");
    }

    /// <summary>What is JSON and yet no such document.</summary>
    static byte[] Hollow(string file) => file switch
    {
        "accounts.json" => "[]"u8.ToArray(),
        "players/100001.json" => """{ "Id": 100001, "Name": "player", "Level": 42, "Bag": null }"""u8.ToArray(),
        _ => "{}"u8.ToArray(),
    };

    /// <summary>An entry of a list is nothing, or an account has lost its password.</summary>
    static byte[] Gap(string file, byte[] text)
    {
        var document = JsonNode.Parse(text)!;
        if (file == "accounts.json") document[0]!.AsObject().Remove("Hash");
        else document[file == "players/100001.json" ? "Heroes" : "Known"]!["5"] = null;
        return Encoding.UTF8.GetBytes(document.ToJsonString());
    }

    /// <summary>A document that can't be opened now is whole for all one knows: nothing takes its place, and saving goes on.</summary>
    [Fact]
    public void What_cannot_be_opened_is_not_damaged()
    {
        using var game = SignedIn.At(level: 42);
        lock (game.Server.World.Gate) game.Server.World.Shared<Alliances>().LastFounded = 1234;
        game.Server.Dispose();
        game.RestartServer();
        var world = game.Server.World;
        using (new FileStream(Path.Combine(game.ServerFolder, "world", "Alliances.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            lock (world.Gate) Assert.ThrowsAny<IOException>(() => world.Shared<Alliances>());
            world.Save();
        }
        lock (world.Gate) Assert.Equal(1234u, world.Shared<Alliances>().LastFounded);
    }

    /// <summary>Its channel asks until it hears that a payment is settled, and never again.</summary>
    [Fact]
    public void A_payment_is_settled_when_it_is_saved()
    {
        const int offer = 3;
        using var game = SignedIn.At(level: 42);
        var desk = new ChannelDesk(game.Server.World);
        var blocked = Path.Combine(game.ServerFolder, "written.txt.new");
        Directory.CreateDirectory(blocked);
        Assert.Throws<IOException>(() => desk.Settle(game.Player.Id, offer, "order"));
        Directory.Delete(blocked);
        var paid = game.Player.Vip.Paid;
        Assert.True(desk.Settle(game.Player.Id, offer, "order"));
        Assert.Equal(paid, game.Player.Vip.Paid);
        Assert.Contains("\"order\"", File.ReadAllText(Path.Combine(game.ServerFolder, "world", "PaymentBook.json")));
    }

    /// <summary>The player hears of it from the second failure on, and that everything was written in the end.</summary>
    [Fact]
    public void A_disk_that_takes_nothing_is_told()
    {
        using var game = SignedIn.At(level: 42);
        var world = game.Server.World;
        var blocked = Path.Combine(game.ServerFolder, "written.txt.new");
        Directory.CreateDirectory(blocked);
        game.Prepare(static player => player.Level = 43);
        world.Save();
        world.Save();
        Assert.Equal(game.ServerFolder, world.Unsaved?.Folder);
        Directory.Delete(blocked);
        world.Save();
        Assert.Null(world.Unsaved);
        game.Server.Dispose();
        game.RestartServer();
        Assert.Equal(43u, game.Player.Level);
    }

    /// <summary>Rounds that wait for a slow one would keep all workers from the downloads, and the player at the login screen.</summary>
    [Fact]
    public void A_slow_round_of_saving_has_no_other_wait_for_it()
    {
        using var game = SignedIn.At();
        var world = game.Server.World;
        lock (world.Gate)      // holds up the first of them, or one of the server's own
        {
            var rounds = Enumerable.Range(0, 3).Select(_ => new Thread(() => world.SaveInTurn()) { IsBackground = true }).ToArray();
            foreach (var round in rounds) round.Start();
            Assert.True(SpinWait.SpinUntil(() => rounds.Count(static round => !round.IsAlive) >= 2, TimeSpan.FromMinutes(2)));
        }
    }

    /// <summary>The day of the opening stays, whatever the clock says at one start.</summary>
    [Theory]
    [InlineData("2026-05-01", "2026-09-01", "2026-05-01")]      // as always
    [InlineData("2026-05-01", "2026-03-01", "2026-05-01")]      // a clock before the opening
    [InlineData("2026-05-01", "2001-01-01", "2026-05-01")]      // an empty battery
    [InlineData("2001-01-01", "2026-09-01", "2026-09-01")]      // opened with an empty battery, which is full by now
    [InlineData("0001-01-01", "2026-09-01", "2026-09-01")]
    [InlineData("3026-01-01", "2026-09-01", "2026-09-01")]
    public void The_opening_day_stays(string opened, string started, string expected)
    {
        var opening = new Opening { At = Day(opened), Day = 100 };
        opening.Since(Day(started).ToUnixTimeSeconds(), "");
        Assert.Equal(Day(expected).ToUnixTimeSeconds(), opening.Since(Day("2026-09-02").ToUnixTimeSeconds(), ""));
    }

    static DateTimeOffset Day(string text) => DateTimeOffset.Parse(text + "T12:00Z", CultureInfo.InvariantCulture);

    /// <summary>What is left tells the day: how old the server was, or who came first.</summary>
    [Theory]
    [InlineData("""{"At":null,"Day":32}""", "2026-08-01")]
    [InlineData("""{"At":null,"Day":1000000}""", "2026-05-01")]
    [InlineData("{}", "2026-05-01")]
    [InlineData("""{"Day":32}""", "2026-05-01")]
    public void A_lost_opening_day_is_found_again(string text, string expected)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            var log = new List<string>();
            var archive = new Archive(folder, log.Add);
            archive.Write([new("players/1.json", Created("2026-05-01")), new("players/2.json", Created("2026-06-01")), new("players/3.json", "{"u8.ToArray())]);
            File.WriteAllText(Path.Combine(folder, "Opening.json"), text);
            var opening = archive.Read("Opening.json", SavedJson.Read<Opening>).Document ?? new Opening();
            Assert.Equal(Day(expected).ToUnixTimeSeconds(), opening.Since(Day("2026-09-01").ToUnixTimeSeconds(), folder));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }

        static byte[] Created(string day) => JsonSerializer.SerializeToUtf8Bytes(new { CreatedAt = Day(day).ToUnixTimeSeconds() });
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_stops_nothing()
    {
        using var game = SignedIn.At(level: 42);
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();      // files are as old as the machine says, whatever hour the game has
        long year = 365 * 86400, card = now + 20 * 86400, forEver = long.MaxValue;
        game.Prepare(player =>
        {
            (player.StaminaAt, player.ShookAt, player.Snatching.TruceUntil) = (now + year, now + year, now + year + 3600);
            (player.Vip.Cards[1], player.Vip.Cards[2]) = (card, forEver);
        });
        game.Server.Dispose();
        foreach (var file in Directory.GetFiles(Path.Combine(game.ServerFolder, "players"), "*.json"))
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(365));
        game.RestartServer();
        var player = game.Player;
        Assert.InRange(player.StaminaAt, now - 60, now + 60);
        Assert.InRange(player.ShookAt, now - 60, now + 60);
        Assert.InRange(player.Snatching.TruceUntil, now + 3540, now + 3660);
        Assert.Equal((card, forEver), (player.Vip.Cards[1], player.Vip.Cards[2]));
    }

    [Theory]
    [InlineData(false, "old old")]      // killed while the files were written
    [InlineData(true, "new new")]       // killed while they were moved to their places
    public void What_is_written_together_is_there_together_after_a_kill(bool isWritten, string expected)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            new Archive(folder, Assert.Fail).Write([new("a/player", "old"u8.ToArray()), new("b/alliances", "old"u8.ToArray())]);
            File.WriteAllText(Path.Combine(folder, "b/alliances.new"), "new");
            if (isWritten) File.WriteAllText(Path.Combine(folder, "a/player"), "new");
            if (isWritten) File.WriteAllText(Path.Combine(folder, "written.txt"), "a/player\nb/alliances");
            var archive = new Archive(folder, Assert.Fail);
            Assert.Equal(expected,
                string.Join(' ',
                new[] { "a/player", "b/alliances" }.Select(name => archive.Read(name, static text => Encoding.UTF8.GetString(text)).Document)));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
