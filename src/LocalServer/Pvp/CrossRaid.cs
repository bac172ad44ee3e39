using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>One side of a fight between servers that no client fights: its teams, and what they did in each round.</summary>
sealed record CrossSide(string Name, uint Power, CrossSoldier[][] Teams)
{
    public List<HurtRoundInfo> Rounds { get; } = [];
    public string Report => string.Concat(Rounds.Select(static round => round.ToStringInfo() + ";"));
}

sealed record CrossSoldier(uint Hero, uint Level, uint Power, uint Hp);

/// <summary>
/// Somebody of another server comes for a player who is away. Rounds go as on the client: a team stays until it is beaten, with what it has left.
/// </summary>
static class CrossRaid
{
    const double LeastLeft = 0.1;

    /// <returns>Whether the attacker has won, and the rounds as a client tells them.</returns>
    public static (bool IsWon, string Rounds) Fight(CrossSide attacker, CrossSide defender, Random random)
    {
        CrossSide[] sides = [attacker, defender];
        int[] team = [0, 0];
        double[] left = [1, 1];
        for (var round = 1; team[0] < attacker.Teams.Length && team[1] < defender.Teams.Length; round++)
        {
            CrossSoldier[][] fighting = [attacker.Teams[team[0]], defender.Teams[team[1]]];
            double[] strength = [StrengthOf(0), StrengthOf(1)];
            var winner = random.NextDouble() * (Math.Pow(strength[0], 2) + Math.Pow(strength[1], 2)) < Math.Pow(strength[0], 2) ? 0 : 1;
            var loser = 1 - winner;
            var kept = Math.Max(LeastLeft, 1 - strength[loser] / strength[winner]);
            Tell(sides[winner], round, isWin: true, fighting[winner], Health(fighting[loser]) * left[loser], random);
            Tell(sides[loser], round, isWin: false, fighting[loser], Health(fighting[winner]) * left[winner] * (1 - kept), random);
            left[winner] *= kept;
            (left[loser], team[loser]) = (1, team[loser] + 1);

            double StrengthOf(int side) => fighting[side].Sum(static hero => (double)hero.Power + 1) * left[side];
        }
        return (team[1] == defender.Teams.Length, $"{attacker.Report}*{defender.Report}");
    }

    static double Health(CrossSoldier[] team) => team.Sum(static hero => (double)hero.Hp);

    /// <summary>The stronger a hero, the more of the damage was his.</summary>
    static void Tell(CrossSide side, int round, bool isWin, CrossSoldier[] team, double damage, Random random)
    {
        var shares = team.Select(hero => (hero.Power + 1) * (0.6 + 0.8 * random.NextDouble())).ToArray();
        HurtRounHeroInfo[] heroes = [.. team.Zip(shares,
            (hero, share) => new HurtRounHeroInfo { heroId = (int)hero.Hero, lv = (int)hero.Level, hurt = (int)(damage * share / shares.Sum()) })];
        side.Rounds.Add(new()
        {
            round = round, isWin = isWin ? 1 : 0, name = side.Name, power = (int)side.Power, maxHurt = heroes.Sum(static hero => hero.hurt), heroInfos = heroes
        });
    }
}
