namespace Bannerhall.Game.Tests;

public sealed class BossStageTests : JourneyTest
{
    [Fact]
    public void The_chest_of_noon_is_gone_when_the_boss_of_the_evening_comes()
    {
        const int fights = 2, isDead = 4;
        EnterAs("guide 9998", "level 60");
        UnionBossFaceMdt.BossShown.Raise(isDead);
        Until(() => Chest != null);
        UnionBossFaceMdt.BossShown.Raise(fights);
        game.StepFor(0.1);
        Assert.Null(Chest);
        UnionBossFaceMdt.BossShown.Raise(isDead);
        Until(() => Chest != null);
    }

    static SceneObject? Chest => RunningGame.Current.Objects.Find("MainModels")?.Find("UnionBoss/q_boss_new_baoxiang(Clone)");
}
