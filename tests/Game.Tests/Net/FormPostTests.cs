/*
 * Posts forms and fetches replies through HttpsWebRequest against a small HTTP service on this
 * machine. Exchange serves one request on a task while the call under test blocks the test thread,
 * and returns both the record the caller got and a line describing what the service was asked.
 */
using System.Net;
using System.Text;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class FormPostTests : IDisposable
{
    readonly HttpListener service;
    readonly string address;

    public FormPostTests() => (service, address) = FreePort.Listen();

    public void Dispose() => service.Close();

    [Fact]
    public void A_form_is_posted_and_the_whole_reply_read()
    {
        var (data, asked) = Exchange(200, () =>
            HttpsWebRequest.SendHTTPSMessage(address, new Dictionary<string, string> { ["name"] = "关 羽", ["a&b"] = "1=2" }));
        // Names and values are escaped as UTF-8: the space becomes +, and & and = inside them
        // become %26 and %3D, so they can't be taken for separators.
        Assert.Equal("POST HTTP/1.0 application/x-www-form-urlencoded name=%E5%85%B3+%E7%BE%BD&a%26b=1%3D2", asked);
        // The length counts bytes, not characters: two characters of three bytes each make 6.
        Assert.Equal(("收到", 6L, "", 1f, true), (data.text, data.contentLength, data.error, data.progress, data.isDone));

        var file = Path.GetTempFileName();
        // The old content is longer than the reply, so a write that did not shorten the file would
        // leave a tail.
        File.WriteAllText(file, "something longer that was there");
        HttpsWebRequest.WriteDownFileHTTPS(data, file);
        Assert.Equal(data.bytes, File.ReadAllBytes(file));
        File.Delete(file);
    }

    [Fact]
    public void What_goes_wrong_is_told_in_the_record()
    {
        var (data, _) = Exchange(500, () => HttpsWebRequest.DownFileHTTPS(address));
        Assert.Equal((false, 0f, address), (data.isDone, data.progress, data.url));
        Assert.Contains("500", data.error);
        // Text that is no address must end in the record too, not in an exception.
        Assert.False(HttpsWebRequest.DownFileHTTPS("no address").isDone);
    }

    (HttpsData Data, string Asked) Exchange(int status, Func<HttpsData> ask)
    {
        var reply = Task.Run(() =>
        {
            var context = service.GetContext();
            using var form = new StreamReader(context.Request.InputStream);
            var asked = $"{context.Request.HttpMethod} HTTP/{context.Request.ProtocolVersion} {context.Request.ContentType} {form.ReadToEnd()}";
            context.Response.StatusCode = status;
            context.Response.Close(Encoding.UTF8.GetBytes("收到"), willBlock: true);
            return asked;
        });
        var data = ask();
        return (data, reply.Result);
    }
}
