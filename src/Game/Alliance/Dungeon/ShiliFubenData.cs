using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What a member has done to a boss.</summary>
public sealed class HurtChartsUnit
{
    public uint roleID, ranking, hurtValue;
    public string roleName = "";
}

/// <summary>A boss of the alliance's dungeon, as a battle learns of it.</summary>
public sealed class ShiliBossUnitCsObj
{
    public string? bossId;
    public uint progress, hp, monsterID, maxHp, buffID;
}

/// <summary>A boss of the alliance's dungeon.</summary>
public sealed class ShiliBossUnit(JSCBossCfg row, uint index)
{
    /// <summary>Nobody has asked for it yet.</summary>
    public const uint Unknown = 4;

    public const uint Alive = 1, Dead = 2;

    public readonly uint index = index;
    public readonly int bossID = row.id, monterID = row.monsterID;
    public readonly uint bossMaxHp = (uint)row.initHp, CheckpointId = (uint)row.CheckpointId;

    /// <summary>The alliance that fights the same boss.</summary>
    public uint pkUnionID, pkUnionHp;
    public string pkUnionName = "", pkUnionBanner = "", unionName = "", unionBanner = "";
    public uint bossHp, state = Unknown;

    /// <summary>The members' damage, the most first, and the player's own.</summary>
    public readonly List<HurtChartsUnit> hurtList = [];
    public readonly HurtChartsUnit Myself = new();

    public readonly List<PropUnit> killRewards = [], PKRewards = [];

    /// <summary>By the first place of each bracket.</summary>
    public readonly Dictionary<int, List<PropUnit>> rankingRewards = [];

    public JSCBossCfg bossCfg => row;
    public JSCMonstersCfg? monsterCfg => CfgMgr.Instance.GetMonstersCfg(monterID);
    public float bossHpPer => (float)bossHp / bossMaxHp;
    public float PKbossHpPer => (float)pkUnionHp / bossMaxHp;

    public string GetPerStr(uint hp, int decimals = 2) => JSUtil.GetPercent((float)hp / bossMaxHp, decimals);

    public List<PropUnit>? GetRankingRewards(int ranking) => rankingRewards.GetValueOrDefault(ranking);

    /// <summary>What was known may be of last week, or of another alliance.</summary>
    public void Forget()
    {
        (pkUnionID, pkUnionHp, pkUnionName, pkUnionBanner, bossHp, state) = (0, 0, "", "", 0, Unknown);
        hurtList.Clear();
        HurtSort();
    }

    public void HurtSort()
    {
        (Myself.roleName, Myself.hurtValue, Myself.ranking) = ("", 0, 0);      // he may have come from another alliance
        hurtList.Sort(static (a, b) => b.hurtValue.CompareTo(a.hurtValue));
        for (var i = 0; i < hurtList.Count; i++)
        {
            var unit = hurtList[i];
            unit.ranking = (uint)i + 1;
            if (unit.roleName == Player.Name)
                (Myself.roleName, Myself.hurtValue, Myself.ranking) = (unit.roleName, unit.hurtValue, unit.ranking);
        }
    }
}

/// <summary>The alliance's dungeon: a chain of bosses that its members wear down together.</summary>
public sealed class ShiliFubenData
{
    const int OfDungeon = 2, ForRank = 1, ForContest = 2, ForKill = 3;      // kinds of "Boss" and of "union_level_loot"
    const int ClosedOnSundays = 40119, ClosedNow = 40120;
    const int OpensAt = 9, ClosesAt = 21;

    readonly List<ShiliBossUnit> _bossList = [];
    readonly Dictionary<int, ShiliBossUnit> _bossDic = [];

    /// <summary>0 asks for the boss that the alliance has reached.</summary>
    public uint curBossID;

    /// <summary>The boss shown, and the one that can be fought.</summary>
    public uint curIndex, curMaxIndex;

    /// <summary>Fights that the player has had today.</summary>
    public uint challengeTimes;

    /// <summary>The rule in force; 0 for none.</summary>
    public uint ruleID;

    public ShiliFubenData()
    {
        ZEventCenter.AddEventListener(MsgShiLi.BossKilled, FloatBossDeathTip);
        foreach (var row in CfgMgr.Instance.GetBossCfgDic().Values)
        {
            if (row.bigtype != OfDungeon) continue;
            var boss = new ShiliBossUnit(row, (uint)_bossList.Count);
            _bossList.Add(boss);
            _bossDic[row.id] = boss;
        }
        foreach (var row in CfgMgr.Instance.GetUnionLevelLootCfgDic().Values)
        {
            if (!_bossDic.TryGetValue(row.bossID, out var boss)) continue;
            List<PropUnit> goods =
                [.. new[] { (row.itemID_1, row.itemNum_1), (row.itemID_2, row.itemNum_2), (row.itemID_3, row.itemNum_3), (row.itemID_4, row.itemNum_4) }
                .Where(static item => item.Item1 != 0).Select(static item => new PropUnit { id = (uint)item.Item1, num = (uint)item.Item2 })];
            switch (row.type)
            {
                case ForKill: boss.killRewards.AddRange(goods); break;
                case ForContest: boss.PKRewards.AddRange(goods); break;
                case ForRank: boss.rankingRewards[row.rankmin] = goods; break;
            }
        }
    }

    public ShiliBossUnit? _curBoss => _bossList.ElementAtOrDefault((int)curIndex);
    public JSCUnionLevelBuffCfg? buffCfg => CfgMgr.Instance.GetUnionLevelBuffCfg((int)ruleID);
    public uint curBuffID => ruleID == 0 ? 0 : (uint)(buffCfg?.buffid ?? 0);
    public bool ifLeft => curIndex != 0;

