namespace Bannerhall.Game;

/// <summary>What a pooled object does when it is handed out and when it is given back.</summary>
public interface IObject
{
    void Reset();
    void Cleanup();
}

/// <summary>Keeps a limited number of idle objects to hand out again, the last one given back first.</summary>
public static class ObjectPool<T> where T : IObject, new()
{
    sealed class State
    {
        public int MaxCount = 50;
        public int TotalCreated;
        public readonly Stack<T> Idle = new();
    }

    static readonly PerGame<State> pool = new(static () => new());

    public static int maxCount { get => pool.Value.MaxCount; set => pool.Value.MaxCount = value; }

    public static T GetObj()
    {
        var state = pool.Value;
        if (!state.Idle.TryPop(out var o))
        {
            o = new T();
            state.TotalCreated++;
        }
        o.Reset();
        return o;
    }

    public static void Recycle(T o)
    {
        o.Cleanup();
        var state = pool.Value;
        if (state.Idle.Count < state.MaxCount) state.Idle.Push(o);
    }

    public static int GetTotalCreated() => pool.Value.TotalCreated;
    public static int GetSize() => pool.Value.Idle.Count;

    public static void Cleanup()
    {
        pool.Value.Idle.Clear();
        pool.Value.TotalCreated = 0;
    }
}
