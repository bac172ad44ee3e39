using static Bannerhall.Game.RecoveryData;

namespace Bannerhall.Game;

/// <summary>
/// A place for something that is to be given back: a plus while it is empty, a minus once it is filled. What is chosen stands in <see cref="RecoveryData"/>.
/// </summary>
/// <param name="nothing">The text that says that the player has nothing to put here.</param>
[Template("UI/Items/RecoveryFace", "RecoverySlot")]
public abstract partial class RecoverySlot(IconType kind, int nothing) : IconRow
{
    [At("Ins_icon")]  SceneObject Ins_icon;
    [At("AddBtn")]    SceneObject AddBtn;
    [At("RemoveBtn")] SceneObject RemoveBtn;

    protected int index;
    Vector3 home;

    public bool IsFilled { get; private set; }

    protected static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;

    /// <summary>Shows what is chosen now.</summary>
    public abstract void Refresh();

    protected abstract bool HasCandidates { get; }
    protected virtual void OpenCandidates() => Screens.OpenRecoverySelectFace();

    /// <summary>Takes the thing out of the player's choice.</summary>
    protected abstract void Empty();

    public void Begin(int index, Vector3 place)
    {
        this.index = index;
        mTransform!.LocalPosition = home = place;
        icon = new InstanceIconItem(Ins_icon, kind);
        AddBtn.OnTap(RecoverySelete);
        RemoveBtn.OnTap(RecoveryRemove);
    }

    public void SetTouchable(bool isOn) => AddBtn.Get<BoxCollider>()!.Enabled = RemoveBtn.Get<BoxCollider>()!.Enabled = isOn;

    /// <summary>Moves into the fire in the middle.</summary>
    public void Gather(float seconds)
    {
        mTransform!.Object.Active = IsFilled;
        RemoveBtn.Active = false;
        var (way, size) = (mTransform.Object.GetOrAdd<TweenPosition>(), mTransform.Object.GetOrAdd<TweenScale>());
        (way.From, way.To, way.Duration) = (home, Vector3.Zero, seconds);
        (size.From, size.To, size.Duration) = (Vector3.One, new Vector3(0.3f), seconds);
        way.Restart();
        size.Restart();
    }

    public void GoHome()
    {
        foreach (var tween in mTransform!.Object.GetAll<Tween>()) tween.Enabled = false;
        (mTransform.LocalPosition, mTransform.LocalScale, mTransform.Object.Active) = (home, Vector3.One, true);
    }

    protected void Show(bool isFilled, Action fill)
    {
        IsFilled = Ins_icon.Active = RemoveBtn.Active = isFilled;
        AddBtn.Active = !isFilled;
        if (isFilled) icon.SetIconType(fill);
    }

    protected void Show(EquipUnit? piece) => Show(piece != null, () => icon.EquipIcon?.Initialize(piece!.equipId));
    protected void Show(PetUnit? pet) => Show(pet != null, () =>
    {
        icon.PetIcon?.Initialize((uint)pet!.ItemId);
        icon.PetIcon?.SetActiveLevel($"{pet!.Level}");
    });

    void RecoverySelete()
    {
        Data.index = index;
        if (HasCandidates) OpenCandidates();
        else Say(nothing);
    }

    void RecoveryRemove()
    {
        Empty();
        Screens.recoveryFaceMdt?.RefreshFace();
    }
}

/// <summary>Equipment that is melted down.</summary>
public sealed class RecoveryItem() : RecoverySlot(IconType.Icon_equip, 40104)
{
    protected override bool HasCandidates => GetEquipList().Count > 0;
    public override void Refresh() => Show(ZORUR.GameDataMgr.equipData.GetEquipUnit(Data.CurSeleteEquipList[index]));
    protected override void Empty() => Data.CurSeleteEquipList[index] = "";
}

/// <summary>A divine weapon that is melted down.</summary>
public sealed class RecoveryGodEquipItem() : RecoverySlot(IconType.Icon_goods, 40104)
{
    protected override bool HasCandidates => Bag.GetGodEquipList().Count > 0;
    public override void Refresh() => Show(Data.CurSeleteGodEquipList[index].id != 0, () => icon.GoodsIcon?.Initialize(Data.CurSeleteGodEquipList[index].id));
    protected override void Empty() => Data.CurSeleteGodEquipList[index] = new();
}

