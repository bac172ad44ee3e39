namespace Bannerhall.Game;

/// <summary>A function or an activity that has just opened and is to be shown to the player.</summary>
/// <param name="type">0 for a row of the function table, anything else for one of the activity table.</param>
public sealed class FunctionUnit(int id, int type)
{
    public const int Function = 0, Activity = 1;

    public readonly int id = id, type = type;

    JSCFunctionCfg? FunctionRow => type == Function ? CfgMgr.Instance.GetFunctionCfg(id) : null;
    JSCActivityCfg? ActivityRow => type == Function ? null : CfgMgr.Instance.GetActivityCfg(id);

    public FunctionEntranceType GetFunctionType() => (FunctionEntranceType)(FunctionRow?.function ?? ActivityRow?.function ?? 0);
    public string GetName() => FunctionRow?.name ?? ActivityRow?.name ?? "";
    public string GetIcon() => FunctionRow?.icon ?? ActivityRow?.mainIcon ?? "";
    public string GetIconAtlas() => FunctionRow?.icon_by_atlas_path ?? "MainUI/MainUI";

    /// <summary>1 has a button of its own in the main city; what lies deeper only flies to the button that leads to it.</summary>
    public int GetUITreeLevel() => type == Function ? FunctionRow?.uiTreeLv ?? 1 : 1;

    public int GetIconWidth() => GetFunctionType() is FunctionEntranceType.FET_Pvp or FunctionEntranceType.FET_Tiaozhan ? 300 : 136;
    public int GetIconHeight() => GetIconWidth();
}
