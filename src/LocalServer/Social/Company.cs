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
    const int Round = 20, ChanceOfTalk = 40, ChanceOfNews = 12;      // seconds; one of so many rounds
    const int ChanceOfDraw = 4;      // one of so many who talk
    const int Recruited = 1, LinesBefore = 5;

    // What has happened to whoever talks of it.
    const int Risen = 6, Placed = 7, Beaten = 8, Drawn = 9;

    public override void Greet(Player player)
    {
        // Nobody likes to come into an empty room, or into yesterday's.
        var today = Player.SinceDayBegan(World);
        var lines = World.Shared<WorldChat>().Said.Count(said => said.chatTime > Now - today);
        for (var i = lines; i < LinesBefore; i++) TalkToWorld((int)(today * (LinesBefore - i) / (LinesBefore + 1)), i == LinesBefore - 1 ? player : null);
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
            world.Watched(player);
            act();
        });
    }

    /// <summary>Catches up on what people have meant to do since they were last there.</summary>
    void Visit(Player player)
    {
        var social = World.Watched(player).Social;
        foreach (var id in social.Asked.Where(IsHere).ToList()) Accept(id, player, World);
        foreach (var id in social.Friends.Where(IsHere).ToList()) player.TakeGift(id, World);
        foreach (var (id, words) in player.Chat.Unanswered.Where(talk => IsHere(talk.Key)).ToList()) Say(id, InAnswer, words, player, World);
        if (Random.Next(ChanceOfTalk) == 0) TalkToWorld();
        if (Random.Next(ChanceOfNews) == 0 && AnybodyHere() is { } somebody) TellNewsOf(somebody);

        bool IsHere(uint id) => World.Robots.Find(id) != null && Person.IsHere(id, World);
    }

    /// <summary>Of a hero who came, or of what else somebody has brought it to.</summary>
    void TellNewsOf(Robot somebody)
    {
        var (hero, (_, office)) = (somebody.Heroes[0], OfficeSeats.Of(World).Of(somebody.Id));
        var place = ArenaRanks.Of(World).Places.IndexOf(somebody.Id) + 1;
        var floor = somebody.Level * World.Tables.All<JSCTowerGroupCfg>().Count / World.Tables.All<JSCLeadUpgradeCfg>().Count;
        List<(int Notice, string[] Words)> news = [(Recruited, [hero.Row.name])];
        if (hero.Star >= Announcements.FirstStar) news.Add((Announcements.NewStar, [hero.Row.name, $"{hero.Star}"]));
        if (place > 0 && place <= Announcements.LastPlace) news.Add((Announcements.ArenaPlace, [$"{place}"]));
        if (floor >= Announcements.FirstFloor) news.Add((Announcements.TowerFloor, [$"{floor}"]));
        if (office > 0 && office <= Announcements.LastOffice)
            news.Add((Announcements.NewOffice, [World.Tables.All<JSCContestCfg>().Values.First(row => row.PlaceLv == office).OfficeName]));
        var (notice, words) = news[Random.Next(news.Count)];
        World.Announce(notice, [somebody.Name, .. words]);
    }

    static void Accept(uint id, Player player, World world)
    {
        if (!player.Social.Asked.Contains(id) || !player.HasRoomForFriends(world)) return;
        player.Befriend(id, world);
        Say(id, ToNewFriend, "", player, world);
    }

    /// <summary>Who was heard, or heard of, last.</summary>
    uint latest;

    /// <summary>Somebody who plays now, and isn't in everybody's ears already.</summary>
    Robot? AnybodyHere()
    {
        var one = World.Robots.AtRandom(Random).FirstOrDefault(robot => robot.Id != latest && robot.Away(Now) == 0);
        latest = one?.Id ?? latest;
        return one;
    }

    /// <summary>Of what has really happened, or else about nothing much.</summary>
    /// <param name="ago">Seconds since it was said.</param>
    /// <param name="newcomer">Who has just come in; his rivals may talk of him.</param>
    void TalkToWorld(int ago = 0, Player? newcomer = null)
    {
        if (newcomer?.Arena.Log.FirstOrDefault() is { IsWon: true, Places: > 0 } lost && lost.At > Now - GameDay.Length && World.Robots.Find(lost.Rival) != null
            && Tell(lost.Rival, Beaten, newcomer.Name, $"{ArenaRanks.Of(World).RankOf(newcomer.Id)}")) return;
        if (AnybodyHere() is not { } speaker) return;
        var hero = speaker.Heroes[0].Row.name;
        var place = ArenaRanks.Of(World).Places.IndexOf(speaker.Id) + 1;
        if (World.Robots.HasRisen(speaker) && Tell(speaker.Id, Risen, $"{speaker.Level}")) return;
        if (place > 0 && place <= Announcements.LastPlace && Tell(speaker.Id, Placed, $"{place}")) return;
        if (Random.Next(ChanceOfDraw) == 0 && Tell(speaker.Id, Drawn, hero)) return;
        Tell(speaker.Id, ToWorld, hero);

        bool Tell(uint id, int occasion, params object[] words)
        {
            if (Fresh(occasion, World) is not { } line) return false;
            var message = Chats.By(id, World, string.Format(line.text, words));
            message.chatTime -= (uint)ago;
            Chats.SayToWorld(message, World);
            return true;
        }
    }

    /// <summary>A line that nobody has heard for a week.</summary>
    public static JSCSmallTalkCfg? Fresh(int occasion, World world)
    {
        var told = world.Shared<WorldChat>().Told;
        foreach (var (id, at) in told.ToArray())
            if (at < world.Clock.Now - 7 * GameDay.Length) told.Remove(id);
        JSCSmallTalkCfg[] lines = [.. world.Tables.All<JSCSmallTalkCfg>().Values.Where(row => row.occasion == occasion && !told.ContainsKey(row.id))];
        if (lines.Length == 0) return null;
        var line = lines[world.Random.Next(lines.Length)];
        told[line.id] = world.Clock.Now;
        return line;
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
