using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

partial class Code
{
    /// <summary>The player's document is of a later version of the game, which this one would cut down.</summary>
    public const uint PlayerIsNewer = 90005;
}

/// <summary>The players, one document each. Hold the world's gate.</summary>
public sealed class PlayerStore
{
    const string Folder = "players/";

    // Rows of "mail".
    const int Restored = 90, Lost = 91;

    readonly string folder;
    readonly Archive archive;
    readonly World world;
    readonly Dictionary<uint, Player> players = [];
    readonly HashSet<Player> changed = [];

    /// <summary>What others see of players whose documents can't be read now. None of them is ever written.</summary>
    readonly Dictionary<uint, Player> standIns = [];
    Dictionary<string, uint>? names;

    /// <summary>Rows that players own and the tables don't have. The log has named each once.</summary>
    readonly HashSet<uint> lost = [];

    internal PlayerStore(string dataFolder, Archive archive, World world)
    {
        (folder, this.archive, this.world) = (Path.Combine(dataFolder, Folder), archive, world);
        Directory.CreateDirectory(folder);
    }

    /// <summary>
    /// The player of an account, made on first use. For one whose document can't be read now somebody stands in who has just begun: his friends and
    /// opponents go on playing.
    /// </summary>
    public Player Get(uint id) => world.Watched(See(id));

    /// <summary>The same for his own client, and for who brings what he has paid for: nobody stands in for him there.</summary>
    /// <exception cref="Refusal">The player was last played with a later version of the game.</exception>
    /// <exception cref="IOException">His document can't be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">His document can't be read now.</exception>
    public Player GetHimself(uint id)
    {
        var player = Find(id);
        if (player.CreatedAt > 0) names?.TryAdd(player.Name, id);      // he is missing there when he couldn't be read at first
        return world.Watched(player);
    }

    /// <summary>Whose each name is; no two players share one.</summary>
    public IReadOnlyDictionary<string, uint> Names => KnownNames;

    Dictionary<string, uint> KnownNames => names ??= IdsIn(archive.Folder)
        .Select(FindReadable).OfType<Player>().DistinctBy(static player => player.Name).ToDictionary(static player => player.Name, static player => player.Id);

    /// <summary>Gives a player a name that is nobody's yet.</summary>
    public void Rename(Player player, string name)
    {
        var all = world.Watched(KnownNames);
        all.Remove(player.Name);
        all[name] = player.Id;
        player.Name = name;
    }

    /// <summary>All who have ever played here, the absent too.</summary>
    public IReadOnlyList<Player> All
    {
        get
        {
            _ = Names;      // has read them all
            return [.. players.Values.Where(static player => player.CreatedAt > 0)];
        }
    }

    /// <summary>The same player as <see cref="Get"/> has, to be looked at only.</summary>
    public Player See(uint id) => standIns.GetValueOrDefault(id) ?? FindReadable(id) ?? (standIns[id] = Begin(id));

    /// <summary>Those whose clients are connected, to be looked at and told something: whoever changes one has him watched first.</summary>
    public IEnumerable<Player> Online => players.Values.Where(static player => player.IsOnline);

    /// <summary>Of all who have ever played here; until somebody has asked for <see cref="Names"/>, of those who have signed in since the start.</summary>
    public uint HighestLevel => players.Values.Select(static player => player.Level).DefaultIfEmpty(1u).Max();

    public bool Exists(uint id) => players.ContainsKey(id) || archive.Exists(NameOf(id));

    /// <summary>Has a player written with the next round. <see cref="World.Watched"/> does it for whoever changes one.</summary>
    internal void Touch(Player player)
    {
        if (players.GetValueOrDefault(player.Id) == player) changed.Add(player);
    }

    /// <summary>The machine's clock was put back: whoever has been read follows it.</summary>
    internal void PutRight(WrongClock clock)
    {
        foreach (var player in players.Values)
        {
            clock.PutRight(player);
            changed.Add(player);
        }
    }

    /// <summary>Whoever has been read since the server was started, and whether he is to be written.</summary>
    internal IEnumerable<(Player Player, bool IsTouched)> Known => players.Values.Select(player => (player, changed.Contains(player)));

    /// <summary>The documents of those who were touched since the last time, ready to be written.</summary>
    internal IEnumerable<(string Name, byte[] Text)> TakeChanged()
    {
        var (taken, texts) = (changed.ToArray(), new byte[changed.Count][]);
        // Everybody waits for it, so all cores help.
        Parallel.For(0, taken.Length, i => texts[i] = JsonSerializer.SerializeToUtf8Bytes(taken[i], SavedJson.Options));
        changed.Clear();
        return taken.Zip(texts, static (player, text) => (NameOf(player.Id), text));
    }

