namespace Bannerhall.Game;

// Points that a bounty has lost are bought back, ten at a time.
partial class ExchangeUIFaceMdt
{
    const int Lost = 80022, Costs = 80023, ChooseFirst = 80026;
    const uint PointStep = 10;

    uint curFindNum;

    static uint LosePoints => ZORUR.GameDataMgr.moneyRewardData.losePoints;

    void PreparePoints()
    {
        view.low_point_sp.OnTap(() => Find(0));
        view.high_point_sp.OnTap(() => Find(LosePoints));
        view.plus_point_sp.OnEachTap(() => Find(Math.Max(curFindNum, Math.Min(curFindNum + PointStep, LosePoints))));
        view.reduce_point_sp.OnEachTap(() => Find(curFindNum - Math.Min(curFindNum, PointStep)));
        view.Button_buy_point_go.OnTap(OnBuyPoint);
    }

    void Find(uint points)
    {
        curFindNum = points;
        UpdateToPoint();
    }

    void FoundPoints() => Find(0);

    void UpdateToPoint()
    {
        view.consume_txt.Text = $"{Text(Costs)}        {(long)curFindNum * Setting(Config.bounty_cost)}";
        view.curLose_txt.Text = $"{Text(Lost)}{LosePoints}";
        view.curFind_txt.Text = $"{curFindNum}";
    }

    void OnBuyPoint()
    {
        if (curFindNum == 0) FloatTextMgr.Show(Text(ChooseFirst));
        else MsgMoneyReward.Instance.ReqFindScoreInfo((uint)MoneyRewardData.Activity, curFindNum);
    }
}
