namespace Bannerhall.Game;

public enum PET_STATE
{
    /// <summary>It follows a hero.</summary>
    PS_FIGHTING = 3,
    PS_FREE,
}

/// <summary>One pet: of the player, or on a hero of somebody else.</summary>
public sealed class PetUnit
{
    public readonly JSCPetsCfg cfg;

    /// <summary>What training has eaten so far, by item.</summary>
    public Dictionary<uint, uint> trainNumDic = [];

    int[]? _witheageArr, _talentSkillArr, _specailattArr;
    float[]? _offsetPos, _offsetPos_team, _offsetPos_upStar, _offsetPos_compose, _offsetRat, _offsetRat_team;

    /// <param name="uiId">The server's name for this one pet.</param>
    /// <param name="itemId">Its kind.</param>
    public PetUnit(string uiId, uint itemId)
    {
        (UiId, ItemId) = (uiId, (int)itemId);
        cfg = CfgMgr.Instance.GetPetsCfg(ItemId) ?? throw new ArgumentException($"There is no pet {itemId}.", nameof(itemId));
        Init();
    }

    public int ItemId { get; set; }
    public string UiId { get; set; }

    /// <summary>Gathered within the level.</summary>
    public uint Exp { get; set; }
    public uint Level { get; set; }
    public uint Power { get; set; }
    public uint StarLv { get; set; }
    public uint TrainLv { get; set; }

    /// <summary>0 for none.</summary>
    public uint FollowHeroId { get; set; }
    public uint Attack { get; set; }
    public uint Hp { get; set; }
    public uint Def_phy { get; set; }
    public uint Def_mag { get; set; }

    // What training has brought. It can also take.
    public uint TrainPower { get; set; }
    public int TrainAttack { get; set; }
    public int TrainHp { get; set; }
    public int TrainDef_phy { get; set; }
    public int TrainDef_mag { get; set; }

    public string Name => PetsData.GetPetName(cfg.name, cfg.quatily, (int)TrainLv);

    /// <summary>The name without what training has added to it.</summary>
    public string Name02 => PetsData.GetPetName(cfg.name, cfg.quatily, 0);

    public int[] WithEageArr => _witheageArr ??= JSUtil.GetArticle_Int(cfg.with_eage);
    public int[] TalentSkillArr => _talentSkillArr ??= JSUtil.GetArticle_Int(cfg.talent_skill);
    public int[] SpecailAttArr => _specailattArr ??= JSUtil.GetArticle_Int(cfg.specail_att);

    public Vector3 OffsetPos => Place(ref _offsetPos, cfg.offset_pos);
    public Vector3 OffsetPosTeam => Place(ref _offsetPos_team, cfg.offset_pos_team);
    public Vector3 OffsetPosStar => Place(ref _offsetPos_upStar, cfg.offset_pos_upStar);
    public Vector3 OffsetPosCompose => Place(ref _offsetPos_compose, cfg.offset_pos_compose);
    public Vector3 OffsetRat => Turn(ref _offsetRat, cfg.offset_rat);
    public Vector3 OffsetRatTeam => Turn(ref _offsetRat_team, cfg.offset_rot_team);

    /// <summary>What the next level takes.</summary>
    public int UpExp => CfgMgr.Instance.GetPetUpgradeCfg(GetUpgradeCfgId(Level))?.up_exp ?? 0;

    public PET_STATE PetState => FollowHeroId != 0 ? PET_STATE.PS_FIGHTING : PET_STATE.PS_FREE;

    /// <summary>Something was spent on it. Such a pet can begin anew, but is no material.</summary>
    public bool IsGrowUp => Level > cfg.level || Exp != 0 || StarLv > cfg.star_lv || TrainLv > cfg.train_level
        || TrainAttack >= 1 || TrainHp >= 1 || TrainDef_phy >= 1 || TrainDef_mag >= 1;

    /// <summary>A pet of its kind as it comes.</summary>
    public void Init()
    {
        (Exp, Power, FollowHeroId, TrainAttack, TrainHp, TrainDef_phy, TrainDef_mag) = (0, 0, 0, 0, 0, 0, 0);
        (Level, StarLv, TrainLv) = ((uint)cfg.level, (uint)cfg.star_lv, (uint)cfg.train_level);
        (Attack, Hp, Def_phy, Def_mag) = ((uint)cfg.attack, (uint)cfg.hp, (uint)cfg.def_phy, (uint)cfg.def_mag);
    }

    public void Clear()
    {
        (Exp, Level, Power, StarLv, TrainLv, FollowHeroId) = (0, 0, 0, 0, 0, 0);
        (Attack, Hp, Def_phy, Def_mag) = (0, 0, 0, 0);
        (TrainAttack, TrainHp, TrainDef_phy, TrainDef_mag) = (0, 0, 0, 0);
        trainNumDic.Clear();
    }

