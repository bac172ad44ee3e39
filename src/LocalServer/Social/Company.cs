using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// What makes the server lively: the players whom nobody plays think about applications, send stamina back, answer, and
/// talk a little. They do so only in their hours, the rest waits until then.
/// </summary>
sealed class Company : Feature
{
    const int ToWorld = 1, ToNewFriend = 3;
    public const int InAnswer = 2;
    const int Round = 20, ChanceOfTalk = 9, ChanceOfNews = 12;      // seconds; one of so many rounds
    const int Recruited = 1, LinesBefore = 8, Minute = 60, HighestLevel = 100;

    public override void Greet(Player player)
    {
        // Nobody likes to come into an empty room.
        for (var i = World.Shared<WorldChat>().Said.Count; i < LinesBefore; i++) TalkToWorld((LinesBefore - i) * 7 * Minute);
        if (player.IsOnline) Visit(player);
        WhileHere(player, Round, () => Visit(player));
    }

    /// <summary>Somebody has been asked to be a friend.</summary>
    public static void ThinkAbout(uint id, Player player, World world) => Soon(id, player, world, () => Accept(id, player, world));

    public static void ReturnGift(uint id, Player player, World world) => Soon(id, player, world, () => player.TakeGift(id, world));

    /// <summary>Answers what was said last: several messages in a row get one answer.</summary>
    public static void Answer(uint id, Player player, World world) => Soon(id, player, world, () =>
    {
        if (player.Chat.Unanswered.TryGetValue(id, out var words)) Say(id, InAnswer, words, player, world);
    });

    public static void OfNewFriend(uint id, Player player, World world) => Soon(id, player, world, () => Say(id, ToNewFriend, "", player, world));

    static void Soon(uint id, Player player, World world, Action act)
    {
        if (world.Robots.Find(id) == null || !Person.IsHere(id, world)) return;
        world.Agenda.After(1.5 + 3 * world.Random.NextDouble(), () =>
        {
            act();
            world.Players.Touch(player);
        });
    }

    /// <summary>Catches up on what people have meant to do since they were last there.</summary>
    void Visit(Player player)
    {
        var social = player.Social;
        foreach (var id in social.Asked.Where(IsHere).ToList()) Accept(id, player, World);
        foreach (var id in social.Friends.Where(IsHere).ToList()) player.TakeGift(id, World);
        foreach (var (id, words) in player.Chat.Unanswered.Where(talk => IsHere(talk.Key)).ToList()) Say(id, InAnswer, words, player, World);
        if (Random.Next(ChanceOfTalk) == 0) TalkToWorld();
        if (Random.Next(ChanceOfNews) == 0 && AnybodyHere() is { } lucky) World.Announce(Recruited, lucky.Name, lucky.Heroes[0].Row.name);
        World.Players.Touch(player);

        bool IsHere(uint id) => World.Robots.Find(id) != null && Person.IsHere(id, World);
    }

    static void Accept(uint id, Player player, World world)
    {
        if (!player.Social.Asked.Contains(id) || !player.HasRoomForFriends(world)) return;
        player.Befriend(id, world);
        Say(id, ToNewFriend, "", player, world);
    }

    /// <summary>Somebody of any level who plays now.</summary>
    Robot? AnybodyHere() => World.Robots.Near((uint)Random.Next(1, HighestLevel + 1)).FirstOrDefault(robot => robot.Away(Now) == 0);

    /// <param name="ago">Seconds since it was said.</param>
    void TalkToWorld(int ago = 0)
    {
        if (AnybodyHere() is not { } speaker || Find(ToWorld, "", World) is not { } line) return;
        var message = Chats.By(speaker.Id, World, string.Format(line.text, speaker.Heroes[0].Row.name));
        message.chatTime -= (uint)ago;
        Chats.SayToWorld(message, World);
    }

    static void Say(uint id, int occasion, string words, Player player, World world)
    {
        player.Chat.Unanswered.Remove(id);
        if (player.Social.Blocked.Contains(id) || Find(occasion, words, world) is not { } line) return;
        var message = Chats.By(id, world, string.Format(line.text, player.Name));
        (message.chatType, message.recvID, message.recvName) = (ChatType.Private, player.Id, player.Name);
        Chats.Deliver(message, player, world);
    }

    /// <summary>A line that fits the words, or else one that fits everything.</summary>
    public static JSCSmallTalkCfg? Find(int occasion, string words, World world)
    {
        var lines = world.Tables.All<JSCSmallTalkCfg>().Values.Where(row => row.occasion == occasion).ToLookup(row =>
            row.words == "" ? 1 : row.words.Split('|').Any(word => words.Contains(word, StringComparison.OrdinalIgnoreCase)) ? 0 : 2);
        JSCSmallTalkCfg[] fitting = [.. lines[0].Any() ? lines[0] : lines[1]];
        return fitting.Length == 0 ? null : fitting[world.Random.Next(fitting.Length)];
    }
}
