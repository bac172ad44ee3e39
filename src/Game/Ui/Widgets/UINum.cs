using System.Globalization;

namespace Bannerhall.Game;

/// <summary>How the large numbers over a battle are written.</summary>
public sealed class UINum
{
    public enum LabelType { hitExp = 1, hitLevel = 2, zhanli = 3 }

    const string TopRatio = "极";

    readonly Dictionary<string, NumFont> fontDic = new(StringComparer.Ordinal);

    /// <summary>The template has been loaded with the stage.</summary>
    public void Init()
    {
        foreach (var entry in AssetMgr.GetLoadedTemplate("Font/UINumFonts")?.Transform.Children ?? [])
            if (entry.Object.Get<Label>() is { } sample) fontDic[entry.Name] = new NumFont(sample);
    }

    public void Clear() => fontDic.Clear();
    public NumFont GetFont(LabelType type) => fontDic[type.ToString()];

    /// <summary>The highest combination has a sign of its own.</summary>
    public static string GetValueTxt(LabelType type, float value) =>
        type == LabelType.hitLevel && value == ZAD.TeamSkillMgr.maxRatio ? TopRatio : value.ToString("G7", CultureInfo.InvariantCulture);
}
