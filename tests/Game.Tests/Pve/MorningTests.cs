using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What is counted by the day, for somebody who plays through the morning.</summary>
public sealed class MorningTests : FeatureJourney
{
    [Fact]
    public void Entries_come_back_without_a_word_from_the_player()
    {
        const uint elite = 2001;
        SignIn(player =>
        {
            player.Level = 20;
            player.BeginDay(World);
            for (var stage = 1001u; stage <= 1008; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
            player.Stages[elite] = new() { IsPassed = true, Stars = 3, Used = 3 };
            player.EntriesOfKind[FunctionType.CBT_daily_copper] = 2;
        });
        var levels = Levels;
        Until(() => levels.GetCheckPointUnit(elite) is { state: CHECK_POINT_STATE.CPS_FINISH, surpEnterCount: 0 }
            && levels.GetDailyActiveUnit(FunctionType.CBT_daily_copper) is { surpCount: 0 });
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        Until(() => levels.GetCheckPointUnit(elite).surpEnterCount == 3 && levels.GetDailyActiveUnit(FunctionType.CBT_daily_copper) is { surpCount: 2 });
    }

    [Fact]
    public void A_page_that_stands_open_counts_anew()
    {
        const uint manyFights = 30;
        SignIn(player =>
        {
            player.Level = 60;
            for (var stage = 1001u; stage <= 1025; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
        });
        var data = ZORUR.GameDataMgr;
        foreach (var (page, open, entriesLeft) in new (PanelID Page, Action Open, Func<long> Left)[]
        {
            (PanelID.SceneFace, () => ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 3), () => data.levelData.enter_surp_cound),
            (PanelID.TaxuhanjingFace, ZORUR.FaceCenter.OpenVorudFace, () => data.levelData.enter_surp_cound),
            (PanelID.HallOfFameFace, () => ZORUR.FaceCenter.OpenHallOfFameFace(), () => World.Setting(Config.fame_attempts) - data.hallOfFameData.times),
            (PanelID.ArenaFace, ZORUR.FaceCenter.OpenArenaFace, () => manyFights - data.arenaData.battleTimes),
        })
        {
            lock (World.Gate)
            {
                Player.BeginDay(World);
                Player.EntriesOfKind[FunctionType.CBT_mingjiang] = (uint)World.Setting(Config.generals_entries);
                Player.EntriesOfKind[FunctionType.CBT_vorud] = (uint)World.Setting(Config.vorud_entries);
                (Player.Fame.Times, Player.Arena.Fights) = ((uint)World.Setting(Config.fame_attempts), manyFights);
            }
            open();
            Until(() => ZORUR.UIMgr.isOpenFace(page));
            AwaitAnswers();
            Assert.Equal(0, entriesLeft());
            lock (World.Gate)
            {
                World.Clock.Advance(TimeSpan.FromDays(1));
                Player.BeginDay(World);
            }
            MsgRequestManage.Renewed.Raise();
            AwaitAnswers();
            Assert.True(entriesLeft() > 0, $"{page}");
        }
    }

    [Fact]
    public void Challenges_stay_open_when_the_entries_of_another_mode_are_told_late()
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.BeginDay(World);
            player.EntriesOfKind[FunctionType.CBT_vorud] = 2;
        });
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenVorudFace();
            Until(() => Shows("TaxuhanjingFace"));
            ZORUR.FaceCenter.CloseVorudFace();
            ZORUR.FaceCenter.OpenDailyDekaronFace(FunctionType.CBT_daily_copper);
            Until(() => Shows("DailyDekaronFace"));
        }
        AwaitAnswers();
        Tap("Button_enter_go");
        Until(() => Shows("DailyDekaronInfoFace"));
        Assert.True(ZORUR.LevelMgr.CanEnterCP_bigCount(Levels.GetCheckPointUnit(5201), 1, isFloat: false));
    }

    [Fact]
    public void A_challenge_closes_with_its_day_though_its_difficulties_are_being_read()
    {
        lock (World.Gate) DeveloperCommands.Run(World, Player, "weekday 1");
        SignIn(player =>
        {
            player.Level = 32;
            player.BeginDay(World);
        });
        ZORUR.FaceCenter.OpenDailyDekaronFace(FunctionType.CBT_daily_equip_refine);
        Tap("Button_enter_go");
        Until(() => Shows("DailyDekaronInfoFace"));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        Until(() => !Shows("DailyDekaronInfoFace"));
        Assert.True(Shows("DailyDekaronFace"));
    }
}
