using System.Net.Sockets;

namespace Bannerhall.Game;

/// <summary>The outer layer of the Pomelo protocol: one byte of kind, three of length (big-endian), the body.</summary>
public enum PackageKind : byte { Handshake = 1, HandshakeAck, Heartbeat, Data, Kick }

/// <summary>Reads and writes whole packages on a connected socket. One thread reads; any thread may write or post, but not both on one socket.</summary>
[Shared("both ends speak one protocol")]
public sealed class PomeloSocket(Socket socket, int longestBody = PomeloSocket.LongestBody) : IDisposable
{
    public const int HeadSize = 4;
    public const int LongestBody = 0xFFFFFF;

    const int PostTimeout = 2000;      // ms; who takes nothing for so long is lost

    const int PostedAtOnce = 1 << 16;

    readonly Lock writing = new();
    Task posted = Task.CompletedTask;
    byte[] buffer = new byte[4096];
    int start, end;      // what has arrived and is not read yet

    /// <summary>How long the other side may stay silent before <see cref="TryRead"/> gives up; 0 for ever.</summary>
    public int SilenceAllowed { set => socket.ReceiveTimeout = value; }

    /// <summary>
    /// Waits for the next package. The body is good until the next call. False when the other side has closed.
    /// </summary>
    /// <exception cref="InvalidDataException">What arrives is not this protocol, or is too long.</exception>
    public bool TryRead(out PackageKind kind, out ReadOnlyMemory<byte> body)
    {
        (kind, body) = (default, default);
        if (!Fill(HeadSize)) return false;
        var head = buffer.AsSpan(start, HeadSize);
        kind = (PackageKind)head[0];
        var length = head[1] << 16 | head[2] << 8 | head[3];
        if (kind is < PackageKind.Handshake or > PackageKind.Kick) throw new InvalidDataException($"a package of unknown kind {head[0]}");
        if (length > longestBody) throw new InvalidDataException($"a package of {length} bytes");
        if (!Fill(HeadSize + length)) return false;
        body = buffer.AsMemory(start + HeadSize, length);
        start += HeadSize + length;
        return true;
    }

    public void Write(PackageKind kind, ReadOnlySpan<byte> body = default) => Write(Pack(kind, body));

    /// <summary>Sends packages that are complete with their heads.</summary>
    public void Write(ReadOnlySpan<byte> packages)
    {
        lock (writing)
            while (packages.Length > 0) packages = packages[socket.Send(packages)..];
    }

    public void Post(PackageKind kind, ReadOnlySpan<byte> body = default) => Post(Pack(kind, body));

    /// <summary>
    /// Sends a complete package without waiting: what the other side doesn't take at once follows by itself, in order. Nobody hears of a
    /// failure but the thread that reads.
    /// </summary>
    public void Post(byte[] package)
    {
        lock (writing) posted = Send(posted, package);
    }

    /// <summary>Waits until the other side has taken all that was posted so far, or is lost.</summary>
    public void AwaitPosted()
    {
        Task all;
        lock (writing) all = posted;
        all.Wait();
    }

    async Task Send(Task before, ReadOnlyMemory<byte> package)
    {
        await before.ConfigureAwait(false);
        try
        {
            using var patience = new CancellationTokenSource();
            while (package.Length > 0)
            {
                patience.CancelAfter(PostTimeout);
                package = package[await socket.SendAsync(package[..Math.Min(package.Length, PostedAtOnce)], patience.Token).ConfigureAwait(false)..];
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or OperationCanceledException)
        {
            Dispose();
        }
    }

    static byte[] Pack(PackageKind kind, ReadOnlySpan<byte> body)
    {
        var package = new byte[HeadSize + body.Length];
        WriteHead(package, kind);
        body.CopyTo(package.AsSpan(HeadSize));
        return package;
    }

    public static void WriteHead(Span<byte> package, PackageKind kind)
    {
        var length = package.Length - HeadSize;
        if (length > LongestBody) throw new InvalidDataException($"a package of {length} bytes");
        package[0] = (byte)kind;
        package[1] = (byte)(length >> 16);
        package[2] = (byte)(length >> 8);
        package[3] = (byte)length;
    }

    public void Dispose()
    {
        try { socket.Shutdown(SocketShutdown.Both); }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { }      // already gone
        socket.Dispose();
    }

    /// <summary>Makes sure that this many bytes lie in the buffer. It grows with what arrives, not with what is announced.</summary>
    bool Fill(int count)
    {
        while (end - start < count)
        {
            if (start > 0)
            {
                buffer.AsSpan(start, end - start).CopyTo(buffer);
                (start, end) = (0, end - start);
            }
            if (end == buffer.Length) Array.Resize(ref buffer, buffer.Length * 2);
            var received = socket.Receive(buffer.AsSpan(end));
            if (received == 0) return false;
            end += received;
        }
        return true;
    }
}
