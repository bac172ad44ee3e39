using System.Net;
using System.Security.Cryptography;
using System.Text;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What the services on the device and on the web get to hear of the game.</summary>
public sealed class ReportTests : IDisposable
{
    readonly TestGame game = new();

    static PluginsSdkMgr Manager => PluginsSdkMgr.Instance;
    static IEnumerable<string> Methods => SdkHost.Current.Calls.Select(static call => call.Method);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Analytics_hears_of_a_new_role_and_of_its_payment()
    {
        Manager.Object.Add<PluginsShushuSDK>().Init();
        PluginsSdkMgr.CREATEROLE.Raise(ZORUR.GameDataMgr.playerData.RisenRoleReport());
        Assert.Equal(["Init", "user_setOnce", "trackEvent", "user_set", "trackEvent", "trackEvent", "user_setOnce"], Methods);
        Assert.Equal(["player_register", "player_levelup", "client_beforelogin"],
            SdkHost.Current.Calls.Where(static call => call.Method == "trackEvent").Select(static call => (string)call.Arguments[0]!));

        PluginsSdkMgr.PAY_SUCCESS_SERVER.Raise(new PartnerOrder { price = "6", cpOrder = "o1", diamond_left = 5 }.Items());
        Assert.Equal("""{"amount":6}""", SdkHost.Current.Calls[^1].Arguments[0]);
        Assert.StartsWith("""{"diamond_left":5,"diamond_obtain":0,"product":"","order_no":"o1",""", (string)SdkHost.Current.Calls[^2].Arguments[1]!);
    }

    [Fact]
    public void Log_records_are_signed_each_by_its_own_text()
    {
        using var collector = new Collector();
        BuildSettings.Set("tlogHost", collector.Address);
        BuildSettings.Set("tlogKey", "key");
        BuildSettings.Set("tlogWxId", "wx-app");
        Manager.Init("""{"tlog":"1"}""");
        PluginTlog.INIT.Raise(["open", "wx", "1", "群英会"]);
        PluginTlog.TASK.Raise("7", "task");
        PluginTlog.HONOR.Raise("8", "office");
        game.Until(() => collector.Posts.Count == 2);
        foreach (var (sign, body) in collector.Posts) Assert.Equal(Convert.ToBase64String(HMACSHA1.HashData("key"u8, Encoding.UTF8.GetBytes(body))), sign);
        var task = JSON.parse(collector.Posts.Single(static post => post.Body.Contains("task_id")).Body)!.AsObject();
        Assert.Equal("event_id event_time appid openid zone_id zone_name platform imei task_id task_name status",
            string.Join(' ', task.Select(static member => member.Key)));
        Assert.Equal(("wx-app", "群英会", "1"), ((string?)task["appid"], (string?)task["zone_name"], (string?)task["status"]));
    }

    [Theory]
    [InlineData(80, 2)]
    [InlineData(81, 3)]
    public void Role_reports_are_encrypted_in_pieces(int length, int pieces)
    {
        using var key = RSA.Create(1024);
        BuildSettings.Set("tavimoKey", key.ToXmlString(includePrivateParameters: false));
        const int Piece = 172;
        var sent = TavimoSDK.RSACrypto(new string('a', length - 1) + " b");
        Assert.Equal(pieces * Piece, sent.Length);
        var read = string.Concat(sent.Chunk(Piece)
            .Select(piece => Encoding.UTF8.GetString(key.Decrypt(Convert.FromBase64String(new string(piece)), RSAEncryptionPadding.Pkcs1))));
        Assert.Equal(new string('a', length - 1) + "b", read);
    }

    [Fact]
    public void A_role_unknown_to_the_reporting_service_is_registered_before_it_is_reported_again()
    {
        using var key = RSA.Create(1024);
        BuildSettings.Set("tavimoKey", key.ToXmlString(includePrivateParameters: false));
        using var service = new Collector();
        service.Answer = path => path.StartsWith("/register") ? """{"result":"success"}""" : """{"result":"用户不存在"}""";
        var reports = new TavimoSDK();
        VersionMgr.Instance.Init($$"""[{"name":"1.0.0","sdkinfo":"a|tavmsdk-true|{{service.Address}}/|app"}]""");
        VersionMgr.Instance.CheckVersion();
        PluginsSdkMgr.LOGIN_SERVER_CONNECTION.Raise();
        PluginsSdkMgr.ROLEUPGRADE.Raise([7, "Name"]);
        game.Until(() => reports.Waiting == 0);
        Assert.Equal("uproleinfo register uproleinfo register uproleinfo register uproleinfo", string.Join(' ', service.Paths));
    }

    [Fact]
    public void Voice_messages_are_fetched_once_and_stay_in_their_folder()
    {
        var voice = Manager.Object.Add<PluginXunFei>();
        SdkHost.Current.Send(PluginsSdkMgr.ObjectName, "OnReceiveMessageIMClient", "s1");
        Assert.True(voice.IsExistSound("none", "s1"));
        Assert.True(voice.DownloadMsg("who", "text_s1", true, "x", "0"));
        Assert.Equal(["who", "s1", "1", "0", "x"], SdkHost.Current.Calls[^1].Arguments);
        Assert.False(voice.IsExistSound("none", "s1"));

        var sound = Path.GetTempFileName();
        SdkHost.Current.Send(PluginsSdkMgr.ObjectName, "OnDownloadMsgIMClient", sound + ";../../s1");
        Assert.True(File.Exists(sound));      // not taken
        SdkHost.Current.Send(PluginsSdkMgr.ObjectName, "OnDownloadMsgIMClient", sound + ";s1");
        Assert.True(File.Exists(PathUtil.SaySoundDataPath + "s1.rec"));
        Assert.Equal("StartPlayIMClientMgr", Methods.Last());
    }

    /// <summary>Takes posts and keeps them with their signatures.</summary>
    sealed class Collector : IDisposable
    {
        readonly HttpListener listener;
        readonly System.Collections.Concurrent.ConcurrentBag<(string? Sign, string Body)> posts = [];

        public Collector()
        {
            (listener, Address) = FreePort.Listen();
            _ = Listen();
        }

        public string Address { get; }
        public IReadOnlyCollection<(string? Sign, string Body)> Posts => posts;
        public System.Collections.Concurrent.ConcurrentQueue<string> Paths { get; } = [];
        public Func<string, string> Answer { get; set; } = static _ => "";

        public void Dispose() => listener.Close();

        async Task Listen()
        {
            try
            {
                while (true)
                {
                    var asked = await listener.GetContextAsync();
                    using (var body = new StreamReader(asked.Request.InputStream))
                        posts.Add((asked.Request.Headers["Authorization"], await body.ReadToEndAsync()));
                    var path = asked.Request.Url!.AbsolutePath;
                    Paths.Enqueue(path.Trim('/'));
                    asked.Response.Close(Encoding.UTF8.GetBytes(Answer(path)), willBlock: false);
                }
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { }      // the test has ended
        }
    }
}
