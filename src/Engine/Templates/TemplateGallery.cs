using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Shows .ui files straight from the folder they are written in, with samples, and again whenever one is saved.</summary>
public sealed class TemplateGallery
{
    const double LookInterval = 0.5;      // seconds between looks at the files

    readonly string folder;
    readonly UiRoot root;
    readonly Dictionary<string, UiTree?> samples = [];
    SceneObject? shown;
    DateTime newest;
    double lookAgainAt;

    /// <param name="folder">content/ui of the project.</param>
    public TemplateGallery(string folder)
    {
        this.folder = folder;
        root = UiRoot.Current.Alive() ?? UiRoot.Build();
        UiTemplates.Current.ShowsSamples = true;
        UiTemplates.Current.SampleOf = Read;
        Page = "";
    }

    /// <summary>Names of all templates, as the game loads them but without "UI/".</summary>
    public IReadOnlyList<string> Pages =>
    [
        .. Directory.EnumerateFiles(folder, "*.ui", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Where(static name => name != "theme").Order(StringComparer.Ordinal),
    ];

    public string Page { get; private set; }

    /// <summary>What is wrong with the page, or null.</summary>
    public string? Problem { get; private set; }

    /// <summary>Shows a page by its name, or the first whose name ends with it.</summary>
    public void Show(string name)
    {
        Page = Pages.FirstOrDefault(page => page == name) ?? Pages.FirstOrDefault(page => page.EndsWith(name, StringComparison.OrdinalIgnoreCase)) ?? name;
        Reload();
    }

    /// <summary>Call once a frame: follows changed files and turns pages with the arrow keys.</summary>
    public void Update()
    {
        var input = root.Object.Game.Input;
        var turn = (input.WentDown(Key.Right) ? 1 : 0) - (input.WentDown(Key.Left) ? 1 : 0);
        if (turn != 0 && Pages is { Count: > 0 } pages)
        {
            var at = Math.Max(0, pages.ToList().IndexOf(Page));
            Show(pages[(at + turn + pages.Count) % pages.Count]);
        }
        var now = root.Object.Game.Clock.RealTime;
        if (now < lookAgainAt) return;
        lookAgainAt = now + LookInterval;
        if (NewestChange() > newest) Reload();
    }

    void Reload()
    {
        newest = NewestChange();
        shown.Alive()?.DestroyNow();
        shown = null;
        Problem = null;
        samples.Clear();
        try
        {
            var theme = Path.Combine(folder, "theme.ui");
            UiTemplates.Current.Theme = Theme.Read(theme, File.ReadAllText(theme));
            shown = MakePage()?.Instantiate(root.Camera.Object);
            if (shown is null) Problem = $"{folder}: there is no template \"{Page}\".";
            else shown.Active = true;
        }
        catch (TemplateException error)
        {
            Problem = error.Message;
        }
        if (Problem != null) Tell(Problem);
    }

    SceneObject? MakePage()
    {
        var file = Path.Combine(folder, Page + ".ui");
        return File.Exists(file) ? UiTemplates.Current.Make(file, File.ReadAllText(file)) : null;
    }

    UiTree? Read(string name)
    {
        if (samples.TryGetValue(name, out var known)) return known;
        var file = Path.Combine(folder, name + ".ui");
        return samples[name] = File.Exists(file) ? UiTemplates.Current.Read(file, File.ReadAllText(file)) : null;
    }

    void Tell(string problem)
    {
        Log.Error(problem);
        shown = new SceneObject("problem", root.Camera.Object) { Layer = "UI" };
        shown.Add<Panel>();
        var text = new SceneObject("text", shown) { Layer = "UI" }.Add<Label>();
        (text.Overflow, text.Width, text.UsesMarkup, text.Text) = (Overflow.ResizeHeight, 1600, false, problem);
    }

    DateTime NewestChange() => Directory.EnumerateFiles(folder, "*.ui", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc);
}
