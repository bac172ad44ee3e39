/*
 * Checks the search for ways on a small square of ground and the agents that walk them. The
 * constructor lays the ground, `Wall` puts a barrier across it and `Scan` surveys both into
 * `NavGraph.Current`. A box that changes after the scan counts only once its area has been scanned
 * again. `FindPath` answers at once, while `Search` and `SearchPath` answer through a callback in
 * a later frame, so those tests step the game before they look.
 */
namespace Bannerhall.Engine.Tests;

public sealed class PathTests : EngineTest
{
    /// <summary>
    /// The box is 1 high with its middle at -0.5, so its top lies at y 0. It covers 0 to 20 in x
    /// and z, the same area that `Scan` surveys.
    /// </summary>
    public PathTests()
    {
        var ground = new SceneObject("ground") { Layer = "Ground" };
        ground.Transform.Position = new Vector3(10, -0.5f, 10);
        ground.Add<BoxCollider>().Size = new Vector3(20, 1, 20);
    }

    /// <summary>
    /// The smallest agent that can walk: it moves itself by the velocity the base class gives and
    /// counts how often it is told of its arrival.
    /// </summary>
    sealed class Walker : PathAgent
    {
        public int Arrivals;
        public override Vector3 FeetPosition => Transform.Position;
        protected override void OnTargetReached() => Arrivals++;
        protected override void Update() => Transform.Position += VelocityFrom(FeetPosition) * Object.Game.Clock.Delta;
    }

    /// <summary>A wall across the middle with a gap at its right end, or none.</summary>
    static BoxCollider Wall(float width)
    {
        // The wall starts at x 0, so 17 leaves a gap of 3 units at the right, and 20 shuts the
        // ground from side to side.
        var wall = new SceneObject("wall");
        wall.Transform.Position = new Vector3(width / 2, 1, 10);
        var box = wall.Add<BoxCollider>();
        box.Size = new Vector3(width, 2, 0.4f);
        return box;
    }

    /// <summary>
    /// Call it after the walls are up, as it records what stands there at that moment.
    /// </summary>
    static void Scan() => NavGraph.Current.Scan(new Rect(0, 0, 20, 20));

    [Fact]
    public void Ways_lead_around_walls_and_end_where_they_were_asked_to()
    {
        Wall(17);
        Scan();
        Vector3 from = new(3.1f, 0, 2.2f), to = new(3.3f, 0, 17.6f);
        var path = NavGraph.Current.FindPath(from, to);

        Assert.Equal((from, to), (path[0], path[^1]));
        // Two points would be a straight line through the wall, so a way around needs at least
        // three.
        Assert.InRange(path.Count, 3, 6);
        // Walks each leg in steps of a fiftieth, since both corners could be free while the line
        // between them cuts the wall.
        for (var i = 1; i < path.Count; i++)
            for (var by = 0f; by <= 1; by += 0.02f)
                Assert.True(NavGraph.Current.Nearest(Vector3.Lerp(path[i - 1], path[i], by)).IsWalkable,
                    $"the way from {path[i - 1]} to {path[i]} leads through the wall");
    }

    [Fact]
    public void Every_search_is_answered_once_in_the_next_frame_in_order_even_when_there_is_no_way()
    {
        Scan();
        var nowhere = new SceneObject("nowhere");
        List<(int Search, int Frame, int Corners)> answers = [];
        for (var i = 0; i < 3; i++)
        {
            // The callbacks run after the loop, when the shared `i` is 3; the copy keeps each
            // number apart.
            var search = i;
            NavGraph.Current.Search(new Vector3(2, 0, 2), new Vector3(5 + i, 0, 9), path => answers.Add((search, game.Clock.Frame, path.Count)));
        }
        Assert.Empty(answers);
        var asked = game.Clock.Frame;
        game.Step(0.03);
        game.Step(0.03);
        // Two frames have passed, yet all the answers must come from the first. A free way has 2
        // corners, its start and its end.
        Assert.Equal([(0, asked + 1, 2), (1, asked + 1, 2), (2, asked + 1, 2)], answers);

        answers.Clear();
        // With the ground switched off and scanned again nothing can be walked on. The search must
        // still answer, with an empty path.
        foreach (var ground in game.Objects.Roots.Where(static o => o.Name == "ground")) ground.Active = false;
        NavGraph.Current.Rescan();
        NavGraph.Current.Search(new Vector3(2, 0, 2), new Vector3(9, 0, 9), path => answers.Add((0, 0, path.Count)));
        game.StepFor(0.1);
        Assert.Equal([(0, 0, 0)], answers);
    }

