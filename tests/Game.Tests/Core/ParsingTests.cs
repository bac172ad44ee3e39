using System.Text;

namespace Bannerhall.Game.Tests;

public class ParsingTests
{
    [Fact]
    public void Number_lists()
    {
        Assert.Equal([1, 2], Util.GetArticle_Int("1,,2,"));
        Assert.Empty(Util.GetArticle_Int(""));
        Assert.Equal([1.5f, -2f], Util.GetArticle_Float("1.5,-2"));
        Assert.Throws<FormatException>(() => Util.GetArticle_Int("1,x"));
        Assert.Equal([new(1, 2, 3), new(4, 5, 0)], Util.GetVector3_Arr("1,2,3;4,5"));
        Assert.Null(Util.SplitStr(null, ','));
        Assert.Equal(["a", "b", "c"], Util.SplitStr("a,;b;c", ',', ';')!);
    }

    [Theory]
    [InlineData("3", 3, 0, 0)]
    [InlineData("3,5", 3, 0, 5)]
    [InlineData("1,2,3", 1, 2, 3)]
    [InlineData("1,2,3,4", 0, 0, 0)]
    public void Places(string text, float x, float y, float z) => Assert.Equal(new Vector3(x, y, z), Util.FormatVector3ByStr(text));

    [Theory]
    [InlineData("", 0, 0, 0, 0)]
    [InlineData("255", 1, 0, 0, 1)]
    [InlineData("255,51", 1, 0, 0.2f, 1)]
    [InlineData("255,0,0", 1, 0, 0, 1)]
    public void Colours(string text, float r, float g, float b, float a) => Assert.Equal(new Color(r, g, b, a), Util.FormatColorByStr(text));

    [Theory]
    [InlineData("ab好", 4)]
    [InlineData("a?", 3)]
    [InlineData("😀", 2)]
    public void Display_width(string text, int width) => Assert.Equal(width, Util.getBytesNum(text));

    [Fact]
    public void Formats_with_placeholders()
    {
        Assert.Equal("flow main start", EString.EFormat("flow {0} start", "main"));
        Assert.Equal("+1,234.50% {x}", EString.EFormat("+{0:N2}% {{x}}", 1234.5f));
        Assert.Equal("[   7][b ][]2", EString.EFormat("[{0,4}][{1,-2}][{2}]{3:D}", 7, "b", null, DayOfWeek.Tuesday));
        Assert.Throws<FormatException>(() => EString.EFormat("{1}", "a"));
        Assert.Equal("a-b.c.", EString.EReplace("a.b.c.", ".", "-"));
    }

    [Theory]
    [InlineData("1.2.10", "1.2.9", 1)]
    [InlineData("1.2", "1.2.0", -1)]
    [InlineData("1.02", "1.2", 0)]
    [InlineData("2.0", "10.0", -8)]
    public void Versions(string a, string b, int difference) => Assert.Equal(difference, EString.ECompareOrdinal(a, b, '.'));

    [Fact]
    public void Sorting_puts_greater_first_and_keeps_equal_ones_in_order()
    {
        List<int> numbers = [1, 3, 2];
        EList.Sort(numbers, static (x, y) => x - y);
        Assert.Equal([3, 2, 1], numbers);

        List<string> words = ["b1", "a1", "b2", "c1", "a2", "c2"];
        EList.Sort(words, static (x, y) => x[0] - y[0]);
        Assert.Equal(["c1", "c2", "b1", "b2", "a1", "a2"], words);
    }

    [Fact]
    public void Check_sums_and_encodings()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Util.MD5Encrypt("abc"));
        Assert.Equal(("cbf43926", "00000000"), (Util.GetCrc32("123456789"), Util.GetCrc32("")));
        Assert.Equal(Util.GetCrc32("?"), Util.GetCrc32("好"));
        Assert.Equal("a\uFFFD", Util.EncodingUTF8("a\uD800"));
        Assert.True(Util.RegexIsMatch(@"^\w{2,3}$", "好a_"));
        Assert.False(Util.RegexIsMatch(@"^\w{2,3}$", "a b"));
        Assert.Equal("b-a", Util.Replace("a-b", "(a)-(b)", "$2-$1"));
    }

    [Fact]
    public void Compressed_texts_come_back_and_have_the_layout_their_readers_expect()
    {
        var text = string.Concat(Enumerable.Repeat("战斗回放 replay ", 5000));
        var packed = Util.ZipCompress(text);
        Assert.Equal([0x5D, 0x00, 0x00, 0x40, 0x00], packed[..5]);
        Assert.Equal(Encoding.UTF8.GetByteCount(text), BitConverter.ToInt64(packed, 5));
        Assert.True(packed.Length < 1000);
        Assert.Equal(text, Util.ZipDecompress(packed));
        Assert.Equal("", Util.ZipDecompress(Util.ZipCompress("")));

        Assert.Throws<InvalidDataException>(() => Util.ZipDecompress(packed[..^20]));
        Assert.Throws<InvalidDataException>(() => Util.ZipDecompress([1, 2, 3]));
    }

    [Fact]
    public void Byte_arrays_hold_integers_and_floats_the_other_way_round()
    {
        var writer = new ByteWriteArray();
        writer.WriteInt(1);
        writer.WriteFloat(1);
        writer.WriteDouble(1);
        writer.WriteShort(65537);
        writer.WriteUTF("好");
        writer.WriteBoolean(true);
        writer.WriteLong(-2);
        Assert.Equal("01000000" + "3F800000" + "3FF0000000000000" + "0100" + "0300E5A5BD" + "01" + "FEFFFFFFFFFFFFFF", Convert.ToHexString(writer.Buffer));

        var reader = new ByteReadArray(writer.Buffer);
        Assert.Equal((1, 1f, 1.0, '\u0100', "好", true, -2L),
            (reader.ReadInt(), reader.ReadFloat(), reader.ReadDouble(), reader.ReadChar(), reader.ReadUTF(), reader.ReadBoolean(), reader.ReadLong()));
        Assert.Equal(reader.Length, reader.Postion);
    }

    [Fact]
    public void Bytes_that_end_too_early_are_reported()
    {
        var reader = new ByteReadArray([1, 2, 3]);
        Assert.Throws<EndOfStreamException>(() => reader.ReadInt());
        Assert.Equal(3, reader.Postion);
        reader.Postion = 1;
        Assert.Equal("\u0002\u0003", reader.ReadUTFBytes(10));
        Assert.Throws<ArgumentOutOfRangeException>(() => new ByteReadArray([0, 0x80]).ReadUTF());
        Assert.Throws<ArgumentException>(() => new ByteWriteArray().WriteUTF(new string('a', 32768)));
    }
}
