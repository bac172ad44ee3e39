using System.Net;
using System.Net.Sockets;

namespace Bannerhall.LocalServer;

/// <summary>Listens for HTTP where nobody else does.</summary>
public static class FreePort
{
    /// <returns>A started listener and its address, without a slash at the end.</returns>
    public static (HttpListener Listener, string Address) Listen()
    {
        while (true)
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
            catch (HttpListenerException) { }      // somebody took the port in between: another one
        }
    }
}
