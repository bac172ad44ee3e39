namespace Bannerhall.Game;

/// <summary>A defense soul that the player owns.</summary>
public sealed partial class DefSoulUnit : ItemUnit
{
    /// <summary>The soul's own id, given by the server.</summary>
    public string defSoulID = "";

    public uint heroId, strengthenLv, strengthenExp, starsLv, awakenLv;

    /// <summary>Where it is worn.</summary>
    public DEFSOUL_POS Place => (DEFSOUL_POS)(config?.item_type ?? 0);
}

/// <summary>The player's defense souls.</summary>
public sealed partial class DefSoulData
{
    readonly Dictionary<string, DefSoulUnit> souls = new(StringComparer.Ordinal);

    public DefSoulUnit? GetDefSoulUnit(string uniqueId) => souls.GetValueOrDefault(uniqueId);

    /// <summary>The skill of the suit that a hero wears, the stronger one once all four souls have awakened; 0 without a suit.</summary>
    public int GetAwakenSkillByHeroID(HeroUnit hero)
    {
        const int PlacesOfSuit = 1000;
        if (hero.GetDefSoulSuitID() == 0 || hero.wearDefSoulList[0] is not { } soul || CfgMgr.Instance.GetMitamaSuitCfg((int)soul.id / PlacesOfSuit) is not { } suit) return 0;
        return Array.TrueForAll(hero.wearDefSoulList, static worn => worn!.awakenLv > 0) ? suit.skill_awaken : suit.skill;
    }

    public void Reset() => souls.Clear();
}

partial class GameDataMgr
{
    public DefSoulData defSoulData;
}
