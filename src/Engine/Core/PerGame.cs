using System.Runtime.CompilerServices;

namespace Bannerhall.Engine;

/// <summary>
/// A class-wide value that belongs to the running game, not to the process, so that many games live side by
/// side: <c>static readonly PerGame&lt;Foo?&gt; current = new();</c> stands where a static field would.
/// </summary>
public sealed class PerGame<T>
{
    readonly int slot = PerGameSlots.Next();
    readonly Func<T>? create;

    public PerGame() { }

    /// <param name="create">Makes the first value, once in each game, on first use.</param>
    public PerGame(Func<T> create) => this.create = create;

    public ref T Value
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get
        {
            var boxes = RunningGame.Current.PerGameBoxes;
            if (slot < boxes.Length && boxes[slot] is { } box) return ref Unsafe.As<StrongBox<T>>(box).Value!;
            return ref Create().Value!;
        }
    }

    StrongBox<T> Create()
    {
        var game = RunningGame.Current;
        lock (game.BoxesInMaking)      // a worker thread may be the first to ask, or ask at the same time
        {
            if (game.FindBox(slot) is StrongBox<T> known) return known;
            // Kept aside before it is filled: what the factory calls may ask for this very value.
            var box = new StrongBox<T>();
            game.BoxesInMaking[slot] = box;
            try
            {
                if (create != null) box.Value = create();
                game.SetBox(slot, box);
            }
            finally
            {
                game.BoxesInMaking.Remove(slot);
            }
            return box;
        }
    }
}

static class PerGameSlots
{
    static int last = -1;      // process-wide on purpose: a slot number means the same in every game
    public static int Next() => Interlocked.Increment(ref last);
}
