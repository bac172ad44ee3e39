namespace Bannerhall.Game;

// What a logout does, so that another player can sign in without a new start. Mirrors that are not named here keep
// their content until the next login overwrites it.
partial class ZORUR
{
    static readonly FixedOrder flow = new(typeof(ZORUR), "guideMgr.Reset levelMgr.Reset msgRequestMgr.Reste");

    static readonly FixedOrder firstMirrors = new(typeof(GameDataMgr), """
        playerData.Reste heroData.Reset propData.Reset equipData.Reset godEquipData.Reset taskData.Reset buddyData.Reset
        zhanLiBiPinData.Reset boxRewardData.Reset vipData.Reste campFightData.Reste heroStarTrainData.Reste
        embattleData.ClearEmbattleList arenaData.Reset arenaInterServiceData.Reset grabInterServiceData.Reset
        provingGroundsData.Reset caiShenData.Reset robData.Reset topData.Reset dynamicActivitiesData.Reset
        luckyDrawData.Reset kingInvestmentData.Reset hallOfFameData.Reset liaoTianData.Reset youJianData.Reset
        """);

    static readonly FixedOrder screens = new(typeof(ZORUR), "combatInfoMgr.Reset uiMgr.Logout");
    static readonly FixedOrder redPoints = new(typeof(ZORUR), "notifyMgr.Reste");

    static readonly FixedOrder laterMirrors = new(typeof(GameDataMgr), """
        mingGeData.Reset biaocheData.Reste openEggData.Reste raidersTurntableData.Reset mainUIFunctionData.Reste
        bossData.Reste activityData.Reset petsData.Reste achievementData.Reset equipUpgradeData.Reset zhengbaManager.Resert
        toptenManager.Clear feishengManager.Clear crossAreaDefCarData.Reset jifenRankManager.Clear classRoomData.Reset
        defSoulData.Reset
        """);

    public static void Logout()
    {
        LoadingWhirlMgr.IsReMsgConnection = false;
        JsClient.instance.Logout();
        flow.Run(zad);
        firstMirrors.Run(GameDataMgr);
        GameDataMgr.Clear();
        screens.Run(zad);
        UIMgr.ForceDestroy(PanelID.DialogFace);
        Login.isLogout = true;      // the login screen must know that the player comes from the game
        redPoints.Run(zad);
        laterMirrors.Run(GameDataMgr);
    }
}
