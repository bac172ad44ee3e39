using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Steps of achievement are claimed by themselves, and its level and titles strengthen the heroes.</summary>
public sealed class AchievementTests : FeatureJourney
{
    static AchievementData Data => ZORUR.GameDataMgr.achievementData;

    /// <param name="stars">Won in stages, three in each.</param>
    static void Passed(Player player, uint stars)
    {
        player.Level = 60;
        for (var stage = 1001u; stars >= 3; stage++, stars -= 3) player.Stages[stage] = new StageRecord { IsPassed = true, Stars = 3 };
    }

    [Fact]
    public void Every_step_reached_is_claimed_once_and_feeds_the_level()
    {
        const uint Steps = 3;
        var target = (uint)CfgMgr.Instance.GetAchievementFubenxingCfg((int)Steps)!.stars;
        SignIn(player => Passed(player, target));
        ZORUR.FaceCenter.OpenAchievementFace();
        Until(() => Player.Achievements.Steps.GetValueOrDefault(ACHIEVEMENT_KIND.AK_GuanQia_star) == Steps);
        var exp = Enumerable.Range(1, (int)Steps).Sum(static step => CfgMgr.Instance.GetAchievementFubenxingCfg(step)!.exp);
        Assert.Equal(exp, (int)Player.Achievements.Exp);
        Until(() => Data.NowExp == exp && !Data.isReward);

        var (needed, power) = (Data.NowMax, Player.Power);
        Tap("UpLv_sp");
        Until(() => Player.Achievements.Level == 1 && Data.NowLv == 1);
        Assert.Equal(exp - needed, (int)Player.Achievements.Exp);
        Assert.True(Player.Power > power);
        Until(() => Shows("RewardsBaoXiangFace"));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "Lv1")]
    [InlineData(20, "Lv20")]
    [InlineData(21, "Lv1")]
    public void Twenty_levels_make_a_grade(int level, string place)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Achievements.Level = (uint)level;
        });
        ZORUR.FaceCenter.OpenAchievementFace();
        Until(() => Data.taskList.Count == 8 && (Text("CurLv_txt") ?? "") == place);
        var grade = CfgMgr.Instance.GetAchievementCfg((level + 19) / 20 * 20 + 1)!;
        Assert.Equal(grade.prestige_name, Text("curLvName_txt"));
    }

    [Fact]
    public void A_title_is_earned_worn_and_taken_off()
    {
        var row = CfgMgr.Instance.GetTitleCfg(2)!;
        SignIn(player => player.Stages[(uint)row.use] = new StageRecord { IsPassed = true, Stars = 1 });
        ZORUR.FaceCenter.OpenPlayerFace();
        Until(() => Shows("PlayerFace"));
        ZORUR.FaceCenter.OpenTitleUIFace();
        Until(() => Text("comdition_txt") == CfgMgr.Instance.GetTitleCfg(1)!.cond_Des);
        Assert.Equal([1u, 2u], Player.Titles.Owned.Keys.Order());
        ZEventCenter.DispatchEvent(new ZEvent("EV_REFRESH_SELECT_TITLE", 0, ZORUR.GameDataMgr.titleUIData.GetAllTitleList()[1]));
        Assert.Equal(row.cond_Des, Text("comdition_txt"));
        Tap("wearState_sp");
        Until(() => Player.Titles.Worn == 2 && Mirror.TitleID == 2 && Text("wearState_txt") == "卸下");
        Tap("wearState_sp");
        Until(() => Player.Titles.Worn == 0 && Text("wearState_txt") == "佩戴");
        lock (World.Gate)      // he leaves before the answer
        {
            Tap("wearState_sp");
            Tap("Exit_sp");
        }
        Until(() => ZORUR.FaceCenter.playerFaceMdt!.view.titleName_sp.SpriteName == row.title_Icon);
    }

    [Fact]
    public void A_title_that_ran_out_gives_nothing_any_more()
    {
        const uint Timed = 12;
        SignIn();
        lock (World.Gate)
        {
            for (var i = 0; i < 2; i++) Player.TakeTitle(6000000 + Timed, World);      // the second lasts on
            Player.Wear(Timed);
        }
        var gains = Gains();
        Assert.True(Player.HasTitle(Timed, World));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(8));
        Assert.True(Player.HasTitle(Timed, World));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(7));
        Assert.False(Player.HasTitle(Timed, World));
        Assert.Equal(gains - CfgMgr.Instance.GetTitleCfg((int)Timed)!.att_fix_1, Gains());
        Until(() => Player.Titles.Worn == 0);      // by itself

        int Gains() => Player.HonourGains(World).Where(static gain => gain.Key == "attack").Sum(static gain => gain.Value);
    }
}
