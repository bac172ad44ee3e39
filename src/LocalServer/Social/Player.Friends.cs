using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class FriendState
{
    public List<uint> Friends { get; set; } = [];
    public List<uint> Blocked { get; set; } = [];

    /// <summary>Who asks this player.</summary>
    public List<uint> Applicants { get; set; } = [];

    /// <summary>Whom this player has asked.</summary>
    public List<uint> Asked { get; set; } = [];

    /// <summary>Whose stamina waits to be taken.</summary>
    public List<uint> Gifts { get; set; } = [];

    public HashSet<uint> GivenToday { get; set; } = [];

    /// <summary>Who has sent something today.</summary>
    public HashSet<uint> GotToday { get; set; } = [];
    public uint TakenToday { get; set; }

    public bool HasMetNeighbours { get; set; }

    /// <summary>Who has ended the friendship lately. A client that was cut off still lists them when it comes back.</summary>
    [JsonIgnore] internal HashSet<uint> Lost { get; set; } = [];

    public bool Knows(uint id) => Friends.Contains(id) || Blocked.Contains(id);

    public void Forget(uint id)
    {
        foreach (var list in new[] { Friends, Blocked, Applicants, Asked, Gifts }) list.Remove(id);
    }
}

partial class Player
{
    public FriendState Social { get; set; } = new();

    public bool HasRoomForFriends(World world) => Social.Friends.Count < world.Setting(Config.friends) + Level;

    /// <summary>What this player's client is told of somebody on one of the lists.</summary>
    public FriendRecord Tell(uint id, uint relation, World world)
    {
        var record = Person.Of(id, world);
        record.relationType = relation;
        if (relation != FriendRecord.Friend) return record;
        record.canGiveGift = Social.GivenToday.Contains(id) ? 0u : 1;
        record.canReceiveGift = Social.Gifts.Contains(id) ? 1u : 0;
        return record;
    }

    /// <summary>Friends and who is blocked. Clients list them as they come: who has sent stamina first, then who is there.</summary>
    public FriendRecord[] TellAll(IEnumerable<uint> people, World world) =>
        [.. people.Where(Social.Knows).Select(id => Tell(id, Social.Blocked.Contains(id) ? FriendRecord.Blocked : FriendRecord.Friend, world))
            .OrderByDescending(static record => record.canReceiveGift).ThenByDescending(static record => record.online)];

    /// <summary>Tells the client anew of some who are friends or blocked.</summary>
    public void TellOf(IEnumerable<uint> people, World world)
    {
        var records = TellAll(people, world);
        if (records.Length > 0) Push(new Push12302 { friendList = records });
    }

    public void Befriend(uint id, World world)
    {
        Social.Forget(id);
        Social.Friends.Add(id);
        TellOf([id], world);
    }

    public void TakeApplication(uint from, World world)
    {
        if (Social.Knows(from) || Social.Applicants.Contains(from)) return;
        Social.Applicants.Add(from);
        Push(new Push12304 { acceptList = [Tell(from, FriendRecord.Applicant, world)] });
    }

    /// <summary>A friend sends stamina, once a day.</summary>
    public void TakeGift(uint from, World world)
    {
        if (!Social.Friends.Contains(from)) return;
        if (CampaignDay != Today(world)) Social.GotToday.Clear();      // who hasn't come yet today still has yesterday's list
        if (!Social.GotToday.Add(from) || Social.Gifts.Contains(from)) return;
        Social.Gifts.Add(from);
        TellOf([from], world);
    }
}
