using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What was said to all.</summary>
public sealed class WorldChat
{
    public List<ChatRecord> Said { get; set; } = [];

    /// <summary>The small talk that was heard of late, with its time: nobody tells the same twice in a week.</summary>
    public Dictionary<int, long> Told { get; set; } = [];

    /// <summary>The same for each country.</summary>
    public Dictionary<uint, List<ChatRecord>> Countries { get; set; } = [];

    /// <summary>Groups of the voice service, by what they are for.</summary>
    public Dictionary<string, string> VoiceGroups { get; set; } = [];
}

public sealed class ChatState
{
    public uint ToWorldToday { get; set; }
    public uint PrivateToday { get; set; }

    /// <summary>Conversations with all partners, the oldest message first.</summary>
    public List<ChatRecord> Private { get; set; } = [];

    /// <summary>Who still owes an answer, and to what.</summary>
    public Dictionary<uint, string> Unanswered { get; set; } = [];
}

partial class Player
{
    public ChatState Chat { get; set; } = new();
}

/// <summary>Carries what players say to those who are to hear it.</summary>
sealed class Chats : Feature
{
    const int Kept = 50, KeptPrivate = 300, Round = 20;

    public override void BeginDay(Player player)
    {
        (player.Chat.ToWorldToday, player.Chat.PrivateToday) = (0, 0);
        TellCounts(player);
    }

    public override void Greet(Player player)
    {
        TellCounts(player);
        foreach (var talk in player.Chat.Private.GroupBy(message => PartnerOf(message, player)))
        {
            var (isHere, name) = (Person.IsHere(talk.Key, World) ? 1u : 0, Person.Of(talk.Key, World).name);
            foreach (var message in talk)
            {
                message.isOnline = isHere;
                if (message.sendID == talk.Key) message.sendName = name;
                else message.recvName = name;
            }
        }
        TellTalk([.. World.Shared<WorldChat>().Said, .. SaidIn(player.Office.Country, World), .. player.AllianceIn(World)?.Said ?? [],
            .. player.Chat.Private], player);
        Dictionary<uint, bool> known = [];
        TellWhoIsHere();
        WhileHere(player, Round, TellWhoIsHere);

        void TellWhoIsHere()
        {
            foreach (var partner in player.Chat.Private.Select(message => PartnerOf(message, player)).Distinct())
            {
                var isHere = Person.IsHere(partner, World);
                if (known.TryGetValue(partner, out var was) && was == isHere) continue;
                known[partner] = isHere;
                TellPresence(partner, player, World);
            }
        }
    }

    static void TellPresence(uint partner, Player player, World world) =>
        player.Push(new Push15900 { roleID = partner, isOnline = Person.IsHere(partner, world) ? 1u : 0 });

    /// <summary>What was said before the player came in, or into a company that he has just joined; not by whom he has blocked, nor to him.
    /// His client can't leave them out: it hears of them later.</summary>
    public static void TellTalk(List<ChatRecord> said, Player player) => player.Push(new Push11156
    {
        chatList = [.. said.Where(message => !player.Social.Blocked.Exists(blocked => blocked == message.sendID || blocked == message.recvID))],
    });

    /// <summary>Messages that are still free today.</summary>
    public static uint LeftToWorld(Player player, World world) => Left((uint)world.Setting(Config.chat_free), player.Chat.ToWorldToday);
    public static uint LeftPrivate(Player player, World world) => Left((uint)world.Setting(Config.chat_private_free), player.Chat.PrivateToday);

    /// <summary>A message of somebody, to whomever it may go.</summary>
    public static ChatRecord By(uint id, World world, string text)
    {
        var speaker = Person.Of(id, world);
        var (country, office) = OfficeSeats.Of(world).Of(id);
        return new()
        {
            fightNation = country, fightOfficeType = office,
            sendID = id, sendName = speaker.name, icon = speaker.icon, sendVipLv = speaker.vipLv,
            titleID = world.Robots.Find(id)?.Title ?? world.Players.See(id).Titles.Worn,
            chatContent = text, chatTime = (uint)world.Clock.Now, recvName = "", onlyId = "", SeqID = "", videoID = "",
        };
    }

