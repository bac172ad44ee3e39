using System.Text;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Writes out the recipes of effects and tries each effect once.</summary>
sealed class EffectStep : IBuildStep
{
    public string Name => "effects";

    public IEnumerable<string> Inputs(Builder builder) => Directory.EnumerateFiles(Path.Combine(builder.Content, "effects"), "*.effects");

    public void Run(Builder builder) => WorldText.Checked(() =>
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        foreach (var (name, effect) in EffectFile.Read(WorldText.Read(Inputs(builder))))
        {
            EffectTemplates.Make(name, effect);
            WorldText.Stage(builder, this, name.StartsWith("Resources/", StringComparison.Ordinal) ? $"{name}.effect" : $"Effect/{name}.effect",
                Encoding.UTF8.GetBytes(EffectFile.ToText(effect)));
        }
    });
}
