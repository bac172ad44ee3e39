using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.Year;

/// <summary>Whether power tells the truth: what the player of the year wins by it is fought on some days with the heroes that he has then.</summary>
static class Proof
{
    const int Raiding = 1;
    static readonly int[] days = [20, 45, 90, 150, 220, 300, 365];

    public static void Fight(YearPlayer player, TableSet tables)
    {
        var boss = tables.Rows<JSCBossCfg>().Where(static row => row.bigtype == Raiding).ToList();
        while (player.Day < days[^1])
        {
            player.PlayDay();
            if (!days.Contains(player.Day)) continue;
            var power = RoadBattle.OfFighters(player.Strength, player.Places);
            var told = player.Hardest().Select(stage => $"{stage} {(Fights.Wins(stage, (int)player.Level, power, heroes: player.FirstFour) ? "won" : "LOST")}");
            var raider = boss[Math.Min(boss.Count - 1, (int)(player.Level - 20) / 5)];
            Console.WriteLine($"day {player.Day}, level {player.Level}, {player.Strength:#,0}: {string.Join(", ", told)}, {raider.name} loses "
                + $"{Bosses.Taken(raider, (int)player.Level, power, player.FirstFour) / player.Strength:0.0} for each point");
        }
    }
}
