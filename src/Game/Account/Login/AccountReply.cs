using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>Reads what the account service answered.</summary>
static class AccountReply
{
    /// <summary>Null for anything but the record expected.</summary>
    public static T? Read<T>(object? text) where T : class, new()
    {
        try
        {
            return text is string json && json != "" ? RecordJson.Read<T>(json) : null;
        }
        catch (JsonException error)
        {
            EDebug.LogError($"账号服务的回复无法解析：{error.Message}");
            return null;
        }
    }
}
