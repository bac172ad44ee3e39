using System.Globalization;

namespace Bannerhall.Game;

/// <summary>An item: its id and its row of the item table.</summary>
public class ItemUnit
{
    protected uint _id;

    /// <summary>Null while no row has the id.</summary>
    public JSCItemCfg? config;

    public virtual uint id
    {
        get => _id;
        set
        {
            _id = value;
            config = CfgMgr.Instance.GetItemCfg((int)value);
            if (config == null) EDebug.LogError("JSCItemCfg模板表未找到id：" + value);
        }
    }

    // All of these are empty for an id without a row.
    /// <summary>In the colour of its quality.</summary>
    public string Name => JSUtil.GetColorTxt(config?.name ?? "", TxtColor);
    public int Quatily => config?.level ?? 0;

    public string TxtColor => Quatily switch
    {
        1 => JSUtil.s_ColorWhite,
        2 => JSUtil.s_ColorGreen,
        3 => JSUtil.s_ColorBlue,
        4 => JSUtil.s_ColorPurple,
        5 => JSUtil.s_ColorOrange,
        7 => JSUtil.s_ColorSuperOrange,
        _ => JSUtil.s_ColorRed,
    };

    public string Icon => config?.icon ?? "";
    public string Describe => config?.descrip ?? "";
    public string Destips => config?.destips ?? "";
    public int Type => config?.type ?? 0;
    public int sort => config?.sort ?? 0;
    public int jump => config?.jump ?? 0;
    public int Bag_Type => config?.bag_type ?? 0;
}

/// <summary>A number of one item.</summary>
public partial class PropUnit : ItemUnit
{
    public uint num;

    public int ExchangeId => config?.exchangeID ?? 0;
    public int EquipType => config?.item_type ?? 0;
    public int Add_value => config?.add_value ?? 0;
    public int HeroId => config?.hero_id ?? 0;
    public int[] GetwayArr => Util.GetArticle_Int(config?.getwayArr ?? "");

    /// <summary>What this chip is put together to; null for anything else.</summary>
    public JSCExchangeCfg? Exchange => ExchangeId == 0 ? null : CfgMgr.Instance.GetExchangeCfg(ExchangeId);

    /// <summary>Whether there are enough of this chip for one piece.</summary>
    public bool IsComposable => Exchange is { } row && (row.needItemNum_1 < 0 || num >= row.needItemNum_1);

    /// <summary>How many of this chip one piece takes.</summary>
    public uint GetEquipComposeNeedChipNum()
    {
        if (Exchange is not { } row) return 0;
        return (uint)(id == row.needItemID_1 ? row.needItemNum_1
            : id == row.needItemID_2 ? row.needItemNum_2
            : id == row.needItemID_3 ? row.needItemNum_3
            : id == row.needItemID_4 ? row.needItemNum_4
            : row.needNum);
    }
}

/// <summary>A number of one gem.</summary>
public sealed partial class GemstoneUnit : PropUnit
{
    /// <summary>Null while no row has the id.</summary>
    public JSCEquipGemCfg? gemCfg;

    public override uint id
    {
        get => base.id;
        set
        {
            gemCfg = CfgMgr.Instance.GetEquipGemCfg((int)value);
            base.id = value;
        }
    }
}

/// <summary>An id with a count, as rewards are written in the tables: "1001,5;1002,1".</summary>
[Shared("both sides read the lists of goods in the tables")]
public sealed class Items
{
    public uint id, num;

    public Items() { }
    public Items(uint id, uint num) => (this.id, this.num) = (id, num);
    public Items(string id, string num) : this(uint.Parse(id, CultureInfo.InvariantCulture), uint.Parse(num, CultureInfo.InvariantCulture)) { }

    public void AddNum(uint more) => num += more;

    /// <exception cref="FormatException">An entry has no count, or holds something that is no number.</exception>
    public static List<Items> GetItemList(string rewards)
    {
        List<Items> list = [];
        foreach (var entry in rewards.Split(';', StringSplitOptions.RemoveEmptyEntries))
            list.Add(entry.Split(',', StringSplitOptions.RemoveEmptyEntries) is [var id, var num, ..]
                ? new Items(id, num)
                : throw new FormatException($"\"{entry}\" is no item with a count."));
        return list;
    }

    public static bool IsListNullOrEmpty(List<Items>? list) => list is null or [];
}
