using Bannerhall.Engine;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Bannerhall.Generators;

/// <summary>A .ui file of the project, read as the engine reads it.</summary>
sealed record Template(string Path, UiTree? Tree, Diagnostic? Fault)
{
    const string Folder = "/ui/";

    /// <summary>Groups, red dots and effects: code only shows and hides them.</summary>
    static readonly string[] groups = ["_go", "_ny", "_ps"];

    static readonly DiagnosticDescriptor unreadable = new("BH0102", "Template can't be read", "{0}", "Bannerhall", DiagnosticSeverity.Error, true);

    /// <summary>All templates, by the path that the game loads them with. One that is saved is read again, the others stay.</summary>
    public static IncrementalValueProvider<Dictionary<string, Template>> All(IncrementalGeneratorInitializationContext context)
    {
        var files = context.AdditionalTextsProvider.Where(static file => file.Path.EndsWith(".ui", StringComparison.Ordinal));
        var theme = files.Where(static file => IsTheme(file)).Collect()
            .Select(static (found, stop) => found.Length == 0 ? Theme.Empty : Theme.Read(found[0].Path, Text(found[0], stop)));
        return files.Where(static file => !IsTheme(file)).Combine(theme).Select(static (file, stop) => Read(file.Left.Path, Text(file.Left, stop), file.Right))
            .Collect().Select(static (all, _) => all.ToDictionary(static template => template.Path));
    }

    static bool IsTheme(AdditionalText file) => System.IO.Path.GetFileName(file.Path) == "theme.ui";
    static string Text(AdditionalText file, System.Threading.CancellationToken stop) => file.GetText(stop)?.ToString() ?? "";

    static Template Read(string file, string text, Theme theme)
    {
        var path = file.Replace('\\', '/');
        path = "UI/" + path.Substring(path.LastIndexOf(Folder, StringComparison.Ordinal) + Folder.Length).Replace(".ui", "");
        try
        {
            return new Template(path, UiTree.Read(file, text, theme), null);
        }
        catch (TemplateException fault)
        {
            var at = new LinePosition(fault.Line - 1, fault.Column - 1);
            return new Template(path, null, Diagnostic.Create(unreadable,
                Location.Create(fault.File, default, new LinePositionSpan(at, at)), fault.Expectation));
        }
    }

    /// <summary>The widgets below the root, or below a row, that a class can hold: those whose name is an identifier and stands there once.</summary>
    /// <remarks>What is inside a row belongs to the row's class; the screen has only the row itself.</remarks>
    public IEnumerable<(string Name, string Path, string Type)> Widgets(string row)
    {
        if (Tree is null) return [];
        var root = row == "" ? Tree.Root : RowOf(row) ?? RowOf(NearRow(row) ?? "");
        if (root is null) return [];
        return Below(root, "").GroupBy(static found => found.Node.Name).Where(static same => same.Count() == 1 && SyntaxFacts.IsValidIdentifier(same.Key))
            .Select(static same => same.First()).Where(found => Find(root, found.Path) == found.Node)
            .Select(found => (found.Node.Name, found.Path, Tree.Items.Contains(found.Node) ? "Engine.SceneObject" : TypeOf(found.Node)));
    }

    /// <summary>The template, or where there is none the one whose path is most like it: a misspelt path is told once, not at each widget.</summary>
    public static Template? Nearest(Dictionary<string, Template> all, string path) =>
        all.TryGetValue(path, out var template) ? template : all.Values.MinBy(known => Spelling.Distance(known.Path, path));

    public bool HasRow(string row) => row == "" || Tree is null || RowOf(row) != null;
    public string? NearRow(string row) => Tree?.Nodes.MinBy(node => Spelling.Distance(node.Name, row))?.Name;

    UiNode? RowOf(string row) => Tree!.Nodes.FirstOrDefault(node => node.Path == row) ?? Tree.Nodes.FirstOrDefault(node => node.Name == row);

    IEnumerable<(UiNode Node, string Path)> Below(UiNode node, string path)
    {
        foreach (var child in node.Children)
        {
            yield return (child, path + child.Name);
            if (Tree!.Items.Contains(child)) continue;
            foreach (var below in Below(child, path + child.Name + "/")) yield return below;
        }
    }

    static UiNode? Find(UiNode? node, string path)
    {
        foreach (var name in path.Split('/')) node = node?.Children.Find(child => child.Name == name);
        return node;
    }

    static string TypeOf(UiNode node)
    {
        bool Is(string part) => NodeKinds.PartOf(node.Name) == part || node.Parts.Exists(own => own.Key == part);
        return Is("input") ? "Engine.TextInput"
            : Is("toggle") ? "Engine.Toggle"
            : Is("slider") ? "Engine.Slider"
            : Is("popup") ? "Engine.PopupList"
            : Is("button") ? "Engine.Button"
            : NodeKinds.IsList(node) ? "Engine.WrapContent"
            : NodeKinds.IsGrid(node) || Is("grid") ? "Engine.Grid"
            : NodeKinds.IsPanel(node) || Is("panel") ? "Engine.Panel"
            : groups.Any(ending => NodeKinds.Ends(node.Name, ending)) ? "Engine.SceneObject"
            : NodeKinds.Of(node) switch
            {
                NodeKind.Label => "Engine.Label",
                NodeKind.Sprite => "Engine.Sprite",
                NodeKind.Texture => "Engine.Picture",
                NodeKind.ModelTexture => "Game.UIFBXDisplaySprite",
                NodeKind.Place or NodeKind.Plain => "Engine.Widget",
                _ => "Engine.SceneObject",
            };
    }
}
