using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Founding, joining and leaving alliances.</summary>
sealed class Membership : Feature
{
    const int PageSize = 50;
    public const uint AtOnce = 0, Asks = 1, Closed = 2;
    public const uint Joined = 1, Left = 2, Founded = 7;      // rows of "union_event"
    public const int SentAway = 14, Dissolved = 15;      // letters of "mail"

    Alliances All => World.Shared<Alliances>();

    /// <summary>"alliance 5" joins the fifth one, "alliance 5 1" as its leader.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "alliance" || player.AllianceIn(World) != null || All.Find(numbers[0], World) is not { } alliance) return false;
        var leader = alliance.Leader;
        Join(alliance, player, World);
        if (numbers is [_, Office.Leader, ..]) (alliance.Members[leader].Office, alliance.Members[player.Id].Office) = (Office.Member, Office.Leader);
        return true;
    }

    [Route]
    Response12179 Name(Request12179 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        return new() { unionID = own.Id, unionName = own.Name, groupId = own.VoiceGroup };
    }

    /// <summary>Those that would take the player come first. The page told is the one to ask for next; after the last comes the first.</summary>
    [Route]
    Response12183 List(Request12183 ask, Player player)
    {
        var ranked = All.Ranked(World).OrderByDescending(it => MayJoin(it, player)).ToList();
        var pages = Math.Max(1, (ranked.Count + PageSize - 1) / PageSize);
        var page = (int)Math.Clamp(ask.curPage, 1, (uint)pages);
        return new()
        {
            curPage = (uint)(page % pages + 1), maxPage = (uint)pages,
            unionList = [.. ranked.Skip((page - 1) * PageSize).Take(PageSize).Select(it => new Response12183.UnionInfo
            {
                unionID = it.Id, unionName = it.Name, enterLv = it.EnterLevel, enterType = it.EnterType, unionNum = (uint)it.Members.Count, unionLv = it.Level,
                applyState = HasAsked(it, player), banner = it.Banner, announcement = it.Notice, groupId = it.VoiceGroup,
                masterID = it.Leader, masterName = Person.Of(it.Leader, World).name,
            })],
        };
    }

    [Route]
    Response12187 Search(Request12187 ask, Player player) => new()
    {
        unionList = [.. All.Ranked(World)
            .Where(it => !string.IsNullOrWhiteSpace(ask.unionName) && it.Name.Contains(ask.unionName.Trim(), StringComparison.OrdinalIgnoreCase))
            .Take(PageSize).Select(it => new Response12187.UnionInfo
            {
                unionID = it.Id, unionName = it.Name, enterLv = it.EnterLevel, enterType = it.EnterType, unionNum = (uint)it.Members.Count, unionLv = it.Level,
                applyState = HasAsked(it, player), banner = it.Banner, groupId = it.VoiceGroup,
            })],
    };

    [Route]
    void Found(Request12181 ask, Player player)
    {
        var name = (ask.unionName ?? "").Trim();
        Refuse.If(player.AllianceIn(World) != null, Code.InAlliance);
        Refuse.If(name.Length is < AllianceRules.ShortestName or > AllianceRules.LongestName || name.Any(Roles.IsSign), Code.BadAllianceName);
        Refuse.If(All.Ranked(World).Exists(it => it.Name == name), Code.AllianceNameTaken);
        Refuse.If(ask.enterType > Closed || World.Tables.All<JSCUnionFlagCfg>().Values.All(row => row.flag != ask.banner), Code.BadRequest);
        Refuse.If(player.VipLevel < Setting(Config.alliance_vip), Code.BadRequest);
        var rules = World.Tables.Find<JSCUnionConfigCfg>(1)!;
        player.Spend(ItemData.GOLD, (uint)rules.createCostGold);
        var alliance = All.Found(name, ask.banner, player.Id, World);
        (alliance.EnterType, alliance.VoiceGroup, alliance.Notice) = (ask.enterType, Chats.VoiceId(ask.groupId), rules.announcement);
        alliance.Note(Founded, player.Id, World);
        player.Enter(alliance, World);
    }

    [Route]
    Response12185 AskToJoin(Request12185 ask, Player player)
    {
        Refuse.If(player.AllianceIn(World) != null, Code.InAlliance);
        var alliance = Known(ask.unionID);
        Refuse.If(!alliance.HasRoom(World), Code.AllianceFull);
        Refuse.If(!MayJoin(alliance, player), Code.AllianceClosed);
        if (alliance.EnterType == AtOnce)
        {
            Join(alliance, player, World);
            return new() { enterType = AtOnce };
        }
        player.Union.Asked.Add(alliance.Id);
        if (!alliance.Applicants.Contains(player.Id)) alliance.Applicants.Add(player.Id);
        Offices.TellApplicants(alliance, World);
        AllianceLife.ThinkAbout(alliance, player, World);
        return new() { enterType = Asks };
    }

    [Route]
    void Withdraw(Request12191 ask, Player player)
    {
        player.Union.Asked.Remove(ask.unionID);
        if (All.Find(ask.unionID, World) is not { } alliance || !alliance.Applicants.Remove(player.Id)) return;
        Offices.TellApplicants(alliance, World);
    }

    [Route]
    Response12197 JoinAny(Request12197 ask, Player player)
    {
        Refuse.If(player.AllianceIn(World) != null, Code.InAlliance);
        var alliance = All.Ranked(World).Find(it => it.EnterType == AtOnce && MayJoin(it, player));
        Refuse.If(alliance == null, Code.NoAllianceFits);
        Join(alliance!, player, World);
        return new() { unionID = alliance!.Id, groupId = alliance.VoiceGroup };
    }

    /// <summary>An alliance ends with its leader.</summary>
    [Route]
    void Leave(Request12193 ask, Player player)
    {
        var alliance = player.OwnAlliance(World);
        Refuse.If(ask.unionID != alliance.Id, Code.BadRequest);
        if (alliance.Leader == player.Id)
        {
            foreach (var id in alliance.Members.Keys.ToList()) Part(id, alliance, World, id == player.Id ? 0 : Dissolved);
            All.Dissolve(alliance);
            World.Shared<BossFight>().Ended.Add(alliance);
            return;
        }
        Part(player.Id, alliance, World);
        alliance.Note(Left, player.Id, World);
    }

    public static void Join(Alliance alliance, Player player, World world)
    {
        alliance.Members[player.Id] = new() { JoinedAt = world.Clock.Now };
        alliance.Note(Joined, player.Id, world);
        player.Enter(alliance, world);
    }

    /// <summary>Takes somebody out of an alliance.</summary>
    /// <param name="letter">Tells him why, when it wasn't his own wish.</param>
    public static void Part(uint id, Alliance alliance, World world, int letter = 0)
    {
        if (Person.Played(id, world) is { } leaver)
        {
            leaver.TakeWarIncome(world);
            Worship.KeepChests(leaver, alliance, world);
            HelpingHands.KeepChips(leaver, world);
            Offices.KeepAward(leaver, alliance.Members[id], world);
            leaver.SendUnclaimed(world);
            EventRankings.Leave(leaver, alliance, world);
        }
        var war = WarField.Current(world);
        if (war.HeldBy(id) is { } building) WarField.Leave(building, world);      // he held it for them
        war.Leavers.Add(id);
        world.Features.OfType<Mines>().Single().GiveUpSeat(id);
        world.Shared<BossFight>().Leavers.TryAdd(id, alliance.Id);
        alliance.Members.Remove(id);
        if (world.Robots.Find(id) != null)
        {
            world.Shared<Alliances>().Moved[id] = 0;
            return;
        }
        var player = world.Players.Get(id);
        player.Union.Id = 0;
        player.Push(Snapshot.Of(player, world));
        if (letter != 0) player.Send(world, letter, $"联盟：{alliance.Name}");
    }

    static uint HasAsked(Alliance alliance, Player player) => player.Union.Asked.Contains(alliance.Id) ? 1u : 0;

    bool MayJoin(Alliance alliance, Player player) => alliance.EnterType != Closed && player.Level >= alliance.EnterLevel && alliance.HasRoom(World);

    Alliance Known(uint id)
    {
        var alliance = All.Find(id, World);
        Refuse.If(alliance == null, Code.BadRequest);
        return alliance!;
    }
}