    /// <summary>The boss after the one that can be fought may be looked at, no more.</summary>
    public bool ifRight => curIndex <= curMaxIndex && curIndex + 1 < _bossList.Count;
    public bool ifCurIndex => curIndex == curMaxIndex;

    /// <summary>Fights of a day; the alliance's level decides.</summary>
    public static int MostFights => CfgMgr.Instance.GetUnionUpgradeCfg((int)ZORUR.GameDataMgr.shiLiData.unionLv)?.bossChallengeTimes ?? 0;

    /// <summary>There is a boss to be fought now, and the player has a fight left.</summary>
    public bool IsWaiting => Player.UnionID != 0 && IsOpen(Function.AllianceDungeon) && IsOpenShiliFubenFace(isTips: false)
        && challengeTimes < MostFights && _bossList.ElementAtOrDefault((int)curMaxIndex) is { state: ShiliBossUnit.Alive };

    public void ForgetBosses()
    {
        foreach (var boss in _bossList) boss.Forget();
    }

    public ShiliBossUnit? GetShiliBossByID(int id) => _bossDic.GetValueOrDefault(id);

    public ShiliBossUnitCsObj ToCsObj() => _curBoss is not { } boss ? new() : new()
    {
        bossId = boss.bossID.ToString(CultureInfo.InvariantCulture), hp = boss.bossHp, monsterID = (uint)boss.monterID,
        maxHp = boss.bossMaxHp, buffID = curBuffID,
    };

    public bool IsOpenShiliFubenFace(bool isTips)
    {
        var isSunday = JSUtil.isDayInWeek((int)DayOfWeek.Sunday);
        var isOpen = !isSunday && (JSUtil.isOverTime_H_M_S(OpensAt, 0, 0) || JSUtil.isEqualTime(OpensAt, 0, 0, ZAD.TimeMgr.serverTime))
            && !JSUtil.isOverTime_H_M_S(ClosesAt - 1, 59, 59);
        if (!isOpen && isTips) Say(isSunday ? ClosedOnSundays : ClosedNow);
        return isOpen;
    }

    void FloatBossDeathTip(string killed)
    {
        if (ZAD.SceneMgr.checkPoint is not { bigType: (int)FunctionType.CBT_Shili_boss })
        {
            ZORUR.LoadingWhirlMgr.AskQuietly(static () => MsgShiLi.Instance.ReqBossFaceInfo(0));      // the next one waits, or none does
            return;
        }
        if (_curBoss is not { } boss || killed != ToCsObj().bossId) return;
        boss.state = ShiliBossUnit.Dead;
        ZORUR.LevelMgr.EndKilledByOthers(FunctionType.CBT_Shili_boss, TimeMgr.SHILIFUBENDATA);
    }
}

partial class GameDataMgr
{
    public ShiliFubenData shiliFubenData;
}

// Bosses of the dungeon.
partial class MsgShiLi
{
    partial void ListenForDungeon()
    {
        On<Response13001>(ResBoss);
        On<Push13002>(static message =>
        {
            if (message.Body<Push13002>() is { } killed) BossKilled.Raise(killed.bossID);
        });
    }

    /// <param name="id">0 for the boss that the alliance has reached.</param>
    public void ReqBossFaceInfo(uint id) => Send(new Request13001 { bossID = id });

    static void ResBoss(ServerMessage message)
    {
        var dungeon = ZORUR.GameDataMgr.shiliFubenData;
        if (message.code != 0 || message.Body<Response13001>() is not { } answer || dungeon.GetShiliBossByID((int)answer.bossID) is not { } boss) return;
        if (message.self is Request13001 { bossID: 0 }) dungeon.ForgetBosses();
        (dungeon.challengeTimes, dungeon.ruleID) = (answer.challengeTimes, answer.ruleID);
        boss.pkUnionID = answer.pkUnionID;
        boss.pkUnionName = answer.pkUnionName ?? "";
        boss.pkUnionBanner = answer.pkUnionBanner ?? "";
        boss.pkUnionHp = answer.pkUnionHp;
        (boss.unionName, boss.unionBanner, boss.bossHp, boss.state) = (answer.unionName ?? "", answer.unionBanner ?? "", answer.bossHp, answer.state);
        boss.hurtList.Clear();
        boss.hurtList.AddRange((answer.hurtList
            ?? []).Select(static hurt => new HurtChartsUnit { roleID = hurt.roleID, roleName = hurt.roleName ?? "", hurtValue = hurt.hurtValue }));
        boss.HurtSort();
        if (message.self is Request13001 { bossID: 0 }) dungeon.curIndex = dungeon.curMaxIndex = boss.index;      // else the player may have gone on by now
        BossTold.Raise();
        Report(answer.bossID.ToString(CultureInfo.InvariantCulture));
    }
}

// The boss that a battle is about.
partial class TruvelJsApi
{
    partial void CopyShiliBossData() => ZAD.CSGameDataMgr.shiliBossData.LoadData(JSON.stringify(ZORUR.GameDataMgr.shiliFubenData.ToCsObj()));
}

public sealed class CSShiliBossData
{
    public CSBossUnit? CurShiliBossUnit;

    public void LoadData(string json) => CurShiliBossUnit = JSON.parse<ShiliBossUnitCsObj>(json) is { } boss ? new(boss.maxHp, boss.hp, boss.buffID) : null;
    public void UnLoadData() => CurShiliBossUnit = null;
}
