using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/HallOfFameUI/HallOfFameChallengeFace")]
public partial class HallOfFameChallengeUIPanel : PanelBase;

/// <summary>A master of the hall: his line-up, his strength and items, what beating him brings, and the way into the fight.</summary>
[Screen(PanelID.HallOfFameChallengeFace)]
public sealed partial class HallOfFameChallengeFaceMdt : MediatorBase<HallOfFameChallengeUIPanel>, IZUpdate
{
    public static readonly GameEvent<bool> HALLOFGAMECHALLENGE_PANEL = new(nameof(HALLOFGAMECHALLENGE_PANEL));

    const int Help = 50403, BeatenLevels = 50400, AttemptsLeft = 50147;
    const int WinAtOnce = 254, IsBeaten = 50409, NotReadYet = 50417;

    // On the turntable, in metres: where his four heroes stand. The eye looks past them, to leave room for his page.
    const float Aside = 2.15f, ModelSize = 1.15f, GlowHeight = 0.9f;
    static readonly Vector3[] places = [new(0.8f, 0, 4), new(-0.65f, 0, 3.9f), new(2.25f, 0, 2.3f), new(-1.85f, 0, 2.4f)];

    // A level that the master has gained: sparks gather before the figures, fly into the bars, and make them grow.
    const float SparksAfter = 0.5f, FlyAfter = 1, ArriveAfter = 2, EndsAfter = 3.5f;
    static readonly (int Left, int Right, int Bottom, int Top) sparksArea = (-700, -160, -260, 60);

    static readonly string[] badges = ["kunan", "putong", "rongyi"];

    MasterInfo master = new();
    List<StrengthBar> bars = [];
    List<HOFSkillsItem> skills = [];
    readonly HallStage hall = new();
    HallFigure[] models = [];
    InstanceIconItem[] rewards = [];
    bool isEasy;

    public override int needPanelNum => 10;

    static HallOfFameData Hall => ZORUR.GameDataMgr.hallOfFameData;
    HeroUnit[] Fighters =>
        Other == null
            ? []
            : [.. Other.heroInfoDic.Values.Where(static hero => hero.location is >= 1 and <= PlayerData.FIGHT_HERO_NUM).OrderBy(static hero => hero.location)];
    OtherPlayer? Other => Player.currentOtherPlayer is { } other && other.roleId == master.roleid ? other : null;

    /// <summary>As the screen last showed him: news change the master himself.</summary>
    bool wasBeaten;

    /// <summary>He has gained a level, which shows as soon as no prizes cover it; or it shows just now.</summary>
    bool willGrow, isGrowing;

    static bool ArePrizesShown => ZORUR.UIMgr.IsExpected(PanelID.HallOfFameRewardFace) || ZORUR.UIMgr.IsExpected(PanelID.RewardsBaoXiangFace);

    public void SetData(MasterInfo master) => this.master = master;

