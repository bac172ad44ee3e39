namespace Bannerhall.Game;

/// <summary>Eggs to smash.</summary>
[Table("golden_eggs")]
public sealed partial class JSCGoldenEggsCfg : JsCfgBase
{
    public int id, item_id, times;
    public string des_eggs;
    public int reward_tpyes;
    public string item_num, num_rate, icon;
    public int broadcast_num, need_hanmers, need_item, free_times;
    public string ui_outerFram_name, ui_rate_cor_top, ui_rate_cor_bot;
    public int aid;
}

/// <summary>Boxes for hammers spent.</summary>
[Table("golden_eggs_hammer")]
public sealed partial class JSCGoldenEggsHammerCfg : JsCfgBase { public int id, need_cost_hammer, special_box_id; }

/// <summary>Which eggs belong to an event.</summary>
[Table("golden_eggs_manage")]
public sealed partial class JSCGoldenEggsManageCfg : JsCfgBase
{
    public int id, start, end;
    public string titleDes, themeDes, uiTypeName;
}
