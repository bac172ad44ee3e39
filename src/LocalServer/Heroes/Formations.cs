using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// The formations.
partial class Player
{
    const int FirstFormation = 1;

    /// <summary>Levels of the nodes that have been raised.</summary>
    public Dictionary<int, int> FormationNodes { get; set; } = [];

    /// <summary>Where the player raised a node last.</summary>
    public int Formation { get; set; } = FirstFormation;
}

/// <summary>Formations are raised node by node for trigram notes. One whose nodes have all been raised is complete and gives more.</summary>
sealed class Formations : Feature
{
    [Route]
    Response10701 Tell(Request10701 ask, Player player) => new()
    {
        curEmbattleIndex = player.Formation,
        embattleList = [.. World.Tables.All<JSCEmbattleCfg>().Values.Select(row => new Response10701.EmbattlePosition
        {
            embattleID = (uint)row.id, isActivated = IsComplete(player, row) ? 1u : 0u,
            embattleNodeList = [.. row.NodeIds.Select(node => new EmbattleNodeRecord { embattleNodeID = (uint)node, nodeLevel = LevelOf(player, node) })],
        })],
    };

    [Route]
    Response10707 Raise(Request10707 ask, Player player)
    {
        var (formation, id) = (Open(player, ask.embattleID), (int)ask.embattleNodeID);
        Refuse.Unless(formation.NodeIds.Contains(id), Code.BadRequest);
        var (node, level) = (World.Tables.Find<JSCEmbattleNodeCfg>(id)!, LevelOf(player, id));
        Refuse.If(level >= node.addtimes, Code.AtItsEnd);
        Refuse.Unless(node.Needs.TrueForAll(need => LevelOf(player, need.Node) >= need.Level), Code.NeedsMore);
        player.Pay(((int)ItemData.TRIGTAMNOTE, node.PriceAfter(level)));
        player.FormationNodes[id] = level + 1;
        player.Formation = formation.id;
        return new() { embattleID = ask.embattleID, isActivated = IsComplete(player, formation) ? 1u : 0u };
    }

    /// <summary>Gives back every note that was paid.</summary>
    [Route]
    Response10705 Reset(Request10705 ask, Player player)
    {
        var formation = Open(player, ask.embattleID);
        var paid = formation.NodeIds.Sum(id => World.Tables.Find<JSCEmbattleNodeCfg>(id) is { } node
            ? Enumerable.Range(0, LevelOf(player, id)).Sum(node.PriceAfter)
            : 0);
        Refuse.If(paid == 0, Code.BadRequest);
        player.Pay((formation.recostid, formation.recost));
        foreach (var id in formation.NodeIds) player.FormationNodes.Remove(id);
        player.Add(ItemData.TRIGTAMNOTE, (uint)paid);
        return new();
    }

    /// <summary>What the formations of a country give to each of its heroes.</summary>
    public static IEnumerable<(string Attribute, int Amount)> Gains(Player player, int country, World world)
    {
        if (player.FormationNodes.Count == 0) yield break;
        foreach (var formation in world.Tables.All<JSCEmbattleCfg>().Values)
        {
            if (formation.countrytype != 0 && formation.countrytype != country) continue;
            foreach (var id in formation.NodeIds)
                if (LevelOf(player, id) is > 0 and var level && world.Tables.Find<JSCEmbattleNodeCfg>(id) is { } node)
                    yield return (node.addtype, node.TotalAt(level));
            if (!IsComplete(player, formation)) continue;
            yield return (formation.addtype1, formation.addacount1);
            yield return (formation.addtype2, formation.addacount2);
        }
    }

    JSCEmbattleCfg Open(Player player, uint id)
    {
        var row = World.Tables.Find<JSCEmbattleCfg>((int)id);
        Refuse.If(row == null, Code.BadRequest);
        Refuse.If(row!.IsAbove(player.Level), Code.NeedsMore);
        return row;
    }

    static int LevelOf(Player player, int node) => player.FormationNodes.GetValueOrDefault(node);
    static bool IsComplete(Player player, JSCEmbattleCfg row) => Array.TrueForAll(row.NodeIds, id => LevelOf(player, id) > 0);
}
