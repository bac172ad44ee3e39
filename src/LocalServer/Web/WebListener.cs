using System.Net;
using System.Text.Json;

namespace Bannerhall.LocalServer;

/// <summary>The part that speaks HTTP: account commands and content files.</summary>
sealed class WebListener : IDisposable
{
    const string LoginPath = "/login", PayPath = "/pay/";

    /// <summary>That a form may take to arrive.</summary>
    public static TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly AccountService accounts;
    readonly ContentFiles content;
    readonly ChannelDesk channels;
    readonly Action<string> log;
    readonly HttpListener listener;
    readonly CancellationTokenSource stopping = new();
    int underWay;

    public WebListener(AccountService accounts, ContentFiles content, ChannelDesk channels, Action<string> log)
    {
        (this.accounts, this.content, this.channels, this.log) = (accounts, content, channels, log);
        (listener, Address) = FreePort.Listen();
        _ = Listen();
    }

    public string Address { get; }

    /// <summary>Lets go of what is still arriving: for each such request the listener would wait a second, and hold up workers that all share.</summary>
    public void Dispose()
    {
        stopping.Cancel();
        SpinWait.SpinUntil(() => Volatile.Read(ref underWay) == 0, millisecondsTimeout: 1000);
        listener.Close();
    }

    async Task Listen()
    {
        while (true)
        {
            HttpListenerContext asked;
            try
            {
                asked = await listener.GetContextAsync().ConfigureAwait(false);
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                return;      // the server has been stopped
            }
            _ = Task.Run(() => Serve(asked));
        }
    }

    async Task Serve(HttpListenerContext asked)
    {
        Interlocked.Increment(ref underWay);
        try
        {
            await Answer(asked.Request, asked.Response).ConfigureAwait(false);
            asked.Response.Close();
        }
        catch (Exception error)
        {
            // The client has gone, or the server is about to.
            if (error is HttpListenerException or ObjectDisposedException or TimeoutException or OperationCanceledException) asked.Response.Abort();
            else
            {
                log($"{asked.Request.Url?.AbsolutePath} failed: {error}");
                Fail(asked.Response);
            }
        }
        finally
        {
            Interlocked.Decrement(ref underWay);
        }
    }

    /// <summary>Says so, where a broken connection would look like an empty answer.</summary>
    static void Fail(HttpListenerResponse response)
    {
        try
        {
            response.StatusCode = (int)HttpStatusCode.InternalServerError;
            response.Close();
        }
        catch (Exception error) when (error is InvalidOperationException or HttpListenerException)
        {
            response.Abort();      // a part of the answer is out already
        }
    }

    async Task Answer(HttpListenerRequest request, HttpListenerResponse response)
    {
        var path = request.Url?.AbsolutePath ?? "/";
        // Where nobody reads it too: an answer that comes before its question's end holds a thread for a second.
        var form = await ReadForm(request).ConfigureAwait(false);
        if (path == LoginPath) WriteJson(response, accounts.Answer(request.Url!.Query.TrimStart('?')));
        else if (path.StartsWith(PayPath, StringComparison.Ordinal))
            WriteText(response, channels.Answer(path[PayPath.Length..], form, Address + PayPath));
        else if (ContentFiles.IsVersionList(path)) WriteJson(response, content.VersionList(Address, Address + LoginPath + "?"));
        else if (content.Find(Uri.UnescapeDataString(path)) is { } file) WriteFile(request, response, file);
        else response.StatusCode = (int)HttpStatusCode.NotFound;
    }

    /// <summary>Keeps no thread waiting: one that is never sent whole must not hold up those who sign in.</summary>
    async Task<Dictionary<string, string>> ReadForm(HttpListenerRequest request)
    {
        using var body = new StreamReader(request.InputStream, System.Text.Encoding.UTF8);
        var form = new Dictionary<string, string>();
        foreach (var pair in (await body.ReadToEndAsync().WaitAsync(Patience, stopping.Token).ConfigureAwait(false)).Split('&'))
            if (pair.Split('=', 2) is [var key, var value]) form[WebUtility.UrlDecode(key)] = WebUtility.UrlDecode(value);
        return form;
    }

    static void WriteText(HttpListenerResponse response, string? text)
    {
        if (text == null)
        {
            response.StatusCode = (int)HttpStatusCode.NotFound;
            return;
        }
        response.ContentType = text.StartsWith('<') ? "text/html; charset=utf-8" : "text/plain; charset=utf-8";
        response.OutputStream.Write(System.Text.Encoding.UTF8.GetBytes(text));
    }

    static void WriteJson(HttpListenerResponse response, object answer)
    {
        response.ContentType = "application/json; charset=utf-8";
        response.OutputStream.Write(JsonSerializer.SerializeToUtf8Bytes(answer));
    }

    /// <summary>The whole file, or the rest of it for a download that goes on where it stopped.</summary>
    static void WriteFile(HttpListenerRequest request, HttpListenerResponse response, string path)
    {
        using var file = File.OpenRead(path);
        response.ContentType = path.EndsWith(".html", StringComparison.Ordinal) ? "text/html; charset=utf-8" : "application/octet-stream";
        if (RestFrom(request.Headers["Range"]) is { } start)
        {
            if (start >= file.Length)
            {
                response.StatusCode = (int)HttpStatusCode.RequestedRangeNotSatisfiable;
                return;
            }
            response.StatusCode = (int)HttpStatusCode.PartialContent;
            response.AddHeader("Content-Range", $"bytes {start}-{file.Length - 1}/{file.Length}");
            file.Position = start;
        }
        response.ContentLength64 = file.Length - file.Position;
        if (request.HttpMethod != "HEAD") file.CopyTo(response.OutputStream);
    }

    static long? RestFrom(string? range) =>
        range != null && range.StartsWith("bytes=") && range.EndsWith('-') && long.TryParse(range.AsSpan(6, range.Length - 7), out var start) && start >= 0
            ? start
            : null;
}
