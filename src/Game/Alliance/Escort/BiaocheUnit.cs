namespace Bannerhall.Game;

/// <summary>A cart on the road.</summary>
public sealed class BiaocheUnit(string id)
{
    readonly List<Items> goodBaseList = [], goodList = [], robbedGoodList = [], profitGoodList = [];
    uint _timing;
    double birthTime;

    public string cartID { get; set; } = id;

    /// <summary>Its owner.</summary>
    public string playerName { get; set; } = "";
    public uint playerID { get; set; }
    public uint playerPower { get; set; }
    public uint playerLv { get; set; }

    /// <summary>Its quality, 1 to 5.</summary>
    public uint level { get; set; }
    public uint robbedTimes { get; set; }
    public bool isDouble { get; set; }
    public bool isFighting { get; set; }

    /// <summary>Which of the four paths it takes.</summary>
    public uint moveStart { get; set; }

    /// <summary>Seconds that it still travels.</summary>
    public uint timing
    {
        get => (uint)Math.Max(0, _timing - (long)(ZAD.TimeMgr.serverTime - birthTime));
        set => _timing = value;
    }

    public JSCEscortIncomeCfg? cfg => CfgMgr.Instance.GetEscortIncomeCfg((int)level);

    /// <summary>How far it has come, from 0 to 1.</summary>
    public float Progress => cfg is { time: > 0 } row ? Math.Clamp(1 - timing / (row.time * 60f), 0, 1) : 0;

    /// <summary>What lies on it has been asked for.</summary>
    public bool IsKnown => goodBaseList.Count > 0;

    public void Assin(Push14104 own)
    {
        (playerName, moveStart) = (Player.Name, own.path);
        Take(own);
        (robbedTimes, isDouble) = (own.robbedTimes, own.doubleIncome == 1);
        Fill(goodList, own.goods);
        Fill(robbedGoodList, own.robbedGoods);
    }

    /// <summary>From the list, which doesn't say what lies on it.</summary>
    public void Assin(CartRecord listed)
    {
        (playerName, playerID, playerPower, moveStart) = (listed.ownerName ?? "", listed.ownerID, listed.power, listed.path);
        Take(listed);
    }

    /// <summary>Its path stays as the list said.</summary>
    public void Assin(Response14103 details)
    {
        (playerName, playerID, playerPower, playerLv) = (details.ownerName ?? "", details.ownerID, details.power, details.roleLv);
        Take(details);
        (robbedTimes, isDouble) = (details.robbedTimes, details.doubleIncome == 1);
        Fill(goodList, details.goods);
        Fill(robbedGoodList, details.robbedGoods);
        Fill(goodBaseList, details.baseGoods);
    }

    void Take(CartRecord record) => (cartID, level, _timing, birthTime) = (record.cartID, record.level, record.timing, ZAD.TimeMgr.serverTime);

    static void Fill(List<Items> list, ItemRecord[]? goods)
    {
        list.Clear();
        list.AddRange((goods ?? []).Select(static item => new Items(item.itemID, item.itemNum)));
    }

    public List<Items> GetGoodList() => goodList;
    public List<Items> GetRobbedGoodList() => robbedGoodList;

    /// <summary>What goods earn on a cart, in ten-thousandths.</summary>
    public static int GetGoodsPrfit(uint id, uint cartLevel)
    {
        if (cartLevel is < 1 or > 5) EDebug.Log($"escortRewards配置中没有镖车品质为{cartLevel}的字段");
        return CfgMgr.Instance.GetEscortRewardsCfg((int)id) is { } goods ? EscortRules.Profit(goods, cartLevel) : 0;
    }

    /// <summary>What the player would take as a robber. The list is made anew in place.</summary>
    public List<Items> GetProfitGoodList()
    {
        profitGoodList.Clear();
        profitGoodList.AddRange(goodBaseList.Select(goods =>
            new Items(goods.id, EscortRules.RobbersShare(goods.num, GetGoodsPrfit(goods.id, level), isDouble, cfg?.rob_rate ?? 0, Player.Level, playerLv))));
        return profitGoodList;
    }
}
