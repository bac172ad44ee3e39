namespace Bannerhall.Game;

/// <summary>Asks for somebody's line-up before the fight for his seat. Robots fight at once.</summary>
sealed class OfficeChallenge
{
    FightforPlayerData? rival;

    static FightForData Data => ZORUR.GameDataMgr.fightforData;

    public void Begin(FightforPlayerData opponent)
    {
        Stop();
        if (opponent.isRealMan != 1)
        {
            Data.Challenge(opponent);
            return;
        }
        rival = opponent;
        ZEventCenter.AddEventListener(MsgHero.ProfileTold, ResPlayerInfo);
        MsgHero.Instance.ReqCheckPlayerInfo(opponent.id);
    }

    /// <summary>A profile that comes later starts no fight.</summary>
    public void Stop()
    {
        ZEventCenter.RemoveEventListener(MsgHero.ProfileTold, ResPlayerInfo);
        rival = null;
    }

    void ResPlayerInfo(ZEvent ev)
    {
        if (rival is not { } opponent || ZORUR.GameDataMgr.playerData.currentOtherPlayer?.roleId != opponent.id) return;
        Stop();
        Data.Challenge(opponent);
    }
}
