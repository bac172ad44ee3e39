using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Time and speed of a battle between two line-ups. Who hasn't won when the time is over has lost.</summary>
sealed class DuelClock(Label time, Sprite speed, Label factor)
{
    const int HurryFrom = 10;

    int shown = -1;

    static LevelMgr Flow => ZORUR.LevelMgr;

    public void Begin()
    {
        ZAD.TimeMgr.AddTimeScale(Flow.GameSpeed, TimeMgr.GAMESPEED);
        speed.Object.Active = Flow.checkPointCfg is { isSpeedup: 1 };
        speed.OnEachTap(Faster);
        ShowSpeed();
    }

    public static void End() => ZAD.TimeMgr.DelTimeScale(0, TimeMgr.GAMESPEED);

    void Faster()
    {
        ZORUR.GameDataMgr.functionData.IsOpenGameSpeed(Flow.PaserGameSpeed(RunningGame.Current.Clock.Scale), isTip: true);      // says what is still locked
        Flow.SetGameSpeed(isAddTimeScale: true);
        ReplayMgr.Instance.AddData(null, new ReplayGameSpeed { gameSpeed = RunningGame.Current.Clock.Scale });
        ShowSpeed();
    }

    void ShowSpeed() => factor.Text = string.Create(CultureInfo.InvariantCulture, $"x{Flow.PaserGameSpeed(Flow.GameSpeed)}");

    /// <summary>Some skills forbid a change of speed for a moment.</summary>
    public void Allow(bool isUsable)
    {
        speed.SetTouchable(isUsable);
        JSUtil.SetHui(speed, isUsable);
    }

    public void Update()
    {
        if (GameMgr.instance is not { } battle) return;
        if (battle.time != shown) time.Text = JSUtil.GetTime(shown = battle.time);
        if (battle.time <= HurryFrom && time.Get<TweenColor>() is { Enabled: false } warning) warning.PlayForward();
        // A recorded battle ends as it did, however fast it is watched.
        if (battle is { isBattleEnd: false, time: < 1 } && NpcMgr.instance.GetAllMonsters().Count > 0 && !ReplayMgr.Instance.IsPlayREC)
            GameMgr.COMBAT_LOSE.Raise();
    }
}
