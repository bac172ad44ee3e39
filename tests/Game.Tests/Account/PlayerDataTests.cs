namespace Bannerhall.Game.Tests;

/// <summary>What the player model tells others, and what it keeps on the device.</summary>
public sealed class PlayerDataTests : GameTest
{
    readonly PlayerData player;

    public PlayerDataTests()
    {
        TestTables.Load();
        player = Mirror;
    }

    static List<ZEvent> Hear(params string[] names)
    {
        List<ZEvent> heard = [];
        foreach (var name in names) ZEventCenter.AddEventListener(name, heard.Add);
        return heard;
    }

    [Fact]
    public void Only_gold_that_is_spent_is_reported()
    {
        var heard = Hear("USER_GOLD");
        player.Gold = 50;
        player.Gold = 80;
        Assert.Empty(heard);
        player.Gold = 30;
        Assert.Equal((17, 30u), (heard.Single().args!.Length, heard[0].args![12]));
    }

    [Fact]
    public void What_a_sign_in_brings_is_no_change()
    {
        var heard = Hear("ACTIVE_FIRST_RECHARGE_PANEL", PlayerData.RECHARGE_NUM.Name, PlayerData.RECHARGE_COUNT.Name, PlayerData.PLYAER_UP_LEVEL.Name);
        (player.VipLevel, player.CreditGoldNum, player.RechargeCount, player.Level) = (5, 60, 1, 10);
        Assert.Empty(heard);
        (player.VipLevel, player.Level, player.CreditGoldNum) = (6, 10, 60);
        Assert.Equal(["ACTIVE_FIRST_RECHARGE_PANEL", PlayerData.PLYAER_UP_LEVEL.Name, PlayerData.RECHARGE_NUM.Name], heard.Select(static e => e.name));
    }

    [Theory]
    [InlineData(1280, 2560, 1)]      // 2.5 rounds to 2
    [InlineData(1280, 3072, 2)]
    [InlineData(1280, 1536, 1)]
    [InlineData(1280, 1024, 0)]
    [InlineData(720, 16384, 1)]
    public void The_first_quality_suits_the_device(int width, long memory, int quality) => Assert.Equal(quality, PlayerData.DefaultQuality(width, memory));

    [Theory]
    [InlineData(2560, 1440, GameQuality.P_HD, 960, 540)]
    [InlineData(2560, 1440, GameQuality.P_1080, 1920, 1080)]
    [InlineData(1280, 720, GameQuality.P_1080, 1280, 720)]
    [InlineData(1280, 719, GameQuality.P_HD, 960, 540)]      // 539 would be odd
    [InlineData(640, 360, (GameQuality)5, 1280, 720)]
    public void Quality_says_how_finely_the_world_is_drawn(int width, int height, GameQuality quality, int wide, int high) =>
        Assert.Equal((wide, high), GameQutilyCtr.Resolution(quality, width, height));

    [Fact]
    public void Settings_belong_to_the_device_and_marks_to_the_role()
    {
        player.ID = 7;
        player.WriteSystemSetData((int)GameSystermType.sound, 5);
        player.WriteSystemSetData((int)GameSystermType.last_pass2_1, 1);
        player.WriteSystemSetData((int)GameSystermType.guideGroup, ",3,,x,5");
        player.GetGuideData();
        Assert.Equal((false, 5, true), (player.gameSound, StoredSettings.GetInt("sound"), player.isLastPass2_1));
        Assert.Equal([3u, 5u], ZORUR.GameDataMgr.guideData.localGuideGroup);

        player.ID = 8;
        var other = new PlayerData { ID = 8 };
        Assert.Equal((false, true, false), (other.gameSound, other.gameMusic, other.isLastPass2_1));
    }

    [Fact]
    public void Particles_of_units_go_with_the_lowest_quality()
    {
        var quality = ZAD.GameQutilyCtr;
        var system = new SceneObject("glow").Add<ParticleSystem>();
        quality.gameQuality = GameQuality.P_HD;
        var id = quality.BinStaticParticle([system]);
        quality.ShowStaticParticle(id);
        Assert.Equal((1, false), (id, system.Object.Active));
        ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.SET_GAME_QUATILY, 1));
        Assert.True(system.Object.Active);
        quality.HideStaticParticle(id);
        quality.SetParticleQuality();
        Assert.False(system.Object.Active);
        quality.Clear();
        Assert.Equal(1, quality.BinStaticParticle([]));
    }

    [Fact]
    public void The_line_up_answers_who_fights_and_who_could()
    {
        Assert.Equal((false, false), (player.IsHaveBattleSlot, player.IsHaveBattleSlot2));
        player.Fighting = [.. new[] { 1001, 0, 1003, 1004, 1005 }.Select(static id => new PlayerData.FightingPos { heroID = id })];
        Assert.Equal([1001, 1003, 1004, 1005], player.GetHeroIDList_fighting());
        Assert.Equal([1001, 1003, 1004], player.GetHeroIDList_fighting4());
        Assert.Equal([1001, 0, 1003, 1004, 1005], player.GetHeroIDList());
        Assert.True(player.IsHaveBattleSlot2);      // five places are few
        (Roster.GetHeroUnit(1001)!.hurt, Roster.GetHeroUnit(1003)!.hurt) = (10, 20);
        Assert.True(player.SortByHurt(1001, 1003) > 0);
    }

    [Fact]
    public void A_battle_reads_the_player_and_the_opponent()
    {
        (player.ID, player.Name, player.Level) = (7, "云岚", 12);
        player.Fighting = [new() { location = 1, heroID = 1001 }];
        var robot = CfgMgr.Instance.GetPVProbotCfgDic().Values.First();
        player.currentOtherPlayer = new OtherPlayer { roleId = (uint)robot.id, type = 1, pvpRobotCfg = robot };
        Assert.Equal(player.currentOtherPlayer.GetMonstersList().Count, player.currentOtherPlayer.ToCSObj().robotNpcs.Length);

        CallJSApi.CallLoadJsObjToCs();
        var battle = ZAD.CSGameDataMgr.playerData;
        Assert.Equal((7u, "云岚", 12u, 1001), (battle.ID, battle.name, battle.lv, battle.Fighting.Single().heroID));
        Assert.Equal((true, robot.robot1_id), (battle.IsPVPRobat(), battle.currentOtherPlayer!.robotNpcs[0].npcId));
    }
}
