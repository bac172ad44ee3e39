namespace Bannerhall.Game;

// The soul box: open for a few days, and each time it favours one hero.
partial class CardFaceMdt
{
    const int Luck = 40868, OpensWithVip = 40835, TimeLeft = 50141, Rules = 40833, RulesText = 40834;
    const uint OneBox = 1, FiveBoxes = 2;

    static bool IsBoxThere => ZORUR.GameDataMgr.activityData.isHaveActivity(ActitityType.SoulBox);

    void InitSoulBox()
    {
        view.SoulBoxOne_btn.OnTapOnce(() => OpenBoxes(OneBox, Cards.soulBoxOneCost));
        view.SoulBoxFive_btn.OnTapOnce(() => OpenBoxes(FiveBoxes, Cards.soulBoxFiveCost));
        view.SoulPreview_go.OnTap(() => Preview(SoulBoxPool, Screens.OpenCardPreviewFace));
        view.SoulboxHelp_go.OnTap(static () => Screens.OpenHelpFace(Text(Rules), Text(RulesText)));
    }

    void OpenBoxes(uint kind, int price)
    {
        if (HasJustDrawn || !IsOpen(Function.SoulBoxes, isTip: true)) return;
        if (Player.IsGoldFulfil((uint)price)) MsgCard.Instance.ReqSoulBox(kind);
        clickTime = Now;
    }

    /// <summary>It comes and goes with its event, be it while the page is open.</summary>
    void FollowBox()
    {
        if (view.Toggle_SoulBox_tog.Object.Active != IsBoxThere) ShowBoxTab();
        if (!IsBoxThere && FaceToggle == CardToggle.SoulBox) Choose(CardToggle.Card);
    }

    void ShowBoxTab()
    {
        view.Toggle_SoulBox_tog.Object.Active = IsBoxThere;
        if (!IsBoxThere) return;
        Cards.SetSoulBoxActivityID();
        MsgCard.Instance.ReqSoulBoxInfo();
    }

    void TakeBoxNews()
    {
        RefreshSoulBox();
        clickTime = Now;
    }

    /// <summary>Another screen has shown a hero of its own.</summary>
    void StageIsFree(int closed)
    {
        if (FaceToggle == CardToggle.SoulBox && closed != (int)PanelID.PropGetwayFace) ShowFavoured();
    }

    void ShowFavoured()
    {
        if (CfgMgr.Instance.GetItemCfg(Cards.hitHeroID) is not { } item || Roster.GetHeroUnit((uint)item.hero_id) is not { } hero) return;
        heroID = hero.id;
        Stage.AttachObject(UIModelDisplayType.MDT_Heros, (int)hero.id, () => ModelIsHere(hero), isHero: true);
    }

    void ShowBoxTime()
    {
        var left = Draws.Left(Cards.endTime);
        if (IsNewSecond(left)) view.Soulboxdowntime_txt.Text = Text(TimeLeft, JSUtil.GetRedTxt(JSUtil.FormatStrTime_CH_day(left)));
    }

    void RefreshSoulBox()
    {
        view.SoulBoxToggle_ny.Active = view.SoulBoxOne_ny.Active = Cards.SoulboxOneRedHint();
        view.SoulBoxFive_ny.Active = Cards.SoulboxFiveRedHint();
        (view.SoulBoxOneCost_txt.Text, view.SoulBoxFiveCost_txt.Text) = (Price(Cards.soulBoxOneCost), Price(Cards.soulBoxFiveCost));
        view.SoulboxVip_txt.Text = Text(OpensWithVip, ZORUR.GameDataMgr.vipData.GetSoulBox());
        view.SoulboxBar_sp.FillAmount = Cards.curSouBoxLucky / (float)Math.Max(1, Cards.souBoxLuckyMax);
        var name = CfgMgr.Instance.GetItemCfg(Cards.hitHeroID)?.name ?? "";
        view.HitHeroName_txt.Text = name;
        view.SoulboxBar_txt.Text = Text(Luck, name, Cards.curSouBoxLucky, Cards.souBoxLuckyMax);

        static string Price(int gold) => Player.Gold < gold ? JSUtil.GetRedTxt($"{gold}") : $"{gold}";
    }
}
