/*
 * Binds notification types to the buttons of the main city and reacts to news from mail, chat,
 * alliance and offers. RegisterNotifyEvent makes the bindings through NotifyMgr; later a handler
 * only has to call Notify with a type to switch the points of the buttons bound to it. Other
 * handlers set the view directly, or call DecideAgain, which asks a button's rule again and lays
 * out its row. DecideAgain relies on uiFunDic and rules, so InitUIGroupingData must have run
 * before.
 */
using System.Globalization;
using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

// Red points, counters, and what changes on news from other features.
partial class MainFaceMdt
{
    /// <summary>
    /// Both limits are inclusive: the mail tip shows from level 6 on, and 99 is still written as a
    /// number.
    /// </summary>
    const int MailIsShownFrom = 6, MostCounted = 99;

    /// <summary>Until this level only what a newcomer has learned to use calls for him.</summary>
    const uint KnowsHisWay = 4;

    bool isReceive;

    /// <summary>
    /// The player's level and the open functions are read while this runs, so the bindings fit the
    /// state at the time of the call; a later level-up does not alter them by itself.
    /// </summary>
    void RegisterNotifyEvent()
    {
        var isSettled = Player.Level >= KnowsHisWay;
        if (isSettled) Mark(view.Button_chat_go, NT_siLiao, NT_shiLiLiaoTian, NT_shiJianLiaoTian, NT_campfightLiaotian);
        Mark(view.Button_task_go, NT_TASK_PERFORM, NT_TASK_BOX);
        Mark(view.Button_friend_go, NT_Buddy_GetGift, NT_Buddy_Waiting);
        Mark(view.Button_email_go, NT_email);
        Mark(view.Button_reteam_go, NotifyTip_RecommendTeam);
        Mark(view.Button_tuijianzhenrong_go, NotifyTip_RecommendTeam);
        Mark(view.Button_xiaofeipaihang_go, NT_XFPH);
        // The first notice sends everybody to a letter.
        Mark(view.Button_more_go, isSettled ? [NT_Recovery, NT_email, NotifyTip_RecommendTeam] : [NT_email]);
        // From level 4 on, secondNews_go reports the four types of its three buttons; below that
        // only the buttons themselves are marked.
        MarkRow(view.secondNews_go,
            (view.Button_achievement_go, [NT_Achievement_up, NT_Achievement_reward]),
            (view.Button_equipUpgrade_go, [NT_Equip_Upgrade]),
            (view.Button_bazhentu_go, [NotifyTip_TorvanZhi]));
        MarkRow(view.Button_train_go,
            (view.Button_mingge_go, [NT_mingGe_qiYuan, NT_mingGe_keZhuangBei]),
            (view.Button_pet_go, [NT_Pet_compose, NT_Pet_upLv, NT_Pet_upStar, NT_Pet_upTrian]),
            (view.Button_heroStar_go, [NT_heroStar_active, NT_heroStar_artifice]));
        // Below level 4 the bag is bound to an empty list, so NT_news does not call a newcomer to
        // it.
        MarkRow(view.Button_goods_go,
            (view.Goods_Button_bag_go, isSettled ? [NT_news] : []),
            (view.Goods_Button_equip_go, [NT_prop_chip_com]));
        // NT_heroSetTeam stands for both team and hero. The door therefore gets 20 types from the
        // 21 listed, as MarkRow drops duplicates.
        MarkRow(view.firstNews_go,
            (view.Button_team_go, [NT_hero_exchange_equip, NT_hero_streng_refine_equip, NT_heroSetTeam, NT_hero_streng_star_defSoul,
                NT_GodEquip]),
            (view.Button_hero_go, [NT_hero_compose, NT_hero_jinhua, NT_hero_shengxing, NT_hero_shengji, NT_hero_skill_upgrade, NT_hero_peiyang, NT_heroSetTeam,
                NT_hero_zhanhun_upgrade, NT_heroStar_active, NT_heroStar_artifice]),
            (view.Button_recruit_go, [NT_Card_CommonFree, NT_Card_EliteFree, NT_mingGe_qiYuan, NT_Card_CommonTenFree, NT_Card_EliteTenFree, NT_SoulBox]));
        Mark(view.Button_sign_go, NT_QianDao);
        // Some types are bound to a button of their own as well, such as NT_ChengZhangJiJingFree
        // to growthFund, so one Notify lights both places.
        Mark(view.Button_action_go, NT_HuoDong_PTYueKa, NT_HuoDong_ZZYueKa, NT_VIPLiBaoFree, NT_VIPMeiZhouFree, NT_ChongZhiFanLiFree, NT_DoubleRechange,
            NT_HaoHuaQianDao, NT_XiaoECHongZhiFree, NT_DengLuJiangLiFree, NT_ChengZhangJiJingFree, NT_ChaoJiChengZhangJiJing, NT_ReceiveStrenthgAndEnergy,
            NT_ShuaBaoJiuGuan, NT_QiYuanSongLi, NT_RushLevel, NT_LeiJiXiaoFei, NT_LeiJiChongZhi, NT_JBFBSB, NT_JYFBSB, NT_ZBJLSB, NT_BWJYSB,
            NT_BWJLSB, NT_GKCCSB, NT_XFPH, NT_JingJiZhiWang, NT_ZhuXianTiaoZhan, NT_JingYingTiaoZhan, NT_DuoBaoTiaoZhan,
            NT_XianShiZheKou);
        Mark(view.Button_growthFund_go, NT_ChengZhangJiJingFree);
        Mark(view.Button_pvp_go, NT_PVP_fightfor, NotityTip_Challenge_Arena, NotityTip_Challenge_Arena_Inter_Service, NT_pvp_biaoche,
            NT_pvp_campfight, NT_CrossArenaDefCar, NT_TopTen);
        Mark(view.Button_level_go, NT_Level_box);
        // The binding is made only if challenges are open at this moment.
        if (IsOpen(Function.Challenges))
            Mark(view.Button_challenge_go, NT_Challenge_friend_boss, NotifyTip_Challenge_Rob, NotifyTip_Challenge_Ridere, NT_dailyDekaron,
                NotifyTip_ProvingGrounps, NT_ChallengeDevil);
        MarkOne(view.Button_jiaNianHua_go, NT_JiaNianHua);
        MarkOne(view.Button_banyueqingdian_go, NT_BanYueQingDian);
        MarkOne(view.Button_dustbin_go, NT_Recovery);
        const int belowOthers = 80;
        // Does not go through Mark, because it needs depth 80 instead of 200 and takes its types
        // from ShiLiData.
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Button_union_go, belowOthers,
            ShiLiData.RedPoints, 40, 40, 0);
        MarkOne(view.Button_openEgg_go, NT_open_egg);
        MarkOne(view.Button_KingInvestment_go, NT_KingInvestment);
        Mark(view.Button_DoubleRechange_go, NT_DoubleRechange);
        Mark(view.Button_DeluxeSign_go, NT_HaoHuaQianDao);
        Mark(view.Button_HolidayActivity_go, NT_NationalWelfare, NT_ChallengeGifts);
        Mark(view.Button_MoneyTree_go, NT_MoneyTree);
        Mark(view.Button_luckyDraw_go, NT_LuckyDraw);
        Mark(view.Button_xianShiBaoXiang_go, NT_LimitedChest);
        Mark(view.Button_RaidersTurntable_go, NT_RaidersWheel);
        Mark(view.Button_youhuizhuanpan_go, NT_DiscountWheel);
        Mark(view.Button_jifenRank, NT_PointsRank);
        Mark(view.Button_jifenRank_cross, NT_PointsRankOfAll);
        Mark(view.Button_firstRecharge_go, NT_FirstRecharge);
        MarkOne(view.ButtonMoneyReward, NT_MoneyReward);
        Mark(view.Button_topten, NT_TopTen);

