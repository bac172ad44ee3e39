using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The windows that follow chests show a few things each: no more may lie in the chests.</summary>
public sealed class ChestTests : FeatureJourney
{
    static Dictionary<uint, uint> Shown => Bag.GetRewardsList().Where(static it => it.id != ItemData.BOUNTYPOINTS)
        .ToDictionary(static it => it.id, static it => it.num);

    /// <summary>The points of the bounty count only while it runs, and are left out here.</summary>
    void ShowsAllThatComes(Action open)
    {
        var before = Held();
        open();
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.RewardsBaoXiangFace));
        AwaitAnswers();
        var came = Held().Select(it => (Id: it.Key, Num: it.Value - before.GetValueOrDefault(it.Key)))
            .Where(static it => it.Num > 0 && it.Id != ItemData.BOUNTYPOINTS).ToDictionary(static it => it.Id, static it => it.Num);
        Assert.Equal(came.OrderBy(static it => it.Key), Shown.OrderBy(static it => it.Key));
        ZORUR.FaceCenter.CloseRewardsFace();
        Until(static () => !ZORUR.UIMgr.isOpenFace(PanelID.RewardsBaoXiangFace));
    }

    Dictionary<uint, uint> Held()
    {
        lock (World.Gate) return Player.Bag.Concat(Player.Wealth).Where(static it => it.Key != ItemData.BOUNTYPOINTS)
            .ToDictionary(static it => it.Key, static it => it.Value);
    }

    [Fact]
    public void The_chests_of_the_day()
    {
        SignIn(player =>
        {
            player.Level = 40;
            player.BeginDay(World);
            player.Add(ItemData.ACTIVEVALUE, 120);
        });
        ZORUR.FaceCenter.OpenTaskFace(0);
        Until(() => Shows("Obj_DailyBox_go"));
        for (var chest = 0; chest < 5; chest++) ShowsAllThatComes(() => Tap($"Obj_DailyBox_go/DailyBox{(chest == 0 ? "" : $" ({chest})")}/obj_Box/Sprite_Box"));
    }

    [Fact]
    public void Who_follows_a_line_of_tasks_comes_back_to_it_although_a_chest_waits()
    {
        SignIn(player =>
        {
            player.Level = 40;
            player.BeginDay(World);
            player.Add(ItemData.ACTIVEVALUE, 120);
        });
        ZORUR.FaceCenter.OpenTaskFace(0);
        Until(() => Shows("Obj_DailyBox_go"));
        Tap("Toggle_ArchieveTask_tog");
        Until(() => Shows("Obj_ArchieveTask_go"));
        ZORUR.FaceCenter.OpenShopFace(1);
        Until(() => Shows("ShopFace"));
        ZORUR.FaceCenter.CloseShopFace();
        Until(() => Shows("TaskFace"));
        Rest(0.3);
        Assert.True(Shows("Obj_ArchieveTask_go"));
    }

    [Fact]
    public void One_tap_claims_the_tasks_of_the_day_and_opens_the_chests_too()
    {
        SignIn(player =>
        {
            player.Level = 40;
            player.BeginDay(World);
            player.Add(ItemData.ACTIVEVALUE, 40);      // the task for signing in makes it enough for the second chest
        });
        ZORUR.FaceCenter.OpenTaskFace(0);
        Until(() => Shows("Obj_DailyBox_go") && ZORUR.GameDataMgr.taskData.GetFinishTask(TASK_KIND.TK_DAILY).Length > 0);
        Tap("oneKey_go");
        Until(() => Enumerable.Range(1, 2).All(chest => Player.OpenedBoxes.Contains((uint)CfgMgr.Instance.GetDailytreasureCfg(chest)!.treasureID)));
        Until(() => !ZORUR.GameDataMgr.taskData.TaskBoxRedHint);
        AwaitAnswers();
        Assert.NotEmpty(Shown);      // as one list, in which nothing stands twice
    }

    [Fact]
    public void The_chests_for_helping_in_the_alliance()
    {
        SignIn(static player => player.Level = 40);
        MsgShiLi.Instance.ReqKuaiSuJiaRu();
        Until(static () => Mirror.UnionID != 0);
        lock (World.Gate) Player.Help.HelpsToday = 12;
        foreach (var box in new uint[] { 8811, 8812, 8813 }) ShowsAllThatComes(() => MsgUnionHelp.Instance.ReqUnionHelp(0, 0, box));
    }
}
