namespace Bannerhall.Game;

/// <summary>Titles and their attributes.</summary>
[Table("title")]
public sealed partial class JSCTitleCfg : JsCfgBase
{
    public int id, item_id;
    public string name, cond_Des, title_Icon, type_Des, Des;
    public int time_type, time_2;
    public string time_3;
    public int use;
    public string att_type_1;
    public int att_fix_1;
    public string att_type_2;
    public int att_fix_2;
    public string att_type_3;
    public int att_fix_3;
    public string att_type_4;
    public int att_fix_4, quality;

    /// <summary>The attributes that it gives, by the names that tables have for them.</summary>
    public IEnumerable<(string Key, int Value)> Gains =>
        new[] { (Key: att_type_1, Value: att_fix_1), (Key: att_type_2, Value: att_fix_2), (Key: att_type_3, Value: att_fix_3),
            (Key: att_type_4, Value: att_fix_4) }
            .Where(static gain => !string.IsNullOrEmpty(gain.Key));
}
