namespace Bannerhall.Game;

/// <summary>Shows the particles and models below its object right above one widget of the interface.</summary>
public sealed class UIEffect : EffectHost
{
    /// <summary>The widget; the one on the same object when none is given.</summary>
    public Widget? uiWid { get => Host; set => Host = value; }

    /// <summary>Takes in what has been added below it.</summary>
    public void Init() => Host = Host;
}
