using System.Collections;
using System.Text;

namespace Bannerhall.Game;

/// <summary>One POST, or a GET, on its way on a worker thread. Poll it, or yield it from a routine.</summary>
public sealed class WebPost : IWaitable
{
    volatile bool done;

    /// <param name="authorization">The header of this name, as it stands.</param>
    public WebPost(string url, HttpContent? content, string? authorization = null) => RunningGame.Current.Run(() => Send(url, content, authorization));

    WebPost(string url, IEnumerable<KeyValuePair<string, string>> form) => RunningGame.Current.Run(() =>
    {
        var data = HttpsWebRequest.SendHTTPSMessage(url, form);
        (Text, Error) = (data.text, data.isDone ? null : data.error.Split('\n')[0]);
        done = true;
    });

    /// <summary>Posts a form; without fields it has a single empty one, for requests that say everything in their address.</summary>
    public static WebPost Form(string url, IEnumerable<KeyValuePair<string, string>>? fields = null) =>
        new(url, fields ?? [KeyValuePair.Create("", "")]);

    public static WebPost Get(string url) => new(url, content: null);

    /// <summary>How long a service may take to answer. It can be set until the first request.</summary>
    public static TimeSpan Patience { set => HttpsWebRequest.Client.Timeout = value; }

    public bool IsDone => done;

    /// <summary>What went wrong, or null. Read it, like the text, when done.</summary>
    public string? Error { get; private set; }
    public string Text { get; private set; } = "";

    void Send(string url, HttpContent? content, string? authorization)
    {
        try
        {
            using var request = new HttpRequestMessage(content == null ? HttpMethod.Get : HttpMethod.Post, url) { Content = content };
            if (authorization != null) request.Headers.TryAddWithoutValidation("Authorization", authorization);
            using var answer = HttpsWebRequest.Client.Send(request);
            using var text = new StreamReader(answer.Content.ReadAsStream(), Encoding.UTF8);
            if (answer.IsSuccessStatusCode) Text = text.ReadToEnd();
            else Error = $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
        }
        catch (Exception error) when (HttpsWebRequest.IsOfTheWeb(error))
        {
            Error = error.Message;
        }
        done = true;
    }
}

/// <summary>Called once with the reply, or with what went wrong.</summary>
public delegate void SdkwwwCallBack(bool success, string arg);

/// <summary>A form that is posted once; the channels' order servers are asked this way.</summary>
public static class Sdkwww
{
    public static void Request(string url, IEnumerable<KeyValuePair<string, string>> form, SdkwwwCallBack callBack) =>
        PluginsSdkMgr.Instance.StartRoutine(Send(url, form, callBack));

    static IEnumerator Send(string url, IEnumerable<KeyValuePair<string, string>> form, SdkwwwCallBack callBack)
    {
        EDebug.Log("start request url:" + url);
        var request = WebPost.Form(url, form);
        yield return request;
        callBack(request.Error == null, request.Error ?? request.Text);
    }
}
