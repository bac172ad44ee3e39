namespace Bannerhall.Game;

/// <summary>The portrait of a hero.</summary>
[Template("UI/Share/UI_Icon_hero")]
public sealed partial class UI_Icon_hero : UI_Icon
{
    [At("Sprite_icon")]                  Sprite portrait;
    [At("Sprite_quitly")]                Sprite frame;
    [At("Sprite_rarity")]                Sprite rarity;
    [At("Level_txt")]                    Label level;
    [At("Sprite_grade")]                 Sprite grade;
    [At("Sprite_grade/Sprite_grade_SS")] Sprite secondGrade;
    [At("Sprite_ditu")]                  Sprite back;
    [At("Sprite_junjie")]                Sprite armyRank;
    [At("Grid_stars")]                   Grid stars;
    [At("Grid_jinhua")]                  Grid evolution;

    int intelligence;
    HeroType chipsOf;

    /// <summary>For callers that set their own handlers.</summary>
    public Sprite Icon
    {
        get
        {
            portrait.SetTouchable(true);
            return portrait;
        }
    }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        level.Object.Active = stars.Object.Active = evolution.Object.Active = false;
    }

    /// <summary>A hero of the player's roster.</summary>
    public override void Initialize(uint heroId)
    {
        UID = heroId;
        if (Roster.GetHeroUnit(heroId) is { } unit) Initialize(unit);
    }

    public void Initialize(HeroUnit unit)
    {
        UID = unit.id;
        var rowId = unit.Intelligence * 100 + (int)unit.armyOfficial;
        var rank = CfgMgr.Instance.GetArmyOfficialCfg(rowId);
        if (rank == null)
        {
            EDebug.LogError($"heroId = {unit.id}, intelligence = {unit.Intelligence}");
            EDebug.LogError($"Can not found ArmyOfficalCfg, id = {rowId}");
        }
        Show(unit.Icon, unit.quatily, rank, unit.Intelligence, unit.IntelligenceTip);
    }

    /// <summary>A hero as the table has it, owned or not.</summary>
    public void InitializeLocal(uint heroId)
    {
        UID = heroId;
        if (CfgMgr.Instance.GetHerosCfg((int)heroId) is not { } row) return;
        Show(row.largeIcon, row.quatily, CfgMgr.Instance.GetArmyOfficialCfg(row.intelligence * 100 + 1), row.intelligence, row.quatilyforshow);
    }

    public void Init(string portraitName, string frameName, string backName, string rankName, int intelligence)
    {
        portrait.SpriteName = portraitName;
        frame.SpriteName = frameName;
        (frame.Depth, rarity.Depth) = (portrait.Depth - 2, portrait.Depth - 1);
        armyRank.SpriteName = rankName;
        armyRank.Object.Active = false;
        back.SpriteName = backName;
        back.Object.Active = backName != "";
        this.intelligence = intelligence;
    }

    /// <summary>The letter, and the ground behind the head that tells the same from afar.</summary>
    public void SetGrade(int quality)
    {
        Roster.SetGrade(grade, secondGrade, quality);
        rarity.Object.Active = quality is >= 1 and <= 6;
        rarity.SpriteName = $"ui/rarity{quality}";
    }

    public void SetGardeShow(bool isShow) => grade.Object.Active = secondGrade.Object.Active = isShow;
    public void SetQuatily(int evolveLevel) => frame.SpriteName = Roster.GetIconQuatily(evolveLevel);
    public void HidQuatily(bool isHidden) => frame.Object.Active = !isHidden;
    public void ShowIcon(string spriteName) => portrait.SpriteName = spriteName;

    public void SetActiveLevel(string text)
    {
        level.Object.Active = true;
        level.Text = text;
    }

    public void SetLevelSize(int size) => level.FontSize = size;
    public void SetActiveStars(int count) => UnitMarks.ShowHeroStars(stars, count);
    public void SetJinhuaLv(int evolveLevel) => UnitMarks.ShowEvolution(evolution, evolveLevel);

    public void SetJunzhiActive(bool isShow) =>
        armyRank.Object.Active = isShow && intelligence >= HeroRules.RankedFrom && IsOpen(Function.ArmyRanks);

    public void LockIcon(bool isUnlocked) => SetHui(!isUnlocked);

    public void SetTipsFace(bool isOn) => SetTips(isOn, TIPS_TYPE.TP_Hero, portrait);

    /// <summary>A tap opens the hero, beside what taps did already.</summary>
    public void SetHeroInfoFace(bool isOn) => AddTap(isOn, OpenHero);

    /// <summary>A tap opens the hero's shards, beside what taps did already.</summary>
    public void SetHeroChipFace(bool isOn, HeroType type)
    {
        chipsOf = type;
        AddTap(isOn, OpenChips);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        CloseTips();
    }

    void Show(string icon, int evolveLevel, JSCArmyOfficialCfg? rank, int intelligence, int gradeShown)
    {
        Init(icon, Roster.GetIconQuatily(evolveLevel), Roster.GetIconBasemap(evolveLevel), rank?.rankIcon ?? "", intelligence);
        SetGrade(gradeShown);
    }

    /// <summary>Rows say so anew whenever they are filled.</summary>
    void AddTap(bool isOn, Action<SceneObject> tapped)
    {
        portrait.SetTouchable(isOn);
        var taps = Listener.Of(portrait.Object).Click;
        if (isOn && !taps.Contains(tapped)) taps.Add(tapped);
    }

    void OpenHero(SceneObject tapped)
    {
        (Roster.CurSeleteHeroId, Roster.CurIndexTogger) = (UID, HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_xiangqing);
        Screens.OpenHeroInfoFace();
    }

    void OpenChips(SceneObject tapped)
    {
        (Roster.CurSeleteHeroId, HeroChipInfoMdt.heroType) = (UID, chipsOf);
        Screens.OpenHeroChipInfoFace();
    }
}
