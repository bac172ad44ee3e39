namespace Bannerhall.Game;

/// <summary>What a skill has gained by its last level, as lines for the player.</summary>
static class SkillGains
{
    const int Raised = 821, Damage = 822, Damage1 = 823, Chance = 824, Summoned = 834, Radius = 835, Count = 836, Splash = 837, Cooldown = 838,
        Healing = 840, Healing1 = 841, Rage = 40896;
    const int Heals = 1;

    public static List<string> Of(SkillData skill) => Of(skill, (int)skill.level);

    /// <summary>The first thing that the next level would bring; "" when there is none.</summary>
    public static string Next(SkillData skill) => Of(skill, (int)skill.level + 1).ElementAtOrDefault(1) ?? "";

    static List<string> Of(SkillData skill, int level)
    {
        List<string> lines = [Text(Raised)];
        if (skill.GetUpgradeCfg(level) is not { } now || skill.GetUpgradeCfg(level - 1) is not { } before) return lines;
        var heals = skill.cfg!.fun_type == Heals;

        Rise(now.damage_add_text - before.damage_add_text, rise => Text(heals ? Healing : Damage, Percent(rise)));
        Rise(now.damage_add_text1 - before.damage_add_text1, rise => Text(heals ? Healing1 : Damage1, rise));
        if (now.up_ratio) Rise(now.ratio_add - before.ratio_add, static rise => Text(Chance, rise));
        Attribute(now.att_add1, now.att_add_num1, before.att_add_num1, now.att_add_per1, before.att_add_per1);
        Attribute(now.att_add2, now.att_add_num2, before.att_add_num2, now.att_add_per2, before.att_add_per2);
        Attribute(now.att_add3, now.att_add_num3, before.att_add_num3, now.att_add_per3, before.att_add_per3);
        Attribute(now.att_add4, now.att_add_num4, before.att_add_num4, now.att_add_per4, before.att_add_per4);
        Rise(now.callAttributeValue1 - before.callAttributeValue1, rise => Text(Summoned, JSUtil.GetAttributeName(now.callAttributeId1), rise));
        Rise(now.callAttributeValue2 - before.callAttributeValue2, rise => Text(Summoned, JSUtil.GetAttributeName(now.callAttributeId2), rise));
        if (now.sputter_radius > before.sputter_radius) lines.Add(Text(Radius, Decimals(now.sputter_radius - before.sputter_radius)));
        Rise(now.sputter_num - before.sputter_num, static rise => Text(Count, rise));
        if (now.sputter_hurt > before.sputter_hurt) lines.Add(Text(Splash, Decimals(now.sputter_hurt - before.sputter_hurt)));
        Buff(now.buff_key, now.buff_per, before.buff_per, now.buff_value, before.buff_value, now.buff_key == Text(Rage) ? "" : "%");
        Buff(now.buff_key1, now.buff_per1, before.buff_per1, now.buff_value1, before.buff_value1, "%");
        Buff(now.buff_key2, now.buff_per2, before.buff_per2, now.buff_value2, before.buff_value2, "%");
        if (now.up_cd && now.cd < before.cd) lines.Add(Text(Cooldown, Decimals(before.cd - now.cd)));
        return lines;

        void Rise(int rise, Func<int, string> line)
        {
            if (rise > 0) lines.Add(line(rise));
        }

        void Attribute(string key, int amount, int amountBefore, int share, int shareBefore)
        {
            var name = JSUtil.GetAttributeName(key);
            if (amount > 0)
                lines.Add(key is "damage_bonus" or "damage_reduce" ? $"{name}+{Percent(amount - amountBefore)}%" : $"{name}+{amount - amountBefore}");
            if (share > 0) lines.Add($"{name}+{Percent(share - shareBefore)}%");
        }

        void Buff(string key, int share, int shareBefore, int value, int valueBefore, string sign)
        {
            if (share > 0) lines.Add($"{key}+{Percent(share - shareBefore)}{sign}");
            if (value > 0) lines.Add($"{key}+{value - valueBefore}");
        }
    }

    static string Percent(int value) => JSUtil.GetPercentValue(value, 100, 2);
    static string Decimals(float value) => JSUtil.GetPercentValue((int)(value * 10000), 10000, 2);
}
