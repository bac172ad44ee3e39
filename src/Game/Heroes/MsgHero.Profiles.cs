namespace Bannerhall.Game;

// Other players with their line-ups: "GET_OTHEE_PLAYER_DATA" says that PlayerData.currentOtherPlayer has been filled.
partial class MsgHero
{
    public void ReqCheckPlayerInfo(uint roleID) => Send(new Request10033 { roleID = roleID });
    public void ReqCheckCrossAreaPlayerInfo(string roleIndex) => Send(new Request16018 { roleIndex = roleIndex });
    public void Req16027(string roleIndex) => Send(new Request16027 { roleIndex = roleIndex });

    void ListenForProfiles()
    {
        On<Response10033>(ResCheckPlayerInfo);
        On<Response16018>(ResCheckCrossAreaPlayerInfo);
        On<Response16027>(Res16027);
    }

    /// <summary>A battle has begun meanwhile, with somebody else: he stays the opponent, and nobody waits for this one any more.</summary>
    static bool IsTooLate => ZORUR.LevelMgr.IsLeaving;

    static void ResCheckPlayerInfo(ServerMessage message)
    {
        if (message.code != 0 || IsTooLate) return;
        if (message.Body<Response10033>() is { } profile) TakeProfile(profile, isOfOtherServer: false);
        ProfileTold.Raise((message.self as Request10033)?.roleID);
    }

    static void ResCheckCrossAreaPlayerInfo(ServerMessage message)
    {
        if (message.Body<Response16018>() is not { } profile || IsTooLate) return;
        TakeProfile(profile, isOfOtherServer: true);
        ProfileTold.Raise((message.self as Request16018)?.roleIndex);
    }

    static void Res16027(ServerMessage message)
    {
        if (message.Body<Response16027>() is not { } profile || IsTooLate) return;
        Player.currentOtherPlayer = new OtherPlayer
        {
            roleId = profile.roleID, name = profile.name ?? "", icon = profile.icon ?? "", lv = profile.lv, vipLv = profile.vipLv,
            unionName = profile.unionName ?? "", power = profile.power, robLogs = profile.logInfoList ?? [],
        };
        ProfileTold.Raise((message.self as Request16027)?.roleIndex);
    }

    internal static void TakeProfile(ProfileRecord profile, bool isOfOtherServer)
    {
        var places = profile.fightingList ?? [];
        var other = Player.currentOtherPlayer = new OtherPlayer
        {
            roleId = profile.roleID, name = profile.name ?? "", icon = profile.icon ?? "", lv = profile.lv, exp = profile.exp, vipLv = profile.vipLv,
            unionName = profile.unionName ?? "", uPower = profile.power, power = profile.power,
            fightingArr = [.. places.Select(static place => new PlayerData.FightingPos { location = place.location, heroID = place.heroID })],
        };
        foreach (var place in places)
            if (place.heroID > 0) other.fightingDic[place.heroID] = new OtherPlayer.Fighting { heroID = place.heroID, location = place.location };
        foreach (var record in profile.heroList ?? [])
            if (Roster.IsHaveHeroInCfg(record.heroID))
                Refill(other.heroInfoDic[record.heroID] = new HeroUnit(record.heroID) { IsForeign = true }, record, places, isOfOtherServer);
    }

    /// <summary>One of the player's heroes as a mode of its own knows him, at the place that his record names.</summary>
    internal static HeroUnit HeroOf(ShownHeroRecord record)
    {
        var hero = new HeroUnit(record.heroID) { location = record.location };
        Refill(hero, record);
        return hero;
    }

    /// <summary>Takes over a whole hero as a mode of its own knows him. His place in the line-up stays.</summary>
    internal static void Refill(HeroUnit hero, ShownHeroRecord record) =>
        Refill(hero, record, [new() { heroID = (int)record.heroID, location = hero.location }], isOfOtherServer: false);

    /// <summary>The player's own heroes know their pets by who follows whom: a copy would go on fighting when the pet has left.</summary>
    static void TakePet(HeroUnit hero, ShownHeroRecord record)
    {
        if (hero == Roster.GetHeroUnit(hero.id)) return;
        hero.wearPet = record.petInfo is { } pet ? new PetUnit(record.petID ?? "", pet.petItemID) : null;
        hero.wearPet?.Assin(record.petInfo);
    }

    static void Refill(HeroUnit hero, ShownHeroRecord record, FightingRecord[] places, bool isOfOtherServer)
    {
        TakeInfo(hero, record);
        hero.location = isOfOtherServer ? record.location : places.LastOrDefault(place => place.heroID == record.heroID)?.location ?? 0;
        TakeSkills(hero, record.skillList);
        TakeAttributes(hero, record.attInfo);
        if (isOfOtherServer) TakeWornIds(hero, record);
        else
        {
            (hero.armyLevel, hero.armyOfficial, hero.heroAdvanced) = (record.armyLevel, record.armyOfficial, record.heroAdvanced);
            TakePet(hero, record);
            foreach (var soul in record.defSoulList ?? [])
            {
                var worn = new DefSoulUnit
                {
                    id = soul.itemID, defSoulID = soul.defSoulID, strengthenLv = soul.strengthLv, strengthenExp = soul.strengthExp,
                    starsLv = soul.starLv, awakenLv = soul.awakenLv, heroId = soul.heroID,
                };
                if (worn.Place is >= DEFSOUL_POS.ET_ONE and <= DEFSOUL_POS.ET_FOUR) hero.AssinDefSoulData(worn, worn.Place);
            }
        }
        foreach (var piece in record.equipList ?? [])
        {
            var worn = new EquipUnit
            {
                id = piece.itemID, equipId = piece.equipID, heroId = piece.heroID, strengthenLv = piece.strengthenLevel, refineLv = piece.refineLevel,
                strengthenCurExp = piece.strengthenValue, refineCurExp = piece.refineValue, state = piece.state, starsLv = piece.starLevel,
            };
            if (worn.EquipType is >= EQUIP_TYPE.ET_WEAPON and <= EQUIP_TYPE.ET_RIGHT) hero.AssinEquipData(worn, worn.EquipType);
        }
    }
}
