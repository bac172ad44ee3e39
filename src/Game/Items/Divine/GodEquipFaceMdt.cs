using static Bannerhall.Game.GodEquipFaceMdt.GodEquipFaceToggle;

namespace Bannerhall.Game;

/// <summary>
/// One divine weapon, which grows here in three ways. Whoever opens the screen says which one
/// (<see cref="GodEquipData.curGodEquipID"/>); the id of its chip shows how many of those there are.
/// </summary>
[Screen(PanelID.GodEquipFace)]
public sealed partial class GodEquipFaceMdt : MediatorBase<GodEquipUIPanel>
{
    public static readonly GameEvent<bool> PagesShown = new(PanelEventID.EV_GODEQUIP_ACTIVE_PANEL);

    public enum GodEquipFaceToggle { Info, Strength, Awaken, Refine }
    public enum GodEquipRefineType { Normal, High, Super }

    const int NoHero = 60435, NoHeroToWearIt = 60436, NotAwakened = 40729, AtHighestLevel = 40727, AtHighestAwakening = 40731;
    const int LevelOf = 864, AwakeningLevel = 40720;

    readonly List<GodEquipStrengItem> strengPropList = [], awakenPropList = [];
    (GodEquipFaceToggle Value, Toggle Tab, Label Name, SceneObject Page)[] pages = [];
    GodEquipUnit godEquipUnit;
    GodEquipFaceToggle curGodWeaponToggle;
    SceneObject? GodEffect;

    /// <summary>The weapon's hero is one of the player's.</summary>
    bool isHaveHero;

    /// <summary>Opened for the chip.</summary>
    bool isOpenChipFace;

    public override int needPanelNum => 3;

    static GodEquipData Weapons => ZORUR.GameDataMgr.godEquipData;

    bool isAwaken => godEquipUnit.awakenLv > 0;

    public void SetData(GodEquipFaceToggle page) => Weapons.GodEquipFaceToggleIndex = (int)(curGodWeaponToggle = page);

    public override void OnInit()
    {
        pages =
        [
            (Info, view.Toggle_Info_tog, view.Info_font_txt, view.Obj_Info_go),
            (Strength, view.Toggle_Strength_tog, view.Strength_font_txt, view.Obj_Strength_go),
            (Awaken, view.Toggle_Awaken_tog, view.Awaken_font_txt, view.Obj_Awaken_go),
            (Refine, view.Toggle_Refine_tog, view.Refine_font_txt, view.Obj_Refine_go),
        ];
        view.Toggle_Info_tog.OnTap(ToggleInfo);
        view.Toggle_Strength_tog.OnTap(ToggleStrength);
        view.Toggle_Awaken_tog.OnTap(ToggleAwaken);
        view.Toggle_Refine_tog.OnTap(ToggleRefine);
        view.Close_btn.OnTap(Screens.CloseGodEquipFace);
        view.AccessPath_Btn.OnTap(() =>
        {
            var chip = godEquipUnit.Chip;
            ShowSources(chip, NeededChips(chip));
        });
        view.Attach_Btn.OnTap(OnClickAttachBtn);
        view.StrengthOne_btn.OnEachTap(() => ReqStreng(1));
        view.Strengthfive_btn.OnEachTap(() => ReqStreng(5));
        view.Awaken_btn.OnTapOnce(() =>
        {
            if (isCanAwakenClick(isTips: true)) MsgGodEquip.Instance.ReqAwaken(godEquipUnit.heroID);
        });
        strengPropList.AddRange(new[] { view.StrengthProp01_go, view.StrengthProp02_go, view.StrengthProp03_go,
            view.StrengthProp04_go }.Select(Row<GodEquipStrengItem>));
        awakenPropList.AddRange(new[] { view.AwakenProp01_go, view.AwakenProp02_go }.Select(Row<GodEquipStrengItem>));
        InitRefining();
    }

