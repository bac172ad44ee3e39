namespace Bannerhall.Game;

/// <summary>Smears the picture away from a point.</summary>
public sealed class RadialMotionBlur : ImageEffect
{
    readonly Material material = new(Shader.RadialBlur);

    /// <summary>From the middle of the picture to the point, 1 at its edges.</summary>
    public Vector3 previewScale;
    public float maxVelocity;

    public override void OnRenderImage(RenderTexture source, RenderTexture destination)
    {
        material.SetVector("_blurCenter", new Vector4(0.5f - previewScale.X / 2, 0.5f + previewScale.Y / 2, 0, 0));
        material.SetFloat("_strength", maxVelocity * Strength);
        Graphics.Blit(source, destination, material);
    }

    const float Strength = 0.1f;
}

/// <summary>The death of a boss: time nearly stands still while the camera rushes there.</summary>
public sealed class TargetMotionBlur : Component
{
    const float timeScale = 0.2f, motionDuration = 1.2f;

    /// <summary>Half as high as a boss: with the feet in the middle of the picture, his head would be outside.</summary>
    const float Chest = 1.4f;

    RadialMotionBlur? motion;
    TweenPosition? push;
    Camera? camera;
    Vector3 targetPos;
    float sqrMinDistance, startDistance, startVelocity, endVelocity;

    public Action? fnFinish;

    protected override void OnEnable()
    {
        GameMgr.instance?.ReActiveGameSpeedBtn(false);
        ZAD.TimeMgr.AddTimeScale(timeScale, TimeMgr.TARGETMOTIONBLUR);
    }

    protected override void OnDisable()
    {
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.TARGETMOTIONBLUR);
        GameMgr.instance?.ReActiveGameSpeedBtn(true);
    }

    public void Init(Transform target, Camera camera, float minDistance, float startVelocity, float endVelocity)
    {
        (this.camera, targetPos, sqrMinDistance) = (camera, target.Position + Vector3.UnitY * Chest, minDistance * minDistance);
        (this.startVelocity, this.endVelocity) = (startVelocity, endVelocity);
        startDistance = Away - sqrMinDistance;

        var half = new Vector2(camera.PixelWidth, camera.PixelHeight) / 2;
        var seen = camera.WorldToScreen(targetPos);
        motion = camera.Object.GetOrAdd<RadialMotionBlur>();
        motion.previewScale = new Vector3((half.X - seen.X) / half.X, (half.Y - seen.Y) / half.Y, 1);
        motion.Enabled = true;
        SetStrength();

        push = camera.Object.GetOrAdd<TweenPosition>();
        (push.From, push.To, push.Duration) = (push.Value, targetPos - camera.Transform.Forward * minDistance, motionDuration);
        push.Finished.Clear();
        push.Finished.Add(Finish);
        push.Restart();
    }

    float Away => camera.Alive() is { } seen ? Vector3.DistanceSquared(seen.Transform.Position, targetPos) : 0;

    protected override void Update() => SetStrength();

    void SetStrength()
    {
        if (motion.Alive() is not { } blur) return;
        var left = Away - sqrMinDistance;
        blur.maxVelocity = Maths.Lerp(endVelocity, startVelocity, left == 0 ? 1 : 1 - startDistance / left);
    }

    void Finish()
    {
        if (push.Alive() is { } done) done.Object.Destroy(done);
        fnFinish?.Invoke();
        fnFinish = null;
        if (motion.Alive() is { } blur) blur.Enabled = false;
        Object.Destroy(this);
    }
}
