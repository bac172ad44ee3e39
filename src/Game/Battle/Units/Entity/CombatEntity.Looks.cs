namespace Bannerhall.Game;

/// <summary>How a special state is drawn: after-images, giant shadow and bloom take their values from one of these.</summary>
public sealed record shaderBuff
{
    public float duration = 2, interval = 0.3f, Intension = 0.1f, susanooScale = 1;
    public Color _RimColor = new(0.5f, 0.5f, 0.5f, 0.5f);
    public Color _bloomColor;
    public Vector3 offset;
    public Vector2 _blurCenter;
}

/// <summary>After-images, the giant shadow, bloom, size and hidden parts.</summary>
public partial class CombatEntity
{
    const float ScalesPerSecond = 2;      // a change of size takes half a second

    /// <summary>A giant shadow around the unit that copies it.</summary>
    public SceneObject? susanooObj { get; private set; }

    public float scale;
    public float modelScale, beforModelScale, modelScaleBetweenValue, curModelScaleValue;
    public Color _RimColor = Color.Black;
    public float _RimPower, _EmissionP;

    readonly List<shaderBuff> ghostShowList = [], susanooList = [], bloomList = [];
    readonly List<SkinnedRenderer> hiddenParts = [];
    ModelScaleTween modelScaleTween;
    shaderBuff? ghost, giant, glow;
    BloomEffect? curBloom;
    float lastTime;
    Vector3 lastPos;

    void ShaderBuffInit()
    {
        ghostShowList.Add(new());
        susanooList.Add(new());
        susanooList.Add(new() { susanooScale = 1.8f, Intension = 0.4f, offset = new(0, 0.1f, 0) });      // a giant behind its hero
        bloomList.Add(new() { _RimColor = Color.Black, _bloomColor = new(0.3f, 0, 1), Intension = 0.5f, _blurCenter = new(0.1f, 0.5f) });
    }

    void UpdateLooks()
    {
        if (ghost != null) GhostUpdate(ghost);
        if (giant != null) SusanooUpdate(giant);
        if (glow != null && curBloom.Alive() is { } bloom) bloom.bloomFactor = glow.Intension + PingPong(Now * 3, 0.6f);
    }

    void EndLooks()
    {
        ExitGhost();
        ExitSusanoo();
        ExitPartBloom();
    }

    void ForgetLooks()
    {
        EndLooks();
        susanooList.Clear();
        ghostShowList.Clear();
        bloomList.Clear();
    }

    public void EnterGhost(int index) => ghost = ghostShowList.ElementAtOrDefault(index);
    public void ExitGhost() => ghost = null;

    // A walking unit leaves fading copies of its pose behind.
    void GhostUpdate(shaderBuff look)
    {
        if (lastPos == position) return;
        lastPos = position;
        if (Now - lastTime < look.interval) return;
        lastTime = Now;
        foreach (var body in bodies)
        {
            if (body.IsDestroyed || body.SharedMaterial is not { } skin) continue;
            var pose = new Mesh();
            body.Bake(pose);
            var image = new SceneObject("afterimage");
            image.Transform.LocalScale = body.Transform.LocalScale;
            image.Transform.Position = body.Transform.Position;
            image.Transform.Rotation = body.Transform.Rotation;
            var renderer = image.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (pose, Ghostly(skin, look));
            image.Add<GhostItem>().Show(renderer, look.duration);
        }
    }

    /// <summary>A shadow several times the unit's size copies all it does.</summary>
    public void EnterSusanoo(int index)
    {
        ExitSusanoo();
        giant = susanooList.ElementAtOrDefault(index);
        if (giant == null || UnitTemplates.Find(icon) is not { } template) return;
        var copy = template.Instantiate();
        copy.Transform.LocalScale = Transform.LocalScale * giant.susanooScale;
        foreach (var body in copy.GetAllBelow<SkinnedRenderer>())
            if (body.SharedMaterial is { } skin) body.Material = Ghostly(skin, giant);
        copy.Active = IsShowRender;
        susanooObj = copy;
    }

