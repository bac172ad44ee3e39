using System.Globalization;

namespace Bannerhall.Game;

// Goods that came or went, handed on to analytics. The order of the members is the order in which they are written.
partial class MsgLogin
{
    static void PushChangeEventMessage(ServerMessage message)
    {
        if (message.Body<Push15803>() is not { type: { } kind } push) return;
        if (kind == "物品变化") ReportGoods(push);
        else if (kind == "属性更改") ReportCurrency(push);
    }

    static string Way(Push15803 push) => push.numChg < 1 ? "消耗" : "获得";

    static void ReportGoods(Push15803 push)
    {
        if (!int.TryParse(push.objID, NumberStyles.None, CultureInfo.InvariantCulture, out var id) || CfgMgr.Instance.GetItemCfg(id) is not { } row) return;
        Analytics.Send("item", new
        {
            item_name = push.objName, item_id = push.objID, item_type = Bag.ReturnNamebyId(row.type),
            item_typeid = row.type.ToString(CultureInfo.InvariantCulture), item_change_num = push.numChg, item_left = push.numEnd,
            item_change_type = Way(push), item_change_reason = push.factor, desc = push.factor,
            change_level = Analytics.Level, vip_level = Player.VipLevel, server_time = Analytics.Time,
        });
    }

    static void ReportCurrency(Push15803 push)
    {
        var name = push.objType switch { "energy" => "体力", "copper" => "铜币", "gold" => "元宝", _ => null };
        if (name == null) return;
        Analytics.Send("coin_change", new
        {
            currency_name = name, currency_change_type = Way(push), currency_change_num = push.numChg, currency_change_reson = push.factor,
            currency_left = push.numEnd, desc = push.factor, change_level = Analytics.Level, vip_level = Player.VipLevel, server_time = Analytics.Time,
        });
        Analytics.Note(new { currency_name = name });
        Analytics.Note(new { currency_left = push.numEnd });
    }

    /// <summary>What the player leaves behind.</summary>
    public static void ReportLogout()
    {
        var (player, server, now) = (Player, Data.CurrentServerUnit, (uint)ZAD.TimeMgr.serverTime);
        Analytics.Send("player_logout", new
        {
            power = player.Power, family_id = $"{player.UnionID}", family_name = player.UnionName,
            camp_id = (int)player.Country, camp_name = FightForData.GetCountryName(player.Country, 1),
            coin_left = player.Copper, diamond_left = player.Gold, real_online_duration = (long)now - player.CurEnterGameTime,
            vip_level = player.VipLevel, server_id = $"{server.server_id}", server_name = server.showname, role_id = $"{player.ID}",
            change_level = Analytics.Level, server_time = Analytics.Time,
        });
    }
}
