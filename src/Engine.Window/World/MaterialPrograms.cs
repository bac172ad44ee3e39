using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Makes a material's shader ready to draw a mesh.</summary>
sealed class MaterialPrograms(CardTextures textures) : IDisposable
{
    public const int MostBones = 72;

    readonly Dictionary<(string Shader, bool IsSkinned, bool HasShadows, bool HasHoles), ShaderProgram> programs = [];
    readonly Vector4[] rows = new Vector4[MostBones * 3];
    readonly Vector4[] lamps = new Vector4[8];
    readonly Dictionary<ShaderProgram, ViewInfo> prepared = new(ReferenceEqualityComparer.Instance);

    public static bool IsGlowing(Material material) => material.Shader.Name is Shader.Ghost or Shader.Giant or Shader.Additive or Shader.Blended;

    public void Use(Material material, ViewInfo view, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> skin, int influences)
    {
        var program = Get(material.Shader.Name, skin.Length > 0, view.Shadows != null, HasHoles(material));
        program.Use();
        // What all meshes of a view share is set once.
        if (prepared.GetValueOrDefault(program) != view)
        {
            prepared[program] = view;
            SetView(program, view);
        }
        SetPlace(program, material, world, skin, influences);
        SetLook(program, material);
        if (material.TwoSided || IsGlowing(material)) Rlgl.DisableBackfaceCulling();
        else
        {
            // Our triangles turn clockwise, so the card takes their insides for their fronts.
            Rlgl.EnableBackfaceCulling();
            Rlgl.SetCullFace(WorldRenderer.CullFront);
        }
    }

    public void UseForShadow(Material material, in Matrix4x4 toShadow, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> skin, int influences)
    {
        var program = Get("depth", skin.Length > 0, false, HasHoles(material));
        program.Use();
        program.Set("toClip", toShadow);
        SetPlace(program, material, world, skin, influences);
    }

    /// <summary>A figure that fades has no line: it would stay behind.</summary>
    public static bool HasInk(Material material) => material.Shader.Name is Shader.Character && material.GetFloat("_Alpha", 1) > 0.99f;

    /// <summary>A dark line around a figure: its far side, swollen, drawn behind it.</summary>
    /// <param name="thick">Metres.</param>
    public void UseForInk(Material material, ViewInfo view, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> skin, int influences, float thick)
    {
        var program = Get("ink", skin.Length > 0, false, false);
        program.Use();
        if (prepared.GetValueOrDefault(program) != view)
        {
            prepared[program] = view;
            SetView(program, view);
        }
        SetPlace(program, material, world, skin, influences);
        program.Set("swell", material.GetFloat("_Swell") + thick);
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(WorldRenderer.CullBack);
    }

    public void Dispose()
    {
        foreach (var program in programs.Values) program.Dispose();
    }

    static bool HasHoles(Material material) => material.GetFloat("_CutOut") > 0.5f;

    // Programs without shadows or holes leave out their code: a processor that draws would work through it all the same.
    ShaderProgram Get(string shader, bool isSkinned, bool hasShadows, bool hasHoles)
    {
        if (programs.TryGetValue((shader, isSkinned, hasShadows, hasHoles), out var known)) return known;
        var fragment = shader switch
        {
            "depth" => "depth.frag",
            "ink" => "ink.frag",
            Shader.Ground => "ground.frag",
            Shader.Prop => "prop.frag",
            Shader.Tinted => "tinted.frag",
            Shader.Ghost or Shader.Giant => "ghost.frag",
            Shader.Additive or Shader.Blended => "glow.frag",
            _ => "character.frag",
        };
        string[] defines = [isSkinned ? "SKINNED" : shader == Shader.Prop ? "SWAYING" : "STILL", hasShadows ? "SHADOWS" : "UNSHADOWED",
            hasHoles ? "HOLES" : "WHOLE"];
        // What doesn't bend has points enough to be lit there; true shadows need each pixel.
        if (shader is Shader.Prop or Shader.Ground && !hasShadows) defines = [.. defines, "LIT_BY_POINT", shader == Shader.Ground ? "GROUND" : "PROP"];
        return programs[(shader, isSkinned, hasShadows, hasHoles)] = new ShaderProgram("solid.vert", fragment, defines);
    }

    void SetView(ShaderProgram program, ViewInfo view)
    {
        program.Set("toClip", view.ToClip);
        program.Set("eye", view.Eye);
        program.Set("viewWay", view.Forward);
        program.Set("time", view.Time);
        Air.Set(program, view.Air, view.Forward);
        if (view.Shadows != null)
        {
            program.Set("shadowStrength", 0.85f);
            program.Set("toShadow", view.Shadows.ToClip);
            program.SetTexture("shadowMap", 3, view.Shadows.Depth);
        }
        if (program.Has("lamps") || program.Has("lamps[0]")) 
        {
            program.Set("lamps", NearestLamps(view, out var count));
            program.Set("lampCount", count);
        }
    }

