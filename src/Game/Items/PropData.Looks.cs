namespace Bannerhall.Game;

// Names, frames and words for kinds of items.
partial class PropData
{
    /// <summary>A name in the colour of its quality.</summary>
    public string GetNameStr(string name, int quality) => quality is >= 1 and <= 7 ? JSUtil.GetColorTxt(name, quality) : JSUtil.GetRedTxt(name);

    /// <summary>The frame of an icon.</summary>
    public string GetIconQuatily(int quality) => quality switch
    {
        1 => "tubiaowaikuang_bai",
        2 => "tubiaowaikuang_lv",
        3 => "tubiaowaikuang_lan",
        4 => "tubiaowaikuang_zi",
        5 => "tubiaowaikuang_cheng",
        6 or 7 or 11 => "tubiaowaikuang_hong",
        _ => "",
    };

    /// <summary>The frame of a defense soul.</summary>
    public string GetDefSoulQuatily(int quality) => SoulFrame("yuhuniconk_", quality);

    /// <summary>The frame of a defense soul that a hero wears.</summary>
    public string GetPutDefSoulQuatily(int quality) => SoulFrame("Qv_yuhun", quality);

    /// <summary>What reports call a type of items.</summary>
    public string ReturnNamebyId(int type) => type switch
    {
        1 => "体力药水",
        2 => "精力药水",
        3 => "武将碎片",
        4 => "武将",
        5 => "碎片宝箱",
        6 => "装备",
        7 => "装备碎片",
        8 => "宝物",
        9 => "宝物碎片",
        10 => "饰品",
        11 => "装备精炼石",
        12 => "宝物精炼石",
        13 => "普通道具",
        14 => "经验药水 ",      // with the blank that reports have always had
        15 => "金币袋子",
        16 => "元宝袋子",
        17 => "命格",
        19 => "夺宝免战牌",
        21 => "宝物袋子",
        22 => "四选一宝箱",
        23 => "必中宝箱",
        24 => "灵玉宝箱",
        25 => "神兵强化石",
        26 => "神兵碎片",
        27 => "神兵",
        29 => "装备宝石",
        31 => "宠物碎片",
        32 => "宠物",
        33 => "vip经验丹",
        34 => "称号",
        _ => "其他",
    };

    static string SoulFrame(string prefix, int quality) =>
        quality is >= 1 and <= 6 ? prefix + new[] { "bai", "lv", "lan", "zi", "cheng", "hong" }[quality - 1] : "";
}
