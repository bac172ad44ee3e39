using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What a won battle is worth, and the lines that tell the bonuses before it begins.</summary>
public sealed partial class GameMgr
{
    const int TutorialStage = 3;

    public bool missionTwo { get; private set; }
    public bool missionThree { get; private set; }

    /// <summary>Whether the leader's skill strengthens the side.</summary>
    public bool IsLeaderPlusAtt => !ReplayMgr.Instance.IsPlayREC && Row.Is_Lead_skill;

    /// <summary>Whether the reserves lend the fighters a share of their strength.</summary>
    public bool IsReinPlusAtt => !ReplayMgr.Instance.IsPlayREC && Row.Is_relief;

    public bool IsGradeStar1() => GradeStarType(Row.gradeType1, Row.gradeValue1);
    public bool IsGradeStar2() => GradeStarType(Row.gradeType2, Row.gradeValue2);
    public bool IsGradeStar3() => GradeStarType(Row.gradeType3, Row.gradeValue3);

    public uint GetListenStar() => (IsGradeStar1() ? 1u : 0) + (IsGradeStar2() ? 1u : 0) + (IsGradeStar3() ? 1u : 0);

    public bool GradeStarType(int gradeTypeid, int gradeValue)
    {
        var squad = HeroMgr.instance;
        var friends = NpcMgr.instance.GetAllFriendNpc();
        return (GradeType)gradeTypeid switch
        {
            GradeType.Passtime or GradeType.LimitTime => maxTime - time < gradeValue,
            GradeType.NPCHP => friends.Exists(f => f.id == Row.friendNpc && (int)f.hp >= (int)(f.maxHp * 0.8f)),
            GradeType.HeroSurvival => squad.deadHeroNum <= gradeValue,
            GradeType.CertainHero => squad.GetAllHeros().Exists(h => h.id == gradeValue),
            GradeType.SaveNpcCount => friends.Count >= gradeValue,
            GradeType.KillMonsterCount => squad.killMonsterCount >= gradeValue,
            GradeType.BiaoCheHp_Per => Left(friends.Where(static f => f is Biaoche), squad.biaocheMaxHp) >= gradeValue,
            GradeType.TeamHp_Per => Left(squad.GetAllHeros(), squad.herosMaxHp) >= gradeValue,
            GradeType.FriendNpcHp_Per => Left(friends, squad.friendsNpcMaxHp) >= gradeValue,
            _ => false,
        };

        static float Left(IEnumerable<CombatEntity> units, float maxHp) => units.Sum(static u => u.hp) / maxHp * 100;
    }

    /// <summary>The stars of a won stage; never fewer than were won there before.</summary>
    public uint GradeStar()
    {
        missionTwo = IsGradeStar2();
        missionThree = IsGradeStar3();
        var result = finishData!;
        result.starStatus |= 1 | (missionTwo ? 2u : 0) | (missionThree ? 4u : 0);      // a win is always the first star
        var stars = 1 + (missionTwo ? 1u : 0) + (missionThree ? 1u : 0);
        return Math.Max(stars, checkPoint!.stars);
    }

    /// <summary>The daily copper challenge: by waves, then by time.</summary>
    public uint GradeStar(int npcRound, int useTime, bool isKillBoss)
    {
        if (isKillBoss) return 7;
        if (npcRound < 3) return 1;
        if (npcRound < 4 || NpcMgr.instance.GetCurHostilNpcCount() > 0) return 2;
        return useTime switch { <= 180 => 6, <= 240 => 5, <= 300 => 4, _ => 3 };
    }

    /// <summary>The daily boss challenge: by the share of the boss's health that was taken.</summary>
    public uint GradeStar(float bossHpPer) => bossHpPer switch
    {
        >= 1 => 6, >= 0.81f => 5, >= 0.61f => 4, >= 0.41f => 3, >= 0.21f => 2, >= 0 => 1, _ => 0,
    };

    public List<string> GetLeadPlusAttStrList() => Lines(4401, ZAD.CSGameDataMgr.heroData.GetLeaderPlusAtt);
    public List<string> GetReinPlusAttStrList() => Lines(4402, ZAD.CSGameDataMgr.heroData.GetReinPlusAtts);

    public List<string> GetSpeCheckPlusAttStrList() => Kind.TellBonuses(this);

    internal List<string> Lines(int title, Func<List<CSPlusAtt>> bonuses, string prefix = "")
    {
        if (checkPoint!.id == TutorialStage) return [];
        List<string> lines = [Text(title)];
        foreach (var bonus in bonuses())
        {
            var name = prefix + Util.GetAttributeName(bonus.key);
            if (bonus.value != 0) lines.Add($"{name}+{bonus.value}");
            else if (bonus.valuePer != 0) lines.Add(string.Create(CultureInfo.InvariantCulture, $"{name}+{bonus.valuePer * 0.01f:0.0}%"));
        }
        return lines;
    }
}
