namespace Bannerhall.Game;

// The buttons: whatever is cheapest for the player pays.
partial class CardFaceMdt
{
    const int TokensMissing = 40615;
    const uint FreeCommon = 0, FreeElite = 1;

    /// <summary>The last draw was an elite one.</summary>
    bool isElite;

    void DrawCommon()
    {
        Prepare(isElite: false);
        if (Cards.IsCommonFree) MsgCard.Instance.ReqOneCard(FreeCommon);
        else if (cardCommonProp.num >= 1) MsgCard.Instance.ReqOneCard(CardData.CommonToken);
        else FloatTextMgr.Show(Text(TokensMissing));
    }

    void DrawTenCommon()
    {
        Prepare(isElite: false);
        if (cardCommonProp.num >= 10) MsgCard.Instance.ReqTenCard(CardData.CommonToken);
        else FloatTextMgr.Show(Text(TokensMissing));
    }

    void DrawElite()
    {
        Prepare(isElite: true);
        if (Cards.eliteFree == 0) MsgCard.Instance.ReqOneCard(FreeElite);
        else if (cardEliteProp.num >= 1) MsgCard.Instance.ReqOneCard(CardData.EliteToken);
        else if (CanPay(ElitePrice)) MsgCard.Instance.ReqOneCard(ItemData.GOLD);
    }

    void DrawTenElite()
    {
        Prepare(isElite: true);
        if (cardEliteProp.num >= 10) MsgCard.Instance.ReqTenCard(CardData.EliteToken);
        else if (CanPay(EliteTenPrice)) MsgCard.Instance.ReqTenCard(ItemData.GOLD);
    }

    void Prepare(bool isElite)
    {
        this.isElite = isElite;
        Cards.beforeHeroList = [.. Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false)];
    }

    /// <summary>Offers to recharge when there is too little gold.</summary>
    static bool CanPay(int price) => ZORUR.GameDataMgr.playerData.IsGoldFulfil((uint)Setting(price));
}
