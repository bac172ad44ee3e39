using System.Numerics;

namespace Bannerhall.ContentBuilder;

/// <summary>How a part takes light: four tones from shade to highlight.</summary>
/// <param name="Gloss">Strength of the highlight.</param>
/// <param name="Mirror">How much of the surroundings it reflects: 1 for polished metal.</param>
sealed record Material(Vector3 Dark, Vector3 Middle, Vector3 Light, Vector3 Highlight, float Gloss, float Mirror)
{
    static readonly Dictionary<string, Material> known = new()
    {
        ["steel"] = Of(0x1B2433, 0x5D7088, 0xC3D3E2, 0xFFFFFF, .9f, 1),
        ["silver"] = Of(0x2A2F3E, 0x8792A8, 0xE3EBF5, 0xFFFFFF, 1, 1),
        ["iron"] = Of(0x10131A, 0x363D4C, 0x7C889C, 0xDFE8F5, .7f, .9f),
        ["gold"] = Of(0x4A2206, 0xB8741A, 0xF6CF62, 0xFFFBE0, .9f, 1),
        ["bronze"] = Of(0x32170B, 0x8A4F24, 0xD99A5B, 0xFFE9C8, .7f, .8f),
        ["copper"] = Of(0x4A1E0C, 0xB0643A, 0xF0AE7C, 0xFFF0DC, .8f, .8f),

        ["jade"] = Of(0x06301F, 0x1F8F5C, 0x7FE3AE, 0xF2FFF6, .9f, .2f),
        ["ruby"] = Of(0x3D0210, 0xC01030, 0xFF6A6A, 0xFFE6E0, 1, .35f),
        ["sapphire"] = Of(0x061446, 0x1D56D6, 0x6FC0FF, 0xF0FAFF, 1, .35f),
        ["amethyst"] = Of(0x260645, 0x8328C9, 0xD58CFF, 0xFCEFFF, 1, .35f),
        ["topaz"] = Of(0x4A2300, 0xE08A08, 0xFFD75A, 0xFFFBE0, 1, .35f),
        ["emerald"] = Of(0x03301A, 0x12A552, 0x6FF59A, 0xF0FFF4, 1, .35f),
        ["diamond"] = Of(0x2C4A6A, 0x86B4D8, 0xE4F6FF, 0xFFFFFF, 1, .5f),

        ["leather"] = Of(0x24110A, 0x6B3A1F, 0xB0734A, 0xF0CFA8, .25f, 0),
        ["wood"] = Of(0x2B1509, 0x80491F, 0xC98A4C, 0xFFE0B0, .25f, 0),
        ["paper"] = Of(0x6B4A24, 0xD1AB6C, 0xF8E6BB, 0xFFFFFF, .15f, 0),
        ["bone"] = Of(0x53452F, 0xB8A582, 0xF2E8CF, 0xFFFFFF, .35f, 0),
        ["silk"] = Of(0x4C0612, 0xB3182C, 0xF0565A, 0xFFD6CC, .4f, 0),
        ["cloth"] = Of(0x0C2448, 0x2A5C9C, 0x7EB2E0, 0xEAF6FF, .2f, 0),
        ["fur"] = Of(0x4A1F08, 0xC9701C, 0xF7B75A, 0xFFF0D0, .15f, 0),
        ["leaf"] = Of(0x12300A, 0x3F8A22, 0xA4DA5A, 0xF6FFD0, .3f, 0),

        ["fire"] = Of(0x7A1002, 0xF0480A, 0xFFC02E, 0xFFFBD0, .3f, 0),
        ["ice"] = Of(0x0C3A78, 0x35A4EA, 0xB6EFFF, 0xFFFFFF, .9f, .2f),
        ["thunder"] = Of(0x2A1A8A, 0x6A6BFF, 0xC7D8FF, 0xFFFFFF, .4f, 0),
        ["poison"] = Of(0x0D3A10, 0x3FA52A, 0xB9F25A, 0xF8FFD8, .5f, 0),
        ["shadow"] = Of(0x12041F, 0x4B1F7A, 0xA46BE0, 0xF4E0FF, .5f, 0),
        ["holy"] = Of(0x8A5A10, 0xF0B93A, 0xFFF0A8, 0xFFFFFF, .4f, 0),
        ["wind"] = Of(0x0B4A4A, 0x2FB39F, 0xB0F5DD, 0xFFFFFF, .4f, 0),
        ["lotus"] = Of(0x7A0F45, 0xE0508F, 0xFFB6CF, 0xFFFFFF, .4f, 0),
        ["blood"] = Of(0x32020A, 0x9C0A18, 0xE84238, 0xFFD8C8, .6f, 0),
    };

    public static Material? Find(string name) => known.GetValueOrDefault(name);

    /// <param name="light">0 in full shade, 1 in full light.</param>
    public Vector3 Lit(float light) =>
        light < .42f ? Vector3.Lerp(Dark, Middle, light / .42f)
        : light < .8f ? Vector3.Lerp(Middle, Light, (light - .42f) / .38f)
        : Vector3.Lerp(Light, Highlight, (light - .8f) / .2f);

    static Material Of(uint dark, uint middle, uint light, uint highlight, float gloss, float mirror) =>
        new(Color(dark), Color(middle), Color(light), Color(highlight), gloss, mirror);

    static Vector3 Color(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
}
