using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// Keeps a secret among the stored settings so that only this user on this device can read it: encrypted with a key that
/// Windows guards for the user, and that elsewhere lies in a file which only the user may read.
/// </summary>
static class ProtectedText
{
    const int KeySize = 32, NonceSize = 12, TagSize = 16;

    static readonly PerGame<byte[]?> key = new();

    public static void Store(string name, string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var box = new byte[NonceSize + TagSize + plain.Length];
        key.Value ??= FindKey(static _ => true) ?? MakeKey();
        var nonce = box.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(key.Value, TagSize);
        aes.Encrypt(nonce, plain, box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize), Encoding.UTF8.GetBytes(name));
        StoredSettings.Set(name, Convert.ToBase64String(box));
    }

    /// <summary>Null when there is none, or none that this device can read.</summary>
    public static string? Read(string name)
    {
        if (key.Value is { } known && Decrypt(name, known) is { } text) return text;
        // A damaged key looks like any other: what tells is whether it opens this.
        if (FindKey(found => Decrypt(name, found) != null) is { } fitting) return Decrypt(name, key.Value = fitting);
        Log.Warning($"The stored {name} can't be read here");
        return null;
    }

    static string? Decrypt(string name, byte[] key)
    {
        try
        {
            var box = Convert.FromBase64String(StoredSettings.GetString(name));
            if (box.Length < NonceSize + TagSize) return null;
            var plain = new byte[box.Length - NonceSize - TagSize];
            using var aes = new AesGcm(key, TagSize);
            aes.Decrypt(box.AsSpan(0, NonceSize), box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize), plain, Encoding.UTF8.GetBytes(name));
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is CryptographicException or FormatException)
        {
            return null;
        }
    }

    /// <summary>The kept key, or its copy where only that one fits.</summary>
    static byte[]? FindKey(Func<byte[], bool> fits) => KeptFile.Read(KeyFile, kept => Open(kept) is { } found && fits(found) ? found : null);

    static string KeyFile => Path.Combine(RunningGame.Current.Options.DataFolder, "device.key");

    static byte[]? Open(byte[] kept)
    {
        try
        {
            if (OperatingSystem.IsWindows()) kept = ProtectedData.Unprotect(kept, null, DataProtectionScope.CurrentUser);
            return kept.Length == KeySize && kept.AsSpan().ContainsAnyExcept((byte)0) ? kept : null;      // a power cut leaves zeros
        }
        catch (CryptographicException)
        {
            return null;      // another user's, or copied from another device
        }
    }

    static byte[] MakeKey()
    {
        var made = RandomNumberGenerator.GetBytes(KeySize);
        try
        {
            KeptFile.Write(KeyFile, OperatingSystem.IsWindows() ? ProtectedData.Protect(made, null, DataProtectionScope.CurrentUser) : made).Wait();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The key for stored secrets can't be saved, they last as long as the game runs: {error.Message}");
        }
        return made;
    }
}
