using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Giving things back, played against a server.</summary>
public sealed class RecoveryTests : FeatureJourney
{
    const uint Sword = 3191008, Free = 2001;

    void Open(Action<Player> prepare)
    {
        SignIn(prepare);
        ZORUR.FaceCenter.OpenRecoveryFace();
        Until(static () => ZORUR.FaceCenter.recoveryFaceMdt is { isOpen: true });
    }

    void Agree()
    {
        Tap("Button_Sure_btn");
        Until(() => Shows("RewardsBaoXiangFace"));
        while (Shows("RewardsBaoXiangFace"))      // page by page
        {
            Tap("Ensure_go");
            Rest(0.5);
        }
    }

    [Fact]
    public void Two_of_three_weapons_of_a_kind_are_melted()
    {
        Open(static player => player.Bag[Sword] = 3);
        Tap("Toggle_GodEquip_tog");
        Tap("Obj_GodEquipReItem_go/3/AddBtn");
        Tap("MUI_GodEquip_warp/0");
        Tap("MUI_GodEquip_warp/2");
        Assert.Contains("2/5", Text("Obj_seleteNum_txt"));
        Tap("Button_sure_btn");
        Assert.Equal([0u, 0u, 0u, Sword, Sword], ZORUR.GameDataMgr.recoveryData.CurSeleteGodEquipList.Select(static piece => piece.id));
        Tap("Button_GodEquipRe_btn");
        Agree();
        Assert.Equal((1u, 20u), (Player.Bag[Sword], Player.Count(ItemData.GODEQUIPBEST)));
        Assert.Equal("20", Text("Label_GodrenownNum_txt"));
    }

    [Fact]
    public void Who_asks_again_before_the_answer_melts_no_more_of_a_kind()
    {
        Open(static player => player.Bag[Sword] = 10);
        Tap("Toggle_GodEquip_tog");
        Tap("Button_GodaddAuto_btn");
        Tap("Button_GodEquipRe_btn");
        lock (World.Gate)
        {
            Tap("Button_Sure_btn");
            game.StepFor(1);
            hand.Tap("Button_GodEquipRe_btn");
            game.StepFor(1);
            hand.Tap("Button_Sure_btn");
            game.StepFor(0.1);
        }
        AwaitAnswers();
        Assert.Equal(5u, Player.Bag[Sword]);
    }

    [Fact]
    public void A_hero_begins_anew_and_what_was_spent_comes_back_as_foretold()
    {
        Open(static player => player.Heroes[Free] = new OwnedHero
        {
            Id = Free, Stars = 6, Level = 12, Exp = 30, Evolved = 3, TimesTrained = 2, Soul = 1, SoulSpent = 9, Rank = 2, RankLevel = 3,
            Skills = { [20011] = 5, [20012] = 8 },      // awakened after the fifth level
        });
        Tap("Toggle_Hero_tog");
        Tap("Hero_RecoveryItem/0/AddBtn");
        Tap("HeroReItem/Button_Select");
        Rest(0.5);
        Tap("Button_HeroRe_btn");
        Until(() => Shows("PreviewPropItem"));
        var foretold = ZORUR.GameDataMgr.recoveryData.GetPreviewHeroList().ToDictionary(static unit => unit.id, static unit => unit.num);
        var before = foretold.Keys.ToDictionary(static item => item, item => Player.Holds(item));
        var gold = Player.Gold;
        Agree();
        Assert.Equal(foretold, foretold.Keys.ToDictionary(static item => item, item => Player.Holds(item) - before[item]));
        Assert.Equal((1u, 1u, 6u, gold - 50), (Player.Heroes[Free].Level, Player.Heroes[Free].Evolved, Player.Heroes[Free].Stars, Player.Gold));
        Until(static () => Roster.GetHeroUnit(Free)!.lv == 1);
        Assert.Empty(ZORUR.GameDataMgr.recoveryData.GetHeroList());
    }

    [Fact]
    public void Pets_become_souls_and_a_grown_one_begins_anew()
    {
        const uint Kind = 5010001, Other = 5010002, Dew = 5001006;      // one of its kind would be its next star
        Open(player =>
        {
            player.Pets.HasMetFirst = true;
            foreach (var kind in new[] { Kind, Other, Other }) player.AddPet(kind, World);
            var grown = player.Pets.Owned["pet1"];
            (grown.Level, grown.Exp, grown.Eaten[Dew]) = (5, 7, 4);
        });
        Tap("Toggle_petResolve_tog");
        Tap("Button_petResolevAddAuto_btn");
        Tap("Button_petResolve_btn");
        Agree();
        var worth = (uint)World.Tables.Find<JSCPetsCfg>((int)Other)!.pet_resolve;
        Assert.Equal((1, 2 * worth), (Player.Pets.Owned.Count, Player.Count(ItemData.PETRESOLVE)));

        Tap("Toggle_petBeReborn_tog");
        Tap("Obj_petBeRebornItem_go/0/AddBtn");
        Tap("PetBeRebornItem/Obj_offse/Button_operation");
        Rest(0.5);
        Tap("Button_petBeReborn_btn");
        Until(() => Shows("PreviewPropItem"));
        var foretold = ZORUR.GameDataMgr.recoveryData.GetPreviewPetBeRebornList().ToDictionary(static unit => unit.id, static unit => unit.num);
        var before = foretold.Keys.ToDictionary(static item => item, item => Player.Holds(item));
        Agree();
        Assert.Equal(foretold, foretold.Keys.ToDictionary(static item => item, item => Player.Holds(item) - before[item]));
        Assert.Equal(4u, foretold[Dew]);
        Assert.False(ZORUR.GameDataMgr.petsData.GetPetUnit("pet1")!.IsGrowUp);
    }

    [Fact]
    public void All_copies_that_refined_a_treasure_come_back_five_to_a_pouch()
    {
        const uint Brush = 3083111, Copies = 7;
        Open(player =>
        {
            player.Give(Brush, 1, World);
            player.Equipment.Owned.Values.Single().Refined = Copies + 2;      // the first two levels take none
        });
        Tap("Toggle_Treasure_tog");
        Tap("Treasure_RecoveryItem/0/AddBtn");
        Tap("TreasureReItem/Button_Select");
        Rest(0.5);
        Tap("Button_TreasureRe_btn");
        Until(() => Shows("PreviewPropItem"));
        Agree();
        var pouch = World.Tables.All<JSCItemCfg>().Values.Single(static row => row is { type: (int)PROP_TYPE.PT_BAOWUDAIZI, convertItemID: (int)Brush });
        MsgProp.Instance.ReqUsingProp((uint)pouch.id, 1);
        Until(() => Player.Equipment.Owned.Values.Count(static piece => piece is { Item: Brush, IsPlain: true }) == Copies + 1);
    }

    [Fact]
    public void A_refused_request_unlocks_the_furnace()
    {
        Open(static player => player.Bag[Sword] = 1);
        Tap("Toggle_GodEquip_tog");
        Tap("Button_GodaddAuto_btn");
        Tap("Button_GodEquipRe_btn");
        lock (World.Gate) Player.Bag[Sword] = 0;
        Tap("Button_Sure_btn");
        Until(static () => JsClient.instance.eventMgr.Unanswered == 0 && ZORUR.FaceCenter.recoveryFaceMdt!.CanClosePanle);
        Assert.False(Shows("RewardsBaoXiangFace"));
    }
}
