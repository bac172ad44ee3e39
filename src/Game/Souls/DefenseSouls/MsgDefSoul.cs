namespace Bannerhall.Game;

/// <summary>Defense souls: what the player has, wearing them, improving them and making new ones.</summary>
public sealed class MsgDefSoul : Handler<MsgDefSoul>
{
    public static readonly GameEvent AwakeningTold = new(PanelEventID.DEFSOUL_UPDATE_AWAKEN);
    public static readonly GameEvent<DefSoulUnit> Changed = new(PanelEventID.DEFSOUL_UPDATE);
    public static readonly GameEvent Composed = new(PanelEventID.DEFSOUL_COMPOSE_SUCCESS);
    public static readonly GameEvent ListTold = new(PanelEventID.DEFSOUL_LIST_PUSH);
    public static readonly GameEvent QuickStarsRaised = new(PanelEventID.DEFSOUL_QUICK_SUCCESS);
    public static readonly GameEvent Reborn = new(PanelEventID.RECOVERY_DEFSOUL_REBORN);
    public static readonly GameEvent Resolved = new(PanelEventID.RECOVERY_DEFSOUL_RESOLVE);
    public static readonly GameEvent StarRaised = new(PanelEventID.DEFSOUL_UPDATE_UPSTAR);
    public static readonly GameEvent Worn = new(PanelEventID.DEFSOUL_PUT);

    const int Strengthened = 80250, StarredUp = 80249, Awakened = 80248, Kept = 80247;

    /// <summary>Over the button of that page: in the middle of the screen stand the attributes that have just been recast.</summary>
    static readonly (int X, int Y) AboveRecast = (410, -265);

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;
    static RecoveryData Furnace => ZORUR.GameDataMgr.recoveryData;

    public void Init()
    {
        On<Push16050>(PushList);
        On<Push16052>(PushOne);
        On<Push16054>(PushDeleted);
        On<Response16051>(ResWear);
        On<Response16053>(ResWear);
        On<Response16055>(static message => Tell(message, Strengthened));
        On<Response16057>(ResUpStar);
        On<Response16059>(ResRecast);
        On<Response16061>(static message => Tell(message, Awakened, AwakeningTold));
        On<Response16063>(ResKeep);
        On<Response16065>(ResCompose);
        On<Response16067>(ResResolve);
        On<Response16069>(ResRebirth);
    }

    public void Req16051(uint heroID, string defSoulID) => Send(new Request16051 { heroID = heroID, defSoulID = defSoulID });
    public void Req16053(uint heroID, string defSoulID) => Send(new Request16053 { heroID = heroID, defSoulID = defSoulID });
    public void Req16055(string defSoulID, uint times) => Send(new Request16055 { defSoulID = defSoulID, times = times });

    /// <param name="isQuick">1 from the quick way to stars.</param>
    public void Req16057(string defSoulID, List<string> costs, uint isQuick) =>
        Pay(new Request16057 { defSoulID = defSoulID, costDefSoulIDs = [.. costs], isQuick = isQuick });

    public void Req16059(string defSoulID, List<uint> places) => Pay(new Request16059 { defSoulID = defSoulID, recastPosIDs = [.. places] });
    public void Req16061(string defSoulID) => Pay(new Request16061 { defSoulID = defSoulID });

    /// <summary>Keeps what the last recasting offers for the places that the player has left marked.</summary>
    public void Req16063(string defSoulID) => Pay(new Request16063
    {
        defSoulID = defSoulID, recastPosIDs = [.. Data.aimRecastPosIDList],
        recastIDs = [.. Data.aimRecastPosIDList.Select(static place => Data.newRecastPosAndAttrIDDic[place])],
    });

    /// <summary>Keeps nothing of it.</summary>
    public void Drop(string defSoulID) => Pay(new Request16063 { defSoulID = defSoulID, recastPosIDs = [], recastIDs = [] });

    public void Req16065(uint targetId, uint targetStarLv, List<string> costs) =>
        Pay(new Request16065 { targetId = targetId, targetStarLv = targetStarLv, costDefSoulIDs = [.. costs] });
    public void Req16067(List<string> souls) => Send(new Request16067 { defSoulIDList = [.. souls] });
    public void Req16069(string defSoulID) => Send(new Request16069 { defSoulID = defSoulID });

