using Bannerhall.LocalServer;
using Xunit.Abstractions;

namespace Bannerhall.Game.Tests;

/// <summary>Fights against bosses from the city and back, each with its own way in and its own result.</summary>
public sealed class BossJourneyTests(ITestOutputHelper output) : JourneyTest
{
    [Fact]
    public void A_shared_boss_keeps_the_wounds_of_every_fight()
    {
        EnterAs("level 45", "lineup 45 1001 2001 3001 4001", "boss 1");
        var boss = World.Shared<WildBosses>().All[0];
        var health = boss.Health;
        ZORUR.FaceCenter.OpenFriendBossFace();
        Until(() => Shows("FriendBossFace") && Shows("Button_enter_go"));
        game.StepFor(0.5);
        Tap("Button_enter_go");
        FightOn("BossFinishFace", "LoseUI");
        Until(() => Shows("BossFinishFace") && Text("Label_hurt_txt") is { Length: > 0 } && boss.Health < health);
        Assert.Equal($"{health - boss.Health}", Text("Label_hurt_txt"));
        Assert.Equal(health - boss.Health, Player.Hunt.LastDamage);
        game.StepFor(4);
        Tap("Button_back_sp");
        Until(() => Shows("FriendBossFace") && !Shows("LoadingFace"));
        output.WriteLine($"power {Player.Power} level {boss.Level}: {health - boss.Health} of {health}");
    }

    [Fact]
    public void Who_agrees_to_fight_for_nothing_while_his_boss_leaves_fights_no_other()
    {
        EnterAs("level 45", "lineup 45 1001 2001 3001 4001", "boss 1", "boss 1");
        lock (World.Gate) Player.Hunt.Rewards = 5;
        ZORUR.FaceCenter.OpenFriendBossFace();
        Until(() => Shows("FriendBossFace") && Shows("Button_enter_go") && !ZORUR.GameDataMgr.bossData.IsRewardLeft);
        game.StepFor(0.5);
        Tap("Button_enter_go");
        Until(() => Shows("DialogFace"));
        var gone = ZORUR.GameDataMgr.bossData.CurSeleteBossId;
        lock (World.Gate) World.Shared<WildBosses>().All.RemoveAll(boss => boss.Id == gone);
        MsgBoss.RemoveBoss(gone);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(static () => !ZORUR.LevelMgr.IsLoading);      // refused, or the battle would be there
        Assert.False(ZAD.SceneMgr.isloading || ZAD.SceneMgr.curSceneName != "MainUI");
    }

    [Fact]
    public void Who_looks_at_another_boss_before_his_battle_is_there_still_fights_the_first()
    {
        EnterAs("level 45", "lineup 45 1001 2001 3001 4001", "boss 1", "boss 1");
        var bosses = ZORUR.GameDataMgr.bossData;
        ZORUR.FaceCenter.OpenFriendBossFace();
        Until(() => Shows("FriendBossFace") && Shows("Button_enter_go") && bosses.GetBossList().Count == 2);
        game.StepFor(0.5);
        var chosen = bosses.CurSeleteBossId;
        lock (World.Gate)
        {
            Tap("Button_enter_go");
            Tap($"Grid_grd/{bosses.GetBossList().Find(boss => boss.bossId != chosen)!.bossId}");
        }
        Until(() => GameMgr.instance is { isStart: true });
        Assert.Equal(chosen, bosses.CurSeleteBossId);
    }

    [Fact]
    public void Who_turns_to_another_boss_of_the_dungeon_before_his_battle_is_there_still_fights_the_first()
    {
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromHours(5));      // it opens at nine
        EnterAs("level 45", "lineup 45 1001 2001 3001 4001", "alliance 5");
        lock (World.Gate)
        {
            World.Agenda.Dispose();      // nobody else fights
            var own = Player.AllianceIn(World)!;
            own.Level = 5;
            AllianceDungeon.Visit(own, World);
            (own.Dungeon.Boss, own.Dungeon.Hurt) = (2003, []);
        }
        ZORUR.FaceCenter.OpenShiliFubenFace();
        Until(() => Text("Obj_HurtTips_go/LabelNum") == "3");
        game.StepFor(0.5);
        lock (World.Gate)
        {
            Tap("Enter_btn");
            Tap("LeftArrow_btn");
        }
        Until(() => GameMgr.instance is { isStart: true });
        Assert.Equal((uint)CfgMgr.Instance.GetBossCfgDic()[2003].initHp, ZAD.CSGameDataMgr.shiliBossData.CurShiliBossUnit!.maxHp);
    }

    [Fact]
    public void No_wheel_turns_for_a_battle_that_has_ended()
    {
        EnterAs("level 45", "lineup 45 1001 2001 3001 4001");
        Levels.enter_surp_cound = 1;      // the day's page tells it
        ZORUR.LevelMgr.EnterCheckPoint(5201);
        Until(() => GameMgr.instance is { isStart: true });
        DailyTurntableMgr.SpinAsked.Raise();      // a wave has fallen
        GameMgr.COMBAT_WIN.Raise();      // and the time is over, or the player leaves
        Until(() => Shows("DailyFinishFace"));
        game.StepFor(3);
        Assert.False(ZORUR.UIMgr.IsExpected(PanelID.DailyZhuanpanFace));
    }
}
