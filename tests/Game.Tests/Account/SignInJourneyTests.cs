using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>From the first frame into the city, through the screens.</summary>
public sealed class SignInJourneyTests : JourneyTest
{
    [Fact]
    public void Somebody_new_registers_names_the_role_and_comes_back_with_one_tap()
    {
        Register("云岚", "three words");
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
        EnterCity();
        Until(() => Shows("CreateRoleFace"));
        Tap("ran_sp");
        var drawn = Text("NameInput_txt");
        Tap("ok_btn");
        Until(() => !Shows("CreateRoleFace"));
        Assert.Equal((drawn, 1u, 100u, 300u), (Mirror.Name, Mirror.Level, Mirror.Tili, Mirror.Gold));
        Assert.True(ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(999997));

        game.StepFor(0.1);
        var kept = File.ReadAllText(Path.Combine(game.Options.DataFolder, "settings.json"));
        Assert.Contains("_password", kept);
        Assert.DoesNotContain("three words", kept);

        ZAD.PluginsSdkMgr.Logout();
        Until(() => Shows("LoginFace") && Text("Label_cur_accounts_txt") == "云岚" && Text("Label_area_name_txt") == "群英会");
        EnterCity();
        game.StepFor(1);
        Assert.Equal((drawn, false), (Mirror.Name, Shows("CreateRoleFace")));
    }

    [Fact]
    public void A_guest_waits_until_a_full_server_has_room()
    {
        server.Queue = 2;
        Tap("guest_sp");
        Until(() => !Shows("AccountObj") && ZORUR.GameDataMgr.loginData.QueueNum == 2);
        Tap("Button_login_btn");
        Until(() => Shows("QueueLogin"));
        Assert.StartsWith("前方还有2人", Text("Des_txt"));
        for (var ahead = 1; ahead >= 0; ahead--)
        {
            game.StepFor(10.2);
            Until(() => ZORUR.GameDataMgr.loginData.QueueNum == ahead);
        }
        Until(() => ZAD.SceneMgr.curSceneName == "MainUI" && !ZAD.SceneMgr.isloading);
    }

