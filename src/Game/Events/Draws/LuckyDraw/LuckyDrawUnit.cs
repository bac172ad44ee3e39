namespace Bannerhall.Game;

/// <summary>One card with its prize.</summary>
public sealed class LuckyDrawUnit
{
    public const int Won = 1, NotWon = 2;

    public int id, num;

    /// <summary>0 face down, 1 revealed.</summary>
    public int state;
    public int level;

    /// <summary>How a revealed card looks: <see cref="Won"/>, or plain. One that is <see cref="NotWon"/> may still change its place.</summary>
    public int stateType;

    public bool Holds(int id, int num) => this.id == id && this.num == num;

    /// <summary>The place keeps its look.</summary>
    public void Take(LuckyDrawUnit other) => (id, num, state, level) = (other.id, other.num, other.state, other.level);
    public void Take(CardRecord card) => (id, num, level) = ((int)card.itemID, (int)card.itemNum, (int)card.level);
}

/// <summary>What one pop-up announces.</summary>
public sealed class LuckyRewardIconUnit(int[] ids, int[] nums)
{
    public int[] ids = ids, nums = nums;

    public LuckyRewardIconUnit(int id, int num) : this([id], [num]) { }
}
