namespace Bannerhall.Game;

// Who leads, and the ways to other screens.
partial class TeamFaceMdt
{
    const int LeadsAlready = 70006, NewLeader = 70007, NotAllWorn = 10021, HelpTitle = 4825, HelpText = 370;

    static readonly Color skillOfOther = new(119 / 128f, 175 / 256f, 71 / 128f, 1);

    /// <summary>Who is to lead, while that waits for the server. A refused change leaves the old leader in his place.</summary>
    uint newLeader;

    /// <summary>The line-up was saved, here or from the list of heroes.</summary>
    public void updateCaptain()
    {
        if (newLeader != 0 && Player.Fighting is [{ heroID: var leader }, ..] && leader == newLeader) Say(NewLeader);
        else if (Player._SelectHero is { } placed) (Roster.CurSeleteHeroId, returnsTo) = (placed.id, 0);
        newLeader = 0;
        if (isOpen) UpdateHeroList();
    }

    /// <summary>The leader's mark and skill; for the other fighters the skill that they would lead with.</summary>
    void UpdateCaptianShow()
    {
        var place = strip.Places.FindIndex(entry => entry.heroID == _curHero?.id);
        var isFighter = place is >= 0 and < PlayerData.FIGHT_HERO_NUM;
        view.captain1_sp.Object.Active = place == 0;
        view.captain_sp.Object.Active = isFighter && place > 0 && IsOwn;
        view.CaptainSkill_txt.Text = isFighter && (place == 0 || IsOwn) ? _curHero!.GetDuizhangSkill()?.cfg?.SkillDes ?? "" : "";
        view.CaptainSkill_txt.Color = place == 0 ? Color.Green : skillOfOther;
    }

    /// <summary>The chosen hero and the leader change places.</summary>
    void OnClickSetCaptain()
    {
        if (_curHero is not { } hero) return;
        var places = strip.Places.FindAll(static entry => entry.location > 0);
        if (places[0].heroID == hero.id)
        {
            Say(LeadsAlready);
            return;
        }
        newLeader = hero.id;
        var leader = places[0].heroID;
        MsgHero.Instance.ReqHeroSaveLineup([.. places.Where(static place => place.heroID > 0).Select(place => new PlayerData.FightingPos
        {
            location = place.location, heroID = place.location == 1 ? (int)hero.id : place.heroID == hero.id ? leader : place.heroID,
        })]);
    }

    void OnTeamSelectButtonClick()
    {
        if (_curHero is not { } hero) return;
        Player._curHeroIndex = strip.Places.FindLastIndex(entry => entry.heroID == hero.id);
        Player._curHero = hero;
        Screens.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Change);
    }

    void OnClickHeroModelBtn() => OpenHero(HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_shengji);

    void OpenHero(HeroInfoFaceMdt.HeroInfoPanelToggle page)
    {
        if (!IsOwn || _curHero is not { } hero) return;
        Roster.CurIndexTogger = page;
        Screens.OpenHeroInfoFace();
    }

    void OnClickHeroFateBtn()
    {
        if (!IsOwn || _curHero is not { } hero) return;
        HeroChipInfoMdt.heroType = HeroType.hero;
        Roster.CurSeleteHeroId = hero.id;
        Screens.OpenHeroChipInfoFace();
    }

    void OnClickStrengMastBtn()
    {
        if (CanEnterStrengthMasterPanel()) Screens.OpenEquipStrengMasterFace();
        else Say(NotAllWorn);
    }

    /// <summary>All four pieces of equipment are worn, or both treasures.</summary>
    bool CanEnterStrengthMasterPanel()
    {
        const int Equipment = 4;
        return _curHero is { } hero && (hero.wearEquip[..Equipment].All(IsWorn) || hero.wearEquip[Equipment..].All(IsWorn));

        static bool IsWorn(string? piece) => !string.IsNullOrEmpty(piece);
    }

    static void OnClickLookAttIntroduceBtn() => Screens.OpenHelpFace(Text(HelpTitle), Text(HelpText));
}
