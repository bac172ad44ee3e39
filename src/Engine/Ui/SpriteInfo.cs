using System.Collections.Concurrent;

namespace Bannerhall.Engine;

/// <summary>How far a sliced picture's borders reach in, in its own pixels.</summary>
public readonly record struct Border(int Left, int Top, int Right, int Bottom)
{
    public bool IsNone => Left == 0 && Top == 0 && Right == 0 && Bottom == 0;
}

/// <summary>A picture that sprites know by name.</summary>
/// <param name="Texture">Its <see cref="Texture.Name"/> is the sprite's name.</param>
/// <param name="Atlas">The group it belongs to; frame animations run through a group.</param>
public sealed record SpriteInfo(Texture Texture, Border Border = default, string Atlas = "")
{
    public string Name => Texture.Name;
    public int Width => Texture.Width;
    public int Height => Texture.Height;
}

/// <summary>All of a game's sprites in one name space. Whoever loads pictures adds them here; any thread may look them up.</summary>
public sealed class Sprites
{
    const int MissingSide = 128;
    static readonly PerGame<Sprites> current = new(static () => new Sprites());

    readonly ConcurrentDictionary<string, SpriteInfo> known = new(StringComparer.Ordinal), missing = new(StringComparer.Ordinal);
    readonly Dictionary<string, List<SpriteInfo>> groups = new(StringComparer.Ordinal);

    public static Sprites Current => current.Value;

    /// <summary>Goes up with every picture that comes in.</summary>
    internal int Version { get; private set; }

    /// <summary>Adds a sprite or replaces the one of its name.</summary>
    public void Add(SpriteInfo sprite)
    {
        if (known.TryGetValue(sprite.Name, out var before)) groups[before.Atlas].Remove(before);
        known[sprite.Name] = sprite;
        Version++;
        if (!groups.TryGetValue(sprite.Atlas, out var group)) groups.Add(sprite.Atlas, group = []);
        group.Add(sprite);
    }

    public bool Has(string name) => known.ContainsKey(name);

    /// <summary>
    /// The sprite of a name; null for "". A name that nobody added gives a picture with nothing in it, which the
    /// window shows as a tile with the name on it.
    /// </summary>
    public SpriteInfo? Find(string name)
    {
        if (name == "") return null;
        if (known.TryGetValue(name, out var sprite) || missing.TryGetValue(name, out sprite)) return sprite;
        return missing.GetOrAdd(name, static name => new SpriteInfo(new Texture(name, MissingSide, MissingSide)));
    }

    /// <summary>The sprites of a group, in the order they were added.</summary>
    public IReadOnlyList<SpriteInfo> InAtlas(string name) => groups.TryGetValue(name, out var group) ? group : [];
}
