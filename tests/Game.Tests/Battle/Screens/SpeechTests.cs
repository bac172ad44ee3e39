using static Bannerhall.Game.PlotFightTalkMgr;

namespace Bannerhall.Game.Tests;

/// <summary>What units say in battle.</summary>
public sealed class SpeechTests() : BattleScreenTest(1001, 2001)
{
    const int Caller = 1001, Answerer = 2001, RageSkill = 10011;

    static string Said => string.Join('|', ZAD.GlobalGOMgr.uiby3d!.GetAllBelow<Label>().Select(static label => label.Text));

    [Fact]
    public void One_hero_calls_out_once_and_another_answers_when_he_has_done()
    {
        _ = Layer();
        var (call, answer) = (ZAD.CfgDataMgr.GetStoryCfg(Caller)!, ZAD.CfgDataMgr.GetStoryCfg(Answerer)!);
        (answer.condition9, answer.parameter9, answer.condition10) = ((int)TermType.TT_play_plot, Caller, 0);
        foreach (var hero in HeroMgr.instance.GetAllHeros())
        {
            hero.PlotFightMgr!.Clear();
            _ = new PlotFightTalkMgr(hero);
        }
        battle.Manager.SetFightCtrlUpdateState(true);      // nobody casts by himself
        Cast(Answerer);
        RunningGame.Current.StepFor(0.5);
        Assert.Equal("", Said);
        Cast(Caller);
        Until(() => Said == call.content, 1);
        Until(() => Said == answer.content, call.lefeTime + 1);
        Until(() => Said == "", answer.lefeTime + 1);
        Cast(Caller);
        RunningGame.Current.StepFor(0.5);
        Assert.Equal("", Said);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(390)]
    [InlineData(-390)]
    public void Who_speaks_first_keeps_his_place_and_the_others_stand_beside_him(int height)
    {
        Layer().LocalPosition = new(0, -height, 0);      // every head is in the middle of the world here
        var head = new SceneObject("head").Transform;
        var bubbles = Enumerable.Range(0, 3).Select(static _ => PlotFightTalk.Make()!).ToList();
        bubbles[1].Init(head, 1, "草归你。羊还我。", 9);
        var first = bubbles[1].Transform.LocalPosition;
        bubbles[2].Init(head, 2, "草归你。", 9);
        bubbles[0].Init(head, 3, "草归你。羊还我。草归你。羊还我。草归你。羊还我。", 9);
        RunningGame.Current.StepFor(1);

        Assert.InRange(Vector3.Distance(first, bubbles[1].Transform.LocalPosition), 0, 1);      // a pixel
        var boxes = bubbles.ConvertAll(static bubble => (bubble.Transform.LocalPosition.Y, bubble.Object.Find("back_sp")!.Get<Sprite>()!.Height));
        boxes.Sort();
        Assert.All(boxes.Zip(boxes.Skip(1)), static pair =>
            Assert.True(pair.Second.Y - pair.First.Y >= (pair.First.Height + pair.Second.Height) / 2f, $"{pair.First} lies under {pair.Second}"));
        Assert.All(boxes, static box => Assert.InRange(MathF.Abs(box.Y) + box.Height / 2f, 0, 346));
    }

    static Transform Layer()
    {
        ZAD.GlobalGOMgr.uiby3d = new SceneObject("speech");
        return new SceneObject("Plot", ZAD.GlobalGOMgr.uiby3d).Transform;
    }

    static void Cast(int hero) =>
        TRIGGER_PLOT.Raise(new PlotTermParam { type = TestingType.TT_using_skill, userId = hero, skillId = RageSkill });
}
