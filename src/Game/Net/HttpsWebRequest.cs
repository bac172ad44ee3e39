using System.Net;
using System.Text;
using System.Web;

namespace Bannerhall.Game;

/// <summary>What came of one exchange with a web server.</summary>
public sealed class HttpsData
{
    public string text = "";

    /// <summary>The text once more, as it was written.</summary>
    public byte[] bytes = [];
    public Encoding encoding = Encoding.UTF8;
    public string url = "";

    /// <summary>What the reply announced; -1 when it didn't.</summary>
    public long contentLength;

    /// <summary>Empty when all went well.</summary>
    public string error = "";

    /// <summary>0, then 1.</summary>
    public float progress;
    public bool isDone;

    public HttpsData() { }
    public HttpsData(string url) => this.url = url;
}

/// <summary>Posts a form and waits for the reply: for worker threads. On the game's own thread <see cref="WebPost"/> does it without waiting.</summary>
public static class HttpsWebRequest
{
    public static readonly string DefaultUserAgent = "Mozilla/5.0 (X11; Linux x86_64) Bannerhall";

    static readonly HttpClient http = new();

    /// <exception cref="HttpRequestException">There is no reply, or it says that something went wrong.</exception>
    public static HttpResponseMessage CreatePostHttpResponse(string url, IReadOnlyDictionary<string, string>? parameters, Encoding charset)
    {
        try
        {
            var form = string.Join('&', (parameters ?? new Dictionary<string, string>())
                .Select(field => $"{HttpUtility.UrlEncode(field.Key, charset)}={HttpUtility.UrlEncode(field.Value, charset)}"));
            using var request = new HttpRequestMessage(HttpMethod.Post, url) { Version = HttpVersion.Version10, Content = new ByteArrayContent(charset.GetBytes(form)) };
            request.Content.Headers.ContentType = new("application/x-www-form-urlencoded");
            request.Headers.TryAddWithoutValidation("User-Agent", DefaultUserAgent);
            return http.Send(request).EnsureSuccessStatusCode();
        }
        catch (Exception error)
        {
            throw new HttpRequestException(error.ToString(), error);
        }
    }

    /// <summary>Never throws: whoever asks looks at <see cref="HttpsData.isDone"/>.</summary>
    public static HttpsData SendHTTPSMessage(string url, IReadOnlyDictionary<string, string>? parameters = null)
    {
        var data = new HttpsData(url);
        try
        {
            using var reply = CreatePostHttpResponse(url, parameters, Encoding.UTF8);
            using var reader = new StreamReader(reply.Content.ReadAsStream(), Encoding.UTF8);
            data.contentLength = reply.Content.Headers.ContentLength ?? -1;
            data.text = reader.ReadToEnd();
            data.encoding = reader.CurrentEncoding;
            data.bytes = data.encoding.GetBytes(data.text);
            (data.progress, data.isDone) = (1, true);
        }
        catch (Exception error) when (error is HttpRequestException or IOException)
        {
            data.error = error.Message;
        }
        return data;
    }

    public static HttpsData DownFileHTTPS(string url) => SendHTTPSMessage(url);

    /// <summary>What a worker thread runs. Listeners hear the address as the event's name, on that thread.</summary>
    public static void DownFileHTTPSThread(object? url)
    {
        var address = (string)url!;
        ZEventCenter.DispatchEvent(new ZEvent(address, SendHTTPSMessage(address)));
    }

    public static void WriteDownFileHTTPS(HttpsData hData, string writeUrl) => File.WriteAllBytes(writeUrl, hData.encoding.GetBytes(hData.text));
}
