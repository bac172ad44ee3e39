using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The fonts of the large numbers in battle.</summary>
public sealed class UINum
{
    public enum LabelType { hitExp = 1, hitLevel = 2, zhanli = 3 }

    readonly Dictionary<LabelType, Font> fontDic = [];

    public void Init()
    {
        foreach (var type in Enum.GetValues<LabelType>()) fontDic[type] = Font.Find(type.ToString());
    }

    public void Clear() => fontDic.Clear();
    public Font GetFont(LabelType type) => fontDic[type];

    /// <summary>The highest combination has a sign of its own.</summary>
    public static string GetValueTxt(LabelType type, float value) =>
        type == LabelType.hitLevel && value == ZAD.TeamSkillMgr.maxRatio ? "@" : value.ToString(CultureInfo.InvariantCulture);
}
