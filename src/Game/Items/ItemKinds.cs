namespace Bannerhall.Game;

/// <summary>What an item is: the column "type" of the item table.</summary>
public enum PROP_TYPE
{
    PT_TILI = 1, PT_JINGLI = 2, PT_HERO_CHIP = 3, PT_HERO = 4, PT_CHIP_BOX = 5, PT_EQUIP = 6, PT_EQUIP_CHIP = 7, PT_BAOWU = 8,
    PT_BAOWU_CHIP = 9, PT_ORNAMENT = 10, PT_EQUIP_JINGLIAN = 11, PT_BAOWU_JINGLIAN = 12, PT_PUTONG = 13, PT_HERO_EXP = 14,
    PT_JINBI = 15, PT_YUANBAO = 16, PT_MINGGE = 17, PT_NONWAR = 19, PT_BAOWUDAIZI = 21, PT_CHOICEBOX = 22, PT_ALLBOX = 23,
    PT_LINGYUBOX = 24, PT_GODEQUIP_STRENGTH = 25, PT_GODEQUIP_CHIP = 26, PT_GODEQUIP = 27, PT_GAMSTONE = 29, PT_PET_CHIP = 31,
    PT_PET = 32, PT_VIP_ADD_EXP = 33, PT_TITLE = 34, PT_WANNENG_DEFSOUL = 37, PT_DEFSOUL = 38, PT_DEFSOUL_MATERIAL = 39,
    PT_FEISHENG = 50,
}

/// <summary>The colour of an item: the column "level" of the item table.</summary>
public enum PROP_QUATILY
{
    PQ_WHITE = 1, PQ_GREEN = 2, PQ_BLUE = 3, PQ_PURPLE = 4, PQ_ORANGE = 5, PQ_RED = 6, PQ_SUPER_ORANGE = 7, PQ_BIAOCHE = 11,
}

/// <summary>Where in the bag an item lies: the column "bag_type" of the item table. The last five are gems.</summary>
public enum PROP_DIAMOND_TYPE
{
    PT_CONSUME = 1, PT_MATERIAL = 2, PT_OTHER = 3, DT_ATTACK = 4, DT_LIFE = 5, DT_PHY_DEF = 6, DT_MAG_DEF = 7, DT_OTHER = 8,

    /// <summary>For questions: every place.</summary>
    ALL = 9,
}

/// <summary>What a tooltip tells about.</summary>
public enum TIPS_TYPE { TP_Monster, TP_Prop, TP_Skill, TP_Hero, TP_Gold, TP_HallofFame, TP_Pet }

/// <summary>Ids of items that the client knows by itself.</summary>
[Shared("both sides call currencies by the same numbers")]
public static class ItemData
{
    public const uint GOLD = 4000001;
    public const uint COPPERID = 4000002;
    public const uint ENERGY = 4000003;      // the player's Jingli
    public const uint POWER = 4000004;       // the player's Tili
    public const uint ACTIVEVALUE = 4000005;
    public const uint SKILLPOINT = 4000006;
    public const uint TRIGTAMNOTE = 4000007;
    public const uint HONOR = 4000008;
    public const uint EXPLOIT = 4000011;
    public const uint CONTRIBUTE = 4000012;
    public const uint SALARY = 4000013;
    public const uint GODEQUIPBEST = 4000022;
    public const uint HEROSOUL = 4000024;
    public const uint BOUNTYPOINTS = 4000026;
    public const uint ZHENGBA_WUZI = 4000027;
    public const uint PETRESOLVE = 5001007;
    public const uint DEFSOUL = 7061001;
    public const uint ENCRYPTKEY = 1130007;
    public const uint BIGNONWAR = 1190001;
    public const uint SMALLNONWAR = 1190002;
}
