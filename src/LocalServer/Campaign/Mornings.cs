namespace Bannerhall.LocalServer;

/// <summary>Begins the new day also for those who play through the morning and ask for nothing.</summary>
sealed class Mornings : Feature
{
    const int BetweenLooks = 5;

    bool isLooking;

    public override void Greet(Player player)
    {
        if (isLooking) return;
        isLooking = true;
        World.Agenda.After(BetweenLooks, Look);
    }

    void Look()
    {
        World.Agenda.After(BetweenLooks, Look);
        foreach (var player in World.Players.Online) player.BeginDay(World);
    }
}
