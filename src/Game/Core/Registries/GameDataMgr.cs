using System.Reflection;

namespace Bannerhall.Game;

/// <summary>
/// The data mirrors: what the client knows of the player, one object for each feature, filled by the network
/// handlers and read by the screens.
/// </summary>
/// <remarks>
/// A feature adds its mirror in its own folder, beside the mirror's class:
/// <code>partial class GameDataMgr { public PetsData petsData; }</code>
/// It needs no place in the list below, whose order is given: it is made by itself, after those.
/// A logout makes them anew, so nobody should keep a mirror in a field.
/// </remarks>
public sealed partial class GameDataMgr
{
    static readonly FixedOrder creation = FixedOrder.OfAll(typeof(GameDataMgr), """
        loginData levelData guideData propData godEquipData heroData playerData equipData arenaData arenaInterServiceData
        grabInterServiceData dialogData getwayData taskData faceGotoData boxRewardData embattleData recoveryData robData
        ridereData mingGeData helpData exchangeData shopData teamData buddyData winData functionData vipData cardData
        hallOfFameData topData liaoTianData wanJiaXinXiData shiLiData shiLiHongBaoData qianDaoData youJianData bossData
        shiliFubenData fightforData zhanLiBiPinData zhanLiBiPinData.Init
        campFightData caiShenData dynamicActivitiesData kaiFuJiaNianHuaData kaiFuJiaNianHuaData.init
        provingGroundsData recommendTeamData shakeData xiTongHongBaoData
        heroStarTrainData biaocheData luckyDrawData openEggData kingInvestmentData raidersTurntableData youhuizhuanpanData
        mainUIFunctionData petsData activityData achievementData equipUpgradeData openServiceRankData rechargeRankData_normal
        rechargeRankData_kuafu allianceRankData titleUIData ChallengeDevilData unionHelpData UnionBossData auctionData
        moneyRewardData diamondMemberData richInWorldData crossAreaDefCarData zhengbaManager feishengManager
        toptenManager jifenRankManager defSoulData crossWorldBossData
        """);

    static readonly FieldInfo[] mirrors = [.. typeof(GameDataMgr).GetFields().Where(static field => field.FieldType.IsClass)];

    /// <summary>A stage was won by overwhelming power; the victory screen reads and clears it.</summary>
    public bool pressPower;

    public void Init()
    {
        creation.Run(this);
        OnAllCreated();
    }

    /// <summary>
    /// The player has signed out: everything is as in a new game, except for the account and its servers. The old
    /// mirrors hear no events any more and are not updated.
    /// </summary>
    public void Clear()
    {
        var account = loginData;
        HashSet<object> gone = new(ReferenceEqualityComparer.Instance);
        foreach (var field in mirrors)
        {
            var mirror = field.GetValue(this)!;
            if (mirror == account) continue;
            gone.Add(mirror);
            AllUpdate.RemoveUpdate(mirror as IZUpdate);
            field.SetValue(this, null);      // who is made early must not read an old one
        }
        ZEventCenter.E.Forget(gone);
        CfgMgr.Instance.Forget();      // mirrors keep lists in the tables' order
        creation.Run(this);
        (loginData, pressPower) = (account, false);
    }

    /// <summary>The channel SDKs hear here that the player's data can be read.</summary>
    partial void OnAllCreated();
}
