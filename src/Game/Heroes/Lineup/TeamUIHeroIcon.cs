namespace Bannerhall.Game;

/// <summary>
/// A place of the line-up as an icon: its hero, or why there is none. A tap on a place that costs gold offers to buy it;
/// everything else that a tap does is up to the screen (<see cref="Tapped"/>).
/// </summary>
[Template("UI/Heroes/HeroInfoFace", "TeamUIHeroIcon")]
public sealed partial class TeamUIHeroIcon : ItemBase
{
    /// <summary>The screens whose heroes show that they could be better equipped.</summary>
    public const int LineupFamily = 1;

    /// <summary>The screen of the fate stones, which has a hint of its own.</summary>
    public const int FateStones = 2;

    const int AskToBuy = 346, ForGold = 347;

    [At] SceneObject lock_sp;
    [At] SceneObject hint_sp;
    [At] SceneObject join_sp;
    [At] SceneObject add_sp;
    InstanceIconItem slot;
    int panelId;

    /// <summary>The place that it stands for.</summary>
    public int SlotIndex { get; private set; }

    /// <summary>0 for an open place, with or without a hero; less for a locked one.</summary>
    public int SlotState { get; private set; }

    public HeroUnit? CurHero { get; private set; }
    public uint ID => CurHero?.id ?? 0;
    public Action<TeamUIHeroIcon>? Tapped;

    /// <summary>On this screen a tap on a free place looks for somebody to stand there.</summary>
    public bool IsFilledByTap;

    JSCHeroEmbattleCfg? Row => CfgMgr.Instance.GetHeroEmbattleCfg(SlotIndex);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        slot = new InstanceIconItem(icon, IconType.Icon_hero);
        viewGO.OnTap(() =>
        {
            Tapped?.Invoke(this);
            OnClickBtn();
        });
    }

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(MsgHero.SlotBought, OnBought);
        slot.Clear();
        base.OnDestroy();
    }

    public void Init(int slotId, int panelId)
    {
        (SlotIndex, this.panelId) = (slotId, panelId);
        HidRedPointState();
    }

    /// <summary>Shows an entry of <see cref="LineupPlaces"/>.</summary>
    /// <param name="hero">The hero of another player; the player's own are found by themselves.</param>
    public void Show(PlayerData.FightingPos place, HeroUnit? hero)
    {
        Init((int)place.location, LineupFamily);
        mTransform!.Object.Name = $"ID_{place.heroID}";
        if (place.heroID <= 0) ClearIcon();
        switch (place.heroID)
        {
            case LineupPlaces.NeedsLevel: LockSlot_lv(); break;
            case LineupPlaces.NeedsGold: LockSlot_gold(); break;
            case LineupPlaces.NotThere: LockSlot_version(); break;
            default: UnLockSlot(); break;
        }
        if (place.heroID > 0) UpdateView(hero ?? Roster.GetHeroUnit((uint)place.heroID), isforceUpdate: true, isFeisheng: false);
    }

    /// <param name="isFeisheng">For the screen of ascension: the hint tells whether the hero could be won, level and rank stay away.</param>
    public void UpdateView(HeroUnit? unit, bool isforceUpdate, bool isFeisheng)
    {
        if (unit == null)
        {
            ClearIcon();
            return;
        }
        if (unit.id == ID && !isforceUpdate) return;
        CurHero = unit;
        Redraw(isFeisheng);
        if (isFeisheng) hint_sp.Active = CanAscend(unit);
    }

    public void Redraw(bool isFeisheng = false) => slot.SetIconType(() =>
    {
        if (CurHero is not { } hero || slot.HeroIcon is not { } drawn) return;
        drawn.mTransform!.Object.Active = true;
        drawn.Initialize(hero);
        drawn.SetActiveStars((int)hero.starLevel);
        if (isFeisheng) return;
        drawn.SetActiveLevel($"{hero.lv}");
        drawn.SetJunzhiActive(true);
    });

    public void ClearIcon()
    {
        CurHero = null;
        slot.Hide();
    }

    public void UnLockSlot() => SetState(LineupPlaces.Empty, "");
    public void LockSlot_lv() => SetState(LineupPlaces.NeedsLevel, Text(Texts.OpensAt, Row?.level ?? 0));
    public void LockSlot_gold() => SetState(LineupPlaces.NeedsGold, Text(ForGold));
    public void LockSlot_version() => SetState(LineupPlaces.NotThere, Text(Texts.ComesLater));

    public void HidRedPointState() => hint_sp.Active = false;
    public void RedPointInRune(bool isShow) => hint_sp.Active = isShow;

    /// <summary>Whether a hero of the line-up could wear or do better.</summary>
    /// <param name="isToGo">Somebody better waits for his place.</param>
    public void RefreshRedPointState(bool isToGo)
    {
        if (CurHero is not { lineup: not HERO_LINEUP.HL_ZERO } hero || panelId == FateStones) HidRedPointState();
        else if (panelId == LineupFamily)
            hint_sp.Active = isToGo || Roster.CanExchangeEquip(ID) || Roster.CanStrengthenAndRefineEquipHero(ID) || Roster.CanShowDefSoulRedPointForHero(ID)
                || HeroData.CanGrowWeapon(hero);
    }

    /// <summary>Whether somebody who is free could take this place.</summary>
    /// <param name="slotNum">Places of the line-up.</param>
    /// <param name="allHaveHero">Icons in all: the places and the heroes who have none.</param>
    public void RefreshCanJoinBattleState(int slotNum, int allHaveHero) => join_sp.Active = SlotState >= 0 && slotNum < allHaveHero && ID == 0;

    /// <summary>A free place that a tap fills shows a plus.</summary>
    public void Invite(bool isInviting) => add_sp.Active = isInviting;

    public void HideJoinBattleState() => join_sp.Active = false;

    void SetState(int state, string text)
    {
        SlotState = state;
        lock_sp.Active = state < 0;
        lock_txt.Text = text;
    }

    void OnClickBtn()
    {
        if (SlotState != LineupPlaces.NeedsGold || Row is not { } row) return;
        Screens.OpenDialogFace(Text(AskToBuy, row.costGold), DialogType.None, [() =>
        {
            if (!Player.IsGoldFulfil((uint)row.costGold)) return;
            ZEventCenter.RemoveEventListener(MsgHero.SlotBought, OnBought);
            ZEventCenter.AddEventListener(MsgHero.SlotBought, OnBought);
            MsgHero.Instance.ReqBuyHeroSlot((uint)SlotIndex);
        }], [Text(Texts.Sure), Text(Texts.Cancel)]);
    }

    /// <summary>The event doesn't say which place was bought: the line-up does.</summary>
    void OnBought()
    {
        if (Player.Fighting?.ElementAtOrDefault(SlotIndex - 1) is not { heroID: >= 0 }) return;
        ZEventCenter.RemoveEventListener(MsgHero.SlotBought, OnBought);
        UnLockSlot();
        Invite(IsFilledByTap);
    }

    static bool CanAscend(HeroUnit unit)
    {
        return unit.isOpenFeisheng && !Roster.IsHaveHero(unit.id)
            && unit.feishengItemList.TrueForAll(item => Bag.GetPropUnitCount(item.id) >= item.num)
            && Roster.IsHaveHero((uint)unit.feishengHeroId) && Roster.GetHeroUnit((uint)unit.feishengHeroId)?.starLevel >= unit.feishengHeroStar;
    }
}
