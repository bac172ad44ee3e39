namespace Bannerhall.Game;

/// <summary>
/// What a player's level, his VIP level or his alliance opens, as code asks for it: <c>IsOpen(Function.Arena)</c>.
/// The numbers are rows of the table "function", which tells when; without a row it is always open.
/// </summary>
public enum Function
{
    Challenges = 0,
    Evolution = 1,
    Arena = 2,
    HeroTraining = 3,
    Pets = 4,
    Equipment = 5,
    Chat = 6,
    Formations = 7,
    Snatching = 8,
    Alliance = 11,
    ElementTrials = 12,
    Tower = 13,
    Rankings = 14,
    FamousGenerals = 16,
    Refining = 17,
    MartialSouls = 18,
    FateStones = 20,
    Shop = 21,
    Recovery = 22,
    Friends = 23,
    Recruiting = 24,
    DailyChallenges = 25,
    SweepingTenTimes = 26,
    DailyTaskTab = 27,
    AutomaticSkills = 28,
    FriendBosses = 31,
    AllianceEvents = 32,
    AllianceDungeon = 33,
    AllianceDice = 35,
    AllianceRedPackets = 36,
    FasterBattles = 37,
    FastestBattles = 38,
    DailyTasks = 39,
    BuyingCopper = 40,
    BuyingStamina = 41,
    BuyingEnergy = 42,

    /// <summary>Places for treasures, and the way from an empty one to the snatching.</summary>
    Treasures = 43,

    /// <summary>Its level is the last at which that way is open.</summary>
    TreasureWayEnds = 44,

    SnatchingFiveTimes = 45,
    SnatchingAll = 46,
    MeritShop = 50,
    FateStonePage = 52,
    SalaryShop = 55,
    SweepingBosses = 56,
    RedPackets = 57,
    RecommendedTeam = 58,
    HallOfFame = 59,
    BattleSouls = 60,
    EquipmentStars = 61,
    SoulBoxes = 62,
    Gems = 63,
    CrossArena = 64,
    FollowingPets = 65,
    Hatching = 66,
    Mines = 67,
    Achievements = 68,
    Forge = 70,
    Events = 80,
    Offices = 101,
    CityWar = 102,
    Sweeping = 104,
    ShakeBoxes = 105,
    TrialGrounds = 107,
    DivineWeapons = 108,
    Escorts = 109,

    /// <summary>Opens with a stage instead of a level.</summary>
    DevilsIsland = 111,

    AllianceHelp = 112,
    AllianceBoss = 113,
    HeroBook = 114,
    FreeVip = 115,
    FirstRecharge = 116,
    ArmyRanks = 117,
    Bulletin = 118,
    HeroAdvance = 119,
    AllianceWar = 120,
    CrossEscorts = 121,
    DefenseSouls = 122,
    Quiz = 124,
    WorldBoss = 130,
    EvolutionPage = 10005,
    TopTen = 20000,
    Ascension = 30300,
    AscensionOfDevils = 30301,
    AscensionOfSaints = 30302,
}

partial class CfgMgr
{
    public JSCFunctionCfg? GetFunctionCfg(Function function) => GetFunctionCfg((int)function);
}
