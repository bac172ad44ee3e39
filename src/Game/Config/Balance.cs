namespace Bannerhall.Game;

// What is tuned: content/tables/balance.

/// <summary>How strong a chapter's enemies are.</summary>
[Table("chapter_strength", Hidden = true)]
public sealed partial class JSCChapterStrengthCfg : JsCfgBase
{
    public int id;
    public float times;
    public string company;
}

/// <summary>How strong those of the daily challenges are, by difficulty.</summary>
[Table("challenge_strength", Hidden = true)]
public sealed partial class JSCChallengeStrengthCfg : JsCfgBase
{
    public int id;
    public float robbers, bosses;
}

/// <summary>How strong the opponents on a floor of the trial grounds are.</summary>
[Table("floor_strength", Hidden = true)]
public sealed partial class JSCFloorStrengthCfg : JsCfgBase
{
    public int id;
    public float times;
}

/// <summary>How somebody grows who plays every day and never pays, by his level.</summary>
[Table("usual_player", Hidden = true)]
public sealed partial class JSCUsualPlayerCfg : JsCfgBase { public int id, day, power; }

/// <summary>What he has when a ranking of the first weeks ends.</summary>
[Table("usual_ranking", Hidden = true)]
public sealed partial class JSCUsualRankingCfg : JsCfgBase { public int id, value; }

/// <summary>How the players whom nobody plays compare with him: one row.</summary>
[Table("others", Hidden = true)]
public sealed partial class JSCOthersCfg : JsCfgBase
{
    public int id, leastPower, mostPower, leastAbroad, mostAbroad, leadAtFirst, leadAtLast, leadDays;
    public string helpsInFights;
    public int worldBossLoses, dungeonBossLoses;
    public string halvesInDungeon;
}
