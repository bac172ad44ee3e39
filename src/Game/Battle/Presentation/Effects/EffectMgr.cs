namespace Bannerhall.Game;

/// <summary>
/// Plays the battle's effects: finds a free copy or makes one, puts it on its unit, and takes it back when it is over.
/// Units are known by the id of their scene object.
/// </summary>
public sealed partial class EffectMgr
{
    public static readonly GameEvent<int, SceneObject?> EffectShown = new(EventNameMgr.EFFECT_DONE);

    public const string REMOVE_LOOP_EFF = "REMOVE_LOOP_EFF";

    const int Projectile = 1;

    /// <summary>Every copy ever made, by effect id, free and busy ones alike.</summary>
    readonly Dictionary<int, List<EffectCtrl>> effectCacheDic = [];

    /// <summary>What follows a unit; what was played for it at all.</summary>
    readonly Dictionary<int, List<EffectCtrl>> entityEffDic = [], entityAllEffDic = [];

    /// <summary>Shown above the darkened screen of a close-up.</summary>
    readonly List<EffectCtrl> allInBlackEffect = [];

    Transform? _effectParent;

    /// <summary>Root of everything that stands or flies free.</summary>
    public Transform effectParent
    {
        get
        {
            if (_effectParent.Alive() is { } known) return known;
            var root = RunningGame.Current.Objects.Find("Effects") ?? new SceneObject("Effects");
            root.SetLayerBelow("SkillEffect");
            return _effectParent = root.Transform;
        }
    }

    public void PlayEffect(int id, CombatEntity? srcTf) => PlayEffect(id, srcTf, 0, Vector3.Zero, null, false, 1);
    public void PlayEffect(int id, CombatEntity? srcTf, CombatEntity? host) => PlayEffect(id, srcTf, 0, Vector3.Zero, host, false, 1);
    public void PlayEffect(int id, CombatEntity? srcTf, Vector3 pos) => PlayEffect(id, srcTf, 0, pos, null, false, 1);
    public void PlayEffect(EffectPara paras) => PlayEffect(paras.id, paras.srcTf, 0, paras.pos, paras.host, paras.isBlackInShow, paras.palySpeed);

    /// <param name="pos">Zero plays it on the unit.</param>
    /// <param name="host">The far end of a chain.</param>
    public void PlayEffect(int id, CombatEntity? srcTf, float lifetime, Vector3 pos, CombatEntity? host, bool isShowInBlack, float playSpeed) =>
        Play(id, srcTf, lifetime, pos, host, isShowInBlack, playSpeed, 1);

    /// <summary>Plays an effect larger or smaller than it is, for tools that try buffs out.</summary>
    public void PlayEffectInAnaly(int id, CombatEntity unit, float size) => Play(id, unit, 0, Vector3.Zero, null, false, 1, size);

    void Play(int id, CombatEntity? srcTf, float lifetime, Vector3 pos, CombatEntity? host, bool isShowInBlack, float playSpeed, float size)
    {
        RecordEffect(id, srcTf, lifetime, pos, host);
        if (RowToPlay(id, srcTf) is not { } row) return;
        if (GetEffectGameObject(id) is { } free)
        {
            DoPlayEffect(free, srcTf, row.lifetime, pos, host, isShowInBlack, playSpeed, size);
            return;
        }
        UnitTemplates.Load(row.Template, template =>
        {
            if (template == null || srcTf.Alive() is not { isDeath: false } unit) return;
            DoPlayEffect(AddEffect(id, template.Instantiate(), row, unit)!, unit, row.lifetime, pos, host.Alive(), isShowInBlack, playSpeed, size);
            TellShot(id, unit, SetCameraShotViewEffect(unit.InstanceId, id));
        });
    }

    static void RecordEffect(int id, CombatEntity? srcTf, float lifetime, Vector3 pos, CombatEntity? host)
    {
        if (ReplayMgr.Instance.IsRecording) ReplayMgr.Instance.AddData(null, new ReplayEffect(srcTf, host) { effectid = id, point = pos, lifetime = lifetime });
    }

    /// <summary>No buff lives in a recording that would end what it began.</summary>
    public static void RecordEnd(int id, CombatEntity unit)
    {
        if (ZAD.CfgDataMgr.GeteffectCfg(id) is { loop: true }) RecordEffect(id, unit, ReplayEffect.Ends, Vector3.Zero, null);
    }

    // The row of an effect that may play as one that stays in place.
    static effectCfg? RowToPlay(int id, CombatEntity? srcTf)
    {
        if (ZAD.CfgDataMgr.GeteffectCfg(id) is not { } row || !IsSwitchedOn(row)) return null;
        if (id >= 1 && row.type == Projectile || row.isflow && srcTf.Alive() is not { isDeath: false }) return null;
        return row;
    }

    /// <summary>Effects of ordinary attacks can be switched off.</summary>
    static bool IsSwitchedOn(effectCfg row) => row.common_attack != 0 || GameMgr.instance is not { IsPlayPuGongEffect: false };

    // A camera shot may wait for the effect that it made a unit cast.
    static void TellShot(int id, CombatEntity unit, SceneObject? shown)
    {
        var shots = ZAD.CameraShotMgr;
        if (shots.isCameraShotRunning && shots.isCameraShotSkillFit(id, unit.InstanceId)) EffectShown.Raise(id, shown);
    }

    /// <summary>The first free copy, shown and taken.</summary>
    public EffectCtrl? GetEffectGameObject(int id)
    {
        if (!effectCacheDic.TryGetValue(id, out var copies)) return null;
        for (var i = 0; i < copies.Count; i++)
        {
            if (!copies[i].isFree) continue;
            if (copies[i].effGO.Alive() is not { } shown)
            {
                copies.RemoveAt(i--);      // it went with the unit it hung on
                continue;
            }
            copies[i].isFree = false;
            shown.Active = true;
            return copies[i];
        }
        return null;
    }

    public EffectCtrl? AddEffect(int id, SceneObject? effectObj, effectCfg effectVO, CombatEntity? entity)
    {
        if (!effectCacheDic.TryGetValue(id, out var copies)) effectCacheDic[id] = copies = [];
        if (effectObj == null) return null;
        effectObj.Name = id + effectObj.Name;
        var copy = new EffectCtrl { CacheId = id, isFree = false, effectVO = effectVO, srcID = entity?.InstanceId ?? 0 };
        copy.Init(effectObj);
        copies.Add(copy);
        return copy;
    }

    /// <summary>A copy has played out: it goes back to the others.</summary>
    public void ResetEffectGameObject(EffectCtrl effectObj)
    {
        var unit = effectObj.instanceID;
        effectObj.Reset();
        if (entityEffDic.TryGetValue(unit, out var following)) following.Remove(effectObj);
        if (entityAllEffDic.TryGetValue(unit, out var all)) all.Remove(effectObj);
    }

    /// <summary>The battle is over: everything is hidden and forgotten. The objects go with their scene.</summary>
    public void Clear()
    {
        entityEffDic.Clear();
        entityAllEffDic.Clear();
        allInBlackEffect.Clear();
        foreach (var copies in effectCacheDic.Values)
        {
            foreach (var copy in copies)
            {
                copy.Stop();
                copy.Clear();
            }
            copies.Clear();
        }
        effectCacheDic.Clear();
    }

    static void Enlist(Dictionary<int, List<EffectCtrl>> lists, int unit, EffectCtrl effect)
    {
        if (!lists.TryGetValue(unit, out var list)) lists[unit] = list = [];
        list.Add(effect);
    }
}
