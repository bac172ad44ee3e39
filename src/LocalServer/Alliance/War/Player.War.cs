using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>An attack that was allowed and has not ended yet.</summary>
/// <param name="Before">What was left of the guardian or the opponent when it began: others may be fighting him too.</param>
public sealed record WarAttack(AttackType Kind, string Building, uint Target, uint Before = 0)
{
    /// <summary>What the attack has taken of him.</summary>
    public uint Hurt(uint left) => Before - Math.Min(Before, left);
}

public sealed class WarState
{
    public long Season { get; set; }
    public uint Plunders { get; set; }

    /// <summary>Since when the next try to plunder has been coming back.</summary>
    public long PlundersSince { get; set; }
    public long BuildsAgainAt { get; set; }

    /// <summary>How much of <see cref="WarSeason.Earned"/> he has had, or missed before he joined the alliance.</summary>
    public long Paid { get; set; }
    public WarAttack? Attack { get; set; }

    /// <summary>What was done today, by the condition types of the war's tasks.</summary>
    public Dictionary<WarDeed, uint> Done { get; set; } = [];
    public HashSet<uint> Claimed { get; set; } = [];
}

// The player in the alliance war.
partial class Player
{
    const int SecondsOfHour = 3600;

    public WarState War { get; set; } = new();

    /// <summary>Pays in whole pieces what the buildings of the alliance have brought since the last time.</summary>
    internal void TakeWarIncome(World world)
    {
        if (AllianceIn(world) is not { } own) return;
        var pieces = Math.Max(0, WarField.Current(world).Earned.GetValueOrDefault(own.Id) - War.Paid) / SecondsOfHour;
        War.Paid += pieces * SecondsOfHour;
        Give(ItemData.ZHENGBA_WUZI, (uint)pieces, world);
    }

    /// <summary>What the buildings have brought so far is for those who were in the war.</summary>
    internal void MissWarIncome(Alliance own, World world) => War.Paid = WarField.Current(world).Earned.GetValueOrDefault(own.Id);

    /// <summary>A day's whole hours in a building count, also after it is lost.</summary>
    internal void CountHold(WarBuilding building, long day, World world)
    {
        var begins = GameDay.BeginOf(day);
        var held = Math.Min(world.Clock.Now, begins + GameDay.Length) - Math.Max(building.Since, begins);
        War.Done[WarDeed.HourHeld] = Math.Max(War.Done.GetValueOrDefault(WarDeed.HourHeld), (uint)Math.Max(0, held / SecondsOfHour));
    }
}

static partial class Code
{
    public const uint WarIsClosed = 3531, TargetIsGone = 3532, TargetIsProtected = 3533, NoPlundersLeft = 3534, HolderStays = 3535;
}
