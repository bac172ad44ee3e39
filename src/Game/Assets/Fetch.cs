using System.Net;

namespace Bannerhall.Game;

/// <summary>
/// The bytes of one URL, file URL or plain path, on their way in on a worker thread. Poll it, or yield it from a
/// routine. It always ends: a server that falls silent counts as an error.
/// </summary>
public sealed class Fetch : IWaitable, IDisposable
{
    static readonly HttpClient http = Http.Client(Timeout.InfiniteTimeSpan);

    const int Patience = 15_000;      // ms without a byte

    readonly CancellationTokenSource cancel = new();
    readonly string? part;
    long received, total;
    volatile bool done;

    /// <param name="part">A file that keeps what has come of a long download, so that the next try goes on from there, also after a restart.</param>
    public Fetch(string url, string? part = null)
    {
        this.part = part;
        Url = url;
        RunningGame.Current.Run(Load);
    }

    public string Url { get; }
    public bool IsDone => done;

    /// <summary>What went wrong, or null. Read it when done.</summary>
    public string? Error { get; private set; }

    /// <summary>Empty until done, and after an error.</summary>
    public byte[] Bytes { get; private set; } = [];

    public long BytesReceived => Interlocked.Read(ref received);
    public float Progress => done ? 1 : Interlocked.Read(ref total) is > 0 and var all ? Math.Min(1, BytesReceived / (float)all) : 0;

    /// <summary>Gives up what is still on its way.</summary>
    public void Dispose() => cancel.Cancel();

    void Load()
    {
        try
        {
            Bytes = Url.StartsWith("http://", StringComparison.Ordinal) || Url.StartsWith("https://", StringComparison.Ordinal)
                ? Download()
                : File.ReadAllBytes(LocalPath(Url));
        }
        catch (Exception error)
        {
            // Whatever it is: who waits for this fetch must hear of it.
            Error = error.Message;
        }
        done = true;
    }

    byte[] Download()
    {
        cancel.CancelAfter(Patience);
        var there = part != null && File.Exists(part) ? new FileInfo(part).Length : 0;
        var ask = new HttpRequestMessage(HttpMethod.Get, Url);
        if (there > 0) ask.Headers.Range = new(there, null);
        using var answer = http.Send(ask, HttpCompletionOption.ResponseHeadersRead, cancel.Token);
        if (answer.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable) File.Delete(part!);      // it was no part of this file
        if (!answer.IsSuccessStatusCode) throw new HttpRequestException($"{(int)answer.StatusCode} {answer.ReasonPhrase}");
        if (answer.StatusCode != HttpStatusCode.PartialContent) there = 0;      // everything comes again

        var length = answer.Content.Headers.ContentLength is > 0 and var rest ? there + rest : 0;
        Interlocked.Exchange(ref total, length);
        Interlocked.Exchange(ref received, there);
        using var stream = answer.Content.ReadAsStream(cancel.Token);
        using var bytes = Target(there, length);
        var buffer = new byte[64 << 10];
        for (var read = Read(stream, buffer, cancel); read > 0; read = Read(stream, buffer, cancel))
        {
            bytes.Write(buffer, 0, read);
            Interlocked.Add(ref received, read);
        }
        if (length > 0 && bytes.Length != length) throw new IOException($"The connection ended after {bytes.Length} of {length} bytes.");
        if (bytes is MemoryStream memory) return memory.ToArray();
        bytes.Dispose();
        var whole = File.ReadAllBytes(part!);
        File.Delete(part!);
        return whole;
    }

    Stream Target(long there, long length)
    {
        if (part == null) return new MemoryStream((int)Math.Min(length, 64 << 20));
        Directory.CreateDirectory(Path.GetDirectoryName(part)!);
        var file = new FileStream(part, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, bufferSize: 0);      // what has come survives a kill
        file.SetLength(there);
        file.Position = there;
        return file;
    }

    /// <summary>Waits for the next bytes, but not for ever.</summary>
    internal static int Read(Stream stream, byte[] buffer, CancellationTokenSource cancel)
    {
        cancel.Token.ThrowIfCancellationRequested();
        cancel.CancelAfter(Patience);
        return stream.ReadAsync(buffer, cancel.Token).AsTask().GetAwaiter().GetResult();
    }

    /// <summary>"file://" and "file:///" both stand before an absolute path here.</summary>
    static string LocalPath(string url)
    {
        if (!url.StartsWith("file://", StringComparison.Ordinal)) return url;
        var path = url["file://".Length..];
        return OperatingSystem.IsWindows() ? path.TrimStart('/') : "/" + path.TrimStart('/');
    }
}
