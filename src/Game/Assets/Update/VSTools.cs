using System.Globalization;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.Game;

/// <summary>The texts by which files are told apart.</summary>
public static class VSTools
{
    /// <summary>Lower-case hexadecimal, at least two digits and no further zeros in front.</summary>
    public static string GetCRC32(byte[] bytes) => Crc32.HashToUInt32(bytes).ToString("x2", CultureInfo.InvariantCulture);

    public static string GetCRC32(string str) => GetCRC32(Encoding.ASCII.GetBytes(str));
    public static string GetMD5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
    public static string GetMD5(string info) => GetMD5(Encoding.UTF8.GetBytes(info));

    /// <summary>Changes when a file was written again or has another length: a cheap sign that it is still the one with this digest.</summary>
    public static string StampOf(string file, string? md5)
    {
        var info = new FileInfo(file);
        return GetCRC32(string.Create(CultureInfo.InvariantCulture, $"{info.Length}{info.LastWriteTimeUtc:O}{md5}"));
    }
}
