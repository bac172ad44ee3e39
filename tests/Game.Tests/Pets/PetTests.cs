using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Pets as a player keeps them: what he taps, what the server keeps, what his heroes gain.</summary>
public sealed class PetTests : FeatureJourney
{
    const uint Wolf = 5010009, Friend = 1002, Food = 5001003, StarStone = 5001005, Dew = 5001006;
    const string Mine = "pet1";

    static PetsData Pets => ZORUR.GameDataMgr.petsData;

    OwnedPet Pet(string id) => Player.Pets.Owned[id];

    /// <summary>The first wolf is "pet1".</summary>
    void Begin(int wolves, Action<Player>? more = null) => SignIn(player =>
    {
        player.Level = 40;
        player.Pets.HasMetFirst = true;
        player.PrepareHeroes(World);
        for (var i = 0; i < wolves; i++) player.AddPet(Wolf, World);
        more?.Invoke(player);
    });

    void Grow(PetUpgrowFaceMdt.PetToggle tab)
    {
        Until(static () => Pets.IsHavePet(Mine));
        ZORUR.FaceCenter.OpenPetUpgrowFace(Mine, tab, 0);
        Until(() => Shows("PetUpgrowFace"));
    }

    [Fact]
    public void The_first_pet_comes_with_the_level_that_opens_the_function()
    {
        var level = World.Tables.Find<JSCFunctionCfg>((int)Function.Pets)!.level;
        SignIn(player => player.Level = (uint)level - 1);
        Rest(0.5);
        Assert.Empty(Pets.petList);
        lock (World.Gate) Player.Gain((uint)World.Tables.Find<JSCLeadUpgradeCfg>(level - 1)!.damExp, World);
        Until(static () => Pets.petList is [{ cfg.name: "小绒" }]);
        lock (World.Gate) Player.MeetFirstPet(World);
        Assert.Single(Player.Pets.Owned);
    }

    [Fact]
    public void A_pet_feeds_until_its_stars_stop_it_and_then_takes_another_one_for_a_star()
    {
        Begin(wolves: 2, static player => (player.Bag[Food], player.Bag[StarStone]) = (400, 5));
        Grow(PetUpgrowFaceMdt.PetToggle.upLv);
        Tap("Button_five_go");
        Until(() => Pet(Mine).Level == 6);
        for (var i = 0; i < 3; i++)
        {
            var before = Pet(Mine).Level;
            Tap("Button_five_go");
            Until(() => Pet(Mine).Level > before);
        }
        Until(() => Pets.GetPetUnit(Mine)!.Level == 20 && Text("Label_lv_txt") == "20");
        Assert.Equal(20, PetsData.LevelCap(Pets.GetPetUnit(Mine)!));
        Assert.False(Pets.CanLvupPet(Pets.GetPetUnit(Mine)!));

        Tap("Grid_tag_grd/2");
        Tap("Button_upStar_go");
        Until(() => Shows("PetUpStarFace"));
        Assert.Equal((2u, 0u, 1), (Pet(Mine).Stars, Player.Holds(StarStone), Player.Pets.Owned.Count));
        Assert.Equal("【利爪】", Text("Obj_open_skill_go/Label_skill_name_txt"));
        Assert.Single(Pets.petList);
    }

    [Fact]
    public void What_a_pet_has_eaten_beyond_one_level_takes_it_further()
    {
        const uint grain = 5001001, mushroom = 5001004;
        Begin(wolves: 1, static player => (player.Bag[grain], player.Bag[mushroom]) = (0, 1));
        Grow(PetUpgrowFaceMdt.PetToggle.upLv);
        Tap("Button_one_go");
        Until(() => Player.Holds(mushroom) == 0 && Pets.GetPetUnit(Mine)!.Level > 1);
        Assert.InRange(Pet(Mine).Exp, 1u, (uint)Pets.GetPetUnit(Mine)!.UpExp - 1);
        Assert.False(Pets.CanLvupPet(Pets.GetPetUnit(Mine)!));      // no red point where nothing is left to eat
    }

    [Fact]
    public void Training_by_itself_ends_when_the_pet_can_break_through()
    {
        Begin(wolves: 1, static player =>
        {
            player.Pets.Owned[Mine].Level = 10;
            player.Bag[Dew] = 500;
        });
        Grow(PetUpgrowFaceMdt.PetToggle.upTrain);
        Tap("Button_onceTrain_go");
        Until(() => Shows("Button_breach_go"), "a way through");
        AwaitAnswers();      // what the last training has made of its attributes comes as news of its own
        var (attack, used) = (Pets.GetPetUnit(Mine)!.Attack, 500 - Player.Holds(Dew));
        Assert.Equal(used, Pet(Mine).Eaten[Dew]);
        Tap("Button_breach_go");
        var bonus = (uint)World.Tables.Find<JSCPetTrainCtrCfg>(1)!.attack;
        Until(() => Pets.GetPetUnit(Mine) is { TrainLv: 1 } pet && pet.Attack == attack + bonus);
        Assert.Equal("0%", Text("Label_progress_txt"));
    }

