/*
 * Sets a default proxy that can't be reached and tries three ways of fetching: the local host must
 * still answer, and another address must fail with the proxy named in its error.
 */
using System.Net;

namespace Bannerhall.Game.Tests;

public sealed class HttpTests : GameTest
{
    [Fact]
    public void A_proxy_is_asked_for_others_and_never_for_this_machine()
    {
        const string nobody = "127.0.0.1:9";
        using var host = new ContentHost(Directory.CreateDirectory(game.Options.DataFolder).FullName);
        File.WriteAllText(Path.Combine(host.Folder, "news"), "good");
        // The default proxy holds for the whole process, so it is put back even when an assertion
        // fails.
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy(nobody);
        try
        {
            Try(static url => HttpsWebRequest.DownFileHTTPS(url).error);
            Try(static url => Record.Exception(() => HttpDownLoad.GetLength(url))?.Message ?? "");
            Try(url =>
            {
                using var fetch = new Fetch(url);
                Until(() => fetch.IsDone);
                return fetch.Error ?? "";
            });
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }

        void Try(Func<string, string> errorOf)
        {
            Assert.Equal("", errorOf(host.Address + "/news"));
            // Finding the proxy's address in the error proves that the proxy was tried.
            Assert.Contains(nobody, errorOf("http://elsewhere.invalid/"));
        }
    }
}
