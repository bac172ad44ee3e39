using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A battle is fought on the player's machine: it goes on without a connection, and what it brings comes with the next one.</summary>
public sealed class LostConnectionTests : JourneyTest
{
    void Fight(string mode)
    {
        const uint stage = 1002;
        EnterAs("guide 9998", "level 40", "lineup 40 1001 2001 3001 4001 1003 2002", "stage 1003");
        switch (mode)
        {
            case "stage":
                ZORUR.LevelMgr.EnterCheckPoint(stage);
                break;
            case "arena":
                ZORUR.FaceCenter.OpenArenaFace();
                var arena = ZORUR.GameDataMgr.arenaData;
                Until(() => arena.otherPlayerDic.Count > 1);
                // Bandits have no page to read.
                var rival = arena.otherPlayerDic.Values.Where(static other => other.type == 0 && other.roleId != Mirror.ID).MaxBy(static other => other.rank)!;
                MsgHero.Instance.ReqCheckPlayerInfo(rival.roleId);
                Until(() => Mirror.currentOtherPlayer?.roleId == rival.roleId);
                MsgArena.Instance.SetReqArenaFightData(rival.roleId, rival.rank, arena.rank);
                ZORUR.LevelMgr.EnterCheckPoint((uint)Levels.GetCheckpointCfgListByBigType((int)FunctionType.CBT_arena)[0].id);
                break;
            case "tower":
                Tap("Button_challenge_go");
                Tap("Ridere");
                Until(() => Shows("RidereFace") && Text("LabelCeng") == "第1层");
                game.StepFor(0.5);
                Tap("Level1_go");
                Until(() => Shows("KruunnuInfo"));
                Tap("Ordinary_sp/OrdinaryBtn_sp");
                if (Shows("DialogFace")) Tap("DialogFace/Btn_go/CancelBtn_sp");
                break;
        }
        Until(() => GameMgr.instance is { isStart: true });
        GameMgr.instance!.SetAutoMode(true);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromMinutes(1));      // nobody wins in no time
    }

    [Theory]
    [InlineData("stage", "WinUI", true)]
    [InlineData("stage", "WinUI", false)]
    [InlineData("arena", "ArenaResultFace/TeamAddEXP_go", true)]
    [InlineData("tower", "RidereWinFace/Obj_GradeStar_go", true)]
    public void A_battle_without_a_connection_is_paid_once_when_it_is_back(string mode, string result, bool endsBefore)
    {
        Fight(mode);
        var copper = Mirror.Copper;
        Client.instance.GiveUp();
        Until(() => Shows("MsgDialogFace"));
        if (endsBefore)
        {
            Until(() => ZORUR.LevelMgr.IsReported);
            game.StepFor(3);
        }
        Assert.Equal(copper, Mirror.Copper);
        Tap("Sprite_BG_leftTop_sp");
        Until(() => Shows(result) && !Shows("LoadingWhirlFace"));
        Until(() => Mirror.Copper > copper);
        Assert.NotEqual("MainUI", ZAD.SceneMgr.curSceneName);

        copper = Mirror.Copper;
        GameMgr.REQCHECKFINISH.Raise(null);
        Until(() => JsClient.instance.eventMgr.Unanswered == 0);
        game.StepFor(0.5);
        Assert.Equal(copper, Mirror.Copper);
    }

    [Fact]
    public void The_way_back_can_be_pressed_although_a_screen_awaits_its_answer()
    {
        const string awaiting = "a screen";
        EnterAs("guide 9998");
        ZAD.GlobalGOMgr.Lock2DTouchEvent(awaiting);
        Client.instance.GiveUp();
        Until(() => Shows("MsgDialogFace"));
        Tap("Sprite_BG_leftTop_sp");
        Until(() => Client.instance.IsNetConnected);
        Assert.False(UiCamera.Current!.UseTouch);
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(awaiting);
    }

    [Fact]
    public void What_was_used_up_while_nobody_heard_of_it_is_gone()
    {
        EnterAs("guide 9998", "level 45", "time 950", "item 3061011 1", "item 3170001 1", "soul 7002003 1", "boss 1");
        var data = ZORUR.GameDataMgr;
        Until(() => Left() >= 5);
        ZORUR.FaceCenter.OpenEquipFace(EquipFaceMdt.EquipType.equip, EquipFaceMdt.EquipFaceToggle.equip);
        Until(() => Shows("EquipFace") && !Shows("Empty_txt"));
        foreach (var (route, list) in new[] { ("10008", "equips"), ("10952", "runeList"), ("16050", "defSouls"), ("12502", "bossList") })
            JsClient.instance.InvokeOnEvent(route, $$"""{"{{list}}":[]}""");
        game.StepFor(0.1);
        Assert.True(Left() >= 5, "a list in the middle of the game took away what it didn't name");
        Client.instance.GiveUp();
        Until(() => Shows("MsgDialogFace"));
        lock (World.Gate)
        {
            var player = Player;
            player.Equipment.Owned.Clear();
            player.FateStones.Owned.Clear();
            player.DefenseSouls.Owned.Clear();
            World.Shared<WildBosses>().All.Clear();
            World.Clock.Advance(TimeSpan.FromHours(1));      // breakfast is over
        }
        Tap("Sprite_BG_leftTop_sp");
        Until(() => Left() == 0 && Shows("Empty_txt"));

        int Left() => data.equipData.GetEquipList().Count + data.mingGeData.GetFreeRuneList().Count + data.defSoulData.Spare.Count
            + data.bossData.GetBossList().Count + (data.activityData.isHaveActivity(ActitityType.XSTL) ? 1 : 0);
    }
}
