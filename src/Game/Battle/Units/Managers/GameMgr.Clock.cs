using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The battle's clock and what ends a battle by time; the skill cooldown that all heroes share.</summary>
public sealed partial class GameMgr
{
    // Seconds the clock has run.
    float _temTime;

    /// <summary>Seconds left.</summary>
    public int time { get; set; }
    public int maxTime { get; set; }

    /// <summary>True while the clock runs; pause and wheel screens stop it.</summary>
    public bool IsTimeLock { get; set; }

    /// <summary>A question is being answered: nobody moves, and the clock waits.</summary>
    public bool IsAsking { get; set; }

    public bool isPublicCD { get; set; }
    public float publicCDTime { get; private set; }
    public float totalPublicCDTime { get; private set; }

    protected override void Update()
    {
        var delta = Object.Game.Clock.Delta;
        UpdataPublicCD(delta);
        if (isStart && !isBattleEnd) UpdateTime(delta);
    }

    void PreparePublicCD()
    {
        isPublicCD = false;
        totalPublicCDTime = (ZAD.CfgDataMgr.Getall_configCfg((int)Config.shared_cooldown)?.int_value ?? 0) * 0.001f;
    }

    /// <summary>Starts the shared skill cooldown.</summary>
    public void EnterPublicCD(float cdTime)
    {
        isPublicCD = true;
        publicCDTime = 0;
        totalPublicCDTime = cdTime;
    }

    void UpdataPublicCD(float delta)
    {
        if (!isPublicCD) return;
        publicCDTime += delta;
        if (publicCDTime < totalPublicCDTime) return;
        isPublicCD = false;
        PUBLIC_CD_END.Raise();
    }

    /// <summary>Who comes to the alliance's boss in his last two minutes has only what is left of them.</summary>
    void SetClock()
    {
        const int late = 120;
        maxTime = time = UnionBossRules.IsStage(Levels.curMapID) && BossTimes.Left is < late and var left ? left : Row.time;
    }

    void UpdateTime(float delta)
    {
        if (IsTimeLock && !IsAsking && !isFrozen)      // nobody loses time over a lesson
        {
            _temTime += delta;
            time = maxTime - (int)_temTime;
        }
        if (ReplayMgr.Instance.IsPlayREC || (Kind.Judge(this) ?? EndByTime()) is not { } end) return;
        (end ? COMBAT_WIN : COMBAT_LOSE).Raise();
    }

    /// <summary>Whether the clock wins or loses the battle now; null while it does neither.</summary>
    bool? EndByTime() => passType switch
    {
        PassType.PT_alive_time => maxTime - time >= Row.passValue ? true : null,
        PassType.PT_boss_hp or PassType.PT_Campfight or PassType.PT_Fight_GadSkill or PassType.PT_Fight_pvp_InterService
            or PassType.PT_CROSS_AREA_DEF_CAR_ROB or PassType.PT_CROSS_AREA_DEF_CAR_REVENGE or (PassType)30 => null,
        _ when time > 0 => null,
        PassType.PT_firstKillMonsterCount or PassType.PT_daily_copperMonster_dekaron or PassType.PT_daily_boss_dekaron
            or PassType.PT_friend_boss or PassType.PT_Shili_boss or PassType.PT_TimeOut or PassType.PT_zhengba_building_boss
            or PassType.PT_zhengba_player_zhanling => true,
        PassType.PT_TimeOut_KillMonster => HeroMgr.instance.killMonsterCount >= KillsNeeded,
        >= PassType.PT_deal_boss and <= PassType.PT_CROSS_WORLD_BOSS => false,
        _ => null,
    };

    /// <summary>Kills that win a timed stage.</summary>
    public int KillsNeeded => int.Parse(Row.loseValue, CultureInfo.InvariantCulture);
}
