namespace Bannerhall.Game.Tests;

/// <summary>The screens that all features share.</summary>
public sealed class SharedScreenTests : ScreenTest
{
    [Fact]
    public void Rewards_come_five_at_a_time_and_the_last_page_ends_them()
    {
        var closed = 0;
        var bag = Bag;
        for (var i = 0u; i < 7; i++) bag.GetRewardsList().Add(new PropUnit { id = 3061011 + i % 4, num = i + 1 });
        ZORUR.FaceCenter.OpenRewardsFace(() => closed++);
        var face = ZORUR.FaceCenter.rewardsBaoXiangFaceMdt!;
        Until(() => face.isOpen && face.view.Ensure_go.Active);
        game.StepFor(0.3);
        Assert.Equal(5, Shown());

        Listener.Of(face.view.Ensure_go).OnClick();
        Assert.False(face.view.Ensure_go.Active);
        Until(() => face.view.Ensure_go.Active);
        game.StepFor(0.3);
        Assert.Equal((2, 0), (Shown(), closed));
        Listener.Of(face.view.Ensure_go).OnClick();
        Assert.Equal((1, false, 0), (closed, face.isOpen, bag.GetRewardsList().Count));

        bag.GetRewardsList().Add(new PropUnit { id = 3061011, num = 1 });
        ZORUR.FaceCenter.OpenRewardsFace(() => closed++);
        Until(() => face.isOpen);
        ZORUR.UIMgr.Logout();
        Assert.Empty(bag.GetRewardsList());
        ZORUR.FaceCenter.OpenRewardsFace();
        Until(() => face.isOpen && face.view.Ensure_go.Active);
        Listener.Of(face.view.Ensure_go).OnClick();
        Assert.Equal(1, closed);      // nobody waits for it any more

        int Shown() => face.view.Reward_grd.Transform.Children.Count(static row => row.Object.Active);
    }

    [Fact]
    public void The_title_bar_follows_the_screens_and_rolls_the_power()
    {
        var player = Mirror;
        (player.Name, player.Level, player.Power, player.Tili) = ("云岚", 30, 720, 5000);
        ZORUR.FaceCenter.OpenTileFace();
        var bar = ZORUR.FaceCenter.tileFaceMdt!;
        Until(() => bar.isOpen);
        Show(PanelID.HeroFace);
        Assert.Equal("+720", bar.view.FightingAddLabel_txt.Text);
        Assert.StartsWith("[63B8FF]5000[-]/", bar.view.StrengthLable_txt.Text);
        game.StepFor(1.5);
        Assert.Equal(("720", false), (bar.view.PowerLabel_txt.Text, bar.view.FightingAddLabel_txt.Object.Active));

        foreach (var power in (uint[])[700, 720])      // two heroes exchange something: the server tells the power after each
        {
            player.Power = power;
            MsgLogin.PlayerChanged.Raise("10004", "power");
        }
        game.StepFor(1.5);
        Assert.Equal(("720", false), (bar.view.PowerLabel_txt.Text, bar.view.FightingAddLabel_txt.Object.Active));

        Show(PanelID.MainFace);
        Assert.Equal((true, false), (bar.view.PlayerHead_go.Active, bar.view.Button_back_go.Active));
        Show(PanelID.HeroFace);
        Assert.Equal(["PlayerPowerNew_go"], Counters());
        Show(PanelID.EquipFace);
        Assert.Equal(["PlayerStrength_go", "PlayerEnergy_go", "PlayerCoins_go", "PlayerGold_go"], Counters());
        Assert.Equal([-858, -572, -286, 0],
            bar.view.Obj_right_go.Transform.Children.Where(static c => c.Object.Active).Select(static c => (int)c.LocalPosition.X));
        Show(PanelID.DialogFace);      // has no screen to return to: the bar stays
        Assert.Equal(4, Counters().Count());

        void Show(PanelID id) => bar.SetShow(PanelData.GetPanelVO(id));
        IEnumerable<string> Counters() => bar.view.Obj_right_go.Transform.Children.Where(static c => c.Object.Active).Select(static c => c.Object.Name);
    }

