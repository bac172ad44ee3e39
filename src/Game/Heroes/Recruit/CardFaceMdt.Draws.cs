namespace Bannerhall.Game;

// The buttons: whatever is cheapest for the player pays.
partial class CardFaceMdt
{
    const int TokensMissing = 40615;
    const uint FreeCommon = 0, FreeElite = 1;

    /// <summary>The last draw was an elite one.</summary>
    bool isElite;

    /// <summary>When the player drew last: what he taps right after it was meant for the draw.</summary>
    double clickTime;

    static double Now => RunningGame.Current.Clock.Time;
    bool HasJustDrawn => Now - clickTime < 0.5;

    void DrawCommon()
    {
        Prepare(isElite: false);
        if (Cards.IsCommonFree) MsgCard.Instance.ReqOneCard(FreeCommon);
        else if (cardCommonProp.num >= 1) MsgCard.Instance.ReqOneCard(CardData.CommonToken);
        else Say(TokensMissing);
    }

    void DrawTenCommon()
    {
        Prepare(isElite: false);
        if (cardCommonProp.num >= 10) MsgCard.Instance.ReqTenCard(CardData.CommonToken);
        else Say(TokensMissing);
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
        (this.isElite, clickTime) = (isElite, Now);
        Cards.beforeHeroList = [.. Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false)];
    }

    /// <summary>Offers to recharge when there is too little gold.</summary>
    static bool CanPay(int price) => ZORUR.GameDataMgr.playerData.IsGoldFulfil((uint)Setting(price));
}
