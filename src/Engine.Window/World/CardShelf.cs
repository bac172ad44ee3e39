using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Bannerhall.Engine.Window;

/// <summary>
/// What the card holds for objects of the game. That keeps no object alive: when a scene has gone, what was drawn for it goes too.
/// Other threads may ask whether something is there.
/// </summary>
sealed class CardShelf<TKey, TValue>(Action<TValue> free) where TKey : class where TValue : class
{
    readonly ConditionalWeakTable<TKey, TValue> values = [];
    readonly List<(WeakReference<TKey> Key, TValue Value)> all = [];

    public bool TryGet(TKey key, [NotNullWhen(true)] out TValue? value) => values.TryGetValue(key, out value);

    /// <summary>Frees what was there for the object.</summary>
    public TValue Put(TKey key, TValue value)
    {
        if (values.TryGetValue(key, out var old))
        {
            all.RemoveAll(entry => entry.Value == old);
            free(old);
        }
        values.AddOrUpdate(key, value);
        all.Add((new WeakReference<TKey>(key), value));
        return value;
    }

    /// <summary>Frees what belongs to objects that are gone, and what is no longer needed.</summary>
    public void Clear(Func<TKey, TValue, bool> isDone) => all.RemoveAll(entry =>
    {
        if (entry.Key.TryGetTarget(out var key))
        {
            if (!isDone(key, entry.Value)) return false;
            values.Remove(key);
        }
        free(entry.Value);
        return true;
    });
}