    void SusanooUpdate(shaderBuff look)
    {
        if (susanooObj.Alive() is not { } copy) return;
        if (characterAnim.Alive() is { } animation) copy.GetBelow<ClipPlayer>()?.Play(animation.curAniName);
        copy.Transform.Position = position + look.offset;
        copy.Transform.Rotation = Transform.Rotation;
    }

    public void ExitSusanoo()
    {
        giant = null;
        if (susanooObj.Alive() is { } copy)
        {
            ZAD.EffectMgr.TakeOff(InstanceId, copy);
            copy.DestroyNow();
        }
        susanooObj = null;
    }

    public void EnterPartBloom(int index)
    {
        glow = bloomList.ElementAtOrDefault(index);
        if (glow == null || Camera.Main is not { } camera) return;
        curBloom = camera.Object.GetOrAdd<BloomEffect>();
        (curBloom.colorThreshold, curBloom.bloomColor) = (glow._RimColor, glow._bloomColor);
        (curBloom.bloomFactor, curBloom.blurCenter) = (glow.Intension, glow._blurCenter);
    }

    public void ExitPartBloom()
    {
        glow = null;
        if (curBloom.Alive() is { } bloom) bloom.Object.Destroy(bloom);
        curBloom = null;
    }

    static Material Ghostly(Material skin, shaderBuff look)
    {
        var material = new Material(skin) { Shader = Shader.Find(Shader.Ghost)! };
        material.SetFloat("_Intension", look.Intension);
        material.SetColor("_RimColor", look._RimColor);
        return material;
    }

    static float PingPong(float time, float height) => height - MathF.Abs(time % (height * 2) - height);

    /// <summary>Hides the body, perhaps after a while; the unit goes on.</summary>
    public void SetDistortion(bool isShow, float delayTime)
    {
        if (delayTime == 0) Distort(isShow);
        else Later(delayTime, () => Distort(isShow));
    }

    void Distort(bool isShow)
    {
        IsShowRender = isShow;
        ShowBodies(isShow);
    }

    /// <summary>Grows or shrinks to <see cref="modelScale"/>; at once when it was the last size asked for.</summary>
    public void SetModelScale()
    {
        if (modelScale == beforModelScale)
        {
            if (modelScaleTween != ModelScaleTween.None || Transform.LocalScale.X == modelScale) return;
            Resize(modelScale);
            return;
        }
        curModelScaleValue = Transform.LocalScale.X;
        modelScaleTween = modelScale > beforModelScale ? ModelScaleTween.Larger : ModelScaleTween.Small;
        modelScaleBetweenValue = modelScale - beforModelScale;
        beforModelScale = modelScale;
    }

    void UpdateScale(float delta)
    {
        if (modelScaleTween == ModelScaleTween.None) return;
        curModelScaleValue += modelScaleBetweenValue * delta * ScalesPerSecond;
        if (modelScaleTween == ModelScaleTween.Larger ? curModelScaleValue >= modelScale : curModelScaleValue <= modelScale)
        {
            curModelScaleValue = modelScale;
            modelScaleTween = ModelScaleTween.None;
        }
        Resize(curModelScaleValue);
    }

    void Resize(float size)
    {
        Transform.LocalScale = new Vector3(size);
        UpdateYPos();
    }

    public void SetHidePart(int hide)
    {
        if (hide == 1 && hiddenParts.Count == 0)
        {
            if (Object.FindDeep("zhurong")?.Get<SkinnedRenderer>() is not { } part)
            {
                EDebug.Log(Name + "未找到隐藏组件");
                return;
            }
            part.Enabled = false;
            hiddenParts.Add(part);
        }
        if (hide != 0) return;
        foreach (var part in hiddenParts) part.Enabled = true;
        hiddenParts.Clear();
    }

    public void SetNotSelected(bool p)
    {
        isNotSelected = p;
        if (Object.Get<BoxCollider>() is { } touchable) touchable.Enabled = !p;
        if (!ZAD.CameraShotMgr.isCameraShotRunning) blood?.SetHpShow(!p);
        ShowShadow(!p);
    }

    void ShowShadow(bool isShow)
    {
        if (Object.Get<BlobShadow>() is { } shadow) shadow.Enabled = isShow;
        if (ring.Alive() is { } feet) feet.Active = isShow;
    }
}
