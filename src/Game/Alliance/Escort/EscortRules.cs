namespace Bannerhall.Game;

/// <summary>What a cart earns, and what a robber takes of it. Both sides count by these rules.</summary>
[Shared("the screen foretells what the server pays")]
public static class EscortRules
{
    /// <summary>Answers to somebody who wants to fight for a cart.</summary>
    public const uint IsFoughtFor = 4759, IsRobbed = 4760, HasArrived = 4761;

    const float Whole = 10000;

    /// <summary>The text that says why a cart can't be fought for; 0 for any other answer.</summary>
    public static int WhyNot(uint code) => code switch { IsFoughtFor => 4953, IsRobbed => 4952, HasArrived => 4954, _ => 0 };

    /// <summary>Carts that leave in these hours, at midday and in the evening, earn twice as much.</summary>
    public static readonly (int From, int Until) Midday = (12, 14), Evening = (18, 20);

    public static bool IsDouble(double serverTime)
    {
        var hour = DateUtil.GetHour(serverTime);
        return hour >= Midday.From && hour < Midday.Until || hour >= Evening.From && hour < Evening.Until;
    }

    /// <summary>What goods earn on a cart of a quality, in ten-thousandths; 0 when it doesn't take them.</summary>
    public static int Profit(JSCEscortRewardsCfg goods, uint quality) => quality switch
    {
        1 => goods.profit1, 2 => goods.profit2, 3 => goods.profit3, 4 => goods.profit4, 5 => goods.profit5, _ => 0,
    };

    /// <summary>The most that a player of a level may send; 0 when he may not send any.</summary>
    public static int Most(JSCEscortRewardsCfg goods, uint level)
    {
        var place = Array.FindLastIndex(NumberList.Ints(goods.openLvArr), needed => level >= needed);
        return place < 0 ? 0 : NumberList.Ints(goods.maxNumArr)[place];
    }

    /// <summary>What loaded goods earn.</summary>
    public static uint Gain(uint count, int profit, bool isDouble) => (uint)MathF.Round(count * (profit / Whole) * (isDouble ? 2 : 1));

    /// <summary>Loaded goods with what they earn.</summary>
    public static uint Worth(uint count, int profit, bool isDouble) => count + Gain(count, profit, isDouble);

    /// <summary>A robber takes less from those far below his own level, and more from those above.</summary>
    public static uint RobbersShare(uint count, int profit, bool isDouble, int robRate, uint robbersLevel, uint ownersLevel)
    {
        const float LevelsPerStep = 5, Step = 0.1f, Least = 0.1f, Most = 2;
        var steps = MathF.Floor(((int)robbersLevel - (int)ownersLevel) / LevelsPerStep);
        var share = Math.Clamp(1 - steps * Step, Least, Most);
        return (uint)MathF.Floor(share * (count * (profit / Whole * (isDouble ? 2 : 1) + 1) * robRate / Whole));
    }
}
