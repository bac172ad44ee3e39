namespace Bannerhall.Game;

/// <summary>When a talk has ended, what stands below this goes out, one child after the other. The object's name is the talk's number.</summary>
public sealed class GoneAfterTalk : Component
{
    const float Silence = 1, Pace = 0.25f;

    protected override void OnCreated() => ZEventCenter.AddEventListener(EventNameMgr.PLOT_END, OnTalkEnd);
    protected override void OnDestroyed() => ZEventCenter.RemoveEventListener(EventNameMgr.PLOT_END, OnTalkEnd);

    void OnTalkEnd(ZEvent ev)
    {
        if ($"{ev.arg}" != Name) return;
        var wait = Silence;
        foreach (var row in Transform.Children)
        {
            BehaviourUtil.DelayCall(wait, () => row.Alive()?.Object.Active = false);
            wait += Pace;
        }
    }
}
