namespace Bannerhall.Game;

// The soul box: open for a few days, and each time it favours one hero.
partial class CardFaceMdt
{
    const int SoulBoxFunction = 62, Luck = 40868, SoulBoxPool = 3;
    const uint OneBox = 1, FiveBoxes = 2;

    static bool IsBoxThere => ZORUR.GameDataMgr.activityData.isHaveActivity(ActitityType.SoulBox);

    void InitSoulBox()
    {
        view.SoulBoxOne_btn.OnTap(static () => OpenBoxes(OneBox, Cards.soulBoxOneCost));
        view.SoulBoxFive_btn.OnTap(static () => OpenBoxes(FiveBoxes, Cards.soulBoxFiveCost));
        view.SoulPreview_go.OnTap(static () =>
        {
            Cards.previewType = SoulBoxPool;
            ZORUR.FaceCenter.OpenCardPreviewFace();
        });
    }

    static void OpenBoxes(uint kind, int price)
    {
        if (ZORUR.GameDataMgr.playerData.IsGoldFulfil((uint)price)) MsgCard.Instance.ReqSoulBox(kind);
    }

    /// <summary>The box has come or gone, perhaps while the player looks at it.</summary>
    void RefreshBoxTab()
    {
        view.Toggle_SoulBox_tog.Object.Active = IsBoxThere;
        if (IsBoxThere)
        {
            Cards.SetSoulBoxActivityID();
            MsgCard.Instance.ReqSoulBoxInfo();
        }
        else if (FaceToggle == CardToggle.SoulBox) Choose(CardToggle.Card);
    }

    void RefreshSoulBox()
    {
        view.SoulBoxToggle_ny.Active = view.SoulBoxOne_ny.Active = Cards.SoulboxOneRedHint();
        (view.SoulBoxOneCost_txt.Text, view.SoulBoxFiveCost_txt.Text) = (Price(Cards.soulBoxOneCost), Price(Cards.soulBoxFiveCost));
        view.SoulboxBar_sp.FillAmount = Cards.curSouBoxLucky / (float)Math.Max(1, Cards.souBoxLuckyMax);
        if (CfgMgr.Instance.GetItemCfg(Cards.hitHeroID) is not { } item || CfgMgr.Instance.GetHerosCfg(item.hero_id) is not { } hero) return;
        (view.HitHeroName_txt.Text, view.HitHero_sp.SpriteName) = (hero.name, "card/" + hero.icon);
        view.SoulboxBar_txt.Text = Text(Luck, hero.name, Cards.curSouBoxLucky, Cards.souBoxLuckyMax);

        static string Price(int gold) => ZORUR.GameDataMgr.playerData.Gold < gold ? JSUtil.GetRedTxt($"{gold}") : $"{gold}";
    }
}
