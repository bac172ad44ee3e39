namespace Bannerhall.Engine;

/// <summary>Shortest ways over a grid of open and closed cells, in eight directions and never past a closed corner.</summary>
sealed class GridSearch(int columns, int rows)
{
    const int Straight = 10, Diagonal = 14;

    readonly bool[] open = new bool[columns * rows];
    readonly int[] islands = new int[columns * rows];      // cells with the same number reach each other
    readonly int[] cost = new int[columns * rows];
    readonly int[] from = new int[columns * rows];
    readonly int[] seen = new int[columns * rows];
    readonly Waiting waiting = new();
    readonly List<int> way = [];
    readonly List<int> corners = [];
    readonly Stack<int> flood = new();
    int search;

    public int Columns => columns;
    public int Rows => rows;

    public bool IsOpen(int node) => open[node];
    public void SetOpen(int node, bool value) => open[node] = value;

    /// <summary>Finds out which cells reach each other. Call it after opening or closing any.</summary>
    public void FindIslands()
    {
        Array.Clear(islands);
        var island = 0;
        for (var start = 0; start < open.Length; start++)
        {
            if (!open[start] || islands[start] != 0) continue;
            islands[start] = ++island;
            flood.Push(start);
            while (flood.TryPop(out var node))
            {
                var x = node % columns;
                if (x > 0) Visit(node - 1);
                if (x < columns - 1) Visit(node + 1);
                if (node >= columns) Visit(node - columns);
                if (node < open.Length - columns) Visit(node + columns);
            }
        }

        void Visit(int node)
        {
            if (!open[node] || islands[node] != 0) return;
            islands[node] = island;
            flood.Push(node);
        }
    }

    public int NearestOpen(int node) => Nearest(node, 0);

    /// <summary>The cell nearest to a goal that can be reached from an open start.</summary>
    public int NearestOpenInReach(int node, int start) => Nearest(node, islands[start]);

    /// <summary>The cells where the way turns, the goal last and the start left out. Both must be on one island.</summary>
    public List<int> Search(int start, int goal)
    {
        corners.Clear();
        if (start != goal && !IsClear(start, goal)) Spread(start, goal);
        corners.Add(goal);
        return corners;
    }

    void Spread(int start, int goal)
    {
        search++;
        waiting.Clear();
        (cost[start], from[start], seen[start]) = (0, start, search);
        waiting.Add(start, 0);
        int goalX = goal % columns, goalY = goal / columns;
        while (waiting.TryTake(out var node, out var rank) && node != goal)
        {
            var y = node / columns;
            var x = node - y * columns;
            if (rank > cost[node] + Guess(x, y)) continue;      // a better way here was found since
            bool left = x > 0 && open[node - 1], right = x < columns - 1 && open[node + 1];
            bool down = y > 0 && open[node - columns], up = y < rows - 1 && open[node + columns];
            if (left) Try(node, x - 1, y, Straight);
            if (right) Try(node, x + 1, y, Straight);
            if (down) Try(node, x, y - 1, Straight);
            if (up) Try(node, x, y + 1, Straight);
            if (left && down) Try(node, x - 1, y - 1, Diagonal);
            if (right && down) Try(node, x + 1, y - 1, Diagonal);
            if (left && up) Try(node, x - 1, y + 1, Diagonal);
            if (right && up) Try(node, x + 1, y + 1, Diagonal);
        }
        Straighten(start, goal);

        void Try(int node, int x, int y, int step)
        {
            var next = y * columns + x;
            if (!open[next]) return;
            var total = cost[node] + step;
            if (seen[next] == search && cost[next] <= total) return;
            (cost[next], from[next], seen[next]) = (total, node, search);
            waiting.Add(next, total + Guess(x, y));
        }

        int Guess(int x, int y)
        {
            int dx = Math.Abs(x - goalX), dy = Math.Abs(y - goalY);
            return Straight * Math.Max(dx, dy) + (Diagonal - Straight) * Math.Min(dx, dy);
        }
    }

    // Leaves out every cell that can be passed by in a straight line.
    void Straighten(int start, int goal)
    {
        way.Clear();
        for (var node = goal; node != start; node = from[node]) way.Add(node);
        way.Add(start);
        way.Reverse();
        var here = 0;
        for (var i = 2; i < way.Count; i++)
        {
            if (IsClear(way[here], way[i])) continue;
            here = i - 1;
            corners.Add(way[here]);
        }
    }

    /// <summary>Whether a straight line between the middles of two cells touches open cells only.</summary>
    bool IsClear(int a, int b)
    {
        int x = a % columns, y = a / columns, goalX = b % columns, goalY = b / columns;
        int dx = Math.Abs(goalX - x), dy = Math.Abs(goalY - y);
        int stepX = Math.Sign(goalX - x), stepY = Math.Sign(goalY - y) * columns;
        var node = a;
        var lean = dx - dy;
        dx *= 2;
        dy *= 2;
        while (node != b)
        {
            if (!open[node]) return false;
            if (lean > 0)
            {
                node += stepX;
                lean -= dy;
            }
            else if (lean < 0)
            {
                node += stepY;
                lean += dx;
            }
            else
            {
                // Exactly through a corner: both neighbours must be open.
                if (!open[node + stepX] || !open[node + stepY]) return false;
                node += stepX + stepY;
                lean += dx - dy;
            }
        }
        return open[b];
    }

    int Nearest(int node, int island)
    {
        if (Fits(node)) return node;
        int x = node % columns, y = node / columns;
        var best = -1;
        var nearest = int.MaxValue;
        // Square rings around the cell; a further ring can't hold anything nearer than the ring's own distance.
        for (var ring = 1; ring < Math.Max(columns, rows) && ring * ring < nearest; ring++)
            for (var dy = -ring; dy <= ring; dy++)
            {
                if (y + dy < 0 || y + dy >= rows) continue;
                var step = Math.Abs(dy) == ring ? 1 : 2 * ring;
                for (var dx = -ring; dx <= ring; dx += step)
                {
                    if (x + dx < 0 || x + dx >= columns) continue;
                    var other = (y + dy) * columns + x + dx;
                    if (!Fits(other) || dx * dx + dy * dy >= nearest) continue;
                    nearest = dx * dx + dy * dy;
                    best = other;
                }
            }
        return best;

        bool Fits(int at) => open[at] && (island == 0 || islands[at] == island);
    }

    /// <summary>
    /// Cells to look at, cheapest first. One step never makes a way dearer than two diagonals, so a ring of few
    /// drawers, one for each price, holds them all; of equal ones the newest comes first, as it is furthest along.
    /// </summary>
    sealed class Waiting
    {
        const int Drawers = 64;

        readonly int[] tops = new int[Drawers];
        int[] nodes = new int[1024], below = new int[1024];
        int count, left, rank;

        public void Clear()
        {
            Array.Fill(tops, -1);
            (count, left, rank) = (0, 0, int.MaxValue);
        }

        public void Add(int node, int price)
        {
            if (count == nodes.Length)
            {
                Array.Resize(ref nodes, count * 2);
                Array.Resize(ref below, count * 2);
            }
            rank = Math.Min(rank, price);
            ref var top = ref tops[price & (Drawers - 1)];
            (nodes[count], below[count]) = (node, top);
            top = count++;
            left++;
        }

        public bool TryTake(out int node, out int price)
        {
            (node, price) = (0, 0);
            if (left == 0) return false;
            while (tops[rank & (Drawers - 1)] < 0) rank++;
            ref var top = ref tops[rank & (Drawers - 1)];
            (node, price) = (nodes[top], rank);
            top = below[top];
            left--;
            return true;
        }
    }
}
