namespace Bannerhall.Game.Tests;

public class CameraTests
{
    static readonly object framed = new
    {
        camera_if_move = 1, Camera_distance = 8f, Camera_distance_outattack = 12f, Camera_rx = 30f, Camera_rx__outattack = 20, Camera_alternate_time = 1f,
        Camera_ry = 180f, Camera_posDamping = 3f, effect_nf = 0,
    };

    static CameraSmoothFollow Follower => CameraHelper.instance!.csf!;

    static Transform Thing(float x, float z)
    {
        var thing = new SceneObject("thing");
        thing.Transform.Position = new Vector3(x, 0, z);
        return thing.Transform;
    }

    [Fact]
    public void It_stays_behind_the_squad_and_comes_closer_while_a_wave_fights()
    {
        using var duel = new Duel(framed);
        Assert.Equal((12f, 20f), (Follower.distance, Follower.rx));
        GameMgr.BATTLE_START.Raise(0);
        duel.Run(3);
        Assert.InRange(Vector3.Distance(Follower.Transform.Position, Follower.target!.Position + Vector3.UnitY), 4, 8);      // it looks at chests
        Assert.Equal(30, Follower.Transform.Euler.X, 1.0);
        GameMgr.BATTLE_ENDED.Raise(2, 3);      // the last wave
        Assert.InRange(Follower.distance, 4, 8);
        GameMgr.BATTLE_ENDED.Raise(1, 3);
        Assert.Equal(12f, Follower.distance);
    }

    [Fact]
    public void A_stage_opens_with_the_whole_squad_above_the_portraits()
    {
        const float portraits = 0.19f;      // of the picture's height
        using var battle = new TestBattle
        {
            Stage = new { Camera_distance = 9.5f, Camera_rx = 23f, Camera_ry = 135f, Camera_time = 1, wait_time = -0.9f },
            Layout = "level 1  scene test\nsquad\n  50 0 88\n  48 0 89.5\n  52 0 89.5\n  46 0 91\nwave  distance 11\n  5001  50 0 40",
        };
        battle.Start(auto: false);
        var lens = Camera.Main!;
        Assert.All(battle.Squad.GetAllHeros(), hero => Assert.InRange(lens.WorldToScreen(hero.position).Y / battle.Game.ScreenHeight, portraits, 1));
    }

    [Fact]
    public void It_goes_somewhere_and_comes_back_by_itself()
    {
        using var duel = new Duel(framed);
        var before = Follower.target;
        var ends = 0;
        Follower.PlayMove(Thing(20, 20), () => ends++);
        Follower.ChangeTarget(Thing(0, 0));      // refused on the way
        duel.Run(1);
        Assert.Equal("thing", Follower.target!.Name);
        duel.Run(4);
        Assert.Equal((1, before), (ends, Follower.target));

        Follower.ChangeTarget(Thing(5, 5), 0.5f, () => ends++);
        duel.Run(0.4);
        Assert.Equal(1, ends);
        duel.Run(0.2);
        Assert.Equal((2, before), (ends, Follower.target));

        var shown = Thing(20, 20);
        Follower.PlayMove(shown, () => ends++);
        shown.Object.Destroy();      // on the way
        duel.Run(0.1);
        Assert.Equal((3, before), (ends, Follower.target));
    }

    [Fact]
    public void After_a_shot_it_finds_the_squad_at_once_wherever_it_has_gone()
    {
        using var duel = new Duel(framed);
        duel.Run(1);
        Follower.IsOpeningMoveUpdate = false;
        duel.Run(0.1);
        Follower.target!.Position += new Vector3(0, 0, 20);
        Follower.IsOpeningMoveUpdate = true;
        duel.Run(0.1);
        Assert.Equal(Follower.distance, Vector3.Distance(Follower.Transform.Position, Follower.target!.Position + Vector3.UnitY), 1.0);
    }

    [Fact]
    public void A_close_up_narrows_the_view_slows_the_game_and_undoes_it_all()
    {
        using var duel = new Duel(framed);
        var (helper, lens, unit) = (CameraHelper.instance!, Camera.Main!, duel.Hero);
        var clock = duel.Battle.Game.Clock;
        helper.Scaler(unit.Object, 0.4f, 0.4f, 0.3f, Vector3.Zero);
        Assert.Equal((0.5f, "CameraEffect"), (clock.Scale, unit.Object.Layer));
        duel.Run(0.8);      // half as much for the game
        Assert.Equal(CameraHelper.fieldMin, lens.FieldOfView);
        Assert.True(helper.inScaler);
        duel.Run(0.9);
        Assert.Equal((1f, "Player"), (clock.Scale, unit.Object.Layer));
        duel.Run(1);
        Assert.Equal((false, helper.fieldMax, true), (helper.inScaler, lens.FieldOfView, Follower.Enabled));
    }

    [Fact]
    public void After_a_close_up_it_goes_straight_back_to_where_it_sees_everybody()
    {
        using var duel = new Duel(framed);
        Duel.Place(duel.Heroes[3], duel.Hero.position.X + 7, duel.Hero.position.Z);
        GameMgr.BATTLE_START.Raise(0);
        duel.Run(6);
        var place = Follower.Transform.Position;
        CameraHelper.instance!.Scaler(duel.Hero.Object, 0.2f, 0.2f, 0.3f, Vector3.Zero);
        duel.Battle.Until(() => Follower.Enabled);
        Assert.Equal(0, Vector3.Distance(place, Follower.Transform.Position), 0.3);
    }

