using static Bannerhall.Game.TimeLimitActivityID;

namespace Bannerhall.Game;

// Stamina and energy that come four times a day, and the pages that the hub shows.
partial class ActivityData
{
    const int Overview = 1, DailyHours = 5;

    public readonly Dictionary<TimeLimitActivityID, TimeLimitActiveUnit> activeDic = [];
    public readonly int REWARD_STRENGTH = Setting(Config.meal_stamina, 60);
    public readonly int REWARD_ENERGY = Setting(Config.meal_energy, 10);

    /// <summary>The pages of the hub. One of them is always that for stamina, whatever the server has begun.</summary>
    public List<ActivityUnit> GetActivityList()
    {
        var shown = activityList.FindAll(static unit => unit.activityID != Overview && unit.cfg.position is 2 or 3);
        var now = (int)GetReceiveSECurShowActiveId();
        var last = shown.FindLastIndex(static unit => unit.cfg.enableType == DailyHours);
        if (last < 0 || shown[last].activityID != now)
        {
            if (last >= 0) shown.RemoveAt(last);
            shown.Add(new ActivityUnit(now));
        }
        return [.. shown.OrderBy(static unit => unit.cfg?.rank ?? 0)];
    }

    public static int SortActivity(ActivityUnit a, ActivityUnit b) => a.cfg.rank.CompareTo(b.cfg.rank);

    public TimeLimitActiveUnit? GetLimitActivityUnit(TimeLimitActivityID id)
    {
        if (activeDic.TryGetValue(id, out var unit)) return unit;
        EDebug.Log($"活动-没有类型：{id}的ID");
        return null;
    }

    public bool CanReceiveStrengthAndEnergy(TimeLimitActivityID id) => GetLimitActivityUnit(id) is { receiveState: 0 } && isHaveActivity((int)id);

    /// <summary>The time of day that the hub shows now.</summary>
    public static TimeLimitActivityID GetReceiveSECurShowActiveId()
    {
        var shown = JSUtil.ServerDate.Hour switch
        {
            < 10 => ACTIVE_ID_15,
            < 14 => ACTIVE_ID_16,
            < 20 => ACTIVE_ID_17,
            < 23 => ACTIVE_ID_18,
            _ => ACTIVE_ID_15,
        };
        EDebug.Log($"当前活动时间：{shown}时");
        return shown;
    }

    /// <summary>The next one to begin.</summary>
    public TimeLimitActiveUnit? GetNextActiveData(TimeLimitActivityID id)
    {
        var next = JSUtil.ServerDate.Hour switch
        {
            < 8 => ACTIVE_ID_15,
            < 12 => ACTIVE_ID_16,
            < 18 => ACTIVE_ID_17,
            < 21 => ACTIVE_ID_18,
            _ => ACTIVE_ID_15,
        };
        EDebug.Log($"下一阶段活动时间：{next}");
        return GetLimitActivityUnit(next);
    }

    public static bool IsRewardStrength(TimeLimitActivityID id) => id is >= ACTIVE_ID_15 and <= ACTIVE_ID_18;
    public static bool IsRewardEnergy(TimeLimitActivityID id) => MealRules.BringsEnergy(id);

    /// <summary>The server numbers them from 1 to 4.</summary>
    public static uint ReceiveSEIdToTimepart(TimeLimitActivityID id)
    {
        if (IsRewardStrength(id)) return (uint)(id - ACTIVE_ID_15) + 1;
        EDebug.Log($"青梅煮酒-活动id{id}转时间段错误");
        return 0;
    }

    public static TimeLimitActivityID ReceiveSETimepartToId(uint part)
    {
        if (part is >= 1 and <= 4) return ACTIVE_ID_15 + (int)part - 1;
        EDebug.Log($"青梅煮酒-时间段{part}转活动id错误");
        return NONE;
    }
}
