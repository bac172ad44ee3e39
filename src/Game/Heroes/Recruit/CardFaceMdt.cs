using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>Recruiting: common and elite draws, prayers, soul boxes and hatching, and the cards that they bring.</summary>
[Screen(PanelID.CardFace)]
public sealed partial class CardFaceMdt : MediatorBase<CardUIPanel>, IZUpdate
{
    /// <summary>The tabs, by the numbers that tables know them by.</summary>
    public enum CardToggle { Card, Pray, SoulBox, PetGain }

    const int Recruits = 1, PrayerPool = 2, SoulBoxPool = 3;      // previews
    const int Free = 40304, FreeLeft = 40303, NoneLeft = 40305, FreeIn = 40307, FreeDaily = 40306;
    const int CostHeight = -422;
    const string Silver = "icon_yinpai", Gold = "icon_jinpai", Ingot = "icon_yuanbao";

    PropUnit cardCommonProp = new(), cardEliteProp = new();
    bool isCardUpdateTime;

    /// <summary>What the countdown of the shown tab says.</summary>
    int shownSeconds;

    static CardData Cards => ZORUR.GameDataMgr.cardData;

    public CardToggle FaceToggle { get; private set; }

    public void SetData(CardToggle tab) => FaceToggle = tab;

    public override void OnInit()
    {
        cards = [.. view.CardIcon_go.Transform.Children.Select(static slot => Row<CardItem>(slot.Object))];
        cardone = Row<CardItem>(view.CardIconItemMy_go);
        heroTs = view.hero3D_fbx.Get<TweenScale>()!;
        doors = Row<HeroDoors>(view.doors_go);
        view.CommonCardOne_btn.OnTapOnce(DrawCommon);
        view.CommonCardTen_btn.OnTapOnce(DrawTenCommon);
        view.EliteCardOne_btn.OnTapOnce(DrawElite);
        view.EliteCardTen_btn.OnTapOnce(DrawTenElite);
        view.CardAgainOne_btn.OnTapOnce(() => DrawAgain(isTen: false));
        view.CardAgainTen_btn.OnTapOnce(() => DrawAgain(isTen: true));
        view.CardSure_btn.OnTapToGoOn(Continue);
        view.CardPreview_go.OnTap(() => Preview(Recruits, Screens.OpenCardPreviewFace));
        InitPray();
        InitSoulBox();
        InitTabs();
    }

    public override void OnOpen()
    {
        if (!IsOffered(FaceToggle) || !IsUnlocked(FaceToggle, isTip: true)) FaceToggle = CardToggle.Card;
        foreach (var panel in new[] { view.CommonCard_go, view.EliteCard_go, view.zhaoMu_go, view.qiYuan_go, view.bulie_go, view.hunXia_go })
            panel.Get<TweenPosition>()?.Restart();
        view.hero3D_fbx.Bind(MDT_Heros);
        view.SoulBoxhero3D_fbx.Bind(MDT_Heros);
        view.Texture_furnace_fbx.Bind(MDT_Heros);
        OpenTabs();
        ShowTab();
        While(open: MsgCard.Told, Refresh);
        While(open: MsgProp.StockChanged, Refresh);
        While(open: MsgCard.DrawnOnce, ShowOne);
        While(open: MsgCard.DrawnTen, ShowTen);
        While(open: MsgMingGe.PrayersTold, RefreshPray);
        While(open: MsgMingGe.PrayedOnce, () => Burn(ShowOne));
        While(open: MsgMingGe.PrayedTen, () => Burn(ShowTen));
        While(open: MsgCard.SoulBoxTold, TakeBoxNews);
        While(open: CardBookFaceMdt.HeroChosen, StageIsFree);
        While(open: ActivityData.Changed, FollowBox);
        While(open: MsgLogin.PlayerChanged, () =>
        {
            if (IsBoxThere) RefreshSoulBox();      // its prices are red while there is too little gold
        });
        UpdateWhileOpen(this);
        MsgCard.Instance.ReqFaceInfo();
        if (IsOpen(Function.FateStones)) MsgMingGe.Instance.ReqqiFu();
    }

    public override void OnClose()
    {
        BehaviourUtil.StopRoutine(delayID);
        ClearResult();
        HideHero();      // who leaves while one shows himself gets the title bar back
        petGainView?.CloseWindow();
        view.hero3D_fbx.UnBind();
        view.SoulBoxhero3D_fbx.UnBind();
        furnace.Hide();
        view.Texture_furnace_fbx.UnBind();
        BehaviourUtil.DelayCall(0, static () =>
        {
            if (ZORUR.GameDataMgr.liaoTianData.systemShowList.Count > 0) LiaoTianData.NoticeTold.Raise();      // news that waited for the cards
        });
    }

