using System.Net.Sockets;
using System.Text.Json;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>One client's connection: handshake, sign-in, then requests until it ends.</summary>
sealed class Session(Socket client, World world, AccountStore accounts)
{
    const int LongestRequest = 4 << 20;      // a recorded battle is the longest thing a client sends
    const int Heartbeat = 30;                // seconds

    /// <summary>Milliseconds that a client may take to shake hands.</summary>
    public static int Patience = 10_000;

    readonly PomeloSocket socket = new(client, LongestRequest) { SilenceAllowed = Patience };
    bool hasShakenHands;
    Player? player;

    public void Close() => socket.Dispose();

    public void Run()
    {
        try      // the server may have been stopped before this thread has begun
        {
            client.NoDelay = true;
            while (socket.TryRead(out var kind, out var body))
            {
                Take(kind, body);
                socket.AwaitPosted();      // who asks for more than he reads is asked to wait, before his answers fill the memory
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { }      // the client has gone
        catch (Exception error)
        {
            // One client's nonsense must not take the others down.
            world.Log("closed a connection that sent " + error.Message);
        }
        finally
        {
            Leave();
            socket.Dispose();
        }
    }

    /// <summary>Tells the client something as soon as it is certain. Hold the gate.</summary>
    public void Push(string route, Message record) => Push(Pack(route, record));

    /// <summary>The same for what many are told: it is packed once.</summary>
    public void Push(byte[] package)
    {
        if (world.Transaction is { } transaction) transaction.Later(() => Send(package));
        else Send(package);
    }

    public static byte[] Pack(string route, Message record) =>
        new PomeloMessage(PomeloMessageKind.Push, 0, route, RecordJson.WriteBytes(record)).ToPackage(RouteCodes.None);

    void Take(PackageKind kind, ReadOnlyMemory<byte> body)
    {
        switch (kind)
        {
            case PackageKind.Handshake:
                using (JsonDocument.Parse(body)) { }      // a client without anything to say still says it in JSON
                socket.Post(PackageKind.Handshake, JsonSerializer.SerializeToUtf8Bytes(new { code = 200, sys = new { heartbeat = Heartbeat } }));
                break;
            case PackageKind.HandshakeAck:
                hasShakenHands = true;
                socket.SilenceAllowed = Heartbeat * 3000;
                socket.Post(PackageKind.Heartbeat);
                break;
            case PackageKind.Heartbeat:
                socket.Post(PackageKind.Heartbeat);
                LookAfterPlayer();
                break;
            case PackageKind.Data:
                // Too early is too early: the client sends it again when it has signed in.
                if (hasShakenHands) Serve(PomeloMessage.Parse(body, RouteCodes.None));
                break;
        }
    }

    /// <summary>What comes back with time is given with the beats of the connection.</summary>
    void LookAfterPlayer()
    {
        lock (world.Gate)
        {
            if (player?.Session != this) return;
            world.Watched(player).Recover(world);
            player.RecoverSkillPoints(world);
        }
    }

    void Serve(in PomeloMessage message)
    {
        if (message.Kind is not (PomeloMessageKind.Request or PomeloMessageKind.Notify)) throw new InvalidDataException("a message that only servers send");
        (uint Code, byte[] Data) answer;
        bool mustSave;
        lock (world.Gate)
        {
            if (message.Route == SignIn.Route) answer = TakeSignIn(message);
            else if (player?.Session != this) answer = (Code.NotSignedIn, []);
            else answer = Answer(message, player);
            mustSave = world.TakeSaveBeforeAnswer();
            if (!mustSave) Reply(message, answer);      // ahead of what the next request tells this player
        }
        if (!mustSave) return;
        world.Save();
        Reply(message, answer);
    }

    void Reply(in PomeloMessage message, (uint Code, byte[] Data) answer)
    {
        if (message.Kind == PomeloMessageKind.Request)
            Send(new PomeloMessage(PomeloMessageKind.Response, message.Id, "", ServerAnswer.Write(answer.Code, answer.Data)).ToPackage(RouteCodes.None));
    }

    /// <summary>Serves a request, unless it was served before and only its answer was lost.</summary>
    (uint Code, byte[] Data) Answer(in PomeloMessage message, Player player)
    {
        var id = ResentRequest.FirstIdOf(message.Body.Span) is > 0 and var first ? first : message.Id;
        if (id != message.Id && player.LastAnswers.TryGet(id, out var known)) return known;
        var answer = world.Routes.Answer(message.Route, message.Body.Span, player);
        if (message.Kind == PomeloMessageKind.Request) player.LastAnswers.Keep(id, answer);
        return answer;
    }

    (uint Code, byte[] Data) TakeSignIn(in PomeloMessage message)
    {
        Request10001 ask;
        try
        {
            ask = RecordJson.Read<Request10001>(message.Body.Span);
        }
        catch (JsonException error)
        {
            world.Log("a sign-in that does not fit its record: " + error.Message);
            return (Code.BadRequest, []);
        }
        if (!accounts.IsSignedIn(ask.uid, ask.token)) return (accounts.HasSignedIn(ask.uid) ? Code.PushedOffLine : Code.TokenExpired, []);

        Leave();
        var isNew = !world.Players.Exists(ask.uid);
        try
        {
            player = world.Players.GetHimself(ask.uid);
        }
        catch (Refusal refusal)
        {
            return (refusal.Code, []);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            world.Log($"player {ask.uid} can't be read: {error.Message}");
            return (Code.NoFiles, []);
        }
        player.Session?.Close();      // the same account on another client
        player.Session = this;
        player.LastAnswers.SignIn(message.Id);
        player.IsBackInBattle = player.Fighting != 0;
        accounts.Played(ask.uid);
        return (0, RecordJson.WriteBytes(new Response10001 { isNew = isNew ? 1u : 0u }));
    }

    void Leave()
    {
        lock (world.Gate)
        {
            if (player?.Session != this) return;
            world.Watched(player).LeftAt = world.Clock.Now;
            player.Session = null;
        }
    }

    /// <summary>Without waiting: a client that reads nothing must not hold up the others. The reading thread hears of a failure and ends the session.</summary>
    void Send(byte[] package) => socket.Post(package);
}
