namespace Bannerhall.Game;

/// <summary>What happens when a squad unit falls, and when the battle is won.</summary>
public sealed partial class HeroMgr
{
    const int ReserveEffect = 372, TeamSkillBuff = 223;

    int curStoryID = -1;

    /// <summary>A hero falls: the next reserve may take the field where it fell.</summary>
    public void ChangeHeroToDead(int id, Vector3 position, Quaternion rotation)
    {
        Fell.Raise(id, true);
        if (!Stage.IsExtryHero) return;
        var fallen = GetHeroUnit(id);
        Hero? reserve = null;
        if (heroIndex < heroUnits.Count && subHeroFightNum < Stage.ExtryHeroNum)
        {
            if (heroUnits[heroIndex] is not { } entry)
            {
                heroIndex++;
                ChangeHeroToDead(id, position, rotation);
                return;
            }
            reserve = BringIn(entry, position, rotation);
        }
        if (fallen != null)
        {
            heroUnits.Remove(fallen);      // those behind move up: heroIndex is the next reserve now
            PlaceChanged.Raise(id, reserve, false, heroIndex);
        }
        else if (reserve != null) heroIndex++;      // a helper fell, who has no place
        subHeroFightNum++;
    }

    Hero? BringIn(CSHeroUnit entry, Vector3 position, Quaternion rotation)
    {
        if (CreateHero(entry, false) is not { } hero) return null;
        ReplayMgr.Instance.NoteHealth(hero);
        hero.IsCheckTarget = gameMgr.isBattleStart;
        if (Stage.hero_Pos != "") (position, rotation) = (Util.FormatVector3ByStr(Stage.hero_Pos), Turn(Stage.hero_Px));
        hero.InitPos(position, rotation, true, null);
        hero.OnTriggerFun(AppearEffect);
        if (gameMgr.passType is PassType.PT_pvpSelf or PassType.PT_AutoFight_pvp) hero.AddPowerBuff(1004, 1030);
        else if (gameMgr.passType == PassType.PT_Fight_pvp_InterService) hero.AddPowerBuff(1007, 0);
        ZAD.EffectMgr.PlayEffect(ReserveEffect, hero);
        GoOn();      // he may not see the next wave: he goes there with the others
        return hero;
    }

    /// <summary>Somebody falls between two waves. Where the player has told the squad to wait it stays.</summary>
    void GoOn()
    {
        if ((goesByItself || gameMgr.isAuto) && gameMgr is { isBattleStart: false, isBattleEnd: false }) EnterAutoMode(false);
    }

    /// <summary>Takes a fallen unit out; the last one ends the battle.</summary>
    public void Dead(Hero unit)
    {
        HERO_DEAD.Raise(unit);
        if (curStoryID == unit.id) StoryDeath.Raise();
        herolist.Remove(unit);
        deadHeroNum++;
        if (unit.rage >= unit.maxRage) fellReady++;
        if (unit.unitType == UnitType.Captain) ChangeCaptain();
        if (herolist.Count == 0) (gameMgr.Kind.CountsAnyway(gameMgr, isLeaving: false) ? GameMgr.COMBAT_WIN : GameMgr.COMBAT_LOSE).Raise();
    }

    /// <summary>A story waits for this unit's death.</summary>
    public void StoryTriggerDead(int unitId)
    {
        curStoryID = unitId;
        ZEventCenter.AddEventListener(StoryDeath, StoryTriggerCall);
    }

    void StoryTriggerCall()
    {
        curStoryID = -1;
        CombatEntity.StoryBirth.Raise();
        ZEventCenter.RemoveEventListener(StoryDeath, StoryTriggerCall);
    }

    /// <summary>The player pointed an enemy out: all attack it.</summary>
    public void FocusAttack(CombatEntity target)
    {
        foreach (var hero in herolist)
        {
            hero.FocusAttack(target);
            if (hero.hatredCtrl is not { } hatred) continue;
            hatred.ClearTarge();
            hatred.AddHatred(target, hatred.GetSeleteAimHatred());
            hatred.ChangeAttackTarge();
            hero.bvrCtrl?.TranBehavior(EBehaviorID.Follow, new(Number: hero.atkRange, Flag: true));
        }
        FOCUS_ATTACK.Raise(target.Transform);
    }

    /// <summary>Everybody turns to the camera and cheers.</summary>
    public void Win()
    {
        var camera = Camera.Main?.Transform.Position;
        NpcMgr.instance.ClearFriendNpcEff();
        foreach (var hero in herolist)
        {
            Face(hero);
            Cheer(hero);
        }
        foreach (var friend in NpcMgr.instance.GetAllFriendNpc())
        {
            Face(friend);
            if (friend.characterAnim.Alive() is not { } animation) continue;
            if (animation.GetActionTime(AniType.win) > 0) Cheer(friend);
            else animation.Play(AniType.idle, 0, false);
        }

        void Face(CombatEntity unit)
        {
            unit.fightCtrl?.Clear();
            unit.buffCtrl.LetGo();
            if (camera is { } point) unit.LookAt(point);
        }

        static void Cheer(CombatEntity unit)
        {
            if (unit.bvrCtrl != null) unit.bvrCtrl.TranBehavior(EBehaviorID.Win);
            else unit.characterAnim.Alive()?.Play(AniType.win, 0, false);
        }
    }

    public void Lose() { }

    /// <summary>The battle scene is being left.</summary>
    public void Clear()
    {
        isLeaveBattleOnWin = false;
        LeaveCallBack = null;
        AllUpdate.RemoveUpdate(this);
        foreach (var hero in herolist.ToArray()) hero.Clear();
        herolist.Clear();
        heroUnits = [];
        captain = null;
    }

    public void AddBuffOnTeamSkill() => herolist.ForEach(static h => h.buffCtrl.AddBuff(TeamSkillBuff));
    public void RemoveBuffOnTeamEnd() => herolist.ForEach(static h => h.buffCtrl.RemoveBuffByID(TeamSkillBuff));

    public void SetHeroModelView(bool isShow)
    {
        foreach (var hero in herolist)
        {
            hero.SetViewModel(isShow);
            hero.isNotSelected = !isShow;
        }
    }
}
