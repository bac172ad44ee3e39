namespace Bannerhall.Game;

/// <summary>One of a hero's battle souls.</summary>
public sealed class ZhanhunUnit(uint id)
{
    public JSCHeroZhanhunCfg cfg { get; } = CfgMgr.Instance.GetHeroZhanhunCfg((int)id)
        ?? throw new ArgumentException($"The table hero_zhanhun has no row {id}.");
    public uint id { get; } = id;
    public uint lv;

    /// <summary>1 when it is unlocked.</summary>
    public uint state;

    public bool IsMax => cfg.level_limit < 0 || lv >= cfg.level_limit;

    public void Assin_lv(uint level) => lv = level;
    public void Assin_state(uint value) => state = value;

    public JSCHeroZhanhunUpgradeCfg? GetZhanhunUpgradeCfg() => Row(lv);
    public JSCHeroZhanhunUpgradeCfg? GetNextZhanhunUpgradeCfg() => Row(lv + 1);

    /// <summary>Its bonus is a share of the attribute, not an amount.</summary>
    public bool IsAttPer => Row((uint)cfg.level_limit) is { value_number_per: not 0 };

    /// <summary>What a level gives, as players read it.</summary>
    public string Bonus(JSCHeroZhanhunUpgradeCfg row) => IsAttPer ? "+" + JSUtil.GetPercent(row.value_number_per / 10000f, 1) : $"+{row.value_number}";

    public bool CanUpgrade()
    {
        if (state != 1 || IsMax || GetZhanhunUpgradeCfg() is not { } row) return false;
        return Bag.GetPropUnitCount((uint)row.item1) >= row.item_number1
            && Player.GetCountByItemId((uint)row.item2) >= row.item_number2;
    }

    // What it has cost so far.
    public Items GetCostProp1Num() => Cost(static row => (row.item1, row.item_number1));
    public Items GetCostProp2Num() => Cost(static row => (row.item2, row.item_number2));

    Items Cost(Func<JSCHeroZhanhunUpgradeCfg, (int Item, int Count)> part)
    {
        var spent = Enumerable.Range(0, (int)lv).Sum(level => Row((uint)level) is { } row ? part(row).Count : 0);
        return new Items((uint)(GetZhanhunUpgradeCfg() is { } now ? part(now).Item : 0), (uint)spent);
    }

    JSCHeroZhanhunUpgradeCfg? Row(uint level) => CfgMgr.Instance.GetHeroZhanhunUpgradeCfg(cfg.begin + (int)level);
}
