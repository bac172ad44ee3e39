namespace Bannerhall.LocalServer;

public sealed class SnatchState
{
    /// <summary>Until when nobody comes to rob, in the server's seconds.</summary>
    public long TruceUntil { get; set; }

    /// <summary>The chip and the person that a battle goes on about; 0 for none.</summary>
    public uint Chip { get; set; }
    public uint Victim { get; set; }

    /// <summary>Whom the client was offered last, and for which chip.</summary>
    public uint Wanted { get; set; }
    public List<uint> Holders { get; set; } = [];

    /// <summary>The tutorial's lucky grip was made.</summary>
    public bool WasTaught { get; set; }

    /// <summary>When the next robber comes.</summary>
    public long RobbedAt { get; set; }

    /// <summary>Somebody has robbed the player while he was away, and he hasn't been told.</summary>
    public bool HasNews { get; set; }

    /// <summary>The latest first.</summary>
    public List<Robbery> Log { get; set; } = [];
}

public sealed class Robbery
{
    public uint Robber { get; set; }
    public uint Chip { get; set; }
    public long At { get; set; }
}

partial class Player
{
    public SnatchState Snatching { get; set; } = new();

    public uint TruceLeft(World world) => (uint)Math.Max(0, Snatching.TruceUntil - world.Clock.Now);
}
