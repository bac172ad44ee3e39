namespace Bannerhall.Game;

/// <summary>The ranking by points.</summary>
public sealed class Request30200 : Message { public int activityID; }

public sealed class Response30200 : Message
{
    public Player[] playerList;
    public Player mine;

    public sealed class Player
    {
        public int rank;
        public string name;
        public int jifen, isMine;
    }
}

/// <summary>The player's points of the points ranking, and the rewards claimed for them.</summary>
public sealed class Request30201 : Message { public int activityID; }

public sealed class Response30201 : Message
{
    public int curJifen;
    public int[] haveIdList;
}

/// <summary>Claims a reward of the points ranking.</summary>
public sealed class Request30202 : Message { public int activityID, id; }
public sealed class Response30202 : Message { public ItemRecord[] itemList; }
