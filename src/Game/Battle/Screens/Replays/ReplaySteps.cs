using System.Globalization;
using static Bannerhall.Game.ReplayText;

namespace Bannerhall.Game;

/// <summary>The speed it was fought at. Who watches keeps his own.</summary>
public sealed class ReplayGameSpeed() : ReplayBase(ReplayExecuteType.GameSpeed)
{
    public float gameSpeed;

    protected override string Write() => Join(gameSpeed);
    protected override void Parse(string[] fields) => gameSpeed = Float(fields[0]);
}

public sealed class ReplayAnimation() : ReplayBase(ReplayExecuteType.Animation)
{
    public string aniType = "";
    public float playTime;

    protected override string Write() => Join(aniType, playTime.ToString(CultureInfo.InvariantCulture));
    protected override void Parse(string[] fields) => (aniType, playTime) = (fields[0], Float(fields[1]));
    public override void Execute() => Entity?.characterAnim.Alive()?.Play(aniType, playTime, false);
}

public sealed class ReplayMove() : ReplayBase(ReplayExecuteType.Move)
{
    public Vector3 target;

    protected override string Write() => Join(target.X, target.Y, target.Z, currentPoint);
    protected override void Parse(string[] fields) => (target, currentPoint) = (new(Float(fields[0]), Float(fields[1]), Float(fields[2])), PointIn(fields, 3));

    public override void Execute()
    {
        if (Entity is not { } unit) return;
        PlaceUnit(unit);
        unit.UpdateTargetPos(target);
    }
}

public sealed class ReplayStopMove() : ReplayBase(ReplayExecuteType.StopMove)
{
    public int isPlayAnim;
    public Vector3 rotation;

    protected override string Write() => Join(isPlayAnim, rotation.X, rotation.Y, rotation.Z, currentPoint);

    protected override void Parse(string[] fields) =>
        (isPlayAnim, rotation, currentPoint) = (Int(fields[0]), new(Float(fields[1]), Float(fields[2]), Float(fields[3])), PointIn(fields, 4));

    public override void Execute()
    {
        if (Entity is not { } unit) return;
        PlaceUnit(unit);
        unit.Transform.Euler = rotation;
        unit.StopMove(isPlayAnim == 1);
    }
}

/// <summary>A skill that moves its caster or those it reaches.</summary>
public sealed class ReplayUnitState() : ReplayBase(ReplayExecuteType.UnitState)
{
    public int skillId;
    public Vector3 rotation;
    public List<HitTarget> hitTargets = [];

    protected override string Write() =>
        Join(skillId, rotation.X, rotation.Y, rotation.Z, string.Concat(hitTargets.Select(static target => target.GetJsonStr() + "&")), currentPoint);

    protected override void Parse(string[] fields)
    {
        (skillId, rotation, currentPoint) = (Int(fields[0]), new(Float(fields[1]), Float(fields[2]), Float(fields[3])), PointIn(fields, 5));
        hitTargets = [.. fields[4].Split('&', StringSplitOptions.RemoveEmptyEntries).Select(HitTarget.Read)];
    }

    public override void Execute()
    {
        if (Entity is not { } unit) return;
        unit.Transform.Euler = rotation;
        PlaceUnit(unit);
        if (unit.fightCtrl is not { } skills) return;
        if (ZAD.CfgDataMgr.GetskillCfg(skillId) is not { } row)
        {
            EDebug.LogError($"该{skillId}技能配置文件不存在！");
            return;
        }
        skills.SkillShift(row, EMoveEvent.SKILL_RST_AFTER,
            [.. hitTargets.Select(static target => GetEntity(target.id, target.IsEnemy)).OfType<CombatEntity>()]);
    }
}

public sealed class ReplayEffect() : ReplayBase(ReplayExecuteType.Effect)
{
    /// <summary>The lifetime in a step that ends the unit's effect instead of playing one.</summary>
    public const float Ends = -1;

    public int isPlayShoot, effectid, srcId, srcIsEnemy, hostId, hostIsEnemy, isatk, tag, skillID;
    public float lifetime, speed;
    public Vector3 point;

    public ReplayEffect(CombatEntity? source, CombatEntity? host) : this() =>
        (srcId, srcIsEnemy, hostId, hostIsEnemy) = (IdOf(source), SideOf(source), IdOf(host), SideOf(host));

    protected override string Write() =>
        Join(isPlayShoot, effectid, srcId, srcIsEnemy, lifetime, point.X, point.Y, point.Z, hostId, hostIsEnemy, speed, isatk, tag, skillID);

