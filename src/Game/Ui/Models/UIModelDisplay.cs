namespace Bannerhall.Game;

public enum UIModelDisplayType
{
    MDT_Heros,      // and monsters
    MDT_Pet,
    MDT_End,        // none
}

/// <summary>A stage out of sight: models, and a camera that draws the shown one into a texture while a screen shows that.</summary>
public sealed class UIModelDisplay
{
    public const string Layer = "heroRt";
    public const float NormalSize = 1.4f;
    const int TextureWidth = 1280, TextureHeight = 720;

    readonly Dictionary<int, SceneObject> modelList = [];
    readonly SceneObject? light;
    int bindings, nextFigure = int.MinValue;

    /// <summary>Who shows the stage, the newest last, and how what he showed comes back once a newer one has gone.</summary>
    readonly List<(UIFBXDisplaySprite Screen, Func<int>? BringBack)> screens = [];

    /// <param name="height">Stages stand above one another, out of each other's view.</param>
    public UIModelDisplay(UIModelDisplayType type, SceneObject parent, float height, SceneObject? lights)
    {
        root = new SceneObject($"ModelDisplay_{type}", parent) { Layer = Layer, Active = false };
        root.Transform.LocalPosition = new Vector3(0, height, 0);
        var eye = new SceneObject("Camera", root) { Layer = Layer };
        camera = eye.Add<Camera>();
        (camera.Clear, camera.Background, camera.CullingMask) = (ClearMode.Color, Color.Clear, Layers.Bit(Layer));
        (camera.Orthographic, camera.Far, camera.Enabled) = (true, 10, false);
        camera.Target = new RenderTexture(TextureWidth, TextureHeight, root.Name);
        Look(new Vector3(0, 0, 5), NormalSize);
        if (lights == null) return;
        light = lights.Instantiate(root);
        CloseLight();
    }

    public SceneObject root { get; }
    public Camera camera { get; }
    public bool LightState { get; private set; }

    /// <summary>Models that are loaded, by their ids.</summary>
    public IReadOnlyDictionary<int, SceneObject> Models => modelList;

    /// <summary>Asks again for the model that was asked for last.</summary>
    public Action? Asked { private get; set; }

    /// <summary>At least one screen shows the stage.</summary>
    public bool Attached => bindings > 0;

    /// <summary>Several do, and see the same models.</summary>
    public bool Shared => bindings > 1;

    public void Attach()
    {
        bindings++;
        ShowIfAttached();
    }

    public void Detach()
    {
        bindings = Math.Max(0, bindings - 1);
        ShowIfAttached();
    }

    /// <summary>A screen shows the stage from now on. What a screen below shows there is remembered.</summary>
    /// <param name="modelId">Who was asked for last.</param>
    public void Lend(UIFBXDisplaySprite screen, int modelId)
    {
        if (screens is [.., var below]) screens[^1] = below with { BringBack = Remember(modelId) };
        screens.Add((screen, null));
        Asked = null;
    }

    /// <summary>The screen has closed: one below finds everything as it was, and gets the id of the model it asked for last.</summary>
    public int? TakeBack(UIFBXDisplaySprite screen)
    {
        var isNewest = screens is [.., var newest] && newest.Screen == screen;
        screens.RemoveAll(lent => lent.Screen == screen);
        return isNewest && screens is [.., var below] ? below.BringBack?.Invoke() : null;
    }

    /// <summary>Puts up what has loaded for a screen: at once, when those that lie over it have gone, or not at all when it has closed.</summary>
    public void WhenInFront(UIFBXDisplaySprite screen, Action putUp)
    {
        var place = screens.FindIndex(lent => lent.Screen == screen);
        if (place < 0) return;
        if (place == screens.Count - 1)
        {
            putUp();
            return;
        }
        var bringBack = screens[place].BringBack!;
        screens[place] = (screen, () =>
        {
            var modelId = bringBack();
            putUp();
            return modelId;
        });
    }

