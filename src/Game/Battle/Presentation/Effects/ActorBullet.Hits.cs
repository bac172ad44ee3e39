namespace Bannerhall.Game;

/// <summary>A bullet that hurts: once whoever it meets, and again after a while who stays in it.</summary>
public sealed partial class ActorBullet
{
    /// <param name="Again">Game time of the next hit on who stays inside.</param>
    readonly record struct Touched(CombatEntity Unit, double Again);

    readonly List<Touched> triggered = [];
    readonly List<CombatEntity> enemies = [];
    BoxCollider? c;
    CombatEntity? host;
    skillCfg? mpJson;
    int skillID, Hurt_times;
    float damage_time;
    bool isatk;

    void PrepareHits(CombatEntity? host, bool isatk, int skillID)
    {
        (this.host, this.skillID) = (host, skillID);
        triggered.Clear();
        mpJson = skillID != 0 ? ZAD.CfgDataMgr.GetskillCfg(skillID) : null;
        this.isatk = isatk && mpJson != null;
        (Hurt_times, damage_time) = (mpJson?.Hurt_times ?? 0, mpJson?.damage_time ?? 0);
    }

    void FindHits()
    {
        if (GameMgr.instance is not { } battle || c.Alive() is not { } own) return;
        battle.CollectEnemies(host!, enemies);
        var bounds = own.Bounds;
        for (var i = 0; i < enemies.Count; i++)
        {
            var unit = enemies[i];
            if (unit.IsDestroyed || unit.isNotSelected) continue;
            var place = triggered.FindIndex(t => ReferenceEquals(t.Unit, unit));
            if (unit.Object.Get<BoxCollider>() is not { } body || !bounds.Intersects(body.Bounds))
            {
                if (place >= 0) triggered.RemoveAt(place);
                continue;
            }
            if (place >= 0 ? !OnStay(unit, place) : !OnEnter(unit)) return;
            if (host is null) return;      // the hit ended the flight
        }
    }

    bool OnEnter(CombatEntity unit)
    {
        triggered.Add(new(unit, Clock.Time + damage_time));
        if (!MayHurt || ReplayMgr.Instance.IsPlayREC || host is not { isDeath: false }) return true;
        return Hit(unit);
    }

    bool OnStay(CombatEntity unit, int place)
    {
        if (!MayHurt || Clock.Time < triggered[place].Again) return true;
        triggered[place] = new(unit, Clock.Time + damage_time);
        return Hurt_times <= 0 || Hit(unit);
    }

    bool MayHurt => isatk && GameMgr.instance is { isBattleStart: true };

    /// <returns>False when the shooter is gone: nobody is left to hit for.</returns>
    bool Hit(CombatEntity unit)
    {
        var shooter = host!;
        if (shooter.unitCamp == unit.unitCamp) return true;
        var (value, kind, isHit) = FightFormula.Damage(shooter, unit, skillID);
        if (!isHit) return true;
        unit.BeAttacked(value, shooter, kind, skillID);
        if (shooter.IsDestroyed) return false;
        if (shooter.vampire > 0) shooter.AddHP(MathF.Ceiling(value * shooter.vampire));
        GameMgr.instance?.UIskillHurtShow?.AddSkillHurt(shooter, unit, value, skillID);
        Hurt_times--;
        return true;
    }
}
