using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

// What is shown of the chosen hero.
partial class TeamFaceMdt
{
    const float Percent = 100;

    static readonly Color bondWhole = Color.FromBytes(255, 224, 0), bondOpen = Color.FromBytes(177, 149, 119);

    void UpdateHeroInfo()
    {
        if (_curHero is not { } hero) return;
        view.zhanli_txt.Text = $"{hero.power}";
        view.HeroName_txt.Text = hero.NameQty;
        UnitMarks.ShowHeroStars(view.Grid_go, (int)hero.starLevel);
        view.SpriteElement_sp.SpriteName = Roster.GetHeroElement(hero.HeroElement);
        view.Sprite_attackType_sp.SpriteName = Roster.GetHeroType(hero.HeroType);
        view.Sprite_county_sp.SpriteName = Roster.GetHeroCountry(hero.Country);
        view.country_txt.Text = Text(Texts.Countries + (int)hero.Country);
        view.LabelNation.Text = hero.config.heroshow;
        ShowRank(hero);
        ShowBonds(hero);
        UpdateHeroGodEquip(hero);
        foreach (var place in wearItemList) place.UpdateView(hero, IsOwn);
        UpdateEquipHints();
        UpdateSouls(hero);
    }

    static HeroInfoFaceMdt.HeroInfoPanelToggle PageOfTip(string picture) => picture switch
    {
        "tips_keshengxing" => HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_shengxing,
        "tips_kejinhua" => HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_jinhua,
        _ => HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_shengji,
    };

    /// <summary>How the hero could grow now. A tap on it leads there. Or whether he should rather go.</summary>
    void ShowTip()
    {
        view.Notify_teamSelect_ny.Active = leaving != null && _curHero == leaving;
        var tip = !IsOwn || _curHero is not { id: var id } ? "" : Roster.CanShengxingHero(id, false)
            ? "tips_keshengxing"
            : Roster.CanJinhuaHero(id, false) ? "tips_kejinhua"
            : Roster.CanShengjiHero(id, false) ? "tips_keshengji" : "";
        view.Sprite_hero_tip_sp.Object.Active = tip != "";
        view.Sprite_hero_tip_sp.SpriteName = tip;
    }

    void ShowRank(HeroUnit hero)
    {
        var rank = CfgMgr.Instance.GetArmyOfficialCfg((int)hero.armyOfficial + hero.Intelligence * 100);
        var isRanked = rank != null && hero.Intelligence >= HeroRules.RankedFrom && IsOpen(Function.ArmyRanks);
        view.armyOfficial_sp.Object.Active = isRanked;
        if (isRanked) (view.armyOfficial_sp.SpriteName, view.armyOfficial_txt.Text) = (rank!.rankIcon, rank.rankName);
    }

    void ShowBonds(HeroUnit hero)
    {
        view.noFate_txt.Object.Active = hero.WithEage is [];
        var labels = view.YuanFen_go.Transform;
        for (var i = 0; i < labels.ChildCount; i++)
        {
            var bond = i < hero.WithEage.Length ? Roster.GetHeroEageUnit((int)hero.WithEage[i]) : null;
            var label = labels.Child(i).Object.Get<Label>()!;
            label.Object.Active = bond != null;
            label.Text = bond?.cfg?.name ?? "";
            if (bond != null) label.Color = Roster.IsWithEageActive(hero, bond) ? bondWhole : bondOpen;
        }
        view.YuanFen_go.Reposition();
    }

    void UpdateHeroAttribute()
    {
        if (_curHero is not { } hero) return;
        if (hero != countsUp) ShowValues(hero);
        Roster.SetGrade(view.Sprite_zizhi1_sp, view.Sprite_zizhi2_sp, hero.IntelligenceTip);
        if (hero.HeroUpgradeCfg is { } row)
            (view.ATK_growUp_txt.Text, view.HP_growUp_txt.Text, view.DEF_growUp_txt.Text, view.RES_growUp_txt.Text) =
                (Growth(row.attack_add), Growth(row.hp_add), Growth(row.phy_def_add), Growth(row.mag_def_add));
        (view.HitRate_txt.Text, view.CRI_txt.Text, view.Wreck_txt.Text) = ($"{hero.hitrate}", $"{hero.crit}", $"{hero.destroy}");
        (view.Eva_txt.Text, view.Toughness_txt.Text, view.Parry_txt.Text) = ($"{hero.dodge}", $"{hero.anticrit}", $"{hero.block}");
        (view.crit_hurt_txt.Text, view.DamagesAdd_txt.Text, view.Damagesreduce_txt.Text) = (Share(hero.crit_hurt), Share(hero.damage_bonus),
            Share(hero.damage_reduce));
        view.DamagesReal_txt.Text = $"{hero.real_damage}";
        (view.firm_txt.Text, view.pure_txt.Text, view.stubborn_txt.Text) = ($"{hero.firm}", $"{hero.pure}", $"{hero.stubborn}");

        string Growth(int amount) => $"{Formula.ComputStarUpGrowUp(hero.starLevel, hero.Intelligence, amount)}";
        static string Share(uint value) => FormattableString.Invariant($"{value / Percent}%");
    }

    /// <summary>At once, whatever they were counting to.</summary>
    void ShowValues(HeroUnit hero)
    {
        foreach (var (label, inFull, value) in new[]
        {
            (view.ATK_txt, view.ATK_de_txt, hero.attack), (view.HP_txt, view.HP_de_txt, hero.hp),
            (view.DEF_txt, view.DEF_de_txt, hero.phy_def), (view.RES_txt, view.RES_de_txt, hero.mag_def),
        })
        {
            label.Get<RollNumber>()?.Finish();
            inFull.Get<RollNumber>()?.Finish();
            label.Text = inFull.Text = $"{value}";
        }
    }

    void CreatModel(HeroUnit hero) => Stage.AttachObject(MDT_Heros, (int)hero.id, () =>
    {
        if (!isOpen && !isOpening || hero != _curHero) return;
        Stage.Place(hero);
        Stage.ChangeCameraParaInHeroInfo(MDT_Heros);
        Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.Take001);
        Stage.RelationSpin(view.Hero3D_fbx, MDT_Heros, (int)hero.id);
        Roster.PlayTake001Effect((int)hero.id, view.Hero3D_fbx.Object, 9);
        if (hero.config.line == 0) return;
        ZAD.SoundMgr.StopSound(SoundTypeID.TYPE_2D);
        ZAD.SoundMgr.PlaySound(hero.config.line);
    }, isHero: true);
}
