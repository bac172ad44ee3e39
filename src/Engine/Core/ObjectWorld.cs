/*
 * Keeps a game's root objects, calls components in the phases of a frame and carries out
 * destruction. RunningGame.Step drives it: FixedStep as often as the clock asks, perhaps not at
 * all, then Update, LateUpdate and EndFrame. Join enters a component in the call lists its Kind
 * asks for, and Leave takes it out. Each of the three call phases first runs Start, so a component
 * that joins during Update is started before LateUpdate. DestroyLater only queues, and EndFrame
 * passes what is due to Destroy.
 */
namespace Bannerhall.Engine;

/// <summary>All objects of a game, and the lists of those that want to hear of each frame.</summary>
public sealed class ObjectWorld
{
    readonly RunningGame game;
    readonly List<Component> starting = [];
    readonly CallList<UpdateCall> updating = new();
    readonly CallList<LateUpdateCall> updatingLate = new();
    readonly CallList<FixedStepCall> steppingFixed = new();
    readonly List<EngineObject> doomed = [];
    /// <summary>
    /// At is a moment on the game's clock, not a remaining time.
    /// </summary>
    readonly List<(EngineObject Object, double At)> doomedLater = [];
    int lastId;

    internal ObjectWorld(RunningGame game) => this.game = game;

    /// <summary>Objects without a parent, in the order they came.</summary>
    public List<SceneObject> Roots { get; } = [];

    /// <summary>The first active object with this name, or at this path from a root ("UI Root/Camera").</summary>
    public SceneObject? Find(string path)
    {
        foreach (var root in Roots)
        {
            if (!root.ActiveInHierarchy) continue;
            if (root.Name == path) return root;
            // For "UI Root/Camera" and a root named "UI Root", the character at index 7 is the
            // slash and "Camera" is looked up below that root. When nothing active is found there,
            // the next root gets its turn.
            if (path.Length > root.Name.Length && path[root.Name.Length] == '/' && path.StartsWith(root.Name, StringComparison.Ordinal)
                && root.Find(path[(root.Name.Length + 1)..]) is { ActiveInHierarchy: true } found) return found;
        }
        // Root names were compared first, so a root wins over a deeper object of the same name.
        return path.Contains('/') ? null : FindActive(path);
    }

    internal int NextId() => Interlocked.Increment(ref lastId);

    internal void Join(Component component)
    {
        // A component that joins again after its start isn't started twice.
        if (!component.HasStarted) starting.Add(component);
        if (component.Kind.Updates) updating.Add(component);
        if (component.Kind.UpdatesLate) updatingLate.Add(component);
        if (component.Kind.StepsFixed) steppingFixed.Add(component);
    }

    /// <summary>
    /// The starting list is left alone, since Start itself passes over what isn't listening.
    /// </summary>
    internal void Leave(Component component)
    {
        if (component.Kind.Updates) updating.Remove(component);
        if (component.Kind.UpdatesLate) updatingLate.Remove(component);
        if (component.Kind.StepsFixed) steppingFixed.Remove(component);
    }

    internal void FixedStep()
    {
        Start();
        steppingFixed.Call(game.Options.OutlivesFaults);
    }

    internal void Update()
    {
        Start();
        updating.Call(game.Options.OutlivesFaults);
    }

    internal void LateUpdate()
    {
        Start();
        updatingLate.Call(game.Options.OutlivesFaults);
    }

    internal void EndFrame()
    {
        for (var i = 0; i < doomedLater.Count; i++)
        {
            if (doomedLater[i].At > game.Clock.Time) continue;
            doomed.Add(doomedLater[i].Object);
            // Stepping back makes the loop look at the entry that has just moved into this place.
            doomedLater.RemoveAt(i--);
        }
        // Count is read anew each round, so what a destruction callback dooms at once still goes
        // in this same loop.
        for (var i = 0; i < doomed.Count; i++) Destroy(doomed[i]);
        doomed.Clear();
    }

    internal void DestroyLater(EngineObject o, float after = 0)
    {
        if (after > 0)
        {
            doomedLater.Add((o, game.Clock.Time + after));
            return;
        }
        doomed.Add(o);
        if (o is SceneObject whole) whole.IsGoing = true;
    }

