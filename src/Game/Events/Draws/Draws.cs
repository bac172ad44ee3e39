namespace Bannerhall.Game;

/// <summary>What the screens of chance share: what they cost, when they end, and what is sold for them.</summary>
public static class Draws
{
    public static uint Held(int item) => Bag.GetPropUnitCount((uint)item);
    public static bool Holds(int item, int count) => Held(item) >= count;

    /// <summary>"3/10": held and needed, in green when it is enough.</summary>
    public static string Cost(int item, int needed) => InState($"{Held(item)}/{needed}", Holds(item, needed));

    public static string InState(string text, bool isEnough) => isEnough ? $"[00ff00]{text}[-]" : $"[ff0000]{text}[-]";

    /// <summary>Seconds left, never below 0.</summary>
    public static int Left(double end) => Math.Max(0, (int)(end - ZAD.TimeMgr.serverTime));

    public static bool Runs(ActitityType type) => ZORUR.GameDataMgr.activityData.isHaveActivity(type);

    /// <summary>The offer goes with the activity that it is for.</summary>
    public static void OfferToBuy(uint goods, ActitityType activity) =>
        Screens.OpenBuyShopFace(new GoodInfo { goodID = goods, canShop = 1, leftTimes = GoodRecord.Unlimited }, activity: activity);
}
