namespace Bannerhall.Game;

/// <summary>Tells what a use has brought as soon as the bag changes, whichever screen it was used on.</summary>
static class UseNews
{
    public static void Expect() => ZEventCenter.AddEventListener(MsgProp.StockChanged, Tell);

    public static void Forget()
    {
        ZEventCenter.RemoveEventListener(MsgProp.StockChanged, Tell);
        (Bag.usingPropID, Bag.UsingRes) = (0, "");
    }

    static void Tell()
    {
        if (Bag.usingPropID != 0) Prizes.Show([(Bag.usingPropID, (uint)Bag.usingPropNum)]);
        else if (Bag.UsingRes != "") ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_hero_attribute, -200, [Bag.UsingRes]);
        Forget();
    }
}
