namespace Bannerhall.Game;

/// <summary>The tower's requests, and what their answers change.</summary>
public sealed class MsgRidere : Handler<MsgRidere>
{
    public static readonly GameEvent<uint> BonusBought = new(PanelEventID.UpdateBuffDataState);
    public static readonly GameEvent<bool> BonusChosen = new(PanelEventID.RIDERE_OpenBuyBuff);
    public static readonly GameEvent<ItemRecord[]> BoxOpened = new(PanelEventID.RIDERE_OpenBox);
    public static readonly GameEvent<List<AttrBuffData>> OfferTold = new(PanelEventID.RIDERE_UpdateInfo_12009);
    public static readonly GameEvent<RidereInfo> PageTold = new(PanelEventID.RIDERE_SetData);
    public static readonly GameEvent StateTold = new(PanelEventID.RIDERE_UpdateInfo_Buff);
    public static readonly GameEvent<bool> Swept = new(PanelEventID.RIDERE_SweepData);

    const int WasReset = 50006, NothingToSweep = 50028;

    /// <summary>The floor that the player is about to enter.</summary>
    uint mapId, groupID, difficulty;

    static RidereData Tower => ZORUR.GameDataMgr.ridereData;

    public void Init()
    {
        On<Response12001>(ResPage);
        On<Push12002>(PushState);
        On<Response12003>(static message => ZORUR.LevelMgr.EnterCheckPointPVP(message.code));
        On<Response12005>(ResSweepOfPage);
        On<Push12006>(static _ => { });      // the page is asked for where it is shown
        On<Response12007>(ResBuff);
        On<Response12009>(ResOffer);
        On<Response12011>(static message =>
        {
            if (message.Body<Response12011>() is { } box) Prizes.Show(box.rewardData);
        });
        On<Response12015>(ResReset);
        On<Response12017>(ResBoxOfPage);
        On<Response12019>(ResBuffs);
        On<Response12021>(ResSweepOfFloor);
        On<Response12025>(ResChoice);
        On<Response12027>(static message =>
        {
            if (message.Body<Response12027>() is { } box) Prizes.Show(box.itemList);
        });
        On<Response12029>(ResSweep);
        On<Response12031>(ResChoice);
    }

    public void Req12001() => Send(new Request12001());
    public void Set12003(uint mapId, uint groupID, uint difficulty) => (this.mapId, this.groupID, this.difficulty) = (mapId, groupID, difficulty);
    public void Req12003() => Send(new Request12003 { difficulty = difficulty, mapID = mapId, groupID = groupID });
    public void Req12005(uint mapId) => Pay(new Request12005 { mapID = mapId });
    public void Req12007(uint buffId) => Send(new Request12007 { buffId = buffId });
    public void Req12009() => Send(new Request12009());

    /// <summary>Opens a hidden box. There may be a hero in it.</summary>
    public void Req12011() => Pay(new Request12011());

    public void Req12015() => Pay(new Request12015());
    public void Req12017() => Claim(new Request12017());
    public void Req12019(uint[] buffIDs) => Send(new Request12019 { buffIDs = buffIDs });
    public void Req12021(uint groupId, uint level) => Send(new Request12021 { groupID = groupId, level = level });
    public void Req12025(uint[] buffIDs) => Send(new Request12025 { buffIDs = buffIDs });
    public void Req12027(uint lv) => Claim(new Request12027 { level = lv });
    public void Req12029() => Pay(new Request12029());
    public void Req12031(uint isSweep, uint[] buffIDs) => Send(new Request12031 { isSweep = isSweep, buffIDs = buffIDs });

    void ResPage(ServerMessage message)
    {
        if (message.code != 0) return;
        var page = new RidereInfo();
        if (message.Body<Response12001>() is { } told)
        {
            (page.mapId, page.isBuyBuff, page.mapStar, page.isXing, page.isBox) = (told.mapId, told.isBuyBuff, told.mapStar, told.isXing, told.rewarded);
            (page.hightStar, page.pageStar) = (Tower.ridereAttrInfo.historyStar, Tower.ridereAttrInfo.presentStar) = (told.historyStar, told.presentStar);
            page.groupDatas = [.. (told.groupData ?? []).Select(static floor => new GroupData
            {
                groupID = floor.groupID, customID = floor.customID, star = floor.star,
                level = new() { low = floor.level?.low ?? 0, middle = floor.level?.middle ?? 0, high = floor.level?.high ?? 0 },
            })];
        }
        PageTold.Raise(page);
    }

