namespace Bannerhall.LocalServer;

/// <summary>Begins the new day also for those who play through the morning and ask for nothing.</summary>
sealed class Mornings : Feature
{
    const int BetweenLooks = 5;

    public override void Greet(Player player) => Always(BetweenLooks, () =>
    {
        foreach (var online in World.Players.Online) online.BeginDay(World);
    });
}
