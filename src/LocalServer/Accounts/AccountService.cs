using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.LocalServer;

/// <summary>
/// Answers the account commands. Each comes as the fields of a query, closed by an MD5 over them and a key that the
/// client shares.
/// </summary>
sealed class AccountService(AccountStore accounts, World world, ContentFiles content, ChannelDesk channels, int gamePort)
{
    const int LongestName = 32;

    static readonly object done = new { code = 0 };

    public string SignKey { get; } = RandomNumberGenerator.GetHexString(32, lowercase: true);
    public byte[] EncryptKey { get; } = RandomNumberGenerator.GetBytes(16);

    public int Queue { get; set; }

    /// <param name="query">The fields, escaped, in the order in which they were signed.</param>
    public object Answer(string query)
    {
        try
        {
            return Serve(query);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            world.Log($"accounts can't be saved: {error.Message}");
            return Refused(Code.NoFiles);
        }
    }

    object Serve(string query)
    {
        if (world.IsOfLaterGame) return Refused(Code.PlayerIsNewer);
        var fields = new Dictionary<string, string>();
        var signed = new StringBuilder();
        foreach (var pair in query.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var equals = pair.IndexOf('=');
            if (equals < 0) return Refused(Code.BadRequest);
            var (key, value) = (pair[..equals], System.Net.WebUtility.UrlDecode(pair[(equals + 1)..]));
            fields[key] = value;
            if (key != "sign") signed.Append(key).Append('=').Append(value).Append('&');
        }
        signed.Append("key=").Append(SignKey);
        var sign = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(signed.ToString())));
        // A channel's proof stands for itself: the client has no key of that channel.
        if (fields.GetValueOrDefault("cmdID") == "6007") return ChannelLogin(Field("token"));
        if (fields.GetValueOrDefault("sign") != sign) return Refused(Code.BadRequest);

        return fields.GetValueOrDefault("cmdID") switch
        {
            "6001" => Register(Field("username"), Password("password")),
            "6003" => LogIn(Field("username"), Password("password")),
            "6005" => ServerList(Field("username")),
            "6009" => ChangePassword(Field("username"), Password("oldPassword"), Password("newPassword")),
            "6011" => GuestLogin(),
            "6012" => new { code = 0, data = new { queue = Queue > 0 ? Queue-- : 0 } },
            _ => Refused(Code.BadRequest),
        };

        string Field(string name) => fields.GetValueOrDefault(name, "");
        string Password(string name) => Unscramble(Field(name));
    }

    static object Refused(uint code) => new { code };

    object Register(string name, string password)
    {
        if (name.Trim() == "" || name.Length > LongestName || password == "") return Refused(Code.BadName);
        return accounts.Register(name, password) is { } account ? SignIn(account, isNew: true) : Refused(Code.NameTaken);
    }

    object LogIn(string name, string password)
    {
        if (accounts.Find(name) is not { } account) return Refused(Code.NoSuchAccount);
        return AccountStore.Fits(account, password) ? SignIn(account, isNew: false) : Refused(Code.WrongPassword);
    }

    object ChannelLogin(string proof)
    {
        if (channels.WhoseProof(proof) is not { } name) return Refused(Code.WrongPassword);
        var known = accounts.Find(name);
        if ((known ?? accounts.Register(name, RandomNumberGenerator.GetHexString(32))) is not { } account) return Refused(Code.NameTaken);
        channels.Welcome(account.Id);
        return SignIn(account, isNew: known == null);
    }

    object ChangePassword(string name, string before, string after)
    {
        if (accounts.Find(name) is not { } account) return Refused(Code.NoSuchAccount);
        if (!AccountStore.Fits(account, before)) return Refused(Code.WrongPassword);
        if (after == "") return Refused(Code.BadName);
        accounts.ChangePassword(account, after);
        return done;
    }

    object GuestLogin()
    {
        while (true)
        {
            var name = "guest" + RandomNumberGenerator.GetInt32(10_000_000, 100_000_000);
            var password = RandomNumberGenerator.GetHexString(12, lowercase: true);
            if (accounts.Register(name, password) != null) return new { code = 0, data = new { username = name, password = Scramble(password) } };
        }
    }

    object ServerList(string name)
    {
        if (accounts.Find(name) is not { } account) return Refused(Code.NoSuchAccount);
        return new { code = 0, data = new { uid = account.Id, token = "", cchOpenID = account.Name, servers = Servers(account) } };
    }

    object SignIn(Account account, bool isNew) => new
    {
        code = 0,
        data = new
        {
            uid = account.Id,
            token = accounts.SignIn(account),
            cchOpenID = account.Name,
            tclient = "",
            servers = Servers(account),
            openid = account.Name,
            notice = "",
            isNew = isNew ? 1 : 0,
        },
    };

    object[] Servers(Account account)
    {
        var played = account.HasPlayed ? 1 : 0;
        var opened = DateTimeOffset.FromUnixTimeSeconds(world.OpenedAt).ToOffset(TimeSpan.FromHours(8));
        return
        [
            new
            {
                server_id = 1,
                name = "1区",
                showname = "群英会",
                host = "127.0.0.1",
                ports = new[] { gamePort },
                isNew = 1,
                isRecommend = 1,
                state = 1,
                isLast = played,
                isHas = played,
                startTime = $"{opened:yyyy-M-d}-0-0",
                clientVersion = content.Version,
            },
        ];
    }

    /// <summary>Passwords travel as hexadecimal digits of their UTF-8 bytes, each XORed with the shared table.</summary>
    string Unscramble(string text)
    {
        if (text.Length % 2 != 0 || !text.All(char.IsAsciiHexDigit)) return "";
        return Encoding.UTF8.GetString(Xor(Convert.FromHexString(text)));
    }

    string Scramble(string password) => Convert.ToHexStringLower(Xor(Encoding.UTF8.GetBytes(password)));

    byte[] Xor(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++) bytes[i] ^= EncryptKey[i % EncryptKey.Length];
        return bytes;
    }
}
