/*
 * Builds the table of main city buttons: uiFunDic holds the slots of each group in order, and
 * rules holds, for slots that have one, the test that tells whether the button may show.
 * InitUIGroupingData fills both, through Add for plain buttons and through Event for the row of
 * events, which also places the slot and supplies a default test. The tests are delegates that
 * read live game data when invoked: OpenFunctionIcon passes over a new function whose test fails,
 * and DecideAgain uses them to show or hide one button. The table must be filled before either
 * runs.
 */
using static Bannerhall.Game.ActitityType;
using static Bannerhall.Game.FunctionEntranceType;
using static Bannerhall.Game.UIGroupType;

namespace Bannerhall.Game;

// Which buttons there are, and when each shows.
partial class MainFaceMdt
{
    /// <summary>
    /// Step along local x from one event to the next. It is negative, so the row grows from 0
    /// toward lower x: the slot with index 3 starts at -360.
    /// </summary>
    const int EventStep = -120;

    /// <summary>
    /// A slot's index is its place in its list, and PlayFuntionMoveAnimation reads slots[index] on
    /// that footing. Removing or sorting entries would make the indexes point at other buttons.
    /// </summary>
    readonly Dictionary<UIGroupType, List<UISysFuncData>> uiFunDic = [];

    /// <summary>When a button shows; those without a rule keep the state that the template gives them.</summary>
    readonly Dictionary<UISysFuncData, Func<bool>> rules = [];

