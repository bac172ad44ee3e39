using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The devils' island without its fights: who is free, attempts and their refill.</summary>
public sealed class DevilTests : FeatureJourney
{
    const uint Token = 997001;

    DevilIsland Island => World.Shared<DevilIsland>();

    void Open(Action<Player>? prepare = null)
    {
        SignIn(player =>
        {
            player.Level = 45;
            player.Stages[1025] = new() { IsPassed = true };      // leads to the first devil
            Island.SeenAt = World.Clock.Now;                     // nobody else is about
            prepare?.Invoke(player);
        });
        ZORUR.FaceCenter.OpenChallengeDevilFace();
        Until(() => Shows("ChallengeDevilFace") && Shows("DevilItem(Clone)/enter_sp"));
        Rest(0.5);
    }

    [Fact]
    public void Who_has_no_attempt_left_uses_a_token_and_gets_his_devil()
    {
        Open(player =>
        {
            (player.Devils.Used, player.Devils.Since) = (5, World.Clock.Now);
            player.Give(Token, 2, World);
        });
        Assert.Contains("0/5", Text("challenge/num_txt"));
        Tap("DevilItem(Clone)/enter_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Holds(Token) == 1 && Island.Fights.ContainsKey(1001) && Text("challenge/num_txt")!.Contains("5/5"));
        Assert.Equal(Player.Id, Island.Fights[1001].Id);
    }

    [Fact]
    public void The_strip_comes_back_where_it_was_left()
    {
        Open();
        Assert.False(Shows("left_Btn"));
        Tap("right_Btn");
        Until(() => Shows("left_Btn"));
        Rest(1);
        VisitLineup(from: "ChallengeDevilFace");
        Assert.True(Shows("left_Btn"));
    }

    [Fact]
    public void Who_taps_on_two_devils_takes_one_from_the_others()
    {
        Open(static player => player.Stages[1034] = new() { IsPassed = true });      // leads to the second
        foreach (var boss in (uint[])[1001, 1002]) MsgChallengeDevil.Instance.ReqChallengeStartBattle(boss);
        Until(() => Island.Fights.Count > 0);
        Rest(1);
        Assert.Equal([1001], Island.Fights.Keys);
    }

    [Fact]
    public void Attempts_come_back_one_by_one()
    {
        Open(player => (player.Devils.Used, player.Devils.Since) = (3, World.Clock.Now - 2000));
        Assert.Contains("3/5", Text("challenge/num_txt"));
        World.Clock.Advance(TimeSpan.FromHours(2));
        MsgChallengeDevil.Instance.ReqChallengeDevil();
        Until(() => Text("challenge/num_txt")!.Contains("5/5") && !Shows("challenge/recovery_txt"));
    }

    [Fact]
    public void Who_fights_a_devil_keeps_him_however_long_it_takes()
    {
        Open();
        var row = CfgMgr.Instance.GetChaseBossCfg(1001)!;
        Assert.Equal(0u, Ask(new Request15806 { bossID = (uint)row.Boss_id }).Body<Response15806>()!.type);
        Assert.Equal(0u, Ask(new Request10021 { customID = (uint)row.CheckpointId }).code);
        for (var i = 0; i < 40; i++)
        {
            World.Clock.Advance(TimeSpan.FromSeconds(300));      // others come by each time
            Ask(new Request15804());
        }
        Assert.Equal(0u, Ask(new Request10023 { customID = (uint)row.CheckpointId, battleState = 1 }).code);
        Assert.True(Island.Dead.ContainsKey(1001));
    }

    [Fact]
    public void A_devil_that_somebody_fights_is_taken()
    {
        Open();
        Island.Fights[1001] = new() { By = "石山", Id = 20001, Until = World.Clock.Now + 60 };
        Tap("DevilItem(Clone)/enter_sp");
        Until(() => ZORUR.GameDataMgr.ChallengeDevilData.devilList[0] is { type: 1, otherPlayerName: "石山" } && !Shows("DevilItem(Clone)/enter_sp"));
        Assert.False(ZORUR.LevelMgr.IsLoading);
    }
}
