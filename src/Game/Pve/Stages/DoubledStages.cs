using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

/// <summary>On some days stages pay twice.</summary>
[Shared("the player is promised what the server pays")]
public static class DoubledStages
{
    /// <summary>The event that doubles what a kind of stage brings.</summary>
    public static ActitityType? By(FunctionType kind) => kind switch
    {
        FunctionType.CBT_normal or FunctionType.CBT_elite => GKCCSB,
        FunctionType.CBT_daily_copper => JBFBSB,
        FunctionType.CBT_daily_exp => JYFBSB,
        FunctionType.CBT_daily_equip_refine => ZBJLSB,
        FunctionType.CBT_daily_baowu_exp => BWJYSB,
        FunctionType.CBT_daily_baowu_refine => BWJLSB,
        _ => null,
    };
}
