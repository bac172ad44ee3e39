namespace Bannerhall.Game.Tests;

public sealed class FriendDataTests : ScreenTest
{
    static BuddyData Buddies => ZORUR.GameDataMgr.buddyData;

    static FriendRecord Record(uint id, string key = "") => new() { roleID = id, name = $"n{id}", roleIndex = key };

    [Fact]
    public void A_friend_who_is_blocked_changes_in_place()
    {
        MsgBuddy.AnalysisBuddy(Record(1), FriendRecord.Friend);
        MsgBuddy.AnalysisBuddy(Record(2), FriendRecord.Friend);
        MsgBuddy.AnalysisBuddy(Record(1), FriendRecord.Blocked);
        Assert.Equal(2u, Assert.Single(Buddies.GetBuddyList()).id);
        Assert.Equal(1u, Assert.Single(Buddies.GetBlackList()).id);
        Assert.True(Buddies.IsHaveBuddy(1) && Buddies.IsHaveBlackBuddy(1) && !Buddies.IsHaveBuddy("n1"));
    }

    [Fact]
    public void Applications_of_friends_are_dropped()
    {
        foreach (var id in new uint[] { 1, 2, 3 }) MsgBuddy.AnalysisBuddy(Record(id), FriendRecord.Applicant);
        foreach (var id in new uint[] { 1, 2 }) MsgBuddy.AnalysisBuddy(Record(id), FriendRecord.Friend);
        Assert.Equal(3u, Assert.Single(Buddies.GetWaitingList()).id);
    }

    [Fact]
    public void Enemies_are_known_by_their_key()
    {
        MsgBuddy.AnalysisBuddy(Record(1, "a"), FriendRecord.Enemy);
        MsgBuddy.AnalysisBuddy(Record(2, "a"), FriendRecord.Enemy);
        Assert.Equal(2u, Assert.Single(Buddies.GetEnemyList()).id);
    }

    [Theory]
    [InlineData(59, "0分钟前")]
    [InlineData(3599, "59分钟前")]
    [InlineData(3600, "1小时前")]
    [InlineData(86399, "23小时前")]
    [InlineData(86400, "1天前")]
    public void Absence_is_told_in_its_largest_unit(uint seconds, string text) => Assert.Equal(text, new BuddyUnit { lastLogin = seconds }.lastLoginTimeShow);

    [Fact]
    public void Full_or_locked_lists_refuse()
    {
        var player = Mirror;
        player.Level = 50;
        Assert.True(Buddies.CanAddBuddy(1, false));
        for (var id = 0u; id < Buddies.GetBuddyLimit(); id++) MsgBuddy.AnalysisBuddy(Record(id), FriendRecord.Friend);
        Assert.False(Buddies.CanAddBuddy(1, false));
        player.Level = 1;
        ZORUR.GameDataMgr.buddyData = new();
        Assert.False(Buddies.CanAddBuddy(1, false));
    }
}
