namespace Bannerhall.Game;

/// <summary>In some kinds of battle the reduction of damage has a floor, so that nobody becomes invulnerable.</summary>
public static partial class FightFormula
{
    sealed record Floor(int Value, int[] BattleKinds, int[] UnitKinds);

    static readonly PerGame<Floor?> reductionFloor = new();

    /// <param name="value">1 plus the attacker's bonus minus the target's reduction.</param>
    public static float GetJianmian(CombatEntity target, float value)
    {
        if (value > 0 || (reductionFloor.Value ??= ReadFloor()) is not { } floor) return value;
        var battle = (int)(GameMgr.instance?.functionType ?? 0);
        if (Array.IndexOf(floor.BattleKinds, battle) < 0 || Array.IndexOf(floor.UnitKinds, (int)target.unitType) < 0) return value;
        EDebug.LogWarning($" 被打方:{target.Name}减免的属性：{value}");
        value = floor.Value / 10000f;
        EDebug.LogWarning($" 被打方:{target.Name}减免的属性1：{value}");
        return value;
    }

    // Off while the constant is missing or 0.
    static Floor? ReadFloor() => Setting(Config.damage_floor) is not 0 and var value
        ? new(value, Settings(Config.damage_floor_modes), Settings(Config.damage_floor_units)) : null;
}