    /// <summary>
    /// The order of the calls is the order of the slots within a group. A line put in the middle
    /// shifts the index of those behind it, and for events their start position too.
    /// </summary>
    void InitUIGroupingData()
    {
        rules.Clear();
        Add(right_up_1, view.Button_store_go, FET_Shop, Unlocked(Function.Shop));
        Add(right_up_1, view.Button_sign_go, FET_Sign, Always);
        Add(right_up_1, view.Button_action_go, FET_Active, static () => IsOpen(Function.Events));
        Add(right_up_1, view.Button_vipPackage_go, FET_VipPackage, Always);
        Add(right_up_1, view.Button_recharge_go, FET_Recharge, Always);
        // An unlocked function is not enough: the gift entry must also be on offer, so the button
        // can go while the function stays open.
        Add(right_up_1, view.Button_firstRecharge_go, FET_FirstRecharge,
            static () => IsFirstRechargeOffered && Functions.IsOpeningOfFuntion(Function.FirstRecharge));
        Add(right_up_1, view.ButtonFreeVIP, FET_FREE_VIP, Unlocked(Function.FreeVip));
        Add(right_up_1, view.ButtonAuction, FET_Auction, static () => IsAuctionOpen);
        Add(right_up_1, view.ButtonUnionBoss, FET_UnionBoss, () => IsAllianceBossNear);
        Add(right_up_1, view.ButtonMoneyReward, FET_MoneyReward, static () => ZORUR.GameDataMgr.moneyRewardData.isOn);
        Add(right_up_1, view.ButtonFaceBook, FET_FaceBook, static () => RunningActivity.Is(Facebook));
        Add(right_up_1, view.ButtonLine, FET_Line, static () => Player.IsActivate != 0);
        Add(right_up_1, view.ButtonWorldBoss, FET_WorldBoss, static () => IsWorldBossNear);
        Add(right_up_1, view.ButtonClassRoom, FET_ClassRoom, static () => ZORUR.GameDataMgr.classRoomData.isOpen);

        Event(view.Button_damaoxian_go, FET_Damaoxian, SGDMX);
        Event(view.Button_baicaishen_go, FET_Baicaishen, BCS);
        // Two activities stand behind this button. Both ids go into the slot and into the default
        // test.
        Event(view.Button_xianShiBaoXiang_go, FET_Xianshibaoxiang, XSBX_NEW, second: XSBX_OLD);
        Event(view.Button_zhanLiBiPin_go, FET_Zhanlibipin, ZLBP);
        // This button and the next share JNH, which the default test could not tell apart. Each
        // asks for its own number instead, 2 here and 21 there.
        Event(view.Button_jiaNianHua_go, FET_Jianianhua, JNH, static () => RunningActivity.IsShown(2));
        Event(view.Button_banyueqingdian_go, FET_Banyueqingdian, JNH, static () => RunningActivity.IsShown(21));
        Event(view.Button_growthFund_go, FET_Chengzhangjijin, CZJJ);
        Event(view.Button_superGift_go, FET_Chaojilibao, CJLB);
        // No activity is tied to this slot, so its own rule alone decides. A day count of 7 still
        // shows the button, 8 does not.
        Event(view.Button_tuijianzhenrong_go, FET_Tuijianzhenrong, None,
            static () => IsOpen(Function.RecommendedTeam) && MainUIFunctionData.DaysSinceCreation < 8);
        Event(view.Button_xiaofeipaihang_go, FET_Xiaofenpaihang, XFPH);
        Event(view.Button_luckyDraw_go, FET_Xingyunxunbao, LuckyDraw);
        Event(view.Button_openEgg_go, FET_OpenEgg, OpenEgg);
        Event(view.Button_KingInvestment_go, FET_Wangzhetouzi, KingInvestment);
        Event(view.Button_RaidersTurntable_go, FET_Duobaozhuanpan, RaidersTurntable);
        Event(view.Button_DoubleRechange_go, FET_Doublerechage, DoubleRecharge);
        Event(view.Button_DeluxeSign_go, FET_DeluxeSign, HHQD);
        Event(view.Button_SmallRechange_go, FET_SmallRechange, XECZ);
        Event(view.Button_HolidayActivity_go, FET_HolidayActivity, HolidayActivity);
        Event(view.Button_MoneyTree_go, FET_MoneyTree, Moneytree);
        Event(view.Button_GrabInServerShopping_go, FET_GrabInServerShopping, GrabInServerShopping);
        Event(view.Button_GrabInServerArea_go, FET_GrabInServerArea, GrabInServerArea);
        // With None as their activity, these ranks cannot use the default test; their own rules
        // tell them apart by the ids 3001 to 3006.
        Event(view.Button_oneOpenServiceRank_go, FET_OneOpenServiceRank, None, static () => RunningActivity.Is(3001));
        Event(view.Button_twoOpenServiceRank_go, FET_TwoOpenServiceRank, None, static () => RunningActivity.Is(3002));
        Event(view.Button_threeOpenServiceRank_go, FET_ThreeOpenServiceRank, None, static () => RunningActivity.Is(3003));
        Event(view.Button_fourOpenServiceRank_go, FET_FourOpenServiceRank, None, static () => RunningActivity.Is(3004));
        Event(view.Button_fiveOpenServiceRank_go, FET_FiveOpenServiceRank, None, static () => RunningActivity.Is(3005));
        Event(view.Button_sixOpenServiceRank_go, FET_SixOpenServiceRank, None, static () => RunningActivity.Is(3006));
        Event(view.Button_sevenOpenServiceRank_go, FET_SevenOpenServiceRank, None, static () => false);
        // Has its own rule because the activity can still run when its data already says that it
        // has ended.
        Event(view.Button_limitRecharge_go, FET_LimitRecharge, LRGF, static () => IsLimitRechargeOpen);
        Event(view.Button_allianceRank_go, FET_AllianceRank, ActitityType.AllianceRank);
        Event(view.Button_rechargeRank_go, FET_RechargeRank_Normal, RechargeRank_Normal);
        Event(view.Button_rechargeRank_kuafu_go, FET_RechargeRank_Kuafu, RechargeRank_Kuafu);
        Event(view.Button_RichInWorld_go, FET_RichInWorld, RichInWorld, static () => RunningActivity.Is(RichInWorld));
        Event(view.Button_youhuizhuanpan_go, FET_Youhui_zhuanpan, youhui_zhuanpan);
        Event(view.Button_topten, FET_Topten, None, static () => ZORUR.GameDataMgr.toptenManager.IsOpen());
        Event(view.Button_jifenRank, FET_JifenRank, jifen_rank_single);
        Event(view.Button_jifenRank_cross, FET_JifenRank_Cross, jifen_rank_cross);
        Event(view.Button_CustomMadeGift, FET_CustomMadeGift, CustomMadeGift, static () => RunningActivity.Is(CustomMadeGift));

        Add(right_down, view.Button_level_go, FET_Check, Always);
        Add(right_down, view.Button_challenge_go, FET_Tiaozhan, Always);
        Add(right_down, view.Button_pvp_go, FET_Pvp, Always);

        Add(left_up, view.Button_task_go, FET_Task, Always);
        Add(left_up, view.Button_friend_go, FET_Friend, Always);
        Add(left_up, view.Button_chat_go, FET_Liaotian, Always);
        // Without a rule the slot has no entry in rules: OpenFunctionIcon lets it pass untested,
        // and DecideAgain, which needs an entry, must not be called for it.
        Add(left_up, view.Button_more_go, FET_More);

        Add(left_down, view.Button_recruit_go, FET_Jiuguan, Unlocked(Function.Recruiting));
        Add(left_down, view.Button_team_go, FET_Team, Always);
        Add(left_down, view.Button_hero_go, FET_Hero, Always);
        // Three slots of this group share FET_Bag: bag, equip and treasure. SlotOf takes the first
        // of that name that is not open yet, so once the bag shows it returns equip; their order
        // here decides which comes first.
        Add(left_down, view.Goods_Button_bag_go, FET_Bag, Always);
        Add(left_down, view.Button_pet_go, FET_Train);
        Add(left_down, view.Button_union_go, FET_Shili, Unlocked(Function.Alliance));
        Add(left_down, view.Button_dustbin_go, FET_Huishou, Unlocked(Function.Recovery));
        Add(left_down, view.Goods_Button_equip_go, FET_Bag);
        Add(left_down, view.Goods_Button_treasure_go, FET_Bag);
        Add(left_down, view.Button_mingge_go, FET_MingGe);
        Add(left_down, view.Button_CardBook_go, FET_CardBook, Unlocked(Function.HeroBook));
        Add(left_down, view.Button_zfeisheng_go, FET_Feisheng, Unlocked(Function.Ascension));
    }

