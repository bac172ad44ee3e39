namespace Bannerhall.LocalServer;

/// <summary>Whoever watches the countdown to his next point has it when that ends, not only with the next beat of his connection.</summary>
sealed class StaminaClock : Feature
{
    public override void Greet(Player player) => Always(1, () =>
    {
        foreach (var online in World.Players.Online.Where(online => online.IsPointDue(World))) World.Watched(online).Recover(World);
    });
}
