using System.Globalization;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>
/// From the registration on, as far as the game's own words lead: hands, red dots, the way on, and what a defeat advises.
/// Nothing is given. Only the server's clock moves from one day to the next.
/// </summary>
public abstract class FirstDays : NewcomerTest
{
    const int Squad = 4, BagPlaces = 24, HoursAway = 22, OnceCosts = 10, OftenCosts = 50;
    const double LongestSilence = 20, Evening = 60;      // minutes
    const double LongestRun = 2;      // seconds that the light takes along its bar
    /// <summary>What he looked at since the last level; a defeat makes him look again.</summary>
    readonly HashSet<string> looked = [];
    readonly HashSet<string> met = [];
    readonly List<string> diary = [];
    uint level;
    int stage, unpacked;
    double today, before, noted;
    bool isToldToSweep, isToTrain;
    string? substitute;      // whom he was told to send

    int day = 1;

    double Minutes => before + today;

    /// <param name="goal">A level.</param>
    /// <param name="longest">Minutes of play.</param>
    protected void PlayTo(int goal, double longest)
    {
        Enter();
        while (Mirror.Level < goal)
        {
            GoOn();
            today = game.Clock.Time / 60;
            Assert.True(Minutes - noted < LongestSilence && Losses <= Patience && Minutes < longest,
                $"stuck at level {Mirror.Level}, stage {Levels.NewOpenCheckID}, step {Step?.guideId}, screens {string.Join(' ', ZORUR.UIMgr.Opened)}, "
                    + $"locks {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}, {problem}; his diary\n{string.Join('\n', diary)}");
            var isTired = Mirror.Tili < OnceCosts && Shows("SceneFace") && Target is null;
            if (isTired || today > Evening && Shows("MainUI")) SleepOver(HoursAway);
        }
    }

    /// <summary>Ends the program and comes back later.</summary>
    protected void SleepOver(int hours)
    {
        Note($"leaves for {hours} hours, stamina {Mirror.Tili}");
        before += today;
        today = 0;
        Assert.True(DeveloperCommands.Run(server, "云岚", "three words", $"hours {hours}"));
        Restart();
        Until(() => Text("Label_cur_accounts_txt") == "云岚" && Text("Label_area_name_txt") == "群英会");
        EnterCity(isGuided: true);
        looked.Clear();
        if (hours >= HoursAway) day++;
    }

    protected void Note(string what)
    {
        noted = Minutes;
        diary.Add(string.Create(CultureInfo.InvariantCulture,
            $"{GetType().Name[..5]} day {day} {Minutes,6:0.0}  level {Mirror.Level,2}  power {Mirror.Power,6}  {what}"));
        if (Environment.GetEnvironmentVariable("BANNERHALL_DIARY") is { Length: > 0 } file) File.AppendAllText(file, diary[^1] + "\n");
    }

    void Observe()
    {
        if (Mirror.Level != level)
        {
            level = Mirror.Level;
            looked.Clear();
            (isToldToSweep, unpacked) = (false, 0);
            Note($"level {level}");
        }
        if (stage == 0) stage = Levels.NewOpenCheckID;
        if (Levels.IsPassLevel(stage))
        {
            Note($"won {stage}, {Levels.GetCheckPointUnit((uint)stage).stars} stars, stamina {Mirror.Tili}, copper {Mirror.Copper}, gold {Mirror.Gold}");
            (stage, Losses, Worst) = (stage + 1, 0, 100);
        }
        foreach (var screen in ZORUR.UIMgr.Opened)
            if (met.Add($"{screen}")) Note($"first {screen}");
    }

    protected override void GoOn()
    {
        Watch(0.5);
        Observe();
        if (Target is not null)
        {
            Note($"hand: {Step!.cfg.des}");
            FollowHand();
        }
        else if (TapsTheField()) Note($"hand: {seen[^1]}");
        else if (IsWatching) Fight();
        else if (Shows("LoseUI")) TakeAdvice(Text("LoseUI/Label_title")!);
        else
            if (!(substitute is not null && Exchange() || isToTrain && Train() || isToldToSweep && Sweep() || Continue() || Trains && Unpack() || Look(Calls)
                || Look(Dots) || Shows("DialogFace") && Look(Answers) || Look(Crosses) || AskAtTheGate())) WalkOn();
    }

    /// <summary>Whether he goes on doing what his second lesson in battle told.</summary>
    protected virtual bool RaisesBanner => true;

    /// <summary>How often he has lost in this stage.</summary>
    protected int Losses { get; private set; }

