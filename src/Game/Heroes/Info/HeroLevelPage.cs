namespace Bannerhall.Game;

/// <summary>Levels: books from the bag turn into experience.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_shengji_go")]
public sealed partial class HeroLevelPage : HeroPage
{
    const int AtHighest = 10026, AtPlayersLevel = 10027;
    const int RisingSound = 234;
    const uint Milestone = 10;
    const float SecondsOfRun = 0.8f;

    [At] SceneObject Grid_shengji_anniu_go;

    readonly List<HeroBook> books = [];

    // What the running bar shows.
    bool _isPlayingUpgrade;
    uint _beforHeroLv;
    float _beforHeroExp, _upgradeSpeed;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        books.AddRange(Rows<HeroBook>(Grid_shengji_anniu_go));
        Button_one_go.OnEachTap(() => Upgrade(1));
        Button_five_go.OnEachTap(() => Upgrade(5));
    }

    public override void Refresh()
    {
        var isMax = Hero.lv >= Roster.HERO_MAX_LEVEL;
        Label_sjLevel_txt.Text = Text(Texts.Level, Hero.lv);
        levelTarget_txt.Text = $"{(isMax ? Hero.lv : Hero.lv + 1)}";
        long[] now = [Hero.attack, Hero.hp, Hero.phy_def, Hero.mag_def];
        var (arrows, values) = Next(now, isMax ? now : Grown(Hero.GetUpgradeAddAtack(Hero.lv), Hero.GetUpgradeAddHp(Hero.lv),
            Hero.GetUpgradeAddPhyDef(Hero.lv), Hero.GetUpgradeAddMagDef(Hero.lv)));
        Label_sjValueL_txt.Text = Lines([.. now]);
        Label_sjValueR_txt.Text = isMax ? Lines(Max, Max, Max, Max) : Lines(values);
        levelArrows_txt.Text = Lines(arrows);
        for (var i = 0; i < books.Count; i++) books[i].Show(Roster.SHENGJI_PROP_ARR[i]);
        var isHeldBack = !isMax && Hero.lv >= Player.Level;
        foreach (var button in new[] { Button_one_go, Button_five_go }) JSUtil.SetButtonState(button, !isMax && !isHeldBack, isActiveCollider: true);
        tip_txt.Text = isHeldBack ? JSUtil.GetOrangeTxt($"主公升到{Hero.lv + 1}级，武将才能再升") : Text(isMax ? AtHighest : AtPlayersLevel);
        if (!_isPlayingUpgrade) ShowExperience(Hero.exp, ExperienceOf(Hero.lv));
    }

    public override void Listen(EventListeners on) => on.Add(MsgHero.LevelRaised, StartRun);

    /// <summary>The bar runs for the hero who was raised, not for the one shown since.</summary>
    public override void HeroChanged() => (_beforHeroLv, _beforHeroExp) = (Hero.lv, Hero.exp);

    public override void Left() => _isPlayingUpgrade = false;

    /// <summary>Lets the bar run up through the levels that were gained.</summary>
    public override void Update()
    {
        if (!_isPlayingUpgrade) return;
        var full = ExperienceOf(_beforHeroLv);
        _beforHeroExp += _upgradeSpeed * RunningGame.Current.Clock.Delta;
        if (_beforHeroLv < Hero.lv && _beforHeroExp >= full) (_beforHeroLv, _beforHeroExp) = (_beforHeroLv + 1, 0);
        else if (_beforHeroLv >= Hero.lv && _beforHeroExp >= Hero.exp)
        {
            _isPlayingUpgrade = false;
            Refresh();
            return;
        }
        ShowExperience((uint)_beforHeroExp, ExperienceOf(_beforHeroLv));
    }

    void Upgrade(uint levels)
    {
        if (Hero.lv >= Roster.HERO_MAX_LEVEL) Say(AtHighest);
        else if (Hero.lv >= Player.Level) Say(AtPlayersLevel);
        else if (Roster.ExperienceInBag + Hero.exp < ExperienceOf(Hero.lv)) ShowSources((int)Roster.SHENGJI_PROP_ARR[0]);
        else
        {
            if (!_isPlayingUpgrade) (_beforHeroLv, _beforHeroExp, Hero.levelBefore) = (Hero.lv, Hero.exp, Hero.lv);
            Player._curHero = Hero;
            MsgHero.Instance.ReqHeroShengji(Hero.id, levels);
        }
    }

    void StartRun()
    {
        // Every tenth level is a reason to look up, while the player still looks at him.
        var raised = Hero;
        if (raised.lv / Milestone > _beforHeroLv / Milestone)
            screen.Later(SecondsOfRun, () =>
            {
                if (Hero == raised) Screens.OpenHeroShengjiFace();
            });
        jingyantiao_ps.Burst();
        screen.PlayEffect_renwushengji();
        ZAD.SoundMgr.PlaySound(RisingSound);
        var way = 0L;
        for (var level = _beforHeroLv; level <= Hero.lv; level++) way += ExperienceOf(level);
        _upgradeSpeed = Math.Max(1, way - _beforHeroExp) / SecondsOfRun;
        _isPlayingUpgrade = true;
    }

    void ShowExperience(uint exp, uint full)
    {
        var isMax = Hero.lv >= Roster.HERO_MAX_LEVEL;
        Label_shengjiExp_txt.Text = isMax ? "0/0" : $"{exp}/{full}";
        Slider_hero_exp_sdr.Value = isMax || full == 0 ? 0 : Math.Min(1, exp / (float)full);
    }

    uint ExperienceOf(uint level) => (uint)Math.Max(0, Hero.GetHeroUpgraeCfg((int)level)?.exp ?? 0);
}

/// <summary>A kind of books, or of another item that gives experience, and how many are left.</summary>
public class HeroBook : ItemBase
{
    InstanceIconItem icon = null!;
    SceneObject plus = null!;
    uint item;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(viewGO, IconType.Icon_goods);
        plus = viewGO.Find("Effect_jiahao")!;
        viewGO.OnTap(() => Screens.OpenPropGetwayFace(item));
    }

    public virtual void Show(uint id)
    {
        item = id;
        var held = Bag.GetPropUnitCount(id);
        plus.Active = held == 0;
        icon.SetIconType(id, (UI_Icon _) =>
        {
            icon.GoodsIcon!.SetGoodNum();
            icon.GoodsIcon.SetColor(held > 0);
        });
    }
}
