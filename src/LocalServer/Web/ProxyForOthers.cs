using System.Net;

namespace Bannerhall.LocalServer;

/// <summary>The machine's proxy, but for what runs on the machine itself: a proxy would look for that at its own place.</summary>
sealed class ProxyForOthers(IWebProxy proxy) : IWebProxy
{
    public ICredentials? Credentials
    {
        get => proxy.Credentials;
        set => proxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => proxy.GetProxy(destination);
    public bool IsBypassed(Uri host) => host.IsLoopback || proxy.IsBypassed(host);
}
