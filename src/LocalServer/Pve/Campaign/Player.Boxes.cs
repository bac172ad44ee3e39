using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// Boxes with fixed contents.
partial class Player
{
    /// <summary>Opens boxes for good, tells the client and gives what was in them.</summary>
    public ItemRecord[] OpenBoxes(IReadOnlyCollection<uint> boxes, World world)
    {
        var content = boxes.SelectMany(box => GiveBox(box, world)).ToArray();
        MarkOpened(boxes);
        return content;
    }

    /// <summary>The same for boxes whose contents come another way.</summary>
    public void MarkOpened(IReadOnlyCollection<uint> boxes)
    {
        if (boxes.Count == 0) return;
        OpenedBoxes.UnionWith(boxes);
        Push(new Push10016 { boxList = [.. boxes.Select(static box => new Push10016.SpecialBox { boxID = box, times = 1 })] });
    }

    /// <summary>Boxes that were opened can be opened again.</summary>
    public void CloseBoxes(IEnumerable<uint> boxes)
    {
        Push10016.SpecialBox[] closed = [.. boxes.Where(OpenedBoxes.Remove).Select(static box => new Push10016.SpecialBox { boxID = box })];
        if (closed.Length > 0) Push(new Push10016 { boxList = closed });
    }

    /// <summary>Gives what is in a box, opened or not.</summary>
    public List<ItemRecord> GiveBox(uint box, World world)
    {
        if (world.Tables.Find<JSCSpecialBoxCfg>((int)box) is not { } row) return [];
        var content = row.Contents.Select(static item => new ItemRecord { itemID = item.id, itemNum = item.num }).ToList();
        foreach (var item in content) Give(item.itemID, item.itemNum, world);
        return content;
    }
}
