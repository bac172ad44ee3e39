namespace Bannerhall.Game;

/// <summary>Runs the tutorial.</summary>
public sealed partial class GuideMgr
{
    /// <summary>A tutorial step is being played.</summary>
    public bool IsGuide { get; set; }

    public void Reset() => IsGuide = false;
}

partial class ZORUR
{
    GuideMgr guideMgr;
    public static GuideMgr GuideMgr => zad.guideMgr;
}
