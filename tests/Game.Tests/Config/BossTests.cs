namespace Bannerhall.Game.Tests;

/// <summary>The bosses at the chapters' ends, as the tables have them.</summary>
public class BossTests
{
    /// <summary>Times what the stage names: luck may end a fight early, and nobody raises the common banner here.</summary>
    static readonly double[] powers = [1.25, 2, 3];

    /// <summary>Rows of five tables have to fit together for it; any slip leaves an ordinary fight.</summary>
    [Theory]
    [InlineData(1008, 51012)]
    [InlineData(1016, 51022)]
    [InlineData(1025, 51032, 5611)]
    [InlineData(1034, 51042)]
    [InlineData(1043, 51052)]
    [InlineData(1052, 51062)]
    [InlineData(1061, 51072)]
    [InlineData(1070, 51082)]
    [InlineData(1079, 51092)]
    [InlineData(1089, 51103, 5612)]
    public void Each_has_a_blow_of_his_own_and_changes_at_half_health(int stage, int blow, int company = 0) =>
        Assert.Contains((true, true, true, true), powers.Select((power, seed) => Meet(stage, blow, company, seed + 1, power)));

    /// <summary>Bosses of daily challenges have a strength of their own, measured for who only watches.</summary>
    [Theory]
    [InlineData(5102)]
    [InlineData(5305)]
    public void A_daily_boss_outlasts_half_the_power_that_its_stage_names(int stage)
    {
        var row = TestTables.Set.Rows<JSCCheckpointCfg>().First(row => row.id == stage);
        using var battle = new RoadBattle(stage, row.need_role_level, RoadBattle.SquadAt(row.need_role_level),
            power: RoadBattle.OfFighters(0.5 * row.power, RoadBattle.PlacesAt(row.need_role_level))) { Casts = false }.Fight();
        Assert.InRange(NpcMgr.instance.CurBossCOnsumeHpPer, 0.2f, 1);
    }

    /// <summary>From the first second of the fight to the last.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_rule_of_the_week_is_for_heroes_as_long_as_they_fight_in_the_dungeon(int rule)
    {
        const int stage = 6201, level = 40;
        var buff = TestTables.Set.Rows<JSCUnionLevelBuffCfg>().First(row => row.id == rule).buffid;
        HashSet<(bool IsHero, bool HasIt)> seen = [];
        using var battle = new RoadBattle(stage, level, RoadBattle.SquadAt(level),
            prepare: inputs => inputs.shiliBossData.CurShiliBossUnit = new(100_000_000, 100_000_000) { buffID = (uint)buff }) { AfterStep = Look }.Fight();
        Assert.Equal([(false, false), (true, true)], seen.Order());
        Assert.True(battle.Seconds > 80);

        void Look()
        {
            if (GameMgr.instance is not { isBattleStart: true, isBattleEnd: false }) return;
            foreach (var unit in HeroMgr.instance.GetAllHeros().Concat<CombatEntity>(NpcMgr.instance.GetAllMonsters()))
                if (unit is { isDeath: false, buffCtrl: { } held }) seen.Add((unit is Hero, held.IsHaveBuff(buff)));
        }
    }

    static (bool Won, bool HasStruck, bool HasChanged, bool HasCompany) Meet(int stage, int blow, int company, int seed, double power)
    {
        var row = TestTables.Set.Rows<JSCCheckpointCfg>().First(row => row.id == stage);
        var level = Math.Max(3, row.need_role_level);
        using var battle = new RoadBattle(stage, level, RoadBattle.SquadAt(level), seed,
            power: RoadBattle.OfFighters(power * row.power, RoadBattle.PlacesAt(level))) { RaisesBanner = false };
        var (hasStruck, hasChanged, hasCompany) = (false, false, company == 0);
        ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (_, skill) => hasStruck |= skill == blow);
        battle.Manager.Object.Add<Watch>().EachFrame = () =>
        {
            var enemies = NpcMgr.instance;
            hasCompany |= enemies.GetMonsters().Exists(unit => unit.id == company);
            hasChanged |= enemies.boss.Alive() is { PerHP: <= 50 } boss && boss.buffCtrl.IsHaveBuff(2400 + boss.id % 100);
        };
        battle.Fight();
        return (battle.Won, hasStruck, hasChanged, hasCompany);
    }

    sealed class Watch : Component
    {
        public Action EachFrame = static () => { };
        protected override void LateUpdate() => EachFrame();
    }
}
