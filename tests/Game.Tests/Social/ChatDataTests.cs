namespace Bannerhall.Game.Tests;

/// <summary>Where messages are filed, and what of them stays.</summary>
public sealed class ChatDataTests : ScreenTest
{
    const uint Me = 7, Other = 42;

    static LiaoTianData Chats => ZORUR.GameDataMgr.liaoTianData;

    public ChatDataTests() => Mirror.ID = Me;

    static ChatUnit Said(uint by, string text, uint time = 1, int type = ChatRecord.Text, uint to = 0, string sound = "") =>
        new() { sendID = by, recvID = to, chatContent = text, chatTime = time, msgType = type, sendName = $"n{by}", recvName = $"n{to}", onlyId = sound };

    List<ChatUnit> World => Chats.GetChatList(ChatTab.World, 0);

    [Fact]
    public void A_channel_keeps_the_last_fifty_and_nothing_twice()
    {
        for (var i = 0u; i < 51; i++) Chats.AddPublicChatUnit(Said(Other, "hi", i));
        Chats.AddPublicChatUnit(Said(Other, "hi", 50));
        Assert.Equal((50, 1u), (World.Count, World[0].chatTime));
    }

    [Theory]
    [InlineData(ChatRecord.Text, "a", "", ChatRecord.Text, "a", "", true)]
    [InlineData(ChatRecord.Text, "a", "", ChatRecord.Voice, "a", "", false)]
    [InlineData(ChatRecord.Voice, "a", "s1", ChatRecord.Voice, "b", "s1", true)]
    [InlineData(ChatRecord.HelpRevenge, "a", "s1", ChatRecord.HelpRevenge, "a", "s1", false)]
    public void Messages_are_the_same_by_text_or_sound(int type, string text, string sound, int otherType, string otherText, string otherSound, bool isSame) =>
        Assert.Equal(isSame, LiaoTianData.IsContains(Said(Other, text, 1, type, 0, sound), [Said(Other, otherText, 1, otherType, 0, otherSound)]));

    [Fact]
    public void Who_is_blocked_is_not_heard()
    {
        ZORUR.GameDataMgr.buddyData.AddBuddyUnit(new BuddyUnit { id = Other, relationType = FriendRecord.Blocked });
        Chats.AddPublicChatUnit(Said(Other, "hi"));
        Assert.Empty(World);
    }

    [Fact]
    public void A_deleted_conversation_comes_back_with_the_next_message()
    {
        Chats.SortPrivateChatLog(Said(Me, "hello", 1, to: Other));
        Chats.SortPrivateChatLog(Said(Other, "yes", 2, to: Me));
        Assert.Equal((Other, "n42", 1u), Assert.Single(Chats.GetPrivateChatTargetList().Select(static talk => (talk.chatObjID, talk.chatObjName, talk.isNew))));
        Assert.Equal(1, Chats.CheckPrivateChat2ObjNum(Other));
        Assert.True(Chats.isPrivateChatShowRedPoint());

        Chats.SetPrivateLogState(Other, ChatRecord.Deleted);
        Assert.Empty(Chats.GetPrivateChatTargetList());
        Assert.Null(Chats.GetPrivateChatLogList(Other));
        var underNewName = Said(Other, "still there?", 3, to: Me);
        underNewName.sendName = "renamed";
        Chats.SortPrivateChatLog(underNewName);
        Assert.Equal((1u, "renamed"), Assert.Single(Chats.GetPrivateChatTargetList().Select(static talk => (talk.isNew, talk.chatObjName))));
        Chats.SetPrivateLogState(Other, ChatRecord.Read);
        Assert.Equal("still there?", Assert.Single(Chats.GetPrivateChatLogList(Other)!).chatContent);
    }

    [Fact]
    public void Blocked_words_become_stars_of_their_length()
    {
        var word = CfgMgr.Instance.GetShieldWordCfgDic().Values.First().word;
        Assert.Equal($"x{new string('*', word.Length)}y", Chats.SetShieldWord($"x{word}y"));
    }

    [Theory]
    [InlineData("Li Ann", "[FF8923]Li[-]")]
    [InlineData("Li", "*，")]
    public void News_take_their_words_in_order(string words, string part)
    {
        Chats.TakeBroadcast(new() { NoticeID = 1, ParamsArray = words.Split(' ') });
        Assert.Contains(part, Assert.Single(Chats.GetSystemList()).content);
    }
}