    [Fact]
    public void A_guest_who_has_played_as_somebody_else_is_found_again()
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        var guest = Text("Label_cur_accounts_txt");
        Tap("Input_change_sp");
        Register("lanlan", "three words");
        Until(() => !Shows("AccountObj"));
        Tap("Input_change_sp");
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        Assert.Equal(guest, Text("Label_cur_accounts_txt"));
    }

    /// <summary>Nobody but the device knows a guest's password.</summary>
    [Theory]
    [InlineData("settings.json", "{")]
    [InlineData("settings.json", "{}")]
    [InlineData("device.key", "{")]
    [InlineData("device.key", "zeros")]
    [InlineData("device.key", "another key, which is as long ...")]
    public void A_guest_outlives_a_damaged_file(string file, string text)
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        var guest = Text("Label_cur_accounts_txt");
        game.StepFor(0.1);
        File.WriteAllText(Path.Combine(game.Options.DataFolder, file), text == "zeros" ? new('\0', 32) : text);
        Restart();
        Until(() => Text("Label_cur_accounts_txt") == guest && Text("Label_area_name_txt") == "群英会");
        Tap("Input_change_sp");
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        Assert.Equal(guest, Text("Label_cur_accounts_txt"));
    }

    [Fact]
    public void A_guest_whose_key_is_gone_is_not_replaced_without_a_word()
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        var guest = Text("Label_cur_accounts_txt");
        game.StepFor(0.1);
        var secret = StoredSettings.GetString("_guestPassword");
        foreach (var file in Directory.GetFiles(game.Options.DataFolder, "device.key*")) File.Delete(file);
        Restart();
        Until(() => Shows("AccountObj"));
        Tap("guest_sp");
        Until(() => hand.Reads($"这台电脑上的游客“{guest}”打不开了"));
        Tap("CancelBtn_sp");
        Assert.Equal(guest, StoredSettings.GetString("_guest"));
        Tap("guest_sp");
        Tap("OKBtn_sp");
        Until(() => !Shows("AccountObj"));
        Assert.NotEqual(guest, Text("Label_cur_accounts_txt"));
        Assert.Equal(secret, StoredSettings.GetString("_guestPassword." + guest));
    }

    /// <summary>A server may let somebody in and then not tell what he has.</summary>
    [Theory]
    [InlineData("""{"code":1}""")]
    [InlineData("""{"code":0}""")]
    [InlineData(null)]
    public void Who_is_not_told_his_heroes_can_try_again(string? answer)
    {
        using var picky = new PickyServer(server.Port) { Ignored = ServerMessageFactory.RouteOf<Request10329>(), Answer = answer };
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        ZORUR.GameDataMgr.loginData.CurrentServerUnit.ports = [picky.Port];
        CfgMgr.Instance.GetAllConfigCfg((int)Config.spinner_timeout)!.int_value = 3;      // seconds of patience
        Tap("Button_login_btn");
        Until(() => Login.isLoging);
        Until(() =>
        {
            if (Shows("MsgDialogFace")) hand.Tap("Sprite_BG_leftTop_sp");      // connects again
            return !Login.isLoging;
        });
        Assert.NotEmpty(picky.Unserved);
        picky.Ignored = null;
        EnterCity();
    }

    [Fact]
    public void A_server_that_keeps_refusing_a_player_is_left_in_peace()
    {
        var account = server.Accounts.Register("player", "secret")!;
        lock (World.Gate) World.Players.Get(account.Id).GuideGroups = null!;      // whatever is broken about him
        Fill("player", "secret");
        Tap("enter_sp");
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
        TestClock.AwaitServersForever();
        Tap("Button_login_btn");
        Until(() => Login.isLoging);
        Until(() => hand.Reads("服务器开了小差，请稍后再试"));
        Until(() => !Login.isLoging);
        game.StepFor(1);
        Assert.Equal((false, false), (Login.isLoging, Client.instance.IsNetConnected));
        Complaints.Clear();
    }

    [Fact]
    public void The_queue_of_one_server_is_not_that_of_another()
    {
        var data = ZORUR.GameDataMgr.loginData;
        server.Queue = 2;
        Tap("guest_sp");
        Until(() => !Shows("AccountObj") && data.QueueNum == 2);
        server.Queue = 0;
        Assert.True(ServerRow.Choose(data.CurrentServerUnit));
        Until(() => data.QueueNum == 0);
    }

    [Fact]
    public void Every_refusal_is_told_and_the_form_stays_for_another_try()
    {
        server.Accounts.Register("taken", "right");
        Register("taken", "other");
        Until(() => hand.Reads("该账号已被注册"));
        Fill("taken", "wrong");
        Tap("enter_sp");
        Until(() => hand.Reads("密码错误"));
        Assert.True(Shows("AccountObj"));
        Fill("takne", "right");
        Tap("enter_sp");
        Until(() => hand.Reads("还没有叫“takne”的账号，现在注册吗？"));
        Tap("CancelBtn_sp");
        Fill("taken", "right");
        Tap("enter_sp");
        Until(() => !Shows("AccountObj"));
        Assert.Null(server.Accounts.Find("takne"));

        Tap("LoginObj/Toggle");
        Tap("Button_login_btn");
        Until(() => hand.Reads("请先阅读并同意用户协议"));
    }

    [Fact]
    public void What_is_typed_at_a_question_is_no_part_of_the_password_below()
    {
        Fill("lanlan", "three words");
        Tap("password_ip");
        Enter("");
        Until(() => hand.Reads("还没有叫“lanlan”的账号，现在注册吗？"));
        Enter("y");
        Tap("OKBtn_sp");
        Until(() => !Shows("AccountObj"));
        Assert.True(AccountStore.Fits(server.Accounts.Find("lanlan")!, "three words"));

        void Enter(string text)
        {
            game.Input.Type(text);
            game.Input.KeyDown(Key.Enter);
            game.StepFor(0.1);
            game.Input.KeyUp(Key.Enter);
        }
    }

    [Fact]
    public void A_new_password_signs_in_and_the_old_one_no_longer_does()
    {
        server.Accounts.Register("lanlan", "old");
        Fill("lanlan", "");
        Tap("toPassword_txt");
        FillIn("wrong", "new", "nwe");
        Tap("save_sp");
        Assert.Equal("两次输入的新密码不一样", Text("fault_txt"));
        FillIn("wrong", "new", "new");
        Tap("save_sp");
        Until(() => hand.Reads("密码错误"));
        FillIn("old", "new", "new");
        Tap("save_sp");
        Until(() => !Shows("PasswordObj") && Text("Label_cur_accounts_txt") == "lanlan");
        Tap("Input_change_sp");
        Fill("lanlan", "old");
        Tap("enter_sp");
        Until(() => hand.Reads("密码错误"));

        void FillIn(params string[] words)
        {
            foreach (var (field, word) in new[] { "old_ip", "fresh_ip", "again_ip" }.Zip(words)) hand.Find(field)!.Get<TextInput>()!.Value = word;
        }
    }

    [Fact]
    public void Without_an_account_service_the_player_can_try_again()
    {
        var address = PathUtil.LOGIN_URL;
        PathUtil.LOGIN_URL = "http://127.0.0.1:9/login?";
        Tap("guest_sp");
        Until(() => hand.Reads("登录失败，点击重试"));
        PathUtil.LOGIN_URL = address;
        Tap("OKBtn_sp");
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
    }

    [Fact]
    public void An_answer_that_says_nothing_can_be_asked_for_again()
    {
        Fill("lanlan", "three words");
        PluginsSdkMgr.SDKLOGINSUCCESS.Raise("");
        Until(() => hand.Reads("登录失败，点击重试"));
    }

    [Fact]
    public void A_game_server_out_of_reach_can_be_tried_again()
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        var chosen = ZORUR.GameDataMgr.loginData.CurrentServerUnit;
        var ports = chosen.ports;
        chosen.ports = [9];
        Tap("Button_login_btn");
        Until(() => Shows("MsgDialogFace"));
        chosen.ports = ports;
        Tap("Sprite_BG_leftTop_sp");
        Until(() => ZAD.SceneMgr.curSceneName == "MainUI" && !ZAD.SceneMgr.isloading);
    }

    [Fact]
    public void A_connection_that_a_refusal_left_open_does_not_keep_the_player_out()
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        JsClient.instance.Run("127.0.0.1", server.Port);
        Until(() => Client.instance.state == NetWorkState.CONNECTED);
        EnterCity();
    }

    [Fact]
    public void Who_signed_in_elsewhere_meanwhile_still_gets_in()
    {
        Register("lanlan", "three words");
        Until(() => !Shows("AccountObj"));
        server.Accounts.SignIn(server.Accounts.Find("lanlan")!);      // on another device
        EnterCity();
        Assert.False(Login.isAutoLogin);
    }

    [Fact]
    public void Who_leaves_the_game_stays_out_even_if_the_account_was_signed_in_twice()
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        ZORUR.GameDataMgr.loginData.beforHpptTime = -1800;      // the tap signs in once more, and goes on by itself
        EnterCity();
        ZAD.PluginsSdkMgr.Logout();
        Until(() => Shows("LoginFace") && hand.Reads("账号已就绪，可以进入游戏"));
        Assert.False(Login.isLoging);
    }

    [Fact]
    public void Who_changes_his_account_with_the_channel_does_not_enter_with_the_last_one()
    {
        VersionMgr.Instance.isSdkLogin = true;
        PluginsSdkMgr.Instance.Init("""{"quvo":"1"}""");
        Tell("OnLoginSuccess", server.Channels.SignIn("first"));
        Until(() => Text("Label_area_name_txt") == "群英会");
        Tell("OnLogoutSuccess", "");
        Tell("OnUserSwitchSuccess", server.Channels.SignIn("second"));
        EnterCity();
        Assert.Equal(server.Accounts.Find("channel-second")?.Id, World.Players.Online.Single().Id);

        static void Tell(string method, string text) => SdkHost.Current.Send(PluginsSdkMgr.ObjectName, method, text);
    }

    [Fact]
    public void A_name_that_was_refused_is_not_kept()
    {
        server.Accounts.Register("taken", "right");
        Register("lanlan", "three words");
        Until(() => !Shows("AccountObj"));
        Tap("Input_change_sp");
        Fill("taken", "wrong");
        Tap("enter_sp");
        Until(() => hand.Reads("密码错误"));
        Tap("AccountObj/close_sp");
        EnterCity();
        Assert.Equal("lanlan", StoredSettings.GetString("_username"));
    }

    [Fact]
    public void Who_closes_the_form_before_the_answer_plays_as_whom_he_reads()
    {
        server.Accounts.Register("second", "words");
        Register("lanlan", "three words");
        Until(() => !Shows("AccountObj"));
        Tap("Input_change_sp");
        Fill("second", "words");
        hand.Tap("enter_sp");
        game.StepFor(0.05);
        hand.Tap("AccountObj/close_sp");
        game.StepFor(0.05);
        Until(() => !ZORUR.FaceCenter.loginMdt!.view.Title.Active);
        var read = Text("Label_cur_accounts_txt")!;
        EnterCity();
        Assert.Equal(server.Accounts.Find(read)?.Id, World.Players.Online.Single().Id);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]      // as in a battle that was stopped
    public void A_lost_connection_comes_back_where_the_player_is(float speed)
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        EnterCity();
        Until(() => Shows("CreateRoleFace"));
        ZAD.TimeMgr.AddTimeScale(speed, TimeMgr.GAMESPEED);
        Client.instance.GiveUp();
        Until(() => Shows("MsgDialogFace"));
        Tap("Sprite_BG_leftTop_sp");
        Until(() => Client.instance.state == NetWorkState.CONNECTED && !Shows("LoadingWhirlFace") && !Shows("MsgDialogFace"));
        Assert.Equal("MainUI", ZAD.SceneMgr.curSceneName);

        ZAD.PluginsSdkMgr.Logout();
        Until(() => Shows("LoginFace"));
        Assert.Equal(1, game.Clock.Scale);
    }

    [Fact]
    public void A_server_that_never_answers_one_route_costs_that_answer_and_nothing_else()
    {
        using var picky = new PickyServer(server.Port);
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        ZORUR.GameDataMgr.loginData.CurrentServerUnit.ports = [picky.Port];
        EnterCity();
        Until(() => Shows("CreateRoleFace"));
        Tap("ran_sp");
        Tap("ok_btn");
        Until(() => !Shows("CreateRoleFace") && JsClient.instance.eventMgr.Unanswered == 0);

        picky.Ignored = ServerMessageFactory.RouteOf<Request12401>();
        MsgCard.Instance.ReqFaceInfo();
        LosePatience();
        Until(() => Shows("MsgDialogFace"));      // once: the answer may have got lost with the connection
        Tap("Sprite_BG_leftTop_sp");
        for (var round = 0; round < 2; round++)
        {
            var isServed = false;
            JsClient.instance.AddEventListener("10033", _ => isServed = true);
            Until(() => Client.instance.state == NetWorkState.CONNECTED && !Shows("LoadingWhirlFace"));
            MsgHero.Instance.ReqCheckPlayerInfo(Mirror.ID);
            Until(() => isServed);      // while the other is still waited for
            LosePatience();
            Until(() => hand.Reads("服务器没有回应，请稍后再试"));
            Assert.Equal((NetWorkState.CONNECTED, false), (Client.instance.state, Shows("MsgDialogFace")));
            MsgCard.Instance.ReqFaceInfo();
        }

        void LosePatience()
        {
            var (patience, requests) = (CfgMgr.Instance.GetAllConfigCfg((int)Config.spinner_timeout)!, JsClient.instance.eventMgr);
            patience.int_value = 30;
            for (var second = 0; second <= 30; second++)
            {
                Until(() => requests.Unanswered == picky.Unserved.Count(id => requests.GetRoute(id) == picky.Ignored));
                game.StepFor(1);
            }
            patience.int_value = int.MaxValue;
        }
    }

    [Fact]
    public void The_city_waits_for_no_route_that_is_never_answered()
    {
        using var picky = new PickyServer(server.Port) { Ignored = ServerMessageFactory.RouteOf<Request14201>() };
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        ZORUR.GameDataMgr.loginData.CurrentServerUnit.ports = [picky.Port];
        var isLost = false;
        ZEventCenter.AddEventListener(Client.Disconnected, () => isLost = true);
        EnterCity();
        Until(() => Shows("CreateRoleFace"));
        Until(() => JsClient.instance.eventMgr.Unanswered == 1);      // whatever else it asks is served
        CfgMgr.Instance.GetAllConfigCfg((int)Config.spinner_timeout)!.int_value = 10;      // seconds of patience
        Until(() => JsClient.instance.eventMgr.Unanswered == 0);
        Assert.False(isLost);
    }

    [Theory]
    [InlineData(10016, 60459)]      // his account plays elsewhere
    [InlineData(10017, 30010)]      // maintenance
    [InlineData(10019, 40621)]      // the server has been started anew
    public void Who_is_not_let_back_into_his_game_reads_why_at_the_login_screen(uint code, int reason)
    {
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        EnterCity();
        Until(() => Shows("CreateRoleFace"));
        JsClient.instance.eventMgr.InvokeOnEvent("10001", new ServerMessage(ServerMsgType.MSG_RESPONSE) { code = code });
        Until(() => Shows("LoginFace") && hand.Reads(JSUtil.FormatUIString(reason)));
        Assert.Equal(NetWorkState.CLOSED, Client.instance.state);
    }

    [Fact]
    public void Who_was_playing_while_the_server_was_updated_updates_before_he_comes_back_in()
    {
        File.WriteAllText(PathUtil.persistentDataPath + PathUtil.PATH_VS_NUM, "0.9.0");
        Restart();      // with an update already
        Tap("guest_sp");
        Until(() => !Shows("AccountObj"));
        var folder = Path.Combine(game.Options.DataFolder, "updated");
        Directory.CreateDirectory(Path.Combine(folder, "allAssets"));
        File.WriteAllText(Path.Combine(folder, "allAssets", "vsconfig.uab"), "other tables");
        using var updated = new Server(new ServerOptions { DataFolder = folder, ContentFolder = folder });
        PathUtil.ALLVS_URL = PathUtil.ALLVS_URL.Replace(server.Address, updated.Address);
        Tap("Button_login_btn");
        Until(() => hand.Reads(JSUtil.FormatUIString(30032)));
    }
}
