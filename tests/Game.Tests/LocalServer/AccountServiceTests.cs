using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class AccountServiceTests : IDisposable
{
    readonly TestGame game = new();
    readonly HttpClient http = Http.Client(TimeSpan.FromMinutes(2));

    public void Dispose()
    {
        http.Dispose();
        game.Dispose();
    }

    [Fact]
    public void An_account_is_registered_signs_in_and_changes_its_password()
    {
        Assert.Equal(10007, CodeOf(LogIn("关羽", "first")));      // the client registers on this code
        var registered = Ask(("cmdID", "6001"), ("password", Scramble("first")), ("username", "关羽")).GetProperty("data");
        Assert.Equal(1, registered.GetProperty("isNew").GetInt32());
        Assert.NotEqual(0, CodeOf(Ask(("cmdID", "6001"), ("password", Scramble("other")), ("username", "关羽"))));

        Assert.NotEqual(0, CodeOf(LogIn("关羽", "wrong")));
        Assert.NotEqual(0, CodeOf(ChangePassword("wrong", "second")));
        Assert.Equal(0, CodeOf(ChangePassword("first", "second")));
        Assert.NotEqual(0, CodeOf(LogIn("关羽", "first")));

        game.RestartServer();
        var data = LogIn("关羽", "second").GetProperty("data");
        var server = Assert.Single(data.GetProperty("servers").EnumerateArray());
        Assert.Equal(0, server.GetProperty("isHas").GetInt32());

        game.Connect(server.GetProperty("ports")[0].GetInt32());
        var uid = data.GetProperty("uid").GetUInt32();
        Assert.Equal(10016u, game.Ask(new Request10001 { uid = uid, token = "stolen" }).code);
        Assert.Equal(1u, game.Ask(new Request10001 { uid = uid, token = data.GetProperty("token").GetString()! }).Body<Response10001>()!.isNew);
        Assert.Equal(1, LogIn("关羽", "second").GetProperty("data").GetProperty("servers")[0].GetProperty("isLast").GetInt32());

        var kept = File.ReadAllText(Directory.GetFiles(game.ServerFolder, "accounts.json").Single());
        Assert.DoesNotContain("second", kept);
        Assert.DoesNotContain(Convert.ToBase64String(Encoding.UTF8.GetBytes("second")), kept);
    }

    [Fact]
    public void A_guest_gets_a_name_and_a_password_that_work()
    {
        var guest = Ask(("cmdID", "6011"), ("userType", "2")).GetProperty("data");
        var name = guest.GetProperty("username").GetString()!;
        Assert.Equal(0, CodeOf(Ask(("cmdID", "6003"), ("password", guest.GetProperty("password").GetString()!), ("username", name))));
        Assert.Equal(0, Ask(("username", name), ("serverID", "1"), ("cmdID", "6012")).GetProperty("data").GetProperty("queue").GetInt32());
    }

    [Fact]
    public void Where_an_older_list_of_accounts_was_put_back_nobody_gets_the_player_of_another()
    {
        var file = Path.Combine(game.ServerFolder, "accounts.json");
        game.Server.Accounts.Register("关羽", "first");
        var older = File.ReadAllText(file);
        var missing = game.Server.Accounts.Register("张飞", "first")!.Id;
        lock (game.Server.World.Gate) game.Server.World.Players.Get(missing);
        game.Server.Dispose();
        File.WriteAllText(file, older);
        game.RestartServer();
        Assert.True(game.Server.Accounts.Register("赵云", "first")!.Id > missing);
    }

    /// <summary>Whoever is refused is told why, and everything is as it was; whoever has an account gets in.</summary>
    [Fact]
    public void On_a_full_disk_nothing_is_promised()
    {
        var data = Ask(("cmdID", "6001"), ("password", Scramble("first")), ("username", "关羽")).GetProperty("data");
        Directory.CreateDirectory(Path.Combine(game.ServerFolder, "accounts.json.new"));
        Assert.Equal((int)Code.NoFiles, CodeOf(Ask(("cmdID", "6001"), ("password", Scramble("first")), ("username", "张飞"))));
        Assert.Equal((int)Code.NoFiles, CodeOf(Ask(("cmdID", "6011"), ("userType", "2"))));
        Assert.Equal((int)Code.NoFiles, CodeOf(ChangePassword("first", "second")));
        Assert.Equal(10008, CodeOf(LogIn("关羽", "second")));
        game.Connect();
        Assert.Equal(0u, game.Ask(new Request10001 { uid = data.GetProperty("uid").GetUInt32(), token = data.GetProperty("token").GetString()! }).code);
        Assert.Equal(0, CodeOf(LogIn("关羽", "first")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("cmdID=6011")]
    [InlineData("cmdID=6011&sign=00000000000000000000000000000000")]
    [InlineData("&&=%&%%%=1&sign")]
    public void What_is_not_signed_is_refused(string query) => Assert.NotEqual(0, CodeOf(Post(query)));

    [Fact]
    public void Forms_that_are_never_sent_whole_hold_up_nobody()
    {
        var address = new Uri(game.Server.Address);
        List<TcpClient> halves = [];
        for (var i = 0; i < 100; i++)
        {
            halves.Add(new(address.Host, address.Port));
            halves[^1].GetStream().Write(Encoding.ASCII.GetBytes(
                $"POST {(i % 2 == 0 ? "/pay/order" : "/login")} HTTP/1.1\r\nHost: {address.Authority}\r\nContent-Length: 100\r\n\r\na=1"));
        }
        var watch = System.Diagnostics.Stopwatch.StartNew();
        Assert.Equal(10007, CodeOf(LogIn("关羽", "first")));
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 20);      // with a thread for each it takes longer
        Assert.All(halves, static half => Assert.Equal(0, half.Available));      // none had to be answered or given up before
        watch.Restart();
        game.Server.Dispose();
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 20);      // nor the server's end, by a second each
        halves.ForEach(static half => half.Dispose());
    }

    static int CodeOf(JsonElement answer) => answer.GetProperty("code").GetInt32();

    JsonElement LogIn(string name, string password) =>
        Ask(("checkID", "device"), ("cmdID", "6003"), ("password", Scramble(password)), ("userType", "2"), ("username", name));

    JsonElement ChangePassword(string before, string after) =>
        Ask(("cmdID", "6009"), ("newPassword", Scramble(after)), ("oldPassword", Scramble(before)), ("username", "关羽"));

    /// <summary>Signs the fields and sends them as the client does.</summary>
    JsonElement Ask(params (string Key, string Value)[] fields)
    {
        var signed = string.Concat(fields.Select(static field => $"{field.Key}={field.Value}&")) + "key=" + BuildSettings.Get("signKey");
        var sign = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(signed)));
        return Post(string.Join('&', fields.Append(("sign", sign)).Select(static field => $"{field.Item1}={Uri.EscapeDataString(field.Item2)}")));
    }

    JsonElement Post(string query)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post,
            $"{BuildSettings.Get("accountHost")}/login?{query}") { Content = new FormUrlEncodedContent([new("", "")]) };
        using var response = http.Send(request);
        return JsonDocument.Parse(response.Content.ReadAsStream()).RootElement;
    }

    string Scramble(string password)
    {
        var key = Convert.FromHexString(BuildSettings.Get("encryptKey"));
        return Convert.ToHexStringLower([.. Encoding.UTF8.GetBytes(password).Select((b, i) => (byte)(b ^ key[i % 16]))]);
    }
}
