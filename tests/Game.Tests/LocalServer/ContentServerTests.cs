using System.Net;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class ContentServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("bannerhall-test-").FullName;
    readonly HttpClient http = Http.Client(TimeSpan.FromMinutes(2));
    readonly Server server;

    public ContentServerTests()
    {
        Write("content/allAssets/vsnum.uab", "1.2.3");
        Write("content/allAssets/vsconfig.uab", "files");
        Write("content/allAssets/ui/login.uab", "0123456789");
        Write("content/allcfgs/allcfgs_version.txt", "digest");
        Write("content/notes.txt", "新版本");
        Write("content/secret.txt", "not for clients");
        server = new Server(new ServerOptions { DataFolder = Path.Combine(folder, "data"), ContentFolder = Path.Combine(folder, "content") });
    }

    public void Dispose()
    {
        server.Dispose();
        http.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_version_list_leads_to_everything_else()
    {
        var list = JsonDocument.Parse(Get("/online/all_vs_cfg/Android/7/1_1.0.0_allvs_cfg.json?27912345").Text).RootElement;
        Assert.Equal(["normal", "first"], list.EnumerateArray().Select(static entry => entry.GetProperty("name").GetString()));
        var entry = list[0];
        Assert.Equal("1.2.3", entry.GetProperty("assetsvs").GetString());
        Assert.Equal(server.Address + "/login?", entry.GetProperty("serverurl")[0].GetString());
        Assert.Equal("1.2.3", Get(entry.GetProperty("assetsurl").GetString() + "vsnum.uab?1").Text);
        Assert.Equal("files", Get(entry.GetProperty("assetsurl").GetString() + entry.GetProperty("vscfg").GetString()).Text);
        Assert.Equal("digest", Get(entry.GetProperty("allcfgsUrl").GetString() + "allcfgs_version.txt").Text);
        Assert.Equal("新版本", Get("/online/version_cfg/7_update.txt").Text);
    }

    [Fact]
    public void Another_announcement_has_another_address_and_the_same_one_keeps_its_own()
    {
        var addresses = new[] { "今晚", "今晚", "明晚" }.Select(text =>
        {
            Write("content/pages/bulletin.txt", text);
            var entry = JsonDocument.Parse(Get("/online/all_vs_cfg/Android/7/1_1.0.0_allvs_cfg.json").Text).RootElement[0];
            var address = entry.GetProperty("bulletinurl").GetString();
            Assert.Equal(text, Get(entry.GetProperty("assetsurl").GetString() + address).Text);
            return address;
        }).ToArray();
        Assert.Equal(addresses[0], addresses[1]);
        Assert.NotEqual(addresses[0], addresses[2]);
    }

    [Theory]
    [InlineData(null, HttpStatusCode.OK, "0123456789")]
    [InlineData(4L, HttpStatusCode.PartialContent, "456789")]
    [InlineData(10L, HttpStatusCode.RequestedRangeNotSatisfiable, "")]
    public void A_download_goes_on_where_it_stopped(long? from, HttpStatusCode status, string text) =>
        Assert.Equal((status, text), Get("/test/allAssets/Android/ui/login.uab", from));

    [Theory]
    [InlineData("/test/allAssets/Android/../secret.txt")]
    [InlineData("/test/allAssets/Android/%2e%2e/secret.txt")]
    [InlineData("/test/allAssets/Android/..%2fsecret.txt")]
    [InlineData("/test/allAssets/Android/%2fetc%2fpasswd")]
    [InlineData("/test/allAssets/Android/missing.uab")]
    [InlineData("/secret.txt")]
    public void Nothing_else_is_served(string path) => Assert.Equal(HttpStatusCode.NotFound, Get(path).Status);

    [Fact]
    public void A_fault_is_no_empty_answer()
    {
        using var locked = new FileStream(Path.Combine(folder, "content/allAssets/vsnum.uab"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Assert.Equal(HttpStatusCode.InternalServerError, Get("/test/allAssets/Android/vsnum.uab").Status);
    }

    /// <summary>His day would begin, and what he has earned in the last one would be lost.</summary>
    [Fact]
    public void A_server_without_its_tables_lets_nobody_in()
    {
        var world = server.World;
        lock (world.Gate) Assert.Equal(Code.ServerFault, world.Routes.Answer("10003", "{}"u8, world.Players.Get(2000000001)).Code);
    }

    (HttpStatusCode Status, string Text) Get(string address, long? from = null)
    {
        if (address.StartsWith('/')) address = server.Address + address;
        using var request = new HttpRequestMessage(HttpMethod.Get,
            new Uri(address, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true }));
        if (from != null) request.Headers.Range = new RangeHeaderValue(from, null);
        using var response = http.Send(request);
        using var reader = new StreamReader(response.Content.ReadAsStream(), Encoding.UTF8);
        return (response.StatusCode, reader.ReadToEnd());
    }

    void Write(string name, string text)
    {
        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
