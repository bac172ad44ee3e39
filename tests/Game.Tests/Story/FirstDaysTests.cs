using System.Globalization;

namespace Bannerhall.Game.Tests;

/// <summary>
/// From the registration on, as far as the game's own words lead: hands, red dots, the way on, and what a defeat advises.
/// Nothing is given.
/// </summary>
public sealed class FirstDaysTests : NewcomerTest
{
    const int Squad = 4, Goal = 25;
    const int BagPlaces = 24;
    const double LongestSilence = 8, LongestRoad = 400;      // minutes
    const int Curiosity = 1;      // how often one dot is looked at until the next level

    readonly Dictionary<string, int> looked = [];
    readonly HashSet<string> met = [];
    readonly List<string> diary = [];
    uint level;
    int stage, taps, unpacked;
    double began, noted;
    string? tapped;
    bool isToldToSweep;
    uint? substitute;

    double Minutes => (game.Clock.Time - began) / 60;

    void Note(string what)
    {
        noted = Minutes;
        diary.Add(string.Create(CultureInfo.InvariantCulture, $"{Minutes,6:0.0}  level {Player.Level,2}  power {Player.Power,6}  {what}"));
        File.AppendAllText("/tmp/newcomer-diary.txt", diary[^1] + "\n");
    }

    void Observe()
    {
        if (Player.Level != level)
        {
            level = Player.Level;
            looked.Clear();
            (isToldToSweep, unpacked) = (false, 0);
            Note($"level {level} heroes {string.Join(' ', ZORUR.GameDataMgr.heroData.GetHeroList(HERO_COUNTRY.HC_ALL, false).Select(static h => $"{h.id}:{h.lv}/{h.quatily}/{h.starLevel}{(h.IsPlaced ? "*" : "")}={h.power} w{h.wearEquipList.Count(static e => e is not null)}"))} tokens {ZORUR.GameDataMgr.propData.GetPropUnitInCfg(1130005, 0).num} {ZORUR.GameDataMgr.propData.GetPropUnitInCfg(1130006, 0).num} pills {ZORUR.GameDataMgr.propData.GetPropUnitInCfg(1130003, 0).num}");
        }
        if (Levels.NewOpenCheckID != stage)
        {
            if (stage > 0) Note($"won {stage}, {Levels.GetCheckPointUnit((uint)stage).stars} stars, stamina {Player.Tili}, copper {Player.Copper}, gold {Player.Gold}");
            stage = Levels.NewOpenCheckID;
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
            return;
        }
        if (IsWatching)
        {
            for (var place = 0; place < Squad; place++) if ((problem = hand.Tap($"CombatUI/Skills_go/{place}")) == null) taps++;      // as his first lesson told
            return;
        }
        if (IsShown("LoseUI"))
        {
            Note($"LOST {Levels.curMapID}: {taps} taps, {problem}, {string.Join(' ', Player.Fighting!.Where(static place => place.heroID > 0).Select(static place => $"{place.heroID}:{ZORUR.GameDataMgr.heroData.GetHeroUnit((uint)place.heroID)?.lv}"))}");
            taps = 0;
            var advice = hand.Text("LoseUI/Label_title")!;
            Note(advice);
            isToldToSweep = advice.Contains("扫荡", StringComparison.Ordinal);
            looked.Clear();      // he looks at everything again
            hand.Tap(advice.Contains("换上", StringComparison.Ordinal) ? "Sprite_mingge_sp" : "Sprite_Hero_sp");
            substitute = advice.Contains("换上", StringComparison.Ordinal) ? ZORUR.GameDataMgr.heroData.Substitute?.Placed.id : null;
            return;
        }
        if (substitute is { } tired && IsShown("TeamFace"))
        {
            Note($"exchange {tired}: {hand.Tap($"ID_{tired}")}");
            Watch(0.3);
            Note($"  {hand.Tap("Button_teamSelect_sp")}");
            substitute = null;
            return;
        }
        if (isToldToSweep && Sweep() || Continue() || Unpack() || Look(Claims) || Look(Dots) || IsShown("DialogFace") && Look(Answers, int.MaxValue) || Look(Crosses, int.MaxValue)) return;
        WalkOn();
    }