    public void Assin(PetUnit other)
    {
        (Exp, Level, Power, StarLv, TrainLv, FollowHeroId) = (other.Exp, other.Level, other.Power, other.StarLv, other.TrainLv, other.FollowHeroId);
        (Attack, Hp, Def_phy, Def_mag) = (other.Attack, other.Hp, other.Def_phy, other.Def_mag);
        (TrainAttack, TrainHp, TrainDef_phy, TrainDef_mag) = (other.TrainAttack, other.TrainHp, other.TrainDef_phy, other.TrainDef_mag);
        trainNumDic = other.trainNumDic;
    }

    public void Assin(Push15602 push)
    {
        FollowHeroId = push.heroID;
        Power = push.power;
        Level = push.upgradeLv;
        Exp = push.upgradeExp;
        StarLv = push.starLv;
        TrainLv = push.trainLv;
        TrainPower = push.trainPow;
        (TrainAttack, TrainHp, TrainDef_phy, TrainDef_mag) = (push.trainAttack, push.trainHp, push.trainPhyDef, push.trainMagDef);
        Eat(push.totalTrainValue);
    }

    public void Assin(Push15604.Att push) => (Power, Attack, Hp, Def_phy, Def_mag) = (push.power, push.attack, push.hp, push.phyDef, push.magDef);
    public void Assin(Response15615 answer) => (Level, Exp) = (answer.curLv, answer.curExp);
    public void Assin(Response15617 answer) => StarLv = answer.curStarLv;
    public void Assin(Response15619 answer) => Eat(answer.totalTrainValue);
    public void Assin(Response15621 answer) => TrainLv = answer.curTrainLv;

    /// <summary>On a hero of another player.</summary>
    public void Assin(HeroPetRecord record) => (Level, StarLv, TrainLv) = (record.upgradeLv, record.starLv, record.trainLv);

    public int GetUpgradeCfgId(uint lv) => (int)lv + cfg.upgrade_start_id - 1;
    public int GetStarUpCfgId(uint starLv) => (int)starLv + cfg.star_start_id - 1;
    public int GetTrainCtrCfgId(uint trainLv) => (int)trainLv + 1;

    /// <summary>The star that wakes a special attribute; -1 when none does.</summary>
    public int LockStarSpecailAtt(int specailAttId)
    {
        if (StarThatWakes(cfg, specailAttId) is not 0 and var star) return star;
        EDebug.Log($"Pet_upStar表中id:{cfg.star_start_id}->{cfg.star_start_id + PetsData.PET_MAX_STAR_LV - 1}中没有lock_specail_att:{specailAttId}的解锁信息");
        return -1;
    }

    /// <summary>The star at which a kind of pet wakes a special attribute; 0 when it never does.</summary>
    public static int StarThatWakes(JSCPetsCfg kind, int specailAttId)
    {
        var most = PetsData.PET_MAX_STAR_LV;
        for (var id = kind.star_start_id; id < kind.star_start_id + most; id++)
            if (CfgMgr.Instance.GetPetUpStarCfg(id)?.lock_specail_att == specailAttId) return id % most == 0 ? most : id % most;
        return 0;
    }

    /// <summary>All that was spent on it, as a new beginning returns it.</summary>
    public List<Items> GetGrowupCostItemList()
    {
        List<Items> spent = [];
        var exp = Exp + Enumerable.Range(1, Math.Max(0, (int)Level - 1)).Sum(static level => (long)(CfgMgr.Instance.GetPetUpgradeCfg(level)?.up_exp ?? 0));
        foreach (var food in Enumerable.Reverse(PetsData.PET_UPGRADE_ITEM_ARR))
        {
            if (CfgMgr.Instance.GetItemCfg((int)food) is not { add_value: > 0 and var worth }) continue;
            Add((int)food, exp / worth);
            exp %= worth;
        }
        for (var star = (uint)cfg.star_lv; star < StarLv; star++)
        {
            if (CfgMgr.Instance.GetPetUpStarCfg(GetStarUpCfgId(star)) is not { } step) continue;
            Add(step.cost_item1, step.cost_num1);
            // A pet that was given away counts as the chips that make one.
            if (CfgMgr.Instance.GetPetsCfg(step.cost_item2) is { } kind) Add(kind.compose_chipId, step.cost_num2 * kind.compose_chip_num);
        }
        foreach (var (item, count) in trainNumDic) Add((int)item, count);
        return spent;

        void Add(int item, long count)
        {
            if (count < 1) return;
            if (spent.Find(entry => entry.id == item) is { } known) known.AddNum((uint)count);
            else spent.Add(new Items((uint)item, (uint)count));
        }
    }

    void Eat(PetFoodRecord[]? eaten)
    {
        foreach (var food in eaten ?? []) trainNumDic[food.itemID] = food.num;
    }

    static Vector3 Place(ref float[]? parsed, string text)
    {
        parsed ??= JSUtil.GetArticle_Float(text);
        return parsed is [var x, var y, var z, ..] ? new Vector3(x, y, z) : Vector3.Zero;
    }

    /// <summary>The display adds half a turn, so it is taken off here.</summary>
    static Vector3 Turn(ref float[]? parsed, string text) => Place(ref parsed, text) - new Vector3(0, 180, 0);
}
