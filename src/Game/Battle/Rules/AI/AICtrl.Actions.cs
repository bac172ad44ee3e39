namespace Bannerhall.Game;

/// <summary>What AI rules make a unit do.</summary>
public sealed partial class AICtrl
{
    /// <summary>Between the squad and the bar that times its combination skill, where it covers nobody.</summary>
    const int RuneTextAt = -215;

    /// <summary>A talk that goes on over the speaker's head, while everybody fights.</summary>
    const int OverHead = 1;

    enum EAIChangeAtkTarget : byte { HURT_MAX = 1, CURE, HP_MIN, REMOTE, NEAREST, HATRED, DEFENSE, ENEMYID, SEX, NEUTRALID, CAPTAIN, IDORCAPTAIN }

    /// <summary>Runs a rule's actions in order; true when at least one could be done.</summary>
    public bool ProcessAIAction(AIObject rule)
    {
        var isDone = false;
        foreach (var row in rule.behaviors) isDone |= Act(rule, row);
        return isDone;
    }

    bool Act(AIObject rule, npcAIBehaviorCfg row)
    {
        switch ((EAIBehavior)row.type)
        {
            case EAIBehavior.USING_SKILL:
                return entity.fightCtrl?.SetNextSkillIDByAI(row.param1) == 1;
            case EAIBehavior.CHANGE_ATK_TARGET:
                return ChangeAtkTarget(row.param1, row.param2, row.param3);
            case EAIBehavior.ADD_BUFF:
                entity.buffCtrl.AddBuff(row.param1);
                return true;
            case EAIBehavior.DODGE:
                entity.bvrCtrl?.TranBehavior(EBehaviorID.Dodge, new(Number: row.param1, Flag: row.param2 == 1));
                return true;
            case EAIBehavior.SUICIDE:
                entity.Suicide();
                return true;
            case EAIBehavior.OPENANSWER:
                Battle?.LockNpcBehaviour();
                WildernessAdventureMgr.Met.Raise(row.param1, row.id);
                return true;
            case EAIBehavior.FLOATTEXT:
                string[] texts = row.param2 == 0 ? [Text(row.param1)] : [Text(row.param1), Text(row.param2)];
                BattleTexts.Float(FLOAT_TEXT_ID.Float_fight_fuwen, RuneTextAt, texts);
                return true;
            case EAIBehavior.PLOT when row.param2 == OverHead:
                PlotFightTalkMgr.TRIGGER_PLOT.Raise(new() { type = PlotFightTalkMgr.TestingType.TT_play_plot, storyId = row.param1 });
                return true;
            case EAIBehavior.PLOT:
                GameMgr.OPEN_PlotMgr.Raise(row.param1);
                return true;
            case EAIBehavior.MOVECAMERA:
                MoveCamera(row);
                return true;
            case EAIBehavior.ENEMYDROP:
                if (entity.dropRwards?.Find(d => d.dropId == row.param1) is not { } drop) return false;
                EnemyDropMgr.Instance.AddDrop(drop, entity);
                return true;
            case EAIBehavior.DELAY:
                return PutOff(rule, row);
            case EAIBehavior.CLEAR_HATRED:
                entity.hatredCtrl?.Clear();
                return false;
            default:
                return false;
        }
    }

    static void MoveCamera(npcAIBehaviorCfg row)
    {
        if (row.param1 != 0) CameraHelper.instance?.MoveCamera(false, row.param1, false, 0, row.id);
        else if (HeroMgr.instance.captain.Alive() is { } leader) CameraHelper.instance?.MoveCamera(true, leader.id, true, 0, row.id);
    }

    // The rule named by the row waits; the unit tells it when its time has come.
    bool PutOff(AIObject rule, npcAIBehaviorCfg row)
    {
        if (aiList.Find(r => r.id == row.param1) is not { } later) return false;
        (later.delayID, later.delayStartTime, later.delayTime) = (rule.id, (float)entity.Object.Game.Clock.Time, row.param2);
        entity.AIDelayList?.Add(later);
        return true;
    }

    /// <param name="camp">Whose way of choosing; 0 for the unit's own.</param>
    public bool ChangeAtkTarget(int kind, int id, int camp)
    {
        var isFriend = (camp != 0 ? camp : (int)entity.unitCamp) == (int)UnitCamp.FRIEND;
        if (Choose((EAIChangeAtkTarget)(byte)kind, id, isFriend) is not { } target) return false;
        if (target.hatredCtrl != null && entity.hatredCtrl is { } hatred)
        {
            hatred.AddHatred(target, HatredCtrl.AI_TRANSFER);
            hatred.ChangeAttackTarge();
        }
        return true;
    }

    CombatEntity? Choose(EAIChangeAtkTarget kind, int id, bool isFriend)
    {
        var (npcs, squad) = (NpcMgr.instance, HeroMgr.instance);
        var isShot = ZAD.CameraShotMgr.isCameraShotRunning;
        var leader = isFriend && isShot ? null : squad.captain.Alive();
        return kind switch
        {
            EAIChangeAtkTarget.HURT_MAX => isFriend ? npcs.GetHurtMaxNpc() : squad.GetHurtMaxHero(),
            EAIChangeAtkTarget.CURE => isFriend ? npcs.GetCureNpc() : squad.GetCureHero(),
            EAIChangeAtkTarget.HP_MIN => isFriend ? npcs.GetHPMinNpc() : squad.GetHPMinHero(),
            EAIChangeAtkTarget.REMOTE => isFriend ? npcs.GetRemoteNpc() : squad.GetRemoteHero(),
            EAIChangeAtkTarget.NEAREST => isFriend ? npcs.GetNearestNpc(entity) : squad.GetNearestHero(entity),
            EAIChangeAtkTarget.HATRED => entity.hatredCtrl?.GetMaxHatredEntity(),
            EAIChangeAtkTarget.DEFENSE => isFriend ? null : squad.GetDefenseHero(entity),
            EAIChangeAtkTarget.ENEMYID => isFriend ? npcs.GetHostilNpcById(id) : isShot ? npcs.GetAniShowNpc(id) : squad.GetHeroByID(id),
            EAIChangeAtkTarget.SEX => isFriend ? npcs.GetSexNpc(id) : squad.GetHeroBySex((SEX_TYPE)id),
            EAIChangeAtkTarget.NEUTRALID => npcs.GetNeutralNpcById(id),
            EAIChangeAtkTarget.CAPTAIN => leader,
            EAIChangeAtkTarget.IDORCAPTAIN => squad.GetHeroByID(id) ?? leader,
            _ => null,
        };
    }
}
