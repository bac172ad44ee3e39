namespace Bannerhall.Game;

/// <summary>The player-facing texts by their numbers.</summary>
public static class UITexts
{
    static readonly PerGame<Func<int, string?>> source = new(static () => static id => CfgMgr.Instance.GetTextStringCfg(id)?.value);

    /// <summary>Reads texts from somewhere else than the text table.</summary>
    public static void Register(Func<int, string?> find) => source.Value = find;

    public static string? Find(int id) => source.Value(id);
}
