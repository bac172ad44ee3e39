namespace Bannerhall.Game.Tests;

/// <summary>Worked examples of the texts players see. The text table is played by "t34(01|02|03)".</summary>
public sealed class FormattingTests : GameTest
{
    public FormattingTests()
    {
        UITexts.Register(id => id switch
        {
            40108 => "亿",
            40109 => "万",
            1 => "{0}万",
            34 or 48 => "t" + id + (id == 34 ? "({0}|{1}|{2})" : "({0}|{1}|{2}|{3})"),
            9999 => null,
            7777 => "{0} {5}",
            >= 2 and <= 6 or 4309 => "t" + id + "({0})",
            _ => "t" + id,
        });
    }

    [Theory]
    [InlineData(0, "00:00:00")]
    [InlineData(-5, "00:00:00")]
    [InlineData(3661, "01:01:01")]
    [InlineData(360000, "100:00:00")]
    public void Countdowns(int seconds, string text) => Assert.Equal(text, JSUtil.GetTime(seconds));

    [Fact]
    public void Clocks()
    {
        Assert.Equal("t4309(1)01:01:01", JSUtil.GetTime_today(90061));
        Assert.Equal("t4309(1)00:00:00", JSUtil.GetTime_today(86400));
        Assert.Equal("62:03", JSUtil.GetTime02(3723));
        Assert.Equal(("09:59:59", "10:00:00"), (JSUtil.FormatStrTime(35999), JSUtil.FormatStrTime(36000)));
        Assert.Equal("02:05", JSUtil.FormatMSTime(3725));
        Assert.Equal("t34(01|02|05)", JSUtil.FormatStrTime_CH(3725));
        Assert.Equal("t48(2|01|02|05)", JSUtil.FormatStrTime_CH_day(2 * 86400 + 3725));
    }

    [Theory]
    [InlineData(59u, "59t80034")]
    [InlineData(60u, "1t80033")]
    [InlineData(7200u, "2t80032")]
    [InlineData(200000u, "2t40724")]
    public void One_unit(uint seconds, string text) => Assert.Equal(text, JSUtil.FormatStrTime_single(seconds));

    [Theory]
    [InlineData(59L, "t6(59)")]
    [InlineData(60L, "t5(1)")]
    [InlineData(7199L, "t4(1)")]
    [InlineData(86400L * 29, "t3(29)")]
    [InlineData(86400L * 61, "t2(2)")]
    public void Ages(long seconds, string text) => Assert.Equal(text, JSUtil.FormatStrTime(seconds));

    [Theory]
    [InlineData(0, "1秒前")]
    [InlineData(60, "60秒前")]
    [InlineData(61, "1分钟前")]
    [InlineData(86400, "24小时前")]
    [InlineData(86401, "1天前")]
    [InlineData(86400 * 8, "1周前")]
    [InlineData(86400 * 15, "2周前")]
    [InlineData(86400 * 31, "1个月前")]
    public void How_long_ago(int ago, string text)
    {
        ZAD.TimeMgr.SetServerTime(1_700_000_000);
        Assert.Equal(text, JSUtil.DateStringFromNow(1_700_000_000 + 28800 - (uint)ago));
    }

    [Fact]
    public void Long_ago_is_a_date_in_the_game_s_calendar()
    {
        ZAD.TimeMgr.SetServerTime(1_700_000_000);
        const uint Evening = 1_672_516_800 + 23 * 3600;      // 2023-01-01 19:00
        Assert.Equal("2023/1/1", JSUtil.DateStringFromNow(Evening));
    }

    [Theory]
    [InlineData(999998u, 2, "999998")]
    [InlineData(999999u, 0, "999999")]
    [InlineData(999999u, 2, "99万")]
    [InlineData(9999999u, 0, "999万")]
    [InlineData(100000000u, 0, "1亿")]
    [InlineData(100999999u, 0, "1亿")]
    [InlineData(123456789u, 0, "1.23亿")]
    [InlineData(1230000000u, 0, "12.3亿")]
    [InlineData(1209999999u, 0, "12亿")]
    public void Counts(uint number, int type, string text) => Assert.Equal(text, JSUtil.NumToString(number, type));

    [Theory]
    [InlineData(2.5f, "2")]
    [InlineData(3.5f, "4")]
    [InlineData(-0.2f, "0")]
    [InlineData(999999f, "999999")]
    [InlineData(1000000f, "100万")]
    [InlineData(1234567f, "123.5万")]
    [InlineData(250000000f, "2.5亿")]
    public void Rounded_counts(float number, string text) => Assert.Equal(text, JSUtil.FormatIntToString(number));