    [Fact]
    public void A_pet_follows_one_hero_and_makes_the_one_it_is_fond_of_stronger_still()
    {
        Begin(wolves: 1, player => player.Join(Friend, 1, World));
        var others = Player.Heroes.Keys.First(static id => id != Friend);
        var before = Hero(Friend).power;
        Ask(Friend);
        Assert.Equal(Friend, Pets.GetPetUnit(Mine)!.FollowHeroId);
        Assert.Contains(9301u, Hero(Friend).ToCSObj().skillIdList);
        var row = World.Tables.Find<JSCPetsCfg>((int)Wolf)!;
        Assert.True(Hero(Friend).attack > row.attack * (1 + row.with_eage_number / 10000.0));
        Assert.True(Hero(Friend).power > before);

        Ask(others);
        Until(() => Hero(Friend) is { wearPetId: "" } friend && friend.power == before);
        Assert.Equal(others, Pet(Mine).Hero);

        void Ask(uint hero)
        {
            MsgPet.Instance.ReqWear(Mine, hero);
            Until(() => Hero(hero).wearPetId == Mine);
        }
    }

    [Fact]
    public void A_pet_taken_from_another_hero_shows_its_new_bond()
    {
        Begin(wolves: 2, player => player.Join(Friend, 1, World));
        var other = Player.Heroes.Keys.First(static id => id != Friend);
        MsgPet.Instance.ReqWear(Mine, other);
        MsgPet.Instance.ReqWear("pet2", Friend);
        Until(() => Hero(Friend).wearPetId == "pet2" && Pets.GetPetUnit(Mine)!.FollowHeroId != 0);
        Roster.CurSeleteHeroId = Friend;
        ZORUR.FaceCenter.OpenPetUpgrowFace("pet2", PetUpgrowFaceMdt.PetToggle.infor, 1);
        Until(() => Shows("Label_fate_txt"));
        Rest(0.5);
        ZORUR.FaceCenter.SetPetUpgrowFaceParam(Mine);
        MsgPet.Instance.ReqWear(Mine, Friend);
        Until(() => Hero(Friend).wearPetId == Mine);
        Until(() => Text("Label_fate_txt")!.Contains(JSUtil.GetGreenTxt(Hero(Friend).name), StringComparison.Ordinal));
        Assert.Equal(other, Pet("pet2").Hero);      // the two have changed places
        Until(() => Hero(other).wearPetId == "pet2");
    }

    [Fact]
    public void Who_has_raised_the_pet_of_a_hero_can_still_exchange_it()
    {
        Begin(wolves: 1, player => player.Join(Friend, 1, World));
        MsgPet.Instance.ReqWear(Mine, Friend);
        Until(() => Hero(Friend).wearPetId == Mine);
        ZORUR.FaceCenter.OpenPetUpgrowFace(Mine, PetUpgrowFaceMdt.PetToggle.infor, 1);
        Until(() => Shows("Button_change_go"));
        Tap("Advance_go");
        Until(() => Shows("Pet_upLv_tog"));
        Rest(0.6);
        Tap("Grid_tag_grd/0");
        Until(() => Shows("Pet_infor_tog"));
        Assert.True(Shows("Button_change_go"));
    }

    [Fact]
    public void A_pet_composed_from_chips_is_shown_though_another_kind_has_more_chips_left()
    {
        const uint lambWolf = 5010001, itsChips = 5020001, otherChips = 5020002;
        Begin(wolves: 0, static player => (player.Bag[itsChips], player.Bag[otherChips]) = (25, 22));
        ZORUR.FaceCenter.OpenPetListFace(1);
        Tap("Wrap_chipList_warp/0/Obj_offse/Button_operation");
        Until(() => Shows("PetComposeFace"));
        Assert.Equal(lambWolf, Assert.Single(Player.Pets.Owned).Value.Kind);
    }

    [Fact]
    public void An_old_pet_is_not_shown_as_new_after_its_kind_was_refused()
    {
        const uint lambWolf = 5010001, itsChips = 5020001;
        Begin(wolves: 0, player =>
        {
            player.AddPet(lambWolf, World);
            player.Bag[itsChips] = 20;
        });
        ZORUR.FaceCenter.OpenPetListFace(1);
        Until(() => Shows("Wrap_chipList_warp/0/Obj_offse/Button_operation"));
        lock (World.Gate) Player.Bag[itsChips] = 0;
        Tap("Wrap_chipList_warp/0/Obj_offse/Button_operation");
        AwaitAnswers();
        lock (World.Gate) Player.PetChanged(Mine, World);
        Rest(1);
        Assert.False(Shows("PetComposeFace"));
    }

