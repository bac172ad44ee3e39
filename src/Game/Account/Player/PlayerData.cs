namespace Bannerhall.Game;

/// <summary>The signed-in player, as the server last told, and what this device remembers of how it is played.</summary>
/// <remarks>
/// Names with Vigour belong to stamina (<see cref="Tili"/>), those with Energy to energy (<see cref="Jingli"/>); in the
/// table of levels it is the other way round.
/// </remarks>
public sealed partial class PlayerData
{
    public const int PLAYER_MAX_LEVEL = 100;
    public const int FIGHT_HERO_NUM = PlacedHeroRecord.Fighters;
    public static readonly GameEvent<uint, uint> PLYAER_UP_LEVEL = new(nameof(PLYAER_UP_LEVEL));
    public static readonly GameEvent<uint, uint> RECHARGE_NUM = new(nameof(RECHARGE_NUM));
    public static readonly GameEvent<uint, uint> RECHARGE_COUNT = new(nameof(RECHARGE_COUNT));

    /// <summary>A place of the line-up; hero 0 is an empty one.</summary>
    public sealed class FightingPos
    {
        public uint location;
        public int heroID;
    }

    // What the hero screens hand to each other.
    public HeroUnit? _curHero, _SelectHero;
    public int _curHeroIndex;

    // Who it is.
    public uint ID { get; set; }
    public string Name { get; set; } = "";
    public uint TitleID { get; set; }
    public string Icon { get; set; } = "";
    public uint Power { get; set; }
    public COUNTRY Country { get; set; }
    public OFFICE_NAME Office { get; set; }
    public uint ArenaRank { get; set; }
    public uint CreateRoleTime { get; set; }

    // What the server knows of the account; mostly for reports.
    public uint LastLoginTime { get; set; }
    public uint IsSevenDaysLost { get; set; }
    public uint AccountTime { get; set; }
    public uint IsRepeatRole { get; set; }
    public uint AllLoginDays { get; set; }
    public uint LastRechargeTime { get; set; }
    public uint FirstRechargeTime { get; set; }

    public uint MaxLevel { get; set; } = PLAYER_MAX_LEVEL;
    public uint Exp { get; set; }
    public uint Score { get; set; }

    /// <summary>When a point came back last, in the server's seconds.</summary>
    public uint LastVigourTime { get; set; }
    public uint LastEnergyTime { get; set; }

    /// <summary>Purchases still allowed today.</summary>
    public uint VigourBuyCount { get; set; }
    public uint EnergyBuyCount { get; set; }

    /// <summary>Progress of event tasks.</summary>
    public uint TotalGold { get; set; }

    /// <summary>The VIP level came from an item: no recharge is to be praised.</summary>
    public bool isAddVipProp;

    // What it holds; GetCountByItemId tells which item each one is.
    public uint Copper { get; set; }
    public uint TrigramNote { get; set; }
    public uint HeroSoul { get; set; }
    public uint PetResolve { get; set; }
    public uint HeavenElites { get; set; }
    public uint SkillPoint { get; set; }
    public uint SkillPointTime { get; set; }
    public uint Activeness { get; set; }
    public uint Feat { get; set; }
    public uint Honor { get; set; }
    public uint Salary { get; set; }
    public uint Contribute { get; set; }
    public uint Recharge_acc { get; set; }
    public uint WuHun;
    public uint SnatchProtect { get; set; }

    public uint UnionID
    {
        get;
        set
        {
            field = value;
            if (value == 0) Unionlv = 0;      // nothing else tells that it was left
        }
    }

    public uint Unionlv { get; set; }
    public string UnionName { get; set; } = "";

    /// <summary>A rise of the level waits to be shown; the next two are what was before it.</summary>
    public bool IsUpLv { get; set; }
    public uint LastLv { get; set; }
    public uint LastJingLi { get; set; }
    public bool IsUpLvFaceOpening { get; set; }

    public uint receiveFriendGift { get; set; }

    /// <summary>How often the role has been named.</summary>
    public uint roleNameTimes;
    public bool isFirstLogin { get; set; }
    public uint CurEnterGameTime { get; set; }

    /// <summary>The main city has not opened yet since the sign-in.</summary>
    public bool isFirstOpenMain = true;

    // Groups of the voice chat.
    public string worldChatId { get; set; } = "";
    public string unionChatId { get; set; } = "";
    public string campChatId { get; set; } = "";
    public string crossAreaChatId { get; set; } = "";

    /// <summary>The line-up: four fighters, then substitutes, then reserves. Null until the server has told it.</summary>
    public FightingPos[]? Fighting { get; set; }
    public readonly int SUB_FIGHT_HERO_NUM = Setting(Config.substitutes);
    public readonly int RESCUE_HERO_NUM = Setting(Config.reinforcements);

    /// <summary>Who is looked at or fought.</summary>
    public OtherPlayer? currentOtherPlayer;

    /// <summary>He can be fought at once: his heroes are known, too. An enemy's card leaves them out.</summary>
    public bool KnowsTeamOf(uint id) => currentOtherPlayer is { heroInfoDic.Count: > 0 } other && other.roleId == id;

    public DevilSkillData? devilSkillData;
    public readonly List<FictitiousHeroData> fictitiousHeroData = [];

    /// <summary>The words on the buttons of the offers to get more.</summary>
    public readonly string[] str = [Text(Texts.DialogGo), Text(Texts.DialogCancel)];

    public PlayerData() => ReadSystemSetData();

    public uint UpExp => (uint)(LevelRow?.damExp ?? 0);
    public uint UpVigour => (uint)(LevelRow?.energy ?? 0);
    public uint UpEnergy => (uint)(LevelRow?.vigour ?? 0);
    public uint SkillPointMaxNum => (uint)(LevelRow?.skillPoint ?? 0);
    public uint UpCopper => uint.MaxValue;
    public uint MaxVigour => (uint)Setting(Config.energy_ceiling);
    public uint MaxEnergy => (uint)Setting(Config.stamina_ceiling);

    /// <summary>Seconds for a point to come back.</summary>
    public uint VigourRecoveryCD => (uint)Setting(Config.stamina_seconds);
    public uint EnergyRecoveryCD => (uint)Setting(Config.energy_seconds);
    public uint VigourRecoveryNum => 1;
    public uint EnergyRecoveryNum => 1;

    public int SkillPointCost => Setting(Config.skill_point_cost);
    public int SkillPointBuyNum => Setting(Config.skill_points_bought);
    public string Balance => "";

    JSCLeadUpgradeCfg? LevelRow => CfgMgr.Instance.GetLeadUpgradeCfg((int)Level);
}

partial class GameDataMgr
{
    public PlayerData playerData;
}
