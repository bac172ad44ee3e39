using System.Net;
using System.Net.Sockets;

namespace Bannerhall.LocalServer;

/// <summary>Listens for HTTP where nobody else does.</summary>
public static class FreePort
{
    /// <returns>A started listener and its address, without a slash at the end.</returns>
    /// <exception cref="HttpListenerException">The system lets nobody listen.</exception>
    public static (HttpListener Listener, string Address) Listen()
    {
        for (var tries = 10;; tries--)
        {
            int port;
            using (var free = new TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                port = ((IPEndPoint)free.LocalEndpoint).Port;
            }
            var address = $"http://127.0.0.1:{port}";
            var listener = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException) when (tries > 1) { }      // somebody took the port in between: another one
        }
    }
}
