namespace Bannerhall.Game;

/// <summary>Activities have begun or changed.</summary>
public sealed class Push12602 : Message
{
    public ActivityInfo[] activityList;

    public sealed class ActivityInfo
    {
        public uint activityID, activityStartTime;
        public uint activityRealEndTime;      // its actions end
        public uint activityEndTime;          // it is no longer shown
        public uint activityShowFlag, newTip;
    }
}

/// <summary>An activity has ended.</summary>
public sealed class Push12604 : Message { public uint activityID; }