    void SetPlace(ShaderProgram program, Material material, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> skin, int influences)
    {
        program.Set("toWorld", world);
        program.Set("textureArea", new Vector4(material.TextureOffset, material.TextureScale.X, material.TextureScale.Y));
        program.Set("swell", material.GetFloat("_Swell"));
        program.SetTexture("mainTexture", 0, textures.Of(material.MainTexture));
        if (skin.Length == 0) return;
        program.Set("influences", influences);
        var count = Math.Min(skin.Length, MostBones);
        for (var i = 0; i < count; i++)
        {
            ref readonly var m = ref skin[i];
            rows[i * 3] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            rows[i * 3 + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            rows[i * 3 + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
        program.Set("bones", rows.AsSpan(0, count * 3));
    }

    void SetLook(ShaderProgram program, Material material)
    {
        program.Set("color", material.Color);
        program.Set("emission", material.GetFloat("_EmissionP"));
        switch (material.Shader.Name)
        {
            case Shader.Ground:
                program.Set("tiling", material.GetFloat("_Tiling", 0.25f));
                program.SetTexture("pathTexture", 1, textures.Of(material.GetTexture("_PathTex")));
                break;
            case Shader.Ghost or Shader.Giant:
                program.Set("rimColor", material.GetColor("_RimColor", Color.White));
                program.Set("intensity", material.GetFloat("_Intension"));
                break;
            case Shader.Additive or Shader.Blended:
                program.Set("tintColor", material.GetColor("_TintColor", Color.White));
                program.Set("alpha", material.GetFloat("_Alpha", 1));
                program.Set("isAdded", material.Shader.Name == Shader.Additive ? 1f : 0f);
                break;
            case not Shader.Prop:
                program.Set("camp", material.GetColor("_Camp"));
                program.Set("rimPower", material.GetFloat("_RimPower", 8));
                program.Set("rimColor", material.GetColor("_RimColor", Color.Black));
                program.Set("glory", material.GetFloat("_Mytsxf"));
                program.Set("stone", material.GetFloat("_MyShihuachengdu"));
                program.Set("alpha", material.GetFloat("_Alpha", 1));
                break;
        }
    }

    Vector4[] NearestLamps(ViewInfo view, out int count)
    {
        Array.Clear(lamps);
        var center = view.Eye + view.Forward * 12;
        Span<float> distances = [float.MaxValue, float.MaxValue, float.MaxValue, float.MaxValue];
        foreach (var lamp in PointLight.All)
        {
            var at = lamp.Transform.Position;
            var distance = Vector3.DistanceSquared(at, center);
            var place = 0;
            while (place < 4 && distances[place] <= distance) place++;
            if (place == 4) continue;
            for (var i = 3; i > place; i--) (distances[i], lamps[i * 2], lamps[i * 2 + 1]) = (distances[i - 1], lamps[i * 2 - 2], lamps[i * 2 - 1]);
            distances[place] = distance;
            lamps[place * 2] = new Vector4(at, lamp.Range);
            lamps[place * 2 + 1] = (lamp.Color * lamp.Strength).ToVector();
        }
        count = Math.Min(4, PointLight.All.Count);
        return lamps;
    }
}

static class Air
{
    /// <summary>Sets light and fog; where a scene has none, an even light as in a studio, from above the viewer.</summary>
    public static void Set(ShaderProgram program, Surroundings? air, Vector3 viewWay)
    {
        program.Set("sunWay", air?.SunDirection ?? Vector3.Normalize(viewWay - new Vector3(0, 0.9f, 0) + Vector3.Cross(Vector3.UnitY, viewWay) * 0.5f));
        program.SetRgb("sunColor", Now(air?.Sun) ?? new Color(0.6f, 0.58f, 0.54f));
        program.SetRgb("ambientSky", Now(air?.AmbientSky) ?? new Color(0.62f, 0.62f, 0.66f));
        program.SetRgb("ambientGround", Now(air?.AmbientGround) ?? new Color(0.42f, 0.4f, 0.4f));
        program.Set("fogColor", Now(air?.Fog) ?? Color.Clear);
        program.Set("fogRange", air == null ? new Vector2(1e6f, 2e6f) : new Vector2(air.FogStart, air.FogEnd));

        Color? Now(Color? full) => full * air?.Daylight;
    }
}
