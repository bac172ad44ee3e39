namespace Bannerhall.Game;

// The buttons: whatever is cheapest for the player pays.
partial class CardFaceMdt
{
    const int TokensMissing = 40615, PaidFromNowOn = 40313;
    const uint FreeCommon = 0, FreeElite = 1;

    /// <summary>The last draw was an elite one, or cost gold.</summary>
    bool isElite, wasForGold;

    /// <summary>When the player drew last: what he taps right after it was meant for the draw.</summary>
    double clickTime;

    /// <summary>The same without what the soul box has told since.</summary>
    double drawTime;

    static double Now => RunningGame.Current.Clock.Time;
    bool HasJustDrawn => Now - clickTime < 0.5 || IsAwaitingDraw;
    bool IsDrawing => Now - drawTime < 0.5 || IsAwaitingDraw;
    static bool IsAwaitingDraw => MsgCard.Instance.IsDrawing || MsgMingGe.Instance.IsPraying;

    void DrawCommon()
    {
        if (!Prepare(isElite: false)) return;
        if (Cards.IsCommonFree) MsgCard.Instance.ReqOneCard(FreeCommon);
        else if (cardCommonProp.num >= 1) MsgCard.Instance.ReqOneCard(CardData.CommonToken);
        else Say(TokensMissing);
    }

    void DrawTenCommon()
    {
        if (!Prepare(isElite: false)) return;
        if (cardCommonProp.num >= 10) MsgCard.Instance.ReqTenCard(CardData.CommonToken);
        else Say(TokensMissing);
    }

    void DrawElite()
    {
        if (!Prepare(isElite: true)) return;
        wasForGold = IsForGold(isTen: false);
        if (!wasForGold) MsgCard.Instance.ReqOneCard(Cards.eliteFree == 0 ? FreeElite : CardData.EliteToken);
        else if (CanPay(Config.recruit_elite_cost)) MsgCard.Instance.ReqOneCard(ItemData.GOLD);
    }

    void DrawTenElite()
    {
        if (!Prepare(isElite: true)) return;
        wasForGold = IsForGold(isTen: true);
        if (!wasForGold) MsgCard.Instance.ReqTenCard(CardData.EliteToken);
        else if (CanPay(Config.recruit_elite_cost_ten)) MsgCard.Instance.ReqTenCard(ItemData.GOLD);
    }

    /// <summary>Whether an elite draw costs gold now.</summary>
    bool IsForGold(bool isTen) => isTen ? cardEliteProp.num < 10 : Cards.eliteFree != 0 && cardEliteProp.num < 1;

    /// <summary>Draws like the last time. The button stays where it is when tokens run out:
    /// who taps it once more need not know that it costs gold now.</summary>
    void DrawAgain(bool isTen)
    {
        if (HasJustDrawn) return;
        Action draw = (isElite, isTen) switch { (true, true) => DrawTenElite, (true, false) => DrawElite, (_, true) => DrawTenCommon, _ => DrawCommon };
        if (!isElite || wasForGold || !IsForGold(isTen)) Again(draw);
        else Screens.OpenDialogFace(Text(PaidFromNowOn, Setting(isTen ? Config.recruit_elite_cost_ten : Config.recruit_elite_cost)),
            DialogType.Cancel_Sure, [() => Again(draw)]);
    }

    /// <returns>False while the player can only have meant the draw before.</returns>
    bool Prepare(bool isElite)
    {
        if (IsDrawing) return false;
        this.isElite = isElite;
        clickTime = drawTime = Now;
        Cards.beforeHeroList = [.. Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false)];
        return true;
    }

    /// <summary>Offers to recharge when there is too little gold.</summary>
    static bool CanPay(Config price) => Player.IsGoldFulfil((uint)Setting(price));
}
