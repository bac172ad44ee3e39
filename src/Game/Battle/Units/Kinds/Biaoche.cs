namespace Bannerhall.Game;

/// <summary>The cart of escort battles. It stands until the escorts have moved in and teach it its route.</summary>
public sealed class Biaoche : Monster
{
    /// <summary>How far along its route it is: 0 to 1.</summary>
    public float MoveJindu;
}
