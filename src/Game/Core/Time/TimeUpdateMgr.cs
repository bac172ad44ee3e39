/*
 * Runs repeating timers on game time: the manager registers itself with AllUpdate when
 * constructed, and each ZUpdate ticks its timers in the order they were added.
 */
namespace Bannerhall.Game;

/// <summary>Calls something again and again, with a period in game seconds.</summary>
public sealed class TimeUpdateVo
{
    Action? action;
    double curTime;

    public TimeUpdateVo(float milliseconds, Action? action)
    {
        delay = milliseconds / 1000;
        this.action = action;
    }

    /// <summary>The period in seconds.</summary>
    public double delay { get; private set; }

    public void SetDelay(double milliseconds)
    {
        delay = milliseconds / 1000;
        curTime = 0;
    }

    public void Tick()
    {
        curTime += RunningGame.Current.Clock.Delta;
        if (curTime < delay) return;
        // The excess is dropped: with a period of 1 s and frames of 0.4 s, it fires at 1.2 s and
        // counts from 0 again.
        curTime = 0;
        action?.Invoke();
    }

    public void Clear()
    {
        action = null;
        delay = curTime = 0;
    }
}

/// <summary>Runs the repeating timers.</summary>
public sealed class TimeUpdateMgr : IZUpdate
{
    readonly List<TimeUpdateVo> timeVoList = [];

    public TimeUpdateMgr() => Init();

    public void Init() => AllUpdate.AddUpdate(this);
    public void AddTimeVo(TimeUpdateVo vo) => timeVoList.Add(vo);
    public void RemoveVo(TimeUpdateVo vo) => timeVoList.Remove(vo);

    public void ZUpdate()
    {
        // Counts by index because an action may add or remove timers during the pass, which would
        // make a foreach throw.
        for (var i = 0; i < timeVoList.Count; i++) timeVoList[i].Tick();
    }

    public void Clear()
    {
        AllUpdate.RemoveUpdate(this);
        timeVoList.Clear();
    }
}
