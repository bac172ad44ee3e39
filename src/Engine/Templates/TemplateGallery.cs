namespace Bannerhall.Engine;

/// <summary>Shows .ui files straight from the folder they are written in, with samples, and again whenever one is saved.</summary>
public sealed class TemplateGallery
{
    const double LookInterval = 0.5;      // seconds between looks at the files

    readonly TemplateFolder folder;
    readonly UiRoot root;
    SceneObject? shown;
    DateTime newest;
    double lookAgainAt;

    /// <param name="folder">content/ui of the project.</param>
    public TemplateGallery(string folder)
    {
        this.folder = new TemplateFolder(folder);
        root = UiRoot.Current.Alive() ?? UiRoot.Build();
        UiTemplates.Current.ShowsSamples = true;
        UiTemplates.Current.SampleOf = this.folder.Read;
    }

    public IReadOnlyList<string> Pages => folder.Names;
    public string Page { get; private set; } = "";

    /// <summary>What is wrong with the page, or null.</summary>
    public string? Problem { get; private set; }

    /// <summary>Shows a page by its name, or the first whose name ends or begins with it.</summary>
    public void Show(string name)
    {
        Page = Pages.FirstOrDefault(page => page == name)
            ?? Pages.FirstOrDefault(page => page.EndsWith(name, StringComparison.OrdinalIgnoreCase))
            ?? Pages.FirstOrDefault(page => page.StartsWith(name, StringComparison.OrdinalIgnoreCase)) ?? name;
        Reload();
    }

    /// <summary>Call once a frame: follows changed files and turns pages with the arrow keys.</summary>
    public void Update()
    {
        var game = root.Object.Game;
        var turn = (game.Input.WentDown(Key.Right) ? 1 : 0) - (game.Input.WentDown(Key.Left) ? 1 : 0);
        if (turn != 0 && Pages is { Count: > 0 } pages) Show(pages[(Math.Max(0, pages.ToList().IndexOf(Page)) + turn + pages.Count) % pages.Count]);
        if (game.Clock.RealTime < lookAgainAt) return;
        lookAgainAt = game.Clock.RealTime + LookInterval;
        if (folder.NewestChange > newest) Reload();
    }

    void Reload()
    {
        newest = folder.NewestChange;
        shown.Alive()?.DestroyNow();
        shown = null;
        try
        {
            folder.Reload();
            shown = folder.Open(Page)?.Instantiate(root.Camera.Object);
            Problem = shown is null ? $"There is no template \"{Page}\"." : null;
            if (shown is not null) shown.Active = true;
        }
        catch (TemplateException error)
        {
            Problem = error.Message;
        }
        if (Problem != null) Tell(Problem);
    }

    void Tell(string problem)
    {
        Log.Error(problem);
        shown = new SceneObject("problem", root.Camera.Object) { Layer = "UI" };
        shown.Add<Panel>();
        var text = new SceneObject("text", shown) { Layer = "UI" }.Add<Label>();
        (text.Overflow, text.Width, text.UsesMarkup, text.Text) = (Overflow.ResizeHeight, 1600, false, problem);
    }
}
