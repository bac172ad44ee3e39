namespace Bannerhall.Game;

public enum RecommendTeamType { NONE, Level1, Level2, Level3, Level4 }

/// <summary>Which recommended line-ups have been rewarded. One whose four heroes are all here can be.</summary>
public sealed class RecommendTeamData
{
    public const int NotYet = 0, Claimable = 1, Claimed = 2;

    /// <summary>Null until the server has told.</summary>
    public List<uint>? recommendHeroGetRecord;

    public bool IsTold => recommendHeroGetRecord != null;

    public bool IsReceive(int recommendId) => recommendHeroGetRecord?.Contains((uint)recommendId) ?? false;

    /// <returns>0 not yet, 1 claimable, 2 claimed.</returns>
    public int IsRecommend(JSCRecommendheroCfg row) =>
        IsReceive(row.id) ? Claimed : row.Heroes.All(static hero => Roster.IsHaveHero((uint)hero)) ? Claimable : NotYet;

    public bool IsRecommendTeam(RecommendTeamType level) => GetRecommendheroCfgListByType((int)level).Exists(row => IsRecommend(row) == Claimable);
    public bool IsNotify() => Enumerable.Range((int)RecommendTeamType.Level1, 4).Any(level => IsRecommendTeam((RecommendTeamType)level));
    public List<JSCRecommendheroCfg> GetRecommendheroCfgListByType(int level) =>
        [.. CfgMgr.Instance.GetRecommendheroCfgDic().Values.Where(row => row.group == level).OrderBy(static row => row.id)];
}

partial class GameDataMgr
{
    public RecommendTeamData recommendTeamData;
}

/// <summary>Asks for the recommended line-ups that were rewarded, and claims the reward of one.</summary>
public sealed class MsgRecommendTeam : Handler<MsgRecommendTeam>
{
    public static readonly GameEvent Told = new(PanelEventID.RECOMMENDTEAM_12081);

    static RecommendTeamData Data => ZORUR.GameDataMgr.recommendTeamData;

    public void Init()
    {
        On<Response14201>(Res14201);
        On<Response14203>(Res14203);
    }

    public bool Req14201() => Sent(new Request14201());

    /// <param name="id">The line-up's.</param>
    public void Req14203(uint id) => Claim(new Request14203 { giftID = id });

    static void Res14201(ServerMessage message)
    {
        if (message.code != 0) return;
        Data.recommendHeroGetRecord = [.. message.Body<Response14201>()?.recommendHeroGetRecord ?? []];
        Told.Raise();
    }

    /// <summary>What is claimed now is asked for when the player has seen what he got.</summary>
    static void Res14203(ServerMessage message)
    {
        if (message.code != 0) return;
        Prizes.Show(message.Body<Response14203>()?.itemList, static () => Instance.Req14201());
    }
}
