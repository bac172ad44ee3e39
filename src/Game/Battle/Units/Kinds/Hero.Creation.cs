namespace Bannerhall.Game;

/// <summary>Builds a hero of the squad and works out its attributes.</summary>
public partial class Hero
{
    public virtual void Create(CSHeroUnit hcfg)
    {
        tpl = hcfg;
        gameMgr = GameMgr.instance;
        MakeRules(hcfg.AiId);
        TakeRecord(hcfg);
        sexType = (SEX_TYPE)hcfg.sexType;
        playerId = ZAD.CSGameDataMgr.playerData.ID;
        attPlus = new CombatAttPlus();
        if (!ReplayMgr.Instance.IsPlayREC) AssinPlusAtt();
        TakeFirstAttributes(hcfg);
        if (StartingRage((int)hcfg.lineup, hcfg.anger_initial) is { } start) rage = start;
        TakeResiduals(hcfg);

        Object.Tag = nameof(UnitTag.Hero);
        (unitTag, atkUnitTag, unitCamp) = (UnitTag.Hero, UnitTag.Enemy, UnitCamp.FRIEND);
        bvrCtrl = new HeroBehaviorCtrl(this);
        IsBattling = false;
        Init();
        Paint(hcfg.config.rim, hcfg.config.rgb);
        CalcuFinalProp();
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, OnCurHostMonsterDead);
        fightCtrl!.ClearmLastUseTime();
        HeroMgr.instance.herosMaxHp += maxHp;
    }

    /// <summary>A hero that is in nobody's line-up: the tutorial's helpers and the devil.</summary>
    public virtual void Create(herosCfg mcfg, JSCLevelHeroPointConfig lmcfg, CSSkillData[]? skillList)
    {
        unitType = UnitType.Hero;
        IsBirthEffect = mcfg.ifeffects == 1;
        startPos = lmcfg.Position + new Vector3(0, 0.1f, 0);
        startRotation = Maths.Euler(0, lmcfg.rot, 0);
        Transform.Position = startPos;
        Transform.Rotation = startRotation;
        Create(HeroRecords.Of(mcfg, HeroMgr.instance.GetAllHeros().Count + 1, skillList));
    }

    protected override uint WithBonuses(HERO_ATT_KEY key, uint value) => attPlus?.GetHeroAttr(key, value) ?? value;

    public override void CalcuFinalProp()
    {
        if (isDeath || buffCtrl == null) return;
        CalcuFromRecord(tpl);
        (skillRandAddBuffID, skillRandAddBuff, skillRandAddBuffPer) = (buffCtrl.mSkillRandAddBuffID, buffCtrl.mSkillRandAddBuff, buffCtrl.mSkillRandAddBuffPer);
    }

    public override void AssinPlusAtt() => Kind.Strengthen(this);

    /// <summary>The row of a skill's level in "skill_upgrade"; -1 when it has none.</summary>
    public int SkillUpId(int skillId, int lv)
    {
        if (ZAD.CfgDataMgr.GetskillCfg(skillId)?.type is not (0 or 1 or 5) || ZAD.CfgDataMgr.GetskillCfg(skillId) is { type: 5 } && lv <= 0) return -1;
        foreach (var row in ZAD.CfgDataMgr.Getskill_upgradeCfgDic().Values)
            if (row.skill_id == skillId && row.skill_level == lv) return row.id;
        return -1;
    }
}
