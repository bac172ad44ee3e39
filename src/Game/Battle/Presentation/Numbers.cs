namespace Bannerhall.Game;

/// <summary>The numbers and words that float up from units.</summary>
public sealed class HeadUpBloodMgr : Singleton<HeadUpBloodMgr>
{
    public enum LabelType
    {
        Crit = 1, Withstand, Normal, AddBlood, Dodge, ReduceRage, AddHurt, Resist, buff, debuff, AddRage, Kills,
        SkillNormal, SkillCrit, BuffState, shield,
    }

    /// <summary>False while nobody would see a number: callers need not even make its text.</summary>
    public bool IsShowing => false;

    public void Init() { }
    public void AddBlood(bool isHero, string text, LabelType type, Vector3 position, int instanceId, bool isText, int index) { }
    public void Clear() { }
}

/// <summary>Adds up the damage of one skill cast and shows the total.</summary>
public sealed class SkillHurtShow
{
    public void OnAwake(SceneObject view) { }
    public void AddSkillHurt(float amount, int skillId) { }
    public void AddSkillHurt(CombatEntity caster, CombatEntity? target, float amount, int skillId = 0) { }
    public void Play(CombatEntity caster, int funType, int skillId, bool isLast) { }
    public void ClearSkillShow(int unitId, int skillId) { }
    public void OnDestroy() { }
}
