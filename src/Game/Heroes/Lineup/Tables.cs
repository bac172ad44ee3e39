namespace Bannerhall.Game;

/// <summary>The places of the line-up.</summary>
[Table("HeroEmbattle", Battle = true)]
public sealed partial class JSCHeroEmbattleCfg : JsCfgBase
{
    public int id, level, costGold, attPlus;
    public bool is_open;
}

/// <summary>Formations.</summary>
[Table("Embattle")]
public sealed partial class JSCEmbattleCfg : JsCfgBase
{
    public int id;
    public string name, nameicon, framecolour, content, frontzf;
    public int includenode, include1, include2, include3, include4, include5, include6, include7, include8, include9;
    public string icon;
    public int countrytype, LastNodeNum;
    public string addtype1;
    public int addacount1;
    public string addtype2;
    public int addacount2;
    public string show;
    public int levelLimit, recostid, recost;
}

/// <summary>The nodes of the formations.</summary>
[Table("EmbattleNode")]
public sealed partial class JSCEmbattleNodeCfg : JsCfgBase
{
    public int id;
    public string name, icon, attr_name, iconpos;
    public int line;
    public string linetype;
    public float lineangle;
    public string linepos;
    public float linelenth, linewidth;
    public string frontzf;
    public int frontNum, front1, limitlv1, front2, limitlv2, front3, limitlv3, itemid_1, costbase, costid_1,
        countrytype;
    public string addtype;
    public int addbase, addacount, addtimes, belongZF;
}

/// <summary>Line-ups recommended to players.</summary>
[Table("Recommendhero")]
public sealed partial class JSCRecommendheroCfg : JsCfgBase
{
    public int id, group, hero1;
    public string hero1resource, hero1position;
    public int hero2;
    public string hero2resource, hero2position;
    public int hero3;
    public string hero3resource, hero3position;
    public int hero4;
    public string hero4resource, hero4position;
    public int scale;
    public string tital, description;
    public int rewardid, star_count;

    public int[] Heroes => [hero1, hero2, hero3, hero4];
}
