namespace Bannerhall.Game;

/// <summary>Makes the bars over the units' heads.</summary>
public sealed class BloodMgr : Singleton<BloodMgr>
{
    const string Folder = "Misc/abmisc_3dui/hpbar/";

    readonly List<Blood> bloodList = [];
    SceneObject? _parentGO;

    public BloodMgr() => ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, Clear);

    /// <summary>The unit's new bar; null where there are no bars, as in a battle that nobody watches.</summary>
    public Blood? AddBlood(CombatEntity unit)
    {
        if (UnitTemplates.FindAny(Folder + TemplateOf(unit)) is not { } template) return null;
        _parentGO ??= RunningGame.Current.Objects.Find("UI Root/UIBY3D/Blood");
        if (_parentGO.Alive() is not { } root) return null;

        var bar = template.Instantiate(root);
        bar.Name = unit.Name;
        var blood = bar.GetOrAdd<Blood>();
        blood.targetTf = unit.Object.Find("headpoint")?.Transform;
        blood.below = BelowHeadPoint(unit, blood.targetTf);
        if (unit.unitType == UnitType.WorldBoss) blood.visible = false;
        else if (unit.unitType == UnitType.Monster) blood.SetDuty(unit.dutytype);
        bloodList.Add(blood);
        bar.Active = false;
        if (unit.isAim && UnitTemplates.FindAny(Folder + "Focus") is { } marker) blood.SetFocus(marker.Instantiate(bar));
        return blood;
    }

    // Head points leave room for the highest helmet; the bar stands close above the body itself.
    static float BelowHeadPoint(CombatEntity unit, Transform? head)
    {
        const float AtLeast = 0.1f, OverBody = 1.06f;
        if (head == null || unit.Object.Get<BoxCollider>() is not { } body) return AtLeast;
        return MathF.Max(AtLeast, (head.LocalPosition.Y - body.Size.Y * OverBody) * unit.Transform.LocalScale.Y);
    }

    static string TemplateOf(CombatEntity unit) => unit.unitCamp == UnitCamp.FRIEND
        ? unit.unitType == UnitType.FriendNpc ? "FriendHPBar" : "HeroHPBar"
        : unit.elite ? "JingyingMonsterHPBar" : "MonsterHPBar";

    public void RemoveBlood(Blood? blood)
    {
        if (blood == null || ZAD.CameraShotMgr.isCameraShotRunning) return;
        bloodList.Remove(blood);
        blood.Clear();
    }

    void Clear()
    {
        foreach (var blood in bloodList) blood.Clear();
        bloodList.Clear();
        _parentGO = null;
    }
}