    public static void SayToWorld(ChatRecord message, World world)
    {
        Keep(message, world.Shared<WorldChat>().Said);
        Tell(message, world.Players.Online);
    }

    /// <summary>All hear the same, so it is packed once.</summary>
    static void Tell(ChatRecord message, IEnumerable<Player> listeners)
    {
        var package = Session.Pack(ServerMessageFactory.RouteOf<Push11152>(), new Push11152 { chatInfo = message });
        foreach (var player in listeners) player.Session?.Push(package);
    }

    /// <summary>Gives a private message to one of the two.</summary>
    public static void Deliver(ChatRecord message, Player player, World world)
    {
        var log = player.Chat.Private;
        log.Add(message);
        if (log.Count > KeptPrivate) log.RemoveAt(0);
        player.Push(new Push11152 { chatInfo = message });
        TellPresence(PartnerOf(message, player), player, world);
    }

    public static void SayToAlliance(ChatRecord message, Alliance alliance, World world)
    {
        message.chatType = ChatType.Alliance;
        Keep(message, alliance.Said);
        Tell(message, alliance.Here(world));
    }

    /// <summary>Those hear it who serve the speaker's country.</summary>
    static void SayToCountry(ChatRecord message, World world)
    {
        message.chatType = ChatType.Country;
        Keep(message, SaidIn(message.fightNation, world));
        Tell(message, world.Players.Online.Where(player => player.Office.Country == message.fightNation));
    }

    public static List<ChatRecord> SaidIn(uint country, World world)
    {
        var countries = world.Shared<WorldChat>().Countries;
        return country == 0 ? [] : countries.TryGetValue(country, out var said) ? said : countries[country] = [];
    }

    static void Keep(ChatRecord message, List<ChatRecord> log)
    {
        log.Add(message);
        if (log.Count > Kept) log.RemoveAt(0);
    }

    [Route]
    Response11153 ToWorld(Request11153 ask, Player player)
    {
        var message = Said(ask, player);
        if (player.Chat.ToWorldToday >= Setting(Config.chat_free)) player.Spend(ItemData.GOLD, (uint)Setting(Config.chat_price));
        else player.Chat.ToWorldToday++;
        TellCounts(player);
        SayToWorld(message, World);
        return new();
    }

    [Route]
    Response11151 ToOne(Request11151 ask, Player player)
    {
        Refuse.If(ask.recvID == player.Id || !Person.Exists(ask.recvID, World) || player.Level < Setting(Config.chat_private_from), Code.BadRequest);
        var message = Said(ask, player);
        if (player.Level < Setting(Config.chat_private_freely))
        {
            Refuse.If(player.Chat.PrivateToday >= Setting(Config.chat_private_free), Code.BadRequest);
            player.Chat.PrivateToday++;
            TellCounts(player);
        }
        (message.chatType, message.recvID, message.recvName) = (ChatType.Private, ask.recvID, Person.Of(ask.recvID, World).name);
        Deliver(message, player, World);
        if (World.Robots.Find(ask.recvID) != null)
        {
            player.Chat.Unanswered[ask.recvID] = message.chatContent;
            Company.Answer(ask.recvID, player, World);
        }
        else if (World.Players.Get(ask.recvID) is var other && !other.Social.Blocked.Contains(player.Id)) Deliver(Copy(message), other, World);
        return new();
    }

    [Route]
    void ToAlliance(Request11155 ask, Player player)
    {
        var alliance = player.OwnAlliance(World);
        SayToAlliance(Said(ask, player), alliance, World);
        AllianceLife.Answer(alliance, player, ask.chatContent, World);
    }

