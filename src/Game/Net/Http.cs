using System.Net;

namespace Bannerhall.Game;

/// <summary>Makes whatever asks for something by HTTP.</summary>
public static class Http
{
    public static HttpClient Client(TimeSpan timeout) =>
        new(new SocketsHttpHandler { Proxy = new ProxyForOthers(), ConnectTimeout = TimeSpan.FromSeconds(10) }) { Timeout = timeout };

    /// <summary>The machine's proxy, but not for what runs on the machine itself: a proxy would look for that at its own place.</summary>
    sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);
        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
