using System.Globalization;

namespace Bannerhall.Game;

// What analytics hear of growth. The order of the members is the order in which they are written.
partial class MsgHero
{
    const int ValuableFrom = 5;      // display grade

    static uint ReportedLevel => Player.Level == PlayerData.PLAYER_MAX_LEVEL ? Player.Level : Player.Level + 1;
    static string ReportedTime => JSUtil.FormatTimeYYMMDD((uint)ZAD.TimeMgr.serverTime);

    static void ReportTraining(HeroUnit hero, string step, uint level, uint change)
    {
        const string Kind = "武将";
        var id = hero.id.ToString(CultureInfo.InvariantCulture);
        ZAD.PluginsSdkMgr.Shushu_SetEvent("item_train", JSON.stringify(new
        {
            real_item_name = hero.name, item_type = Kind, state_type = step, train_level = level, is_wear = false, real_item_id = id, item_change_value = change,
            change_level = ReportedLevel, vip_level = Player.VipLevel, server_time = ReportedTime,
        }));
        if (hero.IntelligenceTip < ValuableFrom) return;
        ZAD.PluginsSdkMgr.Shushu_SetOnce(JSON.stringify(new { item_name = hero.name, item_id = id, state_type = Kind }));
        ZAD.PluginsSdkMgr.Shushu_SetOnce(JSON.stringify(new { train_level = level, is_wear = false }));
    }

    static void ReportSkill(string kind, string name, uint id, int type, uint level) => ZAD.PluginsSdkMgr.Shushu_SetEvent("skill", JSON.stringify(new
    {
        skill_type = kind, skill_name = name, skill_id = id.ToString(CultureInfo.InvariantCulture), hero_skill_type = type.ToString(CultureInfo.InvariantCulture),
        skill_train_level = level, change_level = ReportedLevel, vip_level = Player.VipLevel, server_time = ReportedTime,
    }));
}
