namespace Bannerhall.Game;

/// <summary>Every function of the game, what unlocks it and its place in the main city.</summary>
[Table("function")]
public sealed partial class JSCFunctionCfg : JsCfgBase
{
    public int id, function;
    public string name;
    public int isClose;
    public bool isAndOr;
    public int level, VipLv, unionlv, iftip;
    public string icon_by_atlas_path, icon;
    public int uiTreeLv;
    public string des, locktips;
    public bool isBeginUI;
}

/// <summary>Announcements of functions that unlock soon.</summary>
[Table("new_function_warning")]
public sealed partial class JSCNewFunctionWarningCfg : JsCfgBase
{
    public int id, function_id, level_min, level_max;
    public string icon, iconlittle, title_name, des_up, des_down;
}
