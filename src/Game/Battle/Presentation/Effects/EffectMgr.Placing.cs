namespace Bannerhall.Game;

/// <summary>Where an effect stands, how large it is, and how a bullet leaves its unit.</summary>
public sealed partial class EffectMgr
{
    void DoPlayEffect(EffectCtrl effect, CombatEntity? srcTf, float lifetime, Vector3 pos, CombatEntity? host, bool isShowInBlack,
        float playSpeed, float size = 1)
    {
        if (srcTf.Alive() is not { } unit)
        {
            effect.Reset();
            return;
        }
        var row = effect.effectVO!;
        var bound = BoundPoint(unit, row.binding);
        effect.instanceID = effect.srcID = unit.InstanceId;
        effect.playSpeed = playSpeed;
        Place(effect, row, unit, bound, pos);
        Enlist(entityAllEffDic, unit.InstanceId, effect);
        if (isShowInBlack && CameraHelper.instance is { inScaler: true })
        {
            allInBlackEffect.Add(effect);
            effect.effGO!.SetLayerBelow("CameraEffect");
        }
        Scale(effect, row, unit, size);

        if (effect.loopEffect is { } loop) (loop.id, loop.instanceID) = (row.id, unit.InstanceId);
        if (effect.timeEffect is { } timed) timed.lasttime = lifetime > 0 ? lifetime : row.lifetime;
        if (host.Alive() is { } far && effect.actorLine is { } line) Span(line, effect, row, far, bound);
        effect.StartPlay();
    }

    static Transform BoundPoint(CombatEntity unit, string binding)
    {
        if (string.IsNullOrEmpty(binding)) return unit.Transform;
        return (unit.susanooObj.FindChild(binding) ?? unit.Object.FindDeep(binding))?.Transform ?? unit.Transform;
    }

    void Place(EffectCtrl effect, effectCfg row, CombatEntity unit, Transform bound, Vector3 pos)
    {
        var place = effect.effTr!;
        if (row.isflow)
        {
            place.ChangeParent(bound, true);
            if (row.isoffset) place.Position += pos;
            Enlist(entityEffDic, unit.InstanceId, effect);
            return;
        }
        place.ChangeParent(effectParent, true);
        if (pos == Vector3.Zero) (place.Position, place.Rotation) = (bound.Position, unit.Transform.Rotation);
        else place.Position = pos;
    }

    static void Scale(EffectCtrl effect, effectCfg row, CombatEntity unit, float size)
    {
        var scale = size;
        if (unit is Monster monster) scale *= row.scale ? monster.scale : row.zoom_rate;
        // The giant shadow's own size comes on top.
        if (unit.susanooObj.Alive() is { } giant) scale *= giant.Transform.LocalScale.X;
        effect.targetScale = scale;
        SacleParticleSystem(effect, scale, true, true);
    }

    static void Span(ActorLine line, EffectCtrl effect, effectCfg row, CombatEntity host, Transform bound)
    {
        if (effect.effGO!.GetBelow<LineRenderer>() is { } renderer) line.SetLine(host.Transform, bound, row.lifetime, renderer);
        else EDebug.Log($"特效ID{row.id}为闪电链却没有LineRenderer");
    }

    /// <summary>Makes an effect larger, its particles included.</summary>
    public static void SacleParticleSystem(EffectCtrl effectObj, float scale, bool isScale, bool alsoScaleGameobject)
    {
        if (scale <= 0 || scale == 1 || !isScale) return;
        if (alsoScaleGameobject) effectObj.effTr!.LocalScale = new Vector3(scale);
        Multiply(effectObj, scale);
    }

    /// <summary>Gives the particles their own size back.</summary>
    public static void RemoveSacleParticleSystem(EffectCtrl effectObj, float scale, bool isScale, bool alsoScaleGameobject)
    {
        if (scale > 0 && scale != 1 && isScale) Multiply(effectObj, 1 / scale);
    }

    static void Multiply(EffectCtrl effect, float by)
    {
        foreach (var system in effect.particleSystems ?? [])
        {
            system.StartSpeed *= by;
            system.StartSize *= by;
            system.StartRotation *= by;
        }
    }

    /// <summary>Launches a projectile.</summary>
    /// <param name="isatk">It flies to a place and hurts every enemy it touches; otherwise it flies to a unit and is only seen.</param>
    public void PlayShoot(int id, CombatEntity? srcEntity, CombatEntity? targetTf, float speed, bool isatk, Vector3 targetPosition, UnitTag tag, int skillID)
    {
        RecordShot(id, srcEntity, targetTf, speed, isatk, targetPosition, tag, skillID);
        if (ZAD.CfgDataMgr.GeteffectCfg(id) is not { } row || !IsSwitchedOn(row)) return;
        if (id >= 1 && row.type == 0)
        {
            PlayEffect(id, srcEntity);
            return;
        }
        if (GetEffectGameObject(id) is { } free)
        {
            DoPlayShoot(free, srcEntity, targetTf, speed, isatk, targetPosition, skillID);
            return;
        }
        UnitTemplates.Load(row.Template, template =>
        {
            if (template == null || srcEntity.Alive() is not { } unit) return;
            var made = AddEffect(id, template.Instantiate(), row, unit)!;
            DoPlayShoot(made, unit, targetTf.Alive(), speed, isatk, targetPosition, skillID);
            TellShot(id, unit, made.effGO);
        });
    }

    static void RecordShot(int id, CombatEntity? from, CombatEntity? to, float speed, bool isatk, Vector3 point, UnitTag tag, int skillID)
    {
        if (!ReplayMgr.Instance.IsRecording) return;
        ReplayMgr.Instance.AddData(null, new ReplayEffect(from, to)
        {
            isPlayShoot = 1, effectid = id, point = point, speed = speed, isatk = isatk ? 1 : 0, tag = (int)tag, skillID = skillID,
        });
    }

    void DoPlayShoot(EffectCtrl effect, CombatEntity? srcEntity, CombatEntity? target, float speed, bool isatk, Vector3 targetPosition, int skillID)
    {
        if (srcEntity.Alive() is not { } unit || effect.actorBullet is not { } bullet)
        {
            effect.Reset();
            return;
        }
        var binding = effect.effectVO!.binding;
        var start = (string.IsNullOrEmpty(binding) ? null : unit.Object.FindDeep(binding)?.Transform) ?? unit.Transform;
        var place = effect.effTr!;
        place.ChangeParent(effectParent, true);
        (place.Position, place.Rotation) = (start.Position, unit.Transform.Rotation);
        effect.instanceID = effect.srcID = unit.InstanceId;
        Enlist(entityAllEffDic, unit.InstanceId, effect);
        bullet.Setup(isatk ? null : target, speed, targetPosition, isatk ? unit : null, isatk, skillID);
        effect.StartPlay();
    }
}
