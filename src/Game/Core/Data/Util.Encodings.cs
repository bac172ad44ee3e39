using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Bannerhall.Game;

// Encodings, digests, identifiers and regular expressions. Any thread may use them.
partial class Util
{
    public static readonly GameEvent PulledDown = new(EventNameMgr.EV_TANHUANG_DOWN);
    public static readonly GameEvent PulledUp = new(EventNameMgr.EV_TANHUANG_UP);

    /// <summary>A pattern from a table can't hold the game up for longer than this.</summary>
    static readonly TimeSpan mostMatching = TimeSpan.FromSeconds(1);
    static readonly JsonWriterOptions plainText = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string ToBase64String(byte[] datas) => Convert.ToBase64String(datas);
    public static byte[] FromBase64String(string datas) => Convert.FromBase64String(datas);

    /// <summary>32 lower-case hexadecimal digits. A check sum that files and peers rely on, not a protection.</summary>
    public static string MD5Encrypt(string strText) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(strText)));

    /// <summary>8 lower-case hexadecimal digits; what isn't ASCII counts as a question mark.</summary>
    public static string GetCrc32(string info) => Crc32.HashToUInt32(Encoding.ASCII.GetBytes(info)).ToString("x8");

    /// <summary>Replaces broken characters.</summary>
    public static string EncodingUTF8(string strcode) => Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(strcode));

    public static string GetOnlyId() => Guid.NewGuid().ToString("N");

    /// <summary>Characters from one code up to, not including, another.</summary>
    public static string GetRandomString(int startAscii, int endAscii, int length)
    {
        if (length <= 0) return "";
        var random = RunningGame.Current.Random;
        var bytes = new byte[length];
        for (var i = 0; i < length; i++) bytes[i] = unchecked((byte)random.Range(startAscii, endAscii));
        return Encoding.ASCII.GetString(bytes);
    }

    public static byte[] ZipCompress(string jsonDatas) => Lzma.Compress(Encoding.UTF8.GetBytes(jsonDatas));
    public static string ZipDecompress(byte[] bytes) => Encoding.UTF8.GetString(Lzma.Decompress(bytes));

    /// <summary>Whether some part of the text matches.</summary>
    public static bool RegexIsMatch(string regex, string info) => Regex.IsMatch(info, regex, RegexOptions.None, mostMatching);

    public static string Replace(string input, string pattern, string replacement) =>
        Regex.Replace(input, pattern, replacement, RegexOptions.None, mostMatching);

    /// <summary>The friend list as a channel's login service wants it. Each friend: role, intimacy, relation and its name.</summary>
    public static string ToJsoin(List<List<string>> list)
    {
        using var target = new MemoryStream();
        using (var json = new Utf8JsonWriter(target, plainText))
        {
            json.WriteStartArray();
            foreach (var friend in list)
            {
                json.WriteStartObject();
                json.WriteString("roleid", friend[0]);
                json.WriteString("intimacy", friend[1]);
                json.WriteString("nexusid", friend[2]);
                json.WriteString("nexusname", friend[3]);
                json.WriteEndObject();
            }
            json.WriteEndArray();
        }
        var text = Encoding.UTF8.GetString(target.ToArray());
        EDebug.Log("360好友json:" + text);
        return text;
    }

    public static List<string> GetList() => [];
    public static List<List<string>> GetListArr() => [];
}