    Player Find(uint id)
    {
        if (players.TryGetValue(id, out var player)) return player;
        if (world.IsOfLaterGame) throw new Refusal(Code.PlayerIsNewer);
        (player, var how) = archive.Read(NameOf(id), text => Read(id, text));
        players[id] = player ??= Begin(id);
        TakeOffLost(player);
        var isReplaced = standIns.Remove(id, out var standIn);
        if (how != Found.Whole || isReplaced) changed.Add(player);      // whoever only looks at him doesn't have him written
        if (how is Found.Restored or Found.Lost) player.Send(world, how == Found.Restored ? Restored : Lost);
        if (standIn != null)
            foreach (var letter in standIn.Mail.Letters)
                player.Send(world, letter.Title, letter.Text, letter.From, [.. letter.Items.Select(static item => (item.itemID, item.itemNum))]);
        return player;
    }

    /// <summary>What the tables have no row for stays its owner's, but nobody wears it: whoever asks what heroes wear finds a row for each piece.</summary>
    void TakeOffLost(Player player)
    {
        IEnumerable<Wearable> all = [.. player.Equipment.Owned.Values, .. player.DefenseSouls.Owned.Values, .. player.FateStones.Owned.Values];
        foreach (var piece in all.Where(piece => piece.Hero != 0 && IsLost<JSCItemCfg>(piece.Item)))
        {
            piece.Hero = 0;
            if (piece is OwnedStone stone) stone.Place = 0;
        }
        foreach (var pet in player.Pets.Owned.Values.Where(pet => pet.Hero != 0 && IsLost<JSCPetsCfg>(pet.Kind))) pet.Hero = 0;

        bool IsLost<T>(uint id) where T : JsCfgBase, new()
        {
            var rows = world.Tables.All<T>();
            if (rows.Count == 0 || rows.ContainsKey((int)id)) return false;      // none at all: the server was started without its content
            if (lost.Add(id)) world.Log($"{typeof(T).Name} has no row {id}, which players own: their heroes have taken it off");
            return true;
        }
    }

    static Player Begin(uint id) => new() { Id = id, Name = id.ToString(CultureInfo.InvariantCulture) };

    /// <summary>Nobody else is kept from playing by a document that can't be read now.</summary>
    Player? FindReadable(uint id)
    {
        try
        {
            return Find(id);
        }
        catch (Exception error) when (error is Refusal or IOException or UnauthorizedAccessException)
        {
            if (error is not Refusal) world.Log($"player {id} can't be read: {error.Message}");      // a refusal has been told
            return null;
        }
    }

    Player Read(uint id, byte[] text)
    {
        var document = JsonNode.Parse(text, documentOptions: SavedJson.Strict) as JsonObject ?? throw new JsonException("it holds no player");
        var upgrades = PlayerUpgrades.OfThisServer;
        var version = PlayerUpgrades.VersionOf(document);
        if (version > upgrades.Latest)
        {
            world.Log($"player {id} was last played with a later version of the game and can't be played with this one");
            throw new Refusal(Code.PlayerIsNewer);
        }
        if (version < upgrades.Latest) Archive.Save(Path.Combine(folder, $"{id}.json.v{version}"), text);      // the way back, should anybody need it
        upgrades.Apply(document);
        var player = SavedJson.Whole(document.Deserialize<Player>(SavedJson.Options));
        return player.Id == id ? player : throw new JsonException("it is another player's, or nobody's");
    }

    /// <summary>Those who have a document in a server's folder.</summary>
    internal static IEnumerable<uint> IdsIn(string dataFolder) =>
        Path.Combine(dataFolder, Folder) is var players && Directory.Exists(players)
            ? Directory.EnumerateFiles(players, "*.json")
                .Select(static file => uint.TryParse(Path.GetFileNameWithoutExtension(file), out var id) ? id : 0).Where(static id => id != 0)
            : [];

    /// <summary>
    /// What the documents in a server's folder say before anybody is read. One that can't be read now is left out: it will be looked after when its
    /// player comes.
    /// </summary>
    internal static IEnumerable<T> Glance<T>(string dataFolder, Func<JsonElement, T> read)
    {
        foreach (var id in IdsIn(dataFolder))
        {
            T seen;
            try
            {
                using var document = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(dataFolder, NameOf(id))));
                seen = read(document.RootElement);
            }
            catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException or InvalidOperationException
                or KeyNotFoundException or FormatException)
            {
                continue;
            }
            yield return seen;
        }
    }

    static string NameOf(uint id) => $"{Folder}{id}.json";
}