    public override void OnOpen()
    {
        if (Weapons.Chosen is not { } shown)      // no weapon's and no chip's id
        {
            Screens.CloseGodEquipFace();
            return;
        }
        godEquipUnit = shown;
        isOpenChipFace = shown.id != Weapons.curGodEquipID;
        if (!godEquipUnit.isRefine) godEquipUnit.DropRefining();      // kept while the screen was closed
        view.Panel_Info_pn.Depth = view.RefineAtt_pn.Depth = view.AwakenAttInfo_pn.Depth = view.depth + 1;
        view.GodEquipEffect_pn.Depth = view.depth + 2;
        ShowEffect();

        isHaveHero = godEquipUnit.heroUnit.IsOwned;
        if (isHaveHero)
        {
            MsgGodEquip.Instance.ReqRefineInfo(godEquipUnit.heroID);
            ShowMaterials();
        }
        SetToggleState();
        updateFaceState();
        UpdateRedHint();

        While(open: MsgProp.StockChanged, UpdatePanel);
        While(open: MsgGodEquip.Strengthened, StrengthBack);
        While(open: MsgGodEquip.Awakened, AwakenBack);
        While(open: MsgGodEquip.RefiningTold, UpdatePanel);
        While(open: MsgGodEquip.Refined, UpdatePanel);
        While(open: MsgGodEquip.RefiningKept, RefineSureBack);
        ListenToRefining();
        While(open: PagesShown, isShown => view.GodEquipEffect_pn.Object.Active = isShown);
        ShowWeaponEffect(true);
    }

    public override void OnClose()
    {
        GodEffect.Alive()?.Destroy();
        GodEffect = null;
        view.effectExchange_go.Active = false;
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(strengPropList);
        ItemBase.ClearItemBase(awakenPropList);
        ItemBase.ClearItemBase(refineItemList);
    }

    static void ShowWeaponEffect(bool isOn) => PagesShown.Raise(isOn);

    /// <summary>The weapon's effect lies above all windows, so it hides before the sources open.</summary>
    static void ShowSources(long item, long needed = 0)
    {
        ShowWeaponEffect(false);
        Screens.OpenPropGetwayFace(item, needed);
    }

    static int NeededChips(int chip) => Bag.GetPropUnitInCfg((uint)chip, 0).Exchange?.needItemNum_1 ?? 0;

    /// <summary>Lets an effect begin anew.</summary>
    static void Play(SceneObject effect)
    {
        effect.Active = false;
        effect.Active = true;
        effect.Burst();
    }

