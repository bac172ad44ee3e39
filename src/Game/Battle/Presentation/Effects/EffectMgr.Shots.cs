namespace Bannerhall.Game;

/// <summary>Effects of camera shots, some of which belong to no unit.</summary>
public sealed partial class EffectMgr
{
    readonly List<SceneObject> sceneShowEffectList = [];

    /// <summary>A new copy of an effect whose template is there already; null while it has to be loaded.</summary>
    public SceneObject? GetEffectObj(int id)
    {
        SceneObject? made = null;
        var isWaiting = true;
        if (ZAD.CfgDataMgr.GeteffectCfg(id) is { } row)
            UnitTemplates.Load(row.Template, template =>
            {
                if (isWaiting) made = template?.Instantiate();
            });
        isWaiting = false;
        return made;
    }

    public void PlaySceneEffect(SceneObject? obj, Vector3 pos)
    {
        if (obj == null) return;
        obj.Transform.Position = pos;
        sceneShowEffectList.Add(obj);
    }

    public void PlaySceneEffect(int id, Vector3 pos)
    {
        if (ZAD.CfgDataMgr.GeteffectCfg(id) is { } row) UnitTemplates.Load(row.Template, template => PlaySceneEffect(template?.Instantiate(), pos));
    }

    public void ClearSceneEffect()
    {
        foreach (var shown in sceneShowEffectList) shown.Alive()?.Destroy();
        sceneShowEffectList.Clear();
    }

    /// <param name="obj">Used when no copy is free.</param>
    public void PlayCameraShotEffect(int id, SceneObject? obj, CombatEntity? srcTf, float lifetime, Vector3 pos, CombatEntity? host,
        bool isShowInBlack, float playSpeed)
    {
        RecordEffect(id, srcTf, lifetime, pos, host);
        if (RowToPlay(id, srcTf) is not { } row) return;
        if ((GetEffectGameObject(id) ?? AddEffect(id, obj, row, srcTf)) is { } effect)
            DoPlayEffect(effect, srcTf, lifetime, pos, host, isShowInBlack, playSpeed);
    }

    /// <inheritdoc cref="PlayCameraShotEffect"/>
    public void PlayCameraShotShoot(int id, SceneObject? obj, CombatEntity? srcEntity, CombatEntity? targetTf, float speed, bool isatk, Vector3 targetPosition,
        UnitTag tag, int skillID)
    {
        RecordShot(id, srcEntity, targetTf, speed, isatk, targetPosition, tag, skillID);
        if (ZAD.CfgDataMgr.GeteffectCfg(id) is not { } row || !IsSwitchedOn(row)) return;
        if (id >= 1 && row.type == 0) PlayEffect(id, srcEntity);
        else if ((GetEffectGameObject(id) ?? AddEffect(id, obj, row, srcEntity)) is { } effect)
            DoPlayShoot(effect, srcEntity, targetTf, speed, isatk, targetPosition, skillID);
    }
}
