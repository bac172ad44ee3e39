namespace Bannerhall.Game;

// The line-up.
partial class MsgHero
{
    public void ReqHeroSaveLineup(PlayerData.FightingPos[] fighting) =>
        Send(new Request10305 { fightingList = [.. fighting.Select(static place => new FightingRecord { location = place.location, heroID = place.heroID })] });

    public void ReqBuyHeroSlot(uint slot) => Send(new Request10335 { location = slot });

    void ListenForLineup()
    {
        On<Response10305>(ResHeroSaveLineup);
        On<Response10335>(ResBuyHeroSlot);
    }

    void ResHeroSaveLineup(ServerMessage message)
    {
        if (message.Body<Response10305>() is not { fightingList: { } saved }) return;
        var places = Player.Fighting ?? [];
        for (var i = 0; i < Math.Min(saved.Length, places.Length); i++) (places[i].location, places[i].heroID) = (saved[i].location, saved[i].heroID);
        if (Screens.heroFaceMdt is { } list) list.updateState = true;
        Screens.teamFaceMdt?.updateCaptain();
        ReqHeroOnline(isLogin: false);
        foreach (var change in new GameEvent[] { LineupSaved, SlotFilled, SlotEmptied, HeroFaceMdt.PowerHidden }) change.Raise();
    }

    static void ResBuyHeroSlot(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request10335 ask) return;
        if (Player.Fighting?.ElementAtOrDefault((int)ask.location - 1) is { } place) place.heroID = 0;
        SlotBought.Raise();
    }
}
