namespace Bannerhall.Game;

/// <summary>Values that come as one text with commas and stand in fixed places: 0 and 2 on the left, 1 and 3 on the right.</summary>
static class ValueSlots
{
    public static string[] Split(object? list) => (list?.ToString() ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Fills two labels and gives the values, four at least.</summary>
    public static string[] Fill(object? list, Label left, Label right)
    {
        var slots = Split(list);
        if (slots.Length < 4) slots = [.. slots, .. Enumerable.Repeat("", 4 - slots.Length)];
        left.Text = $"{slots[0]}\n{slots[2]}";
        right.Text = $"{slots[1]}\n{slots[3]}";
        return slots;
    }
}