    /// <summary>Who holds an office speaks for his country, and a comrade answers.</summary>
    [Route]
    void ToCountry(Request11159 ask, Player player)
    {
        var country = player.Office.Country;
        Refuse.If(player.OfficeRank == 0, Code.BadRequest);
        SayToCountry(Said(ask, player), World);
        World.Agenda.After(2 + 4 * Random.NextDouble(), () =>
        {
            uint[] comrades = [.. OfficeSeats.Of(World).Holders.Where(held => OfficeSeats.Parse(held.Key).Country == country
                && World.Robots.Find(held.Value) != null).Select(static held => held.Value)];
            if (comrades.Length > 0 && Company.Find(Company.InAnswer, ask.chatContent, World) is { } line)
                SayToCountry(By(comrades[Random.Next(comrades.Length)], World, string.Format(line.text, player.Name)), World);
        });
    }

    /// <summary>Everybody plays on this one server.</summary>
    [Route]
    Response16025 ToAllServers(Request16025 ask, Player player)
    {
        var message = Said(ask, player);
        message.chatType = ChatType.AllServers;
        Tell(message, World.Players.Online);
        return new();
    }

    [Route]
    Response15901 Mark(Request15901 ask, Player player)
    {
        Refuse.Unless(ask.type is ChatRecord.Read or ChatRecord.Deleted, Code.BadRequest);
        if (ask.type == ChatRecord.Deleted) player.Chat.Private.RemoveAll(message => PartnerOf(message, player) == ask.chatID);
        else
            foreach (var message in player.Chat.Private)
                if (PartnerOf(message, player) == ask.chatID) message.isRead = ChatRecord.Read;
        return new();
    }

    /// <summary>What the voice service calls a group or a message. It is kept as it comes, so it must be short.</summary>
    public static string VoiceId(string? id)
    {
        Refuse.If(id?.Length > ChatRecord.Longest, Code.BadRequest);
        return id ?? "";
    }

    [Route]
    Response11173 FindVoiceGroup(Request11173 ask, Player player) =>
        new() { groupId = World.Shared<WorldChat>().VoiceGroups.GetValueOrDefault($"{ask.type}", "") };

    [Route]
    void KeepAllianceVoices(Request11163 ask, Player player) => player.OwnAlliance(World).VoiceGroup = VoiceId(ask.unionGroupId);

    [Route]
    void KeepWorldVoices(Request11161 ask, Player player) => World.Shared<WorldChat>().VoiceGroups["0"] = VoiceId(ask.worldGroupId);

    [Route]
    void KeepCountryVoices(Request11165 ask, Player player) => World.Shared<WorldChat>().VoiceGroups["1"] = VoiceId(ask.campGroupId);

    [Route]
    void JoinWorldVoices(Request11167 ask, Player player) { }

    [Route]
    void JoinAllianceVoices(Request11169 ask, Player player) { }

    [Route]
    void JoinCountryVoices(Request11171 ask, Player player) { }

    static uint PartnerOf(ChatRecord message, Player player) => message.sendID == player.Id ? message.recvID : message.sendID;

    ChatRecord Said(SayRecord ask, Player player)
    {
        var text = ask.chatContent ?? "";
        Refuse.If(string.IsNullOrWhiteSpace(text) || text.Length > ChatRecord.Longest || text.Any(char.IsControl), Code.BadRequest);
        var message = By(player.Id, World, text);
        (message.type, message.onlyId, message.audioTime, message.SeqID) = (ask.type, VoiceId(ask.onlyId), ask.audioTime, VoiceId(ask.SeqID));
        return message;
    }

    static ChatRecord Copy(ChatRecord message) => RecordJson.Read<ChatRecord>(RecordJson.WriteBytes(message));

    void TellCounts(Player player)
    {
        player.Tell("dailyChatCount", LeftToWorld(player, World));
        player.Tell("dailyPrivateChatCount", LeftPrivate(player, World));
    }

    static uint Left(uint most, uint used) => most - Math.Min(most, used);
}
