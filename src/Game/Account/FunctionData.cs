namespace Bannerhall.Game;

/// <summary>Tells which functions of the game the player has unlocked.</summary>
public sealed partial class FunctionData
{
    const int PassedStageFunction = 111, PassedStage = 1030;
    const int ClosedForAll = 100001, NeedsLevel = 127, NeedsUnionLevel = 153, NeedsVip = 152, Or = 50115;

    /// <param name="isTip">Tells the player why not.</param>
    public bool IsOpenFunction(int id, bool isTip = false)
    {
        if (CfgMgr.Instance.GetFunctionCfg(id) is not { } row) return true;
        if (row.isClose == 1) return Refuse(isTip, () => JSUtil.FormatUIString(ClosedForAll));
        if (row is { level: 0, unionlv: 0, VipLv: 0 }) return true;
        if (id == PassedStageFunction) return Features.Ask("levelData.IsPassLevel", PassedStage) ?? false;

        var player = ZORUR.GameDataMgr.playerData;
        (int Needed, uint Has, int TextId)[] limits = [(row.level, player.Level, NeedsLevel), (row.unionlv, player.Unionlv, NeedsUnionLevel), (row.VipLv, player.VipLevel, NeedsVip)];
        if (row.isAndOr)
        {
            var counting = limits.Where(static limit => limit.Needed > 0).ToArray();
            if (counting.Any(IsReached)) return true;
            return Refuse(isTip, () => row.locktips != "" ? row.locktips : string.Join(JSUtil.FormatUIString(Or), counting.Select(Text)));
        }
        foreach (var limit in limits)
            if (!IsReached(limit)) return Refuse(isTip, () => row.locktips != "" ? row.locktips : Text(limit));
        return true;
    }

    static bool IsReached((int Needed, uint Has, int) limit) => limit.Needed < 0 || limit.Has >= limit.Needed;
    static string Text((int Needed, uint, int TextId) limit) => JSUtil.FormatUIString(limit.TextId, limit.Needed);

    static bool Refuse(bool isTip, Func<string> why)
    {
        if (isTip) FloatTextMgr.Show(why());
        return false;
    }
}

partial class GameDataMgr
{
    public FunctionData functionData;
}
