using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>One team that lacks something, and every button that uses up things by itself: it takes what is to spare and nothing else.</summary>
public sealed class OneTapTests : FeatureJourney
{
    const uint Dressed = 1010, Bare = 2001, Waiting = 1002;
    const uint Sword = 3061011, Worn = 3083111, Better = 3084111, Other = 3083211, Dust = 3086001;
    const uint OwnPet = 5010001, OtherPet = 5010002;
    const uint Soul = 7002001, WornSoul = 7002002, Stone = 3170003;

    /// <param name="Open">Opens the screen.</param>
    /// <param name="Taps">The button, and what agrees to it.</param>
    /// <param name="Spare">The item of which one has more than the team can use, and how many of it are left.</param>
    sealed record Way(Action<OneTapTests> Open, string[] Taps, uint Spare, int Left);

    static Action<OneTapTests> Furnace(RecoveryData.RecoveryType kind) => _ => ZORUR.FaceCenter.OpenRecoveryFace(kind);
    static string[] Melt(string add, string melt) => [add, melt, "PreviewFace/Button_Sure_btn"];

    static readonly Dictionary<string, Way> ways = new()
    {
        ["melts gear"] = new(Furnace(RecoveryData.RecoveryType.Equip), Melt("Button_addAuto_btn", "Button_EquipRe_btn"), Sword, 2),
        ["melts pets"] = new(Furnace(RecoveryData.RecoveryType.Pet_resolve), Melt("Button_petResolevAddAuto_btn", "Button_petResolve_btn"), OtherPet, 1),
        ["melts souls"] = new(Furnace(RecoveryData.RecoveryType.DefSoulResolve), Melt("DefSoul_addAuto_btn", "DefSoul_Resolve_btn"), Soul, 3),
        ["melts souls of a rank"] = new(Furnace(RecoveryData.RecoveryType.DefSoulResolve), Melt("DefSoul_addRank_btn", "DefSoul_Resolve_btn"), Soul, 3),
        ["feeds a treasure"] = new(static it => it.OpenTreasure(), ["Button_bw_add_btn", "Button_bw_streng_btn"], Dust, 0),
        ["composes souls"] = new(static _ => ZORUR.FaceCenter.OpenDefenseSoulComposeUIMdtFace(),
            ["defenseSoul_add_sp", "defenseSoul_compose_sp"], Soul, 3),
        ["gives a soul a star"] = new(static _ => ZORUR.FaceCenter.OpenDefenseSoulQuickStarUIFace(),
            ["pack_wrap/0", "autoAdd_sp", "upStar_sp"], Soul, 5),
        ["resolves fate stones"] = new(static _ => ZORUR.FaceCenter.OpenMingGeFace(), ["YiJieFenJie_sp", "xuanZhongBUT_2_go", "fenJie_sp"], Stone, 6),
    };

    public static TheoryData<string> Names => [.. ways.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void One_tap_takes_only_what_the_team_can_spare(string name)
    {
        Begin();
        var (open, taps, spare, left) = ways[name];
        var before = Owned();
        open(this);
        foreach (var tap in taps)
        {
            Tap(tap);
            Rest(0.3);
        }
        before[spare] = left;
        Assert.Equal(Told(before), Told(Owned()));

        // What a tap has made is no loss.
        string Told(IDictionary<uint, int> things) =>
            string.Join('\n', before.Keys.Select(item => $"{item}: {(things.TryGetValue(item, out var count) ? count : 0)}"));
    }

    [Fact]
    public void The_red_point_of_the_furnace_waits_for_what_is_to_spare_and_hears_of_a_new_team()
    {
        ZAD.SceneMgr.curSceneName = "MainUI";      // elsewhere red points rest
        Begin(swords: 2);
        Until(() => !HasPoint());
        Fight(Dressed);
        Until(HasPoint);
        Fight(Dressed, 0, 0, 0, 0, 0, Bare);      // a reinforcement lends what he wears
        Until(() => !HasPoint());

        static void Fight(params uint[] heroes) => MsgHero.Instance.ReqHeroSaveLineup(
            [.. heroes.Select(static (hero, i) => new PlayerData.FightingPos { location = (uint)i + 1, heroID = (int)hero })]);
        static bool HasPoint() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_Recovery).isShow;
    }