    Func<int> Remember(int modelId)
    {
        var (from, size, asked) = (camera.Transform.LocalPosition, camera.OrthographicSize, Asked);
        var shown = modelList.Values.Where(static model => model.Alive() is { Active: true })
            .Select(static model => (model, model.Transform.LocalPosition, model.Transform.LocalEuler, model.Transform.LocalScale)).ToArray();
        return () =>
        {
            HideAll();
            Look(from, size);
            Asked = asked;
            var isEmpty = true;
            foreach (var (model, at, turned, scale) in shown)
            {
                if (model == null || !modelList.ContainsValue(model)) continue;
                (model.Active, model.Transform.LocalPosition, model.Transform.LocalEuler, model.Transform.LocalScale) = (true, at, turned, scale);
                isEmpty = false;
            }
            if (isEmpty) asked?.Invoke();      // it was still loading, or had to make room
            return modelId;
        };
    }

    /// <summary>Draws one frame, shown or not.</summary>
    public void Render() => camera.Render();

    public void OpenLight() => SetLight(true);
    public void CloseLight() => SetLight(false);

    /// <summary>Looks at the stage from the front.</summary>
    public void Look(Vector3 from, float size)
    {
        camera.Transform.LocalPosition = from;
        camera.Transform.LocalEuler = new Vector3(0, 180, 0);
        camera.OrthographicSize = size;
    }

    /// <summary>Puts a model on the stage in place of one with the same id. Ids of heroes are above zero, those of a screen's own figures below.</summary>
    public void Add(int id, SceneObject model)
    {
        if (id < 0) HideHeroes();
        if (modelList.Remove(id, out var old)) old.Alive()?.Destroy();
        model.SetLayerBelow(Layer);
        model.Transform.SetParent(root.Transform, keepWorld: false);
        modelList.Add(id, model);
    }

    /// <summary>Puts a screen's own figure on the stage. It stays until the screen destroys it.</summary>
    public void Add(SceneObject figure)
    {
        foreach (var (id, model) in modelList)
            if (id < 0 && model == null) modelList.Remove(id);
        Add(nextFigure++, figure);
    }

    public void Clear()
    {
        foreach (var model in modelList.Values) model.Alive()?.Destroy();
        modelList.Clear();
    }

    /// <summary>Lets go of heroes; figures belong to their screens, which may still stand below.</summary>
    public void ClearHeroes()
    {
        foreach (var id in modelList.Keys.Where(static id => id >= 0).ToArray())
            if (modelList.Remove(id, out var model)) model.Alive()?.Destroy();
    }

    /// <summary>Has heroes whom an earlier screen showed make room for figures.</summary>
    public void HideHeroes()
    {
        foreach (var (id, model) in modelList)
            if (id >= 0 && model != null) model.Active = false;
    }

    public void HideAll()
    {
        foreach (var model in modelList.Values)
            if (model != null) model.Active = false;
    }

    void ShowIfAttached() => root.Active = camera.Enabled = Attached;

    void SetLight(bool isOn)
    {
        if (light.Alive() is not { } lamps) return;
        lamps.Active = LightState = isOn;
    }
}

/// <summary>The lamps that stand around a shown model while a stage is being played.</summary>
public sealed class HeroLights : Component
{
    protected override void OnCreated()
    {
        Lamp(new Vector3(1.6f, 1.6f, 2.4f), new Color(1, 0.88f, 0.7f), 0.35f);
        Lamp(new Vector3(-1.8f, 1.2f, -1.4f), new Color(0.55f, 0.7f, 1), 0.5f);
    }

    void Lamp(Vector3 at, Color color, float strength)
    {
        var lamp = new SceneObject("lamp", Object) { Layer = Object.Layer };
        lamp.Transform.LocalPosition = at;
        var light = lamp.Add<PointLight>();
        (light.Color, light.Range, light.Strength) = (color, 5, strength);
    }
}
