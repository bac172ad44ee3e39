namespace Bannerhall.Game;

/// <summary>One spin of the wheel.</summary>
/// <param name="npcType">How many times as much copper the wave drops; <see cref="DailyTurntableMgr.Boss"/> means that the chief comes.</param>
/// <param name="RoundIndex">Where the inner ring stops.</param>
/// <param name="npcNum">How many enemies come.</param>
/// <param name="NumIndex">Where the outer ring stops, and the wave that comes.</param>
public sealed record TurntableUnit(int npcType, int RoundIndex, int npcNum, int NumIndex);

/// <summary>The spins of a copper challenge. All are rolled when the battle begins.</summary>
public sealed class DailyTurntableMgr
{
    public static readonly GameEvent SpinAsked = new(EventNameMgr.EV_DAILY_OPEN_ZHUANPAN);

    /// <summary>How much the next wave carries, which it is, and how many spins are left.</summary>
    public static readonly GameEvent<int, int, int> SpinEnded = new(EventNameMgr.EV_DAILY_ZHUANPAN_PLAY_END);

    public const int MAX_ZHUANPAN_COUNT = 5, Boss = 10;
    const int BossChance = 11, BossWave = 12, BossSector = 2;      // of the last spin, in hundredths
    const float OpensAfter = 3;

    static readonly int[] _waiceNpcNum = [2, 4, 6, 8, 9, 10, 13, 14, 16, 17, 18, 20];
    static readonly int[] _neiceNpcType = [1, 1, Boss, 4, 3, 2, 2, 1];

    List<TurntableUnit> _zhuanpanList = [];
    uint openPanelDelayId;

    /// <summary>Spins made.</summary>
    public int CurCount { get; private set; }
    public TurntableUnit? CurTurntableData { get; private set; }

    public int SurpCount => MAX_ZHUANPAN_COUNT - CurCount;
    public int WaiceScaleNum => _waiceNpcNum.Length;
    public int NeiceScaleNum => _neiceNpcType.Length;

    public void Init()
    {
        ZEventCenter.RemoveEventListener(SpinAsked, OpenZhuanpanPanel);
        ZEventCenter.AddEventListener(SpinAsked, OpenZhuanpanPanel);
        var random = RunningGame.Current.Random;
        _zhuanpanList = [.. Enumerable.Range(1, MAX_ZHUANPAN_COUNT).Select(spin => Roll(isLast: spin == MAX_ZHUANPAN_COUNT, random.Range))];
    }

    /// <param name="draw">Gives a number from the first one on and below the second.</param>
    public static TurntableUnit Roll(bool isLast, Func<int, int, int> draw)
    {
        if (isLast && draw(0, 100) < BossChance) return new(Boss, BossSector, 1, BossWave);
        var wave = draw(0, _waiceNpcNum.Length);
        var enemies = _waiceNpcNum[wave];
        var most = enemies < 10 ? 4 : enemies < 17 ? 2 : 1;      // the more come, the less each carries
        var end = _neiceNpcType.Length;
        var sector = draw(0, end);
        while (_neiceNpcType[sector] > most) sector = draw(0, --end);      // ends: the first sector always fits
        return new(_neiceNpcType[sector], sector, enemies, wave);
    }

    /// <summary>Nobody spins for a battle that has ended meanwhile: its result is there to be read.</summary>
    void OpenZhuanpanPanel() => openPanelDelayId = BehaviourUtil.DelayCall(OpensAfter, static () =>
    {
        if (GameMgr.instance is { isBattleEnd: false }) Screens.OpenDailyZhuanpanFace();
    });

    /// <summary>Tells the battle what the next spin will show.</summary>
    public TurntableUnit PlayRotate()
    {
        var spin = CurTurntableData = _zhuanpanList[CurCount++];
        SpinEnded.Raise(spin.npcType, spin.NumIndex, SurpCount);
        return spin;
    }

    /// <summary>The battle is over.</summary>
    public void Clear()
    {
        ZEventCenter.RemoveEventListener(SpinAsked, OpenZhuanpanPanel);
        BehaviourUtil.StopRoutine(openPanelDelayId);
        (CurCount, openPanelDelayId) = (0, 0);
        _zhuanpanList = [];
    }
}

partial class ZORUR
{
    DailyTurntableMgr dailyTurntableMgr;
    public static DailyTurntableMgr DailyTurntableMgr => zad.dailyTurntableMgr;
}
