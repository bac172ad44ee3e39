using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>
/// The line-up, and everything about one hero of it. The same screen shows the line-up of somebody else, who is
/// looked at but not changed (<see cref="TeamUIData.playerID"/>).
/// </summary>
[Screen(PanelID.TeamFace)]
public sealed partial class TeamFaceMdt : MediatorBase<TeamUIPanel>
{
    const int TextChange = 70001, TextMaster = 70002;

    readonly List<HeroWearPosItem> wearItemList = [];
    HeroStrip strip;
    HeroUnit? _curHero;

    /// <summary>The fighter for whom somebody better waits.</summary>
    HeroUnit? leaving;

    /// <summary>Who was shown when another screen took this one's place: others may be looked at there.</summary>
    uint returnsTo;

    /// <summary>What was shown at the right: who comes back from the souls' bag goes on with them.</summary>
    uint rightTab;

    /// <summary>News have come since the last frame, often many at once.</summary>
    bool isHeroOutdated, areHintsOutdated;

    public override int needPanelNum => 5;

    static TeamUIData Context => ZORUR.GameDataMgr.teamData;
    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;
    static bool IsOwn => !LineupPlaces.IsOfOther;

    public override void OnInit()
    {
        strip = Row<HeroStrip>(view.Panel_heroList_pn.Object);
        strip.Begin(view.TeamUIHeroIcon, view.iconBGPit_go, OnHeroButtonClick);
        InitGear();
        InitSouls();
        view.Hero3D_fbx.OnTap(OnClickHeroModelBtn);
        view.Hero3D_fbx.Object.GetOrAdd<DragToSpin>();
        view.Button_RiseUP_sp.OnTap(OnClickHeroModelBtn);
        view.Sprite_hero_tip_sp.OnTap(() => OpenHero(PageOfTip(view.Sprite_hero_tip_sp.SpriteName)));
        view.name_sp.OnTap(() => OpenHero(HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_xiangqing));
        view.Button_teamSelect_sp.OnTap(OnTeamSelectButtonClick);
        view.Button_Intensify_sp.OnTap(OnClickStrengMastBtn);
        view.captain_sp.OnTap(OnClickSetCaptain);
        InitOneKey();
        view.GodEquip_sp.OnTap(OnClickGodEquip);
        view.NoGodEquip_sp.OnTap(static () => Say(NoWeapon));
        view.yuanfenBG_sp.OnTap(OnClickHeroFateBtn);
        view.Button_Details_sp.OnTap(() => ShowDetails(true));
        view.Button_close_sp.OnTap(() => ShowDetails(false));
        view.Grid_spe_att_go.OnTap(OnClickLookAttIntroduceBtn);
        petIconItem = new InstanceIconItem(view.IconWidget, IconType.Icon_pet);
        view.Button_wearPet_go.OnTap(OnClickWearPetBtn);
        view.tips_sp.OnTap(() =>
            Screens.OpenTeamReinInfoFace([.. strip.Places.Where(static entry => entry.location > 0).Select(static entry => entry.heroID)]));
        view.teamSelect_txt.Text = Text(TextChange);
        view.Intensify_txt.Text = Text(TextMaster);
        view.RiseUP_txt.Text = Text(Texts.Train);
    }

    void InitGear()
    {
        for (var place = EQUIP_TYPE.ET_WEAPON; place <= EQUIP_TYPE.ET_RIGHT; place++)
        {
            wearItemList.Add(AddRow<HeroWearPosItem>(view.HeroWearPosItem, view.Obj_Equipment_go.Object));
            wearItemList[^1].SetSlotEquipType(place);
        }
        view.Obj_Equipment_go.Reposition();
    }

    public override void OnOpen()
    {
        view.Hero3D_fbx.Bind(MDT_Heros);
        view.Fbx_pet_fbx.Bind(MDT_Pet);
        UpdateWhileOpen(this);
        view.Panel_Info_pn.Depth = view.Panel_heroList_pn.Depth = view.depth + 1;
        view.Sprite_Bg_bottom_go.Active = view.tips_sp.Object.Active = view.story_sp.Object.Active = IsOwn;
        ChooseRightTab(IsBack ? rightTab : Context.openRightType);
        if (IsOwn)
        {
            While(open: HeroData.DetailsTold, UpdatePanel);
            While(open: UIMgr.OPENED_NEW, strip.Stay);
            ListenOneKey();
            While(open: MsgHero.Told, () => isHeroOutdated = true);
            While(open: MsgHero.AttributesTold, UpdateHeroAttribute);
            While(open: MsgHero.AllTold, () => ShowHeroes(strip.Wanted));      // a saved line-up: only now is known who is free
            While(open: [MsgLogin.LevelReached, MsgHero.ListTold], ShowNewPlaces);
            While(open: [MsgLogin.PlayerChanged, MsgHero.Told, MsgHero.SlotBought, MsgProp.StockChanged, MsgEquip.StockChanged], () => areHintsOutdated = true);
            While(open: UIMgr.CLOSE_PANEL, (PanelVO closed) => areHintsOutdated |= closed.id == PanelID.PetUpgrowFace);      // another pet may follow now
        }
        if (IsBack)
        {
            if (Roster.IsHaveHero(returnsTo)) Roster.CurSeleteHeroId = returnsTo;
        }
        else if (IsOwn) Screens.heroFaceMdt?.EndPlacing();
        returnsTo = 0;
        UpdateHeroList();
    }

