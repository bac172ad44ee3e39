using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>What the bundle build and the client agree on: the bundles' extension and the text that scrambles names.</summary>
public static class BuildABConfig
{
    public const string ABE = "uab";
    public const string KEY = "";

    /// <summary>The key text, or the configured one when it is empty, filled up with "0" to a multiple of 8.</summary>
    public static string GetKey(string strkey)
    {
        var key = string.IsNullOrEmpty(strkey) ? BuildSettings.Get("bundleKey") : strkey;
        return key.PadRight((key.Length + 7) / 8 * 8, '0');
    }

    /// <summary>A text that can serve as a bundle or file name. It is a scrambling of names, not a protection.</summary>
    public static string Encrypt(string obj) => OrUnchanged(obj, static (des, text) =>
    {
        var iv = Encoding.UTF8.GetBytes(BuildSettings.Get("bundleVector"));
        return FileName(Convert.ToBase64String(des.EncryptCbc(Encoding.UTF8.GetBytes(text), iv)));
    });

    public static string Decrypt(string obj) => OrUnchanged(obj, static (des, text) =>
    {
        var iv = Encoding.UTF8.GetBytes(BuildSettings.Get("bundleVector"));
        return FileName(Encoding.UTF8.GetString(des.DecryptCbc(Convert.FromBase64String(text), iv)));
    });

    /// <summary>The record that the bundle build leaves in the data folder.</summary>
    public static AssetED GetAssetED()
    {
        var file = Path.Combine(RunningGame.Current.Options.ContentFolder, "Assets/ResFixed/Resources/ed.keypds");
        if (File.Exists(file)) return JsonSerializer.Deserialize<AssetED>(File.ReadAllText(file), fields) ?? new AssetED();
        EDebug.LogError("ed.keypds no find");
        return new AssetED { key = "", abe = ABE };
    }

    static readonly JsonSerializerOptions fields = new() { IncludeFields = true };

    static string FileName(string text) => text.Replace('/', '@').ToLowerInvariant();

    static string OrUnchanged(string obj, Func<DES, string, string> change)
    {
        try
        {
            using var des = DES.Create();
            des.Key = Encoding.UTF8.GetBytes(GetKey(KEY));
            return change(des, obj);
        }
        catch (Exception error) when (error is CryptographicException or FormatException or ArgumentException)
        {
            return obj;
        }
    }
}

public sealed class AssetED
{
    public string key;
    public string abe;
}
