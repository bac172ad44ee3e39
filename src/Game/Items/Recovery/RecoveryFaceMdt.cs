using System.Globalization;
using static Bannerhall.Game.RecoveryData;

namespace Bannerhall.Game;

/// <summary>The furnace: heroes go back to their beginning, divine weapons and chips turn into materials.</summary>
public sealed partial class RecoveryFaceMdt : MediatorBase<RecoveryFaceView>
{
    const int NothingChosen = 40101, NoHeroChosen = 40103, NoHero = 40106, NoChipChosen = 80006, NoChip = 80007, NoWeapon = 40104, NothingPlain = 40107;
    const float Radius = 292;

    readonly List<RecoverySlot> weaponSlots = [];
    RecoverySlot heroSlot, chipSlot;
    (RecoveryType Kind, Toggle Tab, SceneObject Page)[] kinds = [];

    /// <summary>False while an answer is awaited or its result is shown: the screen stays open then.</summary>
    bool isCanCLick = true;

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.RecoveryFace);
    public override int needPanelNum => 4;
    public override bool CanClosePanle => isCanCLick;

    static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;

    public override void OnInit()
    {
        kinds =
        [
            (RecoveryType.Hero, view.Toggle_Hero_tog, view.Obj_HeroRe_go), (RecoveryType.GodEquip, view.Toggle_GodEquip_tog, view.Obj_GodEquipRe_go),
            (RecoveryType.Chip, view.Toggle_Chip_tog, view.Obj_Chip_go),
        ];
        foreach (var (kind, tab, _) in kinds)
            tab.Changed.Add(chosen =>
            {
                if (chosen.Value) Choose(kind);
            });

        for (var i = 0; i < Places; i++)
        {
            var place = i;
            var angle = MathF.PI / 2 - i * MathF.Tau / Places;
            var slot = AddRow<RecoverySlot>(view.RecoverySlot, view.Obj_GodEquipReItem_go);
            slot.Begin(IconType.Icon_goods, new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * Radius, () => AddWeapon(place), () => Remove(() => Data.CurSeleteGodEquipList[place] = new()));
            weaponSlots.Add(slot);
        }
        heroSlot = AddRow<RecoverySlot>(view.RecoverySlot, view.Hero_RecoveryItem);
        heroSlot.Begin(IconType.Icon_hero, Vector3.Zero, AddHero, () => Remove(static () => Data.CurSeleteHeroID = 0));
        chipSlot = AddRow<RecoverySlot>(view.RecoverySlot, view.Chip_RecoveryItem);
        chipSlot.Begin(IconType.Icon_goods, Vector3.Zero, AddChip, () => Remove(static () => (Data.CurSeletePropChipID, Data.CurSeletePropChipNum) = (0, 0)));

        view.Button_HeroRe_btn.OnTap(static () => Preview(Data.CurSeleteHeroID != 0, NoHeroChosen));
        view.Button_GodEquipRe_btn.OnTap(static () => Preview(Data.GetCurSeleteGodEquipList().Count > 0, NothingChosen));
        view.Button_Chip_btn.OnTap(static () => Preview(Data.CurSeletePropChipID != 0, NoChipChosen));
        view.Button_GodaddAuto_btn.OnTap(AddPlainWeapons);
        view.Box_go.OnTap(Skip);
    }

    public override void OnOpen()
    {
        While(open: "RECOVERY_WAIT", news => SetLocked(news.arg is false));
        While(open: "RECOVERY_HERO", Burn);
        While(open: "RECOVERY_CHIP", Burn);
        While(open: "RECOVERY_GOD_EQUIP", GatherAndBurn);
        view.Box_go.Active = view.UIEffect.Active = false;
        Choose(Array.Exists(kinds, static kind => kind.Kind == Data.recoveryType) ? Data.recoveryType : RecoveryType.Hero);
    }

    public override void OnClose()
    {
        BehaviourUtil.StopRoutine(delayID);
        Data.Clear();
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(weaponSlots);
        heroSlot.OnDestroy();
        chipSlot.OnDestroy();
    }

    /// <summary>Shows what is chosen now. The windows that choose call it when they close.</summary>
    public void RefreshFace()
    {
        if (!isOpen) return;
        for (var i = 0; i < Places; i++) weaponSlots[i].Show(Data.CurSeleteGodEquipList[i].id);
        heroSlot.Show(Data.CurSeleteHeroID);
        chipSlot.Show(Data.CurSeletePropChipID, Data.CurSeletePropChipNum);
        view.Label_GodrenownNum_txt.Text = ZORUR.GameDataMgr.playerData.HeavenElites.ToString(CultureInfo.InvariantCulture);
    }

    void Choose(RecoveryType kind)
    {
        Data.recoveryType = kind;
        foreach (var (other, tab, page) in kinds)
        {
            page.Active = other == kind;
            if (other == kind) tab.SetQuietly(true);
        }
        RefreshFace();
    }

    static void Preview(bool isChosen, int refusal)
    {
        if (isChosen) ZORUR.FaceCenter.OpenPreviewFace();
        else Say(refusal);
    }

    static void AddWeapon(int place)
    {
        Data.index = place;
        if (ZORUR.GameDataMgr.propData.GetGodEquipList().Count > 0) ZORUR.FaceCenter.OpenRecoverySelectFace();
        else Say(NoWeapon);
    }

    static void AddHero()
    {
        if (Data.GetHeroList().Count > 0) ZORUR.FaceCenter.OpenRecoverySelectFace();
        else Say(NoHero);
    }

    static void AddChip()
    {
        if (ZORUR.GameDataMgr.propData.GetPropListByType((int)PROP_TYPE.PT_HERO_CHIP).Count > 0) ZORUR.FaceCenter.OpenRecoveryChipFace();
        else Say(NoChip);
    }

    void AddPlainWeapons()
    {
        Data.CurSeleteGodEquipList = Data.GetAllGetAutoGodEquipList();
        if (Data.GetCurSeleteGodEquipList().Count == 0) Say(NothingPlain);
        RefreshFace();
    }

    void Remove(Action empty)
    {
        empty();
        RefreshFace();
    }

    void SetLocked(bool isLocked) => isCanCLick = !isLocked;

    static void Say(int text) => FloatTextMgr.Show(JSUtil.FormatUIString(text));
}

partial class FaceCenter
{
    public RecoveryFaceMdt? recoveryFaceMdt;
    public void OpenRecoveryFace() => Open(ref recoveryFaceMdt);
    public void CloseRecoveryFace() => Close(recoveryFaceMdt);
}
