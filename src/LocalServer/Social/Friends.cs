using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Friends, those who ask, those one doesn't want to hear, and the stamina that friends send each other.</summary>
sealed class Friends : Feature
{
    const int AtOnce = 10, ApplicantsADay = 2, FirstFriends = 3, Neighbours = 120;
    const uint StaminaOfGift = 2;

    public override void BeginDay(Player player)
    {
        var social = player.Social;
        social.GivenToday.Clear();
        social.GotToday.Clear();
        social.TakenToday = 0;
        player.Tell("receiveFriendGift", 0);
        if (player.HasRoomForFriends(World))
            foreach (var robot in Strangers(player).Take(ApplicantsADay)) player.TakeApplication(robot.Id, World);
        player.TellOf(social.Friends, World);
    }

    public override void Greet(Player player)
    {
        var social = player.Social;
        foreach (var id in social.Lost) player.Push(new Push12306 { roleID = id });
        player.TellOf(social.Friends.Concat(social.Blocked), World);
        // Who can't be taken on isn't kept waiting; there will be others as soon as there is room. Those who really play may wait for it.
        if (!player.HasRoomForFriends(World)) social.Applicants.RemoveAll(id => World.Robots.Find(id) != null);
        if (social.Applicants.Count > 0) player.Push(new Push12304 { acceptList = Tell(social.Applicants, FriendRecord.Applicant, player) });
    }

    [Route]
    void AskOne(Request12301 ask, Player player) => AskFor(ask.roleID, player);

    [Route]
    void AskByName(Request12303 ask, Player player)
    {
        var name = ask.name ?? "";
        var id = World.Players.Names.TryGetValue(name, out var known)
            ? known
            : World.Robots.Near(player.Level).FirstOrDefault(robot => robot.Name == name)?.Id ?? 0;
        AskFor(id, player);
    }

    [Route]
    void AskMany(Request12329 ask, Player player)
    {
        foreach (var id in (ask.roleList ?? []).Distinct().Take(AtOnce))
            if (MayAsk(id, player)) Send(id, player);
    }

    [Route]
    void Accept(Request12305 ask, Player player)
    {
        if (player.Social.Friends.Contains(ask.roleID)) return;      // each has asked the other, who was faster
        Refuse.Unless(player.Social.Applicants.Contains(ask.roleID), Code.NoApplication);
        Refuse.Unless(player.HasRoomForFriends(World), Code.OwnFriendsFull);
        if (Person.Played(ask.roleID, World) is { } other)
        {
            Refuse.Unless(other.HasRoomForFriends(World), Code.TheirFriendsFull);
            other.Befriend(player.Id, World);
        }
        player.Befriend(ask.roleID, World);
        Company.OfNewFriend(ask.roleID, player, World);
    }

    [Route]
    void Reject(Request12327 ask, Player player) => player.Social.Applicants.Remove(ask.roleID);

    [Route]
    void Remove(Request12307 ask, Player player)
    {
        Refuse.Unless(player.Social.Friends.Contains(ask.roleID), Code.BadRequest);
        Part(ask.roleID, player);
    }

    [Route]
    void Block(Request12309 ask, Player player)
    {
        Refuse.If(ask.roleID == player.Id || !Person.Exists(ask.roleID, World) || player.Social.Blocked.Contains(ask.roleID), Code.BadRequest);
        Refuse.If(player.Social.Blocked.Count >= FriendRules.MostBlocked, Code.BadRequest);
        Part(ask.roleID, player);
        player.Social.Blocked.Add(ask.roleID);
        player.TellOf([ask.roleID], World);
    }

    [Route]
    void Unblock(Request12311 ask, Player player) => Refuse.Unless(player.Social.Blocked.Remove(ask.roleID), Code.BadRequest);

    [Route]
    void Give(Request12313 ask, Player player)
    {
        Refuse.If(!player.Social.Friends.Contains(ask.roleID) || player.Social.GivenToday.Contains(ask.roleID), Code.BadRequest);
        Give([ask.roleID], player);
    }

    [Route]
    void GiveAll(Request12315 ask, Player player)
    {
        var rest = player.Social.Friends.Where(id => !player.Social.GivenToday.Contains(id)).ToList();
        Refuse.If(rest.Count == 0, Code.BadRequest);
        Give(rest, player);
    }

    [Route]
    void Take(Request12317 ask, Player player) => Take([ask.roleID], player);

    [Route]
    void TakeAll(Request12319 ask, Player player) => Take([.. player.Social.Gifts], player);

    [Route]
    Response12321 Recommend(Request12321 ask, Player player)
    {
        MeetNeighbours(player);
        var people = Players(player).Take(AtOnce / 2).Concat(Strangers(player).Select(static robot => robot.Id)).Take(AtOnce);
        return new() { infoList = Tell(people, FriendRecord.Recommended, player) };
    }

