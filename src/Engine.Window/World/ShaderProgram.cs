using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>A program on the graphics card, made of files in the folder Shaders.</summary>
sealed unsafe class ShaderProgram : IDisposable
{
    readonly uint id;
    readonly Dictionary<string, int> places = new(StringComparer.Ordinal);

    public ShaderProgram(string vertex, string fragment, params ReadOnlySpan<string> defines)
    {
        var head = new StringBuilder("#version 330\n");
        foreach (var define in defines) head.Append("#define ").Append(define).Append('\n');
        fixed (byte* vertexCode = Code(head + Read(vertex)))
        fixed (byte* fragmentCode = Code(head + Read(fragment)))
            id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        // After a failure the card's default program is handed out: it can't draw our meshes.
        if (id == 0 || id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException($"The shaders {vertex} and {fragment} could not be built.");
    }

    public void Use() => Rlgl.EnableShader(id);

    public bool Has(string name) => Place(name) >= 0;

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);
    public void Set(string name, int value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Int, 1);
    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);
    public void Set(string name, Color value) => Set(name, value.ToVector());

    /// <summary>The colour without its opacity.</summary>
    public void SetRgb(string name, Color value) => Set(name, new Vector3(value.R, value.G, value.B));

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Rlgl.SetUniform(Place(name), first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    /// <summary>Takes a matrix for row vectors, as ours all are.</summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    public void SetTexture(string name, int slot, uint texture)
    {
        var place = Place(name);
        if (place < 0) return;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(id);

    int Place(string name)
    {
        if (places.TryGetValue(name, out var place)) return place;
        fixed (byte* text = Code(name)) place = Rlgl.GetLocationUniform(id, (sbyte*)text);
        return places[name] = place;
    }

    static byte[] Code(string text) => Encoding.UTF8.GetBytes(text + "\0");

    static string Read(string file)
    {
        var name = $"Shaders.{file}";
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException($"No shader file {file}.");
        var lines = new StreamReader(stream).ReadToEnd().Split('\n');
        return string.Join('\n', lines.Select(static line => line.StartsWith("#include ", StringComparison.Ordinal) ? Read(line[9..].Trim()) : line));
    }
}
