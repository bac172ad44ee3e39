namespace Bannerhall.Game.Tests;

public class TabPageTests
{
    sealed class PageView : PanelBase;

    sealed class Page : TogContentMediatorBase<PageView>
    {
        public override string Path => "UI/Page.prefab";
    }

    [Fact]
    public void One_page_of_all_screens_shows_at_a_time()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        Dictionary<int, Page> first = new() { [0] = Make(), [1] = Make() }, second = new() { [0] = Make() };
        first[1].OpenItem(new JSCPetsCfg(), 41);
        Assert.Equal([false, true, false], Shown());
        Assert.Equal(41, first[1].view!.panel!.Depth);
        second[0].OpenItem(new JSCPetsCfg(), 8);
        Assert.Equal([false, false, true], Shown());

        var root = second[0].gameobject;
        TogContentMediator.ClearItemBase(second);
        game.Step(0.1);
        Assert.True(root == null);
        Assert.Empty(second);
        Assert.Equal([.. first.Values], TogContentMediator.itemList);

        static bool[] Shown() => [.. TogContentMediator.itemList.Select(static page => page.gameobject!.Active)];
    }

    static Page Make()
    {
        var page = new Page { gameobject = new SceneObject("page") };
        page.OnInit();
        return page;
    }
}
