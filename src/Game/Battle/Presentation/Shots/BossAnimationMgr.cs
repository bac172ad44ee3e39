namespace Bannerhall.Game;

public sealed class BossAnimationFile : ProtoRecord
{
    public readonly List<BossAnimationInfo> list = [];
}

/// <summary>How one boss makes its entrance.</summary>
public sealed class BossAnimationInfo : ProtoRecord
{
    public int id;
    public float trigerPos_x, trigerPos_y, trigerPos_z;

    /// <summary>1 puts the boss on a stage of its own for the show.</summary>
    public int isBoss;
    public float bossPos_x, bossPos_y, bossPos_z, bossRot_y;
    public readonly List<AnimationPointJSC> camera = [], boss = [];

    public Vector3 TrigerPos => new(trigerPos_x, trigerPos_y, trigerPos_z);
    public Vector3 BossPos => new(bossPos_x, bossPos_y, bossPos_z);
}

/// <summary>One point on the way of the camera or the boss.</summary>
public sealed class AnimationPointJSC : ProtoRecord
{
    public string aniType = "";
    public float aniTime, px, py, pz, rx, ry, rz, delay, time;
    public string fun = "";
    public float vx, vy, vz, vibrationTime, vibrationDelay;

    public Vector3 Pos => new(px, py, pz);
    public Vector3 Rot => new(rx, ry, rz);
    public Vector3 VibrationV3 => new(vx, vy, vz);
}

public sealed class BossAnimationConfig : Singleton<BossAnimationConfig>
{
    const string File = "Data/Animation/bossAniInfo";

    Dictionary<int, BossAnimationInfo>? _dicBossCfg;

    public void Take(BossAnimationFile file) => _dicBossCfg = file.list.ToDictionary(static info => info.id);

    public BossAnimationInfo? GetBossCfg(int id)
    {
        if (_dicBossCfg == null) Take(ReadFile());
        if (_dicBossCfg!.TryGetValue(id, out var info)) return info;
        EDebug.Log($"找不到boss动画id为{id}的信息");
        return null;
    }

    static BossAnimationFile ReadFile()
    {
        try
        {
            return ReadFileTool.AddressToClass(File, ProtoRecord.Read<BossAnimationFile>);
        }
        catch (Exception error) when (error is FileNotFoundException or Google.Protobuf.InvalidProtocolBufferException)
        {
            EDebug.Log($"{File}: {error.Message}");
            return new BossAnimationFile();
        }
    }
}

/// <summary>
/// The entrance of a boss: everybody waits while a camera of its own and the boss go their ways; then the picture stands
/// still in grey and a banner tells the name.
/// </summary>
public sealed class BossAnimationMgr : Component
{
    const float TrigerDistance = 5, NameStays = 1.7f;
    const string TouchLock = "LS_BOSS_SHOW", BossCameraTag = "bossCamera";

    List<BAMCameras> cameraList = [];
    BossAnimationInfo? _aniJsc;
    BossInofShow? _bossInfoShow;
    ShaderBossShow? _shaderShow;
    Camera? BossCamera;
    CombatEntity? _boss;
    Vector3 _bossPos;
    Quaternion _bossRot;
    int _camPointIndex, _bosPointIndex;
    bool _isTriger, _isCamPlaying, _isBosPlaying;

    public bool IsPlaying { get; private set; }

    protected override void OnCloned(CloneMap map) => cameraList = [];

    public void Init(int aniId)
    {
        BossCamera = Object.GetBelow<Camera>(includeInactive: true);
        _shaderShow = BossCamera?.Get<ShaderBossShow>();
        if (BossCamera is { } own) own.Enabled = false;
        if (_shaderShow is { } grey) grey.Enabled = false;
        _aniJsc = BossAnimationConfig.Instance.GetBossCfg(aniId);
        UnitTemplates.Load("Misc/BossInfoShow", PrepareBanner);
        foreach (var camera in Camera.All)
            if (camera.Get<UiCamera>() is null) cameraList.Add(new BAMCameras(camera));      // the banner is part of the interface
        if (_aniJsc != null) Transform.Position = _aniJsc.TrigerPos;
    }

    void PrepareBanner(SceneObject? template)
    {
        if (template == null || IsDestroyed) return;
        var banner = template.Instantiate(ZAD.GlobalGOMgr.uiroot.Alive()?.Object);
        banner.SetLayerBelow("BossUI");
        _bossInfoShow = banner.GetOrAdd<BossInofShow>();
        _bossInfoShow.Hide();
    }

    // The squad has come near to the last wave's place.
    protected override void Update()
    {
        if (HeroMgr.instance.captain.Alive() is { canMove: true } captain && Vector3.Distance(captain.position, Transform.Position) <= TrigerDistance)
            PlayIfThere();
    }

