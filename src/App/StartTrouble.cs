using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Game;

namespace Bannerhall.App;

/// <summary>What keeps the game from starting. Whoever starts it by its icon sees no console: the window says what is wrong.</summary>
/// <remarks>Where nothing else can be done the methods return what the program ends with.</remarks>
sealed class StartTrouble(GameWindow window, Options options)
{
    /// <summary>The other game's window comes to the front instead.</summary>
    public static int TellRunning(string dataFolder)
    {
        Console.Error.WriteLine($"游戏已经在运行。The game is running already, with its data in {dataFolder}; --data FOLDER starts another.");
        return 1;
    }

    /// <param name="file">What belongs to somebody else.</param>
    public int TellForeign(string file)
    {
        Console.Error.WriteLine($"存档打不开，它属于这台电脑上的另一个用户。The game's data belongs to another user, as after a start with sudo: {file}");
        ScreenTemplates.Open();
        LoadingBoardMgr.Instance.HideBar();
        LoadingBoardMgr.Instance.ShowRestart("存档打不开，它属于这台电脑上的另一个用户", ForeignFiles.Advice(options.DataFolder));
        return ShowUntilClosed();
    }

    /// <summary>Neither the game nor the system has a Chinese font, so the window says it in English, in letters of its own.</summary>
    public int TellUnreadable()
    {
        Console.Error.WriteLine(string.Join('\n', NoFontNotice.Lines));
        new SceneObject("NoFont").Add<NoFontNotice>();
        return ShowUntilClosed();
    }

    /// <summary>The server can't begin its files: the player makes room, or gives himself the right, and goes on.</summary>
    /// <returns>Whether he does; otherwise he has closed the window.</returns>
    public bool AskForRoom(Exception error)
    {
        Console.Error.WriteLine($"The game's data can't be written: {error.Message}");
        ScreenTemplates.Open();
        var goesOn = false;
        LoadingBoardMgr.Instance.HideBar();
        LoadingBoardMgr.Instance.OpenDialog(() => goesOn = true, error, options.DataFolder);
        window.Run(() => !goesOn);
        LoadingBoardMgr.Instance.Clear();
        return goesOn;
    }

    /// <summary>Nothing but this can be shown. Where a script should have played a picture of it is kept, and that ends it.</summary>
    int ShowUntilClosed()
    {
        var frames = 0;
        window.Run(() =>
        {
            if (options.Script == null) return true;
            if (++frames == 10) window.Shoot(ProjectFiles.Shot("failed.png"));
            return frames < 12;
        });
        return 1;
    }
}
