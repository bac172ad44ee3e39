using static Bannerhall.Game.COUNTRY;
using static Bannerhall.Game.OFFICE_NAME;

namespace Bannerhall.Game;

// What countries and offices are called, and what an office is worth.
partial class FightForData
{
    const int NoOffice = 3859;

    /// <summary>What an office is called; the first one has another name in each country.</summary>
    public static string GetOfficeName(COUNTRY ct, OFFICE_NAME office) => office switch
    {
        WANG => ct is >= WEI and <= QUN ? Text(3847 + (int)ct) : "",
        >= CHENGXIANG and <= XIAOWEI => Text(3850 + (int)office),
        _ => Text(NoOffice),
    };

    /// <param name="isShowFullName">1 for the long name.</param>
    public static string GetCountryName(COUNTRY country, int isShowFullName = 0) =>
        country is >= WEI and <= QUN ? Text((isShowFullName == 1 ? 70247 : 4009) + (int)country) : Text(Texts.None);

    /// <summary>An office in its colour, for the chat.</summary>
    public static string GetOfficeColourName(COUNTRY ct, OFFICE_NAME office) => office is >= WANG and <= XIAOWEI ? Text(60255 + (int)office) : Text(Texts.None);

    /// <summary>Which attribute an office raises, and by how much.</summary>
    public static string GetOfficePlusDes(COUNTRY ct, OFFICE_NAME office) =>
        ct is >= WEI and <= QUN && RowOf(office) is { } row ? Text(3824 + (int)ct, JSUtil.GetAttributeName(row.Property), row.PropertyValue / 100) : "";

    /// <summary>Who may challenge the holders of an office.</summary>
    public static string GetTopOffice(COUNTRY ct, OFFICE_NAME office) => office switch
    {
        WANG => Text(3891, GetOfficeName(ct, CHENGXIANG), GetOfficeName(ct, TAIWEI)),
        CHENGXIANG or TAIWEI => Text(3886, GetOfficeName(ct, JIANGJUN)),
        >= JIANGJUN and < XIAOWEI => Text(3886, GetOfficeName(ct, office + 1)),
        _ => "",
    };

    public static string GetCountrySpriteName(COUNTRY ct) =>
        ct switch { WEI => "qizhi_wei", SHU => "qizhi_shu", WU => "qizhi_wu", QUN => "qizhi_qun", _ => "" };

    /// <summary>More points in the war of the countries, in hundredths of a percent.</summary>
    public static int GetOfficeScorePlus(OFFICE_NAME office) => office is >= WANG and <= XIAOWEI ? Setting(Config.citywar_office_1 + 1 - (int)office) : 0;

    /// <returns>0 when there is no such office.</returns>
    public static int GetContestId(OFFICE_NAME office)
    {
        foreach (var (id, row) in CfgMgr.Instance.GetContestCfgDic())
            if (row.PlaceLv == (int)office) return id;
        EDebug.Log($"Contest配置中没有找到官职：{(int)office}配置id");
        return 0;
    }

    internal static JSCContestCfg? RowOf(OFFICE_NAME office) => GetContestId(office) is > 0 and var id ? CfgMgr.Instance.GetContestCfg(id) : null;
}
