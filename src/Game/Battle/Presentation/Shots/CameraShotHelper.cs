namespace Bannerhall.Game;

/// <summary>Does with the camera what the steps of a shot ask for: paths, lines, the game's speed and the light.</summary>
public sealed partial class CameraShotHelper : Component
{
    public static readonly GameEvent<int> BRIGHT_DONE = new(nameof(BRIGHT_DONE));
    public static readonly GameEvent<int> GAMESPEED_DONE = new(nameof(GAMESPEED_DONE));
    public static readonly GameEvent<int> LINE_DONE = new("LINE_MOVE");

    static readonly PerGame<CameraShotHelper?> current = new();

    CameraBezier? cameraBezier;

    public static CameraShotHelper? instance => current.Value.Alive();

    /// <summary>Whether the camera that follows the squad may move.</summary>
    public bool IsOpeningMoveUpdate { get; set; } = true;

    protected override void OnCreated() => current.Value = this;

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(current.Value, this)) current.Value = null;
    }

    /// <summary>The shot alone moves the camera now.</summary>
    public void TakeOver() => IsOpeningMoveUpdate = isCircleCameraMoving = false;

    public void StopPath()
    {
        if (cameraBezier.Alive() is { } path) path.isStopCameraShot = true;
    }

    public void Preview(List<CameraPathPoint> path, int stepId)
    {
        if (Get<CameraBezier>() is { } old)
        {
            old.Enabled = false;
            Object.Destroy(old);
        }
        cameraBezier = Object.Add<CameraBezier>();
        cameraBezier.Begin(path, path.Select(static point =>
            point.FocusId == -1 ? null : GameMgr.instance?.GetEntityByID(point.IsFocusHero, point.FocusId).Alive()?.Object), stepId);
    }

    protected override void Update()
    {
        if (HeroMgr.instance.CameraSmoothFollow.Alive() is { } follower) follower.IsOpeningMoveUpdate = IsOpeningMoveUpdate;
        if (isCtrlGameSpeed) UpdateGameSpeed();
    }

    protected override void LateUpdate()
    {
        if (isCircleCameraMoving) CircleOn();
        if (isLineRunning) GoOn();
    }

    protected override void FixedStep()
    {
        if (isBrightChange) Fade();
    }

    // The game's speed: down, held, and back again, in real time.

    float targetSpeed, forNormalTime, targetWaitTime, toNormalTime, speedTime_Temp;
    int gameSpeedId;
    bool isCtrlGameSpeed;

    public void gameSpeedCtrl(float speed, float from, float wait, float to, int id)
    {
        (targetSpeed, forNormalTime, targetWaitTime, toNormalTime, gameSpeedId) = (speed, from, wait, to, id);
        (speedTime_Temp, isCtrlGameSpeed) = (0, true);
    }

    void UpdateGameSpeed()
    {
        var clock = Object.Game.Clock;
        speedTime_Temp += clock.Scale <= 0 ? 0.02f : clock.Delta / clock.Scale;
        var back = speedTime_Temp - forNormalTime - targetWaitTime;
        if (back >= toNormalTime)
        {
            (speedTime_Temp, isCtrlGameSpeed) = (0, false);
            ZAD.TimeMgr.AddTimeScale(1, TimeMgr.GAMESPEED);
            GAMESPEED_DONE.Raise(gameSpeedId);
            return;
        }
        var speed = speedTime_Temp < forNormalTime ? 1 - (1 - targetSpeed) * speedTime_Temp / forNormalTime
            : back < 0 ? targetSpeed
            : targetSpeed + (1 - targetSpeed) * back / toNormalTime;
        ZAD.TimeMgr.AddTimeScale(speed, TimeMgr.GAMESPEED);
    }

    // A dark sheet over the whole screen, coming or going.

    UiRect? brightUI;
    float brightTime, time_Temp;
    int brightId, curCameraShotId;
    bool isBrightChange;

    /// <param name="brightId">1 darkens, 0 lightens.</param>
    public void brightChange(int brightId, float time, int stepId)
    {
        time_Temp = 0;
        if (brightUI.Alive() is not null) Begin();
        else
            UnitTemplates.Load("Misc/brightUI", template =>
            {
                if (IsDestroyed) return;
                brightUI = template?.Instantiate(ZAD.GlobalGOMgr.uiparent.Alive()).Get<UiRect>();
                Begin();
            });

        void Begin()
        {
            if (brightUI.Alive() is { } sheet) sheet.Alpha = brightId == 1 ? 0 : 1;
            (this.brightId, brightTime, curCameraShotId, isBrightChange) = (brightId, time, stepId, true);
        }
    }

    void Fade()
    {
        time_Temp += Object.Game.Clock.FixedDelta;
        var share = brightTime > 0 ? Maths.Clamp01(time_Temp / brightTime) : 1;
        if (brightUI.Alive() is { } sheet) sheet.Alpha = brightId == 1 ? share : 1 - share;
        if (time_Temp < brightTime) return;
        (isBrightChange, time_Temp) = (false, 0);
        BRIGHT_DONE.Raise(curCameraShotId);
    }

    /// <summary>Takes the dark sheet away.</summary>
    public void Clear() => brightUI.Alive()?.Object.DestroyNow();
}
