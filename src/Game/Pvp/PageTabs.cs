namespace Bannerhall.Game;

/// <summary>Tabs of which one is lit. Where they have pages, only its page shows.</summary>
sealed class PageTabs
{
    static readonly Color litBottom = Color.FromBytes(224, 190, 136), dimTop = Color.FromBytes(181, 178, 174), dimBottom = Color.FromBytes(145, 120, 85);

    readonly (Sprite Mark, Label Name)[] tabs;
    readonly SceneObject[] pages;

    /// <param name="chosen">Told which tab was tapped, from 0.</param>
    public PageTabs(Action<int> chosen, SceneObject[] pages, params (SceneObject Button, Sprite Mark, Label Name)[] tabs)
    {
        (this.pages, this.tabs) = (pages, [.. tabs.Select(static tab => (tab.Mark, tab.Name))]);
        for (var i = 0; i < tabs.Length; i++)
        {
            var index = i;
            tabs[i].Button.OnTap(() => chosen(index));
        }
    }

    public void Show(int index)
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            var (mark, name) = tabs[i];
            mark.Object.Active = i == index;
            name.UsesGradient = true;
            (name.GradientTop, name.GradientBottom) = i == index ? (Color.White, litBottom) : (dimTop, dimBottom);
        }
        for (var i = 0; i < pages.Length; i++) pages[i].Active = i == index;
    }
}
