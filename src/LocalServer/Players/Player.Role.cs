namespace Bannerhall.LocalServer;

// What the player is called and looks like, and how far the tutorial has come.
partial class Player
{
    public string Icon { get; set; } = "";

    /// <summary>How often the role has been named.</summary>
    public uint NameTimes { get; set; }
    public long CreatedAt { get; set; }
    public long LastLoginAt { get; set; }

    /// <summary>When the last session ended. A server that was cut off hasn't noted it, and what it knows is the sign-in.</summary>
    public long LeftAt { get; set; }
    public uint LoginDays { get; set; }
    public List<uint> GuideGroups { get; set; } = [];
}
