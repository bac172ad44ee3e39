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

    [Fact]
    public void However_often_somebody_looks_at_it_the_boss_of_all_servers_stands_there_once()
    {
        EnterAs("guide 9998", "level 60", "worldboss 2");
        var stand = RunningGame.Current.Objects.Find("MainModels")!.Find("CrossWorldBoss/kuafu_boss")!;
        for (var visit = 0; visit < 2; visit++)
        {
            ZORUR.FaceCenter.OpenCrossWorldBoss();
            Until(() => stand is { ActiveInHierarchy: true, Transform.Children.Count: > 0 });
            game.StepFor(1);
            Assert.Single(stand.Transform.Children);
            ZORUR.FaceCenter.CloseCrossWorldBoss();
            Until(() => !stand.ActiveInHierarchy);
        }
    }

    static SceneObject? Chest => RunningGame.Current.Objects.Find("MainModels")?.Find("UnionBoss/q_boss_new_baoxiang(Clone)");
}