    static void PushList(ServerMessage message)
    {
        if (message.Body<Push16050>() is not { } push) return;
        if (MsgLogin.Instance.IsTellingAll)
        {
            Data.KeepOnly((push.defSouls ?? []).Select(static record => record.defSoulID));
            foreach (var hero in Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false)) hero.TakeOffSouls();      // the list says who wears what
        }
        foreach (var record in push.defSouls ?? []) Take(record);
        if (Data.recast == "" && push.recast is { Length: > 0 } soul) Data.Offer(soul, push.recastPosIDs, push.recastIDs);      // left when the game ended
        ListTold.Raise();
    }

    static void PushOne(ServerMessage message)
    {
        if (message.Body<Push16052>() is { } record) Changed.Raise(Take(record));
    }

    static void PushDeleted(ServerMessage message)
    {
        if (message.Body<Push16054>() is not { } push) return;
        Data.DeleteDefSoul(push.isDelID);
        StarRaised.Raise();
        QuickStarsRaised.Raise();
    }

    /// <summary>The wearer learns of it. Who no longer wears it is told with his own news.</summary>
    static DefSoulUnit Take(OwnDefSoulRecord record)
    {
        var soul = Data.Take(record);
        if (soul.heroId != 0) Roster.GetHeroUnit(soul.heroId)?.AssinDefSoulData(soul, soul.Place);
        return soul;
    }

    static void ResWear(ServerMessage message)
    {
        if (message.code == 0) Worn.Raise();
        else Data.ExpectNothing();
    }

    static void ResUpStar(ServerMessage message)
    {
        if (message is not { code: 0, self: Request16057 ask }) return;
        if (ask.isQuick == 1)
        {
            if (Data.GetDefSoulUnit(ask.defSoulID) is { } soul) Screens.OpenDefenseSoulComposeFinishUIMdtFace(soul, isStarUp: true);
            if (DefenseSoulQuickStarUIFaceMdt.HasChoice) Data._curDefSoulUnit = null;
            QuickStarsRaised.Raise();
            ListTold.Raise();
        }
        // What was chosen is gone, and the screens count it when they hear of the star.
        Data.curSelectUpStarCostList.Clear();
        if (ask.isQuick != 1) Tell(message, StarredUp, StarRaised);
    }

    static void ResRecast(ServerMessage message)
    {
        if (message.Body<Response16059>() is not { recastIDs: { } offered } || message.self is not Request16059 ask) return;
        Data.Offer(ask.defSoulID, ask.recastPosIDs, offered);
        DefSoulRecastItem.Changed.Raise();
    }

    static void ResKeep(ServerMessage message)
    {
        if (message is not { code: 0, self: Request16063 ask } || ask.defSoulID != Data.recast) return;      // he has dropped it
        Data.EndRecasting();
        DefSoulRecastItem.Changed.Raise();
        ZAD.FloatTextMgr.FloatText_XY(FLOAT_TEXT_ID.Float_normal, AboveRecast.X, AboveRecast.Y, [Text(Kept)]);
    }

    static void ResCompose(ServerMessage message)
    {
        if (message.Body<Response16065>() is not { } body) return;
        Data.curSelectComposeCostList.Clear();
        if (Data.GetDefSoulUnit(body.defSoulID) is { } soul) Screens.OpenDefenseSoulComposeFinishUIMdtFace(soul, isStarUp: false);
        Composed.Raise();
    }

    static void ResResolve(ServerMessage message)
    {
        if (!TakeRewards(message, message.Body<Response16067>()?.itemList)) return;
        Furnace.CurSeleteDefSoulResolveList.Clear();
        Resolved.Raise();
    }

    static void ResRebirth(ServerMessage message)
    {
        if (!TakeRewards(message, message.Body<Response16069>()?.itemList)) return;
        Furnace.CurSelectDefSoulRebornID = "";
        Reborn.Raise();
    }

    /// <summary>The furnace waits for the answer, whatever it is.</summary>
    static bool TakeRewards(ServerMessage message, ItemRecord[]? items)
    {
        if (message.code != 0 || items == null)
        {
            MsgRecovery.Answered.Raise(true);
            return false;
        }
        Furnace.RewardList.AddRange(items.Select(static item => new PropUnit { id = item.itemID, num = item.itemNum }));
        return true;
    }

    static void Tell(ServerMessage message, int text, GameEvent? news = null)
    {
        if (message.code != 0) return;
        news?.Raise();
        Say(text);
    }
}
