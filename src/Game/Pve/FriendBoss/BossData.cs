namespace Bannerhall.Game;

/// <summary>The bosses that the player can fight together with friends, and the boxes for kills.</summary>
public sealed class BossData : IZUpdate
{
    const int MainCity = 100;

    readonly Dictionary<string, BossUnit> _bossDic = [];
    readonly List<BossUnit> _bossList = [];
    readonly List<BossBoxUnit> bossBoxList = BossBoxUnit.Read(SettingText(Config.boss_boxes));
    string? untoldBoss;

    public readonly int MAX_REWARD_COUNT = Setting(Config.boss_rewards);

    /// <summary>The boss that is looked at and fought.</summary>
    public string CurSeleteBossId { get; set; } = "";

    /// <summary>Rewards claimed.</summary>
    public uint CurRewardCount { get; set; }
    public uint bossKillNum { get; set; }

    /// <summary>The kills that the box shown last asks for: the box screen claims it by them.</summary>
    public int demandKillBossNum { get; set; }

    public BossData()
    {
        ZEventCenter.AddEventListener(MsgBoss.EV_BOSS_PUSH_DIE, FloatBossDeathTip);
        AllUpdate.AddUpdate(this);
    }

    /// <summary>
    /// The server says nothing when a boss's time is over. A battle against it goes on, and who was killed stays: his prize waits.
    /// </summary>
    public void ZUpdate()
    {
        if (_bossList.Count == 0 || GameMgr.instance != null) return;
        var now = ZAD.TimeMgr.serverTime;
        for (var i = _bossList.Count - 1; i >= 0; i--)
            if (_bossList[i].progress != BossRecord.Killed && _bossList[i].survivalTime <= now) MsgBoss.RemoveBoss(_bossList[i].bossId);
    }

    public List<BossUnit> GetBossList() => _bossList;
    public BossUnit? GetBossUnit() => GetBossUnit(CurSeleteBossId);
    public BossUnit? GetBossUnit(string id) => _bossDic.GetValueOrDefault(id);
    public bool IsHaveFriendBoss() => _bossList.Count > 0;
    public bool CanFightBoss() => GetBossUnit() is { progress: BossRecord.Alive };
    public bool IsRewardLeft => CurRewardCount < MAX_REWARD_COUNT;

    public List<BossBoxUnit> GetBossBoxList() => bossBoxList;
    public BossBoxUnit? GetBossBoxUnitByNum(int num) => bossBoxList.Find(box => box.skillBossNum == num);

    public void AddBossUnit(BossUnit unit)
    {
        if (_bossDic.TryGetValue(unit.bossId, out var known))
        {
            known.Assin(unit);
            return;
        }
        _bossDic[unit.bossId] = unit;
        _bossList.Add(unit);
    }

    public void RemoveBossUnit(string id)
    {
        if (_bossDic.Remove(id, out var gone)) _bossList.Remove(gone);
    }

    /// <inheritdoc cref="EquipData.KeepOnly"/>
    public void KeepOnly(IEnumerable<string> told)
    {
        foreach (var gone in _bossDic.Keys.Except(told).ToArray()) RemoveBossUnit(gone);
    }

    /// <summary>A boss was found. The player hears of it when the stage is over.</summary>
    public void ActivityBoss(string id) => untoldBoss = id;

    public void OpenBossTipPanel()
    {
        if (untoldBoss != null && GetBossUnit(untoldBoss) is { progress: BossRecord.Alive } found) Screens.OpenBossTriggerTipFace(found);
        untoldBoss = null;
    }

    void FloatBossDeathTip(string? killed)
    {
        if (killed == CurSeleteBossId) ZORUR.LevelMgr.EndKilledByOthers(FunctionType.CBT_Friend_boss, TimeMgr.BOSSDATA);
    }

    internal static bool IsInCity => ZAD.SceneMgr.curSceneName == CfgMgr.Instance.GetCheckpointCfg(MainCity)?.sceneName;
}

partial class GameDataMgr
{
    public BossData bossData;
}
