namespace Bannerhall.Game;

/// <summary>Tells, while a finger rests on the counter, when stamina or energy will be full.</summary>
[Template("UI/Share/TileFace", "Obj_tip_window_go")]
public sealed partial class UITileTipWindow : ItemBase, IZUpdate
{
    public enum OpenType { none, strength, energy }

    const int StaminaGoods = ExchangeUIData.EXCHANGE_TILI_ID, EnergyGoods = ExchangeUIData.EXCHANGE_JINGLI_ID;

    [At("Grid/Label_buy_count")] Label label_buy_count;
    [At("Grid/Label_recovery_time")] Label lable_recovery_time;
    [At("Grid/Label_recovery_all_time")] Label label_recovery_all_time;

    static readonly Happening[] events =
    [
        MsgLogin.PlayerChanged, MsgShop.TimesTold, MsgShop.StaminaExchanged, MsgLogin.EntriesTold,
    ];

    OpenType curOpenType;
    float curTime;
    int recoveryTime, recoveryAllTime, shownTime = -1;
    bool isRequestStrength, isRequestEnergy;

    public bool IsShowingStrength => IsShown && curOpenType == OpenType.strength;
    public bool IsShowingEnergy => IsShown && curOpenType == OpenType.energy;
    bool IsShown => mTransform.Alive()?.Object.Active == true;

    public void Show(OpenType type, Vector3 position)
    {
        curOpenType = type;
        mTransform!.Position = position;
        AllUpdate.AddUpdate(this);
        foreach (var name in events) ZEventCenter.AddEventListener(name, UpdateView);

        ref var isAsked = ref type == OpenType.energy ? ref isRequestEnergy : ref isRequestStrength;
        if (type != OpenType.none && !isAsked)
        {
            isAsked = true;
            var goods = type == OpenType.energy ? EnergyGoods : StaminaGoods;
            MsgShop.Instance.ReqShopExchangeTimes((uint)goods, (uint)(CfgMgr.Instance.GetGoodsCfg(goods)?.type ?? 0));
            return;      // the answer shows the window
        }
        UpdateView();
    }

    /// <summary>A new day: what was bought on the last one no longer counts.</summary>
    public void AskAnew() => isRequestStrength = isRequestEnergy = false;

    public void Hide()
    {
        curOpenType = OpenType.none;
        AllUpdate.RemoveUpdate(this);
        foreach (var name in events) ZEventCenter.RemoveEventListener(name, UpdateView);
        if (mTransform.Alive() is { } window) window.Object.Active = false;
    }

    public override void OnDestroy()
    {
        Hide();
        base.OnDestroy();
    }

    public void UpdateView()
    {
        mTransform!.Object.Active = true;
        switch (curOpenType)
        {
            case OpenType.strength:
                Count(Player.Tili, Player.UpVigour, Player.LastVigourTime, Player.VigourRecoveryCD, Player.VigourRecoveryNum);
                ShowFixed(4301, Player.VigourBuyCount, StaminaGoods, 4304, Player.VigourRecoveryCD);
                break;
            case OpenType.energy:
                Count(Player.Jingli, Player.UpEnergy, Player.LastEnergyTime, Player.EnergyRecoveryCD, Player.EnergyRecoveryNum);
                ShowFixed(4305, Player.EnergyBuyCount, EnergyGoods, 4308, Player.EnergyRecoveryCD);
                break;
            default:
                EDebug.Log($"UITileTipWindow中没有类型为{curOpenType}的打开方式");
                return;
        }
        ShowTimes();
    }

    public void ZUpdate()
    {
        curTime += RunningGame.Current.Clock.Delta;
        if (curTime < 1) return;
        curTime = 0;
        recoveryTime--;
        recoveryAllTime--;
        ShowTimes();
    }

    void Count(uint has, uint cap, uint since, uint period, uint points)
    {
        period = Math.Max(1, period);
        var elapsed = (long)(ZAD.TimeMgr.serverTime - since) % period;
        recoveryTime = has < cap ? (int)(period - elapsed) : 0;
        recoveryAllTime = (int)Math.Max(0, ((long)cap - has) / Math.Max(1, points) * period - elapsed);
        shownTime = -1;
    }

    void ShowFixed(int buysText, uint bought, int goods, int periodText, uint period)
    {
        label_buy_count.Text = Text(buysText, bought, ZORUR.GameDataMgr.shopData.LimitOf(goods));
        Label_recovery_cd.Text = Text(periodText, period / 60);
    }

    void ShowTimes()
    {
        if (shownTime == recoveryAllTime) return;
        shownTime = recoveryAllTime;
        var isEnergy = curOpenType == OpenType.energy;
        label_recovery_all_time.Text = Text(isEnergy ? 4307 : 4303, JSUtil.GetTime_today(recoveryAllTime));
        lable_recovery_time.Text = Text(isEnergy ? 4306 : 4302, JSUtil.GetTime_today(recoveryTime));
    }
}
