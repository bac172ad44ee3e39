using static Bannerhall.Game.RecoveryData;

namespace Bannerhall.Game;

/// <summary>Shows what comes back before anything is given away.</summary>
[Screen(PanelID.PreviewFace)]
public sealed partial class PreviewFaceMdt : MediatorBase<PreviewFaceView>
{
    const int Resolve = 40112, Rebirth = 40113, PetResolve = 5323, PetRebirth = 5341, Chips = 80003, ResolveText = 2220, RebirthText = 2224;
    const int GoodPets = 5330;
    const int Missed = 40912, PreciousGear = 40913, PreciousWeapons = 40914, MissedGear = 40916;
    const int GoodPet = 3;      // grade: whoever resolves these is asked again
    const int RebirthSound = 254, ResolveSound = 255;
    const int InView = 5;

    readonly List<PreviewPropItem> PropList = [];

    static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;
    static bool IsRebirth =>
        Data.recoveryType is RecoveryType.Hero or RecoveryType.EquipReborn or RecoveryType.Treasure or RecoveryType.Pet_beReborn or RecoveryType.DefSoulReborn;

    public override void OnInit()
    {
        view.Button_Close_btn.OnTap(Screens.ClosePreviewFace);
        view.Button_Cancel_btn.OnTap(Screens.ClosePreviewFace);
        view.Button_Sure_btn.OnTap(OnSureClick);
    }

    public override void OnOpen()
    {
        view.Panel_PreviewItem_pn.Depth = view.depth + 1;
        var isRebirth = IsRebirth;
        (view.title_txt.Text, view.Label_upInfo_txt.Text) = Data.recoveryType switch
        {
            RecoveryType.Pet_resolve => (Text(PetResolve), Text(ResolveText)),
            RecoveryType.Pet_beReborn => (Text(PetRebirth), Text(RebirthText)),
            RecoveryType.Chip => (Text(Chips), Text(Chips)),
            _ => isRebirth ? (Text(Rebirth), Text(RebirthText)) : (Text(Resolve), Text(ResolveText)),
        };
        view.Obj_Gold_go.Active = isRebirth;
        view.costGold_txt.Text = $"{Cost}";
        view.Label_downInfo_txt.Text = Warning;
        While(open: HeroData.DetailsTold, RefreshProp);      // asked for when he was chosen
        While(open: MsgGodEquip.RefiningTold, RefreshProp);
        RefreshProp();
    }

    static uint Cost => Data.recoveryType == RecoveryType.DefSoulReborn ? (uint)SoulSettings.Number(SoulRules.RebirthGold) : RecoveryRules.RebirthPrice;

    /// <summary>What the team would miss is named; of the rest what is precious is told.</summary>
    static string Warning
    {
        get
        {
            var missed = TeamNeeds.Named(Data.recoveryType switch
            {
                RecoveryType.Equip => TeamNeeds.Missed(Data.GetCurSeleteEquipUnitList()).Select(static piece => piece.Name),
                RecoveryType.Pet_resolve => TeamNeeds.Missed(Data.GetCurSeleteResolvePetList().Select(ZORUR.GameDataMgr.petsData.GetPetUnit)
                    .OfType<PetUnit>()).Select(static pet => pet.Name),
                RecoveryType.DefSoulResolve => TeamNeeds.Missed(Data.GetCurSeleteDefSoulUnitList()).Select(static soul => soul.Name),
                RecoveryType.Chip when Bag.GetPropUnit(Data.CurSeletePropChipID) is { } chip && Data.CurSeletePropChipNum > TeamNeeds.SpareChips(chip) =>
                    [chip.Name],
                _ => [],
            });
            return missed != "" ? Text(Data.recoveryType == RecoveryType.Equip ? MissedGear : Missed, missed)
                : Data.recoveryType == RecoveryType.GodEquip && Data.isHaveHighGodEquip() ? Text(PreciousWeapons)
                : Data.recoveryType == RecoveryType.Equip && Data.isHaveHighEquip() ? Text(PreciousGear) : "";
        }
    }

