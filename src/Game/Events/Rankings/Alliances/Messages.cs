namespace Bannerhall.Game;

/// <summary>The ranking of alliances.</summary>
public sealed class Request15843 : Message;

public sealed class Response15843 : Message
{
    public uint rank;
    public string name;
    public string monster;      // its master
    public uint lv, curJingyan, targetJIngyan;
    public string des, icon;
    public Rank[] rankList;

    public sealed class Rank
    {
        public uint rank;
        public string name, monster;
        public uint lv, curJingyan, targetJIngyan;
        public string des, icon;
    }
}
