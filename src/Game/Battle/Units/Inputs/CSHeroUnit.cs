using System.Reflection;
using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>One hero as it goes into battle, on either side.</summary>
public sealed class CSHeroUnit
{
    public uint id;
    public string NameQty = "";
    public HERO_STATE state;
    public HERO_LINEUP lineup;
    public HERO_EVOLVE_LEVEL quatily;
    public CSSkillData[] skillList = [];
    public int[] godEquipAwakenSkillIDs = [], godEquipAwakenSkillGradeIDs = [];
    public float atkrange, movespeed;
    public uint lv, exp, starLevel, soulLevel, soulValue, power, location;
    public int awakenLv;

    // Carried over from an earlier fight; -1 is nothing.
    public int residual_hp = -1, residual_mp = -1, residual_hpPer = -1, residual_mpPer = -1;

    public uint hp, attack, phy_def, mag_def, hitrate, dodge, destroy, block, crit, anticrit, crit_hurt, damage_reflect,
        heal_bonus, damage_bonus, damage_reduce, real_damage, firm, pure, stubborn;
    public uint hitrate_per, dodge_per, destory_per, block_per, crit_per, anticrit_per;
    public int anger_initial, anger_max, anger_growth, beHurtAnger;

    /// <summary>All the numbers above; a snapshot calls them the same.</summary>
    static readonly FieldInfo[] numbers =
        Array.FindAll(typeof(CSHeroUnit).GetFields(), static field => field.FieldType == typeof(uint) || field.FieldType == typeof(int)
            || field.FieldType == typeof(float));

    herosCfg? row;

    public CSHeroUnit(int id, herosCfg config) => (this.id, row) = ((uint)id, config);

    public CSHeroUnit(ReplayHeroUnit recorded) =>
        (id, hp, lv, movespeed) = (recorded.id, (uint)recorded.hp, recorded.lv, recorded.movespeed);

    public CSHeroUnit(JsonElement hero)
    {
        NameQty = hero.Text("NameQty");
        state = hero.Enum<HERO_STATE>("state");
        lineup = hero.Enum<HERO_LINEUP>("lineup");
        quatily = hero.Enum<HERO_EVOLVE_LEVEL>("quatily");
        skillList = Skills(hero);
        godEquipAwakenSkillIDs = hero.Ints("GodEquipAwakenSkillIDs");
        godEquipAwakenSkillGradeIDs = hero.Ints("GodEquipAwakenSkillGradeIDs");
        foreach (var number in numbers)
        {
            if (hero.Find(number.Name) == null) continue;
            if (number.FieldType == typeof(uint)) number.SetValue(this, hero.UInt(number.Name));
            else if (number.FieldType == typeof(int)) number.SetValue(this, hero.Int(number.Name));
            else number.SetValue(this, hero.Float(number.Name));
        }
    }

    public herosCfg config => row ??= ZAD.CfgDataMgr.GetherosCfg((int)id)
        ?? throw new InvalidDataException($"The table heros has no row {id}.");

    public string name => config.name;
    public string ResourcesName => config.icon;
    public string Icon => config.largeIcon;
    public string HeadIcon => config.headicon;
    public int unAdd => config.unadd;
    public int sexType => config.sex;
    public int Intelligence => config.intelligence;
    public int AttackNature => config.attack_nature;
    public int AttackType => config.atktype;
    public int Country => config.country;
    public int HeroType => config.heromajor;
    public int HeroElement => config.element;
    public float HalfWidth => config.halfwidth;
    public float AtkEffectDelay => config.atkeffdelaytime;
    public int IsLucency => config.islucency;
    public float LucencyTime => config.lucencytime;
    public int ifattacked => config.ifattacked;
    public string AiId => config.AIID;
    public int NextPiece => config.next_ship;
    public int PieceCall => config.piece_call;
    public int PieceChange => config.piece_change;
    public uint[] WithEage => [.. config.withEage.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(uint.Parse)];
    public string Resume => config.resume;
    public int SoundIdleId => config.idleSoundID;
    public int SoundWinId => config.winSoundID;
    public int SoundAttackId => config.attackSoundID;
    public int SoundTackId => config.Tack001SoundID;
    public string storyID => config.storyID;
    public float Shadow_hover => config.Shadow_hover;
    public float Shadow_size => config.Shadow_size;
    public string skills => config.skills;
    public int effect_leader => config.effect_leader;

    /// <summary>Takes the attributes of the hero's table row. Levels, critical damage and what was carried over stay.</summary>
    public void Init()
    {
        var c = config;
        (attack, phy_def, mag_def, hp) = ((uint)c.attack, (uint)c.phy_def, (uint)c.mag_def, (uint)c.hp);
        (hitrate, dodge, destroy, block) = ((uint)c.hitrate, (uint)c.dodge, (uint)c.destory, (uint)c.block);
        (crit, anticrit) = ((uint)c.crit, (uint)c.anticrit);
        (damage_reflect, heal_bonus, damage_bonus) = ((uint)c.damage_reflect, (uint)c.heal_bonus, (uint)c.damage_bonus);
        (damage_reduce, real_damage) = ((uint)c.damage_reduce, (uint)c.real_damage);
        (firm, pure, stubborn) = ((uint)c.firm, (uint)c.pure, (uint)c.stubborn);
        hitrate_per = dodge_per = destory_per = block_per = crit_per = anticrit_per = 0;
        (anger_initial, anger_max, beHurtAnger, anger_growth) = (c.anger_initial, c.anger_max, c.behurtanger, c.anger_growth);
        (atkrange, movespeed) = (c.atkrange, c.movespeed);
    }

    /// <summary>The awakened form of a skill when the hero has it, else the skill itself.</summary>
    public int GetJuexingSkillData(int baseId)
    {
        var awakened = ZAD.CfgDataMgr.GetskillCfg(baseId)?.new_skill ?? 0;
        return awakened > 0 && Array.Exists(skillList, s => s.id == awakened && s.state == 1) ? awakened : baseId;
    }

    static CSSkillData[] Skills(JsonElement hero)
    {
        var (ids, levels) = (hero.UInts("skillIdList"), hero.UInts("skillLvList"));
        var (states, upgrades) = (hero.UInts("skillStateList"), hero.Ints("skillUpLvIDList"));
        var skills = new CSSkillData[ids.Length];
        for (var i = 0; i < ids.Length; i++) skills[i] = new CSSkillData(ids[i], levels[i], states[i], upgrades[i]);
        return skills;
    }
}
