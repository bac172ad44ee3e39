namespace Bannerhall.Game;

/// <summary>Gives equipment, heroes, divine weapons and chips back. Whatever fails unlocks the screen again.</summary>
public sealed class MsgRecovery : Handler<MsgRecovery>
{
    public static readonly GameEvent<bool> Answered = new(PanelEventID.RECOVERY_WAIT);
    public static readonly GameEvent ChipsResolved = new(PanelEventID.RECOVERY_CHIP);
    public static readonly GameEvent DivineGearResolved = new(PanelEventID.RECOVERY_GOD_EQUIP);
    public static readonly GameEvent GearResolved = new(PanelEventID.RECOVERY_EQUIP);
    public static readonly GameEvent GearReborn = new(PanelEventID.RECOVERY_EQUIP_EQUIP);
    public static readonly GameEvent HeroReborn = new(PanelEventID.RECOVERY_HERO);
    public static readonly GameEvent TreasureReborn = new(PanelEventID.RECOVERY_TREASURE);

    static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;

    public void Init()
    {
        On<Response10039>(static message => ResGear<Response10039>(message, GearResolved));
        On<Response10041>(static message => ResGear<Response10041>(message, TreasureReborn));
        On<Response10063>(static message => ResGear<Response10063>(message, GearReborn));
        On<Response10043>(ResHeroRecovery);
        On<Response10411>(ResGodEquipRecovery);
        On<Response15862>(ResChipRecovery);
    }

    public void ReqEquipRecovery(string[] equipList) => Send(new Request10039 { equipList = equipList });
    public void ReqEquipRebornRecovery(string equipID) => Send(new Request10063 { equipID = equipID });
    public void ReqTreasureRecovery(string equipID) => Send(new Request10041 { equipID = equipID });
    public void ReqHeroRecovery(uint heroID) => Send(new Request10043 { heroID = heroID });
    public void ReqGodEquipRecovery(uint[] heavenIDs) => Send(new Request10411 { heavenIDs = heavenIDs });
    public void ReqChipRecovery(uint chipId, uint chipNum) => Send(new Request15862 { chipId = chipId, chipNum = chipNum });

    static void ResGear<T>(ServerMessage message, GameEvent news) where T : RecoveredRecord
    {
        if (Answer<T>(message) is not { } answer) return;
        Take(answer);
        news.Raise();
    }

    static void ResHeroRecovery(ServerMessage message)
    {
        if (Answer<Response10043>(message) is not { } answer) return;
        Roster.GetHeroUnit(Data.CurSeleteHeroID)?.Clear();
        ZORUR.GameDataMgr.godEquipData.GetGodEquipUnitByHeroID(Data.CurSeleteHeroID)?.DropRefining();      // the server has forgotten it with the old weapon
        MsgHero.Instance.ReqHeroInfo(Data.CurSeleteHeroID);
        Take(answer);
        HeroReborn.Raise();
    }

    static void ResGodEquipRecovery(ServerMessage message)
    {
        if (Answer<Response10411>(message) is not { } answer) return;
        Add(ItemData.GODEQUIPBEST, answer.heavenElites);
        DivineGearResolved.Raise();
    }

    static void ResChipRecovery(ServerMessage message)
    {
        if (Answer<Response15862>(message) is not { } answer) return;
        Add(answer.id, answer.num);
        ChipsResolved.Raise();
    }

    static T? Answer<T>(ServerMessage message) where T : Message
    {
        if (message.Body<T>() is { } answer) return answer;
        Answered.Raise(true);
        return null;
    }

    static void Take(RecoveredRecord answer)
    {
        if (answer.addCopper != 0) Add(ItemData.COPPERID, answer.addCopper);
        foreach (var item in answer.itemList ?? []) Add(item.itemID, item.itemNum);
    }

    static void Add(uint item, uint count) => Data.RewardList.Add(new PropUnit { id = item, num = count });
}
