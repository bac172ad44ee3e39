namespace Bannerhall.Game;

/// <summary>Takes the rows of a skill apart. A fault in them is logged, and the skill keeps what could be read.</summary>
public sealed partial class Skill
{
    const int UsualEvent = (int)ESkillStateEvent.ESKILL_EVENT_AFTER;

    /// <summary>A skill with the numbers of its row: monsters, teams, and heroes' skills that have no levels.</summary>
    /// <param name="showTimes">Delays of its effects in place of the row's.</param>
    public Skill(int skillID, int index, CombatEntity entity, string? showTimes = null) : this(RowOf(skillID), index, entity, showTimes) { }

    /// <inheritdoc cref="Skill(int, int, CombatEntity, string)"/>
    public Skill(skillCfg row, int index, CombatEntity entity, string? showTimes = null)
    {
        (mpJson, mTplID) = (row, row.id);
        Try(() => ReadRow(row, index, entity, showTimes ?? row.skill_showtime));
    }

    /// <summary>A skill with the numbers of the level that its hero has reached.</summary>
    public Skill(int skillID, int index, uint level, CombatEntity entity) : this(RowOf(skillID), index, level, entity) { }

    /// <inheritdoc cref="Skill(int, int, uint, CombatEntity)"/>
    public Skill(skillCfg row, int index, uint level, CombatEntity entity)
    {
        (mpJson, mTplID) = (row, row.id);
        Try(() => ReadLevel(row, index, level, entity));
    }

    static skillCfg RowOf(int id)
    {
        if (ZAD.CfgDataMgr.GetskillCfg(id) is { } row) return row;
        EDebug.LogError($"没有该技能id：{id}");
        return new skillCfg { id = id };
    }

    void Try(Action read)
    {
        try
        {
            read();
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidDataException)
        {
            EDebug.LogError($"技能 {mTplID} 初始化错误：\n{error.Message}");
        }
    }

    void ReadRow(skillCfg row, int place, CombatEntity unit, string showTimes)
    {
        Begin(row, place, level: 0);
        (damage_add_per, CD, damage_add_value, buffHitPer) = (row.coefficient * 0.0001f, row.cdtime, 0, row.hitrate);
        (isSputter, sputter_radius, sputter_num, sputter_hurt) = (row.sputter_id > 0, row.sputter_radius, row.sputter_num, row.sputter_hurt);
        ReadShow(row, showTimes);
        ReadSummons(row.summonid, row);
        if (row.skillIdArr is "" or "0") ReadBuffs(new(row.buffid, row.buffprob, row.buffevent, row.bufftarget, row.buffbreak), "");
        else ReadBorrowedBuffs(row, unit);
    }

    void ReadLevel(skillCfg row, int place, uint level, CombatEntity unit)
    {
        var learned = Learned(unit, mTplID);
        FindAwakening(learned, unit);
        var grade = Needed(learned.GetAwakenGradeCfg(), "skill_upgrade 9999999");
        var up = Needed(learned.GetUpgradeCfg(), $"skill_upgrade {learned.upLvID}");
        Begin(row, place, level);
        (damage_add_per, CD) = ((up.damage_add_per + grade.damage_add_per) * 0.0001f, up.cd + grade.cd);
        (damage_add_value, buffHitPer) = (up.damage_add_value + grade.damage_add_value, up.ratio_add + grade.ratio_add);
        if (row.sputter_id > 0)
        {
            var splash = Learned(unit, row.sputter_id);
            var by = Needed(splash.GetUpgradeCfg(), $"skill_upgrade {splash.upLvID}");
            (isSputter, sputter_radius, sputter_num, sputter_hurt) = (splash.state == 1, by.sputter_radius, by.sputter_num, by.sputter_hurt);
        }
        ReadShow(row, row.skill_showtime);
        ReadSummons(up.callNpcId.ToString(System.Globalization.CultureInfo.InvariantCulture), row);
        (callAttributeKey1, callAttributeValue1) = (up.callAttributeId1, up.callAttributeValue1);
        (callAttributeKey2, callAttributeValue2) = (up.callAttributeId2, up.callAttributeValue2);
        ReadBuffs(new(up.buffid, up.buffprob, up.buffevent, up.bufftarget, up.buffbreak), grade.buffprob);
    }

    static CSSkillData Learned(CombatEntity unit, int skill) => Needed(unit.skillDic.GetValueOrDefault((uint)skill), $"learned skill {skill}");
    static T Needed<T>(T? record, string what) where T : class => record ?? throw new InvalidDataException($"There is no {what}.");

