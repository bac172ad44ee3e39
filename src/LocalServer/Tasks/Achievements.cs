using Bannerhall.Game;
using static Bannerhall.Game.ACHIEVEMENT_KIND;

namespace Bannerhall.LocalServer;

public sealed class AchievementState
{
    public uint Level { get; set; }
    public uint Exp { get; set; }

    /// <summary>Steps claimed of each kind.</summary>
    public Dictionary<ACHIEVEMENT_KIND, uint> Steps { get; set; } = [];

    /// <summary>Measures that can't be read off the player: features report them with <see cref="Player.Achieved"/>.</summary>
    public Dictionary<ACHIEVEMENT_KIND, uint> Scores { get; set; } = [];
}

partial class Player
{
    public AchievementState Achievements { get; set; } = new();

    /// <summary>Features call it when the measure of a kind has risen: battles fought, levels reached.</summary>
    public void Achieved(ACHIEVEMENT_KIND kind, uint score, World world)
    {
        if (Achievements.Scores.GetValueOrDefault(kind) >= score) return;
        Achievements.Scores[kind] = score;
        AchievementsChanged(world);
    }

    /// <summary>Floors of the trial count each time they are beaten: there are fewer of them than steps.</summary>
    public void BeatTrialFloors(uint floors, World world) => Achieved(AK_ShiLian, Score(AK_ShiLian) + floors, world);

    public void AchievementsChanged(World world) => Push(new Push15702 { data = AchievementRecords(world) });

    public AchievementRecord[] AchievementRecords(World world) =>
        [.. Enumerable.Range(1, (int)AK_SB_JueXing).Select(type => Record((ACHIEVEMENT_KIND)type, world))];

    public AchievementRecord Record(ACHIEVEMENT_KIND kind, World world)
    {
        var (score, steps) = (Score(kind), Achievements.Steps.GetValueOrDefault(kind));
        var isWaiting = steps < AchievementRecord.HighestLevel && Step(kind, steps + 1, world) is { } next && score >= next.Target;
        return new() { Type = (uint)kind, ScoreNow = score, ScoreLv = steps, state = isWaiting ? (uint)AchievementRecord.Waiting : 0 };
    }

    public static IAchievementStep? Step(ACHIEVEMENT_KIND kind, uint step, World world)
    {
        var (tables, id) = (world.Tables, (int)step);
        return kind switch
        {
            AK_GuanQia_star => tables.Find<JSCAchievementFubenxingCfg>(id),
            AK_WuHun_Lv => tables.Find<JSCAchievementWuhunCfg>(id),
            AK_MingRenTang => tables.Find<JSCAchievementMingrentangCfg>(id),
            AK_ZhanHun_lv => tables.Find<JSCAchievementZhanhunCfg>(id),
            AK_MingGe_lv => tables.Find<JSCAchievementMinggeCfg>(id),
            AK_ShiLian => tables.Find<JSCAchievementShilianzhidiCfg>(id),
            AK_SB_Lv => tables.Find<JSCAchievementShenbinglvCfg>(id),
            AK_SB_JueXing => tables.Find<JSCAchievementShenbingjxCfg>(id),
            _ => null,
        };
    }

    /// <summary>What the level of achievement is worth in battle.</summary>
    public uint AchievementPower(World world) => world.Tables.Find<JSCAchievementCfg>((int)Achievements.Level + 1) is { } row
        ? HeroStats.Power(new() { attack = (uint)row.attack, hp = (uint)row.life, phy_def = (uint)row.phy_def, mag_def = (uint)row.magic_def }) : 0;

    uint Score(ACHIEVEMENT_KIND kind) => kind switch
    {
        AK_GuanQia_star => (uint)Stages.Values.Sum(static stage => stage.Stars),
        AK_WuHun_Lv => (uint)Heroes.Values.Sum(static hero => hero.Soul),
        AK_ZhanHun_lv => (uint)Heroes.Values.Sum(static hero => hero.BattleSouls.Values.Sum(static level => level)),
        AK_ShiLian => Math.Max((uint)Trial.Best, Achievements.Scores.GetValueOrDefault(kind)),
        AK_SB_Lv => (uint)Heroes.Values.Sum(static hero => hero.Weapon.Level),
        AK_SB_JueXing => (uint)Heroes.Values.Sum(static hero => hero.Weapon.Awakened),
        _ => Achievements.Scores.GetValueOrDefault(kind),
    };
}

/// <summary>Achievements: steps bring experience, and its levels strengthen every hero.</summary>
sealed class AchievementDesk : Feature
{
    [Route]
    Response15701 Show(Request15701 ask, Player player) =>
        new()
        {
            NowLv = player.Achievements.Level, NowExp = player.Achievements.Exp, Power = player.AchievementPower(World), data = player.AchievementRecords(World)
        };

    [Route]
    Response15703 Claim(Request15703 ask, Player player)
    {
        var kind = (ACHIEVEMENT_KIND)ask.Type;
        Refuse.Unless(player.Record(kind, World).state == AchievementRecord.Waiting, Code.NothingToClaim);
        var step = player.Achievements.Steps[kind] = player.Achievements.Steps.GetValueOrDefault(kind) + 1;
        player.Achievements.Exp += (uint)Player.Step(kind, step, World)!.Exp;
        player.Push(new Push15702 { data = [player.Record(kind, World)] });      // before the answer: a client that still saw it waiting would claim again
        return new() { NowExp = player.Achievements.Exp };
    }

    [Route]
    Response15705 Rise(Request15705 ask, Player player)
    {
        var state = player.Achievements;
        var row = World.Tables.Find<JSCAchievementCfg>((int)state.Level + 1)!;
        Refuse.If(state.Level >= AchievementRecord.HighestLevel || state.Exp < row.exp, Code.NeedsMore);
        state.Exp -= (uint)row.exp;
        state.Level++;
        foreach (var (item, count) in World.Tables.Find<JSCAchievementBounsCfg>((int)state.Level)?.Rewards ?? []) player.Give((uint)item, (uint)count, World);
        return new() { NowLv = state.Level, NowExp = state.Exp, Power = player.AchievementPower(World) };
    }
}