    public override void OnInit()
    {
        bars = ItemBase.Rows<StrengthBar>(view.bars_go);
        skills = ItemBase.Rows<HOFSkillsItem>(view.items_go);
        models = [.. places.Select(_ => new HallFigure(hall))];
        rewards = [.. view.rewards_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.ChallengeRules), Text(Help)));
        view.benzhen_sp.OnTap(Screens.OpenHallOfFamePropInfoFace);
        view.Button_close_go.OnTap(Screens.CloseHallOfFameChallengeFace);
        view.SpriteHuawen_go.OnTap(() =>
        {
            if (Other == null) Say(NotReadYet);
            else Screens.OpenTeamFace(master.roleid, 0);
        });
        view.challenge_sp.OnTapOnce(Challenge);
    }

    public override void OnOpen()
    {
        HALLOFGAMECHALLENGE_PANEL.Raise(true);
        UpdateWhileOpen(this);
        hall.Open();
        hall.LookAside(Aside);
        (willGrow, isGrowing) = (false, false);
        While(open: MsgHero.ProfileTold, () =>
        {
            if (Other is { } other) ShowPlayer(other);
        });
        While(open: MsgHallOfFame.HALLOFFAME_14401, () =>
        {
            master = Hall.GetMasterInfoByRank(master.grade) ?? master;
            if (!wasBeaten) master.isFinishEffect = master.IsLastLevel;      // also when he fell without a fight
            ShowMaster();
        });
        view.finishEffect_go.Active = false;
        HideEffects();
        ShowMaster();
        MsgHero.Instance.ReqCheckPlayerInfo(master.roleid);
        if (Hall.TakeVictory()) Screens.OpenHallOfFameRewardFaceMdt();
    }

    void ShowMaster()
    {
        view.name_txt.Text = master.name;
        (view.pjcs_txt.Text, view.sycs_txt.Text) = (Text(BeatenLevels), Text(AttemptsLeft));
        view.pjcs_lb.Text = $"{master.Beaten}";
        var most = Setting(Config.fame_attempts);
        view.sycs_lb.Text = $"{most - Hall.times}/{most}";
        if (master is { defeat: true, isFinishEffect: true }) view.finishEffect_go.Active = true;
        master.isFinishEffect = false;
        wasBeaten = master.defeat;
        JSUtil.SetHui(view.challenge_sp, !master.defeat && Hall.times < most);
        ShowRewards();
        ShowStrength();
        if (Other is { } other) ShowPlayer(other);
    }

    void ShowRewards()
    {
        if (master.Reward is not { } row) return;
        var items = new[] { (row.item1, row.item1_Num), (row.item2, row.item2_Num), (row.item3, row.item3_Num) };
        foreach (var (slot, (item, count)) in rewards.Zip(items))
            slot.ShowGoods((uint)item, (uint)count);
        rewards[^1].ShowKind((uint)row.items4);      // drawn: several may come, or a book
    }

    /// <summary>A level that the master has just gained is seen to come: the bars grow, and his items change.</summary>
    void ShowStrength()
    {
        if (isGrowing) return;
        var hasRisen = master is { upLevelAttrInfo: not null, defeat: false };
        var full = master.baseCfg?.max_ratio ?? 1;
        foreach (var ((bar, now), before) in bars.Zip(master.Strength.All).Zip(master.StrengthBefore.All))
            bar.Show(hasRisen ? before : now, now, full, hasRisen ? ArriveAfter : 0);
        ShowItems(hasRisen ? master.cacheItemInfos : master.iteminfos);
        willGrow = hasRisen;
    }

    void Celebrate()
    {
        (willGrow, isGrowing, master.upLevelAttrInfo) = (false, true, null);
        var sparks = view.sparks_go.Transform;
        foreach (var (glow, i) in view.levelUpEffects_go.Transform.Children.Select(static (child, i) => (child, i)))
        {
            glow.Object.Active = i < Fighters.Length;
            if (models[i].Foot is { } foot) glow.Position = JSUtil.WorldToNgui(foot + Vector3.UnitY * GlowHeight);
        }
        After(SparksAfter, () =>
        {
            foreach (var spark in sparks.Children)
            {
                spark.LocalPosition = new Vector3(Random.Shared.Next(sparksArea.Left, sparksArea.Right),
                    Random.Shared.Next(sparksArea.Bottom, sparksArea.Top), 0);
                spark.Object.Active = true;
            }
        });
        After(FlyAfter, () =>
        {
            foreach (var (spark, bar) in sparks.Children.Zip(bars))
                ObjectTweens.MoveTo(spark.Object, sparks.ToLocal(bar.mTransform!.Position), ArriveAfter - FlyAfter, ease: Ease.In);
        });
        After(ArriveAfter, () =>
        {
            ShowAll(view.sparks_go, false);
            ShowAll(view.skillEffects_go, true);
            ShowItems(master.iteminfos);
        });
        After(EndsAfter, () =>
        {
            HideEffects();
            isGrowing = false;
            ShowStrength();
        });
    }

    void HideEffects()
    {
        foreach (var effects in new[] { view.levelUpEffects_go, view.sparks_go, view.skillEffects_go }) ShowAll(effects, false);
    }

    static void ShowAll(SceneObject effects, bool isShown)
    {
        foreach (var effect in effects.Transform.Children) effect.Object.Active = isShown;
    }

    void ShowItems(FameItemRecord[] items)
    {
        for (var i = 0; i < skills.Count; i++) skills[i].Show(items.ElementAtOrDefault(i));
    }

    void ShowPlayer(OtherPlayer other)
    {
        var heroes = Fighters;
        for (var i = 0; i < models.Length; i++)
        {
            models[i].Show(heroes.ElementAtOrDefault(i)?.ResourcesName ?? "");
            models[i].Stand(places[i], 0, ModelSize);
            models[i].Light(isLit: true, master.defeat);
        }
        view.power_txt.Text = $"{(int)master.Strength.PowerOf(other.power)}";
        var ease = HallOfFameData.EaseOf(master.Strength, Player.Power, other.power);
        isEasy = ease == badges.Length - 1;
        view.difficulty_sp.SpriteName = badges[ease];
        view.challenge_txt.Text = Text(isEasy ? WinAtOnce : Texts.Challenge);
    }

    void Challenge()
    {
        if (master.defeat) Say(IsBeaten);
        else if (Other is not { } other) Say(NotReadYet);
        else if (isEasy) MsgHallOfFame.Instance.Req14409(master.grade);
        else Enter(other);
    }

    /// <summary>Each side brings a special unit, whose skills are those of its items.</summary>
    void Enter(OtherPlayer other)
    {
        const float whole = 10_000;
        var items = master.iteminfos.Select(static item => (Item: item, Row: CfgMgr.Instance.GetHallofFameItemsCfg((int)item.itemID)))
            .Where(static it => it.Row != null).ToArray();
        var strength = master.Strength;
        other.devilSkillData = new()
        {
            skills = Join(items, static it => it.Row!.skill_id_monster), skillLvs = Join(items, static it => it.Item.level),
            ais = string.Join(',', items.Select(static it => it.Row!.AiCondition).Where(static rule => rule != "")),
            atkPower = strength.Attack / whole, hp = strength.Hp / whole, PD = strength.PhyDef / whole, MD = strength.MagDef / whole,
        };
        var carried = Player.fictitiousHeroData.Where(static item => item.hfItemCfg is { skill_id_hero: > 0 })
            .DistinctBy(static item => item.hfItemCfg!.skill_id_hero).ToArray();
        Player.devilSkillData = new()
        {
            skills = Join(carried, static item => item.hfItemCfg!.skill_id_hero), skillLvs = Join(carried, static item => item.itemInfo.level)
        };
        Temper(other);
        Hall.currentFightMasterInfo = master;
        ZORUR.LevelMgr.EnterCheckPoint((uint)(master.Reward?.checkpointid ?? 0));

        static string Join<T>(IEnumerable<T> all, Func<T, long> number) =>
            string.Join(',', all.Select(one => number(one).ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>A master's strength is counted in attributes, so his skills are trained no better than the challenger's best.</summary>
    static void Temper(OtherPlayer other)
    {
        var best = Roster.GetHeroListFighting().SelectMany(static hero => hero.skillList)
            .Select(static skill => skill.level).Append(1u).Max();
        foreach (var skill in other.heroInfoDic.Values.SelectMany(static hero => hero.skillList)) skill.level = Math.Min(skill.level, best);
    }

    public void ZUpdate()
    {
        if (willGrow && !ArePrizesShown) Celebrate();
        if (!willGrow) bars.ForEach(static bar => bar.Grow(RunningGame.Current.Clock.Delta));
    }

    public override void OnClose()
    {
        foreach (var model in models) model.IsShown = false;
        hall.LookAside(0);
        HALLOFGAMECHALLENGE_PANEL.Raise(false);
    }

    public override void OnDestroy()
    {
        foreach (var model in models) model.Remove();
    }
}

/// <summary>One attribute of a master: a bar that can be seen to grow.</summary>
[Template("UI/HallOfFameUI/HallOfFameChallengeFace", "bars_go/attack")]
public sealed partial class StrengthBar : ItemBase
{
    const int Share = 50408;
    const float Speed = 0.3f;      // of a whole bar in a second

    float value, target, full = 1, waits;

    public void Show(float from, float to, float full, float after)
    {
        (value, target, this.full, waits) = (from, to, Math.Max(1, full), after);
        effect_go.Active = false;
        Draw();
    }

    public void Grow(float passed)
    {
        if (value >= target || (waits -= passed) > 0) return;
        value = Math.Min(target, value + Speed * full * passed);
        effect_go.Active = value < target;
        Draw();
    }

    void Draw()
    {
        value_sp.FillAmount = value / full;
        value_txt.Text = Text(Share, (int)(value / 100));
    }
}
