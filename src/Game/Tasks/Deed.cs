namespace Bannerhall.Game;

/// <summary>What daily tasks and events count; the numbers are the condition types of their rows. Only events count those from 101 on.</summary>
public enum Deed
{
    SignedIn = 1, StageWon = 2, EliteWon = 3, HeroDrawn = 4, EquipmentStrengthened = 5, ArenaFought = 6, ChipSnatched = 7, TowerFloorWon = 8, Worshipped = 9,
    SkillRaised = 10, StaminaGiven = 11,
    DailyChallengeWon = 12, StaminaTaken = 13,
    GoldSpent = 101, GoldRecharged = 102, EliteHeroDrawn = 103, AnyStageWon = 104,
}

/// <summary>The same for the tasks of the alliance war.</summary>
public enum WarDeed { GuardianFought = 1, BuildingTaken = 2, Plundered = 3, HourHeld = 4 }

/// <summary>What the steps of the lines of tasks ask for.</summary>
public enum LineGoal { ChapterPassed = 1, LevelReached = 2, HeroesOwned = 3 }
