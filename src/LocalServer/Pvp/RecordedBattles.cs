using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Recorded battles, the latest of them.</summary>
public sealed class RecordedBattles
{
    const int Most = 30;

    public uint LastId { get; set; }
    public Dictionary<string, string> Texts { get; set; } = [];

    public string Add(string text)
    {
        var id = $"{++LastId}";
        Texts[id] = text;
        Texts.Remove($"{LastId - Most}");
        return id;
    }
}

/// <summary>Keeps the battles that clients have recorded, and shows them to whoever asks.</summary>
sealed class ArenaVideos : Feature
{
    const int Longest = 200_000, LongestBoast = 120;

    /// <summary>It belongs to the fight that goes on, or to the one just reported.</summary>
    [Route]
    Response10815 Keep(Request10815 ask, Player player)
    {
        Refuse.If(string.IsNullOrEmpty(ask.videoText) || ask.videoText.Length > Longest, Code.BadRequest);
        var id = World.Shared<RecordedBattles>().Add(ask.videoText);
        if (player.Arena.Rival != 0) player.Arena.Video = id;
        else if (player.Arena.Log is [{ Video: "" } last, ..]) last.Video = id;
        return new() { videoID = id };
    }

    [Route]
    Response10817 Show(Request10817 ask, Player player)
    {
        var text = World.Shared<RecordedBattles>().Texts.GetValueOrDefault(ask.videoID ?? "");
        Refuse.If(text == null, Code.BattleForgotten);
        return new() { videoText = text! };
    }

    /// <summary>Everybody reads of it, and may watch.</summary>
    [Route]
    void Share(Request11157 ask, Player player)
    {
        Refuse.If(ask.chatContent is not { Length: > 0 and <= LongestBoast }, Code.BadRequest);
        Refuse.Unless(World.Shared<RecordedBattles>().Texts.ContainsKey(ask.videoID ?? ""), Code.BattleForgotten);
        var message = Chats.By(player.Id, World, ask.chatContent!);
        (message.chatType, message.videoID) = (ChatType.Replay, ask.videoID!);
        Chats.SayToWorld(message, World);
    }
}

static partial class Code
{
    public const uint BattleForgotten = 10817;
}
