using static Bannerhall.Game.EquipFaceMdt;

namespace Bannerhall.Game.Tests;

/// <summary>The bag's screens, played against a server.</summary>
public sealed class BagJourneyTests : FeatureJourney
{
    const uint Potion = 1010001, Purse = 1150001, Pouch = 1210001, Choice = 1220001, Jade = 1240001, Sword = 3071011, Weapon = 3181009, Honour = 6000012;

    /// <summary>Only these lie in the bag.</summary>
    void Open(EquipType group, params (uint Item, uint Count)[] held)
    {
        SignIn(player => player.Level = group == EquipType.bag ? 1u : 50);
        lock (World.Gate)
        {
            foreach (var item in Player.Bag.Keys.ToList()) Player.Bag[item] = 0;
            foreach (var (item, count) in held) Player.Bag[item] = count;
            Player.Push(Player.BagRecord());
        }
        Until(() => held.All(static item => Bag.GetPropUnitCount(item.Item) == item.Count)
            && Bag.GetPropList().Count(static unit => unit.num > 0) == held.Length);
        ZORUR.FaceCenter.OpenEquipFace(group, EquipFaceToggle.Prop);
        Until(static () => ZORUR.FaceCenter.equipFaceMdt is { isOpen: true });
    }

    void Confirm()
    {
        Tap("Ensure_go");
        Until(() => !Shows("RewardsBaoXiangFace"));
    }

    [Fact]
    public void Who_comes_back_from_the_furnace_finds_his_equipment_as_he_left_it()
    {
        const string list = "Panel_equip_pn";
        const uint piece = 3061011;
        SignIn(player =>
        {
            player.Level = 50;
            player.Give(piece, 40, World);
        });
        Until(static () => ZORUR.GameDataMgr.equipData.GetEquipList().Count > 0);
        ZORUR.FaceCenter.OpenEquipFace(EquipType.equip, EquipFaceToggle.equip);
        Tap("equipType/weapon_bt");
        hand.Find(list)!.Get<ScrollView>()!.MoveBy(new Vector2(0, 500));
        var place = hand.Find(list)!.Transform.LocalPosition;
        Tap("Button_fenjie_btn");
        Until(() => Shows("RecoveryFace"));
        ZORUR.FaceCenter.CloseRecoveryFace();
        Until(() => Shows(list));
        Rest(0.3);
        Assert.Equal((place, true), (hand.Find(list)!.Transform.LocalPosition, hand.Find("equipType/weapon_bt")!.Get<Toggle>()!.Value));
    }

    [Fact]
    public void One_purse_of_several_turns_into_copper()
    {
        Open(EquipType.bag, (Purse, 5));
        var copper = Player.Copper;
        Tap("PropDetail_BG/Button_use");
        Assert.Contains("5[-]/5", Text("Obj_using_num_wind_go/Label_num_txt"));
        Tap("Button_min_btn");
        Tap("Button_using_btn");
        Until(() => Shows("RewardItem"));
        Assert.Equal("10000", Text("RewardItem/Label_num"));
        Confirm();
        Assert.Equal((4u, copper + 10000), (Player.Bag[Purse], Player.Copper));
        Assert.Equal("4", Text("PropDetail_BG/Label_num/number_txt"));
    }

    [Fact]
    public void Another_tap_before_the_answer_uses_nothing_up()
    {
        Open(EquipType.bag, (Honour, 5));
        TapBeforeAnswer("PropDetail_BG/Button_use", "PropDetail_BG/Button_use");
        Assert.Equal(4u, Player.Bag[Honour]);
    }

    [Fact]
    public void When_the_last_one_is_used_up_the_next_is_chosen()
    {
        Open(EquipType.bag, (Potion, 1), (Pouch, 1));
        Tap("PropDetail_BG/Button_use");      // what can be opened stands first
        Until(() => Shows("RewardItem"));
        Assert.Equal("5", Text("RewardItem/Label_num"));
        Confirm();
        Assert.Contains("小体力丹", Text("PropDetail_BG/Label_name"));
        Tap("PropDetail_BG/Button_use");
        Confirm();
        Assert.Equal((120u, 5u), (Player.Stamina, Player.Bag[1120001]));
    }

    [Fact]
    public void Another_tap_for_what_is_used_up_leaves_the_next_one()
    {
        const uint truce = 1190002, longTruce = 1190001;
        Open(EquipType.bag, (truce, 1), (longTruce, 1));
        Tap("Grid_prop_go/1");
        Tap("PropDetail_BG/Button_use");
        Until(static () => Bag.GetPropUnitCount(truce) == 0);
        Tap("PropDetail_BG/Button_use");
        Rest(0.5);
        Assert.Equal((0u, 1u), (Player.Bag[truce], Player.Bag[longTruce]));
    }

