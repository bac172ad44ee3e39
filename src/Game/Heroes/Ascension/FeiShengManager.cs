namespace Bannerhall.Game;

/// <summary>Who can be won by ascending, in two lists.</summary>
public sealed class FeiShengManager
{
    readonly List<int> haveFeishengHeroId = [];

    /// <summary>The heroes of one list; those whose ascension is open come first.</summary>
    public List<PlayerData.FightingPos> GetHeroSlotList(int feishengType) =>
    [
        .. CfgMgr.Instance.GetHerosCfgDic().Values.Where(row => row.feishengType == feishengType).OrderBy(static row => row.feishengOpen == 1 ? 0 : 1)
            .Select(static row => new PlayerData.FightingPos { location = 0, heroID = row.id }),
    ];

    public void SetHaveHeroId(int[] heroIds)
    {
        haveFeishengHeroId.Clear();
        haveFeishengHeroId.AddRange(heroIds);
    }

    public bool IsFeisheng(int heroId) => haveFeishengHeroId.Contains(heroId);
}

partial class GameDataMgr
{
    public FeiShengManager feishengManager;
}
