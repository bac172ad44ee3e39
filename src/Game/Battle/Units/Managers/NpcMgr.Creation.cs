namespace Bannerhall.Game;

/// <summary>Makes one unit of a row of the table "monsters".</summary>
public sealed partial class NpcMgr
{
    const int MonsterIdentity = 0, FriendIdentity = 6;

    public CombatEntity? CreatNpc(JSCLevelMonsterConfig entry, int type, int index = 0, CombatEntity? summoner = null,
        bool isSummon = true, bool isFindPos = false)
    {
        if (InitNpcEntity(entry, type, summoner, isSummon, isFindPos) is not { } unit) return null;
        AddNpc(unit);
        var group = !unit.isInFinish ? curUnFinishList : type == (int)EditorNpcType.monsters ? curNpcList : curOtherlist;
        group.Add(unit);
        unit.bvrCtrl?.TranBehavior(EBehaviorID.Birth);
        ApplyPassRule(unit);
        return unit;
    }

    // Under some rules a unit is awake from the beginning, or comes back to life.
    void ApplyPassRule(Monster unit)
    {
        switch (gameMgr.passType)
        {
            case PassType.PT_biaoche:
                unit.OnTriggerFun(biaoche, WakeEffect);
                break;
            case PassType.PT_KillTrueMonster:
                unit.isRevive = unit.Row is { isTrue: 1 };
                break;
            case PassType.PT_daily_copperMonster_dekaron:
                unit.OnTriggerFun(HeroMgr.instance.GetCaptain(), WakeEffect);
                break;
            case PassType.PT_KillTipAttrMonster:
                if (unit.Row is { identity: 0 } && GetElement(curRound) is not 0 and var asked) unit.isRevive = (int)unit.element != asked;
                unit.OnTriggerFun(HeroMgr.instance.GetCaptain(), WakeEffect);
                break;
        }
    }

    public Monster? InitNpcEntity(JSCLevelMonsterConfig entry, int type, CombatEntity? summoner, bool isSummon, bool isFindPos)
    {
        var isBuildingBoss = gameMgr.Kind is WarGuardianBattle && AllianceWar.BuildingBoss != 0;
        if (RowOf(isBuildingBoss ? AllianceWar.BuildingBoss : entry.id) is not { } row) return null;
        if (CopyModel(row, summoner) is not { } model) return null;
        if (AddUnit(model, SideWithSummoner(row.identity, summoner)) is not { } unit)
        {
            model.Destroy();
            return null;
        }
        unit.mapEditorType = type;
        unit.Create(row, entry, summoner, isSummon, isFindPos);
        if (unit.unitType == UnitType.FriendNpc) HeroMgr.instance.friendsNpcMaxHp += unit.maxHp;
        if (unit.unitType == UnitType.Biaoche) HeroMgr.instance.biaocheMaxHp += unit.maxHp;
        return unit;
    }

    // Whom a hero calls as a friend is the player's enemy when that hero is.
    static int SideWithSummoner(int identity, CombatEntity? summoner) =>
        identity == FriendIdentity && summoner is { unitCamp: UnitCamp.HOSTIL } ? MonsterIdentity : identity;

    static monstersCfg? RowOf(int id)
    {
        var row = ZAD.CfgDataMgr.GetmonstersCfg(id);
        if (row == null) EDebug.Log($"mapid:{id}在npc表未找到...这是致命性错误");
        return row;
    }

    SceneObject? CopyModel(monstersCfg row, CombatEntity? summoner)
    {
        if (UnitTemplates.Find(row.icon) is { } template) return template.Instantiate(monsterContainer);
        EDebug.LogError(summoner is null ? $"怪物不存在ID：{row.id}" : $"召唤怪物不存在ID：{row.id}，召唤者ID{summoner.id}");
        return null;
    }

    /// <summary>The unit's class and kind by the row's identity.</summary>
    internal Monster? AddUnit(SceneObject model, int identity)
    {
        switch (identity)
        {
            case MonsterIdentity: return Add<Monster>(UnitType.Monster);
            case 1: return boss = Add<Boss>(UnitType.Boss);
            case 2: return Add<Portal>(UnitType.Portal);
            case 3: return boss = Add<Boss>(UnitType.WorldBoss);
            case 4: return Add<GoldBox>(UnitType.GoldBox);
            case 5: return Add<BarrierGat>(UnitType.BarrierGate);
            case FriendIdentity: return Add<FriendNpc>(UnitType.FriendNpc);
            case 7: return biaoche = Add<Biaoche>(UnitType.Biaoche);
            default: return null;
        }

        T Add<T>(UnitType kind) where T : Monster, new()
        {
            var unit = model.Add<T>();
            unit.unitType = kind;
            return unit;
        }
    }

    /// <summary>Enters a unit on its side. Enemies also get the buffs that were laid on all of them before.</summary>
    public void AddNpc(CombatEntity unit)
    {
        switch (unit.unitCamp)
        {
            case UnitCamp.FRIEND:
                friendsList.Add(unit);
                break;
            case UnitCamp.NEUTRAL:
                neutralList.Add(unit);
                break;
            case UnitCamp.HOSTIL:
                monsterList.Add(unit);
                foreach (var buff in GlobalBuffIDList) unit.buffCtrl?.AddBuff(buff);
                break;
        }
    }
}
