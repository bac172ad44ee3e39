namespace Bannerhall.Game;

/// <summary>The player's formations, as the server last told them.</summary>
public sealed class EmbattleData
{
    /// <summary>The formation that the screen begins with.</summary>
    public int curEmbattleIndex;

    /// <summary>Null until the server has told them for the first time.</summary>
    public List<EmbattlePosition>? embattleList { get; private set; }

    public List<EmbattlePosition>? GetEmbattleList() => embattleList;
    public void ClearEmbattleList() => embattleList?.Clear();

    public void AddEmbattleList(EmbattlePosition unit)
    {
        embattleList ??= [];
        if (!embattleList.Contains(unit)) embattleList.Add(unit);
    }

    public EmbattlePosition? GetEmbattlePosition(int id) => embattleList?.Find(formation => formation.embattleID == id);

    public EmbattleNode? GetEmbattleNodeItemById(int embattleId, int nodeId) =>
        embattleList?.Where(formation => formation.embattleID == embattleId).Select(formation => formation.GetNode(nodeId))
            .FirstOrDefault(static node => node != null);

    /// <summary>Whether some node of any formation can be raised.</summary>
    public bool NotifyEmbattle() => IsOpen(Function.Formations) && CfgMgr.Instance.GetEmbattleCfgDic().Values.Any(NotifyEmbattle);

    /// <summary>Whether some node of a formation can be raised.</summary>
    public bool NotifyEmbattle(JSCEmbattleCfg embattleCfg) => IsOpen(Function.Formations) && !embattleCfg.IsAbove(Player.Level) && embattleCfg.NodeIds.Any(id =>
        CfgMgr.Instance.GetEmbattleNodeCfg(id) is { } row && GetEmbattleNodeItemById(embattleCfg.id, id) is { } node && !IsUnLock(embattleCfg, row)
            && IsUpLevel(row, node));

    /// <summary>True while the node waits for others to be raised first.</summary>
    public bool IsUnLock(JSCEmbattleCfg embattleCfg, JSCEmbattleNodeCfg embattleNodeCfg) =>
        embattleNodeCfg.Needs.Exists(need => !(GetEmbattleNodeItemById(embattleCfg.id, need.Node)?.nodeLevel >= need.Level));

    public bool IsUpLevel(JSCEmbattleNodeCfg? embattleNodeCfg, EmbattleNode? embattleNode) =>
        embattleNodeCfg != null && embattleNode != null && embattleNode.nodeLevel < embattleNodeCfg.addtimes
            && embattleNodeCfg.IsPaidBy(Player.TrigramNote, embattleNode.nodeLevel);
}

public sealed class EmbattlePosition
{
    public uint embattleID;

    /// <summary>The formation is complete and its own bonuses count.</summary>
    public bool IsLock;
    public List<EmbattleNode> embattleNodeList = [];

    public EmbattleNode? GetNode(int id) => embattleNodeList.Find(node => node.embattleNodeID == id);

    public void ReSetData()
    {
        IsLock = false;
        foreach (var node in embattleNodeList) node.nodeLevel = 0;
    }

    public void AddNodeLevel(int nodeId)
    {
        foreach (var node in embattleNodeList)
            if (node.embattleNodeID == nodeId) node.nodeLevel++;
    }
}

public sealed class EmbattleNode
{
    public uint embattleNodeID;
    public int nodeLevel;
}

partial class GameDataMgr
{
    public EmbattleData embattleData;
}
