using System.Globalization;

namespace Bannerhall.Game;

// Goods that came or went, handed on to analytics. The order of the members is the order in which they are written.
partial class MsgLogin
{
    static void PushChangeEventMessage(ServerMessage message)
    {
        if (message.msgBody is not Push15803 { type: { } kind } push) return;
        if (kind == "物品变化") ReportGoods(push);
        else if (kind == "属性更改") ReportCurrency(push);
    }

    static string Way(Push15803 push) => push.numChg < 1 ? "消耗" : "获得";
    static uint ReportedLevel => Player.Level == PlayerData.PLAYER_MAX_LEVEL ? Player.Level : Player.Level + 1;
    static string ServerTime => JSUtil.FormatTimeYYMMDD((uint)ZAD.TimeMgr.serverTime);

    static void ReportGoods(Push15803 push)
    {
        if (!int.TryParse(push.objID, NumberStyles.None, CultureInfo.InvariantCulture, out var id) || CfgMgr.Instance.GetItemCfg(id) is not { } row) return;
        ZAD.PluginsSdkMgr.Shushu_SetEvent("item", JSON.stringify(new
        {
            item_name = push.objName, item_id = push.objID, item_type = ZORUR.GameDataMgr.propData.ReturnNamebyId(row.type),
            item_typeid = row.type.ToString(CultureInfo.InvariantCulture), item_change_num = push.numChg, item_left = push.numEnd,
            item_change_type = Way(push), item_change_reason = push.factor, desc = push.factor,
            change_level = ReportedLevel, vip_level = Player.VipLevel, server_time = ServerTime,
        }));
    }

    static void ReportCurrency(Push15803 push)
    {
        var name = push.objType switch { "energy" => "体力", "copper" => "铜币", "gold" => "元宝", _ => null };
        if (name == null) return;
        ZAD.PluginsSdkMgr.Shushu_SetEvent("coin_change", JSON.stringify(new
        {
            currency_name = name, currency_change_type = Way(push), currency_change_num = push.numChg, currency_change_reson = push.factor,
            currency_left = push.numEnd, desc = push.factor, change_level = ReportedLevel, vip_level = Player.VipLevel, server_time = ServerTime,
        }));
        ZAD.PluginsSdkMgr.Shushu_SetOnce(JSON.stringify(new { currency_name = name }));
        ZAD.PluginsSdkMgr.Shushu_SetOnce(JSON.stringify(new { currency_left = push.numEnd }));
    }

    /// <summary>What the player leaves behind.</summary>
    public static void ReportLogout()
    {
        var (player, server, now) = (Player, Data.CurrentServerUnit, (uint)ZAD.TimeMgr.serverTime);
        ZAD.PluginsSdkMgr.Shushu_SetEvent("player_logout", JSON.stringify(new
        {
            power = player.Power, family_id = $"{player.UnionID}", family_name = player.UnionName,
            camp_id = (int)player.Country, camp_name = Features.Find("fightforData.GetCountryName", (int)player.Country, true) as string ?? "",
            coin_left = player.Copper, diamond_left = player.Gold, real_online_duration = (long)now - player.CurEnterGameTime,
            vip_level = player.VipLevel, server_id = $"{server.server_id}", server_name = server.showname, role_id = $"{player.ID}",
            change_level = ReportedLevel, server_time = ServerTime,
        }));
    }
}
