namespace Bannerhall.Game;

/// <summary>Opens the waiting spinner when the client starts to wait for the server, and closes it with the first answer.</summary>
public sealed class LoadingWhirlMgr : IZUpdate
{
    /// <summary>What is waited for: the routes of requests in flight, the first one first.</summary>
    readonly List<string> request_IDs = [];

    /// <summary>The spinner has been opened for the last thing that was announced. The first answer closes it, the next announcement opens it again.</summary>
    bool isOpen;

    /// <summary>An answer has come: the next frame closes the spinner.</summary>
    public bool isClose { get; private set; }

    /// <summary>The connection is lost: the next frame tells the player.</summary>
    bool IsDisconnectState;

    /// <summary>See <see cref="AskQuietly"/>.</summary>
    bool isQuiet;

    public LoadingWhirlMgr()
    {
        ZEventCenter.AddEventListener(JsClient.WaitBegun, Open);
        ZEventCenter.AddEventListener(Client.Disconnected, OnDisconnect);
        AllUpdate.AddUpdate(this);
    }

    /// <summary>The connection was lost inside the game: the login that follows keeps the scene and the tutorial as they are.</summary>
    public bool IsReMsgConnection;

    /// <summary>Whatever this sends doesn't cover the screen: the player waits for none of it.</summary>
    public void AskQuietly(Action ask)
    {
        isQuiet = true;
        ask();
        isQuiet = false;
    }

    /// <summary>An answer has arrived for what was waited for under this id.</summary>
    public void IsRequstId(string id)
    {
        if (request_IDs.Remove(id)) isClose = true;
    }

    public void ZUpdate()
    {
        var screens = ConnectionScreens.Instance;
        if (IsDisconnectState)
        {
            IsDisconnectState = false;
            request_IDs.Clear();      // nobody answers these any more; what is sent again is announced again
            IsReMsgConnection = screens.IsInGame();
            screens.OpenConnectionDialog();
            isOpen = true;
            return;
        }
        if (!isOpen && request_IDs.Count > 0)
        {
            screens.OpenSpinner(request_IDs[0] == JsClient.HandshakeId);
            isOpen = true;
        }
        if (!isClose) return;
        screens.CloseSpinner();
        isClose = false;
    }

    void Open(string request)
    {
        if (isQuiet) return;
        request_IDs.Add(request);
        isOpen = false;
    }

    void OnDisconnect()
    {
        IsDisconnectState = true;
        EDebug.Log("IsDisconnectState = true");
    }
}
