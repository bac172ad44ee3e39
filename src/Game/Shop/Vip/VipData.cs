using System.Globalization;

namespace Bannerhall.Game;

/// <summary>VIP levels with their gift bags, what can be recharged, and the gifts for the first recharges.</summary>
public sealed partial class VipData
{
    public static readonly GameEvent ACTIVE_FIRST_RECHARGE_PANEL = new(nameof(ACTIVE_FIRST_RECHARGE_PANEL));

    /// <summary>Offers above this type are sold elsewhere.</summary>
    const int LastTierType = 2;
    const int AnyOffer = 89;
    const int SoulBoxNeedsVip = 40828;

    readonly Dictionary<uint, VipUnit> _vipDic = [];
    readonly List<RechargeCardUnit> _cardList = [];
    readonly Dictionary<uint, RechargeActivityUnit> _activityDic = [];
    readonly List<RechargeActivityUnit> _activetyList = [];

    public VipData()
    {
        ZEventCenter.AddEventListener(ACTIVE_FIRST_RECHARGE_PANEL, ActiveFirstRechargePanel);
        ZEventCenter.AddEventListener(PlayerData.PLYAER_UP_LEVEL, ActiveFirstRechargePanel_lv);
        ZEventCenter.AddEventListener(GuideMgr.StepBegun, NoteLesson);
        ZEventCenter.AddEventListener(LevelDate.StageEntered, () => isTaught = false);
        foreach (var row in CfgMgr.Instance.GetVipCfgDic().Values) _vipDic.Add((uint)row.vip_level, new VipUnit((uint)row.vip_level));
        VIP_MAX_LV = _vipDic.Count - 1;
        _cardList.AddRange(CfgMgr.Instance.GetVipRechargeCfgDic().Values.Where(static row => row.cardType <= LastTierType && row.pf is (1 or 3))
            .Select(static row => new RechargeCardUnit(row)));
        foreach (var row in CfgMgr.Instance.GetVipRechargeActivityCfgDic().Values)
        {
            var unit = new RechargeActivityUnit(row);
            _activityDic.Add(unit.activityId, unit);
            _activetyList.Add(unit);
        }
    }

    public int VIP_MAX_LV { get; }

    /// <summary>2 when the gifts for the first recharge are done with.</summary>
    public uint FirstRechargeReward { get; set; }

    /// <summary>How often each tier was bought with its double bonus: "300:1;680:2".</summary>
    public string rechargeCount { get; set; } = "";

    public VipUnit? GetVipUnit(uint vipLv)
    {
        if (_vipDic.TryGetValue(vipLv, out var unit)) return unit;
        EDebug.Log($"vipData._vipDic中没有发现vip等级{vipLv}的vipUnit");
        return null;
    }

    public VipUnit? GetVipUnit() => GetVipUnit(Player.VipLevel);

    /// <param name="index">Its place on the recharge page.</param>
    public RechargeCardUnit? GetRechargeCardUnit(int index)
    {
        if (index < _cardList.Count) return _cardList[index];
        EDebug.Log($"vipData._cardDic中没有发现卡片index{index}的rechargeCardUnit");
        return null;
    }

    public RechargeActivityUnit? GetRechargeActivityUnit(uint activityId)
    {
        if (_activityDic.TryGetValue(activityId, out var unit)) return unit;
        EDebug.Log($"vipData._activityDic中没有发现充值活动ID{activityId}的rechargeActivityUnit");
        return null;
    }

    /// <summary>What a tier is called in the record of double bonuses: its gold. The month cards share one entry.</summary>
    public int RechargeCountKey(uint cardId) => cardId is 1 or 2 ? 0 : CfgMgr.Instance.GetVipRechargeCfg((int)cardId)?.gold ?? 0;

