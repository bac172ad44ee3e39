using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The tower without its battles: sweeping, choosing buffs, boxes and resets, on the screens and on the server.</summary>
public sealed class TowerTests : FeatureJourney
{
    static RidereAttrInfo State => ZORUR.GameDataMgr.ridereData.ridereAttrInfo;

    void Open(int mastered, Action<Player>? prepare = null)
    {
        SignIn(player =>
        {
            player.Level = 40;
            for (var floor = 1u; floor <= mastered; floor++) player.Tower.Best[floor] = [3, 3, 3];
            prepare?.Invoke(player);
        });
        ZORUR.FaceCenter.OpenKruunnuFaceMdt();
        Until(() => Shows("RidereFace"));
        Rest(0.5);
    }

    [Fact]
    public void A_sweep_goes_as_far_as_was_mastered_and_leaves_a_choice_of_buffs_for_each_page()
    {
        Open(mastered: 7);
        Tap("AllBtn_sp");
        Until(() => Shows("KruunnuRewards"));
        Assert.Equal((3, 3u, 63u), (Player.Tower.Page, Player.Tower.ChoicesLeft, Player.Tower.Stars));      // seven floors, three stars, each three times
        Assert.True(Player.Tower.Floors.ContainsKey(7));
        Tap("Ensure_go");

        Until(() => Shows("KruunnuBuffInfo") && Shows("Grid_go/Item1_go(Clone)"));
        Assert.Equal(("63", "3"), (Text("num_lb"), Text("bg/num_txt")));
        Tap("Grid_go/Item1_go(Clone)");
        var price = 63 - int.Parse(Text("num_lb")!);
        Assert.True(price > 0);
        Tap("FinishBtn_sp");
        Until(() => Player.Tower.ChoicesLeft == 2 && Shows("KruunnuBuffInfo") && Text("bg/num_txt") == "2");
        Assert.Equal(((uint)(63 - price), 1), (Player.Tower.Stars, Player.Tower.Buffs.Count));

        Rest(0.5);
        Tap("SystemBtn_sp");      // whatever the stars still pay for, on every page left
        Until(() => Player.Tower.ChoicesLeft == 0 && Shows("ShuXingJiaChengFace"));
        Assert.Equal(7u, (uint)Player.Tower.Buffs.Values.Sum(static count => count));
        Tap("ShuXingJiaChengFace/uibg/CloseBtn_sp");
        Until(() => Text("LabelCeng") == "第8层");      // the page on which the sweep ended
    }

    [Theory]
    [InlineData("FinishBtn_sp")]
    [InlineData("SystemBtn_sp")]      // which shows all bonuses first
    public void A_sweep_that_ends_with_a_page_leaves_the_next_one_its_own_choice(string button)
    {
        Open(mastered: 3);
        Tap("AllBtn_sp");
        Tap("Ensure_go");
        Until(() => Text("bg/num_txt") == "1" && Shows("Grid_go/Item1_go(Clone)"));
        Tap(button);
        if (button == "SystemBtn_sp") Tap("ShuXingJiaChengFace/uibg/CloseBtn_sp");
        Until(() => Text("LabelCeng") == "第4层" && Text("bg/num_txt") == "" && Shows("Grid_go/Item1_go(Clone)"));
    }

    [Fact]
    public void Tapped_twice_before_the_answer_a_sweep_is_told_once()
    {
        Open(mastered: 3);
        TapBeforeAnswer("PageBtn_sp", "PageBtn_sp");
        Rest(0.5);
        Assert.Equal((true, false), (Shows("KruunnuSweed"), Shows("KruunnuRewards")));      // the second has nothing to tell
    }

    [Fact]
    public void At_the_top_nobody_has_to_choose_buffs_for_fights_to_come()
    {
        Open(mastered: 30);
        Tap("AllBtn_sp");
        Until(() => Shows("KruunnuRewards"));
        Assert.Equal((10, 0u), (Player.Tower.Page, Player.Tower.ChoicesLeft));
    }

    [Fact]
    public void A_finished_page_has_no_floor_to_enter()
    {
        SignIn(static player =>
        {
            foreach (var floor in new uint[] { 1, 2, 3 }) player.Tower.Floors[floor] = new();
        });
        Assert.Equal(Code.StageIsLocked, Ask(new Request12003 { difficulty = 1, mapID = 1 }).code);
    }

