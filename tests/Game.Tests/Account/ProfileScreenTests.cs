namespace Bannerhall.Game.Tests;

/// <summary>The player's own screens.</summary>
public sealed class ProfileScreenTests : ScreenTest
{
    [Fact]
    public void Nobody_is_reminded_of_what_a_new_level_has_filled()
    {
        PluginsSdkMgr.Instance.Object.Add<LocalPushSDK>();
        (Mirror.Level, Mirror.isTiLi) = (10, true);
        Mirror.Tili = Mirror.UpVigour - 1;
        Assert.Equal("addOnceAlarm", SdkHost.Current.Calls[^1].Method);
        Mirror.Tili = Mirror.UpVigour + 20;
        Assert.Equal(("cancelAlarm", (int)PushType.Power), (SdkHost.Current.Calls[^1].Method, SdkHost.Current.Calls[^1].Arguments[0]));
    }

    [Fact]
    public void Stamina_that_came_back_is_told_though_the_server_knows_it_first()
    {
        new SceneObject("reminders").Add<DesktopReminders>();
        PluginsSdkMgr.Instance.Object.Add<LocalPushSDK>();
        (Mirror.ID, Mirror.Level, Mirror.isTiLi) = (7, 10, true);
        Mirror.Tili = Mirror.UpVigour - 1;
        ZAD.PluginsSdkMgr.StopPushById((int)PushType.Power);      // he wants no reminder
        for (var i = 0; i < 10; i++)
        {
            game.Step(Frame);
            Assert.False(hand.Reads("体力已满"));
        }
        Mirror.Tili = Mirror.UpVigour - 1;
        Mirror.Tili = Mirror.UpVigour;
        Until(() => hand.Reads("体力已满"));
    }

    [Theory]
    [InlineData(30, 1.5, true)]
    [InlineData(30, 8.5, false)]      // breakfast and lunch are over
    [InlineData(7, 1.5, false)]       // he can't get there yet
    public void Who_can_have_a_meal_is_told_of_it_while_it_is_served(int level, double hoursAsleep, bool isTold)
    {
        HaveReminders((uint)level);
        ZAD.TimeMgr.SetServerTime(new DateTimeOffset(2027, 1, 6, 7, 0, 0, TimeSpan.FromHours(8)).ToUnixTimeSeconds());
        ZAD.PluginsSdkMgr.RemindOfHandouts(true);
        game.Clock.Sleep(hoursAsleep * 3600);
        game.StepFor(1);
        Assert.Equal(isTold, hand.Reads("体力大餐已备好"));
    }

    [Theory]
    [InlineData(13, false)]
    [InlineData(14, true)]
    public void Full_energy_is_told_once_it_is_good_for_something(int level, bool isTold)
    {
        HaveReminders((uint)level);
        Mirror.isJingLi = true;
        Mirror.Jingli = Mirror.UpEnergy - 1;
        game.Clock.Sleep(Mirror.EnergyRecoveryCD);
        game.StepFor(1);
        Assert.Equal(isTold, hand.Reads("精力已满"));
    }

    void HaveReminders(uint level)
    {
        FloatTextMgr.Show("…");      // the first text waits for its pictures
        Until(() => hand.Reads("…"));
        new SceneObject("reminders").Add<DesktopReminders>();
        PluginsSdkMgr.Instance.Object.Add<LocalPushSDK>();
        (Mirror.ID, Mirror.Level) = (7, level);
    }

    [Fact]
    public void Every_hero_has_a_portrait_five_in_a_line()
    {
        ZORUR.FaceCenter.OpenPlayerChangeHeadIconFace();
        var face = ZORUR.FaceCenter.playerChangeHeadIconFaceMdt!;
        Until(() => face.isOpen && face.view.HeadIcon_go.Rows.Count > 0);
        Until(() => Heads().Distinct().Count() == 35);
        Assert.Equal(35, Heads().Count());
        Assert.Equal(5, face.view.HeadIcon_go.Rows.Select(static row => row.LocalPosition.X).Distinct().Count());

        IEnumerable<string?> Heads() =>
            face.view.HeadIcon_go.Rows.Select(static row => row.Object.GetAllBelow<Sprite>().FirstOrDefault(static s => s.Name == "Sprite_icon")?.SpriteName);
    }