    [Theory]
    [InlineData(1000f, "1000b", "1000b")]
    [InlineData(1228.8f, "1.20kb", "1.2kb")]
    [InlineData(1536f, "1.50kb", "1.5kb")]
    [InlineData(1048576f, "1.00m", "1m")]
    public void Sizes(float bytes, string fixedText, string shortText) =>
        Assert.Equal((fixedText, shortText), (Util.FormatIntToString_KB(bytes), JSUtil.FormatIntToString_KB(bytes)));

    [Fact]
    public void Percentages_are_cut_not_rounded()
    {
        Assert.Equal(("12.3%", "50%"), (JSUtil.GetPercent(0.12345f, 1), JSUtil.GetPercent(0.5f, 0)));
        Assert.Equal(("15.5", "12.34", "0"),
            (JSUtil.GetPercentValue(1550, 100, 2), JSUtil.GetPercentValue(1234.9f, 100, 2), JSUtil.GetPercentValue(0, 100, 2)));
        Assert.Equal(("99998", "9.9999万"), (JSUtil.NumToString_wan(99998), JSUtil.NumToString_wan(99999)));
    }

    [Fact]
    public void Attributes_and_their_changes()
    {
        Assert.Equal((26, 0, 0), (JSUtil.GetAttributeIndex("crit_hurt"), JSUtil.GetAttributeIndex("luck"), JSUtil.GetAttributeIndex(null)));
        Assert.Equal(("t604", "", ""), (JSUtil.GetAttributeName("crit"), JSUtil.GetAttributeName("luck"), Util.GetAttributeName("crit_hurt")));
        Assert.Equal("[FF0000]t604t51 5[-]", JSUtil.AddAttribute("crit", -5, false));
        Assert.Equal("[5AFF00]t604t50 0[-]", JSUtil.AddAttribute("crit", 0, false));
        Assert.Equal("[5AFF00]t604t50 0.57%[-]", JSUtil.AddAttribute("crit", 57, true));
    }

    [Theory]
    [InlineData(1, "t20020")]
    [InlineData(15, "t20034")]
    [InlineData(17, "t20035")]
    [InlineData(19, "t20037")]
    [InlineData(28, "t1501")]
    [InlineData(32, "t1608")]
    [InlineData(16, "")]
    [InlineData(21, "")]
    public void Kinds_of_stages(int kind, string name) => Assert.Equal(name, JSUtil.GetCheckPointFunctionName((FunctionType)kind));

    [Fact]
    public void Texts_by_number_never_fail()
    {
        Assert.Equal(("", "", "t8"), (JSUtil.FormatUIString(9999), JSUtil.FormatUIString(7777, 1), JSUtil.FormatUIString(8, 1, 2)));
        Assert.Throws<FormatException>(() => JSUtil.FormatUIString("{0} {5}", 1));
        Assert.Equal("t8t9", JSUtil.FormatUIStringList([8, 9999, 9]));
    }

    [Fact]
    public void Colour_mark_up()
    {
        Assert.Equal(("a", "a", "[FFFF00]a[-]"), (JSUtil.GetColorTxt("a", 0), JSUtil.GetColorTxt("a", 8), JSUtil.GetColorTxt("a", 7)));
        Assert.Equal("abc", JSUtil.RemoveColorTags("[#ff0000]a[#00ff00][#0000ff]bc[#12"));
        Assert.Equal("[s]old[/s]", JSUtil.GetOverdue("old"));
    }

    [Fact]
    public void The_server_s_time_of_day()
    {
        ZAD.TimeMgr.SetServerTime(1_700_000_000);      // a Wednesday, 06:13:20
        Assert.True(JSUtil.isOverTime_H_M_S(6, 13, 19));
        Assert.False(JSUtil.isOverTime_H_M_S(6, 13, 20));
        Assert.True(JSUtil.isDayInWeek(3));
        Assert.Equal((3600, 90000, -20), (JSUtil.GetTimeDiffer(7, 13, 20), JSUtil.GetTimeDiffer(7, 13, 20, true), JSUtil.GetTimeDiffer(6, 13, 0)));
        Assert.Equal(1_700_003_600 + 86400, JSUtil.GetTimeStampBy_H_M_S(1_700_000_000, 7, 13, 20, 1));
        Assert.True(JSUtil.isEqualTime(22, 13, 20, 1_700_000_000));
    }

    [Fact]
    public void Dates()
    {
        Assert.Equal(("1970/01/01 00:00:00", "1970/01/01 08:00:00"), (Util.FormatTimeYYMMDD(0), Util.FormatDateTime_Ticks(0)));
        Assert.Equal(("01:01:01", "01:00:00"), (Util.GetHHMMSS(3661), Util.GetHHMMSS(90000)));
        Assert.Equal("11月14日22:13:20", Util.FormatTimeMMDD(1_700_000_000));
        Assert.Equal(new DateTime(1970, 1, 1, 8, 0, 1, 500), Util.FormatDateTime(1.5));
    }
}
