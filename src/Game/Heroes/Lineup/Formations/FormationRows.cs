using System.Globalization;

namespace Bannerhall.Game;

partial class JSCEmbattleCfg
{
    const int TitleLength = 4;

    /// <summary>Its nodes in the order in which they are shown.</summary>
    public int[] NodeIds => field ??= string.IsNullOrEmpty(frontzf) ? [] : Util.GetArticle_Int(frontzf);

    public string Title => content[..Math.Min(TitleLength, content.Length)];
    public string Description => content.Length > TitleLength ? content[(TitleLength + 1)..] : "";

    /// <summary>Whether a player has yet to grow before the formation opens.</summary>
    public bool IsAbove(uint level) => levelLimit >= 0 && level < levelLimit;
}

partial class JSCEmbattleNodeCfg
{
    public readonly record struct Need(int Node, int Level);

    /// <summary>The nodes that have to be raised first, and how far: "101_5,102_5". A node 0 at the start means none.</summary>
    public List<Need> Needs
    {
        get
        {
            if (string.IsNullOrEmpty(frontzf)) return [];
            var all = Array.ConvertAll(frontzf.Split(','),
                static entry => NumberList.Parse(entry, '_', static part => int.Parse(part, CultureInfo.InvariantCulture)) is [var node, var level]
                ? new Need(node, level)
                : default);
            return all[0].Node == 0 ? [] : [.. all.Where(static need => need.Node != 0)];
        }
    }

    /// <summary>Trigram notes for the level after the given one.</summary>
    public int PriceAfter(int level) => costbase + costid_1 * level;

    public bool IsPaidBy(uint notes, int level) => PriceAfter(level) is var price && (price < 0 || notes >= price);

    /// <summary>What one level adds, counted from 1.</summary>
    public int GainOf(int level) => addbase + addacount * (level - 1);

    public int TotalAt(int level) => level * addbase + addacount * level * (level - 1) / 2;
}

/// <summary>Attributes of formations as their screens write them.</summary>
static class FormationTexts
{
    const float InPercent = 100;

    /// <summary>Tables count these in hundredths of a percent.</summary>
    public static bool IsShare(string key) => key.Contains("damage_bonus") || key.Contains("damage_reduce");

    public static string Amount(string key, int amount) =>
        IsShare(key) ? FormattableString.Invariant($"{MathF.Round(amount / InPercent, 1, MidpointRounding.ToEven):0.#}%") : $"{amount}";
}
