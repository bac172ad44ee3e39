namespace Bannerhall.Game;

/// <summary>Pages of the tower.</summary>
[Table("tower")]
public sealed partial class JSCTowerCfg : JsCfgBase
{
    public int id, tower_group1, tower_group2, tower_group3;
    public string towerbox;
    public int towerbox_number, towerbox1, towerbox2, towerbox3, next_page;
    public string buff_icon;
    public int page_num;
}

/// <summary>Floors of the tower.</summary>
[Table("tower_group")]
public sealed partial class JSCTowerGroupCfg : JsCfgBase
{
    public int id;
    public string icon, name;
    public float size;
    public int Checkpoint1;
    public string icon_1;
    public int multiple1, Checkpoint2;
    public string icon_2;
    public int multiple2, Checkpoint3;
    public string icon_3;
    public int multiple3, next_group;
    public string description;
    public int belong, storey;
    public string offsetRob;
}

/// <summary>Star boxes of the tower.</summary>
[Table("towerbox")]
public sealed partial class JSCTowerboxCfg : JsCfgBase
{
    public int id, reward_number, reward1, reward_number1, reward2, reward_number2, reward3, reward_number3;
    public string reward;
    public int star;
}

/// <summary>Bonuses bought in the tower.</summary>
[Table("towerbuff", Battle = true)]
public sealed partial class JSCTowerbuffCfg : JsCfgBase
{
    public int id;
    public string buff_name, icon, buff1;
    public int value1, fixed_value1;
    public string buff2;
    public int value2, fixed_value2, cost, level, sequence;
}

/// <summary>Chances of multiplied tower rewards.</summary>
[Table("towermultiple")]
public sealed partial class JSCTowermultipleCfg : JsCfgBase
{
    public int id, exploit, gold;
    public float multivalue_1, multivalue_2, multivalue_3;
    public int multirate_1, multirate_2, multirate_3;
}

/// <summary>Prices of resets and boxes in the tower.</summary>
[Table("tower_cost")]
public sealed partial class JSCTowerCostCfg : JsCfgBase { public int id, num, tower_reset, tower_box; }