        const int depth = 200;
        // Edge gives both offsets: a Widget at least 96 wide yields 40, while a narrower one, or a
        // button without a Widget, yields 30.
        static void Mark(SceneObject button, params NotifyType[] types) =>
            ZORUR.NotifyMgr.CreatNotifyTemplateMC(button, depth, [.. types], Edge(button), Edge(button), 0);

        // What brings buttons out tells what they tell.
        static void MarkRow(SceneObject door, params (SceneObject Button, NotifyType[] Types)[] row)
        {
            // The buttons are marked at any level, the door only from KnowsHisWay on, so a
            // newcomer's door stays without a point even when a button behind it has one.
            foreach (var (button, types) in row) Mark(button, types);
            if (Player.Level >= KnowsHisWay) Mark(door, [.. row.SelectMany(static one => one.Types).Distinct()]);
        }

        static void MarkOne(SceneObject button, NotifyType type) =>
            ZORUR.NotifyMgr.CreatNotifyTemplateMC(button, depth, type, Edge(button), Edge(button), 0);

        // The buttons of events, and the one that turns the rows, are smaller.
        static float Edge(SceneObject button) => button.Get<Widget>() is { Width: >= 96 } ? 40 : 30;
    }

    void weiDuYouJianUpData()
    {
        var unread = ZORUR.GameDataMgr.youJianData.setWeiDuShuLiang();
        view.Obj_emailReadPoint_go.Active = unread > 0;
        // Sent for zero too, since that is what puts out the points on the mail button and on
        // more.
        ZORUR.NotifyMgr.Notify(NT_email, unread > 0);
        // The label is needed only while the point shows, so an old number may stay in the hidden
        // one. It must exist below the point, even if inactive, or this line throws.
        if (unread > 0) view.Obj_emailReadPoint_go.GetBelow<Label>(includeInactive: true)!.Text = Counted(unread);
        view.othersTip_mail_sp.Object.Active = unread > 0 && Player.Level >= MailIsShownFrom;
    }

    void privateChatTipState() => view.privateTip_sp.Object.Active = ZORUR.GameDataMgr.liaoTianData.isPrivateChatShowRedPoint();

    void vipUpData()
    {
        MsgActivity.Instance.ReqVip_HuoQuZhuangTai();
        MsgQianDao.Instance.ReqHuoQuXinXi();
        // The two requests above only ask for data; this hint is decided at once and reaches the
        // recruit button, and firstNews_go where that door is bound.
        ZORUR.NotifyMgr.Notify(NT_SoulBox, IsSoulBoxHinted);
    }

    void hongBaoTuiSong() => view.Button_redBags_go.Active = true;

    void shiLiHongbaoRedHint()
    {
        // Nothing is requested unless the alliance, its main message flag and the alliance events
        // are all on.
        if (IsOpen(Function.Alliance) && ZORUR.GameDataMgr.shiLiData.isMainMsg && IsOpen(Function.AllianceEvents)) MsgShiLiHongBao.Instance.AskForAll();
    }

    /// <summary>
    /// The auction's rule depends on the alliance level, so news from the alliance can change
    /// whether its button shows.
    /// </summary>
    void RefreshUnionEvent() => DecideAgain(view.ButtonAuction);

    void RefreLimitRecharege()
    {
        // Asks IsLimitRechargeOpen again, so the button goes once the data reports the end, even
        // if the activity still runs.
        DecideAgain(view.Button_limitRecharge_go);
        isReceive = false;
    }

    void ClassRoomUITip() => DecideAgain(view.ButtonClassRoom);

    /// <summary>Shows or hides a single event, and closes up its row.</summary>
    void DecideAgain(SceneObject button)
    {
        // The caller names only the button, so the groups are searched for it.
        // RefreshUIFunGrouping runs inside this loop and must not add a group to uiFunDic, which
        // would break the enumeration.
        foreach (var (group, slots) in uiFunDic)
        {
            if (slots.Find(slot => slot.gameobject == button) is not { } changed) continue;
            // The lookup throws for a slot without a rule, so pass only buttons that were
            // registered with one.
            changed.IsOpening = rules[changed]();
            // The whole row is marked afresh, because PlayFuntionMoveAnimation sets isSlotNull by
            // places it has shifted and not by what is open. Slots without a rule keep their mark.
            // This has to precede the refresh of the group.
            foreach (var slot in slots)
                if (rules.ContainsKey(slot)) slot.isSlotNull = !slot.IsOpening;
            RefreshUIFunGrouping(group);
        }
        // Comes last, when the groups have their new state.
        PackUpperRow();
    }

    /// <summary>
    /// 99 gives "99" and 100 gives "99+", which keeps the text to three characters for counts from
    /// zero up.
    /// </summary>
    static string Counted(int number) => number > MostCounted ? "99+" : number.ToString(CultureInfo.InvariantCulture);
}
