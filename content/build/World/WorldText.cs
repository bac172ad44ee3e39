using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>What the steps for figures, effects and scenes share.</summary>
static class WorldText
{
    public static IEnumerable<(string Name, string Text)> Read(IEnumerable<string> files) =>
        files.Order(StringComparer.Ordinal).Select(static file => (file, File.ReadAllText(file)));

    public static void Stage(Builder builder, IBuildStep step, string asset, byte[] bytes)
    {
        var target = Path.Combine(builder.Staged(step), asset);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.WriteAllBytes(target, bytes);
    }

    /// <summary>Tells mistakes in the text as the builder tells all of them.</summary>
    public static void Checked(Action build)
    {
        try
        {
            build();
        }
        catch (AggregateException several) when (several.InnerExceptions[0] is TemplateException first)
        {
            throw Told(first);
        }
        catch (TemplateException error)
        {
            throw Told(error);
        }
    }

    static ContentException Told(TemplateException error) => new(error.File, error.Line, error.Column, error.Expectation);
}
