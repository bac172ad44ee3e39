using LabelType = Bannerhall.Game.HeadUpBloodMgr.LabelType;

namespace Bannerhall.Game;

/// <summary>Which buffs the unit takes, and what happens when it takes one.</summary>
public sealed partial class BuffCtrl
{
    const int Projectile = 1;
    const float ProjectileSpeed = 10;

    readonly List<Buff> cacheBuffList = [];
    readonly RemoveEffect reEvent = new();
    bool isAddBuff;
    float? effectSize;

    // What the skill that brings the buff would heal: some shields are a share of it.
    float srcCureValue;

    public void AddBuff(int id) => AddBuff(id, entity);

    /// <summary>Gives the unit a buff, without chance.</summary>
    public void AddBuff(int id, CombatEntity? src)
    {
        if (ZAD.CfgDataMgr.GetbuffCfg(id) is { } row) Offer(Make(row, entity), src, null);
    }

    /// <summary>The same for a tool that tries out how large its effects should be.</summary>
    public void AddBuffInAnaly(int id, CombatEntity? src, float size)
    {
        effectSize = size;
        AddBuff(id, src);
        effectSize = null;
    }

    /// <summary>A skill's buff may be resisted.</summary>
    public void AddSkillBuff(int id, int skillBuffHit, CombatEntity src, Skill skill)
    {
        if (ZAD.CfgDataMgr.GetbuffCfg(id) is not { } row)
        {
            EDebug.LogError($"buff表里找不到buff id：{id} {(src is Hero ? "HERO" : "NPC")}：{src.id}");
            return;
        }
        Offer(Make(row, src), src, skill, skillBuffHit);
    }

    static Buff Make(buffCfg row, CombatEntity by)
    {
        var buff = ObjectPool<Buff>.GetObj();
        var isControl = IsControlBuff(row);
        buff.Setup(row, by.awakenLv, isControl ? by.controlBuffTimeBonus : 0, isControl ? by.controlBuffTimeBonusPer : 0);
        return buff;
    }

    void Offer(Buff buff, CombatEntity? src, Skill? skill, int? hit = null)
    {
        if (FiltrateTarget(buff) && (hit is not { } chance || TakesHold(buff, chance)) && AddBuff(buff)) CachaBuffAction(buff, src, skill);
        else ObjectPool<Buff>.Recycle(buff);
    }

    bool TakesHold(Buff buff, int hit)
    {
        var kind = buff.buffDB.anti_type;
        if (FightFormula.IsAddFun(hit, kind, entity, FightFormula.NewRoll)) return true;
        if (IsWeakening(kind)) ShowResist();
        return false;
    }

    static bool IsWeakening(int antiType) => antiType is 1 or 2 or 3;
    void ShowResist() => entity.PlayHpTextEffect(0, LabelType.Resist);

    /// <summary>Control: the unit can't do what it wants.</summary>
    public static bool IsControlBuff(buffCfg row) => IsControlFun(row.fun1) || IsControlFun(row.fun2) || IsControlFun(row.fun3) || IsControlFun(row.fun4);

    public static bool IsControlFun(int fun) => (EBuffFunType)fun is EBuffFunType.DIS_MOVE or EBuffFunType.DIS_USESKILL or EBuffFunType.DIS_NORMALATTACK
        or EBuffFunType.DIZZY or EBuffFunType.FROZEN or EBuffFunType.TAUNT_DISTANCE;

    /// <summary>Whether the buff is meant for this kind of unit.</summary>
    public bool FiltrateTarget(Buff buff)
    {
        var row = buff.buffDB;
        return Fits(row.forBoss, (int)entity.unitTag + 1) && Fits(row.forcountry, entity.country) && Fits(row.forelement, (int)entity.element)
            && Fits(row.forsex, (int)entity.sexType)
            // One column for three things, told apart by their numbers: way of attack 1 and 2, nature 3 on, and single units.
            && (row.atktype == 0 || row.atktype == entity.atkType + 1 || row.atktype == entity.damageType + 3 || row.atktype == entity.id)
            && (row.forenv == 0 || HasBuffState((EBuffState)(1ul << row.forenv)));

        static bool Fits(int wanted, int own) => wanted == 0 || wanted == own;
    }

    /// <summary>Whether the unit takes the buff, next to those it has. It makes room for it.</summary>
    public bool AddBuff(Buff buff)
    {
        var row = buff.buffDB;
        if (entity.isDeath) return false;
        if (IsWeakening(row.anti_type) && (entity.antiBuff || SpendsProtection()))
        {
            ShowResist();
            return false;
        }
        if (!MakeRoom(buff, row)) return false;
        if (row.break_skill) entity.fightCtrl?.BreakSkill(false);
        return true;
    }

