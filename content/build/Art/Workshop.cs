using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.ContentBuilder;

/// <summary>Makes pieces side by side and keeps each one, so that only what has changed is made again.</summary>
/// <param name="font">What is written on pieces: they are made again once a better one is there.</param>
sealed class Workshop(string sources, string cache, string font = "")
{
    readonly ConcurrentDictionary<string, string> versions = new();
    readonly ConcurrentDictionary<string, bool> used = new();
    int made;

    /// <summary>How many pieces were not in the cache.</summary>
    public int Made => made;

    public void Make(IEnumerable<Piece> pieces, string staged)
    {
        Directory.CreateDirectory(cache);
        Parallel.ForEach(Partitioner.Create(pieces, EnumerablePartitionerOptions.NoBuffering), piece =>
        {
            var kept = Kept(piece);
            var file = Path.Combine(staged, piece.File);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Copy(kept, file, overwrite: true);
        });
    }

    /// <summary>Forgets what no piece asked for any more.</summary>
    public void Tidy()
    {
        foreach (var file in Directory.EnumerateFiles(cache))
            if (!used.ContainsKey(file)) File.Delete(file);
    }

    string Kept(Piece piece)
    {
        var key = Hash($"{piece.Name}\n{piece.Recipe}\n{VersionOf(piece.Folder)}\n{font}");
        var file = Path.Combine(cache, key + piece.Extension);
        used[file] = true;
        if (File.Exists(file)) return file;

        var draft = file + ".part";      // a build that is cut short leaves no half picture behind
        File.WriteAllBytes(draft, piece.Make());
        File.Move(draft, file, overwrite: true);
        Interlocked.Increment(ref made);
        return file;
    }

    /// <summary>Changes with the code in a folder and with the drawing tools that all share.</summary>
    string VersionOf(string folder) => versions.GetOrAdd(folder, name =>
    {
        var text = new StringBuilder();
        foreach (var part in new[] { "Drawing", name })
            foreach (var file in Directory.EnumerateFiles(Path.Combine(sources, part), "*.cs").Order(StringComparer.Ordinal))
                text.Append(File.ReadAllText(file));
        return Hash(text.ToString());
    });

    static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 16);
}
