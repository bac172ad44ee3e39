namespace Bannerhall.Game;

/// <summary>All heroes, in short.</summary>
public sealed class Request10301 : Message;

public sealed class Response10301 : Message
{
    public HeroInfo[] heroInfoList;

    public sealed class HeroInfo
    {
        public uint heroID;
        public string name;
        public uint state, lv, power, exp, starLevel, soulLevel, evolveLevel, isCultivateMax, cultivateTimes, soulTotal,
            heavenAwakenLv, heavenStrengthenLv, heavenStrengthenExp, zhanhunCanUpgrade, armyOfficial, armyLevel, heroAdvanced;
    }
}

/// <summary>A hero has changed.</summary>
public sealed class Push10302 : OwnHeroRecord
{
    public uint isCultivateMax, cultivateTimes, soulTotal, heavenAwakenLv, heavenStrengthenLv, heavenStrengthenExp;
}

/// <summary>One hero, whole.</summary>
public sealed class Request10303 : Message { public uint heroID; }

public sealed class Response10303 : OwnHeroRecord
{
    public AttRecord attInfo;
    public SkillRecord[] skillList;
    public RuneRecord runeInfo;
    public uint cultivateTimes, soulTotal, heavenAwakenLv, heavenStrengthenLv, heavenStrengthenExp;
    public ZhanhunRecord[] zhanhunList;
}

/// <summary>The heroes of the line-up.</summary>
public sealed class Request10329 : Message;

public sealed class Response10329 : Message
{
    public HeroInfo[] heroList;

    public sealed class HeroInfo : OwnHeroRecord
    {
        public AttRecord attInfo;
        public SkillRecord[] skillList;
        public RuneRecord runeInfo;
    }
}

/// <summary>A hero's attributes have changed.</summary>
public sealed class Push10304 : Message
{
    public uint heroID;
    public AttRecord attInfo;
}

/// <summary>One value of a hero has changed.</summary>
public sealed class Push10306 : Message
{
    public uint heroID;
    public string key;
    public uint value;
}

/// <summary>A hero's skills have changed.</summary>
public sealed class Push10308 : Message
{
    public uint heroID;
    public SkillRecord[] skillList;
}

/// <summary>Sets the line-up.</summary>
public sealed class Request10305 : Message { public FightingRecord[] fightingList; }
public sealed class Response10305 : Message { public FightingRecord[] fightingList; }

/// <summary>Opens a slot of the line-up.</summary>
public sealed class Request10335 : Message { public uint location; }
public sealed class Response10335 : Message;

/// <summary>The player's skill points, and when the next one comes.</summary>
public sealed class Request10035 : Message;
public sealed class Response10035 : Message { public uint timeSec, skillPoint; }

/// <summary>Raises a skill.</summary>
public sealed class Request10503 : Message { public uint heroID, skillID; }
public sealed class Response10503 : Message { public uint skillID, level; }

/// <summary>Buys skill points.</summary>
public sealed class Request10501 : Message;
public sealed class Response10501 : Message;

/// <summary>Strengthens all that a hero wears.</summary>
public sealed class Request10037 : Message { public uint heroID; }
public sealed class Response10037 : Message { public uint costCopper, addCrit; }

/// <summary>A hero's martial soul.</summary>
public sealed class Request10307 : Message { public uint heroID; }
public sealed class Response10307 : Message { public uint level, value; }

/// <summary>Raises a hero's martial soul.</summary>
public sealed class Request10309 : Message { public uint heroID; }
public sealed class Response10309 : Message { public uint level, value, addValue; }

/// <summary>Evolves a hero.</summary>
public sealed class Request10315 : Message { public uint heroID; }
public sealed class Response10315 : Message;

/// <summary>Raises a hero's stars.</summary>
public sealed class Request10317 : Message { public uint heroID; }

public sealed class Response10317 : Message
{
    public uint evolveLevel, starLevel, intelligence, heroStarLv, artificeLv, curIntelligenceStars;
}

/// <summary>What training has brought a hero so far.</summary>
public sealed class Request10319 : Message { public uint heroID; }

public sealed class Response10319 : Message
{
    public uint attack, phy_def, mag_def, hp;
    public TrainingRecord[] addAtts;      // results that wait to be kept; nothing from servers that don't tell
}

/// <summary>Trains a hero with items; the results wait to be kept.</summary>
public sealed class Request10321 : Message { public uint heroID, times; }
public sealed class Response10321 : Message { public TrainingRecord[] addAtts; }

/// <summary>Trains a hero for gold; the results wait to be kept.</summary>
public sealed class Request10323 : Message { public uint heroID, times; }
public sealed class Response10323 : Message { public TrainingRecord[] addAtts; }

public sealed class TrainingRecord { public int attack_add, phy_def_add, mag_def_add, hp_add; }

/// <summary>Keeps results of the training.</summary>
public sealed class Request10325 : Message
{
    public uint heroID;
    public uint[] saveArr;      // their places in the answer
}

public sealed class Response10325 : Message { public uint attack, phy_def, mag_def, hp; }

/// <summary>Raises a hero's level.</summary>
public sealed class Request10327 : Message
{
    public uint heroID;
    public uint upLv;      // the level to reach
}

public sealed class Response10327 : Message { public uint curExp, curLv; }

/// <summary>Composes a hero from its chips.</summary>
public sealed class Request10331 : Message { public uint heroID; }
public sealed class Response10331 : Message;

/// <summary>Raises a battle soul.</summary>
public sealed class Request10471 : Message { public uint heroID, zhanhunID; }
public sealed class Response10471 : Message;

/// <summary>A hero's battle souls have changed.</summary>
public sealed class Push10472 : Message
{
    public uint heroID;
    public ZhanhunRecord[] zhanhunList;
}

public sealed class Push10471 : Message
{
    public uint heroID;
    public ZhanhunRecord[] zhanhunList;
}

public sealed class Request10472 : Message { public uint heroID, zhanhunID; }
public sealed class Response10472 : Message;

/// <summary>Raises a hero's army office.</summary>
public sealed class Request15860 : Message { public uint heroID; }
public sealed class Response15860 : Message;

/// <summary>A hero's army office.</summary>
public sealed class Request15861 : Message { public uint heroID; }
public sealed class Response15861 : Message { public uint armyOfficial, armyLevel; }

/// <summary>Never sent.</summary>
public sealed class Request10311 : Message { public uint heroID; }
public sealed class Response10311 : EvolveRecord;

/// <summary>Never sent.</summary>
public sealed class Request10313 : Message { public uint heroID, location; }
public sealed class Response10313 : EvolveRecord;

public class EvolveRecord : Message
{
    public uint evolveLevel, starLevel, location_1, location_2, location_3, location_4, location_5;
}

/// <summary>Never sent.</summary>
public sealed class Request10333 : Message;

public sealed class Response10333 : Message
{
    public HeroInfo[] heroList;

    public sealed class HeroInfo
    {
        public uint heroID;
        public AttRecord attInfo;
        public AttPerInfo attPerInfo;

        public sealed class AttPerInfo { public uint attack, phy_def, mag_def, hp, real_damage, firm, pure, stubborn; }
    }
}

/// <summary>Advances a hero.</summary>
public sealed class Request15903 : Message { public uint heroID; }
public sealed class Response15903 : Message;

/// <summary>Lets a hero ascend.</summary>
public sealed class Request30300 : Message { public uint heroID; }

public sealed class Response30300 : Message
{
    public uint heroID, addCopper;
    public ItemRecord[] itemList;
}