    [Fact]
    public void Who_puts_in_by_hand_what_the_team_would_miss_hears_its_name()
    {
        Begin(swords: 2);
        ZORUR.FaceCenter.OpenRecoveryFace();
        Tap("Button_addAuto_btn");
        Assert.Empty(Data.GetCurSeleteEquipUnitList());
        Tap("Obj_EquipReItem_go/0/AddBtn");
        Tap("MUI_EquipItem_warp/0");
        Tap("Button_sure_btn");
        Tap("Button_EquipRe_btn");
        Until(() => Text("Label_downInfo_txt")?.Contains(Name(Sword), StringComparison.Ordinal) == true);
        Tap("PreviewFace/Button_Cancel_btn");

        // Chips of who waits come first, and of a fighter's none is chosen but the one that was asked for.
        Tap("Toggle_Chip_tog");
        Tap("Chip_RecoveryItem/0/AddBtn");
        Tap("MUI_Chip_warp/0");
        Until(() => Text("Obj_using_num_wind_go/Label_num_txt") == "[30ff00]20[-]/20");
        Tap("Obj_using_num_wind_go/Button_close_btn");
        Tap("MUI_Chip_warp/1");
        Until(() => Text("Obj_using_num_wind_go/Label_num_txt") == "[30ff00]1[-]/20");
        Tap("Obj_using_num_wind_go/Button_using_btn");
        Tap("Button_Chip_btn");
        Until(() => Text("Label_downInfo_txt")?.Contains(Name(Chip(Dressed)), StringComparison.Ordinal) == true);
    }

    static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;
    static string Name(uint item) => CfgMgr.Instance.GetItemCfg((int)item)!.name;
    uint Chip(uint hero) => (uint)World.Tables.Find<JSCHerosCfg>((int)hero)!.next_ship;

    void Begin(uint swords = 5)
    {
        SignIn(player =>
        {
            player.Level = 60;
            foreach (var hero in new[] { Dressed, Bare, Waiting }) player.Join(hero, 1, World);
            player.OpenPlaces(World);
            Array.Fill(player.Lineup, 0);
            (player.Lineup[0], player.Lineup[1]) = ((int)Dressed, (int)Bare);
            player.Wealth[ItemData.COPPERID] = 5000000;
            player.Bag[7061001] = 5;      // jade for a star
            foreach (var hero in new[] { Dressed, Waiting }) player.Bag[Chip(hero)] = 20;
            player.Pets.HasMetFirst = true;
            foreach (var (item, count) in new (uint, uint)[] { (Sword, swords), (Worn, 2), (Better, 1), (Other, 2), (Dust, 2), (Stone, 9) })
                player.Give(item, count, World);
            player.Equipment.Owned.Values.First(static piece => piece.Item == Worn).Hero = Dressed;
            foreach (var kind in new[] { OwnPet, OwnPet, OtherPet, OtherPet, OtherPet }) player.AddPet(kind, World);
            (player.Pets.Owned["pet1"].Hero, player.Pets.Owned["pet1"].Level) = (Dressed, 5);
            for (var i = 0; i < 6; i++) player.DefenseSouls.Add(new OwnedSoul { Item = Soul }, player);
            player.DefenseSouls.Add(new OwnedSoul { Item = WornSoul, Hero = Dressed }, player);
        });
        foreach (var hero in new[] { Dressed, Bare })
        {
            MsgHero.Instance.ReqHeroInfo(hero);
            Until(() => Hero(hero).IsRequestInfoed);
        }
        Rest(0.5);
    }

    void OpenTreasure()
    {
        ZORUR.GameDataMgr.equipData.CurSeleteEquipId = Player.WornBy(Dressed).Single().Id;
        EquipStrengthenFaceMdt.curOpenType = EquipStrengthenFaceMdt.ShowType.ST_streng;
        ZORUR.FaceCenter.OpenEquipStrengFace();
        Until(() => Shows("EquipStrengthenFace"));
        Rest(0.5);
    }

    /// <summary>All that one tap could take, by item.</summary>
    SortedDictionary<uint, int> Owned() => new(Player.Equipment.Owned.Values.Select(static piece => piece.Item)
        .Concat(Player.Pets.Owned.Values.Select(static pet => pet.Kind)).Concat(Player.DefenseSouls.Owned.Values.Select(static soul => soul.Item))
        .Concat(Player.FateStones.Owned.Values.Select(static stone => stone.Item)).CountBy(static item => item).ToDictionary());
}
