namespace Bannerhall.Game;

/// <summary>Divine weapons grow. A refused step changes nothing and raises no event.</summary>
public sealed class MsgGodEquip : Handler<MsgGodEquip>
{
    public static readonly GameEvent Awakened = new(PanelEventID.EV_GODEQUIP_AWAKEN);
    public static readonly GameEvent Refined = new(PanelEventID.EV_GODEQUIP_REFINE);
    public static readonly GameEvent RefiningKept = new(PanelEventID.EV_GODEQUIP_REFINESURE);
    public static readonly GameEvent RefiningTold = new(PanelEventID.EV_GODEQUIP_REFINEINFO);
    public static readonly GameEvent Strengthened = new(PanelEventID.EV_GODEQUIP_STRENG);

    public void Init()
    {
        On<Response10401>(ResStreng);
        On<Response10403>(ResAwaken);
        On<Response10405>(ResRefineInfo);
        On<Response10407>(ResRefine);
        On<Response10409>(ResRefineSure);
        ZEventCenter.AddEventListener(MsgHero.ListTold, AskForFighters);
        ZEventCenter.AddEventListener(MsgHero.LineupSaved, AskForFighters);
    }

    public void ReqStreng(uint heroId, uint levels) => Send(new Request10401 { heroID = heroId, upLv = levels });
    public void ReqAwaken(uint heroId) => Pay(new Request10403 { heroID = heroId });
    public void ReqRefineInfo(uint heroId, bool isDropped = false) => Send(new Request10405 { heroID = heroId, isDropped = isDropped ? 1u : 0 });

    /// <param name="type">The grade, from 1.</param>
    public void ReqRefine(uint type, uint heroId, uint times) => Send(new Request10407 { type = type, heroID = heroId, times = times });

    public void ReqRefineSure(uint heroId) => Send(new Request10409 { heroID = heroId });

    /// <summary>Whether their weapons can be refined further is told by a red point.</summary>
    void AskForFighters()
    {
        foreach (var hero in Roster.GetHeroListFighting())
            if (hero.godEquipUnit is { awakenLv: > 0 }) ReqRefineInfo(hero.id);
    }

    static void ResStreng(ServerMessage message)
    {
        if (message.Body<Response10401>() is not { } answer || Asked(message) is not { } weapon) return;
        (weapon.strengthLv, weapon.curStrengExp) = ((int)answer.curLv, answer.curExp);
        weapon.UpdateData();
        Strengthened.Raise();
    }

    /// <summary>The new level comes with the hero.</summary>
    static void ResAwaken(ServerMessage message)
    {
        if (message.code == 0) Awakened.Raise();
    }

    static void ResRefineInfo(ServerMessage message)
    {
        if (message.Body<Response10405>() is not { } answer || Asked(message) is not { } weapon) return;
        Take(weapon, answer);
        if (!weapon.isRefine && answer.waiting is { } changes) Offer(weapon, changes);      // left when the game ended
        RefiningTold.Raise();
    }

    static void ResRefine(ServerMessage message)
    {
        if (message.Body<Response10407>() is not { } answer || Asked(message) is not { } weapon) return;
        Offer(weapon, answer.InOrder());
        Refined.Raise();
    }

    static void Offer(GodEquipUnit weapon, int[] changes)
    {
        weapon.ResetRefineAttListSort();
        for (var i = 0; i < changes.Length; i++) weapon.refineAttList[i].refineAddValue = changes[i];
        weapon.isRefine = true;
    }

    static void ResRefineSure(ServerMessage message)
    {
        if (message.Body<Response10409>() is not { } answer || Asked(message) is not { } weapon) return;
        weapon.isRefine = false;
        Take(weapon, answer);
        RefiningKept.Raise();
    }

    static void Take(GodEquipUnit weapon, RefineRecord record)
    {
        weapon.ResetRefineAttListSort();
        var values = record.InOrder();
        for (var i = 0; i < values.Length; i++) weapon.refineAttList[i].refineAttValue = (int)values[i];
        weapon.UpdateData();
    }

    /// <summary>No answer names its hero: the request does.</summary>
    static GodEquipUnit? Asked(ServerMessage message) =>
        message.self is DivineWeaponRequest ask ? ZORUR.GameDataMgr.godEquipData.GetGodEquipUnitByHeroID(ask.heroID) : null;
}