    public override void OnClose()
    {
        view.Hero3D_fbx.UnBind();
        view.Fbx_pet_fbx.UnBind();
        petIconItem.Clear();
        // that screen has set the camera for itself
        if (!ZORUR.UIMgr.isOpenFace(PanelID.HeroInfoFace) && !ZORUR.UIMgr.isOpeningFace(PanelID.HeroInfoFace)) Stage.ResetCameraParaInNormalFace(MDT_Heros);
        ZAD.FloatTextMgr.ClearTeamTips();
        if (IsOwn) returnsTo = _curHero?.id ?? 0;
        _curHero = null;
    }

    public override void OnDestroy()
    {
        strip.OnDestroy();
        ItemBase.ClearItemBase(wearItemList);
        ItemBase.ClearItemBase(soulItemList);
        Context.Clear();
    }

    /// <summary>For the tutorial: the icon of a hero, or with no hero the first free place.</summary>
    const int IconOfHero = 16;

    public override bool IsGuideDone(int type, string btnPath) => type == IconOfHero && !Player.IsHaveBattleSlot;

    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        if (type == IconOfHero) return strip.Icons.FirstOrDefault(icon => icon.ID == itemID && icon.SlotState == LineupPlaces.Empty)?.mTransform;
        EDebug.LogError("新手引导--获取阵容界面的动态按钮类型错误或者界面ID---即param2或param1错误");
        return null;
    }

    /// <summary>Goes to the hero who was chosen before, or else to the leader.</summary>
    void UpdateHeroList() => ShowHeroes(IsOwn && Context.isAreaLookSelf != 1 ? Roster.CurSeleteHeroId : 0);

    void ShowHeroes(uint chosen)
    {
        strip.Refresh();
        UpdateHints();
        _curHero = null;
        strip.Choose(chosen);
    }

    /// <summary>A new level brings more than places: a rank, the use of a divine weapon. So does the list of all heroes after a lost connection.</summary>
    void ShowNewPlaces()
    {
        strip.Refresh();
        isHeroOutdated = true;
        UpdateHints();
    }

    void ShowDetails(bool isInFull)
    {
        Gear.isTeamInfo = isInFull;
        var slide = view.Obj_att_offset_go.Get<TweenPosition>()!;
        if (isInFull) slide.PlayForward();
        else slide.PlayReverse();
    }

    void OnHeroButtonClick(HeroUnit hero)
    {
        if (hasToldStrengthening)
        {
            ZAD.FloatTextMgr.ClearTeamTips();
            if (countsUp != null) ShowNewValues();
        }
        floatMasterArr = [];
        if (hero == _curHero) return;
        if (IsOwn) Roster.GetHeroUnitSer(hero.id);
        else Show(hero);
    }

    void UpdatePanel(HeroUnit? hero)
    {
        if (hero != null && strip.IsWanted(hero)) Show(hero);
    }

    void Show(HeroUnit hero)
    {
        if (hero != _curHero) countsUp = null;
        _curHero = hero;
        petPlayAnimationTime = 0;
        if (IsOwn) Roster.CurSeleteHeroId = hero.id;      // the player's own line-up opens with it
        // Who has no place can't be exchanged.
        if (strip.Mark(hero.id) is >= 0 and var place) JSUtil.SetButtonState(view.Button_teamSelect_sp.Object, strip.Places[place].location != 0);
        UpdateCaptianShow();
        CreatModel(hero);
        UpdateHeroInfo();
        UpdateHeroAttribute();
        ShowTip();
        RefreshPet();
    }

    void ShowNews()
    {
        if (Gear.climb != null) return;      // its end is shown, not every step
        if (isHeroOutdated) UpdateHeroInfo();
        if (areHintsOutdated) UpdateHints();
        isHeroOutdated = areHintsOutdated = false;
    }

    void UpdateHints()
    {
        leaving = IsOwn ? Roster.Substitute?.Placed : null;
        strip.UpdateHints(leaving: leaving);
        foreach (var place in wearItemList) place.RefreshRedPointState();
        UpdateEquipHints();
        UpdateSoulHints();
        UpdateWeaponHint();
        ShowTip();
        RefreshPet();
    }
}

[Template("UI/Team/TeamFace")]
public partial class TeamUIPanel : PanelBase;