    public int GetRechargeCount(uint cardId)
    {
        var key = RechargeCountKey(cardId);
        foreach (var entry in (rechargeCount ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split(':', StringSplitOptions.RemoveEmptyEntries) is [var known, var count, ..]
                && int.TryParse(known, CultureInfo.InvariantCulture, out var id) && id == key
                && int.TryParse(count, CultureInfo.InvariantCulture, out var times)) return times;
        return 0;
    }

    /// <summary>The VIP level that the player would have after recharging so much more gold.</summary>
    public uint BudgetVipLv(int exp)
    {
        var level = Player.VipLevel;
        var sum = exp + (long)Player.CreditGoldNum;
        while (level < VIP_MAX_LV && _vipDic.TryGetValue(level, out var unit) && sum >= unit.cfg?.vip_exp && _vipDic.ContainsKey(level + 1)) level++;
        return level;
    }

    /// <summary>The offer that belongs to an activity.</summary>
    public int GetRechargeByActivityID(int id) => CfgMgr.Instance.GetVipRechargeCfgDic().Values.FirstOrDefault(row => row.activityid == id)?.id ?? AnyOffer;

    public bool CanBuyVipRewardBag(uint vipLv) => GetVipUnit(vipLv) is { isActive: true, rewardState: 0 };
    public bool IsHaveBuyVipRewardBag() => _vipDic.Keys.Any(CanBuyVipRewardBag);

    /// <summary>The VIP level that opens the soul box.</summary>
    public int GetSoulBox() => _vipDic.Values.FirstOrDefault(static unit => unit.cfg?.super_zhaomu == 1)?.cfg?.vip_level ?? 0;

    public bool CanSoulBox(bool isTips)
    {
        if (GetVipUnit()?.cfg?.super_zhaomu == 1) return true;
        if (isTips) Say(SoulBoxNeedsVip, GetSoulBox());
        return false;
    }
}

/// <summary>One VIP level.</summary>
public sealed class VipUnit(uint vipLv)
{
    public uint vipLv { get; } = vipLv;
    public JSCVipCfg? cfg { get; } = CfgMgr.Instance.GetVipCfg((int)vipLv + 1);

    /// <summary>1 when the level's gift bag has been bought.</summary>
    public uint rewardState;

    /// <summary>When the level was reached, in the server's seconds.</summary>
    public uint date;

    public bool isActive => Player.VipLevel >= vipLv;
    public string privilegeName => Description?.vip_name ?? "";
    public string privilegeDes => Description?.vip_des ?? "";
    JSCVipDesCfg? Description => CfgMgr.Instance.GetVipDesCfg((int)vipLv + 1);
}

/// <summary>One offer of the recharge page.</summary>
public sealed class RechargeCardUnit(JSCVipRechargeCfg cfg)
{
    public JSCVipRechargeCfg cfg { get; } = cfg;
    public uint cardId => (uint)cfg.id;
    public uint activeDay;
    public int RMB => cfg.rmb;
}

/// <summary>What follows the first recharge, and VIP levels 4 and 7.</summary>
public sealed class RechargeActivityUnit(JSCVipRechargeActivityCfg cfg)
{
    const int FirstRecharge = 1, FourthLevel = 2, SeventhLevel = 3;
    const int Forever = -1, SecondsOfHour = 3600;

    public JSCVipRechargeActivityCfg cfg { get; } = cfg;
    public uint activityId => (uint)cfg.id;

    /// <summary>It has started.</summary>
    public bool isActive => cfg.rmb == FirstRecharge ? Player.CreditGoldNum != 0 : Level is { isActive: true };

    /// <summary>It is done.</summary>
    public bool state => cfg.rmb == FirstRecharge ? ZORUR.GameDataMgr.vipData.FirstRechargeReward == 2 : Level is { rewardState: 1 };

    public uint date => cfg.rmb == FirstRecharge ? 0 : Level?.date ?? 0;

    /// <summary>It is still to be seen.</summary>
    public bool isLife => cfg.show_time == Forever || ZAD.TimeMgr.serverTime - date <= cfg.show_time * (long)SecondsOfHour;

    VipUnit? Level
    {
        get
        {
            uint? level = cfg.rmb switch { FourthLevel => 4, SeventhLevel => 7, _ => null };
            if (level is { } known) return ZORUR.GameDataMgr.vipData.GetVipUnit(known);
            EDebug.Log($"vip_recharge_activity中没有类型为{cfg.rmb}的激活类型");
            return null;
        }
    }
}

partial class GameDataMgr
{
    public VipData vipData;
}
