namespace Bannerhall.Game;

/// <summary>
/// Base of every feature's network handler: one instance, whose Init registers its listeners when the first
/// connection stands (see <see cref="MsgInit"/>).
/// </summary>
public abstract class Handler<T> where T : Handler<T>, new()
{
    static readonly PerGame<T> current = new(static () => new T());

    public static T Instance => current.Value;

    /// <summary>Listens to the route that a record travels on.</summary>
    protected static void On<TRecord>(Action<ServerMessage> listener) where TRecord : Message => On(ServerMessageFactory.RouteOf<TRecord>(), listener);
    protected static void On(string route, Action<ServerMessage> listener) => JsClient.instance.AddEventListener(route, listener);

    /// <summary>Whether a request of this kind waits for its answer.</summary>
    protected static bool IsAwaited<TRecord>() where TRecord : Message => JsClient.instance.eventMgr.IsAwaited(ServerMessageFactory.RouteOf<TRecord>());

    /// <summary>Sends a request on the route that its name says.</summary>
    protected static void Send<TRecord>(TRecord request) where TRecord : Message => JsClient.instance.Request(ServerMessageFactory.RouteOf<TRecord>(), request);

    /// <summary>The same for a line of <see cref="Sequence"/>, which wants to know that it was sent.</summary>
    protected static bool Sent<TRecord>(TRecord request) where TRecord : Message
    {
        Send(request);
        return true;
    }

    /// <summary>Sends what may bring a hero, so that it can be told afterwards whether he is new.</summary>
    protected static void Claim<TRecord>(TRecord request) where TRecord : Message
    {
        Roster.CacheBeforHeroList();
        Send(request);
    }

    /// <summary>Sends what costs something, and may bring a hero.
    /// While another of its kind waits for its answer it is dropped: nobody means to pay twice.</summary>
    protected static void Pay<TRecord>(TRecord request) where TRecord : Message
    {
        if (!IsAwaited<TRecord>()) Claim(request);
    }

    /// <summary>Sends past requests that are being sent again after a reconnection: for signing in, and for what mustn't be sent later.</summary>
    /// <returns>False when there is no connection.</returns>
    protected static bool SendNow<TRecord>(TRecord request)
        where TRecord : Message => JsClient.instance.DoRequest(ServerMessageFactory.RouteOf<TRecord>(), request);
}
