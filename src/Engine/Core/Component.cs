using System.Collections;

namespace Bannerhall.Engine;

/// <summary>
/// A part of a scene object. Override what you need; only what is overridden costs anything in a frame.
/// Order: OnCreated (inside AddComponent or Instantiate), OnEnable, OnStart before the first Update.
/// </summary>
public abstract class Component : EngineObject
{
    bool enabled = true;
    internal ComponentKind Kind = null!;
    internal bool IsListening;      // OnEnable has run and OnDisable has not
    internal bool HasStarted;
    internal bool HasBeenCreated;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public string Name { get => Object.Name; set => Object.Name = value; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (HasBeenCreated) Refresh();
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Object.ActiveInHierarchy;

    protected virtual void OnCreated() { }
    protected virtual void OnEnable() { }
    protected virtual void OnDisable() { }
    protected virtual void OnStart() { }
    protected virtual void Update() { }
    protected virtual void LateUpdate() { }
    protected virtual void FixedStep() { }
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Called on a copy, whose fields are those of the original as they stand: point references at the copied
    /// objects (<see cref="CloneMap.Of{T}"/>), copy lists, and let go of listeners that code added.
    /// </summary>
    protected virtual void OnCloned(CloneMap map) { }

    /// <summary>Called when the object's parent, or a parent's parent, has changed.</summary>
    protected virtual void OnParentChanged() { }

    public T? Get<T>() where T : class => Object.Get<T>();
    public T Add<T>() where T : Component, new() => Object.Add<T>();

    /// <summary>Starts a routine that ends with this component's object or when the object is hidden.</summary>
    public Routine StartRoutine(IEnumerator steps) => Object.Game.Routines.Start(steps, this);
    public void StopRoutine(Routine? routine) => Object.Game.Routines.Stop(routine);
    public void StopRoutine(IEnumerator steps) => Object.Game.Routines.Stop(steps);
    public void StopAllRoutines() => Object.Game.Routines.StopOwnedBy(this);

    internal void Create()
    {
        Kind = ComponentKind.Of(GetType());
        HasBeenCreated = true;
        OnCreated();
        Refresh();
    }

    /// <summary>Brings the callbacks in line with whether the component is enabled and its object shown.</summary>
    internal void Refresh()
    {
        var active = IsActiveAndEnabled;
        if (active == IsListening || !HasBeenCreated) return;
        IsListening = active;
        if (active)
        {
            Object.Game.Objects.Join(this);
            OnEnable();
        }
        else
        {
            OnDisable();
            Object.Game.Objects.Leave(this);
        }
    }

    internal void CallStart() => OnStart();
    internal void CallUpdate() => Update();
    internal void CallLateUpdate() => LateUpdate();
    internal void CallFixedStep() => FixedStep();
    internal void CallParentChanged() => OnParentChanged();

    internal void CallDestroyed()
    {
        if (IsListening)
        {
            IsListening = false;
            OnDisable();
            Object.Game.Objects.Leave(this);
        }
        if (HasBeenCreated) OnDestroyed();
    }

    internal Component CloneFor(SceneObject owner)
    {
        var copy = (Component)MemberwiseClone();
        copy.Object = owner;
        copy.IsListening = copy.HasStarted = copy.HasBeenCreated = false;
        return copy;
    }

    internal void FinishClone(CloneMap map) => OnCloned(map);
}

/// <summary>Which per-frame callbacks a component class overrides, found out once.</summary>
sealed class ComponentKind
{
    static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, ComponentKind> kinds = new();

    public readonly bool Starts, Updates, UpdatesLate, StepsFixed, HearsParent;

    ComponentKind(Type type)
    {
        Starts = Overrides(type, "OnStart");
        Updates = Overrides(type, "Update");
        UpdatesLate = Overrides(type, "LateUpdate");
        StepsFixed = Overrides(type, "FixedStep");
        HearsParent = Overrides(type, "OnParentChanged");
    }

    public static ComponentKind Of(Type type) => kinds.GetOrAdd(type, static t => new ComponentKind(t));

    static bool Overrides(Type type, string method) => type.GetMethod(method,
        System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
}
