using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Bannerhall.Game;

/// <summary>
/// Reports accounts and roles to the Tavimo service, where the version record names one. Each report is encrypted for
/// the service; they go out one at a time, in their order.
/// </summary>
public sealed class TavimoSDK : IZUpdate
{
    const string Mark = "tavmsdk-true", UnknownAccount = "用户不存在";
    const int Register = -1, Entered = 1, Created = 2, Risen = 3, FirstOffer = 4, GoldSpent = 5;
    const int MostTries = 2, PieceLength = 40;

    sealed class QuestInfo(ZEvent ev, int type)
    {
        public readonly ZEvent Role = ev;
        public readonly int Type = type;
        public int TryCount;
    }

    readonly List<QuestInfo> requestList = [];
    WebPost? urlRequest;
    string address = "", appId = "";

    public TavimoSDK() => ZEventCenter.AddEventListener(PluginsSdkMgr.LOGIN_SERVER_CONNECTION, OnLoginServerConnection);

    /// <summary>How many reports still wait.</summary>
    public int Waiting => requestList.Count;

    public void ZUpdate()
    {
        if (urlRequest is { IsDone: true } done)
        {
            urlRequest = null;
            if (done.Error != null) EDebug.Log("A role report didn't arrive: " + done.Error);
            else TakeReply(done.Text);
        }
        if (requestList.Count == 0) AllUpdate.RemoveUpdate(this);
        else urlRequest ??= WebPost.Get(GetUrl(requestList[0]));
    }

    void OnLoginServerConnection()
    {
        (GameEventOfMany Told, EventFunc<ZEvent> Hears)[] reports =
        [
            (PluginsSdkMgr.CREATEROLE, OnCreatRole), (PluginsSdkMgr.ROLEUPGRADE, OnRoleup), (PluginsSdkMgr.ROLEENTERGAME, OnEnterGame),
            (PluginsSdkMgr.EV_PLAY_RMB, OnPay), (PluginsSdkMgr.USER_GOLD, OnUserGold),
        ];
        foreach (var (told, hears) in reports) ZEventCenter.RemoveEventListener(told.Name, hears);
        var info = (VersionMgr.Instance.currentVS?.sdkinfo ?? "").Split('|');
        var place = Array.IndexOf(info, Mark);
        if (!VersionMgr.enabled || place < 0 || place + 2 >= info.Length) return;
        (address, appId) = (info[place + 1], info[place + 2]);
        foreach (var (told, hears) in reports) ZEventCenter.AddEventListener(told.Name, hears);
    }

    void OnCreatRole(ZEvent ev)
    {
        SendRoleInfo(ev, Register);
        SendRoleInfo(ev, Created);
    }

    void OnEnterGame(ZEvent ev) => SendRoleInfo(ev, Entered);
    void OnRoleup(ZEvent ev) => SendRoleInfo(ev, Risen);
    void OnPay(ZEvent ev) => SendRoleInfo(ev, FirstOffer);
    void OnUserGold(ZEvent ev) => SendRoleInfo(ev, GoldSpent);

    void SendRoleInfo(ZEvent ev, int type)
    {
        requestList.Add(new(ev, type));
        AllUpdate.AddUpdate(this);
    }

    /// <summary>An account that the service doesn't know is registered first, and its report tried again.</summary>
    void TakeReply(string reply)
    {
        string? result;
        try
        {
            result = (JsonNode.Parse(reply) as JsonObject)?["result"]?.ToString();
        }
        catch (JsonException)
        {
            result = reply;      // no answer of the service's: the report is dropped
        }
        if (result == null) return;
        var head = requestList[0];
        if (result != "success" && reply.Contains(UnknownAccount, StringComparison.Ordinal) && head.Type != Register && head.TryCount <= MostTries)
        {
            head.TryCount++;
            requestList.Insert(0, new(head.Role, Register));
        }
        else requestList.RemoveAt(0);
    }

    string GetUrl(QuestInfo report) => address + (report.Type == Register ? "register?data=" : "uproleinfo?data=") + RSACrypto(JSON.stringify(Record(report)));

    /// <summary>The members are written in this order.</summary>
    JsonObject Record(QuestInfo report)
    {
        var role = report.Role;
        var platform = OperatingSystem.IsAndroid() ? "Android" : $"{Environment.OSVersion.Platform}";
        var record = report.Type == Register
            ? new JsonObject { ["password"] = "", ["username"] = platform + role.Text(0) }
            : new JsonObject { ["roleinfo"] = RoleInfo(report) };
        foreach (var (name, value) in (ReadOnlySpan<(string, JsonNode?)>)
        [
            ("agentgame", ""), ("app_id", appId), ("client_id", "1"), ("device", Device()), ("from", "3"), ("gameuser_id", role.Text(0)),
            ("timestamp", DateUtil.NowTicks), ("user_token", role.Text(16)),
        ]) record[name] = value;
        return record;
    }

    static JsonObject RoleInfo(QuestInfo report)
    {
        var role = report.Role;
        return new()
        {
            ["party_name"] = role.Text(9), ["role_balence"] = uint.TryParse(role.Text(12), out var gold) ? gold : 0, ["role_id"] = role.Text(0),
            ["role_level"] = role.Text(2), ["role_name"] = role.Text(1), ["role_type"] = report.Type, ["role_vip"] = role.Text(8),
            ["rolelevel_ctime"] = role.Text(5), ["rolelevel_mtime"] = "0", ["server_id"] = role.Text(3), ["server_name"] = role.Text(4),
        };
    }

    static JsonObject Device()
    {
        var (known, own) = (PluginsSdkMgr.Instance.Game_getDeviceId, PluginsSdkMgr.Instance.DeviceID);
        return new()
        {
            ["device_id"] = known == "unknown" ? own : known, ["deviceinfo"] = "null||null", ["local_ip"] = LocalAddress(), ["mac"] = "", ["userua"] = ""
        };
    }

    static string LocalAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(static one => one.OperationalStatus == OperationalStatus.Up && one.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .SelectMany(static one => one.GetIPProperties().UnicastAddresses).Select(static one => one.Address)
        .FirstOrDefault(static one => one.AddressFamily == AddressFamily.InterNetwork)?.ToString() ?? "127.0.0.1";

    /// <summary>Encrypted piece by piece, since the service's key takes only short ones. Spaces are lost on the way.</summary>
    public static string RSACrypto(string input)
    {
        using var key = RSA.Create();
        key.FromXmlString(BuildSettings.Get("tavimoKey"));
        return string.Concat(input.Replace(" ", "", StringComparison.Ordinal).Chunk(PieceLength)
            .Select(piece => Convert.ToBase64String(key.Encrypt(Encoding.UTF8.GetBytes(piece), RSAEncryptionPadding.Pkcs1))));
    }
}
