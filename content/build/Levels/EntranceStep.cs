using System.Numerics;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Turns content/levels/entrances.txt into the file "Data/Animation/bossAniInfo".</summary>
sealed class EntranceStep : IBuildStep
{
    public string Name => "entrances";

    public string Version => Stamp.Game;

    public IEnumerable<string> Inputs(Builder builder) => [Path.Combine(builder.Content, "levels", "entrances.txt")];

    public void Run(Builder builder) => WorldText.Checked(() =>
    {
        var shows = new BossAnimationFile();
        foreach (var (name, text) in WorldText.Read(Inputs(builder)))
            shows.list.AddRange(UiLine.Read(name, text).Select(Read));
        WorldText.Stage(builder, this, "Data/Animation/bossAniInfo.bytes", shows.ToBytes());
    });

    static BossAnimationInfo Read(UiLine line)
    {
        var settings = new Settings(line);
        if (settings.Word(0) != "entrance" || !int.TryParse(settings.Word(1), out var id)) throw settings.Wrong("expected \"entrance\" and its number.");
        var (near, stage) = (settings.Place("near"), settings.Place("stage"));
        var show = new BossAnimationInfo
        {
            id = id, trigerPos_x = near.X, trigerPos_y = near.Y, trigerPos_z = near.Z,
            isBoss = stage == Vector3.Zero ? 0 : 1, bossPos_x = stage.X, bossPos_y = stage.Y, bossPos_z = stage.Z, bossRot_y = settings.Number("facing"),
        };
        settings.Finish();
        foreach (var below in line.Below)
        {
            var point = new Settings(below);
            (point.Word(0) switch
            {
                "camera" => show.camera,
                "boss" => show.boss,
                _ => throw point.Wrong("an entrance has points of the camera and of the boss."),
            }).Add(Point(point));
            point.Finish();
        }
        return show;
    }

    static AnimationPointJSC Point(Settings point)
    {
        var (at, turn, shake) = (point.Place("at"), point.Place("turn"), point.Number("shake"));
        return new AnimationPointJSC
        {
            aniType = point.Text("clip"), aniTime = point.Number("lasts"), px = at.X, py = at.Y, pz = at.Z, rx = turn.X, ry = turn.Y, rz = turn.Z,
            delay = point.Number("delay"), time = point.Number("time"), vx = shake, vy = shake, vz = shake,
            vibrationTime = point.Number("for"), vibrationDelay = point.Number("after"),
        };
    }
}
