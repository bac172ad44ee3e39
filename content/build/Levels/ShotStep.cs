using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Turns content/levels/shots.txt into the file "Data/CameraShot/CameraShotAni".</summary>
public sealed class ShotStep : IBuildStep
{
    public string Name => "shots";

    public string Version => Stamp.Game;

    public IEnumerable<string> Inputs(Builder builder) => [Source(builder.Content)];

    public void Run(Builder builder) =>
        WorldText.Checked(() => WorldText.Stage(builder, this, "Data/CameraShot/CameraShotAni.bytes", Read(builder.Content).ToBytes()));

    /// <summary>The shots of all stages.</summary>
    public static CameraAnis Read(string content)
    {
        var stages = new CameraAnis();
        foreach (var (name, text) in WorldText.Read([Source(content)])) stages.cameraMaps.AddRange(UiLine.Read(name, text).Select(Read));
        return stages;
    }

    static string Source(string content) => Path.Combine(content, "levels", "shots.txt");

    static CameraAniMap Read(UiLine line)
    {
        var settings = new Settings(line);
        if (settings.Word(0) != "stage" || !int.TryParse(settings.Word(1), out var id)) throw settings.Wrong("expected \"stage\" and its number.");
        settings.Finish();
        var stage = new CameraAniMap { id = id };
        foreach (var below in line.Below)
        {
            var shot = new Settings(below);
            if (!int.TryParse(shot.Text("shot"), out var first)) throw shot.Wrong("expected \"shot=\" and the number of its first step.");
            stage.cameraAniGroups.Add(new CameraAniGroup
            {
                eventType = (int)(shot.Word(0) switch
                {
                    "entered" => CameraShotMgr.triggerType.openSence,
                    "beaten" => CameraShotMgr.triggerType.seriesMonsterDeath,
                    "won" => CameraShotMgr.triggerType.passGame,
                    _ => throw shot.Wrong("a shot begins when the stage is entered, a wave is beaten or the battle is won."),
                }),
                round = (int)shot.Number("wave"), startID = first,
            });
            shot.Finish();
        }
        return stage;
    }
}
