namespace Bannerhall.Game;

/// <summary>The alliance's red packets, those that its members send, and who got what.</summary>
public sealed class ShiLiHongBaoData
{
    public enum RankType { none, gonghui, fa, qiang, dange }

    /// <summary>A row of a ranking; what its values are depends on the ranking.</summary>
    public sealed class HongBaoPaiHang
    {
        public uint roleID, value1, value2, rank;
        public string roleName = "", roleIcon = "";
    }

    public RankType rankType;
    public uint myRank, myValue1, myValue2;
    public readonly List<HongBaoPaiHang> hongBaoPaiHangList = [];
    public string paiHangBiaoTi = "";
    public readonly List<Response12225.UnionLuckyMoneyInfo> gongHuiHongBaoXinXi = [];

    /// <summary>What was taken last.</summary>
    public uint SheTuanItemID, SheTuanItemNum;

    /// <summary>Packets that the player has sent, and shares that he has taken, today.</summary>
    public uint sendTimes, getTimes;
    public readonly List<LuckyMoneyGetRecord> luckyMoneyGetList = [];
    public readonly List<LuckyMoneyRecord> luckyMondyList = [];

    /// <summary>What the player wants to send: 0 copper, 1 gold, 2 soul.</summary>
    public int hongBaoLeiXing;

    /// <summary>The player's limits; the table's first row is for VIP 0.</summary>
    public static JSCVipCfg? Limits => CfgMgr.Instance.GetVipCfg((int)Player.VipLevel + 1);

    public bool GetRedBagHint() => GetShiliRedBagHint() || GetChengyuanRedBagHint();
    public bool GetShiliRedBagHint() => gongHuiHongBaoXinXi.Exists(static packet => CanTake(packet.luckyID, packet.state, packet.getNum));
    public bool GetChengyuanRedBagHint() => Limits?.luckyRobTimes > (long)getTimes
        && luckyMondyList.Exists(static packet => CanTake(packet.luckyID, packet.state, packet.getNum));

    public static bool HasRoom(uint luckyID, uint taken) => CfgMgr.Instance.GetLuckyMoneyCfg((int)luckyID)?.luckyNum > (long)taken;

    static bool CanTake(uint luckyID, uint state, uint taken) => state == 0 && HasRoom(luckyID, taken)
        && CfgMgr.Instance.GetLuckyMoneyCfg((int)luckyID) is { moneyType: >= 1 and <= 3 };

    /// <summary>The most first.</summary>
    public void paiHangBangPaiXu()
    {
        hongBaoPaiHangList.Sort(static (a, b) => b.value1.CompareTo(a.value1));
        for (var i = 0; i < hongBaoPaiHangList.Count; i++) hongBaoPaiHangList[i].rank = (uint)i + 1;
    }

    /// <summary>First what can be taken, then what was taken, then what was missed.</summary>
    public void qiangHongBaoPaiXu()
    {
        LuckyMoneyRecord[] sorted = [.. luckyMondyList.OrderBy(static packet => packet.state != 0 ? 1 : HasRoom(packet.luckyID, packet.getNum) ? 0 : 2)];
        luckyMondyList.Clear();
        luckyMondyList.AddRange(sorted);
    }
}

partial class GameDataMgr
{
    public ShiLiHongBaoData shiLiHongBaoData;
}
