namespace Bannerhall.Game;

/// <summary>What a monster drops: a row of the drop table and how much of it.</summary>
public sealed record EnemyDropData(int dropId, int dropNum);

/// <summary>What falls out of enemies: coins for the counter, health and rage for heroes, flags that hearten who passes.</summary>
public sealed class EnemyDropMgr : Singleton<EnemyDropMgr>
{
    const float PerTenThousand = 0.0001f;
    const int LevelsOfOneCourse = 120;

    /// <summary>Every item ever made, in that order; and those in play.</summary>
    readonly List<EnemyDropItem> enemyDropItemList = [], _dropList = [];

    /// <summary>Damage that has not been turned into items yet.</summary>
    readonly Dictionary<CombatEntity, float> _hurtDic = [];

    /// <summary>One item for an enemy that falls.</summary>
    public void AddDrop(EnemyDropData? drop, CombatEntity? unit)
    {
        if (drop == null || unit.Alive() is not { } fallen || ZAD.CfgDataMgr.Getenemy_dropCfg(drop.dropId) is not { } row) return;
        float value = drop.dropNum;
        if (row.type is 1 or 2 && fallen is Monster monster) value += monster.drop_growup * (monster.level % LevelsOfOneCourse);
        var landing = row.type is 6 or 7 ? fallen.position + Around(row, row.dropDistance) : Vector3.Zero;
        Put(row, value, fallen, fallen.position, landing, null);
    }

    /// <summary>A spray of items while an enemy of the daily challenges is being hurt.</summary>
    public void AddDrop(EnemyDropData? drop, CombatEntity? unit, float hurt)
    {
        if (GameMgr.instance is not { } battle || battle.Kind is not DailyBattle || drop == null) return;
        if (unit.Alive() is not { unitType: UnitType.Boss or UnitType.Monster } target || ZAD.CfgDataMgr.Getenemy_dropCfg(drop.dropId) is not { } row) return;
        var step = (target.unitType == UnitType.Boss ? row.hpBossPer : target.elite ? row.hpElitePer : row.hpNormalPer) * PerTenThousand;
        if (step <= 0) return;

        var times = battle.passType == PassType.PT_daily_copperMonster_dekaron ? ZAD.CSGameDataMgr.dailyData.npcType : 1;
        var counted = _hurtDic.GetValueOrDefault(target) + hurt;
        var steps = MathF.Floor(counted / target.maxHp / step);
        _hurtDic[target] = counted - steps * step * target.maxHp;
        var count = Math.Max(1, Math.Min(row.maxShowNum - _dropList.Count, (int)steps));
        var value = steps * step * (drop.dropNum * times) / count;
        for (var k = 1; k <= count; k++)
            Put(row, value, target, target.position + Around(row, ChanceOf(row).Range(0, row.dropDistance)), Vector3.Zero, k);
    }

    // Coins are only seen; the others change the battle.
    static GameRandom ChanceOf(enemy_dropCfg row) => row.type is 1 or 4 or 5 ? SeenChance.Random : RunningGame.Current.Random;

    static Vector3 Around(enemy_dropCfg row, float distance) => Maths.Euler(0, ChanceOf(row).Range(0f, 360f), 0).Rotate(Vector3.UnitZ) * distance;

    void Put(enemy_dropCfg row, float value, CombatEntity from, Vector3 place, Vector3 landing, int? index)
    {
        var item = GetDropItem() ?? CreatDropItem(row.id);
        item.Object.Active = true;
        item.Transform.LocalScale = Vector3.One;
        item.Transform.Position = place;
        if (index is { } number) item._index = number;
        item.Init(row, value, from.aKill.Alive(), landing);
        _dropList.Add(item);
    }

    public EnemyDropItem? GetDropItem()
    {
        enemyDropItemList.RemoveAll(static item => item.IsDestroyed);
        if (enemyDropItemList.Find(static item => item.isFree) is not { } free) return null;
        free.isFree = false;
        return free;
    }

    public EnemyDropItem CreatDropItem(int dropId)
    {
        var item = new SceneObject($"drop_{dropId}").Add<EnemyDropItem>();
        item.isFree = false;
        enemyDropItemList.Add(item);
        return item;
    }

    public void RemoveDrop(EnemyDropItem item) => _dropList.Remove(item);
    public void ResetDropItem(EnemyDropItem item) => item.isFree = true;

    /// <summary>Nobody is left to wait for: what has not appeared yet appears now.</summary>
    public void ClearDrop()
    {
        foreach (var item in _dropList.ToArray()) item.AppearNow();
    }

    public void Clear()
    {
        foreach (var item in _dropList.ToArray())
            if (!item.IsDestroyed) item.Clear();
        _dropList.Clear();
        _hurtDic.Clear();
        enemyDropItemList.Clear();
    }
}