    // The divine weapon's lists belong together, entry by entry.
    static void FindAwakening(CSSkillData learned, CombatEntity unit)
    {
        var at = unit.godEquipAwakenSkillIDs.IndexOf((int)learned.id);
        if (at < 0 || at >= unit.godEquipAwakenSkillGradeIDs.Count) return;
        learned.isAwaken = true;
        learned.awakenSkillID = (uint)unit.godEquipAwakenSkillGradeIDs[at];
    }

    void Begin(skillCfg row, int place, uint level)
    {
        if (row is { fun_type: 0, target: 1 }) EDebug.LogError($"技能id：{row.id} 配置错误，伤害技能目标不能是自身单体");
        (index, skillLevel, mLastUseTime) = (place, level, Now);
        (isActive, effectCount) = (row.type == 0, row.effectCount);
        activeSpacing = row.active_spacing == "" ? new float[Math.Max(0, row.activecount)] : Util.GetArticle_Float(row.active_spacing);
        if (row.activecount != 0 && row.activecount != activeSpacing.Length)
            EDebug.LogError($"技能 {row.id} 初始化错误：active_spacing与activecount不一致");
    }

    void ReadShow(skillCfg row, string showTimes)
    {
        (isProgressBar, breakskill) = (row.isProgressBar, row.breakskill);
        if (row.action != "")
        {
            (action, actionTime) = (row.action.Split(','), Util.GetArticle_Float(row.actiontime));
            if (action.Length != actionTime.Length) EDebug.LogError($"{mTplID} 技能动作和技能动作时间数量不匹配，请查证!");
        }
        if (row.sound != "") (sound, soundTime) = (Util.GetArticle_Int(row.sound), Util.GetArticle_Float(row.soundTime));
        blackShowIDs = Util.GetArticle_Int(row.black_effect);

        if (row.effect_sing != "")
        {
            (castingEffect, castingEffectTime) = (Util.GetArticle_Int(row.effect_sing), Util.GetArticle_Float(row.sing_showtime));
            if (castingEffect.Length != castingEffectTime.Length) EDebug.LogError("effect_sing和sing_showtime字段长度不一致！");
            castingEffectPlaySpeed = Speeds(row.sing_playspeed, castingEffect.Length, "技能施法特效与技能施法特效速度数量不统一");
        }
        if (row.effect_skill != "")
        {
            (effect, effectTime) = (Util.GetArticle_Int(row.effect_skill), Util.GetArticle_Float(showTimes));
            effcetEvent = Util.GetArticle_Int(row.effect_skill_event);
            if (effcetEvent.Length != effect.Length)
            {
                EDebug.LogError($"技能ID：{mTplID},技能特效事件与技能特效数量不统一");
                effcetEvent = new int[effect.Length];
                Array.Fill(effcetEvent, UsualEvent);
            }
            effectPlaySpeed = Speeds(row.skill_playspeed, effect.Length, "技能特效与技能特效速度数量不统一");
        }
        if (row.zoomintime > 0 && row.zoominoffset.Split(',') is { Length: 3 }) zoominoffset = Util.GetVector3(row.zoominoffset);
    }

    float[] Speeds(string text, int count, string complaint)
    {
        var speeds = Util.GetArticle_Float(text);
        if (speeds.Length == count) return speeds;
        speeds = new float[count];
        if (text == "") Array.Fill(speeds, 1);
        else EDebug.LogError($"技能ID：{mTplID},{complaint}");
        return speeds;
    }

    void ReadSummons(string ids, skillCfg row)
    {
        if (ids is "" or "0") return;
        summonid = Util.GetArticle_Int(ids);
        (summonTime, summonAttackper) = (new float[summonid.Length], new int[summonid.Length]);
        if (row.summon_time == "") EDebug.Log($"id{mTplID}召唤怪的延迟时间未配置");
        else if (Util.GetArticle_Float(row.summon_time) is var times && times.Length == summonid.Length) summonTime = times;
        else EDebug.Log($"id{mTplID}召唤怪的延迟时间与召唤ID数量不统一");

        if (row.summon_attackper == "") return;
        if (Util.GetArticle_Int(row.summon_attackper) is var shares && shares.Length == summonid.Length) summonAttackper = shares;
        else EDebug.Log($"id{mTplID}召唤怪的攻击系数与召唤ID数量不统一");
    }
}
