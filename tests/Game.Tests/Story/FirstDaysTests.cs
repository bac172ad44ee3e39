namespace Bannerhall.Game.Tests;

/// <summary>
/// The newcomer who does what he is told. BANNERHALL_LEVEL=25 lets him play on, which takes four minutes; BANNERHALL_DIARY names a file for what he met.
/// </summary>
public sealed class FirstDaysTests : FirstDays
{
    [Fact]
    public void The_game_alone_leads_to_level_fifteen() =>
        PlayTo(int.TryParse(Environment.GetEnvironmentVariable("BANNERHALL_LEVEL"), out var level) ? level : 15, 900);
}

/// <summary>He taps beside the hand, closes what he has just opened, ends the program in the middle and comes back later.</summary>
public sealed class CarelessDaysTests : FirstDays
{
    const int Slips = 8, Leaves = 300;      // one in so many

    Random random = new(1);

    [Theory]
    [InlineData(1)]
    public void Whoever_skips_and_slips_and_leaves_gets_there_too(int seed)
    {
        random = new Random(seed);
        PlayTo(15, 900);
    }

    protected override void GoOn()
    {
        if (Shows("LoginFace") || random.Next(Leaves) == 0) SleepOver(random.Next(1, 30));
        if (random.Next(Slips) == 0) Slip();
        base.GoOn();
    }

    void Slip()
    {
        if (random.Next(3) == 0 && GoBack()) return;
        var at = new Vector2(random.Next(game.ScreenWidth), random.Next(game.ScreenHeight));
        game.Input.PointerDown(at);
        game.Input.PointerUp(at);
        Watch(0.3);
    }
}

/// <summary>He learns what the hand shows him, and then trains nobody and leaves the common banner alone: he taps portraits.</summary>
public sealed class ForgetfulDaysTests : FirstDays
{
    const int FirstBoss = 1008, SecondBoss = 1016;

    protected override bool RaisesBanner => false;
    protected override bool Trains => false;

    [Fact]
    public void Whoever_only_taps_portraits_hardly_passes_the_first_boss_and_loses_by_the_second()
    {
        const int hardly = 75, others = 5;      // percent, newcomers
        var left = LeftByFirstBoss();
        for (var i = 0; i < others && left > hardly; i++)      // a third of the fights goes better by chance, not those of six in a row
        {
            using var other = new ForgetfulDaysTests();
            left = other.LeftByFirstBoss();
        }
        Assert.True(left <= hardly, $"{left} % were left");
    }

    /// <summary>Plays until he loses. The least health that his squad had in the fight with the first boss,
    /// in percent; 0 when it was that one who beat him.</summary>
    int LeftByFirstBoss()
    {
        const int longest = 60;      // minutes
        var worst = 100;
        Enter();
        PlayUntil(() =>
        {
            if ((int)Levels.curMapID == FirstBoss && Shows("CombatUI")) worst = Math.Min(worst, Worst);
            return Shows("LoseUI");
        }, longest);
        Assert.InRange((int)Levels.curMapID, FirstBoss, SecondBoss);
        // Who is far too weak for the stage is told to grow first: the banner alone would not help him.
        var isFarTooWeak = Mirror.Power < 0.75 * ZORUR.LevelMgr.checkPointCfg!.power;
        Assert.Equal(!isFarTooWeak, Text("LoseUI/Label_title")!.Contains("合旗还没用", StringComparison.Ordinal));
        return Levels.curMapID == FirstBoss ? 0 : worst;
    }
}

/// <summary>He trains nobody until a boss has beaten him, and then does what the defeat advises.</summary>
public sealed class DaysOfDefeatTests : FirstDays
{
    protected override bool Trains => Losses > 0;
    protected override int Patience => 3;

    [Fact]
    public void What_a_defeat_advises_wins_against_the_boss() => PlayTo(11, 900);
}
