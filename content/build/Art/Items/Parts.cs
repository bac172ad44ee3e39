namespace Bannerhall.ContentBuilder;

/// <summary>Finds the connected parts of an outline and gives each a material.</summary>
static class Parts
{
    /// <summary>A part at least this large, measured by the largest, counts as a piece of the main part.</summary>
    const float AlsoMain = .35f;

    /// <returns>The material at every cell, also just outside the outline.</returns>
    public static Material[] Assign(float[] cover, int side, Material[] materials)
    {
        var (part, sizes) = Find(cover, side);
        var chosen = new Material[sizes.Count];
        chosen[0] = materials[0];
        var order = Enumerable.Range(1, sizes.Count - 1).OrderByDescending(id => sizes[id]).ToArray();
        for (var rank = 0; rank < order.Length; rank++)
        {
            var isMain = rank == 0 || materials.Length == 1 || sizes[order[rank]] > sizes[order[0]] * AlsoMain;
            chosen[order[rank]] = isMain ? materials[0] : materials[1 + (rank - 1) % (materials.Length - 1)];
        }

        var result = new Material[part.Length];
        for (var i = 0; i < part.Length; i++) result[i] = chosen[part[i] != 0 ? part[i] : Nearby(part, i, side)];
        return result;
    }

    static (int[] Part, List<int> Sizes) Find(float[] cover, int side)
    {
        var part = new int[cover.Length];
        List<int> sizes = [0];
        var open = new Stack<int>();
        for (var start = 0; start < cover.Length; start++)
        {
            if (cover[start] < .5f || part[start] != 0) continue;
            var (id, size) = (sizes.Count, 0);
            Visit(start, id);
            while (open.TryPop(out var i))
            {
                size++;
                if (i % side > 0) Visit(i - 1, id);
                if (i % side < side - 1) Visit(i + 1, id);
                if (i >= side) Visit(i - side, id);
                if (i < cover.Length - side) Visit(i + side, id);
            }
            sizes.Add(size);
        }
        return (part, sizes);

        void Visit(int i, int id)
        {
            if (cover[i] < .5f || part[i] != 0) return;
            part[i] = id;
            open.Push(i);
        }
    }

    static int Nearby(int[] part, int i, int side)
    {
        for (var away = 1; away < 4; away++)
            foreach (var j in (ReadOnlySpan<int>)[i - away, i + away, i - away * side, i + away * side])
                if (j >= 0 && j < part.Length && part[j] != 0) return part[j];
        return 0;
    }
}
