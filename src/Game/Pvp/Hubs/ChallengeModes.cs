using static Bannerhall.Game.Function;
using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

/// <summary>A kind of challenge as its card shows it.</summary>
/// <param name="Function">Its row in the function table says when it opens.</param>
sealed record ChallengeMode(Function Function, string Name, string Picture, int Title, string RewardPicture, int Reward, NotifyType? Notice, Action Open)
{
    public static ChallengeMode? Find(Function function) => all.FirstOrDefault(mode => mode.Function == function);

    const string Chips = "tips_suipian", Chest = "icon_gaojiqunxiongsuipianbaoxiang", Fame = "icon_shengwang";
    public const int VorudReward = 2301, TowerResets = 2306, NoResets = 2310, Exploit = 2311;

    static readonly ChallengeMode[] all =
    [
        new(Snatching, "Rob", "tiaozhan_duobao", 7037, Chips, 2304, NotifyTip_Challenge_Rob, static () => Screens.OpenRobFace()),
        new(DailyChallenges, "dailyDekaron", "tiaozhan_richangtiaozhan", 7038, "icon_qianbi", 2300, NT_dailyDekaron,
            static () => Screens.OpenDailyDekaronFace(FunctionType.CBT_none)),
        new(Tower, "Ridere", "tiaozhan_guoguanzhanjiang", 7039, "icon_gongxun", Exploit, NotifyTip_Challenge_Ridere,
            static () => Screens.OpenKruunnuFaceMdt()),
        new(DevilsIsland, "taomodao", "tiaozhan_taomodao", 7049, Chest, 4950, NT_ChallengeDevil, static () => Screens.OpenChallengeDevilFace()),
        new(FriendBosses, "friend_boss", "tiaozhan_shoulinglaixi", 7040, Chips, 2307, NT_Challenge_friend_boss, static () => Screens.OpenFriendBossFace()),
        new(ElementTrials, "vorud", "tiaozhan_taixuhuanjing", 7041, "icon_wuhun", VorudReward, null, static () => Screens.OpenVorudFace()),
        new(TrialGrounds, "ProvingGrounps", "tiaozhan_shilianzhidi", 7042, "icon_qhscheng", 50208, NotifyTip_ProvingGrounps, TrialRuns.Enter),
        new(HallOfFame, "hallOfFame", "tiaozhan_mingrentang", 7043, "icon_hunjing", 2308, null, static () => Screens.OpenHallOfFameFace()),
        new(Arena, "Arena", "tiaozhan_jingjichang", 7044, Fame, 2302, NotityTip_Challenge_Arena, static () => Screens.OpenArenaFace()),
        new(CrossArena, "ArenaInterService", "tiaozhan_kuafujingjichang", 7045, Fame, 2302, NotityTip_Challenge_Arena_Inter_Service, static () =>
        {
            ZORUR.GameDataMgr.arenaInterServiceData.isPlayUIAni = true;
            MsgArenaInterService.Instance.Req15001();
        }),
        new(Escorts, "biaoche", "tiaozhan_yabiao", 7048, Chest, 4950, NT_pvp_biaoche, static () => Screens.OpenBiaocheMainFace()),
        new(CrossEscorts, "cashCar", "tiaozhan_kuafuyabiao", 7050, Chest, 4950, NT_CrossArenaDefCar, static () => MsgCrossAreaDefCar.Instance.Req16010()),
        new(Offices, "fightfor", "tiaozhan_guowangzhengduozhan", 7046, "icon_fenglu", 3703, NT_PVP_fightfor, static () => Screens.OpenFightForFace()),
        new(CityWar, "campfight", "tiaozhan_zhenyingzhan", 7047, Chest, 4022, NT_pvp_campfight, static () => Screens.OpenCampFightMainFace()),
        new(TopTen, "topten", "tiaozhan_dianfengduijue", 1608, Chest, 4950, NT_TopTen, static () => ZORUR.GameDataMgr.toptenManager.OpenTopTen()),
    ];
}
