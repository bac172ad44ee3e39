namespace Bannerhall.Game;

/// <summary>Lets an effect fly: straight or in an arc, to a place or after a unit. Some hurt whom they touch.</summary>
public sealed partial class ActorBullet : IEffComponent
{
    public static readonly GameEvent<int> Landed = new(EventNameMgr.SHOOTEFFECT_DONE);

    const float AboveGround = 0.85f;
    const int ArcParts = 9;
    const float Reached = 0.1f;
    const float BetweenLooks = 1 / 30f;      // seconds

    readonly List<Vector3> paths = [];
    readonly List<uint> delayList = [];
    Transform? tr, targetTr;
    CombatEntity? targetEntity;
    Vector3 targetPosition;
    float speed;
    bool IsDo, isPause;

    static Clock Clock => RunningGame.Current.Clock;

    public override void Init(SceneObject effect) => (tr, c) = (effect.Transform, effect.Get<BoxCollider>());

    /// <summary>Where a unit is hit: at its chest, or at its waist.</summary>
    public static Transform? HitPoint(Transform unit) => unit.Find("Bipbehit") ?? unit.Find("waistpoint");

    public void Setup(CombatEntity? target, float speed, Vector3 targetPosition, CombatEntity? host, bool isatk, int skillID)
    {
        var row = effCtrl!.effectVO!;
        if (effCtrl.isTrail)
        {
            effCtrl.trailTr!.Object.Active = true;
            effCtrl.trailrendere.Alive()?.Clear();
        }
        targetEntity = target;
        targetTr = target is null ? null : HitPoint(target.Transform) ?? target.Transform;
        this.targetPosition = targetTr?.Position ?? targetPosition + new Vector3(0, AboveGround, 0);
        tr!.LookAt(this.targetPosition);

        IsDo = row.showtime <= 0;
        if (!IsDo) delayList.Add(BehaviourUtil.DelayCall(row.showtime, () => IsDo = true));
        this.speed = speed;
        PrepareHits(host, isatk, skillID);

        paths.Clear();
        if (row.isparabola != 0) SetParabolaPath(row, isatk ? RunningGame.Current.Random : SeenChance.Random);
        else paths.Add(this.targetPosition);
    }

    /// <summary>An arc over the straight way; kind 2 leans to a side and is not always as high.</summary>
    void SetParabolaPath(effectCfg row, GameRandom chance)
    {
        const int Leaning = 2;
        var start = tr!.Position;
        var way = targetPosition - start;
        var distance = way.Length();
        if (distance > 0)
        {
            var height = MathF.Min(distance * 0.5f, row.parabolaHight);
            var angle = 90f;
            if (row.isparabola == Leaning) (height, angle) = (chance.Range(0.8f * height, height), chance.Range(20f, 160f));
            var (sin, cos) = MathF.SinCos(angle * Maths.DegToRad);
            for (var i = 0; i < ArcParts; i++)
            {
                var share = i / (float)ArcParts;
                paths.Add(start + way * share + new Vector3(cos, sin, 0) * (4 * height * share * (1 - share)));
            }
        }
        paths.Add(targetPosition);
    }

    public override void Update()
    {
        if (effCtrl is not { isFree: false }) return;
        var left = Clock.Delta;
        do
        {
            // In a long frame one that hurts would fly past somebody: it looks round now and then.
            var part = host is null ? left : MathF.Min(left, BetweenLooks);
            if (IsDo && !isPause) Fly(part);
            if (host is not null) FindHits();
            left -= part;
        } while (left > 0 && host is not null);
    }

    void Fly(float seconds)
    {
        if (paths.Count > 0) Home();
        if (paths.Count == 0)
        {
            MoveEnd();
            return;
        }
        var left = seconds * speed;
        // A long frame takes it past several points, or its blow would fall before it. One that hurts looks round at each of them.
        while (FlyOn(ref left) && host is null && paths.Count > 0) { }
    }

    /// <returns>Whether it has reached the next point. It never flies beyond: it would turn back and miss again.</returns>
    bool FlyOn(ref float left)
    {
        var aim = paths[0];
        tr!.LookAt(aim);
        var way = aim - tr.Position;
        var step = MathF.Min(left, way.Length());
        tr.Position += way.Normalized() * step;
        left -= step;
        if (Vector3.Distance(tr.Position, aim) > Reached) return false;
        paths.RemoveAt(0);
        return true;
    }

    void Home()
    {
        if (targetEntity.Alive() is not { isDeath: false } target || !effCtrl!.effectVO!.isflow || targetTr.Alive() is not { } point) return;
        paths[^1] = point.Position;
        if (c.Alive() is { } own && target.Object.Get<BoxCollider>() is { } body && own.Bounds.Intersects(body.Bounds)) paths.Clear();
    }

    /// <summary>The way from one point to another as a heading, 0 to 360.</summary>
    public static float VectorAngle(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var angle = Maths.Angle(way, Vector3.UnitZ);
        return Vector3.Cross(way, Vector3.UnitZ).Y > 0 ? 360 - angle : angle;
    }

    void MoveEnd()
    {
        if (!IsDo) return;
        IsDo = false;
        if (effCtrl!.trailtime > 0)
        {
            if (effCtrl.trailTr.Alive() is { } body) body.Object.Active = false;
            delayList.Add(BehaviourUtil.DelayCall(effCtrl.trailtime, OnEnd));
        }
        else OnEnd();
    }

    void OnEnd()
    {
        delayList.Clear();
        if (effCtrl is not { } effect) return;
        if (host.Alive() is { } unit) GameMgr.instance?.UIskillHurtShow?.RemoveShootSkillChild(unit, skillID);
        triggered.Clear();
        if (ZAD.CameraShotMgr.isCameraShotRunning) Landed.Raise(effect.CacheId);
        ZAD.EffectMgr.ResetEffectGameObject(effect);
    }

    public void SetPause() => isPause = true;
    public void SetCancelPauer() => isPause = false;

    public override void Reset()
    {
        (host, mpJson, targetTr, targetEntity) = (null, null, null, null);
        paths.Clear();
        triggered.Clear();
        StopDelayedCalls();      // of a flight that was cut short: they must not end the next one
    }

    public override void Clear()
    {
        Reset();
        (c, tr) = (null, null);
    }

    void StopDelayedCalls()
    {
        foreach (var id in delayList) BehaviourUtil.StopRoutine(id);
        delayList.Clear();
    }
}
