using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Draws what the cameras of a game see: first into textures, then onto the screen, lowest depth first.</summary>
public sealed class WorldRenderer : IFrameDrawer, IPictureDrawer
{
    readonly CardMeshes meshes = new();
    readonly MaterialPrograms programs;
    readonly EffectBatch effects;
    readonly Sky sky;
    readonly ShadowMap shadows = new();
    readonly ScreenPasses pictures;
    readonly StillPicture still;
    readonly List<ImageEffect> chain = [];
    readonly List<Renderer> solid = [], glowing = [], soft = [];
    readonly List<MeshRenderer> scenery = [];
    readonly List<float> distances = [];
    bool leavesNothingOut;

    public WorldRenderer()
    {
        Textures = new CardTextures();
        programs = new MaterialPrograms(Textures);
        pictures = new ScreenPasses(Textures);
        effects = new EffectBatch(Textures);
        sky = new Sky(Textures, pictures);
        still = new StillPicture(Textures);
    }

    /// <summary>Shared with whoever else draws: pictures that cameras draw into are found here.</summary>
    public CardTextures Textures { get; }

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Shadows that fall true to shape; without them each figure has a soft spot under it.</summary>
    public bool HasShadows { get; set; } = GraphicsCard.IsFine;

    public void Draw(RunningGame game)
    {
        DrawCalls = 0;
        Graphics.Drawer = this;
        Rlgl.DrawRenderBatchActive();
        Textures.Send();
        foreach (var camera in Camera.Asked)
            if (!camera.IsDestroyed && !camera.IsActiveAndEnabled) Draw(camera);
        Camera.Asked.Clear();
        foreach (var camera in Camera.All)
            if (camera.Target != null) Draw(camera);
        if (UiRoot.Current.Alive() is not { DrawList.CoversScreen: true }) DrawOntoScreen();
        LeaveAsFound();
        Textures.EndFrame();
        meshes.EndFrame();
        leavesNothingOut = false;
    }

    void DrawOntoScreen()
    {
        foreach (var camera in Camera.All)
            if (camera.Target == null && camera.Get<UiCamera>() is null) Draw(camera);      // the interface is drawn by its own drawer
    }

    /// <summary>Draws the effects on and below a host in the interface, over what the interface has drawn so far.</summary>
    public void DrawEffects(EffectHost host, Place place)
    {
        if (UiCamera.Current.Alive() is not { } ui) return;
        soft.Clear();
        Gather(host.Object);
        if (soft.Count == 0) return;
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        DrawCalls += effects.Draw(soft, new ViewInfo(ui.Lens, null), place.Alpha);
        LeaveAsFound();
    }

    public void Blit(Texture source, RenderTexture destination, Material? material, int pass)
    {
        DrawCalls++;
        pictures.Blit(source, destination, material, pass);
    }

    public void LeaveNothingOut() => leavesNothingOut = true;

    public void Prepare(Texture texture) => Textures.Prepare(texture);

    public bool IsPrepared => Textures.HasAll;

    public void Dispose()
    {
        // The game disposes of what it still holds, and by then the window is gone.
        if (RunningGame.HasCurrent && Graphics.Drawer == this) Graphics.Drawer = null;
        effects.Dispose();
        sky.Dispose();
        shadows.Dispose();
        pictures.Dispose();
        still.Dispose();
        programs.Dispose();
        meshes.Dispose();
        Textures.Dispose();
    }

