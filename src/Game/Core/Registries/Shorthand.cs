global using static Bannerhall.Game.Shorthand;

namespace Bannerhall.Game;

/// <summary>What features ask and tell most often, by short names that hold everywhere in the game.</summary>
static class Shorthand
{
    /// <summary>A text of the text table with its values filled in.</summary>
    public static string Text(int id, params object?[] values) => JSUtil.FormatUIString(id, values);

    /// <summary>Shows the player such a text as a plain message.</summary>
    public static void Say(int id, params object?[] values) => FloatTextMgr.Show(Text(id, values));

    /// <summary>Whether a function is open to the player.</summary>
    /// <param name="isTip">Tells him what is missing when it isn't.</param>
    public static bool IsOpen(Function function, bool isTip = false) => ZORUR.GameDataMgr.functionData.IsOpenFunction((int)function, isTip);

    /// <summary>Whether it is closed for everybody just now, whatever his level.</summary>
    public static bool IsClosed(Function function) => CfgMgr.Instance.GetFunctionCfg(function) is { isClose: 1 };

    /// <summary>A number of the general settings.</summary>
    public static int Setting(Config name) => CfgMgr.Instance.GetAllConfigCfg((int)name)?.int_value ?? 0;

    /// <param name="usual">For tables that lack it.</param>
    public static int Setting(Config name, int usual) => CfgMgr.Instance.GetAllConfigCfg((int)name)?.int_value ?? usual;

    /// <summary>The text of one of them; empty for one that is not there.</summary>
    public static string SettingText(Config name) => CfgMgr.Instance.GetAllConfigCfg((int)name)?.string_value ?? "";

    /// <summary>The numbers that one of them lists.</summary>
    public static int[] Settings(Config name) => NumberList.Ints(SettingText(name));
}
