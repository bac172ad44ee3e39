using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class AllianceState
{
    /// <summary>0 for none.</summary>
    public uint Id { get; set; }

    /// <summary>Where the player has asked to be taken in.</summary>
    public HashSet<uint> Asked { get; set; } = [];

    /// <summary>Kinds of worship done today, and whether the award of the office was claimed.</summary>
    public HashSet<uint> WorshippedToday { get; set; } = [];
    public bool IsAwarded { get; set; }
}

// The player's alliance.
partial class Player
{
    public AllianceState Union { get; set; } = new();

    public Alliance? AllianceIn(World world) =>
        Union.Id != 0 && world.Shared<Alliances>().Find(Union.Id, world) is { } alliance && alliance.Members.ContainsKey(Id) ? alliance : null;

    /// <summary>He belongs where he is a member. It isn't so by itself when the player or the alliances came back from a copy.</summary>
    internal void FindAlliance(World world)
    {
        if (AllianceIn(world) == null) Union.Id = world.Shared<Alliances>().Known.Values.FirstOrDefault(it => it.Members.ContainsKey(Id))?.Id ?? 0;
    }

    /// <summary>The player's alliance, or the request is refused.</summary>
    public Alliance OwnAlliance(World world)
    {
        var alliance = AllianceIn(world);
        Refuse.If(alliance == null, Code.NoAlliance);
        return alliance!;
    }

    /// <summary>Belongs to an alliance from now on; what was asked of others is forgotten.</summary>
    public void Enter(Alliance alliance, World world)
    {
        foreach (var asked in Union.Asked.Select(id => world.Shared<Alliances>().Find(id, world)).OfType<Alliance>())
        {
            asked.Applicants.Remove(Id);
            Offices.TellApplicants(asked, world);
        }
        Union.Asked.Clear();
        Union.Id = alliance.Id;
        MissWarIncome(alliance, world);
        Push(Snapshot.Of(this, world));      // the name has no news of its own
        Chats.TellTalk(alliance.Said, this);
        KnowsOfMines = false;      // he may have left another just now, and its contest with it
        world.Features.OfType<Mines>().Single().Announce(this);
    }

    /// <summary>What a deed for the alliance brings. The points that its shop takes are seen by its members, too.</summary>
    public void GiveForDeed(uint item, uint amount, World world)
    {
        Give(item, amount, world);
        if (item == ItemData.CONTRIBUTE && AllianceIn(world)?.Members.GetValueOrDefault(Id) is { } self) self.Contribution += amount;
    }
}

static partial class Code
{
    public const uint NoAlliance = 3501, InAlliance = 3502, AllianceFull = 3503, AllianceClosed = 3504, NoRight = 3505,
        AllianceNameTaken = 3506, BadAllianceName = 3507,
        NoAllianceFits = 3508, EldersFull = 3509, NotAMember = 3510, NewInOffice = 3516;
}