    /// <summary>How often he loses in one place: by then what the game advises should have helped.</summary>
    protected virtual int Patience => 8;

    /// <summary>Whether he makes his heroes stronger beyond what a hand makes him do.</summary>
    protected virtual bool Trains => true;

    /// <summary>The least health that the squad had left in this stage, in percent.</summary>
    protected int Worst { get; private set; } = 100;

    void Fight()
    {
        if (GameMgr.instance is { isBattleStart: true, isBattleEnd: false } && HeroMgr.instance.GetAllHeros() is { Count: > 0 } squad)
            Worst = Math.Min(Worst, (int)(100 * squad.Sum(static hero => hero.hp / hero.maxHp) / Roster.GetHeroListFighting().Count()));
        var banner = ZAD.TeamSkillMgr;
        if (banner.isUseingSkill) TapAtTheMark(banner);
        else if (!RaisesBanner || banner.rageRate < 1 || hand.Tap("TeamSkill_go/Property_sp") != null)
            for (var place = 0; place < Squad; place++)      // as his first lesson told
                if (hand.Tap($"CombatUI/Skills_go/{place}") == null) Watch(0.1);
    }

    void TapAtTheMark(TeamSkillMgr banner)
    {
        for (var waited = 0.0; waited < LongestRun && banner.curUseingSkill is { IsTimed: true } && Target is null; waited += Frame)
        {
            if (banner.isCanClick && banner.progresslei >= banner.gradePoint) break;
            game.Step(Frame);
        }
        if (Target is null) hand.Tap("TeamSkill_go/full_sp");
    }

    /// <summary>Where the road is closed he taps the next stage, or the way to the next chapter, and is told what it waits for.</summary>
    bool AskAtTheGate()
    {
        if (Levels.NewOpenCheckID > 0 || !Shows("SceneFace")) return false;
        if (hand.Tap($"{Levels.GetCheckPointUnit((uint)stage).cfg?.name}-{stage}/big_sce") != null && hand.Tap("Panel_dikuang_pn/Button_right_go") != null)
            return false;
        Watch(0.3);
        isToldToSweep = hand.Reads("升级最快");
        if (isToldToSweep) Note("the road is closed, and he is told to sweep");
        return true;
    }

    void TakeAdvice(string advice)
    {
        var better = Roster.Substitute;
        substitute = better is { Waiting.config.name: var name } && advice.StartsWith(name, StringComparison.Ordinal) ? name : null;
        isToldToSweep = advice.Contains("扫荡", StringComparison.Ordinal);
        if (hand.Tap(advice.Contains("调整阵容", StringComparison.Ordinal) ? "Sprite_mingge_sp" : "Sprite_Hero_sp") != null) return;
        var (heroes, recommended) = (Roster, CfgMgr.Instance.GetCheckpointCfg((int)Levels.curMapID)?.power);
        Note($"LOST {Levels.curMapID}, which names {recommended}: {advice}; "
            + $"squad {string.Join(' ', heroes.GetHeroListFighting().Select(static hero => $"{hero.config.name} {hero.lv}"))}, books {heroes.ExperienceInBag}");
        Losses++;
        looked.Clear();
        Watch(1);
    }

    /// <summary>Puts the hero whom the defeat has named into the place of the weakest.</summary>
    bool Exchange()
    {
        if (Shows("HeroFace"))
        {
            // a hero who has grown carries his grade behind his name
            if (hand.Find("HeroFace")!.GetAllBelow<Label>().FirstOrDefault(label => label.Object.Name == "Label_name"
                && label.Text.Contains(substitute!, StringComparison.Ordinal)) is not { } name)
            {
                // he has looked at one country before
                if (Roster.curHeroPanelTog != HERO_COUNTRY.HC_ALL) return hand.Tap("Button_quanbu_go") == null;
                substitute = null;      // he has his place already
                return false;
            }
            var row = Reach(name.Object);
            while (row.Name != "SpriteBG") row = row.Parent!;
            if (hand.Tap(row.Find("Obj_heroChip/Button_operation")!) == null) (substitute, isToTrain) = (null, true);
            return true;
        }
        if (!Shows("TeamFace") || Roster.Substitute is not { } better) return false;
        if (hand.Tap($"ID_{better.Placed.id}") != null) return false;
        Watch(0.3);
        return hand.Tap("Button_teamSelect_sp") == null;
    }

    SceneObject? found;

