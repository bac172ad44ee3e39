using System.Numerics;
using System.Text;

namespace Bannerhall.Engine;

/// <summary>Makes scene templates of .ui files, with the theme and the texts of the running game.</summary>
public sealed class UiTemplates
{
    static readonly PerGame<UiTemplates> current = new(static () => new UiTemplates());

    public static UiTemplates Current => current.Value;

    public Theme Theme { get; set; } = Theme.Empty;

    /// <summary>A text of the text table by its number. Without it the number is shown.</summary>
    public Func<int, string?>? TextOf { get; set; }

    /// <summary>Shows sample texts, sample rows and sample icons, for looking at a screen without the game.</summary>
    public bool ShowsSamples { get; set; }

    /// <summary>Other .ui files by name, for the samples.</summary>
    public Func<string, UiTree?>? SampleOf { get; set; }

    /// <summary>What "+name" adds to a node. Components of the game are found by their class name without being listed here.</summary>
    public Dictionary<string, Action<SceneObject>> Parts { get; } = new(StringComparer.Ordinal);

    /// <summary>Adds what shows a model of an off-screen stage to nodes named "_fbx".</summary>
    public Func<SceneObject, Picture> AddModelTexture { get; set; } = static o => o.Add<Picture>();

    /// <summary>Lets the asset bundles load .ui files as templates.</summary>
    public static void Register() =>
        Importers.Register(".ui", static (name, bytes) => Current.Make(name, Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF')));

    /// <summary>A template to copy with <see cref="SceneObject.Instantiate"/>. Worker threads may call this.</summary>
    /// <exception cref="TemplateException"/>
    public SceneObject Make(string file, string text) => new TemplateBuilder(this, Read(file, text)).Build();

    /// <summary>Reads a file and gives every node its place.</summary>
    /// <exception cref="TemplateException"/>
    public UiTree Read(string file, string text)
    {
        var tree = UiTree.Read(file, text, Theme);
        new UiLayout(Measure).Run(tree);
        return tree;
    }

    public string Text(UiNode node) => node.Text switch
    {
        null => "",
        { Kind: UiWordKind.Sample } => ShowsSamples ? node.Text.Value : "",
        { Kind: UiWordKind.TextId } => TextOf?.Invoke(int.Parse(node.Text.Value)) ?? "#" + node.Text.Value,
        _ => node.Text.Value,
    };

    /// <summary>The size of a node's text; a sample counts like a text.</summary>
    public Vector2 Measure(UiNode node, float breakAt) => Measure(node, node.Text!.Kind == UiWordKind.Sample ? node.Text.Value : Text(node), breakAt);

    /// <summary>The size that a text would have in a node.</summary>
    public static Vector2 Measure(UiNode node, string text, float breakAt)
    {
        var font = node.Get("font") is { } name ? Font.Find(name) : Font.Default;
        return TextLayout.Measure(text, font, node.Number("size", TemplateBuilder.FontSize), breakAt, node.Number("spacing"), node.Number("lines"));
    }
}
