/*
 * Appends to one file until its length on disk reaches the length the server reports. DownLoad
 * starts a thread that repeats TryRest, pausing after each failed try; every try asks for the
 * length anew and requests only what lies past the file's present end. Callers on other threads
 * follow it through volatile flags and two counters, and Close ends the loop.
 */
using System.Net.Http.Headers;

namespace Bannerhall.Game;

/// <summary>Downloads one large file on a thread of its own, going on from what is on disk already.</summary>
public sealed class HttpDownLoad
{
    const int RetryAfter = 1500;      // milliseconds
    static readonly HttpClient http = Http.Client(TimeSpan.FromSeconds(10));

    volatile bool isStop, done;
    long received, total;

    public bool isDone => done;
    /// <summary>
    /// Stays 0 until a length is known, which also avoids dividing by zero.
    /// </summary>
    public float progress => Interlocked.Read(ref total) is > 0 and var all ? Interlocked.Read(ref received) / (float)all : 0;

    /// <param name="callBack">Called on the download's own thread when the whole file is there.</param>
    public void DownLoad(string url, string saveFullPath, Action? callBack)
    {
        isStop = false;
        RunningGame.Current.StartThread("download", () =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(saveFullPath)!);
            while (!isStop && !TryRest(url, saveFullPath)) Thread.Sleep(RetryAfter);
            // Close ends the loop as well, and then neither done nor the callback may report a
            // whole file.
            if (isStop) return;
            done = true;
            callBack?.Invoke();
        });
    }

    public static long GetLength(string url)
    {
        using var answer = http.Send(new HttpRequestMessage(HttpMethod.Head, url));
        answer.EnsureSuccessStatusCode();
        return answer.Content.Headers.ContentLength ?? throw new HttpRequestException($"{url} does not say how long it is.");
    }

    /// <summary>
    /// The thread notices this between reads or after its pause; the partial file stays for a later
    /// call.
    /// </summary>
    public void Close() => isStop = true;

    /// <summary>True when the file is whole.</summary>
    bool TryRest(string url, string file)
    {
        try
        {
            Interlocked.Exchange(ref total, GetLength(url));
            using var target = new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write);
            Interlocked.Exchange(ref received, target.Length);
            // A range starting at the very end would be refused with 416, and the loop would never
            // finish.
            if (target.Length >= total) return true;

            target.Seek(0, SeekOrigin.End);
            // With 300 bytes on disk this asks for "bytes=300-".
            var ask = new HttpRequestMessage(HttpMethod.Get, url) { Headers = { Range = new RangeHeaderValue(target.Length, null) } };
            using var answer = http.Send(ask, HttpCompletionOption.ResponseHeadersRead);
            answer.EnsureSuccessStatusCode();
            if (answer.StatusCode != System.Net.HttpStatusCode.PartialContent) target.SetLength(0);      // it sends everything again
            using var source = answer.Content.ReadAsStream();
            using var cancel = new CancellationTokenSource();
            var buffer = new byte[16 << 10];
            for (var read = Fetch.Read(source, buffer, cancel); read > 0 && !isStop; read = Fetch.Read(source, buffer, cancel))
            {
                target.Write(buffer, 0, read);
                Interlocked.Exchange(ref received, target.Length);
            }
            // False when the stream ended early, so the next try continues from here.
            return target.Length >= total;
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or UnauthorizedAccessException)
        {
            EDebug.Log(error.Message);
            return false;
        }
    }
}
