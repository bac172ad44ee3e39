namespace Bannerhall.Game.Tests;

public class CameraShotTests
{
    const int Speed = 2, Wait = 6, Bright = 14, Line = 17;

    static cameraShotCfg Row(int id, int kind, int before, bool isWith, params string[] cells) => new()
    {
        id = id, funType = kind, preId = before, isNextWith = isWith ? 1 : 0, param1 = cells.ElementAtOrDefault(0) ?? "",
        param2 = cells.ElementAtOrDefault(1) ?? "",
        param3 = cells.ElementAtOrDefault(2) ?? "", param4 = cells.ElementAtOrDefault(3) ?? "", param5 = cells.ElementAtOrDefault(4) ?? "",
        param6 = cells.ElementAtOrDefault(5) ?? "",
    };

    [Fact]
    public void Of_two_steps_at_once_the_named_one_brings_the_next()
    {
        using var duel = new Duel();
        var shots = ZAD.CameraShotMgr;
        shots.previewInEditor([Row(1, Wait, 0, true, "0.9"), Row(2, Wait, 0, false, "0.5"), Row(3, Speed, 1, false, "0.5", "0.1", "0.2", "0.1")]);
        Assert.True(shots.isCameraShotRunning);
        duel.Run(0.7);
        Assert.Equal(1, duel.Battle.Game.Clock.Scale);
        duel.Run(0.35);
        Assert.True(duel.Battle.Game.Clock.Scale < 1);
        duel.Run(1);
        Assert.Equal((1f, false), (duel.Battle.Game.Clock.Scale, shots.isCameraShotRunning));
    }

    [Fact]
    public void A_battle_that_is_left_takes_its_shot_along()
    {
        using var duel = new Duel();
        ZAD.CameraShotMgr.previewInEditor([Row(1, Wait, 0, false, "60")]);
        Assert.Empty(NpcMgr.instance.GetAllMonsters());
        duel.Battle.Leave();
        duel.Battle.Start();
        Assert.NotEmpty(NpcMgr.instance.GetAllMonsters());
    }

    [Fact]
    public void Skipping_plays_only_the_last_step()
    {
        using var duel = new Duel();
        var shots = ZAD.CameraShotMgr;
        shots.previewInEditor([Row(1, Wait, 0, false, "60"), Row(2, Wait, 1, false, "60"), Row(3, Bright, 2, false, "1", "0.2")]);
        CameraShotFaceMdt.CAMERASHOTJUMP_DONE.Raise();
        Assert.True(shots.isCameraShotRunning);
        duel.Run(0.4);
        Assert.False(shots.isCameraShotRunning);
    }

    /// <summary>In the next battle units look only for those of a flight as long as one runs.</summary>
    [Fact]
    public void A_flight_ends_with_the_battle_that_is_left_during_it()
    {
        using var duel = new Duel();
        ZAD.CameraShotMgr.previewInEditor([Row(1, Wait, 0, false, "60")]);
        duel.Run(0.2);
        SceneMgr.SCENE_START_LOAD.Raise(0);
        Assert.False(ZAD.CameraShotMgr.isCameraShotRunning);
        duel.Run(0.2);
        Assert.False(ZAD.CameraShotMgr.isCameraShotRunning);
    }

    /// <summary>The fight goes on beside a flight, and its arrows land.</summary>
    [Fact]
    public void An_arrow_that_lands_does_not_end_a_flight()
    {
        using var duel = new Duel();
        ZAD.CameraShotMgr.previewInEditor([Row(1, 0, 0, false, "0,5,0:10,5,0", "0,90,0:0,90,0", "500_0:500_0")]);
        duel.Run(0.2);
        ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.SHOOTEFFECT_DONE, 7));
        Assert.True(ZAD.CameraShotMgr.isCameraShotRunning);
    }

    [Fact]
    public void The_camera_follows_its_path_and_returns_to_the_squad()
    {
        const int smoke = 901, hides = 21;
        using var duel = new Duel();
        BattleTables.Add<buffCfg>(smoke, new { lasttime = 0.1f, fun1 = hides });
        duel.Hero.buffCtrl.AddBuff(smoke);
        duel.Heroes[0].EnterSusanoo(0);
        var camera = Camera.Main!.Transform;
        ZAD.CameraShotMgr.previewInEditor([Row(1, 0, 0, false, "0,5,0:10,5,0", "0,90,0:0,90,0", "500_0:500_0"), Row(2, Wait, 1, false, "9")]);
        duel.Run(0.25);
        Assert.InRange(camera.Position.X, 2, 8);
        Assert.Equal(5, camera.Position.Y, 0.01);
        Assert.False(duel.Hero.isHide);
        Assert.DoesNotContain(duel.Heroes, static hero => hero.IsShowRender);
        Assert.False(duel.Heroes[0].susanooObj!.Active);
        duel.Run(0.6);
        Assert.False(ZAD.CameraShotMgr.isCameraShotRunning);
        Assert.True(duel.Heroes.All(static hero => hero.IsShowRender));
        Assert.True(duel.Heroes[0].susanooObj!.Active);
    }

    [Theory]
    [InlineData("-1", 0)]
    [InlineData("3", 3)]
    public void A_line_stops_where_it_was_told(string stop, float left)
    {
        using var duel = new Duel();
        ZAD.CameraShotMgr.previewInEditor([Row(1, Line, 0, false, "0", "0", "1,2,3", stop, "0.3", "0"), Row(2, Wait, 1, false, "9")]);
        duel.Run(0.3);
        var end = Camera.Main!.Transform.Position;
        Assert.Equal(left, Vector3.Distance(end, new Vector3(1, 2, 3)), 0.05);
    }

    [Fact]
    public void Records_are_read_and_written_unchanged()
    {
        Assert.Equal([8, 5], new CurCameraShotCfg { id = 5 }.ToBytes());
        var shot = new CameraShotConfig { id = 1 };
        shot.cameraShots.Add(new CameraShotsCfg { waitTime = 1.5f });
        shot.cameraShots[0].curCameraShot.Add(new CurCameraShotCfg { remark = "开场" });
        shot.cameraShots[0].curCameraShot[0].action.Add(new CameraShotActionCfg { heroOrNpcId = -1 });
        byte[] bytes = [.. shot.ToBytes(), 0xA0, 6, 7];      // and a field that nobody knows
        var read = ProtoRecord.Read<CameraShotConfig>(bytes);
        Assert.Equal(-1, read.cameraShots[0].curCameraShot[0].action[0].heroOrNpcId);
        Assert.Equal(bytes, read.ToBytes());
    }
}
