/*
 * Carries the fields of the messages of a dice game on a board, without any logic. A request and
 * its response share the number in their names, and 12876 is a push that stands alone. Arrays,
 * strings and nested objects have no initial value, so they are null, not empty, until something
 * fills them.
 */
namespace Bannerhall.Game;

/// <summary>Never sent, like all of this game of dice on a board.</summary>
public sealed class Push12876 : Message
{
    public uint stepID, gridID;
    public string gridPrize;
    public uint recordTime;
}

/// <summary>Never sent.</summary>
public sealed class Request12877 : Message;

public sealed class Response12877 : Message
{
    /// <summary>
    /// Has the fields of Response12879, and stepID and lootID besides.
    /// </summary>
    public uint stepID, roundNum, curState, lootID, customID, questionID, curGrid, beginTime;
}

/// <summary>Never sent.</summary>
public sealed class Request12879 : Message { public uint diceType, dicePoint; }
public sealed class Response12879 : Message { public uint curGrid, roundNum, curState, customID, questionID, beginTime; }

/// <summary>Never sent.</summary>
public sealed class Request12881 : Message;

public sealed class Response12881 : Message
{
    public uint curGrid, curState, deductCopper, portalGrid, questionID, customID, beginTime, roundNum;
    /// <summary>
    /// Null until filled, so check it before a loop.
    /// </summary>
    public ItemRecord[] itemList;
}

/// <summary>Never sent.</summary>
public sealed class Request12883 : Message { public uint answer; }
public sealed class Response12883 : Message { public uint curGrid, curState, lootID; }

/// <summary>Never sent.</summary>
public sealed class Request12885 : Message { public uint boxID; }
public sealed class Response12885 : Message { public ItemRecord[] itemList; }

/// <summary>Never sent.</summary>
public sealed class Request12887 : Message;

public sealed class Response12887 : Message
{
    public Record[] recordList;

    public sealed class Record
    {
        /// <summary>
        /// A record has the same four fields as Push12876, so a change to one probably concerns the
        /// other.
        /// </summary>
        public uint stepID, gridID;
        public string gridPrize;
        public uint recordTime;
    }
}

/// <summary>Never sent.</summary>
public sealed class Request12889 : Message { public uint diceNum; }

public sealed class Response12889 : Message
{
    public GoodInfo goodInfo;

    public sealed class GoodInfo
    {
        public uint goodID, canShop;
        /// <summary>
        /// Signed, unlike its neighbours, so it can hold a number below zero.
        /// </summary>
        public int leftTimes;
        public uint itemID, itemNum;
    }
}
