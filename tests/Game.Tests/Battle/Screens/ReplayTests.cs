namespace Bannerhall.Game.Tests;

/// <summary>What recordings look like as text, and that a recorded battle is the same when it is played back.</summary>
public class ReplayTests
{
    [Theory]
    [InlineData(3.456f, "3.46")]
    [InlineData(2.5f, "2.5")]
    [InlineData(4f, "4")]
    [InlineData(0.125f, "0.12")]
    [InlineData(-0.001f, "0")]
    [InlineData(-12.339f, "-12.34")]
    [InlineData(1234567f, "1234567")]
    public void Numbers_have_two_decimals_at_most(float value, string text) => Assert.Equal(text, ReplayText.Write(value));

    [Theory]
    [InlineData("云岚", "云岚")]
    [InlineData("a,b[c];d:e|f", "a,b[c];d:e|f")]
    [InlineData("[1,2,3,4,5]", "[1,2,3,4,5]")]
    [InlineData("tab\there", "tab\there")]
    [InlineData("two\nlines", "two lines")]
    [InlineData("", "")]
    public void Any_name_comes_back(string name, string read)
    {
        var line = new ReplayOtherPlayer
        {
            roleId = 7, name = name, power = 900, heroInfoList = [null, new() { id = 105, hp = 820.5f, lv = 12, movespeed = 3, hurt = 77 }]
        }.GetJsonStr();
        Assert.Equal($"7,{read},900[105,820.5,12,3,77]", line);

        var player = new ReplayOtherPlayer();
        player.ParserJson(line);
        Assert.Equal((7u, read, 900u), (player.roleId, player.name, player.power));
        Assert.Equal((105u, 820.5f, 77f), (player.heroInfoList[0]!.id, player.heroInfoList[0]!.hp, player.heroInfoList[0]!.hurt));

        var head = new JSReplayPlayer(line);
        Assert.Equal((read, 105u, 12u, 77.0), (head.name, head.heroInfoList[0].id, head.heroInfoList[0].lv, head.heroInfoList[0].hurt));
    }

    [Theory]
    [InlineData("1,0,3,0.1,0,0,1.25")]
    [InlineData("2,0,3,0.1,105,0,attack,1.234567")]
    [InlineData("3,1,9,0.3,105,1,1.5,0,-2,4_0_3.25")]
    [InlineData("4,0,9,0.3,105,1,1,0,90,0,4_0_3.25")]
    [InlineData("5,0,9,0.3,105,1,201,0,90,0,106_1&107_0&,4_0_3.25")]
    [InlineData("5,0,9,0.3,105,1,201,0,90,0,,4_0_3.25")]
    [InlineData("6,0,9,0.3,0,0,1,77,105,0,0,1,2,3,106,1,12,1,0,201")]
    [InlineData("7,0,9,0.3,105,0,0,120,0,0,0,0,0,0")]
    [InlineData("8,0,9,0.3,105,0,4_0_3.25")]
    [InlineData("9,0,9,0.3,105,0,runSpeed,1.5")]
    [InlineData("10,0,9,0.3,105,0,-20")]
    [InlineData("11,0,9,0.3,1005461,1,1011,12,900.5,90,4_0_3.25")]
    public void Steps_are_written_as_they_were_read(string text) => Assert.Equal(text, ReplayBase.Read(text)!.GetJsonStr());

    [Fact]
    public void Steps_of_unknown_kinds_are_passed_over() => Assert.Null(ReplayBase.Read("12,0,9,0.3,105,0,what"));

    const int Called = 5006;

    static object Calls =>
        new
        {
            fun_type = 4, target = 1, region_type = 101, region_radius = 1.5f, summonid = $"{Called}", summon_time = "0.2", summon_attackper = "5000",
            summonid_target = 2
        };

