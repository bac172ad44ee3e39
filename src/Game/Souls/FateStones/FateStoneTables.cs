namespace Bannerhall.Game;

/// <summary>Places of fate stones.</summary>
[Table("rune")]
public sealed partial class JSCRuneCfg : JsCfgBase { public int id, openlevel, tabsID; }

/// <summary>Fate stones and their levels.</summary>
[Table("rune_upgrade")]
public sealed partial class JSCRuneUpgradeCfg : JsCfgBase
{
    public int id, level, runeID, attNum;
    public string attKey_1;
    public int attValue_1;
    public string attKey_2;
    public int attValue_2;
    public string attKey_3;
    public int attValue_3, costItemID, costItemNum, totalItemNum;
    public string des, pinzhi;

    public IEnumerable<(string Key, int Amount)> Attributes =>
        new[] { (attKey_1, attValue_1), (attKey_2, attValue_2), (attKey_3, attValue_3) }.Where(static it => it.Item1 != "");
}
