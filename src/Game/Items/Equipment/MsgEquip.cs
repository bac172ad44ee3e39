namespace Bannerhall.Game;

/// <summary>Equipment and treasures: what the player has, wearing it, and improving it.</summary>
public sealed partial class MsgEquip : Handler<MsgEquip>
{
    public static readonly GameEvent AllGemsSet = new(PanelEventID.EQUIP_GEMSTONE_ONEKEY_PUT);
    public static readonly GameEvent<uint, uint> GemComposed = new(PanelEventID.EQUIP_GEMSTONE_COMPOSE);
    public static readonly GameEvent GemSet = new(PanelEventID.EQUIP_GEMSTONE_PUT);
    public static readonly GameEvent GemTaken = new(PanelEventID.EQUIP_GEMSTONE_TACK);
    public static readonly GameEvent Received = new(PanelEventID.PUSH_EQUIP);
    public static readonly GameEvent Refined = new(PanelEventID.EQUIP_REFINE);
    public static readonly GameEvent StarRaised = new(PanelEventID.EQUIP_UPSTARS);
    public static readonly GameEvent<string?, uint?> StockChanged = new(PanelEventID.EXCHANGE_PROP);
    public static readonly GameEvent Strengthened = new(PanelEventID.EQUIP_STRENGTHEN);
    public static readonly GameEvent TreasureRefined = new(PanelEventID.BAOWU_REFINE);
    public static readonly GameEvent TreasureStrengthened = new(PanelEventID.BAOWU_STRENGTHEN);
    public static readonly GameEvent<uint> Upgraded = new(PanelEventID.EQUIP_UPGRADE);
    public static readonly GameEvent<string?> Worn = new(PanelEventID.EQUIP_PUT);

    /// <summary>Seconds until screens have shown how gems melt and a piece is forged.</summary>
    public const float Melting = 0.4f, Forging = 2.2f;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public void Init()
    {
        On<Push10008>(ResEquipListPush);
        On<Push10010>(ResEquipDelete);
        On<Push10012>(ResEquipUpdate);
        On<Response10007>(message =>
        {
            if (!TakeStep(message)) ResEquipStrengthen(message);
        });
        ZEventCenter.AddEventListener(Client.Disconnected, static () => Data.climb = null);      // not every step would be answered
        On<Response10009>(ResEquipRefine);
        On<Response10015>(ResEquipPut);
        On<Response10017>(ResEquipTake);
        On<Response10011>(ResBaowuStrengthen);
        On<Response10013>(ResBaowuRefine);
        On<Response14551>(ResEquipStarsUp);
        On<Response14601>(ResEquipGemstonePut);
        On<Response14603>(ResEquipGemstoneTack);
        On<Response14605>(ResEquipGemstoneOneKeyPut);
        On<Response14607>(ResEquipGemstoneCompose);
        On<Response10065>(ResEquipUpgrade);
    }

    /// <param name="type">0 for one level, 1 for as many as the copper and the player's level allow.</param>
    public void ReqEquipStrengthen(string id, uint type) => Send(new Request10007 { equipID = id, type = type });
    public void ReqEquipRefine(string id, uint upLevel) => Send(new Request10009 { equipID = id, upLevel = upLevel });
    public void ReqBaowuStrengthen(string id, List<string> idList) => Send(new Request10011 { equipID = id, costItemList = [.. idList] });
    public void ReqBaowuRefine(string id, List<string> idList) => Send(new Request10013 { equipID = id, costItemList = [.. idList] });
    public void ReqEquipPut(uint HeroID, string EquipID) => Send(new Request10015 { heroID = HeroID, equipID = EquipID });
    public void ReqEquipTake(uint HeroID, string EquipID) => Send(new Request10017 { heroID = HeroID, equipID = EquipID });
    public void ReqEquipStarsUp(string id, string[] equipList) => Send(new Request14551 { equipID = id, costEquipIDList = equipList });
    public void ReqEquipGemstonePut(string equipID, uint itemID, uint equipGemPos) =>
        Send(new Request14601 { equipID = equipID, itemID = itemID, equipGemPos = equipGemPos });
    public void ReqEquipGemstoneTack(string equipID, uint equipGemPos) => Send(new Request14603 { equipID = equipID, equipGemPos = equipGemPos });
    public void ReqEquipGemstoneOneKeyPut(string equipID) => Send(new Request14605 { equipID = equipID });
    public void ReqEquipGemstoneCompose(uint itemID, uint num) => Send(new Request14607 { itemID = itemID, num = num });
    public void ReqEquipUpgrade(int exchangeID, string equipID) => Send(new Request10065 { ExchageID = (uint)exchangeID, EquipId = equipID });

    /// <summary>Takes what the server says of a piece, new or known.</summary>
    /// <param name="isHaveGemData">The record tells its gems; otherwise they stay.</param>
    public static EquipUnit AnalysisEquip(EquipRecord record, bool isHaveGemData)
    {
        var known = Data.GetEquipUnit(record.equipID);
        var piece = known ?? new EquipUnit { equipId = record.equipID, id = record.itemID };
        if (known == null) piece.InitGemstoneData();
        else Data.Turn(known, record.itemID);
        piece.strengthenLv = record.strengthenLevel;
        piece.refineLv = record.refineLevel;
        piece.starsLv = record.starLevel;
        piece.usedCopper = record.usedCopper;
        (piece.refineCurExp, piece.strengthenCurExp, piece.state, piece.heroId) = (record.refineValue, record.strengthenValue, record.state, record.heroID);
        piece.UpdateGemstone(record.gem == null ? null : Array.ConvertAll(record.gem, static gem => (int)gem.pos),
            record.gem == null ? null : Array.ConvertAll(record.gem, static gem => (int)gem.gemId), isHaveGemData);
        if (known == null) Data.AddEquipUnitOnList(piece);
        return piece;
    }

