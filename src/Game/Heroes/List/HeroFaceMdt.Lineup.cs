namespace Bannerhall.Game;

// Placing heroes: a working copy of the line-up, saved as soon as it differs.
partial class HeroFaceMdt
{
    const int FirstPlaceEmpty = 10024;

    readonly List<TeamSlot> slotList = [];

    /// <summary>A hero has his place, and the server has still to say so: another one tapped now would get a place, too.</summary>
    bool isSaving;

    /// <summary>The slot's location; 0 when the hero stands nowhere.</summary>
    public uint IsHaveHeroBySlot(uint id) => id == 0 ? 0 : slotList.Find(slot => slot.SlotState == id)?.SlotLocation ?? 0;

    /// <summary>Starts a change of the line-up with the hero that was tapped.</summary>
    public void ResOnClickSelectHeroBtn(HeroUnit hero)
    {
        if (isSaving) return;
        TakeSlots();      // who leads may have been told only now
        Player._SelectHero = hero;
        updateState = false;
        ZEventCenter.AddEventListener(HeroData.DetailsTold, ResGetHeroInfo);
        Roster.GetHeroUnitSer(hero.id);
    }

    /// <summary>Saves the line-up and closes when that is done; closes at once when nothing has changed.</summary>
    public void SaveTeam()
    {
        var places = Player.Fighting ?? [];
        if (slotList.Select(static slot => slot.SlotState).SequenceEqual(places.Select(static place => place.heroID)))
        {
            updateState = true;
            Screens.CloseHeroFace();
            return;
        }
        if (slotList is not [{ SlotState: > 0 }, ..])
        {
            updateState = true;
            Say(FirstPlaceEmpty);
            return;
        }
        isSaving = true;
        ZEventCenter.AddEventListener(MsgHero.AllTold, ResSaved);
        MsgHero.Instance.ReqHeroSaveLineup([.. slotList.Where(static slot => slot.SlotState > 0)
            .Select(static slot => new PlayerData.FightingPos { location = slot.SlotLocation, heroID = slot.SlotState })]);
    }

    /// <summary>The server has refused: everybody stands where he stood, and the player may choose again.</summary>
    void GiveUpChange()
    {
        StopWaiting();
        Refresh();
    }

    void StopWaiting()
    {
        ZEventCenter.RemoveEventListener(HeroData.DetailsTold, ResGetHeroInfo);
        ZEventCenter.RemoveEventListener(MsgHero.AllTold, ResSaved);
        (updateState, isSaving) = (true, false);
    }

    /// <summary>The line-up opens anew, and no longer waits for whom the player was choosing. When he comes back here he grows his heroes.</summary>
    public void EndPlacing()
    {
        if (Mode is FaceStateEnum.Change or FaceStateEnum.Add) Mode = FaceStateEnum.Strengthen;
    }

    static void ResSaved()
    {
        ZEventCenter.RemoveEventListener(MsgHero.AllTold, ResSaved);
        Screens.CloseHeroFace();
    }

    void ResGetHeroInfo(HeroUnit? chosen)
    {
        if (chosen != null && chosen != Player._SelectHero) return;      // another screen has asked for him
        ZEventCenter.RemoveEventListener(HeroData.DetailsTold, ResGetHeroInfo);
        if (chosen == null) return;
        Player._SelectHero = chosen;
        var (old, present) = (SlotOf(Player._curHero), SlotOf(chosen));
        if (Mode == FaceStateEnum.Change && old != null)
        {
            if (present != null) present.SlotState = old.SlotState;
            old.SlotState = (int)chosen.id;
            SaveTeam();
        }
        else if (present == null && slotList.Find(static slot => slot.SlotState == 0) is { } empty) empty.AddHero((int)chosen.id);
        else updateState = true;
    }

    TeamSlot? SlotOf(HeroUnit? hero) => hero == null ? null : slotList.Find(slot => slot.SlotState == hero.id);

    void TakeSlots()
    {
        slotList.Clear();
        slotList.AddRange((Player.Fighting ?? []).Select(static place => new TeamSlot(place.location, place.heroID)));
    }

    /// <summary>Who stands on the side that is being changed goes to the end of the list, and who is best for the place to its beginning.</summary>
    void MarkPlaced()
    {
        foreach (var hero in Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: true)) hero.hideBattleOrHelpState = 0;
        if (Mode is not (FaceStateEnum.Change or FaceStateEnum.Add)) return;
        var places = Player.Fighting ?? [];
        for (var i = 0; i < places.Length && places[i].heroID > 0; i++)
            if (Roster.GetHeroUnit((uint)places[i].heroID) is { } hero)
                hero.hideBattleOrHelpState =
                    Mode == FaceStateEnum.Add || i < PlayerData.FIGHT_HERO_NUM == Player._curHeroIndex < PlayerData.FIGHT_HERO_NUM ? -1 : 0;
        if (Mode == FaceStateEnum.Change && Roster.Substitute is { } better && better.Placed == Player._curHero) better.Waiting.hideBattleOrHelpState = 1;
        if (Mode == FaceStateEnum.Add) Roster.ForEmptyPlace?.hideBattleOrHelpState = 1;
    }
}