    [Fact]
    public void The_next_pentacle_box_opens_with_the_best_stars_ever_and_once()
    {
        Open(mastered: 0, static player => player.Tower.MostStars = 45);
        Until(() => Text("baoxiang_txt") == "45/30");
        var gold = Player.Gold;
        ZORUR.FaceCenter.OpenBoxRewardsFace(8401, "", 0, 0, false);      // a day's chest can only be looked at
        Until(() => Text("BoxRewardsFace/Button_ok_go/Label_btn_txt") == "确定");
        Tap("BoxRewardsFace/Button_ok_go");
        Tap("baoxiangCloseBtn_sp");
        Until(() => Text("BoxRewardsFace/Button_ok_go/Label_btn_txt") == "领取");
        Tap("BoxRewardsFace/Button_ok_go");
        Until(() => Player.Tower.PentacleBoxes == 1 && Text("baoxiang_txt") == "45/60");
        Assert.True(Player.Gold > gold);
        MsgRidere.Instance.Req12027(1);
        MsgRidere.Instance.Req12027(2);
        Rest(0.5);
        Assert.Equal(1u, Player.Tower.PentacleBoxes);
    }

    [Fact]
    public void A_page_is_done_with_its_box_and_hidden_boxes_cost_more_each_time()
    {
        Open(mastered: 3, static player =>
        {
            player.Wealth[ItemData.GOLD] = 100;
            foreach (var floor in new uint[] { 1, 2, 3 }) player.Tower.Floors[floor] = new() { Stage = 10000 + floor * 10 + 1, Stars = 3 };
        });
        Until(() => Shows("RewardsBaoXiangFace") && Shows("RewardsBaoXiangFace/Ensure_go"));
        Tap("RewardsBaoXiangFace/Ensure_go");
        Until(() => Shows("KruunnuHideBox"));
        var gold = Player.Gold;
        Tap("KruunnuHideBox/item/OpenBtn_go");
        Tap("KruunnuHideBox/item/LeaveBtn_go");      // not while it opens
        Until(() => Player.Tower.HiddenBoxes == 1);
        Assert.True(Shows("KruunnuHideBox"));
        Assert.Equal("40", Text("cost_txt"));
        Assert.InRange(Player.Gold, gold - 20, gold);      // there may be gold in it
        Until(() => Shows("RewardsBaoXiangFace/Ensure_go"));
        Tap("RewardsBaoXiangFace/Ensure_go");
        Rest(1.5);
        Tap("KruunnuHideBox/item/LeaveBtn_go");
        Until(() => Text("LabelCeng") == "第4层");
    }

    [Fact]
    public void A_reset_gives_up_the_climb_but_not_what_was_mastered()
    {
        Open(mastered: 2);
        Tap("AllBtn_sp");
        Until(() => Player.Tower.Floors.Count == 2);
        Tap("Ensure_go");
        Until(() => Shows("KruunnuBuffInfo"));
        Tap("FinishBtn_sp");
        Until(() => Text("LabelCeng") == "第3层" && !Shows("KruunnuBuffInfo"));
        Tap("ResetingBtn_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Text("LabelCeng") == "第1层" && Player.Tower.Resets == 1);
        Assert.Equal((0u, 18u, 2, "已无重置次数"), (Player.Tower.Stars, Player.Tower.MostStars, Player.Tower.Best.Count, Text("ResetBtntxt_txt")));
    }

    [Theory]
    [InlineData(0, 1, 3, true, false, 3)]
    [InlineData(1, 1, 3, false, true, 2)]
    [InlineData(3, 1, 3, false, false, 0)]
    [InlineData(0, -1, 0, false, false, 0)]
    [InlineData(5, 1, 3, false, false, 0)]
    public void Resets_are_free_first_then_cost_then_end(uint used, int free, int all, bool isFree, bool isPaid, long left)
    {
        var reset = new TowerReset(used, new JSCVipCfg { tower_free = free, tower_charge = all });
        Assert.Equal((isFree, isPaid, left), (reset.IsFree, reset.IsPaid, reset.Left));
        if (isPaid) Assert.Equal((int)used, reset.PriceRow);
    }

    [Fact]
    public void Bought_buffs_add_up_for_the_battle_and_for_the_screen()
    {
        State.buffData.AddRange([new() { buffID = 12, buffCount = 2 }, new() { buffID = 11, buffCount = 1 }, new() { buffID = 21, buffCount = 1 }]);
        Assert.Equal(["attack +27%", "hp +5%"], State.Bonuses().Select(static bonus => $"{bonus.key} {bonus.ValueText}"));
        var battle = new CSRidereData();
        battle.LoadData(JSON.stringify(State.ToCSObj()));
        Assert.Equal([new CSPlusAtt("attack", 0, 2700), new CSPlusAtt("hp", 0, 500)], battle.GetPlusAttList());
    }
}
