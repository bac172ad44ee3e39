/*
 * Keeps a fixed cast of players, each with a name, a level, command lines that build up his past
 * and paths of taps he likes. A seed picks one of the cast by remainder, so the same seed plays
 * the same person as long as the list stays as it is. Prepare then turns the level and the command
 * lines into developer commands against a server, and adds a random time of day, a random bag and
 * money. Likes plays no part in that preparation: it is only data for whoever does the tapping.
 * Grown stands outside the cast, so no seed picks him, and he gathers the likes of all the others.
 */
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.ByLot;

/// <summary>Whom a seed plays: how far he has come before he first signs in.</summary>
sealed record HandsPlayer(string Name, uint Level, params string[] Given)
{
    /// <summary>
    /// Where he goes again and again from the city: things to tap, one after the other, named as play scripts do, or the number of a way to get goods.
    /// </summary>
    public string[] Likes { get; init; } = [];

    /// <summary>
    /// This is the number of draws, not a promised number of kinds: the same kind can be drawn
    /// twice and is then given once, so a bag may get fewer than 120 from the draw.
    /// </summary>
    const int Goods = 120;      // kinds of things in a prepared player's bag

    /// <summary>
    /// The position decides who a seed plays: with these sixteen, seed 0 is the newcomer, seed 16
    /// is the newcomer again and seed 17 the beginner. Adding, removing or moving an entry
    /// therefore changes what known seeds replay. The list must also stay above Grown, because
    /// static initializers run in the order they are written and his reads it.
    /// </summary>
    static readonly HandsPlayer[] all =
    [
        new("newcomer", 1),
        new("beginner", 8, "stage 1007", "lineup 8 1001 2001") { Likes = ["Button_sign_go tiShiTeXiao", "1008 Button_enter_go"] },
        new("student", 18, "stage 1014", "lineup 18 1001 2001 3001") { Likes = ["Button_union_go BT_chuangJie_sp BT_xieGai_sp"] },
        new("climber", 26, "stage 1018", "lineup 90 1001 2001 3001 4001", "stars 10", "alliance 3", "event 32")
        {
            Likes =
            [
                "Button_xianShiBaoXiang_go help_sp", "Button_xianShiBaoXiang_go Btn_kaiXiangYiCi_sp",
                "18 Button_out_go Grid_biaocheList_grd/cart_1 Button_rob_go",
            ],
        },
        new("ally", 30, "stage 1024", "lineup 29 1001 2001 3003 4001", "stars 3", "alliance 1", "item 1140004 900")
        {
            Likes =
            [
                "Button_team_go Button_RiseUP_sp Button_one_go", "Button_union_go Btn_shiLiHuoDong_sp woYaoVeriVe_go",
                "Button_union_go Btn_shiLiHuoDong_sp unionHelp_go",
                "Button_union_go Btn_shiLiHuoDong_sp shiLiHongBao_go fa_sp f_jingBi_go",
                "Button_union_go Btn_shiLiHuoDong_sp shiLiHongBao_go qiang_sp Btn_paiHang_sp",
            ],
        },
        new("rival", 40, "stage 1030", "lineup 60 1001 2001 3003 4001 1003", "stars 5", "alliance 2", "tower 3", "items 20")
        {
            Likes =
            [
                "5 Challengebtn", "5 KSChallengebtn Btn_last_go", "6 AllBtn_sp Ensure_go", "6 Level1_go SimpleBtn_sp", "6 Level2_go SimpleBtn_sp",
                "4 GridItem_grd/6 Button_Compose_go",
            ],
        },
        new("veteran", 50, "stage 1036", "lineup 50 1001 2001 3001 4001 1003 2002", "stars 7", "alliance 1", "trial 10", "citywar 1", "office 2 6")
        {
            Likes =
            [
                "Button_pvp_go campfight Button_signCity_go", "Button_pvp_go campfight Button_luoYang", "Button_pvp_go ArenaInterService EmbattleBtn_sp",
                "Button_pvp_go ArenaInterService PromotionInfoBtn_sp", "Button_pvp_go ArenaInterService rankicon_sp",
                "Button_pvp_go ArenaInterService BattleInfo_sp",
            ],
        },
        new("officer", 60, "stage 1040", "lineup 60 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 1", "war 2")
            { Likes = ["18 Button_start_go BiaocheTransportFace/Button_start_go OKBtn_sp", "18 BiaocheMainFace/Button_start_go"] },
        new("loner", 70, "stage 1050", "lineup 70 1001 2001 3001 4001 1003 2002", "stars 10", "event 38", "luck 95", "items 300")
        {
            Likes =
            [
                "Button_luckyDraw_go StartSeek_btn Obj_LuckyCard_go/1/BG_sp",
                "Button_train_go Button_pet_go Button_chip_go Wrap_chipList_warp/0/Obj_offse/Button_operation",
                "Button_train_go Button_pet_go Wrap_petList_warp/0/Obj_offse/SpriteBG Advance_go Button_five_go Grid_tag_grd/2 Button_upStar_go",
            ],
        },
        new("champion", 80, "stage 1060", "lineup 90 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 4", "citywar 2", "office 1 1")
            { Likes = ["Button_pvp_go campfight Button_luoYang", "Button_pvp_go campfight Button_lookTeam_go"] },
        new("master", 100, "stage 1072", "lineup 120 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 8", "tower 60", "time 1200")
            { Likes = ["ButtonUnionBoss rob_sp", "ButtonAuction auctionLog_sp", "1073 Button_enter_go CancelBtn_sp"] },
        new("leader", 65, "stage 1045", "lineup 70 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 2 1", "war 2")
            { Likes = ["Button_union_go Btn_shiLi_sp Grid_equip_go/2 Btn_quanXieGuanLi_sp", "Button_union_go Btn_shiLiZhan_sp right_go"] },
        new("duke", 75, "stage 1050", "lineup 100 1001 2001 3001 4001 1003 2002", "stars 12", "alliance 3", "citywar 3", "office 2 6")
        {
            Likes =
            [
                "Button_pvp_go campfight Button_rewards_go", "Button_pvp_go campfight Button_addAttribute_go",
                "Button_pvp_go campfight Button_myFight_go enemy_3/ButtonFight Button_star_go", "Button_pvp_go fightfor",
            ],
        },
        new("finalist", 85, "stage 1060", "lineup 110 1001 2001 3001 4001 1003 2002", "stars 12", "items 60", "alliance 1", "fame 7 2", "trial 14",
            "topten 1", "mines 1")
        {
            Likes =
            [
                "Button_team_go Button_reloading_sp", "Button_pvp_go topten", "14 Challenge_Btn challenge_sp",
                "22 close_sp CancelBtn_sp Read_sp FightingBtn_sp", "22 close_sp OKBtn_sp",
                "Button_union_go Btn_shiLiZhan_sp left_go ChangeBtn_sp areas/item6/itemGo",
            ],
        },
        new("keeper", 90, "stage 1070", "lineup 79 1001 2001 3001 4001 1003 2002", "stars 5", "items 300", "star 1 3",
            "soul 7002001 5 40 1001", "soul 7002002 3 25 1001", "soul 7002003 1 10 1001", "soul 7002004 1", "soul 7005001 2", "soul 7005002 2",
            "item 7000004 2")
        {
            Likes =
            [
                "Button_team_go Button_reloading_sp", "Button_team_go Obj_Equipment_go/0 Toggle_gemstone_tog Wrap_Gemstone_go/0",
                "Button_team_go Obj_Equipment_go/0 Toggle_gemstone_tog MasterBG_sp", "Button_team_go GodEquip_sp Toggle_Awaken_tog Awaken_btn",
                "Button_team_go Button_RiseUP_sp Button_shengxing_tag_sp Button_shengxing_go",
                "19 defenseSoul_grid/0/icon_pop List/养成", "19 combine_tog defenseSoul_add_sp defenseSoul_compose_sp", "19 quickStar_sp",
                "19 suitSelect_sp DefenseSoulSuitUnit/help_sp", "19 defenseSoul_grid/5/icon_pop List/升星",
            ],
        },
        new("hunter", 60, "stage 1040", "lineup 60 1001 2001 3001 4001 1003 2002", "alliance 1", "event 40", "worldboss 2")
            { Likes = ["ButtonWorldBoss helpButton", "ButtonWorldBoss fightButton", "Button_recruit_go Toggle_SoulBox_tog SoulBoxOne_btn"] },
    ];