    [Fact]
    public void A_title_bar_that_comes_after_its_screen_has_the_way_back()
    {
        ZORUR.FaceCenter.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.HeroFace));
        ZORUR.FaceCenter.OpenTileFace();
        var bar = ZORUR.FaceCenter.tileFaceMdt!;
        Until(() => bar.isOpen);
        Assert.True(bar.view.Button_back_go.ActiveInHierarchy);
        Listener.Of(bar.view.Button_back_go).OnClick();
        Until(() => !ZORUR.UIMgr.isOpenFace(PanelID.HeroFace));
    }

    [Fact]
    public void Help_pages_switch_and_show_what_can_be_won()
    {
        ZORUR.FaceCenter.OpenHelpPlus(["1", "999999", "2"]);
        var face = ZORUR.FaceCenter.helpPlusMdt!;
        Until(() => face.isOpen);
        Assert.Equal((2, 0), (face.view.tagGrid.Transform.ChildCount, face.view.helpGrid.Transform.ChildCount));
        Listener.Of(face.view.tagGrid.Transform.Child(1).Object).OnClick();
        Assert.Equal(CfgMgr.Instance.GetHelpPlusCfg(2)!.rewards.Split(';').Length, face.view.helpGrid.Transform.ChildCount);
    }

    [Theory]
    [InlineData(9, "精英关卡尚未开启")]
    [InlineData(22, "请先加入一个联盟")]
    public void A_way_that_is_closed_says_why(int kind, string reason)
    {
        Mirror.Level = 90;
        var way = CfgMgr.Instance.GetPropGetwayCfgDic().Values.First(row => row.sysType == kind);
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(way.id);
        Until(() => ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal).Count > 0);
        Assert.Equal(reason, ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal)[0].mTransform!.Object.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void The_way_to_the_heroes_leads_to_where_they_grow()
    {
        const int heroes = 7;
        ZORUR.FaceCenter.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Change);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.HeroFace));
        ZORUR.FaceCenter.CloseHeroFace();
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(CfgMgr.Instance.GetPropGetwayCfgDic().Values.First(static row => row.sysType == heroes).id);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.HeroFace));
        Assert.Equal(HeroFaceMdt.FaceStateEnum.Strengthen, ZORUR.FaceCenter.heroFaceMdt!.Mode);
    }

    [Fact]
    public void Of_models_asked_for_one_after_the_other_the_last_one_shows()
    {
        const UIModelDisplayType Heroes = UIModelDisplayType.MDT_Heros;
        game.TargetFrameRate = 30;
        var stage = UIModelDisplayMgr.Instance;
        stage.Init();
        var sprite = Place().Object.Add<UIFBXDisplaySprite>();
        Assert.True(sprite.Bind(Heroes));
        Assert.True(stage.GetModelDisplay(Heroes)!.camera.IsActiveAndEnabled);
        Assert.Equal(60, game.TargetFrameRate);
        var ready = 0;
        stage.AttachObject(Heroes, 1001, () => ready++, true);
        stage.AttachObject(Heroes, 1002, () => ready++, true);
        Until(() => ready == 2);
        Assert.Equal((false, true), (stage.GetModel(Heroes, 1001)!.Active, stage.GetModel(Heroes, 1002)!.Active));

        var spin = sprite.Object.Add<DragToSpin>();
        stage.RelationSpin(spin, Heroes, 1002);
        spin.OnDrag(new Vector2(-90, 0));
        Assert.Equal(45, stage.GetModel(Heroes, 1002)!.Transform.LocalEuler.Y, 0.1);
        sprite.UnBind();
        sprite.UnBind();
        Assert.False(stage.GetModelDisplay(Heroes)!.camera.IsActiveAndEnabled);
        Assert.Equal(30, game.TargetFrameRate);
    }

    [Fact]
    public void A_screen_gets_its_model_back_from_the_one_that_lay_over_it()
    {
        const UIModelDisplayType Heroes = UIModelDisplayType.MDT_Heros;
        var (stage, below, above) = StageOfTwo();
        below.Bind(Heroes);
        stage.AttachObject(Heroes, 1001, () => stage.SetTransform(1, 2, 0, 0, 0, 0, Heroes, 1001, 3), true);
        Until(() => stage.IsThere(Heroes, 1001));
        foreach (var isEmptied in new[] { false, true })
        {
            above.Bind(Heroes);
            Assert.False(stage.GetModel(Heroes, 1001)!.Active);      // nobody looks out of the new screen before its own hero is there
            stage.AttachObject(Heroes, 1001, () => stage.SetTransform(0, 0, 0, 0, 0, 0, Heroes, 1001, 1), true);
            stage.AttachObject(Heroes, 1002, null, true);
            Until(() => stage.IsThere(Heroes, 1002));
            if (isEmptied) stage.ClearModel();
            above.UnBind();
            Until(() => stage.IsThere(Heroes, 1001));
            var model = stage.GetModel(Heroes, 1001)!;
            Assert.Equal((true, new Vector3(1, 2, 0), new Vector3(3)), (model.Active, model.Transform.LocalPosition, model.Transform.LocalScale));
            Assert.False(stage.IsThere(Heroes, 1002) && stage.GetModel(Heroes, 1002)!.Active);
        }
    }

    [Fact]
    public void A_figure_that_loads_below_another_screen_waits_until_that_has_closed()
    {
        const UIModelDisplayType Heroes = UIModelDisplayType.MDT_Heros;
        const string Name = "xiaogao";
        var (stage, below, above) = StageOfTwo();
        below.Bind(Heroes);
        new Statue(below, below.Object).Show(Name);
        above.Bind(Heroes);
        stage.AttachObject(Heroes, 1001, null, true);
        Until(() => stage.IsThere(Heroes, 1001) && AssetMgr.GetLoadedTemplate("CombatUnit/" + Name) != null);
        Assert.Equal([1001], Shown());
        above.UnBind();
        Assert.True(Shown() is [< 0]);

        int[] Shown() => [.. stage.GetModelDisplay(Heroes)!.Models.Where(static model => model.Value.Active).Select(static model => model.Key)];
    }

    [Fact]
    public void A_figure_that_comes_after_its_screen_has_closed_sends_no_hero_away()
    {
        const UIModelDisplayType Heroes = UIModelDisplayType.MDT_Heros;
        const string Name = "xiaogao";
        var (stage, below, above) = StageOfTwo();
        below.Bind(Heroes);
        stage.AttachObject(Heroes, 1001, null, true);
        Until(() => stage.IsThere(Heroes, 1001));
        above.Bind(Heroes);
        new Statue(above, above.Object).Show(Name);
        above.UnBind();
        Until(() => AssetMgr.GetLoadedTemplate("CombatUnit/" + Name) != null);
        game.StepFor(0.1);
        Assert.True(stage.GetModel(Heroes, 1001)!.Active);
    }

    (UIModelDisplayMgr Stage, UIFBXDisplaySprite Below, UIFBXDisplaySprite Above) StageOfTwo()
    {
        var stage = UIModelDisplayMgr.Instance;
        stage.Init();
        return (stage, Place().Object.Add<UIFBXDisplaySprite>(), Place().Object.Add<UIFBXDisplaySprite>());
    }
}
