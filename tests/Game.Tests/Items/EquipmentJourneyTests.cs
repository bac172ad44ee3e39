using System.Text.RegularExpressions;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Equipment as a player uses it: worn, improved, fed and used up, with the real screens against the server.</summary>
public sealed class EquipmentJourneyTests : FeatureJourney
{
    const uint Hero1 = 1010, Sword = 3061011, Jade = 3085211, JadeDust = 3086001, Stone = 1110001;

    static EquipData Gear => ZORUR.GameDataMgr.equipData;

    void Begin(params (uint Item, uint Count)[] goods)
    {
        SignIn(player =>
        {
            player.Level = 45;
            player.Join(Hero1, 1, World);
            player.OpenPlaces(World);
            player.Lineup[0] = (int)Hero1;
            player.Wealth[ItemData.COPPERID] = 100000;
            foreach (var (item, count) in goods) player.Give(item, count, World);
        });
        Until(() => Gear.GetEquipList().Count + Gear.GetBaowuList().Count > 0);
    }

    OwnedPiece Worn(int item) => Player.WornBy(Hero1).Single(piece => piece.Item == item);

    void Open(string piece, EquipStrengthenFaceMdt.ShowType page)
    {
        Gear.CurSeleteEquipId = piece;
        EquipStrengthenFaceMdt.curOpenType = page;
        ZORUR.FaceCenter.OpenEquipStrengFace();
        Until(() => Shows("EquipStrengthenFace"));
        Rest(0.5);
    }

    [Fact]
    public void A_sword_from_the_line_up_makes_its_hero_stronger_and_comes_off_again()
    {
        ZAD.SceneMgr.curSceneName = "MainUI";      // elsewhere red points rest
        Begin((Sword, 1));
        Roster.CurSeleteHeroId = Hero1;
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Text("Obj_Equipment_go/0/Label_name_txt") == "武器" && Hero(Hero1).attack > 0 && HasRedPoint());
        var attack = Hero(Hero1).attack;
        Tap("Obj_Equipment_go/0");
        Tap("Grid_equip_go/0/Mian_tr/Button_wear_btn");
        Until(() => Text("Obj_Equipment_go/0/Label_name_txt")!.Contains("青光剑", StringComparison.Ordinal) && !HasRedPoint());
        Assert.True(Hero(Hero1).attack > attack);
        Assert.Equal(Hero1, Worn((int)Sword).Hero);

        Tap("Obj_Equipment_go/0");
        Tap("Button_unload_btn");
        Until(() => Shows("Obj_Equipment_go/0/Obj_effect_add") && Hero(Hero1).attack == attack);
        Assert.Empty(Player.WornBy(Hero1));

