using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What an event carries, by place. Ids, levels and amounts come as numbers or as their text.</summary>
public static class EventItems
{
    /// <summary>Empty where the event is shorter.</summary>
    public static string Text(this ZEvent ev, int index)
    {
        var item = ev.args is { } items ? index < items.Length ? items[index] : null
            : index switch { 0 => ev.arg, 1 => ev.arg1, 2 => ev.arg2, 3 => ev.arg3, _ => null };
        return Convert.ToString(item, CultureInfo.InvariantCulture) ?? "";
    }

    public static int Whole(this ZEvent ev, int index, int otherwise = 0) => ToWhole(ev.Text(index), otherwise);

    public static int ToWhole(string text, int otherwise = 0) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
