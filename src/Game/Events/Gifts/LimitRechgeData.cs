namespace Bannerhall.Game;

/// <summary>The one offer that ends soon.</summary>
public sealed class LimitRechgeData
{
    public int curId, endTime, yuanbao;

    public void SetData(int id, int end, int gold) => (curId, endTime, yuanbao) = (id, end, gold);

    public int GetCurId() => curId;

    /// <summary>When it ends, in the server's seconds.</summary>
    public int GetLeftTime() => endTime;
    public int GetYuanbao() => yuanbao;
    public bool isActivityEnd => curId == 0;
    public JSCLimitedTimeRechargeGiftCfg? GetCurCfg() => CfgMgr.Instance.GetLimitedTimeRechargeGiftCfg(curId);

    /// <summary>What comes with the gold.</summary>
    public List<Items> GetCurRewardList() => Items.GetItemList(GetCurCfg()?.item_num ?? "");
}
