using System.Globalization;
using static Bannerhall.Game.RecoveryData;

namespace Bannerhall.Game;

/// <summary>The furnace: what nobody needs turns into materials, and what has grown can go back to its beginning.</summary>
[Screen(PanelID.RecoveryFace)]
public sealed partial class RecoveryFaceMdt : MediatorBase<RecoveryFaceView>
{
    const int NothingPlain = 40107, SoulsInAll = 80225;
    const float Radius = 292;

    /// <param name="Group">What the slots stand around.</param>
    sealed record Page(Toggle Tab, SceneObject Content, SceneObject Group, SceneObject Button, List<RecoverySlot> Slots);

    /// <summary>Texts, the shop that takes what is gained (0 for none), and the news of success, by <see cref="RecoveryType"/>.</summary>
    static readonly (int Title, int Shop, int HelpTitle, int[] Help, int NothingChosen, GameEvent Success)[] kinds =
    [
        (2202, 2, 2208, [2211, 2212, 2213], 40101, MsgRecovery.GearResolved),
        (2209, 0, 2204, [2214, 2215, 2216], 40102, MsgRecovery.TreasureReborn),
        (2210, 0, 2205, [2217, 2218, 2219], 40103, MsgRecovery.HeroReborn),
        (5328, 9, 5323, [5329], 5321, MsgPet.Resolved),
        (5348, 0, 5341, [5349], 5342, MsgPet.Reborn),
        (40869, 10, 40885, [40886], 40101, MsgRecovery.DivineGearResolved),
        (40887, 0, 40894, [40895], 40888, MsgRecovery.GearReborn),
        (80003, 0, 80004, [80005], 80006, MsgRecovery.ChipsResolved),
        (80239, 13, 3882, [80283], 40101, MsgDefSoul.Resolved),
        (80240, 0, 3882, [80284], 40101, MsgDefSoul.Reborn),
    ];

    /// <summary>By <see cref="RecoveryType"/>.</summary>
    Page[] pages = [];

    /// <summary>False while an answer is awaited or its result is shown: the screen stays open then.</summary>
    bool isCanCLick = true;

    public override int needPanelNum => 4;
    public override bool CanClosePanle => isCanCLick;

    static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;
    Page Shown => pages[(int)Data.recoveryType];

    public override void OnInit()
    {
        pages =
        [
            Add<RecoveryItem>(view.Toggle_Equip_tog, view.Obj_EquipRe_go, view.Obj_EquipReItem_go, view.Button_EquipRe_btn, RecoveryRules.Places),
            Add<RebornTreasureItem>(view.Toggle_Treasure_tog, view.Obj_TreasureRe_go, view.Treasure_RecoveryItem, view.Button_TreasureRe_btn),
            Add<RebornHeroItem>(view.Toggle_Hero_tog, view.Obj_HeroRe_go, view.Hero_RecoveryItem, view.Button_HeroRe_btn),
            Add<RecoveryPetItem>(view.Toggle_petResolve_tog, view.Obj_PetResolve_go, view.Obj_petResolvePar_go,
                view.Button_petResolve_btn, RecoveryRules.Places),
            Add<RebornPetItem>(view.Toggle_petBeReborn_tog, view.Obj_PetBeReborn_go, view.Obj_petBeRebornItem_go, view.Button_petBeReborn_btn),
            Add<RecoveryGodEquipItem>(view.Toggle_GodEquip_tog, view.Obj_GodEquipRe_go, view.Obj_GodEquipReItem_go,
                view.Button_GodEquipRe_btn, RecoveryRules.Places),
            Add<RebornEquipItem>(view.Toggle_EquipReborn_tog, view.Obj_EquipReborn_go, view.EquipReborn_RecoveryItem, view.Button_EquipReborn_btn),
            Add<ChipSlot>(view.Toggle_Chip_tog, view.Obj_Chip_go, view.Chip_RecoveryItem, view.Button_Chip_btn),
            Add<RecoveryDefSoulItem>(view.Toggle_DefSoulResolve_tog, view.Obj_DefSoulResolve_go, view.Obj_DefSoulResolveItem_go,
                view.DefSoul_Resolve_btn, RecoveryRules.Places),
            Add<RebornDefSoulItem>(view.Toggle_DefSoulReborn_tog, view.Obj_DefSoulReborn_go, view.DefSoulReborn_RecoveryItem, view.Button_DefSoulReborn_btn),
        ];
        foreach (var (kind, page) in pages.Index())
        {
            page.Button.OnTap(Preview);
            page.Tab.Changed.Add(tab =>
            {
                if (tab.Value) Choose((RecoveryType)kind);
            });
        }
        view.Button_addAuto_btn.OnTap(AddPlainEquipment);
        view.Button_GodaddAuto_btn.OnTap(AddPlainWeapons);
        view.Button_petResolevAddAuto_btn.OnTap(AddPlainPets);
        view.DefSoul_addAuto_btn.OnTap(AddPlainSouls);
        view.DefSoul_addRank_btn.OnTap(AddAllOfFewestStars);
        view.ShopBtn_btn.OnTap(OnShopBtn);
        view.Button_help_btn.OnTap(OnHelpBtn);
        view.Box_go.OnTap(OnClickBox);
    }

