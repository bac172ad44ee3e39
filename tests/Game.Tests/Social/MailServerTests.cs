using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Letters give what lies in them, once.</summary>
public sealed class MailServerTests
{
    static MailRecord[] Letters(SignedIn game) => ((Response12101)game.Ask(new Request12101()).msgBody!).mailList;

    [Fact]
    public void A_newcomer_finds_one_letter_with_gifts_and_takes_them_once()
    {
        using var game = SignedIn.At();
        game.Ask(new Request10003());
        game.Ask(new Request10003());
        var welcome = Assert.Single(Letters(game));
        Assert.NotEmpty(welcome.itemList);

        var before = welcome.itemList.ToDictionary(static item => item.itemID, item => game.Player.Holds(item.itemID));
        Assert.Equal(0u, game.Ask(new Request12105 { mailID = welcome.mailID }).code);
        Assert.NotEqual(0u, game.Ask(new Request12105 { mailID = welcome.mailID }).code);
        Assert.All(welcome.itemList, item => Assert.Equal(before[item.itemID] + item.itemNum, game.Player.Holds(item.itemID)));
        Assert.Equal(Letter.Settled, Assert.Single(Letters(game)).state);
    }

    [Fact]
    public void All_letters_are_emptied_at_once_and_sums_are_told()
    {
        using var game = SignedIn.At();
        game.Prepare(player =>
        {
            player.Send(game.Server.World, "a", "", "", (ItemData.GOLD, 10));
            player.Send(game.Server.World, "b", "", "", (ItemData.GOLD, 5), (ItemData.COPPERID, 7));
            player.Send(game.Server.World, "only words", "", "");
        });
        var won = ((Response12107)game.Ask(new Request12107()).msgBody!).itemList;
        Assert.Equal([(ItemData.GOLD, 15u), (ItemData.COPPERID, 7u)], won.Select(static item => (item.itemID, item.itemNum)));
        Assert.False(game.Ask(new Request12107()).hasMsgbody);
        Assert.Equal([1u, 1u, 0u], Letters(game).Select(static letter => letter.state));
    }

    [Fact]
    public void What_lies_in_a_letter_without_a_row_comes_all_the_same()
    {
        using var game = SignedIn.At();
        game.Prepare(player =>
        {
            player.Send(game.Server.World, 0, (ItemData.GOLD, 10));
            player.Send(game.Server.World, 0);
        });
        Assert.Equal(10u, Assert.Single(Assert.Single(Letters(game)).itemList).itemNum);
        Assert.All(game.ServerLog, static line => Assert.Equal("mail.tsv has no letter 0", line));
    }
}