    /// <summary>Begins, once, if the last wave is there.</summary>
    public void PlayIfThere()
    {
        if (_isTriger || _aniJsc == null || ZAD.CameraShotMgr.isCameraShotRunning || GameMgr.instance is not { } battle) return;
        if (LevelConfigManager.instance.GetTotalRounds(battle.level) != NpcMgr.instance.curRound + 1) return;
        _isTriger = true;
        Play();
    }

    public void Play()
    {
        _boss = NpcMgr.instance.GetCurRoundMonster().Find(static unit => unit.IsAnyBoss);
        if (_boss.Alive() is not { } boss || _aniJsc is not { } show) return;      // nobody to introduce: the battle goes on
        IsPlaying = _isCamPlaying = _isBosPlaying = true;
        ZAD.GlobalGOMgr.Lock2DTouchEvent(TouchLock);
        ZAD.GlobalGOMgr.Lock3DTouchEvent(TouchLock);
        (_camPointIndex, _bosPointIndex) = (0, 0);
        if (show.isBoss == 1)
        {
            (_bossPos, _bossRot) = (boss.Transform.Position, boss.Transform.Rotation);
            (boss.Transform.Position, boss.Transform.Rotation) = (show.BossPos, Maths.Euler(0, show.bossRot_y, 0));
        }
        boss.Object.SetLayerBelow("Boss");
        SetCameraState(isShow: true);
        UpdateCameraAnimation();
        UpdateBossAnimation();
    }

    public void UpdateCameraAnimation()
    {
        if (_camPointIndex >= _aniJsc!.camera.Count || BossCamera.Alive() is not { } camera)
        {
            _isCamPlaying = false;
            Boss3DShowEnd();
            return;
        }
        var point = _aniJsc.camera[_camPointIndex++];
        if (point.vibrationTime > 0) ObjectTweens.ShakePosition(camera.Object, point.VibrationV3, point.vibrationTime, point.vibrationDelay);
        ObjectTweens.MoveTo(camera.Object, point.Pos, point.time, point.delay, Ease.Linear, UpdateCameraAnimation);
        ObjectTweens.RotateTo(camera.Object, point.Rot, point.time, point.delay);
    }

    public void UpdateBossAnimation()
    {
        if (_bosPointIndex >= _aniJsc!.boss.Count || _boss.Alive() is not { } boss)
        {
            _isBosPlaying = false;
            Boss3DShowEnd();
            return;
        }
        var point = _aniJsc.boss[_bosPointIndex++];
        ObjectTweens.MoveTo(boss.Object, point.Pos, point.time, point.delay, Ease.Linear, UpdateBossAnimation);
        ObjectTweens.RotateTo(boss.Object, point.Rot, point.time, point.delay);
        boss.AddDelayId(BehaviourUtil.DelayCall(point.delay, () => boss.characterAnim.Alive()?.Play(point.aniType, point.aniTime, false)));
    }

    // The later of the two ways ends the show.
    void Boss3DShowEnd()
    {
        if (_isCamPlaying || _isBosPlaying) return;
        if (_shaderShow.Alive() is { } grey) (grey.Enabled, grey.grayScaleAmount) = (true, 1);
        if (_boss.Alive() is { } boss)
        {
            boss.isSkillFrozen = true;
            if (_bossInfoShow.Alive() is { } banner)
            {
                banner.SetName(boss.bossshow, boss.UINamePos);
                banner.Show();
                banner.PlayForward();
            }
        }
        BehaviourUtil.DelayCall(NameStays, End);
    }

    public void End()
    {
        if (IsDestroyed) return;
        IsPlaying = false;
        Unlock();
        _bossInfoShow.Alive()?.PlayReverse();
        _bossInfoShow = null;
        if (_boss.Alive() is { } boss)
        {
            boss.isSkillFrozen = false;
            if (_aniJsc!.isBoss == 1) (boss.Transform.Position, boss.Transform.Rotation) = (_bossPos, _bossRot);
            boss.Object.SetLayerBelow("Player");
        }
        SetCameraState(isShow: false);
    }

    static void Unlock()
    {
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(TouchLock);
    }

    void SetCameraState(bool isShow)
    {
        foreach (var known in cameraList)
        {
            if (known.camera.Alive() is not { } camera) continue;
            var isBossCamera = camera.Object.Tag == BossCameraTag || ReferenceEquals(camera, BossCamera);
            camera.Enabled = isBossCamera ? isShow : !isShow && known.initEnable;
        }
        if (BossCamera.Alive() is { } own) own.Enabled = isShow;
        // Bars and numbers belong to the other camera's picture.
        if (ZAD.GlobalGOMgr.uiby3d.Alive() is { } overUnits) overUnits.Active = !isShow;
    }

    protected override void OnDestroyed()
    {
        if (IsPlaying) Unlock();
        _bossInfoShow.Alive()?.Object.Destroy();
        cameraList.Clear();
        _shaderShow.Alive()?.Forget();
        (_aniJsc, _boss, BossCamera, _shaderShow, _bossInfoShow) = (null, null, null, null, null);
    }
}