    [Fact]
    public void A_listener_that_fails_costs_the_others_nothing()
    {
        var answered = 0;
        Log.Written += static (_, _, _) => { };
        // The failing listener is asked first, so the count shows that the next one still gets its
        // answer.
        NavGraph.Current.Search(default, Vector3.One, static _ => throw new InvalidOperationException("broken"));
        NavGraph.Current.Search(default, Vector3.One, _ => answered++);
        game.StepFor(0.1);
        Assert.Equal(1, answered);
    }

    [Fact]
    public void A_gate_closes_and_opens_the_way_when_its_box_is_looked_at_again()
    {
        var gate = Wall(20);
        // Switched off before the scan, so that the survey begins with an open way.
        gate.Enabled = false;
        Scan();
        Vector3 from = new(3, 0, 3), to = new(3, 0, 17);
        Assert.Equal(to, NavGraph.Current.FindPath(from, to)[^1]);

        gate.Enabled = true;
        NavGraph.Current.Rescan(gate.Bounds);
        Assert.True(NavGraph.Current.FindPath(from, to)[^1].Z < 10);      // as near as it gets

        // The bounds are taken while the gate is still on, so that the same area is looked at once
        // more without it.
        var box = gate.Bounds;
        gate.Enabled = false;
        NavGraph.Current.Rescan(box);
        Assert.Equal(to, NavGraph.Current.FindPath(from, to)[^1]);
    }

    /// <summary>
    /// At 0.3 seconds a frame the walker takes strides nine times as long as at 1/30, and still
    /// must not miss its target or arrive twice.
    /// </summary>
    [Theory]
    [InlineData(1 / 30.0)]
    [InlineData(0.3)]
    public void A_walker_arrives_once_whatever_the_frame_rate(double frame)
    {
        Wall(17);
        Scan();
        var walker = new SceneObject("walker").Add<Walker>();
        walker.Transform.Position = new Vector3(3, 0, 3);
        walker.Target = new SceneObject("marker").Transform;
        walker.Target.Position = new Vector3(4, 0, 17);
        List<int> corners = [];
        Action<List<Vector3>>? once = null;
        // Takes itself off the list while it is being called. The second callback must still get
        // its turn, and its negative count tells the two apart. The variable is declared first
        // because the lambda refers to it.
        once = path =>
        {
            corners.Add(path.Count);
            walker.RemovePathCallback(once!);
        };
        walker.AddPathCallback(once);
        walker.AddPathCallback(path => corners.Add(-path.Count));

        walker.SearchPath();
        Assert.True(walker.IsSearching);
        game.StepFor(frame * 2, frame);
        Assert.False(walker.IsSearching);
        Assert.Equal([walker.Path.Count, -walker.Path.Count], corners);

        game.StepFor(18, frame);
        Assert.Equal(1, walker.Arrivals);
        Assert.True(Vector3.Distance(walker.Transform.Position, walker.Target.Position) <= walker.ArrivalDistance + 0.01f);
    }

    [Fact]
    public void Of_two_searches_in_one_frame_the_last_one_counts()
    {
        Scan();
        var walker = new SceneObject("walker").Add<Walker>();
        walker.Target = new SceneObject("marker").Transform;
        List<Vector3> ends = [];
        walker.AddPathCallback(path => ends.Add(path[^1]));
        walker.Target.Position = new Vector3(5, 0, 5);
        walker.SearchPath();
        walker.Target.Position = new Vector3(9, 0, 9);
        walker.SearchPath();
        game.StepFor(0.2);
        // A new search replaces the one still waiting, so the callback hears only of the later
        // target.
        Assert.Equal([new Vector3(9, 0, 9)], ends);
    }
}
