namespace Bannerhall.Game;

/// <summary>What makes a rage skill felt: for a moment everything holds its breath, and who is hit lights up and gives way.</summary>
static class Impact
{
    const float FlashSeconds = 0.06f, Brightest = 1.6f, Recoil = 0.3f;

    /// <param name="isLast">Only the last blow of a cast stops the clock.</param>
    public static void Land(CombatEntity caster, skillCfg row, List<CombatEntity> hits, bool isLast)
    {
        if (CameraHelper.instance is not { } camera || hits.Count == 0) return;      // nobody watches
        if (isLast) camera.Object.GetOrAdd<HeldBreath>().Hold();
        foreach (var target in hits)
        {
            if (target.Alive() is not { isDeath: false } unit) continue;
            unit.RefreshShaderProperty("_EmissionP", Brightest);
            BehaviourUtil.DelayCall(FlashSeconds, Dim, unit);
            if (row.movetype == 0) GiveWay(caster, unit);
        }
    }

    static void Dim(CombatEntity unit) => unit.Alive()?.RefreshShaderProperty("_EmissionP", unit._EmissionP);

    // Bosses and who cannot be moved stand firm, and nobody is pushed off the ground.
    static void GiveWay(CombatEntity caster, CombatEntity unit)
    {
        if (unit.IsAnyBoss || unit.antiMove || unit.forceShift || !unit.IsCanMove) return;
        var place = unit.position + (unit.position - caster.position).Flat().Normalized() * Recoil;
        if (NavGraph.Current is not { IsScanned: true } ground || ground.Nearest(place).IsWalkable) unit.Transform.Position = Util.GetPhysicsPos(place);
    }
}

/// <summary>The game nearly stands still for a few frames.</summary>
sealed class HeldBreath : Component
{
    const string Key = "IMPACT";
    const float Speed = 0.05f, Seconds = 0.08f, Between = 1;

    double until;

    public void Hold()
    {
        var now = Object.Game.Clock.RealTime;
        if (until > 0 && now < until + Between) return;      // many casts at once must not make the battle stutter
        until = now + Seconds;
        Enabled = true;
        ZAD.TimeMgr.AddTimeScale(Speed, Key);
    }

    protected override void Update()
    {
        if (Object.Game.Clock.RealTime >= until) Enabled = false;
    }

    protected override void OnDisable() => ZAD.TimeMgr.DelTimeScale(0, Key);
}
