namespace Bannerhall.Game;

/// <summary>The groups of buttons in the main city.</summary>
public enum UIGroupType { none, right_up_1, right_up_2, right_down, left_up, left_down }

/// <summary>How the tables of functions and activities name a button of the main city.</summary>
public enum FunctionEntranceType
{
    FET_Feisheng = 30300,

    FET_Task = 100000, FET_Email, FET_More, FET_Liaotian, FET_Jiuguan, FET_Team, FET_Hero, FET_Bag, FET_Train, FET_Shili,
    FET_Huishou, FET_Pvp, FET_Tiaozhan, FET_Check, FET_FirstRecharge, FET_Recharge, FET_VipPackage, FET_Active, FET_Sign,
    FET_Shop, FET_Tuijianzhenrong, FET_FREE_VIP, FET_Friend, FET_MingGe,

    FET_Auction = 100112, FET_UnionBoss, FET_MoneyReward, FET_FaceBook, FET_Line, FET_WorldBoss, FET_ClassRoom,

    FET_Jianianhua = 200001, FET_Chengzhangjijin, FET_Zhanlibipin, FET_Damaoxian, FET_Xianshibaoxiang, FET_Baicaishen,
    FET_Banyueqingdian, FET_Chaojilibao, FET_Xingyunxunbao, FET_OpenEgg, FET_Wangzhetouzi, FET_Duobaozhuanpan,
    FET_Xiaofenpaihang, FET_Doublerechage, FET_DeluxeSign, FET_SmallRechange, FET_HolidayActivity, FET_MoneyTree,
    FET_GrabInServerShopping, FET_GrabInServerArea, FET_OneOpenServiceRank, FET_TwoOpenServiceRank, FET_ThreeOpenServiceRank,
    FET_FourOpenServiceRank, FET_FiveOpenServiceRank, FET_SixOpenServiceRank, FET_SevenOpenServiceRank, FET_LimitRecharge,
    FET_AllianceRank, FET_RechargeRank_Normal, FET_RechargeRank_Kuafu, FET_RichInWorld, FET_Youhui_zhuanpan, FET_Topten,
    FET_JifenRank, FET_JifenRank_Cross, FET_CustomMadeGift, FET_CardBook,
}
