namespace Bannerhall.Game;

/// <summary>
/// A desktop has no notifications of its own kind: while the game runs, it says itself what it was to be reminded of.
/// </summary>
public sealed class DesktopReminders : Component
{
    const int Hour = 3600, Soon = 600;
    const int MealLasts = 2 * Hour;

    /// <summary>Times are the server's; every 0 seconds means once.</summary>
    sealed record Alarm(string Text, double At, double Every);

    readonly Dictionary<int, Alarm> alarms = [];
    double lookAt;
    bool isQuiet;

    protected override void OnCreated()
    {
        var host = SdkHost.Current;
        var others = host.Answer;
        host.Answer = call => Take(call) ? null : others?.Invoke(call);
        host.HasReminders = true;
    }

    protected override void Update()
    {
        if (alarms.Count == 0) return;      // and the game may only just begin
        var now = ZAD.TimeMgr.serverTime;
        if (now < lookAt) return;
        lookAt = now + 1;
        foreach (var (id, alarm) in alarms.ToArray())
        {
            if (now < alarm.At) continue;
            if (alarm.Every == 0) alarms.Remove(id);
            else alarms[id] = alarm with { At = alarm.At + alarm.Every };
            if (alarm.Every == 0 || now - alarm.At < MealLasts) Say(id, alarm);      // only meals come again, and the machine may have slept through one
        }
    }

    /// <summary>Newcomers have no way yet to the meals, nor to the snatching that energy is for.</summary>
    static bool LeadsSomewhere(int id) => (PushType)id switch
    {
        PushType.Power => true,
        PushType.Energy => IsOpen(Function.Snatching),
        _ => IsOpen(Function.Events),
    };

    static bool IsFull(PushType what)
    {
        return what switch { PushType.Power => Player.Tili >= Player.UpVigour, PushType.Energy => Player.Jingli >= Player.UpEnergy, _ => false };
    }

    void Say(int id, Alarm alarm)
    {
        if (!isQuiet && Player.ID != 0 && LeadsSomewhere(id)) FloatTextMgr.Show(alarm.Text);
    }

    bool Take(HostCall call)
    {
        var now = ZAD.TimeMgr.serverTime;
        switch (call)
        {
            case { Method: "addOnceAlarm", Arguments: [int id, _, string text, _, long delay] }: alarms[id] = new(text, now + delay, 0); return true;
            case { Method: "addRepeatAlarm", Arguments: [int id, _, string text, _, _, int hour, int minute, int hours] }:
                var left = GameDay.Midnight((long)now) + hour * Hour + minute * 60 - now;
                alarms[id] = new(text, now + (left < 0 ? left + GameDay.Length : left), hours * Hour);
                return true;
            case { Method: "cancelAlarm", Arguments: [int id] }:
                // Stamina is full before its reminder is due whenever the server is the first to know. Else the player wants none.
                if (alarms.Remove(id, out var cancelled) && cancelled.At - now < Soon && IsFull((PushType)id)) Say(id, cancelled);
                return true;
            case { Method: "setUseDND", Arguments: [bool isOn] }: isQuiet = !isOn; return true;
            default: return false;
        }
    }
}
