namespace Bannerhall.Game;

/// <summary>
/// What the line-up would miss, substitutes and reinforcements too: what makes one of them stronger, and what the next step of something that they have
/// takes. One tap puts none of it in, and no red point leads to where it would be used up; whoever puts it in by hand hears of it. Of equal things only as
/// many are missed as there is use for.
/// </summary>
public static class TeamNeeds
{
    const int UseThoseToo = 40910, ChooseByHand = 40911;

    static List<HeroUnit> Team => Roster.GetHeroListPlaced();

    /// <summary>Pieces and treasures. A copy of what a fighter wears is its next star, or refines it.</summary>
    public static List<EquipUnit> Missed(IEnumerable<EquipUnit> given)
    {
        var (gone, team) = (given.ToHashSet(), Team);
        return [.. gone.Where(static piece => piece.EquipType <= EQUIP_TYPE.ET_RIGHT).GroupBy(static piece => piece.id).SelectMany(same =>
        {
            var copies = Best(ZORUR.GameDataMgr.equipData.GetEquipListByIteamID(same.Key).Where(static piece => piece.heroId == 0), gone,
                static piece => (piece.strengthenLv, piece.refineLv, piece.starsLv));
            var worn = team.Count(hero => EquipData.PowerGained(hero, copies[0]) > 0);
            var steps = team.SelectMany(static hero => EquipData.GetHeroEquipList(hero.id)).Where(piece => piece.id == same.Key)
                .Sum(CopiesForNext);
            return copies.Take(worn).Concat(copies.Skip(worn).Where(static piece => piece.IsPlain).Take(steps));
        }).Where(gone.Contains)];
    }

    /// <summary>Copies that nobody of the line-up would rather wear: a star and refining may use them up.</summary>
    public static int Unworn(List<EquipUnit> copies) =>
        copies.Count == 0 ? 0 : Math.Max(0, copies.Count - Team.Count(hero => EquipData.PowerGained(hero, copies[0]) > 0));

    /// <summary>The pets that the line-up would rather have, and those that make the stars of a pet that follows one, or on which something was spent.</summary>
    public static List<PetUnit> Missed(IEnumerable<PetUnit> given)
    {
        var (gone, all, team) = (given.ToHashSet(), ZORUR.GameDataMgr.petsData.petList, Team);
        var free = Best(all.Where(static pet => pet.PetState == PET_STATE.PS_FREE), gone, static pet => pet.Power);
        List<PetUnit> forStars = [.. all.Where(pet => pet.IsGrowUp || team.Exists(hero => hero.id == pet.FollowHeroId))
            .GroupBy(static pet => pet.ItemId)
            .SelectMany(same => free.Where(pet => pet.ItemId == same.Key && !pet.IsGrowUp).Take(same.Sum(PetsForStars)))];
        var weakest = team.Select(hero => all.Find(pet => pet.FollowHeroId == hero.id)?.Power ?? 0).Order();
        var following = free.Except(forStars).Zip(weakest).Where(static it => it.First.Power > it.Second).Select(static it => it.First);
        return [.. forStars.Concat(following).Where(gone.Contains)];
    }

    /// <summary>Defence souls. Any with as many stars as one that a fighter wears makes that one's next.</summary>
    /// <param name="raised">The soul that they are for, if any.</param>
    public static List<DefSoulUnit> Missed(IEnumerable<DefSoulUnit> given, DefSoulUnit? raised = null)
    {
        var (gone, team) = (given.ToHashSet(), Team);
        var free = Best(ZORUR.GameDataMgr.defSoulData.Spare, gone, static soul => (soul.starsLv, soul.strengthenLv));
        List<DefSoulUnit> worn = [.. free.Where(static soul => soul.IsOrdinary).GroupBy(static soul => soul.id)
            .SelectMany(same => same.Take(team.Count(hero => DefSoulData.PowerGained(hero, same.First()) > 0)))];
        var forStars = raised is { heroId: not 0 } ? [] : team.SelectMany(static hero => DefSoulData.GetHeroDefSoulList(hero.id))
            .Where(static soul => !soul.HasAllStars).GroupBy(static soul => soul.starsLv)
            .SelectMany(same => free.Where(soul => soul.starsLv == same.Key && !soul.IsDeveloped && soul != raised).Except(worn)
                .Take(same.Max(static soul => soul.nextStarCfg?.need_num ?? 0)));
        return [.. worn.Concat(forStars).Where(gone.Contains)];
    }

