using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Bannerhall.LocalServer;

public sealed class Account
{
    [JsonRequired] public uint Id { get; set; }
    [JsonRequired] public string Name { get; set; } = "";
    [JsonRequired] public byte[] Salt { get; set; } = [];
    [JsonRequired] public byte[] Hash { get; set; } = [];
    public bool HasPlayed { get; set; }
}

/// <summary>Who may play. Passwords are kept as salted hashes; sign-in tokens only in memory.</summary>
public sealed class AccountStore
{
    const int FirstId = 100001;
    const int Rounds = 100_000;
    const int HashSize = 32;
    const string File = "accounts.json";

    readonly Lock gate = new();
    readonly Archive archive;
    readonly Dictionary<string, Account> byName = new(StringComparer.Ordinal);
    readonly Dictionary<uint, string> tokens = [];
    uint lastId = FirstId - 1;

    internal AccountStore(Archive archive)
    {
        this.archive = archive;
        foreach (var account in archive.Read(File, SavedJson.Read<Account[]>).Document ?? [])
        {
            byName[account.Name] = account;
            lastId = Math.Max(lastId, account.Id);
        }
        // An older list may have been put back: nobody new gets the player of somebody who is missing there. Where the whole list is lost, whoever
        // registers first goes on as the first.
        if (byName.Count > 0) lastId = PlayerStore.IdsIn(archive.Folder).Append(lastId).Max();
    }

    /// <summary>Null when the name is taken.</summary>
    public Account? Register(string name, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        var hash = Hash(password, salt);
        lock (gate)
        {
            if (byName.ContainsKey(name)) return null;
            var account = new Account { Id = ++lastId, Name = name, Salt = salt, Hash = hash };
            byName[name] = account;
            try
            {
                Save();
            }
            catch
            {
                byName.Remove(name);      // who was refused can try the same name again
                throw;
            }
            return account;
        }
    }

    public Account? Find(string name)
    {
        lock (gate) return byName.GetValueOrDefault(name);
    }

    public static bool Fits(Account account, string password) => CryptographicOperations.FixedTimeEquals(Hash(password, account.Salt), account.Hash);

    public void ChangePassword(Account account, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        var hash = Hash(password, salt);
        lock (gate)
        {
            var before = (account.Salt, account.Hash);
            (account.Salt, account.Hash) = (salt, hash);
            try
            {
                Save();
            }
            catch
            {
                (account.Salt, account.Hash) = before;      // what was refused must not hold until the next start
                throw;
            }
        }
    }

    /// <summary>A token with which the account may enter the game server, in place of any earlier one.</summary>
    public string SignIn(Account account)
    {
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        lock (gate) tokens[account.Id] = token;
        return token;
    }

    public bool IsSignedIn(uint id, string? token)
    {
        lock (gate)
            return token != null && tokens.TryGetValue(id, out var own)
                && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(own), Encoding.UTF8.GetBytes(token));
    }

    /// <summary>Whether it has, with whatever token, since the server was started.</summary>
    public bool HasSignedIn(uint id)
    {
        lock (gate) return tokens.ContainsKey(id);
    }

    /// <summary>Remembers that the account has a role. Nobody is kept out because that can't be written.</summary>
    public void Played(uint id)
    {
        lock (gate)
        {
            if (byName.Values.FirstOrDefault(account => account.Id == id) is not { HasPlayed: false } account) return;
            account.HasPlayed = true;
            try
            {
                Save();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }      // with the next change, or after the next start
        }
    }

    void Save() => archive.Write([new(File, JsonSerializer.SerializeToUtf8Bytes(byName.Values))], copyEach: true);

    static byte[] Hash(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, HashSize);
}
