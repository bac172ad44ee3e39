using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Who stays signed in knows what he would hear if he signed in anew.</summary>
public sealed class StaySignedInTests : JourneyTest
{
    /// <summary>What features tell of the player's own day, and no other player changes by chance.</summary>
    static readonly string[] own = ["arenaData.jifen", "biaocheData", "cardData.common", "cardData.elite", "cardData.pray", "crossAreaDefCarData.last",
        "levelData", "liaoTianData.pChatDic", "provingGroundsData", "qianDaoData", "ridereData", "vipData.firstRecharge", "activityData.moneyTree"];

    /// <summary>Rivals strike, and bosses come, when they like.</summary>
    static readonly string[] chances = ["Rob", "Battle_Log", "friend_boss", "UNION", "Arena"];

    [Theory]
    [InlineData("a day")]
    [InlineData("a long sleep")]
    [InlineData("a clock that was ahead")]
    [InlineData("levels")]
    [InlineData("a VIP level")]
    [InlineData("a connection")]
    public void Nothing_is_missed(string what)
    {
        var isYoung = what == "levels";
        foreach (var line in (string[])["name 云岚", "guide 9998", isYoung ? "level 17" : "level 70", "stage 1030", "lineup 17 1001 2003"])
            Assert.True(DeveloperCommands.Run(server, "player", "secret", line));
        var world = World;
        lock (world.Gate) world.Clock.Set(new DateTimeOffset(2027, 1, 6, 7, 0, 0, TimeSpan.FromHours(8)));      // no meal and no quiz begins or ends meanwhile
        lock (world.Gate) UseUp(world.Players.Get(server.Accounts.Find("player")!.Id));
        SignIn();
        // A route that nothing is sent on is waited for.
        Assert.Empty(ZORUR.MsgRequestMgr.Units.Where(static unit => !unit.IsLifeEnd).Select(static unit => unit.protoId));
        var player = world.Players.Online.Single();
        switch (what)
        {
            case "a day":
                lock (world.Gate) world.Clock.Advance(TimeSpan.FromDays(1));
                break;
            case "a long sleep":      // of the machine, not of its player
                lock (world.Gate) world.Clock.Advance(TimeSpan.FromHours(3));
                game.Clock.Sleep(TimeSpan.FromHours(3).TotalSeconds);
                break;
            case "a clock that was ahead":
                lock (world.Gate) world.Clock.Advance(TimeSpan.FromHours(-1));
                game.Clock.Sleep(TimeSpan.FromHours(-1).TotalSeconds);
                break;
            case "levels":
                lock (world.Gate)
                    while (player.Level < 70) player.Gain(5000, world);
                break;
            case "a VIP level":
                const uint Gold = 10000;
                lock (world.Gate) player.Recharged(Gold, isItem: false, world);
                break;
            case "a connection":
                Client.instance.GiveUp();
                Until(() => Shows("MsgDialogFace"));
                lock (world.Gate) world.Clock.Advance(TimeSpan.FromDays(1));
                Tap("Sprite_BG_leftTop_sp");
                break;
        }
        const int Hour = 3600;      // or the next morning would bring it anyway
        var (renewed, since) = (0, game.Clock.RealTime);
        ZEventCenter.AddEventListener(MsgRequestManage.Renewed, () => renewed++);
        Until(() => renewed > 0 || game.Clock.RealTime - since > Hour);
        Assert.NotEqual(0, renewed);
        Rest();
        var stayed = Known();

        ZAD.PluginsSdkMgr.Logout();
        Until(() => Shows("LoginFace") && Text("Label_cur_accounts_txt") == "player");
        SignIn();
        var anew = Known();
        string[] differences = [.. stayed.Except(anew).Select(static value => "known: " + value),
            .. anew.Except(stayed).Select(static value => "true:  " + value)];
        Assert.True(differences.Length == 0, string.Join('\n', differences));

        void UseUp(Player player)
        {
            player.BeginDay(world);
            foreach (var card in world.Tables.All<JSCVipRechargeCfg>().Values.Where(static row => row.reward_type == 2)) VipDesk.Deliver(card, player, world);
            player.Escort.Sends = player.Escort.Robs = player.CrossEscort.Carts = player.CrossEscort.Revenges = 0;
            (player.RecruitToday(world).FreeElite, player.FateStones.FreePrayers, player.Trial.Runs, player.Tower.Resets) = (1, 3, 1, 1);
            player.Arena.Points = 8;
        }
    }

    [Fact]
    public void What_was_bought_yesterday_does_not_count_today()
    {
        foreach (var line in (string[])["name 云岚", "guide 9998", "level 40", $"item {ItemData.GOLD} 5000"])
            Assert.True(DeveloperCommands.Run(server, "player", "secret", line));
        SignIn();
        MsgShop.Instance.ReqShopExchangeTiliAndJingli(ExchangeUIData.EXCHANGE_TILI_ID);
        Assert.StartsWith("今日已购买1/", Bought());
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        var isRenewed = false;
        ZEventCenter.AddEventListener(MsgRequestManage.Renewed, () => isRenewed = true);
        Until(() => isRenewed);
        Assert.StartsWith("今日已购买0/", Bought());

        string? Bought()
        {
            var counter = Listener.Of(ZORUR.FaceCenter.tileFaceMdt!.view.PlayerStrength_go.Object);
            Rest();
            counter.OnPress(true);
            Until(() => Shows("Obj_tip_window_go"));
            var text = Text("Label_buy_count");
            counter.OnPress(false);
            return text;
        }
    }

    static HashSet<string> Known()
    {
        // They are made when first looked at.
        foreach (var stage in CfgMgr.Instance.GetCheckpointCfgDic().Values) Levels.GetCheckPointUnit((uint)stage.id);
        return [.. Mirrors.Read().Where(static value => Array.Exists(own, value.StartsWith)),
            .. Enum.GetValues<NotifyType>().Where(static type => ZORUR.NotifyMgr.GetNotifyVo(type).isShow).Select(static type => $"red point {type}")
                .Where(static point => !Array.Exists(chances, point.Contains))];
    }

    void SignIn()
    {
        Until(() => Shows("AccountObj") || Text("Label_area_name_txt") == "群英会");
        if (Shows("AccountObj"))
        {
            Fill("player", "secret");
            Tap("enter_sp");
        }
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
        EnterCity(isGuided: true);
        Until(() => Shows("MainUI"));
        Rest();
    }

    /// <summary>Until the answers of what was asked last have made the game ask no more.</summary>
    void Rest()
    {
        for (var i = 0; i < 5; i++)
        {
            Until(static () => JsClient.instance.eventMgr.Unanswered == 0);
            game.StepFor(0.8);
        }
    }
}
