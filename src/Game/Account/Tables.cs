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

/// <summary>What a new player begins with.</summary>
[Table("initialize")]
public sealed partial class JSCInitializeCfg : JsCfgBase
{
    public int id, lv, energy, vigour, copper, gold;
    public string icon;
    public int skillPoint, heroID;
}

/// <summary>The player's levels.</summary>
[Table("lead_upgrade")]
public sealed partial class JSCLeadUpgradeCfg : JsCfgBase
{
    public int id, damExp, energy_add, energy, vigour_add, vigour, skillPoint, activepoint, copper;
    public string function_name;
    public int team, mailID;
}

/// <summary>The words that random player names are made of.</summary>
[Table("roleName")]
public sealed partial class JSCRoleNameCfg : JsCfgBase { public int id; public string word; public int type; }