    /// <summary>Nobody looks at an empty list when he first comes: some neighbours have put him on theirs, and send stamina.</summary>
    void MeetNeighbours(Player player)
    {
        var social = player.Social;
        if (social.HasMetNeighbours || !player.HasOpened(Function.Friends, World)) return;
        social.HasMetNeighbours = true;
        if (social.Friends.Count > 0) return;
        foreach (var robot in Strangers(player).Take(FirstFriends).ToArray())
        {
            player.Befriend(robot.Id, World);
            player.TakeGift(robot.Id, World);
        }
    }

    [Route]
    Response12323 List(Request12323 ask, Player player) => new()
    {
        friendList = player.TellAll(player.Social.Friends.Concat(player.Social.Blocked), World),
    };

    [Route]
    Response12325 ListApplicants(Request12325 ask, Player player) => new() { acceptList = Tell(player.Social.Applicants, FriendRecord.Applicant, player) };

    FriendRecord[] Tell(IEnumerable<uint> people, uint relation, Player player) => [.. people.Select(id => player.Tell(id, relation, World))];

    /// <summary>People of about the player's level whom he has nothing to do with yet; those who are there come first.</summary>
    IEnumerable<Robot> Strangers(Player player)
    {
        Robot[] near = [.. World.Robots.Near(player.Level).Where(robot => IsStranger(robot.Id, player)).Take(Neighbours)];
        Random.Shuffle(near);
        return near.OrderBy(robot => robot.Away(Now) > 0);
    }

    /// <summary>The same among the other players. They are few, so their levels don't matter.</summary>
    IEnumerable<uint> Players(Player player)
    {
        Player[] others = [.. World.Players.Names.Values.Where(id => id != player.Id && IsStranger(id, player)).Select(World.Players.See)
            .Where(other => other.HasOpened(Function.Friends, World) && !other.Social.Blocked.Contains(player.Id))];
        Random.Shuffle(others);
        return others.OrderBy(static other => !other.IsOnline).Select(static other => other.Id);
    }

    static bool IsStranger(uint id, Player player) =>
        !player.Social.Knows(id) && !player.Social.Asked.Contains(id) && !player.Social.Applicants.Contains(id);

    bool MayAsk(uint id, Player player) => id != player.Id && Person.Exists(id, World) && !player.Social.Knows(id);

    void AskFor(uint id, Player player)
    {
        Refuse.If(player.Social.Friends.Contains(id), Code.IsFriend);
        Refuse.Unless(MayAsk(id, player), Code.NoSuchPlayer);
        Refuse.Unless(player.HasRoomForFriends(World), Code.OwnFriendsFull);
        Send(id, player);
    }

    void Send(uint id, Player player)
    {
        if (!player.Social.Asked.Contains(id)) player.Social.Asked.Add(id);
        if (Person.Played(id, World) is not { } other) Company.ThinkAbout(id, player, World);
        else if (!other.Social.Blocked.Contains(player.Id)) other.TakeApplication(player.Id, World);
    }

    /// <summary>Neither has the other on a list any more. What one has sent the other stays given.</summary>
    void Part(uint id, Player player)
    {
        var wasFriend = player.Social.Friends.Contains(id);
        TakeSome([id], player);
        player.Social.Forget(id);
        if (Person.Played(id, World) is not { } other) return;
        other.Social.Applicants.Remove(player.Id);      // accepted later, it would end the block
        if (!wasFriend) return;
        other.Recover(World);      // first: up to a full store it would be given in vain
        TakeSome([player.Id], other);
        other.Social.Forget(player.Id);
        other.Social.Lost.Add(player.Id);
        other.Push(new Push12306 { roleID = player.Id });
    }

    void Give(List<uint> people, Player player)
    {
        player.Social.GivenToday.UnionWith(people);
        player.Did(Deed.StaminaGiven, World, (uint)people.Count);
        player.TellOf(people, World);
        foreach (var id in people)
            if (Person.Played(id, World) is { } other) other.TakeGift(player.Id, World);
            else Company.ReturnGift(id, player, World);
    }

    void Take(uint[] from, Player player) => Refuse.Unless(TakeSome(from, player), Code.NothingToClaim);

    /// <returns>False when there is nothing, or he has had enough today.</returns>
    bool TakeSome(uint[] from, Player player)
    {
        var social = player.Social;
        var taken = from.Where(social.Gifts.Contains).Take((int)(FriendRules.MostGifts - social.TakenToday)).ToList();
        if (taken.Count == 0) return false;
        foreach (var id in taken) social.Gifts.Remove(id);
        social.TakenToday += (uint)taken.Count;
        player.Add(ItemData.POWER, (uint)taken.Count * StaminaOfGift);
        player.Tell("receiveFriendGift", social.TakenToday);
        player.TellOf(taken, World);
        return true;
    }
}

static partial class Code
{
    public const uint TheirFriendsFull = 3601, IsFriend = 3602, OwnFriendsFull = 3603, NoApplication = 3615;
}
