namespace Bannerhall.Game;

// Copper: once, or up to ten times at once.
partial class ExchangeUIFaceMdt
{
    const int NoneLeftToday = 3235, Sum = 3236;
    const int BuySound = 237;

    int MostTimes => Math.Clamp(_surp_times, 1, ShopRules.MostAtOnce);

    /// <summary>What the next purchases cost together: each is dearer than the one before.</summary>
    int PriceOf(int times) => Enumerable.Range(0, times).Sum(PriceAfter);

    void UpdateToCopper()
    {
        view.Label_copper_sum_txt.Text = Text(Sum, MostTimes, PriceOf(MostTimes));
        view.Label_copper_buy_times_txt.Text = Text(BoughtToday, BuyCount, BuyMaxCount);
        (view.Label_cost_glob_txt.Text, view.Label_buy_copper_txt.Text) = ($"{CostPrice}", $"{ShopRules.CopperAt(Player.Level)}");
    }

    void OnBuyCopperOne() => BuyCopper(1, static price => Player.IsGoldFulfil((uint)price));

    void OnBuyCopperMax() => BuyCopper(MostTimes, static price =>
    {
        if (Player.IsGoldFulfil((uint)price)) return true;
        Say(Texts.TooLittleGold);
        return false;
    });

    void BuyCopper(int times, Func<int, bool> canPay)
    {
        if (!isPriced) return;
        if (_surp_times < 1) Say(NoneLeftToday);
        else if (!canPay(PriceOf(times))) return;
        else if (Player.Copper >= Player.UpCopper) Say(Spoken.Full);
        else
        {
            MsgShop.Instance.ReqShopExchangeCopper((uint)Asked.ExchangeID, (uint)times);
            ZAD.SoundMgr.PlaySound(BuySound);
        }
    }

    void ResExchangeCopper(ExchangeUIData.ECCopperInfo? got)
    {
        if (got == null) return;
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_exchange_copper, 0, [got.shopNum, got.crits, got.coppers, got.critMult]);
        _surp_times = got.leftTimes;
        Redraw();
    }
}
