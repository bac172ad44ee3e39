namespace Bannerhall.Game.Tests;

public sealed class BossStageTests : JourneyTest
{
    [Theory]
    [InlineData(2)]      // the boss of the evening is there
    [InlineData(5)]      // it is afternoon
    public void The_chest_of_noon_does_not_stay(int next)
    {
        const int isDead = 4;
        EnterAs("guide 9998", "level 60");
        UnionBossFaceMdt.BossShown.Raise(isDead);
        Until(() => Chest != null);
        UnionBossFaceMdt.BossShown.Raise(next);
        game.StepFor(0.1);
        Assert.Null(Chest);
        UnionBossFaceMdt.BossShown.Raise(isDead);
        Until(() => Chest != null);
    }

    static SceneObject? Chest => RunningGame.Current.Objects.Find("MainModels")?.Find("UnionBoss/q_boss_new_baoxiang(Clone)");
}
