using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A player whom nobody plays, see <see cref="Robots"/>.</summary>
public sealed class Robot
{
    public required uint Id { get; init; }
    public required string Name { get; init; }

    /// <summary>1 to 4.</summary>
    public required uint Country { get; init; }
    public required uint Level { get; init; }
    public required uint VipLevel { get; init; }

    /// <summary>0 for none.</summary>
    public required uint Title { get; init; }
    public required RobotAlliance? Alliance { get; init; }

    /// <summary>The line-up, from its first place on.</summary>
    public required RobotHero[] Heroes { get; init; }

    /// <summary>When in the day it plays and how long, in seconds.</summary>
    public required (int From, int Length) Hours { get; init; }

    public string Icon => Heroes[0].Row.largeIcon;
    public uint Power => (uint)Heroes.Sum(static hero => hero.Power);

    /// <summary>What it has paid by now of what it pays in a time: a few sums, each at an hour of its own.</summary>
    public uint PaidOf(uint whole, long begins, long ends, long now)
    {
        const int times = 4, parts = 997;
        var passed = (Math.Min(now + 1, ends) - begins) * parts / Math.Max(1, ends - begins);      // an update may have left it no day
        return whole * (uint)Enumerable.Range(1, times).Count(time => (Id * 31 + begins / GameDay.Length + time * 389) % parts < passed) / times;
    }

    /// <summary>Seconds since it was last there; 0 while it plays.</summary>
    public uint Away(long now) => (uint)Math.Max(0, (now - Hours.From) % GameDay.Length - Hours.Length);
}

/// <param name="Attributes">With all that the hero wears.</param>
public sealed record RobotHero(JSCHerosCfg Row, uint Level, uint Star, uint Evolve, AttRecord Attributes, OwnedPiece[] Gear, OwnedSoul[] Souls)
{
    /// <summary>Power that is not in the attributes.</summary>
    public uint Support { get; init; }
    public uint Power => HeroStats.Power(Attributes) + Support;
}

/// <summary>An alliance of such players.</summary>
public sealed record RobotAlliance(uint Id, string Name, string Banner, uint Level);
