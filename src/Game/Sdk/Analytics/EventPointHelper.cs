using System.Collections;
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Posts each of the game's named events to the partner's server, where one is set.</summary>
public sealed class EventPointHelper : Component
{
    static readonly PerGame<EventPointHelper?> current = new();

    public static EventPointHelper? instance => current.Value.Alive();

    protected override void OnCreated()
    {
        current.Value = this;
        Object.KeepAcrossScenes = true;
    }

    public void SendPoint(string eventName)
    {
        var player = PluginsSdkMgr.Instance.isInitFinish ? Player.ID.ToString(CultureInfo.InvariantCulture) : "";
        StartRoutine(SendPoint(PlenxGameIdConfig.GetGameId(), player, PluginsSdkMgr.Instance.DeviceID, eventName));
    }

    public IEnumerator SendPoint(string gameId, string userId, string idfa, string eventName)
    {
        var address = PlenxGameIdConfig.GetSendPointUrl();
        if (address == "") yield break;
        var post = WebPost.Form(address,
            new OrderedDictionary<string, string> { ["gameId"] = gameId, ["userId"] = userId, ["idfa"] = idfa, ["event"] = eventName });
        yield return post;
        if (post.Error != null) EDebug.LogError(post.Error);
    }
}

partial class GameInitialize
{
    static partial void LoadChannelLogo()
    {
        PluginsSdkMgr.Instance.LoadLogo();
        if (EventPointHelper.instance == null) new SceneObject("EventPointHelperObj").Add<EventPointHelper>();
    }

    static partial void ReportStart() => PluginsSdkMgr.Instance.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_INIT_FINISH");
}

partial class GameDataMgr
{
    partial void OnAllCreated() => PluginsSdkMgr.Instance.isInitFinish = true;
}
