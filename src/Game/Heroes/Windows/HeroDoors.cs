namespace Bannerhall.Game;

/// <summary>The hall's doors, before a new hero enters: the light in the gap tells how rare he is, then they open.</summary>
[Template("UI/Heroes/HeroComposeFace", "doors_go")]
public sealed partial class HeroDoors : ItemBase
{
    const float Seconds = 1.4f;

    /// <summary>By grade, from B to SSS.</summary>
    static readonly Color[] lights =
    [
        Color.FromBytes(200, 214, 206), Color.FromBytes(130, 226, 150), Color.FromBytes(110, 186, 255), Color.FromBytes(196, 130, 255),
        Color.FromBytes(255, 180, 70), Color.FromBytes(255, 110, 60),
    ];

    [At] List<Sprite> gap_go;
    uint end;

    /// <param name="skipped">Called when a tap has opened them at once.</param>
    public void Open(int grade, Action? skipped = null)
    {
        var doors = mTransform!.Object;
        doors.Active = true;
        foreach (var light in gap_go) light.Color = lights[Math.Clamp(grade, 1, lights.Length) - 1] with { A = light.Color.A };
        doors.RestartTweens();
        BehaviourUtil.StopRoutine(end);
        end = BehaviourUtil.DelayCall(Seconds, Hide);
        doors.OnTapToGoOn(() =>
        {
            Hide();
            skipped?.Invoke();
        });
    }

    public void Hide()
    {
        BehaviourUtil.StopRoutine(end);
        if (mTransform.Alive() is { } doors) doors.Object.Active = false;
    }

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(end);
        base.OnDestroy();
    }
}