    static IEnumerable<UiRect> Claims() => Reading("去布阵", "领取", "一键领取", "全部领取", "召唤", "上阵", "招募一次", "再招一次", "升5级", "升1级", "升阶", "升星", "升级", "一键换装", "一键强化", "确定");
    static IEnumerable<UiRect> Answers() => Reading("继续出征", "直接出征", "确定", "取消");
    static IEnumerable<UiRect> Reading(params string[] words) => UiRoot.Current!.Object.GetAllBelow<Label>().Where(label => Array.IndexOf(words, label.Text) >= 0);

    static IEnumerable<UiRect> Dots() => UiRoot.Current!.Object.GetAllBelow<Sprite>().Where(static sprite => sprite.SpriteName == "ui/dot");
    static IEnumerable<UiRect> Crosses() => UiRoot.Current!.Object.GetAllBelow<Sprite>().Where(static sprite => sprite.SpriteName == "ui/close");

    /// <summary>Uses what the bag holds, place by place, as his lesson told.</summary>
    bool Unpack()
    {
        if (hand.Tap("EquipUsingPropFace/Button_using_btn") == null) return true;
        if (unpacked >= BagPlaces || !IsShown("Grid_prop_go") || hand.Tap($"Grid_prop_go/{unpacked++}") != null) return false;
        Watch(0.2);
        hand.Tap("PropDetail_BG/Button_use");
        return true;
    }

    /// <summary>Sweeps the last stage that was passed with three stars, as the lost battle has advised.</summary>
    bool Sweep()
    {
        if (IsShown("SceSweepFace")) return Array.Exists(["SceSweepFace/SpriteBG_go", "Button_ok_go", "SceSweepFace/Button_close_go"], name => hand.Tap(name) == null);
        if (IsShown("SceneInfoFace")) return hand.Tap("SceneInfoFace/Button_sweep_one_go") == null;
        if (!IsShown("SceneFace")) return false;
        for (var id = (uint)stage - 1; id > 1000; id--)
            if (Levels.GetCheckPointUnit(id) is { stars: 3, cfg: { } row } && hand.Tap($"{row.name}-{id}/big_sce") == null) return true;
        return false;
    }

    /// <summary>Taps what calls for it, unless that was done often since the last level.</summary>
    bool Look(Func<IEnumerable<UiRect>> calls, int often = Curiosity)
    {
        foreach (var call in calls())
        {
            if (call.FinalAlpha <= 0) continue;
            var button = call.Object;
            while (button is not null && button.Get<BoxCollider>() is null) button = button.Parent;
            if (button is null || calls.Method.Name == nameof(Claims) && button.Name.Contains("_tag_", StringComparison.Ordinal)) continue;      // a tab says what its page is for
            var name = $"{button}/{ZORUR.GameDataMgr.heroData.CurSeleteHeroId}/";      // rows have the same names
            for (var above = button; above is not null; above = above.Parent) name += above.Transform.SiblingIndex + ".";
            if (looked.GetValueOrDefault(name) >= often || hand.Tap(button) != null) continue;
            tapped = name;
            looked[name] = looked.GetValueOrDefault(name) + 1;
            if (often == Curiosity) Note($"{calls.Method.Name} {string.Join('/', name.Split('/')[^Math.Min(4, name.Split('/').Length)..])}");
            Watch(0.3);
            return true;
        }
        return false;
    }

    [Fact]
    public void The_game_alone_leads_into_the_second_chapter()
    {
        Enter();
        began = game.Clock.Time;
        while (Player.Level < Goal)
        {
            GoOn();
            Assert.True(Minutes - noted < LongestSilence, $"stuck at level {Player.Level}, stage {Levels.NewOpenCheckID}, step {Step?.guideId}, screens {string.Join(' ', ZORUR.UIMgr.Opened)}, locks {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}, tapped {tapped}, {problem}; his diary ends\n{string.Join('\n', diary.TakeLast(12))}");
            Assert.True(Minutes < LongestRoad, $"no level {Goal} after {Minutes} minutes; his diary\n{string.Join('\n', diary)}");
        }
    }
}
