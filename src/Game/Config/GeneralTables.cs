namespace Bannerhall.Game;

/// <summary>The tunable constants, asked for by id: a number in int_value, a text in string_value.</summary>
[Table("all_config", Battle = true)]
public sealed partial class JSCAllConfigCfg : JsCfgBase
{
    public int id;
    public string att_key;
    public int att_type, int_value;
    public string string_value, att_des;
}

/// <summary>The interface's texts, with numbered placeholders.</summary>
[Table("TextString", Battle = true)]
public sealed partial class JSCTextStringCfg : JsCfgBase { public int id; public string value; }

/// <summary>The texts of help screens.</summary>
[Table("TextDescription")]
public sealed partial class JSCTextDescriptionCfg : JsCfgBase { public int id; public string value; }

/// <summary>Help entries by the text they show.</summary>
[Table("help_word")]
public sealed partial class JSCHelpWordCfg : JsCfgBase { public int id; public string content_id; }

/// <summary>Server result codes and the texts they float up with.</summary>
[Table("FloatText")]
public sealed partial class JSCFloatTextCfg : JsCfgBase
{
    public int id;
    public bool msgErrorShow;
    public string msgids, file;
}

/// <summary>Names of areas.</summary>
[Table("area")]
public sealed partial class JSCAreaCfg : JsCfgBase { public int id; public string name; }

/// <summary>Gifts for a task, sent by mail.</summary>
[Table("apply_gift")]
public sealed partial class JSCApplyGiftCfg : JsCfgBase
{
    public int id, taskID, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4, itemNum4,
        checkType, checkValue;
    public string mailContent, mailSubject, sendName;
}

/// <summary>Words that chat hides.</summary>
[Table("ShieldWord")]
public sealed partial class JSCShieldWordCfg : JsCfgBase { public int id; public string word; }

/// <summary>Bundles that stay loaded across scenes.</summary>
[Table("asset_shared", Battle = true)]
public sealed partial class JSCAssetSharedCfg : JsCfgBase { public int id, type; public string asset; }

/// <summary>Items that the developers' console gives.</summary>
[Table("gmitems")]
public sealed partial class JSCGmitemsCfg : JsCfgBase { public int id, itemNum; }

/// <summary>The sayings on the loading screen.</summary>
[Table("loading_tips")]
public sealed partial class JSCLoadingTipsCfg : JsCfgBase { public int id; public string tip; }
