namespace Bannerhall.Game;

// Cards are dealt one by one; before a hero's card he shows himself, and waits until the player goes on.
partial class CardFaceMdt
{
    const int DealSound = 239, HeroSound = 238;
    const float BetweenCards = 0.2f;
    const int BoxTop = 360, TipAboveEdge = 38;
    static readonly (int Width, int Height) boxOfTen = (1500, 700), boxOfOne = (700, 540);

    List<CardItem> cards = [];
    CardItem? cardone;

    /// <summary>The card of a ten-draw that is dealt next.</summary>
    int index;
    int dealt;      // cards of a ten-draw
    bool isTen;
    bool isHurried;      // of the heroes only new ones show themselves any more
    int showing;      // which result; what was planned for an earlier one no longer comes

    // Closing waits for the result, and then leads back to the draws.
    bool isCanClose = true, isCanBackUp;

    public override bool CanClosePanle => isCanClose && !IsAwaitingDraw;

    public override void SendCloseEvent()
    {
        if (isCanBackUp) ShowTab();
    }

    void ShowTab()
    {
        ClearResult();
        (isCanClose, isCanBackUp, isTen) = (true, false, false);
        view.Obj_PublicUp_go.Active = true;
        view.Obj_CardDown_go.Active = view.Obj_PrayDown_go.Active = view.PrayBox_go.Active = view.CardTips_txt.Active = view.CardSure_btn.Active = false;
        HideHero();
        ShowPage();
    }

    void ClearResult()
    {
        showing++;
        foreach (var card in cards) Hide(card);
        Hide(cardone!);
        HideLights();
        view.CardIcon_ps.Active = view.TenTimesCardBG_sp.Active = false;

        static void Hide(CardItem card)
        {
            card.Clear();
            card.gameObject.Active = false;
        }
    }

    /// <summary>Calls later, unless the player has drawn again or gone back by then.</summary>
    void Then(float seconds, Action call)
    {
        var result = showing;
        After(seconds, () =>
        {
            if (result == showing) call();
        });
    }

    void Again(Action draw)
    {
        if (HasJustDrawn) return;
        HideHero();
        draw();
    }

    void ShowOne()
    {
        NoteDraw();
        BeginResult(ten: false);
        if (Cards.OneList is not [var drawn, ..])
        {
            EndResult();
            return;
        }
        ZAD.SoundMgr.PlaySound(DealSound);
        cardone!.Init(drawn.id, drawn.num);
        if (cardone.type == PROP_TYPE.PT_HERO) Reveal(cardone);
        else
        {
            view.CardIcon_ps.Active = true;
            Deal(cardone, EndResult);
        }
    }

    void ShowTen()
    {
        NoteDraw();
        BeginResult(ten: true);
        index = 0;
        dealt = Math.Min(cards.Count, Cards.TenList.Count);
        for (var i = 0; i < dealt; i++) cards[i].Init(Cards.TenList[i].id, Cards.TenList[i].num);
        GoOn();
    }

    /// <summary>Who has drawn needs no red point for his tokens any more.</summary>
    void NoteDraw()
    {
        if (IsPraying) return;
        Cards.isClickedCommon |= !isElite;
        Cards.isClickedElite |= isElite;
    }

    void BeginResult(bool ten)
    {
        ClearResult();
        HideHero();
        ShowFurnace(isShown: false);
        isTen = ten;
        isCanClose = isCanBackUp = isHurried = false;
        view.Obj_PublicUp_go.Active = view.Obj_CardUp_go.Active = view.Obj_CardDown_go.Active = false;
        view.Obj_PrayUp_go.Active = view.Obj_PrayDown_go.Active = view.PrayOneCost_txt.Object.Active = false;
        view.CardTips_txt.Active = view.TenTimesCardBG_sp.Active = view.CardIcon_go.Active = true;
        SizeBox(ten ? boxOfTen : boxOfOne);
        Refresh();
    }

    /// <summary>The box hangs from its title and is as large as what lies in it.</summary>
    void SizeBox((int Width, int Height) size)
    {
        var box = view.TenTimesCardBG_sp.Get<Widget>()!;
        (box.Width, box.Height) = size;
        box.Transform.LocalPosition = new Vector3(0, BoxTop - size.Height / 2f, 0);
        view.CardTips_lb.Transform.LocalPosition = new Vector3(0, TipAboveEdge - size.Height / 2f, 0);
    }

    void GoOn()
    {
        if (index >= dealt) EndResult();
        else if (cards[index] is { type: PROP_TYPE.PT_HERO } card && (card.IsJoining || !isHurried)) Reveal(card);      // his card is dealt after him
        else DealNext();
    }

    void DealNext()
    {
        ZAD.SoundMgr.PlaySound(DealSound);
        var card = cards[index++];
        Deal(card, card.Shine);
        card.tp.Restart();
        Then(BetweenCards, GoOn);
    }

    static void Deal(CardItem card, Action lies)
    {
        card.gameObject.Active = true;
        card.ts.Finished.Set(lies);
        card.ts.Restart();
    }

    /// <summary>Goes on after a hero has shown himself.</summary>
    void Continue()
    {
        HideHero();
        view.CardSure_btn.Active = false;
        view.CardIcon_go.Active = view.TenTimesCardBG_sp.Active = view.CardTips_txt.Active = true;
        if (isTen) DealNext();
        else Deal(cardone!, EndResult);
    }

    /// <summary>Nobody has to look at all those who are here already.</summary>
    void Hurry()
    {
        isHurried = true;
        showing++;
        Continue();
    }

    void EndResult()
    {
        (isCanClose, isCanBackUp) = (false, true);
        if (isTen || isHurried) clickTime = Now;      // who still taps to have it over doesn't mean the next draw
        if (IsPraying)
        {
            RefreshPray();
            view.Obj_PrayDown_go.Active = view.PrayOneCost_txt.Object.Active = true;
            return;
        }
        view.Obj_CardDown_go.Active = !ZORUR.GuideMgr.IsGuide;      // a newcomer's gold is for more than another draw
    }

    /// <summary>The same draw once more, at its price of now.</summary>
    void RefreshAgainBar()
    {
        view.CardAgainOneInfo_txt.Object.Active = view.CardAgainTenInfo_txt.Object.Active = isElite;
        (view.CardAgainOneInfo_txt.Text, view.CardAgainTenInfo_txt.Text) = (Cards.eliteOneStr, Cards.eliteTenStr);
        view.CardTips_lb.Text = Text(IsPraying ? Prayed : (isElite ? 40649 : 40647) + (isTen ? 1 : 0));
        var (one, oneSign, ten, tenSign) = isElite
            ? (view.EliteCardOneCost_txt, view.EliteCardOneCost_sp, view.EliteCardTenCost_txt, view.EliteCardTenCost_sp)
            : (view.CommonCardOneCost_txt, view.CommonCardOneCost_sp, view.CommonCardTenCost_txt, view.CommonCardTenCost_sp);
        Copy(one, oneSign, view.CardAgainOneCost_txt, view.CardAgainOneCost_sp);
        Copy(ten, tenSign, view.CardAgainTenCost_txt, view.CardAgainTenCost_sp);

        static void Copy(Label price, Sprite sign, Label toPrice, Sprite toSign) =>
            (toPrice.Text, toSign.SpriteName, toSign.Object.Active) = (price.Text, sign.SpriteName, sign.Object.Active);
    }
}
