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

    /// <summary>In the colour of its quality.</summary>
    public string Name => JSUtil.GetColorTxt(config!.name, TxtColor);
    public int Quatily => config!.level;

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

    public string Icon => config!.icon;
    public string Describe => config!.descrip;
    public string Destips => config!.destips;
    public int Type => config!.type;
    public int sort => config!.sort;
    public int jump => config!.jump;
    public int Bag_Type => config!.bag_type;
}

/// <summary>A number of one item.</summary>
public partial class PropUnit : ItemUnit
{
    public uint num;

    public int ExchangeId => config!.exchangeID;
    public int EquipType => config!.item_type;
    public int Add_value => config!.add_value;
    public int HeroId => config!.hero_id;
    public int[] GetwayArr => Util.GetArticle_Int(config!.getwayArr);
}

/// <summary>An id with a count, as rewards are written in the tables: "1001,5;1002,1".</summary>
public sealed class Items
{
    public uint id, num;

    public Items() { }
    public Items(uint id, uint num) => (this.id, this.num) = (id, num);
    public Items(string id, string num) : this(uint.Parse(id, CultureInfo.InvariantCulture), uint.Parse(num, CultureInfo.InvariantCulture)) { }

    public void AddNum(uint more) => num += more;

    public static List<Items> GetItemList(string rewards)
    {
        List<Items> list = [];
        foreach (var entry in rewards.Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split(',', StringSplitOptions.RemoveEmptyEntries) is [var id, var num, ..]) list.Add(new Items(id, num));
        return list;
    }

    public static bool IsListNullOrEmpty(List<Items>? list) => list is null or [];
}