    protected override void Parse(string[] fields)
    {
        (isPlayShoot, effectid, srcId, srcIsEnemy, lifetime) = (Int(fields[0]), Int(fields[1]), Int(fields[2]), Int(fields[3]), Float(fields[4]));
        point = new(Float(fields[5]), Float(fields[6]), Float(fields[7]));
        (hostId, hostIsEnemy, speed, isatk, tag, skillID) = (Int(fields[8]), Int(fields[9]), Float(fields[10]), Int(fields[11]),
            Int(fields[12]), Int(fields[13]));
    }

    public override void Execute()
    {
        if (GetEntity(srcId, srcIsEnemy) is not { } source) return;
        var host = GetEntity(hostId, hostIsEnemy);
        if (isPlayShoot == 1) ZAD.EffectMgr.PlayShoot(effectid, source, host, speed, isatk == 1, point, (UnitTag)tag, skillID);
        else if (lifetime == Ends) EndLoop(effectid, source.InstanceId);
        else
        {
            ZAD.EffectMgr.PlayEffect(effectid, source, lifetime, point, host, isShowInBlack: false, playSpeed: 1);
            // Older recordings don't tell of its end.
            if (lifetime > 0 && ZAD.CfgDataMgr.GeteffectCfg(effectid) is { loop: true })
                BehaviourUtil.DelayCall(lifetime, EndLoop, effectid, source.InstanceId);
        }
    }

    static void EndLoop(int effect, int unit) => ZEventCenter.DispatchEvent(new RemoveEffect(EffectMgr.REMOVE_LOOP_EFF, effect, unit));
}

/// <summary>Health lost or won.</summary>
public sealed class ReplayBlood() : ReplayBase(ReplayExecuteType.Blood)
{
    public int isReduce, srcId, srcIsEnemy, damageType, type, NearDeathProtect, buffId;
    public float delta;

    protected override string Write() => Join(isReduce, delta, srcId, srcIsEnemy, damageType, type, NearDeathProtect, buffId);

    protected override void Parse(string[] fields)
    {
        (isReduce, delta, srcId, srcIsEnemy, damageType, type) = (Int(fields[0]), Float(fields[1]), Int(fields[2]), Int(fields[3]),
            Int(fields[4]), Int(fields[5]));
        (NearDeathProtect, buffId) = (fields.Length > 6 ? Int(fields[6]) : 0, fields.Length > 7 ? Int(fields[7]) : 0);
    }

    public override void Execute()
    {
        if (Entity is not { } unit) return;
        if (isReduce == 1)
            unit.ReduceHP(delta, GetEntity(srcId, srcIsEnemy), (EDamageType)damageType, isRepaly: true,
                neardeathprotect: NearDeathProtect == 1, buffId: buffId);
        else unit.AddHP(delta);
    }
}

public sealed class ReplayDead() : ReplayBase(ReplayExecuteType.Dead)
{
    protected override string Write() => Join(currentPoint);
    protected override void Parse(string[] fields) => currentPoint = PointIn(fields, 0);
    public override void Execute() => Entity?.ReplayDead();
}

public sealed class ReplayHeroAttr() : ReplayBase(ReplayExecuteType.HeroAttr)
{
    public string key = "";
    public float value;

    protected override string Write() => Join(key, value);
    protected override void Parse(string[] fields) => (key, value) = (fields[0], Float(fields[1]));
    public override void Execute() => Entity?.SetAttr(key, value);
}

public sealed class ReplayRage() : ReplayBase(ReplayExecuteType.Rage)
{
    public float delta;

    protected override string Write() => Join(delta);
    protected override void Parse(string[] fields) => delta = Float(fields[0]);

    public override void Execute()
    {
        if (Entity is not { } unit) return;
        if (delta <= -unit.maxRage) unit.rage = 0;      // spent on a cast, which shows no number
        else unit.AddRage(delta);
    }
}

/// <summary>A hero has called somebody to his side: "heroId" is the row's number and how many were called before him.</summary>
public sealed class ReplaySummon() : ReplayBase(ReplayExecuteType.Summon)
{
    public const int PerCall = 1_000_000;

    public int srcId, level;
    public float hp, rotation;

    protected override string Write() => Join(srcId, level, hp, rotation, currentPoint);

    protected override void Parse(string[] fields) =>
        (srcId, level, hp, rotation, currentPoint) = (Int(fields[0]), Int(fields[1]), Float(fields[2]), Float(fields[3]), PointIn(fields, 4));

    public override void Execute()
    {
        if (GetEntity(srcId, IsEnemy) is not { } summoner) return;
        var entry = new JSCLevelMonsterConfig { id = heroId % PerCall, x = currentPoint.X, y = currentPoint.Y, z = currentPoint.Z, rot = rotation, lv = level };
        if (NpcMgr.instance.CreatNpc(entry, (int)EditorNpcType.monsters, summoner: summoner) is not Monster called) return;
        called.CalledAs = heroId;
        called.SetMosterAttribute("hp", (int)hp);
        called.OnTriggerFun(summoner, called.summonEffectId);
    }
}
