namespace Bannerhall.Game;

// What is sold for a while: super gifts, packs that players put together, the offer that ends soon; and the money tree.
partial class MsgActivity
{
    const int OneGift = 40862, MoreGifts = 40863;
    const uint SoldForGold = 1;
    const float FallingSeconds = 1.2f;

    public bool ReqSuperGiftInfo(uint activityID) => Sent(new Request12911 { activityID = activityID });
    public bool ReqLimitRechargeInfo(uint activityID) => Sent(new Request15841 { activityID = activityID });
    public void Req16083(uint activityID) => Send(new Request16083 { activityID = activityID });
    public bool ReqMoneyTreeInfo(uint activityID) => Sent(new Request15201 { activityID = activityID });

    /// <param name="type">How often the tree is shaken: 1, 10 or 50.</param>
    public void ReqMoneyTreeAction(uint activityID, uint type) => Pay(new Request15203 { activityID = activityID, type = type });
    public void ReqMoneyTreeExchange(uint activityID, uint id, uint times) => Pay(new Request15205 { activityID = activityID, id = id, times = times });

    public void Req16081(CustomMadeGiftUnit unit) => Pay(new Request16081
    {
        id = unit.id, type = (uint)unit.cfg.type, activityID = (uint)unit.cfg.activityId, gold = (uint)unit.cfg.goldNum,
        selects = [.. unit.selectItemList.Select(static pick => new Request16081.Select { itemID = pick.id, num = pick.num })],
    });

    void ListenToGifts()
    {
        On<Response12911>(static message =>
        {
            if (message.code == 0)
                Activities.superGiftData.RefreshGiftInfo(message.Body<Response12911>()?.giftList, (message.self as Request12911)?.activityID ?? 0);
            SuperGiftsTold.Raise();
        });
        On<Push12912>(static message =>
        {
            MsgVip.Instance.isShip = true;
            Screens.CloseRechargeingWhirl();
            if (message.Body<Push12912>() is { } bought && Activities.superGiftData.BuyedGift(bought) is { } gift) Prizes.Show(gift.Contents);
            Activities.superGiftData.isRechargeing = false;
            SuperGiftBought.Raise();
        });
        On<Response15841>(static message =>
        {
            if (message.code != 0) return;
            var offer = message.Body<Response15841>();
            Activities.limitRechargeData.SetData((int)(offer?.giftID ?? 0), (int)(offer?.endTime ?? 0), (int)(offer?.integral ?? 0));
            (offer != null ? LimitedOffersTold : LimitedOffersGone).Raise();
        });
        On<Push15842>(static message =>
        {
            if (message.Body<Push15842>() is not { } bought) return;
            Prizes.Show(bought.itemList);
            LimitedOfferBought.Raise();
        });
        On<Response16083>(static message =>
        {
            if (message.Body<Response16083>() is not { gifts: not null } answer) return;
            Activities.customMadeGiftData.Assin(answer);
            CustomGiftsTold.Raise();
        });
        On<Push16080>(static message =>
        {
            if (message.Body<Push16080>() is not { gifts: not null } news) return;
            // What gold has paid comes with the answer.
            if (Activities.customMadeGiftData.Assin(news) is { cfg.type: not (int)SoldForGold } pack)
                Prizes.Show(Items.GetItemList(pack.cfg.item_base).Concat(pack.selectItemList));
            CustomGiftsTold.Raise();
        });
        On<Response16081>(static message =>
        {
            if (message.code != 0 || message.self is not Request16081 ask) return;
            if (ask.type == SoldForGold) Prizes.Show(message.Body<Response16081>()?.itemList);
            else if (Activities.customMadeGiftData.GetVipRechargeCfg(ask.gold) is { } offer) MsgVip.Instance.ReqRecharge((uint)offer.id);
        });
        On<Response15201>(static message =>
        {
            if (message.Body<Response15201>() is not { } answer) return;
            SetFreeShake(answer.canFree);
            if (Of((message.self as Request15201)?.activityID) is { } unit)
                foreach (var it in answer.exchange ?? []) unit.updateHaveExchange((int)it.id, (int)it.times);
            MoneyTreeTold.Raise(null);
        });
        On<Response15203>(static message =>
        {
            if (message.Body<Response15203>() is not { } answer || message.self is not Request15203 ask) return;
            SetFreeShake(answer.canFree);
            // Fifty shakes at once set nothing off; otherwise the gold is seen to fall first.
            BehaviourUtil.DelayCall(ask.type is 1 or 10 ? FallingSeconds : 0, () => Prizes.Show(answer.itemList));
            if (answer.itemList is [var first, .. var others])
            {
                var name = CfgMgr.Instance.GetItemCfg((int)first.itemID)?.name;
                Activities.AddMoneyTreeNotices(others.Length == 0
                    ? Text(OneGift, first.itemNum, name)
                    : Text(MoreGifts, first.itemNum, others.Length, name));
            }
            MoneyTreeTold.Raise(ask.type);
        });
        On<Response15205>(message =>
        {
            if (message.code != 0) Ask(ActitityType.Moneytree, ReqMoneyTreeInfo);
            else if (message.Body<Response15205>() is { } answer)
            {
                Of((message.self as Request15205)?.activityID)?.updateHaveExchange((int)answer.id, (int)answer.times);
                Prizes.Show(answer.itemList);
                MoneyTreeTold.Raise(null);
            }
        });
    }

    static void SetFreeShake(uint canFree)
    {
        Activities.moneyTreeIsFree = canFree == 1;
        ZORUR.NotifyMgr.Notify(NotifyType.NT_MoneyTree, Activities.moneyTreeIsFree, 0);
    }
}
