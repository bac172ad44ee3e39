namespace Bannerhall.Game;

// One claim at a time: the next waits until the rewards have been seen, or for some seconds.
partial class TaskData
{
    const float LongestWait = 5;

    public bool isRwarding;
    public float lastRwardTime;

    /// <summary>Whether this task can be claimed now.</summary>
    public bool MayClaim(TaskUnit unit)
    {
        var now = (float)RunningGame.Current.Clock.RealTime;
        if (now - lastRwardTime > LongestWait) (lastRwardTime, isRwarding) = (now, false);
        return unit.state == MissionRecord.Completed && !isRwarding;
    }
}