    public override void OnOpen()
    {
        While(open: MsgLogin.PlayerChanged, ShowAmounts);
        While(open: MsgRecovery.Answered, SetTouchable);
        foreach (var (kind, (_, _, _, _, _, success)) in kinds.Index()) While(open: success, () => Finish((RecoveryType)kind));
        StopEffects();
        Data.RewardList.Clear();      // of a result that a change of scene has cut short
        Data.DropWhatIsGone();
        SetTouchable(isCanCLick);
        Choose(Data.recoveryType);
    }

    public override void OnClose()
    {
        BehaviourUtil.StopRoutine(delayID);
        isCanCLick = true;      // a change of scene closes it whatever it waits for, and no answer would be heard
        if (closeType != CloseType.reopen) Data.recoveryType = RecoveryType.Equip;
        foreach (var kind in Enum.GetValues<RecoveryType>())
            if (kind is not (RecoveryType.Chip or RecoveryType.DefSoulResolve or RecoveryType.DefSoulReborn)) Data.Clear(kind);
    }

    /// <summary>Shows what is chosen now. The windows that choose call it when they close.</summary>
    public void RefreshFace()
    {
        if (!isOpen) return;
        view.Equip_redHint_ny.Active = view.AddAuto_redHint_ny.Active = Data.isRecoveryEquipRedHint();
        foreach (var slot in Shown.Slots) slot.Refresh();
        var souls = Data.CurSeleteDefSoulResolveList.Count;
        view.chosen_txt.Text = souls > RecoveryRules.Places ? Text(SoulsInAll, souls) : "";
        ShowAmounts();
    }

    Page Add<T>(Toggle tab, SceneObject content, SceneObject group, SceneObject button, int places = 1) where T : RecoverySlot, new()
    {
        List<RecoverySlot> slots = [];
        for (var i = 0; i < places; i++)
        {
            var angle = MathF.PI / 2 - i * MathF.Tau / places;
            var slot = AddRow<T>(view.RecoverySlot, group);
            slot.Begin(i, places == 1 ? Vector3.Zero : new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * Radius);
            slots.Add(slot);
        }
        return new(tab, content, group, button, slots);
    }

    void Choose(RecoveryType kind)
    {
        Data.recoveryType = kind;
        foreach (var page in pages) page.Content.Active = page == Shown;
        Shown.Tab.SetQuietly(true);
        view.Lable_Recovery_txt.Text = Text(kinds[(int)kind].Title);
        view.ShopBtn_btn.Active = kinds[(int)kind].Shop != 0;
        RefreshFace();
    }

    void ShowAmounts()
    {
        Show(view.Label_renownNum_txt, Player.Feat);
        Show(view.Label_petResolveNum_txt, Player.PetResolve);
        Show(view.Label_GodrenownNum_txt, Player.HeavenElites);
        Show(view.DefSoul_renown_txt, Bag.GetPropUnitCount(ItemData.DEFSOUL));

        static void Show(Label label, uint amount) => label.Text = amount.ToString(CultureInfo.InvariantCulture);
    }

    void Preview()
    {
        if (!isCanCLick) return;      // as much again of a stack would follow what is on its way into the fire
        if (Shown.Slots.Exists(static slot => slot.IsFilled)) Screens.OpenPreviewFace();
        else Say(kinds[(int)Data.recoveryType].NothingChosen);
    }