    void Draw(Camera camera)
    {
        Sort(camera);
        if (solid.Count + glowing.Count + soft.Count == 0 && camera.Clear is ClearMode.DepthOnly or ClearMode.Nothing) return;
        chain.Clear();
        foreach (var component in camera.Object.Components)
            if (component is ImageEffect { IsActiveAndEnabled: true } effect) chain.Add(effect);

        // What is drawn for a screen of the interface stands in a studio, whatever the weather outside.
        var air = camera.Target == null ? Surroundings.Current.Alive() : null;
        var fineness = FinenessOf(camera);
        var view = new ViewInfo(camera, air, fineness);
        if (air is { HasSky: true } && camera.Clear == ClearMode.Sky) sky.Prepare(air);
        if (air != null && HasShadows && camera.Target == null) DrawCalls += shadows.Draw(view, solid, programs, meshes);
        view.Shadows = HasShadows && air != null && camera.Target == null ? shadows : null;

        var hasStill = MayKeepStill(view) && still.IsWorthIt(view, solid);
        if (hasStill) DrawStill(view);
        var isApart = hasStill || chain.Count > 0 || fineness < 1;
        var picture = isApart ? RenderTexture.GetTemporary(view.FullWidth, view.FullHeight) : camera.Target;
        Bind(picture, view);
        if (hasStill) still.CopyTo(picture!);
        else Clear(camera);
        BeginSolid();
        if (hasStill) DrawScenery(view, isCalm: false);
        foreach (var renderer in solid) DrawSolid(renderer, view);
        foreach (var renderer in solid)
            if (renderer is SkinnedRenderer figure) DrawInk(figure, view);
        if (!hasStill) DrawSky(view);

        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthMask();
        foreach (var renderer in glowing) DrawSolid(renderer, view);
        DrawCalls += effects.Draw(soft, view);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        if (isApart) RunChain(picture!, camera.Target, view);
    }

    // True shadows fall from who walks onto what stands, so there all of it is drawn anew.
    static bool MayKeepStill(ViewInfo view) =>
        !GraphicsCard.IsThere && view is { Air: not null, Shadows: null, Camera: { Target: null, Clear: ClearMode.Sky or ClearMode.Color } };

    /// <summary>Draws what stands still, unless that is done, and takes scenery out of the list of solid things.</summary>
    void DrawStill(ViewInfo view)
    {
        scenery.Clear();
        foreach (var renderer in solid)
            if (StillPicture.Holds(renderer)) scenery.Add((MeshRenderer)renderer);
        solid.RemoveAll(StillPicture.Holds);
        if (still.IsDrawn) return;
        Bind(still.Begin(view), view);
        Clear(view.Camera);
        BeginSolid();
        DrawScenery(view, isCalm: true);
        DrawSky(view);
    }

    static void BeginSolid()
    {
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
    }

    /// <param name="isCalm">What stands still; otherwise what the wind moves.</param>
    void DrawScenery(ViewInfo view, bool isCalm)
    {
        foreach (var renderer in scenery)
        {
            if (Drawable.Of(renderer, view.Eye, out _) is not { } mesh) continue;
            for (var part = 0; part < mesh.Parts.Length; part++)
            {
                var calm = StillPicture.CalmPoints(renderer, mesh, part, view);
                if (isCalm) DrawPart(renderer, view, mesh, part, default, to: calm);
                else DrawPart(renderer, view, mesh, part, default, from: calm);
            }
        }
    }

    void DrawSky(ViewInfo view)
    {
        if (view is { Camera.Clear: ClearMode.Sky, Air: { HasSky: true } air }) DrawCalls += sky.Draw(view, air);
    }

    /// <summary>Only what fills the window may be drawn coarser: what lies on top of it would cover it.</summary>
    static float FinenessOf(Camera camera)
    {
        if (camera.Target != null || camera.Clear is ClearMode.DepthOnly or ClearMode.Nothing) return 1;
        return camera.Object.Game.WorldResolution is var (width, _) ? Math.Min(1, (float)width / Raylib.GetRenderWidth()) : 1;
    }

    // Each effect draws from one picture into the next; the last result goes where the camera draws to.
    void RunChain(RenderTexture picture, RenderTexture? target, ViewInfo view)
    {
        foreach (var effect in chain)
        {
            var next = RenderTexture.GetTemporary(view.FullWidth, view.FullHeight);
            effect.OnRenderImage(picture, next);
            RenderTexture.ReleaseTemporary(picture);
            picture = next;
        }
        pictures.Show(picture, target, target?.Width ?? Raylib.GetRenderWidth(), target?.Height ?? Raylib.GetRenderHeight());
        RenderTexture.ReleaseTemporary(picture);
        DrawCalls++;
    }

