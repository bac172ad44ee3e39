namespace Bannerhall.Game;

/// <summary>A hero of the opponent's line-up, or the opponent's devil.</summary>
public sealed class HeroNpc : Monster
{
    const int TenThousand = 10000;

    public CSHeroUnit tpl { get; private set; } = null!;

    public override void Create(CSHeroUnit hcfg, JSCLevelMonsterConfig lmcfg)
    {
        tpl = hcfg;
        gameMgr = GameMgr.instance;
        MakeRules(hcfg.AiId);
        TakeRecord(hcfg);
        IsBirthEffect = hcfg.config.ifeffects == 1;
        isInFinish = true;
        attPlus = new CombatAttPlus();
        if (!ReplayMgr.Instance.IsPlayREC) AssinPlusAtt();

        // Their order on the field counts here, not their own line-up's.
        hcfg.lineup = (HERO_LINEUP)(NpcMgr.instance.GetAllMonsters().Count + 1);
        TakeFirstAttributes(hcfg);
        if (StartingRage((int)hcfg.lineup, hcfg.anger_initial) is { } start) rage = start;
        if (Kind is TowerBattle && ZAD.CSGameDataMgr.playerData.currentOtherPlayer is { } other)
            playerId = other.roleId;
        TakeResiduals(hcfg);
        if (Kind is WarConquestBattle or WarRaidBattle && OpponentHealth.Of(hcfg.id) is < float.MaxValue and var left)
            hp = WithBonuses(HERO_ATT_KEY.hp, (uint)left);

        Object.Tag = nameof(UnitTag.Hero);
        (unitTag, atkUnitTag, unitCamp) = (UnitTag.Hero, UnitTag.Enemy, UnitCamp.HOSTIL);
        startPos = lmcfg.Position + new Vector3(0, 0.1f, 0);
        startRotation = Maths.Euler(0, lmcfg.rot, 0);
        Transform.Position = startPos;
        Transform.Rotation = startRotation;
        Init();
        Paint(hcfg.config.rim, hcfg.config.rgb);
        fightCtrl!.ClearmLastUseTime();
    }

    public void Create(herosCfg mcfg, JSCLevelMonsterConfig lmcfg, CSSkillData[]? skillList) =>
        Create(HeroRecords.Of(mcfg, HeroMgr.instance.GetAllHeros().Count + 1, skillList), lmcfg);

    public override void Init()
    {
        bvrCtrl = new HeroNPCBehaviorCtrl(this);
        base.Init();
        CalcuFinalProp();
    }

    public void InitPos(Vector3 pos, Quaternion rot) => (startPos, startRotation) = (pos, rot);

    /// <summary>Its targets come from its hatred alone.</summary>
    public override void SearchAtkTarget() { }

    protected override uint WithBonuses(HERO_ATT_KEY key, uint value) => attPlus?.GetEnemyAttr(key, value) ?? value;

    public override void CalcuFinalProp()
    {
        if (isDeath || buffCtrl == null) return;
        CalcuFromRecord(tpl);
        if (Devil is { } devil) (atkPower, PD, MD) = (atkPower * devil.atkPower, PD * devil.PD, MD * devil.MD);
        if (Rank is not { } rank) return;
        (atkPower, PD, MD) = (atkPower * Factor(rank.attack), PD * Factor(rank.phy_def), MD * Factor(rank.mag_def));
    }

    /// <summary>Devil fights and the tower strengthen or weaken the opponent.</summary>
    protected override float MaxHpFactor => (Devil?.hp ?? 1) * Factor(Rank?.hp ?? 0);

    CSDevilSkillData? Devil => gameMgr.Alive() is { passType: PassType.PT_Fight_GadSkill }
        ? ZAD.CSGameDataMgr.playerData.currentOtherPlayer?.devilSkillData : null;

    JJCCoefficientCfg? Rank => Kind is TowerBattle && ZAD.CSGameDataMgr.playerData.currentOtherPlayer is { } other
        ? ZAD.CfgDataMgr.GetJJCCoefficientCfg((int)other.rank) : null;

    static float Factor(int column) => column == 0 ? 1 : (float)column / TenThousand;

    public override void AssinPlusAtt() => Kind.Strengthen(this);

    public override void Dead()
    {
        // After the win no reserve comes in any more.
        if (!isDeath && deadType != DeadType.win) NpcMgr.instance.ChangeHeroToDead(this, Transform.LocalPosition, Transform.LocalEuler.Y);
        base.Dead();
        skillDic.Clear();
        godEquipAwakenSkillIDs.Clear();
        godEquipAwakenSkillGradeIDs.Clear();
    }
}
