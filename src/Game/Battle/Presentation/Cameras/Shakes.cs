namespace Bannerhall.Game;

/// <summary>Lets the whole picture tremble by moving the camera's share of the screen.</summary>
public sealed class ScreenShake : Component
{
    static readonly Rect wholeScreen = new(0, 0, 1, 1);

    Camera? cam;
    float shakeTime, fps = 90, shakeDelta = 0.008f, frameTime;
    bool isshakeCamera;

    public void StartShake(float fps, float shakeTime, Camera cam, float shakeDelta = 0.008f)
    {
        (this.fps, this.shakeTime, this.cam, this.shakeDelta) = (fps, shakeTime, cam, shakeDelta);
        (isshakeCamera, frameTime) = (true, 0);
    }

    protected override void Update()
    {
        if (!isshakeCamera || cam.Alive() is not { } camera) return;
        var delta = Object.Game.Clock.Delta;
        shakeTime -= delta;
        if (shakeTime <= 0)
        {
            camera.Viewport = wholeScreen;
            isshakeCamera = false;
            return;
        }
        frameTime += delta;
        if (frameTime <= 1.0 / fps) return;
        frameTime = 0;
        camera.Viewport = Jolted(shakeDelta);
    }

    public static Rect Jolted(float most) => new(SeenChance.Range(-most, most), SeenChance.Range(-most, most), 1, 1);
}

/// <summary>Throws the camera up and down and lets it come to rest. It stands on the object that carries the camera.</summary>
public sealed class ShakeCamera : TweenPosition
{
    // Up, down, and dying away.
    static readonly Curve swing = Curve.Through((0, 0), (0.12f, 1), (0.3f, -0.7f), (0.48f, 0.45f), (0.66f, -0.25f), (0.84f, 0.1f), (1, 0));

    static readonly PerGame<ShakeCamera?> running = new();
    static readonly PerGame<bool> shaking = new();

    public static ShakeCamera? shakeCamera => running.Value.Alive();

    /// <summary>The camera that follows stands still meanwhile.</summary>
    public static bool isshake { get => shaking.Value; private set => shaking.Value = value; }

    public static void StartShake(float strength, float time)
    {
        if (strength <= 0 || time <= 0 || shakeCamera is not { } shake) return;
        isshake = true;
        if (shake.Enabled && shake.To.Y > strength) return;      // the stronger one goes on
        (shake.IgnoreTimeScale, shake.From, shake.To, shake.Duration) = (false, Vector3.Zero, new Vector3(0, strength, 0), time);
        shake.Restart();
    }

    protected override void OnCreated()
    {
        (isshake, running.Value, Curve) = (false, this, swing);
        Finished.Add(() =>
        {
            Transform.Position = From;
            isshake = false;
        });
    }

    protected override void Update()
    {
        if (Object.Game.Clock.Scale > 0) base.Update();
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(running.Value, this)) return;
        (isshake, running.Value) = (false, null);
    }
}

/// <summary>Trembles for as long as somebody keeps asking for it.</summary>
public sealed class SC_shakeCamera : Component
{
    static readonly PerGame<bool> asked = new();

    const float fps = 60, shakeamp = 0.005f, OneBurst = 0.1f, FirstFrame = 0.01f;

    Camera? cam;
    float shakeTime = OneBurst, frameTime = FirstFrame;

    public static bool isshakeCamera => asked.Value;
    public static void shakeCamera() => asked.Value = true;

    protected override void OnStart() => cam = Camera.Main;

    protected override void Update()
    {
        if (!asked.Value || cam.Alive() is not { } camera) return;
        var delta = Object.Game.Clock.Delta;
        shakeTime -= delta;
        if (shakeTime <= 0)
        {
            camera.Viewport = new Rect(0, 0, 1, 1);
            asked.Value = false;
            (shakeTime, frameTime) = (OneBurst, FirstFrame);
            return;
        }
        frameTime += delta;
        if (frameTime <= 1 / fps) return;
        frameTime = 0;
        camera.Viewport = ScreenShake.Jolted(shakeamp);
    }
}

/// <summary>Asks for that tremble from some seconds after the scene's start on, for some seconds.</summary>
public sealed class shakecameraControl : Component
{
    public float StartTime = 2, shakeTime = 2;
    float time, Time0;
    bool end;

    protected override void Update()
    {
        if (end) return;
        var delta = Object.Game.Clock.Delta;
        time += delta;
        if (time < StartTime) return;
        Time0 += delta;
        SC_shakeCamera.shakeCamera();
        end = Time0 >= shakeTime;
    }
}
