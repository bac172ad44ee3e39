using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class RecommendedTeamTests : FeatureJourney
{
    [Fact]
    public void All_four_heroes_of_a_line_up_bring_its_reward_once()
    {
        var row = CfgMgr.Instance.GetRecommendheroCfg(2)!;      // the second of its step
        SignIn(player =>
        {
            player.PrepareHeroes(World);
            foreach (var hero in row.Heroes.Skip(1)) player.Join((uint)hero, 1, World);
        });
        ZAD.SceneMgr.curSceneName = "MainUI";
        MsgRecommendTeam.Instance.Req14201();
        Rest(0.1);
        Assert.False(IsCalling());
        lock (World.Gate) Player.Join((uint)row.Heroes[0], 1, World);
        Until(IsCalling);
        ZORUR.FaceCenter.OpenRecommendTeamFace();
        Until(() => Shows("RecommendTeamFace") && ZORUR.GameDataMgr.recommendTeamData.IsNotify());
        Tap("btn_right_sp");
        Until(() => Text("nameBg/name_txt") == $"{row.tital}:");
        Tap("getBtn_sp");
        Until(() => Shows("RewardsBaoXiangFace"));
        while (Shows("RewardsBaoXiangFace"))
        {
            Tap("Ensure_go");
            Rest(0.5);
        }
        Until(() => Text("getLable_txt") == "已领取");
        Assert.Equal([(uint)row.id], Player.RewardedTeams);
        Until(() => !IsCalling());

        static bool IsCalling() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NotifyTip_RecommendTeam).isShow;
    }
}