    [Fact]
    public void A_new_level_is_told_once_and_counts_up_to_what_it_brought()
    {
        (Mirror.Level, Mirror.LastLv, Mirror.LastJingLi, Mirror.Tili, Mirror.Jingli) = (10, 9, 30, 130, 35);
        Mirror.IsUpLv = true;
        ZORUR.FaceCenter.OpenZhanDuiShengJi();
        var face = ZORUR.FaceCenter.zhanDuiShengJiFaceMdt!;
        Until(() => face.isOpen);
        var most = CfgMgr.Instance.GetLeadUpgradeCfg(9)!.energy;
        Assert.Equal((false, true, $"100/{most}", "9"), (Mirror.IsUpLv, Mirror.IsUpLvFaceOpening, face.view.tiLiShangXie_txt.Text, face.view.lv_txt.Text));
        Assert.StartsWith("功能解锁：", face.view.jieSuo_txt.Text);
        game.StepFor(1.7);
        Assert.Equal("10", face.view.lvUp_txt.Text);
        Until(() => !face.isOpen);
        Assert.False(Mirror.IsUpLvFaceOpening);
    }

    [Fact]
    public void What_several_levels_brought_is_counted_to_its_end()
    {
        (Mirror.Level, Mirror.LastLv, Mirror.Tili) = (15, 9, 280);
        ZORUR.FaceCenter.OpenZhanDuiShengJi();
        var face = ZORUR.FaceCenter.zhanDuiShengJiFaceMdt!;
        Until(() => face.isOpen);
        Assert.StartsWith("100/", face.view.tiLiUp_txt.Text);
        var last = "";
        Until(() =>
        {
            if (face.isOpen) last = face.view.tiLiUp_txt.Text;
            return !face.isOpen;
        });
        Assert.StartsWith("280/", last);
    }

    [Fact]
    public void A_level_that_comes_while_another_is_told_is_told_next()
    {
        ZAD.SceneMgr.checkPoint = new checkpointCfg { bigType = -1 };
        (Mirror.Level, Mirror.LastLv, Mirror.IsUpLv) = (10, 9, true);
        MsgLogin.TellNewLevel();
        var face = ZORUR.FaceCenter.zhanDuiShengJiFaceMdt!;
        Until(() => face.isOpen && face.view.sp2_go.Active);
        (Mirror.Level, Mirror.LastLv, Mirror.IsUpLv) = (11, 10, true);
        MsgLogin.TellNewLevel();
        Until(() => !Mirror.IsUpLv);
        Until(() => face.view.lvUp_txt.Text == "11");
        Until(() => !face.isOpen);
        game.StepFor(1);
        Assert.False(face.isOpen);
    }

    [Fact]
    public void Figures_that_change_while_they_are_looked_at_are_shown()
    {
        ZORUR.FaceCenter.OpenPlayerFace();
        var face = ZORUR.FaceCenter.playerFaceMdt!;
        Until(() => face.isOpen);
        Mirror.Level = 31;
        MsgLogin.PlayerChanged.Raise("10004", "lv");
        Assert.Equal("31", face.view.Label_level_txt.Text);
    }

    [Fact]
    public void Whose_name_is_refused_writes_on()
    {
        ZORUR.FaceCenter.OpenCreateRoleFace();
        var face = ZORUR.FaceCenter.createRoleFaceMdt!;
        Until(() => face.isOpen);
        Until(() => game.Tap(hand, "NameInput_ip") == null);
        Type("a");
        Until(() => game.Tap(hand, "CreateRoleFace/ok_btn") == null);
        Until(() => hand.Reads("名字太短了"));
        Type("b");
        Assert.Equal("ab", face.view.NameInput_ip.Value);

        void Type(string text)
        {
            game.Input.Type(text);
            game.Step(Frame);
        }
    }

    [Fact]
    public void Settings_turn_over_and_stay()
    {
        ZORUR.FaceCenter.OpenPlayerSystemSetFace();
        var face = ZORUR.FaceCenter.palyerSystemSetFaceMdt!;
        Until(() => face.isOpen);
        Assert.Equal("开", face.view.Label_music_txt.Text);
        Listener.Of(face.view.Button_music_go.Object).OnClick();
        Listener.Of(face.view.Button_low_go).OnClick();
        Assert.Equal(("关", false, 0, 0),
            (face.view.Label_music_txt.Text, Mirror.gameMusic, StoredSettings.GetInt("music", 1), StoredSettings.GetInt("gameQuatily", 9)));
        Assert.Equal((GameQuality.P_HD, "ptbtn_xz"), (ZAD.GameQutilyCtr.gameQuality, face.view.Sprite_low_selete_sp.SpriteName));
        ZORUR.FaceCenter.ClosePlayerSystemSetFace();
    }
}