        static bool HasRedPoint() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_hero_exchange_equip).isShow;
    }

    [Fact]
    public void The_workshop_spends_copper_and_stones_on_a_piece()
    {
        Begin((Sword, 1), (Stone, 50));
        var piece = Player.Equipment.Owned.Values.Single();
        Open(piece.Id, EquipStrengthenFaceMdt.ShowType.ST_streng);
        Tap("Button_one_btn");
        Until(() => piece.Level > 1 && Text("Label_strengLevel_txt") == $"{piece.Level}/{2 * Player.Level}");
        Assert.Equal(100000 - piece.CopperSpent, Player.Copper);

        Rest(1.5);      // the buttons rest
        var before = Player.Copper;
        Tap("Button_max_btn");      // may take all there is, so it asks
        Until(() => Shows("OKBtn_sp"));
        var named = uint.Parse(Regex.Match(Text("DialogFace/content_txt")!, @"(\d+)(?:\[-\])?，之后").Groups[1].Value);
        Assert.Equal(before, Player.Copper);
        Tap("OKBtn_sp");
        Until(() => Player.Copper < before);
        Assert.InRange(before - Player.Copper, 1u, named);

        Rest(1.5);
        Tap("Toggle_refine_tog");
        Tap("Button_refineone_btn");
        Until(() => piece.Refined == 1 && Text("Label_strengLevel_txt") == $"1/{EquipData.equipRefineMaxLv}");
        Assert.True(Player.Holds(Stone) < 50);
    }

    [Fact]
    public void A_treasure_eats_what_was_chosen_for_it()
    {
        Begin((Jade, 1), (JadeDust, 2));
        var treasure = Player.Equipment.Owned.Values.Single(static piece => piece.Item == Jade);
        Open(treasure.Id, EquipStrengthenFaceMdt.ShowType.ST_streng);
        Tap("Button_bw_add_btn");
        Until(() => Gear.CurEatableTreasure.Count == 2);
        Assert.Matches(@"^\+\d+\n\+\d\.\d{1,2}%$", Text("Label_bwStreng03_txt"));      // no 0.19999999%
        Tap("Button_bw_streng_btn");
        Until(() => treasure.Level > 1 && Gear.GetBaowuList().Count == 1);
        Assert.Same(treasure, Player.Equipment.Owned.Values.Single());
    }

    [Fact]
    public void A_stone_that_is_worth_many_levels_raises_them_all()
    {
        const uint large = 1110004;
        Begin((Sword, 1));
        var sword = Player.Equipment.Owned.Values.Single();
        lock (World.Gate)
        {
            Player.Bag.Remove(Stone);
            Player.Give(large, 1, World);
        }
        AwaitAnswers();
        Open(sword.Id, EquipStrengthenFaceMdt.ShowType.ST_refine);
        Tap("Button_refineone_btn");
        Until(() => Gear.GetEquipUnit(sword.Id)!.refineLv > 1);
        Assert.True(sword.RefineExp < Gear.GetEquipUnit(sword.Id)!.refineUpExp);
    }

    [Fact]
    public void Who_takes_a_piece_from_another_hero_hears_that_he_is_a_master_of_the_set()
    {
        const uint other = 1002, head = 3061012, chest = 3061013, foot = 3061014;
        SignIn(player =>
        {
            player.Level = 45;
            player.OpenPlaces(World);
            foreach (var (at, id) in new[] { Hero1, other }.Index())
            {
                player.Join(id, 1, World);
                player.Lineup[at] = (int)id;
            }
            foreach (var item in new[] { Sword, head, chest, foot }) player.Equipment.Add(new() { Item = item, Hero = Hero1, Level = item == Sword ? 1u : 10 }, player);
            player.Equipment.Add(new() { Item = Sword, Hero = other, Level = 10 }, player);
        });
        Roster.CurSeleteHeroId = Hero1;
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Text("Obj_Equipment_go/0/Label_name_txt")?.Contains("青光剑", StringComparison.Ordinal) == true && Hero(Hero1).attack > 0);
        Tap("Obj_Equipment_go/0");
        Tap("Button_exchange_btn");
        Tap("Grid_equip_go/2/Mian_tr/Button_wear_btn");
        Until(() => Text("Float_Team_Put/BG_tex/Label_Att_txt")?.Length > 0);
        Assert.Contains("1", Text("Float_Team_Put/BG_tex/Obj_master_go/Label_Strengtile_txt")!, StringComparison.Ordinal);
    }

    [Fact]
    public void A_star_uses_up_a_spare_copy_but_never_one_that_is_worn_or_improved()
    {
        Begin((Sword, 3), (1110004, 9));
        var pieces = Player.Equipment.Owned.Values.ToList();
        pieces[1].Hero = Hero1;
        pieces[2].Level = 5;
        MsgEquip.Instance.ReqEquipStarsUp(pieces[0].Id, [pieces[1].Id]);
        MsgEquip.Instance.ReqEquipStarsUp(pieces[0].Id, [pieces[2].Id]);
        MsgEquip.Instance.ReqEquipStarsUp(pieces[0].Id, [pieces[0].Id]);
        AwaitAnswers();
        Assert.Equal((3, 0u), (Player.Equipment.Owned.Count, pieces[0].Stars));

        (pieces[2].Level, pieces[2].RefineExp) = (1, 10);      // a few stones that brought no level don't spare it
        MsgEquip.Instance.ReqEquipStarsUp(pieces[0].Id, [pieces[2].Id]);
        Until(() => pieces[0].Stars == 1 && Gear.GetEquipUnit(pieces[0].Id)!.starsLv == 1);
        Assert.Equal(2, Player.Equipment.Owned.Count);
    }

    [Theory]
    [InlineData(Sword, 1, false)]
    [InlineData(Sword, 2, true)]
    [InlineData(Jade, 1, false)]
    [InlineData(Jade, 2, true)]
    public void The_workshop_takes_no_copy_unasked_that_another_fighter_lacks(uint item, int copies, bool isSpare)
    {
        const uint other = 1002, starStone = 1110004, essence = 1120001;
        SignIn(player =>
        {
            player.Level = 65;
            player.OpenPlaces(World);
            foreach (var (at, id) in new[] { Hero1, other }.Index())
            {
                player.Join(id, 1, World);
                player.Lineup[at] = (int)id;
            }
            (player.Wealth[ItemData.COPPERID], player.Bag[starStone], player.Bag[essence]) = (9_000_000, 99, 99);
            player.Equipment.Add(new() { Item = item, Hero = Hero1, Refined = item == Jade ? 3u : 0 }, player);
            for (var copy = 0; copy < copies; copy++) player.Equipment.Add(new() { Item = item }, player);
        });
        Until(() => Gear.GetEquipListByIteamID(item).Count == 1 + copies);
        var (page, point, act) = item == Jade ? (EquipStrengthenFaceMdt.ShowType.ST_refine, "Refine_redHint_ny", "Button_bw_refine_btn")
            : (EquipStrengthenFaceMdt.ShowType.ST_upstars, "Upstars_redHint_ny", "Button_upstars_btn");
        Open(Player.WornBy(Hero1).Single().Id, page);
        Assert.Equal(isSpare, Shows(point));
        Tap(act);
        if (!isSpare)
        {
            Until(() => Text("DialogFace/content_txt")?.Contains(CfgMgr.Instance.GetItemCfg((int)item)!.name, StringComparison.Ordinal) == true);
            AwaitAnswers();
            Assert.Equal(1 + copies, Player.Equipment.Owned.Count);
            Tap("OKBtn_sp");
        }
        Until(() => Player.Equipment.Owned.Count == copies);
    }

    [Fact]
    public void Pieces_to_choose_from_stand_in_lines_of_two_under_their_headings()
    {
        Begin((Sword, 4));
        Gear.CurSeleteEquipType = EQUIP_TYPE.ET_WEAPON;
        Player.Equipment.Owned.Values.First().Hero = Hero1;
        Player.Equipment.Owned.Values.First().TellChange(Player);
        Until(() => Gear.GetEnablePutList().Count == 3);
        Roster.CurSeleteHeroId = 0;      // somebody else looks for a sword
        Assert.Equal(["free 1", "1", "1", "-", "worn 2"], Cells());

        Roster.CurSeleteHeroId = Hero1;
        Assert.Equal(["free 1", "1", "1 none worn", "-"], Cells());

        Gear.CurSeleteEquipType = EQUIP_TYPE.ET_WEAPON + 1;      // nobody has any
        Assert.Equal(["wanted 1 none free none worn", "-"], Cells());

        static string[] Cells() =>
        [
            .. new EquipSeleteFaceMdt().GetEquipPutList().Select(static cell =>
                cell.isHide
                    ? "-"
                    : $"{(cell.isUpRecommend ? "wanted " : cell.isUpNoPut ? "free " : cell.isUpHavePut ? "worn " : "")}{cell.moveTimes}"
                      + $"{(cell.isDownNoPut ? " none free" : "")}{(cell.isDownHavePut ? " none worn" : "")}"),
        ];
    }

    [Theory]
    [InlineData(Sword, RecoveryData.RecoveryType.EquipReborn, "Toggle_EquipReborn_tog", "EquipReborn_RecoveryItem", "Button_EquipReborn_btn")]
    [InlineData(Jade, RecoveryData.RecoveryType.Treasure, "Toggle_Treasure_tog", "Treasure_RecoveryItem", "Button_TreasureRe_btn")]
    public void A_piece_that_begins_anew_returns_what_the_furnace_has_promised(uint item, RecoveryData.RecoveryType kind, string tab,
        string place, string button)
    {
        Begin((item, 1), (ItemData.GOLD, 100));
        var piece = Player.Equipment.Owned.Values.Single();
        (piece.Level, piece.Refined, piece.CopperSpent) = (30, 8, item == Sword ? 4000u : 0);
        piece.TellChange(Player);
        Until(() => Gear.GetEquipUnit(piece.Id)!.strengthenLv == piece.Level);
        ZORUR.FaceCenter.OpenRecoveryFace();
        Tap(tab);
        Tap($"{place}/0/AddBtn");
        Tap("MUI_TreasureItem_warp/0/Button_Select");
        Until(() => !Shows("RecoverySelectFace"));
        var promised = ZORUR.GameDataMgr.recoveryData.GetPreviewList();
        Assert.Equal(kind, ZORUR.GameDataMgr.recoveryData.recoveryType);
        Assert.True(promised.Count > 1);
        var before = promised.ToDictionary(static unit => unit.id, unit => Count(unit.id));
        Tap(button);
        Tap("PreviewFace/Button_Sure_btn");
        Until(() => piece.IsPlain && Gear.GetEquipUnit(piece.Id)!.strengthenLv == 1);
        Assert.All(promised, unit => Assert.Equal(before[unit.id] + unit.num, Count(unit.id)));

        long Count(uint id) => Player.Holds(id) + Player.Equipment.Owned.Values.Count(other => other.Item == id);
    }

    [Fact]
    public void Better_gear_by_one_tap_tells_what_the_old_still_holds()
    {
        Begin((Sword, 1), (3064011, 1), (Jade, 1), (3084111, 1));
        var old = Player.Equipment.Owned.Values.Single(static piece => piece.Item == Sword);
        var treasure = Player.Equipment.Owned.Values.Single(static piece => piece.Item == Jade);
        treasure.CopperSpent = 777;      // the furnace takes none
        treasure.TellChange(Player);
        foreach (var piece in new[] { old, treasure }) MsgEquip.Instance.ReqEquipPut(Hero1, piece.Id);
        Until(() => Hero(Hero1).wearEquipList[0] != null && Hero(Hero1).wearEquipList[4] is { usedCopper: 777 });
        MsgEquip.Instance.ReqEquipStrengthen(old.Id, 0);
        Until(() => Gear.GetEquipUnit(old.Id)!.usedCopper > 0);
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Shows("TeamFace") && Hero(Hero1).attack > 0);
        Rest(0.5);
        Tap("Button_reloading_sp");
        Until(() => hand.Reads($"{old.CopperSpent}铜钱"));
        Assert.Equal((0u, 0u), (old.Hero, treasure.Hero));
    }

    [Fact]
    public void Melted_equipment_returns_what_the_furnace_has_promised()
    {
        Begin((Sword, 2));
        var piece = Player.Equipment.Owned.Values.First();
        MsgEquip.Instance.ReqEquipStrengthen(piece.Id, 0);
        Until(() => Gear.GetEquipUnit(piece.Id)!.strengthenLv > 1);
        Assert.True(Player.Copper < 100000);
        Mirror.Fighting![0].heroID = 0;      // nobody would miss a sword
        ZORUR.GameDataMgr.recoveryData.recoveryType = RecoveryData.RecoveryType.Equip;
        ZORUR.FaceCenter.OpenRecoveryFace();
        Tap("Button_addAuto_btn");
        var promised = ZORUR.GameDataMgr.recoveryData.GetPreviewEquipList().ToDictionary(static item => item.id, static item => item.num);
        var merit = Player.Holds(ItemData.EXPLOIT);
        Tap("Button_EquipRe_btn");
        Tap("PreviewFace/Button_Sure_btn");
        Until(() => Player.Equipment.Owned.Count == 0 && Gear.GetEquipList().Count == 0);
        Assert.Equal(100000u, Player.Copper);
        Assert.Equal(merit + promised[ItemData.EXPLOIT], Player.Holds(ItemData.EXPLOIT));
    }
}