    /// <summary>Fate stones: the best of each kind for every page that is open. No red point asks for any for reinforcements.</summary>
    public static List<RuneUnit> Missed(IEnumerable<RuneUnit> given)
    {
        var (gone, stones) = (given.ToHashSet(), ZORUR.GameDataMgr.mingGeData);
        var free = stones.GetFreeRuneList();
        List<RuneUnit> missed = [];
        foreach (var hero in Roster.GetHeroListAllFighting())
        {
            var worth = HeroData.WorthTo(hero);
            for (var page = 1; page <= FateStoneRules.Pages; page++)
            {
                List<int> places = [.. FateStoneRules.SlotsOf(page).Where(MingGeData.IsSlotOpen)];
                var worn = places.Select(slot => stones.GetRuneUnit(hero.runeList[slot])).OfType<RuneUnit>();
                // What is there already stays where others are no better.
                var best = worn.Concat(free.OrderBy(gone.Contains)).OrderByDescending(Worth).DistinctBy(static stone => stone.Kind)
                    .Take(places.Count).Where(static stone => stone.IsFree).ToList();
                missed.AddRange(best);
                free.RemoveAll(best.Contains);
            }

            double Worth(RuneUnit stone) => worth(stone.upCfg?.Attributes.Select(static it => new GearGains.Gain(it.Key, it.Amount, 0)) ?? []);
        }
        return [.. missed.Where(gone.Contains)];
    }

    /// <summary>How many of a hero's chips nobody of the line-up would miss.</summary>
    public static long SpareChips(PropUnit chip) => Math.Max(0, chip.num - Roster.ChipsToSave((uint)chip.HeroId));

    /// <summary>Whether a divine weapon of the line-up would lack chips for its awakenings if so many were taken.</summary>
    public static bool AwakensWith(PropUnit chip, int taken) =>
        Team.Where(hero => hero.godEquipUnit?.Chip == chip.id).Sum(static hero => hero.godEquipUnit!.ChipsToAwaken) > chip.num - taken;

    /// <summary>Who has put in by hand what would be missed is asked first.</summary>
    public static void AskFirst(IEnumerable<string> missed, Action act)
    {
        if (Named(missed) is { Length: > 0 } names)
            Screens.OpenDialogFace(Text(UseThoseToo, names), DialogType.Cancel_Sure, [act]);
        else act();
    }

    /// <summary>Each name once, and no more than fit on a line.</summary>
    public static string Named(IEnumerable<string> things)
    {
        const int most = 3;
        List<string> names = [.. things.Distinct()];
        return string.Join('、', names.Take(most)) + (names.Count > most ? "等" : "");
    }

    /// <summary>One tap has found nothing to put in.</summary>
    /// <param name="isAnyThere">There is something, but it is precious or would be missed.</param>
    /// <param name="none">The text for a player who has nothing at all.</param>
    public static void SayNothing(bool isAnyThere, int none) => Say(isAnyThere ? ChooseByHand : none);

    /// <summary>The best first. Of equal ones those that stay come before those that are given away.</summary>
    static List<T> Best<T, TWorth>(IEnumerable<T> free, HashSet<T> gone, Func<T, TWorth> worth) => [.. free.OrderByDescending(worth).ThenBy(gone.Contains)];

    static int CopiesForNext(EquipUnit worn) => worn.IsTreasure
        ? worn.nextTreasureRefineCfg == null ? 0 : Math.Max(1, worn.treasureRefineCfg?.cost_2 ?? 0)      // the first levels take none yet
        : worn.equipStarsNextCfg != null && worn.isHaveUpstars() && IsOpen(Function.EquipmentStars)
            ? worn.equipStarsCfg?.costthis ?? 0 : 0;

    static int PetsForStars(PetUnit pet) => Enumerable.Range((int)pet.StarLv, Math.Max(0, PetsData.PET_MAX_STAR_LV - (int)pet.StarLv))
        .Sum(star => CfgMgr.Instance.GetPetUpStarCfg(pet.GetStarUpCfgId((uint)star))?.cost_num2 ?? 0);
}
