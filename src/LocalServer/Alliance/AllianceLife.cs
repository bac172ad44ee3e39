namespace Bannerhall.LocalServer;

/// <summary>What the members whom nobody plays do by themselves while somebody looks: they answer applications, apply, talk and worship.</summary>
sealed class AllianceLife : Feature
{
    const int Talk = 4;      // occasion of "small_talk"
    const int Round = 15, ChanceOfTalk = 40, ChanceOfApplicant = 2;      // seconds; one of so many rounds
    const int MostApplicants = 5, Welcome = 5;      // a letter of "mail"

    /// <summary>What happens in a round; features of the alliance add theirs.</summary>
    public static readonly Action<Alliance, World>[] Doings = [Worship.Visit, HelpingHands.Visit, RedPackets.Visit, AllianceDungeon.Visit, AllianceBoss.Visit,
        Auctions.Visit, AllianceDice.Visit, WarField.Visit];

    public override void Greet(Player player)
    {
        // The server may have been away since he has applied.
        foreach (var asked in player.Union.Asked.Select(id => World.Shared<Alliances>().Find(id, World)).OfType<Alliance>())
            ThinkAbout(asked, player, World);
        WhileHere(player, Round, () =>
        {
            // However many are here, it lives once a round.
            if (player.AllianceIn(World) is { } alliance && alliance.Here(World).First() == player) Live(alliance);
        });
    }

    /// <summary>The officers of the robots answer an application within seconds.</summary>
    public static void ThinkAbout(Alliance alliance, Player player, World world)
    {
        if (world.Robots.Find(alliance.Leader) == null) return;
        world.Agenda.After(2 + 3 * world.Random.NextDouble(), () =>
        {
            if (player.AllianceIn(world) != null || !alliance.HasRoom(world) || !alliance.Applicants.Remove(player.Id)) return;
            TakeIn(player.Id, alliance, world);
        });
    }

    /// <summary>An applicant becomes a member.</summary>
    public static void TakeIn(uint id, Alliance alliance, World world)
    {
        if (world.Robots.Find(id) != null)
        {
            alliance.Members[id] = new() { JoinedAt = world.Clock.Now };
            alliance.Note(Membership.Joined, id, world);
            world.Shared<Alliances>().Moved[id] = alliance.Id;
            foreach (var asked in world.Shared<Alliances>().Known.Values.Where(it => it.Applicants.Remove(id))) Offices.TellApplicants(asked, world);
            return;
        }
        var player = world.Players.Get(id);
        Refuse.If(player.AllianceIn(world) != null, Code.NoApplication);
        Membership.Join(alliance, player, world);
        player.Send(world, Welcome);
    }

    public static void Answer(Alliance alliance, Player player, string words, World world) => world.Agenda.After(2 + 4 * world.Random.NextDouble(), () =>
    {
        if (Somebody(alliance, world) is { } speaker && Company.Find(Company.InAnswer, words, world) is { } line)
            Chats.SayToAlliance(Chats.By(speaker.Id, world, string.Format(line.text, player.Name)), alliance, world);
    });

    /// <summary>One of the members whom nobody plays.</summary>
    public static Robot? Somebody(Alliance alliance, World world)
    {
        Robot[] members = [.. alliance.Robots(world)];
        return members.Length == 0 ? null : members[world.Random.Next(members.Length)];
    }

    void Live(Alliance alliance)
    {
        if (Random.Next(ChanceOfTalk) == 0 && Somebody(alliance, World) is { } speaker && Company.Fresh(Talk, World) is { } line)
            Chats.SayToAlliance(Chats.By(speaker.Id, World, line.text), alliance, World);
        if (Random.Next(ChanceOfApplicant) == 0) Attract(alliance);
        foreach (var act in Doings) act(alliance, World);
    }

    /// <summary>Players without an alliance hear of one that somebody plays.</summary>
    void Attract(Alliance alliance)
    {
        if (World.Robots.Find(alliance.Leader) != null || alliance.EnterType == Membership.Closed || !alliance.HasRoom(World)
            || alliance.Applicants.Count >= MostApplicants) return;
        var moved = World.Shared<Alliances>().Moved;
        var free = World.Robots.Near(Person.Of(alliance.Leader, World).lv)
            .Where(robot => robot.Level >= alliance.EnterLevel && !alliance.Members.ContainsKey(robot.Id)
            && !alliance.Applicants.Contains(robot.Id) && moved.GetValueOrDefault(robot.Id, robot.Alliance?.Id ?? 0) == 0).Take(8).ToList();
        if (free.Count == 0) return;
        var robot = free[Random.Next(free.Count)];
        if (alliance.EnterType == Membership.AtOnce)
        {
            TakeIn(robot.Id, alliance, World);
            return;
        }
        alliance.Applicants.Add(robot.Id);
        Offices.TellApplicants(alliance, World);
    }
}
