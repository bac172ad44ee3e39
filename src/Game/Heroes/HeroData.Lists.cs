namespace Bannerhall.Game;

partial class HeroData
{
    /// <summary>Who has joined comes first, then the better grade.</summary>
    public int HeroIconListSort(HeroUnit one, HeroUnit other) =>
        (IsMissing(one), -one.IntelligenceTip, one.id).CompareTo((IsMissing(other), -other.IntelligenceTip, other.id));

    static bool IsMissing(HeroUnit unit) => unit.state is HERO_STATE.HS_OPEN or HERO_STATE.HS_FINISH;
}
