namespace Bannerhall.Game;

/// <summary>A hit that lands after its cast: the projectile is still in the air.</summary>
public sealed class DamageSeparationSkill
{
    public int skillIndex = -1;

    /// <summary>Seconds left.</summary>
    public float shootSkillRstTime;
    public bool isFree;
    public Vector3 center, lastCenter, BeforPlaySkillPos;
    public CombatEntity? atkTarget;
    public readonly List<CombatEntity> shootHitList = [], shootSputterList = [];

    public void Init(int skillIndex, float shootSkillRstTime)
    {
        (this.skillIndex, this.shootSkillRstTime, isFree) = (skillIndex, shootSkillRstTime, false);
        shootHitList.Clear();
        shootSputterList.Clear();
    }

    public void Recycle()
    {
        Init(-1, 0);
        center = lastCenter = BeforPlaySkillPos = Vector3.Zero;
        atkTarget = null;
        isFree = true;
    }
}
