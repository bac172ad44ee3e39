namespace Bannerhall.Game;

/// <summary>Asks for somebody's line-up before the fight for his seat. Robots fight at once.</summary>
sealed class OfficeChallenge
{
    readonly OneAnswer profile = new();

    static FightForData Data => ZORUR.GameDataMgr.fightforData;

    public void Begin(FightforPlayerData opponent)
    {
        Stop();
        if (opponent.isRealMan != 1)
        {
            Data.Challenge(opponent);
            return;
        }
        profile.WaitFor(MsgHero.ProfileTold, about: opponent.id, () => Data.Challenge(opponent));
        MsgHero.Instance.ReqCheckPlayerInfo(opponent.id);
    }

    /// <summary>A profile that comes later starts no fight.</summary>
    public void Stop() => profile.Forget();
}
