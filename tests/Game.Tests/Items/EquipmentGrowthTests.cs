using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What equipment can become beyond its levels: gems, masters, better pieces, and one tap for all of a hero's gear.</summary>
public sealed class EquipmentGrowthTests : FeatureJourney
{
    const uint Hero1 = 1010, Sword = 3063011, OldSword = 3062011, Ruby = 3290103;
    static readonly uint[] suit = [3063011, 3063012, 3063013, 3063014];

    static EquipData Gear => ZORUR.GameDataMgr.equipData;

    void Begin(params (uint Item, uint Count)[] goods)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Join(Hero1, 1, World);
            player.OpenPlaces(World);
            player.Lineup[0] = (int)Hero1;
            player.Wealth[ItemData.COPPERID] = 500000;
            foreach (var (item, count) in goods) player.Give(item, count, World);
        });
        Until(() => Gear.GetEquipList().Count > 0);
    }

    /// <summary>Newcomers have a few other gems too.</summary>
    static int RubyPlace => Bag.GetGemstoneList(null).FindIndex(static gem => gem.id == Ruby);

    OwnedPiece Piece(uint item) => Player.Equipment.Owned.Values.Single(piece => piece.Item == item);

    void OpenTeam()
    {
        Roster.CurSeleteHeroId = Hero1;
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Text("Obj_Equipment_go/0/Label_name_txt") == "武器" && Hero(Hero1).attack > 0);
    }

    /// <summary>A better piece that nobody has raised yet would make the hero weaker, and so would a higher gem of another kind.</summary>
    [Fact]
    public void One_tap_never_makes_a_hero_weaker()
    {
        const uint critical = 3290505;
        Begin((OldSword, 1), (Sword, 1), (Ruby, 1), (critical, 1));
        var (worn, better) = (Piece(OldSword), Piece(Sword));
        lock (World.Gate)
        {
            (worn.Level, worn.Gems[1]) = (110, Ruby);
            Player.PutOn(worn, Player.Heroes[Hero1], null, World);
        }
        Until(() => Gear.GetEquipUnit(worn.Id) is { strengthenLv: 110 } && Hero(Hero1).wearEquip[0] == worn.Id);
        Assert.Equal((worn.Id, false), (Gear.GetCanWearEquipID(0, Hero(Hero1)), Gear.IsHaveExchangeEquip(worn.Id, 0, Hero1)));
        lock (World.Gate)
        {
            better.Level = 110;
            better.TellChange(Player);
        }
        Until(() => Gear.GetEquipUnit(better.Id)!.strengthenLv == 110);
        Assert.Equal((better.Id, true), (Gear.GetCanWearEquipID(0, Hero(Hero1)), Gear.IsHaveExchangeEquip(worn.Id, 0, Hero1)));

        var power = Player.Heroes[Hero1].Power;
        MsgEquip.Instance.ReqEquipGemstoneOneKeyPut(worn.Id);
        AwaitAnswers();
        Assert.True(Player.Heroes[Hero1].Power >= power);
        Assert.Equal(Ruby, worn.Gems[1]);
    }

    /// <summary>All stars, skills and bonds raise what gear gives, too: a strong piece is worth more than a suit made whole by a plain one.</summary>
    [Fact]
    public void One_tap_counts_what_raises_a_hero()
    {
        const uint leader = 1001, strong = 3065011;
        SignIn(player =>
        {
            player.Level = 64;
            foreach (var row in World.Tables.All<JSCHerosCfg>().Values.Where(static row => row.unadd != 0))
                player.Heroes[(uint)row.id] = new OwnedHero { Id = (uint)row.id, Level = 1, Stars = 7 };
            player.Heroes[leader] = new OwnedHero { Id = leader, Level = 64, Stars = 10, Rank = 10, Evolved = 10 };
            player.Lineup = [(int)leader, 0, 0, 0];
            player.Equipment.Add(new() { Item = strong, Hero = leader, Level = 128, Refined = 25 }, player);
            foreach (var item in new uint[] { 3064012, 3064013, 3064014 }) player.Equipment.Add(new() { Item = item, Hero = leader, Level = 128 }, player);
            player.Equipment.Add(new() { Item = 3064011, Level = 1 }, player);
        });
        MsgHero.Instance.ReqHeroInfo(leader);
        MsgHeroStarTrain.Instance.ReqHeroStarInfo();
        AwaitAnswers();
        Until(() => Gear.GetEquipList().Count == 5 && Hero(leader).IsRequestInfoed);
        var before = Player.Heroes[leader].Power;
        foreach (var piece in Gear.BetterFor(Hero(leader))) MsgEquip.Instance.ReqEquipPut(leader, piece.equipId);
        AwaitAnswers();
        Assert.InRange(Player.Heroes[leader].Power, before, uint.MaxValue);
    }

    /// <summary>Better qualities lie about that nobody has raised, and suits that only pay whole.</summary>
    [Theory]
    [InlineData(false, 3062011, 60, 3063011, 1, 3062012, 60, 3063012, 1, 3062013, 1, 3063013, 1, 3062014, 60, 3064014, 1)]
    [InlineData(true, 3061011, 1, 3062011, 1, 3061012, 1, 3062012, 1, 3061013, 1, 3062013, 1, 3061014, 1, 3062014, 1)]
    public void One_tap_finds_the_strongest_gear_of_the_bag(bool isFirstOfEachWorn, params int[] bag)
    {
        Begin([.. bag.Chunk(2).Select(static kind => ((uint)kind[0], 1u))]);
        List<OwnedPiece> pieces = [.. bag.Chunk(2).Select(kind => Piece((uint)kind[0]))];
        lock (World.Gate)
        {
            foreach (var (piece, kind) in pieces.Zip(bag.Chunk(2)))
            {
                piece.Level = (uint)kind[1];
                piece.TellChange(Player);
            }
            if (isFirstOfEachWorn) foreach (var pair in pieces.Chunk(2)) Player.PutOn(pair[0], Player.Hero(Hero1), null, World);
        }
        Until(() => pieces.TrueForAll(static piece => Gear.GetEquipUnit(piece.Id) is { } known
            && (known.strengthenLv, known.heroId) == (piece.Level, piece.Hero)));
        Roster.CurSeleteHeroId = Hero1;
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Shows("TeamFace") && Hero(Hero1).attack > 0);
        Rest(0.5);
        Tap("Button_reloading_sp");
        AwaitAnswers();
        Until(() => Player.WornBy(Hero1).Count() == 4 && Hero(Hero1).wearEquip[..4].All(worn => Gear.GetEquipUnit(worn) is { heroId: Hero1 }));
        AwaitAnswers();
        lock (World.Gate)
        {
            var (hero, reached) = (Player.Hero(Hero1), Player.Hero(Hero1).Power);
            for (var choice = 0; choice < 1 << 4; choice++)
            {
                foreach (var (place, pair) in pieces.Chunk(2).Index())
                    (pair[0].Hero, pair[1].Hero) = (choice >> place & 1) == 0 ? (Hero1, 0u) : (0u, Hero1);
                HeroWorth.Update(Player, hero, World);
                Assert.InRange(hero.Power, 1u, reached);
            }
        }
    }

    [Fact]
    public void A_gem_is_set_from_its_window_and_taken_out_again()
    {
        Begin((Sword, 1), (Ruby, 2));
        var piece = Piece(Sword);
        Gear.CurSeleteEquipId = piece.Id;
        EquipStrengthenFaceMdt.curOpenType = EquipStrengthenFaceMdt.ShowType.ST_gemstone;
        ZORUR.FaceCenter.OpenEquipStrengFace();
        Tap($"Wrap_Gemstone_go/{RubyPlace}");
        Tap("GemstoneInfoFace/Function_btn");
        Until(() => hand.Reads("强化装备可开启"));
        ZORUR.FaceCenter.CloseGemstoneInfoFace();
        piece.Level = 60;
        piece.TellChange(Player);
        Until(() => Gear.GetEquipUnit(piece.Id)!.GetGemstonePos() == 1);
        Tap($"Wrap_Gemstone_go/{RubyPlace}");
        Until(() => Shows("GemstoneInfoFace"));
        Assert.Equal("攻击+" + CfgMgr.Instance.GetEquipGemCfg((int)Ruby)!.value_up_1, Text("GemstoneInfoFace/Obj_Prop_go/Info_txt"));
        Tap("GemstoneInfoFace/Function_btn");
        Until(() => piece.Gems.GetValueOrDefault(1u) == Ruby && Gear.GetEquipUnit(piece.Id)!.gemstoneArray![0] == Ruby);

        Rest(1.5);      // the buttons rest
        Tap("GemstonePos_go/0");
        Tap("GemstoneInfoFace/Function_btn");
        Until(() => piece.Gems.Count == 0 && Player.Holds(Ruby) == 2);
    }

    [Fact]
    public void All_gems_of_a_kind_are_composed_at_once()
    {
        Begin((Sword, 1), (Ruby, 7));
        var row = CfgMgr.Instance.GetEquipGemCfg((int)Ruby)!;
        Gear.CurSeleteGemstoneID = 0;
        ZORUR.FaceCenter.OpenGemstoneComposeFace();
        Tap($"Wrap_Gemstone_go/{RubyPlace}");
        Until(() => Shows("OneKeyCompose_txt"));
        Tap("OneKeyCompose_btn");
        Until(() => Player.Holds((uint)row.next_level_id) == 7 / row.levelup_cost && Player.Holds(Ruby) == 7 % row.levelup_cost);
        Until(() => Shows("Ensure_go"));      // what was made is shown
    }

    [Fact]
    public void One_tap_dresses_a_hero_and_another_strengthens_all_he_wears()
    {
        Begin([.. suit.Select(static item => (item, 1u)), (OldSword, 1)]);
        OpenTeam();
        Tap("Button_reloading_sp");
        Until(() => Player.WornBy(Hero1).Select(static piece => piece.Item).Order().SequenceEqual(suit)
            && Hero(Hero1).wearEquip[..4].All(static worn => !string.IsNullOrEmpty(worn)));
        AwaitAnswers();

        var toldAlone = 0;
        ZEventCenter.AddEventListener(MsgEquip.Strengthened, () => toldAlone++);
        Tap("Button_strengthen_sp");
        Tap("OKBtn_sp");
        Until(() => Player.WornBy(Hero1).All(static piece => piece.Level > 10));
        lock (World.Gate)      // the last step may be on its way
        {
            Assert.All(Player.WornBy(Hero1), piece => Assert.InRange(piece.Level, 11u, Player.Level + 1));      // a lucky step brings two levels
            Assert.Equal(500000, Player.Copper + Player.WornBy(Hero1).Sum(static piece => piece.CopperSpent));
        }
        Until(() => Gear.getEquipStrengMaster(Hero1) == Player.WornBy(Hero1).Min(static piece => piece.Level) / 10);
        Until(() => Text("Label_tile_1_txt") == "强化大师0级");      // all new grades are told, not the last alone
        Assert.Equal(0, toldAlone);
    }

    [Fact]
    public void One_tap_leaves_every_fighter_his_share_and_spends_no_more_than_it_names()
    {
        uint[] fighters = [Hero1, 1001, 1002, 1003, 2002, 3003];
        SignIn(player =>
        {
            player.Level = 60;
            player.Wealth[ItemData.COPPERID] = 3_000_000;
            player.OpenPlaces(World);
            foreach (var (at, id) in fighters.Index())
            {
                player.Join(id, 1, World);
                player.Lineup[at] = (int)id;
                foreach (var item in suit) player.Equipment.Add(new() { Item = item, Hero = id }, player);
            }
        });
        Until(() => Gear.GetEquipList().Count == fighters.Length * suit.Length);
        foreach (var id in fighters)
        {
            var before = Player.Copper;
            Roster.CurSeleteHeroId = id;
            ZORUR.FaceCenter.OpenTeamFace(0, 0);
            Until(() => Shows("TeamFace") && Text("HeroName_txt")!.Contains(Hero(id).name));
            Tap("Button_strengthen_sp");
            Until(() => Shows("OKBtn_sp"));
            var named = Gear.EndOfOneTap(Hero(id)) is var end ? EquipData.PriceTo(end, EquipData.GetHeroMasterEquipList(id)) : 0;
            Assert.Contains($"{named}", Text("DialogFace/content_txt"));
            Tap("OKBtn_sp");
            AwaitAnswers();
            Assert.InRange(before - Player.Copper, 1, named);
            Until(() => id == fighters[^1] || !Shows("Notify_onceStrengthen_ny"));      // the red point leads on to those who wear weaker gear
            ZORUR.FaceCenter.CloseTeamFace();
        }
        var levels = fighters.SelectMany(id => Player.WornBy(id)).Select(static piece => piece.Level).ToList();
        Assert.InRange(levels.Max() - levels.Min(), 0u, 3u);      // a lucky step brings two levels
        Assert.True(levels.Min() > 20);
    }

    [Fact]
    public void One_tap_names_a_level_that_can_be_paid()
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Wealth[ItemData.COPPERID] = 290_000;
            player.OpenPlaces(World);
            foreach (var (at, id) in new[] { Hero1, 1002u }.Index())
            {
                player.Join(id, 1, World);
                player.Lineup[at] = (int)id;
            }
            foreach (var item in suit) player.Equipment.Add(new() { Item = item, Hero = Hero1, Level = 30 }, player);
        });
        Until(() => Gear.GetEquipList().Count == suit.Length);
        Roster.CurSeleteHeroId = Hero1;
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Shows("TeamFace") && Text("HeroName_txt")!.Contains(Hero(Hero1).name));
        Tap("Button_strengthen_sp");
        Until(() => Shows("OKBtn_sp"));
        var named = uint.Parse(Text("DialogFace/content_txt")!.Split("强化到")[1].Split('级')[0]);
        Tap("OKBtn_sp");
        AwaitAnswers();
        Assert.All(Player.WornBy(Hero1), piece => Assert.InRange(piece.Level, named, named + 1));      // a lucky step brings two levels
    }

    [Fact]
    public void Nobody_is_left_without_a_sword_unasked()
    {
        const uint other = 1002;
        SignIn(player =>
        {
            player.Level = 60;
            player.OpenPlaces(World);
            foreach (var (at, id) in new[] { Hero1, other }.Index())
            {
                player.Join(id, 1, World);
                player.Lineup[at] = (int)id;
            }
            player.Equipment.Add(new() { Item = Sword, Hero = other }, player);
        });
        OpenTeam();
        foreach (var (answer, wearer) in new[] { ("CancelBtn_sp", other), ("OKBtn_sp", Hero1) })
        {
            if (!Shows("EquipSeleteFace")) Tap("Obj_Equipment_go/0");
            Tap("Grid_equip_go/2/Mian_tr/Button_wear_btn");
            Until(() => Text("DialogFace/content_txt")!.StartsWith(Hero(other).name, StringComparison.Ordinal));
            Tap($"DialogFace/Btn_go/{answer}");
            AwaitAnswers();
            Assert.Equal(wearer, Piece(Sword).Hero);
        }
    }

    [Fact]
    public void Who_gives_his_sword_to_another_hero_gets_that_ones()
    {
        const uint other = 1002;
        Begin((OldSword, 1), (Sword, 1));
        lock (World.Gate)
        {
            Player.Join(other, 1, World);
            Player.PutOn(Piece(Sword), Player.Hero(other), null, World);
            Player.PutOn(Piece(OldSword), Player.Hero(Hero1), null, World);
        }
        Until(() => Gear.GetEquipUnit(Piece(OldSword).Id) is { heroId: Hero1 });
        MsgEquip.Instance.ReqEquipPut(Hero1, Piece(Sword).Id);
        Until(() => Gear.GetEquipUnit(Piece(Sword).Id) is { heroId: Hero1 } && Gear.GetEquipUnit(Piece(OldSword).Id) is { heroId: other });
        Until(() => Hero(other).wearEquip[0] == Piece(OldSword).Id);
    }

    [Fact]
    public void The_masters_tell_what_the_next_grade_needs()
    {
        Begin([.. suit.Select(static item => (item, 1u))]);
        foreach (var piece in Player.Equipment.Owned.Values) (piece.Hero, piece.Level) = (Hero1, 34);
        foreach (var piece in Player.Equipment.Owned.Values) piece.TellChange(Player);
        Player.HeroChanged(Hero1, World);
        Until(() => Gear.getEquipStrengMaster(Hero1) == 3);
        Roster.CurSeleteHeroId = Hero1;
        ZORUR.FaceCenter.OpenEquipStrengMasterFace();
        Until(() => Text("EquipStrengMasterFace/Label_tileDown_txt") == JSUtil.FormatUIString(2040, 40));
        Assert.Equal("34/40", Text("EquipStrengMasterFace/Grid_grd/0/Slider_jindu/Label_jindu"));
        Tap("EquipStrengMasterFace/Grid_grd/0");
        Until(() => Shows("EquipStrengthenFace") && EquipStrengthenFaceMdt.curOpenType == EquipStrengthenFaceMdt.ShowType.ST_streng);

        // Whoever has refined it in the workshop comes back to the master of refining.
        Tap("Toggle_refine_tog");
        Tap("EquipStrengthenFace/Button_Close_btn");
        Until(() => Text("EquipStrengMasterFace/Label_tileDown_txt") == JSUtil.FormatUIString(2041, 2));
        Tap("Toggle_equip_streng_tog");
        Until(() => Text("EquipStrengMasterFace/Label_tileDown_txt") == JSUtil.FormatUIString(2040, 40));
    }

    [Fact]
    public void An_old_piece_and_materials_become_a_better_one_but_never_a_piece_that_was_improved()
    {
        var row = TestTables.Set.Rows<JSCExchangeCfg>().Single(static row => row.needItemID_1 == OldSword && row.type == JSCExchangeCfg.Equipment);
        Begin((OldSword, 1), ((uint)row.needItemID_2, (uint)row.needItemNum_2));
        var piece = Piece(OldSword);
        piece.Level = 2;
        MsgEquip.Instance.ReqEquipUpgrade(row.id, piece.Id);
        AwaitAnswers();
        Assert.Same(piece, Piece(OldSword));

        ZAD.SceneMgr.curSceneName = "MainUI";      // where red points are asked for
        piece.Level = 1;
        piece.TellChange(Player);
        Until(() => Gear.GetEquipUnit(piece.Id)!.isInit);
        Until(static () => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_Equip_Upgrade).isShow);
        ZORUR.GameDataMgr.equipUpgradeData.curUpgradeID = row.id;
        ZORUR.FaceCenter.OpenEquipUpgradeFace();
        Until(() => Shows("EquipUpgradeFace"));
        Assert.Contains("1/1", Text("EquipUpgradeFace/BeforeIcon/curNum_lb"), StringComparison.Ordinal);
        Tap("EquipUpgradeFace/Button/Upgrade_go");
        Until(() =>
        {
            // in between there is no piece at all
            lock (World.Gate) return Player.Equipment.Owned.Values.Single().Item == row.itemID && Player.Holds((uint)row.needItemID_2) == 0;
        });
        Until(static () => !ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_Equip_Upgrade).isShow);

        Until(() => Shows("Ensure_go"));
        Tap("Ensure_go");
        var fourth = () => ZORUR.FaceCenter.equipUpgradeFaceMdt!.view.Equip_grd.Transform.Child(3).LocalPosition.Y;
        Rest(1);
        var open = fourth();
        Tap("Toggle_equip_tog");
        Until(() => fourth() > 0, $"{open} {fourth()}");
    }

    [Fact]
    public void The_forge_opens_where_the_chosen_piece_can_be_seen()
    {
        Begin((Sword, 1));
        var forge = ZORUR.GameDataMgr.equipUpgradeData;
        forge.curUpgradeID = forge.baowuUpgradeList[^1].id;
        ZORUR.FaceCenter.OpenEquipUpgradeFace();
        Tap($"Baowu_grd/{forge.baowuUpgradeList.Count - 1}");
    }

    [Fact]
    public void The_forge_tells_of_its_materials_and_goods_though_the_workshop_led_there()
    {
        const uint treasure = 3082111;
        Begin((treasure, 1), (Sword, 1));
        var piece = Piece(treasure);
        lock (World.Gate)
        {
            piece.Refined = 2;      // the next step takes another one like it
            piece.TellChange(Player);
        }
        Until(() => Gear.GetEquipUnit(piece.Id) is { refineLv: 2 });
        Gear.CurSeleteEquipId = piece.Id;
        EquipStrengthenFaceMdt.curOpenType = EquipStrengthenFaceMdt.ShowType.ST_refine;
        ZORUR.FaceCenter.OpenEquipStrengFace();
        Tap("Ins_bwRefine_icon02_go");
        Tap("Panel_pn/Grid_grd/1/Button_goto_go");
        var upgrades = ZORUR.GameDataMgr.equipUpgradeData;
        Until(() => Shows("EquipUpgradeFace") && upgrades.GetEquipUpgradeUnit(upgrades.curUpgradeID) is { itemID: (int)treasure });
        Tap("EquipUpgradeFace/BeforeIcon/cream_btn");
        Tap("PropGetwayFace/Button_close_go");
        Tap("EquipUpgradeFace/Button/Help_go");
        Until(static () => ZORUR.UIMgr.topPanelID == PanelID.EquipStrengthenFace);
    }
}
