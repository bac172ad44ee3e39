using System.Net;
using System.Text;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public enum Fault { None, Missing, Html, Short, Damaged, Cut, Slow }

/// <summary>A content server whose answers can be made to fail, one by one.</summary>
sealed class ContentHost : IDisposable
{
    readonly HttpListener listener;
    readonly Func<string, int, Fault> fault;
    readonly Dictionary<string, int> asked = [];
    int atOnce;

    /// <param name="folder">Holds what lies under the asset root.</param>
    /// <param name="fault">What goes wrong with the n-th request (from 0) for a file.</param>
    public ContentHost(string folder, Func<string, int, Fault>? fault = null)
    {
        Folder = folder;
        this.fault = fault ?? (static (_, _) => Fault.None);
        (listener, Address) = FreePort.Listen();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public string Folder { get; set; }
    public string Address { get; }
    public List<string> Asked { get; } = [];

    /// <summary>Those of them that a cache on the way could have answered.</summary>
    public List<string> Cacheable { get; } = [];

    /// <summary>How many requests it was busy with at the busiest moment.</summary>
    public int MostAtOnce { get; private set; }

    /// <summary>Bytes sent to whoever had the beginning of a file already.</summary>
    public int LastRest { get; private set; }

    public void Dispose() => listener.Close();

    void Serve()
    {
        try
        {
            while (true)
            {
                var context = listener.GetContext();
                new Thread(() => Count(context)) { IsBackground = true }.Start();
            }
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException) { }
    }

    void Count(HttpListenerContext context)
    {
        lock (Asked) MostAtOnce = Math.Max(MostAtOnce, ++atOnce);
        Answer(context);
        lock (Asked) atOnce--;
    }

    void Answer(HttpListenerContext context)
    {
        const string root = "/test/allAssets/Android/";
        var path = context.Request.Url!.AbsolutePath;
        var name = path.StartsWith(root) ? path[root.Length..] : Path.GetFileName(path);
        int number;
        lock (Asked)
        {
            Asked.Add(name);
            if (context.Request.Url.Query == "") Cacheable.Add(name);
            number = asked[name] = asked.GetValueOrDefault(name, -1) + 1;
        }
        var file = Path.Combine(Folder, name);
        var bytes = path.EndsWith("_allvs_cfg.json")
            ? Encoding.UTF8.GetBytes($$"""[{"name":"normal","assetsvs":"9.0.0","assetsurl":"{{Address + root}}"}]""")
            : File.Exists(file) ? File.ReadAllBytes(file) : null;
        var kind = bytes == null ? Fault.Missing : fault(name, number);
        var answer = context.Response;
        try
        {
            if (context.Request.HttpMethod == "HEAD")
            {
                answer.ContentLength64 = bytes?.Length ?? 0;
                answer.Close();
                return;
            }
            switch (kind)
            {
                case Fault.Missing:
                    answer.StatusCode = 404;
                    break;
                case Fault.Html:
                    answer.OutputStream.Write("<html><body>Please sign in to this network.</body></html>"u8);
                    break;
                case Fault.Short:
                    answer.OutputStream.Write(bytes.AsSpan(0, bytes!.Length / 2));
                    break;
                case Fault.Damaged:
                    bytes![bytes.Length / 2] ^= 0x55;
                    answer.OutputStream.Write(bytes);
                    break;
                case Fault.Cut:
                    answer.ContentLength64 = bytes!.Length;
                    answer.OutputStream.Write(bytes.AsSpan(0, bytes.Length / 2));
                    answer.Abort();
                    return;
                case Fault.Slow:
                    Thread.Sleep(150);
                    answer.OutputStream.Write(bytes);
                    break;
                default:
                    if (context.Request.Headers["Range"] is { } range)      // "bytes=123-"
                    {
                        answer.StatusCode = 206;
                        bytes = bytes![int.Parse(range[6..^1])..];
                        LastRest = bytes.Length;
                    }
                    answer.OutputStream.Write(bytes);
                    break;
            }
            answer.Close();
        }
        catch (Exception error) when (error is HttpListenerException or IOException or ObjectDisposedException or InvalidOperationException) { }
    }
}
