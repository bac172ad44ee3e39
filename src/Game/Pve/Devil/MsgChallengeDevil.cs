namespace Bannerhall.Game;

/// <summary>The devils of the island: who is free, attempts, and leave to begin a fight.</summary>
public sealed class MsgChallengeDevil : Handler<MsgChallengeDevil>
{
    public const string EV_CHALLENGEDEVIL = nameof(EV_CHALLENGEDEVIL), EV_CHALLENGEDEVIL_RESETTIME = nameof(EV_CHALLENGEDEVIL_RESETTIME);
    public const string EV_CHALLENGEDEVIL_STARTBATTLE = nameof(EV_CHALLENGEDEVIL_STARTBATTLE);

    static ChallengeDevilData Devils => ZORUR.GameDataMgr.ChallengeDevilData;

    public void Init()
    {
        On<Response15804>(ResChallengeDevil);
        On<Response15805>(ResChallengeDevilResetTime);
        On<Response15806>(ResChallengeStartBattle);
    }

    public void ReqChallengeDevil() => Send(new Request15804());
    public void ReqChallengeDevilResetTime() => Send(new Request15805());
    public void ReqChallengeStartBattle(uint bossID) => Send(new Request15806 { bossID = bossID });

    static void ResChallengeDevil(ServerMessage message)
    {
        if (message.Body<Response15804>() is not { } told) return;
        Devils.devilList.Clear();
        Devils.devilList.AddRange(told.devilUnitList ?? []);
        (Devils.curChallengeDevilTimes, Devils.curChallengeDevilResetTime) = ((int)told.challengeNum, (int)told.challengeNumTime);
        Raise(EV_CHALLENGEDEVIL);
    }

    static void ResChallengeDevilResetTime(ServerMessage message)
    {
        if (message.Body<Response15805>() is not { } told) return;
        (Devils.curChallengeDevilTimes, Devils.curChallengeDevilResetTime) = ((int)told.num, (int)told.time);
        Raise(EV_CHALLENGEDEVIL_RESETTIME);
    }

    static void ResChallengeStartBattle(ServerMessage message)
    {
        if (message.Body<Response15806>() is { } told && message.self is Request15806 ask) Raise(EV_CHALLENGEDEVIL_STARTBATTLE, told.type, ask.bossID);
    }
}

/// <summary>What the player knows of the devils.</summary>
public sealed class ChallengeDevilData
{
    public readonly List<Response15804.DevilUnit> devilList = [];

    /// <summary>Attempts left, and when the next one comes back, in server seconds.</summary>
    public int curChallengeDevilTimes, curChallengeDevilResetTime;

    /// <summary>The boss of the devil that is fought. The battle's end is reported with it.</summary>
    public int curChallengeBossID;

    /// <summary>That fight begins as soon as there are attempts again.</summary>
    public bool isJumpBattle;
}

partial class GameDataMgr
{
    public ChallengeDevilData ChallengeDevilData;
}
