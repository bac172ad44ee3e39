namespace Bannerhall.Game;

/// <summary>The first three places of every ranking have medals, the others numbers.</summary>
public static class RankMedal
{
    const int Medals = 3;

    public static void Show(Sprite medal, Label number, uint rank)
    {
        medal.SpriteName = rank is >= 1 and <= Medals ? $"ui/rank{rank}" : "";
        number.Text = $"{rank}";
        number.Object.Active = rank > Medals;
    }
}
