namespace Bannerhall.Game;

/// <summary>One of the twelve attributes that refining changes.</summary>
public sealed class GodEquipRefineUnit
{
    public const int Count = 12;

    /// <summary>Stands for "nothing waits to be kept".</summary>
    public const int NoChange = 10000;

    const int FirstRow = 3001, RowsOfGrade = 1000, FirstShare = 10, PerCent = 100;

    public int index;
    public string attName, attName_en;

    /// <summary>What the weapon has, and the most it can have at the player's level.</summary>
    public int refineAttValue, refineAttMax;

    /// <summary>What the last refining would change.</summary>
    public int refineAddValue = NoChange;

    public GodEquipRefineUnit(int index)
    {
        this.index = index;
        (attName, attName_en) = (Row?.des_name ?? "", Row?.attribute ?? "");
    }

    /// <summary>The last two are shares, counted in hundredths of a percent.</summary>
    public bool IsShare => index >= FirstShare;

    public JSCHeavenWeaponSoulCfg? Row => CfgMgr.Instance.GetHeavenWeaponSoulCfg(FirstRow + index);

    /// <param name="grade">From 0.</param>
    public bool IsMovedBy(int grade) => CfgMgr.Instance.GetHeavenWeaponSoulCfg((grade + 1) * RowsOfGrade + 1 + index) != null;

    /// <summary>A value of this attribute as the player reads it.</summary>
    public string Format(int value) => IsShare ? FormattableString.Invariant($"{(float)value / PerCent}%") : $"{value}";
}

// Refining.
partial class GodEquipUnit
{
    /// <summary>In the order of their indices, except while the refining page shows them.</summary>
    public readonly List<GodEquipRefineUnit> refineAttList;

    /// <summary>Sums of all values and of their limits.</summary>
    public int refineAttCurMax, refineAttAllMax;

    /// <summary>The last refining waits to be kept or dropped.</summary>
    public bool isRefine;

    /// <summary>Whether this grade moves any attribute that isn't at its limit yet.</summary>
    /// <param name="grade">From 0.</param>
    public bool CanGain(int grade) => refineAttList.Exists(entry => entry.refineAttValue < entry.refineAttMax && entry.IsMovedBy(grade));

    /// <summary>The largest gains first, attributes without a change last.</summary>
    public void SetRefineAttListSort() => refineAttList.Sort(sort);

    public void ResetRefineAttListSort() => refineAttList.Sort(Resort);

    public static int sort(GodEquipRefineUnit one, GodEquipRefineUnit other) =>
        Change(other).CompareTo(Change(one)) is not 0 and var order ? order : Resort(one, other);

    public static int Resort(GodEquipRefineUnit one, GodEquipRefineUnit other) => one.index.CompareTo(other.index);

    /// <summary>Nothing waits any more.</summary>
    public void DropRefining()
    {
        isRefine = false;
        foreach (var entry in refineAttList) entry.refineAddValue = GodEquipRefineUnit.NoChange;
    }

    void SumRefined()
    {
        refineAttCurMax = refineAttList.Sum(static entry => entry.refineAttValue);
        refineAttAllMax = 0;
        if (Player is not { } player) return;
        foreach (var entry in refineAttList)
        {
            entry.refineAttMax = entry.Row is { } row ? row.limit + (int)player.Level * row.limitFactor : 0;
            refineAttAllMax += entry.refineAttMax;
        }
    }

    static int Change(GodEquipRefineUnit entry) => entry.refineAddValue == GodEquipRefineUnit.NoChange ? -GodEquipRefineUnit.NoChange : entry.refineAddValue;
}
