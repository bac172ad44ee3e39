namespace Bannerhall.Game;

/// <summary>What happens to all effects of a unit, or of everybody else, at once.</summary>
public sealed partial class EffectMgr
{
    /// <summary>What follows the dying unit ends; what stands or flies free plays on.</summary>
    public void OnEntityDead(int srcID)
    {
        if (entityEffDic.Remove(srcID, out var following))
            for (var i = following.Count - 1; i >= 0; i--)
            {
                following[i].Stop();
                following[i].Reset();
            }
        entityAllEffDic.Remove(srcID);
    }

    /// <summary>A part of the unit goes while it lives on: what hangs on that part comes off before, for its next turn.</summary>
    public void TakeOff(int srcID, SceneObject part)
    {
        if (!entityEffDic.TryGetValue(srcID, out var following)) return;
        foreach (var effect in following.Where(effect => HangsOn(effect.effTr, part.Transform)).ToArray()) ResetEffectGameObject(effect);
    }

    static bool HangsOn(Transform? place, Transform part)
    {
        for (var above = place.Alive()?.Parent; above != null; above = above.Parent)
            if (above == part) return true;
        return false;
    }

    public void SetViewEffect(int srcID, bool isShow)
    {
        if (!entityEffDic.TryGetValue(srcID, out var following)) return;
        foreach (var effect in following)
            if (effect.effGO.Alive() is { } shown) shown.Active = isShow;
    }

    /// <summary>The object of an effect that follows the unit, the newest first.</summary>
    public SceneObject? SetCameraShotViewEffect(int srcID, int effid)
    {
        if (!entityEffDic.TryGetValue(srcID, out var following)) return null;
        for (var i = following.Count - 1; i >= 0; i--)
            if (following[i].CacheId == effid && following[i].effGO.Alive() is { } shown) return shown;
        return null;
    }

    public void ClearLoopEffect(int srcID, int effectID)
    {
        if (ZAD.CfgDataMgr.GeteffectCfg(effectID) is not { } row)
        {
            EDebug.LogError($"未找到特效，ID = {effectID}");
            return;
        }
        if (!row.loop || !entityAllEffDic.TryGetValue(srcID, out var all)) return;
        for (var i = all.Count - 1; i >= 0; i--)
            if (all[i].CacheId == effectID) ResetEffectGameObject(all[i]);
    }

    /// <summary>Holds the effects of everybody but one unit.</summary>
    public void SetEffectPause(int scrID)
    {
        foreach (var (unit, effects) in entityAllEffDic)
            if (unit != scrID) Pause(effects);
    }

    public void PauseAllEffect()
    {
        foreach (var effects in entityAllEffDic.Values) Pause(effects);
    }

    public void SetEffectCancelPause()
    {
        foreach (var effects in entityAllEffDic.Values)
            foreach (var effect in effects) effect.SetCancelPause();
    }

    public void RecoveryAllEffect() => SetEffectCancelPause();

    static void Pause(List<EffectCtrl> effects)
    {
        foreach (var effect in effects) effect.SetPause();
    }

    /// <summary>The close-up is over: what was shown above its darkness joins the others.</summary>
    public void SetEffectLayer(string layer)
    {
        foreach (var effect in allInBlackEffect) effect.effGO.Alive()?.SetLayerBelow(layer);
        allInBlackEffect.Clear();
    }
}