    /// <summary>
    /// Not the same as giving no rule: the slot gets an entry in rules, so DecideAgain includes it
    /// when it marks the free places of a row.
    /// </summary>
    static bool Always() => true;
    /// <summary>
    /// Returns a test and not an answer, so a function that unlocks later turns it true without
    /// building the table again.
    /// </summary>
    static Func<bool> Unlocked(Function function) => () => Functions.IsOpeningOfFuntion(function);

    /// <summary>
    /// Hands out the stored list itself, made on first use, so that appending to the result changes
    /// the table.
    /// </summary>
    List<UISysFuncData> Group(UIGroupType group)
    {
        if (!uiFunDic.TryGetValue(group, out var slots)) uiFunDic[group] = slots = [];
        return slots;
    }

    void Add(UIGroupType group, SceneObject button, FunctionEntranceType name, Func<bool>? isShown = null)
    {
        // The count before the append becomes the index: in left_up, task gets 0, friend 1, chat 2
        // and more 3.
        var slot = new UISysFuncData(Group(group).Count, button, name);
        Group(group).Add(slot);
        if (isShown != null) rules[slot] = isShown;
    }

    /// <summary>An event shows while one of its activities runs and is meant for the main city, unless it has a rule of its own.</summary>
    void Event(SceneObject button, FunctionEntranceType name, ActitityType activity, Func<bool>? isShown = null, ActitityType second = None)
    {
        var row = Group(right_up_2);
        // None as second means a single activity, and then the slot is given one id instead of
        // two.
        var slot = second == None
            ? new UISysFuncData(row.Count, button, name, (int)activity)
            : new UISysFuncData(row.Count, button, name, (int)activity, (int)second);
        // Must be set before the slot joins the row, since Count is still its own index here: the
        // first event stands at 0, the second at -120.
        slot.SetInitPosition(new Vector3(EventStep * row.Count, 0, 0));
        row.Add(slot);
        rules[slot] = isShown ?? (() => RunningActivity.IsShown(activity, second));
    }

    /// <summary>Whether an alliance is far enough for its boss and its auction.</summary>
    static bool IsAllianceReady => Player.Unionlv != 0 && CfgMgr.Instance.GetUnionUpgradeCfg((int)Player.Unionlv)?.isOpenWorldBoss == 1;

    /// <summary>
    /// Levels count inclusively: alliance level 2 and player level 30 pass, 29 does not. The time
    /// is looked up last, only when the other conditions hold.
    /// </summary>
    bool IsAllianceBossNear =>
        unionBossInterval < 0 && Player.Unionlv >= 2 && Player.Level >= 30 && IsAllianceReady && BossTimes.HourWithin(-60, 40) != null;

    static bool IsWorldBossNear => ZORUR.GameDataMgr.crossWorldBossData.isOpen;
    /// <summary>
    /// IsShowFunc is required in either case. A player without an alliance fails IsAllianceReady
    /// and so sees the auction only while it is for everybody.
    /// </summary>
    static bool IsAuctionOpen => ZORUR.GameDataMgr.auctionData.IsShowFunc() && (IsAllianceReady || AuctionData.IsForEverybody);
    static bool IsFirstRechargeOffered => ZORUR.GameDataMgr.vipData.IsShowFirstRechargeGiftEntry();
    static bool IsLimitRechargeOpen => RunningActivity.Is(LRGF) && !ZORUR.GameDataMgr.activityData.limitRechargeData.isActivityEnd;
}
