namespace Bannerhall.Game;

/// <summary>The opponent's line-up: heroes, or robots and monsters that stand in for them, and its reserves.</summary>
public sealed partial class NpcMgr
{
    const int FirstReserve = PlacedHeroRecord.Fighters, ReserveEffect = 372;

    readonly List<CSHeroUnit> subMonsterList = [];
    List<CSHeroUnit?> monsterUnits = [];
    JSCWaveNpcConfig jscWaveNpcConfig_pvp = new();
    HeroNpc? devilMonster;
    int heroIndex = FirstReserve;
    int subMonsterFightNum;

    /// <summary>Attack power of who last laid a buff on all enemies.</summary>
    public float scrAtkInAllBuff { get; set; }

    /// <summary>The first wave of the level tells where the line-up stands.</summary>
    public void SetJSCWaveNpcConfigPvp()
    {
        jscWaveNpcConfig_pvp = new();
        if (levelConfig?.monsters.FirstOrDefault() is not { } first) return;
        jscWaveNpcConfig_pvp.delay = first.delay;
        foreach (var place in first.wave) jscWaveNpcConfig_pvp.wave.Add(At(place, place.id));
    }

    static JSCLevelMonsterConfig At(JSCLevelMonsterConfig place, int id) => new() { id = id, x = place.x, y = place.y, z = place.z, rot = place.rot };

    public List<CSPVPRobotNPC> GetRobotMonsters(CSPVPRobotNPC[] robots) => [.. robots];

    /// <summary>The heroes of the other player whom <see cref="PlayerData.currentOtherPlayer"/> names.</summary>
    internal void PlaceLineup()
    {
        monsterUnits = ZAD.CSGameDataMgr.playerData.GetMonsterUnits();
        CreateHeroNPCList(monsterUnits, FirstReserve);
    }

    /// <summary>The same, or the monsters that stand in for them where he is a robot.</summary>
    internal void PlaceLineupOrRobots()
    {
        if (ZAD.CSGameDataMgr.playerData is { currentOtherPlayer: { } opponent } player && player.IsPVPRobat())
            CreateRobotNPCList(GetRobotMonsters(opponent.robotNpcs));
        else PlaceLineup();
    }

    public void CreateRobotNPCList(List<CSPVPRobotNPC> robots, int count = 0)
    {
        for (var i = 0; i < Math.Min(robots.Count, jscWaveNpcConfig_pvp.wave.Count); i++) CreateRobotNPC(robots[i], jscWaveNpcConfig_pvp.wave[i]);
    }

    public void CreateHeroNPCList(List<CSHeroUnit?> heroes, int count)
    {
        for (var i = 0; i < Math.Min(heroes.Count, count); i++)
            if (heroes[i] is { id: not 0 } hero && i < jscWaveNpcConfig_pvp.wave.Count) CreateHeroNPC(hero, jscWaveNpcConfig_pvp.wave[i]);
        if (gameMgr.passType == PassType.PT_Fight_GadSkill) CreateDevil();
    }

    void CreateDevil()
    {
        var devil = ZAD.CSGameDataMgr.playerData.currentOtherPlayer?.devilSkillData;
        if (devil == null || DevilRow.With(devil, withAi: true) is not { } row) return;
        devilMonster = new SceneObject("GadNPC", monsterContainer).Add<HeroNpc>();
        devilMonster.Create(row, new JSCLevelMonsterConfig(), DevilRow.Skills(devil));
        devilMonster.unitType = UnitType.Devil;
        devilMonster.OnTriggerFun(null, WakeEffect);
    }

    public void CreatMonsterRobotList(int[] ids)
    {
        for (var i = 0; i < Math.Min(ids.Length, jscWaveNpcConfig_pvp.wave.Count); i++)
            CreatNpc(At(jscWaveNpcConfig_pvp.wave[i], ids[i]), (int)EditorNpcType.monsters)?.OnTriggerFun(AppearEffect);
    }

