using Bannerhall.LocalServer;
using static Bannerhall.Game.GodEquipFaceMdt;

namespace Bannerhall.Game.Tests;

/// <summary>Divine weapons grow on their screen, and the server keeps what they became.</summary>
public sealed class DivineWeaponTests : FeatureJourney
{
    const uint Owner = 1001, Plain = 3180001, Holy = 3180007, Chip = 3181001;
    const int Weapon = 3191001;

    static void Ready(Player player)
    {
        player.Level = 60;
        player.Heroes[Owner] = new OwnedHero { Id = Owner, Level = 30, Stars = 2 };
        player.Lineup = [(int)Owner, 0, 0, 0];
        player.Bag = new() { [Plain] = 100, [Chip] = 200, [Holy] = 40 };
    }

    static GodEquipUnit Shown => ZORUR.GameDataMgr.godEquipData.GetGodEquipUnit(Weapon)!;
    DivineWeapon Kept => Player.Heroes[Owner].Weapon;

    void Open(int id = Weapon)
    {
        ZORUR.GameDataMgr.godEquipData.curGodEquipID = id;
        ZORUR.FaceCenter.OpenGodEquipFace(GodEquipFaceToggle.Info);
        Until(() => Shows("GodEquipFace"));
        Rest(0.3);
    }

    [Fact]
    public void A_weapon_is_strengthened_awakened_and_refined()
    {
        SignIn(Ready);
        var power = Hero(Owner).power;
        Open();
        Tap("Toggle_Refine_tog");
        Assert.False(Shows("Obj_Refine_go"));      // not before the first awakening

        Tap("Toggle_Strength_tog");
        Tap("Strengthfive_btn");
        Until(() => Shown.strengthLv == 5);
        Assert.Equal((5u, 25u), (Kept.Level, Player.Bag[Plain]));      // 50 + 100 + .. + 250 at 10 a piece
        Until(() => Text("StrengthLv_txt") == "5级");

        Tap("Toggle_Awaken_tog");
        Tap("Awaken_btn");
        Until(() => Shows("GodEquipAwakenInfoFace"));
        Assert.Equal(("0", $"{Shown.awakenCurAtt[0]}", 1u), (Text("Before_Atk_txt"), Text("Cur_Atk_txt"), Kept.Awakened));
        Tap("GodEquipAwakenInfoFace/bg_go");
        Until(() => !Shows("GodEquipAwakenInfoFace"));

        Tap("Toggle_Refine_tog");
        Tap("RefineSuper_btn");
        Tap("RefineTen_btn");
        Until(() => Shown.isRefine);
        Assert.All(Kept.Refined, static value => Assert.Equal(0, value));
        Tap("RefineTen_btn");      // the second click of a double click was not meant for what the button says now
        Rest(0.6);
        Assert.True(Shown.isRefine);
        Tap("RefineTen_btn");
        Until(() => !Shown.isRefine);
        Assert.Equal(Kept.Refined, Shown.refineAttList.OrderBy(static entry => entry.index).Select(static entry => entry.refineAttValue));
        Assert.True(Kept.Refined.Sum() > 0 && Hero(Owner).power > power);
    }

