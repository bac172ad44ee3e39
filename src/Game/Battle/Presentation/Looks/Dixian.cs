namespace Bannerhall.Game;

public enum DIXIAN_TRIGGER_TYPE
{
    /// <summary>The captain comes near.</summary>
    TT_DISTANCE,
    /// <summary>A wave has been beaten.</summary>
    TT_MONSTER_DIE,
}

/// <summary>
/// A piece of floor that gives way once: the squad goes on one level lower. In a scene's text it is "+Dixian": with "wave" that wave brings it down,
/// else the captain's step; "after" and "falls" are seconds, "shake" metres.
/// </summary>
public sealed class Dixian : Component, IReadsSettings
{
    const float TRIGGER_DISTANCE = 3, Sinks = 1;

    ClipPlayer? _anim;
    bool _isTrigger;

    public DIXIAN_TRIGGER_TYPE Trigger_type;

    /// <summary>What is walked on before and after.</summary>
    public MeshCollider? Up_meshCollider, Down_meshCollider;
    public float AnimationTime = 1, DixianDelay;

    /// <summary>The wave that brings it down, counted from 1.</summary>
    public int Round;
    public Vector3 ShockV3 = Vector3.One;
    public float ShockTime = 1, ShockDelay, DieTime = 0.8f;

    public void Read(Settings settings)
    {
        Round = (int)settings.Number("wave");
        if (Round > 0) Trigger_type = DIXIAN_TRIGGER_TYPE.TT_MONSTER_DIE;
        AnimationTime = settings.Number("after", AnimationTime);
        DieTime = settings.Number("falls", DieTime);
        ShockV3 = settings.Place("shake", ShockV3);
    }

    protected override void OnCreated()
    {
        _anim = Get<ClipPlayer>();
        if (Trigger_type == DIXIAN_TRIGGER_TYPE.TT_MONSTER_DIE) ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, OnWaveBeaten);
    }

    protected override void OnDestroyed() => ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, OnWaveBeaten);

    protected override void FixedStep()
    {
        if (_isTrigger || Trigger_type != DIXIAN_TRIGGER_TYPE.TT_DISTANCE || HeroMgr.instance.captain.Alive() is not { canMove: true } captain) return;
        if ((captain.position - Transform.Position).Flat().Length() >= TRIGGER_DISTANCE) return;
        _isTrigger = true;
        Begin();
    }

    void OnWaveBeaten(int wave, int? waves)
    {
        if (wave < Round - 1) return;
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, OnWaveBeaten);
        Begin();
    }

    void Begin()
    {
        After(DixianDelay, () =>
        {
            _anim.Alive()?.Play();
            After(AnimationTime, UpdateMovePanel);
        });
        if (Camera.Main is { } camera) ObjectTweens.ShakePosition(camera.Object, ShockV3, ShockTime, ShockDelay);
    }

    void UpdateMovePanel()
    {
        // What a scene's text puts upon the ground has only the ground below it.
        if ((Up_meshCollider.Alive() ?? Object.GetBelow<MeshCollider>()) is { } above) above.Enabled = false;
        if (Down_meshCollider.Alive() is { } below) below.Enabled = true;
        NavGraph.Current.Rescan();
        foreach (var hero in HeroMgr.instance.GetAllHeros()) hero.UpdateYPos();
        ObjectTweens.MoveBy(Object, new Vector3(0, -Sinks, 0), DieTime);
        Object.Destroy(DieTime);
    }

    void After(float seconds, Action then) => BehaviourUtil.DelayCall(seconds, () =>
    {
        if (!IsDestroyed) then();
    });

    protected override void OnCloned(CloneMap map) => (Up_meshCollider, Down_meshCollider) = (map.Of(Up_meshCollider), map.Of(Down_meshCollider));
}
