namespace Bannerhall.Game;

/// <summary>Chooses from one to all of something: a slider with a button at each end.</summary>
public sealed class CountSlider
{
    /// <summary>Boxes and purses are opened by the hundred at most.</summary>
    public const int USING_MAX_NUM = 100;

    readonly Slider bar;
    readonly Action chosen;

    public CountSlider(Slider bar, SceneObject fewest, SceneObject most, Action chosen)
    {
        (this.bar, this.chosen) = (bar, chosen);
        bar.Changed.Add(_ => chosen());
        fewest.OnTap(() => bar.Value = 0);
        most.OnTap(() => bar.Value = 1);
    }

    public int Max { get; private set; } = 1;

    public int Count
    {
        get => Math.Min((int)(Max * bar.Value) + 1, Max);
        set => bar.Value = value >= Max ? 1 : (value - 0.5f) / Max;
    }

    /// <summary>Begins with all of them.</summary>
    public void Begin(int max)
    {
        Max = max;
        bar.Value = 1;
        if (bar.Get<BoxCollider>() is { } touched) touched.Enabled = max > 1;
        chosen();
    }
}
