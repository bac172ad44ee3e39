using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.App;

/// <summary>Plays a script of steps against the real window. tests/Play/README.md lists them.</summary>
sealed class ScriptRun(RunningGame game, GameWindow window, Server? server, Options options)
{
    /// <summary>A step that fails ends the program with a picture of what was shown.</summary>
    /// <returns>0 when all steps were done.</returns>
    public int Play(string file)
    {
        var script = new PlayScript(game, PlayScript.Read(file), name => window.Shoot(ProjectFiles.Shot(name + ".png")), Do);
        PlayException? problem = null;
        var last = false;
        window.Run(() =>
        {
            if (last || script.IsDone) return !last && (last = true);      // one more frame, for the last picture
            try
            {
                script.Advance();
            }
            catch (PlayException error)
            {
                problem = error;
                window.Shoot(ProjectFiles.Shot("failed.png"));
                last = true;
            }
            return true;
        });
        if (problem != null) Console.Error.WriteLine($"{file}: {problem.Message}");
        else if (!script.IsDone) Console.Error.WriteLine($"{file}: the game ended before the script did.");
        return problem == null && script.IsDone ? 0 : 1;
    }

    /// <summary>The steps that <see cref="PlayScript"/> doesn't know.</summary>
    bool Do(string step)
    {
        switch (step.Split(' ', 2))
        {
            case ["given", var line] when server != null:
                return DeveloperCommands.Run(server, options.IsPartner ? "channel-player" : "player", "three words", line);
            case ["goto", var way]:
                ZORUR.GameDataMgr.faceGotoData.FaceGoto(int.Parse(way));
                return true;
            case ["film", var name]:
                window.Film(name == "off" ? null : ProjectFiles.Shot(name));
                return true;
            default: return false;
        }
    }
}
