namespace Bannerhall.Game;

/// <summary>The top-ten contest's phase and when it ends.</summary>
public sealed class Request20000 : Message;
public sealed class Response20000 : Message { public int type, leftTime; }

/// <summary>The top-ten contest's ranking by points.</summary>
public sealed class Request20001 : Message;

public sealed class Response20001 : Message
{
    /// <summary>Fights for points that the player may still fight today; null from a server that doesn't tell.</summary>
    public int? fightsLeft;
    public Player[] playerList;

    public sealed class Player
    {
        public int server;
        public string id, name, icon;
        public int jifen, rank, isMine, power;
    }
}

/// <summary>An opponent in the top-ten contest; the answer is another player's profile.</summary>
public sealed class Request20002 : Message
{
    public int type;      // 1 by points, 2 of the knockout pairing
}

public sealed class Response20002 : Message;

/// <summary>The log of fights in the top-ten contest.</summary>
public sealed class Request20003 : Message
{
    public int type;      // 0 for points, 1 of the finals
}

public sealed class Response20003 : Message
{
    public Log[] logList;

    public sealed class Log : FightLogRecord { public uint jifenChange; }
}

/// <summary>The finalists of the top-ten contest.</summary>
public sealed class Request20004 : Message;

public sealed class Response20004 : Message
{
    public Player[] playerList;

    public sealed class Player
    {
        public int index;      // place in the bracket, 1 to 16
        public int server, id;
        public string name, icon;
        public int state, isMine;
        public int level;      // stages survived, 4 won it all
        public int power, attackStep;
    }
}

/// <summary>Reports a fight in the top-ten contest.</summary>
public sealed class Request20005 : Message
{
    public int type;      // 1 for points, 2 in the finals
    public int isWin;
}

public sealed class Response20005 : Message { public int type, isWin, jifenChange; }

/// <summary>The pairings of the top-ten finals to bet on.</summary>
public sealed class Request30007 : Message;

public sealed class Response30007 : Message
{
    public int type, leftTime;
    public Group[] groupList;

    public sealed class Group
    {
        public Player leftPlayer, rightPlayer;
        public int state;      // own bet: 1 left, 2 right
    }

    public sealed class Player
    {
        public int index;
        public string name;
        public int power;
        public string icon;
        public int count;
    }
}

/// <summary>Bets on a finalist of the top-ten contest.</summary>
public sealed class Request30008 : Message { public int index; }
public sealed class Response30008 : Message;
