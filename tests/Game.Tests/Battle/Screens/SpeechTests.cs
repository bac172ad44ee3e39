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
        ZAD.GlobalGOMgr.uiby3d = new SceneObject("speech");
        _ = new SceneObject("Plot", ZAD.GlobalGOMgr.uiby3d);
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

    static void Cast(int hero) =>
        ZEventCenter.DispatchEvent(new ZEvent(TRIGGER_PLOT, new PlotTermParam { type = TestingType.TT_using_skill, userId = hero, skillId = RageSkill }));
}
