using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Hands on the 3D scenes after building each of them once.</summary>
sealed class SceneStep : IBuildStep
{
    public string Name => "scenes";

    public IEnumerable<string> Inputs(Builder builder) => Directory.EnumerateFiles(Path.Combine(builder.Content, "levels"), "*.scene");

    public void Run(Builder builder) => WorldText.Checked(() =>
    {
        Parallel.ForEach(Inputs(builder), file =>
        {
            using var game = new RunningGame();
            using var entered = game.Enter();
            new SceneBuilder().Build(UiLine.Read(file, File.ReadAllText(file)));
            WorldText.Stage(builder, this, $"Assets/Scene/{Path.GetFileName(file)}", File.ReadAllBytes(file));
        });
    });
}