    public override void OnDestroy()
    {
        Cards.beforeHeroList = [];
        doors.OnDestroy();
        furnace.Remove();
        petGainView?.OnDestroy();
        petGainView = null;
    }

    public void ZUpdate()
    {
        switch (FaceToggle)
        {
            case CardToggle.Card when isCardUpdateTime: CountDown(Cards.commonCardTimeLeft, view.CommonCardTime_txt, Refresh); break;
            case CardToggle.Pray when isPrayUpdateTime: CountDown(Cards.prayTimeLeft, view.PrayFreeNum_txt, RefreshPray); break;
            case CardToggle.SoulBox: ShowBoxTime(); break;
        }
    }

    void CountDown(float left, Label label, Action over)
    {
        if (left <= 0) over();
        else if (IsNewSecond((int)left)) label.Text = Text(FreeIn, JSUtil.GetTime((int)left));
    }

    bool IsNewSecond(int seconds)
    {
        if (seconds == shownSeconds) return false;
        shownSeconds = seconds;
        return true;
    }

    void Preview(int pool, Action open)
    {
        if (isLockingView) return;
        Cards.previewType = pool;
        open();
    }

    void Refresh()
    {
        (cardCommonProp, cardEliteProp) = (Bag.GetPropUnitInCfg(CardData.CommonToken, 0), Bag.GetPropUnitInCfg(CardData.EliteToken, 0));
        view.CommonFree_ny.Active = Cards.CommonFreeRedHint();
        view.CommonTenFree_ny.Active = Cards.CommonTenFreeRedHint();
        view.EliteFree_ny.Active = Cards.EliteFreeRedHint();
        view.EliteTenFree_ny.Active = Cards.EliteTenFreeRedHint();
        view.CardFree_ny.Active = view.CommonFree_ny.Active || view.CommonTenFree_ny.Active || view.EliteFree_ny.Active || view.EliteTenFree_ny.Active;
        RefreshCommon();
        RefreshElite();
        RefreshAgainBar();
    }

    void RefreshCommon()
    {
        var all = Setting(Config.recruit_free);
        var left = all - (int)Cards.commonFree;
        isCardUpdateTime = left >= 1 && Cards.commonCardTimeLeft > 0;
        if (Cards.IsCommonFree) ShowPrice(view.CommonCardOneCost_txt, view.CommonCardOneCost_sp, Text(Free), "", -455.7f);
        else ShowPrice(view.CommonCardOneCost_txt, view.CommonCardOneCost_sp, "1", Silver, -430);
        (view.CommonCardTenCost_txt.Text, view.CommonCardTenCost_sp.SpriteName) = ("10", Silver);
        shownSeconds = -1;
        if (isCardUpdateTime) CountDown(Cards.commonCardTimeLeft, view.CommonCardTime_txt, Refresh);
        else view.CommonCardTime_txt.Text = left < 1 ? Text(NoneLeft) : Text(FreeLeft, $"{left}/{all}");
    }

    void RefreshElite()
    {
        view.EliteBubble_txt.Text = Cards.eliteTenStrNoRed;
        ShowNextCertain();
        view.EliteCardTime_txt.Text = Text(Cards.eliteFree == 0 ? FreeDaily : NoneLeft);
        var (one, sign) = (view.EliteCardOneCost_txt, view.EliteCardOneCost_sp);
        if (Cards.eliteFree == 0) ShowPrice(one, sign, Text(Free), "", 320);
        else if (cardEliteProp.num >= 1) ShowPrice(one, sign, "1", Gold, 343);
        else ShowPrice(one, sign, $"{Setting(Config.recruit_elite_cost)}", Ingot, 343);
        (view.EliteCardTenCost_txt.Text, view.EliteCardTenCost_sp.SpriteName) = cardEliteProp.num >= 10
            ? ("10", Gold) : ($"{Setting(Config.recruit_elite_cost_ten)}", Ingot);
    }

    /// <summary>What the results say, too, with its number in gold; the certain draw itself has none.</summary>
    void ShowNextCertain()
    {
        view.eliteInvevit_txt.Text = $"{Cards.eliteOne}";
        var isNow = Cards.eliteOne == 0;
        view.before_txt.Object.Active = view.eliteInvevit_txt.Object.Active = view.after_txt.Object.Active = !isNow;
        view.certain_txt.Text = isNow ? Cards.eliteOneStr : "";
        view.after_txt.Text = Cards.eliteOneStr.Split(view.eliteInvevit_txt.Text)[^1];
    }

    /// <param name="sign">What pays; nothing for a free draw.</param>
    static void ShowPrice(Label price, Sprite picture, string text, string sign, float x)
    {
        price.Text = text;
        price.Transform.LocalPosition = new Vector3(x, CostHeight, 0);
        picture.Object.Active = sign != "";
        if (sign != "") picture.SpriteName = sign;
    }
}