    internal void Destroy(EngineObject o)
    {
        // An object may be queued twice, or go with its parent first; the second call then does
        // nothing.
        if (o.IsDestroyed) return;
        if (o is SceneObject whole)
        {
            var parent = whole.Transform.Parent;
            DestroyBelow(whole);
            // Only the top of the destroyed tree is unhooked; the objects below stay linked to one
            // another.
            if (parent is null) Roots.Remove(whole);
            else parent.Abandon(whole.Transform);
        }
        else if (o is Component component)
        {
            component.CallDestroyed();
            component.IsDestroyed = true;
            component.Object.Forget(component);
        }
    }

    internal void DestroyAll()
    {
        while (Roots.Count > 0) Destroy(Roots[^1]);
    }

    void DestroyBelow(SceneObject o)
    {
        if (o.IsDestroyed) return;
        for (var i = 0; i < o.Components.Count; i++)
        {
            var component = o.Components[i];
            // Called before the mark is set, so the component doesn't yet count as destroyed while
            // it hears of its end.
            component.CallDestroyed();
            component.IsDestroyed = true;
        }
        o.IsDestroyed = true;
        o.Transform.IsDestroyed = true;
        var children = o.Transform.Children;
        for (var i = 0; i < children.Count; i++) DestroyBelow(children[i].Object);
    }

    void Start()
    {
        // What starts may add more that wants to start before the same phase.
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            if (component.HasStarted || !component.IsListening) continue;
            // Set before the call, so a start that throws isn't tried again.
            component.HasStarted = true;
            if (!component.Kind.Starts) continue;
            try
            {
                component.CallStart();
            }
            catch (Exception error) when (game.Options.OutlivesFaults)
            {
                Log.Exception(error);
            }
        }
        // Those passed over are dropped too, and must join again to be started.
        starting.Clear();
    }

    SceneObject? FindActive(string name)
    {
        foreach (var root in Roots)
            if (Below(root) is { } found) return found;
        return null;

        SceneObject? Below(SceneObject o)
        {
            // An inactive object hides its whole branch from the search.
            if (!o.ActiveInHierarchy) return null;
            if (o.Name == name) return o;
            foreach (var child in o.Transform.Children)
                if (Below(child.Object) is { } found) return found;
            return null;
        }
    }

    /// <summary>A call as a type, not a delegate: the loop below is then compiled for each with the call inlined.</summary>
    interface ICall { static abstract void On(Component component); }
    readonly struct UpdateCall : ICall { public static void On(Component component) => component.CallUpdate(); }
    readonly struct LateUpdateCall : ICall { public static void On(Component component) => component.CallLateUpdate(); }
    readonly struct FixedStepCall : ICall { public static void On(Component component) => component.CallFixedStep(); }

    /// <summary>Components called once a frame in the order they joined; they may come and go while it runs.</summary>
    sealed class CallList<TCall> where TCall : struct, ICall
    {
        /// <summary>
        /// A null is a gap left by Remove. For the others, places holds the index here, and gaps
        /// counts the nulls.
        /// </summary>
        readonly List<Component?> members = [];
        readonly Dictionary<Component, int> places = new(ReferenceEqualityComparer.Instance);
        int gaps;

        public void Add(Component component)
        {
            // Joining twice changes nothing; joining after a Remove puts the component at the end.
            if (places.TryAdd(component, members.Count)) members.Add(component);
        }

        public void Remove(Component component)
        {
            if (!places.Remove(component, out var place)) return;
            // Taking the entry out would shift those behind it, and a Call under way would skip
            // one.
            members[place] = null;
            gaps++;
        }

        public void Call(bool outlivesFaults)
        {
            var end = members.Count;      // who joins during this frame is called from the next one on
            // Both loops share i, so the try is entered anew only after a fault. If the member at
            // 2 throws, the outer loop goes on at 3.
            for (var i = 0; i < end; i++)
                try
                {
                    for (; i < end; i++)
                        if (members[i] is { } member) TCall.On(member);
                }
                catch (Exception error) when (outlivesFaults)
                {
                    Log.Exception(error);      // and on with the one behind it
                }
            // Closing waits until the loop is over because it moves members. With 17 gaps, a list
            // of 60 is closed (17 > 15), one of 100 isn't (17 < 25).
            if (gaps > 16 && gaps > members.Count / 4) Close();
        }

        void Close()
        {
            members.RemoveAll(static m => m is null);
            // The order is kept but the indexes have changed, so each place is written again.
            for (var i = 0; i < members.Count; i++) places[members[i]!] = i;
            gaps = 0;
        }
    }
}
