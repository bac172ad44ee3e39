namespace Bannerhall.Game;

/// <summary>Short texts that float over the battle. A battle that nobody watches, without any art, has none.</summary>
public static class BattleTexts
{
    /// <param name="offset">Pixels above the kind's own place.</param>
    public static void Float(FLOAT_TEXT_ID kind, int offset, params object?[] args)
    {
        if (ConfigAssetMgr.Instance.isLoaded) ZAD.FloatTextMgr.FloatText(kind, offset, args);
    }

    public static void Show(string text) => Float(FLOAT_TEXT_ID.Float_normal, 0, text);

    /// <param name="place">From the middle of the screen.</param>
    public static void ShowAt(Vector2 place, string text)
    {
        if (ConfigAssetMgr.Instance.isLoaded) ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_normal, new Vector3(place, 0), [text]);
    }
}