    public HeroNpc? CreateHeroNPC(CSHeroUnit hero, JSCLevelMonsterConfig place)
    {
        if (UnitTemplates.Copy(hero.ResourcesName, monsterContainer) is not { } model) return null;
        var unit = model.Add<HeroNpc>();
        unit.unitType = UnitType.HeroNPC;
        unit.Create(hero, place);
        Enter(unit);
        return unit;
    }

    public Monster? CreateRobotNPC(CSPVPRobotNPC? robot, JSCLevelMonsterConfig place)
    {
        if (robot?.monsterCfg is not { } row || UnitTemplates.Copy(row.icon, monsterContainer) is not { } model) return null;
        var unit = model.Add<Monster>();
        unit.unitType = UnitType.RobotNPC;
        unit.Create(row, place);
        EDebug.LogWarning($"{unit.showname} {unit.rage} {unit.maxRage} {robot.residualMp}");
        if (robot.residualHp > 0) unit.ResidualHp = robot.residualHp * unit.maxHp / 100;
        if (robot.residualMp > 0) unit.ResidualMp = robot.residualMp * unit.maxRage / 100;
        (unit.level, unit.viewLevel, unit.starLevel) = (robot.level, robot.viewLevel, robot.star);
        unit.viewGrade = unit.IntelligenceTip = robot.viewGrade;
        Enter(unit);
        return unit;
    }

    void Enter(Monster unit)
    {
        AddNpc(unit);
        curNpcList.Add(unit);
        unit.OnTriggerFun(AppearEffect);
    }

    public void InitSubMonsters()
    {
        subMonsterList.Clear();
        if (!Stage.IsExtryHero) return;
        for (var i = heroIndex; i < monsterUnits.Count && subMonsterList.Count < Stage.ExtryHeroNum; i++)
            if (monsterUnits[i] is { } reserve) subMonsterList.Add(reserve);
    }

    public List<CSHeroUnit> GetSubMonsterList() => subMonsterList;

    /// <summary>A unit of the line-up falls. Robots have no reserves.</summary>
    public void ChangeHeroToDead(CombatEntity entity, Vector3 pos, float rotY)
    {
        if (entity.unitType == UnitType.RobotNPC) HeroMgr.PlaceChanged.Raise(entity.id, null, true, heroIndex);
        else ChangeHeroToDead(entity.id, pos, rotY);
    }

    public void ChangeHeroToDead(int id, Vector3 pos, float rotY)
    {
        HeroMgr.Fell.Raise(id, false);
        if (!Stage.IsExtryHero) return;
        var fallen = GetHeroUnitById(monsterUnits, id);
        HeroNpc? reserve = null;
        if (heroIndex < monsterUnits.Count && subMonsterFightNum < Stage.ExtryHeroNum)
        {
            if (monsterUnits[heroIndex] is not { } entry)
            {
                heroIndex++;
                ChangeHeroToDead(id, pos, rotY);
                return;
            }
            if (Stage.moster_Pos != "") (pos, rotY) = (Util.FormatVector3ByStr(Stage.moster_Pos), Stage.moster_Px);
            reserve = CreateHeroNPC(entry, new() { x = pos.X, y = pos.Y, z = pos.Z, rot = rotY });
            if (reserve is not null)
            {
                ReplayMgr.Instance.NoteHealth(reserve);
                reserve.IsCheckTarget = true;
                ZAD.EffectMgr.PlayEffect(ReserveEffect, reserve);
            }
        }
        if (fallen != null)
        {
            monsterUnits.Remove(fallen);
            HeroMgr.PlaceChanged.Raise(id, reserve, true, heroIndex);
        }
        else if (reserve != null) heroIndex++;
        subMonsterFightNum++;
    }

    public CSHeroUnit? GetHeroUnitById(List<CSHeroUnit?> units, int id) => units.Find(u => u != null && u.id == id);

    /// <summary>Every enemy that comes later gets this buff too.</summary>
    public void AddGlobalBuff(int buffId) => GlobalBuffIDList.Add(buffId);

    public void ClearMonsterUnits()
    {
        scrAtkInAllBuff = 0;
        monsterUnits = [];
    }
}
