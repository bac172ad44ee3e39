namespace Bannerhall.Game;

public static class EList
{
    /// <summary>Adds what isn't in the list yet.</summary>
    public static void Add<T>(List<T> list, T item)
    {
        if (!list.Contains(item)) list.Add(item);
    }

    /// <summary>Puts greater items first and keeps the order of equal ones.</summary>
    public static void Sort<T>(List<T> list, Comparison<T> comparison)
    {
        for (var a = 0; a < list.Count - 1; a++)
        {
            if (comparison(list[a + 1], list[a]) <= 0) continue;
            Swap(list, a, a + 1);
            // All the way to the front: a comparison may contradict itself.
            for (var k = a; k > 0; k--)
                if (comparison(list[k], list[k - 1]) > 0) Swap(list, k, k - 1);
        }
    }

    public static void Swap<T>(List<T> list, int index1, int index2) => (list[index1], list[index2]) = (list[index2], list[index1]);
}

public static class EArray
{
    public static int IndexOf<T>(T[] array, T value) => Array.IndexOf(array, value);
}
