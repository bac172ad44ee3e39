namespace Bannerhall.Game;

/// <summary>A defense soul that the player owns.</summary>
public sealed partial class DefSoulUnit : ItemUnit
{
    /// <summary>The soul's own id, given by the server.</summary>
    public string defSoulID = "";
}

/// <summary>The player's defense souls.</summary>
public sealed partial class DefSoulData
{
    readonly Dictionary<string, DefSoulUnit> souls = new(StringComparer.Ordinal);

    public DefSoulUnit? GetDefSoulUnit(string uniqueId) => souls.GetValueOrDefault(uniqueId);
    public void Reset() => souls.Clear();
}

partial class GameDataMgr
{
    public DefSoulData defSoulData;
}
