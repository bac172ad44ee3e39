namespace Bannerhall.Game;

/// <summary>What is sold for gold outside the shops: as there, a single tap buys nothing.</summary>
static class Offers
{
    const int AskToBuy = 80318;

    public static void Buy(string name, int price, Action buy)
    {
        if (Player.IsGoldFulfil((uint)price)) Screens.OpenDialogFace(Text(AskToBuy, price, name), DialogType.Cancel_Sure, [buy]);
    }

    public static void Buy(int price, Action buy, params ReadOnlySpan<(int Item, int Count)> goods)
    {
        List<string> names = [];
        foreach (var (item, count) in goods)
            if (item > 0) names.Add($"{CfgMgr.Instance.GetItemCfg(item)?.name}x{count}");
        Buy(string.Join('、', names), price, buy);
    }
}
