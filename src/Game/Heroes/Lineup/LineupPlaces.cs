namespace Bannerhall.Game;

/// <summary>The line-up as screens show it: every place with its hero or the lock on it, then the heroes who have no place.</summary>
public static class LineupPlaces
{
    /// <summary>What stands in a place without a hero; less than 0 for a locked one.</summary>
    public const int Empty = 0, NeedsLevel = -1, NeedsGold = -2, NotThere = -3;

    /// <summary>Somebody else's line-up is being looked at.</summary>
    public static bool IsOfOther => ZORUR.GameDataMgr.teamData.playerID != 0;

    /// <summary>Whom the line-up screen looks at, if that is somebody else.</summary>
    public static OtherPlayer? Other
    {
        get
        {
            var id = ZORUR.GameDataMgr.teamData.playerID;
            return id == 0 ? null : Player.currentOtherPlayer is { } other && other.roleId == id ? other : ZORUR.GameDataMgr.arenaData.GetOtherPlayer(id);
        }
    }

    /// <summary>A new list each time. Who has no place has the location 0.</summary>
    public static List<PlayerData.FightingPos> Shown()
    {
        if (IsOfOther) return [.. (Other?.fightingArr ?? []).Select(static place => Entry(place.location, place.heroID < 0 ? NotThere : place.heroID))];
        var free = Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: false).Where(static hero => hero.state == HERO_STATE.HS_FREE);
        return
        [
            .. (Player.Fighting ?? []).Select(static place => Entry(place.location, place.heroID >= 0 ? place.heroID : LockOf(place.location))),
            .. free.Select(static hero => Entry(0, (int)hero.id)),
        ];
    }

    /// <summary>The server says only that a place is locked; why follows from its row.</summary>
    static int LockOf(uint location)
    {
        if (CfgMgr.Instance.GetHeroEmbattleCfg((int)location) is not { is_open: true } row) return NotThere;
        if (row.level >= 0 && Player.Level < row.level) return NeedsLevel;
        return row.costGold >= 1 ? NeedsGold : Empty;
    }

    static PlayerData.FightingPos Entry(uint location, int hero) => new() { location = location, heroID = hero };
}
