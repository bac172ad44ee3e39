namespace Bannerhall.Game;

/// <summary>Effects that hang on the unit for good: its element's glow, the ring at its feet and the dust of its steps.</summary>
public partial class CombatEntity
{
    static readonly Vector3 behindTheHeels = new(0, 0.2f, -0.4f);

    /// <summary>Tells friend from enemy on any ground.</summary>
    SceneObject? ring;

    SceneObject? dust;
    bool isRunningShown;

    /// <summary>The glows of wind, thunder, water and fire. Where one element has to fall first, they tell who is of which.</summary>
    public static IReadOnlyList<int> ElementGlows { get; } = [1305, 1304, 1302, 1301];

    void AttachLastingEffects()
    {
        if (elementEff == 0 && unitCamp == UnitCamp.HOSTIL && gameMgr.Alive() is { passType: PassType.PT_KillTipAttrMonster })
            elementEff = ElementGlows.ElementAtOrDefault((int)element - 1);
        if (elementEff != 0 && ZAD.CfgDataMgr.GeteffectCfg(elementEff) is { } glow && AttachTemplate($"Effect/{glow.srcname}") is { } aura) aura.Active = true;
        if (atkedEff != 0 && ZAD.CfgDataMgr.GeteffectCfg(atkedEff) is { } hit) AtkedEffName = hit.srcname;
        ring = AttachTemplate(unitCamp == UnitCamp.FRIEND ? "Effect/xiaobing/xiaobing_guanghuan_lv" : "Effect/xiaobing/xiaobing_guanghuan_hong");
        dust = AttachTemplate("Effect/benpao");
        if (dust.Alive() is { } steps) steps.Transform.LocalPosition = behindTheHeels;
    }

    /// <summary>A hidden copy of a loaded template under the unit; null when there is none.</summary>
    SceneObject? AttachTemplate(string path)
    {
        if (UnitTemplates.FindAny(path)?.Instantiate(Object) is not { } copy) return null;
        copy.Transform.LocalPosition = Vector3.Zero;
        copy.Transform.LocalRotation = Quaternion.Identity;
        copy.Transform.LocalScale = Vector3.One;
        copy.Active = false;
        return copy;
    }

    void ShowDust(bool isShow)
    {
        if (!isShow) ShowRunning(false);
    }

    /// <summary>Dust rises while the unit walks.</summary>
    public void ShowRunning(bool isRunning)
    {
        isRunning &= isRuneffect && IsShowRender && !ZAD.TeamSkillMgr.isUseingSkill;      // no ground is seen under the common banner
        if (isRunning == isRunningShown) return;
        isRunningShown = isRunning;
        if (dust.Alive() is { } steps) steps.Active = isRunning;
    }
}
