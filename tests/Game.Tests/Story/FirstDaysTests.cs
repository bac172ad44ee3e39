using System.Globalization;

namespace Bannerhall.Game.Tests;

/// <summary>
/// From the registration on, as far as the game's own words lead: hands, red dots, the way on, and what a defeat advises.
/// Nothing is given.
/// </summary>
public sealed class FirstDaysTests : NewcomerTest
{
    const int Squad = 4, Goal = 9;
    const int BagPlaces = 24;
    const double LongestSilence = 8, LongestRoad = 180;      // minutes
    const int Curiosity = 2;      // how often one dot is looked at until the next level

    readonly Dictionary<string, int> looked = [];
    readonly HashSet<string> met = [];
    readonly List<string> diary = [];
    uint level;
    int stage, taps, unpacked;
    double began, noted;
    string? tapped;
    bool isToldToSweep;

    double Minutes => (game.Clock.Time - began) / 60;

    void Note(string what)
    {
        noted = Minutes;
        diary.Add(string.Create(CultureInfo.InvariantCulture, $"{Minutes,6:0.0}  level {Player.Level,2}  power {Player.Power,6}  {what}"));
    }

    void Observe()
    {
        if (Player.Level != level)
        {
            level = Player.Level;
            looked.Clear();
            (isToldToSweep, unpacked) = (false, 0);
            Note($"level {level}");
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
            isToldToSweep = hand.Text("LoseUI")!.Contains("扫荡", StringComparison.Ordinal);
            looked.Clear();      // he looks at everything again
            hand.Tap("Sprite_Hero_sp");
            return;
        }
        if (isToldToSweep && Sweep() || Continue() || Unpack() || Look(Claims) || Look(Dots) || IsShown("DialogFace") && Look(Answers, int.MaxValue) || Look(Crosses, int.MaxValue)) return;
        WalkOn();
    }

    static IEnumerable<UiRect> Claims() => Reading("去布阵", "领取", "一键领取", "全部领取", "召唤", "上阵", "强化", "升5级", "升1级", "一键换装", "一键强化", "确定");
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
            if (button is null) continue;
            var name = $"{button}/{button.Parent?.Transform.SiblingIndex}.{button.Parent?.Parent?.Transform.SiblingIndex}";      // rows have the same names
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
