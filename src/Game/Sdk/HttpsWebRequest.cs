/*
 * Posts forms over HTTP and gathers the replies as text. SendHTTPSMessage calls
 * CreatePostHttpResponse, reads the answer and fills an HttpsData, turning web failures into its
 * error text instead of throwing. The calls block their thread, so DownFileHTTPSThread is meant
 * for a worker and delivers its result as an event.
 */
using System.Net;
using System.Text;

namespace Bannerhall.Game;

/// <summary>What came of one exchange: a text when <see cref="isDone"/>, otherwise an <see cref="error"/>.</summary>
public sealed class HttpsData
{
    public string text = "";
    public byte[] bytes = [];
    public Encoding encoding = HttpsWebRequest.Plain;
    public string url = "";
    /// <summary>
    /// -1 when the reply doesn't state its length, 0 when no reply was accepted.
    /// </summary>
    public long contentLength;
    public string error = "";
    public float progress;
    public bool isDone;

    public HttpsData() { }
    public HttpsData(string url) => this.url = url;
}

/// <summary>Posts a form and reads the whole reply, on the thread that asks. <see cref="WebPost"/> does so beside the game.</summary>
public static class HttpsWebRequest
{
    public const string DefaultUserAgent = "Mozilla/5.0 (compatible; Bannerhall)";

    internal static readonly Encoding Plain = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);
    internal static readonly HttpClient Client = Http.Client(TimeSpan.FromSeconds(10));

    /// <exception cref="HttpRequestException">Nobody answered, the certificate is not valid, or the reply is a refusal.</exception>
    public static HttpResponseMessage CreatePostHttpResponse(string url, IEnumerable<KeyValuePair<string, string>>? parameters, Encoding charset)
    {
        try
        {
            // Names and values are encoded, so "&" or "=" inside them can't split a field: a = "1
            // &2" becomes "a=1+%262". Null parameters give an empty body.
            var form = string.Join('&', (parameters ?? []).Select(static field => $"{WebUtility.UrlEncode(field.Key)}={WebUtility.UrlEncode(field.Value)}"));
            using var request = new HttpRequestMessage(HttpMethod.Post, url)
            {
                Version = HttpVersion.Version10, Content = new ByteArrayContent(charset.GetBytes(form)),
            };
            request.Content.Headers.ContentType = new("application/x-www-form-urlencoded");
            request.Headers.UserAgent.ParseAdd(DefaultUserAgent);
            var answer = Client.Send(request);
            if (answer.IsSuccessStatusCode) return answer;
            // The caller never gets a refused answer, so it is released here.
            answer.Dispose();
            throw new HttpRequestException($"{(int)answer.StatusCode} {answer.ReasonPhrase}");
        }
        catch (Exception error) when (IsOfTheWeb(error))
        {
            // The refusal thrown above passes through here too. The new message is the whole text
            // of the first error, its type and stack included, and this is what ends up in
            // HttpsData.error.
            throw new HttpRequestException(error.ToString(), error);
        }
    }

    public static HttpsData SendHTTPSMessage(string url, IEnumerable<KeyValuePair<string, string>>? parameters)
    {
        var data = new HttpsData(url);
        try
        {
            using var answer = CreatePostHttpResponse(url, parameters, Plain);
            data.contentLength = answer.Content.Headers.ContentLength ?? -1;
            using var reader = new StreamReader(answer.Content.ReadAsStream(), Plain);
            data.text = reader.ReadToEnd();
            // The reader knows the encoding only after reading, since a byte order mark in the
            // reply overrides Plain.
            data.encoding = reader.CurrentEncoding;
            // These are the text encoded again, not the raw reply: a byte order mark is gone, and
            // bytes that were invalid in the encoding come out changed.
            data.bytes = data.encoding.GetBytes(data.text);
            (data.progress, data.isDone) = (1, true);
        }
        catch (Exception error) when (IsOfTheWeb(error))
        {
            // isDone stays false and the text empty, which is how callers tell a failure.
            data.error = error.Message;
        }
        return data;
    }

    /// <summary>
    /// Null parameters still make this a POST, with an empty body.
    /// </summary>
    public static HttpsData DownFileHTTPS(string url) => SendHTTPSMessage(url, null);

    /// <summary>For <see cref="RunningGame.Run"/>. Raises an event named as the URL, still on the worker's thread.</summary>
    public static void DownFileHTTPSThread(object url) => ZEventCenter.DispatchEvent(new ZEvent((string)url, DownFileHTTPS((string)url)));

    public static void WriteDownFileHTTPS(HttpsData hData, string writeUrl) => File.WriteAllText(writeUrl, hData.text, hData.encoding);

    /// <summary>
    /// Timeouts arrive as OperationCanceledException, and a relative URL as
    /// InvalidOperationException. Errors of other kinds go on to the caller.
    /// </summary>
    internal static bool IsOfTheWeb(Exception error) =>
        error is HttpRequestException or IOException or OperationCanceledException or UriFormatException or InvalidOperationException;
}
