using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What a hero gains by all that he wears: his pieces, his souls and his fate stones.</summary>
static class GearWorth
{
    public static IEnumerable<GearGains.Gain> Of(Player player, OwnedHero hero, World world) =>
    [
        .. GearGains.Of(player.WornBy(hero.Id).Select(static piece => new GearPiece(piece.Item, piece.Level, piece.Refined, piece.Stars, piece.Gems.Values)),
            world.Tables),
        .. SoulWorth.Of(player, hero, world), .. FateStones.Gains(player, hero, world),
    ];
}
