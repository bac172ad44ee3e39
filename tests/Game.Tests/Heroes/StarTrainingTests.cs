using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Stars are lit by the stars of the heroes, and fed with their chips.</summary>
public sealed class StarTrainingTests : FeatureJourney
{
    const uint Dawn = 1, Fighter = 1007, Spare = 2008;      // two heroes of the star's grade
    const int FighterChips = 2021007, SpareChips = 2022008;

    static HeroStarTrainUnit Star => ZORUR.GameDataMgr.heroStarTrainData.GetHeroStarTrainUnit(Dawn)!;

    void SignInWith(uint starLevel, uint step, uint node, uint spareChips = 0, uint fighterChips = 0, OwnedHero? fighter = null)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Heroes[Fighter] = fighter ?? new OwnedHero { Id = Fighter, Level = 30, Stars = 3 };
            player.Heroes[Spare] = new OwnedHero { Id = Spare, Level = 30, Stars = 2 };
            player.Lineup = [(int)Fighter, 0, 0, 0];
            player.Stars[(int)Dawn] = new TrainedStar { Level = starLevel, Step = step, Node = node };
            foreach (var (item, count) in new[] { (SpareChips, spareChips), (FighterChips, fighterChips) })
                if (count > 0) player.Bag[(uint)item] = count;
        });
        MsgHeroStarTrain.Instance.ReqHeroStarInfo();
        Until(() => ZORUR.GameDataMgr.heroStarTrainData.GetHeroStarTrainList().Count > 0);
        Until(() => Bag.GetPropUnitCount(SpareChips) == spareChips);
    }

    /// <summary>His next evolutions take chips, too. The awakenings of his weapon take chips of its own.</summary>
    [Fact]
    public void Who_has_all_stars_keeps_the_chips_of_his_next_steps()
    {
        const int later = 10 + 15 + 20 + 25 + 30 + 35 + 40 + 45;      // from the twelfth level to the last
        SignInWith(starLevel: 2, step: 1, node: 1, spareChips: 3, fighterChips: later + 6,
            fighter: new() { Id = Fighter, Level = 60, Stars = 7, Evolved = 12 });
        OpenArtifice();
        Tap("Button_add_go");
        Until(() => Shows("DialogFace"));
        Assert.Equal($"9/{Star.GetCurArtificeUnit()!.cfg.upChipNum}", Text("Sprite_chipNumBg/Label_chipNum_txt"));
    }

    void OpenArtifice()
    {
        ZORUR.FaceCenter.OpenHeroStarTrainFace(Dawn);
        Until(() => Shows("HeroStarTrainFace"));
        Tap("Button_artifice_go");
        Until(() => Shows("HeroStarArtificeFace") && Shows("Button_artifice_go"));
        Rest(0.4);
    }

    [Fact]
    public void Enough_stars_light_the_next_level_and_every_hero_is_stronger()
    {
        SignInWith(starLevel: 0, step: 0, node: 0);
        var power = Hero(Fighter).power;
        ZORUR.FaceCenter.OpenHeroStarTrainFace(Dawn);
        Until(() => Shows("HeroStarTrainFace"));
        Assert.Equal("5/2", Text("Sprite_exp_bg/Label_exp_txt"));
        Assert.Equal("这颗星亮到2级后可以炼化", Text("Label_artificeTip_txt"));
        Tap("Button_active_go");
        Until(() => Star.heroStarLv == 1 && Hero(Fighter).power > power);
        Until(() => Text("Sprite_exp_bg/Label_exp_txt") == "5/5");
        Assert.Equal(1u, Player.Stars[(int)Dawn].Level);

        Tap("Button_sumAtt_go");
        Until(() => Shows("HeroStarAttPlusFace"));
        Assert.StartsWith("攻击", Text("Label_attDesLeft_txt"), StringComparison.Ordinal);
    }

    [Fact]
    public void One_tap_picks_what_the_node_needs_and_spares_the_line_up()
    {
        SignInWith(starLevel: 2, step: 1, node: 1, spareChips: 15, fighterChips: 30);
        var need = Star.GetCurArtificeUnit()!.cfg.upChipNum;
        OpenArtifice();
        Tap("Button_add_go");
        Until(() => Text("Sprite_chipNumBg/Label_chipNum_txt") == $"{need}/{need}");
        Tap("HeroStarArtificeFace/Button_artifice_go");
        Until(() => Star.artificeLv == 2);
        Assert.Equal((2u, (uint)(15 - need), 30u), (Player.Stars[(int)Dawn].Node, Player.Holds(SpareChips), Player.Holds(FighterChips)));
    }

    [Fact]
    public void Chips_of_the_line_up_are_used_when_the_player_says_so()
    {
        SignInWith(starLevel: 2, step: 1, node: 1, spareChips: 3, fighterChips: 30);
        OpenArtifice();
        Tap("Button_add_go");
        Until(() => Shows("DialogFace"));
        Tap("OKBtn_sp");
        Until(() => Text("Sprite_chipNumBg/Label_chipNum_txt") is { } count && count.Split('/') is [var picked, var needed] && picked == needed);
    }

    [Fact]
    public void Who_agrees_to_use_all_chips_is_not_asked_again_when_they_are_too_few()
    {
        SignInWith(starLevel: 2, step: 1, node: 1, spareChips: 5, fighterChips: 4);
        OpenArtifice();
        Tap("Button_add_go");
        Until(() => Shows("DialogFace"));
        Tap("OKBtn_sp");
        Until(() => Text("Sprite_chipNumBg/Label_chipNum_txt")?.StartsWith("9/", StringComparison.Ordinal) == true);
        Tap("Button_add_go");
        Rest(0.4);
        Assert.False(Shows("DialogFace"));
    }

    [Fact]
    public void The_last_node_of_a_step_raises_the_step()
    {
        SignInWith(starLevel: 2, step: 1, node: 6, spareChips: 100);
        var bonus = Star.GetAllHeroPlusAtt(isRealy: true);
        OpenArtifice();
        Tap("Button_add_go");
        Tap("HeroStarArtificeFace/Button_artifice_go");
        Until(() => Star is { artificeStep: 2, artificeLv: 7 });
        Assert.True(Star.GetAllHeroPlusAtt(isRealy: true) > bonus);
        Assert.Equal((2u, 7u), (Player.Stars[(int)Dawn].Step, Player.Stars[(int)Dawn].Node));
    }

    [Fact]
    public void A_finished_artifice_takes_no_chips()
    {
        SignInWith(starLevel: 10, step: 5, node: 30, spareChips: 15);
        OpenArtifice();
        Tap("Grid_propList_grd/0");
        Until(() => ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal).Count > 0);
    }

    [Fact]
    public void What_was_picked_is_put_back_when_the_bag_changes()
    {
        SignInWith(starLevel: 2, step: 1, node: 1, spareChips: 15);
        OpenArtifice();
        Tap("Button_add_go");
        Until(() => Text("Sprite_chipNumBg/Label_chipNum_txt") is { } count && !count.StartsWith("0/", StringComparison.Ordinal));
        ZEventCenter.DispatchEvent(new ZEvent("USING_PROP"));
        Assert.StartsWith("0/", Text("Sprite_chipNumBg/Label_chipNum_txt"), StringComparison.Ordinal);
        Tap("Button_add_go");
        Tap("HeroStarArtificeFace/Button_artifice_go");
        Until(() => Star.artificeLv == 2);
    }
}
