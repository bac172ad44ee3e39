namespace Bannerhall.Game;

// Small parts that models, effects and interface objects carry to change by themselves.

/// <summary>Runs a mesh through all colours, by where it stands.</summary>
public sealed class ColorChanger : Component
{
    Mesh? mesh;

    protected override void OnStart() => mesh = ColorChangerVertex.OwnMesh(this);

    protected override void Update()
    {
        if (mesh == null) return;
        Array.Fill(mesh.Colors, ColorChangerVertex.At(Transform.Position.Length() / 3, (float)Object.Game.Clock.TimeSinceSceneLoad));
        mesh.Version++;
    }
}

/// <summary>Runs a mesh through all colours, each point by its own place. For small meshes.</summary>
public sealed class ColorChangerVertex : Component
{
    Mesh? mesh;

    protected override void OnStart() => mesh = OwnMesh(this);

    protected override void Update()
    {
        if (mesh == null) return;
        var time = (float)Object.Game.Clock.TimeSinceSceneLoad;
        for (var i = 0; i < mesh.Positions.Length; i++) mesh.Colors[i] = At(mesh.Positions[i].Length(), time);
        mesh.Version++;
    }

    internal static uint At(float place, float time) =>
        new Color(MathF.Abs(MathF.Sin(place + time)), MathF.Abs(MathF.Sin(place + 0.45f * time)), MathF.Abs(MathF.Sin(place + 1.2f * time))).ToRgba32();

    /// <summary>A copy that only this object draws.</summary>
    internal static Mesh? OwnMesh(Component part)
    {
        if (part.Get<MeshRenderer>() is not { Mesh: { } shared } renderer) return null;
        renderer.Mesh = new Mesh
        {
            Positions = shared.Positions, Normals = shared.Normals, Uvs = shared.Uvs, Parts = shared.Parts, Bounds = shared.Bounds,
            Colors = new uint[shared.Positions.Length],
        };
        return renderer.Mesh;
    }
}

/// <summary>Lets a texture flow over its mesh.</summary>
public sealed class UVAnimation : Component
{
    Material? _mat;
    Vector2 m_offset;

    /// <summary>Stands still while the game does.</summary>
    public bool pauseTimer;
    public Vector2 uvDefaultTiling = Vector2.One, uvDefaultOffset, uvOffsetSpeed;
    public Color matDefaultColor = Color.White;

    protected override void OnCreated()
    {
        if (Get<Renderer>() is not { } renderer) Enabled = false;
        else renderer.Material?.SetColor("_TintColor", matDefaultColor);
    }

    protected override void OnStart()
    {
        m_offset = uvDefaultOffset;
        _mat = Get<Renderer>()?.SharedMaterial;
        if (_mat != null) (_mat.TextureOffset, _mat.TextureScale) = (m_offset, uvDefaultTiling);
    }

    protected override void Update()
    {
        if (uvOffsetSpeed == Vector2.Zero) return;
        var clock = Object.Game.Clock;
        m_offset += uvOffsetSpeed * (pauseTimer ? clock.Delta : clock.UnscaledDelta);
        m_offset = new Vector2(Wrap(m_offset.X), Wrap(m_offset.Y));
        if (_mat != null) _mat.TextureOffset = m_offset;
    }

    static float Wrap(float value) => value > 1 ? value - 1 : value < -1 ? value + 1 : value;
}

/// <summary>Shows the pictures of a sheet one after another, the lowest row first.</summary>
public sealed class UvTexAnimator : Component
{
    Picture? tex;

    public float tileX = 4, tileY = 6, fps = 10;

    protected override void OnStart() => tex = Get<Picture>();

    protected override void Update()
    {
        if (tex.Alive() is not { } picture) return;
        var frame = (int)(Object.Game.Clock.Time * fps) % (int)(tileX * tileY);
        picture.UvRect = new Rect(frame % (int)tileX / tileX, frame / (int)tileX / tileY, 1 / tileX, 1 / tileY);
    }
}

/// <summary>An after-image: fades and is gone.</summary>
public sealed class GhostItem : Component
{
    MeshRenderer? meshRenderer;
    double deleteTime;
    float duration;

    public void Show(MeshRenderer renderer, float seconds) => (meshRenderer, duration, deleteTime) = (renderer, seconds, Object.Game.Clock.Time + seconds);

    protected override void Update()
    {
        var left = (float)(deleteTime - Object.Game.Clock.Time);
        if (left <= 0) Object.Destroy();
        else if (meshRenderer.Alive()?.Material is { } material) material.SetColor("_RimColor", material.GetColor("_RimColor").WithAlpha(left / duration));
    }
}

/// <summary>Lets a dead unit fade, frame by frame.</summary>
public sealed class MonsterDeadFadeTimed : Component
{
    Material[] skins = [];
    float m_fTime = 1, fadeSpeed;

    public void Start_time(float Fadetime)
    {
        skins = Object.GetBelow<Renderer>()?.Materials ?? [];
        fadeSpeed = 1f / ((Object.Game.TargetFrameRate > 0 ? Object.Game.TargetFrameRate : 30) * Fadetime);
    }

    protected override void Update()
    {
        m_fTime -= fadeSpeed;
        if (m_fTime <= 0) return;
        foreach (var skin in skins) skin.SetFloat("_Alpha", m_fTime);
    }
}

/// <summary>Lets a texture run down its mesh.</summary>
public sealed class AnimationScrollTexture1 : Component
{
    public float Speed = 0.25f;

    protected override void FixedStep()
    {
        if (Get<Renderer>()?.Material is { } material) material.TextureOffset = new Vector2(0, -(float)Object.Game.Clock.Time * Speed);
    }
}

#pragma warning disable CS8981      // a lower-case name is what templates know it by
/// <summary>Takes its object out some seconds after it came.</summary>
public sealed class siwangjiaoben : Component
{
    public float deadTime;

    protected override void OnCreated() => Object.Destroy(deadTime);
}
#pragma warning restore CS8981

/// <summary>Two sets of materials for one model: usual and highlighted.</summary>
public sealed class HeorSetMaterial : Component
{
    public Material[] NormalMat = [], GaoguangMat = [];
    public SkinnedRenderer? CurRender;

    public void SetMaterials(bool isGaoguang)
    {
        if (CurRender.Alive() is { } body) body.SharedMaterials = isGaoguang ? GaoguangMat : NormalMat;
    }

    protected override void OnCloned(CloneMap map) => CurRender = map.Of(CurRender);
}

/// <summary>The interface's mark on a unit that has been locked on to.</summary>
public sealed class suodingEff : Component
{
    static readonly Vector3 offset = new(0, 0.5f, 0);

    public Transform? targetTf;

    protected override void FixedStep()
    {
        if (targetTf.Alive() is { } followed) Transform.Position = UI3DWidgetMgr.WorldToNgui(followed.Position + offset);
    }
}

/// <summary>Hides its object once something has come near it.</summary>
public sealed class DistanceWatcher : Component
{
    const float Near = 2;      // squared

    public Transform? reference;

    protected override void Update()
    {
        if (reference.Alive() is not { } watched || Vector3.DistanceSquared(watched.Position, Transform.Position) < Near) Object.Active = false;
    }
}

/// <summary>A named point of a model that things are hung on.</summary>
public class BipPoint : Component
{
    public bool IsShow => Object.Active;
    public void Show(bool isShow) => Object.Active = isShow;
}

public sealed class BonePoint : BipPoint;