    [Fact]
    public void An_egg_costs_copper_and_the_box_for_many_opens_once()
    {
        Begin(wolves: 0, static player =>
        {
            player.Wealth[ItemData.COPPERID] = 51000;
            player.Pets.Hatched[1] = 9;
        });
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.PetGain);
        Until(() => Shows("PetGainWindow") && Text("Grid_boxList_grd/0/Label_term") == "9/10");
        lock (World.Gate) World.Random = new Random(1);      // an egg with a whole pet in it shows another screen
        Tap("Grid_gainList_grd/0/SpriteImage");
        Until(() => Text("Grid_boxList_grd/0/Label_term") == "10/10");
        Assert.Equal((1000u, 10u), (Player.Copper, Player.Pets.Hatched[1]));
        Until(() => Shows("LuckyDrawRewardFace"));
        Until(() => !Shows("LuckyDrawRewardFace"));      // by itself
        var gold = Player.Gold;
        Tap("Grid_boxList_grd/0");
        Until(() => Shows("BoxRewardsFace"));
        Tap("BoxRewardsFace/Button_ok_go");
        Until(() => Player.Gold > gold);
        Until(static () => ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit(8301) is { count: 1, isReceivable: false });
    }

    [Fact]
    public void Eggs_that_follow_by_themselves_end_with_a_tap_though_an_answer_was_late()
    {
        const string Automatic = "Button_onceGain_go";
        Begin(wolves: 0, static player => player.Wealth[ItemData.COPPERID] = 50000000);
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.PetGain);
        Until(() => Shows(Automatic));
        lock (World.Gate)
        {
            World.Random = new Random(1);
            Tap("Grid_gainList_grd/0/SpriteImage");
            Tap(Automatic);
            Until(() => Text("DialogFace/content_txt")?.Contains("50000000", StringComparison.Ordinal) == true);      // all that it may cost
            Tap("DialogFace/Btn_go/OKBtn_sp");
        }
        Until(() => Eggs() == 2);
        Rest(0.3);
        Tap(Automatic);
        Rest(3);
        Assert.Equal(2, Eggs());

        long Eggs() => Player.Pets.Hatched.Values.Sum(static count => count);
    }

    [Fact]
    public void Eggs_that_follow_by_themselves_want_the_best_nest_and_wait_for_a_new_pet()
    {
        const string Automatic = "Button_onceGain_go";
        const uint few = 150_000, best = 200_000, plain = 50_000;
        Begin(wolves: 0, static player =>
        {
            player.Wealth[ItemData.COPPERID] = few;
            player.Pets.OpenNests = [2];
        });
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.PetGain);
        Until(() => Shows(Automatic));
        Tap(Automatic);
        Rest(3);
        Assert.Equal((few, "自动孵化"), (Player.Copper, Text("Label_onceGain_txt")));
        ZORUR.FaceCenter.CloseDialogFace();      // what is missing

        lock (World.Gate)
        {
            World.Random = new AlwaysLast();      // a whole pet is the last that can come
            Player.Give(ItemData.COPPERID, best, World);
        }
        Until(static () => Mirror.Copper > best);
        Tap(Automatic);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Shows("PetComposeFace"));
        Rest(5);
        Assert.Equal(few, Player.Copper);
        ZORUR.FaceCenter.ClosePetComposeFace();      // as its button does
        Rest(1);
        Assert.Equal(few, Player.Copper);
        Until(() => Player.Copper == few - plain);
    }

    [Fact]
    public void Eggs_that_follow_by_themselves_take_no_more_gold_once_only_copper_may_be_spent()
    {
        const string Automatic = "Button_onceGain_go", OnlyCopper = "Button_onceGain_copper_go";
        Begin(wolves: 0, static player =>
        {
            (player.Wealth[ItemData.COPPERID], player.Wealth[ItemData.GOLD]) = (50_000_000, 1000);
            player.Pets.OpenNests = [3, 4];      // both take gold
        });
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.PetGain);
        Until(() => Shows(Automatic));
        lock (World.Gate) World.Random = new Random(1);      // no whole pet
        Tap(OnlyCopper);
        Tap(Automatic);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Pets.Hatched.ContainsKey(4));
        var gold = Player.Gold;
        Tap(OnlyCopper);
        Until(() => Player.Pets.Hatched.Count == 2);
        Assert.Equal((gold, "停止孵化"), (Player.Gold, Text("Label_onceGain_txt")));
        Tap(OnlyCopper);
        Tap(Automatic);
        Assert.Equal("自动孵化", Text("Label_onceGain_txt"));
    }

    [Fact]
    public void A_nest_may_be_bought_in_a_dialog_that_outlived_the_nests()
    {
        Begin(wolves: 0, static player => player.Wealth[ItemData.GOLD] = 100_000);
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.PetGain);
        Tap("Button_onceOpen_go");
        Until(() => Shows("DialogFace"));
        ZORUR.UIMgr.ForceDestroy(PanelID.CardFace);
        EDebug.CurrentLogLevels = LogLevel.EXCEPT;
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Pets.OpenNests.Count > 0);
        AwaitAnswers();
        Assert.DoesNotContain("EXCEPT", TestFolder.Errors(game.Options.DataFolder), StringComparison.Ordinal);
    }

    sealed class AlwaysLast : Random
    {
        public override int Next(int maxValue) => Math.Max(0, maxValue - 1);
    }
}
