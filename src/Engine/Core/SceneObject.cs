namespace Bannerhall.Engine;

/// <summary>A thing in the scene: a name, a place in the tree, and the components that make it something.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<Component> components = [];
    bool activeSelf = true;
    string layer = Layers.Default;

    public SceneObject(string name = "", SceneObject? parent = null)
        : this(RunningGame.Current, name)
    {
        if (parent is { IsTemplate: true })
        {
            (IsTemplate, ActiveInHierarchy) = (true, false);
            parent.Transform.Adopt(Transform);
            return;
        }
        Game.Objects.Roots.Add(this);
        if (parent is not null) Transform.SetParent(parent.Transform, keepWorld: false);
    }

    SceneObject(RunningGame game, string name)
    {
        Game = game;
        Name = name;
        Id = game.Objects.NextId();
        Transform = new Transform(this);
    }

    public RunningGame Game { get; }
    public Transform Transform { get; private set; }
    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Unique in its game; never reused.</summary>
    public int Id { get; private set; }

    public string Layer
    {
        get => layer;
        set
        {
            layer = value;
            LayerBit = Layers.Bit(value);
        }
    }

    /// <summary>The layer as a mask with one bit, for cameras and ray casts.</summary>
    public uint LayerBit { get; private set; } = 1;

    /// <summary>A template is a pattern to copy: it is in no scene and none of its callbacks run.</summary>
    public bool IsTemplate { get; internal set; }

    /// <summary>Destroyed when this frame ends. Until then it is found, but nothing gives it a place any more.</summary>
    public bool IsGoing { get; internal set; }

    /// <summary>Survives the loading of other scenes. Means something on objects without a parent.</summary>
    public bool KeepAcrossScenes { get; set; }

    public SceneObject? Parent => Transform.Parent?.Object;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Whether the object itself is switched on; it shows only when its parents are too.</summary>
    public bool Active
    {
        get => activeSelf;
        set
        {
            if (activeSelf == value || IsDestroyed) return;
            activeSelf = value;
            RefreshActive();
        }
    }

    public bool ActiveInHierarchy { get; private set; } = true;

    /// <summary>The first component that is a T; T may be an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component made elsewhere. An object may hold several of one class.</summary>
    public Component Add(Component component)
    {
        component.Object = this;
        components.Add(component);
        if (!IsTemplate) component.Create();
        return component;
    }

    public List<T> GetAll<T>() where T : class
    {
        List<T> found = [];
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        return found;
    }

    /// <summary>Components of this object and everything below it, parents first.</summary>
    public List<T> GetAllBelow<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        Collect(this, found, includeInactive);
        return found;
    }

    public T? GetBelow<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).Object.GetBelow<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The nearest T on this object or a parent.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>A descendant by its exact path, such as "top/close_btn". Hidden ones are found too.</summary>
    public SceneObject? Find(string path) => Transform.Find(path)?.Object;

    /// <summary>The first descendant with this name, depth first; never the object itself.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in Transform.Children)
        {
            if (child.Object.Name == name) return child.Object;
            if (child.Object.FindDeep(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>A copy with all its components and children, named after the original with "(Clone)".</summary>
    public SceneObject Instantiate(SceneObject? parent = null)
    {
        var map = new CloneMap();
        var copy = Copy(RunningGame.Current, map);
        copy.Name = Name + "(Clone)";
        copy.Game.Objects.Roots.Add(copy);
        if (parent is not null) copy.Transform.SetParent(parent.Transform, keepWorld: false);
        map.Finish();
        copy.RefreshActive(force: true);
        copy.CreateComponents();
        return copy;
    }

    /// <summary>A new, empty template to put together; it never enters the scene, so worker threads may do it too.</summary>
    public static SceneObject NewTemplate(string name) =>
        new(RunningGame.Current, name) { IsTemplate = true, ActiveInHierarchy = false };

    /// <summary>Makes this object a pattern: it leaves the scene and only its copies live.</summary>
    public SceneObject MakeTemplate()
    {
        Transform.SetParent(null);
        Game.Objects.Roots.Remove(this);
        MarkTemplate();
        return this;
    }

    /// <summary>Takes the object out at the end of this frame; until then it is still found.</summary>
    public void Destroy() => Game.Objects.DestroyLater(this);

    /// <summary>Takes the object out after some game seconds.</summary>
    public void Destroy(float afterSeconds) => Game.Objects.DestroyLater(this, afterSeconds);

    public void DestroyNow() => Game.Objects.Destroy(this);

    public void Destroy(Component component) => Game.Objects.DestroyLater(component);

    /// <summary>Gives this object and everything below it a layer.</summary>
    public void SetLayerBelow(string name)
    {
        Layer = name;
        foreach (var child in Transform.Children) child.Object.SetLayerBelow(name);
    }

    public override string ToString() => Parent is { } parent ? $"{parent}/{Name}" : Name;

    internal void RefreshActive(bool force = false)
    {
        var active = activeSelf && !IsTemplate && (Transform.Parent?.Object.ActiveInHierarchy ?? true);
        if (active == ActiveInHierarchy && !force) return;
        ActiveInHierarchy = active;
        for (var i = 0; i < components.Count; i++) components[i].Refresh();
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++) children[i].Object.RefreshActive(force);
    }

    internal void CallParentChanged()
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i].Kind is { HearsParent: true }) components[i].CallParentChanged();
        foreach (var child in Transform.Children) child.Object.CallParentChanged();
    }

    internal void Forget(Component component) => components.Remove(component);

    void MarkTemplate()
    {
        IsTemplate = true;
        ActiveInHierarchy = false;
        foreach (var component in components) component.Refresh();
        foreach (var child in Transform.Children) child.Object.MarkTemplate();
    }

    SceneObject Copy(RunningGame game, CloneMap map)
    {
        var copy = new SceneObject(game, Name) { Tag = Tag, activeSelf = activeSelf, layer = layer, LayerBit = LayerBit, ActiveInHierarchy = false };
        copy.Transform.CopyPlace(Transform);
        map.Add(this, copy);
        foreach (var component in components)
        {
            if (component.IsDestroyed) continue;
            var twin = component.CloneFor(copy);
            copy.components.Add(twin);
            map.Add(component, twin);
        }
        foreach (var child in Transform.Children) copy.Transform.Adopt(child.Object.Copy(game, map).Transform);
        return copy;
    }

    void CreateComponents()
    {
        for (var i = 0; i < components.Count; i++) components[i].Create();
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++) children[i].Object.CreateComponents();
    }

    static void Collect<T>(SceneObject from, List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !from.ActiveInHierarchy) return;
        foreach (var component in from.components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in from.Transform.Children) Collect(child.Object, found, includeInactive);
    }
}

/// <summary>Which copy stands for which original while a tree of objects is copied.</summary>
public sealed class CloneMap
{
    readonly Dictionary<EngineObject, EngineObject> copies = new(ReferenceEqualityComparer.Instance);
    readonly List<Component> fresh = [];

    /// <summary>The copy of something inside the copied tree; anything outside stays as it is.</summary>
    public T? Of<T>(T? original) where T : EngineObject =>
        original is not null && copies.TryGetValue(original, out var copy) ? (T)copy : original;

    internal void Add(EngineObject original, EngineObject copy)
    {
        copies.Add(original, copy);
        if (copy is Component component) fresh.Add(component);
    }

    internal void Finish()
    {
        foreach (var component in fresh) component.FinishClone(this);
    }
}
