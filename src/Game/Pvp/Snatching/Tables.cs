namespace Bannerhall.Game;

/// <summary>Computer-led players whose treasures can be snatched.</summary>
[Table("SnatchRobot")]
public sealed partial class JSCSnatchRobotCfg : JsCfgBase
{
    public int id;
    public string name;
    public int robot_level, hero_id1, hero_level1, hero_id2, hero_level2, hero_id3, hero_level3, hero_id4,
        hero_level4;
}

/// <summary>Chances of snatching.</summary>
[Table("SnatchDrop")]
public sealed partial class JSCSnatchDropCfg : JsCfgBase
{
    public int id, quality, weight_robot, weight_real, weight_guide;
}
