namespace Bannerhall.Game;

/// <summary>The effect that fills the screen while the combination skill runs: one at a time, a new one for each level.</summary>
public sealed class UIEffectMgr
{
    public const string UIEffect_PATH = "UI/";
    const string Layer = "UI Root/Camera/CombatUI(Clone)/TeamEff_go";

    readonly Dictionary<int, SceneObject> effectdir = [];
    readonly List<SceneObject> leaving = [];
    SceneObject? _effectParent;

    public int curEffid { get; private set; }

    public SceneObject effectParent =>
        _effectParent.Alive() ?? (_effectParent = RunningGame.Current.Objects.Find(Layer) ?? new SceneObject("UI") { Layer = "UI" });

    public void PlayUIEffect(int id)
    {
        if (id == 0 || id == curEffid || ZAD.CfgDataMgr.GetUIEffectCfg(id) is not { } row) return;
        Clear(curEffid, row.lasttime);      // the old one stays a little under the new one
        curEffid = id;
        UnitTemplates.Load(UIEffect_PATH + row.rageres, template =>
        {
            if (template == null || curEffid != id) return;
            Clear(id);
            effectdir.Add(id, template.Instantiate(effectParent));
        });
    }

    public void Clear(int id, float seconds)
    {
        if (!effectdir.Remove(id, out var old)) return;
        leaving.Add(old);
        BehaviourUtil.DelayCall(seconds, () => old.Alive()?.Destroy());
    }

    public void Clear(int id)
    {
        if (effectdir.Remove(id, out var old)) old.Alive()?.Destroy();
    }

    public void Clear()
    {
        foreach (var effect in effectdir.Values.Concat(leaving)) effect.Alive()?.Destroy();
        effectdir.Clear();
        leaving.Clear();
        curEffid = 0;
    }
}

partial class ZAD
{
    UIEffectMgr uiEffectMgr;
    public static UIEffectMgr UIEffectMgr => zad.uiEffectMgr;
}