    void OnShopBtn()
    {
        if (IsOpen(Function.Shop, isTip: true)) Screens.OpenShopFace(kinds[(int)Data.recoveryType].Shop);
    }

    void OnHelpBtn()
    {
        var (_, _, title, help, _, _) = kinds[(int)Data.recoveryType];
        Screens.OpenHelpFace(Text(title), string.Join('\n', help.Select(static text => Text(text, RecoveryRules.RebirthPrice))));
    }

    void AddPlainEquipment()
    {
        Data.CurSeleteEquipList = GetAutoEquipList();
        if (Array.TrueForAll(Data.CurSeleteEquipList, static id => id == "")) TeamNeeds.SayNothing(GetEquipList().Count > 0, NothingPlain);
        RefreshFace();
    }

    void AddPlainWeapons()
    {
        Data.CurSeleteGodEquipList = Data.GetAllGetAutoGodEquipList();
        if (Data.GetCurSeleteGodEquipList().Count == 0) Say(NothingPlain);
        RefreshFace();
    }

    void AddPlainPets()
    {
        var (chosen, plain) = (Data.CurSeleteResolvePetList, Data.GetAutoResolvePetList());
        foreach (var (place, pet) in plain.Index())
        {
            if (Array.IndexOf(chosen, pet.UiId) is >= 0 and var before) chosen[before] = "";      // the player has put it elsewhere
            chosen[place] = pet.UiId;
        }
        if (plain.Count == 0) TeamNeeds.SayNothing(ZORUR.GameDataMgr.petsData.GetPetList_resolve().Count > 0, NothingPlain);
        RefreshFace();
    }

    void AddPlainSouls()
    {
        var (chosen, plain) = (Data.CurSeleteDefSoulResolveList, ZORUR.GameDataMgr.defSoulData.GetPlainList());
        if (chosen.Count >= RecoveryRules.Places || plain.Count == 0)
        {
            if (chosen.Count >= RecoveryRules.Places) Say(Texts.AllChosen);
            else SayNoPlainSouls();
            return;
        }
        chosen.Clear();
        chosen.AddRange(plain.Take(RecoveryRules.Places).Select(static soul => soul.defSoulID));
        RefreshFace();
    }

    /// <summary>The slots show the first of them.</summary>
    void AddAllOfFewestStars()
    {
        var (chosen, plain) = (Data.CurSeleteDefSoulResolveList, ZORUR.GameDataMgr.defSoulData.GetPlainList());
        if (plain.Count == 0) SayNoPlainSouls();
        else
        {
            chosen.Clear();
            chosen.AddRange(plain.Where(soul => soul.starsLv == plain[0].starsLv).Select(static soul => soul.defSoulID));
        }
        RefreshFace();
    }

    static void SayNoPlainSouls() =>
        TeamNeeds.SayNothing(ZORUR.GameDataMgr.defSoulData.GetDefSoulList(DefSoulPackSelectType.Resolve, 0).Count > 0, Texts.TooFewSouls);

    /// <summary>Some buttons rest while a request is on its way.</summary>
    void SetTouchable(bool isOn)
    {
        isCanCLick = isOn;
        foreach (var button in new[]
        {
            view.Toggle_Equip_tog.Object, view.Toggle_Treasure_tog.Object, view.Toggle_Hero_tog.Object, view.ShopBtn_btn, view.Button_help_btn,
            view.Button_HeroRe_btn, view.Button_TreasureRe_btn, view.Button_EquipRe_btn, view.Button_addAuto_btn,
        }) button.Get<BoxCollider>()!.Enabled = isOn;
        pages[(int)RecoveryType.Treasure].Slots[0].SetTouchable(isOn);
        pages[(int)RecoveryType.Hero].Slots[0].SetTouchable(isOn);
    }
}

partial class FaceCenter
{
    public void OpenRecoveryFace() => Open(ref recoveryFaceMdt);

    /// <param name="kind">What is to be given back.</param>
    public void OpenRecoveryFace(RecoveryData.RecoveryType kind)
    {
        ZORUR.GameDataMgr.recoveryData.recoveryType = kind;
        OpenRecoveryFace();
    }
}
