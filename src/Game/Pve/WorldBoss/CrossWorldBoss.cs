namespace Bannerhall.Game;

/// <summary>The boss of all servers as its battle reads it.</summary>
static class CrossWorldBoss
{
    static CrossWorldBossData Boss => ZORUR.GameDataMgr.crossWorldBossData;

    public static float MaxHp => Boss.bossMaxHp;

    /// <summary>Unhurt while nobody has told how it is.</summary>
    public static float Hp => Boss.bossHp > 0 ? Boss.bossHp : MaxHp;
    public static List<CSPlusAtt> Bonuses => Boss.GetPlusAttList();
}
