namespace Bannerhall.Game;

/// <summary>Offices in an alliance. Each is a row of "union_privilege".</summary>
[Shared("messages name offices by these numbers")]
public static class Office
{
    public const uint Leader = 1, Elder = 2, Member = 3;
}

/// <summary>What the client knows of alliances: those one could join, the own one with its members, and its worship.</summary>
public sealed class ShiLiData
{
    /// <summary>All that an alliance may have to tell its member.</summary>
    public static List<NotifyType> RedPoints =>
    [
        NotifyType.NT_SHILI_SHENGQINGJIARU, NotifyType.NT_SHILI_HELP, NotifyType.NT_SHILI_HONGBAO, NotifyType.NT_SHILI_DALIYREWARD,
        NotifyType.NT_SHILI_UNION_ZHAN, NotifyType.NT_SHILI_JIBAI, NotifyType.NT_SHILI_ZHENGBA,
        NotifyType.NT_SHILI_FUBEN,
    ];

    /// <summary>Alliances found by name, and those of the list's pages.</summary>
    public readonly List<Response12187.UnionInfo> chaZhaoList = [];
    public readonly List<Response12183.UnionInfo> unionList = [];

    public uint unionID;
    public string unionName = "", banner = "", announcement = "";
    public uint unionExp, unionLv = 1, unionNum, unionRank;

    /// <summary>The player's office: 1 leader, 2 elder, 3 member, 0 while nothing is known.</summary>
    public uint myZhiWei;
    public readonly List<Response12189.UnionMemberInfo> chenYuanXinXiList = [];

    /// <summary>Whoever was there when the members were told has the time of the player himself, who was there to ask.</summary>
    public bool IsHere(Response12189.UnionMemberInfo member) => member.loginTime == chenYuanXinXiList.Find(static it => it.roleID == Player.ID)?.loginTime;

    /// <summary>The page to ask for next.</summary>
    public uint curPage = 1;
    public uint maxPage = 1;

    /// <summary>How members reach each other outside the game.</summary>
    public string qqQun = "", weiXin = "";

    /// <summary>The banner chosen for an alliance that is to be founded.</summary>
    public string junQiXiuGai = CfgMgr.Instance.GetUnionFlagCfg(1)?.flag ?? "";

    /// <summary>Who may join: 0 everybody, 1 whoever is accepted, 2 nobody; and from which level.</summary>
    public uint enterType, enterLv;
    public readonly List<Response12203.ApplyMemberInfo> shengQingLieBiao = [];
    public readonly List<Response12251.EventInfo> shiJieLieBiao = [];

    public Response12245 jiBaiXingXi = new();
    public readonly List<ItemRecord> jiBaiJiangLiList = [];

    /// <summary>The last worship, and what it gave.</summary>
    public int dangQianJiBai;
    public List<string> tiShiList = [];

    /// <summary>True while the screens close because the player has left.</summary>
    public bool isquit;

    /// <summary>Whether the main city may ask for members and red packets.</summary>
    public bool isMainMsg = true;

    /// <summary>Dice rolled today.</summary>
    public uint rollnum;

    /// <summary>Whether there is a level above this one.</summary>
    public static bool CanRise(uint level) => CfgMgr.Instance.GetUnionUpgradeCfg((int)level + 1) != null;

    /// <summary>How far the alliance is on its way to the next level, and how its bar says so.</summary>
    public (float Share, string Text) Progress
    {
        get
        {
            if (!CanRise(unionLv) || CfgMgr.Instance.GetUnionUpgradeCfg((int)unionLv) is not { nextExp: > 0 and var needed })
                return (1, Text(Texts.HighestLevel));
            return ((float)unionExp / needed, $"{unionExp}/{needed}");
        }
    }

    static JSCUnionConfigCfg Config => CfgMgr.Instance.GetUnionConfigCfg(1)!;

    /// <summary>The leader first, then the elders; among equals the server's order stays.</summary>
    public void chengYuanPaiXu() => Sort(chenYuanXinXiList, static member => member.position);

    /// <summary>Alliances that the player has applied to come first.</summary>
    public void shengQingPaiXu() => Sort(unionList, static union => uint.MaxValue - union.applyState);

    /// <summary>Whether one of the chests for worship can be opened.</summary>
    public bool GetJibaiState() => JibaiSub(Config.boxID_1, 1) || JibaiSub(Config.boxID_2, 2) || JibaiSub(Config.boxID_3, 3) || JibaiSub(Config.boxID_4, 4);

    public bool JibaiSub(int boxID, int index) =>
        jiBaiXingXi.activeValue >= Needed(index) && ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)boxID) is { count: 0 };

    /// <summary>The progress that opens a chest, from 1 to 5.</summary>
    public static long Needed(int chest) => chest switch
    {
        1 => Config.needActiveValue_1,
        2 => Config.needActiveValue_2,
        3 => Config.needActiveValue_3,
        4 => Config.needActiveValue_4,
        5 => Config.needActiveValue_5,
        _ => 0,
    };

    public bool GetRoleRollHint() => ZORUR.GameDataMgr.vipData.GetVipUnit(Player.VipLevel) is { } vip
        && vip.cfg?.rollchance > (long)rollnum;

    public bool GetUnionHelp() => ZORUR.GameDataMgr.unionHelpData is var help && (help.GetCanReceiveState() || help.GetUnionCanHelpState());

    /// <summary>The player's alliance is no longer his.</summary>
    public void ForgetOwn()
    {
        unionID = unionExp = unionNum = unionRank = myZhiWei = enterType = enterLv = 0;
        unionLv = 1;
        unionName = banner = announcement = qqQun = weiXin = "";
        chenYuanXinXiList.Clear();
        shengQingLieBiao.Clear();
        shiJieLieBiao.Clear();
        jiBaiXingXi = new();
        ZORUR.GameDataMgr.unionHelpData = new();
        ZORUR.GameDataMgr.shiLiHongBaoData = new();
    }

    static void Sort<T>(List<T> list, Func<T, uint> key)
    {
        T[] sorted = [.. list.OrderBy(key)];      // List.Sort would mix equals
        list.Clear();
        list.AddRange(sorted);
    }
}

partial class GameDataMgr
{
    public ShiLiData shiLiData;
}
