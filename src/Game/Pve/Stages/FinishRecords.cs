namespace Bannerhall.Game;

/// <summary>What the server is told of a finished battle.</summary>
public sealed class ReqChapterFinishData(uint id = 0)
{
    public sealed class FriendBoss
    {
        public string bossId = "";
        public uint lostHp, isKilled, friendID;
    }

    internal static FriendBoss Hit(object? boss, uint lostHp, object? hp) =>
        new() { bossId = boss?.ToString() ?? "", lostHp = lostHp, isKilled = hp is IConvertible left && lostHp >= left.ToDouble(null) ? 1u : 0 };

    public uint id = id;

    /// <summary>Picked up on the way.</summary>
    public uint copper;

    public uint stars, starStatus;

    /// <summary>1 won, 2 lost, 3 left early.</summary>
    public uint state;

    public FriendBoss? friendBoss;

    /// <summary>In ten-thousandths.</summary>
    public uint bossHpPer;
}

/// <summary>What a finished or swept stage has brought.</summary>
public sealed class ResChapterFinishData
{
    public uint roleExp, heroExp, addCopper, addStar, addCream;
    public List<Items> itemList = [];
}
