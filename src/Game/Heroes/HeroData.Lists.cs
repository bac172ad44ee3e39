namespace Bannerhall.Game;

partial class HeroData
{
    /// <summary>Who has joined comes first, then the better grade.</summary>
    public int HeroIconListSort(HeroUnit one, HeroUnit other) =>
        (!one.IsOwned, -one.IntelligenceTip, one.id).CompareTo((!other.IsOwned, -other.IntelligenceTip, other.id));
}
