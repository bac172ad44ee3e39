namespace Bannerhall.Game;

/// <summary>
/// Lets bundles load screens: their theme comes with the built-in resources, their texts from the text table.
/// </summary>
public static class ScreenTemplates
{
    public static void Open()
    {
        UiTemplates.Register();
        // Straight from the store: templates are made on worker threads, and the caches of rows are the main thread's.
        UiTemplates.Current.TextOf = static id => JsDBMgr.GetCsInfo("TextString", id)?.Text("value");
        UiTemplates.Current.AddModelTexture = static o => o.Add<UIFBXDisplaySprite>();
        if (BuiltInResources.Load("theme") is TextAsset theme) UiTemplates.Current.Theme = Theme.Read("theme.ui", theme.Text);
    }
}