    void RefreshProp()
    {
        var returned = Data.GetPreviewList();
        Fill(PropList, view.Grid_propItem_grd, view.PreviewPropItem, returned, static (row, item) => row.Init(item));
        var list = view.Panel_PreviewItem_pn.Get<ScrollView>()!;
        list.ContentPivot = returned.Count > InView ? Pivot.TopLeft : Pivot.Top;
        list.ResetPosition();
    }

    void OnSureClick()
    {
        Screens.ClosePreviewFace();
        // The player is told himself when his gold is short.
        if (IsRebirth && !Player.IsGoldFulfil(Cost)) return;
        if (Data.recoveryType == RecoveryType.Pet_resolve
            && Data.GetCurSeleteResolvePetList().Exists(static id => ZORUR.GameDataMgr.petsData.GetPetUnit(id) is { cfg.intel: >= GoodPet }))
            Screens.OpenDialogFace(Text(GoodPets), DialogType.None, [Send, null], [Text(Texts.Sure), Text(Texts.Cancel)]);
        else Send();
    }

    static void Send()
    {
        ZAD.SoundMgr.PlaySound(Data.recoveryType is RecoveryType.GodEquip or RecoveryType.Equip ? ResolveSound : RebirthSound);
        MsgRecovery.Answered.Raise(false);
        switch (Data.recoveryType)
        {
            case RecoveryType.Equip: MsgRecovery.Instance.ReqEquipRecovery([.. Data.GetCurSeleteEquipUnitList().Select(static piece => piece.equipId)]); break;
            case RecoveryType.EquipReborn: MsgRecovery.Instance.ReqEquipRebornRecovery(Data.CurSeleteEquipRebornID); break;
            case RecoveryType.Treasure: MsgRecovery.Instance.ReqTreasureRecovery(Data.CurSeleteTreasureID); break;
            case RecoveryType.Hero: MsgRecovery.Instance.ReqHeroRecovery(Data.CurSeleteHeroID); break;
            case RecoveryType.GodEquip: MsgRecovery.Instance.ReqGodEquipRecovery([.. Data.GetCurSeleteGodEquipList().Select(static piece => piece.id)]); break;
            case RecoveryType.Pet_resolve: MsgPet.Instance.ReqPetResolve(Data.CurSeleteResolvePetList); break;
            case RecoveryType.Pet_beReborn: MsgPet.Instance.ReqPetBeReborn(Data.CurSeleteBeRebornPetId); break;
            case RecoveryType.DefSoulResolve: MsgDefSoul.Instance.Req16067(Data.CurSeleteDefSoulResolveList); break;
            case RecoveryType.DefSoulReborn: MsgDefSoul.Instance.Req16069(Data.CurSelectDefSoulRebornID); break;
            case RecoveryType.Chip: MsgRecovery.Instance.ReqChipRecovery(Data.CurSeletePropChipID, Data.CurSeletePropChipNum); break;
        }
    }
}

/// <summary>One thing that will come back.</summary>
[Template("UI/Items/PreviewFace", "PreviewPropItem")]
public sealed partial class PreviewPropItem : IconRow
{
    [At("icon")] SceneObject iconPlace;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_goods);
    }

    public void Init(PropUnit item)
    {
        if (item.config is { } row) JSUtil.SetNameStr(Label_name, row.name, row.level);
        icon.SetIconType(item.id, (UI_Icon _) =>
        {
            icon.GoodsIcon!.SetGoodNum(JSUtil.NumToString(item.num, 2));
            icon.GoodsIcon.SetTipsFace(true);
        });
    }
}

[Template("UI/Items/PreviewFace")]
public partial class PreviewUIPanel : PanelBase;

public sealed class PreviewFaceView : PreviewUIPanel;