    /// <summary>Who was found before and could not be tapped stands beyond the list's edge: the wheel brings him.</summary>
    SceneObject Reach(SceneObject name)
    {
        if (name == found) name.GetAbove<ScrollView>()?.Scroll(-1);
        return found = name;
    }

    /// <summary>And whoever has just taken a place goes on to his books.</summary>
    bool Train()
    {
        if (!Shows("TeamFace") || hand.Tap("Button_RiseUP_sp") != null) return false;
        isToTrain = false;
        return true;
    }

    static readonly string[] gifts = ["去布阵", "领取", "一键领取", "全部领取", "召唤", "上阵", "招募一次", "再招一次", "确定"];
    static readonly string[] trainings = ["升5级", "升1级", "升阶", "升星", "升级", "一键换装", "一键强化"];

    IEnumerable<UiRect> Calls() => Reading(Trains ? [.. gifts, .. trainings] : gifts)
        .Where(static label => label.Object.Parent?.Name.Contains("_tag_", StringComparison.Ordinal) == false);      // a tab says what its page is for
    static IEnumerable<UiRect> Answers() => Reading("继续出征", "直接出征", "确定", "取消");
    static IEnumerable<UiRect> Reading(params string[] words) =>
        UiRoot.Current!.Object.GetAllBelow<Label>().Where(label => Array.IndexOf(words, label.Text) >= 0);

    // first what a page holds, then its tabs
    IEnumerable<UiRect> Dots() => Pictured("ui/dot").Where(dot => Trains || !Trainings(dot)).OrderBy(static dot => dot.Object.GetAbove<ScrollView>() is null);
    static bool Trainings(UiRect dot) =>
        dot.Object.GetAbove<BoxCollider>() is { Object: var button }
            && button.GetAllBelow<Label>().Any(static label => Array.IndexOf(trainings, label.Text) >= 0);
    static IEnumerable<UiRect> Crosses() => Pictured("ui/close");
    static IEnumerable<UiRect> Pictured(string picture) => UiRoot.Current!.Object.GetAllBelow<Sprite>().Where(sprite => sprite.SpriteName == picture);

    /// <summary>Uses what the bag holds, place by place, as his lesson told.</summary>
    bool Unpack()
    {
        if (hand.Tap("EquipUsingPropFace/Button_using_btn") == null) return true;
        if (unpacked >= BagPlaces || !Shows("Grid_prop_go") || hand.Tap($"Grid_prop_go/{unpacked++}") != null) return false;
        Watch(0.2);
        hand.Tap("PropDetail_BG/Button_use");
        return true;
    }

    /// <summary>Sweeps the last stage that was passed with three stars, as the lost battle has advised; ten times where he can.</summary>
    bool Sweep()
    {
        if (Shows("SceSweepFace"))
            return Array.Exists([Mirror.Tili < OftenCosts ? "Button_ok_go" : "Button_once_go", "SceSweepFace/SpriteBG_go", "SceSweepFace/Button_close_go"],
                name => hand.Tap(name) == null);
        if (Shows("SceneInfoFace")) return hand.Tap($"Obj_sweep/Button_sweep_{(Mirror.Level < 10 || Mirror.Tili < OftenCosts ? "one" : "ten")}_go") == null;
        if (!Shows("SceneFace")) return false;
        for (var id = (uint)stage - 1; id > 1000; id--)
            if (Levels.GetCheckPointUnit(id) is { stars: 3, cfg: { } row } && hand.Tap($"{row.name}-{id}/big_sce") == null) return true;
        return hand.Tap("Panel_dikuang_pn/Button_left_go") == null;
    }

    /// <summary>
    /// Taps what calls for it, once a level for each hero, and again as long as it makes him stronger. Windows are closed and questions answered always.
    /// </summary>
    bool Look(Func<IEnumerable<UiRect>> calls)
    {
        foreach (var call in calls())
        {
            if (call.FinalAlpha <= 0) continue;
            var button = call.Object;
            while (button is not null && button.Get<BoxCollider>() is null) button = button.Parent;
            if (button is null) continue;
            var place = $"{Roster.CurSeleteHeroId}";
            for (var above = button; above is not null; above = above.Parent) place += $"/{above.Name}.{above.Transform.SiblingIndex}";
            var (isOnce, power) = (calls == Calls || calls == Dots, Mirror.Power);
            if (isOnce && looked.Contains(place) || hand.Tap(button) != null) continue;
            Watch(0.3);
            if (Mirror.Power <= power) looked.Add(place);
            return true;
        }
        return false;
    }
}
