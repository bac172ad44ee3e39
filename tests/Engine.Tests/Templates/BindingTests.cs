/*
 * Checks how fields marked [At] are filled from a template and how wrong ones are reported. The
 * first test binds an AuctionView to a copy of the Auction text and then lets go of it. The second
 * runs HolderCheck over this whole assembly, so the view classes at the end are its input, and a
 * faulty view added elsewhere in the assembly would change the expected list.
 */
namespace Bannerhall.Engine.Tests;

public sealed class BindingTests : EngineTest
{
    /// <summary>
    /// `twice_go` stands at the top and again below `other`, so its bare name is ambiguous, while
    /// `only_txt` stands once and can be found without a path.
    /// </summary>
    const string Auction = """
        screen AuctionUI
        top 400x100
          name_txt   ~"lots"
          close_sp   pic=x tap
        only_txt     "7"
        stars row
          star times=3 10x10 pic=s
        twice_go
        other
          twice_go
        """;

    [Fact]
    public void Fields_are_filled_by_path_by_name_and_as_lists()
    {
        var view = new AuctionView();
        var screen = UiTemplates.Current.Make("auction.ui", Auction).Instantiate();
        Assert.True(WidgetBinder.Bind(view, screen));
        Assert.Equal("name_txt", view.title.Name);
        Assert.Equal("7", view.only_txt.Text);
        Assert.Equal(["star", "star (1)", "star (2)"], view.stars.Select(s => s.Name));
        Assert.Same(screen.Find("top"), view.top);
        Assert.True(view.close_sp.Get<BoxCollider>()!.Enabled);      // set by the class it derives from

        WidgetBinder.Forget(view);
        Assert.Null(view.title);
    }

    /// <summary>
    /// The lambda opens UI/Auction and answers null for another path, which is how UI/Lost comes to
    /// be missing. LostView gets one line for its template and none for its field; AuctionView
    /// resolves and adds nothing.
    /// </summary>
    [Fact]
    public void Everything_missing_is_reported_at_once() =>
        Assert.Equal(
            [
                "BrokenView: gone: there is no \"top/gone\" below \"AuctionUI\".",
                "BrokenView: name: \"name_txt\" has no Sprite.",
                "BrokenView: nowhere_txt: nothing below \"AuctionUI\" has this name.",
                "BrokenView: twice_go: 2 nodes below \"AuctionUI\" have this name; give a path.",
                "LostView: there is no template \"UI/Lost\".",
                "NamelessView: [Template(\"UI/..\")] must say which template it is bound to.",
            ],
            HolderCheck.Run(typeof(BindingTests).Assembly, path => path == "UI/Auction" ? UiTemplates.Current.Make("auction.ui", Auction) : null));
}

abstract partial class AuctionViewBase
{
    [At("top/close_sp")] public Sprite close_sp;
}

[Template("UI/Auction")]
sealed partial class AuctionView : AuctionViewBase
{
    [At("top/name_txt")] public Label title;
    [At] public Label only_txt;
    /// <summary>
    /// The path names the parent; the list takes the Sprites of its children in tree order.
    /// </summary>
    [At("stars")] public List<Sprite> stars;
    [At("top")] public SceneObject top;
}

[Template("UI/Auction")]
sealed partial class BrokenView
{
    [At("top/gone")] public Label gone;
    /// <summary>
    /// The path is right but the type is not: name_txt carries a Label.
    /// </summary>
    [At("top/name_txt")] public Sprite name;
    [At] public Label nowhere_txt;
    [At] public SceneObject twice_go;
}

[Template("UI/Lost")]
sealed partial class LostView
{
    [At] public Label some_txt;
}

sealed partial class NamelessView
{
    /// <summary>
    /// Without a [Template] on the class there is no tree in which to look this up.
    /// </summary>
    [At] public Label some_txt;
}
