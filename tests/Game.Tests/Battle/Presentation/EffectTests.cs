using System.Text.RegularExpressions;

namespace Bannerhall.Game.Tests;

public class EffectTests
{
    [Fact]
    public void An_effect_plays_its_time_and_its_copy_is_used_again()
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { });
        battle.Effects.PlayEffect(1, battle.Duel.Hero);
        var first = Assert.Single(battle.Shown);
        Assert.Equal(battle.Duel.Hero.position, first.Transform.Position);
        battle.Run(0.9);
        Assert.Single(battle.Shown);
        battle.Run(0.2);
        Assert.Empty(battle.Shown);
        battle.Effects.PlayEffect(1, battle.Duel.Monster, new Vector3(5, 0, 5));
        Assert.Same(first, Assert.Single(battle.Shown));
        Assert.Equal(new Vector3(5, 0, 5), first.Transform.Position);
    }

    [Fact]
    public void What_follows_a_unit_ends_with_it_and_what_stands_free_plays_on()
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { isflow = true, loop = true });
        SeenBattle.AddEffect(2, new { lifetime = 9f, clear_delayTime = 5f });
        var unit = battle.Duel.Monster;
        battle.Effects.PlayEffect(1, unit);
        battle.Effects.PlayEffect(2, unit);
        Assert.Equal(2, battle.Shown.Count);
        unit.Suicide();
        Assert.Single(battle.Shown);
    }

    [Fact]
    public void What_hangs_on_a_giant_shadow_outlives_it()
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { isflow = true, binding = "hand" });
        var unit = battle.Duel.Hero;
        unit.EnterSusanoo(0);
        new SceneObject("hand").Transform.SetParent(unit.susanooObj!.Transform);
        battle.Effects.PlayEffect(1, unit);
        var first = Assert.Single(battle.Shown);
        Assert.Equal("hand", first.Transform.Parent!.Object.Name);

        unit.ExitSusanoo();
        Assert.Empty(battle.Shown);
        battle.Effects.PlayEffect(1, unit);
        Assert.Same(first, Assert.Single(battle.Shown));
    }

    [Fact]
    public void A_looping_effect_ends_when_its_unit_is_told_so()
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { isflow = true, loop = true });
        battle.Effects.PlayEffect(1, battle.Duel.Hero);
        battle.Effects.PlayEffect(1, battle.Duel.Monster);
        battle.Run(3);
        ZEventCenter.DispatchEvent(new RemoveEffect(EffectMgr.REMOVE_LOOP_EFF, 1, battle.Duel.Hero.InstanceId));
        Assert.Single(battle.Shown);
        battle.Effects.ClearLoopEffect(battle.Duel.Monster.InstanceId, 1);
        Assert.Empty(battle.Shown);
        battle.Effects.SetViewEffect(battle.Duel.Monster.InstanceId, true);      // a unit shown again brings nothing back
        Assert.Empty(battle.Shown);
    }

    [Fact]
    public void Two_buffs_that_look_alike_are_seen_until_the_last_has_ended()
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { isflow = true, loop = true });
        var replays = ReplayMgr.Instance;
        replays.StartRecording();
        replays.StartREC();
        replays.ResetREC();
        foreach (var id in (int[])[901, 902])
        {
            BattleTables.Add<buffCfg>(id, new { lasttime = id - 900f, main_type = id, effid = "1", anti_repeat = true });
            battle.Duel.Hero.buffCtrl.AddBuff(id);
        }
        battle.Run(1.5);
        Assert.Single(battle.Shown);
        battle.Run(1);
        Assert.Empty(battle.Shown);

        var recorded = replays.replayData!.GetReplayDatas("0_0")!;
        replays.ClearEnd();
        Assert.Equal([0, 2], recorded.Select(static step => MathF.Round(step.doTime)));
        recorded[0].Execute();
        battle.Run(1.5);
        Assert.Single(battle.Shown);
        recorded[1].Execute();
        Assert.Empty(battle.Shown);
    }

    [Fact]
    public void Effects_of_others_hold_still_during_a_close_up()
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { });
        battle.Effects.PlayEffect(1, battle.Duel.Hero);
        battle.Effects.PlayEffect(1, battle.Duel.Monster);
        battle.Effects.SetEffectPause(battle.Duel.Hero.InstanceId);
        battle.Run(1.5);
        Assert.Equal(0, Assert.Single(battle.Shown).Get<ParticleSystem>()!.PlaybackSpeed);
        battle.Effects.SetEffectCancelPause();
        battle.Run(1.1);
        Assert.Empty(battle.Shown);
    }

    [Fact]
    public void A_large_monsters_effect_is_large_and_small_again_for_the_next()
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { });
        battle.Duel.Monster.scale = 3;
        for (var i = 0; i < 3; i++)
        {
            battle.Effects.PlayEffect(1, battle.Duel.Monster);
            Assert.Equal(3, Assert.Single(battle.Shown).Get<ParticleSystem>()!.StartSize, 3);
            battle.Run(1.1);
        }
        battle.Effects.PlayEffect(1, battle.Duel.Hero);
        Assert.Equal((1f, Vector3.One), (MathF.Round(battle.Shown[0].Get<ParticleSystem>()!.StartSize, 3), battle.Shown[0].Transform.LocalScale));
    }

    [Theory]
    [InlineData(1, 0, 0)]      // a bullet is no standing effect
    [InlineData(0, 0, 1)]
    [InlineData(0, 1, 0)]      // ordinary attacks are switched off
    public void Some_effects_are_not_for_playing(int type, int isOff, int shown)
    {
        using var battle = new SeenBattle();
        SeenBattle.AddEffect(1, new { type, common_attack = 1 - isOff });
        GameMgr.UPDATEOnOffEffect.Raise(isOff == 0);
        battle.Effects.PlayEffect(1, battle.Duel.Hero);
        Assert.Equal(shown, battle.Shown.Count);
    }

    [Fact]
    public void Whether_anybody_looks_does_not_change_a_battle()
    {
        Assert.Equal(Fight(false), Fight(true));

        static string Fight(bool isSeen)
        {
            using var battle = new TestBattle { Layout = StageBattleTests.ThreeWaves, CastsRageSkills = true };
            for (var id = 1; id < 4; id++) SeenBattle.AddEffect(id, new { isflow = id == 2, type = id == 3 ? 1 : 0, isparabola = 2, parabolaHight = 2f });
            foreach (var skill in ZAD.CfgDataMgr.GetskillCfgDic().Values)
                (skill.effect_skill, skill.skill_showtime, skill.effect_skill_event, skill.effect_kick) = (skill.isshoot ? "3" : "2", "0.2", "1", 1);
            if (isSeen) SeenBattle.ShowEffects();
            var log = new BattleLog(battle);
            battle.Start().RunToEnd();
            return Regex.Replace(log.Text, @"(?<=OTHERDEAD \d+) \d+", "");      // names of objects, which count on
        }
    }
}