    // One weakening is caught, and the protection turns into another buff.
    bool SpendsProtection()
    {
        if (!entity.antiDebuffDiscrete) return false;
        var (protection, next) = (entity.antiDebuffDiscreteID, entity.antiDebuffDiscreteAddBuffID);
        if (next == 0) return true;
        if (protection != 0) RemoveBuffByID(protection);
        AddBuff(next, entity);
        return true;
    }

    bool MakeRoom(Buff buff, buffCfg row)
    {
        if (!row.anti_repeat) return !buffList.Exists(b => b.buffDB.anti_type == row.anti_type);
        if (row.self_repeat)
        {
            if (row.buff_layer > 0 && buffList.Count(b => b.id == row.id) >= row.buff_layer) RecycleBuff(buffList.FindIndex(b => b.id == row.id), true);
            return true;
        }
        var held = buffList.FindIndex(b => b.buffDB.main_type == row.main_type);
        if (held < 0) return true;
        if (!row.self_replace) return false;
        buff.handleEff = buffList[held].buffDB.effid != row.effid;      // the same effects simply go on
        RecycleBuff(held, buff.handleEff);
        return true;
    }

    // What comes in while a buff is being applied waits for its end.
    void CachaBuffAction(Buff buff, CombatEntity? src, Skill? skill)
    {
        buff.src = src;
        if (isAddBuff)
        {
            cacheBuffList.Add(buff);
            return;
        }
        isAddBuff = true;
        RealBuffAction(buff, skill);
        for (var i = 0; i < cacheBuffList.Count; i++) RealBuffAction(cacheBuffList[i], skill);      // these may bring more
        cacheBuffList.Clear();
        isAddBuff = false;
    }

    void RealBuffAction(Buff buff, Skill? skill)
    {
        if (entity.isDeath)
        {
            ObjectPool<Buff>.Recycle(buff);
            return;
        }
        buffList.Add(buff);
        ShowTexts(buff);
        var src = buff.src.Alive();
        if (FightFormula.BuffHurt(buff, entity) is > 0 and var total) src?.Addhurt(total);
        srcCureValue = src is not null && skill != null ? FightFormula.Cure(src, entity, skill) : 0;
        if (buff.handleEff) AddEffect(buff.buffDB, src);
        CalcuBuffEffect();
        entity.CalcuFinalProp();
        if (skill != null) entity.curTeamSkill = skill.mpJson.type == (int)SKILL_TYPE.ST_HETIJI ? skill : null;
        SyncData();
        if (src is { isDeath: false, isInfection: true } && buffList.Contains(buff)) src.buffCtrl.CheckInfection(buff);
    }

    void ShowTexts(Buff buff)
    {
        for (var i = 0; i < buff.effectNumText.Length; i++)
        {
            LabelType? label = buff.effectNumPath[i] switch { 0 => LabelType.BuffState, 1 => LabelType.buff, 2 => LabelType.debuff, _ => null };
            if (label is { } kind) entity.PlayHpTextEffect(buff.effectNumText[i], kind, i);
        }
    }

    void AddEffect(buffCfg row, CombatEntity? src)
    {
        if (row.effid == "") return;
        foreach (var id in Util.GetArticle_Int(row.effid))
        {
            if (ZAD.CfgDataMgr.GeteffectCfg(id) is not { } effect) continue;
            if (effect.loop && ZAD.EffectMgr.SetCameraShotViewEffect(entity.InstanceId, id) != null) continue;      // another buff looks the same
            if (effect.type != Projectile && effectSize is { } size) ZAD.EffectMgr.PlayEffectInAnaly(id, entity, size);
            else if (effect.type != Projectile) ZAD.EffectMgr.PlayEffect(id, entity);
            else if (src is not null) ZAD.EffectMgr.PlayShoot(id, src, entity, ProjectileSpeed, false, Vector3.Zero, src.atkUnitTag, 0);
        }
    }

    void RemoveEffect(buffCfg row)
    {
        if (row.effid == "") return;
        foreach (var id in Util.GetArticle_Int(row.effid))
        {
            if (buffList.Exists(held => Util.GetArticle_Int(held.buffDB.effid).Contains(id))) continue;
            (reEvent.id, reEvent.instanceID) = (id, entity.InstanceId);
            ZEventCenter.DispatchEvent(reEvent);
            EffectMgr.RecordEnd(id, entity);
        }
    }
}
