namespace Bannerhall.Game.Tests;

/// <summary>What the client concludes from what the server tells of an alliance.</summary>
public sealed class AllianceDataTests : ScreenTest
{
    static GameDataMgr Data => ZORUR.GameDataMgr;

    [Theory]
    [InlineData("11:59:54", BossTimes.Gone), InlineData("11:59:55", BossTimes.Arrives), InlineData("12:00:01", BossTimes.Fights),
        InlineData("12:09:58", BossTimes.Fights), InlineData("12:09:59", BossTimes.Dies), InlineData("12:10:01", BossTimes.IsDead),
        InlineData("12:40:00", BossTimes.IsDead), InlineData("12:40:01", BossTimes.Gone), InlineData("19:05:00", BossTimes.Fights)]
    public void The_boss_of_the_alliances_keeps_his_hours(string clock, int state)
    {
        var time = new DateTimeOffset(2026, 3, 4, 0, 0, 0, TimeSpan.FromHours(8)) + TimeSpan.Parse(clock, System.Globalization.CultureInfo.InvariantCulture);
        ZAD.TimeMgr.SetServerTime(time.ToUnixTimeSeconds());
        Assert.Equal(state, BossTimes.State);
    }

    [Theory]
    [InlineData("1 3 2 3 2", "0 2 4 1 3")]
    [InlineData("3 3 0 1", "2 3 0 1")]
    public void Members_stand_by_office_and_otherwise_as_they_came(string offices, string order)
    {
        Data.shiLiData.chenYuanXinXiList.AddRange(offices.Split(' ')
            .Select(static (office, i) => new Response12189.UnionMemberInfo { roleID = (uint)i, position = uint.Parse(office) }));
        Data.shiLiData.chengYuanPaiXu();
        Assert.Equal(order, string.Join(' ', Data.shiLiData.chenYuanXinXiList.Select(static member => member.roleID)));
    }

    [Theory]
    [InlineData(2, false, false)]
    [InlineData(3, false, true)]
    [InlineData(11, true, false)]
    [InlineData(12, true, true)]
    public void Boxes_for_helping_open_at_three_six_and_twelve(int helps, bool areTwoOpened, bool isWaiting)
    {
        var help = Data.unionHelpData;
        for (var box = 0u; box < 3; box++) help.AddHelpBoxReward(new(box, areTwoOpened && box < 2 ? 1u : 0));
        help.AddUnionHelpUnitList(new(UnionHelpUnit.Running, 1001, 2, 2));
        help.finishHelpTimes = (uint)helps;
        Assert.Equal(isWaiting, help.GetCanReceiveState());
        help.AddUnionHelpUnitList(new(UnionHelpUnit.Empty, 0, 0, 0));
        Assert.True(help.GetCanReceiveState());
    }

    [Fact]
    public void Packets_to_take_come_first_and_missed_ones_last()
    {
        var full = (uint)CfgMgr.Instance.GetLuckyMoneyCfg(28)!.luckyNum;
        foreach (var (id, state, taken) in new[] { ("a", 1u, 2u), ("b", 0u, 0u), ("c", 0u, full), ("d", 1u, full) })
            Data.shiLiHongBaoData.luckyMondyList.Add(new() { luckyUID = id, luckyID = 28, state = state, getNum = taken });
        Data.shiLiHongBaoData.qiangHongBaoPaiXu();
        Assert.Equal("badc", string.Concat(Data.shiLiHongBaoData.luckyMondyList.Select(static packet => packet.luckyUID)));

        Assert.True(Data.shiLiHongBaoData.GetChengyuanRedBagHint());
        Data.shiLiHongBaoData.getTimes = (uint)ShiLiHongBaoData.Limits!.luckyRobTimes;
        Assert.False(Data.shiLiHongBaoData.GetChengyuanRedBagHint());
    }

    [Fact]
    public void Damage_is_ranked_and_the_player_finds_himself()
    {
        Data.playerData.Name = "云岚";
        var dungeon = Data.shiliFubenData;
        var boss = dungeon._curBoss!;
        foreach (var (name, hurt) in new[] { ("甲", 300u), ("乙", 900u), ("云岚", 500u) }) boss.hurtList.Add(new() { roleName = name, hurtValue = hurt });
        boss.HurtSort();
        Assert.Equal(["乙", "云岚", "甲"], boss.hurtList.Select(static unit => unit.roleName));
        Assert.Equal((2u, 500u), (boss.Myself.ranking, boss.Myself.hurtValue));

        Assert.True(dungeon is { ifLeft: false, ifRight: true });      // one boss ahead may be looked at
        dungeon.curIndex++;
        Assert.True(dungeon is { ifLeft: true, ifRight: false, ifCurIndex: false });
    }

    [Fact]
    public void Who_fights_a_boss_that_a_fellow_fells_is_told_and_who_is_on_his_way_finds_it_dead()
    {
        var boss = Data.shiliFubenData._curBoss!;
        var stage = (int)boss.CheckpointId;
        (ZAD.SceneMgr.curSceneName, ZAD.SceneMgr.checkPoint) = ("MainUI", ZAD.CfgDataMgr.GetcheckpointCfg(stage));      // it is being loaded
        MsgShiLi.BossKilled.Raise($"{boss.bossID + 1}");
        Assert.NotEqual(ShiliBossUnit.Dead, boss.state);
        MsgShiLi.BossKilled.Raise($"{boss.bossID}");
        Assert.Equal((ShiliBossUnit.Dead, false), (boss.state, ZORUR.UIMgr.IsExpected(PanelID.DialogFace)));

        ZAD.SceneMgr.curSceneName = "battle";
        ZORUR.LevelMgr.GameInit((uint)stage);
        MsgShiLi.BossKilled.Raise($"{boss.bossID}");
        Assert.True(ZORUR.UIMgr.IsExpected(PanelID.DialogFace));
    }
}
