using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>One run of an activity, in the server's seconds.</summary>
/// <param name="Ends">Until then it can be played, and for some days more it may be looked at.</param>
/// <param name="Leaves">When it is seen no more.</param>
public sealed record RunningEvent(JSCActivityCfg Row, long Begins, long Ends, long Leaves)
{
    public uint Id => (uint)Row.id;
    public ActitityType Type => (ActitityType)Row.type;

    /// <summary>What always runs has none, and clients show no countdown.</summary>
    public bool HasEnd => Row.enableType != EventCalendar.Ever;

    /// <summary>No next run of it will begin anew.</summary>
    public bool ComesOnce => Row.enableType == EventCalendar.Ever || Row is { enableType: EventCalendar.SinceOpening, limitDays: 0 };
}
