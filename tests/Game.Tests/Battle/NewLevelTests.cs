namespace Bannerhall.Game.Tests;

/// <summary>A new level is worth a screen of its own, however soon the player leaves the battle that has brought it.</summary>
public sealed class NewLevelTests : JourneyTest
{
    [Theory]
    [InlineData("stage", "WinUI", "SceneFace")]
    [InlineData("arena", "ArenaResultFace/TeamAddEXP_go", "ArenaFace")]
    [InlineData("boss", "BossFinishFace", "FriendBossFace")]
    public void Who_leaves_at_once_is_told_in_the_city_before_he_goes_on(string battle, string result, string back)
    {
        const uint level = 45, stage = 1002;
        EnterAs("guide 9998", $"level {level}", "lineup 45 1001 2001 3001 4001 1003 2002", "stage 1001", "boss 1");
        lock (World.Gate) Player.Exp = (uint)World.Tables.Find<JSCLeadUpgradeCfg>((int)level)!.damExp - 1;
        switch (battle)
        {
            case "stage": ZORUR.LevelMgr.EnterCheckPoint(stage); break;
            case "arena": ChallengeInArena(); break;
            case "boss":
                ZORUR.FaceCenter.OpenFriendBossFace();
                Until(() => Shows("FriendBossFace") && Shows("Button_enter_go"));
                game.StepFor(0.5);
                Tap("Button_enter_go");
                break;
        }
        Until(() => GameMgr.instance is { isStart: true });
        GameMgr.instance!.SetAutoMode(true);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromMinutes(1));      // nobody wins in no time
        Until(() => Shows(result) && Mirror.Level > level);
        Assert.False(Shows("ZhanDuiShengJiFace"));

        ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false);
        Until(() => Shows("ZhanDuiShengJiFace"));
        Assert.Equal(("MainUI", false), (ZAD.SceneMgr.curSceneName, Shows(back)));
        Until(() =>
        {
            if (Shows("BossTriggerTipFace")) hand.Tap("BossTriggerTipFace/Button_close_go");      // some stages find a boss
            Assert.False(Shows("ZhanDuiShengJiFace") && Shows("RewardsBaoXiangFace"));      // one thing after the other
            if (Shows("RewardsBaoXiangFace")) hand.Tap("RewardsBaoXiangFace/Ensure_go");      // nobody has opened the arena's chests
            return Shows(back) && !Shows("ZhanDuiShengJiFace");
        });
        Assert.False(Mirror.IsUpLv);
    }

    [Fact]
    public void A_prize_that_was_left_untold_is_told_before_the_screen_of_its_battle_opens()
    {
        EnterAs("guide 9998", "level 55", "lineup 80 1001 2001 3001 4001", "stage 1001", "weekday 3");
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(() => GameMgr.instance is { isStart: true });
        Levels.functionType = FunctionType.CBT_PVP_InterService;      // which asks the server before its screen opens
        ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false);
        Prizes.Show([(ItemData.GOLD, 7)]);
        Until(() => Shows("RewardsBaoXiangFace/Ensure_go"));
        game.StepFor(2);
        Assert.Equal((true, false), (Shows("RewardsBaoXiangFace/Ensure_go"), Shows("ArenaInterServiceFace")));
        var hasArrived = false;      // in the city, whose lessons would hold his taps
        ZEventCenter.AddEventListener(UIMgr.ScreenShown, screen => hasArrived |= screen == PanelID.MainFace);
        Tap("RewardsBaoXiangFace/Ensure_go");
        Until(() => Shows("ArenaInterServiceFace"));
        Assert.False(hasArrived);
    }

    void ChallengeInArena()
    {
        ZORUR.FaceCenter.OpenArenaFace();
        var arena = ZORUR.GameDataMgr.arenaData;
        Until(() => arena.otherPlayerDic.Count > 1);
        // Bandits have no page to read.
        var rival = arena.otherPlayerDic.Values.Where(static other => other.type == 0 && other.roleId != Mirror.ID).MaxBy(static other => other.rank)!;
        MsgHero.Instance.ReqCheckPlayerInfo(rival.roleId);
        Until(() => Mirror.currentOtherPlayer?.roleId == rival.roleId);
        MsgArena.Instance.SetReqArenaFightData(rival.roleId, rival.rank, arena.rank);
        ZORUR.LevelMgr.EnterCheckPoint((uint)Levels.GetCheckpointCfgListByBigType((int)FunctionType.CBT_arena)[0].id);
    }
}
