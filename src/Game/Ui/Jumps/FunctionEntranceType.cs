namespace Bannerhall.Game;

/// <summary>What a button of the main city opens.</summary>
public enum FunctionEntranceType
{
    FET_Task = 100000, FET_Email = 100001, FET_More = 100002, FET_Liaotian = 100003, FET_Jiuguan = 100004, FET_Team = 100005,
    FET_Hero = 100006, FET_Bag = 100007, FET_Train = 100008, FET_Shili = 100009, FET_Huishou = 100010, FET_Pvp = 100011,
    FET_Tiaozhan = 100012, FET_Check = 100013, FET_FirstRecharge = 100014, FET_Recharge = 100015, FET_VipPackage = 100016,
    FET_Active = 100017, FET_Sign = 100018, FET_Shop = 100019, FET_Tuijianzhenrong = 100020, FET_FREE_VIP = 100021,
    FET_Friend = 100022, FET_MingGe = 100023, FET_Auction = 100112, FET_UnionBoss = 100113, FET_MoneyReward = 100114,
    FET_FaceBook = 100115, FET_Line = 100116, FET_WorldBoss = 100117, FET_ClassRoom = 100118, FET_Jianianhua = 200001,
    FET_Chengzhangjijin = 200002, FET_Zhanlibipin = 200003, FET_Damaoxian = 200004, FET_Xianshibaoxiang = 200005,
    FET_Baicaishen = 200006, FET_Banyueqingdian = 200007, FET_Chaojilibao = 200008, FET_Xingyunxunbao = 200009,
    FET_OpenEgg = 200010, FET_Wangzhetouzi = 200011, FET_Duobaozhuanpan = 200012, FET_Xiaofenpaihang = 200013,
    FET_Doublerechage = 200014, FET_DeluxeSign = 200015, FET_SmallRechange = 200016, FET_HolidayActivity = 200017,
    FET_MoneyTree = 200018, FET_GrabInServerShopping = 200019, FET_GrabInServerArea = 200020, FET_OneOpenServiceRank = 200021,
    FET_TwoOpenServiceRank = 200022, FET_ThreeOpenServiceRank = 200023, FET_FourOpenServiceRank = 200024,
    FET_FiveOpenServiceRank = 200025, FET_SixOpenServiceRank = 200026, FET_SevenOpenServiceRank = 200027,
    FET_LimitRecharge = 200028, FET_AllianceRank = 200029, FET_RechargeRank_Normal = 200030, FET_RechargeRank_Kuafu = 200031,
    FET_RichInWorld = 200032, FET_Youhui_zhuanpan = 200033, FET_Topten = 200034, FET_JifenRank = 200035,
    FET_JifenRank_Cross = 200036, FET_CustomMadeGift = 200037, FET_CardBook = 200038, FET_Feisheng = 30300,
}