/// <summary>A pet that is resolved.</summary>
public sealed class RecoveryPetItem() : RecoverySlot(IconType.Icon_pet, 5322)
{
    protected override bool HasCandidates => ZORUR.GameDataMgr.petsData.GetPetList_resolve().Count > 0;
    public override void Refresh() => Show(ZORUR.GameDataMgr.petsData.GetPetUnit(Data.CurSeleteResolvePetList[index]));
    protected override void Empty() => Data.CurSeleteResolvePetList[index] = "";
}

/// <summary>A defense soul that is resolved.</summary>
public class RecoveryDefSoulItem(DefSoulPackSelectType curType, int nothing) : RecoverySlot(IconType.Icon_defSoul, nothing)
{
    public RecoveryDefSoulItem() : this(DefSoulPackSelectType.Resolve, 80241) { }

    protected override bool HasCandidates => ZORUR.GameDataMgr.defSoulData.GetDefSoulList(curType, 0).Count > 0;
    protected override void OpenCandidates() => Screens.OpenDefenseSoulSelectUIMdtFace(curType);
    public override void Refresh() => Show(Data.CurSeleteDefSoulResolveList.ElementAtOrDefault(index));
    protected override void Empty() => Data.CurSeleteDefSoulResolveList.RemoveAt(index);

    protected void Show(string? id)
    {
        var soul = ZORUR.GameDataMgr.defSoulData.GetDefSoulUnit(id);
        Show(soul != null, () => icon.DefSoulIcon?.Initialize(soul!));
    }
}

/// <summary>A defense soul that begins anew.</summary>
public sealed class RebornDefSoulItem() : RecoveryDefSoulItem(DefSoulPackSelectType.Reborn, 80242)
{
    public override void Refresh() => Show(Data.CurSelectDefSoulRebornID);
    protected override void Empty() => Data.CurSelectDefSoulRebornID = "";
}

/// <summary>A piece of equipment that begins anew.</summary>
public sealed class RebornEquipItem() : RecoverySlot(IconType.Icon_equip, 40888)
{
    protected override bool HasCandidates => GetEquipRebornList().Count > 0;
    public override void Refresh() => Show(ZORUR.GameDataMgr.equipData.GetEquipUnit(Data.CurSeleteEquipRebornID));
    protected override void Empty() => Data.CurSeleteEquipRebornID = "";
}

/// <summary>A treasure that begins anew.</summary>
public sealed class RebornTreasureItem() : RecoverySlot(IconType.Icon_equip, 40105)
{
    protected override bool HasCandidates => GetBaowuList().Count > 0;
    public override void Refresh() => Show(ZORUR.GameDataMgr.equipData.GetEquipUnit(Data.CurSeleteTreasureID));
    protected override void Empty() => Data.CurSeleteTreasureID = "";
}

/// <summary>A hero who begins anew.</summary>
public sealed class RebornHeroItem() : RecoverySlot(IconType.Icon_hero, 40106)
{
    protected override bool HasCandidates => Data.GetHeroList().Count > 0;
    public override void Refresh() => Show(Data.CurSeleteHeroID != 0, () => icon.HeroIcon?.Initialize(Data.CurSeleteHeroID));
    protected override void Empty() => Data.CurSeleteHeroID = 0;
}

/// <summary>A pet that begins anew.</summary>
public sealed class RebornPetItem() : RecoverySlot(IconType.Icon_pet, 5343)
{
    protected override bool HasCandidates => ZORUR.GameDataMgr.petsData.GetPetList_beReborn().Count > 0;
    public override void Refresh() => Show(ZORUR.GameDataMgr.petsData.GetPetUnit(Data.CurSeleteBeRebornPetId));
    protected override void Empty() => Data.CurSeleteBeRebornPetId = "";
}

/// <summary>A number of a hero's chips.</summary>
public sealed class ChipSlot() : RecoverySlot(IconType.Icon_goods, 80007)
{
    protected override bool HasCandidates => Bag.GetHeroChipList().Count > 0;
    protected override void OpenCandidates() => Screens.OpenRecoveryChipFace();
    public override void Refresh() => Show(Data.CurSeletePropChipID != 0, () =>
    {
        icon.GoodsIcon?.Initialize(Data.CurSeletePropChipID);
        icon.GoodsIcon?.SetGoodNum(Data.CurSeletePropChipNum);
    });
    protected override void Empty() => Data.Clear(RecoveryType.Chip);
}
