global using static Bannerhall.Game.Mirrors;

namespace Bannerhall.Game;

/// <summary>What most features use, by short names that hold everywhere in the game.</summary>
static class Mirrors
{
    public static PlayerData Player => ZORUR.GameDataMgr.playerData;
    public static PropData Bag => ZORUR.GameDataMgr.propData;
    public static HeroData Roster => ZORUR.GameDataMgr.heroData;
    public static LevelDate Levels => ZORUR.GameDataMgr.levelData;

    /// <summary>All that opens and closes screens.</summary>
    public static FaceCenter Screens => ZORUR.FaceCenter;
}