    void PushState(ServerMessage message)
    {
        if (message.Body<Push12002>() is { } told)
        {
            var state = Tower.ridereAttrInfo;
            (state.resetCount, state.star, state.historyStar, state.presentStar) = (told.resetCount, told.star, told.historyStar, told.presentStar);
            (state.sweepBuffTimes, state.pentacleBoxFlag) = (told.sweepBuffTimes, told.pentacleBoxFlag);
            if (told.buffData is not { Length: > 0 }) state.buffData.Clear();
            foreach (var buff in told.buffData ?? [])
            {
                if (state.IsBuffData((int)buff.buffID) is >= 0 and var place) state.buffData[place].buffCount = buff.count;
                else state.buffData.Add(new AttrBuffData { buffID = buff.buffID, buffCount = buff.count });
            }
        }
        StateTold.Raise();
    }

    void ResSweepOfPage(ServerMessage message)
    {
        if (message.Body<Response12005>() is not { } swept) return;
        Tower.ridereSweepData.addStar = swept.addStar;
        Tower.ridereSweepData.rewardList = [.. (swept.rewardList ?? []).Select(static floor => new RidereSweepData.Reward
        {
            groupID = floor.groupID, customID = floor.customID, addCopper = floor.addCopper, addHonor = floor.addHonor, crit = floor.crit,
        })];
        Prizes.ShowUnheard(Swept, (swept.rewardList ?? []).SelectMany(static floor =>
            new[] { (ItemData.COPPERID, floor.addCopper), (ItemData.EXPLOIT, floor.addHonor) }));
        Swept.Raise(true);
    }

    void ResBuff(ServerMessage message)
    {
        if (message.Body<Response12007>() is { } bought) BonusBought.Raise(bought.buffId);
    }

    void ResOffer(ServerMessage message)
    {
        if (message.Body<Response12009>() is { } offer)
            OfferTold.Raise((offer.buffData ?? []).Select(static buff => new AttrBuffData { buffID = buff.buffID, buffCount = buff.buffCount }).ToList());
    }

    void ResReset(ServerMessage message)
    {
        if (message.code != 0) return;
        Say(WasReset);
        Req12001();
    }

    void ResBoxOfPage(ServerMessage message)
    {
        if (message.Body<Response12017>() is not { } box) return;
        Prizes.ShowUnheard(BoxOpened, (box.rewardData ?? []).Select(static it => (it.itemID, it.itemNum)));
        BoxOpened.Raise(box.rewardData ?? []);
    }

    void ResBuffs(ServerMessage message)
    {
        if (message.code == 0) Req12001();
    }

    void ResSweepOfFloor(ServerMessage message)
    {
        if (message.Body<Response12021>() is not { } won) return;
        Prizes.Show([(ItemData.COPPERID, won.addCopper), (ItemData.EXPLOIT, won.addHonor)]);
        Req12001();
    }

    static void ResChoice(ServerMessage message) => BonusChosen.Raise(message.code == 0);

    void ResSweep(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response12029>() is not { itemList.Length: > 0 } swept)
        {
            Say(NothingToSweep);
            return;
        }
        var sweep = Tower.ridereSweepData;
        sweep.rewardList = [.. swept.itemList.Select(static item => new RidereSweepData.Reward { itemId = item.itemID, itemNum = item.itemNum })];
        Prizes.ShowUnheard(Swept, swept.itemList.Select(static item => (item.itemID, item.itemNum)));
        (sweep.small, sweep.large, sweep.super) = (swept.crits?.small ?? 0, swept.crits?.large ?? 0, swept.crits?.super ?? 0);
        Swept.Raise(true);
    }
}
