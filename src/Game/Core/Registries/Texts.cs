namespace Bannerhall.Game;

/// <summary>
/// Rows of the text table that several files show. What only one screen says, it names itself. Some rows have the same words.
/// </summary>
static class Texts
{
    // Questions and answers.
    public const int Sure = 23, Cancel = 24, DialogCancel = 1006, DialogGo = 1007, Go = 15, GoAndUse = 40719, Use = 6046, Claim = 27,
        Claimed = 28, ClaimChest = 50071, ChestIsClaimed = 50070, RewardIsClaimed = 60129, Buy = 3508, BoughtAlready = 3509, Bought = 6055,
        Free = 7033, FreeChest = 50067, FreeTries = 5111, AskToBuyTries = 50168, TooLittleGold = 3222, TooPoor = 60395,
        TooLittleCopper = 333, TooLittleEnergy = 20017, StaminaIsFull = 10022, SignInExpired = 40621, NothingTyped = 60013,
        SaySomething = 60220, PrivateChatFrom = 40900;

    // Help.
    public const int HelpTitle = 60124, RulesTitle = 3882, ChallengeRules = 50165, EscortRules = 4957, AllianceWar = 80030,
        AllianceWarRules = 80031;

    // Levels, numbers and ranks.
    public const int Lv = 7, BossLv = 3625, CrossArenaLv = 50513, Level = 8, RivalLevel = 3601, EquipmentLevel = 2079,
        MartialSoulLevel = 817, VipLevel = 16, RivalVip = 3841, Power = 123, ListedPower = 353, EscortPower = 4903, Points = 157,
        PointsWon = 159, PriceInYuan = 3511, GoldAmount = 3525, DailySalary = 3824, AnHour = 1510, Percent = 50112, Count = 60104,
        Seconds = 3873, Round = 6034, Floor = 50003, Server = 50512, StarsNow = 70125, Owned = 80231, Activeness = 2111, MyRank = 1601,
        Place = 93, Places = 89, RewardedPlace = 4065, RewardedPlaces = 4066, EventPlace = 1208, MinePlace = 50619, None = 33,
        Unranked = 70260, NobodyRanked = 50531, VacantPlace = 70278, NoLimit = 60038, Online = 40220, Or = 50115;

    // Times.
    public const int TimeLeft = 50080, EscortTimeLeft = 4904, BountyTimeLeft = 80011, OfferTimeLeft = 70271, BossComesIn = 60361,
        ComesLater = 348, NotNow = 4009, EventIsClosed = 10000, EventIsClosedToYou = 50324, EventIsOver = 40149, ChestEventIsOver = 50140,
        ChallengeIsOver = 4028;

    // What opens something.
    public const int OpensAtLevel = 127, OpensAt = 341, OpensAtAllianceLevel = 153, OpensAtVip = 152, PassFirst = 20003,
        NeedsLevelAndStage = 20056, NoAllianceYet = 41, JoinAllianceFirst = 7029, NeedsAlliance = 40118;

    // Battles.
    public const int Challenge = 253, NoChallengesLeft = 3013, ChallengesAreFull = 60308, TooFewTriesLeft = 20002, EmptyPlace = 3902,
        FillPlace = 3903, LeavePlace = 3904, BossIsGone = 3633, OtherRivals = 3872, ChipIsHeld = 6047, TimesRobbed = 4920,
        RobbedTooOften = 4946, Plunders = 1571, Rewards = 80293, ChestIsComing = 50074, NoRecord = 2330, NothingToReplay = 122,
        ReplayIsComing = 59002, GameTitle = 50092, MealIsReady = 50090;

    // Heroes, pets and what they wear.
    public const int Countries = 710, Train = 70003, Develop = 4003, Strengthening = 2015, Refining = 2016, RaiseStars = 802, Wear = 2002,
        TakeOff = 2027, Exchange = 5311, FindMore = 2022, Sources = 5303, Gems = 2004, AboutGemMaster = 40874, StrengthenMaster = 2091,
        AttributeNames = 891, PetAttributes = 5410, Full = 926, PetIsFull = 5406, HighestLevel = 50039, HighestStar = 927, Max = 808,
        StillHasSkillPoints = 839, LeaderSkill = 874, Awakens = 1662, BecomesChips = 40314, HeroNeedsMore = 827, TooFew = 5220,
        TooFewForSoul = 80258, TooFewSouls = 80254, NoSoulSuit = 80246, FourAwakenedGive = 80223, AllChosen = 80233, FiveAtMost = 40100,
        AskToDissolveStones = 60027, AskToClaimEarly = 60433;
}
