namespace Bannerhall.Game;

/// <summary>Stars: a hero's own chips let him gain more by every level, and some stars bring a skill.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_shengxing_go")]
public sealed partial class HeroStarPage : HeroPage
{
    const int StarsText = 922, Highest = 803, Brings = 923, BringsNothing = 928;
    const int StarSound = 243;
    const float TitleBesideIcon = -194;
    const string TitleColor = "BAA27BFF";

    [At] SceneObject ui_jinhua_shengxing_ps;

    InstanceIconItem skill, chip;

    bool IsMax => Hero.starLevel >= Roster.HERO_MAX_STAR(Hero.IntelligenceTip);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (skill, chip) = (new InstanceIconItem(Obj_shengxing_skill_inicon, IconType.Icon_skill),
            new InstanceIconItem(Obj_shengxing1_inicon, IconType.Icon_goods));
        Obj_shengxing_skill_inicon.OnTap(TellOfSkill);
        Button_exchangeHeroChip_go.OnTap(() => ShowSources(Hero.HeroStarCfg?.piece ?? 0));
        Button_exchange_go.OnTap(() => Exchange(Hero));
        Button_shengxing_go.OnTap(() =>
        {
            var awakened = Awakened();
            screen.Grow(MsgHero.StarRaised, MsgHero.Instance.ReqHeroJinhuaShengxing, Celebrate, () => screen.Celebrate(3, () =>
            {
                Roster.Awakened = Awakened().Except(awakened).FirstOrDefault();
                Screens.OpenHeroShengxingFace();
            }));
        });
    }

    /// <summary>The awakened forms that skills of the hero have taken on.</summary>
    List<uint> Awakened() =>
        [.. Hero.GetShowSkillList().Select(skill => Hero.IsJuexing((int)skill.id)).Where(static form => form is { state: 1 }).Select(static form => form!.id)];

    public override void Refresh()
    {
        var row = Hero.HeroStarCfg;
        ShowOtherChips();
        Label_shengxing_curLv_txt.Text = Text(StarsText, Hero.starLevel);
        Label_shengxing_nextLv_txt.Text = IsMax ? Max : Text(StarsText, Hero.starLevel + 1);
        var growth = GrowthValues(Hero, Hero.starLevel);
        var (arrows, values) = Next([.. growth], [.. IsMax ? growth : GrowthValues(Hero, Hero.starLevel + 1)]);
        Label_shengxing_curAtt_txt.Text = string.Join('\n', growth);
        Label_shengxing_nextAtt_txt.Text = IsMax ? string.Join('\n', Max, Max, Max, Max) : values;
        starArrows_txt.Text = arrows;
        ShowSkill(IsMax ? 0 : Hero.GetStarActiveSkill(Hero.starLevel + 1));
        Label_shengxing_txt.Text = Text(IsMax ? Highest : Texts.RaiseStars);

        var (held, needed) = (Held(row?.piece ?? 0), Hero.GetStarCostChipNum());
        var count = IsMax ? $"{held}/{Text(Texts.Full)}" : $"{held}/{needed}";
        Label_shengxing_num01_txt.Text = IsMax || held >= needed ? JSUtil.GetGreenTxt(count) : JSUtil.GetRedTxt(count);
        Sprite_shengxing_chipNum_sp.FillAmount = IsMax || needed <= 0 ? 1 : Math.Min(1, held / (float)needed);
        chip.SetIconType(row?.piece ?? 0, (UI_Icon _) => chip.GoodsIcon!.SetColor(held > 0));
        var canRise = Roster.CanShengxingHero(Hero.id, false);
        JSUtil.SetButtonState(Button_shengxing_go, canRise);
        ui_jinhua_shengxing_ps.Active = canRise;
        exchange_dot.Object.Active = Roster.CanExchangeForStar(Hero.id);
    }

    /// <summary>What each level adds to a hero with so many stars.</summary>
    internal static int[] GrowthValues(HeroUnit hero, uint stars) => hero.HeroUpgradeCfg is not { } row ? [0, 0, 0, 0] :
    [
        Formula.ComputStarUpGrowUp(stars, hero.Intelligence, row.attack_add), Formula.ComputStarUpGrowUp(stars, hero.Intelligence, row.hp_add),
        Formula.ComputStarUpGrowUp(stars, hero.Intelligence, row.phy_def_add), Formula.ComputStarUpGrowUp(stars, hero.Intelligence, row.mag_def_add),
    ];

    /// <summary>What can be exchanged for his chips: those that stand for anybody's, or those of the hero that he was.</summary>
    void ShowOtherChips()
    {
        var other = CfgMgr.Instance.GetItemCfg(CfgMgr.Instance.GetExchangeCfg(CfgMgr.Instance.GetItemCfg(Hero.NextPiece)?.exchangeID ?? 0)?.needItemID_1 ?? 0);
        exchange_chip.SpriteName = Hero.feishengHeroId > 0 ? other?.icon ?? "" : Roster.GetClip(Hero.IntelligenceTip);
        any_txt.Text = other?.name ?? "";
        wanNengSum_txt.Text = $"{Held(other?.id ?? 0)}";
    }

    /// <summary>Opens the exchange of other chips for those of a hero, as far as he needs them.</summary>
    internal static void Exchange(HeroUnit hero)
    {
        if (hero.HeroStarCfg is not { } row) return;
        var most = hero.starLevel < Roster.HERO_MAX_STAR(hero.IntelligenceTip) ? Math.Max(0, hero.GetStarCostChipNum() - (int)Held(row.piece)) : -1;
        Screens.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_HERO_CHIP, CfgMgr.Instance.GetItemCfg(row.piece)?.exchangeID ?? 0, most);
    }

    void ShowSkill(int id)
    {
        var has = id != 0;
        var title = Label_shengxing_skill_tile_txt;
        title.Transform.LocalPosition = title.Transform.LocalPosition with { X = has ? TitleBesideIcon : 0 };
        title.Text = has ? JSUtil.GetColorTxt(Text(Brings), TitleColor) : JSUtil.GetGreenTxt(Text(IsMax ? Texts.HighestStar : BringsNothing));
        Label_shengxing_skill_name_txt.Text = has ? CfgMgr.Instance.GetSkillCfg(id)?.name ?? "" : "";
        if (has) skill.SetIconType((uint)id);
        else skill.Clear();
    }

    void TellOfSkill()
    {
        if (!IsMax && Hero.GetStarActiveSkill(Hero.starLevel + 1) is not 0 and var id && Hero.GetSkillInfo((uint)id) is { } data)
            Screens.OpenSkillInfoFace(data, Hero.IsJuexing(id));
    }

    /// <summary>The star flies from the chips to its place below the hero, who turns round once and strikes.</summary>
    void Celebrate()
    {
        const int StarsInRow = 7;
        ZAD.SoundMgr.PlaySound(StarSound);
        var (view, stars) = (screen.View, (int)Hero.starLevel);
        var goal = view.Grid_star_list[(stars - 1) % StarsInRow].Transform;
        view.ui_shengxing_ps.Burst();
        screen.Later(0.5f, () => view.ui_shengxing01_ps.Burst());
        screen.Later(0.8f, () =>
        {
            view.star_fly_sp.Active = true;
            Fly(view.ui_shengxing_tuowei01_ps, Obj_shengxing1_inicon.Transform.Position, goal.Position);
        });
        screen.Later(1.4f, () =>
        {
            view.star_fly_sp.Active = false;
            view.ui_shengxing_xing_ps.Transform.Position = goal.Position;
            view.ui_shengxing_xing_ps.Burst();
        });
        screen.Later(1.5f, screen.RefreshStars);
        screen.Later(1.7f, screen.TurnAndStrike);
        screen.Later(2.5f, screen.PlayEffect_renwushengji);
    }
}