    [Fact]
    public void Who_speaks_while_the_banners_strike_does_not_stand_in_the_dark()
    {
        using var duel = new Duel(framed);
        var (lens, seen, distance) = (Camera.Main!, Camera.Main!.CullingMask, Follower.distance);
        CameraHelper.instance!.PlayTeamSkillCamera();
        Assert.NotEqual(seen, lens.CullingMask);
        PlotManager.Started.Raise(2);
        Assert.Equal((seen, distance), (lens.CullingMask, Follower.distance));
    }

    [Fact]
    public void Who_holds_still_for_a_close_up_is_let_go_though_a_shot_begins_meanwhile()
    {
        using var duel = new Duel(framed);
        GameMgr.instance!.FreezeSkill(duel.Hero, true);
        Assert.Contains(duel.Heroes, static hero => hero.isSkillFrozen);
        ZAD.CameraShotMgr.isCameraShotRunning = true;
        GameMgr.instance.FreezeSkill(duel.Hero, false);
        ZAD.CameraShotMgr.isCameraShotRunning = false;
        Assert.DoesNotContain(duel.Heroes, static hero => hero.isSkillFrozen);
    }

    [Theory]
    [InlineData(1 / 30.0)]
    [InlineData(0.1)]
    [InlineData(0.5)]      // longer than the glide
    public void A_close_up_shows_the_caster_however_long_the_frames_are(double frame)
    {
        using var duel = new Duel(framed);
        duel.Run(1);
        var aim = duel.Hero.position + new Vector3(8, 0, 3) + Follower.OffsetPos;
        CameraHelper.instance!.Scaler(duel.Hero.Object, 0.2f, 2, 0.3f, new Vector3(8, 0, 3));
        for (var passed = 0.0; passed < 1; passed += frame) duel.Battle.Game.Step(frame);
        Assert.Equal(0, Vector3.Distance(aim, Follower.Transform.Position), 0.01);
    }

    [Fact]
    public void A_rage_skill_strikes_at_dusk_and_the_day_comes_back_whole()
    {
        using var duel = new Duel(framed);
        var air = new SceneObject("air").Add<Surroundings>();
        Dusk.Come(0, 0.3f);
        duel.Run(0.5);
        var dusk = air.Daylight;
        Assert.InRange(dusk.G, 0.3f, 0.7f);
        Dusk.Come(0.5f, 0.3f);      // the next one casts: his close-up is in full light
        duel.Run(0.3);
        Assert.Equal(Color.White, air.Daylight);
        duel.Run(0.7);
        Assert.Equal(dusk, air.Daylight);
        duel.Run(2);
        Assert.Equal(Color.White, air.Daylight);
    }

    [Fact]
    public void A_boss_dies_slowly()
    {
        using var duel = new Duel(framed);
        CameraHelper.instance!.MotionBlur(duel.Monster.Transform);
        var clock = duel.Battle.Game.Clock;
        duel.Battle.Game.StepFor(1);
        Assert.Equal((0.2f, false), (MathF.Round(clock.Scale, 3), Follower.Enabled));
        duel.Battle.Game.StepFor(0.4);
        Assert.Equal((1f, true), (clock.Scale, Follower.Enabled));
    }

    [Fact]
    public void Shakes_end_where_they_began()
    {
        using var duel = new Duel(framed);
        var rig = new SceneObject("rig").Add<ShakeCamera>();
        ShakeCamera.StartShake(0.5f, 0.5f);
        ShakeCamera.StartShake(0.3f, 9);      // the stronger one goes on
        CameraHelper.instance!.ScreenShake(20, 0.3f, 0.01f);
        List<float> heights = [];
        for (var i = 0; i < 14; i++)
        {
            duel.Run(1 / 30.0);
            heights.Add(rig.Transform.Position.Y);
        }
        Assert.True(heights.Max() > 0.3f && heights.Min() < -0.1f);
        duel.Run(0.2);
        Assert.Equal((false, Vector3.Zero, new Rect(0, 0, 1, 1)), (ShakeCamera.isshake, rig.Transform.Position, Camera.Main!.Viewport));
    }

    [Fact]
    public void Dragging_keeps_to_the_stages_box()
    {
        using var duel = new Duel();
        var drag = Camera.Main!.Add<CameraMouseMove_PVP>();
        drag.Init("8_32,52_10,17");
        Assert.Equal(new Vector3(32, 17, 99), drag.LimitPosition(new Vector3(1, 20, 99)));
        drag.Init("8_32,52");
        Assert.Equal(new Vector3(52, 20, 99), drag.LimitPosition(new Vector3(60, 20, 99)));
    }

    [Fact]
    public void Some_victories_are_seen_from_a_camera_that_flies_around_the_squad()
    {
        using var battle = new TestBattle { Stage = new { passCameraAnimation = "victors" } };
        var flight = new SceneObject("victors");
        flight.Add<Camera>();
        flight.Add<CameraAnimation>();
        flight.Add<VictorsFlight>();
        var template = flight.MakeTemplate();
        UnitTemplates.Source = path => path == "Misc/patrolCamera/victors" ? template : TestUnits.Template(path);
        battle.Start().Until(() => battle.Result == GameMgr.GAMEWIN.Name, 300);
        var (own, isOver) = (battle.Game.Objects.Find("Main Camera")!.Get<Camera>()!, false);
        ZEventCenter.AddEventListener(GameMgr.OPEN_FINISH_PANLE, () => isOver = true);
        battle.StepFor(1);
        Assert.Equal((true, false, false), (battle.Manager.IsShowPlaying, own.Enabled, isOver));
        battle.Until(() => isOver, 20);
        Assert.Equal((false, true), (battle.Manager.IsShowPlaying, own.Enabled));
    }
}