    [Fact]
    public void What_is_used_before_the_answer_is_neither_used_nor_told()
    {
        Open(EquipType.bag, (Potion, 1), (Purse, 1));
        lock (World.Gate)
        {
            Tap("PropDetail_BG/Button_use");
            Tap("Grid_prop_go/1");
            game.StepFor(1);
            Tap("PropDetail_BG/Button_use");
            game.StepFor(0.1);
        }
        Until(() => Shows("RewardItem"));
        Assert.Equal(("10000", 0u, 1u), (Text("RewardItem/Label_num"), Player.Bag[Purse], Player.Bag[Potion]));
    }

    [Fact]
    public void What_was_looked_at_before_hides_nothing_that_is_won()
    {
        Open(EquipType.bag, (Potion, 1), (Pouch, 3));
        ZORUR.FaceCenter.equipFaceMdt!.Use(Bag.GetPropList().Find(static unit => unit.id == Pouch)!);
        Until(() => Shows("Obj_using_num_wind_go"));
        ZORUR.FaceCenter.CloseUsingpropFace();
        ZORUR.FaceCenter.equipFaceMdt.Use(Bag.GetPropList().Find(static unit => unit.id == Potion)!);
        Until(() => Shows("RewardItem"));
        Assert.Equal("20", Text("RewardItem/Label_num"));
    }

    [Fact]
    public void A_box_gives_what_was_chosen_from_it()
    {
        Open(EquipType.bag, (Choice, 3));
        Tap("PropDetail_BG/Button_use");
        Until(() => Shows("RewardChoiceItem_3"));
        Until(() => hand.Press("RewardChoiceItem_1/Icon_go") == null);
        Until(() => Text("Label_Info_txt") == "武将获得2500点经验。");
        hand.Release();
        Rest(0.5);
        Assert.False(Shows("PropTipsFace"));
        Tap("RewardChoiceItem_1/Icon_go");
        Tap("Button_Sure_btn");
        Confirm();
        Assert.Equal((0u, 3u), (Player.Bag[Choice], Player.Bag[1140003]));
    }

    [Fact]
    public void What_needs_a_higher_level_says_so_and_stays()
    {
        Open(EquipType.bag, (Jade, 1));
        Assert.Contains("达到10级才能使用", Text("Explain_txt"));
        ZORUR.FaceCenter.equipFaceMdt!.view.BtnUsing.Get<BoxCollider>()!.Enabled = true;
        Tap("PropDetail_BG/Button_use");
        Rest(0.5);
        Assert.Equal(1u, Player.Bag[Jade]);
    }

    [Fact]
    public void The_chosen_cell_has_a_button_that_opens_one_pouch()
    {
        Open(EquipType.bag, (Potion, 1), (Pouch, 3));
        Tap("Grid_prop_go/1");
        Tap("Grid_prop_go/0");
        Assert.Null(Text("Grid_prop_go/0/Label_name"));
        Tap("Grid_prop_go/0/Button_use");
        Until(() => Shows("RewardItem"));
        Assert.Equal("5", Text("RewardItem/Label_num"));
        Confirm();
        Assert.Equal(2u, Player.Bag[Pouch]);
    }

    [Fact]
    public void What_the_pane_shows_is_used_whatever_another_window_has_chosen()
    {
        Open(EquipType.bag, (Potion, 3), (Purse, 5));
        Bag.curPropID = (int)Potion;      // as the window that sells stamina does
        Tap("PropDetail_BG/Button_use");
        Assert.Contains("一袋铜钱", Text("Obj_using_num_wind_go/Label_name_txt"));
    }

    [Fact]
    public void An_empty_page_shows_nothing_that_another_window_has_chosen()
    {
        Open(EquipType.bag, (Potion, 3));
        Tap("Toggle_shipin_tog");
        Bag.curPropID = (int)Potion;
        lock (World.Gate) Player.Give(Potion, 1, World);
        Until(() => Bag.GetPropUnitCount(Potion) == 4);
        Assert.False(Shows("PropDetail_BG"));
    }

