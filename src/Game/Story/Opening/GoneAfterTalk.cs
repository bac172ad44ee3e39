namespace Bannerhall.Game;

/// <summary>
/// When a talk has ended, what stands below this goes out, one child after the other: its cloths flare up white, its fires
/// turn blue and die. The object's name is the talk's number.
/// </summary>
public sealed class GoneAfterTalk : Component
{
    const string Cloth = "cloth", ClothGoes = "Effect/qi_mie", FireGoes = "Effect/huo_mie";
    const float Silence = 1, Pace = 0.5f, Flare = 0.12f;

    protected override void OnCreated() => ZEventCenter.AddEventListener(PlotManager.Ended, OnTalkEnd);
    protected override void OnDestroyed() => ZEventCenter.RemoveEventListener(PlotManager.Ended, OnTalkEnd);

    void OnTalkEnd(int? talk)
    {
        if ($"{talk}" != Name) return;
        foreach (var look in (string[])[ClothGoes, FireGoes]) UnitTemplates.Load(look, static _ => { });      // there when the first row goes
        var wait = Silence;
        foreach (var row in Transform.Children)
        {
            BehaviourUtil.DelayCall(wait, () => GoOut(row.Alive()));
            wait += Pace;
        }
    }

    static void GoOut(Transform? row)
    {
        if (row == null) return;
        foreach (var part in row.Children)
        {
            var look = part.Object.Name == Cloth ? ClothGoes : part.Object.GetBelow<ParticleSystem>() != null ? FireGoes : null;
            if (look != null && UnitTemplates.FindAny(look)?.Instantiate() is { } light) light.Transform.Position = part.Position;
        }
        BehaviourUtil.DelayCall(Flare, () => row.Alive()?.Object.Active = false);
    }
}
