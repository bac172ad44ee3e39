namespace Bannerhall.Game;

/// <summary>Builds a monster from its table row and its place in the layout.</summary>
public partial class Monster
{
    /// <summary>Also places a summoned unit beside its summoner, as near to its own place as a path leads.</summary>
    public void Create(monstersCfg row, JSCLevelMonsterConfig entry, CombatEntity? summoner, bool isSummon, bool isFindPos)
    {
        isSummonMonster = isSummon;
        isSummoning = isSummon && summoner is not null;
        Create(row, entry);
        SummonTarget = summoner;
        if (!isSummoning) return;
        if (isFindPos)
        {
            Transform.Position = summoner!.position;
            RequestAstarPath(startPos, OnPathComplete);
        }
        else ShowSummon();
    }

    void OnPathComplete(List<Vector3> path)
    {
        RemovePathCallback(OnPathComplete);
        if (path.Count > 1) startPos = path[^1];      // as near to its own place as one can walk
        Transform.Position = startPos;
        ShowSummon();
    }

    void ShowSummon()
    {
        if (!isSummoning) return;
        isSummoning = false;
        if (summonEffectId != 0 && IsBirthEffect && Stage is { ifAppear: 1 }) ZAD.EffectMgr.PlayEffect(summonEffectId, this);
    }

    public void Create(Portal portal, monstersCfg row, JSCLevelMonsterConfig entry)
    {
        _parMonster = portal;
        Create(row, entry);
    }

    public virtual void Create(CSHeroUnit hcfg, JSCLevelMonsterConfig lmcfg) { }

    public virtual void Create(monstersCfg row, JSCLevelMonsterConfig entry)
    {
        Row = row;
        gameMgr = GameMgr.instance;
        MakeRules(row.AIID);
        birth_time = Now;
        Identify(row);
        level = Kind.LevelOf(this, entry.lv);
        SetBase(row);
        SetHealthFromOutside(row);
        SetRates(row);
        SetRage(row);

        startPos = entry.Position + new Vector3(0, Util.OffGround, 0);
        startRotation = Maths.Euler(0, entry.rot, 0);
        Transform.Position = startPos;
        Transform.Rotation = startRotation;
        Transform.LocalScale = new Vector3(scale);
        if (row.dropId != 0) dropRwards = [new EnemyDropData(row.dropId, row.dropNum)];

        Object.Tag = nameof(UnitTag.Enemy);
        (unitTag, atkUnitTag, unitCamp) = (UnitTag.Enemy, UnitTag.Hero, UnitCamp.HOSTIL);
        bvrCtrl = new NpcBehaviorCtrl(this);
        Init();
        Paint(row.rim, row.rgb);
        Object.Get<Skin>()?.InitSkin(row.skinID, Object.GetBelow<SkinnedRenderer>(includeInactive: true));
        CalcuFinalProp();
        SetRunSpeed(runSpeed);
    }

    void Identify(monstersCfg row)
    {
        (id, showname, icon) = (row.id, row.name, row.icon);
        Name = $"{row.name}_{row.id}_{InstanceId}";
        (headicon, largeIcon, bossshow, UINamePos, storyId) = (row.headicon, row.largeIcon, row.bossshow, row.uiNamePos, row.storyID);
        (sexType, heromajor, country, element) = ((SEX_TYPE)row.sex, (HERO_TYPE)row.heromajor, row.country, (HERO_ELEMENT)row.element);
        (IntelligenceTip, dutytype, initBehavior) = (row.quatilyforshow, row.dutytype, row.initBehavior);
        (elite, isAim, IsBirthEffect) = (row.elite == 1, row.isAim == 1, row.ifeffects == 1);
        (isHideSummon, isInNum, isInFinish, isRuneffect) = (row.isHideSummon, row.isInNum, row.isInFinish, row.isRuneffect);

        (scale, halfwidth, headBloodPos) = (row.scale, row.halfwidth, row.damageshowpos);
        (findEnemyRange, atkRange, atkDis, viewDis) = (row.findEnemyRange, row.atkrange, row.atkDis, row.viewDis);
        (originSpeed, Speed, IsCanMove) = (row.movespeed, row.movespeed, row.movespeed > 0);
        (atkType, damageType, ifattacked, atkEffDelayTime) = (row.atktype, row.attack_nature, row.ifattacked, row.atkeffdelaytime);
        (islucency, lucencyWait, lucencytime) = (row.islucency, row.lucencyWait, row.lucencytime);
        (elementEff, atkedEff, deathEffect, taixudeatheffect) = (row.elementEffect, row.atkedEff, row.deatheffect, row.taixudeatheffect);
        (reviveEffectId, appeareffect, drop_growup, skills) = (row.reviveEffectId, row.appeareffect, row.dropNumratio, row.skills);
    }

    void SetBase(monstersCfg row)
    {
        atkPower = baseAtk = row.attack + level * row.attack_growup;
        PD = basePd = row.phy_def + level * row.phydef_growup;
        MD = baseMd = row.mag_def + level * row.magdef_growup;
        maxHp = baseHp = row.hp + level * row.hp_growup;
        hp = maxHp;
    }

    // Some bosses come with what others have left of them.
    void SetHealthFromOutside(monstersCfg row)
    {
        if (Kind.BossOf(row) is { } boss)
        {
            maxHp = baseHp = boss.Full;
            hp = boss.Left;
            if (boss.Attack is { } attack) atkPower = baseAtk = attack;
        }
        else if (Kind is WarGuardianBattle) hp = maxHp * AllianceWar.BuildingHealth / 10000;
    }

    void SetRates(monstersCfg row)
    {
        finalHurt = row.real_damage + level * row.real_damage_growup;
        superArmor = (int)(row.super_armor * 0.0001 * maxHp);
        (curSuperArmor, superArmorTime) = (superArmor, row.armor_recover_time);
        (atkSpeed, runSpeed, modelScale, beforModelScale) = (1, 1, scale, scale);
    }

    void SetRage(monstersCfg row)
    {
        (maxRage, rageGrowth, beHurtAnger) = (row.anger_max, row.anger_growth, row.behurtanger);
        if (unitType != UnitType.RobotNPC)
        {
            rage = row.anger_initial;
            return;
        }
        if (StartingRage(NpcMgr.instance.GetAllMonsters().Count + 1, row.anger_initial) is { } start) rage = start;
    }

    /// <summary>A summoned creature gets some attributes from its summoner's skill.</summary>
    public virtual void SetMosterAttribute(string? key, int value)
    {
        switch (key)
        {
            case "attack": atkPower = baseAtk = value; break;
            case "hp":
                hasGivenHealth = true;
                baseHp = maxHp = value;
                hp = value;
                break;
            case "phy_def": PD = basePd = value; break;
            case "mag_def": MD = baseMd = value; break;
        }
    }
}
