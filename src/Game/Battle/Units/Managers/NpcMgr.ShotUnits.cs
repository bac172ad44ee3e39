namespace Bannerhall.Game;

/// <summary>Units made only for a scripted camera shot. While it runs they see nobody but each other.</summary>
public sealed partial class NpcMgr
{
    readonly List<CombatEntity> aniShowNpcList = [], aniShowNpcInTruthList = [];

    /// <param name="npcId">Only this unit of the group; 0 for all.</param>
    public void CreateAniShowNpcList(int type, int roundIndex, int npcId)
    {
        var cache = type switch { 0 => cacheNpcDict, 1 => cacheOtherDict, 2 => cachePlotDict, _ => null };
        if (cache == null || !cache.TryGetValue(roundIndex, out var group)) return;
        foreach (var entry in group.wave)
        {
            if (npcId != 0 && entry.id != npcId) continue;
            if (InitNpcEntity(entry, (int)EditorNpcType.unFinish, null, true, false) is { } unit)
            {
                unit.SetViewModel(true);
                aniShowNpcList.Add(unit);
            }
            if (npcId != 0) return;
        }
    }

    /// <summary>Lets show units fight, or takes them out again; without a list it means all of them.</summary>
    public void CameraShotBattle(bool isTruth, int[]? specialInTruth)
    {
        if (!isTruth)
        {
            ZAD.EffectMgr.Clear();
            ZAD.EffectMgr.ClearSceneEffect();
        }
        List<CombatEntity> joined = [];
        foreach (var unit in aniShowNpcList)
        {
            var isMeant = specialInTruth == null || specialInTruth.Contains(unit.id);
            if (isTruth && isMeant) joined.Add(unit);
            else if (isTruth || isMeant)
            {
                unit.bvrCtrl?.TranBehavior(EBehaviorID.Normal);
                if (!isTruth) aniShowNpcInTruthList.Remove(unit);
            }
        }
        foreach (var unit in joined)
            if (!aniShowNpcInTruthList.Contains(unit)) aniShowNpcInTruthList.Add(unit);
        foreach (var unit in joined)
        {
            unit.isFrozen = false;
            unit.fightCtrl?.ClearmLastUseTime();
            unit.atkTarget = gameMgr.GetCameraShotNearestEnemy(unit);
            Wake(unit, unit.atkTarget);
        }
    }

    public void ClearAniShowList(int[]? special)
    {
        for (var i = aniShowNpcList.Count - 1; i >= 0; i--)
        {
            var unit = aniShowNpcList[i];
            if (special != null && !special.Contains(unit.id)) continue;
            unit.isDeath = true;
            aniShowNpcInTruthList.Remove(unit);
            aniShowNpcList.RemoveAt(i);
            ZAD.EffectMgr.OnEntityDead(unit.InstanceId);
            unit.Object.Destroy();
        }
    }

    public CombatEntity? GetAniShowNpc(int id) => With(aniShowNpcInTruthList, id);
    public List<CombatEntity> GetCameraShotMonsters() => aniShowNpcInTruthList.FindAll(static u => u.unitCamp == UnitCamp.HOSTIL);
    public List<CombatEntity> GetCameraShotFriends() => aniShowNpcInTruthList.FindAll(static u => u.unitCamp == UnitCamp.FRIEND);

    /// <summary>The unit's opponents among the show units that fight.</summary>
    public List<CombatEntity> GetAllAniList(CombatEntity unit) => unit.unitCamp == UnitCamp.FRIEND ? GetCameraShotMonsters() : GetCameraShotFriends();
    public List<CombatEntity> GetAllAniList() => aniShowNpcInTruthList;

    public void SetMonsterNotSelected(bool value) => monsterList.ForEach(m => m.isNotSelected = value);

    /// <param name="type">0 everybody, 1 enemies, 2 friends, 3 neutral units.</param>
    public void SetNpcModelView(bool isShow, int type)
    {
        if (type is 0 or 1) monsterList.ForEach(Show);
        if (type is 0 or 2) friendsList.ForEach(Show);
        if (type is 0 or 3) neutralList.ForEach(Show);

        void Show(CombatEntity unit) => unit.SetViewModel(isShow);
    }
}
