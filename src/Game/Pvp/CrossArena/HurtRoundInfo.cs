using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// What one side did in a round. As text: "1_1_0_Lan_520_93_101&amp;60&amp;60,102&amp;33&amp;58,". The rounds of a side end in ";", and "*" stands
/// between the attacker's and the defender's.
/// </summary>
[Shared("the server writes the report that the screen reads")]
public sealed class HurtRoundInfo
{
    const int Fields = 6;

    public int round, isWin;

    /// <summary>The player gave up.</summary>
    public int isDropout;
    public string name = "";
    public int power;

    /// <summary>Of the whole side.</summary>
    public int maxHurt;

    /// <summary>A record that was read from text ends with an empty place.</summary>
    public HurtRounHeroInfo?[] heroInfos = [];

    public HurtRoundInfo() { }
    public HurtRoundInfo(string text) => Paser(text);

    /// <summary>Signs that part the text can't stand in a name.</summary>
    public string ToStringInfo() =>
        string.Create(CultureInfo.InvariantCulture, $"{round}_{isWin}_{isDropout}_{string.Concat(name.Split('_', ',', '&', ';', '*'))}_{power}_{maxHurt}_")
        + string.Concat(heroInfos.OfType<HurtRounHeroInfo>().Select(static hero => hero.ToStringInfo() + ","));

    public void Paser(string text)
    {
        var parts = text.Split('_');
        if (parts.Length < Fields) return;
        (round, isWin, isDropout, name, power, maxHurt) = (Number(parts[0]), Number(parts[1]), Number(parts[2]), parts[3], Number(parts[4]), Number(parts[5]));
        if (parts.Length > Fields) heroInfos = [.. parts[Fields].Split(',').Select(static hero => hero == "" ? null : new HurtRounHeroInfo(hero))];
    }

    /// <summary>What others have sent may be anything.</summary>
    internal static int Number(string? text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

[Shared("the server writes the report that the screen reads")]
public sealed class HurtRounHeroInfo
{
    public int heroId, hurt, lv;

    public HurtRounHeroInfo() { }
    public HurtRounHeroInfo(string text) => Paser(text);

    public string ToStringInfo() => string.Create(CultureInfo.InvariantCulture, $"{heroId}&{hurt}&{lv}");

    public void Paser(string text)
    {
        var parts = text.Split('&');
        (heroId, hurt, lv) = (Part(0), Part(1), Part(2));

        int Part(int at) => HurtRoundInfo.Number(parts.ElementAtOrDefault(at));
    }
}

/// <summary>A fight of the season, as the log keeps it.</summary>
public sealed class AISRecord
{
    public uint isWin;
    public int scoreChange;

    /// <summary>Server time.</summary>
    public uint time;
    public string battle = "";

    /// <summary>Named from the defender's side: whoever attacked finds his rounds in the other list.</summary>
    public List<HurtRoundInfo> ourhurtRoundInfoList = [], enemyhurtRoundInfoList = [];
    public string des = "";
    public uint power, lv;
    public string name = "";
    public uint roleID, serverID;
    public LeaderRecord leader = new();

    /// <summary>1 when the player was the attacker.</summary>
    public uint isActive;

    public void Parse(string text)
    {
        var sides = text.Split('*');
        (enemyhurtRoundInfoList, ourhurtRoundInfoList) = (Rounds(sides[0]), Rounds(sides[1]));

        static List<HurtRoundInfo> Rounds(string side) =>
            [.. side.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static round => new HurtRoundInfo(round))];
    }
}
