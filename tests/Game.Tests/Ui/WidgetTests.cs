using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

public sealed class WidgetTests : GameTest
{
    [Fact]
    public void Every_widget_that_code_binds_is_in_its_template()
    {
        UiTemplates.Current.AddModelTexture = static o => o.Add<UIFBXDisplaySprite>();
        var templates = new TemplateFolder(Folders.Find("content/ui"));
        var missing = HolderCheck.Run(typeof(GameInitialize).Assembly, path => templates.Open(path["UI/".Length..]));
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }
}
