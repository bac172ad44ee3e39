namespace Bannerhall.Game;

// What its row of the table says, and how it is called and shown.
partial class HeroUnit
{
    /// <summary>The two lists of heroes that are won by ascending.</summary>
    public enum FeishengType { none, mo, sheng }

    static readonly Vector3 notRead = new(-1);
    static readonly int[] typeTexts = [40160, 40161, 40162, 40163, 40164];

    Vector3 _offsetPos = notRead, _offsetRot = notRead;
    int[]? _showCor;

    public string name => config.name;
    public string ResourcesName => config.icon;
    public string Icon => config.largeIcon;
    public string HeadIcon => config.headicon;

    /// <summary>The aptitude.</summary>
    public int Intelligence => config.intelligence;

    /// <summary>The grade it is shown with, 1 to 6.</summary>
    public int IntelligenceTip => config.quatilyforshow;

    /// <summary>Not 0 for heroes that can be collected.</summary>
    public int unAdd => config.unadd;
    public int InitStar => config.star_level;
    public int AttackNature => config.attack_nature;
    public int AttackType => config.atktype;
    public float HalfWidth => config.halfwidth;
    public HERO_COUNTRY Country => (HERO_COUNTRY)config.country;
    public HERO_TYPE HeroType => (HERO_TYPE)config.heromajor;
    public HERO_ELEMENT HeroElement => (HERO_ELEMENT)config.element;
    public int HeroNormalElement => config.normal_element;
    public int HeroSuperElement => config.super_element;
    public float AtkEffectDelay => config.atkeffdelaytime;
    public bool IsLucency => config.islucency == 1;
    public float LucencyTime => config.lucencytime;
    public string AiId => config.AIID;

    /// <summary>The item of its chips, how many of them make the hero, and how many a second one turns into.</summary>
    public int NextPiece => config.next_ship;
    public int PieceCall => config.piece_call;
    public int PieceChange => config.piece_change;

    public int feishengType => config.feishengType;
    public bool isOpenFeisheng => config.feishengOpen == 1;
    public int feishengHeroId => config.feishengHeroId;
    public List<Items> feishengItemList => Items.GetItemList(config.feishengItems);
    public int feishengHeroStar => config.feishengHeroStar;

    /// <summary>With how many stars he begins at least.</summary>
    public int feishengChangeStar => config.feishengChangeStar;
    public string Resume => config.resume;
    public int SoundIdleId => config.idleSoundID;
    public int SoundWinId => config.winSoundID;
    public int SoundAttackId => config.attackSoundID;
    public int SoundTackId => config.Tack001SoundID;
    public string storyID => config.storyID;
    public float Shadow_hover => config.Shadow_hover;
    public float Shadow_size => config.Shadow_size;
    public string skills => config.skills;
    public int anger_initial => config.anger_initial;
    public int anger_max => config.anger_max;
    public int anger_growth => config.anger_growth;
    public int beHurtAnger => config.behurtanger;
    public float atkrange => config.atkrange;
    public float movespeed => config.movespeed;

    /// <summary>In the colour of its quality.</summary>
    public string Name => Coloured(name, CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(quatily)?.quatily ?? 0);

    /// <summary>The same with the steps within that colour and the advance: "巴彦虎+2·凌云".</summary>
    public string NameQty => GetQutilyName(quatily);

    public string GetQutilyName(int evolveLevel)
    {
        const int White = 1, Red = 6, SuperOrange = 7;
        var look = CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(evolveLevel);
        var advance = heroAdvanced == 0 ? null : CfgMgr.Instance.GetHeroAdvanceCfg((int)(id * 1000 + heroAdvanced));
        var suffix = advance == null ? "" : "·" + advance.advance_name;
        return look?.quatily switch
        {
            White => name + suffix,
            > White and <= SuperOrange and var tier => Coloured(name + (look.large_quatily >= 1 ? $"+{look.large_quatily}" : "") + suffix, Math.Min(tier, Red)),
            var tier => Coloured(name, tier ?? 0),
        };
    }

    /// <summary>What it is good at: physical attack and so on.</summary>
    public string HeroTypeStr => config.heromajor is >= 1 and <= 5 and var type ? Text(typeTexts[type - 1]) : "";

    /// <summary>Where its model stands on a screen, and how it is turned.</summary>
    public Vector3 OffsetPos => _offsetPos != notRead ? _offsetPos : _offsetPos = JSUtil.GetVector3(config.offsetPos);
    public Vector3 OffsetRot => _offsetRot != notRead ? _offsetRot : _offsetRot = JSUtil.GetVector3(config.offsetRob);

    public Color UIShowColor
    {
        get
        {
            _showCor ??= Util.GetArticle_Int(config.showrgb);
            return _showCor is [var r, var g, var b, var a, ..] ? new Color(r / 255f, g / 255f, b / 255f, a / 255f) : Color.White;
        }
    }

    static string Coloured(string text, int tier)
    {
        switch (tier)
        {
            case 1: return text;
            case 2: return JSUtil.GetGreenTxt(text);
            case 3: return JSUtil.GetBlueTxt(text);
            case 4: return JSUtil.GetPurpleTxt(text);
            case 5: return JSUtil.GetOrangeTxt(text);
            case 6: return JSUtil.GetRedTxt(text);
            case 7: return JSUtil.GetSuperOrangeTxt(text);
            default:
                EDebug.Log($"没有品质类型为{tier}的对应品质颜色。");
                return text;
        }
    }
}
