/*
 * Holds what a renderer draws with: a shader, a few fixed settings, and tables of named vectors
 * and named textures. Floats and colours share the vector table, while the colour and texture
 * methods lead "_Color" and "_MainTex" to the Color and MainTexture properties. Changes to what is
 * drawn raise Version, so whoever keeps something made from a material can compare the count to
 * notice them.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A shader and the values it draws with. Several renderers may share one.</summary>
public sealed class Material(Shader shader, string name = "")
{
    readonly Dictionary<string, Vector4> values = new(StringComparer.Ordinal);
    readonly Dictionary<string, Texture?> textures = new(StringComparer.Ordinal);

    public Material(string shader, string name = "")
        : this(Shader.Find(shader) ?? throw new ArgumentException($"No shader is called \"{shader}\".", nameof(shader)), name) { }

    /// <summary>
    /// Copies both tables, so a later change to one material leaves the other alone, but the
    /// textures themselves are shared. The last assignment goes through five setters, so a copy
    /// starts at Version 5 whatever the original's count is.
    /// </summary>
    public Material(Material original) : this(original.Shader, original.Name)
    {
        foreach (var (key, value) in original.values) values[key] = value;
        foreach (var (key, texture) in original.textures) textures[key] = texture;
        (MainTexture, TextureOffset, TextureScale, TwoSided, Color) =
            (original.MainTexture, original.TextureOffset, original.TextureScale, original.TwoSided, original.Color);
    }

    public string Name { get; set; } = name;

    /// <summary>Counts up with each change of what is drawn.</summary>
    public int Version { get; private set; }

    public Shader Shader { get; set => Change(ref field, value); } = shader;
    public Texture? MainTexture { get; set => Change(ref field, value); }
    public Vector2 TextureOffset { get; set => Change(ref field, value); }
    public Vector2 TextureScale { get; set => Change(ref field, value); } = Vector2.One;

    /// <summary>Multiplies the texture and the mesh's own colours; "_Color" is the same value.</summary>
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    public bool TwoSided { get; set => Change(ref field, value); }

    /// <summary>Everything that has to be there for drawing it.</summary>
    public IEnumerable<Texture> Textures => textures.Values.Prepend(MainTexture).OfType<Texture>();

    /// <summary>
    /// A texture that was set to null still counts, because its key stays in the table.
    /// </summary>
    public bool Has(string name) => values.ContainsKey(name) || textures.ContainsKey(name);

    public float GetFloat(string name, float missing = 0) => values.TryGetValue(name, out var value) ? value.X : missing;
    /// <summary>
    /// Fills all four parts: 0.5 is stored as (0.5, 0.5, 0.5, 0.5), and GetFloat reads back the
    /// first.
    /// </summary>
    public void SetFloat(string name, float value) => SetVector(name, new Vector4(value));

    public Vector4 GetVector(string name, Vector4 missing = default) => values.TryGetValue(name, out var value) ? value : missing;

    public void SetVector(string name, Vector4 value)
    {
        values[name] = value;
        Version++;
    }

    public Color GetColor(string name, Color missing = default)
    {
        if (name == "_Color") return Color;
        return values.TryGetValue(name, out var v) ? new Color(v.X, v.Y, v.Z, v.W) : missing;
    }

    public void SetColor(string name, Color value)
    {
        if (name == "_Color") Color = value;
        else SetVector(name, value.ToVector());
    }

    public Texture? GetTexture(string name) => name == "_MainTex" ? MainTexture : textures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? value)
    {
        if (name == "_MainTex") MainTexture = value;
        else textures[name] = value;
        Version++;
    }

    /// <summary>
    /// Counts even when the new value equals the old one. Initial values of the properties don't
    /// pass through here, so a material made from a shader starts at 0.
    /// </summary>
    void Change<T>(ref T field, T value)
    {
        field = value;
        Version++;
    }
}
