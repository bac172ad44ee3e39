namespace Bannerhall.Game;

/// <summary>Short texts that float over the battle screen. Silent until the floating texts have moved in.</summary>
public static class BattleTexts
{
    public enum Kind { Float_normal = 1, Float_teamSkill_lei = 9, Float_fight_fuwen = 22, Float_skill_uieffect = 26 }

    /// <param name="offset">Pixels above the kind's own place.</param>
    public static void Float(Kind kind, int offset, params string[] texts) { }
}
