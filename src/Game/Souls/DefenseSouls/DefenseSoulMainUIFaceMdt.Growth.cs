namespace Bannerhall.Game;

// The first three pages: what the soul gives, its level and its stars.
partial class DefenseSoulMainUIFaceMdt
{
    const int Suit = 80215, CountOfSuit = 80264, TwoPieces = 80234, FourPieces = 80235;
    const int AtHighestLevel = 80285, NextStarBrings = 80220;
    const int Pair = 2, Whole = 4, FewSteps = 1, ManySteps = 5;

    List<EquipRefineItem> strengthMatList = [];
    SoulStarUp starUp;

    void InitInfo() => view.awakened_sp.OnTap(static () => Screens.OpenDefenseSoulSuitTipUIFace(Data._curDefSoulUnit?.SuitId ?? 0));

    void InitGrowth()
    {
        strengthMatList = [.. SoulRules.Dust.Select(_ => AddRow<EquipRefineItem>(view.EquipRefineItem, view.strengthMaterial_grid.Object))];
        view.strengthMaterial_grid.Reposition();
        view.oneStrengthTimes_sp.OnEachTap(static () => Strengthen(FewSteps));
        view.fiveStrengthTimes_sp.OnEachTap(static () => Strengthen(ManySteps));
        starUp = new(view.starMaterial_grid.Object, view.EquipRefineItem, view.DefSoulMaterialItem);
        view.upStar_sp.OnTap(static () =>
        {
            if (Data._curDefSoulUnit is { } soul) SoulStarUp.Ask(soul, isQuick: false);
        });
        view.quickStar_sp.OnTap(Screens.OpenDefenseSoulQuickStarUIFace);
    }

    void UpdateInfoPn(DefSoulUnit soul)
    {
        view.baseAttr_txt.Text = DefSoulData.GetAllBaseAttrNameByDefSoulID(soul);
        view.otherAttr_txt.Text = DefSoulData.GetRecastNameList(soul) is { Length: > 0 } drawn ? drawn : Text(Texts.None);
        if (soul.suitCfg is not { } suit) return;
        var worn = DefSoulData.GetHeroSuitNumByID(soul.heroId, soul.SuitId);
        view.suitAttrTip_txt.Text = Text(CountOfSuit, suit.suit_name + Text(Suit), worn, Whole);
        view.suitAttr_txt.Text = Lit(worn >= Pair, Text(TwoPieces, DefSoulData.Bonus(suit, Pair))) + "\n"
            + Lit(worn == Whole, Text(FourPieces, DefSoulData.Bonus(suit, Whole)));
        var skill = CfgMgr.Instance.GetSkillCfg(suit.skill);
        view.suitSkillTip_txt.Text = Text(CountOfSuit, skill?.name, worn, Whole);
        view.suitSkillAttr_txt.Text = Lit(worn == Whole, skill?.SkillDes ?? "");

        static string Lit(bool isActive, string text) => isActive ? JSUtil.GetGreenTxt(text) : text;
    }

    void UpdateStrengthPn(DefSoulUnit soul)
    {
        var isFull = soul.strengthenLv >= DefSoulData.HighestLevel;
        var needed = soul.nextUpGradeCfg?.exp_ ?? 0;
        view.curLevel_txt.Text = Text(Texts.Level, soul.strengthenLv);
        view.nextLevel_txt.Text = isFull ? Text(Texts.Full) : Text(Texts.Level, soul.strengthenLv + 1);
        view.strengthExp_sp.FillAmount = isFull || needed == 0 ? 1 : soul.strengthenExp / (float)needed;
        view.strengthExp_txt.Text = isFull ? Text(Texts.Full) : $"{soul.strengthenExp}/{needed}";
        ShowGains(soul.attStrengList, view.curStrengthAttr_txt, view.nextStrengthAttr_txt);
        foreach (var (at, material) in strengthMatList.Index())
        {
            var item = SoulRules.Dust[^(at + 1)];      // the faintest first
            material.Init(item, CfgMgr.Instance.GetItemCfg((int)item)?.add_value ?? 0);
        }
        foreach (var button in new[] { view.oneStrengthTimes_sp, view.fiveStrengthTimes_sp }) JSUtil.SetButtonState(button, !isFull, isActiveCollider: true);
    }

    static void Strengthen(uint steps)
    {
        if (Data._curDefSoulUnit is not { } soul) return;
        if (soul.strengthenLv >= DefSoulData.HighestLevel) Say(AtHighestLevel);
        else MsgDefSoul.Instance.Req16055(soul.defSoulID, steps);
    }

    void UpdateUpStarPn(DefSoulUnit soul)
    {
        view.curStar_txt.Text = $"{soul.starsLv}";
        view.nextStar_txt.Text = soul.HasAllStars ? "MAX" : $"{soul.starsLv + 1}";
        ShowGains(soul.attUpstarsList, view.curStarAttr_txt, view.nextStarAttr_txt);
        view.addStarAttr_txt.Text = DefSoulData.GetRecastNameList(soul);
        view.starTip_txt.Text = soul.HasAllStars ? Text(Texts.HighestStar) : Text(NextStarBrings, soul.starsLv + 1);
        view.starMaterial_grid.Object.Active = !soul.HasAllStars;
        starUp.Show(soul);
        SoulStarUp.ShowPrice(soul, view.upStarCost_sp, view.upStarCost_txt);
        JSUtil.SetButtonState(view.upStar_sp.Object, !soul.HasAllStars);
    }
}
