using System.Globalization;

namespace Bannerhall.Game;

// What analytics hear of growth.
partial class MsgHero
{
    const int ValuableFrom = 5;      // display grade

    static void ReportTraining(HeroUnit hero, string step, uint level, uint change) =>
        Analytics.SendTraining("武将", hero.name, hero.id.ToString(CultureInfo.InvariantCulture), step, level, change, isWorn: false,
            isNoted: hero.IntelligenceTip >= ValuableFrom);

    internal static void ReportSkill(string kind, string name, uint id, string type, uint level) => Analytics.Send("skill", new
    {
        skill_type = kind, skill_name = name, skill_id = id.ToString(CultureInfo.InvariantCulture), hero_skill_type = type,
        skill_train_level = level, change_level = Analytics.Level, vip_level = Player.VipLevel, server_time = Analytics.Time,
    });
}
