namespace Bannerhall.Game;

public enum HERO_COUNTRY { HC_ALL, HC_WEI, HC_SHU, HC_WU, HC_QUNXIONG }

/// <summary>
/// One hero: its row of the table and everything the server says of the player's copy of it. The roster has one for every
/// row, owned or not; features that show somebody else's heroes build their own.
/// </summary>
public sealed partial class HeroUnit
{
    uint rank;
    HERO_STATE told;

    public uint id;
    public JSCHerosCfg config;

    /// <summary>As the server has told it. Whether a hero who hasn't joined could be called, the chips in the bag say.</summary>
    public HERO_STATE state
    {
        get => told is not (HERO_STATE.HS_OPEN or HERO_STATE.HS_FINISH) ? told
            : unAdd != 0 && Bag.GetPropUnitCount((uint)NextPiece) >= PieceCall ? HERO_STATE.HS_FINISH : HERO_STATE.HS_OPEN;
        set => told = value;
    }

    /// <summary>How far it has evolved: 1, white, to 20, red.</summary>
    public int quatily;

    /// <summary>The server's place of the line-up, for the screens and for the battle.</summary>
    public HERO_LINEUP lineup;
    public uint location;

    public uint lv, exp, starLevel, power;

    /// <summary>The martial soul.</summary>
    public uint soulLevel, soulValue, soulTotal;

    public uint armyLevel, heroAdvanced;
    public uint cultivateTimes, isCultivateMax;

    /// <summary>
    /// It belongs to somebody else: what hangs on it is not to be looked for among the player's own things, though those may have the same ids.
    /// </summary>
    public bool IsForeign { get; init; }

    /// <summary>The server has told everything about this hero, not only the short form of the list.</summary>
    public bool IsRequestInfoed;

    /// <summary>One of its battle souls can be raised, says the server.</summary>
    public bool IsZhanhunUp;

    /// <summary>Set by the hero list before it sorts.</summary>
    public int hideBattleOrHelpState;

    /// <summary>Damage dealt in the last battle, and each report of it.</summary>
    public double hurt;
    public List<HurtData> hurtDataList = [];

    public HeroUnit(JSCHerosCfg row) => Init(row);

    /// <summary>A hero that is not the player's.</summary>
    public HeroUnit(uint id) : this(CfgMgr.Instance.GetHerosCfg((int)id) ?? throw new ArgumentException($"The table heros has no row {id}.")) { }

    /// <summary>The army rank; the lowest is 1.</summary>
    public uint armyOfficial { get => Math.Max(1, rank); set => rank = value; }

    public bool IsOwned => state is HERO_STATE.HS_FIGHTING or HERO_STATE.HS_RESCUE or HERO_STATE.HS_FREE;

    /// <summary>It stands in the line-up, as a fighter or as a reserve.</summary>
    public bool IsPlaced => state is HERO_STATE.HS_FIGHTING or HERO_STATE.HS_RESCUE;

    public void Init(JSCHerosCfg row)
    {
        (id, config) = ((uint)row.id, row);
        hurtDataList = [];
        ListSkills();
        (godEquipAwakenSkillIDs, godEquipAwakenSkillGradeIDs) = ([], []);
        if (GodEquipUnit.Of(this) is { } weapon)
        {
            godEquipUnit = weapon;
            ZORUR.GameDataMgr.godEquipData.AddGodEquipUnit(weapon);
        }
        Array.Fill(runeList, "");
        crit_hurt = (uint)row.crit_hurt;
    }

    /// <summary>Drops what the server has told, before it is asked again.</summary>
    public void Clear()
    {
        ForgetSkills();
        TakeOffEquipment();
        (evolveRows, levelRows) = (null, null);
        ForgetTraining();
        Array.Fill(runeList, "");
        zhanhunDic.Clear();
        zhanhunList.Clear();
        (IsZhanhunUp, wearPetId) = (false, "");
    }
}
