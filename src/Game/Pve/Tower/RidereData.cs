namespace Bannerhall.Game;

/// <summary>What the client knows of the player's tower: stars, resets and bought buffs, and what the last sweep brought.</summary>
public sealed class RidereData
{
    public RidereAttrInfo ridereAttrInfo = new();
    public readonly RidereSweepData ridereSweepData = new();

    /// <summary>A battle was won since the tower last showed on which floor the player stands.</summary>
    public bool IsFightWin;

    /// <summary>A box can be opened, or the tower climbed anew.</summary>
    public bool IsWaiting => NotifyRidere() || IsOpen(Function.Tower) && PentacleBox().IsReady;

    /// <summary>Whether a reset is left that costs nothing, and a climb to be reset.</summary>
    public bool NotifyRidere() => IsOpen(Function.Tower) && Resets.IsFree && ridereAttrInfo.HasBegun;

    static string[] Pentacles => SettingText(Config.tower_boxes).Split(';');

    public bool HasBoxesLeft => ridereAttrInfo.pentacleBoxFlag < Pentacles.Length;

    /// <summary>The next box for the most stars ever reached, or the last when all are open.</summary>
    public (uint Number, int Stars, uint Box, bool IsReady) PentacleBox()
    {
        var boxes = Pentacles;
        var next = Math.Min((int)ridereAttrInfo.pentacleBoxFlag, boxes.Length - 1);
        if (next < 0 || Util.GetArticle_Int(boxes[next]) is not [var stars, var box]) return default;
        return ((uint)next + 1, stars, (uint)box, HasBoxesLeft && ridereAttrInfo.historyStar >= stars);
    }

    /// <summary>The next reset of the climb.</summary>
    public TowerReset Resets =>
        new(ridereAttrInfo.resetCount,
            CfgMgr.Instance.GetVipCfgDic().Values.FirstOrDefault(static rank => rank.vip_level == Player.VipLevel));
}

/// <summary>What the next reset costs by VIP level, and whether there is one.</summary>
/// <param name="Used">Resets made today.</param>
[Shared("the question names what the server takes")]
public readonly record struct TowerReset(uint Used, JSCVipCfg? Rank)
{
    int Free => Rank?.tower_free ?? 0;

    /// <summary>All that are left, free ones included.</summary>
    public long Left => Math.Max(0, Math.Max(Free, Rank?.tower_charge ?? 0) - (long)Used);

    public bool IsFree => Used < Free;
    public bool IsPaid => !IsFree && Used < (Rank?.tower_charge ?? 0);

    /// <summary>The row with its price, counted from the first that costs something.</summary>
    public int PriceRow => (int)Used + 1 - Math.Max(0, Free);
}

public sealed class RidereAttrInfo
{
    /// <summary>One entry for each buff that was bought.</summary>
    public readonly List<AttrBuffData> buffData = [];
    public uint resetCount;

    /// <summary>Stars that buffs can be bought with.</summary>
    public uint star;

    /// <summary>The most stars ever reached; they open the pentacle boxes.</summary>
    public uint historyStar;

    /// <summary>Stars of this climb.</summary>
    public uint presentStar;
    public bool HasBegun => presentStar > 0;

    /// <summary>Choices of buffs that a sweep left to be made.</summary>
    public uint sweepBuffTimes;

    /// <summary>Pentacle boxes claimed, and so the place of the next one.</summary>
    public uint pentacleBoxFlag;

    /// <summary>The buff's place among those bought; -1 for none.</summary>
    public int IsBuffData(int buffId) => buffId < 0 ? -1 : buffData.FindIndex(buff => buff.buffID == buffId);

    public RidereAttrDataCSObj ToCSObj() => new() { attrBuffData = [.. buffData] };

    /// <summary>What all bought buffs add, by attribute. Whether one is a percentage is told by the first buff that has it.</summary>
    public List<RuneAddAttribute> Bonuses()
    {
        List<RuneAddAttribute> sums = [];
        var bought = buffData.Select(static buff => (Row: CfgMgr.Instance.GetTowerbuffCfg((int)buff.buffID), Count: (int)buff.buffCount));
        foreach (var (row, count) in bought.Where(static buff => buff.Row != null).OrderBy(static buff => buff.Row!.sequence))
        {
            foreach (var (key, percent, amount) in new[] { (row!.buff1, row.value1, row.fixed_value1), (row.buff2, row.value2, row.fixed_value2) })
            {
                if (string.IsNullOrEmpty(key)) continue;
                var sum = sums.Find(sum => sum.key == key);
                if (sum == null) sums.Add(sum = new RuneAddAttribute { key = key, isPer = percent > 0 });
                sum.value += sum.isPer ? percent * count / 100 : amount * count;
            }
        }
        return sums;
    }
}

public sealed class AttrBuffData
{
    public uint buffID;

    /// <summary>How often it was bought.</summary>
    public uint buffCount;
}

/// <summary>The bought buffs on their way to a battle.</summary>
public sealed class RidereAttrDataCSObj { public AttrBuffData[] attrBuffData; }

/// <summary>One page of the tower as the player has climbed it.</summary>
public sealed class RidereInfo
{
    public uint mapId;

    /// <summary>The page's choice of buffs is over.</summary>
    public uint isBuyBuff;

    /// <summary>Stars won on this page.</summary>
    public uint mapStar;
    public uint isXing;
    public GroupData[] groupDatas = [];
    public uint hightStar, pageStar;

    /// <summary>The page's box was taken.</summary>
    public uint isBox;
}

/// <summary>One floor.</summary>
public sealed class GroupData
{
    public uint groupID;

    /// <summary>The stage that was fought here in this climb; 0 for none.</summary>
    public uint customID;
    public uint star;
    public Level level = new();

    /// <summary>Won in this climb.</summary>
    public bool IsCleared => customID != 0 && star != 0;
}

/// <summary>The most stars reached on each difficulty.</summary>
public sealed class Level { public uint low, middle, high; }

public sealed class RidereSweepData
{
    public Reward[] rewardList = [];

    /// <summary>How many rewards were multiplied.</summary>
    public uint small, large, super;
    public uint addStar;

    /// <summary>A floor's reward, or one item of a sweep of everything.</summary>
    public sealed class Reward
    {
        public uint groupID, customID, addCopper, addHonor;

        /// <summary>0 none, then critical, large and super.</summary>
        public uint crit;

        /// <summary>The floor's number, for the screen that lists floors.</summary>
        public int layer;
        public uint itemId, itemNum;
    }
}

/// <summary>What a won battle in the tower brought.</summary>
public sealed class RidereWinData
{
    public uint addCopper, addHonor, crit, addStar;

    /// <summary>The server has taken note of the fight.</summary>
    public bool IsCounted = true;
}

partial class GameDataMgr
{
    public RidereData ridereData;
}
