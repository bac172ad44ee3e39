namespace Bannerhall.Game;

/// <summary>What makes a rage skill felt: for a moment everything holds its breath, and who is hit lights up and gives way.</summary>
static class Impact
{
    const float FlashSeconds = 0.06f, Brightest = 1.6f, Recoil = 0.3f;

    /// <param name="isLast">Only the last blow of a cast stops the clock.</param>
    public static void Land(CombatEntity caster, skillCfg row, List<CombatEntity> hits, bool isLast)
    {
        if (CameraHelper.instance is not { } camera || hits.Count == 0) return;      // nobody watches
        if (isLast) camera.Object.GetOrAdd<HeldBreath>().Hold(0.05f, 0.08f);
        foreach (var target in hits)
        {
            if (target.Alive() is not { isDeath: false } unit) continue;
            unit.RefreshShaderProperty("_EmissionP", Brightest);
            BehaviourUtil.DelayCall(FlashSeconds, Dim, unit);
            if (row.movetype == 0) GiveWay(caster, unit);
        }
    }

    /// <summary>The last enemy of a stage falls slowly. A boss has a camera of his own for that.</summary>
    public static void LastFalls()
    {
        if (CameraHelper.instance is { motionBluring: false } camera) camera.Object.GetOrAdd<HeldBreath>().Hold(0.3f, 0.6f);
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

/// <summary>Slows the whole game down for a moment of real time.</summary>
sealed class HeldBreath : Component
{
    const string Key = "IMPACT";
    const float Between = 1;

    double until;

    public void Hold(float speed, float seconds)
    {
        var now = Object.Game.Clock.RealTime;
        if (until > 0 && now < until + Between) return;      // many casts at once must not make the battle stutter
        until = now + seconds;
        Enabled = true;
        ZAD.TimeMgr.AddTimeScale(speed, Key);
    }

    protected override void Update()
    {
        if (Object.Game.Clock.RealTime >= until) Enabled = false;
    }

    protected override void OnDisable() => ZAD.TimeMgr.DelTimeScale(0, Key);
}
