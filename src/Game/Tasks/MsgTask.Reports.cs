using System.Globalization;

namespace Bannerhall.Game;

// What analytics hear of claimed tasks, with the heroes who fight at present.
partial class MsgTask
{
    static void ReportClaim(TaskUnit task)
    {
        var heroes = Fighting();
        var second = heroes.ElementAtOrDefault(1) ?? heroes.ElementAtOrDefault(0);
        Analytics.Send("task_chapter", new
        {
            mission_name = task.name, mission_id = Id(task.id), mission_type = TypeOf(task), mission_typeid = Id(task.king), is_pass = true,
            captain_hero_id = Id(heroes.ElementAtOrDefault(0)?.id), captain_hero_name = heroes.ElementAtOrDefault(0)?.config.name ?? "",
            vip_level = Player.VipLevel, change_level = Analytics.Level,
            battle_hero_id = Id(second?.id), battle_hero_name = second?.config.name ?? "", battle_hero_type = second?.HeroTypeStr ?? "",
            server_time = Analytics.Time,
        });
    }

    static void ReportOneKey(TaskUnit task)
    {
        var heroes = Fighting();
        Analytics.Send("task_chapter", new
        {
            mission_name = task.name, mission_id = Id(task.id), mission_type = TypeOf(task), mission_typeid = Id(task.king), is_pass = true,
            captain_hero_id = Id(heroes.ElementAtOrDefault(0)?.id), captain_hero_name = heroes.ElementAtOrDefault(0)?.config.name ?? "",
            vip_level = Player.VipLevel, change_level = Analytics.Level,
            battle_herolist = heroes.ConvertAll(static hero => new
            {
                battle_hero_id = Id(hero.id), battle_hero_name = hero.config.name, battle_hero_type = Id((uint)hero.config.heromajor)
            }),
            server_time = Analytics.Time,
        });
    }

    static string TypeOf(TaskUnit task) => task.king == (uint)TASK_KIND.TK_ARCHIEVE ? "主线" : "每日";
    static string Id(uint? number) => number?.ToString(CultureInfo.InvariantCulture) ?? "";

    static List<HeroUnit> Fighting() =>
        [.. Player.GetHeroIDList_fighting4().Select(static id => Roster.GetHeroUnit((uint)id)).OfType<HeroUnit>()];
}
