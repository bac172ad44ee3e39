namespace Bannerhall.Game;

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
