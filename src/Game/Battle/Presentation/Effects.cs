namespace Bannerhall.Game;

/// <summary>Plays the battle's effects. Silent until the effects have moved in: every call is taken and nothing shows.</summary>
public sealed class EffectMgr
{
    /// <summary>Plays a row of the effect table on a unit.</summary>
    public void PlayEffect(int effectId, CombatEntity unit) { }
    public void PlayEffect(EffectPara para) { }
    public void PlayEffectInAnaly(int effectId, CombatEntity unit, float size) { }

    /// <summary>Launches a projectile. With <paramref name="damages"/> it hits every enemy that it touches.</summary>
    public void PlayShoot(int effectId, CombatEntity source, CombatEntity? target, float speed, bool damages, Vector3 targetPoint, UnitTag tag, int skillID) { }

    public void SetViewEffect(int instanceId, bool show) { }
    public SceneObject? SetCameraShotViewEffect(int instanceId, int effectId) => null;
    public void ClearLoopEffect(int instanceId, int effectId) { }
    public void OnEntityDead(int instanceId) { }
    public void Clear() { }
    public void ClearSceneEffect() { }
}

public sealed class EffectPara
{
    public int id;
    public Transform? srcTf;
    public CombatEntity? host;
    public Vector3 position;
    public bool isBlackInShow;
    public float palySpeed = 1;
}

/// <summary>Tells the effect player to end a looping effect on a unit.</summary>
public sealed class RemoveEffect() : ZEvent("REMOVE_LOOP_EFF")
{
    public int id, instanceID;
}

public enum SoundTypeID { TYPE_BG = 1, TYPE_2D, TYPE_3D }

public sealed class SoundMgr
{
    public void SetMute(bool isMute, SoundTypeID channel) { }
    public void PlaySound(int soundId) { }
    public void StopSound(int soundId) { }
}
