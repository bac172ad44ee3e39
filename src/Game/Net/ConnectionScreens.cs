namespace Bannerhall.Game;

/// <summary>All that the connection asks of the screens. A game without screens shows nothing.</summary>
public sealed class ConnectionScreens
{
    static readonly PerGame<ConnectionScreens> current = new(static () => PanelData.HasScreens ? OfGame() : new ConnectionScreens());

    public static ConnectionScreens Instance => current.Value;

    /// <summary>Opens the waiting spinner; true shows its sign at once instead of after a while.</summary>
    public Action<bool> OpenSpinner = static _ => { };
    public Action CloseSpinner = static () => { };

    /// <summary>Opens the dialog that offers to connect again.</summary>
    public Action OpenConnectionDialog = static () => { };

    /// <summary>Shows a refusal as a floating text.</summary>
    public Action<string> ShowText = static _ => { };

    /// <summary>What to say for a result code: null when no table row knows it.</summary>
    public Func<uint, CodeText?> TextOf = static _ => null;

    /// <summary>Whether the player stands in the main city or a battle, where a reconnection keeps the scene.</summary>
    public Func<bool> IsInGame = static () => false;

    static ConnectionScreens OfGame() => new()
    {
        OpenSpinner = static atOnce => Screens.OpenLoadingWhirlFace(atOnce),
        CloseSpinner = static () => Screens.CloseLoadingWhirlFace(),
        OpenConnectionDialog = static () => Screens.OpenMsgDialogFace(),
        ShowText = FloatTextMgr.Show,
        TextOf = static code => CfgMgr.Instance.GetFloatTextCfg((int)code) is { } row ? new CodeText(row.file, row.msgErrorShow, row.msgids) : null,
        IsInGame = static () => ZAD.SceneMgr.checkPoint is { id: not SceneMgr.LoginScene },
    };
}

/// <param name="IsShown">False keeps the code silent everywhere.</param>
/// <param name="SilentRoutes">Routes on which it stays silent, each between bars: "|10301|login|".</param>
public readonly record struct CodeText(string Text, bool IsShown, string SilentRoutes);
