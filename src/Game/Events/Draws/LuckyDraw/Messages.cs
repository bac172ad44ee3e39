namespace Bannerhall.Game;

/// <summary>The card draw.</summary>
public sealed class Request14301 : Message { public uint aid; }
public sealed class Response14301 : CardDrawRecord;

/// <summary>The card draw has changed.</summary>
public sealed class Push14302 : Message
{
    public uint aid;
    public CardDrawRecord info;
}

public class CardDrawRecord : Message
{
    /// <summary>Its stages, and how many cards a turn reveals.</summary>
    public const int Preview = 1, Turn = 2, FlopsOfTurn = 4;

    public CardRecord[] cards, showCards, luckyCards;
    public uint stage;
    public uint flopTimes, freeFlopTimes, freeResetTimes, luckyPoint, buyStone, useStone, isLucky;
}

public sealed class CardRecord
{
    public uint site;      // from 1, for shown cards
    public uint cardID, level, itemID, itemNum;
}

/// <summary>Starts the card draw over in the middle of a turn.</summary>
public sealed class Request14303 : Message { public uint aid; }
public sealed class Response14303 : Message;

/// <summary>Puts other cards into the card draw.</summary>
public sealed class Request14305 : Message { public uint aid; }
public sealed class Response14305 : Message;

/// <summary>Starts a turn of the card draw.</summary>
public sealed class Request14307 : Message { public uint aid; }
public sealed class Response14307 : Message;

/// <summary>Turns a card.</summary>
public sealed class Request14309 : Message
{
    public uint aid;
    public uint site;      // from 1
}

public sealed class Response14309 : Message
{
    public uint site, level, itemID, itemNum;
    public CardDrawRecord info;
}

/// <summary>Takes the grand prize of the card draw.</summary>
public sealed class Request14311 : Message { public uint aid; }
public sealed class Response14311 : Message { public uint itemID, itemNum; }

/// <summary>Buys stones for the card draw.</summary>
public sealed class Request14313 : Message { public uint aid, num; }
public sealed class Response14313 : Message;