    [Fact]
    public void A_refining_that_was_left_when_the_game_ended_waits_until_it_is_dropped()
    {
        SignIn(static player =>
        {
            Ready(player);
            (player.Heroes[Owner].Weapon.Awakened, player.Heroes[Owner].Weapon.Pending) = (1, [-1, 5, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        });
        Open();
        Tap("Toggle_Refine_tog");
        Until(static () => Shown.refineAttList.Exists(static entry => entry.refineAddValue == 5));
        Tap("RefineOne_btn");
        Until(() => Kept.Pending == null);
        Assert.False(Shown.isRefine);
    }

    [Fact]
    public void The_third_awakening_raises_the_rage_skill()
    {
        SignIn(static player =>
        {
            Ready(player);
            player.Heroes[Owner].Weapon.Awakened = 2;
        });
        var before = Hero(Owner).GetzhudongSkill()!.SkillDescribe();
        Open((int)Chip);
        Tap("Toggle_Awaken_tog");
        Tap("Awaken_btn");
        Until(() => Shown.awakenLv == 3 && Text("GodEquipAwakenInfoFace/AwakenInfo/AwakenInfo_txt") == Shown.awakenLvDes);
        Assert.NotEqual(before, Hero(Owner).GetzhudongSkill()!.SkillDescribe());
        Hero(Owner).SetGodEquipAddBuff();
        var rage = Hero(Owner).GetzhudongSkill()!;
        Assert.Equal([(int)rage.id, rage.cfg!.new_skill], Hero(Owner).godEquipAwakenSkillIDs);
    }

    [Fact]
    public void Two_taps_before_the_answer_pay_for_one_awakening()
    {
        SignIn(Ready);
        Open();
        Tap("Toggle_Awaken_tog");
        TapBeforeAnswer("Awaken_btn", "Awaken_btn");
        Assert.Equal(1u, Kept.Awakened);
    }

    [Fact]
    public void Who_taps_on_until_something_happens_awakens_once()
    {
        SignIn(Ready);
        Open();
        Tap("Toggle_Awaken_tog");
        Tap("Awaken_btn");
        game.StepFor(0.3);      // the window that tells of it comes later
        Assert.Contains("double click", hand.Tap("Awaken_btn"));
    }

    [Theory]
    [InlineData(0, false)]      // 150 chips are to come, of 200
    [InlineData(5, true)]
    public void A_second_weapon_takes_no_chips_unasked_that_the_first_awakens_with(int awakened, bool isSpare)
    {
        SignIn(player =>
        {
            Ready(player);
            player.Heroes[Owner].Weapon.Awakened = (uint)awakened;
        });
        ZORUR.FaceCenter.OpenEquipFace(EquipFaceMdt.EquipType.godWeapon, EquipFaceMdt.EquipFaceToggle.GodWeaponChip);
        Tap("Toggle_GodWeaponChip_tog");
        Until(() => Shows("Grid_godWeaponChip_go/0/Button_go_btn"));
        Assert.Equal(isSpare, Shows("Grid_godWeaponChip_go/0/Streng_redHint_ny"));
        Tap("Grid_godWeaponChip_go/0/Button_go_btn");
        if (!isSpare)
        {
            Until(() => Text("DialogFace/content_txt")?.Contains(CfgMgr.Instance.GetItemCfg((int)Chip)!.name, StringComparison.Ordinal) == true);
            AwaitAnswers();
            Assert.Equal(200u, Player.Bag[Chip]);
            Tap("OKBtn_sp");
        }
        Until(() => Player.Holds(Weapon) == 1 && Player.Bag[Chip] < 200);
    }

    /// <summary>A round, which takes gold, may leave one more, since the furnace rounds up.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_refines_and_begins_anew_again_and_again_gathers_no_runes(uint grade)
    {
        const int rounds = 100;
        const uint runes = 200;
        var rune = Holy - 3 + grade;
        SignIn(static player => player.Level = 60);
        lock (World.Gate)
        {
            World.Random = new Random(1);
            Player.Set(ItemData.GOLD, rounds * RecoveryRules.RebirthPrice);
            Player.Heroes[Owner] = new OwnedHero { Id = Owner };
            Player.Bag = new() { [Chip] = 10, [Holy] = 2 };
            Player.Bag[rune] = Player.Holds(rune) + runes;
            for (var i = 0; i < rounds; i++)
                foreach (var ask in new Message[] { new Request10403 { heroID = Owner }, new Request10407 { heroID = Owner, type = grade, times = 10 },
                    new Request10409 { heroID = Owner }, new Request10043 { heroID = Owner } })
                    Assert.Equal(0u, World.Routes.Answer(ServerMessageFactory.RouteOf(ask.GetType()), RecordJson.WriteBytes(ask), Player, isUndone: false).Code);
        }
        Assert.InRange(Player.Bag[rune], runes - rounds, runes + rounds);
    }

    [Fact]
    public void Without_its_hero_a_weapon_is_only_looked_at()
    {
        SignIn(static player => player.Level = 60);
        Open((int)Chip);
        Assert.Equal("0/" + CfgMgr.Instance.GetExchangeCfg(CfgMgr.Instance.GetItemCfg((int)Chip)!.exchangeID)!.needItemNum_1, Text("Label_ChipNum_txt"));
        Tap("Toggle_Strength_tog");
        Assert.True(Shows("Obj_Info_go") && !Shows("Obj_Strength_go"));
    }

    [Fact]
    public void Proposed_changes_are_listed_from_the_best_to_the_worst()
    {
        var weapon = new GodEquipUnit(Weapon);
        (weapon.refineAttList[5].refineAddValue, weapon.refineAttList[2].refineAddValue) = (30, -5);
        weapon.SetRefineAttListSort();
        Assert.Equal([5, 2, 0, 1, 3, 4, 6, 7, 8, 9, 10, 11], weapon.refineAttList.Select(static entry => entry.index));
    }
}
