namespace Bannerhall.Game.Tests;

/// <summary>The trial grounds: what a floor leaves of the heroes is what the next one begins with, in the client and on the server.</summary>
public sealed class TrialJourneyTests : JourneyTest
{
    static ProvingGroundsData Trial => ZORUR.GameDataMgr.provingGroundsData;

    [Fact]
    public void Health_and_rage_are_kept_from_floor_to_floor()
    {
        EnterAs("level 60", "lineup 45 1001 2001 3001 4001");
        ZORUR.FaceCenter.OpenProvingGroundsFightingFace();
        Until(() => Shows("ProvingGroundsFightingFace") && Text("fight_txt") == "开始试炼");
        game.StepFor(0.5);
        Tap("data/bg/close_sp");
        if (Shows("DialogFace")) Tap("DialogFace/Btn_go/CancelBtn_sp");
        Until(() => Text("fight_txt") == "结束试炼" && Trial.provingGroundsHeroUnitDic.Count == 4);
        Assert.Equal((0u, 900101), (Trial.provingGroundsInfo!.battleTimes, Player.Trial.Stage));

        Tap("data/bg/Read_sp");
        Until(() => Shows("ProvingGroundsReadyFace") && Text("peopleNum_txt") == "已选择 4/4");
        Tap("ProvingGroundsReadyFace/bg/heros/HeroItem4_go_S");      // one stays behind
        Assert.Equal(("已选择 3/4", true), (Text("peopleNum_txt"), Shows("bg/places/place4_go/free_sp")));
        Until(static () => !MsgProvingGrounds.Instance.IsCounting);      // no fight begins before
        Tap("bg/FightingBtn_sp");
        FightOn("RidereWinFace", "LoseUI");
        Until(() => Shows("RidereWinFace/Gold/Gold_icon_sp") && Player.Trial.Stage == 900102);

        var rested = Player.Trial.Heroes.Values.Single(static hero => hero.Place == 4);
        Assert.Equal((100u, 20u), (rested.Health, rested.Rage));
        Assert.Contains(Player.Trial.Heroes.Values, hero => hero != rested && (hero.Health < 100 || hero.Rage != 20));

        Until(() => Shows("RewardsBaoXiangFace"));      // the floor's first box brings more than the three places show
        ZORUR.FaceCenter.CloseRewardsFace();
        game.StepFor(1);
        Tap("RidereWinFace/BackBtn_sp");
        Until(() => Shows("ProvingGroundsFightingFace") && !Shows("LoadingFace") && Text("level_txt") == "第2关");
        Tap("data/bg/Read_sp");
        Until(() => Shows("ProvingGroundsReadyFace") && Text("peopleNum_txt") == "已选择 4/4");
        foreach (var hero in Trial.GetHeroRealInfoList())
            Assert.Equal((Player.Trial.Heroes[hero.heroID].Health, Player.Trial.Heroes[hero.heroID].Rage), (hero.hpPre, hero.angerPre));

        for (var i = 0; i < 2; i++) Tap("ProvingGroundsReadyFace/bg/heros/HeroItem1_go_S");      // leaves, and comes back as the last
        var captain = (int)Trial.GetHeroRealInfoList()[1].heroID;
        Until(static () => !MsgProvingGrounds.Instance.IsCounting);
        Tap("bg/FightingBtn_sp");
        Until(() => Shows("Combat_RobFace") && GameMgr.instance is { isStart: true });
        Assert.Equal(captain, HeroMgr.instance.captain!.id);
        var hurt = Player.Trial.Heroes.Values.MinBy(static hero => hero.Health)!;
        var unit = HeroMgr.instance.GetAllHeros().Single(unit => unit.id == hurt.Id);
        Assert.InRange(unit.hp / unit.maxHp * 100, hurt.Health - 1f, hurt.Health + 1f);
    }
}
