using System.Net;
using System.Net.Sockets;

namespace Bannerhall.LocalServer;

/// <summary>Takes in the game's clients, each on a thread of its own.</summary>
sealed class GameListener : IDisposable
{
    readonly World world;
    readonly AccountStore accounts;
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Dictionary<Session, Thread> sessions = [];
    bool isStopped;

    public GameListener(World world, AccountStore accounts)
    {
        (this.world, this.accounts) = (world, accounts);
        listener.Start();
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        new Thread(Listen) { Name = "game listener", IsBackground = true }.Start();
    }

    public int Port { get; }

    public void Dispose()
    {
        listener.Dispose();
        KeyValuePair<Session, Thread>[] open;
        lock (sessions) (isStopped, open) = (true, [.. sessions]);
        foreach (var (session, _) in open) session.Close();
        foreach (var (_, thread) in open) thread.Join();      // what they still serve must be saved
    }

    void Listen()
    {
        while (true)
        {
            Socket client;
            try
            {
                client = listener.AcceptSocket();
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                return;      // the server has been stopped
            }
            var session = new Session(client, world, accounts);
            var thread = new Thread(() => Serve(session)) { Name = "player", IsBackground = true };
            lock (sessions)
            {
                if (isStopped)
                {
                    session.Close();
                    return;
                }
                try
                {
                    thread.Start();
                    sessions.Add(session, thread);      // it can't end before: that takes the lock
                }
                catch (Exception error) when (error is OutOfMemoryException or ThreadStartException)
                {
                    session.Close();      // the machine has no thread left; the client tries again
                }
            }
        }
    }

    void Serve(Session session)
    {
        session.Run();
        lock (sessions) sessions.Remove(session);
    }
}
