namespace Bannerhall.Game;

/// <summary>How heroes grow. Products are whole numbers of 64 bits, turned into a float and rounded down.</summary>
[Shared("the screen shows the limits that the server keeps")]
public static class Formula
{
    /// <summary>What one reserve lends the fighters.</summary>
    public readonly record struct PlusAtt(uint hp, uint attack, uint phy_def, uint mag_def);

    /// <param name="ratio">The share of its attributes, in ten-thousandths.</param>
    public static PlusAtt ComputReinPlusAtt(uint bsHp, uint bsAttack, uint bsPhy_def, uint bsMag_def, int ratio)
    {
        return new(Share(bsHp), Share(bsAttack), Share(bsPhy_def), Share(bsMag_def));

        uint Share(uint value) => (uint)MathF.Floor((float)(value * (long)ratio) * 0.0001f);
    }

    /// <summary>Growth of an attribute per level at a star level; below the usual intelligence it shrinks.</summary>
    public static int ComputStarUpGrowUp(uint starLv, int intelligence, int initGrowUp) =>
        Floor((long)starLv * (intelligence - HeroRules.PlainAptitude) * initGrowUp);

    public static int ComputStarUpGrowUpAdd(int intelligence, int initGrowUp, uint heroLv) =>
        Floor(heroLv * (long)((intelligence - HeroRules.PlainAptitude) * initGrowUp));

    public static int ComputStarUpCurAtt(uint starLv, int intelligence, int initGrowUp, uint heroLv) =>
        Floor((long)starLv * (intelligence - HeroRules.PlainAptitude) * initGrowUp * heroLv);

    /// <summary>How far training can take an attribute.</summary>
    public static int ComputHeroTrainUpperlimit(int initValue, uint heroLv, int upLimit) => Floor(initValue + upLimit * (long)(heroLv - 1));

    static int Floor(long value) => (int)MathF.Floor(value);
}
