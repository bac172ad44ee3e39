namespace Bannerhall.Game.Tests;

/// <summary>The list of servers, and which of them is chosen at first.</summary>
public sealed class LoginDataTests : GameTest
{
    readonly LoginData data = new();

    void SignIn(params ServerData[] servers) => data.SDKLoginSuccess(new HTTPData { data = new() { servers = servers } });

    [Theory]
    [InlineData(0, "-1 0 0")]
    [InlineData(10, "-1 0 10")]
    [InlineData(11, "-1 0 11 10")]
    [InlineData(25, "-1 0 25 20 10")]
    [InlineData(30, "-1 0 30 20 10")]
    public void Servers_are_offered_in_blocks_of_ten(int count, string sections)
    {
        SignIn([.. Enumerable.Range(1, count).Select(static i => new ServerData { server_id = i, state = 1 })]);
        Assert.Equal((sections, count), (string.Join(' ', data.sectionList), data.CurServerIndex));
        if (count == 25) Assert.Equal([21u, 22u, 23u, 24u, 25u], data.Block(25).Select(static server => server.server_id));
        if (count == 30) Assert.Equal((21u, 10), (data.Block(30).First().server_id, data.Block(30).Count()));
    }

    [Fact]
    public void The_server_played_last_is_chosen_else_the_most_recommended()
    {
        ServerData fuller = new() { server_id = 1, state = 3 }, recommended = new() { server_id = 2, state = 1, isRecommend = 1 };
        ServerData closed = new() { server_id = 3, state = 0, isRecommend = 9 }, hidden = new() { server_id = 4, state = 9, isLast = 1 };
        SignIn(fuller, recommended, closed, hidden);
        Assert.Equal((2u, 3), (data.CurrentServerUnit.server_id, data._serList.Count));

        SignIn(fuller, recommended, new() { server_id = 5, state = 0, isLast = 1 });
        Assert.Equal(5u, data.CurrentServerUnit.server_id);

        data.isAgain = true;
        SignIn(fuller, new() { server_id = 6, isLast = 1 });      // the one before is gone
        Assert.Equal(0u, data.CurrentServerUnit.server_id);
    }

    [Fact]
    public void Servers_for_reviewers_are_nobody_elses()
    {
        SignIn(new() { server_id = 1, name = "1区_TS", state = 1 }, new() { server_id = 2, name = "2区", state = 1 });
        Assert.Equal("2区", Assert.Single(data._serList).name);
    }

    [Theory]
    [InlineData(0, "我的角色")]
    [InlineData(10, "1-10区")]
    [InlineData(11, "11-11区")]
    [InlineData(20, "11-20区")]
    public void Sections_are_named_after_their_servers(int section, string name)
    {
        TestTables.Load();
        Assert.Equal(name, ServerSectionItem.NameOf(section));
    }
}
