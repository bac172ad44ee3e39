namespace Bannerhall.Game;

/// <summary>What the war knows of a battle's units.</summary>
static class OpponentHealth
{
    /// <summary>Health that the opponent's hero has left from earlier fights.</summary>
    public static float Of(uint heroId) =>
        ZhengbaManager.instance.cur_otherPlayer_max_blood_dic.ContainsKey(heroId)
            && Player.currentOtherPlayer?.heroInfoDic.GetValueOrDefault(heroId) is { } hero
            ? hero.cur_hp : float.MaxValue;
}

/// <summary>The alliance war: the building being fought for and what held buildings give.</summary>
static class AllianceWar
{
    /// <summary>Health left to the building, in ten-thousandths.</summary>
    public static int BuildingHealth => (int)(War.cur_building_info?.curblood ?? 10000);

    /// <summary>The monster row of the building's boss; 0 for none.</summary>
    public static int BuildingBoss => War.cur_boss_cfg?.monsterID ?? 0;

    public static List<CSPlusAtt> OwnBonuses => War.ZhanlingBuilding_jiacheng(War.MySelfIndex);
    public static List<CSPlusAtt> OpponentBonuses =>
        War.cur_attack_data is { playerIndex: not "" } attack ? War.ZhanlingBuilding_jiacheng(attack.playerIndex) : [];

    static ZhengbaManager War => ZhengbaManager.instance;
}
