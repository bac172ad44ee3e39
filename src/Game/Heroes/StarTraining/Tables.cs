namespace Bannerhall.Game;

/// <summary>The stars of star training.</summary>
[Table("hero_starTrain")]
public sealed partial class JSCHeroStarTrainCfg : JsCfgBase
{
    public int id;
    public string name, uiTogName, uiTogDes;
    public int chipQuatily;
    public string chipQuatilyStr, chipQuatilyStrCor;
    public int lvStartId, lvEndId, activeArtificeLv, maxLevel, maxJinjieLevel;
    public string totemName;
}

/// <summary>Levels of the training stars.</summary>
[Table("hero_starTrain_level")]
public sealed partial class JSCHeroStarTrainLevelCfg : JsCfgBase
{
    public int id, type, level, heroIntelligence;
    public string uiTextureName, uiEffectName1, uiEffectName2;
    public float coordinate1, coordinate2;
    public string uiArtificeBg, uiLineName;
    public int needStarLv, artificeStartId, artificeEndId, attKeyNum;
    public string attKey1;
    public int attValue1;
    public string attKey2;
    public int attValue2;
    public string attKey3;
    public int attValue3;
    public string attKey4;
    public int attValue4;
    public string attKey5;
    public int attValue5;
    public string attKey6;
    public int attValue6;
    public string attKey7;
    public int attValue7;
    public string attKey8;
    public int attValue8;

    public IEnumerable<(string Key, int Value)> Bonuses =>
        BonusColumns.Of((attKey1, attValue1), (attKey2, attValue2), (attKey3, attValue3), (attKey4, attValue4),
        (attKey5, attValue5), (attKey6, attValue6), (attKey7, attValue7), (attKey8, attValue8));
}

/// <summary>Nodes of the artifice board.</summary>
[Table("hero_starTrain_artifice")]
public sealed partial class JSCHeroStarTrainArtificeCfg : JsCfgBase
{
    public int id, starTrainType, starTrainLv;
    public string uiIcon;
    public float uiPos_x, uiPos_y;
    public int jinjieLevel, level, maxLevel, heroIntel, upChipNum, realAttID, attType;
    public string attKey;
    public int attValue, heroRate, starTrainRate, attKeyNum;
    public string attKey1;
    public int attValue1;
    public string attKey2;
    public int attValue2;
    public string attKey3;
    public int attValue3;
    public string attKey4;
    public int attValue4;
    public string attKey5;
    public int attValue5;
    public string attKey6;
    public int attValue6;
    public string attKey7;
    public int attValue7;
    public string attKey8;
    public int attValue8;
    public string attKey9;
    public int attValue9;
    public string attKey10;
    public int attValue10;

    /// <summary>The last two columns don't count.</summary>
    public IEnumerable<(string Key, int Value)> Bonuses =>
        BonusColumns.Of((attKey1, attValue1), (attKey2, attValue2), (attKey3, attValue3), (attKey4, attValue4),
        (attKey5, attValue5), (attKey6, attValue6), (attKey7, attValue7), (attKey8, attValue8));
}

static class BonusColumns
{
    /// <summary>A pair without a key gives nothing.</summary>
    public static IEnumerable<(string Key, int Value)> Of(params (string Key, int Value)[] pairs) =>
        pairs.Where(static pair => !string.IsNullOrEmpty(pair.Key));
}

/// <summary>Which nodes belong to a step of the board.</summary>
[Table("hero_starTrain_artifice_ctr")]
public sealed partial class JSCHeroStarTrainArtificeCtrCfg : JsCfgBase { public int id, startId, endId; }
