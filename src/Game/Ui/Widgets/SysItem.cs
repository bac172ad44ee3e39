using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A row that slides out and hides, and slides in again.</summary>
public class SysItem : ItemBase
{
    TweenPosition? tweenPosition;
    float duration;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        tweenPosition = viewGO.Get<TweenPosition>();
        duration = tweenPosition?.Duration ?? 0;
    }

    public void SetDuration(float seconds)
    {
        if (tweenPosition.Alive() is { } slide) slide.Duration = seconds;
    }

    public void ReductionDuration() => SetDuration(duration);

    public void PlayForward()
    {
        tweenPosition.Alive()?.Finished.Set(Hide);
        tweenPosition.Alive()?.PlayForward();
    }

    public void PlayReverse()
    {
        Show();
        tweenPosition.Alive()?.Finished.Clear();
        tweenPosition.Alive()?.PlayReverse();
    }

    public void Show() => mTransform!.Object.Active = true;
    public void Hide() => mTransform!.Object.Active = false;
}

/// <summary>Fills its label from the text table.</summary>
public sealed class TLabelKey : Component
{
    public int id;

    protected override void OnCreated()
    {
        if (Get<Label>() is not { } label) return;
        var text = Text(id);
        label.Text = text != "" ? text : id.ToString(CultureInfo.InvariantCulture);
    }
}
