using System.Globalization;
using System.Text;

namespace Bannerhall.Game;

/// <summary>How numbers and players are written in a recording.</summary>
public static class ReplayText
{
    /// <summary>Two decimals at most, halves to the even one, and no zeros behind them.</summary>
    public static string Write(float value) => (Math.Round((double)value, 2) + 0.0).ToString("0.##", CultureInfo.InvariantCulture);

    public static string Write(Vector3 point) => $"{Write(point.X)}_{Write(point.Y)}_{Write(point.Z)}";

    public static float Float(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    public static int Int(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    public static uint UInt(string text) => uint.Parse(text, CultureInfo.InvariantCulture);

    public static Vector3 Point(string text) =>
        text.Split('_') is [var x, var y, var z] ? new Vector3(Float(x), Float(y), Float(z)) : throw new FormatException($"\"{text}\" is no place.");

    /// <summary>"role,name,power[hero;hero]". A name stands there as it is: only a line break would end the line.</summary>
    public static string WritePlayer(uint roleId, string name, uint power, IEnumerable<string> heroes) =>
        new StringBuilder().Append(roleId).Append(',').Append(name.ReplaceLineEndings(" ")).Append(',').Append(power)
            .Append('[').AppendJoin(';', heroes).Append(']').ToString();

    /// <summary>Reads from both ends, so that a name may hold commas and brackets.</summary>
    public static (uint RoleId, string Name, uint Power, string[][] Heroes) ReadPlayer(string line)
    {
        var heroes = line.EndsWith(']') ? line.LastIndexOf('[') : line.Length;
        if (heroes < 0) throw new FormatException("A player's heroes have no beginning.");
        var (first, last) = (line.IndexOf(','), line.LastIndexOf(',', Math.Max(0, heroes - 1)));
        if (first < 0 || last <= first) throw new FormatException("A player needs an id, a name and a power.");
        var list = heroes < line.Length ? line[(heroes + 1)..^1] : "";
        return (UInt(line[..first]), line[(first + 1)..last], UInt(line[(last + 1)..heroes]),
            [.. list.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static hero => hero.Split(','))]);
    }
}
