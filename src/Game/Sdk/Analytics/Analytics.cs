namespace Bannerhall.Game;

/// <summary>What features tell analytics. A record's members are written under their names and in their order.</summary>
static class Analytics
{
    /// <summary>The level that the player is working on: records carry it instead of the one he has.</summary>
    public static uint Level => After(Player.Level);

    public static string Time => JSUtil.FormatTimeYYMMDD((uint)ZAD.TimeMgr.serverTime);

    public static uint After(uint level) => level == PlayerData.PLAYER_MAX_LEVEL ? level : level + 1;

    public static void Send(string name, object record) => ZAD.PluginsSdkMgr.Shushu_SetEvent(name, JSON.stringify(record));

    /// <summary>What analytics know of the player for good: only what is new is kept.</summary>
    public static void Note(object properties) => ShushuSDK.user_setOnce(JSON.stringify(properties));

    /// <summary>The player has raised something: a hero, a pet, a piece of equipment.</summary>
    /// <param name="isNoted">Kept with the player, too.</param>
    public static void SendTraining(string kind, string name, string id, string step, uint level, long change, bool isWorn, bool isNoted = true)
    {
        Send("item_train", new
        {
            real_item_name = name, item_type = kind, state_type = step, train_level = level, is_wear = isWorn, real_item_id = id, item_change_value = change,
            change_level = Level, vip_level = Player.VipLevel, server_time = Time,
        });
        if (!isNoted) return;
        Note(new { item_name = name, item_id = id, state_type = kind });
        Note(new { train_level = level, is_wear = isWorn });
    }
}
