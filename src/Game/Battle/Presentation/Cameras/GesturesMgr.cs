namespace Bannerhall.Game;

/// <summary>What the player's fingers do on the battle ground.</summary>
public sealed class GesturesMgr : Component
{
    static readonly PerGame<GesturesMgr?> current = new();
    public static GesturesMgr? instance => current.Value.Alive();
    public void SetZoomAmount(float min, float max) { }
    public void SetPinch(bool isAllow) { }
}
