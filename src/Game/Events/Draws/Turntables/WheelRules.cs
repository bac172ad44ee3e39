namespace Bannerhall.Game;

/// <summary>The places of a wheel's prizes; two of them are grand.</summary>
[Shared("the needle stops where the server has laid the prize")]
public static class WheelRules
{
    public const int Places = 14, SecondGrand = 7;

    public static bool IsGrand(int place) => place is 0 or SecondGrand;
}