    /// <summary>
    /// As many seeds in a row, from 0 upwards, meet each player of the list exactly once.
    /// </summary>
    public static int Count => all.Length;

    /// <summary>Neighbouring seeds play different people on different days.</summary>
    public static HandsPlayer Of(int seed) => all[seed % all.Length];

    /// <summary>Somebody who comes as he is, and goes wherever anybody likes to.</summary>
    public static HandsPlayer Grown { get; } = new("grown", 0) { Likes = [.. all.SelectMany(static it => it.Likes)] };

    /// <summary>
    /// Needs a random source in the same state to prepare the same player again, since the hour,
    /// the kinds and the amounts are drawn from it one after the other. Moving or adding a draw
    /// changes all that follow it. A refused line ends the preparation with an exception, while the
    /// lines before it have already been run.
    /// </summary>
    public void Prepare(Server server, string account, string password, Random chance)
    {
        // A newcomer takes the tutorial along.
        if (Level == 1)
        {
            server.Accounts.Register(account, password);
            // Nothing has been drawn from chance by now, and neither goods nor money are given.
            return;
        }
        Give("guide 9998");
        Give($"level {Level}");
        // The hour is 8 to 22 and the tens of minutes 0 to 5, so the lines run from "time 800" to
        // "time 2250" in steps of ten minutes; 9 and 3 make "time 930". It comes before the
        // player's own lines, so that one of those, such as the master's "time 1200", has the last
        // word.
        Give($"time {chance.Next(8, 23)}{chance.Next(6)}0");
        // They run in the order they are written, after the level.
        foreach (var line in Given) Give(line);
        // Sorted, so that a draw hits the same kind whatever order the table hands out its keys
        // in.
        int[] kinds = [.. server.World.Tables.All<JSCItemCfg>().Keys.Order()];
        // All kinds are drawn first, then one amount from 1 to 59 for each kind that remains.
        // GetItems throws if the table is empty.
        foreach (var kind in chance.GetItems(kinds, Goods).Distinct()) Give($"item {kind} {chance.Next(1, 60)}");
        // Grows with the level: the beginner at level 8 is given 16000 of each, the veteran at
        // level 50 is given 100000.
        foreach (var money in new[] { ItemData.GOLD, ItemData.COPPERID, ItemData.POWER, ItemData.ENERGY }) Give($"item {money} {Level * 2000}");

        void Give(string line)
        {
            // A line that is refused must not pass unnoticed, or the seed would play somebody
            // other than the list describes. The message names both, as in: climber can't be given
            // "stars 10".
            if (!DeveloperCommands.Run(server, account, password, line)) throw new ArgumentException($"{Name} can't be given \"{line}\".");
        }
    }
}
