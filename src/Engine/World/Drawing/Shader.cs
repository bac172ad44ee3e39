/*
 * Keeps one shared instance for each name in a fixed table; the constructor is private, so Find
 * hands out these instances and never makes a new one.
 */
namespace Bannerhall.Engine;

/// <summary>A way of drawing, known by name. The window holds the program itself.</summary>
public sealed class Shader
{
    public const string Character = "PalmethShader/Characters/CharactersTemplateWithNormal";
    public const string Tinted = "Custom/DorUriRovId";
    public const string Prop = "World/Prop";
    public const string Ground = "World/Ground";
    public const string Additive = "Effect/Additive";
    public const string Blended = "Effect/Blended";
    public const string Ghost = "Effect/Ghost";
    public const string Giant = "Effect/Giant";
    public const string Bloom = "Screen/Bloom";
    public const string Bright = "Screen/Bright";
    public const string Grey = "Screen/Grey";
    public const string RadialBlur = "Screen/RadialBlur";

    /// <summary>
    /// A new shader needs both a constant and a place in this list: with the constant alone, Find
    /// returns null and the Material constructor that takes a name throws. Names must differ, or
    /// ToDictionary throws.
    /// </summary>
    static readonly IReadOnlyDictionary<string, Shader> known = new[]
    {
        Character, Tinted, Prop, Ground, Additive, Blended, Ghost, Giant, Bloom, Bright, Grey, RadialBlur,
    }.ToDictionary(static name => name, static name => new Shader(name), StringComparer.Ordinal);

    Shader(string name) => Name = name;

    public string Name { get; }
    public bool IsSupported => true;

    /// <summary>The shader, or null when none has this name.</summary>
    public static Shader? Find(string name) => known.GetValueOrDefault(name);

    public override string ToString() => Name;
}
