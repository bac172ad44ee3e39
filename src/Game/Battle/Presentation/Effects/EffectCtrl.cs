namespace Bannerhall.Game;

/// <summary>What an effect does by itself while it plays.</summary>
public abstract class IEffComponent
{
    public EffectCtrl? effCtrl { get; set; }

    public virtual void Init(SceneObject effect) { }
    public virtual void Update() { }
    public virtual void Play() { }
    public virtual void Stop() { }
    public virtual void Reset() { }
    public virtual void Clear() { }
}

/// <summary>One copy of an effect: it plays, or waits hidden for its next turn.</summary>
public sealed class EffectCtrl : IZUpdate
{
    readonly List<IEffComponent> effComList = [];
    readonly Action<int, int, bool> whenDead;
    ClipPlayer? animation;
    List<Animator> animator = [];
    uint soundDelayID;
    float startTime;

    public EffectCtrl() => whenDead = ScrDeadReset;

    public int CacheId;
    public bool isFree = true;
    public effectCfg? effectVO;

    /// <summary>The unit it is listed under, and the one whose death it minds.</summary>
    public int instanceID, srcID;

    public ActorLine? actorLine;
    public ActorBullet? actorBullet;
    public LoopEffect? loopEffect;
    public TimeEffect? timeEffect;

    public SceneObject? effGO;
    public Transform? effTr;
    public List<ParticleSystem>? particleSystems;

    /// <summary>By how much this play has been made larger.</summary>
    public float targetScale = 1;

    /// <summary>The speed it was asked to play at, and that at which it plays now: 0 while it is held.</summary>
    public float playSpeed = 1, curPlaySpeed = 1;

    /// <summary>A bullet's body goes first and its trail fades for a while.</summary>
    public bool isTrail;
    public float trailtime;
    public Transform? trailTr;
    public TrailRenderer? trailrendere;

    static float Now => (float)RunningGame.Current.Clock.Time;

    public void Init(SceneObject go)
    {
        (effGO, effTr, startTime) = (go, go.Transform, Now);
        var row = effectVO!;
        if (row.type == 1)
        {
            actorBullet = AddComponent<ActorBullet>();
            if (row.isTrail) FindTrail(go, row);
        }
        else
        {
            if (row.isline) actorLine = AddComponent<ActorLine>();
            if (row.loop) loopEffect = AddComponent<LoopEffect>();
            else timeEffect = AddComponent<TimeEffect>();
        }
        particleSystems = go.GetAllBelow<ParticleSystem>(includeInactive: true);
        animation = go.GetBelow<ClipPlayer>(includeInactive: true);
        animator = go.GetAllBelow<Animator>(includeInactive: true);
    }

    void FindTrail(SceneObject go, effectCfg row)
    {
        trailTr = go.Find("zhuti")?.Transform;
        trailrendere = go.GetBelow<TrailRenderer>();
        trailtime = row.trailtime;
        isTrail = trailTr is not null && trailrendere is not null && trailtime > 0;
    }

    public T AddComponent<T>() where T : IEffComponent, new()
    {
        var component = new T { effCtrl = this };
        component.Init(effGO!);
        effComList.Add(component);
        return component;
    }

    public void StartPlay()
    {
        if (curPlaySpeed != playSpeed) SetSpeed(playSpeed);
        foreach (var component in effComList) component.Play();
        PlaySound();
        startTime = Now;
        ZEventCenter.AddEventListener(GameMgr.OTHERDEAD, whenDead);
        AllUpdate.AddUpdate(this);
    }

    void PlaySound()
    {
        soundDelayID = 0;
        if (effectVO is not { sound_id: > 0 } row) return;
        if (row.sound_delay > 0) soundDelayID = BehaviourUtil.DelayCall(row.sound_delay, static id => ZAD.SoundMgr.PlaySound(id), row.sound_id);
        else ZAD.SoundMgr.PlaySound(row.sound_id);
    }

    public void ZUpdate()
    {
        for (var i = 0; i < effComList.Count; i++) effComList[i].Update();
    }

    public void SetPause() => SetSpeed(0);
    public void SetCancelPause() => SetSpeed(playSpeed);

    void SetSpeed(float speed)
    {
        curPlaySpeed = speed;
        SetPlaySpeed();
    }

    public void SetPlaySpeed()
    {
        if (particleSystems == null) return;
        if (animation.Alive() is { } clips)
            foreach (var state in clips.States) state.Speed = curPlaySpeed;
        foreach (var mover in animator) mover.Speed = curPlaySpeed;
        foreach (var system in particleSystems) system.PlaybackSpeed = curPlaySpeed;
    }

    /// <summary>Its unit has died. What has played long enough ends with it.</summary>
    public void ScrDeadReset(int id, int dead, bool isHero)
    {
        if (srcID != 0 && srcID == dead && Now - startTime >= effectVO!.clear_delayTime) Reset();
    }

    public void Stop()
    {
        foreach (var component in effComList) component.Stop();
        Leave();
    }

    /// <summary>Back to those that wait.</summary>
    public void Reset()
    {
        EffectMgr.RemoveSacleParticleSystem(this, targetScale, true, true);
        targetScale = 1;
        isFree = true;
        if (effGO.Alive() is { } shown)
        {
            shown.Transform.SetParent(null);
            shown.Active = false;
        }
        else EDebug.LogError("特效effGO == NULL");
        foreach (var component in effComList) component.Reset();
        Leave();
    }

    /// <summary>The end: it will not play again.</summary>
    public void Clear()
    {
        if (effGO.Alive() is { } shown) shown.Active = false;
        foreach (var component in effComList)
        {
            component.Clear();
            component.effCtrl = null;
        }
        effComList.Clear();
        Leave();
        (effGO, effTr, effectVO, particleSystems, animation, trailrendere, trailTr) = (null, null, null, null, null, null, null);
        animator = [];
        (actorLine, actorBullet, loopEffect, timeEffect) = (null, null, null, null);
    }

    public void SoundClear()
    {
        if (soundDelayID != 0) BehaviourUtil.StopRoutine(soundDelayID);
        soundDelayID = 0;
    }

    void Leave()
    {
        SoundClear();
        ZEventCenter.RemoveEventListener(GameMgr.OTHERDEAD, whenDead);
        AllUpdate.RemoveUpdate(this);
    }
}
