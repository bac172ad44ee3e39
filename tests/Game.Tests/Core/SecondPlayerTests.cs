namespace Bannerhall.Game.Tests;

/// <summary>Who signs in after somebody else finds what he would find in a game of his own.</summary>
public sealed class SecondPlayerTests : JourneyTest
{
    [Fact]
    public void Nothing_of_the_last_player_is_left()
    {
        World.Clock.Set(new DateTimeOffset(2027, 1, 6, 7, 0, 0, TimeSpan.FromHours(8)));      // no midnight comes between the two, and no quiz
        Prepare("novice", "name 云岚", "guide 9998");
        Prepare("veteran", "name 青锋", "guide 9998", "level 60", "stage 1020", "lineup 60 1001 2003");
        SignIn("novice");
        World.Agenda.Dispose();      // on a slow machine the others' news would come between
        Restart();
        SignIn("novice");
        var alone = Mirrors.Read();

        Restart();
        SignIn("veteran");
        MsgShiLi.Instance.ReqKuaiSuJiaRu();
        Until(() => Mirror.UnionID != 0);
        MsgShiLi.Instance.ReqChenYuanXinXi();
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        ZORUR.LevelMgr.CallEnterCheckPoint();      // whatever it asks first
        Until(() => Shows("CombatUI") && GameMgr.instance is { isStart: true });
        game.StepFor(2);

        List<string> errors = [];
        Log.Written += (level, message, stack) => { if (level == Engine.LogLevel.Error) errors.Add(message + stack); };
        MsgShop.Instance.ReqShopItemBuy(groupid: 1, goodid: 1, num: 1);      // their answers find nobody
        MsgTask.Instance.ReqTaskReward(missionID: 1, kind: 1);
        ZAD.PluginsSdkMgr.Logout();
        Until(() => Shows("LoginFace") && Text("Label_cur_accounts_txt") == "veteran");

        SignIn("novice");
        var after = Mirrors.Read();
        Assert.Empty(errors);
        Assert.True(MsgShop.Instance.isShopReq && MsgTask.Instance.isTaskRes);
        string[] differences = [.. after.Except(alone).Select(static value => "too much: " + value),
            .. alone.Except(after).Select(static value => "missing: " + value)];
        Assert.True(differences.Length == 0, string.Join('\n', differences));
    }

    void Prepare(string name, params string[] lines)
    {
        foreach (var line in lines) Assert.True(LocalServer.DeveloperCommands.Run(server, name, "secret", line));
    }

    void SignIn(string name)
    {
        Until(() => Shows("AccountObj") || Text("Label_area_name_txt") == "群英会");
        if (!Shows("AccountObj")) Tap("Input_change_sp");
        Until(() => Shows("AccountObj"));
        Fill(name, "secret");
        Tap("enter_sp");
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
        EnterCity(isGuided: true);
        Until(() => Shows("MainUI"));
        game.StepFor(3);
        Until(() => JsClient.instance.eventMgr.Unanswered == 0 && ZORUR.GameDataMgr.qianDaoData.dangQianTianShu > 0);
    }
}
