namespace Bannerhall.Game;

/// <summary>What a hit looks like on the unit: the flinch, the sparks, the red flash.</summary>
public partial class CombatEntity
{
    const string CharacterShader = "PalmethShader/Characters/CharactersTemplateWithNormal";
    const float FlashSeconds = 0.3f;
    const int BrightestFlash = 5;

    public int atkedEff;
    public string AtkedEffName = "shouji";

    // Sparks are few and reused; the slot that has least time left is lit next.
    readonly SceneObject?[] atkedEffPS = new SceneObject?[5];
    readonly float[] atkedEffpsTimes = new float[5];

    int curShaderlv, shaderLv;
    Action? fadeFlash;

    void React(int hp, EDamageType damageType)
    {
        if (unitType is UnitType.Hero or UnitType.Captain or UnitType.HeroNPC)
        {
            normolPalyAttacked(damageType);
            return;
        }
        curSuperArmor -= hp;
        if (curSuperArmor > 0) normolPalyAttacked(damageType);
        else BreakSkillPalyAttacked(damageType);
    }

    void normolPalyAttacked(EDamageType damageType)
    {
        if (damageType == EDamageType.RHURT || characterAnim.Alive() is not { } animation) return;
        if (animation.IsPlay(AniType.attacked) || animation.IsPlay(AniType.idle)) animation.Play(AniType.attacked, 0, true);
    }

    void BreakSkillPalyAttacked(EDamageType damageType)
    {
        if (antiBreak || fightCtrl is not { isUsingNormalSkill: true })
        {
            normolPalyAttacked(damageType);
            return;
        }
        if (curSuperArmorTime < 0) curSuperArmorTime = superArmorTime;
        fightCtrl.BreakSkill(false);
        characterAnim.Alive()?.Play(AniType.attacked, 0, true);
    }

    public void BreakSuperArmor()
    {
        curSuperArmor = -1;
        curSuperArmorTime = superArmorTime;
    }

    void atkedEffRefresh()
    {
        var slot = 0;
        for (var i = 1; i < atkedEffpsTimes.Length; i++)
            if (atkedEffpsTimes[i] < atkedEffpsTimes[slot]) slot = i;
        atkedEffPS[slot] ??= AttachTemplate($"Effect/{AtkedEffName}");
        atkedEffpsTimes[slot] = 1;
        if (atkedEffPS[slot].Alive() is { } sparks)
        {
            sparks.Active = false;      // starts them again from their beginning
            sparks.Active = true;
        }
        RefreshShader();
    }

    void HideOldHitEffects(float delta)
    {
        for (var i = 0; i < atkedEffpsTimes.Length; i++)
        {
            if (atkedEffpsTimes[i] <= 0) continue;
            atkedEffpsTimes[i] -= delta;
            if (atkedEffpsTimes[i] < 0 && atkedEffPS[i].Alive() is { } sparks) sparks.Active = false;
        }
    }

    void RefreshShader()
    {
        curShaderlv++;
        PushFlash();
        AddDelayId(BehaviourUtil.DelayCall(FlashSeconds, fadeFlash ??= FadeFlash));
    }

    void FadeFlash()
    {
        curShaderlv = Math.Max(curShaderlv - 1, 0);
        PushFlash();
    }

    void PushFlash()
    {
        shaderLv = Math.Min(curShaderlv, BrightestFlash);
        _RimColor = _RimColor with { R = shaderLv * 0.1f };
        _RimPower = 8 - shaderLv * 0.1f;
        _EmissionP = shaderLv * 0.3f;
        RefreshShaderProperty("_EmissionP", _EmissionP);
        RefreshShaderProperty("_RimPower", _RimPower);
        RefreshShaderProperty("_RimColor", _RimColor);
    }

    /// <summary>The rim light of the unit's table row.</summary>
    protected void Paint(float rim, string rgb)
    {
        RefreshShaderProperty("_RimPower", rim);
        if (rgb != "") RefreshShaderProperty("_RimColor", Util.FormatColorByStr(rgb));
    }

    public void RefreshShaderProperty(string key, float value)
    {
        if (key is not ("_EmissionP" or "_RimPower" or "_Mytsxf" or "_MyShihuachengdu")) return;
        foreach (var body in bodies)
            if (!body.IsDestroyed)
                foreach (var skin in body.Materials)
                    if (skin.Shader.Name == CharacterShader) skin.SetFloat(key, value);
    }

    public void RefreshShaderProperty(string key, Color value)
    {
        if (key != "_RimColor") return;
        foreach (var body in bodies)
            if (!body.IsDestroyed)
                foreach (var skin in body.Materials)
                    if (skin.Shader.Name == CharacterShader) skin.SetColor(key, value);
    }
}