    /// <summary>The hero who wears a piece learns of it.</summary>
    public static void AssinHeroWearEquip(EquipUnit equip)
    {
        if (equip.heroId != 0 && equip.EquipType is >= EQUIP_TYPE.ET_WEAPON and <= EQUIP_TYPE.ET_RIGHT)
            Roster.GetHeroUnit(equip.heroId)?.AssinEquipData(equip, equip.EquipType);
    }

    static void ResEquipListPush(ServerMessage message)
    {
        if (message.Body<Push10008>() is not { } push)
        {
            EDebug.Log("返回的装备为空");
            return;
        }
        if (push.equips == null) return;
        if (MsgLogin.Instance.IsTellingAll) Data.KeepOnly(push.equips.Select(static record => record.equipID));
        foreach (var record in push.equips) AssinHeroWearEquip(AnalysisEquip(record, isHaveGemData: true));
        Received.Raise();
    }

    static void ResEquipDelete(ServerMessage message)
    {
        if (message.Body<Push10010>() is not { } push)
        {
            EDebug.Log("返回的装备为空");
            return;
        }
        Data.DeleteEquip(push.equipID);
        StockChanged.Raise(null, null);
    }

    static void ResEquipUpdate(ServerMessage message)
    {
        if (message.Body<Push10012>() is not { } record)
        {
            EDebug.Log("返回的装备为空");
            return;
        }
        AnalysisEquip(record, isHaveGemData: true);
        StockChanged.Raise(record.equipID, record.itemID);
    }

    static void ResEquipStrengthen(ServerMessage message)
    {
        if (message.Body<Response10007>() is not { } record) return;
        Data.addstrengthenLv = (int)record.strengthenLevel - (int)Data.CurEquipStrengLv;
        AnalysisEquip(record, isHaveGemData: false);
        Data.addCrit = record.addCrit;
        Strengthened.Raise();
        ReportTraining(record, "装备强化", record.strengthenLevel);
    }

    static void ResEquipRefine(ServerMessage message)
    {
        if (message.Body<Response10009>() is not { } record) return;
        Data.addstrengthenLv = (int)record.refineLevel - (int)Data.CurEquipRefineLv;
        Data.CurEquipRefineLv = record.refineLevel;
        AnalysisEquip(record, isHaveGemData: false);
        Refined.Raise();
        ReportTraining(record, "装备精炼", record.refineLevel);
    }

    static void ResBaowuStrengthen(ServerMessage message)
    {
        if (message.Body<Response10011>() is not { } record) return;
        Data.addstrengthenLv = (int)record.strengthenLevel - (int)Data.CurTreasureStrengLv;
        AnalysisEquip(record, isHaveGemData: false);
        TreasureStrengthened.Raise();
    }

    static void ResBaowuRefine(ServerMessage message)
    {
        if (message.Body<Response10013>() is not { } record) return;
        Data.addstrengthenLv = (int)record.refineLevel - (int)Data.CurTreasureRefineLv;
        AnalysisEquip(record, isHaveGemData: false);
        TreasureRefined.Raise();
    }

    // Who has sent it waits for the answer, whatever it is.
    static void ResEquipPut(ServerMessage message)
    {
        if (message.code != 0) Data.ExpectNothing();
        Worn.Raise((message.self as Request10015)?.equipID);
    }

    static void ResEquipTake(ServerMessage message)
    {
        if (message.code != 0) Data.ExpectNothing();
    }

    static void ResEquipStarsUp(ServerMessage message)
    {
        if (message.Body<Response14551>() is not { } record) return;
        AnalysisEquip(record, isHaveGemData: false);
        StarRaised.Raise();
    }

    static void ResEquipGemstonePut(ServerMessage message)
    {
        if (message.Body<Response14601>() is not { } record) return;
        AnalysisEquip(record, isHaveGemData: true);
        GemSet.Raise();
    }

    // The pieces themselves come by push here.
    static void ResEquipGemstoneTack(ServerMessage message)
    {
        if (message.code == 0) GemTaken.Raise();
    }

    static void ResEquipGemstoneOneKeyPut(ServerMessage message)
    {
        if (message.code == 0) AllGemsSet.Raise();
    }

    static void ResEquipGemstoneCompose(ServerMessage message)
    {
        if (message is not { code: 0, self: Request14607 ask }) return;
        var gem = ask.itemID + 1;
        GemComposed.Raise(gem, ask.num);
        BehaviourUtil.DelayCall(Melting, () => Prizes.Show([(gem, ask.num)]));
    }

    static void ResEquipUpgrade(ServerMessage message)
    {
        if (message is not { code: 0, self: Request10065 ask }) return;
        Upgraded.Raise(ask.ExchageID);
        if (CfgMgr.Instance.GetExchangeCfg((int)ask.ExchageID) is { } row)
            BehaviourUtil.DelayCall(Forging, () => Prizes.Show([((uint)row.itemID, (uint)row.itemNum)]));
    }

    static void ReportTraining(EquipRecord piece, string step, uint level) =>
        Analytics.SendTraining("装备", CfgMgr.Instance.GetItemCfg((int)piece.itemID)?.name ?? "",
        piece.equipID, step, level, Data.addstrengthenLv, isWorn: Data._curEquipUnit is { heroId: not 0 });
}
