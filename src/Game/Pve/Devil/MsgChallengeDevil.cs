namespace Bannerhall.Game;

/// <summary>The devils of the island: who is free, attempts, and leave to begin a fight.</summary>
public sealed class MsgChallengeDevil : Handler<MsgChallengeDevil>
{
    public static readonly GameEvent EV_CHALLENGEDEVIL = new(nameof(EV_CHALLENGEDEVIL));
    public static readonly GameEvent EV_CHALLENGEDEVIL_RESETTIME = new(nameof(EV_CHALLENGEDEVIL_RESETTIME));
    public static readonly GameEvent<uint, uint> EV_CHALLENGEDEVIL_STARTBATTLE = new(nameof(EV_CHALLENGEDEVIL_STARTBATTLE));

    static ChallengeDevilData Devils => ZORUR.GameDataMgr.ChallengeDevilData;

    public void Init()
    {
        On<Response15804>(ResChallengeDevil);
        On<Response15805>(ResChallengeDevilResetTime);
        On<Response15806>(ResChallengeStartBattle);
    }

    public void ReqChallengeDevil() => Send(new Request15804());
    public void ReqChallengeDevilResetTime() => Pay(new Request15805());

    /// <summary>A second tap before the answer asks nothing.</summary>
    public void ReqChallengeStartBattle(uint bossID)
    {
        if (!IsAwaited<Request15806>()) Send(new Request15806 { bossID = bossID });
    }

    static void ResChallengeDevil(ServerMessage message)
    {
        if (message.Body<Response15804>() is not { } told) return;
        Devils.devilList.Clear();
        Devils.devilList.AddRange(told.devilUnitList ?? []);
        (Devils.curChallengeDevilTimes, Devils.curChallengeDevilResetTime) = ((int)told.challengeNum, (int)told.challengeNumTime);
        EV_CHALLENGEDEVIL.Raise();
    }

    static void ResChallengeDevilResetTime(ServerMessage message)
    {
        if (message.Body<Response15805>() is not { } told) return;
        (Devils.curChallengeDevilTimes, Devils.curChallengeDevilResetTime) = ((int)told.num, (int)told.time);
        EV_CHALLENGEDEVIL_RESETTIME.Raise();
    }

    static void ResChallengeStartBattle(ServerMessage message)
    {
        if (message.Body<Response15806>() is { } told && message.self is Request15806 ask) EV_CHALLENGEDEVIL_STARTBATTLE.Raise(told.type, ask.bossID);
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