    [Fact]
    public void A_recorded_battle_played_back_is_the_same_battle()
    {
        using var battle = new TestBattle
        {
            Stage = new { bigType = 4, passType = 13, time = 200, IsExtryHero = true, ExtryHeroNum = 2 }, Lineup = [101, 102, 103, 104, 105, 106],
            Train = static hero => hero["state"] = hero["id"] is 105 or 106 ? HERO_STATE.HS_RESCUE : HERO_STATE.HS_FIGHTING, CastsRageSkills = true,
            Opponent = new
            {
                roleId = 9, type = 0, name = "石,山[1]", power = 5, heroInfoList = ((int[])[106, 105, 103, 102, 101, 104]).Select(TestUnits.PlacedRecord)
            },
        };
        battle.Layout += "\n  5001 9 0 26\n  5001 11 0 26";
        foreach (var skill in (int[])[1022, 1042]) TestUnits.AddSkill(skill, TestUnits.Rage, Calls);      // one of them on both sides
        TestUnits.AddMonster(Called, new { identity = 6, isInFinish = false, skills = "50011" });
        List<string> deaths = [];
        ZEventCenter.AddEventListener(GameMgr.OTHERDEAD, (id, _, isHero) => deaths.Add($"{id} {isHero}"));

        var replays = ReplayMgr.Instance;
        replays.StartRecording();
        battle.Start().RunToEnd();
        var (won, fallen, left) = (battle.Result == GameMgr.GAMEWIN.Name, deaths.ToArray(), Left(battle));
        replays.EndREC(won);
        var packed = "";
        ZEventCenter.AddEventListener(ReplayMgr.REC_COMPRESS, () => packed = replays.curJson);
        Assert.True(battle.Game.Reach(() => packed != ""));
        Assert.Contains(fallen, static who => who.StartsWith($"{Called} ", StringComparison.Ordinal));
        Assert.Contains("105 True", fallen);      // a reserve of each side
        Assert.Contains("104 False", fallen);
        battle.Leave();
        deaths.Clear();

        string? end = null;
        ZEventCenter.AddEventListener(GameMgr.COMBAT_WIN, () => end ??= "won");
        ZEventCenter.AddEventListener(GameMgr.COMBAT_LOSE, () => end ??= "lost");
        SceneAssets.Instance = new NoScenes();
        ZEventCenter.RemoveEventListener(ReplayMgr.OpenHurtInfo, ZORUR.LevelMgr.OpenHurtInfo);
        GameMgr.GET_REPLAYDATA.Raise(packed);
        Assert.True(replays.IsPlayREC);
        Assert.Equal("石,山[1]", replays.GetEnemyName());
        battle.CastsRageSkills = false;
        battle.Opponent = new { roleId = 10, type = 1, robotNpcs = new[] { new { npcId = 5001, level = 1 } } };      // fought since then
        battle.Start(auto: false).Until(() => end != null, 300);
        Assert.Equal(won ? "won" : "lost", end);
        Assert.Equal(fallen, deaths);
        Assert.Equal(left, Left(battle));
        Assert.False(replays.IsPlayREC);
    }

    /// <summary>Who stands in the end, with health and rage.</summary>
    static string Left(TestBattle battle) =>
        string.Join(' ', battle.Squad.GetAllHeros().Concat<CombatEntity>(battle.Enemies.GetAllMonsters()).Concat(battle.Enemies.GetFriendsList())
        .Where(static unit => !unit.isDeath).Select(static unit => $"{unit.id}:{MathF.Round(unit.hp)}/{MathF.Round(unit.maxHp)},{MathF.Round(unit.rage)}"));

    /// <summary>The test builds the scene itself.</summary>
    sealed class NoScenes : SceneAssets
    {
        public override bool Exist(List<string> names) => false;
    }

    [Theory]
    [InlineData("nothing like it")]
    [InlineData("0\n1\nTrue\n1,a,2[]\n1,b,2[]")]
    [InlineData("0\n1\nTrue\n1,a,2[]\n1,b,2[]\n105_0[2,0]\t")]
    public void A_text_that_is_no_recording_starts_nothing(string text)
    {
        using var battle = new TestBattle();
        GameMgr.GET_REPLAYDATA.Raise(Util.ToBase64String(Util.ZipCompress(text)));
        GameMgr.GET_REPLAYDATA.Raise("not even packed");
        Assert.Equal(ReplayPlayType.None, ReplayMgr.Instance.playType);
    }
}
