using Bannerhall.ContentBuilder;
using Bannerhall.Game;

namespace Bannerhall.Year;

/// <summary>Writes how somebody grows who plays daily into the tables by which the other players are measured.</summary>
static class Usual
{
    const int Year = 365;

    public static void Write(YearPlayer player)
    {
        SortedDictionary<int, string> levels = [], rankings = [];
        while (player.Day < Year)
        {
            player.PlayDay();
            if (Report.IsShown(player.Day)) levels.TryAdd((int)player.Level, $"{player.Day}\t{Fights.Round(player.Strength)}");
            foreach (var (kind, _, told) in player.RankingsOfDay())
                if (kind != OpenServiceRankEnum.POWER) rankings[(int)kind] = $"{told.myPower}";      // the last word is that of its end
        }
        var (first, last) = (levels.Keys.First(), levels.Keys.Last());
        Replace("usual_player.tsv", levels, keeps: level => level < first || level > last);      // the first day's, and what comes after the year
        Replace("usual_ranking.tsv", rankings, keeps: static _ => false);
    }

    static void Replace(string table, SortedDictionary<int, string> rows, Predicate<int> keeps)
    {
        var file = Path.Combine(Folders.Find("content"), "tables", "balance", table);
        var lines = File.ReadAllLines(file).ToLookup(static line => char.IsAsciiDigit(line.FirstOrDefault()));
        foreach (var cells in lines[true].Select(static line => line.Split('\t', 2)))
            if (int.Parse(cells[0]) is var id && keeps(id)) rows[id] = cells[1];
        File.WriteAllText(file, string.Concat(lines[false].Concat(rows.Select(static row => $"{row.Key}\t{row.Value}")).Select(static line => line + "\n")));
    }
}