    /// <summary>Awakened far enough, a weapon has an effect that plays around its picture.</summary>
    void ShowEffect()
    {
        const float UnitsPerMetre = 100;
        var effect = godEquipUnit.awakenCurCfg?.mode_effect ?? "";
        if (effect == "") return;
        AssetMgr.LoadAssetAsync($"Effect/Others/{effect}{PathUtil.TemplateExtension}", loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || !isOpen && !isOpening || GodEffect.Alive() != null) return;
            GodEffect = template.Instantiate(view.GodEquipEffect_go.Object);
            (GodEffect.Transform.LocalPosition, GodEffect.Transform.LocalScale) = (new Vector3(0, 0, 300), new Vector3(UnitsPerMetre));
            view.GodEquipEffect_go.Init();
        });
    }

    void ShowMaterials()
    {
        for (var i = 0; i < strengPropList.Count; i++) strengPropList[i].Init(Weapons.strengthNeedProp[i], GodEquipStrengItem.OnlyOwned);
        for (var i = 0; i < awakenPropList.Count; i++) awakenPropList[i].Init(godEquipUnit.awakenProp[i], (int)godEquipUnit.awakenPropnum[i]);
    }

    /// <summary>Without its hero a weapon can only be looked at; refining begins after the first awakening.</summary>
    void SetToggleState()
    {
        Enable(view.Toggle_Strength_tog, isHaveHero);
        Enable(view.Toggle_Awaken_tog, isHaveHero);
        Enable(view.Toggle_Refine_tog, isHaveHero && isAwaken);
        JSUtil.SetButtonState(view.Attach_Btn.Object, isHaveHero, isActiveCollider: true);

        static void Enable(Toggle tab, bool isOn)
        {
            if (!isOn) tab.SetQuietly(false);
            tab.Enabled = isOn;
            tab.Get<Sprite>()!.Color = JSUtil.Grey(isOn);
        }
    }

    void updateFaceState()
    {
        if (curGodWeaponToggle != Info && isHaveHero)
        {
            ToggleStrength();
            return;
        }
        ToggleInfo();
        view.attach_lb.Text = Text(isOpenChipFace ? Texts.Sources : Texts.Train);
        view.Obj_ChipBar_go.Active = isOpenChipFace;
        view.AccessPath_Btn.Object.Active = !isOpenChipFace;
    }

    /// <summary>Awakenings take chips, and shops bring some, while the screen is open.</summary>
    void CountChips()
    {
        var (owned, needed) = (Bag.GetPropUnitCount((uint)Weapons.curGodEquipID), NeededChips(Weapons.curGodEquipID));
        view.Label_ChipNum_txt.Text = $"{owned}/{needed}";
        view.Sprite_ChipBar_sp.FillAmount = (float)owned / Math.Max(1, needed);
    }

    void ToggleInfo()
    {
        SetToggleActive(Info);
        view.Panel_Info_pn.Get<ScrollView>()?.ResetPosition();
        UpdateInfoPanel();
    }

    void ToggleStrength()
    {
        if (!isHaveHero)
        {
            Say(NoHero);
            return;
        }
        view.StrengthEffect_go.Active = false;
        SetToggleActive(Strength);
        UpdateStrengthPanel();
    }

    void ToggleAwaken()
    {
        if (!isHaveHero)
        {
            Say(NoHero);
            return;
        }
        view.AwakenEffect_go.Active = false;
        SetToggleActive(Awaken);
        UpdateAwakenPanel();
    }

    void SetToggleActive(GodEquipFaceToggle chosen)
    {
        Weapons.GodEquipFaceToggleIndex = (int)chosen;
        foreach (var (value, tab, name, page) in pages)
        {
            var isOn = value == chosen;
            page.Active = isOn;
            if (isOn) tab.SetQuietly(true);
            (name.FontSize, name.GradientTop, name.GradientBottom) = isOn
                ? (42, Color.FromBytes(254, 251, 253), Color.FromBytes(226, 189, 131)) : (38, Color.FromBytes(174, 161, 140), Color.FromBytes(133, 113, 81));
        }
    }

    /// <summary>Draws the page that is shown.</summary>
    void UpdatePanel()
    {
        switch ((GodEquipFaceToggle)Weapons.GodEquipFaceToggleIndex)
        {
            case Info: UpdateInfoPanel(); break;
            case Strength: UpdateStrengthPanel(); break;
            case Awaken: UpdateAwakenPanel(); break;
            case Refine: UpdateRefinePanel(); break;
        }
        UpdateRedHint();
    }

    void UpdatePublicPanel()
    {
        view.publicName_txt.Text = godEquipUnit.fullName;
        view.GodEquipIcon_sp.SpriteName = godEquipUnit.GetIconName();
        view.GodEquipIcon_sp.SizeToPicture();
    }

    void UpdateInfoPanel()
    {
        UpdatePublicPanel();
        var (all, awakened) = (godEquipUnit.allAtt, godEquipUnit.awakenCurAtt);
        view.Info_Quality_txt.Text = godEquipUnit.quatilyLvStr;
        view.Info_lv_txt.Text = Text(LevelOf, godEquipUnit.strengthLv);
        (view.Info_Atk_txt.Text, view.Info_Hp_txt.Text, view.Info_Phy_txt.Text, view.Info_Mag_txt.Text) = ($"{all[0]}", $"{all[1]}", $"{all[2]}", $"{all[3]}");
        view.Info_Introduction_txt.Text = godEquipUnit.infoDes;
        view.Info_Awaken_txt.Text = godEquipUnit.GetAwakenDesInColor();
        (view.InfoAwaken_Atk_txt.Text, view.InfoAwaken_Hp_txt.Text, view.InfoAwaken_Phy_txt.Text, view.InfoAwaken_Mag_txt.Text) =
            ($"{awakened[0]}", $"{awakened[1]}", $"{awakened[2]}", $"{awakened[3]}");
        view.InfoAwaken_Level_txt.Text = Text(AwakeningLevel, godEquipUnit.awakenLv);

        var names = Weapons.GetRefineAttStr();
        var lines = godEquipUnit.refineAttList.OrderBy(static entry => entry.index)
            .Select(entry => $"[BAA278FF]{names[entry.index]}[-]  [00ff00]{entry.Format(entry.refineAttValue)}[-]").ToList();
        view.InfoRefineAttLeft_txt.Text = string.Join('\n', lines.Where(static (_, i) => i % 2 == 0));
        view.InfoRefineAttRight_txt.Text = string.Join('\n', lines.Where(static (_, i) => i % 2 != 0));
        view.InfoRefineBG_sp.FillAmount = Share(godEquipUnit.refineAttCurMax, godEquipUnit.refineAttAllMax);
        if (isOpenChipFace) CountChips();
    }

    void UpdateStrengthPanel()
    {
        UpdatePublicPanel();
        view.StrengthName_txt.Text = godEquipUnit.fullName;
        ShowMaterials();
        view.StrengthAttCur_txt.Text = Lines(godEquipUnit.strengthCurAtt);
        view.StrengthAttNext_txt.Text = Lines(godEquipUnit.strengthNextAtt);
        view.StrengthLv_txt.Text = Text(Texts.Level, godEquipUnit.strengthLv);
        view.StrengthBar_sp.FillAmount = Share((int)godEquipUnit.curStrengExp, godEquipUnit.needStrengExp);
        view.StrengthBar_txt.Text = $"{godEquipUnit.curStrengExp}/{godEquipUnit.needStrengExp}";
        Limit(godEquipUnit.IsBelowHighest, view.StrengthOne_btn, view.Strengthfive_btn);
    }

    void UpdateAwakenPanel()
    {
        const int LineHeight = 64, LinesInSight = 3;

        UpdatePublicPanel();
        SetToggleState();
        ShowMaterials();
        view.AwakenCurAtt_txt.Text = Lines(godEquipUnit.awakenCurAtt);
        view.AwakenNextAtt_txt.Text = Lines(godEquipUnit.awakenNextAtt);
        view.AwakenCurName_txt.Text = godEquipUnit.awakenCurCfg?.heaven_weapon_name ?? "";
        view.AwakenNextName_txt.Text = godEquipUnit.awakenNextCfg?.heaven_weapon_name ?? "";
        view.AwakenAttInfo_txt.Text = godEquipUnit.GetAwakenDesInColor();
        Limit(godEquipUnit.awakenLv < godEquipUnit.cfg.awaken_lv, view.Awaken_btn);

        // The line of the present level stands in the middle, that of the last one below.
        var (level, last) = (godEquipUnit.awakenLv, godEquipUnit.cfg.awaken_lv);
        var passed = level < LinesInSight ? 0 : level >= last ? level - LinesInSight : level - LinesInSight + 1;
        var lines = view.AwakenAttInfo_txt.Transform;
        lines.LocalPosition = lines.LocalPosition with { Y = 0 };      // the list begins where they stand
        view.AwakenAttInfo_pn.Get<ScrollView>()?.ResetPosition();
        lines.LocalPosition = lines.LocalPosition with { Y = LineHeight * passed };
    }

    /// <summary>What has come to its end is grey, and still says why when it is tapped.</summary>
    static void Limit(bool canGoOn, params ReadOnlySpan<Button> buttons)
    {
        foreach (var button in buttons) JSUtil.SetButtonState(button.Object, canGoOn, isActiveCollider: true);
    }

    void UpdateRedHint()
    {
        var (canStrengthen, canAwaken) = (isHaveHero && isCanStreng(isTips: false), isHaveHero && isCanAwakenClick(isTips: false));
        view.StrengthOne_redHint_go.Active = view.Toggle_Strength_redHint_go.Active = canStrengthen;
        view.Toggle_Awaken_redHint_go.Active = view.Awaken_redHint_go.Active = canAwaken;
        view.Toggle_Refine_redHint_go.Active = isHaveHero && godEquipUnit.isCanRefine();
    }

    bool isCanStreng(bool isTips)
    {
        if (!godEquipUnit.IsBelowHighest)
        {
            if (isTips) Say(AtHighestLevel);
            return false;
        }
        if (godEquipUnit.HasExperience) return true;
        if (isTips) ShowSources(Weapons.strengthNeedProp[0]);
        return false;
    }

    bool isCanAwakenClick(bool isTips)
    {
        if (godEquipUnit.awakenLv >= godEquipUnit.cfg.awaken_lv)
        {
            if (isTips) Say(AtHighestAwakening);
            return false;
        }
        for (var i = 0; i < godEquipUnit.awakenProp.Length; i++)
        {
            if (Bag.GetPropUnitCount(godEquipUnit.awakenProp[i]) >= godEquipUnit.awakenPropnum[i]) continue;
            if (isTips) ShowSources(godEquipUnit.awakenProp[i]);
            return false;
        }
        return true;
    }

    void ReqStreng(uint levels)
    {
        if (isCanStreng(isTips: true)) MsgGodEquip.Instance.ReqStreng(godEquipUnit.heroID, levels);
    }

    void OnClickAttachBtn()
    {
        if (!isHaveHero) Say(NoHeroToWearIt);
        else if (isOpenChipFace) Screens.OpenPropGetwayFace(Weapons.curGodEquipID, NeededChips(Weapons.curGodEquipID));
        else ToggleStrength();
    }

    void StrengthBack()
    {
        Play(view.StrengthEffect_go);
        UpdatePanel();
    }

    void AwakenBack()
    {
        Play(view.effectExchange_go);
        After(0.8f, Screens.OpenGodEquipAwakenInfoFace);
        Play(view.AwakenEffect_go);
        UpdatePanel();
        ShowEffect();
    }

    static float Share(int part, int whole) => whole == 0 ? 0 : (float)part / whole;
    static string Lines(int[] values) => string.Concat(values.Select(static value => value == GodEquipUnit.NoLevel ? "MAX\n" : $"{value}\n"));
}
