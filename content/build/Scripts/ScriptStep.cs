using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Packs the scripts into their bundle, under the lower-case paths by which the script engine asks for them.</summary>
sealed class ScriptStep : IBuildStep
{
    public string Name => "scripts";

    public IEnumerable<string> Inputs(Builder builder)
    {
        var folder = Path.Combine(builder.Content, "scripts");
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.js") : [];
    }

    public void Run(Builder builder)
    {
        var bundle = new BundleWriter();
        foreach (var file in Inputs(builder))
            bundle.Add($"assets/resource/javascript/android/{Path.GetFileNameWithoutExtension(file).ToLowerInvariant()}.json", File.ReadAllBytes(file));
        var target = Path.Combine(builder.Output, "allAssets", "javascript.uab");
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.WriteAllBytes(target, bundle.ToBytes());
    }
}
