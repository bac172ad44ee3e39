namespace Bannerhall.Game;

/// <summary>The player's pets, and every kind that there is.</summary>
public sealed partial class PetsData
{
    public const uint PET_RESOLVE_ITEM_ID = ItemData.PETRESOLVE;

    /// <summary>In the order in which they came, until <see cref="GetPetList"/> sorts them.</summary>
    public readonly List<PetUnit> petList = [];
    public readonly Dictionary<string, PetUnit> petDic = new(StringComparer.Ordinal);

    /// <summary>Every kind, for its chips.</summary>
    public readonly List<JSCPetsCfg> petChipList = [.. CfgMgr.Instance.GetPetsCfgDic().Values];

    /// <summary>The pet that the growth screen works on.</summary>
    public PetUnit? curPet { get; set; }

    public static int PET_MAX_LV => Setting(Config.pet_levels);

    /// <summary>The highest star, and the number of star rows of each kind.</summary>
    public static int PET_MAX_STAR_LV => Setting(Config.pet_stars);
    public static int PET_MAX_TRAIN_LV => Setting(Config.pet_training);

    /// <summary>What pets eat, the least nourishing first.</summary>
    public static uint[] PET_UPGRADE_ITEM_ARR => JSUtil.GetArticle_Uint(SettingText(Config.pet_food));

    /// <summary>A pet that is here already takes the values of the new one.</summary>
    public void AddPet(PetUnit pet)
    {
        if (petDic.TryGetValue(pet.UiId, out var known))
        {
            known.Assin(pet);
            return;
        }
        petList.Add(pet);
        petDic.Add(pet.UiId, pet);
    }

    public void RemovePet(string uiId)
    {
        if (petDic.Remove(uiId, out var pet)) petList.Remove(pet);
    }

    public bool IsHavePet(string uiId) => petDic.ContainsKey(uiId);
    public PetUnit? GetPetUnit(string uiId) => petDic.GetValueOrDefault(uiId);
    public PetUnit? GetPetUnitByCfg(JSCPetsCfg cfg) => petList.Find(pet => pet.cfg.id == cfg.id);

    /// <summary>Sorts the roster itself, the best first.</summary>
    public List<PetUnit> GetPetList()
    {
        petList.Sort(Sort_goodTobad);
        return petList;
    }

    public List<JSCPetsCfg> GetPetChipList()
    {
        petChipList.Sort(Sort_chip);
        return petChipList;
    }

    /// <summary>Those that can begin anew, the weakest first.</summary>
    public List<PetUnit> GetPetList_beReborn() => Free(static pet => pet.IsGrowUp);

    /// <summary>Those that nothing was spent on, the weakest first.</summary>
    public List<PetUnit> GetPetList_resolve() => Free(static pet => !pet.IsGrowUp);

    public List<PetUnit> GetPetList_fighting() => petList.FindAll(static pet => pet.PetState == PET_STATE.PS_FIGHTING);
    public List<PetUnit> GetPetList_free() => petList.FindAll(static pet => pet.PetState == PET_STATE.PS_FREE);

    /// <summary>The pets of a kind that another one may be starred with.</summary>
    /// <param name="ownId">The one that gets the star.</param>
    public List<string> GetPetMaterialList(int itemId, string ownId) =>
        [.. petList.Where(pet => pet.ItemId == itemId && pet.UiId != ownId && pet is { PetState: PET_STATE.PS_FREE, IsGrowUp: false })
            .Select(static pet => pet.UiId)];

    public bool CanCompose(JSCPetsCfg cfg) => IsEnough(cfg.compose_chipId, cfg.compose_chip_num);

    /// <summary>The highest level that a pet's stars allow.</summary>
    public static int LevelCap(PetUnit pet)
    {
        var cap = 0;
        while (cap < PET_MAX_LV && CfgMgr.Instance.GetPetUpgradeCfg(cap + 1) is { } row && row.star_term <= pet.StarLv) cap++;
        return cap;
    }

    public bool CanLvupPet(PetUnit pet) => pet.Level < LevelCap(pet)
        && PET_UPGRADE_ITEM_ARR.Select(static food => Bag.GetPropUnitInCfg(food, 0))
        .Sum(static food => (long)food.num * food.Add_value) >= pet.UpExp - (long)pet.Exp;

    public bool CanStarupPet(PetUnit pet) => pet.StarLv < PET_MAX_STAR_LV && CfgMgr.Instance.GetPetUpStarCfg(pet.GetStarUpCfgId(pet.StarLv)) is { } step
        && pet.Level >= step.level_term && IsEnough(step.cost_item1, step.cost_num1) && GetPetMaterialList(step.cost_item2, pet.UiId).Count >= step.cost_num2;

    public bool CanTrainupPet(PetUnit pet) => pet.TrainLv < PET_MAX_TRAIN_LV && CfgMgr.Instance.GetPetTrainCtrCfg(pet.GetTrainCtrCfgId(pet.TrainLv)) is { } step
        && pet.Level >= step.level_limit && IsEnough(step.item, step.itemnum);

    /// <summary>Some kind of growth is possible now.</summary>
    public bool CanGrow(PetUnit pet) => CanLvupPet(pet) || CanStarupPet(pet) || CanTrainupPet(pet);

    public bool IsHaveComposePet() => petChipList.Exists(CanCompose);
    public bool IsHaveLvupPet() => GetPetList_fighting().Exists(CanLvupPet);
    public bool IsHaveStarupPet() => GetPetList_fighting().Exists(CanStarupPet);
    public bool IsHaveTrainupPet() => GetPetList_fighting().Exists(CanTrainupPet);
    public bool IsHaveFreeStatePet() => petList.Exists(static pet => pet.PetState == PET_STATE.PS_FREE);

    public static int Sort_goodTobad(PetUnit a, PetUnit b) =>
        (a.PetState, b.Power, b.cfg.intel, a.ItemId).CompareTo((b.PetState, a.Power, a.cfg.intel, b.ItemId));
    public static int Sort_batTogood(PetUnit a, PetUnit b) =>
        (a.PetState, a.Power, a.cfg.intel, a.ItemId).CompareTo((b.PetState, b.Power, b.cfg.intel, b.ItemId));
    public static int Sort_chip(JSCPetsCfg a, JSCPetsCfg b) => (Held(b.compose_chipId), b.intel, a.id).CompareTo((Held(a.compose_chipId), a.intel, b.id));

    internal static uint Held(int item) => Bag.GetPropUnitInCfg((uint)item, 0).num;

    /// <summary>A count below 0 means that nothing is needed.</summary>
    internal static bool IsEnough(int item, int needed) => needed < 0 || Held(item) >= needed;

    List<PetUnit> Free(Predicate<PetUnit> isWanted)
    {
        var pets = GetPetList_free().FindAll(isWanted);
        pets.Sort(Sort_batTogood);
        return pets;
    }
}

partial class GameDataMgr
{
    public PetsData petsData;
}
