using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class SkillPointTests : FeatureJourney
{
    [Fact]
    public void Who_is_asked_again_before_his_skill_points_have_come_buys_them_once()
    {
        const string buy = "Button_buy_skillPoint_go", agree = "DialogFace/Btn_go/OKBtn_sp";
        const uint gold = 1000;
        SignIn(player =>
        {
            player.Level = 60;
            player.Join(1010, 1, World);
            player.Wealth[ItemData.GOLD] = gold;
        });
        lock (World.Gate) Player.Spend(ItemData.SKILLPOINT, Player.Count(ItemData.SKILLPOINT));
        (Roster.CurSeleteHeroId, Roster.CurIndexTogger) = (1010, HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_jineng);
        ZORUR.FaceCenter.OpenHeroInfoFace();
        Until(() => Shows(buy));
        lock (World.Gate)      // the answer is long in coming
        {
            Tap(buy);
            Tap(agree);
            Tap(buy);
            Until(() => Shows("DialogFace"));
        }
        AwaitAnswers();
        Tap(agree);
        AwaitAnswers();
        Assert.Equal(gold - (uint)Mirror.SkillPointCost, Player.Gold);
    }
}