    void Gather(SceneObject from)
    {
        if (!from.ActiveInHierarchy) return;
        var components = from.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Renderer { IsActiveAndEnabled: true } renderer || renderer is MeshRenderer or SkinnedRenderer or BlobShadow) continue;
            soft.Add(renderer);
        }
        foreach (var child in from.Transform.Children) Gather(child.Object);
    }

    void Sort(Camera camera)
    {
        solid.Clear();
        glowing.Clear();
        soft.Clear();
        var frustum = new Frustum(camera.View * camera.Projection);
        foreach (var renderer in Renderer.All)
        {
            if ((renderer.Object.LayerBit & camera.CullingMask) == 0 || !frustum.Sees(renderer.Bounds)) continue;
            if (camera.Target == null && !leavesNothingOut && renderer is SkinnedRenderer && !HasSkin(renderer)) continue;
            if (renderer is not (MeshRenderer or SkinnedRenderer))
            {
                if (!renderer.IsInInterface) soft.Add(renderer);
            }
            else if (renderer.SharedMaterial is { } material) (MaterialPrograms.IsGlowing(material) ? glowing : solid).Add(renderer);
        }
        SortByDistance(camera.Transform.Position);
    }

    // Who comes into the city is seen a moment later if his skin is not there yet. Pictures of somebody wait for it.
    bool HasSkin(Renderer figure)
    {
        var isReady = true;
        foreach (var material in figure.SharedMaterials) isReady &= Textures.IsReady(material.MainTexture);
        return isReady;
    }

    // The nearest first: what they hide costs next to nothing. The ground lies under everything, so it comes last.
    void SortByDistance(Vector3 eye)
    {
        distances.Clear();
        foreach (var renderer in solid)
            distances.Add(renderer.SharedMaterial!.Shader.Name == Shader.Ground ? float.MaxValue : Vector3.DistanceSquared(renderer.Bounds.Center, eye));
        CollectionsMarshal.AsSpan(distances).Sort(CollectionsMarshal.AsSpan(solid));
    }

    void DrawSolid(Renderer renderer, ViewInfo view)
    {
        var mesh = Drawable.Of(renderer, view.Eye, out var skin);
        if (mesh is null) return;
        for (var part = 0; part < mesh.Parts.Length; part++) DrawPart(renderer, view, mesh, part, skin);
    }

    void DrawPart(Renderer renderer, ViewInfo view, Mesh mesh, int part, ReadOnlySpan<Matrix4x4> skin, int from = 0, int to = int.MaxValue)
    {
        if (from >= to) return;
        var materials = renderer.SharedMaterials;
        programs.Use(materials[Math.Min(part, materials.Length - 1)], view, renderer.Transform.World, skin, mesh.Influences);
        meshes.Draw(mesh, part, from, to);
        DrawCalls++;
    }

    /// <summary>Far figures are too small for a line around them.</summary>
    static readonly float inkReach = GraphicsCard.IsThere ? 26 : 18;

    void DrawInk(SkinnedRenderer figure, ViewInfo view)
    {
        var distance = Vector3.Distance(figure.Bounds.Center, view.Eye);
        if (distance > inkReach || Drawable.Of(figure, view.Eye, out var skin) is not { } mesh) return;
        // About as wide as a pixel or two, whatever the distance.
        var thick = Math.Clamp(distance * 0.0011f, 0.003f, 0.009f);
        var materials = figure.SharedMaterials;
        for (var part = 0; part < mesh.Parts.Length; part++)
        {
            var material = materials[Math.Min(part, materials.Length - 1)];
            if (!MaterialPrograms.HasInk(material)) continue;
            DrawCalls++;
            programs.UseForInk(material, view, figure.Transform.World, skin, mesh.Influences, thick);
            meshes.Draw(mesh, part);
        }
    }

    void Bind(RenderTexture? target, ViewInfo view)
    {
        if (target == null) Rlgl.DisableFramebuffer();
        else Rlgl.EnableFramebuffer(Textures.FramebufferOf(target));
        Rlgl.Viewport(view.X, view.Y, view.Width, view.Height);
    }

    static void Clear(Camera camera)
    {
        if (camera.Clear == ClearMode.Nothing) return;
        var keepsColors = camera.Clear == ClearMode.DepthOnly;
        if (keepsColors) Rlgl.ColorMask(false, false, false, false);
        var color = camera.Background.ToRgba32();
        Rlgl.ClearColor((byte)color, (byte)(color >> 8), (byte)(color >> 16), (byte)(color >> 24));
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        if (keepsColors) Rlgl.ColorMask(true, true, true, true);
    }

    // The interface is drawn next, with the window library's own state.
    static void LeaveAsFound()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.SetCullFace(CullBack);
        Rlgl.EnableBackfaceCulling();
    }

    internal const int CullFront = 0, CullBack = 1;
}
