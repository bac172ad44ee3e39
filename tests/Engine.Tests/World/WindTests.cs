namespace Bannerhall.Engine.Tests;

public class WindTests
{
    [Fact]
    public void Calm_triangles_come_first_and_loose_ones_follow_by_how_far_they_swing()
    {
        // Each triangle has three points of its own; the loosest of them counts.
        int[] looseness = [90, 0, 30, 0, 255];
        var mesh = new Mesh
        {
            Positions = new Vector3[15], Parts = [[.. Enumerable.Range(0, 15)]],
            Colors = [.. looseness.SelectMany(static loose => new[] { uint.MaxValue, (uint)(255 - loose) << 24, uint.MaxValue })],
        };

        var wind = new Wind(mesh);

        Assert.Equal([3, 4, 5, 9, 10, 11, 6, 7, 8, 0, 1, 2, 12, 13, 14], mesh.Parts[0]);
        Assert.Equal(6, wind.Calm(0, 0));
        Assert.Equal(9, wind.Calm(0, Wind.Reach * 0.2f));
        Assert.Equal(int.MaxValue, wind.Calm(0, 100));
    }
}
