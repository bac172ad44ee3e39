namespace Bannerhall.Game;

/// <summary>Bosses that players find and fight.</summary>
[Table("Boss")]
public sealed partial class JSCBossCfg : JsCfgBase
{
    public int id;
    public string name;
    public int bigtype, smalltype, monsterID, initLv, initHp, GrowthHp, phy_def, mag_def;
    public float phydef_growup, magdef_growup;
    public int CheckpointId, isFirst, nextBossID;
}

/// <summary>Rewards for bosses.</summary>
[Table("BossReward")]
public sealed partial class JSCBossRewardCfg : JsCfgBase
{
    public int id, killtype, rewardtype, ItemId_1, ItemNum_1, ItemId_2, ItemNum_2, reward_stone, stonenum,
        percentvalue;
}