    [Fact]
    public void A_piece_made_of_chips_is_shown_and_listed_by_its_place()
    {
        Open(EquipType.equip, (Sword, 10));
        Tap("Toggle_equip_chip_tog");
        Tap("EquipChipItem/Button_go_btn");
        Until(() => Shows("RewardItem"));
        Confirm();
        Assert.Equal(3061011u, ZORUR.GameDataMgr.equipData.GetEquipList().Single().id);
        Tap("Toggle_equip_tog");
        Assert.True(Shows("Grid_equip_go/0/Mian_tr/Button_go_btn"));
        Tap("equipType/helmet_bt");
        Assert.False(Shows("Grid_equip_go/0/Mian_tr/Button_go_btn"));
        Tap("Toggle_equip_chip_tog");
        Tap("Toggle_equip_tog");
        Assert.False(Shows("Grid_equip_go/0/Mian_tr/Button_go_btn"));      // the choice holds for gear and chips
        Tap("Button_fenjie_btn");
        Until(() => Shows("RecoveryFace"));
        Assert.Equal(RecoveryData.RecoveryType.Equip, ZORUR.GameDataMgr.recoveryData.recoveryType);
    }

    [Fact]
    public void A_piece_that_comes_late_leaves_the_one_in_the_workshop()
    {
        Open(EquipType.equip, (Sword, 10));
        lock (World.Gate) Player.Give(3061011, 1, World);
        Until(static () => ZORUR.GameDataMgr.equipData.GetEquipList().Count == 1);
        var owned = ZORUR.GameDataMgr.equipData.GetEquipList().Single().equipId;
        Tap("Toggle_equip_chip_tog");
        lock (World.Gate)
        {
            Tap("EquipChipItem/Button_go_btn");
            Tap("Toggle_equip_tog");
            Tap("Grid_equip_go/0/Mian_tr/Button_go_btn");
            Until(() => Shows("EquipStrengthenFace"));
        }
        Confirm();
        Assert.Equal(owned, ZORUR.GameDataMgr.equipData.CurSeleteEquipId);
    }

    [Fact]
    public void A_weapon_that_comes_late_leaves_the_chips_that_are_looked_at()
    {
        const uint others = 3181008;
        Open(EquipType.godWeapon, (Weapon, 30), (others, 5));
        Tap("Toggle_GodWeaponChip_tog");
        lock (World.Gate)
        {
            Tap("Grid_godWeaponChip_go/0/Button_go_btn");
            Tap("Grid_godWeaponChip_go/1/Icon");
            Until(() => Shows("GodEquipFace"));
        }
        Confirm();
        Assert.Equal((int)others, ZORUR.GameDataMgr.godEquipData.curGodEquipID);
    }

    [Fact]
    public void A_source_leads_there()
    {
        Open(EquipType.equip, (Sword, 6));
        Tap("Toggle_equip_chip_tog");
        Tap("EquipChipItem/Button_go_btn");
        Tap("Grid_grd/2/Button_goto_go");
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.ShopFace));
    }

    [Fact]
    public void A_source_knows_what_is_looked_for_when_another_window_of_sources_has_closed()
    {
        const uint hero = 1010, chip = 2021010;
        SignIn(static player => player.Level = 50);
        Roster.CurSeleteHeroId = hero;
        HeroChipInfoMdt.heroType = HeroType.hero;
        ZORUR.FaceCenter.OpenHeroChipInfoFace();
        Tap("AccessPath_Btn");
        Tap("PropGetwayFace/Button_close_go");
        Until(() => !Shows("PropGetwayFace"));
        Tap("GetWay_grd/0/Button_goto_go");
        Assert.Equal(chip, ZORUR.GameDataMgr.faceGotoData.GetAimPropID());
    }

    [Fact]
    public void Too_few_chips_lead_to_their_sources_and_enough_make_a_weapon()
    {
        Open(EquipType.equip, (Sword, 6), (Weapon, 30));
        Tap("Toggle_equip_chip_tog");
        Tap("EquipChipItem/Button_go_btn");
        Until(() => Shows("GetwayItem"));
        Assert.Equal("6/10", Text("Label_num_tile_txt/Label_num_txt"));
        Assert.Equal(3, ZORUR.FaceCenter.propGetwayFaceMdt!.view.Grid_grd.Transform.ChildCount);
        Tap("PropGetwayFace/Button_close_go");
        Until(() => !Shows("PropGetwayFace"));
        Assert.Equal((EPropGetwayType.PGT_Prop, 0u), (ZORUR.GameDataMgr.getwayData.type, ZORUR.GameDataMgr.getwayData.id));

        ZORUR.FaceCenter.CloseEquipFace();
        Until(static () => !ZORUR.FaceCenter.equipFaceMdt!.isOpen);
        ZORUR.FaceCenter.OpenEquipFace(EquipType.godWeapon, EquipFaceToggle.Prop);
        Tap("Toggle_GodWeaponChip_tog");
        Tap("EquipChipItem/Button_go_btn");
        Until(static () => Bag.GetPropUnitCount(3191009) == 1);
        Assert.Equal((0u, 1u), (Player.Bag[Weapon], Player.Bag[3191009]));
    }
}
