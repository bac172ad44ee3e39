using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Bannerhall.LocalServer;

/// <summary>The players, one file each. What has changed is written once a second, and when a player leaves.</summary>
public sealed class PlayerStore : IDisposable
{
    static readonly JsonSerializerOptions json = new() { IncludeFields = true, WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string folder;
    readonly World world;
    readonly Dictionary<uint, Player> players = [];
    readonly HashSet<Player> changed = [];
    readonly Lock writing = new(), disk = new();
    readonly Dictionary<uint, long> written = [];
    long round;
    readonly Timer saver;
    Dictionary<string, uint>? names;

    internal PlayerStore(string folder, World world)
    {
        (this.folder, this.world) = (folder, world);
        Directory.CreateDirectory(folder);
        saver = new Timer(_ => SaveChanged(), null, 1000, 1000);
    }

    /// <summary>The player of an account, made on first use. Hold the world's gate.</summary>
    public Player Get(uint id)
    {
        if (players.TryGetValue(id, out var player)) return player;
        player = Read(id);
        if (player == null)
        {
            player = new Player { Id = id, Name = id.ToString() };
            changed.Add(player);
        }
        return players[id] = player;
    }

    /// <summary>Whose each name is; no two players share one. Hold the world's gate.</summary>
    public Dictionary<string, uint> Names => names ??= Directory.EnumerateFiles(folder, "*.json")
        .Select(static file => uint.TryParse(Path.GetFileNameWithoutExtension(file), out var id) ? id : 0).Where(static id => id != 0)
        .Select(Get).DistinctBy(static player => player.Name).ToDictionary(static player => player.Name, static player => player.Id);

    /// <summary>Those whose clients are connected. Hold the world's gate.</summary>
    public IEnumerable<Player> Online => players.Values.Where(static player => player.IsOnline);

    public bool Exists(uint id) => players.ContainsKey(id) || File.Exists(PathOf(id));

    /// <summary>Has a player written with the next round.</summary>
    public void Touch(Player player) => changed.Add(player);

    /// <summary>Writes a player at once: what he is about to be told must not be lost any more. Hold the world's gate.</summary>
    public void Save(Player player)
    {
        changed.Remove(player);
        Write(player.Id, JsonSerializer.SerializeToUtf8Bytes(player, json), ++round);
    }

    public void SaveChanged()
    {
        lock (writing)      // rounds don't overtake each other
        {
            (uint Id, byte[] Text)[] documents;
            long now;
            lock (world.Gate)
            {
                documents = [.. changed.Select(static player => (player.Id, JsonSerializer.SerializeToUtf8Bytes(player, json)))];
                changed.Clear();
                now = ++round;
            }
            foreach (var (id, text) in documents) Write(id, text, now);
        }
    }

    public void Dispose()
    {
        saver.Dispose();
        SaveChanged();
    }

    void Write(uint id, byte[] text, long of)
    {
        try
        {
            lock (disk)
            {
                if (written.GetValueOrDefault(id) > of) return;      // something newer lies there already
                AtomicFile.Write(PathOf(id), text);
                written[id] = of;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            world.Log($"player {id} could not be saved: {error.Message}");
            lock (world.Gate) changed.Add(players[id]);
        }
    }

    Player? Read(uint id)
    {
        var path = PathOf(id);
        if (!File.Exists(path)) return null;
        try
        {
            var document = JsonNode.Parse(File.ReadAllBytes(path)) as JsonObject ?? throw new JsonException("it holds no player");
            var upgrades = PlayerUpgrades.OfThisServer;
            var version = PlayerUpgrades.VersionOf(document);
            if (version != upgrades.Latest) File.Copy(path, $"{path}.v{version}", overwrite: true);      // the way back, should anybody need it
            upgrades.Apply(document);
            return document.Deserialize<Player>(json);
        }
        catch (JsonException error)
        {
            var aside = path + ".damaged";
            File.Move(path, aside, overwrite: true);
            world.Log($"player {id} starts anew, the document was damaged and lies in {Path.GetFileName(aside)}: {error.Message}");
            return null;
        }
    }

    string PathOf(uint id) => Path.Combine(folder, id + ".json");
}

static class AtomicFile
{
    /// <summary>Replaces a file in one step: whatever happens, the old or the new content is there, never a part.</summary>
    public static void Write(string path, byte[] content)
    {
        var beside = path + ".new";
        using (var file = File.Create(beside))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
    }
}
