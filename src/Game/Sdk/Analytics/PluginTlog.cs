using System.Collections;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Bannerhall.Game;

/// <summary>Sends signed records of the player to the platforms' log collector: his role, finished tasks, offices won.</summary>
public sealed class PluginTlog : IPluginSDK
{
    public static readonly GameEventOfMany INIT = new("TLOG_INIT");
    public static readonly GameEventOfMany ROLE_PROPERTY = new("TLOG_ROLE_PROPERTY");
    public static readonly GameEvent<string, string?> TASK = new("TLOG_TASK");
    public static readonly GameEvent<string, string> HONOR = new("TLOG_HONOR");

    string appid = "";
    string? openid, zoneid, zonename;

    public override void Init()
    {
        Hear(INIT, OnInit);
        Hear(ROLE_PROPERTY, OnRoleProperty);
        Hear(TASK, OnTask);
        Hear(HONOR, OnHonor);
    }

    void OnInit(ZEvent ev)
    {
        (openid, zoneid, zonename) = (ev.Text(0), ev.Text(2), ev.Text(3));
        appid = BuildSettings.Get(ev.Text(1) == "wx" ? "tlogWxId" : "tlogQqId");
    }

    void OnRoleProperty(ZEvent ev) => Send("1", ev, "level", "name", "fight_value", "pay_total", "coin_1", "coin_2", "vip_level");
    void OnTask(ZEvent ev) => Send("2", ev, "task_id", "task_name", "status=1");
    void OnHonor(ZEvent ev) => Send("3", ev, "honor_id", "honor_name");

    /// <param name="members">The event's items by name; "name=value" is a member of its own.</param>
    void Send(string kind, ZEvent ev, params string[] members)
    {
        var record = new JsonObject
        {
            ["event_id"] = kind, ["event_time"] = (double)ZAD.TimeMgr.serverTime, ["appid"] = appid, ["openid"] = openid, ["zone_id"] = zoneid,
            ["zone_name"] = zonename,
            ["platform"] = "1", ["imei"] = PluginsSdkMgr.Instance.Game_getDeviceId,
        };
        for (var i = 0; i < members.Length; i++)
        {
            var fixedValue = members[i].Split('=');
            record[fixedValue[0]] = fixedValue.Length > 1 ? fixedValue[1] : ev.Text(i);
        }
        StartRoutine(SendLog(JSON.stringify(record)));
    }

    static IEnumerator SendLog(string jsonStr)
    {
        var host = BuildSettings.Get("tlogHost");
        if (host == "") yield break;      // nobody collects
        var body = Encoding.UTF8.GetBytes(jsonStr);
        var sign = Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(BuildSettings.Get("tlogKey")), body));
        var post = new WebPost(host + "/game/log", new ByteArrayContent(body), sign);
        yield return post;
        EDebug.Log(post.Error != null ? "tlog send error" + post.Error : post.Text);
    }
}
